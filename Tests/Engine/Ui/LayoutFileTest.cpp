/*
 * Checks the binary form of layout files by writing one sample, reading it back and damaging it in
 * between. The sample is a small tree with a section list and one animated track, and each test
 * starts from a fresh copy. Reading must restore what was written, refuse bytes or trees that do
 * not fit, and leave no entries behind when it refuses.
 */
#include <gtest/gtest.h>

#include "Engine/Ui/Layout.h"

using namespace engine;

// The tree is a flat list in which each entry's depth places it below the nearest earlier entry
// that is one level higher. Depths 0, 1, 2, 1 make the click a child of the icon, and the list a
// second child of the root.
static LayoutFile makeFile() {
    LayoutFile file;
    file.framesPerSecond = 30;
    file.userData = "data";
    file.entries.resize(4);
    file.entries[0].name = "root";
    file.entries[0].tag = 7;
    auto& icon = file.entries[1];
    icon.depth = 1;
    icon.kind = LayoutFile::Kind::Sprite;
    icon.frameName = "buttons/btn_play_off.png";
    icon.position = {400, 200};
    icon.color = {1, 2, 3};
    icon.z = -5;
    auto& click = file.entries[2];
    click.depth = 2;
    click.kind = LayoutFile::Kind::Widget;
    click.size = {800, 100};
    click.visible = false;
    auto& list = file.entries[3];
    list.depth = 1;
    list.kind = LayoutFile::Kind::List;
    list.direction = 2;
    list.gap = 4.5f;
    list.bounce = true;
    file.sections = {{"normal", 0, 0}, {"active", 1, 20}};
    Timeline::Key first, second;
    second.frame = 1;
    second.stepped = true;
    second.value = {1.5f, 2};
    // The track refers to its node by index in the entries, here 1 for the icon.
    file.tracks = {{1, Timeline::Property::Scale, {first, second}}};
    return file;
}

TEST(LayoutFile, ReadsWhatItWrote) {
    const std::string bytes = makeFile().write();
    LayoutFile file;
    ASSERT_TRUE(file.read(bytes));
    // Equal bytes cover all that write() puts out, but not a field it leaves out, so some values
    // are also compared directly.
    EXPECT_EQ(file.write(), bytes);
    ASSERT_EQ(file.entries.size(), 4u);
    EXPECT_EQ(file.entries[1].frameName, "buttons/btn_play_off.png");
    EXPECT_EQ(file.entries[1].position, Vec2(400, 200));
    EXPECT_EQ(file.entries[1].z, -5);
    EXPECT_FALSE(file.entries[2].visible);
    EXPECT_EQ(file.entries[3].gap, 4.5f);
    EXPECT_EQ(file.sections[1].lastFrame, 20);
    EXPECT_EQ(file.tracks[0].keys[1].value, Vec2(1.5f, 2));
}

// Wherever the bytes end, and whichever of them is wrong, reading ends cleanly.
TEST(LayoutFile, SurvivesDamage) {
    const std::string bytes = makeFile().write();
    LayoutFile file;
    for (size_t length = 0; length < bytes.size(); ++length) {
        EXPECT_FALSE(file.read(bytes.substr(0, length))) << length;
    }
    // A surplus byte is refused too: the data must end exactly where the content does.
    EXPECT_FALSE(file.read(bytes + "x"));
    for (size_t i = 0; i < bytes.size(); ++i) {
        std::string damaged = bytes;
        // Flipping all eight bits guarantees that the byte differs from before.
        damaged[i] = static_cast<char>(damaged[i] ^ 0xFF);
        // Some damage still makes a readable file, for example another letter in a name, so either
        // result is allowed. The object is reused, so a refusal must also clear entries left by an
        // earlier successful read.
        if (!file.read(damaged)) {
            EXPECT_TRUE(file.entries.empty());
        }
    }
}

TEST(LayoutFile, RefusesTreesThatCannotBeBuilt) {
    // Changes a sample that is otherwise accepted, as the first test shows, so a refusal comes
    // from the change alone.
    const auto isRead = [](auto change) {
        LayoutFile file = makeFile();
        change(file);
        return LayoutFile().read(file.write());
    };
    EXPECT_FALSE(isRead([](LayoutFile& f) { f.entries[3].depth = 0; }));  // Two roots.
    EXPECT_FALSE(isRead([](LayoutFile& f) { f.entries[1].depth = 2; }));  // A grandchild without a parent.
    EXPECT_FALSE(isRead([](LayoutFile& f) { f.entries.clear(); }));
    // Four entries have the indices 0 to 3, so 4 is the first one out of range.
    EXPECT_FALSE(isRead([](LayoutFile& f) { f.tracks[0].entry = 4; }));
    EXPECT_FALSE(isRead([](LayoutFile& f) { f.tracks[0].keys.clear(); }));
    // Swapped, the key of frame 1 comes first, and keys must be in the order of their frames.
    EXPECT_FALSE(isRead([](LayoutFile& f) { std::swap(f.tracks[0].keys[0], f.tracks[0].keys[1]); }));
    EXPECT_FALSE(isRead([](LayoutFile& f) { f.framesPerSecond = 0; }));
}
