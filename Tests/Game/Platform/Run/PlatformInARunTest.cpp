/*
 * Plays a Survival run while calling the entry points that the app's Java side uses, and checks
 * what reaches the hero, the achievements and the popups. SetUp goes from the menu through the
 * shop into a moving run, and TearDown returns to the menu, so each test starts from the same
 * place. Button presses on the test's own thread act at once, while calls from another thread wait
 * for the next frame.
 */
#include <thread>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Menu/Popups/MessageBox.h"
#include "Game/Menu/Popups/NotEnoughCoinsPopup.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Tests/Support/RunningGame.h"

namespace game {

// A Survival run in the city, with the hero on his way.
class PlatformInARunTest : public RunningGame {
protected:
    void SetUp() override {
        RunningGame::SetUp();
        ASSERT_TRUE(waitFor([this] { return isShown("SURVIVAL"); }));
        frame(60);
        // The list is static and filled only while empty, so it keeps the calls of the first start
        // in this process, whichever test happens to run first.
        if (m_startCalls.empty()) m_startCalls = m_java.GetCalls();
        Press("Up");  // In the menu nothing listens.
        Press("Y");
        // A Y from the menu must not leave the flag set, or the run that follows would begin with
        // the button held.
        EXPECT_FALSE(CharacterController::GetInstance()->m_holdPressed);
        LevelManager::GetInstance()->RunSurvival(EnvironmentIndex::City, 0);
        ASSERT_TRUE(waitFor([this] { return isScene<ShopScene>(); }));
        frame();
        tap("PLAY");
        ASSERT_TRUE(waitFor([this] { return isScene<LevelBase>(); }));
        // The tests take Move as their starting state, so the wait ends only when the hero has
        // reached it.
        ASSERT_TRUE(waitFor([] { return GetHero()->GetStateId() == CharacterStateId::Move; }));
    }
    void TearDown() override {
        LevelManager::GetInstance()->ShowMenu(0);
        EXPECT_TRUE(waitFor([this] { return isShown("SURVIVAL"); }));
    }

    void Press(const std::string& button) { m_java.CallEntryPoint(button, {}); }
    static Character* GetHero() { return GameController::m_instance.GetCharacter(); }

    NativeServices& m_java = NativeServices::getInstance();
    static inline std::vector<std::string> m_startCalls;
};

// The app's Java side relies on it: the store is there before the texts, the texts before everything else.
TEST_F(PlatformInARunTest, TheFirstStartAsksJavaInThisOrder) {
    std::vector<std::string> calls;
    // Cuts at the second space: "loadInt name 5" becomes "loadInt name". A call without a space
    // stays whole, because npos + 1 wraps to 0 and the outer search finds nothing either.
    for (const std::string& call : m_startCalls) {
        // Without values, and files without their folder.
        const std::string key = call.substr(0, call.find(' ', call.find(' ') + 1));
        const size_t folder = key.rfind('/');
        calls.push_back(folder == std::string::npos ? key : "digest " + key.substr(folder + 1));
    }
    std::erase(calls, "getDeviceQuality");  // May be asked for at any time.
    // Whole lists are compared, so an extra, missing or repeated call fails as well; two of the
    // files are expected twice in a row.
    EXPECT_EQ(calls, std::vector<std::string>({
                         "getEnvironmentLang",
                         "getEnvironmentCountry",
                         "loadString analytics_firstlaunch_0",
                         "saveString analytics_firstlaunch_0",
                         "digest levels.cloud",
                         "digest levels.cloud",
                         "digest inventory.cloud",
                         "digest inventory.cloud",
                         "digest quests.cloud",
                         "loadInt leaderboard_last_0",
                         "loadInt leaderboard_submit_0",
                         "loadInt leaderboard_submit_gc_0",
                         "LogStart 500",
                         "initAds",
                         "getBundleVersion",
                         "sendOnMainMenuLoading",
                     }));
}

TEST_F(PlatformInARunTest, TheGamepadPlaysTheHero) {
    Press("Up");
    frame(3);
    EXPECT_EQ(GetHero()->GetStateId(), CharacterStateId::Jump);
    ASSERT_TRUE(waitFor([] { return GetHero()->GetStateId() == CharacterStateId::Move; }));
    Press("Y");
    EXPECT_TRUE(waitFor([] { return GetHero()->GetStateId() == CharacterStateId::RunningIdle; }));

    // A thread of the app's own does not reach into the frame.
    std::thread([this] { Press("YRelease"); }).join();
    // The thread has ended by now, so a flag that is still set shows that the release is waiting
    // for the frame.
    EXPECT_TRUE(CharacterController::GetInstance()->m_holdPressed);
    frame();
    EXPECT_FALSE(CharacterController::GetInstance()->m_holdPressed);
    // Held again, so that the flag is set when the menu opens and the release below has something
    // to clear.
    Press("Y");

    // The menu takes over; letting go still counts.
    LevelManager::GetInstance()->GetCurrentLevel()->ShowInGameMenu(false);
    Press("YRelease");
    EXPECT_FALSE(CharacterController::GetInstance()->m_holdPressed);
    Press("Y");
    EXPECT_FALSE(CharacterController::GetInstance()->m_holdPressed);
}

TEST_F(PlatformInARunTest, AnswersReachAPausedRunInTheNextFrame) {
    PauseManager::m_instance.PauseGame();
    frame(10);
    const float place = GetHero()->getPosition().x;
    const auto* achievements = GameAchievements::GetInstance();
    const AchievementId id =
        achievements->FindAchievementByExtId(AchievementExtIdType::Service, "achievement_orc_hunter");
    // Forgets the calls of the start, so that the list below holds only what the answers cause.
    m_java.ForgetCalls();
    std::thread([this] {
        for (const char* count : {"10", "30", "20"})
            m_java.CallEntryPoint("AchievementSet", {"achievement_orc_hunter", "false", count});
    }).join();
    EXPECT_EQ(achievements->Get(id), 0);
    // One frame works through all three counts: 10 and 30 raise the achievement, 20 is below 30,
    // leaves it alone and makes the game send its own 30.
    frame();
    EXPECT_EQ(achievements->Get(id), 30);
    // In order: the last one found the player ahead of the platform.
    EXPECT_EQ(m_java.GetCalls(), std::vector<std::string>({"SubmitAchievement achievement_orc_hunter 30"}));
    EXPECT_EQ(GetHero()->getPosition().x, place);
    // The pause manager is one instance for all tests, so the pause is undone here.
    PauseManager::m_instance.ResumeGame();
}

TEST_F(PlatformInARunTest, AVideoTellsItsCrystalsAfterAFadeOrAnotherPopup) {
    const auto confirm = [this] { m_java.CallEntryPoint("AndroidAppodeal.ConfirmAd", {"6", "true"}); };
    // Hides the fixture's isShown within this test. Another scene or a missing popup gives false,
    // since a dynamic_cast of null is null.
    const auto isShown = [this] {
        const auto* shop = dynamic_cast<ShopScene*>(getScene());
        return shop && dynamic_cast<MessageBox*>(shop->GetPopup());
    };
    LevelManager::GetInstance()->ShowShop();
    frame(3);
    EXPECT_TRUE(m_director.isTransitionRunning());
    // The answer comes in the middle of the transition, and the message has to wait until the shop
    // is there.
    confirm();
    ASSERT_TRUE(waitFor(isShown));
    frame(40);
    pressBack();

    ASSERT_TRUE(PopupWindow::Show(NotEnoughCoinsPopup::create()));
    frame(40);
    confirm();
    frame(3);
    // With another popup in front the message stays back; closing that popup brings it up without
    // a further frame.
    EXPECT_FALSE(isShown());
    pressBack();
    EXPECT_TRUE(isShown());
    frame(40);
    pressBack();
}

}  // namespace game
