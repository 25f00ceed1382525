#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Game/Core/Utils/EventHandler.h"
#include "Game/Data/Achievement.h"
#include "Game/Data/DataCollection.h"

namespace game {

class DataStorage;

struct AchievementArgs : EventArgs {
    explicit AchievementArgs(AchievementId id) : id(id) {}
    AchievementId id;
};

// The player's progress in the 57 achievements, in "achievements.cloud". Each completes once, gives 100
// crystals and is reported to the platform.
// Ids that the table lacks change nothing and read as 0, null or empty.
class GameAchievements {
public:
    static GameAchievements* GetInstance();
    GameAchievements();
    ~GameAchievements();

    // Progress in the unit of the threshold; it may lie above it.
    float Get(AchievementId id) const;
    // Percent of the threshold, cut to a whole number. An achievement is complete from 100 on.
    int GetPercent(AchievementId id) const;

    // Sets the progress. True when this completed the achievement; a complete one does not change any more.
    bool Set(AchievementId id, float value);
    void SetGroup(AchievementCategory category, float value);
    void IncrementGroup(AchievementCategory category);
    void Complete(AchievementId id);

    // Before a run: what counts within one run and is not complete starts again.
    void PrepareAchievements();

    // Writes the file when something has changed.
    void Save();
    // Writes the file and reports all changed achievements; complete ones only, unless forced.
    void SaveAchievements(bool force);
    void ReportAchievement(bool force, const Achievement* achievement, bool fromSave);
    void SubmitLateAchievements();

    // Takes over a percentage that the platform knows when it is above the player's. Gives no reward.
    void SetAchievement(AchievementId id, int percent);
    void SetAchievement(AchievementExtIdType type, const std::string& extId, int percent);
    // Changed and not yet confirmed by the platform.
    void SetChanged(AchievementId id, bool changed);
    void SetChanged(AchievementExtIdType type, const std::string& extId, bool changed);
    void Reported();
    void ResetAchievements();

    int GetCompletedAchievements();
    // The mean percentage of all achievements.
    int GetOverallProgress() const;

    // Records live as long as the process.
    const Achievement* GetAchievement(AchievementId id) const;
    int GetThreshold(AchievementId id) const;
    // In the order shown to the player.
    std::vector<const Achievement*> GetAchivements() const;
    AchievementId FindAchievementByExtId(AchievementExtIdType type, const std::string& extId) const;
    // In the current language.
    std::string GetAchievementName(AchievementId id) const;
    std::string GetAchievementDesc(AchievementId id) const;

    // Raised when an achievement becomes complete.
    EventHandler<AchievementArgs> m_onCompleted;

private:
    using Values = DataCollection<AchievementId, float, FloatConvertor<AchievementId, -1, 0>>;
    using Changes = DataCollection<AchievementId, int, IntegerConvertor<AchievementId, -1, 0>>;

    void Reward(AchievementId id);

    std::vector<const Achievement*> m_lateAchievements;  // reported since the last late submission
    std::unique_ptr<DataStorage> m_storage;
    Values* m_values;
    Changes* m_changed;
    std::map<AchievementId, Achievement> m_achievements;
    int m_completedCount = -1;  // -1: count again
};

}  // namespace game
