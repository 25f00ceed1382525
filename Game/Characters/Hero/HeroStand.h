#pragma once

#include "Game/Characters/Hero/HeroState.h"

namespace game {

// He stands still, after running out. The argument may be a bool: false when the stop is not the player's and
// fails no quest.
class HeroStand : public HeroState {
public:
    explicit HeroStand(Character* hero) : HeroState(CharacterStateId::RunningIdle, hero) {}

    void Update(float dt) override;
    void OnEnter() override;

    // He has come to rest.
    bool IsStopped() const { return m_stopped; }

private:
    void EndMove_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);

    float m_entryHeight = 0;
    float m_speed = 0;
    bool m_stopped = false;
};

}  // namespace game
