#pragma once

#include <vector>

#include "Engine/Render/Renderer.h"
#include "Engine/Scene/Node.h"

namespace game {

// Shows its children only inside a rectangle about its position.
class ClippingLayer : public engine::Node {
public:
    // Follows its own place on the screen, or only its parent's position.
    explicit ClippingLayer(bool trackWorldPosition);

    void onEnter() override;
    void onLeave() override;
    void update(float dt) override;
    void visit(engine::Renderer& renderer, const engine::Transform& parentWorld, uint8_t parentOpacity,
               const engine::Color3B& parentColor) override;
    using engine::Node::setPosition;
    void setPosition(float x, float y) override;
    void setAnchorPoint(const engine::Vec2& anchor) override;
    void setContentSize(const engine::Size& size) override;

    void UpdateClippingRegion();
    const engine::Rect& GetClipRect() const { return m_clipRect; }

private:
    void onBeforeVisitScissor(engine::Renderer& renderer) const;
    void onAfterVisitScissor(engine::Renderer& renderer) const;

    engine::Rect m_clipRect;
    engine::Vec2 m_lastParentPosition{-1, -1};
    engine::Vec2 m_lastWorldPosition;
    bool m_trackWorldPosition;
    engine::CustomCommand m_before, m_after;
    std::vector<int> m_globalZOrders{0, 1};
};

}  // namespace game
