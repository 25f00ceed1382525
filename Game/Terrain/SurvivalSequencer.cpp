/*
 * Plans a level by picking ground segments one at a time until about 200 metres are filled. For
 * each pick the candidate lists are refilled for the rank at that distance, a list is chosen by
 * counting the picks since the last unique, rare and relax segment, and a random entry is taken
 * out of it. Lists and counters are members, so a later call goes on where the last one stopped.
 */
#include "Game/Terrain/SurvivalSequencer.h"

#include <algorithm>

#include "Engine/Base/Log.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Terrain/GroundGenerator.h"

namespace game {

constexpr int PlannedLength = 200;                               // Metres.
constexpr int UniqueAfter = 21, RareAfter = 11, RelaxAfter = 2;  // Picks without one.

int C_SurvivalSequencer::GetRank(float distance) {
    return int(std::clamp(distance / 100, 0.0f, 5.0f));
}

void C_SurvivalSequencer::QuerySurvival(int rank) {
    const bool refillAll = rank != m_rank;
    m_rank = rank;
    const std::pair<Tiles*, MapCategory> lists[] = {
        {&m_relax, MapCategory::Relax},
        {&m_complex, MapCategory::Complex},
        {&m_rare, MapCategory::Rare},
        {&m_unique, MapCategory::Unique},
    };
    for (const auto& [list, category] : lists) {
        // Entries leave their list as they are picked, so a segment does not return before its
        // list is used up or the rank changes.
        if (refillAll || list->empty()) *list = m_ground.QueryTiles(rank, category);
    }
}

C_SurvivalSequencer::Tiles& C_SurvivalSequencer::ChooseList() {
    ++m_sinceUnique;
    ++m_sinceRare;
    ++m_sinceRelax;
    // The counters already count this pick.
    if (!m_unique.empty() && m_sinceUnique > UniqueAfter) {
        m_sinceUnique = 0;
        return m_unique;
    }
    if (!m_rare.empty() && m_sinceRare > RareAfter) {
        m_sinceRare = 0;
        return m_rare;
    }
    // Right after a relax pick the counter reads 1, 2, 3: two complex picks, then relax again.
    if (!m_complex.empty() && (m_relax.empty() || m_sinceRelax <= RelaxAfter)) return m_complex;
    m_sinceRelax = 0;
    return m_relax;
}

std::vector<const C_TileEntry*> C_SurvivalSequencer::GenerateSurvival() {
    Tiles result;
    const C_TileEntry* connection = C_TileDb::GetInstance()->GetConnection();
    int planned = 0;
    while (planned < PlannedLength) {
        QuerySurvival(GetRank(float(planned) + GameData::GetInstance()->GetTotalDistance()));
        Tiles& list = ChooseList();
        if (list.empty()) {
            engine::logOnce("No ground for Survival of rank %d", m_rank);
            break;
        }
        result.push_back(ArrayUtils::GetRandomWithRemove(list));
        const float length = result.back()->m_length + (connection ? connection->m_length : 0);
        // At least one metre is added each time, so segments without length cannot keep the loop
        // running forever.
        planned = std::max(planned + 1, int(float(planned) + length));
    }
    return result;
}

}  // namespace game
