/*
 * Writes two small atlases to a temporary folder and checks how the texture manager loads, finds
 * and unloads their frames. Atlases are added to numbered groups, frames are looked up by name
 * over all groups, and animations are put together from frames with numbered names. The engine's
 * frame cache lies below the manager and is shared by the process, so TearDown empties both
 * groups.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "Engine/Files/Files.h"
#include "Engine/Render/SpriteFrame.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/TextureManager.h"

namespace game {

namespace {

// One white pixel.
const unsigned char Picture[] = {
    0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a, 0x00, 0x00, 0x00, 0x0d, 0x49, 0x48, 0x44, 0x52, 0x00,
    0x00, 0x00, 0x01, 0x00, 0x00, 0x00, 0x01, 0x08, 0x06, 0x00, 0x00, 0x00, 0x1f, 0x15, 0xc4, 0x89, 0x00,
    0x00, 0x00, 0x0b, 0x49, 0x44, 0x41, 0x54, 0x78, 0x9c, 0x63, 0xf8, 0x0f, 0x04, 0x00, 0x09, 0xfb, 0x03,
    0xfd, 0xfb, 0x5e, 0x6b, 0x2b, 0x00, 0x00, 0x00, 0x00, 0x49, 0x45, 0x4e, 0x44, 0xae, 0x42, 0x60, 0x82};

class Atlases : public testing::Test {
protected:
    void SetUp() override {
        m_folder = std::filesystem::temp_directory_path() / ("atlases" + std::to_string(getpid()));
        std::filesystem::create_directories(m_folder);
        engine::Files::getInstance().setAssetRoot(m_folder);
        engine::Files::getInstance().setSearchPaths({""});
        // Both lists contain both.png on purpose, to see which atlas it belongs to.
        Write("first", {"walk_01.png", "walk_02.png", "both.png"});
        Write("second", {"both.png", "own.png"});
    }
    void TearDown() override {
        m_manager.RemoveAll(1);
        m_manager.RemoveAll(2);
        // Textures whose release was deferred go now, before their folder is deleted.
        engine::drainDeferredReleases();
        std::filesystem::remove_all(m_folder);
    }

    // Writes the picture and the list that names its frames. Every frame covers the same single
    // pixel, since the tests care about names and not about looks. Both streams are closed when
    // the function returns, so the files are complete before they are loaded.
    void Write(const std::string& atlas, const std::vector<std::string>& frames) {
        std::ofstream(m_folder / (atlas + ".png"), std::ios::binary)
            .write(reinterpret_cast<const char*>(Picture), sizeof Picture);
        std::ofstream list(m_folder / (atlas + ".plist"));
        list << "<plist version=\"1.0\"><dict><key>frames</key><dict>";
        for (const std::string& frame : frames)
            list << "<key>" << frame << "</key><dict><key>rect</key><string>{{0,0},{1,1}}</string>"
                 << "<key>size</key><string>{1,1}</string></dict>";
        list << "</dict><key>metadata</key><dict><key>realTextureFileName</key><string>" << atlas
             << ".png</string></dict></dict></plist>";
    }

    std::filesystem::path m_folder;
    TextureManager m_manager;
};

}  // namespace

TEST_F(Atlases, AGroupLoadsShowsAndUnloads) {
    // An unknown frame gives null instead of a sprite; the same call works once the atlas is there
    // and fails again after its group is gone.
    EXPECT_EQ(m_manager.CreateSprite("own.png", true), nullptr);
    m_manager.AddTexture(1, "first");
    m_manager.AddTexture(2, "second");
    engine::Sprite* sprite = m_manager.CreateSprite("own.png", true);
    ASSERT_NE(sprite, nullptr);
    EXPECT_GT(sprite->getContentSize().width, 0);

    m_manager.RemoveAll(2);
    EXPECT_FALSE(m_manager.IsFrameExist("own.png"));
    EXPECT_EQ(m_manager.CreateSprite("own.png", true), nullptr);
    EXPECT_TRUE(m_manager.IsFrameExist("walk_01.png"));
}

TEST_F(Atlases, AFrameBelongsToTheAtlasThatDeclaredItFirst) {
    m_manager.AddTexture(1, "first");
    m_manager.AddTexture(2, "second");
    m_manager.RemoveResource(1, "first");
    // The first atlas declared this frame and takes it along, although the second lists it too and
    // is still loaded.
    EXPECT_FALSE(m_manager.IsFrameExist("both.png"));
    EXPECT_TRUE(m_manager.IsFrameExist("own.png"));
}

TEST_F(Atlases, DroppedFramesAreLoadedAgain) {
    m_manager.AddTexture(1, "first");
    // The frames vanish from the cache without the manager being told. It still knows the atlas
    // and has to load it again when a frame is asked for.
    engine::FrameCache::getInstance().removeAtlas("first.plist");
    EXPECT_NE(m_manager.CreateSpriteFrame("both.png"), nullptr);
}

TEST_F(Atlases, AnimationsComeFromNumberedFrames) {
    m_manager.AddTexture(1, "first");
    // With no frames to look for, there is still an animation, just an empty one.
    EXPECT_EQ(m_manager.AddAnimationUsingPattern("none", "walk_", 0, true, 1)->getFrames().size(), 0u);
    // The number is added to the prefix with two digits: walk_01.png, walk_02.png, walk_03.png.
    const engine::FrameAnimation* walk = m_manager.AddAnimationUsingPattern("walk", "walk_", 3, true, 1);
    // Two frames are found and each is used twice, there and back, so the animation ends on the
    // frame it began with.
    ASSERT_EQ(walk->getFrames().size(), 4u);  // the third is missing
    EXPECT_EQ(walk->getFrames()[0].get(), walk->getFrames()[3].get());

    engine::Sprite* sprite = m_manager.CreateSprite("both.png", true);
    m_manager.Animate("walk", sprite, false, false, 8);
    EXPECT_EQ(walk->getDelayPerFrame(), 0.5f);
    m_manager.Animate("walk", sprite, false, true, 8);
    // A sprite animated twice must not have two animations running side by side.
    EXPECT_EQ(sprite->getNumberOfRunningActions(), 1);
    // An unknown name must do no harm.
    m_manager.Animate("unknown", sprite, false, true, 8);
    m_manager.RemoveAnimation("walk");
    EXPECT_EQ(m_manager.GetAnimation("walk", sprite, false, true, 8), nullptr);
}

}  // namespace game
