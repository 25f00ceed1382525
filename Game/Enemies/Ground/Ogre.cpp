/*
 * Describes one enemy as data and enters him in the enemy registry. GetKind builds a single
 * EnemyKind on its first call, Register hands it to RegisterEnemy together with the class, and the
 * constant at the end sets this off during static initialisation. SkeletalOgre starts from a copy
 * of this description, so a change here reaches him too, wherever he doesn't set the field
 * himself.
 */
#include "Game/Enemies/Ground/Ogre.h"

namespace game {

using enum AnimationCategory;

const EnemyKind& Ogre::GetKind() {
    // The designated initialisers must keep the order in which EnemyKind declares its fields. One
    // that is left out, such as walkSpeed here, takes its default.
    static const EnemyKind kind = {
        .type = EnemyType::Ogre,
        .alias = "ogre",
        .groups = {"melee", "large", "level2"},
        .objectType = "Enemy::Ogre",
        .figure = "ogre",
        .settings = "ogre",
        .size = {30, 80},
        .outfits = {"", "Outfit_01", "Outfit_02"},
        .weapons = {"", "Weapon_01", "Weapon_02"},
        .chieftainFrame = "enemy_ogre_chieftain.png",
        .chieftainPart = "enemy_ogre_head",
        .attackRange = 70,
        .baseWalkSpeed = 3.3f,
        .animations = {{Stand, "ogre_battle_idle"},
                       {AnimationCategory::Move, "ogre_battle_walk"},
                       {ZoneAttack1, "ogre_battle_attack_a", 8, 40},
                       {ZoneAttack2, "ogre_battle_attack_b", 18, 30},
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
        .hitSound = "goblincarriage_suffer_02",
        .dieSound = "ogre_die",
        .tauntSound = "electriceye_feeler_die",
    };
    return kind;
}

bool Ogre::Register() {
    return RegisterEnemy<Ogre>(GetKind());
}
// Nothing reads this value. It is here because initialising it runs Register.
static const bool registered = Ogre::Register();

}  // namespace game
