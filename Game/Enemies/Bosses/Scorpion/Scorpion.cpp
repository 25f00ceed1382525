/*
 * Runs a boss that moves right, ahead of the hero, and adjusts m_speed each frame to hold a set
 * distance. Damage also wears down his claws one at a time; a broken claw is hidden on the figure
 * and thrown off as a body of its own. The number of claws left decides his distance, whether
 * slams come due and which sting he uses. The legs are a separate object that UpdateObject drives
 * along with him; it may be missing, so its uses are guarded. GetAttack sets m_attack, which must
 * exist before a slam comes due or the last claw breaks.
 */
#include "Game/Enemies/Bosses/Scorpion/Scorpion.h"

#include <box2d/b2_body.h>

#include <algorithm>

#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Characters/Ragdoll/PhxBone.h"
#include "Game/Characters/Ragdoll/Ragdoll.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Enemies/Bosses/Scorpion/ScorpionBehaviours.h"
#include "Game/Enemies/Bosses/Scorpion/ScorpionLegs.h"

namespace game {

namespace {

constexpr BossProperty SlamDamage{0};
constexpr BossProperty ClawHealth{9};

constexpr float SpecialPeriod = 8;    // Seconds from one slam to the next.
constexpr float CatchUpSpeed = 13;    // Physics units per second, when the hero has passed him.
constexpr float NearSting = 125;      // Points; a hero beyond them is out of the nearer sting's reach.
constexpr float CollapseTime = 0.5f;  // Seconds for which the legs still move after his death.
constexpr const char* Head = "enemy_scorpion_head";

using enum AnimationCategory;
const CharacterAnimation Sting = {ScorpionAttack::Sting, "scorpion_battle_attack_b", 16, 40};
const std::vector<CharacterAnimation> Animations = {
    {Stand, "scorpion_battle_idle"},
    {AnimationCategory::Move, "scorpion_battle_runing"},
    Sting,
    {ScorpionAttack::FirstSlam, "scorpion_battle_attack_a", 27, 30},
    {ScorpionAttack::SecondSlam, "scorpion_battle_attack_c", 27, 30},
    {Hit, "scorpion_battle_hit_a"},
    {Hit, "scorpion_battle_hit_b"},
    {Block, "scorpion_battle_block"},
    {AnimationCategory::Ragdoll, "scorpion_ragdoll"},
};

// By the number of claws that are left once this one is gone.
constexpr struct {
    // BreakClaw counts down first and then indexes: with two claws left it takes row 1, then row
    // 0. There must be at least as many rows as claws.
    const char *base, *upperFinger, *lowerFinger;
} Claws[] = {
    {"enemy_scorpion_claw_base_back", "enemy_scorpion_claw_up_back", "enemy_scorpion_claw_down_back"},
    {"enemy_scorpion_claw_base", "enemy_scorpion_claw_up", "enemy_scorpion_claw_down"},
};

engine::Sprite* CreateClawSprite() {
    TextureManager& textures = TextureManager::m_textureManager;
    engine::Sprite* base = textures.CreateSprite("enemy_scorpion_claw_base.png", true);
    if (!base) return nullptr;
    const auto addFinger = [&](const char* frame, const engine::Vec2& place) {
        engine::Sprite* finger = textures.CreateSprite(frame, true);
        if (!finger) return;
        finger->setPosition(place);
        base->addChild(finger);
    };
    addFinger("enemy_scorpion_claw_up.png", {-10, 40});
    addFinger("enemy_scorpion_claw_down.png", {-10, 10});
    return base;
}

}  // namespace

Scorpion::Scorpion(const BossDescriptor& descriptor, std::unique_ptr<BossContext> context)
    : Boss(descriptor, std::move(context), "scorpion") {}

Scorpion::~Scorpion() = default;

bool Scorpion::init() {
    m_legs = CreateHelper<ScorpionLegs>(HelperType::ScorpionLegs);
    if (!Boss::init()) return false;
    m_clawHealth = int(GetProperty(ClawHealth));
    m_knockbackAllowed = false;
    m_stamina = 2;
    AddAnimations(Animations);
    AddZones({{ZoneName::High, 1, ZoneAttack1, Head},
              {ZoneName::Middle, 1, ZoneAttack2, Head},
              {ZoneName::Low, 1, ZoneAttack3, Head}});
    if (m_legs) addChild(m_legs);
    if (GetRagdoll()) GetRagdoll()->m_maxDrift = 2;
    const engine::Size size(60, 65), screen = ScreenUtils::m_winSize;
    setContentSize(size);
    // He is far larger than his box: the tail behind it, the claws before it.
    m_visibleArea = {-4.5f * size.width, -size.height, 6.5f * size.width + screen.width,
                     size.height + screen.height};
    PlayAnimation(Stand, KeepLooping, 0);
    m_hitRangeMod = 9;
    SoundManager::GetInstance()->AddResources(
        2, {"scorpion_hit", "scorpion_death", "scorpion_attack_a", "scorpion_attack_b1", "scorpion_attack_b2",
            "scorpion_attack_c", "scorpion_attack_a2", "scorpion_attack_c2"});
    return true;
}

void Scorpion::Destroy() {
    Boss::Destroy();
    if (!m_legs) return;
    // The legs are destroyed while their parent still holds them; the null afterwards makes the
    // guards elsewhere skip them.
    m_legs->Destroy();
    m_legs->removeFromParent();
    m_legs = nullptr;
}

void Scorpion::UpdateObject(float dt) {
    const float pace = m_speed > 0 ? GetWalkModifier() : 0;
    Boss::UpdateObject(dt);
    // A blow turns him to a hero who has passed him; once ahead again he would have his back to him.
    SetFlipX(false);
    // UpdateWalkSpeed comes after the walk, so a new speed takes effect one frame later.
    Walk({m_speed, 0});
    UpdateWalkSpeed(dt);
    if (m_isDead) m_deathTime += dt;
    if (m_legs) {
        UpdateLegs(dt);
        ShowPace(pace);
    }
    HideBrokenClaws();
    UpdateClawPieces();
    UpdateSpecialTimer(dt);
}

// --- Walking ---

void Scorpion::UpdateWalkSpeed(float dt) {
    const float lead = getPositionX() - m_hero->getPositionX();
    // Without claws he comes closer, and 100 lies within NearSting, so AimSting picks the nearer
    // sting there.
    const float wanted = m_clawsLeft > 0 ? 180 : 100;
    const CharacterStateId heroState = m_hero->GetStateId();
    const bool heroStands =
        heroState == CharacterStateId::Block || heroState == CharacterStateId::RunningIdle;
    bool strides = false;
    if (m_fleeing) {
        m_speed += 14 * dt;
        strides = true;
    } else if (!IsCollideHero()) {
        m_speed = std::min(m_speed + 50 * dt, CatchUpSpeed);
        strides = true;
    } else if (lead > wanted - 30 && heroStands && GetStateId() == CharacterStateId::Attack) {
        // Else his blow would fall short.
        m_speed = std::max(m_speed - 50 * dt, 0.0f);
    } else if (lead > 300) {
        m_speed = std::max(m_speed - 10 * dt, 0.0f);
    } else if (lead < wanted - 5) {
        // The gain grows with the lead: at 150 it is 30 a second. The cap also cuts a catch-up
        // speed of 13 to 9.2 at once. Between this branch and the next lies a band of 5 on either
        // side of the wanted distance where the speed is left alone, so that he does not waver.
        m_speed = std::min(m_speed + 0.2f * lead * dt, 9.2f);
        strides = true;
    } else if (lead > wanted + 5) {
        // At a lead of 200 he loses 20 a second, but not below 5; from a standstill the floor
        // lifts him straight to 5.
        m_speed = std::max(m_speed - 0.1f * lead * dt, 5.0f);
        strides = true;
    }
    if (strides && m_legs) m_legs->Walk();
}

void Scorpion::UpdateLegs(float dt) {
    // The legs keep moving for half a second after his death, then stay as they are.
    if (m_deathTime >= CollapseTime) return;
    m_legs->UpdateObject(dt);
    m_legs->setPosition(0, 0);
    m_legs->SynchronizePhx();
}

void Scorpion::ShowPace(float pace) {
    const bool walks = pace > 0;
    const CharacterStateId state = GetStateId();
    if (!walks) m_legs->Rest();
    if (state == CharacterStateId::BattleIdle)
        PlayAnimation(walks ? AnimationCategory::Move : Stand, KeepLooping, 0.2f);
    m_legs->m_figure->m_config.timeFactor = walks ? pace : 1;
    // A blow keeps its own tempo whatever his pace, so its hit does not come earlier or later; the
    // legs follow the pace even then.
    m_figure->m_config.timeFactor = walks && state != CharacterStateId::Attack ? pace : 1;
}

// --- His blows ---

void Scorpion::UpdateSpecialTimer(float dt) {
    // The timer runs on during other attacks, so a slam that falls due in the middle of one waits,
    // and is called for on the first frame he is out of the Attack state.
    if (m_specialTimer > SpecialPeriod && m_clawsLeft > 0 && GetStateId() != CharacterStateId::Attack) {
        m_attack->SetSpecialDue(true);
        m_specialActive = true;
        m_specialTimer = 0;
    }
    m_specialTimer += dt;
}

Enemy::Behaviours Scorpion::GetIdle() {
    return {new EnableAttack(true, this), new EnableBlock(this)};
}

Enemy::Behaviours Scorpion::GetAttack() {
    // Kept besides being returned, because UpdateSpecialTimer and BreakClaw call it directly.
    m_attack = new ScorpionAttack(this, GetAttacks());
    return {m_attack};
}

Enemy::Behaviours Scorpion::GetHit() {
    return {new ScorpionHit(this)};
}

Enemy::Attacks Scorpion::GetAttacks() {
    Attacks attacks;
    for (AnimationCategory category :
         {ScorpionAttack::Sting, ScorpionAttack::FirstSlam, ScorpionAttack::SecondSlam})
        attacks.push_back(new ScorpionSpecialAttack(GetAttackRange(), category));
    return attacks;
}

void Scorpion::AimSting() {
    // A clawless boss with a lead under 125 gets the animation whose name ends in "_near"; hot
    // spot and hit height stay those of Sting.
    const bool near = m_clawsLeft == 0 && getPositionX() - m_hero->getPositionX() < NearSting;
    OverrideAnimation(Sting.category, near ? Sting.id + "_near" : Sting.id, Sting.hotSpot, Sting.hitHeight);
}

int Scorpion::GetDamage() {
    return m_specialActive ? int(GetProperty(SlamDamage)) : Boss::GetDamage();
}

bool Scorpion::IsCollideHero() {
    // With a box 60 wide, a lead of 60 or less counts as passed. UpdateWalkSpeed relies on the
    // same test to start catching up.
    return getPositionX() - m_hero->getPositionX() > getContentSize().width;
}

float Scorpion::GetNextBlockingTime() {
    return RandomNumbers::Float(2, 4);
}

std::optional<b2Vec2> Scorpion::GetHitImpulse(const AttackData& attack, bool) {
    const b2Body* hero = m_hero->GetBody();
    // A hero already rising faster than 5 is pushed down by 4 instead of up by 1.
    const float lift = hero && hero->GetLinearVelocity().y > 5 ? -4 : 1;
    // The blow is recognised by its ragdollTime, compared exactly. That holds only while the value
    // is the very constant, carried over without arithmetic, and while the two constants differ.
    // Any other blow pushes straight down.
    if (attack.ragdollTime == ScorpionAttack::StingStrength) return b2Vec2(5, lift);
    if (attack.ragdollTime == ScorpionAttack::FirstSlamStrength) return b2Vec2(7, lift);
    return b2Vec2(0, -6);
}

// --- Blows he takes ---

void Scorpion::OnHit(IAttacker* attacker, const AttackDataPtr& attack) {
    // A blow on a dead boss must not report the kill again.
    if (m_isDead) return;
    // The sword meets the claws first, and the head only when they are gone.
    attack->hitPoint.x = m_clawsLeft > 0 ? -90 : -20;
    if (m_clawsLeft == 0) attack->hitPoint.y += 20;
    Boss::OnHit(attacker, attack);
    if (!m_isDead) return;
    if (m_legs) m_legs->OnHit(attacker, attack);
    OnBossKilled();
}

void Scorpion::OnTakeDamage(int damage, bool) {
    if (m_clawsLeft == 0) return;
    // What exceeds the health of a claw is lost: with 10 left, a blow of 25 breaks this claw and
    // the next starts at full health, so one call never takes two.
    m_clawHealth -= damage;
    if (m_clawHealth <= 0) BreakClaw();
}

void Scorpion::ValidateBones(const RagdollFlags::Set&, RagdollDef& definition) {
    for (const auto& claw : Claws) definition.RemoveBone(claw.base);
}

b2Vec2 Scorpion::GetRagdollImpulse(const AttackData& attack, bool killing, RagdollBone*& bone) {
    if (!killing) return Boss::GetRagdollImpulse(attack, false, bone);
    bone = FindBone(Head);
    return {10, 30};
}

void Scorpion::OnStartDisposing() {
    Boss::OnStartDisposing();
    // Nothing updates the legs any more, so they would stay behind alone.
    if (m_legs) m_legs->m_figure->FadeTo(3, 0);
}

// --- Claws ---

void Scorpion::BreakClaw() {
    const auto& claw = Claws[--m_clawsLeft];
    m_clawHealth = int(GetProperty(ClawHealth));
    for (const char* name : {claw.base, claw.upperFinger, claw.lowerFinger})
        if (FTCSprite* part = m_figure->GetChildByName(name)) m_hiddenParts.push_back(part);
    HideBrokenClaws();
    // Out of a running attack, which the hit itself would leave alone.
    TransitTo(CharacterStateId::Block);
    // The RefPtr keeps him alive until the lambda is done, while base is a bare pointer and relies
    // on his figure to keep the part.
    if (const FTCSprite* base = m_figure->GetChildByName(claw.base))
        GameWorld::m_game_world.Run(
            [self = engine::RefPtr<Scorpion>(this), base] { self->ThrowClaw(*base); });
    // There is no slam without claws, so one that is already due is called off.
    if (m_clawsLeft == 0) m_attack->SetSpecialDue(false);
}

void Scorpion::ThrowClaw(const FTCSprite& base) {
    engine::Sprite* sprite = CreateClawSprite();
    auto entity = std::make_unique<PhxEntity>(PhxEntityType::Bone, this);
    entity->SetBody(std::make_unique<PhxBone>(b2Vec2(1, 0.6f), 1, CollisionCategory::Bone,
                                              CollisionCategory::Ground, b2Vec2(-0.9f, 0)));
    b2Body* body = entity->GetBody();
    // Without a picture or a body the piece is dropped, and the entity goes with its unique_ptr.
    if (!sprite || !body) return;
    sprite->setAnchorPoint(base.getAnchorPoint());
    sprite->setPosition(base.getPosition());
    addChild(sprite, 1);
    // The part's position counts from him, the body's from the world, so his own position is
    // added; UpdateClawPieces takes it off again.
    entity->SetTransform(ScreenUtils::ScreenToPhysics(base.getPosition() + getPosition()), 0);
    const b2Vec2 impulse(0, RandomNumbers::Float(40, 80));
    // Beside its middle, so that it spins.
    const b2Vec2 lever(RandomNumbers::Float(-0.4f, 0.4f), 0);
    body->ApplyLinearImpulse(impulse, body->GetWorldCenter() + lever, true);
    m_clawPieces.push_back({std::move(entity), sprite});
}

void Scorpion::UpdateClawPieces() {
    for (const auto& [entity, sprite] : m_clawPieces) {
        const b2Body* body = entity->GetBody();
        if (!body) continue;
        // The picture is his child and would otherwise run along with him.
        sprite->setPosition(ScreenUtils::PhysicsToScreen(body->GetPosition()) - getPosition());
        sprite->setRotation(-ScreenUtils::radToDeg(body->GetAngle()));
    }
}

void Scorpion::OnCharacterStartsAnimation(FTCCharacter* figure, const std::string& animation) {
    Boss::OnCharacterStartsAnimation(figure, animation);
    // Done at each animation start as well as each frame, so that a part the new animation shows
    // is not seen until the next update.
    HideBrokenClaws();
}

void Scorpion::HideBrokenClaws() {
    for (FTCSprite* part : m_hiddenParts) part->setVisible(false);
}

// --- Sounds ---

void Scorpion::OnHitSound() {
    SoundManager::GetInstance()->Play("scorpion_hit");
}

void Scorpion::OnDieSound() {
    SoundManager::GetInstance()->Play("scorpion_death");
}

void Scorpion::OnBeginAttackSound(EnemyAttackType* attack) {
    const AnimationCategory category = attack->GetAnimationCategory();
    SoundManager::GetInstance()->Play(category == ScorpionAttack::Sting       ? "scorpion_attack_b1"
                                      : category == ScorpionAttack::FirstSlam ? "scorpion_attack_a"
                                                                              : "scorpion_attack_c");
}

bool Scorpion::Register() {
    return RegisterBoss<Scorpion>(BossType::Scorpion);
}
static const bool registered = Scorpion::Register();

}  // namespace game
