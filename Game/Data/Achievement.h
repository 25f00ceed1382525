#pragma once

#include <map>
#include <string>

namespace game {

// 0 to 56, by the table in Achievement.cpp; also the index of the title (text type 6) and the description
// (text type 7).
enum class AchievementId {
    None = -1,
    Count = 57,
};

// What an achievement counts. All of one category advance together.
enum class AchievementCategory {
    Distance = 1,
    Score,
    Orc,
    Goblin,
    Ogre,
    SkeletalOgre,
    Troll,
    Gargoyle,
    Skeleton,
    AnyEnemy,
    Boss,
    DarkKnight,
    DarkEldar,
    Zombie,
    RangedWasp,
    MeleeWasp,
    Yeti,
};

enum class AchievementExtIdType {
    Product,  // "com.ostrevan.veldrith.achievement.distance.tier1"
    Service,  // "achievement_jogging": what the platform's service uses in both directions
};

struct Achievement {
    int threshold = 0;        // metres, points or kills
    bool cumulative = false;  // adds up over all runs; else the best of the current run
    AchievementId id = AchievementId::None;
    AchievementCategory category = AchievementCategory::Distance;
    bool isDistance = false;  // the threshold is a distance
    int order = 0;            // place in the list shown to the player
    std::map<AchievementExtIdType, std::string> extIds;

    static bool SortAsc(const Achievement* a, const Achievement* b) { return a->order < b->order; }

    // All 57.
    static std::map<AchievementId, Achievement> CreateTable();
};

}  // namespace game
