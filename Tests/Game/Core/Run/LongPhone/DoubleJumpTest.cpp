/*
 * Makes the hero jump twice on a very wide, low screen and checks that the top of his head stays
 * in the picture. The swipes go through real touch events, and the height is measured in each
 * frame with the camera's position added.
 */
#include "Game/Core/Run/Camera.h"
#include "Tests/Support/RunningLevel.h"

using namespace game;

// A run on a screen of 21:9.
class DoubleJumpTest : public RunningLevel {
protected:
    using Phase = engine::InputDispatcher::Phase;

    void SetUp() override {
        // Set before the base class starts the game with this size.
        s_width = 210;
        s_height = 90;
        RunningLevel::SetUp();
    }
    void SwipeUp() {
        touch(Phase::Began, {200, 150});
        touch(Phase::Moved, {200, 210});
        touch(Phase::Ended, {200, 210});
    }
    // In points, from the lower edge of the picture.
    static float GetTopOfHero() {
        return GetHero()->getPositionY() + GetHero()->getContentSize().height +
               GetLevel()->GetCamera()->getPositionY();
    }
};

TEST_F(DoubleJumpTest, KeepsTheHeroWellInsideThePicture) {
    SwipeUp();
    // The second swipe has to come while he is still in the air.
    frame(24);
    SwipeUp();
    float highest = 0;
    for (int i = 0; i < 60; ++i) {
        frame();
        highest = std::max(highest, GetTopOfHero());
    }
    // Without this lower bound, a second jump that failed would pass the test below unnoticed.
    EXPECT_GT(highest, 250) << "he has jumped twice";
    EXPECT_LT(highest, ScreenUtils::m_winSize.height - 15);
}
