#pragma once

#include "Tools/AssetBuilder/Shape.h"

namespace assets {

// The colours of an environment: the sky from top to horizon, its light, and the tints that the game gives to
// the far, middle and near band. The light's place as shares of the picture.
struct Sky {
    uint32_t top, upper, lower, horizon, sun, far, middle, near;
    double sunX, sunY;
};

// "forest", "cave" and "swamp", also with a capital; anything else is the city.
Sky skyOf(const std::string& place);

// A range of peaks, roofs or tree tops along the horizon. Towards its foot it sinks into light.
void drawRange(Brush& b, const std::string& place, double base, double low, double high, Colour colour);

// The frames of each environment's atlas that are drawn by rule. What the game tints is white.
std::span<const Shape> forestShapes();
std::span<const Shape> swampShapes();

// The row of the atlas's environment, or none. The splash borrows the backdrops:
// "Forest/static.png" is "static.png" of the forest.
const Shape* findScenery(const std::string& atlas, const std::string& name);

}  // namespace assets
