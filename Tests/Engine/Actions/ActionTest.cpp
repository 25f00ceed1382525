/*
 * Runs engine actions on one node in frames of chosen length and checks the node's state between
 * them, after a first test of the bare easing curves. A newly started action uses its first step
 * to show progress 0, so many tests begin with run(0) or count one frame more. Later tests let
 * callbacks remove, restart, advance or hold the very action they run in.
 */
#include "Engine/Actions/Action.h"
#include "Engine/Actions/Easing.h"
#include "Engine/Scene/Node.h"
#include "Tests/Support/Stage.h"

using namespace engine;

TEST(Easing, EveryCurveEndsExactly) {
    const std::function<float(float)> curves[] = {
        [](float t) { return easing::powerIn(t, 4); },
        [](float t) { return easing::powerOut(t, 4); },
        easing::sineIn,
        easing::sineOut,
        easing::sineInOut,
        easing::exponentialIn,
        easing::exponentialOut,
        easing::backOut,
        [](float t) { return easing::elasticOut(t, 0.75f); },
        easing::bounceOut,
    };
    for (const auto& curve : curves) {
        // Ends must match exactly, or a finished action would rest beside its target; the value
        // just before 1 guards against a jump there.
        EXPECT_EQ(curve(0), 0);
        EXPECT_EQ(curve(1), 1);
        EXPECT_NEAR(curve(0.9999f), 1, 0.01f);
    }
    EXPECT_NEAR(easing::powerIn(0.5f, 2), 0.25f, 1e-5f);
    EXPECT_NEAR(easing::sineInOut(0.25f), 0.146447f, 1e-5f);
    // 2 to the power of -5 is 0.03125, less 0.001.
    EXPECT_NEAR(easing::exponentialIn(0.5f), 0.03025f, 1e-5f);
    EXPECT_GT(easing::backOut(0.7f), 1);
    EXPECT_NEAR(easing::bounceOut(0.5f), 0.765625f, 1e-5f);
}

class Actions : public Stage {
protected:
    Node* node = nullptr;

    void SetUp() override {
        Stage::SetUp();
        node = Node::create();
        m_scene->addChild(node);
    }
    // One step is lost at each start: it shows progress 0.
    void run(float seconds) { frame(1, seconds); }
};

TEST_F(Actions, TheFirstStepShowsProgressZeroWhateverItsTime) {
    node->setPosition(5, 0);
    const RefPtr<Action> actions[] = {moveTo(1, {105, 0}), sequence({call([] {}), moveTo(1, {105, 0})}),
                                      together({moveTo(1, {105, 0}), delay(2)}),
                                      repeat(moveTo(1, {105, 0}), 2), easeIn(moveTo(1, {105, 0}), 1)};
    for (const auto& action : actions) {
        node->setPosition(5, 0);
        node->runAction(action);
        // This half second is swallowed; the next one covers half of the 100 units, from 5 to 55,
        // also inside each wrapper.
        run(0.5f);
        EXPECT_EQ(node->getPositionX(), 5);
        run(0.5f);
        EXPECT_FLOAT_EQ(node->getPositionX(), 55);
        node->stopAllActions();
    }
}

TEST_F(Actions, ACycleAdvancedToItsTurningPoint) {
    std::string calls;
    Action* cycle = sequence({easeSineInOut(moveBy(2.0f, {0, 150})), call([&] { calls += "top "; }),
                              easeExponentialIn(moveBy(0.3f, {0, -150})), call([&] { calls += "ground "; })});
    node->runAction(repeatForever(cycle));
    // Advancing by hand loses no first step: two seconds end the rise exactly and make the first
    // call, and the next 0.3 seconds are the whole fall.
    cycle->advance(2.0f);
    EXPECT_EQ(calls, "top ");
    EXPECT_EQ(node->getPositionY(), 150);
    run(0.3f);
    EXPECT_EQ(calls, "top ground ");
    EXPECT_NEAR(node->getPositionY(), 0, 0.001f);
}

TEST_F(Actions, CyclesKeepTheirTimeAtEveryFrameRate) {
    for (const int rate : {20, 60, 144}) {
        int rounds = 0;
        node->setPosition(0, 0);
        node->runAction(repeatForever(sequence({moveBy(0.07f, {7, 0}), call([&] { ++rounds; })})));
        // Seven seconds in rounds of 0.07 make 100. At 20 frames a second a step is 0.05, so
        // dropping what a round leaves over would stretch each to two steps and give only 70.
        frame(1 + rate * 7, 1.0f / rate);
        EXPECT_NEAR(rounds, 100, 1) << rate;
        EXPECT_NEAR(node->getPositionX(), 700, 0.1f) << rate;
        node->stopAllActions();
    }
}

TEST_F(Actions, ACallRunsOnceWhenStepsByHandPassTheEnd) {
    int calls = 0;
    Action* action = node->runAction(sequence({delay(0.1f), call([&] { ++calls; }), delay(0.1f)}));
    action->advance(1);
    EXPECT_EQ(calls, 1);
    run(0.1f);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(node->getNumberOfRunningActions(), 0);
}

TEST_F(Actions, OfTwoEndlessTurnsTheLaterWins) {
    node->runAction(repeatForever(rotateBy(1, -360)));
    run(0);
    run(0.25f);
    EXPECT_FLOAT_EQ(node->getRotation(), -90);
    node->runAction(repeatForever(rotateBy(1, 360)));
    run(0);
    float last = node->getRotation();
    for (int i = 0; i < 20; ++i) {
        run(0.1f);
        // Two turns that added up would cancel out. Two seconds of steps also cross the seam
        // between rounds, where the angle must not jump.
        EXPECT_NEAR(node->getRotation() - last, 36, 0.01f);
        last = node->getRotation();
    }
}

TEST_F(Actions, AMoveGoesOnFromWhereOthersPutTheNode) {
    node->runAction(repeatForever(sequence({moveBy(1, {0, 10}), moveBy(1, {0, -10})})));
    run(0);
    run(0.5f);
    // Moves add their share to the current place instead of setting a path from the start, so x
    // stays at 100 while y finishes its 10.
    node->setPosition(100, node->getPositionY());
    run(0.5f);
    EXPECT_EQ(node->getPosition(), Vec2(100, 10));
    run(1);
    EXPECT_EQ(node->getPosition(), Vec2(100, 0));
}

TEST_F(Actions, AnEasedGroupKeepsItsPartsInStep) {
    node->setOpacity(200);
    node->runAction(easeIn(together({fadeOut(3), moveBy(10, {0, -100})}), 2));
    run(0);
    run(5);  // A quarter of the way.
    // Half of ten seconds, squared by the easing, is a quarter: 2.5 seconds of group time. The
    // fade of 3 seconds is then 5/6 done and leaves 200 / 6 = 33.
    EXPECT_NEAR(node->getPositionY(), -25, 0.01f);
    EXPECT_EQ(node->getOpacity(), 33);
    run(5);
    EXPECT_EQ(node->getPositionY(), -100);
    EXPECT_EQ(node->getOpacity(), 0);
    EXPECT_EQ(node->getNumberOfRunningActions(), 0);
}

TEST_F(Actions, OpacityStaysInRangeBeyondTheCurvesEnds) {
    node->setOpacity(0);
    node->runAction(easeBackOut(fadeIn(1)));
    run(0);
    run(0.7f);
    // The curve is above 1 here, so opacity has to stop at 255 instead of wrapping round.
    EXPECT_EQ(node->getOpacity(), 255);
}

TEST_F(Actions, ZeroDurationAndRoundsWithoutLength) {
    int calls = 0;
    node->runAction(fadeTo(0, 7));
    node->runAction(repeatForever(call([&] { ++calls; })));
    node->runAction(repeatForever(moveBy(0, {1, 0})));
    run(1);
    EXPECT_EQ(node->getOpacity(), 255);
    run(1);
    EXPECT_EQ(node->getOpacity(), 7);
    // A round without length takes one step each, or an endless repeat would never leave its first
    // frame.
    EXPECT_EQ(calls, 2);
    run(1);
    EXPECT_EQ(node->getPositionX(), 2);
}

TEST_F(Actions, ACallbackMayRemoveItsNodeItsParentAndTheScene) {
    auto* child = Node::create();
    node->addChild(child);
    bool later = false;
    child->runAction(sequence({call([&] {
                                   child->removeFromParent();
                                   node->removeFromParent();
                                   m_director.replaceScene(Scene::create());
                                   // The replaced scene may be gone, so the fixture must not keep
                                   // its pointer.
                                   m_scene = nullptr;
                               }),
                               call([&] { later = true; })}));
    frame(3);
    EXPECT_FALSE(later);
    EXPECT_NE(m_director.getRunningScene(), nullptr);
}

TEST_F(Actions, ACallbackMayStartItsOwnActionAnew) {
    int calls = 0;
    RefPtr<Action> action;
    action = sequence({delay(0.1f), call([&] {
                           // Stopping from within ends the current run, so the call that adds 100
                           // is never reached; the third pass stops without a restart.
                           node->stopAllActions();
                           if (++calls < 3) node->runAction(action);
                       }),
                       call([&] { calls += 100; })});
    node->runAction(action);
    frame(60);
    EXPECT_EQ(calls, 3);
}

TEST_F(Actions, AKeptActionBelongsToWhoeverRunsItLast) {
    const RefPtr<Action> way(moveBy(1, {10, 0}));
    Action* before = node->runAction(repeatForever(way));
    node->runAction(repeatForever(way));
    // The shared move now belongs to the second repeat, so stopping the first must not halt it.
    node->stopAction(before);
    run(0);
    run(0.5f);
    EXPECT_EQ(node->getPositionX(), 5);
}

TEST_F(Actions, ACallMayStepItsOwnActionByHand) {
    int calls = 0;
    Action* action = nullptr;
    action = node->runAction(sequence({call([&] {
                                           // The count keeps the nested advance from nesting
                                           // again; five seconds also cover the delay.
                                           if (++calls == 1) action->advance(5);
                                       }),
                                       delay(1)}));
    frame(3);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(node->getNumberOfRunningActions(), 0);
}

TEST_F(Actions, AHoldFromInsideWaitsWithTheRestOfTheTime) {
    node->runAction(sequence({moveBy(1, {10, 0}), call([&] { node->hold(); }), moveBy(1, {10, 0})}));
    run(0);
    // The hold falls at second 1 of 1.5. Neither the half second beyond it nor the held second
    // moves the node; half a second after the release gives 15.
    run(1.5f);
    run(1);
    EXPECT_EQ(node->getPositionX(), 10);
    node->releaseHold();
    run(0.5f);
    EXPECT_EQ(node->getPositionX(), 15);
}

TEST_F(Actions, ATagFindsAndStopsOne) {
    Action* tagged = moveBy(1, {10, 0});
    tagged->setTag(4);
    node->runAction(delay(5));
    node->runAction(tagged);
    EXPECT_EQ(node->getActionByTag(4), tagged);
    node->stopActionByTag(4);
    EXPECT_EQ(node->getActionByTag(4), nullptr);
    EXPECT_EQ(node->getNumberOfRunningActions(), 1);
}
