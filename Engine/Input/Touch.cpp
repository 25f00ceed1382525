/*
 * Takes a screen point back through a node's world transform to answer where it lies in the node,
 * and walks up the parents to tell whether a node can be seen.
 */
#include "Engine/Input/Touch.h"

#include "Engine/Scene/Node.h"

namespace engine {

Vec2 Touch::getLocationIn(const Node* node) const {
    return node->convertToNodeSpace(m_location);
}

bool isInside(const Node* node, const Vec2& worldPoint) {
    const Transform world = node->getNodeToWorldTransform();
    // Without this test a zero determinant would reach inverted().
    if (world.a * world.d == world.b * world.c) return false;
    return Rect(Vec2(), node->getContentSize()).containsPoint(world.inverted().apply(worldPoint));
}

bool isVisibleThroughout(const Node* node) {
    for (; node; node = node->getParent()) {
        if (!node->isVisible()) return false;
    }
    return true;
}

}  // namespace engine
