/*
 * Works out an enemy's stats and rewards from his level.
 */
#include "Game/Enemies/EnemyDescriptor.h"

#include <algorithm>

namespace game {

// The maximum is applied last: base 10 plus 5 per level gives 30 at level 4, cut to 25 by a
// maximum of 25.
float ValueStat::At(int level) const {
    return std::min(std::max(minimum, base + perLevel * float(level)), maximum);
}

EnemyDescriptor::Reward EnemyDescriptor::GetReward(int level, bool chieftain) const {
    const float factor =
        chieftain && !chieftainClasses.empty() ? chieftainClasses.front().healthFactor : 1.0f;
    const float value = health.At(level);
    // Fractions are dropped, so 7.9 gives 7.
    return {int(factor * (experienceFactor * value)), int(factor * (scoreFactor * value)),
            int(factor * (crystalFactor * value))};
}

}  // namespace game
