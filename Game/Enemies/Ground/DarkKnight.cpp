/*
 * Describes a slow melee enemy entirely by data. The constructor gives SwattingEnemy the sensor,
 * animation and push of the blow against a hero in the air, and Register supplies the record for
 * all the rest; the behaviour itself lies in the base classes.
 */
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Enemies/Ground/SwattingEnemy.h"

namespace game {

// The heavy guard of the city. His blows come slowly, but he cuts a leaping hero out of the air.
class DarkKnight : public SwattingEnemy {
public:
    DarkKnight(const EnemyKind& kind, std::unique_ptr<EnemyContext> context);
    static bool Register();
};

// The sensor is given by half its size, so it is 1.2 wide and 3 high. Before the tilt of 20 it
// spans -1.6 to -0.4 in x and 1.5 to 4.5 in y, and its mask names the hero alone. The swat's
// animation, darknight_battle_attack_c, is named only here and not in the record's animations, so
// a change to it belongs in this place.
DarkKnight::DarkKnight(const EnemyKind& kind, std::unique_ptr<EnemyContext> context)
    : SwattingEnemy(kind,
                    {.sensorHalfSize = {0.6f, 1.5f},
                     .sensorCentre = {-1, 3},
                     .sensorAngle = 20,
                     .sensorMask = CollisionCategory::Hero,
                     .fallHeight = 60,
                     .animation = "darknight_battle_attack_c",
                     .frame = 4,
                     .impulse = {2, 4}},
                    std::move(context)) {}

bool DarkKnight::Register() {
    using enum AnimationCategory;
    // Built at the first call and kept until the program ends, so a reference to it stays valid.
    // Zones name their attack by category: High and Middle share ZoneAttack1, which is
    // darknight_battle_attack_a, and Low has ZoneAttack2, which is darknight_battle_attack_b.
    static const EnemyKind kind = {
        .type = EnemyType::DarkKnight,
        .alias = "darkknight",
        .groups = {"melee", "large", "level3"},
        .environments = {EnvironmentIndex::City},
        .minDistance = 100,
        .objectType = "Enemy::DarkKnight",
        .figure = "darknight",
        .settings = "darknight",
        .size = {30, 70},
        .outfits = {"", "Outfit_01", "Outfit_02"},
        .weapons = {"", "Weapon_01", "Weapon_02"},
        .chieftainFrame = "enemy_darknight_chieftain.png",
        .chieftainPart = "enemy_darknight_head",
        .attackRange = 65,
        .baseWalkSpeed = 1.8f,
        .walkSpeed = 3.1f,
        .animations = {{Stand, "darknight_battle_idle"},
                       {Move, "darknight_battle_walk"},
                       {ZoneAttack1, "darknight_battle_attack_a", 38, 40},
                       {ZoneAttack2, "darknight_battle_attack_b", 43, 50},
                       {Block, "darknight_battle_block"},
                       {Hit, "darknight_battle_hit"},
                       {HitMove, "darknight_battle_hit_move"},
                       {Dumping, "darknight_battle_dumping"},
                       {Ragdoll, "darknight_ragdoll"},
                       {StandUpBack, "darknight_battle_standup_b"},
                       {StandUpFront, "darknight_battle_standup_a"}},
        .zones = {{ZoneName::High, 1.5f, ZoneAttack1, "enemy_darknight_head"},
                  {ZoneName::Middle, 1.2f, ZoneAttack1, "enemy_darknight_torso"},
                  {ZoneName::Low, 1, ZoneAttack2, "enemy_darknight_ass"}},
        .ragdoll = {{ZoneName::High, "enemy_darknight_head", 1, 30, 0.2f, {1.5f, 0}, {5, 2}},
                    {ZoneName::Middle, "enemy_darknight_torso", 1, 30, 0.2f, {3, 0}, {8, 3}},
                    {ZoneName::Low, "enemy_darknight_thigh", 1, 30, 0.1f, {1, 1}, {5, 5}}},
        .hitSound = "darkknight_hit",
        .dieSound = "darkknight_die",
        .tauntSound = "darkknight_taunt",
    };
    return RegisterEnemy<DarkKnight>(kind);
}
static const bool registered = DarkKnight::Register();

}  // namespace game
