/*
 * Plays an enemy's reaction to a blow and picks what he does next. OnEnter either passes a strong
 * blow on to the Ragdoll state or stops the body and plays a hit animation, whose end drives the
 * rest through animation_AnimationEnded. m_hitCount carries over from one entry to the next, so
 * the state object has to outlive a single visit.
 */
#include "Game/Characters/StandardHit.h"

#include <box2d/b2_body.h>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Enemies/Enemy.h"

namespace game {

void StandardHit::OnEnter(const std::shared_ptr<void>& data) {
    ++m_hitCount;
    // The void pointer carries no type, so whoever enters this state with data must pass
    // AttackData.
    const auto* attack = static_cast<const AttackData*>(data.get());
    if (attack && attack->ragdollTime > 0) {
        m_enemy->DelayTransitTo(CharacterStateId::Ragdoll, data);
        return;
    }
    b2Body* body = m_enemy->GetBody();
    if (body && body->GetType() != b2_staticBody) body->SetLinearVelocity({0, 0});
    const bool pushed = attack && m_enemy->m_knockbackAllowed &&
                        m_enemy->IsAnimationCategoryValid(AnimationCategory::HitMove);
    m_enemy
        ->PlayAnimation(pushed ? AnimationCategory::HitMove : AnimationCategory::Hit,
                        FTCPlayFlags::KeepIfPlaying, 0.2f)
        ->AnimationEnded.Subscribe<StandardHit, &StandardHit::animation_AnimationEnded>(this);
    m_enemy->CheckAdjacentForHit();
}

void StandardHit::animation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    CounterAttack();
    // The threshold is drawn anew each time: a count of 1 never leads to Block, and 6 or more
    // passes whatever is drawn. While blocking is disabled the count stands and goes on growing.
    if (m_hitCount >= RandomNumbers::Integer(2, 6) && !m_enemy->IsDisableBlocking()) {
        m_enemy->TransitTo(CharacterStateId::Block);
        m_hitCount = 0;
    } else {
        m_enemy->TransitTo(CharacterStateId::BattleIdle);
    }
}

void StandardHit::CounterAttack() {
    Character* hero = GameController::m_instance.GetCharacter();
    if (!hero || m_enemy->GetStateId() == CharacterStateId::Fall) return;
    const CharacterStateId heroState = hero->GetStateId();
    if (!EnemyController::GetInstance()->IsInRange(m_enemy, hero, 0) || m_enemy->IsStaminaExceeded() ||
        heroState == CharacterStateId::Climb || heroState == CharacterStateId::Resurrection)
        return;
    auto attack = std::make_shared<AttackData>();
    attack->target = hero;
    attack->attacker = m_enemy;
    attack->zone = m_enemy->GetAttackZone(hero);
    m_enemy->TransitTo(CharacterStateId::Attack, attack);
}

}  // namespace game
