/*
 * Turns a character's bones file into one shared settings object and caches it by name. Load
 * stores the object first, then passes each known section under the root element to its reader, in
 * the order in which Foreach visits them. That order matters: a template in the config section is
 * copied over what earlier sections have read, and a bone without a density of its own takes the
 * one known at that moment. Entries are read through callbacks, and a throw inside one costs that
 * entry and leaves a note in the log.
 */
#include "Game/Characters/Animation/FTCSettings.h"

#include <tinyxml2.h>

#include <stdexcept>
#include <string_view>

#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Core/Utils/ValueUtils.h"
#include "Game/Core/Utils/XmlUtils.h"

namespace game {

namespace {

float ToFloat(const std::string& text) {
    float value;
    from_string(value, text);
    return value;
}

// A value that is no number leaves the field alone.
void ReadFloat(const std::string& text, float& field) {
    float value;
    if (from_string(value, text)) field = value;
}

// Unknown names are skipped, and the bone keeps its other flags. Last is the size of the bitset
// and has no bit of its own; naming it throws, which drops the whole bone.
FTCSettings::Flags ParseFlags(const std::string& text) {
    FTCSettings::Flags flags;
    for (const std::string& name : StringUtils::Split(text, ",")) {
        const BoneFlags::Enum flag = EnumNames<BoneFlags::Enum>().FromString(name, BoneFlags::Unknown);
        if (flag == BoneFlags::Unknown) continue;
        if (flag == BoneFlags::Last) throw std::out_of_range("bitset set argument out of range");
        flags.set(flag);
    }
    return flags;
}

// Nothing is rolled back: what the reader stored before the throw stays. A reader should therefore
// convert first and store last, as ParseBone does.
void ReadOrLeaveOut(const std::string& key, const std::function<void()>& read) {
    try {
        read();
    } catch (...) {
        engine::logOnce("A bones file has a malformed value for %s", key.c_str());
    }
}

}  // namespace

std::map<std::string, FTCSettings::Ptr> FTCSettings::m_cache;

// A type missing from the table leaves limits and torque as they were. A knee gets about -2.62 to
// -0.52 radians; a neck also replaces the file's torque with 1, so the torque must be read before
// this call.
void FTCSettings::BoneDef::SetupAngles(JointType type) {
    static constexpr struct {
        JointType type;
        float lower, upper;  // Degrees.
        float torque;        // 0: that of the file.
    } Joints[] = {
        {JointType::Elbow, 20, 150, 0}, {JointType::Knee, -150, -30, 0},    {JointType::Neck, -30, 30, 1},
        {JointType::Hip, -1, 100, 0},   {JointType::Shoulder, -60, 100, 0}, {JointType::Fixed, 0, 0, 10},
        {JointType::Tail, -20, 20, 0},  {JointType::Ankle, -30, 30, 0},
    };
    for (const auto& joint : Joints) {
        if (joint.type != type) continue;
        lowerAngle = ScreenUtils::degToRad(joint.lower);
        upperAngle = ScreenUtils::degToRad(joint.upper);
        if (joint.torque > 0) torque = joint.torque;
    }
}

FTCSettings::Ptr FTCSettings::Load(const std::string& name) {
    if (auto found = m_cache.find(name); found != m_cache.end()) return found->second;
    // Stored before it is read: templates may lead back here.
    const Ptr settings = m_cache[name] = std::make_shared<FTCSettings>();

    tinyxml2::XMLDocument document;
    // A file that does not parse, or has another root than "bones", leaves the defaults. They are
    // cached already, so later calls get them without another try.
    if (!XmlUtils::Parse(document, engine::Files::getInstance().read(name + "_bones.xml"))) return settings;
    const tinyxml2::XMLElement* root = document.FirstChildElement();
    if (!root || root->Name() != std::string_view("bones")) return settings;

    static constexpr struct {
        std::string_view name;
        void (*parse)(const Ptr&, const tinyxml2::XMLElement*);
    } Readers[] = {
        {"config", &ParseConfig},       {"anchors", &ParseAnchors}, {"skeleton", &ParseHiearchy},
        {"nonscaled", &ParseNonScaled}, {"colors", &ParseColors},
    };
    XmlUtils::Foreach(root, [&](const tinyxml2::XMLElement* element) {
        for (const auto& reader : Readers)
            if (element->Name() == reader.name) reader.parse(settings, element);
    });
    return settings;
}

void FTCSettings::Clone(const Ptr& target) const {
    target->ragdoll = ragdoll;
    target->outfit = outfit;
    target->scale = scale;
    target->pivot = pivot;
    target->root = root;
    target->weapon = weapon;
    // A template that names itself loses its tables.
    if (target.get() == this) {
        target->anchors.clear();
        target->colors.clear();
        target->nonScaled.clear();
        target->bones.clear();
        target->parents.clear();
        target->hierarchy.clear();
        return;
    }
    target->anchors = anchors;
    target->colors = colors;
    target->nonScaled = nonScaled;
    target->bones = bones;
    target->parents = parents;
    target->hierarchy = hierarchy;
}

void FTCSettings::ParseDic(const std::string& name, const tinyxml2::XMLElement* parent,
                           const std::function<void(const std::string&, const std::string&)>& add) {
    XmlUtils::Foreach(parent, [&](const tinyxml2::XMLElement* element) {
        if (element->Name() != name) return;
        const std::string key = XmlUtils::GetElementAttr(element, "key");
        // Each entry is guarded by itself, so a malformed one does not keep its siblings from
        // being read.
        if (!key.empty()) ReadOrLeaveOut(key, [&] { add(key, XmlUtils::GetElementAttr(element, "value")); });
    });
}

void FTCSettings::ParseConfig(const Ptr& settings, const tinyxml2::XMLElement* element) {
    // The template first: the element's own values are laid over it, wherever it stands among them.
    ParseDic("add", element, [&](const std::string& key, const std::string& value) {
        // When two templates name each other, Load returns settings that are still being read, and
        // Clone copies what they hold so far.
        if (key == "template") Load(value)->Clone(settings);
    });
    ParseDic("add", element, [&](const std::string& key, const std::string& value) {
        if (key == "ragdoll") settings->ragdoll = value;
        if (key == "pivot") settings->pivot = PointUtils::FromString(value);
        if (key == "root") settings->root = value;
        if (key == "weapon") settings->weapon = value;
        if (key == "outfit") settings->outfit = value;
        if (key == "scale") ReadFloat(value, settings->scale);
        if (key == "density") ReadFloat(value, settings->density);
    });
}

void FTCSettings::ParseAnchors(const Ptr& settings, const tinyxml2::XMLElement* element) {
    ParseDic("anchor", element, [&](const std::string& key, const std::string& value) {
        settings->anchors[key] = PointUtils::FromString(value);
    });
}

void FTCSettings::ParseHiearchy(const Ptr& settings, const tinyxml2::XMLElement* element) {
    XmlUtils::Foreach(element, [&](const tinyxml2::XMLElement* bone) {
        if (bone->Name() != std::string_view("bone")) return;
        const std::string key = XmlUtils::GetElementAttr(bone, "key");
        // A bone whose definition fails still takes its place in the hierarchy below.
        ReadOrLeaveOut(key, [&] { ParseBone(settings, bone); });
        std::vector<std::string>& children = settings->hierarchy[key];
        // The file's list of children replaces the one that a template brought; it does not add to
        // it.
        children.clear();
        if (key.empty()) return;
        XmlUtils::Foreach(bone, [&](const tinyxml2::XMLElement* child) {
            const std::string childKey = XmlUtils::GetElementAttr(child, "key");
            if (childKey.empty()) return;
            children.push_back(childKey);
            settings->parents[childKey] = key;
        });
    });
}

// Adds the physical definition of a part. An element without a type gets none and serves the
// hierarchy alone.
void FTCSettings::ParseBone(const Ptr& settings, const tinyxml2::XMLElement* element) {
    const std::string type = XmlUtils::GetElementAttr(element, "type");
    if (type.empty()) return;

    BoneDef bone;
    bone.scale = PointUtils::FromString(XmlUtils::GetElementAttr(element, "scale"));
    if (bone.scale.x < 0 || bone.scale.y < 0) throw std::out_of_range("negative scale");
    bone.offset = PointUtils::FromString(XmlUtils::GetElementAttr(element, "offset"));
    bone.torque = ToFloat(XmlUtils::GetElementAttr(element, "torque"));
    bone.density = ToFloat(XmlUtils::GetElementAttr(element, "density"));
    bone.flags = ParseFlags(XmlUtils::GetElementAttr(element, "flags"));
    // Written as a negation so that NaN takes the default too, like zero and negative numbers.
    if (!(bone.density > 0)) bone.density = settings->density;

    const JointType joint = EnumNames<JointType>().FromString(type, JointType::None);
    if (joint != JointType::None) {
        bone.SetupAngles(joint);
    } else {
        // Here the type holds the two limits themselves, lower then upper. They are stored
        // unconverted and so must be in radians, unlike the degrees in the table of SetupAngles.
        const engine::Vec2 limits = PointUtils::FromString(type);
        bone.lowerAngle = limits.x;
        bone.upperAngle = limits.y;
    }
    // emplace keeps an entry that is already there, so a bone copied from a template stays as the
    // template has it.
    settings->bones.emplace(XmlUtils::GetElementAttr(element, "key"), bone);
}

void FTCSettings::ParseNonScaled(const Ptr& settings, const tinyxml2::XMLElement* element) {
    ParseDic("bone", element,
             [&](const std::string& key, const std::string&) { settings->nonScaled.push_back(key); });
}

void FTCSettings::ParseColors(const Ptr& settings, const tinyxml2::XMLElement* element) {
    ParseDic("bone", element, [&](const std::string& key, const std::string& value) {
        settings->colors[key] = Color3BUtils::FromString(value);
    });
}

}  // namespace game
