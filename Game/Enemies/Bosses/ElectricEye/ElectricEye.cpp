/*
 * Flies the boss by steering, not by setting its position: each state names bands for distance,
 * height and duration, and the way to the nearest edge of a band becomes an acceleration. An
 * update of the living eye first adjusts the velocity and perhaps the state, hands the velocity to
 * the body, then runs feelers, ray and bite, which read the same m_state. Blows feed back into it:
 * they count toward the next ray, wear down the feelers and break off a running ray. Leave is
 * final.
 */
#include "Game/Enemies/Bosses/ElectricEye/ElectricEye.h"

#include <algorithm>
#include <cmath>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Enemies/Bosses/ElectricEye/Feeler.h"

namespace game {

namespace {

// A difference in points serves as an acceleration in physics units per second squared; these bound it.
constexpr float MinAcc = -75, MaxAcc = 75;
constexpr float MaxLift = 150;

constexpr int HitsForRay = 3;
constexpr int FeelerDepth = 1;
constexpr engine::Vec2 FeelerRoots[] = {{3, 35}, {10, 40}, {17, 35}};
constexpr const char* Head = "enemy_electric_eye_head";
constexpr const char* ReferencePose = "electric_eye_ragdoll";

struct Band {
    float min, max;

    // How far a value has to go to be inside.
    float GetWayFrom(float value) const { return std::clamp(value, min, max) - value; }
};

using enum AnimationCategory;

}  // namespace

struct ElectricEye::State {
    Band distance;  // From the hero, in points.
    Band height;    // Of its top above the ground, in points.
    Band duration;  // Seconds.
};

const ElectricEye::State& ElectricEye::GetState(StateId id) {
    // The rows are found by the number of the StateId, so they must keep the order of that enum.
    static constexpr State States[] = {
        {{150, 250}, {100, 250}, {3, 4}},  // Hover
        {{90, 100}, {120, 130}, {4, 6}},   // CloseHover
        {{200, 250}, {50, 70}, {4, 6}},    // Ray
        {{70, 70}, {80, 80}, {4, 4}},      // Bite
        {{170, 225}, {350, 350}, {4, 4}},  // Leave
    };
    return States[int(id)];
}

ElectricEye::ElectricEye(const BossDescriptor& descriptor, std::unique_ptr<BossContext> context)
    : Boss(descriptor, std::move(context), "electric_eye") {}

// Defined here, where Feeler is a complete type: the header only declares it, and destroying
// m_feelers needs more.
ElectricEye::~ElectricEye() = default;

bool ElectricEye::init() {
    if (m_context->cacheOnly) CreateFeeler({});
    if (!Boss::init()) return false;
    // None of the category Hit: with one, blows would take it out of its battle idle.
    AddAnimations({{Stand, "electric_eye_idle"},
                   {AnimationCategory::Ragdoll, ReferencePose},
                   {SpecialAttack1, "electric_eye_attack"},
                   {ZoneAttack3, "electric_eye_jaw_attack"},
                   {ZoneAttack2, "electric_eye_jaw_attack_end"}});
    setContentSize({50, 50});
    AddZone(ZoneName::Middle, Head, 1, ZoneAttack1);
    for (const engine::Vec2& root : FeelerRoots) CreateFeeler(root);
    m_feelerPool = int(GetProperty(FeelerPool));
    CreateBlast();
    SoundManager::GetInstance()->AddResources(
        2, {"electriceye_feeler_attack", "electriceye_feeler_die", "electriceye_attack",
            "electriceye_ray_attak", "electriceye_ray_attack_prepare", "electriceye_die", "electriceye_hit"});
    m_hitRangeMod = 1.5f;
    PlayIdle(0);
    return true;
}

void ElectricEye::CreatePhysics() {
    auto description = std::make_unique<PhxCharacter>();
    description->m_bodyDef.linearDamping = description->m_bodyDef.angularDamping = 1.5f;
    description->AddCircle(1.2f, {0, 1.2f});
    description->CurrentFixture().friction = 0;
    // The hero is not among the things its body collides with; ray and bite each find him in their
    // own way.
    description->SetFilter(CollisionCategory::Enemy,
                           CollisionCategory::Ground | CollisionCategory::RollingStone);
    m_entity = std::make_unique<PhxEntity>(PhxEntityType::Enemy, this);
    m_entity->SetBody(std::move(description));
}

void ElectricEye::onEnter() {
    Boss::onEnter();
    for (Feeler* feeler : m_feelers)
        if (!feeler->getParent()) getParent()->addChild(feeler, FeelerDepth);
    // It has the hero's depth and would hide him whole when it bites or he leaps at it: he comes last.
    if (m_hero) m_hero->setLocalZOrder(m_hero->getLocalZOrder());
}

void ElectricEye::onLeave() {
    // Their actions wait: after a visit to the shop they come back.
    for (Feeler* feeler : m_feelers) feeler->removeFromParent(false);
    Boss::onLeave();
}

void ElectricEye::Destroy() {
    // The feelers live as long as the eye, to the end of the frame: a hit hero may still ask them.
    for (Feeler* feeler : m_feelers) {
        feeler->Destroy();
        feeler->cleanup();
    }
    m_rayTrigger = nullptr;
    Boss::Destroy();
}

void ElectricEye::UpdateObject(float dt) {
    Boss::UpdateObject(dt);
    if (m_isDead) {
        FeelerUpdate(dt);
        return;
    }
    UpdateVelocity(dt);
    SetVelocity(m_velocity);
    FeelerUpdate(dt);
    RayAttackUpdate(dt);
    UpdateMeleeAttack(dt);
}

// --- Flight ---

void ElectricEye::UpdateVelocity(float dt) {
    // Taken before the state may change, so in that frame the height still follows the old band,
    // while the speed limits in KeepHeight already go by the new m_state.
    const State& state = GetState(m_state);
    KeepDistance(state, dt);
    m_stateTimer += dt;
    // The first duration is 0, so the opening Hover ends in the first update with a positive dt.
    if (m_stateTimer > m_stateDuration) {
        m_state = FindNextState();
        m_stateTimer = 0;
        const Band& duration = GetState(m_state).duration;
        m_stateDuration = RandomNumbers::Float(duration.min, duration.max);
    }
    KeepHeight(state, dt);
}

void ElectricEye::KeepDistance(const State& state, float dt) {
    const float lead = getPositionX() - m_hero->getPositionX();
    // In Hover, a lead of 100 points gives 50, and one of 400 gives -150, cut to -75. Once the
    // hero has overtaken it, 200 applies, beyond the usual bound, to bring it back in front.
    const float acceleration = lead < 0 ? 200 : std::clamp(state.distance.GetWayFrom(lead), MinAcc, MaxAcc);
    m_velocity.x += acceleration * dt;
    // Applied per update, whatever dt is: a drift of -3 toward the hero shrinks to -1.8, so it
    // nearly holds its place while the ray lasts.
    if (m_velocity.x < 0 && m_rayActive) m_velocity.x *= 0.6f;
    const float fastest = m_hero->m_runSpeed * (m_state == StateId::Ray ? 1.5f : 1.1f);
    // The lower bound is applied last and so wins. With a run speed of 4 it flies forward at no
    // more than 4.4, or 6 in Ray; only Bite lets it rush back at up to 9.
    m_velocity.x = std::max(std::min(m_velocity.x, fastest), m_state == StateId::Bite ? -9.0f : -3.0f);
}

void ElectricEye::KeepHeight(const State& state, float dt) {
    const LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    const b2Vec2 top = ScreenUtils::ScreenToPhysics(getPosition() + engine::Vec2(0, getContentSize().height));
    // With no ground within 20 physics units below its top, m_lift stays as it was. In Ray, a
    // height of 180 points gives 70 - 180 = -110, and it sinks.
    if (float distance = 0; level && level->RayCastGround(top, top - b2Vec2(0, 20), distance)) {
        const float height = ScreenUtils::PhysicsToScreen({0, distance}).y;
        m_lift = std::clamp(state.height.GetWayFrom(height), -MaxLift, MaxLift);
    }
    // These two override what the ground asks for, and the second overrides the first: a hero both
    // ahead and above gives 10.
    if (m_hero->getPositionX() > getPositionX()) m_lift = 100;
    if (m_hero->getPositionY() > getPositionY()) m_lift = 10;
    m_velocity.y += m_lift * dt;
    if (m_rayActive) m_velocity.y *= 0.8f;
    m_velocity.y = std::clamp(m_velocity.y, m_state == StateId::Bite ? -5.0f : -2.0f,
                              m_state == StateId::Leave ? 6.0f : 2.0f);
}

ElectricEye::StateId ElectricEye::FindNextState() {
    // The order of the tests matters: a resurrecting hero ends a Bite, but not Leave. Otherwise
    // Bite is kept here until its animation ends or a retreat breaks it off.
    if (m_state == StateId::Leave) return m_state;
    if (IsHeroResurrecting()) return StateId::Hover;
    if (m_state == StateId::Bite) return m_state;
    if (m_state == StateId::Ray) return m_hitCount < HitsForRay ? StateId::Hover : ArmRay();

    // Hits are what it came close for: they don't count.
    if (m_state == StateId::CloseHover) m_hitCount = 0;
    // Each lost feeler adds 7: with one of three left, the threshold is 30 + 14 = 44.
    const int rayChance = 30 + 7 * (int(m_feelers.size()) - CountLiveFeelers());
    if (RandomNumbers::Integer(0, 101) <= rayChance || m_hitCount >= HitsForRay) return ArmRay();
    return m_state == StateId::Hover ? StateId::CloseHover : StateId::Hover;
}

ElectricEye::StateId ElectricEye::ArmRay() {
    // CanStartRay allows one ray per stay in Ray, so the flag must be cleared on each entry, also
    // when one ray follows another.
    m_rayDone = false;
    m_hitCount = 0;
    return StateId::Ray;
}

bool ElectricEye::IsHeroResurrecting() const {
    return m_hero->GetStateId() == CharacterStateId::Resurrection;
}

void ElectricEye::PlayIdle(float blend) {
    PlayAnimation(Stand, FTCPlayFlags::Loop, blend);
}

void ElectricEye::Animation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    PlayIdle(0);
}

void ElectricEye::Retreat() {
    Boss::Retreat();
    CancelRay();
    PlayIdle(0.1f);
    // Leave must survive a retreat, or a boss whose time is up would take up the fight again.
    if (m_state != StateId::Leave) m_state = StateId::Hover;
}

void ElectricEye::OnBossFailed() {
    m_rayActive = false;
    m_state = StateId::Leave;
    // Set directly, without OnBossKilled: no kill is reported, yet Boss::UpdateObject can remove
    // it once it is off the screen.
    m_killed = true;
}

// --- Blows it takes ---

void ElectricEye::OnHit(IAttacker* attacker, const AttackDataPtr& attack) {
    if (m_state == StateId::Leave) return;
    Boss::OnHit(attacker, attack);
    // The hit may cut off the bite's animation, whose end would have cleared this. The same lunge
    // can then start its bite anew, but m_biteLanded stays, so it wounds him once at most.
    m_biteStarted = false;
    ++m_hitCount;
}

void ElectricEye::OnEnemyHit(const AttackDataPtr&, int damage, int healthLeft) {
    HurtFeelers(damage);
    // The frame that ends a ray will not come.
    if (m_rayActive) CancelRay();
    PlayAnimation(std::make_shared<CharacterAnimation>(CharacterAnimation{Hit, "electric_eye_hit"}), 0, 0)
        ->AnimationEnded.Subscribe<ElectricEye, &ElectricEye::Animation_AnimationEnded>(this);
    if (healthLeft < 1)
        OnBossKilled();
    else
        SoundManager::GetInstance()->Play("electriceye_hit");
}

b2Vec2 ElectricEye::GetRagdollImpulse(const AttackData&, bool, RagdollBone*& bone) {
    bone = FindBone(Head);
    const float x = RandomNumbers::Float(5, 10);
    return {x, RandomNumbers::Float(5, 15)};
}

void ElectricEye::OnDieSound() {
    SoundManager::GetInstance()->Play("electriceye_die");
}

std::shared_ptr<OverlaySettings> ElectricEye::GetOverlays(CharacterOverlayType type) {
    auto settings = std::make_shared<OverlaySettings>();
    settings->animation = ReferencePose;
    if (type != CharacterOverlayType::BloodyHead) return settings;
    for (const std::string part : {Head, "enemy_electric_eye_jaw"}) {
        OverlayInfo blood;
        blood.part = part;
        blood.frameName = "Outfit_jaws/" + part + ".png";
        blood.followDepth = blood.scaleToPart = true;
        settings->AddOverlay(blood);
    }
    return settings;
}

bool ElectricEye::Register() {
    return RegisterBoss<ElectricEye>(BossType::ElectricEye);
}
// Registers the boss during static initialisation. Its descriptor is fetched only when one is
// created, so it need not be there yet.
static const bool registered = ElectricEye::Register();

}  // namespace game
