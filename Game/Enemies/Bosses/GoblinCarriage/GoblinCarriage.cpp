/*
 * Sets up the ogre with his cart and two goblins, and runs the fight's phases from UpdateObject.
 * Each frame he drives first, then the goblins are updated and seated on the box part of his
 * figure, the deck's body is moved there, and the code of the later phases and of the ranged
 * attacks follows. The phase isn't stored but read from which goblins are dead. Teardown clears
 * bombs and projectiles before the goblins go.
 */
#include "Game/Enemies/Bosses/GoblinCarriage/GoblinCarriage.h"

#include <box2d/b2_body.h>

#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblinAttacker.h"
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblinCoach.h"

namespace game {

namespace {

// From the middle of the deck, in points.
constexpr engine::Vec2 ThrowerSeat(-5, 0), CoachSeat(18, 5);
constexpr int GoblinDepth = -1;  // Behind the cart's wall.

using enum AnimationCategory;
const std::vector<CharacterAnimation> Animations = {
    {Stand, "ogre_battle_idle"},
    {SpecialIdle, "skeleton_ogre_idle"},
    {AnimationCategory::Move, "skeleton_ogre_walk"},
    {Run, "skeleton_ogre_run"},
    {ZoneAttack1, "ogre_battle_attack_a", 8, 40},
    {ZoneAttack2, "ogre_battle_attack_b", 18, 30},
    {Block, "ogre_battle_block"},
    {Hit, "ogre_battle_hit"},
    {HitMove, "ogre_battle_hit_move"},
    {Dumping, "ogre_battle_dumping"},
    {AnimationCategory::Ragdoll, "ogre_ragdoll"},
    {Jump, "skeleton_ogre_trip"},
    {StandUpBack, "minotaur_battle_standup_b"},
    {StandUpFront, "minotaur_battle_standup_a"},
};

}  // namespace

GoblinCarriage::GoblinCarriage(const BossDescriptor& descriptor, std::unique_ptr<BossContext> context)
    : Boss(descriptor, std::move(context), "ogre") {}

GoblinCarriage::~GoblinCarriage() {
    // Covers a boss whose Destroy was not called; after Destroy both pointers are null and nothing
    // happens here.
    RemoveGoblins();
}

bool GoblinCarriage::init() {
    // First, so that their figures are loaded too when that is all that is asked.
    m_thrower = CreateHelper<CarriageGoblinAttacker>(HelperType::CarriageGoblinAttacker);
    m_coach = CreateHelper<CarriageGoblinCoach>(HelperType::CarriageGoblinCoach);
    // A hero is required, because the driving code reads his position and body without a test.
    if (!Boss::init() || !m_thrower || !m_coach || !m_hero) return false;

    AddAnimations(Animations);
    AddZones({{ZoneName::High, 1.5f, ZoneAttack1, "enemy_ogre_head"},
              {ZoneName::Middle, 1.2f, ZoneAttack1, "enemy_ogre_torso"},
              {ZoneName::Low, 1, ZoneAttack2, "enemy_ogre_ass"}});
    setContentSize({30, 80});
    const engine::Size screen = ScreenUtils::m_winSize;
    // Holds while there is a cart; Trip replaces it with an area based on the content size.
    m_visibleArea = {-160, -80, screen.width + 270, screen.height + 80};

    m_thrower->SetupBoss(this);
    m_coach->SetupBoss(this);
    CreateDeck();
    InitRangedCart();
    SoundManager::GetInstance()->AddResources(
        2, {"goblincarriage_throw_bomb", "goblincarriage_throw", "goblincarriage_lash",
            "goblincarriage_bomb_explosion", "goblincarriage_onboard", "goblincarriage_crash"});
    return true;
}

std::shared_ptr<FTCSettings> GoblinCarriage::CreateSettings() {
    return FTCSettings::Load("skeletalogre");
}

void GoblinCarriage::onEnter() {
    Boss::onEnter();
    // After a visit to the shop they are there already.
    if (!m_thrower->getParent()) getParent()->addChild(m_thrower, GoblinDepth);
    if (!m_coach->getParent()) getParent()->addChild(m_coach, GoblinDepth);
}

void GoblinCarriage::Destroy() {
    // A bomb that touched the hero now would name an attacker who is gone when the hero falls.
    DestroyBombs(m_bombs);
    m_trapAttack->DestroyProjectiles();
    m_grenadeAttack->DestroyProjectiles();
    Boss::Destroy();
    RemoveCart();
    RemoveGoblins();
}

void GoblinCarriage::RemoveGoblins() {
    for (Enemy* goblin : std::initializer_list<Enemy*>{m_thrower.get(), m_coach.get()}) {
        // Null if he was not created, or if the goblins have been removed already.
        if (!goblin) continue;
        goblin->Destroy();
        goblin->removeFromParent();
        // Whoever is at work with him may finish.
        goblin->retain();
        // Gives back the reference taken above, which keeps him alive past the resets below.
        goblin->releaseLater();
    }
    m_thrower = nullptr;
    m_coach = nullptr;
}

// --- Every frame ---

bool GoblinCarriage::IsFirstPhase() const {
    return m_thrower && !m_thrower->IsDead();
}

// If the coachman dies before the thrower, the first phase goes on until the thrower falls, and
// this one is skipped.
bool GoblinCarriage::IsSecondPhase() const {
    return !IsFirstPhase() && m_coach && !m_coach->IsDead();
}

// Also true once the goblins have been removed, since both other phases need a living goblin.
bool GoblinCarriage::IsThirdPhase() const {
    return !IsFirstPhase() && !IsSecondPhase();
}

void GoblinCarriage::UpdateObject(float dt) {
    Boss::UpdateObject(dt);
    // He goes with this frame, so no grenade may go off in his name any more.
    if (m_killed && !IsOnScreen()) return;

    if (!IsThirdPhase()) {
        // Moves at the speed worked out in the last frame; UpdateVelocity then sets the one for
        // the next.
        Walk({m_speed, 0});
        SetFlipX(true);
        UpdateVelocity(dt);
    }
    // Dead goblins are updated too; both pointers stay valid until Destroy.
    m_thrower->UpdateObject(dt);
    m_coach->UpdateObject(dt);
    const engine::Vec2 boxOffset = GetBoxOffset();
    // Asked anew, as the goblins' updates may have changed who is dead. The deck is used here
    // without a test and is null after the crash.
    if (!IsThirdPhase()) {
        PlaceRiders(boxOffset);
        UpdateGoblinAttack(dt);
        // The angle stays 0, so the deck is level for the physics even while the box is drawn
        // tilted.
        m_deck->SetTransform(ScreenUtils::ScreenToPhysics(getPosition() + boxOffset), 0);
    }
    UpdateSecondPhase(dt, boxOffset);
    UpdateThirdPhase(dt);
    UpdateRangedCart(dt);
}

engine::Vec2 GoblinCarriage::GetBoxOffset() const {
    const FTCSprite* box = m_figure->GetChildByName(BoxPart);
    // He drives to the right, so the figure is mirrored.
    return box ? engine::Vec2(-box->getPositionX(), box->getPositionY()) : engine::Vec2();
}

void GoblinCarriage::PlaceRiders(const engine::Vec2& boxOffset) {
    const FTCSprite* box = m_figure->GetChildByName(BoxPart);
    const float tiltRadians = box ? ScreenUtils::degToRad(box->getRotation()) : 0;
    // The seat turns about the box's joint, so a rider keeps his place on the deck when it tilts.
    // With no tilt and a box offset of (-40, 30) the coachman, whose seat is (18, 5), is put at
    // (-22, 35) from the ogre.
    const auto seat = [&](Enemy& goblin, const engine::Vec2& offset) {
        // The dead stay where they have fallen.
        if (!goblin.IsDead())
            goblin.setPosition(getPosition() + boxOffset + offset.rotatedAbout({}, tiltRadians));
    };
    seat(*m_coach, CoachSeat);
    m_coach->SetFlipX(true);
    seat(*m_thrower, ThrowerSeat);
}

// --- Fight ---

void GoblinCarriage::OnHit(IAttacker* attacker, const AttackDataPtr& attack) {
    // Once he is on his escape, blows no longer count.
    if (m_state != StateId::Failed) Boss::OnHit(attacker, attack);
}

void GoblinCarriage::OnEnemyHit(const AttackDataPtr&, int, int healthLeft) {
    if (healthLeft >= 1) return;
    OnBossKilled();
    // A charge cut off by his death would otherwise keep IsOverrideFSM true and PreSolve switching
    // off contacts with the hero.
    m_charging = false;
    // The cart goes with him, and nobody is left to ride in the air.
    m_thrower->Perish();
    m_coach->Perish();
}

AttackDataPtr GoblinCarriage::MakeBlow(float damageFactor, float ragdollTime) {
    AttackDataPtr attack = MakeKnockDown(this, m_hero, damageFactor, ragdollTime);
    attack->silent = true;
    return attack;
}

// The flags are tested in order: on the deck the push is drawn anew each time, for example (4, 5);
// after the crash it is a fixed (3, 3); before that it is that of a bomb.
std::optional<b2Vec2> GoblinCarriage::GetHitImpulse(const AttackData&, bool) {
    if (m_onBoard) return b2Vec2(float(RandomNumbers::Integer(2, 5)), 5);
    if (m_thirdPhaseStarted) return b2Vec2(3, 3);
    return GetBombImpulse(m_hero, 2);
}

void GoblinCarriage::Retreat() {
    Boss::Retreat();
    DestroyBombs(m_bombs);
    // An escape must go on. From Wait, UpdateVelocity returns to Chase as soon as the hero is near
    // enough and moving.
    if (m_state != StateId::Failed) m_state = StateId::Wait;
}

void GoblinCarriage::OnBossFailed() {
    m_state = StateId::Failed;
    // Here it doesn't mean that he is dead: his health is untouched, and UpdateObject stops doing
    // its work once he is off the screen.
    m_killed = true;
}

void GoblinCarriage::OnHitSound() {
    SoundManager::GetInstance()->Play("goblincarriage_suffer_01");
}

void GoblinCarriage::OnDieSound() {
    SoundManager::GetInstance()->Play("electriceye_hit");
}

void GoblinCarriage::OnTauntSound() {
    SoundManager::GetInstance()->Play(GetObjectTypeHash(), "electriceye_die", false);
}

bool GoblinCarriage::Register() {
    return RegisterBoss<GoblinCarriage>(BossType::GoblinCarriage);
}
// Registers the boss when the program starts, as for the coachman.
static const bool registered = GoblinCarriage::Register();

}  // namespace game
