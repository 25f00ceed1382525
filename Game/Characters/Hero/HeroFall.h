#pragma once

#include "Game/Characters/Hero/HeroState.h"

namespace game {

// Down, until his feet touch the ground; then he runs on.
class HeroFall : public HeroState, public IFallState, public IBlockingState {
public:
    explicit HeroFall(Character* hero) : HeroState(CharacterStateId::Fall, hero) {}

    void Update(float dt) override;
    void OnEnter() override;
    void OnExit() override;
    bool SetEvent(CharacterEvents event) override;
    bool CanTransitTo(CharacterStateId id) const override;
    bool IsFall2Move() const override { return m_landing; }
    bool IsBlocking() const override { return m_blocking; }

    // Landing, or about to as soon as a blow has ended.
    bool IsOnGround() const { return m_landing || m_landingPending; }

private:
    void anim_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
    void PlayLanding(AnimationCategory category);
    bool Land();
    void RestoreAirJump();

    float m_entryHeight = 0;
    float m_speed = 0;
    bool m_attacking = false;
    bool m_landingPending = false;  // On the ground, but in the middle of a blow.
    bool m_landing = false;
    bool m_blocking = false;
};

}  // namespace game
