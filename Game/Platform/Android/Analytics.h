#pragma once

#include <ctime>
#include <memory>
#include <string>

#include "Game/Data/DataCollection.h"
#include "Game/Platform/Android/LevelAnalytics.h"

namespace game {

class DataStorage;

// Tells the platform's analytics service what happens in the game, and counts level runs and revives in
// "analytics.cloud".
class Analytics {
public:
    static Analytics* GetInstance();
    Analytics();
    ~Analytics();

    // Reads or stores the time of the first launch and opens the store. Start-up calls it once, before
    // anything is logged.
    void Init();
    int GetDaysFromFirstLaunch() const;

    // Clears the revive flags below. Called whenever a level starts to load.
    void ReviveReset();

    void LogStart(int crystals);

    // Take care: a start names the total score before the experience, a finish the other way round.
    void LogAdvLevelStart(int completedLevels, int levelId, int totalScore, int experience, int level);
    void LogSurLevelStart(bool tutorial, int completedLevels, int totalScore, int experience, int level);
    void LogAdvLevelFinish(int completedLevels, int levelId, int experience, int totalScore, int level,
                           int stars);
    void LogSurLevelFinish(bool tutorial, int completedLevels, int experience, int totalScore, int level);

    void LogAd(bool first, bool confirmed, bool success, int fourth, const std::string& network, int sixth,
               const std::string& currency, int event);
    void LogUpgrade(const std::string& key, int upgradeLevel, int level, int crystals);
    void LogInventory(const std::string& slot, const std::string& item, int level, int crystals);
    void LogRevive(int level);
    void LogAchievement(const std::string& key, int level);

    // What happened around the hero's death in this level. The revive flow writes them; they go out with
    // the end of the level.
    bool m_reviveOffered = false;
    bool m_crystalReviveChosen = false;
    bool m_crystalReviveUsed = false;
    bool m_videoReviveOffered = false;
    bool m_videoReviveChosen = false;
    bool m_videoReviveCompleted = false;

private:
    using Levels = DataCollection<int, LevelAnalytics, LevelAnalyticsConvertor>;
    using Counters = DataCollection<int, int, IntegerConvertor<int, 0, 0>>;

    void CountLevel(int key, int LevelAnalytics::*counter);

    // One Java call each; without the method the event is lost.
    void _LogStart(int crystals);
    void _LogLevelStart(bool tutorial, int completedLevels, int key, const std::string& name, int totalScore,
                        int experience, int level);
    void _LogLevelFinish(bool tutorial, int completedLevels, int key, const std::string& name, int experience,
                         int totalScore, int level, bool success);
    void _LogAd(bool first, bool confirmed, bool success, int fourth, const std::string& network, int sixth,
                const std::string& currency, int event);
    void _LogUpgrade(const std::string& key, int upgradeLevel, int level, int crystals);
    void _LogInventory(const std::string& slot, const std::string& item, int level, int crystals);
    void _LogRevive(int count, int level);
    void _LogAchievement(const std::string& key, int level, int days);

    int64_t m_firstLaunch = 0;  // Seconds since 1970.
    std::unique_ptr<DataStorage> m_storage;
    Levels* m_levelAnalytics = nullptr;           // Survival is 0, Adventure level n is n + 1.
    Counters* m_monetizationAnalytics = nullptr;  // 1 counts the revives.
};

}  // namespace game
