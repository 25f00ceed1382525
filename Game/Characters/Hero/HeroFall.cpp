/*
 * Moves the hero forward at a steady speed while he falls, and lets him strike or guard on the
 * way. The Landed event ends the fall: a guard leads to Block, otherwise a landing animation leads
 * to Move, or to BattleIdle if an enemy is in the way. A blow that has not struck yet delays the
 * landing, and Update makes up for it afterwards. The state also tells HeroJump when the second
 * jump is free again.
 */
#include "Game/Characters/Hero/HeroFall.h"

#include <box2d/b2_body.h>

#include "Game/Characters/Hero/HeroJump.h"
#include "Game/Terrain/TileMap.h"

namespace game {

namespace {

constexpr int Hold = FTCPlayFlags::Loop | FTCPlayFlags::KeepIfPlaying;
constexpr float HighFall = 2;  // Tiles.

}  // namespace

void HeroFall::OnEnter() {
    m_attacking = m_landingPending = m_landing = false;
    // Who blocks goes on blocking while he falls.
    const auto* blocking = dynamic_cast<const IBlockingState*>(m_owner->m_fsm->GetPreviousState());
    m_blocking = blocking && blocking->IsBlocking();
    m_owner->ActivateFallDetection(true);
    m_owner->PlayAnimation(m_blocking ? AnimationCategory::JumpBlock : AnimationCategory::Fall, Hold, 0.1f);
    b2Body* body = m_owner->GetBody();
    m_entryHeight = body->GetPosition().y;
    m_speed = m_owner->m_runSpeed;
    // A body still moving upwards is turned down at once, at 2 units a second.
    if (body->GetLinearVelocity().y > 0) body->SetLinearVelocity({m_speed, -2});
}

void HeroFall::Update(float) {
    SetHorizontalSpeed(m_speed);
    // The landing that Land has put off starts here, as soon as the callback of the blow has
    // cleared the attack flag.
    if (!m_attacking && m_landingPending) {
        m_owner->ActivateFallDetection(false);
        PlayLanding(AnimationCategory::FallMoveSmall);
        m_landingPending = false;
        m_landing = true;
    }
    if (m_landing && FindEnemyInWay()) TransitTo(CharacterStateId::BattleIdle);
}

void HeroFall::PlayLanding(AnimationCategory category) {
    m_owner->PlayAnimation(category, FTCPlayFlags::KeepIfPlaying, 0.1f)
        ->AnimationEnded.Subscribe<HeroFall, &HeroFall::anim_AnimationEnded>(this);
}

void HeroFall::anim_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    TransitTo(CharacterStateId::Move);
}

void HeroFall::OnExit() {
    // Landing gives the second jump back, and so does a landing that is still waiting for a blow.
    if (IsOnGround()) RestoreAirJump();
    m_owner->ActivateFallDetection(false);
    m_owner->InterruptAttack();
}

bool HeroFall::CanTransitTo(CharacterStateId id) const {
    const CharacterFSMState* previous = m_owner->m_fsm->GetPreviousState();
    // Who fell out of a second jump gets no third one in the air. On the ground he may jump again,
    // but not while his body still moves down. The id makes the cast valid.
    if (id == CharacterStateId::Jump && previous && previous->m_id == CharacterStateId::Jump &&
        static_cast<const HeroJump*>(previous)->IsAirJump() &&
        (!IsOnGround() || m_owner->GetBody()->GetLinearVelocity().y < 0))
        return false;
    return HeroState::CanTransitTo(id);
}

bool HeroFall::SetEvent(CharacterEvents event) {
    switch (event) {
        case CharacterEvents::Attack:
            // No blow may start once he has touched the ground, or the landing would be put off
            // again.
            if (m_landing || m_landingPending || !(m_owner->CanAttack() || m_owner->CanSkipAttack()))
                return false;
            m_attacking = Attack(AnimationCategory::FallAttack, AnimationCategory::FallAttack, [this] {
                m_attacking = false;
                if (!m_landingPending)
                    m_owner->PlayAnimation(AnimationCategory::Fall, Hold, 0.1f);
                else if (m_owner->GetBody()->GetLinearVelocity().y > -1)
                    TransitTo(CharacterStateId::Move);
                // Else his feet are about to touch the ground: he lands.
            });
            return true;
        case CharacterEvents::Landed:
            return Land();
        case CharacterEvents::StateReplaced:
            RestoreAirJump();
            return false;
        case CharacterEvents::EnemyBump:
            // Running into an enemy halves his real speed, not the planned one: at 10 he goes on
            // with 5, and Update keeps it there.
            m_speed = m_owner->GetBody()->GetLinearVelocity().x * 0.5f;
            return true;
        case CharacterEvents::BlockReleased:
            if (!m_blocking || m_landing) return false;
            m_blocking = false;
            // A blow from behind the guard must come to its end: the landing waits for that.
            if (!m_attacking) m_owner->PlayAnimation(AnimationCategory::Fall, Hold, 0.1f);
            return true;
        case CharacterEvents::BlockPressed:
            if (m_blocking || m_landing) return false;
            m_blocking = true;
            m_owner->PlayAnimation(AnimationCategory::JumpBlock, Hold, 0.1f);
            // The guard breaks off a blow, and InterruptAttack runs no callback, so the flag is
            // cleared by hand.
            m_attacking = false;
            m_owner->InterruptAttack();
            return true;
        default:
            return false;
    }
}

// Clears the mark of the second jump in HeroJump, although that state is not the current one.
void HeroFall::RestoreAirJump() {
    // The jump was over before he fell, so nobody else tells it.
    m_owner->m_fsm->GetState(CharacterStateId::Jump)->SetEvent(CharacterEvents::StateReplaced);
}

bool HeroFall::Land() {
    // Landed may come again while a landing is pending; the sound belongs to the first touch only.
    if (!IsOnGround()) PlayFallSound();
    // Once the blow has struck, he lands at once and the rest of it is dropped.
    if (m_attacking && !m_owner->CanSkipAttack()) {
        m_landingPending = true;
        return true;
    }
    m_landing = true;
    if (m_blocking) {
        TransitTo(CharacterStateId::Block);
    } else {
        // Measured from where the fall began: a drop of 2.5 tiles gets the heavy landing, one of
        // exactly 2 still the small one.
        const float height = m_entryHeight - m_owner->GetBody()->GetPosition().y;
        PlayLanding(height > HighFall * TileMap::m_phxTileSize.height ? AnimationCategory::FallMove
                                                                      : AnimationCategory::FallMoveSmall);
    }
    m_owner->ActivateFallDetection(false);
    m_attacking = false;
    m_owner->InterruptAttack();
    return true;
}

}  // namespace game
