// How the cart keeps its distance to the hero while a goblin lives, and when the thrower throws.

#include <box2d/b2_body.h>

#include <algorithm>
#include <cmath>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblinAttacker.h"
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblinCoach.h"
#include "Game/Enemies/Bosses/GoblinCarriage/GoblinCarriage.h"

namespace game {

namespace {

constexpr float WaitDistance = 320;
constexpr float MatchAcceleration = 10, OvertakenAcceleration = 200;
constexpr float GoblinAttackTimeMin = 1, GoblinAttackTimeMax = 4;

}  // namespace

// Between the near and the far distance to the hero (points) the cart matches his speed. Durations in
// seconds; speeds, and their changes per second, in physics units.
struct GoblinCarriage::State {
    float nearDistance, farDistance;
    float minDuration, maxDuration;
    float minSpeed, maxSpeed;
    float maxBraking, maxAcceleration;
};

const GoblinCarriage::State& GoblinCarriage::GetState(StateId id) {
    static constexpr State States[] = {
        {300, 310, 8, 11, 5, 11, -2, 20},       // Chase
        {160, 180, 3, 4, 5, 11, -2, 50},        // Boost: the thrower is in the sword's reach
        {310, 320, 0, 0, -0.01f, 11, -20, 20},  // Wait
        {600, 600, 0, 0, 8, 15, -10, 200},      // Failed
        {0, 0, 0, 0, 4, 11, -20, 50},           // Boarding
        {0, 0, 0, 0, 8, 9, -20, 50},            // OnBoard
        {0, 0, 0, 0, 13, 13, 0, 250},           // ThrowOff
    };
    return States[int(id)];
}

void GoblinCarriage::UpdateVelocity(float dt) {
    const float distance = std::abs(m_hero->getPositionX() - getPositionX());
    const bool heroLags = distance > WaitDistance || std::abs(m_hero->GetBody()->GetLinearVelocity().x) < 1;
    if (heroLags && (m_state == StateId::Chase || m_state == StateId::Boost)) m_state = StateId::Wait;
    if (!heroLags && m_state == StateId::Wait) m_state = StateId::Chase;
    if (m_state == StateId::Boost) m_coach->MakeBoost();

    const State& row = GetState(m_state);
    m_speed = std::clamp(m_speed + GetAcceleration(distance) * dt, row.minSpeed, row.maxSpeed);
    // Not on his escape: on a narrow screen he would never get out of sight.
    if (distance > ScreenUtils::m_winSize.width && m_state != StateId::Failed) m_speed = 0;
    UpdateStateTimer(dt);
    UpdateGait();
}

float GoblinCarriage::GetAcceleration(float distance) const {
    if (m_hero->getPositionX() > getPositionX()) return OvertakenAcceleration;
    const State& row = GetState(m_state);
    if (distance > row.farDistance) return std::max(row.maxBraking, row.farDistance - distance);
    if (distance < row.nearDistance) return std::min(row.maxAcceleration, row.nearDistance - distance);
    const float difference = m_hero->GetBody()->GetLinearVelocity().x - m_speed;
    return std::abs(difference) < 0.1f ? 0 : std::copysign(MatchAcceleration, difference);
}

void GoblinCarriage::UpdateStateTimer(float dt) {
    m_stateTimer += dt;
    if (m_stateTimer <= m_stateDuration) return;
    m_state = FindNextState();
    m_stateTimer = 0;
    m_stateDuration = RandomNumbers::Float(GetState(m_state).minDuration, GetState(m_state).maxDuration);
}

GoblinCarriage::StateId GoblinCarriage::FindNextState() const {
    if (m_state == StateId::Chase) return StateId::Boost;
    return m_state == StateId::Boost ? StateId::Chase : m_state;
}

void GoblinCarriage::UpdateGait() {
    if (m_speed <= 0) {
        m_figure->m_config.timeFactor = 1;
        PlayAnimation(AnimationCategory::SpecialIdle, KeepLooping, 0.2f);
        m_coach->StartSiesta();
        return;
    }
    PlayAnimation(m_speed > RunVelocity ? AnimationCategory::Run : AnimationCategory::Move, KeepLooping,
                  0.2f);
    m_figure->m_config.timeFactor = GetWalkModifier();
    m_coach->EndSiesta();
}

void GoblinCarriage::UpdateGoblinAttack(float dt) {
    if (!IsFirstPhase() || m_state == StateId::Boost ||
        m_hero->GetStateId() == CharacterStateId::Resurrection)
        return;
    if (m_throwerTimer > RandomNumbers::Float(GoblinAttackTimeMin, GoblinAttackTimeMax)) {
        m_thrower->MakeAttack(this, m_hero);
        m_throwerTimer = 0;
    }
    m_throwerTimer += dt;
}

void GoblinCarriage::AttackerOnHit(int damage) {
    if (m_state == StateId::Failed) return;
    m_health -= damage;
    // Two blows a turn, then the cart pulls away.
    const bool secondBlow = ++m_throwerHits > 1;
    if (secondBlow) m_throwerHits = 0;
    // His health tells: he is marked dead only at the end of the hit.
    const bool leavesCoachAlone = m_thrower->GetHealth() < 1 && !m_coach->IsDead();
    if (secondBlow || leavesCoachAlone) {
        m_state = StateId::Chase;
        m_stateTimer = 0;
    }
}

}  // namespace game
