#pragma once

#include "Game/Characters/Hero/HeroState.h"
#include "Game/Core/App/BasicScene.h"

namespace game {

// The run begins: lightning strikes, he appears in it and runs.
class HeroStartGame : public HeroState, public IPauseable {
public:
    explicit HeroStartGame(Character* hero) : HeroState(CharacterStateId::StartGame, hero) {}
    ~HeroStartGame() override;

    void Update(float dt) override;
    void OnEnter() override;
    void OnExit() override;
    // His appearing waits with the game.
    void OnPauseGame() override;
    void OnResumeGame() override;

private:
    void Appear();

    bool m_started = false;
    bool m_teleportShown = false;
    float m_timer = 0;
    engine::RefPtr<FTCCharacter> m_effect;  // On the game layer.
};

}  // namespace game
