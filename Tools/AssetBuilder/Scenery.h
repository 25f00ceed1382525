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

// The backdrop of the environment that the atlas or the frame's folder names.
void drawSky(Brush& b, const Frame& f);

// A range of peaks, roofs or tree tops along the horizon. Towards its foot it sinks into light.
void drawRange(Brush& b, const std::string& place, double base, double low, double high, Colour colour);

// The shape of a piece of the scrolling backgrounds, or none. What the game tints is white.
Draw findScenery(const std::string& atlas, const std::string& name);

}  // namespace assets
