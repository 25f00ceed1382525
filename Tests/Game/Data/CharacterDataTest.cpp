/*
 * Checks how CharacterData turns a stored profile into levels, stats, worn pieces and quest
 * levels. Profile() builds the JSON, File() and Write() put it on disk as character.cloud, and a
 * CharacterData made afterwards reads it, so the file has to be written before the object exists.
 * Several tests build a second CharacterData to prove that a change was already saved.
 */
#include "Game/Data/CharacterData.h"
#include "Tests/Game/Data/SaveFolder.h"

namespace game {

namespace {

using CharacterDataTest = NewPlayer;

// The arguments are the inner pairs of three sections, without braces; an empty argument leaves an
// empty object.
std::string Profile(const std::string& character, const std::string& outfit = "",
                    const std::string& best = "") {
    return R"({"boss":{"a":{},"rep":false},"character":{"a":{)" + character +
           R"(},"rep":false},"chieftain":{"a":{},"rep":false},"enemy":{"a":{},"rep":false},"outfit":{"a":{)" +
           outfit + R"(},"rep":false},"stats_max":{"a":{)" + best +
           R"(},"rep":false},"stats_total":{"a":{},"rep":false}})";
}

}  // namespace

TEST_F(CharacterDataTest, LevelsFollowFromExperience) {
    // A level runs from its start up to, but not including, end: 750 lies 250 into the 500 points
    // from 500 to 1000, which gives 50 percent. Negative experience stays on level 1 with a
    // negative percentage, -4 / 500 = -0.8. At the end of level 1000 the result falls back to
    // level 1 and is measured against 500.
    const struct {
        int experience, level, end;
        float percentage;
    } cases[] = {
        {0, 1, 500, 0},
        {499, 1, 500, 99.8f},
        {500, 2, 1000, 0},
        {750, 2, 1000, 50},
        {1000, 3, 2000, 0},
        {3499, 4, 3500, 99.93f},
        {3500, 5, 5500, 0},
        {-4, 1, 500, -0.8f},
        {33499, 12, 33500, 99.98f},
        {249749551, 1000, 249749552, 100},
        {249749552, 1, 500, 49949908.f},
    };
    for (const auto& test : cases) {
        Write("character.cloud", File(Profile("\"1\":\"" + std::to_string(test.experience) + "\"")));
        CharacterData profile;
        profile.init();
        EXPECT_EQ(profile.GetLevel(), test.level) << test.experience;
        EXPECT_EQ(profile.GetNextLevelExp(), test.end) << test.experience;
        // Near 49949908 neighbouring floats are 4 apart, so there the tolerance demands the exact
        // value.
        EXPECT_NEAR(profile.GetNextLevelExpPercentage(), test.percentage, 0.01) << test.experience;
    }
}

TEST_F(CharacterDataTest, StatsFollowFromUpgradesAndOutfit) {
    CharacterData profile;
    // CalculateAll() runs before the getters, so each call sees the upgrades and pieces set since
    // the last one.
    auto stats = [&profile] {
        profile.CalculateAll();
        return std::vector{profile.GetHealth(), profile.GetDamage(), profile.GetAgility(),
                           profile.GetStamina()};
    };
    EXPECT_EQ(stats(), (std::vector{400, 30, 10, 10}));
    Inventory::GetInstance()->AddProduct(EProducts::HealthUpgrade, 3);
    profile.SetEquipped(EShopSubcategory::Helmets, EProducts(131));
    profile.SetEquipped(EShopSubcategory::Weapons, EProducts(122));
    EXPECT_EQ(stats(), (std::vector{400 + 240 + 10 + 40, 150, 8, 10}));
    profile.TryOutfit(EProducts(137));
    EXPECT_EQ(profile.GetHealth(), 690) << "trying on changes nothing";
    EXPECT_EQ(profile.HealthChange(EProducts(137)), 140);
    EXPECT_EQ(profile.HealthChange(EProducts(167)), 200) << "nothing worn there";
    EXPECT_EQ(profile.HealthChange(EProducts::None), 0);
}

TEST_F(CharacterDataTest, ASlotWithoutABoughtPieceWearsItsDefault) {
    CharacterData profile;
    const EShopSubcategory weapons = EShopSubcategory::Weapons;
    // Both ways of taking a piece off must end the same: GetEquipped() gives the default weapon,
    // yet GetOutfit() does not list it.
    for (EProducts bare : {EProducts::None, EProducts::DefaultWeapon}) {
        profile.SetEquipped(weapons, EProducts(101));
        EXPECT_TRUE(profile.IsEquiped(EProducts(101)));
        EXPECT_TRUE(CharacterData().IsEquiped(EProducts(101))) << "saved at once";
        profile.SetEquipped(weapons, bare);
        EXPECT_FALSE(profile.IsEquiped(EProducts(101)));
        EXPECT_EQ(profile.GetEquipped(weapons), EProducts::DefaultWeapon);
        EXPECT_TRUE(profile.GetOutfit().empty());
    }
    EXPECT_EQ(profile.GetEquipped(EShopSubcategory::Character), EProducts::None);
}

TEST_F(CharacterDataTest, QuestLevels) {
    // Ten counted quests make one level, 99 / 10 = 9, and the level stops at 10.
    const std::pair<int, int> cases[] = {{0, 0}, {9, 0}, {10, 1}, {99, 9}, {100, 10}, {5000, 10}};
    for (const auto& [counter, level] : cases) {
        Write("character.cloud", File(Profile("\"2\":\"" + std::to_string(counter) + "\"")));
        EXPECT_EQ(CharacterData().GetQuestLevel(), level) << counter;
    }
    Write("character.cloud", File(Profile("")));
    CharacterData profile;
    // The first call takes the absent counter to 2 and the other eight take it to 10, hence level
    // 1.
    for (int i = 0; i < 9; ++i) profile.OnQuestGenerated();
    EXPECT_EQ(profile.GetQuestLevel(), 1) << "the first one counts as the second";
}

TEST_F(CharacterDataTest, ADamagedProfileReadsAsSomethingPlayable) {
    // A number is read up to the first odd character, so "12abc" counts as 12 and gives quest
    // level 1. The key "x1" still lands on the experience, and the environment 77 reads as City.
    Write("character.cloud",
          File(Profile(R"("x1":"700","2":"12abc","3":"77")", R"("1":"x","z":"131")", R"("0":"-5")")));
    CharacterData profile;
    profile.init();
    EXPECT_EQ(profile.GetExperiences(), 700);
    EXPECT_EQ(profile.GetQuestLevel(), 1);
    EXPECT_EQ(profile.GetLastSurvivalEnv(), EnvironmentIndex::City);
    EXPECT_EQ(profile.GetEquipped(EShopSubcategory::Helmets), EProducts(131));
}

TEST_F(CharacterDataTest, AResetKeepsOnlyTheLastEnvironment) {
    Write("character.cloud", File(Profile(R"("1":"700","2":"50","3":"2")", R"("1":"131")", R"("0":"5")")));
    CharacterData profile;
    profile.Reset();
    EXPECT_EQ(profile.GetLevel(), 1);
    EXPECT_EQ(profile.GetMaxDistance(), 0);
    EXPECT_TRUE(profile.GetOutfit().empty());
    // A new object reads the file, so the cleared experience and the kept environment were both
    // saved.
    CharacterData second;
    EXPECT_EQ(second.GetExperiences(), 0);
    EXPECT_EQ(second.GetLastSurvivalEnv(), EnvironmentIndex::Forest);
}

TEST_F(CharacterDataTest, StatisticItemsFollowTheirValues) {
    auto scores = CharacterData().GetDefaultStat(CharacterStatistic::Score);
    EXPECT_EQ(scores->GetName(), "score");
    EXPECT_EQ(scores->GetAverage(), 0);
    scores->AddValue(7);
    scores->AddValue(8);
    // The average is a whole number: 15 / 2 = 7.
    EXPECT_EQ((std::vector{scores->GetMinimum(), scores->GetMaximum(), scores->GetTotal(), scores->GetLast(),
                           scores->GetCount(), scores->GetAverage()}),
              (std::vector{7, 8, 15, 8, 2, 7}));
    EXPECT_EQ(scores->GetLoadConvertor()("42abc"), 42);
    EXPECT_EQ(scores->GetSaveConvertor()(-5), "-5");
    FloatStat times("times");
    times.AddValue(-3);
    times.AddValue(5);
    EXPECT_EQ(times.GetAverage(), 1);
    EXPECT_EQ(times.GetMinimum(), -3);
    EXPECT_EQ(CharacterData().GetDefaultStat(CharacterStatistic::Last), nullptr);
}

}  // namespace game
