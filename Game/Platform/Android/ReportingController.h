#pragma once

#include <atomic>

namespace game {

class IAchievements;
class ILeaderboards;

// Holds the platform's two reporters without owning them. Both are null until the main menu has appeared:
// every caller checks.
class ReportingController {
public:
    static ReportingController* GetInstance();

    // Replaces both; they must live until the process ends or another call.
    void Init(IAchievements* achievements, ILeaderboards* leaderboards);

    IAchievements* GetAchievements() const { return m_achievements; }
    ILeaderboards* GetLeaderboards() const { return m_leaderboards; }

    // Asks the platform to forget all achievements.
    void Reset();

private:
    // The platform's threads ask too.
    std::atomic<IAchievements*> m_achievements = nullptr;
    std::atomic<ILeaderboards*> m_leaderboards = nullptr;
};

}  // namespace game
