#pragma once

#include <mutex>

#include "Game/Platform/Android/IAchievements.h"
#include "Game/Platform/Android/ILeaderboards.h"

namespace game {

// Both reporters on top of the app's "AchievementsService". What Java answers comes in on threads of its own
// and reaches the game in the next frame.
class AndroidAchievements : public IAchievements, public ILeaderboards {
public:
    void ReportAchievement(const Achievement* achievement, bool fromSave) override;
    void DownloadAchievements() override;
    void ResetAchievements() override {}
    void ShowAchievements() override;
    void ReportLateAchievements(std::vector<const Achievement*>&) override {}

    void ReportScore(const std::string& leaderboardId, int score, bool flag) override;
    void FeedLeaderboards(ScoresCallback onScores, FailureCallback onFailure) override;
    void ShowLeaderboards() override;

    // --- Answers, from any thread ---

    // What the platform knows about an achievement. Needs no request.
    static void AchievementSet(const std::string& extId, bool complete, int value);
    // The rows of a request one by one, then its end. Without a request they are ignored.
    void ScoreAdd(const Score& score);
    void ScoreComplete();
    void ScoreFailed();

private:
    std::mutex m_lock;  // For the request below.
    bool m_loading = false;
    ScoresCallback m_scoresCallback;
    FailureCallback m_failureCallback;
    std::vector<Score> m_scores;
};

}  // namespace game
