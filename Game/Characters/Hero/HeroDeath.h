#pragma once

#include "Game/Characters/Hero/HeroState.h"

namespace game {

// The last blow. He has no animation for it and falls as a ragdoll. The argument, the AttackData, may be
// empty.
class HeroDeath : public HeroState {
public:
    explicit HeroDeath(Character* hero) : HeroState(CharacterStateId::Death, hero) {}

    void Update(float dt) override;
    void OnEnter() override;
};

}  // namespace game
