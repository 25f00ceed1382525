#pragma once

#include <string>

namespace game {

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
};

}  // namespace game
