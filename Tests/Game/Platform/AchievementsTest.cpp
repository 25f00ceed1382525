/*
 * Checks what passes between the achievements and the Java service in both directions. Progress
 * and scores go out as calls that the Java side writes down; progress and leaderboard rows come
 * back through entry points, called on another thread. What comes back waits as a task, so a test
 * runs the tasks before it looks at the result.
 */
#include <thread>

#include "Game/Platform/Android/AndroidAchievements.h"
#include "Tests/Game/Platform/JavaSide.h"

namespace game {

class AchievementsTest : public JavaSide {
protected:
    static constexpr char Service[] = "tavrelgames/platform/AchievementsService";

    AchievementsTest() {
        GameAchievements::GetInstance()->ResetAchievements();
        ReportingController::GetInstance()->Init(&m_reporter, &m_reporter);
        m_java.ForgetCalls();
    }

    static AchievementId Find(const std::string& extId) {
        return GameAchievements::GetInstance()->FindAchievementByExtId(AchievementExtIdType::Service, extId);
    }
    // Without the reports that this causes.
    void SetProgress(const std::string& extId, float value) {
        ReportingController::GetInstance()->Init(nullptr, nullptr);
        GameAchievements::GetInstance()->Set(Find(extId), value);
        ReportingController::GetInstance()->Init(&m_reporter, &m_reporter);
        m_java.ForgetCalls();
    }
    // Both callbacks write to m_answers, the rows as one line and an error as its text, so a test
    // sees how many answers came and in which order.
    void Request() {
        m_reporter.FeedLeaderboards(
            [this](const std::vector<Score>& scores) {
                std::string rows = "rows";
                for (const Score& row : scores)
                    rows += " " + std::to_string(row.position) + row.name + std::to_string(row.score);
                m_answers.push_back(rows);
            },
            [this](const std::string& text) { m_answers.push_back(text); });
    }
    // As a thread of Java.
    void Answer(const std::string& method, const Lines& arguments = {}) {
        std::thread([&] { m_java.CallEntryPoint(method, arguments); }).join();
    }
    Lines TakeAnswers() {
        GameController::m_instance.RunTasks();
        return std::exchange(m_answers, {});
    }

    AndroidAchievements m_reporter;
    Lines m_answers;
};

// Jogging is met in one run and goes out when complete, with the value 0: nothing at 249, a call
// at 250. The orcs add up, so 37 goes out as it is, but 0 gives no call.
TEST_F(AchievementsTest, CountsAreSentAsTheyGrowOthersWhenComplete) {
    // The first needs 250 metres in one run, the second 100 orcs in all.
    const struct {
        const char* extId;
        float progress;
        Lines calls;
    } cases[] = {
        {"achievement_jogging", 249, {}},
        {"achievement_jogging", 250, {"SubmitAchievement achievement_jogging 0"}},
        {"achievement_orc_hunter", 0, {}},
        {"achievement_orc_hunter", 37, {"SubmitAchievement achievement_orc_hunter 37"}},
        {"achievement_orc_hunter", 100, {"SubmitAchievement achievement_orc_hunter 100"}},
    };
    for (const auto& [extId, progress, calls] : cases) {
        SetProgress(extId, progress);
        m_reporter.ReportAchievement(GameAchievements::GetInstance()->GetAchievement(Find(extId)), false);
        EXPECT_EQ(TakeCalls(), calls) << extId << ' ' << progress;
    }
}

TEST_F(AchievementsTest, TheHigherProgressWins) {
    // 100 orcs in all.
    const struct {
        float local;
        const char *complete, *value;
        float result;
        Lines calls;
    } cases[] = {
        {40, "true", "0", 100, {}},
        {80, "false", "50", 80, {"SubmitAchievement achievement_orc_hunter 80"}},
        {0, "false", "99", 99, {}},
        {30, "false", "30", 30, {}},
        {0, "false", "0", 0, {}},
        {0, "false", "-5", 0, {}},
        {10, "false", "2147483647", 2147483647.0f, {}},
    };
    // The flag outweighs the number: 40 here and complete there gives 100. Otherwise the larger
    // wins: 80 against 50 stays and is sent back, 99 against 0 is taken over without a call, and
    // equal values need none. A value above the 100 needed is not cut down to it.
    for (const auto& [local, complete, value, result, calls] : cases) {
        GameAchievements::GetInstance()->ResetAchievements();
        SetProgress("achievement_orc_hunter", local);
        Answer("AchievementSet", {"achievement_orc_hunter", complete, value});
        // The answer has not touched the progress yet; that happens on the thread that runs the
        // tasks.
        EXPECT_EQ(GameAchievements::GetInstance()->Get(Find("achievement_orc_hunter")), local);
        GameController::m_instance.RunTasks();
        EXPECT_EQ(GameAchievements::GetInstance()->Get(Find("achievement_orc_hunter")), result) << value;
        EXPECT_EQ(TakeCalls(), calls) << value;
    }
    // An id that no achievement has must pass quietly when its task runs.
    Answer("AchievementSet", {"no such", "true", "1"});
    GameController::m_instance.RunTasks();
}

TEST_F(AchievementsTest, ScoresGoToTheBoard) {
    m_reporter.ReportScore("survival", 1200, true);
    EXPECT_EQ(TakeCalls(), Lines({"SubmitScore survival 1200 "}));
}

TEST_F(AchievementsTest, RowsArriveInOrderWithTheNextFrame) {
    Answer("LeadeboardAdd", {"9", "9", "Early", "false"});
    Request();
    Request();
    Answer("LeadeboardAdd", {"1", "300", "Жан", "true"});
    Answer("LeadeboardAdd", {"2", "200", "Ben", "false"});
    Answer("LeadeboardComplete");
    EXPECT_TRUE(m_answers.empty());
    // The row that came before the requests is gone, and the two requests get one answer.
    EXPECT_EQ(TakeAnswers(), Lines({"rows 1Жан300 2Ben200"}));

    // Nobody has asked: the page may be gone.
    Answer("LeadeboardComplete");
    Answer("LeadeboardFailed");
    EXPECT_EQ(TakeAnswers(), Lines());

    Request();
    Answer("LeadeboardFailed");
    EXPECT_EQ(TakeAnswers(), Lines({"CANNOT LOAD LEADERBOARDS."}));
}

TEST_F(AchievementsTest, ARequestThatJavaCannotTakeFailsAtOnce) {
    // A method that throws and a class without methods end alike: no answer from Java will come,
    // so the request itself brings about the failure.
    Fail(Service, "LoadLeaderboards", "()V");
    Request();
    EXPECT_EQ(TakeAnswers(), Lines({"CANNOT LOAD LEADERBOARDS."}));
    Remove(Service);
    Request();
    EXPECT_EQ(TakeAnswers(), Lines({"CANNOT LOAD LEADERBOARDS."}));
}

}  // namespace game
