#pragma once

#include "Game/Core/Run/GroundObject.h"

namespace game {

class LevelBase;

// Lays crystals and power-ups on a level, from markers of its tile maps.
class PickablePlacer {
public:
    explicit PickablePlacer(LevelBase* level) : m_level(level) {}
    ~PickablePlacer();

    // A single one. "crystal" or none means a crystal, "1" to "4" a growing chance of a power-up, "5" a
    // power-up when the last such one lies far enough back.
    void CreatePickable(const GroundObjectPtr& marker);
    // A row of crystals along a curve. While a quest asks for a run without crystals, only such rows come as
    // he can pass.
    void CreatePickFunc(const GroundObjectPtr& marker);

    // While the level loads: enough for a run.
    void InitPool();
    // Loads the crystals' figure.
    static void Cache();

private:
    // Keeps a row out of the way of a hero who wants none of it. False: it can only be left out.
    bool MakeWay(std::vector<GroundObjectPtr>& row) const;
    bool IsUltraBonusValid(float distance);

    LevelBase* m_level;
    float m_lastUltraDistance = 0;  // Metres.
};

}  // namespace game
