/*
 * Asks static Java methods, looked up anew for each call, about the network, language, country,
 * version and device quality. A method that is missing or throws ends in a fixed fallback, so
 * callers get a plain value and no error. Loading the main menu also installs the achievement and
 * score reporters. The Java side must have registered its class paths in PackageName first, or the
 * lookups fail.
 */
#include "Game/Platform/Android/AndroidPlatformService.h"

#include "Game/Platform/Android/AndroidAchievements.h"
#include "Game/Platform/Android/JavaMethod.h"
#include "Game/Platform/Android/PackageName.h"
#include "Game/Platform/Android/ReportingController.h"

namespace game {

namespace {

// ISO 639-2. Some languages have two codes, one of them from the English name.
constexpr struct {
    // Three lower-case letters, compared exactly with Java's answer.
    const char* code;
    TextLanguage language;
} Languages[] = {
    {"ces", TextLanguage::Czech},    {"cze", TextLanguage::Czech},   {"deu", TextLanguage::German},
    {"ger", TextLanguage::German},   {"fra", TextLanguage::French},  {"fre", TextLanguage::French},
    {"ita", TextLanguage::Italian},  {"nld", TextLanguage::Dutch},   {"dut", TextLanguage::Dutch},
    {"zho", TextLanguage::Chinese},  {"chi", TextLanguage::Chinese}, {"kor", TextLanguage::Korean},
    {"jpn", TextLanguage::Japanese}, {"rus", TextLanguage::Russian}, {"por", TextLanguage::Portuguese},
    {"spa", TextLanguage::Spanish},  {"tur", TextLanguage::Turkish},
};

constexpr int BestQuality = 2;
constexpr int BestDevice = 11, OtherDevice = 9;

}  // namespace

bool AndroidPlatformService::IsInternetAvailable() {
    return JavaMethod<bool()>(PackageName::GetActivity(), "isConnectedToInternet", "IsInternetAvailable")
        .Call()
        .value_or(false);
}

void AndroidPlatformService::OnMainMenuLoading() {
    // Static because ReportingController keeps bare pointers to it. One object serves as both
    // reporters, and a later main menu installs the same one again, with its pending request
    // intact.
    static AndroidAchievements achievements;
    // Comes before the Java call, so whatever Java does in answer finds the reporters in place.
    ReportingController::GetInstance()->Init(&achievements, &achievements);
    JavaMethod<void()>(PackageName::GetActivity(), "sendOnMainMenuLoading", "OnMainMenuLoading").Call();
}

TextLanguage AndroidPlatformService::GetSystemLanguage() {
    const JavaMethod<std::string()> getLanguage(PackageName::GetActivity(), "getEnvironmentLang",
                                                "GetSystemLanguage");
    if (!getLanguage.IsFound()) return TextLanguage::English;
    const std::string code = getLanguage.Call().value_or("");
    const std::string country = GetCountryCode();
    engine::log("Language code: %s, country: %s", code.c_str(), country.c_str());
    // Has to come before the table, whose "por" row would give Portuguese: "por" with "BRA" ends
    // here, "por" with any other country goes on to that row.
    if (code == "por" && country == "BRA") return TextLanguage::Brazilian;
    for (const auto& entry : Languages) {
        if (code == entry.code) return entry.language;
    }
    // Also the way out for English itself, which has no row.
    return TextLanguage::English;
}

std::string AndroidPlatformService::GetCountryCode() const {
    return JavaMethod<std::string()>(PackageName::GetActivity(), "getEnvironmentCountry", "GetCountryCode")
        .Call()
        .value_or("");
}

std::string AndroidPlatformService::GetBundleVersion() {
    return JavaMethod<std::string()>(PackageName::GetActivity(), "getBundleVersion", "GetBundleVersion")
        .Call()
        .value_or("");
}

int AndroidPlatformService::GetDeviceType() {
    const JavaMethod<int()> getQuality(PackageName::GetActivity(), "getDeviceQuality", "GetDeviceType");
    // Call returns an optional, and an empty one equals no number. A failed call therefore gives
    // 9, like every quality other than 2.
    return getQuality.Call() == BestQuality ? BestDevice : OtherDevice;
}

void AndroidPlatformService::ExitApp() {
    JavaMethod<void()>(PackageName::GetActivity(), "CloseApplication", "ExitApp").Call();
}

void AndroidPlatformService::LogException(const std::exception& exception, const std::string& context,
                                          const std::string& function, int line) {
    const std::string service = PackageName::GetPackageName(PackageId::ServicesPackage, "AnalyticsService");
    // The parameter types make the Java signature, here three strings and an int:
    // (Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;I)V. Changing one needs the same
    // change in Java.
    JavaMethod<void(std::string, std::string, std::string, int)>(service, "LogException", "LogException")
        .Call(exception.what(), context, function, line);
}

}  // namespace game

// The name spells out package, class and method, by which the Java runtime finds it.
extern "C" JNIEXPORT void JNICALL Java_ostrevan_veldrith_Veldrith_OnResumeApp(JNIEnv*, jobject) {}
