#include <thread>

#include "Engine/App/Director.h"
#include "Engine/Input/InputDispatcher.h"
#include "Engine/Scene/Scene.h"
#include "Tests/Engine/Stage.h"

using namespace engine;

namespace {

using Events = std::vector<std::string>;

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
    const auto during = [&](LoggedScene* a, LoggedScene* b, float seconds) {
        frames(1);
        EXPECT_TRUE(director.isTransitionRunning());
        EXPECT_NE(director.getRunningScene(), a);
        EXPECT_NE(director.getRunningScene(), b);
        const int before = a->updates, other = b ? b->updates : 0;
        frames(10);
        EXPECT_EQ(a->updates, before + 10);
        if (b) {
            EXPECT_EQ(b->updates, other + 10);
        }
        EXPECT_TRUE(director.isTransitionRunning());
        frames(int(seconds * 60) - 9);
        EXPECT_FALSE(director.isTransitionRunning());
    };
    director.replaceScene(level, 0.3f);
    during(level, nullptr, 0.3f);
    EXPECT_EQ(director.getRunningScene(), level);
    EXPECT_EQ(events, (Events{"level enter", "level entered"}));

    events.clear();
    director.pushScene(shop, 0.4f);
    during(level, shop, 0.4f);
    EXPECT_EQ(director.getRunningScene(), shop);
    const int covered = level->updates;
    frames(5);
    EXPECT_EQ(level->updates, covered);
    EXPECT_EQ(events, (Events{"shop enter", "level leave", "shop entered"}));

    events.clear();
    director.popScene(0.4f);
    during(shop, level, 0.4f);
    EXPECT_EQ(director.getRunningScene(), level);
    EXPECT_EQ(events, (Events{"level enter", "shop leave", "level entered"}));
    shop = nullptr;
    level = nullptr;
    director.shutDown();
    EXPECT_EQ(events.back(), "level gone");
}

TEST_F(Scenes, TheOldSceneIsGoneBeforeTheNextEnters) {
    director.replaceScene(LoggedScene::create("old", events));
    frames(1);
    events.clear();
    director.replaceScene(LoggedScene::create("new", events));
    EXPECT_TRUE(events.empty());
    frames(1);
    EXPECT_EQ(events, (Events{"old leave", "old gone", "new enter", "new entered"}));
}

TEST_F(Scenes, TheLastRequestWinsAndEndsARunningFade) {
    director.replaceScene(LoggedScene::create("first", events), 0.3f);
    director.replaceScene(LoggedScene::create("second", events), 0.3f);
    frames(3);
    EXPECT_EQ(events, (Events{"second enter", "first gone"}));
    director.pushScene(LoggedScene::create("third", events));
    frames(1);
    EXPECT_EQ(events, (Events{"second enter", "first gone", "second entered", "second leave", "third enter",
                              "third entered"}));
}

TEST_F(Scenes, ASceneThatGoesTakesNoMoreInput) {
    int presses = 0;
    KeyListener keys;
    keys.onPressed = [&](KeyCode) {
        ++presses;
        director.replaceScene(LoggedScene::create("next", events));
    };
    director.getInputDispatcher().add(scene, std::move(keys));
    director.getInputDispatcher().queueKey(KeyCode::Back, true);
    director.getInputDispatcher().queueKey(KeyCode::Up, true);
    frames(1);
    EXPECT_EQ(presses, 1);
}

TEST_F(Scenes, ScenesBelowAreDropped) {
    director.pushScene(LoggedScene::create("covered", events));
    frames(1);
    director.pushScene(LoggedScene::create("top", events), 0.3f);
    frames(2);
    scene = nullptr;
    director.dropScenesBelow();  // The lower one is still being faded out.
    EXPECT_EQ(director.getSceneCount(), 1);
    EXPECT_EQ(events.back(), "top enter");
    frames(20);
    EXPECT_EQ(events, (Events{"covered enter", "covered entered", "top enter", "covered leave",
                              "covered gone", "top entered"}));
    director.popScene();
    frames(1);
    EXPECT_EQ(director.getRunningScene()->getName(), "top");
}

TEST_F(Scenes, PausedOnlyDrawingGoesOnAndTheTimeAwayDoesNotCount) {
    float time = 0;
    bool posted = false;
    scene->schedule("time", [&](float dt) { time += dt; });
    director.pause();
    director.runOnMainThread([&] { posted = true; });
    frames(5);
    EXPECT_EQ(time, 0);
    EXPECT_FALSE(posted);
    director.resume();
    frames(1, 30.0f);
    EXPECT_FLOAT_EQ(time, 1 / 60.0f);
    EXPECT_TRUE(posted);
}

TEST_F(Scenes, FunctionsOfAnotherThreadRunOnceInOrder) {
    std::vector<int> numbers;
    bool everOnMain = false, alwaysOnMain = true;
    std::thread poster([&] {
        everOnMain = director.isMainThread();
        for (int i = 0; i < 500; ++i) {
            director.runOnMainThread([&, i] {
                alwaysOnMain = alwaysOnMain && director.isMainThread();
                numbers.push_back(i);
            });
        }
    });
    for (int i = 0; i < 20; ++i) frames(1);
    poster.join();
    frames(1);
    ASSERT_EQ(numbers.size(), 500u);
    EXPECT_TRUE(std::is_sorted(numbers.begin(), numbers.end()));
    EXPECT_FALSE(everOnMain);
    EXPECT_TRUE(alwaysOnMain);
}

TEST_F(Scenes, WhatAPostedFunctionPostsWaitsForTheNextFrame) {
    int runs = 0;
    std::function<void()> again = [&] {
        if (++runs < 3) director.runOnMainThread(again);
    };
    director.runOnMainThread(again);
    frames(1);
    EXPECT_EQ(runs, 1);
    frames(5);
    EXPECT_EQ(runs, 3);
}
