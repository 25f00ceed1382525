#pragma once

#include "Game/Characters/CharacterBase.h"
#include "Game/Characters/FSM.h"
#include "Game/Characters/Ragdoll/UniversalState.h"

namespace game {

// The character lies as a ragdoll, for the time that the blow gives, until he rests; for good when he is
// dead. The argument is the AttackData of the blow, if there is one.
class RagdollState : public UniversalState {
public:
    explicit RagdollState(CharacterBase* owner) : UniversalState(CharacterStateId::Ragdoll, owner) {}
    static bool Register();

    void OnEnter() override;
    void Update(float dt) override;

private:
    void Brake() const;
    bool HasComeToRest(float dt);

    float m_duration = 0;
    float m_elapsed = 0;
    float m_stillTime = 0;
    bool m_heroDeath = false;
};

}  // namespace game
