#pragma once

#include <map>
#include <string>
#include <vector>

#include "Game/Core/Run/GroundObject.h"

namespace game {

class LevelBase;
class Teleport;
class Trap;
class TrapTrigger;

// Makes the traps of a level from the markers of its tile maps, and links those of one group within a
// segment: plates to the traps that they switch, portals to each other.
class TrapPlacer {
public:
    explicit TrapPlacer(LevelBase* level) : m_level(level) {}

    void CreateTrap(const GroundObjectPtr& marker);
    // All markers of the segment are placed.
    void Complete();
    // By distance and by the hero's own level; in Adventure by the environment.
    int GetTrapLevel() const;

    // Loads the figures of all kinds, before any run.
    static void Cache();

private:
    LevelBase* m_level;
    std::map<std::string, std::vector<Trap*>> m_traps;
    std::map<std::string, std::vector<TrapTrigger*>> m_triggers;
    std::map<std::string, std::vector<Teleport*>> m_teleports;
};

}  // namespace game
