/*
 * Checks how a figure's settings are read from XML and how a ragdoll definition is derived from
 * such settings. The loading tests write files named after the settings, with "_bones.xml"
 * appended, and then ask for them by the bare name. Because loaded settings stay cached under that
 * name, a file has to be written before the first load of its name. The last test fills the
 * settings by hand and needs no folder, so it does without the fixture.
 */
#include <stdexcept>

#include "Game/Characters/Animation/FTCSettings.h"
#include "Game/Characters/Ragdoll/RagdollDef.h"
#include "Tests/Game/Characters/Animation/FigureFiles.h"

using namespace game;

using FTCSettingsTest = FigureFiles;

// Settings are kept by name for the whole process, so each test names its own.

TEST_F(FTCSettingsTest, BonesHaveTheLimitsOfTheirJoint) {
    Write("joints_bones.xml",
          "<bones><skeleton>"
          "<bone key='a' type='knee' torque='3'/><bone key='b' type='neck' torque='3'/>"
          "<bone key='c' type='{-0.5,0.25}' density='4' flags='breakondead,'/><bone key='a' type='fixed'/>"
          "<bone key='d'><bone key='a'/></bone>"
          "</skeleton><config><add key='density' value='7'/></config></bones>");
    const FTCSettings& settings = *FTCSettings::Load("joints");
    // Of the elements above, the second "a" and the typeless "d" add no bone, which leaves "a",
    // "b" and "c".
    EXPECT_EQ(settings.bones.size(), 3u);
    // The limits of a named joint are degrees turned into radians. They are still the knee's here,
    // so the later "a" of type "fixed" has not replaced the first.
    EXPECT_FLOAT_EQ(settings.bones.at("a").lowerAngle, engine::toRadians(-150));
    EXPECT_FLOAT_EQ(settings.bones.at("a").upperAngle, engine::toRadians(-30));
    EXPECT_EQ(settings.bones.at("a").torque, 3);
    EXPECT_EQ(settings.bones.at("a").density, 1);  // Read before the default was changed.
    // The neck keeps a torque of 1 although its element asks for 3, while the knee took its 3.
    EXPECT_EQ(settings.bones.at("b").torque, 1);
    // A pair in place of a joint name gives the limits directly, with no conversion from degrees.
    EXPECT_EQ(settings.bones.at("c").lowerAngle, -0.5f);
    EXPECT_EQ(settings.bones.at("c").density, 4);
    // The trailing comma in the flags does no harm.
    EXPECT_TRUE(settings.bones.at("c").flags[BoneFlags::BreakOnDead]);
    // Nesting alone makes a parent: "d" is no bone itself, yet "a" stands inside it.
    EXPECT_EQ(settings.parents.at("a"), "d");
    // The second load hands out the same object, so a file rewritten in between would go
    // unnoticed.
    EXPECT_EQ(FTCSettings::Load("joints").get(), &settings);
}

TEST_F(FTCSettingsTest, WhatIsMalformedIsLeftOut) {
    // One attribute is spoilt in each of the first three bones: a negative scale, an offset that
    // is no pair and an unknown joint. That costs the whole bone, not just the attribute. The bad
    // pivot, by contrast, does not keep the weapon after it from being read.
    Write("malformed_bones.xml",
          "<bones><config><add key='pivot' value='7'/><add key='weapon' value='axe'/></config><skeleton>"
          "<bone key='a' type='knee' scale='{-1,1}'/><bone key='b' type='knee' offset='x'/>"
          "<bone key='c' type='kne'/><bone key='d' type='knee'/></skeleton></bones>");
    const FTCSettings& settings = *FTCSettings::Load("malformed");
    EXPECT_EQ(settings.weapon, "axe");
    ASSERT_EQ(settings.bones.size(), 1u);
    EXPECT_TRUE(settings.bones.contains("d"));
}

TEST_F(FTCSettingsTest, ATemplateLiesUnderTheOwnValues) {
    Write("base_bones.xml",
          "<bones><config><add key='scale' value='2'/><add key='density' value='9'/><add key='weapon' "
          "value='axe'/>"
          "</config><anchors><anchor key='arm' value='{1,2}'/></anchors></bones>");
    Write("kind_bones.xml",
          "<bones><config><add key='scale' value='3'/><add key='template' value='base'/></config>"
          "<colors><bone key='arm' value='10,20,300'/></colors></bones>");
    const FTCSettings& settings = *FTCSettings::Load("kind");
    // The template is named after the own scale, yet the own 3 stays and the template's 2 does not
    // cover it.
    EXPECT_EQ(settings.scale, 3);
    // Density is not handed down: the template says 9, but the default of 1 remains.
    EXPECT_EQ(settings.density, 1);
    EXPECT_EQ(settings.weapon, "axe");
    EXPECT_EQ(settings.anchors.at("arm"), engine::Vec2(1, 2));
    // Colour parts are cut to a byte, so 300 comes out as 44.
    EXPECT_EQ(settings.colors.at("arm"), (engine::Color3B{10, 20, 300 - 256}));
}

TEST_F(FTCSettingsTest, TemplatesInACircleEnd) {
    Write("left_bones.xml", "<bones><config><add key='template' value='right'/></config></bones>");
    Write(
        "right_bones.xml",
        "<bones><config><add key='template' value='left'/><add key='root' value='torso'/></config></bones>");
    // "left" builds on "right", which builds on "left" again. Loading has to end and still bring
    // over the root that "right" names.
    EXPECT_EQ(FTCSettings::Load("left")->root, "torso");
    // A name without a file gives usable default settings, not a null pointer.
    EXPECT_EQ(FTCSettings::Load("nobody")->scale, 1);
}

// torso > belt > thigh, torso > upper arm > forearm > hand > ring; belt, hand and ring are no bones.
TEST(RagdollDefTest, PartsWithoutABodyHangOnTheNextBone) {
    FTCSettings settings;
    settings.root = "torso";
    // Subscripting the map is enough to create a bone with default values.
    for (const char* bone : {"torso", "thigh", "upper_arm", "forearm"}) settings.bones[bone];
    const std::pair<const char*, std::vector<std::string>> hierarchy[] = {
        {"torso", {"belt", "upper_arm"}},
        {"belt", {"thigh"}},
        {"upper_arm", {"forearm"}},
        {"forearm", {"hand"}},
        {"hand", {"ring"}},
    };
    for (const auto& [part, children] : hierarchy) {
        // The two maps describe the same tree from both ends, so they are filled together and must
        // agree.
        settings.hierarchy[part] = children;
        for (const std::string& child : children) settings.parents[child] = part;
    }

    RagdollDef definition(settings);
    std::map<std::string, std::vector<std::string>> fragments;
    for (const auto& bone : definition.bones) {
        fragments[bone.name] = bone.fragments;
        EXPECT_EQ(bone.isRoot, bone.name == "torso");
    }
    EXPECT_EQ(fragments["torso"], std::vector<std::string>{"belt"});
    EXPECT_EQ(fragments["forearm"], (std::vector<std::string>{"hand", "ring"}));
    std::map<std::string, std::string> joints;
    for (const auto& joint : definition.joints) joints[joint.child] = joint.parent;
    // The thigh's parent is the belt, which has no body, so its joint goes one step further up to
    // the torso.
    EXPECT_EQ(joints, (std::map<std::string, std::string>{
                          {"thigh", "torso"}, {"upper_arm", "torso"}, {"forearm", "upper_arm"}}));

    // Taking a joint away leaves the bones at both its ends, hence still four.
    definition.RemoveJoint("thigh");
    EXPECT_EQ(definition.bones.size(), 4u);
    definition.RemoveBone("thigh");
    // A bone takes its joint with it. Of the three joints the thigh's went first and the forearm's
    // goes here, which leaves the one between upper arm and torso.
    definition.RemoveBone("forearm");
    EXPECT_EQ(definition.bones.size(), 2u);
    EXPECT_EQ(definition.joints.size(), 1u);
}
