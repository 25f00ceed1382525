/*
 * Writes a small figure to disk and checks how the character cache hands it out. The first
 * successful request gives the prototype itself and a later one gives a clone of it. The cache
 * must keep its own hold on the prototype, since the scene that showed it may be gone by the time
 * a clone is wanted.
 */
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Tests/Game/Characters/Animation/FigureFiles.h"

using namespace game;

class FTCCharacterCacheTest : public FigureFiles {
protected:
    void TearDown() override {
        // The cache outlives a test, so it is emptied before the files behind it are taken down.
        FTCCharacterCache::Reset();
        FigureFiles::TearDown();
    }
    FTCCharacter* Get() {
        return FTCCharacterCache::CharacterFromCache("key", "walker", FTCCharacterCache::Binary, nullptr);
    }
};

TEST_F(FTCCharacterCacheTest, ClonesOutliveTheSceneOfTheirPrototype) {
    EXPECT_EQ(Get(), nullptr);  // Nothing to read yet: the next call tries again.
    AddPictures({"arm.png", "hand.png"});
    Write("animations/device/walker_sheets.bin",
          BinaryFile().Int(0).Int(1).Text("walk").Int(1).Text("arm").Int(0).Int(0).Int(0).Int(1).GetData());
    Write("animations/device/walker_animations.bin", BinaryFile()
                                                         .Int(0)
                                                         .Int(1)
                                                         .Text("walk")
                                                         .Int(0)
                                                         .Int(0)
                                                         .Int(1)
                                                         .Frames("arm", {{5, 0}, {7, 0}})
                                                         .GetData());

    engine::RefPtr<engine::Node> scene = engine::Node::create();
    FTCCharacter* prototype = Get();
    ASSERT_TRUE(prototype);
    scene->addChild(prototype);
    engine::drainDeferredReleases();
    // The scene was the prototype's parent and drops its reference here; without the cache's own,
    // the next request would copy a dead figure.
    scene = nullptr;
    engine::drainDeferredReleases();

    engine::RefPtr<FTCCharacter> clone = Get();
    EXPECT_NE(clone.get(), prototype);
    engine::drainDeferredReleases();
    // Frames count from 0, so frame 1 is the one at x 7.
    clone->PlayFrame(1, "walk");
    EXPECT_EQ(clone->GetChildByName("arm")->getPositionX(), 7);
    // Opacity, playing state and place are each figure's own.
    EXPECT_EQ(prototype->m_config.frameCount, 0);
}
