/*
 * Holds the hero in place before the nearest enemy and lets him strike. Between blows each update
 * turns him towards that enemy, or sends him on to Move when nobody is in range. A blow suspends
 * this check until its callback, or a light hit, clears the flag.
 */
#include "Game/Characters/Hero/HeroBattleIdle.h"

#include "Game/Core/Run/EnemyController.h"
#include "Game/Enemies/Enemy.h"

namespace game {

bool HeroBattleIdle::CheckNearest() {
    if (m_owner->m_holdBattleIdle) return true;
    EnemyController* enemies = EnemyController::GetInstance();
    bool inRange = false;
    if (Enemy* enemy = enemies->FindNearestEnemy(m_owner, inRange)) {
        m_owner->SetFlipX(m_owner->getPositionX() > enemy->getPositionX());
        // A dead enemy still holds him here.
        if (enemy->m_isDead || enemies->IsInRange(m_owner, enemy, 0)) return true;
    }
    TransitTo(CharacterStateId::Move);
    return false;
}

void HeroBattleIdle::OnEnter() {
    m_attacking = false;
    m_owner->PlayAnimation(GetIdleCategory(), FTCPlayFlags::Loop | FTCPlayFlags::KeepIfPlaying, 0.1f);
    SetHorizontalSpeed(0);
}

void HeroBattleIdle::Update(float) {
    if (m_attacking) return;
    CheckNearest();
    SetHorizontalSpeed(0);
}

void HeroBattleIdle::OnExit() {
    // Leaving in the middle of a blow must release the hero's own attack flag, or CanAttack would
    // stay false.
    if (m_attacking) m_owner->InterruptAttack();
}

bool HeroBattleIdle::SetEvent(CharacterEvents event) {
    switch (event) {
        case CharacterEvents::LightHit:
            m_owner->PlayAnimation(AnimationCategory::Hit, FTCPlayFlags::KeepIfPlaying, 0.1f);
            m_owner->PlayAnimation(GetIdleCategory(), FTCPlayFlags::Loop | FTCPlayFlags::Queue, 0.1f);
            m_owner->InterruptAttack();
            m_attacking = false;
            return true;
        case CharacterEvents::Attack:
            // CheckNearest may have sent him to Move already; then no blow may start from here.
            if (!m_owner->CanAttack() || !CheckNearest()) return false;
            m_attacking = Attack(AnimationCategory::WalkAttack, AnimationCategory::StandAttack, [this] {
                m_owner->PlayAnimation(GetIdleCategory(), FTCPlayFlags::Loop | FTCPlayFlags::Queue, 0.1f);
                m_attacking = false;
            });
            return true;
        default:
            return false;
    }
}

}  // namespace game
