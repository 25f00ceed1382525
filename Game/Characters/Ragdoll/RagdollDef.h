#pragma once

#include <bitset>
#include <string>
#include <vector>

#include "Engine/Base/Geometry.h"
#include "Game/Characters/Animation/FTCSettings.h"

namespace game {

// Why a ragdoll is built.
struct RagdollFlags {
    enum : size_t {
        Death = 1,  // Weak joints break, and the body fades when it has come to rest.
        Hit = 2,
        Drag = 3,  // The torso follows the finger.
    };
    using Set = std::bitset<4>;
};

// The bones and joints of a ragdoll. Each build starts from a copy that the character may change
// (CharacterBase::ValidateBones).
struct RagdollDef {
    struct BoneDef {
        std::string name;  // Of the part.
        engine::Vec2 scale, offset;
        float density = 0;
        std::vector<std::string> fragments;  // Parts that move with this bone.
        bool isRoot = false;                 // The torso.

        void RemoveBoundFragment(const std::string& part);
    };
    struct JointDef {
        std::string parent, child;
        float upperAngle = 0, lowerAngle = 0;  // Radians.
        float torque = 0;                      // Friction.
        FTCSettings::Flags flags;
    };

    RagdollDef() = default;
    explicit RagdollDef(const FTCSettings& settings);

    // The parts below a part that are no bones and hang on no other bone.
    static void FindBoundFragments(const std::string& part, const FTCSettings& settings,
                                   std::vector<std::string>& out);
    // The nearest bone above a part; empty when there is none.
    static std::string GetParent(const std::string& part, const FTCSettings& settings);

    // Names that are not there change nothing.
    void AddBoundFragment(const std::string& bone, const std::string& part);
    void RemoveBoundFragment(const std::string& bone, const std::string& part);
    // The bone falls freely from then on.
    void RemoveJoint(const std::string& childBone);
    // With its joint. Its part is hidden while the ragdoll runs, unless it is bound to another bone. Bones
    // that hung on it need RemoveJoint.
    void RemoveBone(const std::string& bone);

    std::vector<BoneDef> bones;
    std::vector<JointDef> joints;
};

}  // namespace game
