/*
 * Shows how a blow shakes the hero and returns him to a state that suits the one he was hit in.
 * The table of rules gives the animation, the next state and whether he stops. A blow with a
 * ragdoll time skips all this and goes straight to Ragdoll.
 */
#include "Game/Characters/Hero/HeroHit.h"

#include <box2d/b2_body.h>

#include "Game/Core/Run/GameData.h"

namespace game {

namespace {

// What he shows and where he goes on, by the state in which he was hit.
struct HitRule {
    CharacterStateId from;
    AnimationCategory animation;
    CharacterStateId next;
    bool stops;
};
constexpr HitRule Rules[] = {
    {CharacterStateId::Move, AnimationCategory::HitMove, CharacterStateId::Move, false},
    {CharacterStateId::Jump, AnimationCategory::JumpHit, CharacterStateId::Fall, false},
    {CharacterStateId::Fall, AnimationCategory::JumpHit, CharacterStateId::Fall, false},
    {CharacterStateId::Slide, AnimationCategory::SlideHit, CharacterStateId::Move, false},
    {CharacterStateId::BattleIdle, AnimationCategory::Hit, CharacterStateId::BattleIdle, true},
    {CharacterStateId::RunningIdle, AnimationCategory::Hit, CharacterStateId::RunningIdle, true},
};

const HitRule* FindRule(CharacterStateId from) {
    for (const HitRule& rule : Rules)
        if (rule.from == from) return &rule;
    return nullptr;
}

}  // namespace

void HeroHit::OnEnter() {
    NotifyPreviousState();
    m_velocity = {m_owner->m_runSpeed, m_owner->GetBody()->GetLinearVelocity().y};
    if (m_data && GetData<AttackData>()->ragdollTime > 0) {
        TransitTo(CharacterStateId::Ragdoll, m_data);
        return;
    }
    const HitRule* rule = FindRule(m_owner->m_fsm->GetPreviousStateId());
    if (!rule) return;
    // On the ground before an enemy he stands still; a running, jumping, falling or sliding hero
    // keeps moving.
    if (rule->stops) m_velocity.SetZero();
    m_owner->PlayAnimation(rule->animation, FTCPlayFlags::KeepIfPlaying, 0.2f)
        ->AnimationEnded.Subscribe<HeroHit, &HeroHit::animation_AnimationEnded>(this);
}

void HeroHit::Update(float) {
    // Written anew each update, so gravity doesn't add up: hit while falling at 6, he goes on at 6
    // until the animation ends.
    m_owner->GetBody()->SetLinearVelocity(m_velocity);
}

void HeroHit::animation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    // Death comes before the rule, so that a dead hero doesn't run on.
    if (GameData::GetInstance()->IsDead())
        TransitTo(CharacterStateId::Death);
    else if (const HitRule* rule = FindRule(m_owner->m_fsm->GetPreviousStateId()))
        TransitTo(rule->next);
}

}  // namespace game
