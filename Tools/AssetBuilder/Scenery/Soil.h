#pragma once

#include "Tools/AssetBuilder/Scenery/Shape.h"

// The ground of forest and swamp: the same tiles in two lights. A tile stands on the ground's edge and
// reaches down over the black. Its stones are faint light, which hardly shows where a ledge has air below
// it.
namespace assets::soil {

// Each tile comes by about once a screen, so none buries a thing that one would know again.
constexpr Reach Deep = {8, -5, 8, 105};

// Grass, bare ground or the way from one to the other, by the frame's name; below it a root or stones.
void surface(Brush& b, const Frame& f);

constexpr Reach Hanging = {2, 22, 2, 4};
void underside(Brush& b, const Frame& f);

}  // namespace assets::soil
