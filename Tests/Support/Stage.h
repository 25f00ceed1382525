/*
 * Runs a scene on the director alone, with no host, and feeds it touches through the input
 * dispatcher. A touch is queued first and handed out in the frame that follows, so touch, tap and
 * drag move time on as well.
 */
#pragma once

#include <gtest/gtest.h>

#include "Engine/App/Director.h"
#include "Engine/Input/InputDispatcher.h"
#include "Engine/Scene/Scene.h"

// A running scene of 570 x 320 points without a window.
class Stage : public testing::Test {
protected:
    using Phase = engine::InputDispatcher::Phase;

    void SetUp() override {
        auto* view = engine::View::create("");
        view->setDesignResolution({570, 320});
        m_director.setView(view);
        m_scene = engine::Scene::create();
        m_director.runScene(m_scene);
        // An earlier test may have left fingers down.
        for (int finger = 0; finger < 10; ++finger)
            m_director.getInputDispatcher().queueTouches(Phase::Cancelled, {{finger, {}}});
        frame();
    }

    void TearDown() override {
        m_scene = nullptr;
        m_director.shutDown();
    }

    void frame(int count = 1, float seconds = 1 / 60.0f) {
        while (count-- > 0) m_director.frame(seconds);
    }

    // One finger's event, and the frame that hands it out.
    void touch(Phase phase, const engine::Vec2& location, int finger = 0) {
        m_director.getInputDispatcher().queueTouches(phase, {{finger, location}});
        frame();
    }
    void tap(const engine::Vec2& location) {
        touch(Phase::Began, location);
        touch(Phase::Ended, location);
    }
    // Leaves the finger down; a test that wants it lifted sends Ended itself. With 10 steps the
    // fifth move lies halfway, the tenth at the full way, and 11 frames pass.
    void drag(const engine::Vec2& from, const engine::Vec2& to, int steps = 10) {
        touch(Phase::Began, from);
        for (int i = 1; i <= steps; ++i) touch(Phase::Moved, from.lerp(to, float(i) / steps));
    }

    engine::Director& m_director = engine::Director::getInstance();
    engine::RefPtr<engine::Scene> m_scene;
};
