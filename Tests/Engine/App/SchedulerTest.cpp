#include "Engine/App/Scheduler.h"
#include "Engine/Scene/Node.h"
#include "Tests/Engine/Stage.h"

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
    frames(2);
    EXPECT_EQ(calls, 0);
    scene->addChild(node);
    frames(2);
    EXPECT_EQ(calls, 2);
    director.pushScene(Scene::create());
    frames(5);
    EXPECT_EQ(calls, 3);  // The frame of the change.
    director.popScene();
    frames(3);
    EXPECT_EQ(calls, 5);
}

TEST_F(Schedule, ByPriorityThenInOrderThenCallbacks) {
    std::string order;
    const auto add = [&](char letter, int priority) {
        Node* node = Updated::create([&order, letter] { order += letter; });
        scene->addChild(node);
        node->scheduleUpdate(priority);
        return node;
    };
    scene->schedule("last", [&](float) { order += 'z'; });
    add('c', 1);
    add('a', 0);
    add('d', 1);
    add('b', 0);
    add('x', 5)->scheduleUpdate(-5);
    frames(1);
    EXPECT_EQ(order, "xabcdz");
}

TEST_F(Schedule, AWalkBearsEveryChange) {
    std::string order;
    Node* victim = Updated::create([&] { order += "victim "; });
    Node* removed = Updated::create([&] { order += "removed "; });
    Node* culprit = Updated::create([&] {
        order += "culprit ";
        victim->unscheduleAllCallbacks();
        removed->removeFromParent(false);
        Node* late = Updated::create([&] { order += "late "; });
        scene->addChild(late);
        late->scheduleUpdate(9);
    });
    for (Node* node : {culprit, victim, removed}) {
        scene->addChild(node);
        node->scheduleUpdate();
    }
    victim->schedule("callback", [&](float) { order += "callback "; });
    frames(1);
    EXPECT_EQ(order, "culprit ");
    culprit->unscheduleUpdate();
    frames(1);
    EXPECT_EQ(order, "culprit late ");
}

TEST_F(Schedule, CallbackMayCancelAllOfItsNode) {
    int calls = 0;
    const auto body = [&](float) {
        ++calls;
        scene->unscheduleAllCallbacks();
    };
    scene->schedule("a", body);
    scene->schedule("b", body);
    scene->schedule("b", [&](float) { calls += 100; });
    frames(3);
    EXPECT_EQ(calls, 1);
}

TEST_F(Schedule, OnceAfterADelay) {
    float time = 0;
    std::vector<float> times;
    scene->schedule("time", [&](float dt) { time += dt; });
    scene->scheduleOnce(
        "late", [&](float) { times.push_back(time); }, 1.5f);
    scene->scheduleOnce(
        "next",
        [&](float) {
            times.push_back(time);
            scene->scheduleOnce(
                "next", [&](float) { times.push_back(time); }, 0);
        },
        0);
    frames(20, 0.25f);
    EXPECT_EQ(times, (std::vector<float>{0.25f, 0.5f, 1.5f}));
    EXPECT_FALSE(scene->isScheduled("late"));
}

TEST_F(Schedule, StartingADelayAnewKeepsAHold) {
    int calls = 0;
    const auto start = [&] {
        scene->scheduleOnce(
            "late", [&](float) { ++calls; }, 0);
    };
    start();
    scene->hold();
    start();
    frames(3);
    EXPECT_EQ(calls, 0);
}

TEST_F(Schedule, TimeScaleReachesCallbacks) {
    float time = 0;
    scene->schedule("time", [&](float dt) { time += dt; });
    director.setTimeScale(0.5f);
    frames(4, 0.25f);
    director.setTimeScale(1);
    EXPECT_FLOAT_EQ(time, 0.5f);
}
