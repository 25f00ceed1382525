/*
 * Exercises DataStorage and its DataCollection members, which keep key and value pairs in one JSON
 * file. A collection has to be created under its section name before LoadLocal() or Set(), since
 * only known sections are filled. SaveValue() raises a save flag and a report flag in the
 * collection; SaveLocal() writes when there is something to save, and the report flag is stored in
 * the file as "rep". The tests cover this cycle, the conversion of odd keys and values, failures
 * while reading or writing, and GameSettings as a real user of the storage.
 */
#include <cmath>

#include "Game/Data/DataStorage.h"
#include "Game/Data/GameProgress.h"
#include "Game/Data/GameSettings.h"
#include "Game/Platform/Android/PlatformService.h"
#include "Tests/Game/Data/SaveFolder.h"

namespace game {

namespace {

using DataStorageTest = SaveFolder;
using Numbers = DataCollection<int, int, IntegerConvertor<int, -7, -8>>;
using Levels = DataCollection<int, LevelProgress, GameProgress::LevelConvertor>;
using Times = DataCollection<int, unsigned long, ULongConvertor<int, 0, 0>>;

// Keeps each logged exception as "context|function|line|text"; the other methods do nothing or
// return constants.
struct ExceptionLog : IPlatformService {
    void OpenWebSite(const std::string&) override {}
    bool IsInternetAvailable() override { return false; }
    void AppiraterAppLaunched(bool) override {}
    void AppiraterUserDidSignificantEvent(bool) override {}
    void OnMainMenuLoading() override {}
    void Log(const std::string&) override {}
    TextLanguage GetSystemLanguage() override { return TextLanguage::English; }
    std::string GetBundleVersion() override { return ""; }
    int GetDeviceType() override { return 9; }
    void ExitApp() override {}
    void ShowMarketplace() override {}
    void LogException(const std::exception& exception, const std::string& context,
                      const std::string& function, int line) override {
        lines.push_back(context + "|" + function + "|" + std::to_string(line) + "|" + exception.what());
    }
    std::vector<std::string> lines;
};

// Throws what it is given when it is loaded.
template <typename T>
class Faulty : public Numbers {
public:
    Faulty(const std::string& name, T fault) : Numbers(name), m_fault(fault) {}
    // Ignores the JSON. The type of the fault decides which handler in LoadLocal() catches it.
    void Load(const JsonValue&) override { throw m_fault; }

private:
    T m_fault;
};

}  // namespace

TEST_F(DataStorageTest, SettingsReadAFileMadeByHandAndWriteTheSameOne) {
    const std::string file = File(R"({"settings_float_values":{"a":{"MusicVolume":"0.5"},"rep":true},)"
                                  R"("settings_int_values":{"a":{"SoundEnabled":"0"},"rep":true}})");
    Write("settings.cloud", file);
    GameSettings settings;
    settings.Init();
    EXPECT_FALSE(settings.IsOn(GameSettings::SoundEnabled));
    EXPECT_EQ(settings.GetMusicVolume(), 0.5f);
    EXPECT_TRUE(settings.IsOn(GameSettings::Tutorial));

    // With the file gone, its return proves that the next setter wrote it.
    std::filesystem::remove(m_path + "settings.cloud");
    settings.SetMusicEnabled(true);  // the default: nothing changes, but there is still something to report
    EXPECT_EQ(Read("settings.cloud"), file);

    // Both values are now the defaults, and defaults are not stored, so both sections end up
    // empty.
    settings.SetSoundEnabled(true);
    settings.SetMusicVolume(1);
    EXPECT_EQ(ReadJson("settings.cloud"),
              R"({"settings_float_values":{"a":{},"rep":true},"settings_int_values":{"a":{},"rep":true}})");
}

TEST_F(DataStorageTest, ValuesMoveTheFlags) {
    // The third argument of SaveValue() is the default. A value equal to it is not kept, and
    // storing it over another value erases the entry. The result tells whether the collection
    // needs saving, not whether this call changed something.
    Numbers numbers("numbers");
    auto flags = [&numbers] {
        // The first digit is the save flag, the second the report flag.
        return std::to_string(numbers.NeedSave()) + std::to_string(numbers.NeedReport());
    };
    EXPECT_FALSE(numbers.SaveValue(1, 0, 0));
    EXPECT_EQ(flags(), "00");
    EXPECT_TRUE(numbers.SaveValue(1, 5, 0));
    EXPECT_TRUE(numbers.SaveValue(1, 5, 0)) << "not saved in between";
    EXPECT_EQ(flags(), "11");
    numbers.Saved();
    EXPECT_EQ(flags(), "01");
    EXPECT_FALSE(numbers.SaveValue(1, 5, 0));
    EXPECT_EQ(flags(), "00") << "unchanged since it was saved: nothing to report";
    // Unlike SaveValue() with the default, this removes the entry without raising a flag.
    numbers.ResetValue(1);
    EXPECT_EQ(flags(), "00");
    EXPECT_EQ(numbers.GetValue(1, 9), 9);
    numbers.SaveValue(2, 5, 0);
    numbers.Saved();
    numbers.Reported();
    EXPECT_TRUE(numbers.SaveValue(2, 0, 0)) << "erased";
    EXPECT_EQ(flags(), "11");
}

TEST_F(DataStorageTest, KeysAreWrittenInNumericOrderAndLoadsMerge) {
    DataStorage storage("some.cloud");
    auto* numbers = storage.Create<Numbers>("numbers");
    EXPECT_EQ(storage.Create<Numbers>("numbers"), nullptr);
    EXPECT_TRUE(storage.SaveLocal(false));
    EXPECT_FALSE(Exists("some.cloud")) << "nothing to save";
    // Sorted as text, "10" would come before "9"; the keys are given out of order to show that
    // numbers are compared.
    for (int key : {10, -1, 9}) numbers->SaveValue(key, key * 2, 0);
    EXPECT_TRUE(storage.SaveLocal(false));
    EXPECT_EQ(ReadJson("some.cloud"), R"({"numbers":{"a":{"-1":"-2","9":"18","10":"20"},"rep":true}})");

    // Leading spaces and trailing letters are skipped, so " 11x" is key 11 and " 7up" is 7. The
    // key "x" becomes -7, while "x" and 99999999999, which does not fit an int, become the value
    // -8. Keys -1 and 10 are not in the file and keep their values, and without "rep" there is
    // nothing left to report.
    Write("some.cloud",
          File(R"({"numbers":{"a":{"9":" 7up"," 11x":"1","x":"2","12":"x","13":"99999999999"}}})"));
    storage.LoadLocal();
    const std::map<int, int> expected = {{-7, 2}, {-1, -2}, {9, 7}, {10, 20}, {11, 1}, {12, -8}, {13, -8}};
    EXPECT_EQ(numbers->GetValues(), expected);
    EXPECT_FALSE(numbers->NeedReport());
}

TEST_F(DataStorageTest, AFailedSaveIsTriedAgain) {
    DataStorage storage("some.cloud");
    auto* numbers = storage.Create<Numbers>("numbers");
    numbers->SaveValue(1, 1, 0);
    // Clears the report flag, so that only the save flag can cause the second attempt.
    numbers->Reported();
    engine::Files::getInstance().setWritablePath(m_path + "missing/");
    // Removed after the path is set, so the write finds no folder. The failed save has to leave
    // the save flag up, or the value would never reach the disk.
    std::filesystem::remove(m_path + "missing");
    EXPECT_FALSE(storage.SaveLocal(false));
    EXPECT_TRUE(numbers->NeedSave());
    engine::Files::getInstance().setWritablePath(m_path);
    EXPECT_TRUE(storage.SaveLocal(false));
    EXPECT_TRUE(Exists("some.cloud"));
}

TEST_F(DataStorageTest, JsonOfTheWrongShapeIsLeftOut) {
    const char* texts[] = {
        "",
        "null",
        "[1,2]",
        "7",
        R"("text")",
        R"({"levels":7,"times":[1],"numbers":"x"})",
        R"({"levels":{"a":7,"rep":1},"times":{"a":[[]]},"numbers":{"a":null}})",
        R"({"numbers":{"a":{"1":"1"})",
    };
    for (const char* text : texts) {
        Write("some.cloud", File(text));
        DataStorage storage("some.cloud");
        auto* levels = storage.Create<Levels>("levels");
        auto* numbers = storage.Create<Numbers>("numbers");
        storage.Create<Times>("times");
        storage.LoadLocal();
        EXPECT_TRUE(levels->GetValues().empty()) << text;
        EXPECT_TRUE(numbers->GetValues().empty()) << text;
        EXPECT_FALSE(storage.NeedReport()) << text;
    }
    // Level 0 is not an object, and in level 1 the text, the huge numbers and the negative
    // fraction are each replaced by the default, while quest 15 is limited to 7. Level 2 shows
    // that -1 is a valid score.
    Write("some.cloud",
          File(R"({"levels":{"a":{"0":3,"1":{"state":"2","score":1e99,"time":1e99,"threshold":-1.5,
        "quest":15},"2":{"state":2,"score":-1,"time":48.5,"threshold":100}}},"times":{"a":{"1":5,"2":"-1"}}})"));
    DataStorage storage("some.cloud");
    auto* levels = storage.Create<Levels>("levels");
    auto* times = storage.Create<Times>("times");
    storage.LoadLocal();
    LevelProgress expected;
    // The fallback has state 1, so getting the default proves that the entry exists and is not
    // merely absent.
    EXPECT_EQ(levels->GetValue(0, LevelProgress{.state = 1}), expected);
    expected.quest = 7;
    EXPECT_EQ(levels->GetValue(1, {}), expected);
    EXPECT_EQ(levels->GetValue(2, {}),
              (LevelProgress{.state = 2, .score = -1, .time = 48.5f, .threshold = 100}));
    // Values are expected as text, so the plain number 5 gives 0; "-1" wraps round to the largest
    // unsigned long.
    EXPECT_EQ(times->GetValue(1, 7), 0u);
    EXPECT_EQ(times->GetValue(2, 7), ~0ul);
}

// Passes when both loads return. The first text is never closed; the second is well formed but a
// million arrays deep, and the collection is created so that its section is looked up as well.
TEST_F(DataStorageTest, DeepNestingDoesNotEndTheProcess) {
    Write("some.cloud", File(std::string(4000000, '[')));
    DataStorage storage("some.cloud");
    storage.LoadLocal();
    Write("some.cloud", File("{\"numbers\":" + std::string(1000000, '[') + std::string(1000000, ']') + "}"));
    storage.Create<Numbers>("numbers");
    storage.LoadLocal();
}

TEST_F(DataStorageTest, ANumberThatIsNotFiniteIsSavedAsZero) {
    DataStorage storage("some.cloud");
    auto* levels = storage.Create<Levels>("levels");
    levels->SaveValue(
        0, LevelProgress{.state = 2, .score = 1520, .time = 48.5f, .threshold = 100, .quest = 7}, {});
    // JSON has no way to write NaN, so the time becomes 0.0 and the rest of the entry is kept.
    levels->SaveValue(1, LevelProgress{.state = 3, .time = NAN}, {});
    EXPECT_TRUE(storage.SaveLocal(false));
    EXPECT_EQ(ReadJson("some.cloud"),
              R"({"levels":{"a":{"0":{"state":2,"score":1520,"time":48.5,"threshold":100,"quest":7},)"
              R"("1":{"state":3,"score":0,"time":0.0,"threshold":0,"quest":0}},"rep":true}})");
}

TEST_F(DataStorageTest, FailuresWhileLoadingAreReportedAndTheRestIsLoaded) {
    Write("some.cloud", File(R"({"a":{},"b":{},"c":{"a":{"1":"1"}}})"));
    auto service = std::make_unique<ExceptionLog>();
    // Taken before the move; the object then belongs to m_instance, so the reference is valid only
    // until the reset at the end.
    ExceptionLog& log = *service;
    PlatformService::m_instance = std::move(service);
    DataStorage storage("some.cloud");
    storage.AddCollection(std::make_unique<Faulty<const char*>>("a", "broken"));
    storage.AddCollection(std::make_unique<Faulty<int>>("b", 1));
    auto* numbers = storage.Create<Numbers>("c");
    storage.LoadLocal();
    EXPECT_EQ(numbers->GetValue(1, 0), 1);
    ASSERT_EQ(log.lines.size(), 2u);
    // The line and the text come from the handler, and the two faults reach different ones. For
    // the int only the beginning is compared, as it carries no message of its own.
    EXPECT_EQ(log.lines[0], "Loading collection: a|DataStorage::LoadLocal|43|broken");
    EXPECT_EQ(log.lines[1].find("Loading collection: b|DataStorage::LoadLocal|47|"), 0u);
    PlatformService::m_instance.reset();
}

TEST_F(DataStorageTest, SetReplacesTheValuesAndStampsTheFile) {
    DataStorage storage("some.cloud");
    auto* numbers = storage.Create<Numbers>("numbers");
    auto* others = storage.Create<Numbers>("others");
    numbers->SaveValue(1, 1, 0);
    others->SaveValue(1, 1, 0);
    JsonDocument document;
    document.Parse(R"({"numbers":{"a":{"2":"5"},"rep":true},"others":7})");
    // Set() drops the old entry 1, where LoadLocal() would have merged. A section that is not an
    // object leaves its collection as it was, and the report flag is down even though the document
    // says "rep":true.
    storage.Set(document);
    EXPECT_EQ(numbers->GetValues(), (std::map<int, int>{{2, 5}}));
    EXPECT_EQ(others->GetValues(), (std::map<int, int>{{1, 1}}));
    EXPECT_FALSE(storage.NeedReport());
    // The file exists without a call to SaveLocal(), so Set() writes it itself.
    EXPECT_EQ(Read("some.cloud").substr(0, 4), Length(2)) << "the text and the time stamp";
}

}  // namespace game
