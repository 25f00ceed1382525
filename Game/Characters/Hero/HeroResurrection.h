#pragma once

#include "Game/Characters/Hero/HeroState.h"

namespace game {

// Back from death: for a moment nothing can hurt him, and the enemies retreat.
class HeroResurrection : public HeroState {
public:
    explicit HeroResurrection(Character* hero) : HeroState(CharacterStateId::Resurrection, hero) {}

    void Update(float dt) override;
    void OnEnter() override;

private:
    float m_elapsed = 0;
};

}  // namespace game
