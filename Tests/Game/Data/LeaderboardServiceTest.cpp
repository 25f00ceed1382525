/*
 * Checks that a submitted score is sent again until it is confirmed, and how the player's name is
 * saved. A fake platform collects the reports as text, and the SecureStore holds the pending mark
 * that carries over from one service to the next.
 */
#include "Game/Data/LeaderboardService.h"
#include "Game/Platform/Android/ReportingController.h"
#include "Tests/Game/Data/SaveFolder.h"

namespace game {

namespace {

struct Leaderboards : ILeaderboards {
    void ReportScore(const std::string& id, int score, bool) override {
        reports += id + "=" + std::to_string(score);
    }
    void FeedLeaderboards(ScoresCallback, FailureCallback) override {}
    void ShowLeaderboards() override {}
    std::string reports;
};

using LeaderboardServiceTest = SaveFolder;

}  // namespace

TEST_F(LeaderboardServiceTest, AScoreStaysPendingUntilItIsConfirmed) {
    SecureStore store;
    Leaderboards platform;
    LeaderboardService service;
    service.init();
    service.SubmitScore(1200);
    EXPECT_TRUE(store.numbers.empty()) << "no reporter";

    ReportingController::GetInstance()->Init(nullptr, &platform);
    service.SubmitScore(1200);
    EXPECT_EQ(platform.reports, "com.ostrevan.veldrith.leaderboard.survival=1200");
    EXPECT_EQ(store.numbers, (std::map<std::string, int>{{"leaderboard_submit_gc_0", 1}}))
        << "no player name";

    // A new service over the same store stands for a restart: only the stored mark tells it that a
    // report is due.
    LeaderboardService restarted;
    restarted.init();
    platform.reports.clear();
    restarted.UpdateGameCenter();
    EXPECT_NE(platform.reports, "");
    restarted.ConfirmGameCenter("");
    platform.reports.clear();
    restarted.UpdateGameCenter();
    EXPECT_EQ(platform.reports, "");
    // The controller outlives this test and would keep a pointer to the local platform.
    ReportingController::GetInstance()->Init(nullptr, nullptr);
}

TEST_F(LeaderboardServiceTest, KeepsThePlayersName) {
    LeaderboardService service;
    service.init();
    service.ChangeUserName("Ann \"the axe\"");
    EXPECT_EQ(ReadJson("leadeboard.cloud"), R"({"leaderboard":{"a":{"2":"Ann \"the axe\""},"rep":true}})");
    service.UpdateUserName("Bob");
    EXPECT_EQ(ReadJson("leadeboard.cloud"), R"({"leaderboard":{"a":{"2":"Bob"},"rep":false}})");
    std::filesystem::remove(m_path + "leadeboard.cloud");
    service.UpdateUserName("Bob");
    // An unchanged name isn't saved again, which shows by the deleted file staying away.
    EXPECT_FALSE(Exists("leadeboard.cloud"));
}

}  // namespace game
