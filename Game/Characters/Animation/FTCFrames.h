#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Engine/Base/Geometry.h"

// What the animation files tell about a figure.

namespace game {

// How a part sits in the figure while one animation plays.
struct FTCAnimInfo {
    engine::Vec2 anchor{0.0f, 1.0f};  // Share of the part's size; the files count from the upper left corner.
    int32_t zIndex = 0;               // Drawing depth among the parts.
};

// One key frame of one part.
struct FTCFrameInfo {
    int32_t frame = 0;             // From 1.
    float x = 0, y = 0;            // In the figure, y up.
    float rotation = 0;            // Degrees, clockwise.
    float scaleX = 0, scaleY = 0;  // 0 leaves the part's scale as it is.
    float alpha = 255;             // 0 to 255.
    float parentAngle = 0,
          parentDistance = 0;  // The place as seen from the parent part, in radians and points.
};

// A named moment of an animation.
struct FTCEventInfo {
    int32_t frame = 0;
    std::string name;
};

// What the figure knows of one animation.
struct FTCAnimEvent {
    int32_t frameCount = 0;
    float frameTime = 0;  // Seconds; 0 or less is the default of 1/60, without interpolation.
    std::vector<FTCEventInfo> events;
};

}  // namespace game
