#pragma once

#include <string>
#include <vector>

#include "Engine/Base/Geometry.h"

namespace engine {
class Sprite;
}

namespace game {

class FTCSprite;

// An extra sprite on a part of a figure: a mark, a helmet, the sheathed sword.
struct OverlayInfo {
    std::string part;
    engine::Vec2 offset;       // From the part's middle, turned with the part.
    engine::Vec2 offset2;      // Carried along; the placing does not read it.
    float rotation = 0;        // Degrees, added to the part's.
    bool followDepth = false;  // Directly above its part; else below all of them.
    std::string frameName;     // Empty: the default of the set.
    bool scaleToPart = false;  // As large as the part.
};

struct OverlaySettings {
    int id = 0;             // To show and hide the set by.
    std::string animation;  // Its first frame is the pose in which the offsets hold.
    std::string frameName;
    std::vector<OverlayInfo> overlays;

    void AddOverlay(const OverlayInfo& overlay) { overlays.push_back(overlay); }
};

// An overlay that sits on a figure.
struct SpriteOverlay {
    int id = 0;
    engine::Sprite* sprite = nullptr;  // A child of the figure.
    FTCSprite* part = nullptr;
    engine::Vec2 offset;  // From the part's anchor, unrotated.
    float rotation = 0;
    bool followDepth = false;
};

}  // namespace game
