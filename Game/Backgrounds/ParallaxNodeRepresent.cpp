/*
 * Keeps a list of nodes with the positions and scales they had when they joined, and writes new
 * ones from its own position and scale. MoveTo and FollowScale only change the group and mark it
 * dirty; the nodes follow in visit, just before the group is drawn, so several changes within one
 * frame cost one pass.
 */
#include "Game/Backgrounds/ParallaxNodeRepresent.h"

#include <algorithm>
#include <cmath>

namespace game {

using engine::Node;
using engine::Vec2;

ParallaxNodeRepresent* ParallaxNodeRepresent::create(const Vec2& ratio, float factor) {
    auto* group = engine::make<ParallaxNodeRepresent>();
    group->m_ratio = ratio;
    group->m_factor = factor;
    return group;
}

// Ratios may differ by about 0.01 on either axis, factors not at all: 0.7 and 0.705 share a group.
bool ParallaxNodeRepresent::IsFor(const Vec2& ratio, float factor) const {
    constexpr float Tolerance = 0.01f;
    return std::abs(m_ratio.x - ratio.x) <= Tolerance && std::abs(m_ratio.y - ratio.y) <= Tolerance &&
           m_factor == factor;
}

void ParallaxNodeRepresent::AddSprite(Node* node) {
    // The old entry goes first, or the node would be placed twice in each pass.
    if (node->getUserObject() == this) RemoveSprite(node);
    const Vec2 position = node->getPosition();
    m_offsets.push_back({node, position, node->getScaleX(), node->getScaleY()});
    node->setPosition(getPosition() + position);
    node->setScale(node->getScaleX() * getScale(), node->getScaleY() * getScale());
    node->setUserObject(this);
}

void ParallaxNodeRepresent::RemoveSprite(Node* node) {
    const auto offset = std::find_if(m_offsets.begin(), m_offsets.end(),
                                     [node](const GameObjectOffset& o) { return o.m_node == node; });
    if (offset != m_offsets.end()) m_offsets.erase(offset);
}

void ParallaxNodeRepresent::MoveTo(const Vec2& cameraPosition) {
    // Camera x 100 at ratio 0.7 gives 70 - 100 = -30; at ratio 1 it gives 0.
    setPosition(Vec2(cameraPosition.x * m_ratio.x, cameraPosition.y * m_ratio.y) - cameraPosition);
    m_dirty = true;
}

void ParallaxNodeRepresent::FollowScale(float scale) {
    // The factor damps the zoom: scale 1.5 at factor 0.5 gives 1.25, and factor 0 stays at 1.
    setScale((scale - 1) * m_factor + 1);
    m_dirty = true;
}

void ParallaxNodeRepresent::PlaceSprites() {
    const float scale = getScale();
    for (const GameObjectOffset& offset : m_offsets) {
        Node* node = offset.m_node;
        const Node* parent = node->getParent();
        const bool isInside = parent && (parent == this || parent->getParent() == this);
        const Vec2 origin = isInside ? -getParent()->getPosition() : getPosition();
        node->setPosition((origin + offset.m_position) * scale);
        node->setScale(scale * offset.m_scaleX, scale * offset.m_scaleY);
    }
}

void ParallaxNodeRepresent::visit(engine::Renderer& renderer, const engine::Transform& parentWorld,
                                  uint8_t parentOpacity, const engine::Color3B& parentColor) {
    if (m_dirty) PlaceSprites();
    m_dirty = false;
    Node::visit(renderer, parentWorld, parentOpacity, parentColor);
}

}  // namespace game
