/*
 * Keeps the account of one run and passes its changes on to quests, achievements, sounds and the
 * level's notices. StartGame clears it, then distance, kills, crystals and damage are reported as
 * they happen. The score isn't stored: GetScore works it out from the distance, the kill maps and
 * the extra score, and OnScore reports the difference from the last one, so the counts must change
 * before it is called. At the end UpdateLevelProgress judges the level's quests, and
 * GetFinalLevelProgress merges the result with the stored best.
 */
#include "Game/Core/Run/GameData.h"

#include <algorithm>
#include <cmath>

#include "Game/Characters/CharacterBase.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Run/TouchController.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Data/GameProgress.h"
#include "Game/Data/GameQuests.h"
#include "Game/Data/Inventory.h"
#include "Game/Enemies/EnemyFactory.h"
#include "Game/Platform/Android/Analytics.h"
#include "Game/Terrain/LevelDescriptor.h"

namespace game {

namespace {

constexpr int NearDeathSoundOwner = 5214;

void AddToQuest(QuestID id, float value) {
    GameQuests::GetInstance()->Add(id, value);
}
void SetQuest(QuestID id, float value) {
    GameQuests::GetInstance()->Set(id, value);
}
void FailQuest(QuestID id) {
    GameQuests::GetInstance()->SetFailed(id);
}
void Count(AchievementCategory category) {
    GameAchievements::GetInstance()->IncrementGroup(category);
}

LevelBase* GetLevel() {
    return LevelManager::GetInstance()->GetCurrentLevel();
}
// Needs a level descriptor in every mode, because blocks and crystals lead here in survival runs
// too.
const C_LevelDescriptor& GetLevelInfo() {
    return *LevelManager::GetInstance()->GetLevelInfo();
}

// Adds the kills of one type over all its levels: 3 at level 1 and 4 at level 2 give 7. A type
// that was never killed gives 0.
template <typename Type>
int CountKills(const std::map<Type, std::map<int, int>>& kills, Type type) {
    auto found = kills.find(type);
    if (found == kills.end()) return 0;
    int sum = 0;
    for (const auto& [level, count] : found->second) sum += count;
    return sum;
}

template <typename Type>
int CountKills(const std::map<Type, std::map<int, int>>& kills) {
    int sum = 0;
    for (const auto& entry : kills) sum += CountKills(kills, entry.first);
    return sum;
}

// Adds up one part of the rewards for all kills.
template <typename Type, typename GetDescriptor>
int SumRewards(const std::map<Type, std::map<int, int>>& kills, bool chieftains,
               int EnemyDescriptor::Reward::*part, GetDescriptor getDescriptor) {
    int sum = 0;
    for (const auto& [type, levels] : kills) {
        for (const auto& [level, count] : levels) {
            sum += count * (getDescriptor(type).GetReward(level, chieftains).*part);
        }
    }
    return sum;
}

const EnemyDescriptor& GetEnemyDescriptor(EnemyType type) {
    return EnemyFactory::GetInstance()->GetDescriptor(type);
}
const EnemyDescriptor& GetBossDescriptor(BossType type) {
    return BossFactory::GetInstance()->GetDescriptor(type);
}

}  // namespace

GameData* GameData::GetInstance() {
    static GameData instance;
    return &instance;
}

GameData::GameData() : m_levelProgress(std::make_unique<LevelProgress>()) {}

GameData::~GameData() = default;

void GameData::StartGame(bool tutorial) {
    // Takes damage, health and stamina afresh from the hero's data, so each run starts with full
    // values.
    UpdateAtr();
    m_crystals = m_trackCrystals = m_bonuses = m_extraScore = m_lastScore = 0;
    m_reportedDistance = m_distance = m_earlierDistance = 0;
    m_levelCrystals = m_levelEnemies = 0;
    m_crystalResurrections = m_adResurrections = 0;
    m_enemyKills.clear();
    m_chieftainKills.clear();
    m_bossKills.clear();
    m_levelProgress = std::make_unique<LevelProgress>();

    const CharacterData& hero = *CharacterData::GetInstance();
    const int completed = GameProgress::GetInstance()->GetCompletedLevels();
    // Every mode but Adventure is logged as a survival start.
    if (GameController::m_instance.GetGameMode() == GameMode::Adventure) {
        Analytics::GetInstance()->LogAdvLevelStart(completed, LevelManager::GetInstance()->GetLevelId(),
                                                   hero.GetTotalScore(), hero.GetExperiences(),
                                                   hero.GetLevel());
    } else {
        Analytics::GetInstance()->LogSurLevelStart(tutorial, completed, hero.GetTotalScore(),
                                                   hero.GetExperiences(), hero.GetLevel());
    }
}

// Moves the metres so far into the earlier distance. With 300 metres in a score of 500,
// m_lastScore becomes 200, so the next OnScore reports only what is newly gained and not a loss of
// 300.
void GameData::ContinueGame() {
    m_earlierDistance += m_distance;
    m_distance = 0;
    m_lastScore = int(GetScore());  // The score loses that distance; the quest for the total doesn't.
}

// Also refills health and stamina to their maximum, so it isn't a plain refresh in the middle of a
// run.
void GameData::UpdateAtr() {
    const CharacterData& hero = *CharacterData::GetInstance();
    m_damage = hero.GetDamage();
    m_health = hero.GetHealth();
    m_stamina = float(hero.GetStamina());
}

void GameData::Update(float dt) {
    if (GameController::m_instance.GetGameMode() != GameMode::Adventure) return;
    m_levelProgress->time += dt;
    // Exactly on the limit is still in time, which matches the test in UpdateLevelProgress.
    if (m_levelProgress->time > float(GetLevelInfo().GetTimeQuest())) {
        m_levelProgress->runQuestsFailed.set(LevelQuestState::TimeQuest);
    }
}

void GameData::SetDistance(float x) {
    m_distance = FormatDistance(x);
    const float total = GetTotalDistance();
    // The quest gets whole metres, and the rounding is made up for later. With 10 reported and a
    // total of 11.6 it gets 2; at 12.4 the difference from 12 rounds to 0 and nothing is added.
    const float metres = std::round(total - m_reportedDistance);
    if (metres >= 1) {
        m_reportedDistance += metres;
        AddToQuest(QuestID::Distance, metres);
    }
    GameAchievements::GetInstance()->SetGroup(AchievementCategory::Distance, std::round(total));
    // These quests take the whole distance, not an increase. Breaking their condition is reported
    // apart, through FailQuest.
    for (QuestID id : {QuestID::RunDistance, QuestID::RunDistanceNoStop, QuestID::RunDistanceNoCrystals,
                       QuestID::RunDistanceNoDamage, QuestID::RunDistanceNoKill}) {
        SetQuest(id, total);
    }
    OnScore(false);
}

unsigned GameData::GetScore() const {
    // A level that has just begun may stand a little behind its start.
    return unsigned(std::max(0.0f, m_distance + float(GetScorePerKills()) + float(m_extraScore)));
}

// Quests for the total get the gain, while quests for the run get the full score. The gain is
// everything since the last call, whatever caused it.
void GameData::OnScore(bool notify) {
    const int score = int(GetScore());
    const int gain = score - m_lastScore;
    m_lastScore = score;
    AddToQuest(QuestID::Score, float(gain));
    SetQuest(QuestID::RunScore, float(score));
    GameAchievements::GetInstance()->SetGroup(AchievementCategory::Score, float(score));
    if (notify && GetLevel()) GetLevel()->ShowScoreNotification(gain);
}

void GameData::CollectCrystals(int count, bool notify, bool noMultiplier, bool fromTrack) {
    // Counted before the doubling, so that it can be compared with the number of crystals in the
    // level. One crystal from the track adds 1 here and 2 to m_crystals, unless the caller asks
    // for no multiplier.
    if (fromTrack) m_trackCrystals += count;
    if (!noMultiplier) count *= 2;
    m_crystals += count;
    // Crystals given for a kill skip this, so a kill doesn't break the quests for running without
    // crystals.
    if (fromTrack) {
        AddToQuest(QuestID::Crystals, float(count));
        AddToQuest(QuestID::RunCrystals, float(count));
        FailQuest(QuestID::RunDistanceNoCrystals);
        SetFailedLevelQuest(LevelQuestType::NoCrystals);
    }
    SoundManager::GetInstance()->Play("pick_crystal");
    OnScore(false);
    if (notify && GetLevel()) GetLevel()->ShowCrystalsNotification(count);
}

void GameData::OnCollectBonus() {
    AddToQuest(QuestID::Bonuses, 1);
    AddToQuest(QuestID::RunBonuses, 1);
    SoundManager::GetInstance()->Play("pick_bonus");
    ++m_bonuses;
}

void GameData::MakeSkill(int cost) {
    // Stops at zero and doesn't tell whether there was enough, so the caller has to check the cost
    // beforehand.
    m_stamina = std::max(0.0f, m_stamina - float(cost));
}

void GameData::UpdateStamina(float dt) {
    // One point takes five seconds, up to the hero's own maximum.
    m_stamina = std::min(m_stamina + 0.2f * dt, float(CharacterData::GetInstance()->GetStamina()));
}

void GameData::OnEnemyKilled(EnemyType type, int level, bool chieftain) {
    // Values from Last on aren't enemies and have no kill to record.
    if (type >= EnemyType::Last) return;
    // Chieftains have a map of their own because their rewards differ. A new type or level starts
    // at 0.
    ++(chieftain ? m_chieftainKills : m_enemyKills)[type][level];
    // Only after the kill is in the map, since the score is worked out from it.
    OnScore(true);
    const EnemyDescriptor& descriptor = GetEnemyDescriptor(type);
    // These crystals are doubled and announced, but don't count as taken from the track.
    CollectCrystals(descriptor.GetReward(level, chieftain).crystals, true, false, false);
    SetFailedLevelQuest(LevelQuestType::NoKill);
    FailQuest(QuestID::RunDistanceNoKill);
    Count(AchievementCategory::AnyEnemy);
    AddToQuest(QuestID::Enemies, 1);
    AddToQuest(QuestID::RunEnemies, 1);
    Count(descriptor.achievementCategory);
    AddToQuest(descriptor.quest, 1);
}

// A boss also counts as an enemy for the general quest and the achievement for any enemy. The map
// comes first here as well, so that OnScore sees the kill.
void GameData::OnBossKilled(BossType type, int level) {
    ++m_bossKills[type][level];
    Count(AchievementCategory::AnyEnemy);
    Count(AchievementCategory::Boss);
    AddToQuest(QuestID::Bosses, 1);
    AddToQuest(QuestID::RunBosses, 1);
    AddToQuest(QuestID::Enemies, 1);
    FailQuest(QuestID::RunDistanceNoKill);
    OnScore(true);
    CollectCrystals(GetBossDescriptor(type).GetReward(level, false).crystals, true, false, false);
}

int GameData::GetEnemyKills(EnemyType type) const {
    return CountKills(m_enemyKills, type);
}
int GameData::GetChieftainKills(EnemyType type) const {
    return CountKills(m_chieftainKills, type);
}
int GameData::GetBossKills(BossType type) const {
    return CountKills(m_bossKills, type);
}
int GameData::GetBossKills() const {
    return CountKills(m_bossKills);
}
int GameData::GetTotalKills() const {
    return CountKills(m_enemyKills) + CountKills(m_chieftainKills) + CountKills(m_bossKills);
}

int GameData::GetScorePerKills() const {
    constexpr auto part = &EnemyDescriptor::Reward::score;
    return SumRewards(m_enemyKills, false, part, GetEnemyDescriptor) +
           SumRewards(m_chieftainKills, true, part, GetEnemyDescriptor) +
           SumRewards(m_bossKills, false, part, GetBossDescriptor);
}

int GameData::GetExperiencesPerKills() const {
    constexpr auto part = &EnemyDescriptor::Reward::experience;
    return SumRewards(m_enemyKills, false, part, GetEnemyDescriptor) +
           SumRewards(m_chieftainKills, true, part, GetEnemyDescriptor) +
           SumRewards(m_bossKills, false, part, GetBossDescriptor);
}

// The sum is cut to a whole number only at the end: 100 metres, 50 crystals and 200 for kills give
// 10 + 5 + 160 = 175. Metres from before a ContinueGame are left out.
int GameData::GetExperience() const {
    return int(0.1f * m_distance + 0.1f * float(m_crystals) + 0.8f * float(GetExperiencesPerKills()));
}

void GameData::TakeDamage(int amount) {
    // An immortal hero loses nothing, and his quest for running without damage goes on too.
    if (m_immortal) return;
    m_health = std::max(0, m_health - amount);
    if (amount < 1) return;
    FailQuest(QuestID::RunDistanceNoDamage);
    // Warns at a fifth of full health or less, but not at death: with 100 in full, 15 sounds and 0
    // doesn't. Stopping first makes each further hit start the sound again.
    if (m_health >= 1 && float(m_health) <= 0.2f * float(CharacterData::GetInstance()->GetHealth())) {
        SoundManager::GetInstance()->Stop(NearDeathSoundOwner, "hero_near_death");
        SoundManager::GetInstance()->Play(NearDeathSoundOwner, "hero_near_death", false);
    }
}

int GameData::Heal(int amount) {
    // The fallen hero can roll over a heart; he stays dead all the same.
    if (IsDead()) return 0;
    const int before = m_health;
    m_health = std::min(m_health + amount, CharacterData::GetInstance()->GetHealth());
    // Returns what was really gained: 25 on top of 90 out of 100 gives 10.
    return std::max(0, m_health - before);
}

void GameData::ResetHealth() {
    m_health = CharacterData::GetInstance()->GetHealth();
}

// Blocking counts as stopping, both for the survival quest and for the level's own.
void GameData::OnBlock() {
    FailQuest(QuestID::RunDistanceNoStop);
    SetFailedLevelQuest(LevelQuestType::NoStop);
}

void GameData::OnRessurect() {
    AddToQuest(QuestID::Resurrections, 1);
}

bool GameData::IsResurrectionAvailable() const {
    // One revival per run, and none once the boss has escaped.
    return m_crystalResurrections == 0 && !GameController::m_instance.IsBossFailed();
}

int GameData::GetResurrectionCrystals() const {
    // The price grows with the square: 1000 while the counter is 0, 4000 when it is 1.
    const int next = m_crystalResurrections + 1;
    return next * next * 1000;
}

void GameData::UseResurrection(bool payWithCrystals) {
    // Heal does nothing for a dead hero, so the health is set directly.
    ResetHealth();
    if (Character* hero = GameController::m_instance.GetCharacter()) hero->EndRagdoll(0.5f);
    // The price has to be taken before the counter is set below, or it would be 4000 and not 1000.
    if (payWithCrystals)
        Inventory::GetInstance()->RemoveProduct(EProducts::Crystals, GetResurrectionCrystals());
    OnRessurect();
    CharacterController::GetInstance()->Reset();
    TouchController::GetInstance()->Reset();
    // Any revival uses up the one for crystals.
    m_crystalResurrections = 1;
    Analytics::GetInstance()->LogRevive(CharacterData::GetInstance()->GetLevel());
}

void GameData::SetFailedLevelQuest(LevelQuestType::Type type) {
    // Callers report what happened without knowing the level's quest; only a matching one is
    // failed.
    if (GetLevelInfo().GetCustomQuestType() == type) {
        m_levelProgress->runQuestsFailed.set(LevelQuestState::CustomQuest);
    }
}

LevelProgress& GameData::GetLevelProgress() {
    return *m_levelProgress;
}

// With final false it only brings the threshold up to date and can be called during the run. With
// final true it also decides which quests are met or failed and gives their points.
void GameData::UpdateLevelProgress(bool final) {
    const C_LevelDescriptor& level = GetLevelInfo();
    LevelProgress& run = *m_levelProgress;
    const auto percentage = [](int part, int whole) {
        // Rounded down, so 7 of 9 is 77. The 64 bits keep the product from overflowing, and an
        // empty whole gives 0 and not a division by zero.
        return whole < 1 ? 0 : int(int64_t(part) * 100 / whole);
    };
    switch (level.GetCustomQuestType()) {
        case LevelQuestType::MinHealthPercentage:
            run.threshold = percentage(m_health, CharacterData::GetInstance()->GetHealth());
            break;
        case LevelQuestType::MinCrystalsPercentage:
            run.threshold = percentage(m_trackCrystals, m_levelCrystals);
            break;
        case LevelQuestType::MinKillsPercentage:
            run.threshold = percentage(GetTotalKills(), m_levelEnemies);
            break;
        default:
            break;
    }
    if (!final) return;  // A dead hero may still be revived.
    if (m_health <= 0) {
        // Sets every bit: a hero who is dead at the end fails all quests and gets no points.
        run.runQuestsFailed.set();
        return;
    }

    run.runQuestsMet.set(LevelQuestState::Completed);
    if (run.time <= float(level.GetTimeQuest())) run.runQuestsMet.set(LevelQuestState::TimeQuest);

    const int rule = C_LevelDb::GetInstance()->GetLevelQuestTypeBehaviour(level.GetCustomQuestType());
    const unsigned value = unsigned(run.threshold), threshold = unsigned(level.GetCustomQuestThreshold());
    // A quest of the UnlessBroken kind is met by default, and only SetFailedLevelQuest can spoil
    // it through the test below.
    const bool isMet = (rule == C_LevelDb::AtMost && value <= threshold) ||
                       (rule == C_LevelDb::Equal && value == threshold) ||
                       (rule == C_LevelDb::AtLeast && value >= threshold) || rule == C_LevelDb::UnlessBroken;
    if (isMet && !run.runQuestsFailed.test(LevelQuestState::CustomQuest)) {
        run.runQuestsMet.set(LevelQuestState::CustomQuest);
    }

    // The points reward the margin: with AtLeast, 80 against 60 gives 120, and with AtMost, 3
    // against 5 gives 102. For a quest that isn't met the difference may be nonsense, but the loop
    // below skips it.
    int customPoints = 100;
    if (rule == C_LevelDb::AtMost) customPoints = int(threshold - value) + 100;
    if (rule == C_LevelDb::Equal) customPoints = 200;
    if (rule == C_LevelDb::AtLeast) customPoints = int(value - threshold) + 100;
    // Each second left is worth 5 points: 48.5 seconds against a limit of 60 give 157.
    const std::pair<LevelQuestState::Enum, int> points[] = {
        {LevelQuestState::Completed, 100},
        {LevelQuestState::TimeQuest, int((float(level.GetTimeQuest()) - run.time) * 5 + 100)},
        {LevelQuestState::CustomQuest, customPoints},
    };
    for (const auto& [quest, gained] : points) {
        if (!run.runQuestsMet.test(quest)) continue;
        run.quest.set(quest);
        run.questPoints.emplace(quest, gained);  // Points once given stay.
    }
    // The run is over, so a custom quest that isn't met by now has failed.
    if (!run.runQuestsMet.test(LevelQuestState::CustomQuest)) {
        run.runQuestsFailed.set(LevelQuestState::CustomQuest);
    }
}

void GameData::GetFinalLevelProgress(LevelProgress& out) {
    // Has to come first, because the merge below reads the quests, points and threshold it sets.
    UpdateLevelProgress(true);
    const LevelProgress& run = *m_levelProgress;
    const int levelId = LevelManager::GetInstance()->GetLevelId();
    const LevelProgress stored = GameProgress::GetInstance()->GetLevelProgress(levelId);
    // Starts from the stored result, so a worse run can't take away what was reached before.
    out.state = stored.state;
    out.quest = stored.quest;
    out.score = stored.score;
    out.time = stored.time;
    out.threshold = stored.threshold;

    for (LevelQuestState::Enum quest : {LevelQuestState::TimeQuest, LevelQuestState::CustomQuest}) {
        if (run.runQuestsMet.test(quest)) out.quest.set(quest);
    }
    // Without a completed level the stored state, score, time and threshold stand.
    if (!run.runQuestsMet.test(LevelQuestState::Completed)) return;

    out.quest.set(LevelQuestState::Completed);
    out.state = LevelState::Completed;
    int score = int(GetScore());
    for (const auto& [quest, points] : run.questPoints) score += points;
    // Quest points are part of the score that is compared, and the better one is kept.
    out.score = std::max<int64_t>(score, stored.score);
    // A stored time of 0 means that there is none yet, so the first finish always counts.
    if (run.time < stored.time || stored.time == 0) out.time = run.time;

    const C_LevelDb& levels = *C_LevelDb::GetInstance();
    const int rule = levels.GetLevelQuestTypeBehaviour(
        levels.GetLevelInfo(GameMode::Adventure, levelId)->GetCustomQuestType());
    // Which value is better depends on the rule. With AtMost and a stored 5, best - 1 is 4, so
    // only 4 or less replaces it. The other two kinds keep the stored threshold.
    const unsigned value = unsigned(run.threshold), best = unsigned(stored.threshold);
    // Nothing stored yet counts as the worst: 0 - 1 is the largest number.
    if ((rule == C_LevelDb::AtLeast && value > best) || (rule == C_LevelDb::AtMost && best - 1 >= value)) {
        out.threshold = run.threshold;
    }
}

}  // namespace game
