// What opening each page of the shop scene costs, with its first frame, and building the page of the
// Adventure map, its picture aside; in the worst of ten rounds. It must stay below one frame of 16 ms.

#include <stdlib.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <string>

#include "Engine/App/Director.h"
#include "Engine/Host/Host.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Data/GameProgress.h"
#include "Game/Menu/Adventure/MapLayer.h"
#include "Game/Menu/MenuScene.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Tools/Harness/NativeServices.h"

using namespace game;

// Starts the game in an invisible host with an empty folder for its files, waits for the menu and
// pushes the shop scene on top. It then goes through the pages in turn, round after round, and
// keeps the slowest opening of each. The map is measured last, while the host is still open. The
// exit code is 0 only when the map and each page stay below Limit.
constexpr int Rounds = 10;
constexpr float FrameTime = 1 / 60.0f;
constexpr double Limit = 16;  // Milliseconds.

constexpr struct {
    MenuType type;
    const char* name;
} Pages[] = {
    {MenuType::Shop, "shop"},       {MenuType::Outfit, "outfit"}, {MenuType::Upgrades, "upgrades"},
    {MenuType::Options, "options"}, {MenuType::About, "about"},
};

// With every level completed, which has the most to show.
static double measureMap() {
    for (int level = 0; level < C_LevelDb::GetInstance()->GetLevelCount(GameMode::Adventure); ++level)
        GameProgress::GetInstance()->SaveLevel(level, {.state = LevelState::Completed, .quest = 0b111});
    constexpr int MapTextures = 8;
    // Loaded before the clock starts, which keeps the picture out of the result.
    TextureManager::m_textureManager.AddTexture(MapTextures, "adventure");
    double worst = 0;
    for (int round = 0; round < Rounds; ++round) {
        const auto start = std::chrono::steady_clock::now();
        MapLayer::Create();
        const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
        worst = std::max(worst, time.count());
        // The layer isn't kept; releasing it here, after the time is taken, leaves the next round
        // a clean start.
        engine::drainDeferredReleases();
    }
    return worst;
}

int main() {
    engine::Host& host = engine::Host::getInstance();
    std::string folder = std::filesystem::temp_directory_path() / "pages-XXXXXX";
    // mkdtemp writes the final name into the string itself, so folder holds the real path from
    // here on.
    if (!mkdtemp(folder.data())) return 1;
    NativeServices::getInstance().Install();
    engine::Host::Options options;
    options.assetFolder = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets";
    options.writableFolder = folder;
    options.visible = false;
    if (!host.open(options)) return 1;
    engine::Director& director = engine::Director::getInstance();
    while (!dynamic_cast<MenuScene*>(director.getRunningScene())) host.frame(1, FrameTime);
    director.pushScene(ShopScene::m_instance);
    // Entering the scene happens here and isn't charged to the first page.
    host.frame(2, FrameTime);

    double worst[std::size(Pages)] = {};
    for (int round = 0; round < Rounds; ++round) {
        for (size_t i = 0; i < std::size(Pages); ++i) {
            const auto start = std::chrono::steady_clock::now();
            ShopScene::m_instance->ShowMenu(Pages[i].type);
            // Part of the measured time, since work that ShowMenu leaves to the next frame would
            // be missed otherwise.
            host.frame(1, FrameTime);
            const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
            worst[i] = std::max(worst[i], time.count());
            // Lets the page settle, so that its later frames don't count for the next one.
            host.frame(5, FrameTime);
        }
    }
    const double map = measureMap();
    std::printf("%-9s %6.2f ms\n", "map", map);
    bool isFast = map < Limit;
    for (size_t i = 0; i < std::size(Pages); ++i) {
        std::printf("%-9s %6.2f ms\n", Pages[i].name, worst[i]);
        // A time of exactly 16 ms fails.
        isFast = isFast && worst[i] < Limit;
    }
    // Closed before its writable folder is removed.
    host.close();
    std::filesystem::remove_all(folder);
    return isFast ? 0 : 1;
}
