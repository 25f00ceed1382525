/*
 * Writes atlases and pictures into a folder, loads them through the frame and texture caches, and
 * checks what these hold, refuse and log. The files fit together by name: makeFrame() gives one
 * entry, and writeAtlas() wraps entries into a plist and paints the png that it refers to. Loading
 * happens in addAtlas() and addImage(), so a test can damage or replace files beforehand.
 */
#include "Engine/Render/SpriteFrame.h"
#include "Tests/Support/Screen.h"

using namespace engine;

namespace {

class AtlasTest : public Screen {
protected:
    void writeAtlas(const std::string& name, const std::string& frames) {
        write(name + ".plist", "<plist version=\"1.0\"><dict><key>frames</key><dict>" + frames +
                                   "</dict><key>metadata</key><dict><key>realTextureFileName</key><string>" +
                                   name + ".png</string></dict></dict></plist>");
        writeImage(name + ".png", 64, 64, Red);
    }
    static std::string makeFrame(const std::string& name, const std::string& rect = "{{0,0},{8,8}}",
                                 const std::string& more = "") {
        return "<key>" + name + "</key><dict><key>rect</key><string>" + rect + "</string>" + more + "</dict>";
    }
    FrameCache& m_frames = FrameCache::getInstance();
};

}  // namespace

TEST_F(AtlasTest, ListsNamesByPrefix) {
    // Written out of order to show that the list is sorted. For the prefix, sword.png fails by its
    // case and Sworm.png by its fifth letter.
    writeAtlas("a", makeFrame("Sword/b.png") + makeFrame("Sword/a.png") + makeFrame("sword.png") +
                        makeFrame("Sworm.png"));
    m_frames.addAtlas("a.plist");
    EXPECT_EQ(m_frames.getNames("Sword"), (std::vector<std::string>{"Sword/a.png", "Sword/b.png"}));
    EXPECT_EQ(m_frames.getNames("").size(), 4u);
    m_frames.removeAtlas("a.plist");
    EXPECT_TRUE(m_frames.getNames("").empty());
}

TEST_F(AtlasTest, APurgeSparesListedAtlases) {
    writeAtlas("a", makeFrame("button.png"));
    m_frames.addAtlas("a.plist");
    frame();
    // No sprite uses the button, but while its atlas is listed the frame has to stay.
    m_director.purgeCachedData();
    m_frames.removeUnused();
    EXPECT_NE(m_frames.get("button.png"), nullptr);
}

TEST_F(AtlasTest, ANameInTwoAtlasesStaysUntilBothAreGone) {
    writeAtlas("a", makeFrame("both.png"));
    writeAtlas("b", makeFrame("both.png"));
    m_frames.addAtlas("a.plist");
    const SpriteFrame* first = m_frames.get("both.png");
    m_frames.addAtlas("b.plist");
    // The atlas that came first keeps the name, so the second does not swap the frame under those
    // who hold it.
    EXPECT_EQ(m_frames.get("both.png"), first);
    m_frames.removeAtlas("a.plist");
    EXPECT_NE(m_frames.get("both.png"), nullptr);
    m_frames.removeAtlas("b.plist");
    EXPECT_EQ(m_frames.get("both.png"), nullptr);
}

TEST_F(AtlasTest, LeavesOutDamagedFrames) {
    // One fault in each: 60 + 8 is beyond the picture's 64, a negative corner, no width, a nan
    // that is neither below nor above any bound, a cut text, an offset that is no pair of numbers,
    // and a string in place of a dictionary.
    const std::string cases[] = {
        makeFrame("bad.png", "{{60,60},{8,8}}"),
        makeFrame("bad.png", "{{-1,0},{8,8}}"),
        makeFrame("bad.png", "{{0,0},{0,8}}"),
        makeFrame("bad.png", "{{0,0},{nan,8}}"),
        makeFrame("bad.png", "{{0,0}"),
        makeFrame("bad.png", "{{0,0},{20,60}}",
                  "<key>rotated</key><true/><key>offset</key><string>x</string>"),
        "<key>bad.png</key><string>{{0,0},{8,8}}</string>",
    };
    for (const std::string& damaged : cases) {
        writeAtlas("a", damaged + makeFrame("good.png"));
        m_frames.addAtlas("a.plist");
        EXPECT_EQ(m_frames.get("bad.png"), nullptr) << damaged;
        EXPECT_NE(m_frames.get("good.png"), nullptr) << damaged;
        // Forgets the atlas, so that the next turn reads the new file under the same name.
        m_frames.removeAtlas("a.plist");
    }
    // Seven damaged entries share the name and give one line altogether.
    EXPECT_EQ(countLog("bad.png"), 1);
}

TEST_F(AtlasTest, DamagedFilesAreLoggedOnceAndLeftOut) {
    // Varied pixels keep the packed data long, so half of the file ends within it.
    writeImage("whole.png", 64, 64, [](int x, int y) { return Pixel{x * 4, y * 4, x * y % 256}; });
    std::ifstream file(m_folder / "whole.png", std::ios::binary);
    const std::string whole((std::istreambuf_iterator<char>(file)), {});
    write("half.png", whole.substr(0, whole.size() / 2));
    write("text.png", "no picture");
    write("empty.png", "");
    for (const std::string name : {"half.png", "text.png", "empty.png", "missing.png"}) {
        EXPECT_EQ(TextureCache::getInstance().addImage(name), nullptr) << name;
        EXPECT_EQ(TextureCache::getInstance().addImage(name), nullptr) << name;
        EXPECT_EQ(countLog(name), 1) << name;
    }
    write("broken.plist", "<plist><dict><key>frames</key>");
    writeAtlas("unpainted", makeFrame("any.png"));
    std::filesystem::remove(m_folder / "unpainted.png");
    for (const std::string name : {"broken", "absent", "unpainted"}) {
        m_frames.addAtlas(name + ".plist");
        EXPECT_FALSE(m_frames.isAtlasLoaded(name + ".plist"));
        EXPECT_EQ(countLog(name), 1) << name;
    }
}

// For every sprite that misses its frame the atlas is added again.
TEST_F(AtlasTest, ADamagedPictureIsReadOnce) {
    writeAtlas("a", makeFrame("any.png"));
    write("a.png", "no picture");
    m_frames.addAtlas("a.plist");
    // The file is good now, yet the failure is remembered and the next call does not read it
    // again. removeAtlas() clears that memory, and the call after it loads the atlas.
    writeImage("a.png", 64, 64, Red);
    m_frames.addAtlas("a.plist");
    EXPECT_EQ(m_frames.get("any.png"), nullptr);
    m_frames.removeAtlas("a.plist");
    m_frames.addAtlas("a.plist");
    EXPECT_NE(m_frames.get("any.png"), nullptr);
}
