/*
 * Gives the hero's states their shared tools: speed and height checks on his physics body, the
 * search for an enemy that blocks him, attacks, and sounds. These helpers keep no data of their
 * own; they work through the owner and his state machine, so a state must remember for itself such
 * things as the height at which it was entered.
 */
#include "Game/Characters/Hero/HeroState.h"

#include <box2d/b2_body.h>

#include "Engine/Actions/Action.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Enemies/Enemy.h"

namespace game {

namespace {

constexpr float FeetDelay = 0.05f;  // Seconds from the fall detector to his feet.
// Who stops as he lands may leave the ground and meet it again within so many seconds.
constexpr float Stagger = 0.2f;
constexpr int LandingTag = 1;

}  // namespace

void HeroState::SetHorizontalSpeed(float speed) const {
    b2Body* body = m_owner->GetBody();
    // The vertical speed is passed back unchanged, so a jump or fall goes on; a static body is
    // left alone, as Box2D gives it no velocity.
    if (body->GetType() != b2_staticBody) body->SetLinearVelocity({speed, body->GetLinearVelocity().y});
}

bool HeroState::HasDropped(float height) const {
    // Entered at height 5, he has dropped at 4.7 but not yet at 4.9, so small dips do not count as
    // a fall.
    return height - m_owner->GetBody()->GetPosition().y > 0.2f;
}

Enemy* HeroState::FindEnemyInWay() const {
    EnemyController* enemies = EnemyController::GetInstance();
    bool inRange = false;
    Enemy* enemy = enemies->FindNearestEnemy(m_owner, inRange);
    // Being nearest is not enough: the enemy must also pass the range check with 0 and be one that
    // causes a battle stand.
    return enemy && enemies->IsInRange(m_owner, enemy, 0) && enemy->IsCausingBattleStand() ? enemy : nullptr;
}

void HeroState::NotifyPreviousState() const {
    if (CharacterFSMState* previous = m_owner->m_fsm->GetPreviousState())
        previous->SetEvent(CharacterEvents::StateReplaced);
}

bool HeroState::Attack(AnimationCategory category, AnimationCategory fallback,
                       std::function<void()> onEnded) const {
    return m_owner->MakeAttack(category, fallback, b2Vec2(10, 0), std::move(onEnded));
}

AnimationCategory HeroState::GetIdleCategory() const {
    return m_owner->IsWeaponShown() ? AnimationCategory::BattleIdle : AnimationCategory::Stand;
}

void HeroState::PlayRandomSound(std::initializer_list<const char*> names) {
    SoundManager::GetInstance()->Play(ArrayUtils::GetRandom(names));
}

void HeroState::PlayJumpSound() {
    PlayRandomSound({"hero_jump_01", "hero_jump_02"});
}

void HeroState::PlayFallSound() const {
    // The tagged sequence runs for 0.05 + 0.2 = 0.25 seconds, and a further landing in that time
    // makes no second sound.
    if (m_owner->getActionByTag(LandingTag)) return;
    const auto play = [hero = m_owner] {
        // Speed and state are read when the delay is over, not when the landing was reported, so
        // they show what he has done since.
        const b2Body* body = hero->GetBody();
        // He may have jumped again at once, or hang on a wall.
        if (body && body->GetLinearVelocity().y < 5 && hero->GetStateId() != CharacterStateId::Climb)
            PlayRandomSound({"hero_fall_01", "hero_fall_02", "hero_fall_03"});
    };
    m_owner
        ->runAction(engine::sequence({engine::delay(FeetDelay), engine::call(play), engine::delay(Stagger)}))
        ->setTag(LandingTag);
}

}  // namespace game
