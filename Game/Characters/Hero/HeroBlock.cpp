/*
 * Stops the hero behind his guard and lets him go when danger has stayed away long enough, or when
 * the ground has dropped from under him.
 */
#include "Game/Characters/Hero/HeroBlock.h"

#include <box2d/b2_body.h>

#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"

namespace game {

void HeroBlock::OnEnter() {
    m_entryHeight = m_owner->GetBody()->GetPosition().y;
    m_owner->PlayAnimation(AnimationCategory::Block, FTCPlayFlags::Loop, 0.1f);
    m_owner->ShowWeapon(true);
    GameData::GetInstance()->OnBlock();
}

void HeroBlock::Update(float dt) {
    SetHorizontalSpeed(0);
    if (GameController::m_instance.IsDangerNear(m_owner)) {
        m_calmTime = 0;
    } else {
        m_calmTime += dt;
        // Any danger sets the count back, so the half second must be unbroken.
        if (m_calmTime > 0.5f) TransitTo(CharacterStateId::RunningIdle);
    }
    if (HasDropped(m_entryHeight)) TransitTo(CharacterStateId::Fall);
}

}  // namespace game
