#include "Tests/Support/Interruptions.h"

using namespace game;

TEST_F(InterruptedLevel, TheHeroRunsOnAfterEveryInterruption) {
    const auto runsOn = [this] {
        const float x = GetHero()->getPositionX();
        return waitFor([x] { return GetHero()->getPositionX() > x + 50; });
    };
    Pause();
    EXPECT_TRUE(runsOn());
    VisitShop();
    EXPECT_TRUE(runsOn());
    DieAndRevive();
    EXPECT_TRUE(runsOn());
    DieForGood();
    Restart();
    EXPECT_TRUE(runsOn());
    Restart();
    EXPECT_TRUE(runsOn());
}
