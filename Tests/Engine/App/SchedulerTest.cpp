/*
 * Checks which updates and timed callbacks a frame runs, in what order and with how much time.
 * Nodes whose update is a function given by the test add to a string or a number, which shows
 * after the frame what ran. Calls are due only while the node's scene is on stage.
 */
#include "Engine/App/Scheduler.h"
#include "Engine/Scene/Node.h"
#include "Tests/Support/Stage.h"

using namespace engine;

namespace {

struct Updated : Node {
    std::function<void()> run;
    void update(float) override { run(); }
    static Updated* create(std::function<void()> run) {
        auto* node = make<Updated>();
        node->run = std::move(run);
        return node;
    }
};

}  // namespace

using Schedule = Stage;

TEST_F(Schedule, OnlyOnStage) {
    int calls = 0;
    const RefPtr<Node> node(Updated::create([&] { ++calls; }));
    node->scheduleUpdate();
    node->scheduleUpdate();
    frame(2);
    EXPECT_EQ(calls, 0);
    m_scene->addChild(node);
    frame(2);
    EXPECT_EQ(calls, 2);
    m_director.pushScene(Scene::create());
    frame(5);
    EXPECT_EQ(calls, 2);
    m_director.popScene();
    // One of the three frames goes to the change of scenes, so only two updates are added.
    frame(3);
    EXPECT_EQ(calls, 4);
}

TEST_F(Schedule, ByPriorityThenInOrderThenCallbacks) {
    std::string order;
    const auto add = [&](char letter, int priority) {
        Node* node = Updated::create([&order, letter] { order += letter; });
        m_scene->addChild(node);
        node->scheduleUpdate(priority);
        return node;
    };
    m_scene->schedule("last", [&](float) { order += 'z'; });
    add('c', 1);
    add('a', 0);
    add('d', 1);
    add('b', 0);
    // Scheduling again moves the node from 5 to -5 instead of adding a second update. The lowest
    // number goes first, and the callback comes last although it was scheduled first.
    add('x', 5)->scheduleUpdate(-5);
    frame();
    EXPECT_EQ(order, "xabcdz");
}

TEST_F(Schedule, AWalkBearsEveryChange) {
    std::string order;
    Node* victim = Updated::create([&] { order += "victim "; });
    Node* removed = Updated::create([&] { order += "removed "; });
    // Runs first and changes the list during the walk: what it cancels or removes is not called
    // any more, what it adds waits for the next frame.
    Node* culprit = Updated::create([&] {
        order += "culprit ";
        victim->unscheduleAllCallbacks();
        removed->removeFromParent(false);
        Node* late = Updated::create([&] { order += "late "; });
        m_scene->addChild(late);
        late->scheduleUpdate(9);
    });
    for (Node* node : {culprit, victim, removed}) {
        m_scene->addChild(node);
        node->scheduleUpdate();
    }
    victim->schedule("callback", [&](float) { order += "callback "; });
    frame();
    EXPECT_EQ(order, "culprit ");
    // A second run would add another late node and use removed after its parent has let go of it.
    culprit->unscheduleUpdate();
    frame();
    EXPECT_EQ(order, "culprit late ");
}

TEST_F(Schedule, CallbackMayCancelAllOfItsNode) {
    int calls = 0;
    const auto body = [&](float) {
        ++calls;
        m_scene->unscheduleAllCallbacks();
    };
    m_scene->schedule("a", body);
    m_scene->schedule("b", body);
    m_scene->schedule("b", [&](float) { calls += 100; });
    frame(3);
    // One call in three frames: the callback that runs first cancels the others and itself.
    EXPECT_EQ(calls, 1);
}

TEST_F(Schedule, OnceAfterADelay) {
    float time = 0;
    std::vector<float> times;
    m_scene->schedule("time", [&](float dt) { time += dt; });
    m_scene->scheduleOnce(
        "late", [&](float) { times.push_back(time); }, 1.5f);
    m_scene->scheduleOnce(
        "next",
        [&](float) {
            times.push_back(time);
            m_scene->scheduleOnce(
                "next", [&](float) { times.push_back(time); }, 0);
        },
        0);
    frame(20, 0.25f);
    // Quarters are exact in binary, so the times can be compared for equality. "next" starts
    // itself anew from its own call and runs at 0.5, not a second time at 0.25; "late" needs six
    // frames.
    EXPECT_EQ(times, (std::vector<float>{0.25f, 0.5f, 1.5f}));
    EXPECT_FALSE(m_scene->isScheduled("late"));
}

TEST_F(Schedule, StartingADelayAnewKeepsAHold) {
    int calls = 0;
    const auto start = [&] {
        m_scene->scheduleOnce(
            "late", [&](float) { ++calls; }, 0);
    };
    start();
    m_scene->hold();
    // Without the hold a delay of 0 would run out in the first frame; starting it again must not
    // lift the hold.
    start();
    frame(3);
    EXPECT_EQ(calls, 0);
}

TEST_F(Schedule, TimeScaleReachesCallbacks) {
    float time = 0;
    m_scene->schedule("time", [&](float dt) { time += dt; });
    m_director.setTimeScale(0.5f);
    frame(4, 0.25f);
    m_director.setTimeScale(1);
    EXPECT_FLOAT_EQ(time, 0.5f);
}
