/*
 * Gives each derived test a director with a view and a running scene, lets it step time in fixed
 * frames, and takes everything down afterwards.
 */
#pragma once

#include <gtest/gtest.h>

#include "Engine/App/Director.h"
#include "Engine/Scene/Scene.h"

// A running scene on a screen of 570 × 320 points, without a window.
class Stage : public testing::Test {
protected:
    engine::Director& director = engine::Director::getInstance();
    engine::RefPtr<engine::Scene> scene;

    void SetUp() override {
        engine::View* view = engine::View::create("test");
        director.setView(view);
        view->setDesignResolution({570, 320});
        scene = engine::Scene::create();
        director.runScene(scene);
        frames(1);
    }

    void TearDown() override {
        // The fixture's own reference goes first, so it does not outlast the director's shutdown.
        scene = nullptr;
        director.shutDown();
    }

    void frames(int count, float seconds = 1 / 60.0f) {
        for (int i = 0; i < count; ++i) director.frame(seconds);
    }
};
