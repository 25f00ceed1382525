/*
 * Checks that the map, the stories and the loading picture fill a screen much wider than 480 to
 * 320. The map is judged by the positions of its nodes, the other two by pixels read back from the
 * renderer. As a frame isn't drawn by frame alone, the tests call drawFrame before they look at
 * the edges.
 */
#include <algorithm>

#include "Engine/Render/Renderer.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Menu/Adventure/IntroScene.h"
#include "Tests/Game/Menu/Adventure/AdventureGame.h"

using namespace engine;

namespace game {

// Pictures that fill a screen of 21:9.
class LongPhoneTest : public AdventureGame {
protected:
    void SetUp() override {
        // The size is set before the base class starts the game with it. 210 to 90 is 7 to 3, the
        // same as 21 to 9.
        s_width = 210;
        s_height = 90;
        AdventureGame::SetUp();
    }

    // Of the last frame that was drawn, y up. The brightness runs from 0 to 765.
    struct Edges {
        std::vector<int> left, right;
    };
    Edges lookAtEdges() const {
        int width = 0, height = 0;
        const std::vector<uint8_t> pixels = m_director.getRenderer().readPixels(width, height);
        const auto at = [&](int x, int y) {
            // The rows come from top to bottom with four bytes a pixel, so y is turned round: at a
            // height of 90, y 0 reads row 89. The fourth byte is left out of the sum, which is at
            // most 3 * 255 = 765.
            const uint8_t* pixel = &pixels[(size_t(height - 1 - y) * width + x) * 4];
            return pixel[0] + pixel[1] + pixel[2];
        };
        Edges edges;
        for (int y = 0; y < height; ++y) {
            edges.left.push_back(at(0, y));
            edges.right.push_back(at(width - 1, y));
        }
        return edges;
    }

    FTCCharacter* getStory() const {
        for (Node* child : getScene()->getChildren())
            if (auto* figure = dynamic_cast<FTCCharacter*>(child)) return figure;
        return nullptr;
    }

    void drag(const Vec2& from, const Vec2& to) {
        touch(Phase::Began, from);
        frame(2);
        for (int i = 1; i <= 8; ++i) {
            touch(Phase::Moved, from.lerp(to, i / 8.0f));
            frame();
        }
        // The finger rests before it is lifted, so that the map ends where it was dragged instead
        // of gliding on from the speed of the stroke.
        frame(30);
        touch(Phase::Ended, to);
        frame(120);
    }
};

TEST_F(LongPhoneTest, TheMapFillsTheScreenWhereverItIsDragged) {
    const float width = ScreenUtils::m_winSize.width;
    const auto expectFilled = [&](const char* when) {
        const Node* map = getFlags().front()->getParent();
        // Both ends of the map are taken to the screen: the left one must not lie inside it, nor
        // the right one, with a tolerance of one unit.
        EXPECT_LT(map->convertToWorldSpace({0, 0}).x, 1) << when;
        EXPECT_GT(map->convertToWorldSpace({map->getContentSize().width, 0}).x, width - 1) << when;
    };
    for (int land = 0; land < 4; ++land) {
        SCOPED_TRACE(land);
        // With the levels before a land completed, the next level is the first of that land. For
        // land 0 nothing is completed.
        complete(land * 10, 0b111);
        openMap();
        expectFilled("at first");
        // All ten flags of the land must stand at least 20 units from the sides and between 30 and
        // 295 in height.
        for (int level = land * 10; level < land * 10 + 10; ++level)
            EXPECT_TRUE(Rect(20, 30, width - 40, 265).containsPoint(placeOf(level))) << level;
    }
    drag({width * 0.3f, 160}, {width * 0.9f, 160});
    expectFilled("at its left end");
    drag({width * 0.7f, 160}, {width * 0.1f, 160});
    expectFilled("at its right end");
}

TEST_F(LongPhoneTest, TheStoryShowsItsFiguresFromHeadToFootAndNoBareEdge) {
    const struct {
        int level;
        const char* figure;
    } cases[] = {{0, "intro_a_minotaurus"},
                 {10, "intro_f_hero"},
                 {20, "intro_g_hero"},
                 {30, "intro_h_hero"},
                 {IntroScene::Closing, "intro_end_hero"}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.figure);
        c.level < 0 ? LevelManager::GetInstance()->ShowLastLevelIntro()
                    : void(IntroScene::Load(LoaderSplash, c.level));
        frame(2);
        ASSERT_TRUE(reaches<IntroScene>());
        const auto& parts = getStory()->GetParts();
        const Node* figure = parts.at(c.figure);
        const Node* veil = parts.at("intro_veil");
        int seen = 0, cut = 0, bare = 0;
        while (isScene<IntroScene>()) {
            frame(40);
            drawFrame();
            // The scene is asked first: the story may have ended during the frames above, and its
            // parts must not be touched then. Frames under the veil are skipped, because it
            // darkens the edges itself.
            if (!isScene<IntroScene>() || veil->getOpacity() > 0) continue;
            if (figure->isVisible()) {
                ++seen;
                // Counts a figure whose lower edge is below the screen or whose upper edge is
                // above its height of 320.
                cut += figure->convertToWorldSpace({0, 0}).y < 0 ||
                       figure->convertToWorldSpace({0, figure->getContentSize().height}).y > 320;
            }
            // Nothing in the pictures is as black as what lies behind them.
            const Edges edges = lookAtEdges();
            // Each pixel with a brightness of 0 on either side counts as bare.
            bare += std::ranges::count(edges.left, 0) + std::ranges::count(edges.right, 0);
        }
        // Makes sure that the figure was really looked at; otherwise a cut of 0 would say nothing.
        EXPECT_GT(seen, 3);
        EXPECT_EQ(cut, 0);
        EXPECT_EQ(bare, 0);
        ASSERT_TRUE(waitFor([this] { return isScene<BasicScene>(); }));
        LevelManager::GetInstance()->ReleaseCurrent();
    }
}

// Black ground lies under the figures from edge to edge, whatever the light behind it.
TEST_F(LongPhoneTest, TheLoadingPictureReachesBothEdges) {
    AdventureScene::Load();
    drawFrame();
    drawFrame();
    const Edges edges = lookAtEdges();
    // Index 1 is the second row from the bottom, where the ground lies. The brighter pixel asked
    // for below rules out a screen that is simply black.
    EXPECT_LT(edges.left[1], 100);
    EXPECT_LT(edges.right[1], 100);
    EXPECT_GT(std::ranges::max(edges.left), 100);
    ASSERT_TRUE(reaches<AdventureScene>());
}

}  // namespace game
