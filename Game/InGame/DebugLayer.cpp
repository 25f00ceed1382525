/*
 * Hands the physics world a drawer for its debug shapes and has it called from within the scene's
 * rendering. draw only queues a command; the renderer runs drawDebugData through it, with the
 * transform saved in the command.
 */
#include "Game/InGame/DebugLayer.h"

#include <box2d/b2_world.h>

#include "Game/Core/World/GLESDebugDraw.h"
#include "Game/Core/World/GameWorld.h"

namespace game {

DebugLayer* DebugLayer::create() {
    return engine::make<DebugLayer>();
}

DebugLayer::DebugLayer() = default;

// The world holds a bare pointer to m_debugDraw, which is freed right after this body, so it must
// let go first.
DebugLayer::~DebugLayer() {
    if (GameWorld::m_game_world) GameWorld::m_game_world->SetDebugDraw(nullptr);
}

bool DebugLayer::init() {
    if (!Node::init()) return false;
    m_debugDraw = std::make_unique<GLESDebugDraw>();
    m_debugDraw->SetFlags(b2Draw::e_shapeBit | b2Draw::e_jointBit);
    if (GameWorld::m_game_world) GameWorld::m_game_world->SetDebugDraw(m_debugDraw.get());
    return true;
}

void DebugLayer::draw(engine::Renderer& renderer, const engine::Transform& world) {
    m_command.transform = world;
    m_command.run = [this, &renderer] { drawDebugData(renderer); };
    renderer.add(m_command, getGlobalZOrder());
    Node::draw(renderer, world);
}

void DebugLayer::drawDebugData(engine::Renderer& renderer) {
    if (!GameWorld::m_game_world) return;
    renderer.pushMatrix();
    // The world draws in its own coordinates; the saved transform puts them in this layer's place,
    // and the pop restores the matrix for whatever is drawn next.
    renderer.loadMatrix(m_command.transform);
    GameWorld::m_game_world->DebugDraw();
    renderer.popMatrix();
}

}  // namespace game
