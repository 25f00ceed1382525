/*
 * Acts on the platform's answers: compares achievement progress as percentages and hands
 * leaderboard results to the callbacks that came with the request.
 */
#include "Game/Platform/Android/PlatformResults.h"

#include "Engine/Base/Log.h"
#include "Game/Data/Counts.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Platform/Android/IAchievements.h"
#include "Game/Platform/Android/ReportingController.h"
#include "Game/Texts/TextDb.h"

namespace game {

constexpr int LeaderboardFailure = 38;

void AchievementSetFunktor::Run() {
    GameAchievements* achievements = GameAchievements::GetInstance();
    const AchievementId id = achievements->FindAchievementByExtId(AchievementExtIdType::Service, m_extId);
    const Achievement* achievement = achievements->GetAchievement(id);
    if (!achievement) return;
    // A complete achievement is 100 whatever its value; otherwise 30 with a threshold of 50 gives
    // 60.
    const int server = m_complete ? 100 : ToCount(float(m_value) * 100 / float(achievement->threshold));
    const int local = achievements->GetPercent(id);
    engine::log("AchievementSetFunktor: Achievement %s, %d values: %f, %f.", m_extId.c_str(), int(id),
                double(server), double(local));
    // Server 60 against local 40 stores 60 here. Server 20 against local 40 reports the local
    // progress again, and equal percentages change nothing.
    if (server > local) {
        engine::log("AchievementSetFunktor: Achievement %d is set to server value.", int(id));
        achievements->SetAchievement(id, server);
        // The platform already has this progress, so it is not left marked as changed.
        achievements->SetChanged(id, false);
    } else if (local >= 1 && server < local) {
        engine::log("AchievementSetFunktor: Achievement %d is set to local value.", int(id));
        if (IAchievements* reporter = ReportingController::GetInstance()->GetAchievements())
            reporter->ReportAchievement(achievement, true);
    }
}

void ScoreCompleteFunktor::Run() {
    // Calling an empty std::function would throw.
    if (m_callback) m_callback(m_scores);
}

void ScoreFailedFunktor::Run() {
    // The text is looked up only now, on delivery.
    if (m_callback) m_callback(GetText(LeaderboardFailure));
}

}  // namespace game
