/*
 * Sends touches through the engine's dispatcher to the game layer and checks what the hero is made
 * to do. The touch controller turns fingers into taps, swipes and holds, and the character
 * controller keeps these in a queue until the hero can take them or they expire. The first tests
 * read that queue, the later ones fill it directly and watch the hero's state. Both controllers
 * are shared by the process, so SetUp clears what an earlier test left.
 */
#include "Engine/Input/InputDispatcher.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/Run/TouchController.h"
#include "Tests/Support/Arena.h"

using namespace game;

// The fingers of a player on the game layer, and a hero who stands where nothing threatens him.
class InputTest : public Arena {
protected:
    using Phase = engine::InputDispatcher::Phase;

    void SetUp() override {
        Arena::SetUp();
        m_layer = new GameLayer(nullptr);
        // The layer is born with one reference and m_layer has added its own. Giving up the first
        // leaves m_layer as the owner until the scene joins it.
        m_layer->release();
        ASSERT_TRUE(m_layer->init());
        m_layer->unscheduleUpdate();  // There is no level to drive.
        m_scene->addChild(m_layer);
        m_input.StartGame();
        m_input.DoubleTouchEnd();
        m_touches.Reset();
        m_touches.SetEnabled(true);
    }
    void TearDown() override {
        m_layer->removeFromParent();
        m_layer = nullptr;
        // Forgets a hold and whatever still waits, before the arena takes the hero away.
        m_input.DoubleTouchEnd();
        Arena::TearDown();
    }

    // The touch is queued and one frame delivers it, so its effect can be checked right after the
    // call.
    void touch(Phase phase, const engine::Vec2& point, int finger = 0) {
        m_director.getInputDispatcher().queueTouches(phase, {{finger, point}});
        frame();
    }

    // What waits for the hero, a letter each: up, down, tap, stand, block.
    std::string GetQueue() const {
        std::string queue;
        for (const auto& touch : m_input.GetDelayedTouches()) {
            switch (touch.type) {
                case TouchType::Swipe:
                    queue += touch.swipe == SwipeState::Up ? 'u' : 'd';
                    break;
                case TouchType::Tap:
                    queue += 't';
                    break;
                default:
                    queue += touch.type == TouchType::Stand ? 's' : 'b';
            }
        }
        return queue;
    }

    engine::RefPtr<GameLayer> m_layer;
    CharacterController& m_input = *CharacterController::GetInstance();
    TouchController& m_touches = *TouchController::GetInstance();
};

// A touch of 0.2 seconds is a tap and one of 0.5 is not. A way of 23 is not yet a swipe, while
// 23.5 is one, up or down by its sign. The case at the threshold is held for 0.5 seconds so that
// it does not count as a tap instead.
TEST_F(InputTest, OneFingerTapsOrSwipes) {
    const struct {
        const char* what;
        engine::Vec2 way;
        float seconds;  // Until it lifts.
        const char* queue;
    } cases[] = {
        {"short touch", {0, 0}, 0.2f, "t"},      {"long touch", {0, 0}, 0.5f, ""},
        {"at the threshold", {0, 23}, 0.5f, ""}, {"up", {0, 23.5f}, 0.2f, "u"},
        {"down", {0, -23.5f}, 0.2f, "d"},        {"sideways", {100, 10}, 0.5f, ""},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        // Empties the queue left by the previous case.
        m_input.DoubleTouchEnd();
        const engine::Vec2 start(200, 100);
        touch(Phase::Began, start);
        touch(Phase::Moved, start + c.way);
        // The time a finger is down is counted by this update, so the test need not wait.
        m_touches.Update(c.seconds);
        touch(Phase::Ended, start + c.way);
        EXPECT_EQ(GetQueue(), c.queue);
    }
}

TEST_F(InputTest, TwoFingersHoldUntilOneLifts) {
    touch(Phase::Began, {200, 100}, 0);
    touch(Phase::Began, {300, 100}, 1);
    m_input.CheckStand(false);
    m_input.Update(0.01f);
    EXPECT_EQ(GetQueue(), "s");
    touch(Phase::Ended, {300, 100}, 1);
    EXPECT_EQ(GetQueue(), "");  // Lifting forgets what waited.
    // Ten down is too short a way for a swipe, and lifting must not turn it into a tap.
    touch(Phase::Moved, {200, 90}, 0);
    touch(Phase::Ended, {200, 90}, 0);
    EXPECT_EQ(GetQueue(), "");  // The finger that stayed does not tap.

    touch(Phase::Began, {200, 100}, 0);
    touch(Phase::Began, {300, 100}, 1);
    // A way of 100 would be plenty for a single finger.
    touch(Phase::Moved, {200, 200}, 0);
    EXPECT_EQ(GetQueue(), "");  // Two fingers do not swipe.
    touch(Phase::Ended, {300, 100}, 1);
    // Counted from 200, where the finger was when the other lifted, the way is 30 and enough for a
    // swipe.
    touch(Phase::Moved, {200, 230}, 0);
    EXPECT_EQ(GetQueue(), "u");  // The one that stayed does, from where it was.
}

// Touches are ignored while the touch controller is off. Turning it on between the start and the
// end of a touch must not confuse the next one, which taps as usual.
TEST_F(InputTest, WhileTheButtonsControlTheHeroFingersDoNothing) {
    m_touches.SetEnabled(false);
    touch(Phase::Began, {200, 100});
    touch(Phase::Moved, {200, 200});
    touch(Phase::Ended, {200, 200});
    EXPECT_EQ(GetQueue(), "");
    // Switched on while a finger was down: its end is unknown and harmless.
    touch(Phase::Began, {200, 100});
    m_touches.SetEnabled(true);
    touch(Phase::Ended, {200, 100});
    touch(Phase::Began, {200, 100});
    touch(Phase::Ended, {200, 100});
    EXPECT_EQ(GetQueue(), "t");
}

TEST_F(InputTest, WaitingInputExpires) {
    // With both flags off the hero refuses taps and swipes, so they stay in the queue and can be
    // watched growing old.
    m_input.m_tapInput = m_input.m_swipeInput = false;  // Nothing is taken.
    m_input.SingleTouchEnd({});
    m_input.TouchSwipe(SwipeState::Up);
    m_input.TouchSwipe(SwipeState::Down);  // Not after another swipe.
    EXPECT_EQ(GetQueue(), "tu");
    m_input.UpdateDelayedTouch(0.29f);
    EXPECT_EQ(GetQueue(), "tu");
    // The tap is now 0.31 seconds old and gone, which puts its limit between 0.29 and 0.31. The
    // swipe of the same age lives longer.
    m_input.UpdateDelayedTouch(0.02f);
    EXPECT_EQ(GetQueue(), "u");
    m_input.SingleTouchEnd({});
    // The last in the queue is a tap this time, so the swipe is accepted.
    m_input.TouchSwipe(SwipeState::Down);
    EXPECT_EQ(GetQueue(), "utd");
    // The first swipe has reached 0.81 seconds and the new tap 0.5, so both are gone. The second
    // swipe is also 0.5 old but still within its longer time.
    m_input.UpdateDelayedTouch(0.5f);
    EXPECT_EQ(GetQueue(), "d");
    m_input.m_controlEnabled = false;
    m_input.DoubleTouchEnd();
    // Without control a swipe is not even queued.
    m_input.TouchSwipe(SwipeState::Up);
    EXPECT_EQ(GetQueue(), "");
}

// A jump asked for a little too early happens as soon as the hero can.
TEST_F(InputTest, TheHeroTakesWhatWaitsWhenHeCan) {
    m_hero->m_holdBattleIdle = false;
    m_hero->TransitTo(CharacterStateId::Move);
    m_input.m_swipeInput = false;
    m_input.TouchSwipe(SwipeState::Up);
    // The swipe is refused for 0.7 seconds but has not expired, so it still works when swipes are
    // allowed again.
    m_input.UpdateDelayedTouch(0.7f);
    EXPECT_EQ(m_hero->GetStateId(), CharacterStateId::Move);
    m_input.m_swipeInput = true;
    m_input.UpdateDelayedTouch(0.05f);
    EXPECT_EQ(m_hero->GetStateId(), CharacterStateId::Jump);
    EXPECT_EQ(GetQueue(), "");
}

TEST_F(InputTest, TheHeroStandsAsLongAsHeIsHeld) {
    m_hero->m_holdBattleIdle = false;
    m_hero->TransitTo(CharacterStateId::Move);
    m_input.DoubleTouchBegin();
    // The hold needs a few updates before the hero has taken it.
    for (int i = 0; i < 3; ++i) m_input.Update(0.01f);
    EXPECT_EQ(m_hero->GetStateId(), CharacterStateId::RunningIdle);
    m_input.DoubleTouchEnd();
    m_input.Update(0.01f);
    EXPECT_EQ(m_hero->GetStateId(), CharacterStateId::Move);

    // With an enemy in reach he blocks.
    AddEnemy(EnemyType::Orc, 50);
    m_input.DoubleTouchBegin();
    for (int i = 0; i < 3; ++i) m_input.Update(0.01f);
    EXPECT_EQ(m_hero->GetStateId(), CharacterStateId::Block);
    m_input.DoubleTouchEnd();
    // He goes back to BattleIdle and not to Move, since the enemy is still near.
    m_input.Update(0.01f);
    EXPECT_EQ(m_hero->GetStateId(), CharacterStateId::BattleIdle);
}

// He takes the stand in a zone without control, long after the player has let go.
TEST_F(InputTest, AStandTakenTooLateDoesNotHoldHim) {
    m_hero->m_holdBattleIdle = false;
    m_hero->TransitTo(CharacterStateId::Move);
    for (const TouchType hold : {TouchType::Stand, TouchType::Block}) {
        SCOPED_TRACE(int(hold));
        // Puts the hold in the queue directly, without any finger that could end it later.
        m_input.AddDelayedTouch(TouchState::Touch, hold, true);
        m_input.m_controlEnabled = false;
        m_input.ProcessDelayedTouch();
        // He took the hold although control is off.
        ASSERT_NE(m_hero->GetStateId(), CharacterStateId::Move);
        // He must run again by himself within the limit of 2. The next kind of hold depends on
        // this, since it too starts from Move.
        EXPECT_LT(Until(2,
                        [&] {
                            m_input.Update(0.01f);
                            return m_hero->GetStateId() == CharacterStateId::Move;
                        }),
                  2);
    }
    // The controller outlives the test, so control is given back.
    m_input.m_controlEnabled = true;
}
