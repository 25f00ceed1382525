#pragma once

#include "Game/Characters/CharacterBase.h"
#include "Game/Characters/FSM.h"
#include "Game/Characters/Ragdoll/UniversalState.h"

namespace game {

// The argument of standingup.
struct StandingUpData {
    FTCSprite* sprite = nullptr;  // The torso's part: how the character lies decides how he rises.
    float duration = 0;           // That of the ragdoll; 0: he just stands.
};

// From the ground back to the fight, for the hero and every enemy. He may leave for any state.
class StandingUp : public UniversalState {
public:
    explicit StandingUp(CharacterBase* owner) : UniversalState(CharacterStateId::StandingUp, owner) {}
    static bool Register();

    void OnEnter() override;
    void OnExit() override { m_left = true; }
    bool SetEvent(CharacterEvents event) override;
    bool CanTransitTo(CharacterStateId id) const override;

    // The player has revived the hero; it happens as soon as he stands.
    bool IsResurrectionRequested() const { return m_resurrectionRequested; }

private:
    void StandUpAnimation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
    void StandUp(FTCSprite* torso);
    void Leave();

    bool m_resurrectionRequested = false;
    bool m_left = false;
};

}  // namespace game
