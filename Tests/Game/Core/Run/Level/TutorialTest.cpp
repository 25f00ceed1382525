/*
 * Plays the tutorial, both with real swipes and by calling its start and finish directly. A lesson
 * is known by the `kind` of the controller's current phase, and the tests watch this number go up
 * by one when a lesson is passed. Tests about a later lesson skip the earlier ones with
 * `passLesson`, while `runTo` lets the hero run until he reaches a trigger of the present one.
 * Other tests follow the ways out of the tutorial and the kinds of input that a lesson allows.
 */
#include <algorithm>

#include "Game/Core/Run/CharacterController.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameSettings.h"
#include "Game/Menu/Popups/PopupWindow.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Terrain/GroundGenerator.h"
#include "Game/Terrain/TileMap.h"
#include "LevelTest.h"

using namespace game;

class TutorialTest : public LevelTest {
protected:
    void startTutorial(int flags = 0) { startSurvival(EnvironmentIndex::City, LoaderTutorial | flags); }
    static int getLesson() { return m_controller.GetCurrentPhase().kind; }
    // Both calls are needed, in this order: a finish without a start leaves the lesson where it
    // is.
    static void passLesson() {
        m_controller.OnTutorialStart();
        m_controller.OnTutorialFinish();
    }
    // Until the hero touches this trigger of the running lesson.
    bool runTo(const std::string& trigger) {
        // The path of the tile under way must contain the name of the current phase. Otherwise a
        // trigger of the same name on another lesson's ground could end the wait too early.
        return waitFor([&] {
            const TileMap* map = GroundGenerator::GetInstance()->GetCurrentTile();
            if (!map || map->m_path.find(m_controller.GetCurrentPhase().name) == std::string::npos)
                return false;
            // Half his width ahead of his position, because it is his front edge that meets the
            // trigger.
            const float front = getHero()->getPositionX() + getHero()->getContentSize().width / 2;
            // A trigger's x counts from the left edge of its map, so the map's position is added.
            for (const auto& object : map->GetGroup("triggers")->objects)
                if (object->Get("character") == trigger) return front >= map->getPositionX() + object->x;
            return false;
        });
    }
    CharacterController& m_input = *CharacterController::GetInstance();
};

TEST_F(TutorialTest, AFailedLessonMustBeginAgain) {
    startTutorial();
    m_controller.OnTutorialStart();
    GameData::GetInstance()->TakeDamage(50);
    // A failure gives the lost health back and takes back the start, so the finish that follows
    // has no effect and the lesson stays at 0.
    m_controller.OnTutorialFailed();
    EXPECT_EQ(GameData::GetInstance()->GetHealth(), CharacterData::GetInstance()->GetHealth());
    m_controller.OnTutorialFinish();
    EXPECT_EQ(getLesson(), 0);
    passLesson();
    EXPECT_EQ(getLesson(), 1);
    m_controller.OnTutorialFinish();  // The next one has not begun.
    EXPECT_EQ(getLesson(), 1);
}

TEST_F(TutorialTest, WhoFollowsTheArrowPasses) {
    // One swipe up, two swipes up, one swipe down, in the order of the first three lessons.
    const std::vector<SwipeState> lessons[] = {
        {SwipeState::Up}, {SwipeState::Up, SwipeState::Up}, {SwipeState::Down}};
    for (const int hesitation : {1, 25, 50}) {  // Frames.
        SCOPED_TRACE(hesitation);
        startTutorial();
        for (const std::vector<SwipeState>& swipes : lessons) {
            // Read before the swipes, as passing the lesson changes the number.
            const int lesson = getLesson();
            ASSERT_TRUE(runTo("tutorialcheckpoint"));
            // He may swipe at once or wait up to 50 frames after the checkpoint, and must pass
            // either way.
            frame(hesitation);
            for (const SwipeState swipe : swipes) {
                m_input.TouchSwipe(swipe);
                frame(20);
            }
            frame(130);
            ASSERT_EQ(getLesson(), lesson + 1);
        }
        // Back to the title, so that the next round starts its tutorial afresh.
        TearDown();
    }
}

TEST_F(TutorialTest, WhoStopsPassesTheLogAndWhoRunsOnDoesNot) {
    constexpr int StopLesson = 3;
    // With 0 he never touches the screen and runs on. The others hold for a short, a middling and
    // a long time.
    for (const int held : {0, 30, 150, 300}) {  // Frames.
        SCOPED_TRACE(held);
        startTutorial();
        while (getLesson() < StopLesson) passLesson();
        ASSERT_TRUE(runTo("tutorialcheckpoint"));
        frame(40);
        if (held > 0) {
            m_input.DoubleTouchBegin();
            frame(held);
            m_input.DoubleTouchEnd();
        }
        // The wait is the same for all, so the one who ran on has had his time too and must still
        // be in lesson 3.
        frame(300);
        EXPECT_EQ(getLesson(), held > 0 ? StopLesson + 1 : StopLesson);
        TearDown();
    }
}

TEST_F(TutorialTest, AfterTheLastLessonThePlayerChoosesHisControls) {
    const struct {
        // Decides the way out: with 0 it leads through the shop, with the flag from the options
        // straight to the title.
        int flags;
        PopupResultEnum result;
        // Whether button control is on at the end: the answer Yes leaves it off and No turns it
        // on.
        bool buttons;
    } cases[] = {{0, PopupResultEnum::Yes, false}, {LoaderTutorialFromOptions, PopupResultEnum::No, true}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.flags);
        // The last lesson switches this setting off, so the second round needs it on again.
        GameSettings::GetInstance()->SetTutorial(true);
        startTutorial(c.flags);
        // A restarted tutorial must still be a tutorial, and begin with lesson 0.
        LevelManager::GetInstance()->RestartLevel();
        ASSERT_TRUE(waitForLevel());
        for (int lesson = 0; lesson < 6; ++lesson) {
            EXPECT_EQ(getLesson(), lesson);
            passLesson();
            // Holding is allowed after lessons 0 to 3, and no longer after lesson 4 has been
            // passed.
            EXPECT_EQ(m_input.m_holdInput, lesson < 4);
            EXPECT_TRUE(m_input.m_tapInput) << "no orc is there to give it back";
        }
        EXPECT_FALSE(m_controller.IsTutorialActive());
        EXPECT_FALSE(GameSettings::GetInstance()->IsOn(GameSettings::Tutorial));
        ASSERT_TRUE(waitFor([] { return getLevel()->GetPopup(); }));
        frame(40);
        getLevel()->GetPopup()->CloseWithResult(c.result);
        // To the title, or by way of the shop into the first real run.
        if (c.flags) {
            EXPECT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
        } else {
            EXPECT_TRUE(waitFor([this] { return isScene<ShopScene>(); }));
            frame();
            pressBack();
            EXPECT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
        }
        EXPECT_EQ(m_controller.IsButtonControlEnabled(), c.buttons);
    }
    // The second round has turned it on, and the settings outlive the level, so later tests would
    // find it changed.
    GameSettings::GetInstance()->SetButtonControl(false);
}

TEST_F(TutorialTest, WhoLeavesItByThePauseMenuFindsTheTitlesOwnGround) {
    startTutorial();
    frame(60);
    pressBack();
    tap("MENU");
    ASSERT_TRUE(getLevel()->GetPopup());
    getLevel()->GetPopup()->CloseWithResult(PopupResultEnum::Yes);
    ASSERT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));

    // A named `std::function`, because the search calls itself for the children. It looks at the
    // node first and then at everything below it, and stops at the first map whose path contains
    // "tutorial".
    const std::function<bool(const engine::Node*)> holdsLesson = [&](const engine::Node* node) {
        const auto* map = dynamic_cast<const TileMap*>(node);
        return (map && map->m_path.find("tutorial") != std::string::npos) ||
               std::ranges::any_of(node->getChildren(), holdsLesson);
    };
    // Ten seconds' worth at 60 frames a second, so that ground laid later is checked as well as
    // the ground that is there at first.
    for (int i = 0; i < 600; ++i) {
        frame();
        ASSERT_FALSE(holdsLesson(getScene())) << "frame " << i;
    }
}

// There the camera is farther behind the hero, and the orc must be on the map below it.
TEST_F(TutorialTest, TheBlockingLessonBeginsOnASlowAndWidePhoneToo) {
    startTutorial();
    // Passes lessons 0 to 4, which leaves the one about blocking, number 5.
    for (int lesson = 0; lesson < 5; ++lesson) passLesson();
    m_pace = Pace(30);
    // About 1.56 times the usual distance.
    getHero()->m_cameraOffset *= 747.0f / 480;
    // Tapping is taken away first and holding is given afterwards, so waiting for them in this
    // order shows that the lesson has begun and then moved on.
    ASSERT_TRUE(waitFor([this] { return !m_input.m_tapInput; }));
    EXPECT_TRUE(waitFor([this] { return m_input.m_holdInput; }));
}

TEST_F(TutorialTest, TheHeroLearnsToBlockBeforeHeMayStrike) {
    startTutorial();
    for (int lesson = 0; lesson < 5; ++lesson) passLesson();
    // Takes the first orc between 0 and 600 points ahead. One that is behind him or farther off
    // does not count.
    const auto findOrc = [] {
        for (GameObject* orc : getLevel()->ObjectsByType("Enemy::Orc")) {
            const float way = orc->getPositionX() - getHero()->getPositionX();
            if (way > 0 && way < 600) return static_cast<CharacterBase*>(orc);
        }
        return static_cast<CharacterBase*>(nullptr);
    };
    ASSERT_TRUE(fly(300, [&] { return findOrc(); }));
    // `fly` runs no further frame once its condition is true, so this finds the same orc.
    CharacterBase* orc = findOrc();
    ASSERT_TRUE(waitFor([&] { return getHero()->GetStateId() == CharacterStateId::BattleIdle; }));
    // All input is closed while the two face each other, until the orc attacks.
    EXPECT_FALSE(m_input.m_holdInput || m_input.m_tapInput || m_input.m_swipeInput);

    ASSERT_TRUE(waitFor([&] { return m_input.m_holdInput; }));
    EXPECT_EQ(orc->GetStateId(), CharacterStateId::Attack);
    frame(120);
    EXPECT_EQ(orc->GetStateId(), CharacterStateId::Attack);  // He waits for the hero.
    EXPECT_FALSE(m_input.m_tapInput);
    // Tapping, which is the blow, comes back only after he has begun to hold, which is the block.
    m_input.DoubleTouchBegin();
    ASSERT_TRUE(waitFor([&] { return m_input.m_tapInput; }));

    // The lesson ends with the orc, however he goes.
    getLevel()->RemoveObjectFromScene(orc);
    // Gives the level time to take the orc out, as a removal waits for the next update.
    frame(10);
    m_controller.OnTutorialFinish();
    EXPECT_FALSE(m_controller.IsTutorialActive());
    // The controller is shared, so a touch left open would reach into the next test.
    m_input.DoubleTouchEnd();
}
