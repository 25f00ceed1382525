/*
 * Sends gamepad buttons and achievement answers through the Java entry points into a Survival run
 * and watches the hero and the progress. SetUp goes from the menu through the shop into the level
 * and waits until the hero moves; TearDown returns to the menu, where the next test begins.
 */
#include <thread>

#include "Game/Characters/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Menu/ShopScene.h"
#include "Tests/Support/RunningGame.h"

namespace game {

// A Survival run in the city, with the hero on his way.
class AnswersInARunTest : public RunningGame {
protected:
    void SetUp() override {
        RunningGame::SetUp();
        ASSERT_TRUE(waitFor([this] { return isShown("SURVIVAL"); }));
        Press("Up");  // In the menu nothing listens.
        // A hold taken here could still be set when the run begins.
        Press("Y");
        EXPECT_FALSE(CharacterController::GetInstance()->m_holdPressed);
        LevelManager::GetInstance()->RunSurvival(EnvironmentIndex::City, 0);
        ASSERT_TRUE(waitFor([this] { return isScene<ShopScene>(); }));
        frame();
        tap("PLAY");
        ASSERT_TRUE(waitFor([this] { return isScene<LevelBase>(); }));
        ASSERT_TRUE(waitFor([] { return GetHero()->GetStateId() == CharacterStateId::Move; }));
    }
    void TearDown() override {
        LevelManager::GetInstance()->ShowMenu(0);
        EXPECT_TRUE(waitFor([this] { return isShown("SURVIVAL"); }));
    }

    void Press(const std::string& button) { m_java.CallEntryPoint(button, {}); }
    static Character* GetHero() { return GameController::m_instance.GetCharacter(); }

    NativeServices& m_java = NativeServices::getInstance();
};

TEST_F(AnswersInARunTest, TheGamepadPlaysTheHero) {
    Press("Up");
    frame(3);
    EXPECT_EQ(GetHero()->GetStateId(), CharacterStateId::Jump);
    // The hold is tried from Move, so the jump has to end first.
    ASSERT_TRUE(waitFor([] { return GetHero()->GetStateId() == CharacterStateId::Move; }));
    Press("Y");
    EXPECT_TRUE(waitFor([] { return GetHero()->GetStateId() == CharacterStateId::RunningIdle; }));

    // The menu takes over; letting go still counts.
    LevelManager::GetInstance()->GetCurrentLevel()->ShowInGameMenu(false);
    // Y is still held from above. Under the menu a press is ignored but a release is not, or the
    // hold would outlast the menu.
    Press("YRelease");
    EXPECT_FALSE(CharacterController::GetInstance()->m_holdPressed);
    Press("Y");
    EXPECT_FALSE(CharacterController::GetInstance()->m_holdPressed);
}

TEST_F(AnswersInARunTest, AnswersReachAPausedRunInTheNextFrame) {
    PauseManager::m_instance.PauseGame();
    frame(10);
    const float place = GetHero()->getPosition().x;
    const auto* achievements = GameAchievements::GetInstance();
    const AchievementId id =
        achievements->FindAchievementByExtId(AchievementExtIdType::Service, "achievement_orc_hunter");
    m_java.ForgetCalls();
    std::thread([this] {
        // The tasks keep this order: 10 and 30 are taken over, then 20 is below the 30 and is
        // answered with a call.
        for (const char* count : {"10", "30", "20"})
            m_java.CallEntryPoint("AchievementSet", {"achievement_orc_hunter", "false", count});
    }).join();
    // Three answers are in, but none counts before a frame runs the tasks.
    EXPECT_EQ(achievements->Get(id), 0);
    frame();
    EXPECT_EQ(achievements->Get(id), 30);
    // In order: the last one found the player ahead of the platform.
    EXPECT_EQ(m_java.GetCalls(), std::vector<std::string>({"SubmitAchievement achievement_orc_hunter 30"}));
    // The tasks ran while the run itself stood still: the frame has not moved the hero.
    EXPECT_EQ(GetHero()->getPosition().x, place);
    PauseManager::m_instance.ResumeGame();
}

}  // namespace game
