/*
 * Configures a heavy melee enemy on top of SwattingEnemy. The constructor supplies the data of the
 * swat, and the base class does the sensing, timing and striking. What is added here is a longer
 * fall for the hero after one of the two zone attacks and a sound for the ordinary blows. Register
 * builds the EnemyKind, which borrows the ogre's figure and several of his clips, and runs during
 * static initialisation.
 */
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Enemies/Ground/SwattingEnemy.h"

namespace game {

// The brute of the cave. His blow at the body fells the hero, and he bats him back out of a leap.
class Yeti : public SwattingEnemy {
public:
    Yeti(const EnemyKind& kind, std::unique_ptr<EnemyContext> context);
    static bool Register();

    void OnAttack(const AttackDataPtr& attack) override;
    // The swat doesn't sound like this: SwattingEnemy calls Enemy::OnAttackSound by its qualified
    // name, which bypasses the override.
    void OnAttackSound(EnemyAttackType*) override { SoundManager::GetInstance()->Play("yeti_zombie_attack"); }
};

// The box reaches from 1.3 to 0.3 units left of his feet and from 1.3 to 4.3 above them. A falling
// hero must be more than 80 points up to provoke him. The impulse's x is used as -16 if the hero
// is on the right when struck, and as +16 otherwise.
Yeti::Yeti(const EnemyKind& kind, std::unique_ptr<EnemyContext> context)
    : SwattingEnemy(kind,
                    {.sensorHalfSize = {0.5f, 1.5f},
                     .sensorCentre = {-0.8f, 2.8f},
                     .sensorMask = CollisionCategory::Hero | CollisionCategory::Enemy,
                     .fallHeight = 80,
                     .animation = "yeti_battle_attack_c",
                     .frame = 5,
                     .impulse = {-16, 0}},
                    std::move(context)) {}

void Yeti::OnAttack(const AttackDataPtr& attack) {
    SwattingEnemy::OnAttack(attack);
    // Comes after the base call, so this value is the one that stands. An attack may carry no
    // zone, hence the null check. In the table below only the Low zone uses ZoneAttack2.
    if (attack->zone && attack->zone->category == AnimationCategory::ZoneAttack2) attack->ragdollTime = 0.5f;
}

bool Yeti::Register() {
    using enum AnimationCategory;
    // The swat's clip, yeti_battle_attack_c, isn't listed among the animations because StartSwat
    // plays it directly by name.
    static const EnemyKind kind = {
        .type = EnemyType::Yeti,
        .alias = "yeti",
        .groups = {"melee", "large", "level3"},
        .environments = {EnvironmentIndex::Cave},
        .minDistance = 100,
        .objectType = "Enemy::Yeti",
        .figure = "ogre",
        .settings = "yeti",
        .size = {25, 85},
        .outfits = {"", "Yeti/Outfit_01", "Yeti/Outfit_02"},
        .chieftainFrame = "Yeti/enemy_ogre_chieftain.png",
        .chieftainPart = "enemy_ogre_head",
        .attackRange = 60,
        .baseWalkSpeed = 3.1f,
        .animations = {{Stand, "yeti_battle_idle"},
                       {Move, "yeti_battle_walk"},
                       {ZoneAttack1, "yeti_battle_attack_a", 23, 45},
                       {ZoneAttack2, "yeti_battle_attack_b", 25, 40},
                       {Block, "yeti_battle_block"},
                       {Hit, "ogre_battle_hit"},
                       {HitMove, "ogre_battle_hit_move"},
                       {Dumping, "yeti_battle_dumping"},
                       {Ragdoll, "ogre_ragdoll"},
                       {StandUpBack, "minotaur_battle_standup_b"},
                       {StandUpFront, "minotaur_battle_standup_a"}},
        .zones = {{ZoneName::High, 1, ZoneAttack1, "enemy_ogre_head"},
                  {ZoneName::Middle, 1, ZoneAttack1, "enemy_ogre_torso"},
                  {ZoneName::Low, 1, ZoneAttack2, "enemy_ogre_ass"}},
        .ragdoll = {{ZoneName::High, "enemy_ogre_head", 4, 50, 0.2f, {1.5f, 0}, {2, 0.5f}},
                    {ZoneName::Middle, "enemy_ogre_torso", 5, 50, 0.2f, {3, 0}, {5, 2}},
                    {ZoneName::Low, "enemy_ogre_thigh", 4, 50, 0.1f, {1, 1}, {2, 4}}},
        .hitSound = "yeti_hit",
        .dieSound = "yeti_die",
        .tauntSound = "yeti_taunt",
    };
    return RegisterEnemy<Yeti>(kind);
}
static const bool registered = Yeti::Register();

}  // namespace game
