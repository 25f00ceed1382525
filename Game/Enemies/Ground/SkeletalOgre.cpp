/*
 * Derives a bony variant from the ogre by copying his EnemyKind and overwriting what differs. What
 * isn't touched, such as the figure, size, clips, zones and attack range, stays the ogre's. The
 * class adds no behaviour; it gives RegisterEnemy a type of its own to go with the altered
 * description.
 */
#include "Game/Enemies/Ground/Ogre.h"

namespace game {

// An ogre without flesh: he moves like one, but comes apart more easily.
class SkeletalOgre : public Ogre {
public:
    using Ogre::Ogre;
    static bool Register();

private:
    static const EnemyKind& GetKind();
};

const EnemyKind& SkeletalOgre::GetKind() {
    // The lambda runs once and lets the copy be edited before it becomes const.
    static const EnemyKind kind = [] {
        EnemyKind bones = Ogre::GetKind();
        bones.type = EnemyType::SkeletalOgre;
        bones.alias = "skeletalogre";
        bones.objectType = "Enemy::SkeletalOgre";
        bones.settings = "skeletalogre";
        bones.outfits = {"", "SkeletalOgre/Outfit_01", "SkeletalOgre/Outfit_02"};
        // Appended to the ogre's list, which makes four entries, whereas outfits above is replaced
        // outright.
        bones.weapons.push_back("Weapon_03");
        bones.chieftainFrame = "Skeleton_ogre/enemy_ogre_chieftain.png";
        bones.ragdoll = {{ZoneName::High, "enemy_ogre_head", 4, 50, 0.2f, {1.5f, 0}, {2, 0.5f}},
                         {ZoneName::Middle, "enemy_ogre_torso", 5, 50, 0.2f, {3, 0}, {5, 2}},
                         {ZoneName::Low, "enemy_ogre_thigh", 4, 50, 0.1f, {1, 1}, {2, 4}}};
        bones.hitSound = "goblincarriage_suffer_01";
        bones.dieSound = "electriceye_hit";
        bones.tauntSound = "electriceye_die";
        return bones;
    }();
    return kind;
}

bool SkeletalOgre::Register() {
    return RegisterEnemy<SkeletalOgre>(GetKind());
}
static const bool registered = SkeletalOgre::Register();

}  // namespace game
