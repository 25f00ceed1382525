#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Base/Color.h"

namespace game {

enum class DecorationSurfaceType : int { Grass, Hill, Underside, Hard };

// A small picture that may stand on a surface.
struct DecorationOverlay {
    std::string name;
    int minRotation = 0, maxRotation = 0;  // Degrees.
    float minScale = 1, maxScale = 1;
    bool sway = false;
    bool randomFlip = true;
    float offsetY1 = 0, offsetY2 = 0;  // Points; either may be the smaller.
    engine::Color3B color{0, 0, 0};
    bool tinted = false;
    bool centered = false;  // Hangs about its middle in place of standing on its foot.
};

// One kind of surface along the ground's edges. It runs for a while, then turns into another kind.
struct SurfaceDecoration {
    DecorationSurfaceType type = DecorationSurfaceType::Grass;
    bool bottom = false;             // Hangs below an edge.
    int minCount = 0, maxCount = 0;  // Tiles after which it may change.
    std::vector<std::string> tiles;
    // The kinds that may follow, with the tiles that lead there. Without any it never changes.
    std::map<DecorationSurfaceType, std::vector<std::string>> transitions;
    std::vector<DecorationOverlay> overlays;
};

}  // namespace game
