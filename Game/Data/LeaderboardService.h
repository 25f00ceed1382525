#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Base/Counted.h"
#include "Game/Data/DataCollection.h"
#include "Game/Platform/Android/ILeaderboards.h"

namespace game {

class DataStorage;

// What "leadeboard.cloud" holds. Value 1 is only where a damaged name ends up.
enum class LeaderboardItem {
    BestScore = 0,
    PlayerName = 2,
};

// Hands the player's best score to the platform's leaderboard, and remembers in the secure store what the
// platform has not confirmed.
class LeaderboardService : public engine::Counted {
public:
    // The platform's id of the Survival leaderboard.
    static const std::string GameCenterLeaderboardId;

    static LeaderboardService* GetInstance();
    LeaderboardService();
    ~LeaderboardService() override;

    // Start-up calls it once; nothing else works before.
    void init();

    // Reports the score to the platform, also when it is no new best. Nothing happens there before the
    // platform's reporter is installed.
    void SubmitScore(int score);
    // Reports the last new best again when it was not confirmed.
    void UpdateGameCenter();
    void ConfirmGameCenter(const std::string& leaderboardId);

    void ChangeUserName(const std::string& name);
    // As ChangeUserName, for a name that the platform knows already.
    void UpdateUserName(const std::string& name);

    // Keeps the callbacks for the leaderboard's rows; does not ask the platform for them.
    void FeedLeaderboards(ScoresCallback onScores, FailureCallback onFailure);

private:
    using Leaderboard = DataCollection<LeaderboardItem, std::string, StringConvertor<LeaderboardItem, 1>>;

    std::unique_ptr<DataStorage> m_storage;
    Leaderboard* m_leaderboard = nullptr;
    std::string m_playerName;
    std::string m_defaultText;
    int m_lastScore = 0;
    bool m_submitPending = false;
    bool m_reportPending = false;
    std::vector<Score> m_scores;
    ScoresCallback m_onScores;
    FailureCallback m_onFailure;
};

}  // namespace game
