#pragma once

#include <functional>
#include <string>
#include <vector>

namespace game {

// How often the hero has beaten one kind of foe, over all runs.
struct KillRecord {
    std::string name;  // in the current language
    std::string icon;  // a frame
    std::function<std::string()> killCount;
};

// By EnemyType. Chieftains count with their kind.
std::vector<KillRecord> GetEnemyRecords();
// By BossType.
std::vector<KillRecord> GetBossRecords();

}  // namespace game
