/*
 * Keeps the one shared pair of reporter pointers.
 */
#include "Game/Platform/Android/ReportingController.h"

#include "Game/Platform/Android/IAchievements.h"

namespace game {

ReportingController* ReportingController::GetInstance() {
    static ReportingController instance;
    return &instance;
}

void ReportingController::Init(IAchievements* achievements, ILeaderboards* leaderboards) {
    m_achievements = achievements;
    m_leaderboards = leaderboards;
}

void ReportingController::Reset() {
    // Reads the pointer once, so the check and the call use the same reporter even if Init
    // replaces it in between.
    if (IAchievements* achievements = m_achievements) achievements->ResetAchievements();
}

}  // namespace game
