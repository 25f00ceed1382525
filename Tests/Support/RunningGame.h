#pragma once

#include <gtest/gtest.h>
#include <stdlib.h>

#include <cstdio>
#include <filesystem>
#include <functional>
#include <string>
#include <typeinfo>

#include "Engine/App/Director.h"
#include "Engine/Base/Log.h"
#include "Engine/Host/Host.h"
#include "Engine/Input/Touch.h"
#include "Engine/Scene/Label.h"
#include "Engine/Scene/Scene.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Tools/Harness/NativeServices.h"
#include "Tools/Harness/Pace.h"

// The real game with the built assets, as a new player finds it, on a tiny screen. All tests of a program
// share it: each begins and ends in the title menu.
class RunningGame : public testing::Test {
protected:
    static constexpr int BackKey = 6;

    void SetUp() override {
        // A missing picture would only be missing: the game goes on without it.
        engine::setLogSink([](const std::string& line) {
            EXPECT_FALSE(line.starts_with("No loaded atlas has the frame")) << line;
            std::fprintf(stderr, "%s\n", line.c_str());
        });
        if (m_host.isOpen()) return;
        open();
    }

    // Drawing is most of a frame's time, so only about two frames a second are drawn: enough for the
    // sanitizers to see everything that lasts. The loader goes on only when it has been seen.
    void frame(int count = 1) {
        for (int i = 0; i < count; ++i) {
            if (++m_unseenFrames > MaxUnseenFrames || isLoading())
                drawFrame();
            else
                m_host.frameUnseen(1, m_pace.next());
        }
    }
    // For a short moment that the sanitizers are to see, and for what is arranged only when it is drawn.
    void drawFrame() {
        m_unseenFrames = 0;
        m_host.frame(1, m_pace.next());
    }

    // Until something has come true; false when that takes more than a minute of the game's time.
    bool waitFor(const std::function<bool()>& condition) {
        for (int i = 0; i < 3600; ++i) {
            if (condition()) return true;
            frame();
        }
        return false;
    }

    engine::Scene* getScene() const { return m_director.getRunningScene(); }
    template <class T>
    bool isScene() const {
        return dynamic_cast<T*>(getScene());
    }

    // The first label on stage that shows exactly this text, or null.
    engine::Label* find(const std::string& text) const { return find(getScene(), text); }
    bool isShown(const std::string& text) const { return find(text); }

    // Finger down and up on a text, with time for what it sets in motion.
    void tap(const std::string& text) {
        engine::Label* label = find(text);
        ASSERT_TRUE(label) << "nothing shows \"" << text << '"';
        const engine::Size size = label->getContentSize();
        tap(label->convertToWorldSpace({size.width / 2, size.height / 2}));
    }
    void tap(const engine::Vec2& point) {
        touch(engine::InputDispatcher::Phase::Began, point);
        frame();
        touch(engine::InputDispatcher::Phase::Ended, point);
        frame(40);
    }
    void touch(engine::InputDispatcher::Phase phase, const engine::Vec2& point, int finger = 0) {
        const engine::Vec2 pixel = toPixel(point);
        m_host.touch(phase, finger, pixel.x, pixel.y);
    }
    void pressBack() {
        m_host.key(BackKey, true);
        m_host.key(BackKey, false);
        frame(40);
    }

    static engine::Vec2 toPixel(const engine::Vec2& point) {
        const engine::Size screen = engine::Director::getInstance().getVisibleSize();
        return {point.x / screen.width * float(s_width), (1 - point.y / screen.height) * float(s_height)};
    }

    // Pixels; a program may choose others before its first test.
    static inline int s_width = 120, s_height = 80;

    engine::Host& m_host = engine::Host::getInstance();
    engine::Director& m_director = engine::Director::getInstance();
    game::Pace m_pace;

private:
    // After the last test; when the process ends it would be too late, for the game's stores are gone then.
    struct Closer : testing::Environment {
        void TearDown() override {
            engine::Host::getInstance().close();
            if (!m_folder.empty()) std::filesystem::remove_all(m_folder);
        }
    };
    static inline testing::Environment* const m_closer = testing::AddGlobalTestEnvironment(new Closer);

    static constexpr int MaxUnseenFrames = 30;
    static inline std::string m_folder;
    int m_unseenFrames = 0;

    // The loader's scene is the only one without a class of its own.
    bool isLoading() const {
        const engine::Scene* scene = getScene();
        return !scene || typeid(*scene) == typeid(engine::Scene);
    }

    void open() {
        const auto assets = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets";
        ASSERT_TRUE(std::filesystem::exists(assets / "androidmd")) << "the build makes them: assets_built";
        std::string folder = std::filesystem::temp_directory_path() / "running-game-XXXXXX";
        ASSERT_TRUE(mkdtemp(folder.data()));
        m_folder = folder;
        game::RandomNumbers::Seed(1);
        game::NativeServices::getInstance().Install();
        engine::Host::Options options;
        options.assetFolder = assets;
        options.writableFolder = folder;
        options.width = s_width;
        options.height = s_height;
        options.visible = false;
        ASSERT_TRUE(m_host.open(options));
    }

    static engine::Label* find(engine::Node* node, const std::string& text) {
        if (!node || !node->isVisible()) return nullptr;
        auto* label = dynamic_cast<engine::Label*>(node);
        if (label && label->getText() == text) return label;
        for (engine::Node* child : node->getChildren()) {
            if (engine::Label* found = find(child, text)) return found;
        }
        return nullptr;
    }
};
