#pragma once

#include <memory>

#include "Engine/Render/Renderer.h"
#include "Engine/Scene/Node.h"

namespace game {

class GLESDebugDraw;

// Draws the outlines of the physics bodies and joints over the game, for developers.
class DebugLayer : public engine::Node {
public:
    static DebugLayer* create();
    DebugLayer();
    ~DebugLayer() override;
    bool init() override;
    void draw(engine::Renderer& renderer, const engine::Transform& world) override;

private:
    void drawDebugData(engine::Renderer& renderer);

    std::unique_ptr<GLESDebugDraw> m_debugDraw;
    engine::CustomCommand m_command;
};

}  // namespace game
