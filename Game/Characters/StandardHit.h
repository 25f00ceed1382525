#pragma once

#include "Game/Characters/EnemyBehaviour.h"

namespace game {

struct FTCAnimationEventArgs;

// An enemy is hit: he staggers, strikes back, and after some blows begins to block. A strong blow makes him a
// ragdoll.
class StandardHit : public EnemyBehaviour {
public:
    using EnemyBehaviour::EnemyBehaviour;

    // The argument is the AttackData, if there is one.
    void OnEnter(const std::shared_ptr<void>& data) override;

private:
    void animation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
    void CounterAttack();

    int m_hitCount = 0;  // Since he last blocked.
};

}  // namespace game
