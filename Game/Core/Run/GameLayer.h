#pragma once

#include "Engine/Scene/Node.h"
#include "Game/Core/App/BasicScene.h"

namespace game {

class LevelBase;

// Holds the ground, the hero and every world object, hears the touches, and drives the level frame by frame.
class GameLayer : public engine::Node, public IPauseable {
public:
    explicit GameLayer(LevelBase* level) : m_level(level) {}

    bool init() override;
    void onEnter() override;
    void onLeave() override;
    void update(float dt) override;

    // Touches count only while the run is not paused.
    void OnPauseGame() override;
    void OnResumeGame() override;

private:
    LevelBase* m_level;
    unsigned m_touchListener = 0;
};

}  // namespace game
