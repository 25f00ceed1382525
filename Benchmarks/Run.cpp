// Plays a Survival run with fixed steps and a hero who is kept alive, and prints what each part of a frame
// costs. MINUTES of the game's time (10 by default) and SEED come from the environment.

#include <box2d/box2d.h>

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
#include "Game/Characters/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Menu/MenuScene.h"
#include "Game/Platform/Native/NativeServices.h"

using namespace game;
using Clock = std::chrono::steady_clock;

namespace {

constexpr float FrameTime = 1 / 60.0f;
constexpr const char* Parts[] = {"ground", "objects", "physics", "controllers", "drawing"};

double ToMilliseconds(Clock::duration time) {
    return std::chrono::duration<double, std::milli>(time).count();
}

int GetNumber(const char* name, int fallback) {
    const char* text = std::getenv(name);
    return text ? std::atoi(text) : fallback;
}

// Every measured value of one kind.
class Series {
public:
    void Add(double value) { m_values.push_back(value); }
    double Get(double share) {
        if (m_values.empty()) return 0;
        std::sort(m_values.begin(), m_values.end());
        return m_values[size_t(share * double(m_values.size() - 1))];
    }
    void Print(const char* name) {
        std::printf("%-12s median %.3f ms, 99%% %.3f ms, worst %.2f ms\n", name, Get(0.5), Get(0.99), Get(1));
    }

private:
    std::vector<double> m_values;
};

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

}  // namespace

int main() {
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
    if (!host.open(options)) return 1;
    engine::Director& director = engine::Director::getInstance();
    while (!dynamic_cast<MenuScene*>(director.getRunningScene())) host.frame(1, FrameTime);
    // Straight into a run that has begun: the shop before it would wait for a player.
    GameController::m_instance.SetGameMode(GameMode::Survival);
    GameData::GetInstance()->StartGame(false);
    LevelManager::GetInstance()->RunSurvival(EnvironmentIndex::City, LoaderContinueRun);

    LevelBase::m_onPartEnded = OnPartEnded;
    std::map<std::string, Series> parts;
    Series frames, library, objects, enemies;
    const int count = GetNumber("MINUTES", 10) * 60 * 60;
    for (int measured = 0; measured < count;) {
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
        ++measured;
        s_frame["drawing"] = ToMilliseconds(end - s_partStart);
        frames.Add(ToMilliseconds(end - start));
        for (const char* part : Parts) parts[part].Add(s_frame[part]);
        library.Add(GameWorld::m_game_world->GetProfile().step);
        objects.Add(double(level->GetLiveObjects().size()));
        enemies.Add(double(EnemyController::GetInstance()->GetEnemies().size()));
    }
    LevelBase::m_onPartEnded = nullptr;

    for (const char* part : Parts) parts[part].Print(part);
    library.Print("(library)");
    std::printf("distance     %.0f m\n", double(GameData::GetInstance()->GetTotalDistance()));
    std::printf("objects      median %.0f, most %.0f; enemies median %.0f, most %.0f\n", objects.Get(0.5),
                objects.Get(1), enemies.Get(0.5), enemies.Get(1));
    std::printf("frame median %.2f ms, 99%% %.2f ms, worst %.1f ms\n", frames.Get(0.5), frames.Get(0.99),
                frames.Get(1));
    host.close();
    std::filesystem::remove_all(data);
}
