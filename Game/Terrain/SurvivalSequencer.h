#pragma once

#include <vector>

#include "Game/Terrain/TileDb.h"

namespace game {

class GroundGenerator;

// Plans the ground of one Survival level: about 200 metres, harder the farther the run has come, with a
// steady change of effort and rest, a rare segment now and then and a unique one hardly ever.
class C_SurvivalSequencer {
public:
    explicit C_SurvivalSequencer(GroundGenerator& ground) : m_ground(ground) {}

    std::vector<const C_TileEntry*> GenerateSurvival();
    // Difficulty by distance in metres, 0 to 5.
    static int GetRank(float distance);

private:
    using Tiles = std::vector<const C_TileEntry*>;
    void QuerySurvival(int rank);
    Tiles& ChooseList();

    GroundGenerator& m_ground;
    Tiles m_relax, m_complex, m_rare, m_unique;
    int m_rank = 0;
    // Picks since the last one of each kind.
    int m_sinceUnique = 0, m_sinceRare = 0, m_sinceRelax = 0;
};

}  // namespace game
