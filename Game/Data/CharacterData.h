#pragma once

#include <map>
#include <memory>

#include "Game/Core/Utils/GameTypes.h"
#include "Game/Data/DataCollection.h"
#include "Game/Data/ShopItems.h"
#include "Game/Data/StatisticItem.h"

namespace game {

class DataStorage;

enum class CharacterInfo {
    Experience = 1,
    QuestCounter = 2,
    LastSurvivalEnvironment = 3,
};

// Kept as the best value of one run and as the sum over all runs.
enum class CharacterStatistic {
    Distance,
    Games,  // as a sum only
    Score,
    Crystals,
    Bonuses,
    Last,
};

// The hero's lasting profile, in "character.cloud": experience, the outfit he wears, statistics and kills.
// From these and the upgrades follow his level and his health, damage, agility and stamina.
class CharacterData {
public:
    static CharacterData* GetInstance();
    CharacterData();
    ~CharacterData();

    // Loads the profile, computes level and stats and fills up the quests. Start-up calls it once, after the
    // inventory is loaded.
    void init();
    void Save();
    // Back to a new player; only the environment of the last Survival run stays.
    void Reset();

    // --- A run

    void StartGame();
    // Books the finished run: crystals, statistics, kills, experience, level progress, leaderboard.
    // Call it once for each run.
    void EndGame();
    // True when the last run raised the hero's level.
    bool GetIsLevelUp() const { return m_isLevelUp; }

    // --- Level

    int GetLevel() const { return m_level; }
    int GetExperiences() const;
    // The experience at which the current level ends.
    int GetNextLevelExp() const { return m_nextLevelExp; }
    // Progress through the current level, 0 to 100.
    float GetNextLevelExpPercentage() const;
    static int CalculateLevelFromExperience(int experience);
    // The experience at which a level ends.
    static int CalculateLevelExperience(int level);

    // --- Stats, from upgrades and outfit. Compute them again after an upgrade was bought.

    int GetHealth() const { return m_health; }
    int GetDamage() const { return m_damage; }
    int GetAgility() const { return m_agility; }
    int GetStamina() const { return m_stamina; }
    void CalculateAll();
    void CalculateHealth();
    void CalculateDamage();
    void CalculateWeaponSpeed();  // the agility
    void CalculateStamina();

    // --- Outfit

    // The bought pieces that the hero wears, by slot. A slot without an entry wears its default product.
    const std::map<EShopSubcategory, EProducts>& GetOutfit() const { return m_outfit->GetValues(); }
    EProducts GetEquipped(EShopSubcategory slot) const;
    // Wears a product, saves and computes the stats. None stands for the slot's default product.
    void SetEquipped(EShopSubcategory slot, EProducts product);
    // Also true for every default product, worn or not.
    bool IsEquiped(EProducts product) const;
    static EProducts GetDefaultOutfit(EShopSubcategory slot);
    bool IsDefault(EProducts product) const;

    // The shop's figure wears this product over the outfit. The stats do not follow.
    void TryOutfit(EProducts product) { m_triedProduct = product; }
    void ResetTryOutfit() { m_triedProduct = EProducts::None; }
    bool IsTried(EProducts product) const { return m_triedProduct == product; }
    EProducts GetTryOutfitProductID() const { return m_triedProduct; }

    // How much a stat would change if the product took the place of the piece worn in its slot.
    int GetChange(ProductProperty property, EProducts product) const;
    int HealthChange(EProducts product) const { return GetChange(ProductProperty::Health, product); }
    int DamageChange(EProducts product) const { return GetChange(ProductProperty::Damage, product); }
    int AgilityChange(EProducts product) const { return GetChange(ProductProperty::Agility, product); }
    int StaminaChange(EProducts product) const { return GetChange(ProductProperty::Stamina, product); }

    // --- Statistics

    int GetMaxDistance() const { return GetBest(CharacterStatistic::Distance); }
    int GetMaxScore() const { return GetBest(CharacterStatistic::Score); }
    int GetMaxCrystal() const { return GetBest(CharacterStatistic::Crystals); }
    int GetMaxBonuses() const { return GetBest(CharacterStatistic::Bonuses); }
    int GetTotalDistance() const { return GetTotal(CharacterStatistic::Distance); }
    int GetTotalScore() const { return GetTotal(CharacterStatistic::Score); }
    int GetTotalCrystal() const { return GetTotal(CharacterStatistic::Crystals); }
    int GetTotalBonuses() const { return GetTotal(CharacterStatistic::Bonuses); }
    // Kills over all runs.
    int GetEnemiesStat(EnemyType type) const { return m_enemies->GetValue(type, 0); }
    int GetChieftainsStat(EnemyType type) const { return m_chieftains->GetValue(type, 0); }
    int GetBossesStat(BossType type) const { return m_bosses->GetValue(type, 0); }
    // A new item with the statistic's name; null for Last.
    std::unique_ptr<StatisticItem<int>> GetDefaultStat(CharacterStatistic statistic) const;

    // --- Quests and the last Survival run

    // 0 to 10: how hard new quests are.
    int GetQuestLevel() const;
    void OnQuestGenerated();
    EnvironmentIndex GetLastSurvivalEnv() const;
    // Saved with the end of the run.
    void SetLastSurvivalEnv(EnvironmentIndex environment) const;

private:
    struct OutfitConvertor : CustomConvertor<EShopSubcategory, 1> {
        static EProducts ValueConvert(const JsonValue& value);
        static JsonValue ValueConvert(const EProducts& value, JsonDocument& document);
    };
    using Outfit = DataCollection<EShopSubcategory, EProducts, OutfitConvertor>;
    // A count for each key; a name that is no number ends up under the fallback key.
    template <typename K, int FallbackKey>
    using Counters = DataCollection<K, int, IntegerConvertor<K, FallbackKey, 0>>;

    int GetBest(CharacterStatistic statistic) const { return m_best->GetValue(statistic, 0); }
    int GetTotal(CharacterStatistic statistic) const { return m_totals->GetValue(statistic, 0); }
    int CalculateStat(int base, int perUpgrade, EProducts upgrade, ProductProperty property) const;
    void BookStatistics();
    void BookKills();
    void BookExperience();
    void BookLevel();

    std::unique_ptr<DataStorage> m_storage;
    Counters<CharacterInfo, 1>* m_character;
    Outfit* m_outfit;
    Counters<EnemyType, -1>* m_enemies;
    Counters<EnemyType, -1>* m_chieftains;
    Counters<BossType, -1>* m_bosses;
    Counters<CharacterStatistic, 5>* m_best;
    Counters<CharacterStatistic, 5>* m_totals;

    int m_level = 1;
    int m_nextLevelExp = 0;
    int m_health = 0;
    int m_damage = 0;
    int m_stamina = 0;
    int m_agility = 0;
    bool m_isLevelUp = false;
    EProducts m_triedProduct = EProducts::None;
};

}  // namespace game
