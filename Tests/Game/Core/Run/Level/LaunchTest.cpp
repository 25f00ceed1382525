/*
 * Launches the game a second time while it is in mid-run, paused, loading, in the shop or at the
 * title, and checks that it ends at the title with input unlocked and the old level released. A
 * table gives one `arrive` function for each moment, and one loop then does the same launch and
 * the same checks for all of them. The passes share one process, so each begins with the run that
 * the pass before it has started. The second test closes the game, wipes its folder and sets it up
 * again.
 */
#include "Engine/App/Application.h"
#include "Engine/Files/Files.h"
#include "Game/Terrain/Shapes/ElementContainer.h"
#include "Tests/Support/Interruptions.h"

using namespace game;

class LaunchTest : public InterruptedLevel {
protected:
    void LoadRun() { LevelManager::GetInstance()->RunSurvival(EnvironmentIndex::City, 0); }
    void CloseGame() {
        // The path is read while the game is open, and the folder goes after the close, so files
        // written during the close go too.
        const std::string folder = engine::Files::getInstance().getWritablePath();
        m_host.close();
        std::filesystem::remove_all(folder);
    }
};

TEST_F(LaunchTest, ASecondLaunchAtAnyMomentLeadsToTheTitleAndToNewRuns) {
    const struct {
        const char* name;
        std::function<bool()> arrive;
    } moments[] = {
        {"in mid-run",
         [this] {
             Pause();  // The footsteps begin anew.
             return waitFor([] { return !engine::Audio::getInstance().getLoopingEffects().empty(); });
         }},
        {"in the pause menu",
         [this] {
             pressBack();
             return GetLevel()->IsInGameMenuShown();
         }},
        {"as a run has loaded",
         [this] {
             LoadRun();
             const size_t before = GetLevel()->getChildren().size();
             // The level has gained children but is not yet the scene, so the launch falls between
             // loading and showing it.
             return waitFor([before] { return GetLevel()->getChildren().size() > before; }) &&
                    !isScene<LevelBase>();
         }},
        {"in the shop before a run",
         [this] {
             LoadRun();
             return waitFor([this] { return isScene<ShopScene>(); });
         }},
        {"in the title, with a question open",
         [this] {
             LevelManager::GetInstance()->ShowMenu(0);
             if (!waitFor([this] { return isScene<MenuScene>(); })) return false;
             pressBack();
             return dynamic_cast<BasicScene*>(getScene())->GetPopup() != nullptr;
         }},
        {"as the first title loads",
         [this] {
             CloseGame();
             *ElementContainer::GetInstance() = ElementContainer();  // A new process has none.
             // The qualified name runs just the base set-up and no override further down.
             RunningGame::SetUp();
             return waitFor([] { return ShopScene::m_instance != nullptr; });
         }},
    };
    for (const auto& moment : moments) {
        SCOPED_TRACE(moment.name);
        ASSERT_TRUE(moment.arrive());
        // This reference keeps the old level alive for the check below, where a count of 1 means
        // that it is the last one. It may be null, as a moment need not have a level.
        const engine::RefPtr<LevelBase> level = GetLevel();
        engine::Application::getInstance()->applicationDidFinishLaunching();
        pressBack();  // In the same frame.
        ExpectSilence();
        ASSERT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
        EXPECT_FALSE(InputLocker::m_locked);
        EXPECT_TRUE(!level || level->getReferenceCount() == 1) << "nobody else keeps it";
        EXPECT_TRUE(ElementContainer::GetInstance()->GetElementById("smasher")) << "rams would hurt nobody";
        // Shows that a run can still be started, and gives the next moment its level.
        Start([this] { RequestLevel(); });
    }
}

TEST_F(LaunchTest, AGameThatWasClosedInMidRunCanBeOpenedAgain) {
    const auto countShapes = [] {
        return ElementContainer::GetInstance()->GetElementGroup("smasher")->size();
    };
    const size_t shapes = countShapes();
    CloseGame();
    SetUp();
    // Equal counts mean that the shapes were neither lost nor loaded twice.
    EXPECT_EQ(countShapes(), shapes);
}
