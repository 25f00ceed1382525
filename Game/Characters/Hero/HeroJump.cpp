/*
 * Takes the hero from the ground, the air or a ledge up to the highest point and then hands him to
 * Fall. Update watches the vertical speed to find that point, and carries out a landing that a
 * blow has delayed. A second jump in the air happens inside this state through JumpRequest,
 * without entering it again. One flag, m_airJump, remembers that it is spent, outlives the state
 * and is cleared by a landing or by HeroFall.
 */
#include "Game/Characters/Hero/HeroJump.h"

#include <box2d/b2_body.h>

#include "Game/Characters/Hero/HeroClimb.h"
#include "Game/Characters/Hero/HeroFall.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

namespace {

// Physics units per second.
constexpr float GroundJumpSpeed = 26.5f;
constexpr float AirJumpSpeed = 20;
constexpr int Hold = FTCPlayFlags::Loop | FTCPlayFlags::KeepIfPlaying;

}  // namespace

void HeroJump::OnEnter() {
    const CharacterStateId previous = m_owner->m_fsm->GetPreviousStateId();
    // Only a fall that has not reached the ground counts as air. The id is tested before the cast.
    const bool fromAir = previous == CharacterStateId::Fall &&
                         !static_cast<const HeroFall*>(m_owner->m_fsm->GetPreviousState())->IsOnGround();
    // The flag still holds the value from the last jump here, so it must be read before it is set
    // below. A spent second jump sends him back to Fall.
    if (fromAir && m_airJump) {
        TransitTo(CharacterStateId::Fall);
        return;
    }
    m_jumpFallShown = m_attacking = m_landingPending = m_landing = m_slowed = m_blocking = false;
    m_airJump = fromAir;
    m_speed = m_owner->m_runSpeed;
    m_owner->PlayAnimation(AnimationCategory::Jump, Hold, 0.1f);
    TakeOff(previous);
    m_rising = true;
    PlayJumpSound();
}

void HeroJump::TakeOff(CharacterStateId previous) {
    b2Body* body = m_owner->GetBody();
    // A jump out of a fall is the weaker one, 20 instead of 26.5.
    body->SetLinearVelocity({m_speed, m_airJump ? AirJumpSpeed : GroundJumpSpeed});
    if (previous != CharacterStateId::Climb) return;
    // Off the ledge that he was climbing to.
    const b2Vec2 ledge = static_cast<const HeroClimb*>(m_owner->m_fsm->GetPreviousState())->GetTarget();
    // The climb may be only half done, with the body below the ledge, so body and node are both
    // put on its corner.
    body->SetTransform(ledge, 0);
    m_owner->setPosition(ScreenUtils::PhysicsToScreen(ledge));
}

void HeroJump::Update(float) {
    const float verticalSpeed = m_owner->GetBody()->GetLinearVelocity().y;
    SetHorizontalSpeed(m_speed);
    // A landing that waits for the end of a blow is still to come here: the fall would not hear of it.
    if (m_rising && !m_landingPending) PassHighestPoint(verticalSpeed);
    // The wait is over when the blow has ended, or has at least struck.
    if (m_landingPending && (!m_attacking || m_owner->CanSkipAttack())) {
        m_landing = true;
        m_owner->ActivateFallDetection(false);
        PlayLanding();
        m_landingPending = false;
    }
    if (m_landing && FindEnemyInWay()) TransitTo(CharacterStateId::BattleIdle);
}

// Above 12 nothing happens yet. Between 1 and 12 fall detection comes on and the turn to falling
// is shown, once; below 1 he falls. So 15 waits, 8 turns and 0.5 goes to Fall.
void HeroJump::PassHighestPoint(float verticalSpeed) {
    if (verticalSpeed < 1) {
        TransitTo(CharacterStateId::Fall);
    } else if (verticalSpeed > 1 && verticalSpeed < 12) {
        m_owner->ActivateFallDetection(true);
        if (!m_attacking && !m_blocking) {
            m_owner->PlayAnimation(AnimationCategory::JumpFall, FTCPlayFlags::KeepIfPlaying, 0.1f)
                ->AnimationEnded.Subscribe<HeroJump, &HeroJump::Jump2Fall_AnimationEnded>(this);
            m_jumpFallShown = true;
        }
        // From here on the end of the JumpFall animation, or of a blow, leads to Fall.
        m_rising = false;
    }
}

void HeroJump::Jump2Fall_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    TransitTo(CharacterStateId::Fall);
}

void HeroJump::PlayLanding() {
    m_owner->PlayAnimation(AnimationCategory::FallMoveSmall, FTCPlayFlags::KeepIfPlaying, 0.1f)
        ->AnimationEnded.Subscribe<HeroJump, &HeroJump::Fall2Move_AnimationEnded>(this);
}

void HeroJump::Fall2Move_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    TransitTo(CharacterStateId::Move);
    m_airJump = false;
}

void HeroJump::OnExit() {
    m_owner->ActivateFallDetection(false);
    m_owner->InterruptAttack();
    m_attacking = false;
    // Without a landing the flag stays, so that Fall can still refuse a third jump.
    if (m_landing) m_airJump = false;
}

bool HeroJump::CanTransitTo(CharacterStateId id) const {
    // A second jump in the air doesn't come as a transition; JumpAgain handles it.
    if (id == CharacterStateId::Jump && !m_airJump &&
        (!m_landing || m_owner->GetBody()->GetLinearVelocity().y < 0))
        return false;
    return HeroState::CanTransitTo(id);
}

bool HeroJump::SetEvent(CharacterEvents event) {
    switch (event) {
        case CharacterEvents::Attack:
            return StartAttack();
        case CharacterEvents::Landed:
            return Land();
        case CharacterEvents::JumpRequest:
            return JumpAgain();
        case CharacterEvents::SlideRequest:
            if (m_slowed || m_landing || m_landingPending) return false;
            // A slide asked for in the air brakes him instead, from 12 to 3, and m_slowed keeps
            // this from happening twice in a flight.
            m_speed *= 0.25f;
            m_slowed = true;
            PlayJumpSound();
            return true;
        case CharacterEvents::StateReplaced:
            // HeroFall sends this too, to give the second jump back.
            m_airJump = false;
            return false;
        case CharacterEvents::BlockReleased:
            if (!m_blocking || m_landing) return false;
            m_blocking = false;
            // A blow from behind the guard must come to its end: the landing waits for that.
            if (!m_attacking) PlayFlight();
            return true;
        case CharacterEvents::BlockPressed:
            if (m_blocking || m_landing) return false;
            m_owner->PlayAnimation(AnimationCategory::JumpBlock, Hold, 0.1f);
            m_blocking = true;
            m_attacking = false;
            m_owner->InterruptAttack();
            return true;
        default:
            return false;
    }
}

bool HeroJump::StartAttack() {
    // During a blow the next one has to wait until it has struck; otherwise the pause decides too.
    const bool allowed =
        m_attacking ? m_owner->CanSkipAttack() : m_owner->CanAttack() || m_owner->CanSkipAttack();
    if (!allowed || m_landing || m_landingPending) return false;
    const AnimationCategory category = m_owner->GetBody()->GetLinearVelocity().y < 1
                                           ? AnimationCategory::FallAttack
                                       : m_jumpFallShown ? AnimationCategory::JumpFallAttack
                                                         : AnimationCategory::JumpAttack;
    // Both categories are the same, so in the air an enemy's guard doesn't change the animation.
    m_attacking = Attack(category, category, [this] { EndAttack(); });
    return true;
}

void HeroJump::EndAttack() {
    m_attacking = false;
    // Update finishes the pending landing; a transition to Fall here would lose it.
    if (m_landingPending) return;
    if (m_owner->GetBody()->GetLinearVelocity().y > 1) {
        // A second jump carries him on.
        m_rising = true;
        PlayFlight();
    } else {
        TransitTo(CharacterStateId::Fall);
    }
}

void HeroJump::PlayFlight() {
    // The guard comes first, then the direction, so this also fits after a blow or a released
    // guard.
    m_owner->PlayAnimation(m_blocking ? AnimationCategory::JumpBlock
                           : m_rising ? AnimationCategory::Jump
                                      : AnimationCategory::Fall,
                           Hold, 0.1f);
}

bool HeroJump::Land() {
    if (!IsOnGround()) PlayFallSound();
    // A blow that has not struck yet is allowed to finish; Update then lands him.
    if (m_attacking && !m_owner->CanSkipAttack()) {
        m_landingPending = true;
        return false;
    }
    m_landing = true;
    m_owner->ActivateFallDetection(false);
    if (m_blocking)
        TransitTo(CharacterStateId::Block);
    else
        PlayLanding();
    m_attacking = false;
    m_owner->InterruptAttack();
    m_airJump = false;
    return true;
}

// Starts a new jump without leaving the state. A request that comes in the air after the second
// jump is swallowed: it returns true and does nothing.
bool HeroJump::JumpAgain() {
    b2Body* body = m_owner->GetBody();
    const float verticalSpeed = body->GetLinearVelocity().y;
    const bool onGround = IsOnGround();
    if (m_airJump && !onGround) return true;
    // Who has jumped twice first comes down to the ground.
    if (m_airJump && verticalSpeed < 0) return false;
    if (onGround) {
        m_speed = m_owner->m_runSpeed;
        m_slowed = false;
        // From the ground he gets the full speed. In the air a rise below 8 is replaced by 20, so
        // 5 becomes 20, while a faster one gets a push on top: 150 at 9, only 97.5 at 12.
        body->SetLinearVelocity({m_speed, GroundJumpSpeed});
    } else if (verticalSpeed < 8) {
        body->SetLinearVelocity({m_speed, AirJumpSpeed});
    } else {
        body->ApplyLinearImpulse({0, verticalSpeed > 10 ? 97.5f : 150.0f}, body->GetWorldCenter(), true);
    }
    // A blow that has not struck yet goes on through the new jump and keeps its animation.
    if (!m_attacking || m_owner->CanSkipAttack()) {
        m_attacking = false;
        m_owner->InterruptAttack();
        m_owner->PlayAnimation(AnimationCategory::Jump, Hold, 0.1f);
    }
    // Lets PassHighestPoint look for the top once more.
    m_rising = true;
    // A jump from the ground leaves the second one free; one in the air uses it up.
    m_airJump = !onGround;
    m_landing = m_landingPending = false;
    m_owner->ActivateFallDetection(false);  // Until he has passed the highest point again.
    PlayJumpSound();
    return true;
}

}  // namespace game
