/*
 * Maps a rectangle by mapping its corners and taking the box around them.
 */
#include "Engine/Base/Geometry.h"

#include <algorithm>

namespace engine {

Rect Transform::apply(const Rect& rect) const {
    const Vec2 corners[] = {
        apply(Vec2(rect.getMinX(), rect.getMinY())), apply(Vec2(rect.getMaxX(), rect.getMinY())),
        apply(Vec2(rect.getMinX(), rect.getMaxY())), apply(Vec2(rect.getMaxX(), rect.getMaxY()))};
    // Starts from a corner, not from 0, which might lie outside. Turned by 90°, (0, 0, 2, 1) gives
    // (−1, 0, 1, 2).
    Vec2 low = corners[0], high = corners[0];
    for (const Vec2& corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace engine
