/*
 * Brings the hero to rest, either braking out of a run with its closing animation or standing at
 * once. Each update applies the speed left, then looks for a drop, which leads to a fall, and for
 * danger nearby, which leads to a block.
 */
#include "Game/Characters/Hero/HeroStand.h"

#include <box2d/b2_body.h>

#include <algorithm>

#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"

namespace game {

void HeroStand::OnEnter() {
    const b2Body* body = m_owner->GetBody();
    m_entryHeight = body->GetPosition().y;
    m_speed = 0;
    m_stopped = false;
    const float speed = body->GetLinearVelocity().x;
    if (speed > 0 && m_owner->m_fsm->GetPreviousStateId() == CharacterStateId::Move) {
        m_owner->PlayAnimation(AnimationCategory::MoveEnd, FTCPlayFlags::KeepIfPlaying, 0.1f)
            ->AnimationEnded.Subscribe<HeroStand, &HeroStand::EndMove_AnimationEnded>(this);
        m_speed = std::min(speed, m_owner->m_runSpeed);
    } else {
        m_owner->PlayAnimation(AnimationCategory::Stand, FTCPlayFlags::Loop | FTCPlayFlags::KeepIfPlaying,
                               0.2f);
    }
    // No argument counts as true, and testing for it first keeps a null from being read.
    if (!m_data || *GetData<bool>()) GameData::GetInstance()->OnBlock();
}

void HeroStand::EndMove_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    m_owner->PlayAnimation(AnimationCategory::Stand, FTCPlayFlags::Loop | FTCPlayFlags::KeepIfPlaying, 0.2f);
}

void HeroStand::Update(float dt) {
    SetHorizontalSpeed(m_speed);
    if (HasDropped(m_entryHeight)) TransitTo(CharacterStateId::Fall);
    // The speed is applied before it is reduced, so a run at 6 fades out over about 0.2 seconds.
    m_speed -= 30 * dt;
    if (m_speed <= 0) {
        m_stopped = true;
        m_speed = 0;
    }
    if (GameController::m_instance.IsDangerNear(m_owner)) TransitTo(CharacterStateId::Block);
}

}  // namespace game
