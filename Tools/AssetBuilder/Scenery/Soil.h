#pragma once

#include "Tools/AssetBuilder/Scenery/Shape.h"

// The ground of forest and swamp: the same tiles in two lights. A tile stands on the ground's edge and
// reaches down over the black. All that lies there is faint light, which hardly shows where a ledge has air
// below it.
namespace assets::soil {

// Most tiles stay near the surface; a few bury something large. Each point of reach is filled in every frame.
constexpr Reach Shallow = {3, -5, 0, 15}, Deep = {11, -5, 11, 60};

// Grass, bare ground or the way from one to the other, by the frame's name.
void surface(Brush& b, const Frame& f);
// The same above a root, stones or bones.
void deepSurface(Brush& b, const Frame& f);

constexpr Reach Hanging = {0, 3, 0, 4};
void underside(Brush& b, const Frame& f);

}  // namespace assets::soil
