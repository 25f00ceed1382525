/*
 * Checks in what order scenes enter, leave and are destroyed when the director replaces, pushes or
 * pops them, with and without a fade, and when work posted to the main thread runs. The scenes
 * write their own life cycle into one shared list, which the tests compare as a whole, so the
 * order counts as much as the content. A request for another scene is carried out by a frame, so a
 * test asks first, runs frames and then looks.
 */
#include <thread>

#include "Engine/Actions/Action.h"
#include "Engine/App/Director.h"
#include "Engine/Input/InputDispatcher.h"
#include "Engine/Scene/Scene.h"
#include "Tests/Support/Stage.h"

using namespace engine;

namespace {

using Events = std::vector<std::string>;

// Logs each step of its life, its destruction included, and counts its updates. It only points to
// the list, which has to outlive it.
class LoggedScene : public Scene {
public:
    static LoggedScene* create(const std::string& name, Events& events) {
        auto* scene = make<LoggedScene>();
        scene->setName(name);
        scene->m_events = &events;
        scene->scheduleUpdate();
        return scene;
    }
    ~LoggedScene() override { write("gone"); }
    void onEnter() override {
        Scene::onEnter();
        write("enter");
    }
    void onEntered() override {
        Scene::onEntered();
        write("entered");
    }
    void onLeave() override {
        Scene::onLeave();
        write("leave");
    }
    void update(float) override { ++updates; }

    int updates = 0;

private:
    void write(const std::string& event) { m_events->push_back(getName() + " " + event); }
    Events* m_events = nullptr;
};

}  // namespace

class Scenes : public Stage {
protected:
    Events events;  // Scenes write to it until the stage is taken down.
};

TEST_F(Scenes, FadedInThenAnotherPushedAndPopped) {
    RefPtr<LoggedScene> level(LoggedScene::create("level", events)),
        shop(LoggedScene::create("shop", events));
    // Follows a fade between two scenes; b is null when there is only one to watch. While the fade
    // lasts neither is the running scene, yet both are updated once a frame.
    const auto during = [&](LoggedScene* a, LoggedScene* b, float seconds) {
        frame();
        EXPECT_TRUE(m_director.isTransitionRunning());
        EXPECT_NE(m_director.getRunningScene(), a);
        EXPECT_NE(m_director.getRunningScene(), b);
        const int before = a->updates, other = b ? b->updates : 0;
        frame(10);
        EXPECT_EQ(a->updates, before + 10);
        if (b) {
            EXPECT_EQ(b->updates, other + 10);
        }
        EXPECT_TRUE(m_director.isTransitionRunning());
        // For 0.3 s this is 18 - 9 = 9 frames, 20 with the 11 before: the fade still ran after 11
        // and has to be over two frames past its 18.
        frame(int(seconds * 60) - 9);
        EXPECT_FALSE(m_director.isTransitionRunning());
    };
    m_director.replaceScene(level, 0.3f);
    during(level, nullptr, 0.3f);
    EXPECT_EQ(m_director.getRunningScene(), level);
    EXPECT_EQ(events, (Events{"level enter", "level entered"}));

    events.clear();
    m_director.pushScene(shop, 0.4f);
    during(level, shop, 0.4f);
    EXPECT_EQ(m_director.getRunningScene(), shop);
    const int covered = level->updates;
    frame(5);
    EXPECT_EQ(level->updates, covered);
    EXPECT_EQ(events, (Events{"shop enter", "level leave", "shop entered"}));

    events.clear();
    m_director.popScene(0.4f);
    during(shop, level, 0.4f);
    EXPECT_EQ(m_director.getRunningScene(), level);
    EXPECT_EQ(events, (Events{"level enter", "shop leave", "level entered"}));
    // Both handles go before the shutdown, or the scenes would outlive it and not log their end.
    shop = nullptr;
    level = nullptr;
    m_director.shutDown();
    EXPECT_EQ(events.back(), "level gone");
}

TEST_F(Scenes, TheOldSceneIsGoneBeforeTheNextEnters) {
    m_director.replaceScene(LoggedScene::create("old", events));
    frame();
    events.clear();
    m_director.replaceScene(LoggedScene::create("new", events));
    EXPECT_TRUE(events.empty());
    frame();
    EXPECT_EQ(events, (Events{"old leave", "old gone", "new enter", "new entered"}));
}

TEST_F(Scenes, TheLastRequestWinsAndEndsARunningFade) {
    m_director.replaceScene(LoggedScene::create("first", events), 0.3f);
    m_director.replaceScene(LoggedScene::create("second", events), 0.3f);
    frame(3);
    // The first scene never entered, as the second request took its place. The second has no
    // "entered" yet because three frames do not finish a fade of 18.
    EXPECT_EQ(events, (Events{"second enter", "first gone"}));
    m_director.pushScene(LoggedScene::create("third", events));
    frame();
    // A push without a fade cuts the running one short, but the second scene still gets its
    // "entered" before its "leave".
    EXPECT_EQ(events, (Events{"second enter", "first gone", "second entered", "second leave", "third enter",
                              "third entered"}));
}

TEST_F(Scenes, ASceneThatGoesTakesNoMoreInput) {
    int presses = 0;
    KeyListener keys;
    keys.onPressed = [&](KeyCode) {
        ++presses;
        m_director.replaceScene(LoggedScene::create("next", events));
    };
    m_director.getInputDispatcher().add(m_scene, std::move(keys));
    m_director.getInputDispatcher().queueKey(KeyCode::Back, true);
    // Both keys wait for the same frame. The first asks for another scene, and from then on the
    // second no longer reaches the listener.
    m_director.getInputDispatcher().queueKey(KeyCode::Up, true);
    frame();
    EXPECT_EQ(presses, 1);
}

TEST_F(Scenes, ASceneReplacedBetweenTwoFramesNeitherHearsNorDoesAnythingMore) {
    RefPtr<LoggedScene> old(LoggedScene::create("old", events));
    m_director.replaceScene(old);
    frame(2);
    const int updates = old->updates;
    int calls = 0;
    const auto count = [&] { ++calls; };
    KeyListener keys;
    keys.onPressed = [&](KeyCode) { count(); };
    m_director.getInputDispatcher().add(old, std::move(keys));
    old->runAction(call(count));
    // Listener and action are in place before the request and the key comes after it, yet nothing
    // may reach the old scene. The handle keeps it alive so that its count can still be read.
    m_director.replaceScene(LoggedScene::create("next", events));
    m_director.getInputDispatcher().queueKey(KeyCode::Back, true);
    frame(2);
    EXPECT_EQ(calls, 0);
    EXPECT_EQ(old->updates, updates);
}

TEST_F(Scenes, ScenesBelowAreDropped) {
    m_director.pushScene(LoggedScene::create("covered", events));
    frame();
    m_director.pushScene(LoggedScene::create("top", events), 0.3f);
    frame(2);
    m_scene = nullptr;
    m_director.dropScenesBelow();  // The lower one is still being faded out.
    // The count falls at once, but the covered scene leaves and dies only when the fade is over.
    EXPECT_EQ(m_director.getSceneCount(), 1);
    EXPECT_EQ(events.back(), "top enter");
    frame(20);
    EXPECT_EQ(events, (Events{"covered enter", "covered entered", "top enter", "covered leave",
                              "covered gone", "top entered"}));
    // With a single scene left, a pop leaves it running.
    m_director.popScene();
    frame();
    EXPECT_EQ(m_director.getRunningScene()->getName(), "top");
}

TEST_F(Scenes, PausedOnlyDrawingGoesOnAndTheTimeAwayDoesNotCount) {
    float time = 0;
    bool posted = false;
    m_scene->schedule("time", [&](float dt) { time += dt; });
    m_director.pause();
    m_director.runOnMainThread([&] { posted = true; });
    frame(5);
    EXPECT_EQ(time, 0);
    EXPECT_FALSE(posted);
    m_director.resume();
    // The 30 seconds count as one frame of 1/60, so the time away does not reach the scene in one
    // leap. The function posted during the pause was kept and runs now.
    frame(1, 30.0f);
    EXPECT_FLOAT_EQ(time, 1 / 60.0f);
    EXPECT_TRUE(posted);
}

TEST_F(Scenes, FunctionsOfAnotherThreadRunOnceInOrder) {
    std::vector<int> numbers;
    bool everOnMain = false, alwaysOnMain = true;
    std::thread poster([&] {
        everOnMain = m_director.isMainThread();
        for (int i = 0; i < 500; ++i) {
            // i is copied because the loop goes on while the function waits.
            m_director.runOnMainThread([&, i] {
                alwaysOnMain = alwaysOnMain && m_director.isMainThread();
                numbers.push_back(i);
            });
        }
    });
    for (int i = 0; i < 20; ++i) frame();
    poster.join();
    // Takes what was posted after the last of the 20 frames. The join comes first, so nothing more
    // can follow and everOnMain may be read.
    frame();
    ASSERT_EQ(numbers.size(), 500u);
    EXPECT_TRUE(std::is_sorted(numbers.begin(), numbers.end()));
    EXPECT_FALSE(everOnMain);
    EXPECT_TRUE(alwaysOnMain);
}

TEST_F(Scenes, WhatAPostedFunctionPostsWaitsForTheNextFrame) {
    int runs = 0;
    std::function<void()> again = [&] {
        // If a frame emptied the queue until nothing was left, all three runs would fall into the
        // first one.
        if (++runs < 3) m_director.runOnMainThread(again);
    };
    m_director.runOnMainThread(again);
    frame();
    EXPECT_EQ(runs, 1);
    frame(5);
    EXPECT_EQ(runs, 3);
}
