#pragma once

#include <box2d/b2_math.h>

namespace game {

// Whether the points, as Box2D sees them, span a polygon: it takes points that nearly coincide for one, and
// ends the process when they lie on a line.
bool SpanPolygon(const b2Vec2* points, int count);

}  // namespace game
