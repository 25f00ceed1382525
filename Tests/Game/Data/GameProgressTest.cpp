/*
 * Checks how GameProgress opens levels, counts stars and saves. SaveLevel() stores a result and
 * may open the following level as NewlyOpened, which ConfirmOpen() then turns into Open. Which
 * levels exist and where an environment ends comes from C_TileDb, so the fixture registers its
 * levels before it calls init().
 */
#include "Game/Data/GameProgress.h"
#include "Game/Terrain/TileDb.h"
#include "Tests/Game/Data/SaveFolder.h"

namespace game {

namespace {

// Three levels in the city and one in the forest.
class GameProgressTest : public SaveFolder {
protected:
    GameProgressTest() {
        C_TileDb* levels = C_TileDb::GetInstance();
        // The level database is a singleton and keeps its entries between tests, so only the first
        // test adds them. Taking the current count as the id keeps the ids without gaps.
        while (levels->GetLevelCount(GameMode::Adventure) < LevelCount) {
            const int id = levels->GetLevelCount(GameMode::Adventure);
            Write("level.xml", R"(<level><properties><property name="gameMode" value="adventure"/>)"
                               R"(<property name="levelId" value=")" +
                                   std::to_string(id) + R"("/><property name="envIndex" value=")" +
                                   (id < 3 ? "city" : "forest") + R"("/></properties></level>)");
            levels->AddLevelEntry(std::make_unique<C_LevelDescriptor>(m_path + "level.xml"));
        }
        m_progress.init();
    }
    static LevelProgress Complete(int quest) {
        // The quests are bits, one star each: 7 gives three stars, 3 gives two and 1 gives one.
        return {.state = LevelState::Completed, .score = 10, .quest = LevelProgress::Quests(quest)};
    }
    int GetState(int level) const { return m_progress.GetLevelProgress(level).state; }

    static constexpr int LevelCount = 4;
    GameProgress m_progress;
};

}  // namespace

TEST_F(GameProgressTest, TheFirstStartOpensTheFirstLevel) {
    EXPECT_EQ(
        ReadJson("levels.cloud"),
        R"({"levels":{"a":{"0":{"state":1,"score":0,"time":0.0,"threshold":0,"quest":0}},"rep":true}})");
}

TEST_F(GameProgressTest, CompletingALevelOpensTheNext) {
    m_progress.SaveLevel(0, Complete(7));
    // Holds what level 0 was before it was overwritten.
    EXPECT_EQ(m_progress.m_previousProgress.state, LevelState::Open);
    EXPECT_EQ(GetState(1), LevelState::NewlyOpened);
    m_progress.ConfirmOpen(1);
    // Confirming a level that is not newly opened changes nothing.
    m_progress.ConfirmOpen(0);
    EXPECT_EQ(GetState(1), LevelState::Open);
    EXPECT_EQ(GetState(0), LevelState::Completed);
    // The latest result replaces the earlier one even with fewer stars, which is why the total
    // below is 2 + 1 = 3.
    m_progress.SaveLevel(0, Complete(3));
    EXPECT_EQ(GetState(1), LevelState::Open) << "stays as it was";

    m_progress.SaveLevel(LevelCount - 1, Complete(1));
    EXPECT_EQ(GetState(LevelCount), LevelState::Locked) << "there is no further one";
    EXPECT_EQ(m_progress.GetCompletedLevels(), 2);
    EXPECT_EQ(m_progress.GetTotalStars(), 3);

    GameProgress second;
    second.init();
    EXPECT_EQ(second.GetLevelProgress(0), Complete(3));
}

TEST_F(GameProgressTest, TheNextEnvironmentAsksForStars) {
    m_progress.SaveLevel(1, Complete(7));
    m_progress.SaveLevel(2, Complete(7));
    EXPECT_TRUE(m_progress.IsNextOpened(1));
    EXPECT_EQ(GetState(3), LevelState::NewlyOpened);
    // Level 3 is open by now, but it lies in the forest while level 2 lies in the city.
    EXPECT_FALSE(m_progress.IsNextOpened(2)) << "another environment";
    EXPECT_TRUE(m_progress.IsGateOpen(2));
    EXPECT_FALSE(m_progress.IsGateOpen(3));
    // These levels are not in the database, yet their stars count: 2 * 3 from above and 5 * 3 here
    // make 21.
    for (int level = 10; level < 15; ++level) m_progress.SaveLevel(level, Complete(7));
    EXPECT_TRUE(m_progress.IsGateOpen(3)) << "21 stars";
}

}  // namespace game
