/*
 * Shows the death animation if there is one, otherwise passes the blow on to Ragdoll, without
 * letting him slide.
 */
#include "Game/Characters/Hero/HeroDeath.h"

namespace game {

void HeroDeath::OnEnter() {
    if (m_owner->IsAnimationCategoryValid(AnimationCategory::Death))
        m_owner->PlayAnimation(AnimationCategory::Death, FTCPlayFlags::KeepIfPlaying, 0.2f);
    else
        TransitTo(CharacterStateId::Ragdoll, m_data);
}

void HeroDeath::Update(float) {
    SetHorizontalSpeed(0);
}

}  // namespace game
