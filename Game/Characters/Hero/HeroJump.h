#pragma once

#include "Game/Characters/Hero/HeroState.h"

namespace game {

// Up from the ground, once more in the air, and down again. From the highest point on he falls (HeroFall).
class HeroJump : public HeroState, public IFallState, public IBlockingState {
public:
    explicit HeroJump(Character* hero) : HeroState(CharacterStateId::Jump, hero) {}

    void Update(float dt) override;
    void OnEnter() override;
    void OnExit() override;
    bool SetEvent(CharacterEvents event) override;
    bool CanTransitTo(CharacterStateId id) const override;
    bool IsFall2Move() const override { return m_landing; }
    bool IsBlocking() const override { return m_blocking; }

    // The highest point is still to come.
    bool IsRising() const { return m_rising; }
    // The jump in the air is used up until he lands.
    bool IsAirJump() const { return m_airJump; }

private:
    // Landing, or about to as soon as a blow has ended.
    bool IsOnGround() const { return m_landing || m_landingPending; }

    void Jump2Fall_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
    void Fall2Move_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
    void TakeOff(CharacterStateId previous);
    void PassHighestPoint(float verticalSpeed);
    void PlayLanding();
    void PlayFlight();
    bool StartAttack();
    void EndAttack();
    bool Land();
    bool JumpAgain();  // False when the request is to wait.

    float m_speed = 0;
    bool m_rising = false;
    bool m_jumpFallShown = false;
    bool m_attacking = false;
    bool m_landingPending = false;  // On the ground, but in the middle of a blow.
    bool m_landing = false;
    bool m_airJump = false;  // Kept from one visit to the next.
    bool m_slowed = false;
    bool m_blocking = false;
};

}  // namespace game
