#pragma once

#include <map>
#include <vector>

#include "Game/Core/Utils/GameTypes.h"
#include "Game/Data/Achievement.h"
#include "Game/Data/Quest.h"

namespace game {

// A value that grows with the level, between two bounds.
struct ValueStat {
    float base = 0, perLevel = 0, minimum = 0, maximum = 99999;

    // The maximum holds over the minimum.
    float At(int level) const;
};

struct ChieftainDesc {
    int chieftainClass = 0;  // Above 0 marks a chieftain.
    float damageFactor = 1, healthFactor = 1;
};

// The facts of one kind of enemy.
struct EnemyDescriptor {
    EnemyType type = EnemyType(-1);
    // He pays stamina for a blow and gets it back per second. A maximum of 0 switches the rule off.
    float maxStamina = 1, staminaToAttack = 0, staminaPerSecond = 1;
    // Rewards of a kill, as shares of his health.
    float experienceFactor = 0.5f, scoreFactor = 0.5f, crystalFactor = 0.05f;
    AchievementCategory achievementCategory = AchievementCategory(0);
    QuestID quest = QuestID::Distance;
    ValueStat health, damage;
    std::vector<ChieftainDesc> chieftainClasses;

    EnemyDescriptor() = default;
    EnemyDescriptor(EnemyType type, const ValueStat& damage, const ValueStat& health,
                    AchievementCategory category, QuestID quest)
        : type(type), achievementCategory(category), quest(quest), health(health), damage(damage) {}
    void AddChieftainClass(const ChieftainDesc& description) { chieftainClasses.push_back(description); }

    // What a kill at a level is worth, each cut to a whole number.
    struct Reward {
        int experience = 0, score = 0, crystals = 0;
    };
    Reward GetReward(int level, bool chieftain) const;
};

// Keys of a boss's tuning table; each boss names the ones that it reads.
enum class BossProperty : int;

struct BossDescriptor : EnemyDescriptor {
    // Only bosses have this type; it stands behind all named ones, however many there are.
    static constexpr EnemyType BossEnemyType = EnemyType(int(EnemyType::Last) + 1);

    BossType bossType = BossType::None;
    int killDistance = 0;  // Metres that the hero may run before the boss escapes.
    std::map<BossProperty, ValueStat> properties;

    BossDescriptor() = default;
    BossDescriptor(BossType type, int killDistance, const ValueStat& health, const ValueStat& damage)
        : EnemyDescriptor(BossEnemyType, damage, health, AchievementCategory(0), QuestID::Distance),
          bossType(type),
          killDistance(killDistance) {}
};

}  // namespace game
