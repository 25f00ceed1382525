/*
 * Clips what its children draw to a rectangle, by queueing commands that set and clear the
 * renderer's scissor around their visit. Setting the position, anchor or size works out m_clipRect
 * anew. A moving parent doesn't go through those setters, so update() compares positions while the
 * layer is on the stage: its own in the world or just its parent's, as the constructor's flag
 * says.
 */
#include "Game/Menu/Items/ClippingLayer.h"

#include <cmath>

#include "Engine/App/Director.h"

namespace game {

using engine::Rect;
using engine::Size;
using engine::Vec2;

ClippingLayer::ClippingLayer(bool trackWorldPosition) : m_trackWorldPosition(trackWorldPosition) {
    setCascadeOpacity(true);
}

void ClippingLayer::onEnter() {
    Node::onEnter();
    scheduleUpdate();
}

void ClippingLayer::onLeave() {
    unscheduleUpdate();
    Node::onLeave();
}

void ClippingLayer::update(float dt) {
    Node::update(dt);
    // True, and remembered, when a position is no longer what it was.
    const auto hasMoved = [](Vec2& last, const Vec2& position) {
        // The remembered place changes only when a move is reported, so slow drift adds up: steps
        // of 0.04 are noticed at the third, at 0.12.
        if (std::abs(position.x - last.x) <= 0.1f && std::abs(position.y - last.y) <= 0.1f) return false;
        last = position;
        return true;
    };
    const bool moved = m_trackWorldPosition
                           ? hasMoved(m_lastWorldPosition, convertToWorldSpace(Vec2()))
                           : getParent() && hasMoved(m_lastParentPosition, getParent()->getPosition());
    if (moved) UpdateClippingRegion();
}

void ClippingLayer::setPosition(float x, float y) {
    Node::setPosition(x, y);
    UpdateClippingRegion();
}

void ClippingLayer::setAnchorPoint(const Vec2& anchor) {
    Node::setAnchorPoint(anchor);
    UpdateClippingRegion();
}

void ClippingLayer::setContentSize(const Size& size) {
    Node::setContentSize(size);
    UpdateClippingRegion();
}

void ClippingLayer::UpdateClippingRegion() {
    const Vec2 place = getParent() ? getParent()->convertToWorldSpace(getPosition()) : getPosition();
    const Size size = getContentSize();
    // The position is taken as the rectangle's centre, whatever the anchor: at (300, 200) with a
    // size of 200 by 100, scale 1 and a visible origin of zero, the corner is (200, 150).
    const Vec2 origin =
        place - Vec2(size.width / 2, size.height / 2) - engine::Director::getInstance().getVisibleOrigin();
    m_clipRect = Rect(origin.x * getScaleX(), origin.y * getScaleY(), size.width * getScaleX(),
                      size.height * getScaleY());
}

void ClippingLayer::visit(engine::Renderer& renderer, const engine::Transform& parentWorld,
                          uint8_t parentOpacity, const engine::Color3B& parentColor) {
    if (!isVisible()) return;
    m_before.run = [this, &renderer] { onBeforeVisitScissor(renderer); };
    m_after.run = [this, &renderer] { onAfterVisitScissor(renderer); };
    // Each listed order gets its own pair of commands, one queued before the children and one
    // after.
    for (const int order : m_globalZOrders) renderer.add(m_before, static_cast<float>(order));
    Node::visit(renderer, parentWorld, parentOpacity, parentColor);
    for (const int order : m_globalZOrders) renderer.add(m_after, static_cast<float>(order));
}

void ClippingLayer::onBeforeVisitScissor(engine::Renderer& renderer) const {
    renderer.setScissor(m_clipRect);
}

void ClippingLayer::onAfterVisitScissor(engine::Renderer& renderer) const {
    renderer.clearScissor();
}

}  // namespace game
