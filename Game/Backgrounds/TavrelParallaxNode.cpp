/*
 * Sorts registered nodes into groups by ratio and factor and hands the groups the camera position
 * and scale. visit first compares both with the last values and tells the groups of a change; then
 * it draws them, upon which they place their nodes.
 */
#include "Game/Backgrounds/TavrelParallaxNode.h"

#include "Game/Backgrounds/ParallaxNodeRepresent.h"

namespace game {

using engine::Node;
using engine::Vec2;

TavrelParallaxNode* TavrelParallaxNode::create() {
    return engine::make<TavrelParallaxNode>();
}

void TavrelParallaxNode::addChild(Node* node, int zOrder, const Vec2& ratio, float factor) {
    for (ParallaxNodeRepresent* group : m_represents) {
        if (!group->IsFor(ratio, factor)) continue;
        // The z order counts only when a group is made; a later node with the same ratio and
        // factor joins the group where it is.
        group->AddSprite(node);
        group->MarkDirty();
        return;
    }
    auto* group = ParallaxNodeRepresent::create(ratio, factor);
    Node::addChild(group, zOrder);
    m_represents.push_back(group);
    const Vec2 position = absolutePosition();
    group->setPosition(Vec2(-position.x * ratio.x, -position.y * ratio.y));
    group->FollowScale(getScale());
    group->AddSprite(node);
}

void TavrelParallaxNode::removeChild(Node* node) {
    for (ParallaxNodeRepresent* group : m_represents) group->RemoveSprite(node);
}

void TavrelParallaxNode::removeAllChildren(bool cleanup) {
    // The pointers go first, as the base call lets go of the groups.
    m_represents.clear();
    Node::removeAllChildren(cleanup);
}

Vec2 TavrelParallaxNode::absolutePosition() const {
    Vec2 position;
    // Only positions are summed; scales and rotations of the parents do not count.
    for (const Node* node = this; node; node = node->getParent()) position += node->getPosition();
    return position;
}

void TavrelParallaxNode::UpdateGroups() {
    // NaN differs from everything, itself included, so the first call passes this test.
    if (getScale() != m_lastScale) {
        for (ParallaxNodeRepresent* group : m_represents) group->FollowScale(getScale());
        m_lastScale = getScale();
    }
    const Vec2 position = absolutePosition();
    if (position != m_lastPosition) {
        for (ParallaxNodeRepresent* group : m_represents) group->MoveTo(position);
        m_lastPosition = position;
    }
}

void TavrelParallaxNode::visit(engine::Renderer& renderer, const engine::Transform& parentWorld,
                               uint8_t parentOpacity, const engine::Color3B& parentColor) {
    UpdateGroups();
    Node::visit(renderer, parentWorld, parentOpacity, parentColor);
}

}  // namespace game
