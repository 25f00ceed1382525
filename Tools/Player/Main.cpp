// Plays whole runs of the real game, from the title to the end menu and back, and prints a line for each.

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <stdexcept>
#include <string>

#include "Engine/Host/Host.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Data/GameProgress.h"
#include "Game/Data/GameSettings.h"
#include "Tools/Harness/Session.h"
#include "Tools/Harness/StateReport.h"
#include "Tools/Harness/Strip.h"
#include "Tools/Player/Player.h"

using engine::Host;
using engine::InputDispatcher;

constexpr const char* Help = R"(Tools/player [OPTION ...]
GALLIUM_NOOP=true makes him several times as fast: nothing is drawn. The driver then frees no memory.
Without --data he begins as a new player, who knows the tutorial.
  --runs COUNT         one after another in the same game; the seed counts on (1)
  --adventure on       by way of the map: each run is the first level that is not completed
  --minutes N          of the game's time; a longer run is broken off (20)
  --show FOLDER        sheets of twelve pictures, on a larger screen
  --every FRAMES       between two of those pictures (60)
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
    explicit Game(const std::vector<std::string>& arguments);
    ~Game() { writeSheet(); }

    // False when a run did not end as runs do.
    bool play();

private:
    bool playRun(int seed);
    void chooseLevel();
    void writeSheet();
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

    game::Session m_session;
    game::Strip m_sheet;
    rapidjson::Document m_state;
    int m_frames = 0, m_sheets = 0;
};

Game::Game(const std::vector<std::string>& arguments) : m_session(arguments, Help) {
    const int width = m_session.Has("--show") ? 640 : 160;
    m_session.Open(width, width * 9 / 16);
    if (m_session.Has("--show")) std::filesystem::create_directories(m_session.Get("--show"));
    if (!m_session.Has("--data")) game::GameSettings::GetInstance()->SetTutorial(false);
}

bool Game::play() {
    const int first = m_session.GetNumber("--seed", 1), count = m_session.GetNumber("--runs", 1);
    for (int seed = first; seed < first + count; ++seed)
        if (!playRun(seed)) return false;
    return true;
}

void Game::frame(int count) {
    for (int i = 0; i < count; ++i) {
        Host::getInstance().frame(1, FrameTime);
        ++m_frames;
        if (!m_session.Has("--show") || m_frames % std::max(1, m_session.GetNumber("--every", 60))) continue;
        m_sheet.Take();
        if (m_sheet.GetCount() == 12) writeSheet();
    }
}

void Game::writeSheet() {
    if (m_sheet.GetCount() == 0) return;
    char name[32];
    std::snprintf(name, sizeof name, "/%04d.png", m_sheets++);
    m_sheet.Write(m_session.Get("--show") + name);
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

// From the title or the map; the story, where there is one, plays to its end.
void Game::chooseLevel() {
    for (look(); get("scene") != "AdventureScene"; look()) {
        isShown("ADVENTURE") ? tap("ADVENTURE") : frame(10);
    }
    const game::GameProgress* progress = game::GameProgress::GetInstance();
    const int last = game::C_LevelDb::GetInstance()->GetLevelCount(game::GameMode::Adventure) - 1;
    int level = 0;
    while (level < last && progress->GetLevelProgress(level).state == game::LevelState::Completed) ++level;
    tap(std::to_string(level + 1));
    tap("PLAY");
    for (look(); get("scene") != "ShopScene"; look()) frame(10);
}

bool Game::playRun(int seed) {
    game::RandomNumbers::Seed(static_cast<uint32_t>(seed));
    if (m_session.NamesRun()) {
        m_session.StartRun();
    } else if (m_session.Get("--adventure") == "on") {
        chooseLevel();
    } else {
        tap("SURVIVAL");
    }

    Player player;
    const char* end = nullptr;
    std::string environments, lastHero;
    const int start = m_frames, most = m_session.GetNumber("--minutes", 20) * 3600;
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
        } else if (m_session.Has("--boss") && m_state.HasMember("hero") && !environments.empty() &&
                   get("environment") != environments) {
            end = "arrived";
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
    const std::string boss = run.HasMember("boss") ? run["boss"].GetString() : "";
    std::printf(
        "seed %d: %.0f m, score %.0f, crystals %.0f, kills %.0f, jumps %d, slides %d, blocks %d, power-ups "
        "%.0f, "
        "traps %d, health %.0f, %s%s in %s after %d s, %ld MB\n",
        seed, number("distance"), number("score"), number("crystals"), number("kills"), deeds.jumps,
        deeds.slides, deeds.blocks, number("bonuses"), deeds.trapHits, number("health"),
        boss.empty() ? "" : ("boss " + boss + ", ").c_str(), end, environments.c_str(),
        (m_frames - start) / 60, getMemory());
    std::fflush(stdout);
    if (end != std::string("fallen") && end != std::string("arrived")) {
        std::printf("%s\n", game::GetStateReport().c_str());
        return false;
    }
    if (!m_session.NamesRun()) tap("MENU");
    return true;
}

int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    if (std::ranges::find(words, "--help") != words.end()) {
        std::cout << Help << game::Session::Help;
        return 0;
    }
    try {
        return Game(words).play() ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << "Tools/player: " << error.what() << std::endl;
        return dynamic_cast<const std::invalid_argument*>(&error) ? 2 : 1;
    }
}
