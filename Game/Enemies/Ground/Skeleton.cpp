/*
 * Turns the orc's description into a second enemy: GetKind copies it, changes the identity, looks,
 * sounds and ragdoll reactions, and Register enters the result under this class. Clips, zones,
 * weapons and speeds remain the orc's.
 */
#include "Game/Enemies/Ground/Orc.h"

namespace game {

// An orc without flesh: he moves like one, but comes apart more easily.
class Skeleton : public Orc {
public:
    using Orc::Orc;
    static bool Register();

private:
    static const EnemyKind& GetKind();
};

const EnemyKind& Skeleton::GetKind() {
    static const EnemyKind kind = [] {
        EnemyKind skeleton = Orc::GetKind();
        skeleton.type = EnemyType::Skeleton;
        skeleton.alias = "skeleton";
        skeleton.objectType = "Enemy::Skeleton";
        skeleton.settings = "skeleton";
        skeleton.outfits = {"", "Skeleton/Outfit_01", "Skeleton/Outfit_02"};
        skeleton.chieftainFrame = "Skeleton/enemy_orc_chieftain.png";
        // The reference matters, for a plain loop variable would change only temporary copies.
        // Joints are raised relative to the orc's values and so follow later changes to them;
        // strength is fixed at 50.
        for (RagdollReaction& reaction : skeleton.ragdoll) {
            reaction.joints += 2;
            reaction.strength = 50;
        }
        skeleton.hitSound = "skeleton_hit";
        skeleton.dieSound = "skeleton_die";
        skeleton.tauntSound = "skeleton_taunt";
        return skeleton;
    }();
    return kind;
}

bool Skeleton::Register() {
    return RegisterEnemy<Skeleton>(GetKind());
}
static const bool registered = Skeleton::Register();

}  // namespace game
