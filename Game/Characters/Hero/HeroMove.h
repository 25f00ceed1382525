#pragma once

#include "Game/Characters/Hero/HeroState.h"

namespace game {

// He runs. The argument may be an int: the frame at which the run begins, to go on in step.
class HeroMove : public HeroState {
public:
    explicit HeroMove(Character* hero) : HeroState(CharacterStateId::Move, hero) {}

    void Update(float dt) override;
    void OnEnter() override;
    void OnExit() override;
    bool SetEvent(CharacterEvents event) override;

private:
    void StartMove_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
    void CheckEnemyInWay(float dt);

    float m_entryHeight = 0;
    bool m_attacking = false;
    float m_speed = 0;
    float m_battleTime = 0;  // How long an enemy has been in the way.
};

}  // namespace game
