/*
 * Drives the analytics through first launch, runs and revives, and checks both the calls to Java
 * and the counts that are kept. The time of the first launch lies as text in the secure store, the
 * counts of runs in analytics.cloud. A new Analytics object with its own Init stands for a new
 * start of the game and goes on from what was saved.
 */
#include "Game/Platform/Android/Analytics.h"
#include "Tests/Game/Platform/JavaSide.h"

namespace game {

class AnalyticsTest : public JavaSide {
protected:
    SecureStore m_store;
};

TEST_F(AnalyticsTest, DaysCountFromTheFirstLaunch) {
    const std::time_t now = std::time(nullptr);
    const struct {
        std::string stored;
        int days;
        bool isFirst;
    } cases[] = {
        {"", 0, true},
        {"never", 0, true},
        {std::to_string(now - 3 * 86400 - 60), 3, false},
        {std::to_string(now + 43200), 0, false},
        {std::to_string(now + 129600), -1, false},
    };
    // Whole days of 86400 seconds, rounded towards zero: three days and a minute give 3, half a
    // day ahead gives 0, a day and a half ahead gives -1. An empty or unreadable text counts as a
    // first launch and is replaced by the present time.
    for (const auto& [stored, days, isFirst] : cases) {
        m_store.texts["analytics_firstlaunch_0"] = stored;
        Analytics analytics;
        analytics.Init();
        EXPECT_EQ(analytics.GetDaysFromFirstLaunch(), days) << stored;
        const std::string kept = m_store.texts["analytics_firstlaunch_0"];
        EXPECT_EQ(kept != stored, isFirst) << stored;
        EXPECT_GE(std::stoll(kept), now - 3 * 86400 - 60);
    }
}

TEST_F(AnalyticsTest, RunsAreReportedAndCounted) {
    Analytics analytics;
    analytics.Init();
    m_java.ForgetCalls();
    analytics.LogAdvLevelStart(4, 0, 1000, 50, 2);
    analytics.m_videoReviveChosen = true;
    analytics.LogAdvLevelFinish(4, 0, 60, 1100, 2, 0);
    // Clears the choice of the video revive, which the first finish reports as true and the second
    // as false.
    analytics.ReviveReset();
    analytics.LogAdvLevelFinish(4, 0, 60, 1100, 3, 2);
    analytics.LogSurLevelStart(true, 4, 1000, 50, 2);
    analytics.LogSurLevelFinish(false, 4, 60, 1100, 3);
    const std::string title = TextDb::GetInstance()->m_english->GetText(TextType::LevelTitle, 0);
    EXPECT_EQ(
        TakeCalls(),
        Lines({"LogLevelStart false 4 1 " + title + " 1000 50 2",
               "LogLevelFinish false 4 1 " + title + " 60 1100 2 false false false false false true false",
               "LogLevelFinish false 4 1 " + title + " 60 1100 3 true false false false false false false",
               "LogLevelStart true 4 0 Survival 1000 50 2",
               "LogLevelFinish false 4 0 Survival 60 1100 3 true false false false false false false"}));
    // Key 0 counts Survival, key 1 the adventure level with index 0, which goes to Java as 1 too.
    // That level has one start and two finishes, one of each kind.
    EXPECT_EQ(ReadJson("analytics.cloud"),
              R"({"level_analytics":{"a":{"0":{"fal":0,"suc":1,"str":1},"1":{"fal":1,"suc":1,"str":1}},)"
              R"("rep":true},"monetization_analytics":{"a":{},"rep":false}})");
}

TEST_F(AnalyticsTest, RevivesAddUpAcrossStarts) {
    for (int start = 1; start <= 3; ++start) {
        Analytics analytics;
        analytics.Init();
        m_java.ForgetCalls();
        analytics.LogRevive(5);
        EXPECT_EQ(TakeCalls(), Lines({"LogRevive " + std::to_string(start) + " 5"}));
    }
}

TEST_F(AnalyticsTest, CountsGoOnWithoutTheService) {
    Analytics analytics;
    analytics.Init();
    Remove("tavrelgames/platform/AnalyticsService");
    // Drops what was logged so far, so the check below sees the lines of the two calls alone.
    m_log.clear();
    analytics.LogSurLevelStart(false, 0, 0, 0, 1);
    analytics.LogStart(500);
    EXPECT_EQ(TakeLog(), Lines());
    EXPECT_NE(ReadJson("analytics.cloud").find(R"("0":{"fal":0,"suc":0,"str":1})"), std::string::npos);
}

}  // namespace game
