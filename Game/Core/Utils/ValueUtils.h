#pragma once

#include <string>

#include "Engine/Base/Color.h"
#include "Engine/Base/Geometry.h"

namespace game {

class PointUtils {
public:
    // Reads "{x,y}". An empty text is (0, 0), a number that cannot be read is 0.
    // Throws a text when there is no comma.
    static engine::Vec2 FromString(const std::string& text);
    // Writes "{x,y}".
    static std::string ToString(const engine::Vec2& point);
};

class SizeUtils {
public:
    // Reads "{width,height}", like a point.
    static engine::Size FromString(const std::string& text);
    // Writes "{width,height}".
    static std::string ToString(const engine::Size& size);
};

class Color3BUtils {
public:
    // Reads "red,green,blue". What is missing or cannot be read is 0.
    static engine::Color3B FromString(const std::string& text);
};

}  // namespace game
