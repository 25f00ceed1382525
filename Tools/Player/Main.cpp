// Plays whole runs of the real game, from the title to the end menu and back, and prints a line for each.

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <stdexcept>
#include <string>

#include "Engine/Host/Host.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Data/GameSettings.h"
#include "Tools/Harness/NativeServices.h"
#include "Tools/Harness/StateReport.h"
#include "Tools/Player/Player.h"

using engine::Host;
using engine::InputDispatcher;

constexpr const char* Help = R"(Tools/player [OPTION ...]
  --seed N        of the first run; each further one counts on (1)
  --runs COUNT    one after another in the same game (1)
  --minutes N     of the game's time; a longer run is broken off (20)
  --level NAME    this level instead of Survival
  --show FOLDER   a picture every second, on a larger screen
  --data DIR      saved data; without it he begins as a new player, who knows the tutorial
  --assets DIR    where the built assets lie
GALLIUM_NOOP=true makes him several times as fast: nothing is drawn. The driver then frees no memory.
)";

constexpr float FrameTime = 1.0f / 60;

// Resident memory in megabytes.
static long getMemory() {
    std::ifstream file("/proc/self/statm");
    long total = 0, resident = 0;
    file >> total >> resident;
    return resident * 4096 / (1 << 20);
}

class Game {
public:
    explicit Game(std::map<std::string, std::string> options) : m_options(std::move(options)) {}

    void open(const std::string& data);
    // False when the run did not end as runs do.
    bool playRun(int seed);

private:
    void frame(int count);
    void look() {
        m_state = rapidjson::Document();  // The old one would keep the memory of all before it.
        m_state.Parse(game::GetStateReport().c_str());
    }
    std::string get(const char* name) const {
        return m_state.HasMember(name) && m_state[name].IsString() ? m_state[name].GetString() : "";
    }
    // Taps a text as soon as it can be tapped.
    void tap(const std::string& text);
    bool isShown(const std::string& text) const { return find(text); }
    const rapidjson::Value* find(const std::string& text) const;

    std::map<std::string, std::string> m_options;
    rapidjson::Document m_state;
    int m_frames = 0, m_pictures = 0;
};

void Game::open(const std::string& data) {
    std::filesystem::create_directories(data);
    game::NativeServices::getInstance().Install(data + "/platform.json");
    Host::Options options;
    options.assetFolder = m_options["--assets"];
    options.writableFolder = data;
    options.width = m_options.count("--show") ? 960 : 160;
    options.height = options.width * 9 / 16;
    options.visible = false;
    if (!Host::getInstance().open(options)) throw std::runtime_error("the game can't be opened");
    if (!m_options.count("--data")) game::GameSettings::GetInstance()->SetTutorial(false);
}

void Game::frame(int count) {
    for (int i = 0; i < count; ++i) {
        Host::getInstance().frame(1, FrameTime);
        if (++m_frames % 60 == 0 && m_options.count("--show")) {
            char name[32];
            std::snprintf(name, sizeof name, "/%05d.png", m_pictures++);
            Host::getInstance().screenshot(m_options["--show"] + name);
        }
    }
}

const rapidjson::Value* Game::find(const std::string& text) const {
    for (const auto& shown : m_state["texts"].GetArray())
        if (shown["text"].GetString() == text) return &shown;
    return nullptr;
}

void Game::tap(const std::string& text) {
    constexpr int MostFrames = 3600;
    for (int i = 0; i < MostFrames; i += 10) {
        look();
        const rapidjson::Value* shown = find(text);
        if (shown && !m_state["inputLocked"].GetBool()) {
            const float x = (*shown)["x"].GetFloat(), y = (*shown)["y"].GetFloat();
            Host::getInstance().touch(InputDispatcher::Phase::Began, 0, x, y);
            frame(2);
            Host::getInstance().touch(InputDispatcher::Phase::Ended, 0, x, y);
            frame(20);
            return;
        }
        frame(10);
    }
    throw std::runtime_error("\"" + text + "\" can't be tapped: " + game::GetStateReport());
}

bool Game::playRun(int seed) {
    game::RandomNumbers::Seed(static_cast<uint32_t>(seed));
    tap(m_options.count("--level") ? "ADVENTURE" : "SURVIVAL");

    Player player;
    const char* end = nullptr;
    std::string environments, lastHero;
    const int start = m_frames, most = std::stoi(m_options["--minutes"]) * 3600;
    rapidjson::Document run;
    for (look(); !end; look()) {
        if (m_frames - start > most) end = "broken off";
        if (player.getIdleTime() > 30) end = "stuck";
        const std::string popup = get("popup"), page = get("page");
        if (popup == "RevivePopup") {
            tap("END GAME");
        } else if (!popup.empty()) {
            Host::getInstance().key(6, true);
            Host::getInstance().key(6, false);
            frame(60);
        } else if (get("scene") == "ShopScene") {
            tap("PLAY");
        } else if (page.find("InGameMenuLayer") != std::string::npos) {
            end = run.HasMember("health") && run["health"].GetInt() > 0 ? "arrived" : "fallen";
        } else if (m_state.HasMember("hero")) {
            run = rapidjson::Document();
            run.CopyFrom(m_state, run.GetAllocator());
            const std::string environment = get("environment");
            if (environments.size() < environment.size() ||
                environments.substr(environments.size() - environment.size()) != environment)
                environments += (environments.empty() ? "" : ",") + environment;
            player.look(m_state);
        }
        frame(Player::FramesPerLook);
    }
    const Player::Deeds& deeds = player.getDeeds();
    const auto number = [&](const char* name) { return run.HasMember(name) ? run[name].GetDouble() : 0; };
    std::printf(
        "seed %d: %.0f m, score %.0f, crystals %.0f, kills %.0f, jumps %d, slides %d, blocks %d, power-ups "
        "%.0f, "
        "traps %d, %s in %s after %d s, %ld MB\n",
        seed, number("distance"), number("score"), number("crystals"), number("kills"), deeds.jumps,
        deeds.slides, deeds.blocks, number("bonuses"), deeds.trapHits, end, environments.c_str(),
        (m_frames - start) / 60, getMemory());
    std::fflush(stdout);
    if (end != std::string("fallen") && end != std::string("arrived")) {
        std::printf("%s\n", game::GetStateReport().c_str());
        return false;
    }
    tap("MENU");
    return true;
}

int main(int count, char** arguments) {
    std::map<std::string, std::string> options = {{"--seed", "1"}, {"--runs", "1"}, {"--minutes", "20"}};
    for (int i = 1; i < count; i += 2) {
        const std::string name = arguments[i];
        if (i + 1 == count || std::string(Help).find("  " + name + " ") == std::string::npos) {
            std::cout << Help;
            return name == "--help" ? 0 : 2;
        }
        options[name] = arguments[i + 1];
    }
    std::string data = options.count("--data") ? options["--data"] : "";
    const bool isTemporary = data.empty();
    if (isTemporary) {
        data = std::filesystem::temp_directory_path() / "player-XXXXXX";
        if (!mkdtemp(data.data())) return 1;
    }
    int result = 0;
    try {
        Game game(options);
        game.open(data);
        const int first = std::stoi(options["--seed"]), last = first + std::stoi(options["--runs"]);
        for (int seed = first; seed < last && result == 0; ++seed) result = game.playRun(seed) ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << "Tools/player: " << error.what() << std::endl;
        result = 1;
    }
    Host::getInstance().close();
    if (isTemporary) std::filesystem::remove_all(data);
    return result;
}
