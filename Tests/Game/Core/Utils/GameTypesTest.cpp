/*
 * Checks the tables that turn names into enum values and back. The numbers are fixed here, so a
 * value inserted into an enum without its name, or the other way round, shifts a later one and
 * fails.
 */
#include <gtest/gtest.h>

#include "Game/Core/Utils/GameTypes.h"

namespace game {

TEST(EnumNames, NamesOfDataFilesStandForTheirValues) {
    // An unknown name would give the fallback, which is 0 here. As the expected number is not 0, a
    // missing name cannot pass.
    EXPECT_EQ(int(EnumNames<TextLanguage>().FromString("portuguese", {})), 14);
    EXPECT_EQ(int(EnumNames<EnemyType>().FromString("rangedwasp", {})), 12);
    EXPECT_EQ(int(EnumNames<BossType>().FromString("last", {})), 4);
    EXPECT_EQ(int(EnumNames<EnvironmentIndex>().FromString("swamp", {})), 4);
    EXPECT_EQ(int(EnumNames<GameMode>().FromString("test", {})), 3);
    EXPECT_EQ(int(EnumNames<MapCategory>().FromString("special", {})), 11);
    EXPECT_EQ(int(EnumNames<LevelQuestType::Type>().FromString("nocrystals", {})), 5);
    EXPECT_EQ(int(EnumNames<CharacterStateId>().FromString("Resurrection", {})), 16);
    EXPECT_EQ(int(EnumNames<CharacterTrigger>().FromString("custom", {})), 10);
    EXPECT_EQ(int(EnumNames<JointType>().FromString("ankle", {})), 9);
    EXPECT_EQ(int(EnumNames<BoneFlags::Enum>().FromString("last", BoneFlags::Unknown)), 1);
}

TEST(Enum, UnknownNamesAndValuesGiveTheFallback) {
    // Case matters: "swamp" is known, "Swamp" is not.
    EXPECT_EQ(EnumNames<EnvironmentIndex>().FromString("Swamp", EnvironmentIndex::City),
              EnvironmentIndex::City);
    EXPECT_EQ(EnumNames<JointType>().ToString(JointType::None, "none"), "none");
    EXPECT_EQ(EnumNames<JointType>().ToString(JointType::Elbow, "none"), "elbow");
    // The table has a single name and none for 3, so the fallback comes back.
    EXPECT_EQ(Enum<int>(3, 2, {"x"}).ToString(3, "empty"), "empty");
}

}  // namespace game
