/*
 * Drives a `TimeControlller` by hand in small steps and reads the resulting speed from the
 * director. Both tests write to that one shared time scale, so each sets the speed it needs first.
 */
#include <gtest/gtest.h>

#include "Engine/App/Director.h"
#include "Game/Core/Run/TimeControlller.h"

using game::TimeControlller;

namespace {

float GetSpeed() {
    return engine::Director::getInstance().getTimeScale();
}

void Pass(TimeControlller& time, float seconds) {
    for (float t = 0; t < seconds; t += 0.01f) time.update(0.01f);
}

}  // namespace

TEST(TimeControlller, ChangesAtOnceGraduallyAndLater) {
    TimeControlller time;
    time.Change(0.5f, 0);
    time.update(0.01f);
    EXPECT_FLOAT_EQ(GetSpeed(), 0.5f);

    time.Change(0.95f, 1);
    Pass(time, 0.5f);
    // Halfway from 0.5 to 0.95 is 0.725. The tolerance allows for a step more or less.
    EXPECT_NEAR(GetSpeed(), 0.725f, 0.02f);
    Pass(time, 0.5f);
    EXPECT_FLOAT_EQ(GetSpeed(), 0.95f);

    time.ChangeAfter(2, 0.3f, 0);
    Pass(time, 1.9f);
    // The change is due after 2 seconds, and until then the 0.95 from above counts as normal.
    EXPECT_TRUE(time.IsNormal());
    Pass(time, 0.2f);
    EXPECT_FLOAT_EQ(GetSpeed(), 0.3f);
}

TEST(TimeControlller, AnOpenMenuRunsAtNormalSpeed) {
    TimeControlller time;
    time.Change(0.3f, 0);
    // Must come before the menu's time, as `RestoreTime` brings back the 0.3 set here.
    time.SaveTime();
    time.update(0.01f);
    EXPECT_FLOAT_EQ(GetSpeed(), TimeControlller::NormalTime);
    time.RestoreTime();
    time.update(0.01f);
    EXPECT_FLOAT_EQ(GetSpeed(), 0.3f);
}
