/*
 * Checks how GameAchievements collects progress, completes and pays achievements, and passes them
 * on. Values enter through Set(), SetGroup() and IncrementGroup(); reaching a threshold raises
 * m_onCompleted, adds crystals and goes through ReportingController to the platform object.
 * SetAchievement() is the way in for results from the platform and pays nothing. The fixture
 * records events and reports as text, so the tests can compare their order as well as their
 * number.
 */
#include "Game/Data/GameAchievements.h"
#include "Game/Platform/Android/IAchievements.h"
#include "Game/Platform/Android/ReportingController.h"
#include "Game/Texts/TextDb.h"
#include "Tests/Game/Data/SaveFolder.h"

namespace game {

namespace {

// Writes down the ids in the order they are reported, with an "s" for those that come from a save.
// The late count is overwritten by each call, while the reports pile up, so an unchanged text
// means that nothing new was reported.
struct Platform : IAchievements {
    void ReportAchievement(const Achievement* record, bool fromSave) override {
        reports += std::to_string(int(record->id)) + (fromSave ? "s " : " ");
    }
    void DownloadAchievements() override {}
    void ResetAchievements() override {}
    void ShowAchievements() override {}
    void ReportLateAchievements(std::vector<const Achievement*>& list) override { late = list.size(); }
    std::string reports;
    size_t late = 0;
};

class GameAchievementsTest : public NewPlayer {
protected:
    GameAchievementsTest() {
        TextDb::GetInstance()->SetLanguage(TextLanguage::English);
        m_store.m_onCompleted.Subscribe<GameAchievementsTest, &GameAchievementsTest::OnCompleted>(this);
        ReportingController::GetInstance()->Init(&m_platform, nullptr);
    }
    // The controller is a singleton and outlives m_platform, so the pointer has to be taken back
    // before the members are destroyed.
    ~GameAchievementsTest() override { ReportingController::GetInstance()->Init(nullptr, nullptr); }

    void OnCompleted(void* sender, const AchievementArgs& args) {
        EXPECT_EQ(sender, &m_store);
        m_completed += std::to_string(int(args.id)) + " ";
    }
    float Get(int id) { return m_store.Get(AchievementId(id)); }

    GameAchievements m_store;
    Platform m_platform;
    std::string m_completed;
};

}  // namespace

TEST_F(GameAchievementsTest, EachCompletesOnceAndPays) {
    EXPECT_FALSE(m_store.Set(AchievementId(0), 249));
    // Only the call that reaches the threshold returns true. Later values are ignored, so the
    // stored one stays 250 and not 300. The player starts with 500 crystals and the reward is 100.
    EXPECT_TRUE(m_store.Set(AchievementId(0), 250));
    EXPECT_FALSE(m_store.Set(AchievementId(0), 300));
    EXPECT_EQ(Get(0), 250);
    EXPECT_EQ(m_completed, "0 ");
    EXPECT_EQ(GetCrystals(), 600);

    // The group call passes 600 to each distance achievement: number 0 is complete already, number
    // 1 completes now, and number 5 only stores the value, being far from its 10000.
    m_store.SetGroup(AchievementCategory::Distance, 600);
    EXPECT_EQ(m_completed, "0 1 ");
    EXPECT_EQ(Get(5), 600);
    EXPECT_EQ(m_store.GetCompletedAchievements(), 2);
    EXPECT_EQ(m_platform.reports, "0 1 ");
}

TEST_F(GameAchievementsTest, WhatWasPaidIsPaidOnlyOnceWhenTheGameEndsInMidRun) {
    m_store.Set(AchievementId(12), 10);
    EXPECT_EQ(GetCrystals(), 600);
    // Reads the file although nothing was saved by hand, so completing an achievement has to save
    // it at once; otherwise the reward could be collected again.
    GameAchievements restarted;
    EXPECT_FALSE(restarted.Set(AchievementId(12), 10));
    EXPECT_EQ(GetCrystals(), 600);
}

TEST_F(GameAchievementsTest, RunsStartAgainButKillsAddUp) {
    for (int i = 0; i < 10; ++i) m_store.IncrementGroup(AchievementCategory::Orc);
    m_store.SetGroup(AchievementCategory::Distance, 300);
    EXPECT_EQ(m_completed, "12 0 ");
    // Clears the values that count within one run. Completed ones such as 0 keep theirs, and so do
    // the kill counts, which are cumulative.
    m_store.PrepareAchievements();
    EXPECT_EQ(Get(0), 300);
    EXPECT_EQ(Get(1), 0);
    EXPECT_EQ(Get(13), 10);
    m_store.Save();
    EXPECT_EQ(ReadJson("achievements.cloud"),
              R"({"ach_params":{"a":{"0":"1","12":"1","13":"1","14":"1"},"rep":true},)"
              R"("ach_values":{"a":{"0":"300","12":"10","13":"10","14":"10"},"rep":true}})");
    EXPECT_EQ(GameAchievements().Get(AchievementId(14)), 10);
}

TEST_F(GameAchievementsTest, ChangedOnesAreReportedWithASave) {
    m_store.Set(AchievementId(13), 20);
    m_store.SaveAchievements(false);
    EXPECT_EQ(m_platform.reports, "") << "not complete";
    // An unfinished achievement is reported only by a save with true, and only while it is marked
    // as changed. SetChanged() with false takes the mark away, so the second save has nothing to
    // send.
    m_store.SaveAchievements(true);
    EXPECT_EQ(m_platform.reports, "13s ");
    EXPECT_EQ(m_platform.late, 1u);
    m_store.SetChanged(AchievementExtIdType::Service, "achievement_orc_hunter", false);
    m_store.SaveAchievements(true);
    EXPECT_EQ(m_platform.reports, "13s ");
    EXPECT_EQ(m_platform.late, 0u);
}

TEST_F(GameAchievementsTest, ThePlatformsResultCountsWhenItIsBetter) {
    m_store.Set(AchievementId(13), 20);
    m_store.SetAchievement(AchievementId(13), 10);
    EXPECT_EQ(Get(13), 20);
    // The number is a percentage of the threshold, which for a threshold of 100 is the value
    // itself. For number 5, 2000000000 percent of 10000 is far beyond an int, so it is held at
    // 2147483647, which as a float reads 2147483648.
    m_store.SetAchievement(AchievementId(13), 50);
    EXPECT_EQ(Get(13), 50);
    m_store.SetAchievement(AchievementId(5), 2000000000);
    EXPECT_EQ(Get(5), 2147483648.0f) << "limited, not negative";
    EXPECT_EQ(m_store.GetCompletedAchievements(), 1);
    EXPECT_EQ(GetCrystals(), 500) << "no reward";
}

TEST_F(GameAchievementsTest, TheTable) {
    const struct {
        int id, threshold, order;
        const char *product, *service;
    } cases[] = {
        {0, 250, 1, "distance.tier1", "jogging"},
        {5, 10000, 6, "distance.tier6", "globetrotter"},
        {13, 100, 22, "killorc.tier2", "orc_hunter"},
        {38, 50, 65, "killboss.tier3", "bosss_doom"},
        {41, 250, 56, "killdarkknight.tier3", "dark_knights_doom"},
        {56, 250, 59, "killyeti.tier3", "yetis_doom"},
    };
    for (const auto& test : cases) {
        const Achievement* record = m_store.GetAchievement(AchievementId(test.id));
        ASSERT_NE(record, nullptr);
        EXPECT_EQ(record->threshold, test.threshold);
        EXPECT_EQ(record->order, test.order);
        // The distance achievements 0 to 11 start again with each run; all others add up.
        EXPECT_EQ(record->cumulative, test.id > 11);
        EXPECT_EQ(
            m_store.FindAchievementByExtId(AchievementExtIdType::Product,
                                           std::string("com.ostrevan.veldrith.achievement.") + test.product),
            record->id);
        EXPECT_EQ(m_store.FindAchievementByExtId(AchievementExtIdType::Service,
                                                 std::string("achievement_") + test.service),
                  record->id);
    }
    // Only the beginning of "achievement_jogging", which must not be enough to match.
    EXPECT_EQ(m_store.FindAchievementByExtId(AchievementExtIdType::Service, "achievement_jog"),
              AchievementId::None);
    EXPECT_EQ(m_store.GetAchievement(AchievementId::Count), nullptr);
    EXPECT_EQ(m_store.GetAchievementName(AchievementId::Count), "");

    const auto list = m_store.GetAchivements();
    ASSERT_EQ(list.size(), 57u);
    // The list is sorted by order, not by id. The orders have gaps, so a place is not simply order
    // - 1: number 38 has order 65 but stands last, at 56.
    const std::pair<int, int> places[] = {{0, 0}, {11, 11}, {12, 12}, {18, 30}, {56, 38}};
    for (const auto& [place, id] : places) EXPECT_EQ(list[place]->id, AchievementId(id)) << place;
}

}  // namespace game
