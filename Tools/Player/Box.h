#pragma once

#include <algorithm>
#include <cmath>

// An upright box in the level, in tiles.
struct Box {
    float left = 0, bottom = 0, right = 0, top = 0;

    static Box around(float x, float y, float halfWidth, float halfHeight) {
        return {x - halfWidth, y - halfHeight, x + halfWidth, y + halfHeight};
    }
    float getX() const { return (left + right) / 2; }
    float getY() const { return (bottom + top) / 2; }
    Box moved(float x, float y) const { return {left + x, bottom + y, right + x, top + y}; }
    bool overlaps(const Box& other) const {
        return left < other.right && other.left < right && bottom < other.top && other.bottom < top;
    }
    // 0 when they touch.
    float getGap(const Box& other) const {
        const float x = std::max({other.left - right, left - other.right, 0.0f});
        const float y = std::max({other.bottom - top, bottom - other.top, 0.0f});
        return std::sqrt(x * x + y * y);
    }
    bool operator==(const Box&) const = default;
};

// A box with a rim around it; so a point with a rim is a disc.
struct Shape {
    Box box;
    float radius = 0;

    float getGap(const Box& other) const { return box.getGap(other) - radius; }
};
