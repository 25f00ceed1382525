/*
 * Checks the bookkeeping of a run: kills and rewards, the limits of health and stamina, revival,
 * and the verdict on a finished level. The tests call `GameData` directly, without playing, so the
 * numbers depend on nothing that happens in the level. Only the quest test loads levels, because
 * thresholds and time limits come from the level's descriptor. As `GameData` is shared,
 * `StartGame` has to clear it before each new count.
 */
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameProgress.h"
#include "Game/Data/LevelProgress.h"
#include "Game/Enemies/EnemyFactory.h"
#include "Game/Terrain/LevelDescriptor.h"
#include "LevelTest.h"

using namespace game;

class RunStateTest : public LevelTest {
protected:
    void startLevel(int id) {
        LevelManager::GetInstance()->RunLevel(GameMode::Adventure, id, LoaderContinueRun);
        ASSERT_TRUE(waitForLevel());
        // What the level has placed so far is forgotten.
        m_run.StartGame(false);
    }

    GameData& m_run = *GameData::GetInstance();
};

TEST_F(RunStateTest, KillsAreCountedByKindAndRewarded) {
    m_run.OnEnemyKilled(EnemyType::Orc, 1, false);
    m_run.OnEnemyKilled(EnemyType::Orc, 3, false);
    m_run.OnEnemyKilled(EnemyType::Orc, 3, true);
    // This kill is counted nowhere: the total of 3 below is made up of two orcs and one chieftain.
    m_run.OnEnemyKilled(EnemyType::Last, 1, false);
    EXPECT_EQ(m_run.GetEnemyKills(EnemyType::Orc), 2);
    EXPECT_EQ(m_run.GetChieftainKills(EnemyType::Orc), 1);
    EXPECT_EQ(m_run.GetEnemyKills(EnemyType::Troll), 0);
    EXPECT_EQ(m_run.GetTotalKills(), 3);

    const EnemyDescriptor& orc = EnemyFactory::GetInstance()->GetDescriptor(EnemyType::Orc);
    int score = 0, crystals = 0;
    for (const auto& reward : {orc.GetReward(1, false), orc.GetReward(3, false), orc.GetReward(3, true)}) {
        score += reward.score;
        // The run is expected to hold two crystals for each one in the reward.
        crystals += 2 * reward.crystals;
    }
    EXPECT_GT(score, 0);
    EXPECT_EQ(m_run.GetScore(), unsigned(score));
    EXPECT_EQ(m_run.GetCrystals(), crystals);
}

TEST_F(RunStateTest, HealthAndStaminaKeepTheirLimits) {
    const int most = CharacterData::GetInstance()->GetHealth();
    m_run.TakeDamage(30);
    EXPECT_EQ(m_run.Heal(20), 20);
    // Of the 30 lost points 20 are back, so just 10 of these 20 find room. `Heal` returns what was
    // really added.
    EXPECT_EQ(m_run.Heal(20), 10);
    EXPECT_EQ(m_run.GetHealth(), most);
    m_run.SetImmortal(true);
    m_run.TakeDamage(most);
    EXPECT_EQ(m_run.GetHealth(), most);
    m_run.SetImmortal(false);
    // Five more than he has, yet health stops at 0, and a dead hero cannot be healed.
    m_run.TakeDamage(most + 5);
    EXPECT_EQ(m_run.Heal(50), 0);
    EXPECT_EQ(m_run.GetHealth(), 0);
    EXPECT_TRUE(m_run.IsDead());

    // Far more than he can have, so stamina must stop at 0 and not go below it.
    m_run.MakeSkill(1000000);
    EXPECT_EQ(m_run.GetStamina(), 0);
    // Five units of time give back one point, a rate of 0.2.
    m_run.UpdateStamina(5);
    EXPECT_FLOAT_EQ(m_run.GetStamina(), 1);
    // Long enough to overfill it many times, so the upper limit must hold.
    m_run.UpdateStamina(1e6f);
    EXPECT_EQ(m_run.GetStamina(), float(CharacterData::GetInstance()->GetStamina()));
}

TEST_F(RunStateTest, AnyRevivalUsesUpTheOneForCrystals) {
    EXPECT_EQ(m_run.GetResurrectionCrystals(), 1000);
    m_run.KillHero();
    // Called with false, and still the offer is gone afterwards and the price has risen from 1000
    // to 4000.
    m_run.UseResurrection(false);
    EXPECT_FALSE(m_run.IsDead());
    EXPECT_FALSE(m_run.IsResurrectionAvailable());
    EXPECT_EQ(m_run.GetResurrectionCrystals(), 4000);
}

// Level 4 asks for a share of all enemies, level 12 for a share of all crystals.
TEST_F(RunStateTest, ALevelIsJudgedByItsOwnQuest) {
    using enum LevelQuestState::Enum;
    const struct {
        const char* what;
        int level;
        int beyond, of;  // How many more than the asked percentage he gets, and how many there are.
        float tooLate;   // Seconds.
        bool dead;
        // In 011 just the level's own quest has failed. In 101 he was too slow.
        const char* met;  // The level's own quest, the time, the level itself.
    } cases[] = {
        {"just enough enemies", 4, 0, 100, 0, false, "111"},
        {"one too few", 4, -1, 100, 0, false, "011"},
        {"no enemies there", 4, -100, 0, 0, false, "011"},
        {"enough, but slowly", 4, 1, 100, 1, false, "101"},
        {"dead", 4, 1, 100, 0, true, "000"},
        {"crystals", 12, 0, 100, 0, false, "111"},
        {"too few crystals", 12, -1, 100, 0, false, "011"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        // The rows are grouped by level, so that each of the two levels is loaded once.
        if (!getLevel() || getLevel()->GetLevelId() != c.level) startLevel(c.level);
        // Clears what the row before has counted, as rows of one level share the loaded level.
        m_run.StartGame(false);
        const C_LevelDescriptor& info = *LevelManager::GetInstance()->GetLevelInfo();
        // Where there are 100, the percentage is also the number needed, so -1 means one kill too
        // few. The row with -100 would fall to zero or below, and `max` keeps it at 0. None out of
        // none then counts as a quest not met.
        const int done = std::max(0, info.GetCustomQuestThreshold() + c.beyond);
        if (c.level == 4) {
            m_run.AddLevelEnemies(c.of);
            for (int i = 0; i < done; ++i) m_run.OnEnemyKilled(EnemyType::Orc, 1, false);
        } else {
            m_run.AddLevelCrystals(c.of);
            m_run.CollectCrystals(done, false, false, true);
        }
        // Exactly the time limit still passes, and one second more does not.
        m_run.GetLevelProgress().time = float(info.GetTimeQuest()) + c.tooLate;
        if (c.dead) m_run.KillHero();

        LevelProgress result;
        m_run.GetFinalLevelProgress(result);
        EXPECT_EQ(m_run.GetLevelProgress().runQuestsMet.to_string(), c.met);
        // Missing a quest does not spoil the level: it is completed unless the hero is dead.
        EXPECT_EQ(result.state == LevelState::Completed, !c.dead);
        // A hundred points for each, more for what was better than asked.
        int points = c.dead ? 0 : int(m_run.GetScore());
        // Adds up what the quests have earned, so that the final score is the score of the run
        // plus these points. For a dead hero the sum starts at 0, whatever he scored before.
        for (const auto& [quest, gained] : m_run.GetLevelProgress().questPoints) {
            EXPECT_GE(gained, 100);
            points += gained;
        }
        EXPECT_EQ(result.score, points);
    }
}
