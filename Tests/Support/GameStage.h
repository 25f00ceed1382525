/*
 * Gives tests of menus and layouts a running scene whose files they write themselves. SetUp makes
 * a temporary folder, points the game's file access at it, writes the fonts and then starts an
 * empty BasicScene. A test adds pictures with addFrame and layouts with writeLayout, whose entries
 * come from entry, before it makes what uses them. TearDown lets go of the scene and deletes the
 * folder last.
 */
#pragma once

#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <string>

#include "Engine/Files/Files.h"
#include "Engine/Render/SpriteFrame.h"
#include "Engine/Render/Texture.h"
#include "Engine/Ui/Layout.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Texts/TextDb.h"
#include "Tests/Support/Stage.h"

// A running scene of the game without a window: English texts, fonts whose letters are all 10 x 20 points,
// and a folder for layouts. One layout unit is 0.2 points.
class GameStage : public Stage {
protected:
    void SetUp() override {
        Stage::SetUp();
        // The process id keeps test programs that run at the same time out of each other's
        // folders.
        m_folder = std::filesystem::temp_directory_path() / ("gamestage" + std::to_string(getpid()));
        std::filesystem::create_directories(m_folder);
        engine::Files::getInstance().setAssetRoot(m_folder);
        engine::Files::getInstance().setSearchPaths({""});
        engine::Files::getInstance().setWritablePath(m_folder);
        for (const char* font : {"basic", "small", "title"}) writeFont(font);
        game::TextDb::GetInstance()->SetLanguage(game::TextLanguage::English);
        game::ScreenUtils::SetupResolution();
        // Set after SetupResolution, so that this value counts: 100 layout units are 20 points.
        game::ScreenUtils::m_uiposMultiplier = 0.2f;
        // The lock is static, so an earlier test may have left it closed.
        game::InputLocker::m_locked = false;

        m_gameScene = engine::make<game::BasicScene>();
        m_director.replaceScene(m_gameScene);
        frame();
    }

    void TearDown() override {
        m_gameScene = nullptr;
        Stage::TearDown();
        std::filesystem::remove_all(m_folder);
    }

    void writeFont(const std::string& name) {
        // A picture of a single white pixel, shared by all fonts. The temporary stream closes at
        // the end of the statement, so the file is complete.
        std::ofstream(m_folder / "white.ppm") << "P3 1 1 255 255 255 255\n";
        std::ofstream out(m_folder / (name + ".fnt"));
        out << "common lineHeight=20\npage id=0 file=\"white.ppm\"\n";
        // Printable ASCII only. Each letter moves on by 10, so "abc" is 30 points wide.
        for (int c = ' '; c <= '~'; ++c) {
            out << "char id=" << c << " x=0 y=0 width=1 height=1 xoffset=0 yoffset=0 xadvance=10 page=0\n";
        }
    }

    static void addFrame(const std::string& name, int width = 10, int height = 10) {
        // Four bytes a pixel, all at their maximum, make opaque white: 400 bytes for 10 x 10.
        const std::string pixels(static_cast<size_t>(width) * height * 4, '\xFF');
        auto* texture =
            engine::Texture::create(reinterpret_cast<const uint8_t*>(pixels.data()), width, height);
        auto* frame = engine::SpriteFrame::create(texture, engine::Rect(0, 0, width, height));
        engine::FrameCache::getInstance().addFrame(frame, name);
    }

    // The root stands before the entries; give each its depth, from 1 on.
    void writeLayout(const std::string& name, const std::vector<engine::LayoutFile::Entry>& entries) {
        engine::LayoutFile file;
        // The root, an entry with default values; depth 1 hangs an entry directly below it.
        file.entries.emplace_back();
        file.entries.insert(file.entries.end(), entries.begin(), entries.end());
        file.sections = {{"normal", 0, 0}, {"active", 1, 1}};
        std::ofstream(m_folder / name, std::ios::binary) << file.write();
    }

    using Kind = engine::LayoutFile::Kind;
    static engine::LayoutFile::Entry entry(int depth, Kind kind, const std::string& name,
                                           const engine::Vec2& position = {}, const engine::Size& size = {}) {
        engine::LayoutFile::Entry entry;
        entry.depth = depth;
        entry.kind = kind;
        entry.name = name;
        entry.position = position;
        entry.size = size;
        // The position means the middle: at x 100 with a width of 40, an entry reaches from 80 to
        // 120 layout units.
        entry.anchor = {0.5f, 0.5f};
        return entry;
    }

    engine::RefPtr<game::BasicScene> m_gameScene;
    std::filesystem::path m_folder;
};
