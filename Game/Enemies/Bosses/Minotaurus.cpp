/*
 * Runs a boss that alternates between the ordinary fight of Boss and a special attack, stepped
 * once a frame through m_phase. The usual path is to run ahead of the hero, stop, prepare, charge
 * left past him, turn and charge right past him; a hero who gets too far ahead sets off the charge
 * directly. Animation events share the work: one ends the preparation, another lands the horns.
 * The phase and m_specialAttack also decide his speed, contact with the hero and which blows
 * count. EndSpecialAttack resets this state, so a path that leaves the attack while he lives has
 * to go through it.
 */
#include "Game/Enemies/Bosses/Minotaurus.h"

#include <box2d/b2_body.h>
#include <box2d/b2_contact.h>

#include <cmath>

#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Characters/Ragdoll/Ragdoll.h"
#include "Game/Core/Resources/ParticleSystemSprite.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/PhxEntity.h"

namespace game {

namespace {

constexpr BossProperty HornDamage{0};
constexpr BossProperty ChargeHitFactor{8};  // Of blows that bring the charging boss down.

// Physics units per second.
constexpr float FightSpeed = 5;
constexpr float RunOverSpeed = 15;
constexpr float WithdrawSpeed = 13;
constexpr float ChargeLeftSpeed = 11;
constexpr float ChargeRightSpeed = 13, ChargeRightSlowSpeed = 11;

constexpr int HornFrame = 5;
constexpr const char* RunSound = "minotaur_run_attack";

const std::vector<std::string> HitSounds = {"minotaur_hit_01", "minotaur_hit_02", "minotaur_hit_03",
                                            "minotaur_hit_04"};
const std::vector<std::string> TauntSounds = {"minotaur_taunt_01", "minotaur_taunt_02", "minotaur_taunt_03",
                                              "minotaur_taunt_04", "minotaur_taunt_05"};

using enum AnimationCategory;
const std::vector<CharacterAnimation> Animations = {
    {Stand, "ogre_battle_idle"},
    {AnimationCategory::Move, "ogre_battle_walk"},
    {Run, "minotaur_battle_attack_run"},
    {SpecialIdle, "minotaur_battle_prepare_for_run"},
    {ZoneAttack1, "ogre_battle_attack_a", 8, 50},
    {ZoneAttack2, "ogre_battle_attack_b", 18, 30},
    {ZoneAttack3, "troll_battle_attack_c", 8, 40},
    {Block, "ogre_battle_block"},
    {Hit, "ogre_battle_hit"},
    {HitMove, "ogre_battle_hit_move"},
    {Dumping, "ogre_battle_dumping"},
    {AnimationCategory::Ragdoll, "ogre_ragdoll"},
    {StandUpBack, "minotaur_battle_standup_b"},
    {StandUpFront, "minotaur_battle_standup_a"},
};

// What the preparation shows, by the frames of its animation.
constexpr struct {
    // Row i keeps its state in m_prepareEffects[i]. That array is declared with four elements in
    // the header and has to grow with this table, or ShowPrepareEffect would index past its end.
    int frame;
    const char* particles;
    bool atHead;
    engine::Vec2 offset;
    float duration = 0;  // Seconds of emission; 0: as the file says.
    float shake = 0;     // Seconds.
} PrepareEffects[] = {
    {5, "particles/mino01.plist", false, {20, 0}, 0, 0.1f},
    {19, "particles/mino01.plist", false, {20, 0}, 0, 0.4f},
    {33, "particles/mino02.plist", true, {-18, 9}},
    {51, "particles/mino02.plist", true, {-18, 6}, 0.1f},
};

}  // namespace

Minotaurus::Minotaurus(const BossDescriptor& descriptor, std::unique_ptr<BossContext> context)
    : Boss(descriptor, std::move(context), "ogre") {}

bool Minotaurus::init() {
    if (!Boss::init()) return false;
    AddAnimations(Animations);
    // OnHit assigns the Extra zone by hand to a blow that counts during a charge, so that
    // ChargeHitFactor applies in place of the usual 0.5.
    AddZones({{ZoneName::High, 0.5f, ZoneAttack1, "enemy_ogre_head"},
              {ZoneName::Middle, 0.5f, ZoneAttack1, "enemy_ogre_torso"},
              {ZoneName::Low, 0.5f, ZoneAttack2, "enemy_ogre_ass"},
              {ZoneName::Extra, GetProperty(ChargeHitFactor), ZoneAttack2, "enemy_ogre_torso"}});
    const engine::Size size(35, 65), screen = ScreenUtils::m_winSize;
    setContentSize(size);
    m_visibleArea = {-1.5f * size.width, -size.height, 1.5f * size.width + screen.width,
                     size.height + screen.height};
    if (GetRagdoll()) GetRagdoll()->m_maxDrift = 2;
    SoundManager* sounds = SoundManager::GetInstance();
    sounds->AddResources(2, {"minotaur_die", RunSound, "minotaur_horns_attack", "minotaur_prepare_attack"});
    sounds->AddResources(2, HitSounds);
    sounds->AddResources(2, TauntSounds);
    return true;
}

std::shared_ptr<FTCSettings> Minotaurus::CreateSettings() {
    return FTCSettings::Load("minotaurus");
}

void Minotaurus::UpdateObject(float dt) {
    Boss::UpdateObject(dt);
    if (!GetBody() || !m_hero) return;
    m_overrideTime = m_overrideTime > 0 ? m_overrideTime - dt : 0;
    if (m_failed) {
        UpdateFailed(dt);
    } else if (!m_isDead) {
        UpdateSpecialAttack(dt);
        UpdateRunOver();
    }
}

// --- Special attack ---

void Minotaurus::UpdateSpecialAttack(float dt) {
    // UpdateWaiting sets the delay to 0 as it starts an attack, so the next one is drawn a frame
    // later. The timer advances only in the Waiting phase, so the 5 to 7 seconds begin when the
    // attack is over. A chase from UpdateRunOver leaves both values as they are.
    if (m_specialDelay == 0) {
        m_specialDelay = RandomNumbers::Float(5, 7);
        m_specialTimer = 0;
    }
    if (m_specialAttack && m_hero->GetStateId() == CharacterStateId::Resurrection) EndSpecialAttack();
    switch (m_phase) {
        case SpecialAttackPhase::Waiting:
            UpdateWaiting(dt);
            break;
        case SpecialAttackPhase::Withdraw:
            PlayRun();
            m_phase = SpecialAttackPhase::Withdrawing;
            SetFlipX(true);
            break;
        case SpecialAttackPhase::Withdrawing:
            UpdateWithdrawing();
            break;
        case SpecialAttackPhase::Lurking:
            UpdateLurking();
            break;
        case SpecialAttackPhase::Preparing:
            UpdatePreparing();
            break;
        case SpecialAttackPhase::ChargeStart:
            StartCharge();
            break;
        case SpecialAttackPhase::Charging:
            UpdateCharge();
            break;
    }
}

void Minotaurus::UpdateWaiting(float dt) {
    // BattleIdle keeps him from breaking off a blow, and the distance keeps him from starting
    // while the hero is far behind. Until all three conditions hold, the timer simply runs on.
    if (m_specialTimer > m_specialDelay && GetStateId() == CharacterStateId::BattleIdle &&
        getPositionX() - m_hero->getPositionX() < 100) {
        m_specialAttack = true;
        m_hornsStarted = false;
        m_phase = SpecialAttackPhase::Withdraw;
        m_specialDelay = 0;
    }
    if (GetStateId() != CharacterStateId::Ragdoll && m_hero->GetStateId() != CharacterStateId::Resurrection)
        m_specialTimer += dt;
    // He may get up from a charge with his back to the hero.
    if (GetStateId() == CharacterStateId::Block) SetFlipX(m_hero->getPositionX() > getPositionX());
}

void Minotaurus::UpdateWithdrawing() {
    RunTowards(true);
    // The lead is positive while he is to the right of the hero. With 305 he has room enough and
    // stops; with -210 the hero has overtaken him, and he charges without preparation.
    const float lead = getPositionX() - m_hero->getPositionX();
    if (lead > 300) {
        m_figure->m_config.timeFactor = 1;
        m_phase = SpecialAttackPhase::Lurking;
        PlayAnimation(Stand, FTCPlayFlags::Loop, 0.2f);
        SetVelocity({0, 0});
        SetFlipX(false);
    } else if (lead < -200) {
        m_phase = SpecialAttackPhase::ChargeStart;
    }
}

void Minotaurus::UpdateLurking() {
    // He stops with a lead just over 300, so at 305, for instance, this passes on the very next
    // frame. He waits here only while the hero is 350 or more behind.
    if (getPositionX() - m_hero->getPositionX() >= 350) return;
    for (PrepareEffect& effect : m_prepareEffects) effect.done = false;
    m_figure->m_config.timeFactor = 1.5f;
    FTCAnimation* animation = PlayAnimation(SpecialIdle, 0, 0.2f);
    animation->AnimationFrame.Subscribe<Minotaurus, &Minotaurus::PrepareAttackAnim_AnimationFrame>(this);
    // The end of this animation is what starts the charge if the hero makes no move; without the
    // subscription he would stay in Preparing.
    animation->AnimationEnded.Subscribe<Minotaurus, &Minotaurus::PrepareAttackAnim_AnimationEnded>(this);
    m_phase = SpecialAttackPhase::Preparing;
    SoundManager::GetInstance()->Play("minotaur_prepare_attack");
}

void Minotaurus::UpdatePreparing() {
    const CharacterStateId heroState = m_hero->GetStateId();
    // Leaving the ground or sliding sets off the charge early. Otherwise a hero nearer than 250
    // who is not down is put into BattleIdle and held there until ReleaseHero. m_heroHeld makes
    // this happen once, since the transition would otherwise be forced on him again every frame.
    if (heroState == CharacterStateId::Jump || heroState == CharacterStateId::Slide ||
        heroState == CharacterStateId::Fall) {
        m_phase = SpecialAttackPhase::ChargeStart;
    } else if (!m_heroHeld && !IsHeroDown() && getPositionX() - m_hero->getPositionX() < 250) {
        m_hero->m_holdBattleIdle = true;
        m_hero->TransitTo(CharacterStateId::BattleIdle);
        m_heroHeld = true;
    }
}

void Minotaurus::StartCharge() {
    PlayRun();
    // Chosen on each start, which is how one attack covers both directions: UpdateCharge comes
    // back here after a run to the left.
    m_chargingRight = m_hero->getPositionX() > getPositionX();
    m_phase = SpecialAttackPhase::Charging;
    SetFlipX(m_chargingRight);
    m_hornsStarted = false;
    ShakeCamera(0.5f, 2);
}

void Minotaurus::UpdateCharge() {
    RunTowards(m_chargingRight);
    // Every frame, for a pause ends all sounds. He also moves once when the level comes back from the shop.
    if (!GameController::m_instance.IsPaused())
        SoundManager::GetInstance()->Play(GetObjectHash(), RunSound, true);
    // Positive when the hero is on the right, so the sign that means he is still in front changes
    // with the direction. With a box of 35 by 65, the horns start when the hero is nearer than 85
    // and less than 32.5 above him; a higher jump clears them. m_hornsStarted allows one toss in
    // each run.
    const float heroAhead = m_hero->getPositionX() - getPositionX();
    const bool beforeHero = m_chargingRight ? heroAhead > 0 : heroAhead < 0;
    const engine::Size& size = getContentSize();
    if (beforeHero && !m_hornsStarted && std::abs(heroAhead) < size.width + 50 &&
        m_hero->getPositionY() < getPositionY() + 0.5f * size.height)
        TossHero();
    // He runs 200 past the hero before anything changes. A run to the left then turns into one to
    // the right, and a run to the right ends the attack, which leaves him in front of the hero
    // again.
    if (m_chargingRight && heroAhead < -200) {
        EndSpecialAttack();
        TransitTo(CharacterStateId::BattleIdle);
    } else if (!m_chargingRight && heroAhead > 200) {
        m_phase = SpecialAttackPhase::ChargeStart;
    }
}

// The blow itself comes from HornsAnimation_AnimationFrame at HornFrame. m_hornsHitDone is cleared
// here so that it can land once for this toss.
void Minotaurus::TossHero() {
    FTCAnimation* animation =
        m_figure->PlayAnimation("minotaur_battle_attack_run_horns", FTCPlayFlags::KeepIfPlaying, 0.2f);
    animation->AnimationFrame.Subscribe<Minotaurus, &Minotaurus::HornsAnimation_AnimationFrame>(this);
    animation->AnimationEnded.Subscribe<Minotaurus, &Minotaurus::HornsAnimation_AnimationEnded>(this);
    SoundManager::GetInstance()->Play("minotaur_horns_attack");
    m_hornsStarted = true;
    m_hornsHitDone = false;
}

void Minotaurus::HornsAnimation_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    if (args.frame != HornFrame || m_hornsHitDone) return;
    m_hornsHitDone = true;
    const AttackDataPtr attack = MakeKnockDown(this, m_hero, GetDamageFactor(HornDamage), 1);
    attack->zone->category = ZoneAttack1;
    attack->unblockable = true;
    m_hero->OnHit(this, attack);
}

void Minotaurus::HornsAnimation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    PlayRun();
}

void Minotaurus::EndSpecialAttack() {
    m_specialAttack = false;
    m_phase = SpecialAttackPhase::Waiting;
    SetVelocity({0, 0});
    m_figure->m_config.timeFactor = 1;
    ReleaseHero();
    m_runOver = false;
    m_hornsHitDone = false;
    SoundManager::GetInstance()->Stop(GetObjectHash(), RunSound);
}

void Minotaurus::ReleaseHero() {
    if (m_hero) m_hero->m_holdBattleIdle = false;
    m_heroHeld = false;
}

void Minotaurus::UpdateRunOver() {
    // Acts when the hero is more than 180 to the right and less than 300 above or below. The chase
    // skips withdrawal and preparation, so it does not pin the hero.
    if (m_specialAttack || getPositionX() - m_hero->getPositionX() >= -180 ||
        std::abs(getPositionY() - m_hero->getPositionY()) >= 300)
        return;
    // He has to get up first, and at once: the ground behind the hero goes, and he would fall.
    if (IsRagdoll()) EndRagdoll(1);
    // A refused transition leaves the flags and the phase untouched, so the attempt is repeated on
    // the next frame.
    if (!TransitTo(CharacterStateId::BattleIdle)) return;
    m_runOver = m_specialAttack = true;
    m_phase = SpecialAttackPhase::ChargeStart;
}

// --- Preparation ---

void Minotaurus::PrepareAttackAnim_AnimationFrame(void*, const FTCAnimationEventArgs& args) {
    for (size_t i = 0; i < std::size(PrepareEffects); ++i)
        if (args.frame == PrepareEffects[i].frame && !m_prepareEffects[i].done) ShowPrepareEffect(i);
}

void Minotaurus::ShowPrepareEffect(size_t index) {
    const auto& row = PrepareEffects[index];
    PrepareEffect& effect = m_prepareEffects[index];
    effect.done = true;
    if (row.shake > 0) ShakeCamera(row.shake, 3);
    // Made once and kept as his child; later preparations only restart it. If it cannot be made,
    // the shake has still happened, and the next preparation tries again.
    if (!effect.particles) {
        effect.particles = ParticleSystemSprite::create(row.particles, 0);
        if (!effect.particles) return;
        addChild(effect.particles);
        effect.particles->setPositionType(engine::ParticleSystem::PositionType::Relative);
        if (row.duration > 0) effect.particles->setDuration(row.duration);
    }
    const FTCSprite* head = row.atHead ? m_figure->GetChildByName("enemy_ogre_head") : nullptr;
    effect.particles->setPosition(head ? head->getPosition() + row.offset : row.offset);
    effect.particles->resetSystem();
}

void Minotaurus::PrepareAttackAnim_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    m_phase = SpecialAttackPhase::ChargeStart;
}

// --- Running ---

void Minotaurus::PlayRun() {
    PlayAnimation(Run, KeepLooping, 0.2f);
}

void Minotaurus::RunTowards(bool right) {
    Walk({right ? GetWalkSpeed() : -GetWalkSpeed(), 0});
    m_figure->m_config.timeFactor = std::abs(GetWalkModifier());
}

float Minotaurus::GetBaseWalkSpeed() {
    return m_phase == SpecialAttackPhase::Withdrawing || m_phase == SpecialAttackPhase::Charging ? 8 : 3.3f;
}

float Minotaurus::GetWalkSpeed() {
    // The order of the tests matters. After his failure m_specialAttack is false, so the second
    // test would slow him to 5 if it came first; and m_runOver has to win over the charging
    // speeds, 15 instead of 11 or 13. A charge to the right uses 13 only against a hero who moves
    // right at 2 or more.
    if (m_failed) return WithdrawSpeed;
    if (!m_specialAttack) return FightSpeed;
    if (m_runOver) return RunOverSpeed;
    if (m_phase == SpecialAttackPhase::Withdrawing) return WithdrawSpeed;
    if (m_phase != SpecialAttackPhase::Charging) return FightSpeed;
    if (!m_chargingRight) return ChargeLeftSpeed;
    const b2Body* hero = m_hero ? m_hero->GetBody() : nullptr;
    return hero && hero->GetLinearVelocity().x >= 2 ? ChargeRightSpeed : ChargeRightSlowSpeed;
}

// --- Fight ---

void Minotaurus::PreSolve(PhxEntity* other, b2Contact* contact) {
    Boss::PreSolve(other, contact);
    // Box2D enables a contact anew in each step, so this has to be repeated on every call.
    if (m_specialAttack && other->GetType() == PhxEntityType::Hero) contact->SetEnabled(false);
}

void Minotaurus::OnHit(IAttacker* attacker, const AttackDataPtr& attack) {
    if (m_failed || m_phase == SpecialAttackPhase::Withdraw || m_phase == SpecialAttackPhase::Withdrawing)
        return;
    if (m_phase == SpecialAttackPhase::Charging) {
        // While he charges, a blow counts only if the hero is more than 2 higher, or is to his
        // left while he is mirrored. Any other is dropped before Boss sees it.
        const bool fromAbove = m_hero->getPositionY() - getPositionY() > 2;
        const bool fromBehind = getPositionX() > m_hero->getPositionX() && getScaleX() < 0;
        if (!fromAbove && !fromBehind) return;
        for (const ZonePtr& zone : GetZones())
            if (zone->name == ZoneName::Extra) attack->zone = zone;
        attack->ragdollTime = 0.8f;
    }
    Boss::OnHit(attacker, attack);
}

void Minotaurus::OnEnemyHit(const AttackDataPtr&, int, int healthLeft) {
    if (healthLeft >= 1) return;
    OnBossKilled();
    // He may die while he still pins the hero.
    ReleaseHero();
    SoundManager::GetInstance()->Stop(GetObjectHash(), RunSound);
}

std::optional<b2Vec2> Minotaurus::GetHitImpulse(const AttackData& attack, bool) {
    if (attack.zone && attack.zone->category == ZoneAttack3) return b2Vec2(4, 2);
    const b2Body* hero = m_hero ? m_hero->GetBody() : nullptr;
    // A hero already rising faster than 10 gets -1 instead of 8, so that the lift of the horns
    // does not pile up on a jump.
    const bool rising = hero && hero->GetLinearVelocity().y > 10;
    return m_hornsHitDone && !rising ? b2Vec2(0, 8) : b2Vec2(0, -1);
}

b2Vec2 Minotaurus::GetRagdollImpulse(const AttackData& attack, bool killing, RagdollBone*& bone) {
    // The phase has to be tested before EndSpecialAttack, which sets it back to Waiting. If there
    // is no torso, the caller's bone stays as it is.
    if (m_phase != SpecialAttackPhase::Charging) return Boss::GetRagdollImpulse(attack, killing, bone);
    if (RagdollBone* torso = FindBone("enemy_ogre_torso")) bone = torso;
    EndSpecialAttack();
    return {30, 20};
}

void Minotaurus::OnAttack(const AttackDataPtr& attack) {
    Boss::OnAttack(attack);
    if (!attack->zone || attack->zone->category != ZoneAttack3) return;
    attack->ragdollTime = 0.5f;
    // Through IsOverrideFSM this keeps his behaviours at rest for a second after the blow.
    m_overrideTime = 1;
}

void Minotaurus::OnBossFailed() {
    // Else the hero stays pinned for the rest of the run.
    EndSpecialAttack();
    m_killed = m_failed = true;
}

void Minotaurus::UpdateFailed(float) {
    const bool right = getPositionX() > m_hero->getPositionX();
    SetFlipX(right);
    RunTowards(right);
    PlayRun();
}

void Minotaurus::OnHitSound() {
    SoundManager::GetInstance()->Play(ArrayUtils::GetRandom(HitSounds));
}

void Minotaurus::OnDieSound() {
    SoundManager::GetInstance()->Play("minotaur_die");
}

void Minotaurus::OnTauntSound() {
    SoundManager::GetInstance()->Play(GetObjectHash(), ArrayUtils::GetRandom(TauntSounds), false);
}

bool Minotaurus::Register() {
    return RegisterBoss<Minotaurus>(BossType::Minotaurus);
}
static const bool registered = Minotaurus::Register();

}  // namespace game
