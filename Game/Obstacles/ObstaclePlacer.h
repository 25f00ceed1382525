#pragma once

#include "Game/Core/Run/GroundObject.h"

namespace game {

class LevelBase;

// Makes the obstacles of a level from the markers of its tile maps.
class ObstaclePlacer {
public:
    explicit ObstaclePlacer(LevelBase* level) : m_level(level) {}

    void CreateObstacle(const GroundObjectPtr& marker);
    // Before a level: which kinds its environment offers.
    void Reset();

private:
    LevelBase* m_level;
};

}  // namespace game
