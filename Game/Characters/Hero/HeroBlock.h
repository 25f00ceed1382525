#pragma once

#include "Game/Characters/Hero/HeroState.h"

namespace game {

// He parries, for as long as danger is near.
class HeroBlock : public HeroState, public IBlockingState {
public:
    explicit HeroBlock(Character* hero) : HeroState(CharacterStateId::Block, hero) {}

    void Update(float dt) override;
    void OnEnter() override;
    bool IsBlocking() const override { return true; }

private:
    float m_calmTime = 0;  // Since the danger has passed.
    float m_entryHeight = 0;
};

}  // namespace game
