/*
 * Keeps a character lying as a ragdoll. OnEnter builds the bones, or keeps those there are, and
 * passes on the impulse of the blow. Update then counts the time: for a dead hero it ends the
 * game, for a living character it ends the ragdoll once he has come to rest. The state adds itself
 * to the factory through a static variable.
 */
#include "Game/Characters/Ragdoll/RagdollState.h"

#include <box2d/b2_body.h>

#include <cmath>

#include "Game/Characters/CharacterTriggerPlacer.h"
#include "Game/Characters/EnemyState.h"
#include "Game/Characters/Ragdoll/Ragdoll.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/LevelBase.h"

namespace game {

namespace {

constexpr float StillSpeed = 0.5f;  // Physics units per second.
constexpr float EndOfRunDelay = 2;  // Seconds that the player sees the hero lie.
constexpr float GroundDistance = 0.1f;

bool IsOnGround(const b2Vec2& position) {
    const LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    float distance = 0;
    // Without a level nobody counts as standing on the ground. The ray reaches 50 units down, but
    // only ground nearer than GroundDistance counts.
    return level && level->RayCastGround(position, position - b2Vec2(0, 50), distance) &&
           distance < GroundDistance;
}

bool IsDeathFadeRunning() {
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    return level && level->GetCharacterTriggerPlacer().IsDeathFadeRunning();
}

}  // namespace

bool RagdollState::Register() {
    return EnemyStateFactory::GetInstance()->RegisterClass(
        CharacterStateId::Ragdoll, [](std::unique_ptr<EnemyStateContext>& context) -> CharacterFSMState* {
            auto* state = new RagdollState(GetCharacter(*context));
            state->m_transitions = {CharacterStateId::StandingUp, CharacterStateId::Death};
            return state;
        });
}
static const bool registered = RagdollState::Register();

void RagdollState::OnEnter() {
    const CharacterStateId previous = m_owner->m_fsm->GetPreviousStateId();
    const bool death = previous == CharacterStateId::Death;
    RagdollFlags::Set flags;
    flags.set(death                               ? RagdollFlags::Death
              : previous == CharacterStateId::Hit ? RagdollFlags::Hit
                                                  : RagdollFlags::Drag);
    // Someone who is killed while he lies keeps his bones. The impulse below needs them, so this
    // comes first.
    if (!m_owner->IsRagdoll()) {
        m_owner->CreateRagdoll(flags);
    } else if (death) {
        m_owner->GetRagdoll()->OnDeath();
    }
    m_elapsed = 0;
    if (m_data) {
        const auto& attack = *GetData<AttackData>();
        m_duration = attack.ragdollTime;
        if (attack.zone) m_owner->ApplyImpulseToRagdoll(attack, death);
    }
    m_heroDeath = death && !m_owner->m_isEnemy;
}

void RagdollState::Update(float dt) {
    if (!m_owner->GetBody()) return;
    Brake();
    if (m_heroDeath) {
        if (m_elapsed > EndOfRunDelay && !IsDeathFadeRunning()) {
            // Cleared first, so that the game is ended once and not in every frame.
            m_heroDeath = false;
            GameController::m_instance.EndGame();
        }
    } else if (!m_owner->m_isDead && m_duration > 0 && m_elapsed > m_duration && HasComeToRest(dt)) {
        m_owner->EndRagdoll(m_duration);
    }
    m_elapsed += dt;
}

void RagdollState::Brake() const {
    b2Body* body = m_owner->GetBody();
    const b2Vec2 velocity = body->GetLinearVelocity();
    // Brakes only while the body hardly rises or falls: a sideways speed of 2 goes to 0.8, then to
    // 0.32, but a falling body keeps its own.
    if (std::abs(velocity.y) < StillSpeed && body->GetType() != b2_staticBody)
        body->SetLinearVelocity({velocity.x * 0.4f, velocity.y});
}

bool RagdollState::HasComeToRest(float dt) {
    const RagdollBone* torso = m_owner->GetTorsoBone();
    if (!torso) return false;
    const b2Body* body = torso->GetBody();
    if (std::abs(body->GetLinearVelocity().y) < StillSpeed)
        m_stillTime += dt;
    else
        m_stillTime = 0;
    // Update asks only after m_duration has passed, so the still time grows from then on. With a
    // duration of 1.5 a torso that never settles counts as resting after 15 seconds.
    return m_elapsed > 10 * m_duration || m_stillTime > 0.5f || IsOnGround(body->GetPosition());
}

}  // namespace game
