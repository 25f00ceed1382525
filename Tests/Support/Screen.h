/*
 * Opens the engine's host on a hidden window and lets a test draw, read pixels back and search the
 * log. SetUp makes an asset folder, opens the host, runs an empty scene and draws one frame; a
 * test then writes files, adds to the scene, calls frame and looks with at. Host and director are
 * shared by the tests of a process, so TearDown has to undo what a test left in them.
 */
#pragma once

#include <SDL_image.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

#include "Engine/App/Application.h"
#include "Engine/App/Director.h"
#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"
#include "Engine/Host/Host.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Scene/Scene.h"

// The least that a host can open.
class TestApplication : public engine::Application {
public:
    bool applicationDidFinishLaunching() override {
        auto* view = engine::View::create("");
        engine::Director::getInstance().setView(view);
        // The same size as the window that Screen opens, so a point of the scene falls on one
        // pixel and at can take scene coordinates.
        view->setDesignResolution({200, 100});
        return true;
    }
    void applicationDidEnterBackground() override { ++backgrounds; }
    void applicationWillEnterForeground() override { ++foregrounds; }
    void initContextAttributes(ContextAttributes&) override {}

    int backgrounds = 0, foregrounds = 0;
};

// A running scene of 200 x 100 points, drawn without a display on as many pixels, and a folder for assets.
class Screen : public testing::Test {
protected:
    struct Pixel {
        int r, g, b;
        bool operator==(const Pixel&) const = default;
        friend std::ostream& operator<<(std::ostream& out, const Pixel& p) {
            return out << '(' << p.r << ' ' << p.g << ' ' << p.b << ')';
        }
    };
    static constexpr Pixel Black{0, 0, 0}, White{255, 255, 255}, Red{255, 0, 0}, Green{0, 255, 0},
        Blue{0, 0, 255}, Yellow{255, 255, 0};

    void SetUp() override {
        // The process id keeps test programs that run side by side out of each other's folder.
        m_folder = std::filesystem::temp_directory_path() / ("screen" + std::to_string(getpid()));
        std::filesystem::create_directories(m_folder);
        // Set before the host opens, so that a failed open can quote its last log line.
        engine::setLogSink([this](const std::string& line) { m_log.push_back(line); });
        engine::Host::Options options;
        options.assetFolder = m_folder;
        options.writableFolder = m_folder / "data";
        options.width = 200;
        options.height = 100;
        options.visible = false;
        ASSERT_TRUE(m_host.open(options)) << (m_log.empty() ? "" : m_log.back());
        engine::Files::getInstance().setSearchPaths({""});
        m_scene = engine::Scene::create();
        m_director.runScene(m_scene);
        frame();
    }

    // Runs even after a failed SetUp. The sink goes after the host has closed, so that closing can
    // still log, and before the fixture dies, because the lambda holds its address.
    void TearDown() override {
        m_scene = nullptr;
        m_director.setContentScaleFactor(1);
        m_host.close();
        engine::setLogSink(nullptr);
        std::filesystem::remove_all(m_folder);
    }

    void frame(int count = 1) { m_host.frame(count, 1 / 60.0f); }

    // What the last frame shows at a point, y up.
    Pixel at(int x, int y) {
        int width = 0, height = 0;
        const std::vector<uint8_t> pixels = m_director.getRenderer().readPixels(width, height);
        // Rows come from the top, four bytes a pixel: at(10, 99) reads from byte 40, at(0, 0) from
        // 99 * 200 * 4 = 79200. So y must lie in 0 to 99 and x in 0 to 199.
        const size_t i = (size_t{99} - y) * width * 4 + size_t{4} * x;
        return {pixels[i], pixels[i + 1], pixels[i + 2]};
    }

    void write(const std::string& name, const std::string& content) {
        std::filesystem::create_directories((m_folder / name).parent_path());
        std::ofstream(m_folder / name, std::ios::binary) << content;
    }

    // A picture whose pixels a function chooses, y from the top.
    template <class Choose>
    void writeImage(const std::string& name, int width, int height, Choose choose) {
        SDL_Surface* image = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
        for (int y = 0; y < height; ++y) {
            for (int x = 0; x < width; ++x) {
                const Pixel p = choose(x, y);
                // A row may be longer in memory than width * 4, hence the pitch.
                auto* to = static_cast<uint8_t*>(image->pixels) + y * image->pitch + x * 4;
                to[0] = static_cast<uint8_t>(p.r);
                to[1] = static_cast<uint8_t>(p.g);
                to[2] = static_cast<uint8_t>(p.b);
                to[3] = 255;
            }
        }
        // Unlike write, this makes no folders: a name in a subfolder needs that folder first.
        IMG_SavePNG(image, (m_folder / name).c_str());
        SDL_FreeSurface(image);
    }
    void writeImage(const std::string& name, int width, int height, const Pixel& color) {
        writeImage(name, width, height, [&color](int, int) { return color; });
    }

    // How many log lines hold a text.
    int countLog(const std::string& text) const {
        int count = 0;
        // Adds 1 for a line however often it holds the text.
        for (const std::string& line : m_log) count += line.find(text) != std::string::npos;
        return count;
    }

    // Lives as long as the process, so its counters run on from one test to the next.
    static inline TestApplication s_application;
    engine::Host& m_host = engine::Host::getInstance();
    engine::Director& m_director = engine::Director::getInstance();
    engine::RefPtr<engine::Scene> m_scene;
    std::filesystem::path m_folder;
    std::vector<std::string> m_log;
};
