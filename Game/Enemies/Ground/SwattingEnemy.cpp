/*
 * Lets an enemy knock a leaping hero out of the air. CreatePhysics gives him a sensor that
 * UpdateObject carries along, and the hero's touch calls StartSwat, which asks IsProvokedBy before
 * it plays the clip. The clip's frame event lands the blow, and its end event or the time limit
 * closes the swat through EndSwat. In between, m_swatting overrides the FSM and makes
 * GetHitImpulse supply the kind's own push.
 */
#include "Game/Enemies/Ground/SwattingEnemy.h"

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/CollisionCategory.h"

namespace game {

namespace {

constexpr float Reach = 60;     // Points above his head.
constexpr float TimeLimit = 1;  // Seconds. A hit replaces the animation, whose end then never comes.

}  // namespace

SwattingEnemy::SwattingEnemy(const EnemyKind& kind, const Swat& swat, std::unique_ptr<EnemyContext> context)
    : StandardEnemy(kind, std::move(context)), m_swat(swat) {}

SwattingEnemy::~SwattingEnemy() = default;

void SwattingEnemy::CreatePhysics() {
    StandardEnemy::CreatePhysics();
    auto description = std::make_unique<PhxCharacterTrigger>();
    description->AddRect(m_swat.sensorHalfSize.x, m_swat.sensorHalfSize.y, m_swat.sensorCentre,
                         ScreenUtils::degToRad(m_swat.sensorAngle));
    // A sensor reports contacts without any collision response, so the box doesn't stop the hero
    // in flight.
    description->CurrentFixture().isSensor = true;
    description->SetFilter(CollisionCategory::Trigger, m_swat.sensorMask);
    m_sensor = std::make_unique<PhxEntity>(PhxEntityType::Trigger, this);
    m_sensor->SetBody(std::move(description));
    m_sensor->AddContactAction(PhxEntityType::Hero,
                               [this](b2Contact*, PhxEntity*, PhxEntity*) { StartSwat(); });
}

void SwattingEnemy::UpdateObject(float dt) {
    StandardEnemy::UpdateObject(dt);
    // The angle is always 0, so the box follows his position but doesn't turn with his body.
    if (const b2Body* body = GetBody()) m_sensor->SetTransform(body->GetPosition(), 0);
    // Tested before dt is added: with steps of 0.25 the clock reads 1.25 after the fifth update,
    // and the sixth ends the swat.
    if (m_swatting && m_swatTime > TimeLimit) EndSwat();
    m_swatTime += dt;
}

std::optional<b2Vec2> SwattingEnemy::GetHitImpulse(const AttackData&, bool) {
    if (!m_swatting) return std::nullopt;
    return b2Vec2(m_heroRight ? m_swat.impulse.x : -m_swat.impulse.x, m_swat.impulse.y);
}

bool SwattingEnemy::IsProvokedBy(CharacterBase& hero) const {
    // The sensor is still there when he lies on the ground.
    if (m_swatting || m_isDead || GetStateId() == CharacterStateId::Ragdoll) return false;
    if (hero.GetStateId() != CharacterStateId::Jump || hero.getPositionX() >= getPositionX()) return false;
    const bool rising = hero.GetBody()->GetLinearVelocity().y > 0;
    // With a fallHeight of 80 and the enemy at 100, a rising hero provokes him above 100, a
    // falling one only above 180. A vertical speed of exactly 0 counts as falling.
    return hero.getPositionY() > getPositionY() + (rising ? 0 : m_swat.fallHeight);
}

void SwattingEnemy::StartSwat() {
    Character* hero = GameController::m_instance.GetCharacter();
    if (!hero || !IsProvokedBy(*hero)) return;
    m_knockbackAllowed = false;
    m_swatTime = 0;
    m_swatting = true;
    m_swatHitDone = false;
    TransitTo(CharacterStateId::BattleIdle);
    FTCAnimation* animation = m_figure->PlayAnimation(m_swat.animation, 0, 0.2f);
    animation->AnimationFrame.Subscribe<SwattingEnemy, &SwattingEnemy::Knockback_AnimationFrame>(this);
    animation->AnimationEnded.Subscribe<SwattingEnemy, &SwattingEnemy::Knockback_AnimationEnded>(this);
    SetFlipX(hero->getPositionX() > getPositionX());
}

void SwattingEnemy::EndSwat() {
    m_swatting = false;
    m_knockbackAllowed = true;
}

void SwattingEnemy::Knockback_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    Character* hero = GameController::m_instance.GetCharacter();
    // The done flag keeps it to one blow per swat, even if the frame is reported again.
    if (args.frame != m_swat.frame || m_swatHitDone || !hero) return;
    // The hero may have flown on since the swat began. For an enemy 80 points high the blow misses
    // from 140 above his feet.
    if (hero->getPositionY() - getPositionY() >= getContentSize().height + Reach) return;
    // Must be known before OnHit below, because GetHitImpulse picks the direction from it.
    m_heroRight = hero->getPositionX() > getPositionX();
    auto attack = std::make_shared<AttackData>();
    attack->target = hero;
    attack->attacker = this;
    attack->zone = hero->GetOwnAttackZone();
    attack->hitPoint = {0, 0.5f * hero->getContentSize().height};
    attack->ragdollTime = 1;
    // The plain swish, whatever the kind's own blows sound like.
    Enemy::OnAttackSound(nullptr);
    hero->OnHit(this, attack);
    m_swatHitDone = true;
}

void SwattingEnemy::Knockback_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    EndSwat();
}

}  // namespace game
