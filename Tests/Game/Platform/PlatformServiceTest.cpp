/*
 * Calls the platform service and the secure store and sets them against a Java side whose values,
 * missing methods and exceptions the tests choose. In the failures tried here a getter gives a
 * plain default or the one passed in, and the game goes on. The language and the reporter are set
 * up by the service itself, when it is put in place and when the main menu loads.
 */
#include "Game/Platform/Android/AndroidPlatformService.h"
#include "Game/Platform/Android/AndroidSecurePersister.h"
#include "Game/Platform/Android/PlatformService.h"
#include "Tests/Game/Platform/JavaSide.h"

namespace game {

class PlatformServiceTest : public JavaSide {
protected:
    // Both must match the paths that the wrappers look up, or Remove and Fail would change nothing
    // for them.
    static constexpr char Activity[] = "ostrevan/veldrith/Veldrith";
    static constexpr char Store[] = "tavrelgames/services/AndroidPersister";

    AndroidPlatformService m_service;
    AndroidSecurePersister m_store;
};

TEST_F(PlatformServiceTest, ClassesLieBesideTheRegisteredOne) {
    const struct {
        const char *registered, *path;
    } cases[] = {{"a/b/C", "a/b/X"}, {"a/b/", "a/b/X"}, {"abc", "abc"}, {"", ""}};
    // The part after the last slash gives way to the class name. Without a slash there is nothing
    // to replace, and the registered text comes back as it is. "2" is the number of UtilsPackage.
    for (const auto& [registered, path] : cases) {
        m_java.CallEntryPoint("SetPackageName", {"2", registered});
        EXPECT_EQ(PackageName::GetPackageName(PackageId::UtilsPackage, "X"), path) << registered;
    }
    EXPECT_EQ(PackageName::GetPackageName(PackageId(17), "X"), "");
}

TEST_F(PlatformServiceTest, TextsFollowTheDevice) {
    const struct {
        const char *language, *country;
        TextLanguage expected;
    } cases[] = {
        {"por", "BRA", TextLanguage::Brazilian},  {"por", "PRT", TextLanguage::Portuguese},
        {"por", "bra", TextLanguage::Portuguese}, {"fre", "CAN", TextLanguage::French},
        {"chi", "", TextLanguage::Chinese},       {"kor", "KOR", TextLanguage::Korean},
        {"RUS", "RUS", TextLanguage::English},    {"fr", "FRA", TextLanguage::English},
        {"", "", TextLanguage::English},
    };
    // Codes have three letters and their case counts: RUS and fr fall back to English. The country
    // matters for por, where BRA gives Brazilian and bra does not.
    for (const auto& [language, country, expected] : cases) {
        m_java.language = language;
        m_java.country = country;
        // The language is chosen when a service is put in place, so each case needs a new one.
        PlatformService::Init(std::make_unique<AndroidPlatformService>());
        EXPECT_EQ(TextDb::GetInstance()->m_current->GetLanguage(), expected) << language << ' ' << country;
    }
    PlatformService::Init(nullptr);
    EXPECT_EQ(PlatformService::m_instance, nullptr);
}

TEST_F(PlatformServiceTest, OnlyTheBestDevicesStandOut) {
    for (const int quality : {0, 1, 2, 3}) {
        m_java.deviceQuality = quality;
        // The result does not simply rise with the quality: 2 gives 11, but 3 gives 9 like 0 and
        // 1.
        EXPECT_EQ(m_service.GetDeviceType(), quality == 2 ? 11 : 9);
    }
}

TEST_F(PlatformServiceTest, WithoutItsMethodsTheGameGoesOnWithDefaults) {
    Remove(Activity);
    Remove(Store);
    EXPECT_FALSE(m_service.IsInternetAvailable());
    EXPECT_EQ(m_service.GetSystemLanguage(), TextLanguage::English);
    EXPECT_EQ(m_service.GetBundleVersion(), "");
    EXPECT_EQ(m_service.GetDeviceType(), 9);
    EXPECT_EQ(m_store.LoadString("key"), "");
    EXPECT_EQ(m_store.LoadInt("key", 7), 7);
    // The result is true although nothing was stored; the log line is the sign of the failure.
    EXPECT_TRUE(m_store.SaveString("key", "value"));
    EXPECT_TRUE(m_store.SaveInt("key", 1));
    EXPECT_EQ(
        TakeLog(),
        Lines({"IsInternetAvailable - WRONG JNI FUNCTION!!!", "GetSystemLanguage - WRONG JNI FUNCTION!!!",
               "GetBundleVersion - WRONG JNI FUNCTION!!!", "GetDeviceType - WRONG JNI FUNCTION!!!",
               "LoadString - WRONG JNI FUNCTION!!!", "LoadInt - WRONG JNI FUNCTION!!!",
               "SaveString - WRONG JNI FUNCTION!!!", "SaveInt - WRONG JNI FUNCTION!!!"}));
}

TEST_F(PlatformServiceTest, AnExceptionInJavaReadsAsTheDefault) {
    Fail(Activity, "isConnectedToInternet", "()Z");
    Fail(Activity, "getBundleVersion", "()Ljava/lang/String;");
    Fail(Store, "loadInt", "(Ljava/lang/String;I)I");
    Fail(Store, "saveString", "(Ljava/lang/String;Ljava/lang/String;)V");
    EXPECT_FALSE(m_service.IsInternetAvailable());
    EXPECT_EQ(m_service.GetBundleVersion(), "");
    EXPECT_EQ(m_store.LoadInt("key", 7), 7);
    // JNI allows few calls while an exception is pending, so it has to be cleared before the load
    // below can work.
    EXPECT_TRUE(m_store.SaveString("key", "value"));
    // The next call works.
    EXPECT_EQ(m_store.LoadString("key"), "");
}

TEST_F(PlatformServiceTest, TheStoreKeepsTextsAndNumbers) {
    // The first character takes four bytes in UTF-8, while JNI's own UTF functions use a modified
    // form with surrogate pairs, so this text puts the conversion to the test both ways.
    m_store.SaveString("name", "\xF0\x9F\x97\xA1 Ж");
    m_store.SaveInt("number", -3);
    EXPECT_EQ(m_store.LoadString("name"), "\xF0\x9F\x97\xA1 Ж");
    EXPECT_EQ(m_store.LoadInt("number", 0), -3);
    EXPECT_EQ(m_store.LoadInt("other", 5), 5);
}

TEST_F(PlatformServiceTest, ReportsBeginWithTheMainMenu) {
    m_service.OnMainMenuLoading();
    IAchievements* reporter = ReportingController::GetInstance()->GetAchievements();
    EXPECT_NE(reporter, nullptr);
    m_service.OnMainMenuLoading();
    // Loading the menu a second time keeps the reporter but still tells Java.
    EXPECT_EQ(ReportingController::GetInstance()->GetAchievements(), reporter);
    EXPECT_EQ(TakeCalls(), Lines({"sendOnMainMenuLoading", "sendOnMainMenuLoading"}));
}

TEST_F(PlatformServiceTest, ExceptionsAreReportedWithTheirPlace) {
    m_service.LogException(std::runtime_error("no data"), "Loading quests", "Load", 47);
    EXPECT_EQ(TakeCalls(), Lines({"LogException no data Loading quests Load 47"}));
}

}  // namespace game
