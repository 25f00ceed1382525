/*
 * Plays the stories between the map and the shop and checks their slides, their music and where
 * they lead. The first test starts each story in turn and samples it until its scene is gone, then
 * checks that its pictures were released. The second ends a story by a tap and the back key at
 * once and checks that a single level comes of it.
 */
#include <algorithm>

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/Resources/MusicManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Menu/Adventure/IntroScene.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Tests/Game/Menu/Adventure/AdventureGame.h"

using namespace engine;

namespace game {

class IntroSceneTest : public AdventureGame {
protected:
    FTCCharacter* getFigure() const {
        for (Node* child : getScene()->getChildren()) {
            if (auto* figure = dynamic_cast<FTCCharacter*>(child)) return figure;
        }
        return nullptr;
    }

    // A picture of the slide lies under the whole screen. The veil that fades the slide doesn't count.
    bool isScreenCovered() const {
        // One picture has to contain both opposite corners of the screen, (0, 0) and (480, 320),
        // in its own space. Two pictures that cover half of the screen each don't count.
        return std::ranges::any_of(getFigure()->GetParts(), [](const auto& entry) {
            const Node* part = entry.second;
            const Rect picture(Vec2(), part->getContentSize());
            return entry.first != "intro_veil" && part->isVisible() &&
                   picture.containsPoint(part->convertToNodeSpace({0, 0})) &&
                   picture.containsPoint(part->convertToNodeSpace({480, 320}));
        });
    }
};

TEST_F(IntroSceneTest, EachStoryPlaysItsSlidesAndLeadsOn) {
    const struct {
        int level;
        std::vector<std::string> slides;
    } cases[] = {
        {0, {"scene_a", "scene_b", "scene_c", "scene_d", "scene_e"}},
        {10, {"scene_f"}},
        {20, {"scene_g"}},
        {30, {"scene_h"}},
        {IntroScene::Closing, {"scene_end"}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.level);
        // The cast to void gives both arms of the conditional the same type.
        c.level < 0 ? LevelManager::GetInstance()->ShowLastLevelIntro()
                    : void(IntroScene::Load(LoaderSplash, c.level));
        frame(2);
        ASSERT_TRUE(reaches<IntroScene>());
        EXPECT_EQ(MusicManager::m_instance.GetCurrentGroup(), 3);
        // The name is kept while the figure still exists, as it is needed again after the scene is
        // gone.
        const std::string picture = getFigure()->GetParts().begin()->first + ".png";
        EXPECT_TRUE(TextureManager::m_textureManager.IsFrameExist(picture));

        std::vector<std::string> slides;
        int bareFrames = 0;
        // The condition also serves as a probe: it returns false as long as the story runs, so its
        // body looks at the slide each time it is asked.
        ASSERT_TRUE(waitFor([&] {
            if (!isScene<IntroScene>()) return true;
            const std::string& slide = getFigure()->m_config.name;
            // A slide is noted only when it differs from the last one, so a, a, b becomes a, b. A
            // figure without a slide yet is passed over.
            if (!slide.empty() && (slides.empty() || slides.back() != slide)) slides.push_back(slide);
            bareFrames += !isScreenCovered();
            return false;
        }));
        EXPECT_EQ(slides, c.slides);
        EXPECT_EQ(bareFrames, 0);
        EXPECT_FALSE(TextureManager::m_textureManager.IsFrameExist(picture));
        EXPECT_EQ(MusicManager::m_instance.GetCurrentGroup(), 1);
        if (c.level < 0) {
            EXPECT_TRUE(reaches<AdventureScene>());
        } else {
            EXPECT_TRUE(reaches<ShopScene>());
            EXPECT_EQ(LevelManager::GetInstance()->GetLevelId(), c.level);
            // The level is released before the next case starts a story of its own.
            LevelManager::GetInstance()->ReleaseCurrent();
        }
    }
}

TEST_F(IntroSceneTest, ATapAndTheBackKeyTogetherLoadOneLevel) {
    IntroScene::Load(LoaderSplash, 10);
    ASSERT_TRUE(reaches<IntroScene>());
    // The reference keeps the story alive for the calls below, even if the director has let go of
    // it by then.
    const RefPtr<IntroScene> story = static_cast<IntroScene*>(getScene());
    touch(Phase::Began, {400, 300});
    touch(Phase::Ended, {400, 300});
    story->OnBackPressed();
    const LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    ASSERT_TRUE(level);
    story->OnBackPressed();
    // The same pointer means that the second press made no new level. It is compared once more in
    // the shop, in case a load came late.
    EXPECT_EQ(LevelManager::GetInstance()->GetCurrentLevel(), level);
    ASSERT_TRUE(reaches<ShopScene>());
    EXPECT_EQ(LevelManager::GetInstance()->GetCurrentLevel(), level);
}

}  // namespace game
