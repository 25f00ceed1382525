/*
 * Sets up a thrower who shares the ogre's figure and has one melee attack and three stone throws.
 * GetAttacks turns each row of the throw table into a ranged attack and subscribes to its creation
 * event, so that OnProjectileCreate can adjust the gravity of every new stone to the distance. The
 * animation callbacks take care of looks: one brings the throwing hand to its depth when a throw
 * starts, the other puts on the blood overlay during the head butt. Registration happens during
 * static initialisation, as the last constant is set.
 */
#include <box2d/b2_body.h>

#include <algorithm>

#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Enemies/EnemyAttackType.h"
#include "Game/Enemies/Projectile.h"
#include "Game/Enemies/StandardEnemy.h"

namespace game {

namespace {

using enum AnimationCategory;

// A part of the shared ogre figure. It serves both as the launch point of the stones and as the
// sprite whose depth is changed for a throw.
constexpr const char* Hand = "enemy_ogre_mace";
constexpr const char *FlatThrow = "troll_battle_attack_a", *HighThrow = "troll_battle_attack_b";
constexpr const char* HeadButt = "troll_battle_attack_c";
constexpr float ButtRange = 60, ThrowRange = 350;
constexpr int BloodFrame = 12;
constexpr int ThrowingHandDepth = 26;

// Ranges in points, speeds in physics units per second. 180 degrees is straight ahead, less is upwards.
constexpr struct {
    // The rows overlap. A target at 100 points fits the first and third, one at 200 the second and
    // third. An angle of 190 points slightly downwards, 170 and 160 upwards.
    float minRange, maxRange;
    AnimationCategory category;
    float angle, speed;
} Throws[] = {
    {ButtRange, 120, SpecialAttack1, 190, 15},
    {120, ThrowRange, SpecialAttack1, 170, 15},
    {ButtRange, ThrowRange, SpecialAttack2, 160, 13},
};

}  // namespace

// Hurls stones. Close up he butts with his head, which bleeds ever after.
class Troll : public StandardEnemy {
public:
    using StandardEnemy::StandardEnemy;
    static bool Register();

    Attacks GetAttacks() override;
    std::shared_ptr<OverlaySettings> GetOverlays(CharacterOverlayType type) override;
    void OnCharacterStartsAnimation(FTCCharacter* figure, const std::string& animation) override;
    void OnCharacterUpdateToFrame(FTCCharacter* figure, int frame) override;

private:
    void OnProjectileCreate(RangedAttackType* attack, const ProjectileArgs& args);

    bool m_bloodyHead = false;
};

Enemy::Attacks Troll::GetAttacks() {
    Attacks attacks = {new MeleeAttackType(ButtRange, None)};
    for (const auto& row : Throws) {
        // The circle's radius is 0.4 of the sprite's width. The last argument, a gravity scale of
        // 0.5, holds only until OnProjectileCreate replaces it.
        std::unique_ptr<ProjectileDef> stone = std::make_unique<StoneProjectile>(
            "Troll/enemy_troll_stone.png", Hand, 0.4f, row.angle, row.speed, 10.0f, 0.5f);
        auto* attack = new RangedAttackType(this, stone, row.minRange, row.maxRange, row.category);
        attack->m_created.Subscribe<Troll, &Troll::OnProjectileCreate>(this);
        attacks.push_back(attack);
    }
    return attacks;
}

// He aims by the stone's weight: the farther the target, the lighter it is.
void Troll::OnProjectileCreate(RangedAttackType* attack, const ProjectileArgs& args) {
    b2Body* stone = args.projectile->entity->GetBody();
    if (!stone) return;
    const float distance = EnemyController::GetInstance()->GetDistance(this, args.attack->target).length();
    // The distance at which the formula below would reach zero gravity. The high throw gets the
    // smaller value and so loses weight sooner.
    const float weightlessAt = attack->GetAnimationCategory() == SpecialAttack1 ? 480 : 400;
    // A flat throw over 240 points gives 1 - 240 / 480 = 0.5. At 100 points the result of 0.79 is
    // cut to 0.7, and a high throw over 350 gives 0.125, which is raised to 0.2, so a stone always
    // keeps some fall.
    stone->SetGravityScale(std::clamp(1 - distance / weightlessAt, 0.2f, 0.7f));
}

std::shared_ptr<OverlaySettings> Troll::GetOverlays(CharacterOverlayType type) {
    std::shared_ptr<OverlaySettings> settings = StandardEnemy::GetOverlays(type);
    // The overlay is added to whatever the base supplies for this type; other types pass through
    // unchanged.
    if (type == CharacterOverlayType::BloodyHead)
        settings->AddOverlay(CoverHead("Troll/enemy_ogre_head_blood.png"));
    return settings;
}

void Troll::OnCharacterStartsAnimation(FTCCharacter* figure, const std::string& animation) {
    StandardEnemy::OnCharacterStartsAnimation(figure, animation);
    if (animation != FlatThrow && animation != HighThrow) return;
    // A figure without this part simply keeps its depths.
    if (FTCSprite* hand = figure->GetChildByName(Hand)) hand->setLocalZOrder(ThrowingHandDepth);
}

void Troll::OnCharacterUpdateToFrame(FTCCharacter* figure, int frame) {
    // The frame number alone isn't enough, since other clips reach frame 12 too, hence the check
    // of the clip's name. The flag is not cleared again in this class, so the overlay goes on once
    // per troll.
    if (m_bloodyHead || frame != BloodFrame || figure->m_config.name != HeadButt) return;
    // First: putting on an overlay shows this frame again.
    m_bloodyHead = true;
    ShowOverlay(CharacterOverlayType::BloodyHead);
}

bool Troll::Register() {
    // Static, so that the reference given to RegisterEnemy stays valid after the call. The clip
    // constants are shared with the callbacks above and ThrowRange with the throw table: an
    // attackRange of 350 is just where the longest throws end.
    static const EnemyKind kind = {
        .type = EnemyType::Troll,
        .alias = "troll",
        .groups = {"ranged", "large", "level2"},
        .objectType = "Enemy::Troll",
        .figure = "ogre",
        .settings = "troll",
        .size = {20, 60},
        .outfits = {"", "Troll/Outfit_01", "Troll/Outfit_02"},
        .chieftainFrame = "Troll/enemy_ogre_chieftain.png",
        .chieftainPart = "enemy_ogre_head",
        .attackRange = ThrowRange,
        .baseWalkSpeed = 3.3f,
        .walkSpeed = 3.8f,
        .animations = {{Stand, "ogre_battle_idle"},
                       {AnimationCategory::Move, "ogre_battle_walk"},
                       {SpecialAttack1, FlatThrow, 14},
                       {SpecialAttack2, HighThrow, 14},
                       {ZoneAttack2, HeadButt, 8, 40},
                       {Block, "ogre_battle_block"},
                       {Hit, "ogre_battle_hit"},
                       {HitMove, "ogre_battle_hit_move"},
                       {Dumping, "ogre_battle_dumping"},
                       {AnimationCategory::Ragdoll, "ogre_ragdoll"},
                       {StandUpBack, "minotaur_battle_standup_b"},
                       {StandUpFront, "minotaur_battle_standup_a"}},
        .zones = {{ZoneName::High, 1.5f, ZoneAttack1, "enemy_ogre_head"},
                  {ZoneName::Middle, 1.2f, ZoneAttack1, "enemy_ogre_torso"},
                  {ZoneName::Low, 1, ZoneAttack2, "enemy_ogre_ass"}},
        .ragdoll = {{ZoneName::High, "enemy_ogre_head", 2, 50, 0.2f, {1.5f, 0}, {3, 2}},
                    {ZoneName::Middle, "enemy_ogre_torso", 3, 50, 0.2f, {3, 0}, {6, 3}},
                    {ZoneName::Low, "enemy_ogre_thigh", 2, 50, 0.1f, {1, 1}, {3, 5}}},
        .hitSound = "electriceye_attack",
        .dieSound = "goblincarriage_suffer_03",
        .tauntSound = "troll_taunt",
    };
    return RegisterEnemy<Troll>(kind);
}
static const bool registered = Troll::Register();

}  // namespace game
