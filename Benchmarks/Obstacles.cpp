// What it costs to put an obstacle together in a running level, with its box and triggers: the first of its
// kind, which builds the definitions too, and the median of those that follow. In processor time.
// In the city, or with the argument swamp among the kinds that the city lacks.

#include <time.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <string>
#include <vector>

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Terrain/GroundGenerator.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "Tools/Harness/Session.h"

using namespace game;

namespace {

constexpr int Rounds = 200;

// Larger than any map has them: a screen is 35 tiles wide.
constexpr struct {
    const char *environment, *kind, *size;
} Markers[] = {
    {"city", "house", "{41,5}"},
    {"city", "cage", "{20,8}"},
    {"city", "gallows", "{40,5}"},
    {"city", "stonehenge", "{36,5}"},
    {"city", "brokentree", "{40,3}"},
    {"city", "steelbridge", "{64,1}"},
    {"city", "stonebridge", "{64,1}"},
    {"city", "skeletalbridge", "{64,1}"},
    {"swamp", "simplehouse", "{41,5}"},
    {"swamp", "woodenbridge", "{64,1}"},
    {"swamp", "swampwoodenbridge", "{64,1}"},
};

double GetMilliseconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

double Measure(const char* kind, const char* size) {
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    TileMap* segment = GroundGenerator::GetInstance()->GetCurrentTile();
    const engine::Vec2 place(0, 1000);
    level->InsertGroundObject(GroundObjectType::Obstacle, place, place, segment,
                              {{GroundObjectProperty::Kind, kind},
                               {GroundObjectProperty::TileSize, size},
                               {GroundObjectProperty::Size, "fixed"}});
    const double start = GetMilliseconds();
    level->InsertComplete();
    const double time = GetMilliseconds() - start;
    level->DestroyGroundObjects(segment);
    while (engine::drainDeferredReleases()) {
    }
    return time;
}

}  // namespace

int main(int count, char** arguments) {
    const std::string chosen = count > 1 ? arguments[1] : "city";
    const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe");
    Session session({"--assets", program.parent_path() / "assets", "--run", chosen, "--seed", "1"}, "");
    session.Open(1280, 720);
    session.StartRun();
    for (const auto& [environment, kind, size] : Markers) {
        if (environment != chosen) continue;
        const double first = Measure(kind, size);
        std::vector<double> times(Rounds);
        for (double& time : times) time = Measure(kind, size);
        std::ranges::sort(times);
        std::printf("%-17s %-7s first %.3f ms, median %.3f ms, 99%% %.3f ms\n", kind, size, first,
                    times[Rounds / 2], times[Rounds * 99 / 100]);
    }
}
