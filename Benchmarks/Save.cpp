// How long the files of a player who has everything take to be saved. It happens during play, so all of them
// together must stay below 3 ms. Most of it is the disk's: save /dev/shm shows what the game itself needs.

#include <stdlib.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <string>
#include <thread>
#include <vector>

#include "Engine/Files/Files.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/DataStorage.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Data/GameProgress.h"
#include "Game/Data/GameQuests.h"
#include "Game/Data/GameSettings.h"
#include "Game/Data/Inventory.h"

using namespace game;

namespace {

constexpr double LimitMilliseconds = 3;

using Numbers = DataCollection<int, int, IntegerConvertor<int, 0, 0>>;

// Large values under the keys 0 to count - 1. The mark for the report stays, so every save writes the file.
void Fill(DataStorage& storage, const char* collection, int count) {
    Numbers* numbers = storage.Create<Numbers>(collection);
    for (int key = 0; key < count; ++key) numbers->SaveValue(key, 123456789, 0);
}

void CreateFiles() {
    DataStorage character("character.cloud");
    Fill(character, "character", 4);
    Fill(character, "outfit", 6);
    Fill(character, "enemy", 13);
    Fill(character, "chieftain", 13);
    Fill(character, "boss", 4);
    Fill(character, "stats_max", 5);
    Fill(character, "stats_total", 5);
    character.SaveLocal(true);

    DataStorage achievements("achievements.cloud");
    Fill(achievements, "ach_params", 57);
    Fill(achievements, "ach_values", 57);
    achievements.SaveLocal(true);

    DataStorage inventory("inventory.cloud");
    Fill(inventory, "inventory", 100);
    inventory.SaveLocal(true);

    DataStorage levels("levels.cloud");
    auto* results = levels.Create<DataCollection<int, LevelProgress, GameProgress::LevelConvertor>>("levels");
    for (int level = 0; level < 40; ++level) {
        results->SaveValue(level, {.state = 2, .score = 123456, .time = 48.51f, .threshold = 100, .quest = 7},
                           {});
    }
    levels.SaveLocal(true);
}

}  // namespace

int main(int count, char** arguments) {
    std::string folder = std::string(count > 1 ? arguments[1] : "/tmp") + "/bench_save.XXXXXX";
    if (!mkdtemp(folder.data())) return 1;
    engine::Files::getInstance().setWritablePath(folder + "/");
    CreateFiles();

    CharacterData character;
    GameAchievements achievements;
    Inventory inventory;
    inventory.LoadInventory();
    DataStorage levels("levels.cloud");
    levels.Create<DataCollection<int, LevelProgress, GameProgress::LevelConvertor>>("levels");
    levels.LoadLocal();
    GameQuests quests;
    quests.Generate(10, 1000, QuestID::NoKind);
    GameSettings settings;
    settings.SetMusicVolume(0.5f);
    settings.SetTutorial(false);

    std::vector<double> times;
    for (int i = 0; i < 200; ++i) {
        // As in play, where a save finds the disk idle.
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        const auto start = std::chrono::steady_clock::now();
        character.Save();
        achievements.Save();
        inventory.SaveInventory();
        levels.SaveLocal(false);
        quests.Save();
        settings.Save();
        times.push_back(
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    size_t bytes = 0;
    for (const auto& file : std::filesystem::directory_iterator(folder)) bytes += file.file_size();
    std::filesystem::remove_all(folder);

    std::sort(times.begin(), times.end());
    const double median = times[times.size() / 2];
    std::printf("whole profile, %zu bytes: median %.3f ms, 99 of 100 within %.3f ms, limit %.0f ms\n", bytes,
                median, times[times.size() * 99 / 100], LimitMilliseconds);
    return median < LimitMilliseconds ? 0 : 1;
}
