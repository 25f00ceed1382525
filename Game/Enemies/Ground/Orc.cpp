/*
 * Describes a light melee enemy as data and registers him during static initialisation, through
 * GetKind, Register and the constant at the end. The description serves as raw material as well:
 * Skeleton copies the whole of it and then changes fields, while Zombie takes just the zones and
 * the ragdoll reactions. Whoever edits those lists changes three enemies at once.
 */
#include "Game/Enemies/Ground/Orc.h"

namespace game {

using enum AnimationCategory;

// A static inside a function is built on the first call. Skeleton and Zombie call this from their
// own static initialisers, whose order relative to this file's is not fixed, so a namespace-level
// constant might still be empty when they read it.
const EnemyKind& Orc::GetKind() {
    static const EnemyKind kind = {
        .type = EnemyType::Orc,
        .alias = "orc",
        .groups = {"melee", "small", "level1"},
        .objectType = "Enemy::Orc",
        .figure = "orc",
        .settings = "orc",
        .size = {20, 45},
        .outfits = {"", "Outfit_01", "Outfit_02"},
        .weapons = {"", "Sword_01", "Sword_02", "Sword_03"},
        .chieftainFrame = "enemy_orc_chieftain.png",
        .chieftainPart = "enemy_orc_head",
        .attackRange = 45,
        .baseWalkSpeed = 2,
        .walkSpeed = 2.5f,
        .animations = {{Stand, "orc_battle_idle"},
                       {AnimationCategory::Move, "orc_walk"},
                       {ZoneAttack1, "orc_battle_atack_a", 14, 40},
                       {ZoneAttack2, "orc_battle_atack_b", 8, 20},
                       {Block, "orc_battle_block"},
                       {Hit, "orc_battle_hitt"},
                       {HitMove, "orc_battle_hitt_move"},
                       {Dumping, "orc_battle_dumping"},
                       {AnimationCategory::Ragdoll, "orc_ragdoll"},
                       {StandUpBack, "orc_battle_standup_b"},
                       {StandUpFront, "orc_battle_standup_a"}},
        .zones = {{ZoneName::High, 1.5f, ZoneAttack1, "enemy_orc_head"},
                  {ZoneName::Middle, 1, ZoneAttack2, "enemy_orc_ass"},
                  {ZoneName::Low, 1, ZoneAttack3, "enemy_orc_ass"}},
        .ragdoll = {{ZoneName::High, "enemy_orc_head", 2, 80, 0.2f, {1.5f, 0}, {2, 0.5f}},
                    {ZoneName::Middle, "enemy_orc_torso", 3, 80, 0.2f, {3, 0}, {5, 2}},
                    {ZoneName::Low, "enemy_orc_thigh", 2, 80, 0.1f, {1, 1}, {2, 4}}},
        .hitSound = "orc_hit",
        .dieSound = "orc_die",
        .tauntSound = "orc_taunt",
    };
    return kind;
}

bool Orc::Register() {
    return RegisterEnemy<Orc>(GetKind());
}
static const bool registered = Orc::Register();

}  // namespace game
