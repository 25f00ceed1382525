/*
 * Drives an enemy from his first frame to his death: each update moves the node to where physics
 * left its body, then lets the state machine run the behaviours. OnHit takes off health and leads
 * to Stagger or Die, which change the state. Contacts shake neighbours through delayed
 * transitions, for they arrive inside a physics step. The body is gone once disposing starts, so
 * code that needs it checks for null; m_isDead keeps a dead enemy from being hit or counted again.
 */
#include "Game/Enemies/Enemy.h"

#include <box2d/b2_body.h>
#include <box2d/b2_contact.h>
#include <box2d/b2_fixture.h>

#include <cmath>

#include "Engine/Actions/Action.h"
#include "Engine/Scene/ProgressTimer.h"
#include "Game/Characters/CharacterTriggerPlacer.h"
#include "Game/Characters/EnemyState.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Characters/StandardHit.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/TimeControlller.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Data/GameSettings.h"
#include "Game/Enemies/EnemyAttackType.h"
#include "Game/Enemies/EnemyBehaviours.h"
#include "Game/Enemies/EnemyFactory.h"
#include "Game/Menu/Items/ProgressBar.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Traps/Trap.h"

namespace game {

namespace {

constexpr float SameFloor = 0.2f;  // Physics units between the feet of two who touch.
constexpr float KnockbackSpeed = 15.0f;
constexpr float FeetBraking = 60;  // Physics units per second, each second.

constexpr const char* AttackSounds[] = {
    "sword_attack_01", "sword_attack_02",      "sword_attack_03", "sword_attack_04",
    "sword_attack_05", "goblincarriage_throw", "sword_attack_07",
};

float GetFeet(const b2Fixture* fixture, int child) {
    return fixture->GetAABB(child).lowerBound.y;
}

bool IsTouching(b2Body* a, const b2Body* b) {
    // Box2D lists a contact as soon as the bounding boxes overlap, so the edge alone does not
    // prove a touch.
    for (const b2ContactEdge* edge = a->GetContactList(); edge; edge = edge->next)
        if (edge->other == b && edge->contact->IsTouching()) return true;
    return false;
}

}  // namespace

// The members are set up in the order the header declares them: the level comes from the context
// after that has moved in, and health and damage from the level. Reordering those declarations
// could read unset values. The base reads cacheOnly first, while the parameter still holds the
// context.
Enemy::Enemy(const EnemyDescriptor& descriptor, std::unique_ptr<EnemyContext> context,
             const std::string& name)
    : CharacterBase(name, true, context->cacheOnly),
      m_stamina(descriptor.maxStamina),
      m_descriptor(descriptor),
      m_context(std::move(context)),
      m_level(m_context->level),
      m_health(int(descriptor.health.At(m_level))),
      m_maxHealth(m_health),
      m_damage(int(descriptor.damage.At(m_level))) {
    EnemyController::GetInstance()->AddEnemy(this);
}

Enemy::~Enemy() {
    EnemyController::GetInstance()->RemoveEnemy(this);
    // While the health bar's callback still finds this enemy.
    RemoveUINodes();
    if (m_signal) m_signal->removeFromParent();
}

bool Enemy::init() {
    if (!CharacterBase::init()) return false;
    // Not in the constructor: the lists come from virtual methods, which would not reach the
    // kind's own versions there.
    DefineBehaviour();
    CreateHealthBar();
    m_stamina = RandomNumbers::Float(0, m_descriptor.maxStamina);
    GameData::GetInstance()->AddLevelEnemies(1);
    return true;
}

void Enemy::AddAnimations(const std::vector<CharacterAnimation>& animations) {
    for (const CharacterAnimation& row : animations)
        AddAnimation(row.category, row.id, row.hotSpot, row.hitHeight);
}

void Enemy::AddZones(const std::vector<Zone>& zones) {
    for (const Zone& row : zones) AddZone(row.name, row.bone, row.damageFactor, row.category);
}

void Enemy::CreateHealthBar() {
    const char* image = "legacy/enemy_hp_bar_background.png";
    m_healthBar = ProgressBar::create(float(m_health), image, image, false);
    if (!m_healthBar) return;
    // The callback clears the pointer when the HUD node goes, so later uses have to test it.
    AddUINode(m_healthBar, {0, -5}, nullptr, [this](engine::Node*) { m_healthBar = nullptr; });
    if (m_healthBar->m_timer) m_healthBar->m_timer->setColor({130, 0, 0});
    if (m_healthBar->m_frame) m_healthBar->m_frame->setColor({50, 50, 50});
    m_healthBar->SetValue(float(m_health));
    m_healthBar->setScale(0.4f);
    m_healthBar->setVisible(GameSettings::GetInstance()->IsOn(GameSettings::Healthbars));
}

void Enemy::onEnter() {
    CharacterBase::onEnter();
    // The body goes to the node first; otherwise the update below would pull the node to wherever
    // the body was made.
    if (m_entity) m_entity->SetTransform(ScreenUtils::ScreenToPhysics(getPosition()), 0);
    UpdateObject(0.1f);
}

void Enemy::UpdateObject(float dt) {
    m_frameTime = dt;
    CharacterBase::UpdateObject(dt);
    if (m_entity) {
        if (const b2Body* body = m_entity->GetBody())
            setPosition(ScreenUtils::PhysicsToScreen(body->GetPosition()));
        m_fsm->Update(dt);
        // Stamina comes in steps, not by frame. With frames of 0.25 s the clock reads 1 after the
        // fourth, and the fifth adds a step; what exceeds 1 is dropped.
        if (m_staminaClock >= 1) {
            m_stamina = std::min(m_stamina + m_descriptor.staminaPerSecond, m_descriptor.maxStamina);
            m_staminaClock = 0;
        }
        m_staminaClock += dt;
    }
    // Also for a fading corpse: what he has thrown may outlast him.
    for (IUpdateListener* listener : m_updateListeners) listener->Update(dt);
}

bool Enemy::IsBehindLeftEdge() {
    if (!CharacterBase::IsBehindLeftEdge()) return false;
    const auto* attack = dynamic_cast<const EnemyState*>(m_fsm->GetState(CharacterStateId::Attack));
    if (!attack) return true;
    for (const auto& behaviour : attack->GetBehaviours())
        if (!behaviour->IsBehindLeftEdge()) return false;
    return true;
}

// --- Body and contacts ---

void Enemy::CreatePhysics() {
    CharacterBase::CreatePhysics();
    auto description = std::make_unique<PhxCharacter>();
    using Category = CollisionCategory;
    const engine::Size size = GetPhysicsSize(), tile = TileMap::m_phxTileSize;
    const float middle = 0.1f * tile.height + 0.5f * size.height;
    // The narrow box meets the ground and triggers; the wide one below meets only spacing boxes
    // and enemies. The friction and each filter apply to the box added last, so they must follow
    // their own AddRect.
    description->AddRect(0.15f * size.width, 0.5f * size.height, {0.2f * tile.width, middle}, 0);
    description->CurrentFixture().friction = 5;
    description->SetFilter(Category::Enemy, Category::RollingStone | Category::Ground | Category::Trigger);
    // Keeps enemies apart from each other and from the hero.
    description->AddRect(size.width, 0.5f * size.height, {0, middle}, 0);
    description->SetFilter(Category::Spacing, Category::Spacing | Category::Enemy);

    m_entity = std::make_unique<PhxEntity>(PhxEntityType::Enemy, this);
    m_entity->SetBody(std::move(description));
}

b2Body* Enemy::GetBody() {
    return m_entity ? m_entity->GetBody() : nullptr;
}

void Enemy::OnStartDisposing() {
    CharacterBase::OnStartDisposing();
    // From here GetBody gives null, and UpdateObject runs no state machine but still serves the
    // listeners.
    m_entity = nullptr;
}

void Enemy::PreSolve(PhxEntity* other, b2Contact* contact) {
    if (other->GetType() != PhxEntityType::Enemy) return;
    auto* enemy = static_cast<Enemy*>(other->GetListener());
    const float feetDistance = std::abs(GetFeet(contact->GetFixtureA(), contact->GetChildIndexA()) -
                                        GetFeet(contact->GetFixtureB(), contact->GetChildIndexB()));
    const bool sameFloor = feetDistance < SameFloor;
    const bool collide = IsCollideEnemy() && enemy->IsCollideEnemy();
    // Box2D enables the contact anew for each step, so this is decided every time. Feet at 1.0 and
    // 1.15 count as one floor and push; at 1.0 and 1.3 the two pass through each other.
    contact->SetEnabled(!m_isDead && !enemy->m_isDead && sameFloor && collide);

    // Of a pair only the one on the left notes the other, so shakes pass to the right. One already
    // noted is not shaken again by the same touch.
    if (!collide || enemy->getPositionX() <= getPositionX()) return;
    if (std::find(m_touching.begin(), m_touching.end(), enemy) != m_touching.end()) return;
    m_touching.push_back(enemy);
    if (sameFloor) CheckAdjacentForHit();
}

void Enemy::CheckAdjacentForHit() {
    b2Body* body = GetBody();
    // The list may still hold enemies he has since parted from; they are dropped before anyone is
    // shaken. Without a body of his own the list empties.
    std::erase_if(m_touching, [body](Enemy* enemy) {
        const b2Body* other = enemy->GetBody();
        return !body || !other || !IsTouching(body, other);
    });
    for (Enemy* enemy : m_touching) {
        if (enemy->m_isDead) continue;
        // Delayed, since PreSolve gets here inside a physics step. No attack record goes along, so
        // hit behaviours must cope with null.
        enemy->DelayTransitTo(CharacterStateId::Hit);
        // One held before a ledge holds those to his left as well; with several neighbours the
        // last living one decides.
        m_knockbackAllowed = enemy->m_knockbackAllowed;
    }
}

void Enemy::OnAction(PhxEntity* other, b2Contact*) {
    if (other->GetType() != PhxEntityType::Trigger) return;
    const auto* trigger = dynamic_cast<const TriggerUserData*>(other->GetListener());
    if (!trigger) return;
    // Before a ledge nobody is pushed: he would block the hero's way up.
    if (trigger->targetState == CharacterStateId::Climb) m_knockbackAllowed = false;
    // A dead zone skips Die: he may count as a kill, but enters no death state and makes no sound.
    // The test of m_isDead keeps a corpse from being counted twice.
    if (trigger->type == CharacterTrigger::DeadZone && !m_isDead) {
        m_health = 0;
        m_isDead = true;
        NotifyKill();
    }
}

// --- Fight ---

void Enemy::OnHit(IAttacker* attacker, const AttackDataPtr& attack) {
    if (m_isDead) return;
    // Traps find no zone on figures that have none near.
    if (!attack->zone) attack->zone = Zone::DefaultZone();
    const bool blocked = GetStateId() == CharacterStateId::Block && !(attacker && attacker->IsUnblockable());
    const int attackDamage = attacker ? attacker->GetDamage() : 0;
    // The fraction is cut: a factor of 1.5 on 15 gives 22, and 0.5 on 1 gives 0, which Stagger
    // ignores. A blocked blow does 0 but still runs OnTakeDamage and OnEnemyHit.
    const int damage = blocked ? 0 : int(attack->zone->damageFactor * float(attackDamage));
    m_health -= damage;
    OnTakeDamage(damage, blocked);
    if (blocked) {
        SoundManager::GetInstance()->Play("sword_block_0" + std::to_string(RandomNumbers::Integer(1, 10)));
        ShowBlockEffect(attack);
    } else {
        OnHitSound();
        ShowBloodEffect(attack);
    }
    OnEnemyHit(attack, damage, m_health);
    if (m_health > 0)
        Stagger(attacker, attack, damage);
    else
        Die(attack);
}

void Enemy::Stagger(IAttacker* attacker, const AttackDataPtr& attack, int damage) {
    if (damage < 1) return;
    if (m_healthBar) m_healthBar->SetValue(float(m_health));
    if (!IsHitEnabled()) return;
    // Only a trap stops him in mid-blow.
    const bool steady =
        !IsAnimationCategoryValid(AnimationCategory::Hit) || GetStateId() == CharacterStateId::Attack;
    if (steady && !dynamic_cast<Trap*>(attacker)) return;
    TransitTo(CharacterStateId::Hit, attack);
}

void Enemy::Die(const AttackDataPtr& attack) {
    if (m_healthBar) m_healthBar->setVisible(false);
    m_health = 0;
    m_isDead = true;
    TransitTo(CharacterStateId::Death, attack);
    NotifyKill();
    OnDieSound();
    ShowSignal(false);
}

void Enemy::NotifyKill() {
    if (IsNotifyKill()) GameData::GetInstance()->OnEnemyKilled(m_descriptor.type, m_level, IsChieftain());
}

b2Vec2 Enemy::ValidateRagdollImpulse(const AttackData& attack, const b2Vec2& impulse) {
    if (!attack.attacker) return impulse;
    const auto* trap = dynamic_cast<const Trap*>(attack.attacker);
    // Its arrows come from the front.
    if (trap && trap->GetType() == TrapType::ProjectileTrap) return {-impulse.x, impulse.y};
    return attack.attacker->GetHitImpulse(attack, false).value_or(impulse);
}

// Goes straight to the hit state and past OnHit, so the push itself costs no health. One who is
// being hit already is not pushed again until he leaves that state.
void Enemy::Knockback(bool right) {
    if (!m_knockbackAllowed || m_isDead || GetStateId() == CharacterStateId::Hit ||
        !IsAnimationCategoryValid(AnimationCategory::Hit))
        return;
    auto attack = std::make_shared<AttackData>();
    attack->target = this;
    attack->attacker = GameController::m_instance.GetCharacter();
    attack->zone = Zone::DefaultZone();
    TransitTo(CharacterStateId::Hit, attack);
    SetVelocity({right ? KnockbackSpeed : -KnockbackSpeed, 0});
}

void Enemy::SetVelocity(const b2Vec2& velocity) {
    b2Body* body = GetBody();
    if (!body || body->GetType() == b2_staticBody) return;
    if (velocity.LengthSquared() > 0) body->SetAwake(true);
    body->SetLinearVelocity(velocity);
}

void Enemy::Walk(b2Vec2 velocity) {
    const float speed = velocity.Normalize();
    // A frame longer than NormalTime / 60 gets extra speed, a shorter one less. If NormalTime is
    // 1, a frame of 1/30 s adds 60 * (1/30 - 1/60) = 1, so a speed of 2 becomes 3; at 1/120 s it
    // becomes 1.5. The floor of 0 below keeps a slow walker from being turned round by a short
    // frame.
    const float loss = FeetBraking * (m_frameTime - TimeControlller::NormalTime / 60);
    SetVelocity(speed > 0 ? std::max(speed + loss, 0.0f) * velocity : b2Vec2(0, 0));
}

bool Enemy::IsStaminaExceeded() const {
    return m_descriptor.maxStamina != 0 && m_stamina < m_descriptor.staminaToAttack;
}

float Enemy::GetBlockingTime() {
    const float share = float(m_health) / float(m_maxHealth);
    return share > 0.6f ? 0.8f : share > 0.3f ? 1.5f : 2.0f;
}

float Enemy::GetNextBlockingTime() {
    return RandomNumbers::Float(0.6f, 1.2f);
}

void Enemy::OnAttackSound(EnemyAttackType*) {
    SoundManager::GetInstance()->Play(AttackSounds[RandomNumbers::Integer(0, std::size(AttackSounds))]);
}

void Enemy::ShowSignal(bool on) {
    if (!IsSignalAllowed()) return;
    // Made at the first call and kept. It begins invisible, so a first call that turns it off
    // shows nothing.
    if (!m_signal) {
        m_signal = TextureManager::m_textureManager.CreateSprite("legacy/exclamation_mark_small.png", true);
        if (!m_signal) return;
        m_signal->setOpacity(0);
        m_signal->setScale(1.5f);
        AppendNode(m_signal, 5, {0, 1.3f * getContentSize().height});
    }
    // The blinking never ends by itself and would fight the fade.
    m_signal->stopAllActions();
    if (on && !m_isDead)
        m_signal->runAction(
            engine::repeatForever(engine::sequence({engine::fadeTo(0.1f, 255), engine::fadeTo(0.1f, 0)})));
    else
        m_signal->runAction(engine::fadeTo(0.2f, 0));
}

void Enemy::SetChieftain() {
    if (m_descriptor.chieftainClasses.empty()) return;
    m_chieftain = m_descriptor.chieftainClasses.front();
    // Scales the health he has now, so call it once and on an unhurt enemy: 40 with a factor of
    // 1.5 becomes 60 of 60, and a second call would make it 90.
    m_health = m_maxHealth = int(float(m_health) * m_chieftain.healthFactor);
    m_damage = int(float(m_damage) * m_chieftain.damageFactor);
    if (m_healthBar) {
        m_healthBar->m_max = float(m_health);
        m_healthBar->SetValue(float(m_health));
    }
    SetupChieftainEffect();
}

void Enemy::Retreat() {
    TransitTo(CharacterStateId::BattleIdle);
}

// --- States ---

void Enemy::DefineBehaviour() {
    // AddState makes the first state the one he starts in, so BattleIdle has to lead.
    AddState(CharacterStateId::BattleIdle, GetIdle());
    AddState(CharacterStateId::Move, GetMove());
    AddState(CharacterStateId::Fall, GetFall());
    AddState(CharacterStateId::Block, GetBlock());
    AddState(CharacterStateId::Attack, GetAttack());
    AddState(CharacterStateId::Hit, GetHit());
    AddState(CharacterStateId::Death, {});
    AddState(CharacterStateId::Ragdoll, {});
    AddState(CharacterStateId::StandingUp, {});
}

void Enemy::AddState(CharacterStateId id, const Behaviours& behaviours) {
    auto context = std::make_unique<EnemyStateContext>(this, behaviours);
    std::unique_ptr<CharacterFSMState> state(EnemyStateFactory::GetInstance()->GenericCreate(id, context));
    m_fsm->AddState(std::move(state), m_fsm->GetStateCount() == 0);
}

Enemy::Behaviours Enemy::GetIdle() {
    return {new EnableFall(this), new EnableAttack(true, this), new StandardDumping(this),
            new EnableBlock(this), new EnableMove(this)};
}

Enemy::Behaviours Enemy::GetMove() {
    return {new EnableFall(this), new GroundMove(this)};
}

Enemy::Behaviours Enemy::GetFall() {
    return {new StandardFall(this)};
}

Enemy::Behaviours Enemy::GetBlock() {
    return {new EnableFall(this), new StandardBlock(this)};
}

// A kind with other blows need only override GetAttacks; the virtual call here picks them up.
Enemy::Behaviours Enemy::GetAttack() {
    return {new EnableFall(this), new StandardAttack(this, GetAttacks())};
}

Enemy::Behaviours Enemy::GetHit() {
    return {new EnableFall(this), new StandardHit(this)};
}

Enemy::Attacks Enemy::GetAttacks() {
    return {new MeleeAttackType(GetAttackRange(), AnimationCategory::None)};
}

}  // namespace game
