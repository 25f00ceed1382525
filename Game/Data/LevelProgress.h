#pragma once

#include <bitset>
#include <cstdint>
#include <map>

namespace game {

// The three quests of an Adventure level, one star each.
struct LevelQuestState {
    enum Enum {
        Completed,    // the level itself
        TimeQuest,    // within the level's time
        CustomQuest,  // the level's own quest
    };
};

struct LevelState {
    enum Enum {
        Locked,
        Open,
        Completed,
        NewlyOpened,  // open, but the map has not yet shown the opening
    };
};

// The best results in one Adventure level. The run state keeps one too, for the level that is played.
struct LevelProgress {
    using Quests = std::bitset<3>;  // by LevelQuestState::Enum

    int state = LevelState::Locked;
    int64_t score = 0;
    float time = 0;     // seconds
    int threshold = 0;  // best value reached for the custom quest
    Quests quest = {};  // the stars

    // Of the run only, never saved.
    Quests runQuestsMet = {};
    Quests runQuestsFailed = {};
    std::map<LevelQuestState::Enum, int> questPoints = {};

    // By what is saved.
    bool operator==(const LevelProgress& other) const {
        return state == other.state && score == other.score && quest == other.quest && time == other.time &&
               threshold == other.threshold;
    }
};

}  // namespace game
