#pragma once

#include <memory>

#include "Game/Data/DataCollection.h"
#include "Game/Data/LevelProgress.h"

namespace game {

class DataStorage;

// What the player has reached in the Adventure levels, in "levels.cloud". Levels are named by their index,
// from 0. Completing one opens the next.
class GameProgress {
public:
    // {"state":2,"score":1520,"time":48.5,"threshold":100,"quest":7}
    struct LevelConvertor : CustomConvertor<int, 0> {
        static LevelProgress ValueConvert(const JsonValue& value);
        static JsonValue ValueConvert(const LevelProgress& value, JsonDocument& document);
    };

    static GameProgress* GetInstance();
    GameProgress();
    ~GameProgress();

    // Loads the file and opens the first level. Start-up calls it once; nothing else works before.
    void init();

    // An all-zero record for a level that was never opened.
    LevelProgress GetLevelProgress(int level) const;

    // Opens the first level when it is still locked. Marked as reported, the file then is not written again
    // without a change.
    void OpenFirstLevel(bool markReported);
    // Marks a locked level as newly opened.
    void OpenLevel(int level);
    // The map has shown the opening of a newly opened level.
    void ConfirmOpen(int level);
    // Stores a result, and opens the next level when this one is completed. What was there before is in
    // m_previousProgress.
    void SaveLevel(int level, const LevelProgress& progress);
    void ResetProgress();

    // True when the next level lies in the same environment and is not locked.
    bool IsNextOpened(int level) const;
    int GetTotalStars() const;
    int GetCompletedLevels() const;
    // True when the player has the stars that the level's environment asks for.
    bool IsGateOpen(int level) const;

    LevelProgress m_previousProgress;

private:
    using Levels = DataCollection<int, LevelProgress, LevelConvertor>;

    int GetState(int level) const;
    // Stores a record that holds nothing but the state.
    void SetState(int level, int state);

    std::unique_ptr<DataStorage> m_storage;
    Levels* m_levels = nullptr;
};

}  // namespace game
