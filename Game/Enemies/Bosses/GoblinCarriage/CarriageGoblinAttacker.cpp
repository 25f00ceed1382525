/*
 * Throws bombs on order from the cart and now and then puts a lit grenade in the goblin's hand.
 * Three ranged attacks exist from the start, and their enabled flags decide what can be thrown:
 * traps as a rule, only the grenade while he holds one. A timer makes a grenade ready, and set
 * frames of the throwing animations decide when he takes it and when he is back to traps. A thrown
 * grenade gets a BombInfo in m_bombs, which is updated here and erased if its projectile is
 * destroyed first. Damage to him is passed on to the cart.
 */
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblinAttacker.h"

#include <box2d/b2_body.h>

#include "Engine/Scene/ParticleSystem.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Enemies/Bosses/GoblinCarriage/GoblinCarriage.h"
#include "Game/Enemies/Projectile.h"

namespace game {

namespace {

constexpr float SpecialAttackMin = 6, SpecialAttackMax = 12;  // Seconds between grenades.

constexpr const char* LobAnimation = "goblin_battle_attack_c";
constexpr const char* TossAnimation = "goblin_battle_attack_d";
// The grenade has left his hand; he reaches for the next bomb; he has it.
constexpr int ThrownFrame = 6, ReachFrame = 20, ReloadedFrame = 21;

constexpr const char* BombPart = "enemy_goblin_trap";
constexpr engine::Vec2 SparkOffset(10, -5);
constexpr int GrenadeOverlay = 2;

}  // namespace

bool CarriageGoblinAttacker::init() {
    if (!CarriageGoblin::init()) return false;
    OverrideAnimation(AnimationCategory::Stand, "goblin_battle_idle_b");
    OverrideAnimation(AnimationCategory::Hit, "goblin_battle_hit_b");
    OverrideAnimation(AnimationCategory::SpecialAttack1, LobAnimation, 8);
    AddAnimation(AnimationCategory::SpecialAttack2, TossAnimation, 5);
    // Played after the overrides, so that he starts with the idle set above.
    PlayAnimation(AnimationCategory::Stand, FTCPlayFlags::Loop, 0);
    ShowOverlay(CharacterOverlayType::Bomb);
    // The overlay is there from the start but hidden; HoldGrenade shows it.
    m_figure->ShowOverlay(GrenadeOverlay, false);
    return true;
}

void CarriageGoblinAttacker::SetupBoss(GoblinCarriage* carriage) {
    Board(carriage, GoblinCarriage::ThrowerHealth);
    m_damage = int(carriage->GetProperty(GoblinCarriage::ThrowerDamage));
}

void CarriageGoblinAttacker::CustomizeOutfit(FTCCharacter* figure) {
    CarriageGoblin::CustomizeOutfit(figure);
    figure->ChangeFragmentByName("enemy_goblin_torso", "coachman/enemy_goblin_torso.png");
}

std::shared_ptr<OverlaySettings> CarriageGoblinAttacker::GetOverlays(CharacterOverlayType type) {
    auto settings = std::make_shared<OverlaySettings>();
    settings->animation = "goblin_ragdoll";
    if (type != CharacterOverlayType::Bomb) return settings;
    settings->id = GrenadeOverlay;
    OverlayInfo grenade;
    // The grenade's picture is tied to the trap's part, so the same throwing animations serve for
    // both bombs.
    grenade.part = BombPart;
    grenade.frameName = GrenadeFrame;
    grenade.followDepth = grenade.scaleToPart = true;
    settings->AddOverlay(grenade);
    return settings;
}

// Ride comes before the sparks, which need the pose of this frame, and the body is sent after the
// node once the node is back in its seat.
void CarriageGoblinAttacker::UpdateObject(float dt) {
    UpdateSpecialTimer(dt);
    GoblinCarriage::UpdateBombs(m_bombs, dt);
    Ride(dt);
    UpdateSparks();
    MoveBodyToSeat();
    // Knocked down, he won't reach the frame that ends the grenade throw. Without this the traps
    // would stay disabled.
    if (m_specialActive && GetStateId() == CharacterStateId::Ragdoll) HoldGrenade(false);
}

void CarriageGoblinAttacker::OnTakeDamage(int damage, bool) {
    m_carriage->AttackerOnHit(damage);
}

void CarriageGoblinAttacker::Retreat() {
    CarriageGoblin::Retreat();
    GoblinCarriage::DestroyBombs(m_bombs);
}

void CarriageGoblinAttacker::Destroy() {
    // The bombs point at projectiles that the next line destroys, so they are dealt with first.
    GoblinCarriage::DestroyBombs(m_bombs);
    for (RangedAttackType* attack : {m_toss, m_lob, m_grenadeThrow}) attack->DestroyProjectiles();
    CarriageGoblin::Destroy();
    if (m_sparks) m_sparks->removeFromParent();
    m_sparks = nullptr;
}

// --- Throwing ---

Enemy::Attacks CarriageGoblinAttacker::GetAttacks() {
    // Toss and grenade throw share their numbers and animation, so both bombs leave his hand
    // alike; the lob has its own.
    m_toss = MakeThrow(TrapFrame, 120, 7, 10, 1, 50, AnimationCategory::SpecialAttack2);
    m_lob = MakeThrow(TrapFrame, 180, 11, 5, 0.2f, 100, AnimationCategory::SpecialAttack1);
    m_grenadeThrow = MakeThrow(GrenadeFrame, 120, 7, 10, 1, 50, AnimationCategory::SpecialAttack2);
    // Matches m_specialActive, which starts false: traps first.
    m_grenadeThrow->m_enabled = false;
    // Only grenades enter m_bombs, so only their attack has to report the end of a projectile.
    m_grenadeThrow->m_destroyed
        .Subscribe<CarriageGoblinAttacker, &CarriageGoblinAttacker::OnProjectileDestroy>(this);
    return {m_toss, m_lob, m_grenadeThrow};
}

RangedAttackType* CarriageGoblinAttacker::MakeThrow(const char* frame, float angle, float speed,
                                                    float angularSpeed, float gravityScale, float minRange,
                                                    AnimationCategory category) {
    std::unique_ptr<ProjectileDef> bomb = std::make_unique<BombProjectile>(
        frame, "enemy_goblin_fist", 0.3f, angle, speed, angularSpeed, gravityScale, 10);
    auto* attack = new RangedAttackType(this, bomb, minRange, GetAttackRange(), category);
    // Both handlers serve all three attacks and tell them apart by the attack or by the bomb list.
    attack->m_created.Subscribe<CarriageGoblinAttacker, &CarriageGoblinAttacker::OnProjectileCreate>(this);
    attack->m_hit.Subscribe<CarriageGoblinAttacker, &CarriageGoblinAttacker::OnProjectileHit>(this);
    return attack;
}

void CarriageGoblinAttacker::MakeAttack(Enemy* carriage, Character* hero, float) {
    const AttackDataPtr attack = MakeAttackData(carriage, hero);
    // The sound comes from OnProjectileCreate, when the bomb really leaves.
    attack->silent = true;
    TransitTo(CharacterStateId::Attack, attack);
}

void CarriageGoblinAttacker::OnProjectileCreate(RangedAttackType* attack, const ProjectileArgs& args) {
    if (b2Body* bomb = args.projectile->entity->GetBody()) {
        // The fixed scale from MakeThrow gives way to a random one near it, 0.15 to 0.25 for a lob
        // set at 0.2, so that throws differ in length.
        bomb->SetGravityScale(attack == m_lob ? RandomNumbers::Float(0.15f, 0.25f)
                                              : RandomNumbers::Float(0.9f, 1.2f));
        const b2Body* cart = m_carriage->GetBody();
        // Half the cart's speed goes along with the bomb: a cart at 6 adds 3. Only x counts, so a
        // bump doesn't change the height of the throw.
        const b2Vec2 drift(cart ? cart->GetLinearVelocity().x / 2 : 0, 0);
        bomb->SetLinearVelocity(bomb->GetLinearVelocity() + drift);
    }
    const bool grenade = attack == m_grenadeThrow;
    // A trap gets no entry, and that is how OnBombTouchesHero later knows it from a grenade.
    if (grenade) m_bombs.push_back(m_carriage->LightFuse(args.projectile));
    SoundManager::GetInstance()->Play(grenade ? "goblincarriage_throw_bomb" : "goblincarriage_throw");
}

void CarriageGoblinAttacker::OnProjectileHit(RangedAttackType*, const ProjectileArgs& args) {
    OnBombTouchesHero(m_bombs, args);
}

void CarriageGoblinAttacker::OnProjectileDestroy(RangedAttackType*, const ProjectileArgs& args) {
    // Erases a bomb that still points at the dying projectile. One whose blast is over has already
    // let go of it, doesn't match, and stays to linger.
    std::erase_if(m_bombs, [&args](const auto& bomb) { return bomb->GetProjectile() == args.projectile; });
}

std::optional<b2Vec2> CarriageGoblinAttacker::GetHitImpulse(const AttackData&, bool) {
    return GetBombImpulse(GameController::m_instance.GetCharacter(), 3);
}

// --- The grenade in his hand ---

void CarriageGoblinAttacker::UpdateSpecialTimer(float dt) {
    // The limit is drawn anew in each call, so a grenade tends to come early in the range: at 6.6
    // s the chance is 0.6 / 6, or 10 percent, per frame. Past 12 s it is certain.
    if (m_specialTimer > RandomNumbers::Float(SpecialAttackMin, SpecialAttackMax)) {
        m_specialReady = true;
        m_specialTimer = 0;
    } else if (!m_specialReady && !m_specialActive) {
        m_specialTimer += dt;
    }
}

void CarriageGoblinAttacker::OnCharacterUpdateToFrame(FTCCharacter* figure, int frame) {
    const std::string& animation = figure->m_config.name;
    if (m_specialActive) {
        // The hand's sparks go out as the grenade leaves; the flying one has sparks of its own.
        if (animation == TossAnimation && frame == ThrownFrame) ShowSparks(false);
        // Back to traps before frame 21. That frame can't give him another grenade at once,
        // because the timer hasn't run while he held this one.
        if (animation == TossAnimation && frame == ReachFrame) HoldGrenade(false);
    } else if (m_specialReady && frame == ReloadedFrame &&
               (animation == TossAnimation || animation == LobAnimation)) {
        m_specialReady = false;
        HoldGrenade(true);
    }
}

// Flag, picture, sparks and enabled attacks change together here; changing one alone would let him
// throw something other than what he shows.
void CarriageGoblinAttacker::HoldGrenade(bool on) {
    m_specialActive = on;
    m_figure->ShowOverlay(GrenadeOverlay, on);
    ShowSparks(on);
    m_toss->m_enabled = m_lob->m_enabled = !on;
    m_grenadeThrow->m_enabled = on;
}

void CarriageGoblinAttacker::ShowSparks(bool on) {
    // When the particle file can't be read this stays null, and the next grenade tries again.
    if (on && !m_sparks) m_sparks = AddParticles(*this, FuseSparks);
    if (!m_sparks) return;
    // Starts the sparks afresh, since the same system serves for each grenade he takes up.
    if (on) m_sparks->resetSystem();
    m_sparks->setVisible(on);
}

void CarriageGoblinAttacker::UpdateSparks() {
    const FTCSprite* bomb = m_figure->GetChildByName(BombPart);
    // Hidden sparks aren't moved; they are placed again in the first update after they are shown.
    if (!bomb || !m_sparks || !m_sparks->isVisible()) return;
    m_sparks->setPosition(GetPointOn(BombPart, SparkOffset));
    m_sparks->setAngle(-bomb->getRotation());
}

bool CarriageGoblinAttacker::Register() {
    return RegisterHelper<CarriageGoblinAttacker>(HelperType::CarriageGoblinAttacker, GetKind());
}
// The value isn't needed: its initialisation registers the class at program start.
static const bool registered = CarriageGoblinAttacker::Register();

}  // namespace game
