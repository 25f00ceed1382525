/*
 * Sends achievements and scores to the Java service and gathers the leaderboards it returns.
 * FeedLeaderboards opens a load, ScoreAdd collects its rows, and ScoreComplete or ScoreFailed
 * closes it. The lock guards this state because Java's answers may come from another thread.
 * Results and changed achievements are queued as tasks with GameController instead of being
 * handled inside the Java call.
 */
#include "Game/Platform/Android/AndroidAchievements.h"

#include "Game/Core/Run/GameController.h"
#include "Game/Data/Counts.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Platform/Android/JavaMethod.h"
#include "Game/Platform/Android/PackageName.h"
#include "Game/Platform/Android/PlatformResults.h"
#include "Game/Platform/Android/ReportingController.h"

namespace game {

static std::string GetService() {
    return PackageName::GetPackageName(PackageId::PlatformPackage, "AchievementsService");
}

void AndroidAchievements::ReportAchievement(const Achievement* achievement, bool) {
    const JavaMethod<void(std::string, int)> submit(GetService(), "SubmitAchievement", "ReportAchievement");
    const auto extId = achievement->extIds.find(AchievementExtIdType::Service);
    // An achievement without an id for this service is left out.
    if (!submit.IsFound() || extId == achievement->extIds.end()) return;
    const float progress = GameAchievements::GetInstance()->Get(achievement->id);
    // Anything above 99 counts as complete, so a float that ends just short of 100 still unlocks.
    const bool isComplete = GameAchievements::GetInstance()->GetPercent(achievement->id) > 99;
    // Half of a plain achievement is not reported, while a cumulative one goes out as soon as its
    // progress is above 0.
    if (!isComplete && !(achievement->cumulative && progress > 0)) return;
    // The platform counts the cumulative ones itself; the others are only unlocked.
    submit.Call(extId->second, achievement->cumulative ? ToCount(progress) : 0);
}

void AndroidAchievements::DownloadAchievements() {
    JavaMethod<void()>(GetService(), "DownloadAchievements", "DownloadAchievements").Call();
}

void AndroidAchievements::ShowAchievements() {
    JavaMethod<void()>(GetService(), "ShowAchievements", "ShowAchievements").Call();
}

void AndroidAchievements::ReportScore(const std::string& leaderboardId, int score, bool) {
    JavaMethod<void(std::string, int, std::string)>(GetService(), "SubmitScore", "ReportScore")
        .Call(leaderboardId, score, "");
}

void AndroidAchievements::FeedLeaderboards(ScoresCallback onScores, FailureCallback onFailure) {
    {
        const std::lock_guard guard(m_lock);
        // One load at a time: a request during a running one is dropped, and its callbacks are not
        // kept.
        if (m_loading) return;
        m_loading = true;
        m_scoresCallback = std::move(onScores);
        m_failureCallback = std::move(onFailure);
        // The rows of the last load are still here, since ScoreComplete does not clear them.
        m_scores.clear();
    }
    // Without the lock: Java may answer at once.
    if (!JavaMethod<void()>(GetService(), "LoadLeaderboards", "FeedLeaderboards").Call()) ScoreFailed();
}

void AndroidAchievements::ShowLeaderboards() {
    JavaMethod<void()>(GetService(), "ShowLeaderboards", "ShowLeaderboards").Call();
}

// Static, so it works without a reporter; the task carries all it needs.
void AndroidAchievements::AchievementSet(const std::string& extId, bool complete, int value) {
    GameController::m_instance.AddTask(std::make_unique<AchievementSetFunktor>(extId, complete, value));
}

void AndroidAchievements::ScoreAdd(const Score& score) {
    const std::lock_guard guard(m_lock);
    // Rows that come when no load is open are ignored.
    if (m_loading) m_scores.push_back(score);
}

void AndroidAchievements::ScoreComplete() {
    const std::lock_guard guard(m_lock);
    if (!m_loading) return;
    // Handed over under the lock, so no row or new request can change the scores and the callback
    // meanwhile.
    GameController::m_instance.AddTask(std::make_unique<ScoreCompleteFunktor>(m_scores, m_scoresCallback));
    // Closes the load: a second answer, be it complete or failed, finds it closed and does
    // nothing. So one load queues one result.
    m_loading = false;
}

// Called by Java, and by FeedLeaderboards when its Java call did not work. If the load has been
// closed before, the call changes nothing.
void AndroidAchievements::ScoreFailed() {
    const std::lock_guard guard(m_lock);
    if (!m_loading) return;
    GameController::m_instance.AddTask(std::make_unique<ScoreFailedFunktor>(m_failureCallback));
    m_loading = false;
}

}  // namespace game

// Null before the main menu has appeared.
static game::AndroidAchievements* GetReporter() {
    // The cast also gives null for a reporter of another class; the functions below then drop what
    // Java sends.
    return dynamic_cast<game::AndroidAchievements*>(
        game::ReportingController::GetInstance()->GetAchievements());
}

extern "C" {

JNIEXPORT void JNICALL Java_tavrelgames_platform_AchievementsService_AchievementSet(JNIEnv* env, jobject,
                                                                                    jstring id,
                                                                                    jboolean complete,
                                                                                    jint value) {
    // The Java string is valid only during this call, so it is turned into text before the task is
    // queued.
    game::AndroidAchievements::AchievementSet(engine::Jni::toText(env, id), complete != JNI_FALSE, value);
}

JNIEXPORT void JNICALL Java_tavrelgames_platform_AchievementsService_AchievementComplete(JNIEnv*, jobject) {}

// The name must stay spelled like this, as Java looks for exactly these letters.
JNIEXPORT void JNICALL Java_tavrelgames_platform_AchievementsService_LeadeboardAdd(JNIEnv* env, jobject,
                                                                                   jint position, jint score,
                                                                                   jstring name,
                                                                                   jboolean flag) {
    // Java gives position and score before the name, while Score takes the name first.
    if (auto* reporter = GetReporter())
        reporter->ScoreAdd({engine::Jni::toText(env, name), position, score, flag != JNI_FALSE});
}

JNIEXPORT void JNICALL Java_tavrelgames_platform_AchievementsService_LeadeboardComplete(JNIEnv*, jobject) {
    if (auto* reporter = GetReporter()) reporter->ScoreComplete();
}

JNIEXPORT void JNICALL Java_tavrelgames_platform_AchievementsService_LeadeboardFailed(JNIEnv*, jobject) {
    if (auto* reporter = GetReporter()) reporter->ScoreFailed();
}
}
