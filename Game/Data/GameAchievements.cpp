/*
 * Keeps the progress of each achievement as a number in the unit of its threshold, and beside it a
 * mark for changes that the platform has not confirmed. Game code moves progress through Set and
 * its group forms; reaching the threshold reports the achievement and pays the reward.
 * SaveAchievements sends what is still marked, and what the platform knows comes back through
 * SetAchievement and SetChanged. Completeness is not stored but worked out from the progress each
 * time.
 */
#include "Game/Data/GameAchievements.h"

#include <algorithm>

#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/Counts.h"
#include "Game/Data/DataStorage.h"
#include "Game/Data/Inventory.h"
#include "Game/Platform/Android/Analytics.h"
#include "Game/Platform/Android/IAchievements.h"
#include "Game/Platform/Android/ReportingController.h"
#include "Game/Texts/TextDb.h"

namespace game {

namespace {

constexpr int RewardCrystals = 100;

bool IsComplete(int percent) {
    // GetPercent cuts fractions, so 499 of 500 is 99.8, reads as 99 and is not complete.
    return percent > 99;
}

}  // namespace

GameAchievements* GameAchievements::GetInstance() {
    static auto* instance = new GameAchievements;  // the platform keeps pointers to the records
    return instance;
}

GameAchievements::GameAchievements()
    : m_storage(std::make_unique<DataStorage>("achievements.cloud")),
      m_achievements(Achievement::CreateTable()) {
    // The storage owns both collections. They have to be added before LoadLocal, which merges the
    // file into the collections.
    m_changed = m_storage->Create<Changes>("ach_params");
    m_values = m_storage->Create<Values>("ach_values");
    m_storage->LoadLocal();
}

GameAchievements::~GameAchievements() = default;

float GameAchievements::Get(AchievementId id) const {
    return m_values->GetValue(id, 0);
}

int GameAchievements::GetPercent(AchievementId id) const {
    const Achievement* achievement = GetAchievement(id);
    return achievement ? ToCount(Get(id) * 100 / float(achievement->threshold)) : 0;
}

bool GameAchievements::Set(AchievementId id, float value) {
    const Achievement* achievement = GetAchievement(id);
    if (!achievement || IsComplete(GetPercent(id))) return false;
    // Compares with the stored progress, so it has to come before SaveValue. Setting the same
    // value again leaves the mark as it is.
    if (value != Get(id)) m_changed->SaveValue(id, 1, 0);
    m_values->SaveValue(id, value, 0);
    // Unforced, this passes on only a completed achievement; partial progress waits for a forced
    // SaveAchievements.
    ReportAchievement(false, achievement, false);
    // Reset before Reward, so that a listener of m_onCompleted who asks for the count gets the new
    // one.
    m_completedCount = -1;
    if (!IsComplete(GetPercent(id))) return false;
    Reward(id);
    return true;
}

void GameAchievements::SetGroup(AchievementCategory category, float value) {
    for (const auto& [id, achievement] : m_achievements) {
        // Goes through Set, so each achievement of the group that reaches its threshold is
        // rewarded on its own, and complete ones stay as they are.
        if (achievement.category == category) Set(id, value);
    }
}

void GameAchievements::IncrementGroup(AchievementCategory category) {
    for (const auto& [id, achievement] : m_achievements) {
        if (achievement.category == category) Set(id, Get(id) + 1);
    }
}

void GameAchievements::Complete(AchievementId id) {
    const Achievement* achievement = GetAchievement(id);
    if (!achievement || IsComplete(GetPercent(id))) return;
    m_values->SaveValue(id, float(achievement->threshold), 0);
    ReportAchievement(false, achievement, false);
    m_completedCount = -1;
    Reward(id);
}

void GameAchievements::Reward(AchievementId id) {
    // The crystals are saved at once: if the game ended before this was, they would be paid again.
    Save();
    m_onCompleted.Raise(this, AchievementArgs(id));
    Inventory::GetInstance()->AddProduct(EProducts::Crystals, RewardCrystals);
    // Reports are in English, whatever the player reads.
    const std::string& title = TextDb::GetInstance()->m_english->GetText(TextType::AchievementTitle, int(id));
    Analytics::GetInstance()->LogAchievement(StringUtils::Capitalized(title),
                                             CharacterData::GetInstance()->GetLevel());
}

void GameAchievements::PrepareAchievements() {
    for (const auto& [id, achievement] : m_achievements) {
        if (achievement.cumulative || IsComplete(GetPercent(id))) continue;
        m_values->ResetValue(id);
        // The mark goes together with the progress; otherwise a forced SaveAchievements would
        // report progress that no longer exists.
        m_changed->ResetValue(id);
    }
}

void GameAchievements::Save() {
    m_storage->SaveLocal(false);
}

void GameAchievements::SaveAchievements(bool force) {
    Save();
    for (const auto& [id, achievement] : m_achievements) {
        // Sending does not clear the mark. As long as it stands, later calls send the achievement
        // again; SetChanged takes it away.
        if (m_changed->GetValue(id, 0) != 0) ReportAchievement(force, &achievement, true);
    }
    SubmitLateAchievements();
}

void GameAchievements::ReportAchievement(bool force, const Achievement* achievement, bool fromSave) {
    if (!achievement || (!force && !IsComplete(GetPercent(achievement->id)))) return;
    IAchievements* service = ReportingController::GetInstance()->GetAchievements();
    if (!service) return;
    service->ReportAchievement(achievement, fromSave);
    // The pointers lead into m_achievements, which is not changed after construction, so they stay
    // valid until the late submission.
    m_lateAchievements.push_back(achievement);
}

void GameAchievements::SubmitLateAchievements() {
    IAchievements* service = ReportingController::GetInstance()->GetAchievements();
    if (service) service->ReportLateAchievements(m_lateAchievements);
    // Emptied even without a service, so each entry is handed over at most once.
    m_lateAchievements.clear();
}

void GameAchievements::SetAchievement(AchievementId id, int percent) {
    const Achievement* achievement = GetAchievement(id);
    if (!achievement || GetPercent(id) >= percent) return;
    // Turns the percentage into progress, cut to a whole number: 50 percent of a threshold of 7 is
    // 3, which reads back as 42 percent. The product is taken in 64 bits, where two ints cannot
    // overflow.
    m_values->SaveValue(id, float(LimitCount(int64_t(achievement->threshold) * percent / 100)), 0);
    // The value came from the platform, so there is nothing to report back.
    m_changed->ResetValue(id);
    m_completedCount = -1;
}

void GameAchievements::SetAchievement(AchievementExtIdType type, const std::string& extId, int percent) {
    SetAchievement(FindAchievementByExtId(type, extId), percent);
}

void GameAchievements::SetChanged(AchievementId id, bool changed) {
    if (GetAchievement(id)) m_changed->SaveValue(id, changed, 0);
}

void GameAchievements::SetChanged(AchievementExtIdType type, const std::string& extId, bool changed) {
    SetChanged(FindAchievementByExtId(type, extId), changed);
}

void GameAchievements::Reported() {
    m_values->Reported();
    m_changed->Reported();
}

void GameAchievements::ResetAchievements() {
    m_storage->Clear();
    m_completedCount = -1;
    ReportingController::GetInstance()->Reset();
    Save();
}

int GameAchievements::GetCompletedAchievements() {
    // Methods that can change which achievements are complete set the count back to -1.
    // PrepareAchievements need not, since it touches only incomplete ones.
    if (m_completedCount < 0) {
        m_completedCount =
            int(std::count_if(m_achievements.begin(), m_achievements.end(),
                              [this](const auto& entry) { return IsComplete(GetPercent(entry.first)); }));
    }
    return m_completedCount;
}

int GameAchievements::GetOverallProgress() const {
    int64_t sum = 0;
    for (const auto& [id, achievement] : m_achievements) sum += GetPercent(id);
    // Cut to a whole number: four achievements at 100, 50, 0 and 0 would give 150 / 4 = 37. The
    // table must not be empty, as its size is the divisor.
    return int(sum / int64_t(m_achievements.size()));
}

const Achievement* GameAchievements::GetAchievement(AchievementId id) const {
    auto found = m_achievements.find(id);
    return found == m_achievements.end() ? nullptr : &found->second;
}

int GameAchievements::GetThreshold(AchievementId id) const {
    const Achievement* achievement = GetAchievement(id);
    return achievement ? achievement->threshold : 0;
}

std::vector<const Achievement*> GameAchievements::GetAchivements() const {
    std::vector<const Achievement*> list;
    for (const auto& [id, achievement] : m_achievements) list.push_back(&achievement);
    std::sort(list.begin(), list.end(), Achievement::SortAsc);
    return list;
}

AchievementId GameAchievements::FindAchievementByExtId(AchievementExtIdType type,
                                                       const std::string& extId) const {
    for (const auto& [id, achievement] : m_achievements) {
        if (achievement.extIds.at(type) == extId) return id;
    }
    return AchievementId::None;
}

std::string GameAchievements::GetAchievementName(AchievementId id) const {
    if (!GetAchievement(id)) return "";
    return GetText(TextType::AchievementTitle, int(id));
}

std::string GameAchievements::GetAchievementDesc(AchievementId id) const {
    const Achievement* achievement = GetAchievement(id);
    if (!achievement) return "";
    std::string text = GetText(TextType::AchievementDescription, int(id));
    const std::string placeholder = "{0}";
    size_t place = text.find(placeholder);
    // A text without the placeholder is returned unchanged; otherwise only the first one is
    // replaced.
    if (place == std::string::npos) return text;
    return text.replace(place, placeholder.size(),
                        achievement->isDistance
                            ? StringUtils::FormatDistance(float(achievement->threshold), true)
                            : StringUtils::FormatInteger(achievement->threshold));
}

}  // namespace game
