/*
 * Turns a character's settings into flat lists of bones and joints. Each bone takes the parts that
 * hang on it with no other bone between, and gets a joint to the nearest bone above it. The
 * remaining methods edit these lists by name before a ragdoll is built from them.
 */
#include "Game/Characters/Ragdoll/RagdollDef.h"

#include <algorithm>

namespace game {

RagdollDef::RagdollDef(const FTCSettings& settings) {
    for (const auto& [name, bone] : settings.bones) {
        BoneDef definition{name, bone.scale, bone.offset, bone.density, {}, name == settings.root};
        FindBoundFragments(name, settings, definition.fragments);
        bones.push_back(std::move(definition));
        // A bone with no bone above it gets no joint.
        const std::string parent = GetParent(name, settings);
        if (!parent.empty())
            joints.push_back({parent, name, bone.upperAngle, bone.lowerAngle, bone.torque, bone.flags});
    }
}

// Goes down the hierarchy and stops at each bone. If a hand is a bone below an arm, the arm gets
// neither the hand nor its fingers; the hand's own call collects those.
void RagdollDef::FindBoundFragments(const std::string& part, const FTCSettings& settings,
                                    std::vector<std::string>& out) {
    auto found = settings.hierarchy.find(part);
    if (found == settings.hierarchy.end()) return;
    for (const std::string& child : found->second) {
        // A bone takes what hangs on it along. A part that is listed twice is a circle in the file.
        if (settings.bones.contains(child) || std::find(out.begin(), out.end(), child) != out.end()) continue;
        out.push_back(child);
        FindBoundFragments(child, settings, out);
    }
}

// Climbs over parts that are no bones. In a circle of two such parts the table has 2 entries, so
// after 3 steps the answer is empty.
std::string RagdollDef::GetParent(const std::string& part, const FTCSettings& settings) {
    std::string name = part;
    // No chain is longer than the table, unless it is a circle.
    for (size_t i = 0; i <= settings.parents.size(); ++i) {
        auto found = settings.parents.find(name);
        if (found == settings.parents.end()) break;
        if (settings.bones.contains(found->second)) return found->second;
        name = found->second;
    }
    return "";
}

void RagdollDef::BoneDef::RemoveBoundFragment(const std::string& part) {
    auto found = std::find(fragments.begin(), fragments.end(), part);
    if (found != fragments.end()) fragments.erase(found);
}

void RagdollDef::AddBoundFragment(const std::string& bone, const std::string& part) {
    for (BoneDef& definition : bones)
        if (definition.name == bone) definition.fragments.push_back(part);
}

void RagdollDef::RemoveBoundFragment(const std::string& bone, const std::string& part) {
    for (BoneDef& definition : bones)
        if (definition.name == bone) definition.RemoveBoundFragment(part);
}

void RagdollDef::RemoveJoint(const std::string& childBone) {
    auto found = std::find_if(joints.begin(), joints.end(),
                              [&](const JointDef& joint) { return joint.child == childBone; });
    if (found != joints.end()) joints.erase(found);
}

void RagdollDef::RemoveBone(const std::string& bone) {
    // Only the joint to the bone above goes. Joints that name this bone as their parent stay in
    // the list, and Ragdoll::AddJoint skips them.
    RemoveJoint(bone);
    auto found =
        std::find_if(bones.begin(), bones.end(), [&](const BoneDef& entry) { return entry.name == bone; });
    if (found != bones.end()) bones.erase(found);
}

}  // namespace game
