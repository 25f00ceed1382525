/*
 * Stores one record per level and saves after each change. A level moves from locked through newly
 * opened to open, and a completed result stored by SaveLevel starts the same path for the next
 * level. init has to run first, since it creates the storage and the collection behind m_levels.
 */
#include "Game/Data/GameProgress.h"

#include <algorithm>
#include <cmath>

#include "Game/Core/App/LevelManager.h"
#include "Game/Data/DataStorage.h"
#include "Game/Terrain/LevelDescriptor.h"

namespace game {

LevelProgress GameProgress::LevelConvertor::ValueConvert(const JsonValue& value) {
    LevelProgress progress;
    progress.state = JsonUtils::GetInt(value, "state");
    progress.score = JsonUtils::GetInt64(value, "score");
    progress.time = JsonUtils::GetFloat(value, "time");
    progress.threshold = JsonUtils::GetInt(value, "threshold");
    // Each set bit is one star: 7 is binary 111 and counts as three in GetTotalStars.
    progress.quest = LevelProgress::Quests(JsonUtils::GetInt64(value, "quest"));
    return progress;
}

JsonValue GameProgress::LevelConvertor::ValueConvert(const LevelProgress& progress, JsonDocument& document) {
    JsonValue value(rapidjson::kObjectType);
    auto& allocator = document.GetAllocator();
    value.AddMember("state", unsigned(progress.state), allocator);
    value.AddMember("score", uint64_t(progress.score), allocator);
    // JSON has no other numbers than finite ones.
    value.AddMember("time", std::isfinite(progress.time) ? double(progress.time) : 0.0, allocator);
    value.AddMember("threshold", unsigned(progress.threshold), allocator);
    value.AddMember("quest", uint64_t(progress.quest.to_ulong()), allocator);
    return value;
}

GameProgress* GameProgress::GetInstance() {
    static GameProgress instance;
    return &instance;
}

GameProgress::GameProgress() = default;

GameProgress::~GameProgress() = default;

void GameProgress::init() {
    m_storage = std::make_unique<DataStorage>("levels.cloud");
    m_levels = m_storage->Create<Levels>("levels");
    m_storage->LoadLocal();
    // Needs the level database: with a level count of 0 the first level would stay locked.
    OpenFirstLevel(true);
}

LevelProgress GameProgress::GetLevelProgress(int level) const {
    return m_levels->GetValue(level, LevelProgress());
}

int GameProgress::GetState(int level) const {
    return GetLevelProgress(level).state;
}

void GameProgress::SetState(int level, int state) {
    // Starts from an empty record, so the level's score, time and quests are lost. OpenLevel and
    // ConfirmOpen therefore call this only for levels that are locked or newly opened.
    LevelProgress progress;
    progress.state = state;
    m_levels->SaveValue(level, progress, LevelProgress());
    m_storage->SaveLocal(false);
}

void GameProgress::OpenFirstLevel(bool markReported) {
    if (GetState(0) != LevelState::Locked) return;
    OpenLevel(0);
    // Level 0 passes through the newly opened state at once, without waiting for the map.
    ConfirmOpen(0);
    if (!markReported) return;
    m_levels->Reported();
    m_storage->SaveLocal(false);
}

void GameProgress::OpenLevel(int level) {
    // Completing the last level asks for one past the end: with 60 levels, index 60 is turned away
    // here.
    if (level >= C_LevelDb::GetInstance()->GetLevelCount(GameMode::Adventure)) return;
    if (GetState(level) == LevelState::Locked) SetState(level, LevelState::NewlyOpened);
}

void GameProgress::ConfirmOpen(int level) {
    if (level >= C_LevelDb::GetInstance()->GetLevelCount(GameMode::Adventure)) return;
    if (GetState(level) == LevelState::NewlyOpened) SetState(level, LevelState::Open);
}

void GameProgress::SaveLevel(int level, const LevelProgress& progress) {
    // Read before the new record replaces the old one. The new one is stored as given, even when
    // it is worse, so keeping a best score is up to the caller.
    m_previousProgress = GetLevelProgress(level);
    m_levels->SaveValue(level, progress, LevelProgress());
    m_storage->SaveLocal(false);
    if (progress.state == LevelState::Completed) OpenLevel(level + 1);
}

void GameProgress::ResetProgress() {
    m_storage->Clear();
    OpenFirstLevel(false);
    m_storage->SaveLocal(true);
}

bool GameProgress::IsNextOpened(int level) const {
    const C_LevelDescriptor* current = C_LevelDb::GetInstance()->GetLevelInfo(GameMode::Adventure, level);
    const C_LevelDescriptor* next = C_LevelDb::GetInstance()->GetLevelInfo(GameMode::Adventure, level + 1);
    // At the last level of an environment the answer is false even when the next level is open.
    return current->IsValid() && next->IsValid() && current->GetEnvIndex() == next->GetEnvIndex() &&
           GetState(level + 1) != LevelState::Locked;
}

int GameProgress::GetTotalStars() const {
    int stars = 0;
    for (const auto& [level, progress] : m_levels->GetValues()) stars += int(progress.quest.count());
    return stars;
}

int GameProgress::GetCompletedLevels() const {
    const auto& levels = m_levels->GetValues();
    return int(std::count_if(levels.begin(), levels.end(),
                             [](const auto& entry) { return entry.second.state == LevelState::Completed; }));
}

bool GameProgress::IsGateOpen(int level) const {
    const C_LevelDb* levels = C_LevelDb::GetInstance();
    EnvironmentIndex environment = levels->GetLevelInfo(GameMode::Adventure, level)->GetEnvIndex();
    // Stars from all levels count, not just those of this environment, and the exact number is
    // enough.
    return GetTotalStars() >= levels->GetRequiredStarsForEnvironment(environment);
}

}  // namespace game
