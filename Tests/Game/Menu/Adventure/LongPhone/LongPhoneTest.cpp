#include <algorithm>

#include "Engine/Render/Renderer.h"
#include "Tests/Game/Menu/Adventure/AdventureGame.h"

using namespace engine;

namespace game {

// Pictures that fill a screen of 21:9.
class LongPhoneTest : public AdventureGame {
protected:
    void SetUp() override {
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

    void drag(const Vec2& from, const Vec2& to) {
        touch(Phase::Began, from);
        frame(2);
        for (int i = 1; i <= 8; ++i) {
            touch(Phase::Moved, from.lerp(to, i / 8.0f));
            frame();
        }
        frame(30);
        touch(Phase::Ended, to);
        frame(120);
    }
};

TEST_F(LongPhoneTest, TheMapFillsTheScreenWhereverItIsDragged) {
    const float width = ScreenUtils::m_winSize.width;
    const auto expectFilled = [&](const char* when) {
        const Node* map = getFlags().front()->getParent();
        EXPECT_LT(map->convertToWorldSpace({0, 0}).x, 1) << when;
        EXPECT_GT(map->convertToWorldSpace({map->getContentSize().width, 0}).x, width - 1) << when;
    };
    for (int land = 0; land < 4; ++land) {
        SCOPED_TRACE(land);
        complete(land * 10, 0b111);
        openMap();
        expectFilled("at first");
        for (int level = land * 10; level < land * 10 + 10; ++level)
            EXPECT_TRUE(Rect(20, 30, width - 40, 265).containsPoint(placeOf(level))) << level;
    }
    drag({width * 0.3f, 160}, {width * 0.9f, 160});
    expectFilled("at its left end");
    drag({width * 0.7f, 160}, {width * 0.1f, 160});
    expectFilled("at its right end");
}

// Black ground lies under the figures from edge to edge, whatever the light behind it.
TEST_F(LongPhoneTest, TheLoadingPictureReachesBothEdges) {
    AdventureScene::Load();
    drawFrame();
    drawFrame();
    const Edges edges = lookAtEdges();
    EXPECT_LT(edges.left[1], 100);
    EXPECT_LT(edges.right[1], 100);
    EXPECT_GT(std::ranges::max(edges.left), 100);
    ASSERT_TRUE(reaches<AdventureScene>());
}

}  // namespace game
