// The electric eye's three weapons: the feelers with their stars, the ray and the bite.

#include <algorithm>
#include <cmath>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Enemies/Bosses/ElectricEye/ElectricEye.h"
#include "Game/Enemies/Bosses/ElectricEye/Feeler.h"
#include "Game/Enemies/EnemyAttackType.h"
#include "Game/Enemies/Projectile.h"

namespace game {

namespace {

// Points.
constexpr engine::Vec2 BlastOffset(-20, 33);  // The pupil.
constexpr float RayMinDistance = 100, RayMaxDistance = 250;
constexpr float MinMeleeAttackDistance = 150;
// Their product, 5600, bounds the squared distance in CanBite: a circle of about 75 points.
constexpr float MinBiteDistanceX = 70, MinBiteDistanceY = 80;

constexpr int FireFrame = 46, CeaseFrame = 54, BiteFrame = 2;
constexpr float BlastGrowth = 1.5f;  // Of its scale, in each frame.
constexpr float TriggerReach = 25;   // The scale up to which the trigger follows the blast.
constexpr float RayCooldown = 1;     // Seconds.
constexpr const char* ChargeSound = "electriceye_ray_attack_prepare";

using enum AnimationCategory;

}  // namespace

// Launches nothing. It lets the ray be a ranged attack, to which the hero reports its hits.
class ElectricEye::RayProjectile : public ProjectileDef {
public:
    std::unique_ptr<Projectile> Create(Enemy*, RangedAttackType*) override { return nullptr; }
};

Enemy::Attacks ElectricEye::GetAttacks() {
    std::unique_ptr<ProjectileDef> ray = std::make_unique<RayProjectile>();
    m_rayAttack = new RangedAttackType(this, ray, 0, 0, SpecialAttack1);
    m_rayAttack->m_hit.Subscribe<ElectricEye, &ElectricEye::OnProjectileHit>(this);
    return {new MeleeAttackType(50, None), m_rayAttack};
}

int ElectricEye::GetDamage() {
    return IsFiring() ? int(GetProperty(RayDamage)) : Boss::GetDamage();
}

// --- Feelers ---

void ElectricEye::CreateFeeler(const engine::Vec2& offset) {
    // StarDamage must be among the boss's properties: at() throws for a missing key, where
    // GetProperty gives 0.
    const EnemyDescriptor descriptor(HelperType::Feeler, m_bossDescriptor.properties.at(StarDamage),
                                     {1, 0, 0, 99999}, AchievementCategory(0), QuestID::Distance);
    auto context = std::make_unique<EnemyContext>(EnemyContext{m_context->cacheOnly, 1});
    Feeler* feeler = InitEnemy(new Feeler(descriptor, std::move(context), offset));
    if (!feeler) return;
    feeler->PlayAnimation(Stand, FTCPlayFlags::Loop, 0);
    feeler->setPosition(0, 5000);
    m_feelers.push_back(feeler);
}

std::vector<Feeler*> ElectricEye::GetLiveFeelers() const {
    std::vector<Feeler*> alive;
    for (Feeler* feeler : m_feelers)
        if (!feeler->IsDead()) alive.push_back(feeler);
    return alive;
}

int ElectricEye::CountLiveFeelers() const {
    return int(std::ranges::count_if(m_feelers, [](const Feeler* feeler) { return !feeler->IsDead(); }));
}

void ElectricEye::FeelerUpdate(float dt) {
    for (Feeler* feeler : m_feelers) {
        feeler->UpdateObject(dt);
        // A dead feeler is still updated but no longer carried along with the eye.
        if (!feeler->IsDead()) feeler->setPosition(getPosition() + feeler->GetOffset());
    }
    if (m_state == StateId::Leave || IsHeroResurrecting()) return;
    const int alive = CountLiveFeelers();
    // The limit is drawn anew in each update, from 4 to 8 seconds divided among the living: about
    // 1.3 to 2.7 for three, the full span for one. The timer runs on during a ray, so a star may
    // follow soon after it. Testing alive first keeps the division from 0 and GetRandom from an
    // empty list.
    if (!IsBusyWithRay() && alive > 0 && m_feelerTimer > RandomNumbers::Float(4, 8) / float(alive) &&
        m_state != StateId::CloseHover) {
        ArrayUtils::GetRandom(GetLiveFeelers())->Attack(this, m_hero);
        m_feelerTimer = 0;
    }
    m_feelerTimer += dt;
}

void ElectricEye::HurtFeelers(int damage) {
    // m_feelerPool belongs to the first living feeler, and what it can't absorb passes to the
    // next. With a full pool of 20, 10 of it left and a damage of 25, the first dies, the pool is
    // refilled to 20, 15 pass on, and the second keeps 5.
    for (Feeler* feeler : GetLiveFeelers()) {
        feeler->Flinch();
        const int taken = m_feelerPool;
        m_feelerPool -= damage;
        if (m_feelerPool < 1) {
            m_feelerPool = int(GetProperty(FeelerPool));
            feeler->SetDead(m_hero);
        }
        damage -= taken;
        if (damage < 1) return;
    }
}

// --- Ray ---

void ElectricEye::CreateBlast() {
    TextureManager& textures = TextureManager::m_textureManager;
    m_blast = textures.CreateSprite("blast_01.png", true);
    if (!m_blast) return;
    addChild(m_blast, 1);
    m_blast->setVisible(false);
    // Anchored at its right edge, it grows to the left, toward a hero behind the eye.
    m_blast->setAnchorPoint({1, 0.5f});
    textures.AddAnimationUsingPattern("ee_blast", "blast_", 4, false, 1);
    textures.Animate("ee_blast", m_blast, false, true, 30);
}

void ElectricEye::CreateRayTrigger() {
    auto description = std::make_unique<PhxProjectile>();
    description->m_bodyDef.type = b2_dynamicBody;
    description->m_bodyDef.bullet = true;
    description->m_bodyDef.gravityScale = 0;
    description->AddRect(7, 0.1f, {4, 0}, 0);
    description->SetFilter(CollisionCategory::Projectile, CollisionCategory::Hero);
    // The entity carries the attack, not the eye; the attack's m_hit then leads to
    // OnProjectileHit.
    m_rayTrigger = std::make_unique<PhxEntity>(PhxEntityType::Projectile, m_rayAttack);
    m_rayTrigger->SetBody(std::move(description));
}

void ElectricEye::RayAttackUpdate(float dt) {
    // The cooldown, too, runs only in the battle idle, and until it is over IsBusyWithRay holds
    // back stars and bites.
    if (GetStateId() != CharacterStateId::BattleIdle) return;
    if (CanStartRay()) StartRay();
    if (m_rayTrigger && IsFiring()) StretchBlast();
    if (m_rayTrigger && IsHeroResurrecting()) CancelRay();
    if (m_rayCooldown) {
        m_cooldownTimer += dt;
        m_rayCooldown = m_cooldownTimer <= RayCooldown;
    }
    // One ray hits once.
    if (m_rayHit) m_rayTrigger->SetEnabled(false);
    m_rayHit = false;
}

bool ElectricEye::CanStartRay() const {
    const float distance = std::abs(getPositionX() - m_hero->getPositionX());
    const float heroTop = m_hero->getPositionY() + m_hero->getContentSize().height;
    // The pupil must be no higher than the hero's head: with his top at 180, the eye may be at 147
    // at most. If the conditions are not met during its stay in Ray, that stay passes without a
    // ray.
    return !m_rayDone && m_state == StateId::Ray && getPositionY() + BlastOffset.y <= heroTop &&
           distance > RayMinDistance && distance < RayMaxDistance;
}

void ElectricEye::StartRay() {
    m_rayActive = m_rayDone = true;
    m_rayCooldown = m_rayHit = false;
    FTCAnimation* animation = PlayAnimation(SpecialAttack1, 0, 0.1f);
    animation->AnimationFrame.Subscribe<ElectricEye, &ElectricEye::RayAnimation_AnimationFrame>(this);
    animation->AnimationEnded.Subscribe<ElectricEye, &ElectricEye::Animation_AnimationEnded>(this);
    SoundManager::GetInstance()->Play(GetObjectTypeHash(), ChargeSound, false);
}

void ElectricEye::RayAnimation_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    if (args.frame == FireFrame && m_blast && !IsFiring()) {
        m_blast->setVisible(true);
        m_blast->setScaleX(0);
        SoundManager::GetInstance()->Play("electriceye_ray_attak");
        m_triggerOffset = {};
        if (!m_rayTrigger) CreateRayTrigger();
        // The blast reaches only to the left, so when the hero has already run past, it is shown
        // but its trigger stays off.
        m_rayTrigger->SetEnabled(getPositionX() > m_hero->getPositionX());
    } else if (args.frame == CeaseFrame && IsFiring()) {
        EndRay();
        // Set after EndRay, so a ray that ran its course is followed by a pause, while a cancelled
        // one is not.
        m_rayCooldown = true;
        m_cooldownTimer = 0;
    }
}

void ElectricEye::StretchBlast() {
    const float scale = m_blast->getScaleX() + BlastGrowth;
    m_blast->setScaleX(scale);
    m_blast->setPosition(BlastOffset);
    // Half the width to the left is the blast's middle, since it is anchored on the right. The
    // scale grows by 1.5 per update whatever dt is, so the trigger follows up to 24, the 16th
    // step, and keeps that offset from 25.5 on.
    if (scale < TriggerReach) m_triggerOffset = {-0.5f * m_blast->getContentSize().width * scale, 0};
    m_rayTrigger->SetTransform(ScreenUtils::ScreenToPhysics(getPosition() + BlastOffset + m_triggerOffset),
                               0);
}

void ElectricEye::EndRay() {
    m_rayActive = false;
    if (m_blast) m_blast->setVisible(false);
    if (m_rayTrigger) m_rayTrigger->SetEnabled(false);
}

void ElectricEye::CancelRay() {
    SoundManager::GetInstance()->Stop(GetObjectTypeHash(), ChargeSound);
    EndRay();
    // Stars and bites are free again at once. m_rayDone stays set, so the same stay in Ray brings
    // no second attempt.
    m_rayCooldown = false;
}

void ElectricEye::OnProjectileHit(RangedAttackType*, const ProjectileArgs&) {
    // Only noted here: the next RayAttackUpdate in the battle idle switches the trigger off and
    // clears the flag.
    m_rayHit = true;
}

// --- Bite ---

void ElectricEye::UpdateMeleeAttack(float dt) {
    // Unlike the feelers' timer, the bite's stands still while the ray is busy.
    if (IsBusyWithRay() || IsHeroResurrecting()) return;
    const int alive = CountLiveFeelers();
    // The lunge needs two living feelers or fewer and comes sooner with each further loss: after 6
    // to 12 seconds with two alive, 2 to 4 with none, the limit being drawn anew in each update.
    if (alive <= 2 && m_meleeTimer > RandomNumbers::Float(2, 4) * float(alive + 1) &&
        GetSquaredDistanceToHero() >= MinMeleeAttackDistance * MinMeleeAttackDistance &&
        m_state == StateId::Hover) {
        PlayAnimation(ZoneAttack3, FTCPlayFlags::Loop, 0.2f);
        m_state = StateId::Bite;
        m_biteStarted = m_biteLanded = false;
    }
    // The lunge animation loops until he is in reach. m_biteStarted keeps the closing one from
    // being restarted in each update.
    if (CanBite() && !m_biteStarted) {
        FTCAnimation* animation = PlayAnimation(ZoneAttack2, 0, 0.1f);
        animation->AnimationFrame.Subscribe<ElectricEye, &ElectricEye::BiteAnimation_AnimationFrame>(this);
        animation->AnimationEnded.Subscribe<ElectricEye, &ElectricEye::BiteAnimation_AnimationEnded>(this);
        m_biteStarted = true;
    }
    m_meleeTimer += dt;
}

float ElectricEye::GetSquaredDistanceToHero() const {
    return (getPosition() - m_hero->getPosition()).lengthSquared();
}

bool ElectricEye::CanBite() const {
    return m_state == StateId::Bite && GetSquaredDistanceToHero() < MinBiteDistanceX * MinBiteDistanceY;
}

void ElectricEye::BiteAnimation_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    // The reach is tested again, since he may have got away after the animation began; then the
    // bite misses.
    if (args.frame != BiteFrame || m_biteLanded || !CanBite()) return;
    m_biteLanded = true;
    const AttackDataPtr attack = MakeAttackData(this, m_hero);
    attack->zone = m_hero->GetOwnAttackZone();
    attack->hitPoint = {0, m_hero->getContentSize().height / 2};
    SoundManager::GetInstance()->Play("electriceye_attack");
    m_hero->OnHit(this, attack);
    // The flag is never cleared, so only the first bite that lands puts the blood on.
    if (m_jawsShown) return;
    m_jawsShown = true;
    ShowOverlay(CharacterOverlayType::BloodyHead);
}

void ElectricEye::BiteAnimation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    PlayIdle(0.1f);
    // FindNextState holds on to Bite, so this is its usual way out. The state timer is not reset:
    // Hover lasts for what is left of the current duration.
    if (m_state != StateId::Leave) m_state = StateId::Hover;
    // Zeroed here alone: after a lunge that a retreat breaks off, the next may start as soon as
    // the other conditions hold.
    m_meleeTimer = 0;
    m_biteStarted = false;
}

}  // namespace game
