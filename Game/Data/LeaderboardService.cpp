/*
 * Passes scores to the platform's leaderboard and keeps a mark for a report that awaits
 * confirmation. SubmitScore sets the mark, UpdateGameCenter reports again while it stands, and
 * ConfirmGameCenter clears it. The mark lives both in memory and in the secure store, from which
 * init restores it after a restart. The player's name goes into the storage file instead.
 */
#include "Game/Data/LeaderboardService.h"

#include "Game/Data/DataStorage.h"
#include "Game/Data/SecurePersister.h"
#include "Game/Platform/Android/ReportingController.h"

namespace game {

namespace {

// Keys of the secure store.
constexpr char LastScore[] = "leaderboard_last";
constexpr char SubmitPending[] = "leaderboard_submit";
// Saved as 1 or 0. Under another key, init would read the default 0 and forget a report that is
// still pending.
constexpr char ReportPending[] = "leaderboard_submit_gc";

}  // namespace

const std::string LeaderboardService::GameCenterLeaderboardId = "com.ostrevan.veldrith.leaderboard.survival";

LeaderboardService* LeaderboardService::GetInstance() {
    // Created with new, so no destructor runs for it at exit and late callers still find it.
    static auto* instance = new LeaderboardService;
    return instance;
}

LeaderboardService::LeaderboardService() = default;

LeaderboardService::~LeaderboardService() = default;

void LeaderboardService::init() {
    m_storage = std::make_unique<DataStorage>("leadeboard.cloud");
    m_leaderboard = m_storage->Create<Leaderboard>("leaderboard");
    m_storage->LoadLocal();
    m_lastScore = SecurePersister::LoadUserInt(LastScore, 0);
    m_submitPending = SecurePersister::LoadUserInt(SubmitPending, 0) > 0;
    m_reportPending = SecurePersister::LoadUserInt(ReportPending, 0) > 0;
}

void LeaderboardService::SubmitScore(int score) {
    int best;
    // The collection holds text; what does not parse as a number counts as 0.
    if (!from_string(best, m_leaderboard->GetValue(LeaderboardItem::BestScore, "0"))) best = 0;
    if (best < score && !m_playerName.empty()) {
        m_lastScore = score;
        m_submitPending = true;
        SecurePersister::SaveUserInt(LastScore, score);
        SecurePersister::SaveUserInt(SubmitPending, 1);
    }
    ILeaderboards* leaderboards = ReportingController::GetInstance()->GetLeaderboards();
    if (!leaderboards) return;
    // Marked before the call: if the game ends during the report, the mark survives, and a
    // confirmation that arrives within the call is not overwritten.
    m_reportPending = true;
    SecurePersister::SaveUserInt(ReportPending, 1);
    leaderboards->ReportScore(GameCenterLeaderboardId, score, true);
}

void LeaderboardService::UpdateGameCenter() {
    ILeaderboards* leaderboards = ReportingController::GetInstance()->GetLeaderboards();
    if (m_reportPending && leaderboards)
        leaderboards->ReportScore(GameCenterLeaderboardId, m_lastScore, true);
}

// The id is ignored, as only one leaderboard is reported to.
void LeaderboardService::ConfirmGameCenter(const std::string&) {
    m_reportPending = false;
    SecurePersister::SaveUserInt(ReportPending, 0);
}

void LeaderboardService::ChangeUserName(const std::string& name) {
    m_leaderboard->SaveValue(LeaderboardItem::PlayerName, name, m_defaultText);
    m_storage->SaveLocal(false);
}

void LeaderboardService::UpdateUserName(const std::string& name) {
    // An unchanged name costs no write. The fallback is empty, so an empty name also ends here
    // when none is stored.
    if (m_leaderboard->GetValue(LeaderboardItem::PlayerName, "") == name) return;
    m_leaderboard->SaveValue(LeaderboardItem::PlayerName, name, "");
    m_leaderboard->Reported();
    m_storage->SaveLocal(false);
}

void LeaderboardService::FeedLeaderboards(ScoresCallback onScores, FailureCallback onFailure) {
    // Replaces the callbacks of an earlier call, and drops the rows gathered for them.
    m_onScores = std::move(onScores);
    m_onFailure = std::move(onFailure);
    m_scores.clear();
}

}  // namespace game
