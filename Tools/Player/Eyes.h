#pragma once

#include <optional>
#include <set>

#include "Tools/Player/Sight.h"

namespace game {
class GameObject;
class LevelBase;
}  // namespace game

// All that the player learns of a run comes through here. He sees what is on the screen; ground, traps and
// enemies that he has seen he keeps in mind, and of a boss he always knows where he is.
class Eyes {
public:
    // None while no hero is on the stage.
    std::optional<Sight> look();

private:
    void seeGround(Sight& sight);
    void see(game::GameObject& object, Sight& sight);

    float m_lastPlace = 0;
    std::vector<Box> m_solids;
    std::set<int> m_known;
};
