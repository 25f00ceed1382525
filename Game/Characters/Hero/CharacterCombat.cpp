// The hero's fight: his frame, his contacts, the blows he takes and deals, and the glow of immortality.

#include <box2d/b2_body.h>
#include <box2d/b2_contact.h>

#include <algorithm>
#include <cmath>

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Characters/Hero/HeroState.h"
#include "Game/Characters/Ragdoll/StandingUp.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Data/CharacterData.h"
#include "Game/Enemies/Enemy.h"
#include "Game/Enemies/EnemyAttackType.h"

namespace game {

namespace {

constexpr float ImmortalScale = 2.5f;
constexpr engine::Vec2 ImmortalOffset(0, 12);

// "name_01" to "name_NN".
void PlayNumberedSound(const char* name, int count) {
    SoundManager::GetInstance()->Play(name +
                                      StringUtils::FormatInteger(RandomNumbers::Integer(1, count + 1), 2));
}

}  // namespace

// The state machine runs first, so that the drawing, the halo and the distance follow what this
// frame's state has done. The state id is read only after that, because the update may have
// changed it.
void Character::UpdateObject(float dt) {
    m_fsm->Update(dt);
    GameData::GetInstance()->SetDistance(getPositionX());
    const CharacterStateId state = GetStateId();
    // HeroClimb puts the node on the ledge while the body is still on its way, so the node must
    // not be drawn back to the body here.
    if (state != CharacterStateId::Climb && state != CharacterStateId::Ragdoll) SynchronizeSprite();
    CharacterBase::UpdateObject(dt);
    UpdateImmortalityEffect();
    // This may end a little below zero, which CanAttack counts as over.
    if (m_attackPause > 0) m_attackPause -= dt;
}

int Character::GetDamage() {
    return GameData::GetInstance()->GetDamage();
}

// --- Contacts. Inside the physics step: no body may change here. ---

void Character::OnAction(PhxEntity* other, b2Contact*) {
    if (other->GetType() == PhxEntityType::Projectile) HitByProjectile(other);
    // Each bone of his that falls there would begin his death anew.
    if (other->GetType() == PhxEntityType::Ground && !GameData::GetInstance()->IsDead())
        DelayTransitTo(CharacterStateId::Death);
}

// Turns the projectile into an AttackData and passes it to OnHit, so that damage, blocking and
// death follow the same path as for any other blow. An immortal hero only flashes, and the
// projectile's type is not told of a hit.
void Character::HitByProjectile(PhxEntity* projectile) {
    const CharacterStateId state = GetStateId();
    if (state == CharacterStateId::Climb || state == CharacterStateId::Resurrection) return;
    if (GameData::GetInstance()->IsImmortal()) {
        UpdateImmortalityEffectOnHit();
        return;
    }
    // The cast is unchecked: a projectile must have a RangedAttackType, or nothing, as its
    // listener. Without one the hit is dropped.
    auto* type = static_cast<RangedAttackType*>(projectile->GetListener());
    const b2Body* body = projectile->GetBody();
    if (!type || !body) return;
    const float height = ScreenUtils::PhysicsToScreen(body->GetPosition()).y;
    auto attack = std::make_shared<AttackData>();
    attack->target = this;
    attack->attacker = type->GetEnemy();
    attack->zone = GetOwnAttackZone();
    // The hit point is relative to his own node and in screen units. A projectile at height 150
    // that meets a hero standing at 100 strikes him at 40.
    attack->hitPoint = {0, height - 10 - getPositionY()};
    attack->ragdollTime = type->m_ragdollTime;
    // The type gets the attack before OnHit reads it, so the order of these two calls matters.
    type->OnProjectileHitTarget(projectile, attack);
    OnHit(attack->attacker, attack);
}

void Character::PreSolve(PhxEntity* other, b2Contact* contact) {
    // Box2D enables a contact again in each step, so the answer has to be given anew every time.
    // With the contact disabled, the projectile passes through him without pushing him.
    if (other->GetType() == PhxEntityType::Projectile) contact->SetEnabled(CanBeHit());
    if (other->GetType() == PhxEntityType::Enemy && contact->IsTouching() && contact->IsEnabled())
        PreSolveEnemy(other, contact);
}

// Decides for each step whether an enemy is solid to the hero, and whether a hero coming down on
// him knocks him back. An enemy who doesn't collide with the hero is passed without either.
void Character::PreSolveEnemy(PhxEntity* other, b2Contact* contact) {
    using enum CharacterStateId;
    auto* enemy = static_cast<Enemy*>(other->GetListener());
    if (!enemy->IsCollideHero()) {
        contact->SetEnabled(false);
        return;
    }
    const CharacterStateId state = GetStateId(), previous = m_fsm->GetPreviousStateId();
    // Standing is not enough: the state before must have been one of these too. Fall followed by
    // Block counts as landed, Move followed by BattleIdle does not.
    const bool landed = (state == Block || state == BattleIdle || state == RunningIdle) &&
                        (previous == Jump || previous == Fall || previous == RunningIdle);
    const auto* fall = dynamic_cast<const IFallState*>(m_fsm->GetCurrentState());
    // A state with IFallState counts as falling until its landing has begun. Among the other
    // states only Ragdoll does.
    const bool falling = fall ? !fall->IsFall2Move() : state == Ragdoll;
    // Compares the lower edges of the two fixtures in physics units. Below 0.2 the two stand on
    // the same level.
    const float feetDistance =
        std::abs(contact->GetFixtureA()->GetAABB(contact->GetChildIndexA()).lowerBound.y -
                 contact->GetFixtureB()->GetAABB(contact->GetChildIndexB()).lowerBound.y);
    // On his feet beside him, an enemy holds him off; in the air the hero passes.
    contact->SetEnabled(!falling && !landed && feetDistance < 0.2f && !enemy->m_isDead);

    // The edge lies 20 screen units to the left of the enemy. With the enemy at 300 it is 280: a
    // hero who lands at 290 is past it and knocks him back with false, one who is still falling at
    // 270 bumps into him and knocks him back with true.
    const float edge = enemy->getPositionX() - 20;
    if (landed && getPositionX() > edge) {
        enemy->Knockback(false);
    } else if ((landed || falling) && getPositionX() < edge) {
        SendEvent(CharacterEvents::EnemyBump);
        enemy->Knockback(true);
    }
}

// --- Blows he takes ---

bool Character::CanBeHit() const {
    const CharacterStateId state = GetStateId();
    return state != CharacterStateId::Climb && state != CharacterStateId::Resurrection &&
           !GameData::GetInstance()->IsImmortal();
}

// Only the id makes the cast to StandingUp valid, so it has to be tested first. Some state must be
// current, since the pointer is used without a test.
bool Character::IsResurrecting() const {
    const CharacterFSMState* state = m_fsm->GetCurrentState();
    return state->m_id == CharacterStateId::Resurrection ||
           (state->m_id == CharacterStateId::StandingUp &&
            static_cast<const StandingUp*>(state)->IsResurrectionRequested());
}

bool Character::IsDown() const {
    using enum CharacterStateId;
    const CharacterStateId state = GetStateId();
    return state == Hit || state == Death || state == Ragdoll || state == StandingUp || state == Resurrection;
}

// Sorts out a blow in a fixed order. A dead or resurrecting hero, or a blow without a zone, leaves
// no trace; immortality shows the hit but costs nothing; only then do guard, damage, death and
// reaction follow.
void Character::OnHit(IAttacker* attacker, const AttackDataPtr& attack) {
    GameData* data = GameData::GetInstance();
    if (data->IsDead() || !attack->zone || IsResurrecting()) return;
    if (data->IsImmortal()) {
        UpdateImmortalityEffectOnHit();
        ShowBlockEffect(attack);
        SoundManager::GetInstance()->Play("hero_immortal_hit");
        return;
    }
    const bool unblockable = attacker && attacker->IsUnblockable();
    // Only some states can block, so the interface is looked up at run time. A state without it
    // gives null and counts as unguarded. HeroBlock always blocks, HeroFall only while its guard
    // is up.
    const auto* blocking = dynamic_cast<const IBlockingState*>(m_fsm->GetCurrentState());
    const bool blocked = !unblockable && !attack->unblockable && blocking && blocking->IsBlocking();
    // While he climbs, only an attacker who is himself unblockable gets through.
    if (GetStateId() == CharacterStateId::Climb && !unblockable) return;

    const int attackDamage = attacker ? attacker->GetDamage() : 0;
    // The fraction is cut off: a factor of 1.5 on 15 gives 22. A negative product becomes 0, so a
    // blow can't heal him.
    const int damage = blocked ? 0 : std::max(int(attack->zone->damageFactor * float(attackDamage)), 0);
    data->TakeDamage(damage);
    OnTakeDamage(damage, blocked);
    if (blocked) {
        PlayNumberedSound("sword_block_", 9);
        ShowBlockEffect(attack);
    } else {
        PlayNumberedSound("hero_hit_", 7);
        ShowBloodEffect(attack);
    }

    if (data->IsDead()) {
        // The change of state is put off because a blow may come from OnAction, inside the physics
        // step, while Death leads on to the ragdoll and its bodies.
        DelayTransitTo(CharacterStateId::Death, attack);
        PlayNumberedSound("hero_die_", 3);
        return;
    }
    // A blocked or harmless blow has made its sound and effect by now, but it doesn't shake him.
    if (damage < 1) return;
    // A blow with a ragdoll time goes through the Hit state, which passes it on to Ragdoll. A
    // lighter one is only an event, and the current state answers it in its own way.
    if (attack->ragdollTime > 0)
        DelayTransitTo(CharacterStateId::Hit, attack);
    else
        SendEvent(CharacterEvents::LightHit);
    GameController::m_instance.OnTutorialFailed();
}

// --- Blows he deals ---

bool Character::CanAttack() const {
    return !m_attacking && m_attackPause <= 0;
}

// Once the blow has struck, the rest of its animation may be cut short by the next one, without
// waiting for the pause.
bool Character::CanSkipAttack() const {
    return m_attacking && m_attackHitDone;
}

// Neither runs the callback nor sets a pause, so the calling state has to clear its own attack
// flag, and he may strike again as soon as an earlier pause is over.
void Character::InterruptAttack() {
    m_figure->m_config.timeFactor = 1;
    m_attacking = false;
}

// Starts a blow but deals no damage yet: the frame event strikes, and the end event sets the pause
// and calls back. Returns false, with nothing changed, while an unfinished blow or the pause
// forbids a new one.
bool Character::MakeAttack(AnimationCategory category, AnimationCategory fallbackCategory,
                           const b2Vec2& impulse, std::function<void()> onEnded) {
    if (!CanAttack() && !CanSkipAttack()) return false;
    bool inRange = false;
    Enemy* enemy = EnemyController::GetInstance()->FindNearestEnemy(this, inRange);
    m_attackHitDone = false;
    m_attackImpulse = impulse;
    m_onAttackEnded = std::move(onEnded);
    m_attacking = true;

    // With nobody in range, what was last seen of an enemy's guard decides.
    bool full = m_enemyNotBlocking;
    if (enemy && inRange) {
        // Now and then he sees it coming.
        if (enemy->IsAnimationCategoryValid(AnimationCategory::Block) &&
            RandomNumbers::Integer(0, 101) == 0 && !enemy->IsDisableBlocking())
            enemy->TransitTo(CharacterStateId::Block);
        // Read after the chance to block above, so that a guard raised just now already counts.
        m_enemyNotBlocking = enemy->GetStateId() != CharacterStateId::Block;
        full = m_enemyNotBlocking && enemy->m_knockbackAllowed;
    }
    const AnimationCategory chosen = full ? category : fallbackCategory;
    FTCAnimation* animation = PlayAnimation(chosen, FTCPlayFlags::KeepIfPlaying, 0.01f);
    ShowWeapon(true);  // Only now does a sheathed blade know where his hand is.
    // The frame from which the blow may strike; the frame handler compares against it.
    m_attackHotSpot = GetAnimationHotSpot(chosen, animation->name);
    animation->AnimationFrame.Subscribe<Character, &Character::AttackAnimation_AnimationFrame>(this);
    animation->AnimationEnded.Subscribe<Character, &Character::AttackAnimation_AnimationEnded>(this);
    PlayNumberedSound("sword_attack_", 5);
    return true;
}

// Strikes on the first frame at or after the hot spot that finds an enemy in range. With a hot
// spot of 8 and an enemy who comes near at frame 10, the blow lands at 10; if nobody comes, it
// ends without a hit.
void Character::AttackAnimation_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    if (m_attackHitDone || args.frame < m_attackHotSpot) return;
    bool inRange = false;
    Enemy* enemy = EnemyController::GetInstance()->FindNearestEnemy(this, inRange, true);
    if (!enemy || !inRange) return;

    const auto* animation = static_cast<const CharacterAnimation*>(args.userData.get());
    float height = animation ? animation->hitHeight : 0;
    const float enemyHeight = enemy->getContentSize().height;
    // A blow aimed above the enemy's head is lowered: a hit height of 120 against an enemy of 100
    // becomes 30.
    if (enemyHeight < height) height = 0.3f * enemyHeight;
    auto attack = std::make_shared<AttackData>();
    attack->target = enemy;
    attack->attacker = this;
    attack->zone = GetAttackZone(enemy);
    attack->hitPoint = {0, height};
    enemy->OnHit(this, attack);

    if (m_enemyNotBlocking && enemy->m_knockbackAllowed) {
        // Both bodies get the same impulse, so the hero follows the enemy he drives back.
        for (b2Body* body : {GetBody(), enemy->GetBody()})
            if (body) body->ApplyLinearImpulse(m_attackImpulse, body->GetWorldCenter(), true);
    }
    // Set only after a real hit; from then on the remaining frames do nothing and the blow may be
    // skipped.
    m_attackHitDone = true;
}

void Character::AttackAnimation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    m_attacking = false;
    // The pause shrinks with agility: 1 gives 2.5, 10 gives 0.25. Values below 1 count as 1, which
    // also keeps the division away from zero.
    m_attackPause = 10.0f / float(std::max(CharacterData::GetInstance()->GetAgility(), 1)) * 0.25f;
    // A copy: the callback may start the next attack, which replaces it.
    if (const std::function<void()> onEnded = m_onAttackEnded) onEnded();
}

// --- Immortality: two rings of light behind him, turning against each other ---

void Character::UpdateImmortalityEffect() {
    const bool immortal = GameData::GetInstance()->IsImmortal();
    // The rings are made when immortality first shows, and afterwards only hidden and shown again.
    if (immortal && !m_immortalSprites[0]) {
        m_immortalSprites[0] = AddImmortalSprite(false);
        m_immortalSprites[1] = AddImmortalSprite(true);
        SetupImmortalityEffectForIdle();
    }
    // The rings are children of his node, so his own position is taken off the magnet's.
    const engine::Vec2 place =
        immortal ? GetMagnetPosition() - ImmortalOffset - getPosition() : engine::Vec2();
    for (engine::Sprite* sprite : m_immortalSprites) {
        if (!sprite) continue;
        if (sprite->isVisible() != immortal) sprite->setVisible(immortal);
        if (immortal) sprite->setPosition(place);
    }
}

engine::Sprite* Character::AddImmortalSprite(bool flipped) {
    engine::Sprite* sprite = TextureManager::m_textureManager.CreateSprite("immortal.png", true);
    if (!sprite) return nullptr;
    sprite->setFlippedY(flipped);
    sprite->setScale(ImmortalScale);
    addChild(sprite, -1);
    return sprite;
}

void Character::SetupImmortalityEffectForIdle() {
    using namespace engine;
    for (int i = 0; i < 2; ++i) {
        Sprite* sprite = m_immortalSprites[i];
        if (!sprite) continue;
        const bool first = i == 0;
        // This runs again after each hit, and without the stop the endless actions would pile up.
        sprite->stopAllActions();
        // Ten degrees in 0.6 seconds make a full turn in 21.6. The fades run against each other
        // too: one ring dims to 60 while the other brightens to 255.
        sprite->runAction(repeatForever(rotateBy(0.6f, first ? 10 : -10)));
        sprite->runAction(
            repeatForever(sequence({fadeTo(0.3f, first ? 60 : 255), fadeTo(0.3f, first ? 255 : 60)})));
        sprite->runAction(repeatForever(
            sequence({scaleTo(0.3f, ImmortalScale + 0.05f), scaleTo(0.3f, ImmortalScale - 0.05f)})));
    }
}

void Character::UpdateImmortalityEffectOnHit() {
    using namespace engine;
    for (Sprite* sprite : m_immortalSprites) {
        if (!sprite) continue;
        // A new hit breaks off the pulse of the last one and starts over, from 2.5 up to 3 and
        // back. The call at the end brings the endless actions back for both rings.
        sprite->stopAllActions();
        sprite->runAction(sequence({scaleTo(0.1f, ImmortalScale + 0.5f), scaleTo(0.1f, ImmortalScale),
                                    call([this] { SetupImmortalityEffectForIdle(); })}));
    }
}

void Character::HideEffects() {
    for (engine::Sprite* sprite : m_immortalSprites) {
        if (!sprite) continue;
        // The endless fades would otherwise work against the fade out.
        sprite->stopAllActions();
        sprite->runAction(engine::fadeOut(0.3f));
    }
}

void Character::DestroyImmortalityEffect() {
    // Taken by reference so that the members themselves become null; UpdateImmortalityEffect then
    // knows that it has to make new rings.
    for (engine::Sprite*& sprite : m_immortalSprites) {
        if (sprite) sprite->removeFromParent();
        sprite = nullptr;
    }
}

}  // namespace game
