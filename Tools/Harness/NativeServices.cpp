/*
 * Answers the game's calls to Java and calls the game's native entry points in turn. Install reads
 * the store and registers the methods with engine::NativeVm, each wrapped by Define so that a call
 * is written down before it is answered. The other way round, CallEntryPoint finds an exported
 * function by its JNI name and converts words to the parameters it takes. Saved texts and numbers
 * live in two maps, which are written to the store file as JSON after each change. Install has to
 * run before the game asks Java for anything.
 */
#include "Tools/Harness/NativeServices.h"

#include <dlfcn.h>
#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <charconv>
#include <fstream>
#include <iterator>
#include <stdexcept>

#include "Engine/App/Director.h"

namespace game {

namespace {

// Paths are written with slashes, as FindClass gets them. The VM compares them exactly, so a path
// that differs from the game's in one letter is an unknown class.
constexpr const char* Activity = "ostrevan/veldrith/Veldrith";
constexpr const char* Persister = "tavrelgames/services/AndroidPersister";
constexpr const char* Advertisements = "tavrelgames/services/AndroidAppodeal";
constexpr const char* ExceptionReports = "tavrelgames/services/AnalyticsService";
constexpr const char* Common = "tavrelgames/utils/Common";
constexpr const char* Achievements = "tavrelgames/platform/AchievementsService";
constexpr const char* Events = "tavrelgames/platform/AnalyticsService";

// Methods that only get written down.
constexpr struct {
    // Name and signature together are the key by which the VM finds a method, and the signature
    // also tells it how to read the arguments: "(I)V" takes one int and returns nothing.
    const char *classPath, *method, *signature;
} Reports[] = {
    {Activity, "sendOnMainMenuLoading", "()V"},
    {Persister, "beginBatch", "()V"},
    {Persister, "endBatch", "()V"},
    {Advertisements, "ShowAd", "(I)V"},
    {Advertisements, "initAds", "()V"},
    {ExceptionReports, "LogException", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;I)V"},
    {Achievements, "SubmitAchievement", "(Ljava/lang/String;I)V"},
    {Achievements, "DownloadAchievements", "()V"},
    {Achievements, "ShowAchievements", "()V"},
    {Achievements, "SubmitScore", "(Ljava/lang/String;ILjava/lang/String;)V"},
    {Achievements, "LoadLeaderboards", "()V"},
    {Achievements, "ShowLeaderboards", "()V"},
    {Events, "LogStart", "(I)V"},
    {Events, "LogLevelStart", "(ZIILjava/lang/String;III)V"},
    {Events, "LogLevelFinish", "(ZIILjava/lang/String;IIIZZZZZZZ)V"},
    {Events, "LogAd", "(ZZZILjava/lang/String;ILjava/lang/String;I)V"},
    {Events, "LogUpgrade", "(Ljava/lang/String;III)V"},
    {Events, "LogInventory", "(Ljava/lang/String;Ljava/lang/String;II)V"},
    {Events, "LogRevive", "(II)V"},
    {Events, "LogAchievement", "(Ljava/lang/String;II)V"},
};

// What Java calls. Parameters: Z truth, I number, T text.
constexpr struct {
    // The class name has underscores because it becomes part of the exported symbol. Parameters
    // holds one letter per argument, so its length is the number of arguments.
    const char *className, *method, *parameters;
} EntryPoints[] = {
    {"tavrelgames_utils_PackageName", "SetPackageName", "IT"},
    {"ostrevan_veldrith_Veldrith", "OnResumeApp", ""},
    {"tavrelgames_services_GamepadController", "Up", ""},
    {"tavrelgames_services_GamepadController", "Down", ""},
    {"tavrelgames_services_GamepadController", "Left", ""},
    {"tavrelgames_services_GamepadController", "Right", ""},
    {"tavrelgames_services_GamepadController", "X", ""},
    {"tavrelgames_services_GamepadController", "Y", ""},
    {"tavrelgames_services_GamepadController", "YRelease", ""},
    {"tavrelgames_services_GamepadController", "Start", ""},
    {"tavrelgames_services_GamepadController", "Menu", ""},
    {"tavrelgames_services_GamepadController", "Select", ""},
    {"tavrelgames_services_GamepadController", "A", ""},
    {"tavrelgames_services_GamepadController", "B", ""},
    {"tavrelgames_services_GamepadController", "Center", ""},
    {"tavrelgames_services_AndroidAppodeal", "ConfirmAd", "IZ"},
    {"tavrelgames_platform_AchievementsService", "AchievementSet", "TZI"},
    {"tavrelgames_platform_AchievementsService", "AchievementComplete", ""},
    {"tavrelgames_platform_AchievementsService", "LeadeboardAdd", "IITZ"},
    {"tavrelgames_platform_AchievementsService", "LeadeboardComplete", ""},
    {"tavrelgames_platform_AchievementsService", "LeadeboardFailed", ""},
    {"tavrelgames_platform_AnalyticsService", "AddConfiguration", ""},
    {"tavrelgames_platform_AnalyticsService", "ClearConfiguration", ""},
    {"tavrelgames_platform_AnalyticsService", "CommitConfiguration", ""},
    {"tavrelgames_platform_AnalyticsService", "ConfirmAd", ""},
};

// The whole text has to be a number that fits an int. "12" passes; "12x", "+5", " 5", an empty
// text and 3000000000 are refused.
int ParseNumber(const std::string& text) {
    int number = 0;
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || stop != end) throw std::invalid_argument("\"" + text + "\" is no number");
    return number;
}

// Only these four spellings count. "True" or "yes" throws instead of silently becoming false.
jboolean ParseTruth(const std::string& text) {
    if (text == "true" || text == "1") return JNI_TRUE;
    if (text == "false" || text == "0") return JNI_FALSE;
    throw std::invalid_argument("\"" + text + "\" is neither true nor false");
}

// A Java text for the time of one call.
class CallText {
public:
    // makeText creates a reference that its caller has to delete. As a temporary in a call's
    // arguments this object lives until the whole call has returned, so the native function can
    // use the text throughout.
    explicit CallText(const std::string& text) : m_text(engine::NativeVm::getInstance().makeText(text)) {}
    ~CallText() { engine::NativeVm::getInstance().getEnv()->DeleteLocalRef(m_text); }
    // A copy would delete the same reference a second time.
    CallText(const CallText&) = delete;
    CallText& operator=(const CallText&) = delete;
    operator jstring() const { return m_text; }

private:
    jstring m_text;
};

// The parameter types have to be named, as in Call<jint, jstring>: that makes a CallText convert
// to jstring, where deduction would pass the CallText itself.
template <class... Parameters>
void Call(void* function, Parameters... parameters) {
    using Function = void (*)(JNIEnv*, jclass, Parameters...);
    // The cast checks nothing, so the types have to match the function's real signature.
    // Environment and class come first, as in every static native method; the class is null here.
    reinterpret_cast<Function>(function)(engine::NativeVm::getInstance().getEnv(), nullptr, parameters...);
}

}  // namespace

// Never deleted, because the answers registered with the VM hold a pointer to it and may still be
// called while the program shuts down.
NativeServices& NativeServices::getInstance() {
    static auto* services = new NativeServices();
    return *services;
}

void NativeServices::Define(const char* classPath, const char* method, const char* signature,
                            std::function<Value(const Arguments&)> answer) {
    // Keeps the pointer to the method's name, not a copy, so the name has to live as long as the
    // definition. The callers here pass literals.
    const auto record = [this, method, answer = std::move(answer)](const Arguments& arguments) -> Value {
        std::string call = method;
        for (const Value& argument : arguments) call += " " + engine::toText(argument);
        // Written down before the answer runs, so a call whose answer throws is on the list too.
        // ShowAd with 3 becomes "ShowAd 3".
        m_calls.push_back(std::move(call));
        // Without an answer the result is an empty Value, which the VM hands to the game as false,
        // 0 or null, depending on the kind of call.
        return answer ? answer(arguments) : Value();
    };
    engine::NativeVm::getInstance().define(classPath, method, signature, record);
}

void NativeServices::Install(const std::string& storeFile) {
    m_storeFile = storeFile;
    // Comes first, so that the earliest loadString and loadInt already find what was saved.
    Load();

    for (const auto& report : Reports) Define(report.classPath, report.method, report.signature, nullptr);
    const auto answer = [this](const char* classPath, const char* method, const char* signature, auto value) {
        // The value is fetched anew at each call, so a test can change a field such as isOnline
        // after Install and the game sees it the next time it asks.
        Define(classPath, method, signature, [value](const Arguments&) -> Value { return value(); });
    };
    answer(Activity, "isConnectedToInternet", "()Z", [this] { return isOnline; });
    answer(Activity, "getEnvironmentLang", "()Ljava/lang/String;", [this] { return language; });
    answer(Activity, "getEnvironmentCountry", "()Ljava/lang/String;", [this] { return country; });
    answer(Activity, "getBundleVersion", "()Ljava/lang/String;", [this] { return version; });
    answer(Activity, "getDeviceQuality", "()I", [this] { return deviceQuality; });
    answer(Advertisements, "IsAdAvailable", "()Z", [this] { return isVideoAvailable; });
    answer(Advertisements, "IsInterstitialAdAvailable", "()Z", [] { return false; });
    answer(Common, "validDevice", "()Z", [] { return true; });
    Define(Activity, "CloseApplication", "()V", [](const Arguments&) -> Value {
        engine::Director::getInstance().end();
        return {};
    });

    Define(Persister, "loadString", "(Ljava/lang/String;)Ljava/lang/String;",
           [this](const Arguments& arguments) -> Value {
               const auto found = m_texts.find(std::get<std::string>(arguments[0]));
               // An unknown key gives an empty text, not null.
               return found == m_texts.end() ? std::string() : found->second;
           });
    Define(Persister, "saveString", "(Ljava/lang/String;Ljava/lang/String;)V",
           [this](const Arguments& arguments) -> Value {
               m_texts[std::get<std::string>(arguments[0])] = std::get<std::string>(arguments[1]);
               // The file is rewritten at every single save, also between beginBatch and endBatch,
               // which are only written down. What was saved is thus on disk even if the process
               // is killed later.
               Save();
               return {};
           });
    Define(Persister, "loadInt", "(Ljava/lang/String;I)I", [this](const Arguments& arguments) -> Value {
        const auto found = m_numbers.find(std::get<std::string>(arguments[0]));
        // The second argument is the game's own default for a key that isn't stored.
        return found == m_numbers.end() ? arguments[1] : found->second;
    });
    Define(Persister, "saveInt", "(Ljava/lang/String;I)V", [this](const Arguments& arguments) -> Value {
        m_numbers[std::get<std::string>(arguments[0])] = std::get<int>(arguments[1]);
        Save();
        return {};
    });

    // Makes the VM known to the engine's Jni, through which the game reaches Java. It has to
    // happen before the entry points below run game code.
    engine::NativeVm::getInstance().install();
    const char* paths[] = {Activity, Persister, Common, Achievements};
    // The number that goes with a path is its place in the array, so Persister is 1. Another order
    // would tell the game something else.
    for (int id = 0; id < 4; ++id) CallEntryPoint("SetPackageName", {std::to_string(id), paths[id]});
}

void NativeServices::CallEntryPoint(const std::string& method, const std::vector<std::string>& arguments) {
    // Splits at the last dot: "AnalyticsService.ConfirmAd" becomes the class "AnalyticsService"
    // and the method "ConfirmAd".
    const size_t dot = method.rfind('.');
    const std::string className = dot == std::string::npos ? "" : method.substr(0, dot);
    const std::string name = dot == std::string::npos ? method : method.substr(dot + 1);
    for (const auto& entry : EntryPoints) {
        // The end of the class name is enough, and an empty one fits every class; the first
        // fitting row wins. Plain "ConfirmAd" is therefore the one of AndroidAppodeal with two
        // arguments, and the one without arguments needs its class in front.
        if (name != entry.method || !std::string(entry.className).ends_with(className)) continue;
        const std::string parameters = entry.parameters;
        // Everything below indexes the arguments by the letters of the row, so the count has to be
        // right first.
        if (arguments.size() != parameters.size()) {
            throw std::invalid_argument(name + " takes " + std::to_string(parameters.size()) + " arguments");
        }
        // By name, as a virtual machine finds them.
        void* function =
            dlsym(RTLD_DEFAULT, ("Java_" + std::string(entry.className) + "_" + entry.method).c_str());
        // dlsym only sees symbols that are exported dynamically; a function that is merely linked
        // in isn't found.
        if (!function) throw std::invalid_argument("the library doesn't export " + name);
        if (parameters.empty()) {
            Call(function);
        } else if (parameters == "IT") {
            Call<jint, jstring>(function, ParseNumber(arguments[0]), CallText(arguments[1]));
        } else if (parameters == "IZ") {
            Call<jint, jboolean>(function, ParseNumber(arguments[0]), ParseTruth(arguments[1]));
        } else if (parameters == "TZI") {
            Call<jstring, jboolean, jint>(function, CallText(arguments[0]), ParseTruth(arguments[1]),
                                          ParseNumber(arguments[2]));
        } else {
            // Takes whatever is left, which in the table is only "IITZ". A row with a new
            // combination of letters needs its own branch, or it would be called with these four.
            Call<jint, jint, jstring, jboolean>(function, ParseNumber(arguments[0]),
                                                ParseNumber(arguments[1]), CallText(arguments[2]),
                                                ParseTruth(arguments[3]));
        }
        return;
    }
    throw std::invalid_argument("there is no entry point " + method);
}

void NativeServices::Load() {
    // Emptied first, so that a second Install with another file doesn't mix two stores.
    m_texts.clear();
    m_numbers.clear();
    std::ifstream file(m_storeFile, std::ios::binary);
    const std::string content((std::istreambuf_iterator<char>(file)), {});
    rapidjson::Document document;
    // A file that is missing, empty or broken leaves the store empty, as at a first start.
    if (document.Parse(content.c_str()).HasParseError() || !document.IsObject()) return;
    for (const auto& entry : document.GetObject()) {
        // The JSON type decides the map: "5" in quotes is a text, a bare 5 a number. Values of
        // other types are dropped.
        if (entry.value.IsString()) m_texts[entry.name.GetString()] = entry.value.GetString();
        if (entry.value.IsInt()) m_numbers[entry.name.GetString()] = entry.value.GetInt();
    }
}

void NativeServices::Save() const {
    // Without a file name the store lasts only as long as the process.
    if (m_storeFile.empty()) return;
    rapidjson::StringBuffer buffer;
    rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
    writer.StartObject();
    for (const auto& [key, text] : m_texts) {
        writer.Key(key.c_str());
        writer.String(text.c_str());
    }
    // A key may be both a text and a number. It then stands twice in the object, and Load puts
    // each value back into its own map because it goes through all entries.
    for (const auto& [key, number] : m_numbers) {
        writer.Key(key.c_str());
        writer.Int(number);
    }
    writer.EndObject();
    // Opening empties the old file, and the temporary stream closes it at the end of this
    // statement.
    std::ofstream(m_storeFile, std::ios::binary) << buffer.GetString();
}

}  // namespace game
