/*
 * Flies levels by distance to check when the boss controller brings a boss, when it gives him up,
 * and how survival deals out the boss types. The fixture is a plain alias of LevelTest, which
 * supplies the controller and the flying and waiting helpers. Each test starts its own level
 * before it questions the controller.
 */
#include <set>

#include "Game/Enemies/Bosses/Boss.h"
#include "LevelTest.h"

using namespace game;

using BossScheduleTest = LevelTest;

TEST_F(BossScheduleTest, ABossComesAfterAHundredMetresAndEscapesWhenTheHeroRunsPast) {
    GameData& run = *GameData::GetInstance();
    startSurvival();
    ASSERT_TRUE(fly(99, [&] { return run.GetDistance() > 96; }));
    EXPECT_EQ(m_controller.GetCurrentBoss(), nullptr);
    ASSERT_TRUE(fly(300, [] { return m_controller.GetCurrentBoss(); }));
    EXPECT_GT(run.GetDistance(), 100);

    const float left = m_controller.GetRemainingBossDistance();
    const float start = run.GetDistance();
    EXPECT_GT(left, 0);
    // With 80 left, say, the flight may stop once he is more than 20 past the start, and about 60
    // must then remain.
    ASSERT_TRUE(fly(left / 2, [&] { return run.GetDistance() > start + left / 4; }));
    EXPECT_NEAR(m_controller.GetRemainingBossDistance(), left - (run.GetDistance() - start), 3);
    EXPECT_TRUE(run.IsResurrectionAvailable());
    ASSERT_TRUE(fly(left, [] { return m_controller.IsBossFailed(); }));
    EXPECT_FALSE(run.IsResurrectionAvailable());
    // One a level.
    m_controller.CreateBoss();
    // False is the passing result here: no living boss may turn up on the whole way.
    EXPECT_FALSE(fly(100, [] { return m_controller.GetCurrentBoss() && !m_controller.IsBossFailed(); }));
}

TEST_F(BossScheduleTest, ALevelWithoutABossPassesOverTheMarkerOfOne) {
    LevelManager::GetInstance()->RunLevel(GameMode::Adventure, 0, LoaderContinueRun);
    ASSERT_TRUE(waitForLevel());
    m_controller.CreateBoss();
    EXPECT_EQ(m_controller.GetCurrentBoss(), nullptr);
}

TEST_F(BossScheduleTest, SurvivalBringsEachBossBeforeOneComesAgain) {
    std::set<BossType> all;
    for (int type = 0; type < int(BossType::Last); ++type) all.insert(BossType(type));
    startSurvival();
    // Earlier levels have taken some out: from one full bag to the next.
    std::vector<BossType> met;
    // Three rounds hold two whole bags wherever the current one was broken into. With 4 types, 12
    // levels are met, and the last offset, 3, needs entries 3 to 10.
    for (size_t i = 0; i < 3 * all.size(); ++i) {
        LevelManager::GetInstance()->ResolveEndOfLevel();
        ASSERT_TRUE(waitForLevel());
        met.push_back(m_controller.GetBossType());
    }
    bool complete = false;
    for (size_t first = 0; first < all.size(); ++first) {
        const auto from = met.begin() + long(first), middle = from + long(all.size());
        // A stretch as long as the number of types equals the full set only if no type repeats in
        // it.
        complete =
            complete || (std::set(from, middle) == all && std::set(middle, middle + long(all.size())) == all);
    }
    EXPECT_TRUE(complete);
}
