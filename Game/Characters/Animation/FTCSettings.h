#pragma once

#include <bitset>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "Engine/Base/Color.h"
#include "Engine/Base/Geometry.h"
#include "Game/Core/Utils/GameTypes.h"

namespace tinyxml2 {
class XMLElement;
}

namespace game {

// What a character's figure has beside its animations: scale, joints, colours, the weapon, and the bones of
// its ragdoll. Read from "NAME_bones.xml" in the root of a search path. Shared; nobody changes it after
// loading.
class FTCSettings {
public:
    using Ptr = std::shared_ptr<FTCSettings>;
    using Flags = std::bitset<size_t(BoneFlags::Last)>;

    // One physical bone.
    struct BoneDef {
        Flags flags;
        engine::Vec2 offset;                   // From the middle of the part, in points.
        engine::Vec2 scale;                    // Of the bone's box, against the part's size.
        float lowerAngle = 0, upperAngle = 0;  // Radians; limits of the joint to the parent.
        float torque = 0;                      // Friction of that joint.
        float density = 0;

        // The limits of a joint of this kind; necks and fixed joints also get their own friction.
        void SetupAngles(JointType type);
    };

    explicit FTCSettings(const std::string& outfit = "") : outfit(outfit) {}

    // The settings of a character, read once. Defaults when there is no file.
    static Ptr Load(const std::string& name);
    // Makes the target a copy, except for its density: the base of templates.
    void Clone(const Ptr& target) const;

    float scale = 1;
    float density = 1;    // For bones that name none.
    std::string outfit;   // Folder of the parts' frames.
    std::string ragdoll;  // The animation whose first frame is the pose in which the joints are given.
    engine::Vec2 pivot;
    std::unordered_map<std::string, engine::Vec2> anchors;
    std::string root;    // Part; the torso of the ragdoll.
    std::string weapon;  // Part; empty for those who fight without.
    std::unordered_map<std::string, std::vector<std::string>> hierarchy;  // Part to its children.
    std::map<std::string, BoneDef> bones;
    std::unordered_map<std::string, std::string> parents;
    std::unordered_map<std::string, engine::Color3B> colors;
    std::vector<std::string> nonScaled;

private:
    // Calls back with the attributes "key" and "value" of each child of that name, but for empty keys.
    static void ParseDic(const std::string& name, const tinyxml2::XMLElement* parent,
                         const std::function<void(const std::string& key, const std::string& value)>& add);
    static void ParseConfig(const Ptr& settings, const tinyxml2::XMLElement* element);
    static void ParseAnchors(const Ptr& settings, const tinyxml2::XMLElement* element);
    static void ParseHiearchy(const Ptr& settings, const tinyxml2::XMLElement* element);
    static void ParseBone(const Ptr& settings, const tinyxml2::XMLElement* element);
    static void ParseNonScaled(const Ptr& settings, const tinyxml2::XMLElement* element);
    static void ParseColors(const Ptr& settings, const tinyxml2::XMLElement* element);

    static std::map<std::string, Ptr> m_cache;
};

}  // namespace game
