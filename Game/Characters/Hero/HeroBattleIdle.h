#pragma once

#include "Game/Characters/Hero/HeroState.h"

namespace game {

// He faces an enemy, until none is in reach or a boss lets him go.
class HeroBattleIdle : public HeroState {
public:
    explicit HeroBattleIdle(Character* hero) : HeroState(CharacterStateId::BattleIdle, hero) {}

    void Update(float dt) override;
    void OnEnter() override;
    void OnExit() override;
    bool SetEvent(CharacterEvents event) override;

private:
    // Whether he stays; otherwise he already runs on.
    bool CheckNearest();

    bool m_attacking = false;
};

}  // namespace game
