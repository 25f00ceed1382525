#pragma once

#include "Engine/Base/Counted.h"
#include "Engine/Base/Geometry.h"

namespace engine {

class Node;

// One finger on the screen, from its landing until it lifts. Positions in points, y up.
class Touch : public Counted {
public:
    // From 1 up, the same until the touch ends.
    int getId() const { return m_id; }
    const Vec2& getLocation() const { return m_location; }
    const Vec2& getStartLocation() const { return m_startLocation; }
    Vec2 getLocationIn(const Node* node) const;

private:
    friend class InputDispatcher;
    int m_id = 0;
    Vec2 m_location, m_startLocation;
};

// Whether a screen point lies in the content box of a node. One with scale 0 has no inside.
bool isInside(const Node* node, const Vec2& worldPoint);
// The node and all above it.
bool isVisibleThroughout(const Node* node);

}  // namespace engine
