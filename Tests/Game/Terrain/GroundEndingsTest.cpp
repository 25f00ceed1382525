/*
 * Checks how pieces are stacked into the columns that end the ground at its sides. Pieces join
 * where the exit code of the upper equals the entry code of the lower, and the columns are
 * registered under names made of a prefix and a length.
 */
#include <gtest/gtest.h>

#include "Game/Terrain/Environments/Cave.h"
#include "Game/Terrain/Environments/City.h"
#include "Game/Terrain/GroundGenerator.h"
#include "Game/Terrain/TileMap.h"

using namespace game;

TEST(GroundEndings, PiecesJoinWhereTheirCodesAgree) {
    // C_31_ and C_10_ meet at 1, while A_30_ begins with 3 and cannot follow.
    const EndingPart top("C_31_", 1, true), fits("C_10_", 1, false), other("A_30_", 1, false);
    const auto columns = GroundGenerator::CreateSets({top}, {}, {fits, other}, 2);
    ASSERT_EQ(columns.size(), 1u);
    EXPECT_EQ(columns[0].parts[1].name, "C_10_");
    // One piece cannot be both top and bottom here, so a length of 1 gives no column.
    EXPECT_TRUE(GroundGenerator::CreateSets({top}, {}, {fits}, 1).empty());
}

TEST(GroundEndings, EveryEnvironmentRegistersTheSameColumns) {
    // Both register the same names, so the counts below would grow if the second call added to the
    // first.
    City::CreateTilerSettings();
    Cave::CreateTilerSettings();  // Not twice as many.
    const struct {
        const char* prefix;
        int counts[6];  // Columns of 1 to 6 pieces.
    } rows[] = {
        {"p", {1, 4, 6, 12, 24, 48}}, {"g", {0, 3, 4, 8, 16, 32}},  {"s", {0, 1, 2, 4, 8, 16}},
        {"gi", {0, 2, 4, 8, 16, 32}}, {"pi", {0, 2, 4, 8, 16, 32}}, {"si", {0, 1, 2, 4, 8, 16}},
        {"gc", {0, 2, 4, 8, 16, 32}}, {"pc", {0, 2, 4, 8, 16, 32}}, {"sc", {0, 1, 2, 4, 8, 16}},
    };
    for (const auto& row : rows) {
        for (int length = 1; length <= 6; ++length) {
            // A length without columns has no entry, and looking it up throws, as the last line
            // shows for g_1.
            if (row.counts[length - 1] == 0) continue;
            const std::string name = std::string(row.prefix) + "_" + std::to_string(length);
            EXPECT_EQ(int(TileMap::FindEnding(name).sets.size()), row.counts[length - 1]) << name;
        }
    }
    EXPECT_THROW(TileMap::FindEnding("g_1"), const char*);
}

// Five pieces of the upper column are drawn, then the lower one takes over.
TEST(GroundEndings, HighWallsGoOnWithoutASurface) {
    City::CreateTilerSettings();
    for (const char* upper : {"s_6", "si_6", "sc_6"}) {
        for (const char* lower : {"gc_2", "pc_4", "sc_6"}) {
            for (const EndingSet& above : TileMap::FindEnding(upper).sets) {
                for (const EndingSet& below : TileMap::FindEnding(lower).sets) {
                    // Index 4 is the fifth piece, the last one drawn of the upper column.
                    EXPECT_EQ(above.parts[4].exitCode, below.parts[0].entryCode) << upper << " " << lower;
                    EXPECT_FALSE(below.parts[0].collectDecoration) << lower;
                }
            }
        }
    }
}
