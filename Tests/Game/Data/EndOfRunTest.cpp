/*
 * Plays short runs through GameData and checks what CharacterData books when they end. Run()
 * starts both objects and fills the run; further events may follow, and nothing counts for the
 * profile until EndGame(). Each test starts from the new player set up by the fixture.
 */
#include "Game/Core/Run/GameData.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameProgress.h"
#include "Game/Data/LeaderboardService.h"
#include "Game/Texts/TextDb.h"
#include "Tests/Game/Data/SaveFolder.h"

namespace game {

namespace {

// The run data is a singleton shared by all tests, while the profile belongs to the fixture. Every
// run therefore has to begin with StartGame(), which clears what the last one left.
class EndOfRunTest : public NewPlayer {
protected:
    EndOfRunTest() {
        TextDb::GetInstance()->SetLanguage(TextLanguage::English);
        GameProgress::GetInstance()->init();
        LeaderboardService::GetInstance()->init();
        m_profile.init();
    }
    // A run of so many metres, crystals and extra points.
    void Run(float metres, int crystals, int extraScore) {
        m_profile.StartGame();
        m_run.StartGame(false);
        m_run.AddExtraScore(extraScore);
        // The distance is passed in hundredths of a metre: 512.7 becomes 51270.
        m_run.SetDistance(metres * 100);
        m_run.CollectCrystals(crystals, false, true, false);
    }

    CharacterData m_profile;
    GameData& m_run = *GameData::GetInstance();
};

}  // namespace

TEST_F(EndOfRunTest, ARunIsBookedIntoTheProfile) {
    Run(512.7f, 120, 2488);
    m_run.OnCollectBonus();
    m_run.OnCollectBonus();
    // Read after the crystals were collected, so the difference shows that EndGame() pays them
    // out.
    const int before = GetCrystals();
    m_profile.EndGame();
    EXPECT_EQ(GetCrystals(), before + 120);
    // 51.27 for the way and 12 for the crystals make the experience.
    EXPECT_EQ(
        ReadJson("character.cloud"),
        R"({"boss":{"a":{},"rep":false},"character":{"a":{"1":"63"},"rep":true},)"
        R"("chieftain":{"a":{},"rep":false},"enemy":{"a":{},"rep":false},"outfit":{"a":{},"rep":false},)"
        R"("stats_max":{"a":{"0":"512","2":"3000","3":"120","4":"2"},"rep":true},)"
        R"("stats_total":{"a":{"0":"512","1":"1","2":"3000","3":"120","4":"2"},"rep":true}})");
    EXPECT_FALSE(m_profile.GetIsLevelUp());

    // 10.09 for the way and 500 for the crystals bring the experience from 63 to 573, past the 500
    // that level 2 needs. The distance total grows to 512 + 100 = 612, while the maximum stays
    // 512.
    Run(100.9f, 5000, 0);
    m_profile.EndGame();
    EXPECT_TRUE(m_profile.GetIsLevelUp());
    EXPECT_EQ(m_profile.GetLevel(), 2);
    EXPECT_EQ(m_profile.GetNextLevelExp(), 1000);
    EXPECT_EQ(m_profile.GetMaxDistance(), 512);
    EXPECT_EQ(m_profile.GetTotalDistance(), 612);
    EXPECT_EQ(m_profile.GetMaxCrystal(), 5000);
    EXPECT_EQ(m_profile.GetTotalScore(), 3100);
    m_profile.StartGame();
    EXPECT_FALSE(m_profile.GetIsLevelUp());
}

TEST_F(EndOfRunTest, KillsAddUpByKind) {
    for (int run = 0; run < 2; ++run) {
        Run(0, 0, 0);
        // Each call counts as one kill whatever the second argument is: two calls in two runs make
        // 4. The last argument moves the kill from the enemies to the chieftains.
        m_run.OnEnemyKilled(EnemyType::Orc, 1, false);
        m_run.OnEnemyKilled(EnemyType::Orc, 3, false);
        m_run.OnEnemyKilled(EnemyType::Goblin, 1, true);
        m_run.OnBossKilled(BossType::Scorpion, 1);
        m_profile.EndGame();
    }
    EXPECT_EQ(m_profile.GetEnemiesStat(EnemyType::Orc), 4);
    EXPECT_EQ(m_profile.GetChieftainsStat(EnemyType::Orc), 0);
    EXPECT_EQ(m_profile.GetChieftainsStat(EnemyType::Goblin), 2);
    EXPECT_EQ(m_profile.GetBossesStat(BossType::Scorpion), 2);
}

}  // namespace game
