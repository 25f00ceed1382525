/*
 * Generates Survival plans and checks their rhythm, their difficulty and their variety. Lengths
 * and ranks are in metres, and a connection is counted after each map, as it is laid between them
 * in the run.
 */
#include <algorithm>

#include "Game/Terrain/SurvivalSequencer.h"
#include "Tests/Support/RunningLevel.h"

using namespace game;

using SurvivalSequencerTest = RunningLevel;

TEST_F(SurvivalSequencerTest, EffortAndRestTakeTurns) {
    for (const float metres : {0.0f, 480.0f}) {
        SCOPED_TRACE(metres);
        GameData::GetInstance()->SetDistance(metres * 100);
        const auto plan = C_SurvivalSequencer(*GroundGenerator::GetInstance()).GenerateSurvival();
        float length = 0;
        for (size_t i = 0; i < plan.size(); ++i) {
            // Two efforts and a rest: 2, 5 and 8 are Relax. Index 11 would be the next rest, but
            // the rare map takes its place.
            const bool isRare = i == 11, isRest = i < 11 && i % 3 == 2;
            if (i > 11) break;  // From here on the rhythm depends on the rare one.
            EXPECT_EQ(plan[i]->m_category, isRare   ? MapCategory::Rare
                                           : isRest ? MapCategory::Relax
                                                    : MapCategory::Complex)
                << i;
        }
        for (const C_TileEntry* tile : plan) {
            // A map's rank may be no higher than the rank reached 20 metres beyond its beginning.
            EXPECT_LE(tile->m_rank, C_SurvivalSequencer::GetRank(metres + length + 20));
            length += tile->m_length + C_TileDb::GetInstance()->GetConnection()->m_length;
        }
        EXPECT_GE(length, 200);
        // Without its last map a plan is still short of 200 whole metres; dropped fractions add
        // less than one metre a map, so 20 maps stay below 220.
        EXPECT_LT(length - plan.back()->m_length, 200 + float(plan.size())) << "each counts whole metres";
    }
    EXPECT_EQ(C_SurvivalSequencer::GetRank(99), 0);
    EXPECT_EQ(C_SurvivalSequencer::GetRank(10000), 5);
}

TEST_F(SurvivalSequencerTest, RunsOpenDifferentlyAndReachTheRareMap) {
    constexpr size_t BeforeBoss = 12;
    constexpr int Runs = 41;
    // In metres: the ground is laid some way ahead of the hero, until he has run 100.
    constexpr float StartMap = 12.8f, LaidUntil = 107;
    const float connection = C_TileDb::GetInstance()->GetConnection()->m_length;
    std::vector<const C_TileEntry*> last;
    int alike = 0, withRare = 0;
    for (int run = 0; run < Runs; ++run) {
        auto plan = C_SurvivalSequencer(*GroundGenerator::GetInstance()).GenerateSurvival();
        // Leaves index 11, the rare map, as the last one.
        plan.resize(BeforeBoss);
        size_t shared = 0;
        float rareBegins = StartMap;
        for (const C_TileEntry* tile : plan) {
            shared += size_t(std::ranges::count(last, tile));
            // The last map's own length is left out, so the sum ends where the rare map begins.
            if (tile != plan.back()) rareBegins += tile->m_length + connection;
        }
        alike += shared > BeforeBoss / 2;
        withRare += rareBegins < LaidUntil;
        last = plan;
    }
    // In whole numbers 41 / 10 is 4, so at most three plans may be alike, and at least 31 must
    // reach the rare map.
    EXPECT_LT(alike, Runs / 10);
    EXPECT_GT(withRare, Runs * 3 / 4) << "the maps have grown too long";
}
