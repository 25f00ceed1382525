/*
 * Keeps the player's lasting record: experience, outfit, kills and run statistics live in
 * collections of one storage, while level and stats are worked out from them and held in members.
 * init loads the storage, derives those members and then has the quests generated from the result.
 * At the end of a run EndGame takes the results from GameData, books them into the collections,
 * saves, and reports the score and the level. The derived members do not follow by themselves:
 * whatever changes the outfit, the upgrades or the experience has to have them calculated again.
 */
#include "Game/Data/CharacterData.h"

#include <algorithm>

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Data/Counts.h"
#include "Game/Data/DataStorage.h"
#include "Game/Data/GameProgress.h"
#include "Game/Data/GameQuests.h"
#include "Game/Data/Inventory.h"
#include "Game/Data/LeaderboardService.h"
#include "Game/Platform/Android/Analytics.h"

namespace game {

namespace {

// The outfit slots and what is worn in each by default. The stats, the reset and the check for
// equipped products all walk these rows, so a slot missing here would count for none of them.
constexpr struct {
    EShopSubcategory slot;
    EProducts product;
} DefaultOutfit[] = {
    {EShopSubcategory::Helmets, EProducts::DefaultHelmet},
    {EShopSubcategory::Armour, EProducts::DefaultArmour},
    {EShopSubcategory::Weapons, EProducts::DefaultWeapon},
    {EShopSubcategory::Boots, EProducts::DefaultBoots},
    {EShopSubcategory::Gloves, EProducts::DefaultGloves},
};

constexpr int MaxLevel = 1000;
constexpr float LevelStep = 500;

// The part of a level's way that lies before it, in single precision: players' levels rest on its rounding.
float AddLevel(float threshold, int level) {
    // Level 1 ends at 500 experience, level 2 at 500 + 1 * 500 = 1000, level 3 at 1000 + 2 * 500 =
    // 2000 and level 4 at 2000 + 3 * 500 = 3500.
    return threshold + float(level) * LevelStep;
}

template <typename Collection, typename K>
void AddTo(Collection& collection, K key, int count) {
    // A key without a value yet starts from 0.
    collection.SaveValue(key, AddCounts(collection.GetValue(key, 0), count), 0);
}

}  // namespace

// Products are stored as the text of their enum number, so renumbering EProducts would change what
// a saved outfit means.
EProducts CharacterData::OutfitConvertor::ValueConvert(const JsonValue& value) {
    return EProducts(JsonUtils::ParseText<int>(value, int(EProducts::None)));
}

JsonValue CharacterData::OutfitConvertor::ValueConvert(const EProducts& value, JsonDocument& document) {
    return JsonUtils::MakeText(any2string(int(value)), document);
}

CharacterData* CharacterData::GetInstance() {
    static CharacterData instance;
    return &instance;
}

CharacterData::CharacterData() : m_storage(std::make_unique<DataStorage>("character.cloud")) {
    // The collections are made before the load, so that it finds them in place. Their names belong
    // to the saved data and must stay as they are.
    m_character = m_storage->Create<Counters<CharacterInfo, 1>>("character");
    m_outfit = m_storage->Create<Outfit>("outfit");
    m_enemies = m_storage->Create<Counters<EnemyType, -1>>("enemy");
    m_chieftains = m_storage->Create<Counters<EnemyType, -1>>("chieftain");
    m_bosses = m_storage->Create<Counters<BossType, -1>>("boss");
    m_best = m_storage->Create<Counters<CharacterStatistic, 5>>("stats_max");
    m_totals = m_storage->Create<Counters<CharacterStatistic, 5>>("stats_total");
    m_storage->LoadLocal();
}

CharacterData::~CharacterData() = default;

void CharacterData::init() {
    m_storage->LoadLocal();
    // Needs the loaded data, and the quests below need its results in turn.
    CalculateAll();
    GameQuests::GetInstance()->Generate(GetQuestLevel(), GetMaxDistance(), QuestID::NoKind);
    GameQuests::GetInstance()->Save();
    Save();
}

void CharacterData::Save() {
    m_storage->SaveLocal(false);
}

void CharacterData::Reset() {
    for (const auto& row : DefaultOutfit) m_outfit->SaveValue(row.slot, row.product, row.product);
    m_character->SaveValue(CharacterInfo::Experience, 0, 0);
    m_character->SaveValue(CharacterInfo::QuestCounter, 0, 0);
    m_totals->Clear();
    m_best->Clear();
    m_enemies->Clear();
    m_chieftains->Clear();
    m_bosses->Clear();
    // init loads the storage again, so the cleared values have to be saved first or the old ones
    // would come back.
    Save();
    init();
}

// --- A run

void CharacterData::StartGame() {
    // BookExperience only ever sets this flag, so it has to be cleared before each run.
    m_isLevelUp = false;
}

// Call it once per run, while GameData still holds the results: a second call would add the same
// crystals, kills and experience again. The statistics are booked before the score is submitted,
// so that the best score includes this run, and the experience before BookLevel, which reports the
// new level.
void CharacterData::EndGame() {
    Inventory::GetInstance()->AddProduct(EProducts::Crystals, GameData::GetInstance()->GetCrystals());
    BookStatistics();
    BookKills();
    BookExperience();
    Save();
    GameQuests::GetInstance()->Save();
    LeaderboardService::GetInstance()->SubmitScore(GetMaxScore());
    BookLevel();
}

void CharacterData::BookStatistics() {
    const GameData& run = *GameData::GetInstance();
    const float distance = run.GetTotalDistance();
    const struct {
        CharacterStatistic statistic;
        int value;
    } counts[] = {
        {CharacterStatistic::Crystals, run.GetCrystals()},
        {CharacterStatistic::Score, LimitCount(run.GetScore())},
        {CharacterStatistic::Bonuses, run.GetBonuses()},
    };
    // Each of these counts may raise the best of a single run and is added to the total over all
    // runs.
    for (const auto& [statistic, value] : counts) {
        if (value > GetBest(statistic)) m_best->SaveValue(statistic, value, 0);
        AddTo(*m_totals, statistic, value);
    }
    if (distance > float(GetMaxDistance()))
        m_best->SaveValue(CharacterStatistic::Distance, ToCount(distance), 0);
    // The distance is a float, so it is booked apart from the whole counts: its fraction goes into
    // the sum before the sum is turned into a count.
    m_totals->SaveValue(CharacterStatistic::Distance, ToCount(float(GetTotalDistance()) + distance), 0);
    AddTo(*m_totals, CharacterStatistic::Games, 1);
}

void CharacterData::BookKills() {
    const GameData& run = *GameData::GetInstance();
    // Relies on the enum values running from 0 up to Last without gaps; a new type placed before
    // Last is booked without a change here.
    for (int i = 0; i < int(EnemyType::Last); ++i) {
        EnemyType type = EnemyType(i);
        AddTo(*m_enemies, type, run.GetEnemyKills(type));
        AddTo(*m_chieftains, type, run.GetChieftainKills(type));
    }
    for (int i = 0; i < int(BossType::Last); ++i)
        AddTo(*m_bosses, BossType(i), run.GetBossKills(BossType(i)));
}

void CharacterData::BookExperience() {
    AddTo(*m_character, CharacterInfo::Experience, GameData::GetInstance()->GetExperience());
    int level = CalculateLevelFromExperience(GetExperiences());
    // One run can gain several levels. Going from 900 to 2100 experience leads from level 2 to
    // level 4, and the next threshold becomes 3500.
    if (level == m_level) return;
    m_level = level;
    m_nextLevelExp = CalculateLevelExperience(level);
    m_isLevelUp = true;
}

void CharacterData::BookLevel() {
    // Counted before this run's level is stored.
    const int completedLevels = GameProgress::GetInstance()->GetCompletedLevels();
    // Outside Adventure the run is only reported; no level progress is stored.
    if (GameController::m_instance.GetGameMode() != GameMode::Adventure) {
        Analytics::GetInstance()->LogSurLevelFinish(GameController::m_instance.IsTutorialActive(),
                                                    completedLevels, GetExperiences(), GetTotalScore(),
                                                    m_level);
        return;
    }
    const int level = LevelManager::GetInstance()->GetLevelId();
    LevelProgress progress;
    GameData::GetInstance()->GetFinalLevelProgress(progress);
    GameProgress::GetInstance()->SaveLevel(level, progress);
    // One star for each quest flag that is set.
    const int stars = int(GameData::GetInstance()->GetLevelProgress().quest.count());
    Analytics::GetInstance()->LogAdvLevelFinish(completedLevels, level, GetExperiences(), GetTotalScore(),
                                                m_level, stars);
}

// --- Level

int CharacterData::GetExperiences() const {
    return m_character->GetValue(CharacterInfo::Experience, 0);
}

float CharacterData::GetNextLevelExpPercentage() const {
    const float experience = float(GetExperiences());
    const float end = float(m_nextLevelExp);
    // Level 1 starts at 0 and needs its own case: the threshold for level 0 would come out as 500
    // too, and the division below would be by zero.
    if (m_level == 1) return experience / end * 100;
    const float start = float(CalculateLevelExperience(m_level - 1));
    // The share of the way through the current level. With 1500 experience at level 3, which runs
    // from 1000 to 2000, this gives 50.
    return (experience - start) / (end - start) * 100;
}

int CharacterData::CalculateLevelFromExperience(int experience) {
    float threshold = LevelStep;
    for (int level = 1; level <= MaxLevel; ++level) {
        // A threshold already belongs to the next level: 499 experience is level 1, 500 is level
        // 2.
        if (experience < ToCount(threshold)) return level;
        threshold = AddLevel(threshold, level);
    }
    return 1;
}

// The experience at which a level ends, which is also where the next one starts. It must add up
// the steps just as CalculateLevelFromExperience does, or the progress shown would not fit the
// level.
int CharacterData::CalculateLevelExperience(int level) {
    float threshold = LevelStep;
    for (int i = 1; i < level; ++i) threshold = AddLevel(threshold, i);
    return ToCount(threshold);
}

// --- Stats

void CharacterData::CalculateAll() {
    CalculateHealth();
    CalculateDamage();
    CalculateStamina();
    CalculateWeaponSpeed();
    // The threshold is taken from the level, so the level comes first. The level-up flag stays
    // untouched, since loading a level is not reaching it.
    m_level = CalculateLevelFromExperience(GetExperiences());
    m_nextLevelExp = CalculateLevelExperience(m_level);
}

void CharacterData::CalculateHealth() {
    // With three upgrades this is 400 + 3 * 80 = 640, plus the health of what is worn.
    m_health = CalculateStat(400, 80, EProducts::HealthUpgrade, ProductProperty::Health);
}

void CharacterData::CalculateDamage() {
    m_damage = CalculateStat(30, 10, EProducts::DamageUpgrade, ProductProperty::Damage);
}

void CharacterData::CalculateWeaponSpeed() {
    // Weapon speed is held as agility, from the agility upgrades and the agility of the outfit.
    m_agility = CalculateStat(10, 1, EProducts::AgilityUpgrade, ProductProperty::Agility);
}

void CharacterData::CalculateStamina() {
    m_stamina = CalculateStat(10, 1, EProducts::StaminaUpgrade, ProductProperty::Stamina);
}

int CharacterData::CalculateStat(int base, int perUpgrade, EProducts upgrade,
                                 ProductProperty property) const {
    // Summed in 64 bits, because a large upgrade count times the gain could overflow an int before
    // LimitCount brings it back into range.
    int64_t stat = base + int64_t(perUpgrade) * Inventory::GetInstance()->GetProductCount(upgrade);
    for (const auto& row : DefaultOutfit) {
        // GetEquipped falls back to the default product, so a slot that was never changed adds its
        // default's value.
        stat += Products::GetInstance()->GetItem(GetEquipped(row.slot)).GetInt(property);
    }
    return LimitCount(stat);
}

// --- Outfit

EProducts CharacterData::GetEquipped(EShopSubcategory slot) const {
    return m_outfit->GetValue(slot, GetDefaultOutfit(slot));
}

void CharacterData::SetEquipped(EShopSubcategory slot, EProducts product) {
    const EProducts standard = GetDefaultOutfit(slot);
    // None takes the product off, which puts the slot's default back on.
    m_outfit->SaveValue(slot, product == EProducts::None ? standard : product, standard);
    Save();
    // The stats include the outfit, so they are stale after a change until this has run.
    CalculateAll();
}

bool CharacterData::IsEquiped(EProducts product) const {
    // Default products count as equipped whatever their slot holds.
    return IsDefault(product) ||
           std::any_of(std::begin(DefaultOutfit), std::end(DefaultOutfit), [&](const auto& row) {
               return m_outfit->GetValue(row.slot, EProducts::None) == product;
           });
}

EProducts CharacterData::GetDefaultOutfit(EShopSubcategory slot) {
    for (const auto& row : DefaultOutfit) {
        if (row.slot == slot) return row.product;
    }
    // Reached for shop subcategories that are not part of the outfit.
    return EProducts::None;
}

bool CharacterData::IsDefault(EProducts product) const {
    return std::any_of(std::begin(DefaultOutfit), std::end(DefaultOutfit),
                       [product](const auto& row) { return row.product == product; });
}

// What the stat would gain if the product replaced the one worn in its slot; negative for a loss.
// A product with 15 in place of one with 10 gives 5. A slot with nothing stored counts as 0.
int CharacterData::GetChange(ProductProperty property, EProducts product) const {
    if (product == EProducts::None) return 0;
    const ProductItem& item = Products::GetInstance()->GetItem(product);
    const EShopSubcategory slot = EShopSubcategory(item.GetInt(ProductProperty::OutfitSlot));
    const EProducts worn = m_outfit->GetValue(slot, EProducts::None);
    const int lost = worn == EProducts::None ? 0 : Products::GetInstance()->GetItem(worn).GetInt(property);
    return item.GetInt(property) - lost;
}

// --- Statistics

std::unique_ptr<StatisticItem<int>> CharacterData::GetDefaultStat(CharacterStatistic statistic) const {
    static constexpr const char* Names[] = {"distance", "games", "score", "crystals", "bonuses"};
    // The names are picked by enum value, so their order must follow CharacterStatistic. Anything
    // outside the range gives null instead of reading past the array.
    if (statistic < CharacterStatistic::Distance || statistic >= CharacterStatistic::Last) return nullptr;
    return std::make_unique<IntegerStat>(Names[int(statistic)]);
}

// --- Quests and the last Survival run

int CharacterData::GetQuestLevel() const {
    // One level for every ten on the counter, up to level 10: 37 gives 3, and 100 or more gives
    // 10.
    return std::min(m_character->GetValue(CharacterInfo::QuestCounter, 0) / 10, 10);
}

void CharacterData::OnQuestGenerated() {
    const int count = m_character->GetValue(CharacterInfo::QuestCounter, 1);
    m_character->SaveValue(CharacterInfo::QuestCounter, AddCounts(count, 1), 1);
}

EnvironmentIndex CharacterData::GetLastSurvivalEnv() const {
    const auto last = EnvironmentIndex(
        m_character->GetValue(CharacterInfo::LastSurvivalEnvironment, int(EnvironmentIndex::City)));
    // A damaged file can name one that no level stands for.
    return last < EnvironmentIndex::City || last > EnvironmentIndex::Swamp ? EnvironmentIndex::City : last;
}

// Can be const because it changes the collection behind the pointer and no member of this object.
void CharacterData::SetLastSurvivalEnv(EnvironmentIndex environment) const {
    m_character->SaveValue(CharacterInfo::LastSurvivalEnvironment, int(environment),
                           int(EnvironmentIndex::City));
}

}  // namespace game
