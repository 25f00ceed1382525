/*
 * Holds the hero still for three seconds after his return while the level shows the countdown,
 * then asks for the run on each update until the state changes.
 */
#include "Game/Characters/Hero/HeroResurrection.h"

#include <algorithm>

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/LevelBase.h"

namespace game {

namespace {

constexpr float ProtectionTime = 3;

}  // namespace

void HeroResurrection::OnEnter() {
    m_elapsed = 0;
    SetHorizontalSpeed(0);
    m_owner->PlayAnimation(AnimationCategory::Stand, FTCPlayFlags::Loop | FTCPlayFlags::KeepIfPlaying, 0.2f);
    EnemyController::GetInstance()->RetreatEnemies();
    // He may have died in the air, after his second jump.
    m_owner->m_fsm->GetState(CharacterStateId::Jump)->SetEvent(CharacterEvents::StateReplaced);
}

void HeroResurrection::Update(float dt) {
    if (m_elapsed >= ProtectionTime) TransitTo(CharacterStateId::Move);
    // The remaining time stops at zero, since an update can overshoot: 3.02 seconds elapsed would
    // otherwise give -0.02.
    if (LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel())
        level->ShowResurrectionCountDown(std::max(ProtectionTime - m_elapsed, 0.0f));
    m_elapsed += dt;
}

}  // namespace game
