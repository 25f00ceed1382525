// Plays a Survival run with fixed steps and a hero who is kept alive, and prints what each part of a frame
// costs. MINUTES of the game's time (10 by default) and SEED come from the environment.
//
// The same seed gives the same run, so it is played several times (RUNS, 3 by default), and each frame counts
// with its best time: what else the machine does disturbs a frame once, what the game does comes every time.

#include <box2d/box2d.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "Engine/App/Director.h"
#include "Engine/Host/Host.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Menu/MenuScene.h"
#include "Tools/Harness/NativeServices.h"

using namespace game;
using Clock = std::chrono::steady_clock;

namespace {

constexpr float FrameTime = 1 / 60.0f;
constexpr const char* Parts[] = {"ground", "objects", "physics", "controllers", "drawing"};

// What is measured in one frame. Times in milliseconds.
struct Frame {
    float parts[std::size(Parts)];
    float total, box2d;  // Box2D's own step.
    float objects, enemies;
    float distance;  // Metres.
};

double ToMilliseconds(Clock::duration time) {
    return std::chrono::duration<double, std::milli>(time).count();
}

int GetNumber(const char* name, int fallback) {
    const char* text = std::getenv(name);
    return text ? std::atoi(text) : fallback;
}

std::map<std::string, double> s_frame;
Clock::time_point s_partStart;

void OnPartEnded(const char* part) {
    const Clock::time_point now = Clock::now();
    s_frame[part] += ToMilliseconds(now - s_partStart);
    s_partStart = now;
}

bool HasGround(const LevelBase& level, const b2Vec2& place) {
    float distance;
    return level.RayCastGround(place + b2Vec2(0, 2), place - b2Vec2(0, 6), distance);
}

// Jumps over gaps, never dies of wounds, and is lifted out of every hole.
void KeepAlive(LevelBase& level) {
    Character* hero = GameController::m_instance.GetCharacter();
    if (!hero || !hero->GetBody()) return;
    GameData::GetInstance()->ResetHealth();
    const b2Vec2 place = hero->GetBody()->GetPosition();
    static b2Vec2 safe = place;
    if (place.x < safe.x - 50) safe = place;  // A new level.
    if (HasGround(level, place)) safe = place;
    if (place.y < safe.y - 5) hero->GetBody()->SetTransform({safe.x + 6, safe.y + 8}, 0);
    if (!HasGround(level, place + b2Vec2(2, 0)))
        CharacterController::GetInstance()->TouchSwipe(SwipeState::Up);
    if (EnemyController::GetInstance()->IsEnemyNear(hero))
        CharacterController::GetInstance()->SingleTouchEnd({});
}

std::vector<Frame> Play() {
    const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe");
    const std::filesystem::path data =
        std::filesystem::temp_directory_path() / ("bench-run-" + std::to_string(getpid()));
    RandomNumbers::Seed(uint32_t(GetNumber("SEED", 1)));
    NativeServices::getInstance().Install();
    engine::Host& host = engine::Host::getInstance();
    engine::Host::Options options;
    options.assetFolder = program.parent_path() / "assets";
    options.writableFolder = data;
    options.visible = false;
    if (!host.open(options)) return {};
    engine::Director& director = engine::Director::getInstance();
    while (!dynamic_cast<MenuScene*>(director.getRunningScene())) host.frame(1, FrameTime);
    // Straight into a run that has begun: the shop before it would wait for a player.
    GameController::m_instance.SetGameMode(GameMode::Survival);
    GameData::GetInstance()->StartGame(false);
    LevelManager::GetInstance()->RunSurvival(EnvironmentIndex::City, LoaderContinueRun);

    LevelBase::m_onPartEnded = OnPartEnded;
    std::vector<Frame> frames;
    const auto count = size_t(GetNumber("MINUTES", 10)) * 60 * 60;
    while (frames.size() < count) {
        auto* level = dynamic_cast<LevelBase*>(director.getRunningScene());
        if (level) {
            KeepAlive(*level);
            const Character* hero = GameController::m_instance.GetCharacter();
            // The dark totem struck him, or a death was offered a revival: on in the next environment.
            if (level->GetPopup() || (hero && hero->GetStateId() == CharacterStateId::Death)) {
                level->TryClosePopup();
                LevelManager::GetInstance()->ResolveEndOfLevel();
                level = nullptr;
            }
        }
        s_frame.clear();
        const Clock::time_point start = s_partStart = Clock::now();
        host.frame(1, FrameTime);
        const Clock::time_point end = Clock::now();
        if (!level || level != director.getRunningScene() || s_frame.empty()) continue;
        s_frame["drawing"] = ToMilliseconds(end - s_partStart);
        Frame frame;
        for (size_t i = 0; i < std::size(Parts); ++i) frame.parts[i] = float(s_frame[Parts[i]]);
        frame.total = float(ToMilliseconds(end - start));
        frame.box2d = GameWorld::m_game_world->GetProfile().step;
        frame.objects = float(level->GetLiveObjects().size());
        frame.enemies = float(EnemyController::GetInstance()->GetEnemies().size());
        frame.distance = GameData::GetInstance()->GetTotalDistance();
        frames.push_back(frame);
    }
    LevelBase::m_onPartEnded = nullptr;
    host.close();
    std::filesystem::remove_all(data);
    return frames;
}

// In a process of its own, since a game begins only once in each.
std::vector<Frame> PlayApart() {
    int ends[2];
    if (pipe(ends) != 0) return {};
    if (fork() == 0) {
        close(ends[0]);
        FILE* out = fdopen(ends[1], "wb");
        const std::vector<Frame> frames = Play();
        fwrite(frames.data(), sizeof(Frame), frames.size(), out);
        fclose(out);
        _exit(0);
    }
    close(ends[1]);
    FILE* in = fdopen(ends[0], "rb");
    std::vector<Frame> frames;
    for (Frame frame; fread(&frame, sizeof(frame), 1, in) == 1;) frames.push_back(frame);
    fclose(in);
    wait(nullptr);
    return frames;
}

void KeepBest(Frame& best, const Frame& other) {
    for (size_t i = 0; i < std::size(Parts); ++i) best.parts[i] = std::min(best.parts[i], other.parts[i]);
    best.total = std::min(best.total, other.total);
    best.box2d = std::min(best.box2d, other.box2d);
}

// The value below which a share of the frames stays.
template <class GetValue>
double Get(const std::vector<Frame>& frames, double share, GetValue getValue) {
    std::vector<float> values;
    for (const Frame& frame : frames) values.push_back(getValue(frame));
    std::sort(values.begin(), values.end());
    return values[size_t(share * double(values.size() - 1))];
}

template <class GetValue>
void Print(const char* name, const std::vector<Frame>& frames, GetValue getValue) {
    std::printf("%-12s median %.3f ms, 99%% %.3f ms, worst %.2f ms\n", name, Get(frames, 0.5, getValue),
                Get(frames, 0.99, getValue), Get(frames, 1, getValue));
}

}  // namespace

int main() {
    std::vector<Frame> frames = PlayApart();
    for (int run = 1; run < GetNumber("RUNS", 3); ++run) {
        const std::vector<Frame> again = PlayApart();
        if (again.size() != frames.size() || again.empty() ||
            again.back().distance != frames.back().distance) {
            std::fprintf(stderr, "The same seed gave another run\n");
            return 1;
        }
        for (size_t i = 0; i < frames.size(); ++i) KeepBest(frames[i], again[i]);
    }
    if (frames.empty()) return 1;

    for (size_t i = 0; i < std::size(Parts); ++i)
        Print(Parts[i], frames, [i](const Frame& frame) { return frame.parts[i]; });
    Print("(box2d)", frames, [](const Frame& frame) { return frame.box2d; });
    const auto getObjects = [](const Frame& frame) { return frame.objects; };
    const auto getEnemies = [](const Frame& frame) { return frame.enemies; };
    const auto getTotal = [](const Frame& frame) { return frame.total; };
    std::printf("distance     %.0f m\n", double(frames.back().distance));
    std::printf("objects      median %.0f, most %.0f; enemies median %.0f, most %.0f\n",
                Get(frames, 0.5, getObjects), Get(frames, 1, getObjects), Get(frames, 0.5, getEnemies),
                Get(frames, 1, getEnemies));
    std::printf("frame median %.2f ms, 99%% %.2f ms, worst %.1f ms\n", Get(frames, 0.5, getTotal),
                Get(frames, 0.99, getTotal), Get(frames, 1, getTotal));
}
