/*
 * Feeds cut and altered save files to the stores and then uses each store as the game would. Every
 * test hands LoadDamaged() a file name, a valid JSON text and a lambda; the lambda runs once per
 * variant of the file. It has to build a new store on each run, because only a fresh one reads
 * what was just written. Apart from the few assertions, a test passes when no call throws or ends
 * the process.
 */
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Data/GameQuests.h"
#include "Game/Data/GameSettings.h"
#include "Tests/Game/Data/SaveFolder.h"

namespace game {

namespace {

// For a file of N bytes the lambda runs 6N + 1 times: once for the whole file, N times for the
// cuts and 5N times for the flips. A file of 100 bytes gives 601 loads, so the lambdas should stay
// quick.
class DamageTest : public NewPlayer {
protected:
    // Loads a file that was cut at every length and had every byte turned in several ways. Whatever was read
    // must be good enough to play on and to save.
    template <typename Use>
    void LoadDamaged(const std::string& name, const std::string& json, Use use) {
        const std::string whole = File(json);
        // A failed ASSERT in the lambda leaves only that one run; the remaining variants are still
        // tried.
        auto load = [&](const std::string& content) {
            Write(name, content);
            use();
        };
        load(whole);
        // Length 0 is included, so an empty file is tried too.
        for (size_t length = 0; length < whole.size(); ++length) load(whole.substr(0, length));
        for (size_t place = 0; place < whole.size(); ++place) {
            // Each mask has a single bit set, so the XOR always changes the byte.
            for (char flip : {'\x01', '\x02', '\x04', '\x10', '\x80'}) {
                std::string damaged = whole;
                damaged[place] ^= flip;
                load(damaged);
            }
        }
    }
};

}  // namespace

TEST_F(DamageTest, Inventory) {
    LoadDamaged("inventory.cloud",
                R"({"inventory":{"a":{"-1":"1","0":"1230","101":"1","300":"2"},"rep":false}})", [] {
                    Inventory inventory;
                    inventory.LoadInventory();
                    inventory.BuyItem(EShopItems::Health);
                    inventory.GetAvailableItemsCount();
                    inventory.AddProduct(EProducts::Crystals, 100);
                    // Holds for every variant, so it cannot depend on the entry having been read
                    // from the file.
                    ASSERT_NE(inventory.GetProductCount(EProducts::FirstRun), 0);
                });
}

TEST_F(DamageTest, Quests) {
    LoadDamaged(
        "quests.cloud",
        R"({"quest_params":{"a":{"0":{"id":0,"th":1500,"th2":-1,"sl":0,"com":false},"12":{"id":12,"th":15,)"
        R"("th2":-1,"sl":1,"com":true}},"rep":true},"quest_values":{"a":{"0":"70.5","12":"15"},"rep":true}})",
        [] {
            GameQuests quests;
            // Fills up whatever number of quests could be read, so at least three are there even
            // when the file gave none.
            quests.Generate(0, 0, QuestID::NoKind);
            ASSERT_GE(quests.GetQuests().size(), 3u);
            quests.SetActive(true);
            quests.OnGameStart();
            // An own copy, because GetNext() replaces quests in the store while the loop is still
            // running.
            const auto active = quests.GetQuests();
            for (const auto& [id, quest] : active) {
                quests.Add(id, 1);
                quests.Complete(id);
                // Throws for a default Quest, so a quest without a usable kind would fail the test
                // here.
                quest.RewardCoins();
                quests.GetNext(id, 1, 1);
            }
        });
}

TEST_F(DamageTest, Profile) {
    LoadDamaged(
        "character.cloud",
        R"({"character":{"a":{"1":"2350","2":"12","3":"2"},"rep":true},"enemy":{"a":{"0":"5"},"rep":true},)"
        R"("outfit":{"a":{"3":"101"},"rep":true},"stats_max":{"a":{"0":"512","2":"3000"},"rep":true}})",
        [] {
            CharacterData profile;
            profile.init();
            ASSERT_GE(profile.GetLevel(), 1);
            profile.GetNextLevelExpPercentage();
            profile.HealthChange(EProducts(131));
        });
}

TEST_F(DamageTest, AchievementsAndSettings) {
    LoadDamaged(
        "achievements.cloud",
        R"({"ach_params":{"a":{"13":"1"},"rep":true},"ach_values":{"a":{"13":"20.5","0":"1e+02"},"rep":true}})",
        [] {
            GameAchievements achievements;
            achievements.GetOverallProgress();
            achievements.PrepareAchievements();
            achievements.SaveAchievements(true);
        });
    LoadDamaged(
        "settings.cloud",
        R"({"settings_float_values":{"a":{"MusicVolume":"0.5"},"rep":true},"settings_int_values":{"a":{},)"
        R"("rep":true}})",
        [] {
            GameSettings settings;
            settings.Init();
            // Set explicitly, so the check below holds whatever value the damaged file gave.
            settings.SetTutorial(false);
            ASSERT_FALSE(settings.IsOn(GameSettings::Tutorial));
        });
}

}  // namespace game
