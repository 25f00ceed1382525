/*
 * Passes game events to the Java analytics service and keeps its own counts of level starts, level
 * ends and revives. The public methods add what the caller does not know, such as keys, names and
 * counts; the ones with an underscore then send the event under its Java name. Counting needs the
 * store that Init opens. The revive flags gather during a level, go out with its finish and must
 * be reset before the next.
 */
#include "Game/Platform/Android/Analytics.h"

#include "Game/Data/Counts.h"
#include "Game/Data/DataStorage.h"
#include "Game/Data/SecurePersister.h"
#include "Game/Platform/Android/JavaMethod.h"
#include "Game/Platform/Android/PackageName.h"
#include "Game/Texts/TextDb.h"

namespace game {

namespace {

constexpr char FirstLaunch[] = "analytics_firstlaunch";
constexpr int SurvivalKey = 0;
constexpr char SurvivalName[] = "Survival";
constexpr int Revives = 1;

// The shift keeps Adventure level 0 apart from Survival. The keys are saved with the counts, so
// another shift would assign old counts to the wrong levels.
int GetAdventureKey(int levelId) {
    return levelId + 1;
}

// Reports are in English, whatever the player reads.
const std::string& GetAdventureName(int levelId) {
    return TextDb::GetInstance()->m_english->GetText(TextType::LevelTitle, levelId);
}

// The Java signature is made from the argument types, so their number, order and types must fit
// the Java method. Text has to arrive as std::string: a plain character array would give another
// type.
template <typename... Parameters>
void Send(const char* method, const Parameters&... parameters) {
    const std::string service = PackageName::GetPackageName(PackageId::PlatformPackage, "AnalyticsService");
    JavaMethod<void(Parameters...)>(service, method).Call(parameters...);
}

}  // namespace

Analytics* Analytics::GetInstance() {
    static Analytics instance;
    return &instance;
}

Analytics::Analytics() = default;
Analytics::~Analytics() = default;

void Analytics::Init() {
    // A missing or unreadable value gives 0, and the present moment then becomes the first launch.
    m_firstLaunch = SecurePersister::LoadUserValue<int64_t>(FirstLaunch, 0, [](const std::string& text) {
        int64_t seconds;
        return from_string(seconds, text) ? seconds : 0;
    });
    if (m_firstLaunch == 0) {
        m_firstLaunch = std::time(nullptr);
        // Saved only when it is new, so later starts keep counting from the same moment.
        SecurePersister::SaveUserValue<int64_t>(FirstLaunch, m_firstLaunch, any2string<int64_t>);
    }
    m_storage = std::make_unique<DataStorage>("analytics.cloud");
    // Both collections come from the store and are plain pointers into it; the methods that use
    // them check m_storage first.
    m_levelAnalytics = m_storage->Create<Levels>("level_analytics");
    m_monetizationAnalytics = m_storage->Create<Counters>("monetization_analytics");
    m_storage->LoadLocal();
}

// Full periods of 24 hours, not calendar days: 90000 seconds, or 25 hours, give 1. Needs Init,
// since an unset first launch would count from 1970.
int Analytics::GetDaysFromFirstLaunch() const {
    const double seconds = std::difftime(std::time(nullptr), m_firstLaunch);
    return LimitCount(static_cast<int64_t>(seconds / 3600 / 24));
}

// Flags left from the last level would otherwise go out with the finish of the next one.
void Analytics::ReviveReset() {
    m_reviveOffered = m_crystalReviveChosen = m_crystalReviveUsed = false;
    m_videoReviveOffered = m_videoReviveChosen = m_videoReviveCompleted = false;
}

// The member pointer picks which counter goes up, so starts, successes and failures share this
// code. Before Init nothing is counted, though the callers have sent their event by then.
void Analytics::CountLevel(int key, int LevelAnalytics::*counter) {
    if (!m_storage) return;
    // A level without an entry starts from an empty record. The whole record is read and written
    // back, which keeps the other counters.
    LevelAnalytics counts = m_levelAnalytics->GetValue(key, {});
    counts.*counter = AddCounts(counts.*counter, 1);
    m_levelAnalytics->SaveValue(key, counts, {});
    m_storage->SaveLocal(false);
}

void Analytics::LogStart(int crystals) {
    _LogStart(crystals);
}

void Analytics::LogAdvLevelStart(int completedLevels, int levelId, int totalScore, int experience,
                                 int level) {
    const int key = GetAdventureKey(levelId);
    _LogLevelStart(false, completedLevels, key, GetAdventureName(levelId), totalScore, experience, level);
    CountLevel(key, &LevelAnalytics::starts);
}

// Tutorial runs are counted with the other Survival runs; only the event tells them apart.
void Analytics::LogSurLevelStart(bool tutorial, int completedLevels, int totalScore, int experience,
                                 int level) {
    _LogLevelStart(tutorial, completedLevels, SurvivalKey, SurvivalName, totalScore, experience, level);
    CountLevel(SurvivalKey, &LevelAnalytics::starts);
}

void Analytics::LogAdvLevelFinish(int completedLevels, int levelId, int experience, int totalScore, int level,
                                  int stars) {
    const int key = GetAdventureKey(levelId);
    _LogLevelFinish(false, completedLevels, key, GetAdventureName(levelId), experience, totalScore, level,
                    stars > 0);
    // No stars is a failure, one or more a success; the event above uses the same limit.
    CountLevel(key, stars > 0 ? &LevelAnalytics::successes : &LevelAnalytics::failures);
}

// Survival has no failed run: each finish is sent and counted as a success.
void Analytics::LogSurLevelFinish(bool tutorial, int completedLevels, int experience, int totalScore,
                                  int level) {
    _LogLevelFinish(tutorial, completedLevels, SurvivalKey, SurvivalName, experience, totalScore, level,
                    true);
    CountLevel(SurvivalKey, &LevelAnalytics::successes);
}

void Analytics::LogAd(bool first, bool confirmed, bool success, int fourth, const std::string& network,
                      int sixth, const std::string& currency, int event) {
    _LogAd(first, confirmed, success, fourth, network, sixth, currency, event);
}

void Analytics::LogUpgrade(const std::string& key, int upgradeLevel, int level, int crystals) {
    _LogUpgrade(key, upgradeLevel, level, crystals);
}

void Analytics::LogInventory(const std::string& slot, const std::string& item, int level, int crystals) {
    _LogInventory(slot, item, level, crystals);
}

// Unlike the level events, this one is not sent before Init, because the running count is part of
// it.
void Analytics::LogRevive(int level) {
    if (!m_storage) return;
    // Raised before sending, so the first revive is reported as 1.
    const int count = AddCounts(m_monetizationAnalytics->GetValue(Revives, 0), 1);
    m_monetizationAnalytics->SaveValue(Revives, count, 0);
    m_storage->SaveLocal(false);
    _LogRevive(count, level);
}

void Analytics::LogAchievement(const std::string& key, int level) {
    // The days since the first launch are worked out here, at the moment of the achievement.
    _LogAchievement(key, level, GetDaysFromFirstLaunch());
}

void Analytics::_LogStart(int crystals) {
    Send("LogStart", crystals);
}

void Analytics::_LogLevelStart(bool tutorial, int completedLevels, int key, const std::string& name,
                               int totalScore, int experience, int level) {
    Send("LogLevelStart", tutorial, completedLevels, key, name, totalScore, experience, level);
}

// The six revive flags are not parameters but are read from the members at this moment, so the
// revive flow must have set them before the finish is logged.
void Analytics::_LogLevelFinish(bool tutorial, int completedLevels, int key, const std::string& name,
                                int experience, int totalScore, int level, bool success) {
    // The flags follow the other arguments in the order the Java method expects; all are booleans,
    // so a swap would go unnoticed.
    Send("LogLevelFinish", tutorial, completedLevels, key, name, experience, totalScore, level, success,
         m_reviveOffered, m_crystalReviveChosen, m_crystalReviveUsed, m_videoReviveOffered,
         m_videoReviveChosen, m_videoReviveCompleted);
}

void Analytics::_LogAd(bool first, bool confirmed, bool success, int fourth, const std::string& network,
                       int sixth, const std::string& currency, int event) {
    Send("LogAd", first, confirmed, success, fourth, network, sixth, currency, event);
}

void Analytics::_LogUpgrade(const std::string& key, int upgradeLevel, int level, int crystals) {
    Send("LogUpgrade", key, upgradeLevel, level, crystals);
}

void Analytics::_LogInventory(const std::string& slot, const std::string& item, int level, int crystals) {
    Send("LogInventory", slot, item, level, crystals);
}

void Analytics::_LogRevive(int count, int level) {
    Send("LogRevive", count, level);
}

void Analytics::_LogAchievement(const std::string& key, int level, int days) {
    Send("LogAchievement", key, level, days);
}

}  // namespace game

// The app's class declares these; the game has no remote configuration.
extern "C" {
// Empty, but needed: a native method that Java calls without finding its function throws an
// UnsatisfiedLinkError.
JNIEXPORT void JNICALL Java_tavrelgames_platform_AnalyticsService_AddConfiguration(JNIEnv*, jobject) {}
JNIEXPORT void JNICALL Java_tavrelgames_platform_AnalyticsService_ClearConfiguration(JNIEnv*, jobject) {}
JNIEXPORT void JNICALL Java_tavrelgames_platform_AnalyticsService_CommitConfiguration(JNIEnv*, jobject) {}
// Does nothing with the outcome of an advertisement; that comes through the function of the same
// name in AdsProvider.
JNIEXPORT void JNICALL Java_tavrelgames_platform_AnalyticsService_ConfirmAd(JNIEnv*, jobject) {}
}
