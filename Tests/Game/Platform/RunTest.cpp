/*
 * Starts a run on the PlayedGame fixture and drives it through the Java entry points, with button
 * presses and achievement answers. A second fixture names Java classes that do not exist, and its
 * test checks that the game still plays and saves.
 */
#include <thread>

#include "Game/Characters/Character.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Data/GameAchievements.h"
#include "Tests/Support/PlayedGame.h"

namespace game {

class RunTest : public PlayedGame {};

class RunWithoutJavaTest : public PlayedGame {
    // Replaces the class for each of the four ids, so that no call of the game arrives on the Java
    // side.
    void PrepareJava() override {
        for (const char* id : {"0", "1", "2", "3"})
            m_java.CallEntryPoint("SetPackageName", {id, "no/such/Class"});
    }
};

TEST_F(RunTest, TheGamepadPlaysTheHero) {
    const auto press = [this](const char* button) { m_java.CallEntryPoint(button, {}); };
    press("Up");  // In the menu nothing listens.
    press("Y");
    EXPECT_FALSE(CharacterController::GetInstance()->m_holdPressed);
    StartRun();
    ASSERT_EQ(GetHero()->GetStateId(), CharacterStateId::Move);

    press("Up");
    Frame(3);
    EXPECT_EQ(GetHero()->GetStateId(), CharacterStateId::Jump);
    // Gives the jump time to end, since the hero is expected to stop on the ground after Y.
    Frame(120);
    press("Y");
    Frame(20);
    EXPECT_EQ(GetHero()->GetStateId(), CharacterStateId::RunningIdle);

    // The menu takes over; letting go still counts.
    LevelManager::GetInstance()->GetCurrentLevel()->ShowInGameMenu(false);
    press("YRelease");
    EXPECT_FALSE(CharacterController::GetInstance()->m_holdPressed);
    press("Y");
    EXPECT_FALSE(CharacterController::GetInstance()->m_holdPressed);
}

TEST_F(RunTest, AnswersOfThePlatformReachAPausedRun) {
    StartRun();
    PauseManager::m_instance.PauseGame();
    Frame(10);
    const float place = GetHero()->getPosition().x;
    const auto* achievements = GameAchievements::GetInstance();
    const AchievementId id =
        achievements->FindAchievementByExtId(AchievementExtIdType::Service, "achievement_orc_hunter");
    std::thread([this] {
        for (const char* value : {"10", "30", "20"})
            m_java.CallEntryPoint("AchievementSet", {"achievement_orc_hunter", "false", value});
    }).join();
    // Clearing the list after the thread has ended and before the frame leaves only the calls that
    // the frame itself makes.
    m_java.ForgetCalls();
    Frame();
    // 10 and 30 raise the count, while 20 is lower and changes nothing.
    EXPECT_EQ(achievements->Get(id), 30);
    // In order: the last one came when the player's own count was higher.
    EXPECT_EQ(m_java.GetCalls(), std::vector<std::string>({"SubmitAchievement achievement_orc_hunter 30"}));
    // The answers are handled although the run is paused, and the hero does not move by even a
    // fraction.
    EXPECT_EQ(GetHero()->getPosition().x, place);
    PauseManager::m_instance.ResumeGame();
}

TEST_F(RunWithoutJavaTest, TheGameStartsPlaysAndSaves) {
    StartRun();
    const float place = GetHero()->getPosition().x;
    Frame(60);
    EXPECT_GT(GetHero()->getPosition().x, place);
    Close();
    EXPECT_TRUE(m_java.GetCalls().empty());
    // The files are looked for after Close, when the game has had its last chance to save.
    for (const char* file : {"inventory.cloud", "levels.cloud", "quests.cloud"})
        EXPECT_TRUE(std::filesystem::exists(m_data / file)) << file;
}

}  // namespace game
