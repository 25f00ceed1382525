#include "Engine/App/Application.h"
#include "Engine/Files/Files.h"
#include "Tests/Support/RunningLevel.h"

using namespace game;

class LaunchTest : public RunningLevel {};

TEST_F(LaunchTest, ASecondLaunchInMidRunLeadsToTheTitleAndToNewRuns) {
    engine::Application::getInstance()->applicationDidFinishLaunching();
    EXPECT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
    Start([this] { RequestLevel(); });
}

TEST_F(LaunchTest, ASecondLaunchAsARunHasLoadedLeadsToTheTitle) {
    RequestLevel();
    const size_t before = GetLevel()->getChildren().size();
    ASSERT_TRUE(waitFor([&] { return GetLevel()->getChildren().size() > before; }));
    ASSERT_FALSE(isScene<LevelBase>());
    engine::Application::getInstance()->applicationDidFinishLaunching();
    EXPECT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
}

TEST_F(LaunchTest, AGameThatWasClosedInMidRunCanBeOpenedAgain) {
    const std::string folder = engine::Files::getInstance().getWritablePath();
    m_host.close();
    std::filesystem::remove_all(folder);
    SetUp();
}
