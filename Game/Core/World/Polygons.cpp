#include "Game/Core/World/Polygons.h"

#include <algorithm>
#include <vector>

namespace game {

// Below this area (in square units) Box2D takes a shape for a line and ends the process.
constexpr float SmallestArea = 1e-6f;

static float GetArea(const b2Vec2& a, const b2Vec2& b, const b2Vec2& c) {
    return std::abs(b2Cross(b - a, c - a)) / 2;
}

bool SpanPolygon(const b2Vec2* points, int count) {
    std::vector<b2Vec2> distinct;
    for (int i = 0; i < count; ++i) {
        const bool known = std::any_of(distinct.begin(), distinct.end(), [&](const b2Vec2& other) {
            return b2DistanceSquared(points[i], other) < 0.25f * b2_linearSlop * b2_linearSlop;
        });
        if (!known) distinct.push_back(points[i]);
    }
    for (size_t a = 0; a < distinct.size(); ++a)
        for (size_t b = a + 1; b < distinct.size(); ++b)
            for (size_t c = b + 1; c < distinct.size(); ++c)
                if (GetArea(distinct[a], distinct[b], distinct[c]) > SmallestArea) return true;
    return false;
}

}  // namespace game
