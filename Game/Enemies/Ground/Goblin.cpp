/*
 * Builds a small enemy who throws spears and stabs, and who may wear a helmet. GetKind holds his
 * data, GetAttacks splits the distance between stab and spear, and CustomizeOutfit puts on the
 * helmet that GetOverlays draws by lot. The helmet and the chieftain's mark share the head, so
 * asking for the mark hides the helmet.
 */
#include "Game/Enemies/Ground/Goblin.h"

#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Enemies/EnemyAttackType.h"
#include "Game/Enemies/Projectile.h"

namespace game {

namespace {

constexpr float StabRange = 50;  // Points; from here on he throws.
constexpr int HelmetOverlay = 1;
// The empty name stands for a bare head, so one of the three entries gives no helmet.
const std::vector<std::string> Helmets = {"", "enemy_goblin_helmet_01.png", "enemy_goblin_helmet_02.png"};

}  // namespace

using enum AnimationCategory;

// The record is made at the first call and is the same object ever after. Being a function, it can
// be used during static initialisation, whatever the order of the files, and derived classes can
// reach it too.
const EnemyKind& Goblin::GetKind() {
    static const EnemyKind kind = {
        .type = EnemyType::Goblin,
        .alias = "goblin",
        .groups = {"small", "ranged", "level1"},
        .objectType = "Enemy::Goblin",
        .figure = "goblin",
        .settings = "goblin",
        .size = {20, 40},
        .outfits = {"", "Outfit_01", "Outfit_02"},
        .chieftainFrame = "enemy_goblin_chieftain.png",
        .chieftainPart = "enemy_goblin_head",
        .attackRange = 350,
        .baseWalkSpeed = 2,
        .walkSpeed = 3,
        .animations = {{Stand, "goblin_battle_idle"},
                       {AnimationCategory::Move, "goblin_battle_walk"},
                       {SpecialAttack1, "goblin_battle_attack_a", 8},
                       {ZoneAttack2, "goblin_battle_attack_b", 13, 25},
                       {Block, "goblin_battle_block"},
                       {Hit, "goblin_battle_hit"},
                       {HitMove, "goblin_battle_hit_move"},
                       {Dumping, "goblin_battle_dumping"},
                       {AnimationCategory::Ragdoll, "goblin_ragdoll"},
                       {StandUpBack, "goblin_battle_standup_b"},
                       {StandUpFront, "goblin_battle_standup_a"}},
        .zones = {{ZoneName::High, 1.5f, ZoneAttack1, "enemy_goblin_head"},
                  {ZoneName::Middle, 1, ZoneAttack2, "enemy_goblin_ass"},
                  {ZoneName::Low, 1, ZoneAttack3, "enemy_goblin_ass"}},
        // These joints hold for longer than he lies.
        .ragdoll = {{ZoneName::High, "enemy_goblin_head", 2, 0.1f, 70, {2.5f, 0}, {4, 0.5f}},
                    {ZoneName::Middle, "enemy_goblin_ass", 3, 0.2f, 50, {2, 0}, {4, 2}},
                    {ZoneName::Low, "enemy_goblin_thigh", 2, 0.1f, 70, {2, 3}, {4, 8}}},
        .hitSound = "goblin_hit",
        .dieSound = "goblin_die",
        .tauntSound = "goblin_taunt",
    };
    return kind;
}

// The stab reaches to StabRange and the spear takes over from there up to GetAttackRange, so there
// is no gap between them.
Enemy::Attacks Goblin::GetAttacks() {
    std::unique_ptr<ProjectileDef> spear = std::make_unique<SpearProjectile>(
        "enemy_goblin_spear.png", "enemy_goblin_spear", b2Vec2(0.3f, 0.3f), b2Vec2(-0.3f, 0), 180, 10, 0.02f);
    return {new MeleeAttackType(StabRange, AnimationCategory::None),
            new RangedAttackType(this, spear, StabRange, GetAttackRange(), SpecialAttack1)};
}

void Goblin::CustomizeOutfit(FTCCharacter* figure) {
    StandardEnemy::CustomizeOutfit(figure);
    figure->SetupOverlay(*GetOverlays(CharacterOverlayType::HeadOutfit));
}

std::shared_ptr<OverlaySettings> Goblin::GetOverlays(CharacterOverlayType type) {
    // The base class's settings are the start for every type; only the head outfit is filled in
    // further below. Asking for the chieftain's mark also changes the figure, so this is no mere
    // getter.
    std::shared_ptr<OverlaySettings> settings = StandardEnemy::GetOverlays(type);
    // The mark takes the helmet's place.
    if (type == CharacterOverlayType::Chieftain) m_figure->ShowOverlay(HelmetOverlay, false);
    if (type != CharacterOverlayType::HeadOutfit) return settings;

    // The id must be the one that ShowOverlay is given above, or the mark could not hide the
    // helmet.
    settings->id = HelmetOverlay;
    OverlayInfo helmet;
    helmet.part = "enemy_goblin_head";
    // Drawn on each call, so a new outfit may bring another helmet. With the empty name no overlay
    // is added, but the settings still go back with their id.
    helmet.frameName = ArrayUtils::GetRandom(Helmets);
    helmet.followDepth = helmet.scaleToPart = true;
    if (!helmet.frameName.empty()) settings->AddOverlay(helmet);
    return settings;
}

void Goblin::ValidateBones(const RagdollFlags::Set&, RagdollDef&) {
    // No bone is removed here. The call serves as the moment to change his outfit for the fall,
    // and both parameters go unused.
    SafeOutfitChange("Ragdoll");
}

bool Goblin::Register() {
    return RegisterEnemy<Goblin>(GetKind());
}
static const bool registered = Goblin::Register();

}  // namespace game
