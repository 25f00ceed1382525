/*
 * Lets the player program run through real maps and levels and judges it by its report. The helper
 * play starts it from a shell and returns its exit code and output, in which the tests look for
 * words such as "arrived", or " at trial" where he was hurt. The map paths are relative, so the
 * project's root has to be the working directory.
 */
#include <gtest/gtest.h>
#include <sys/wait.h>

#include <cstdio>
#include <filesystem>
#include <string>

namespace {

struct Result {
    int code;
    std::string output;

    bool says(const std::string& text) const { return output.find(text) != std::string::npos; }
};

// Runs the program behind Tools/player, which lies beside the tests.
Result play(const std::string& options) {
    const std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    const std::string line = "'" + (folder / "player").string() + "' --assets '" +
                             (folder / "assets").string() + "' " + options + " 2>/dev/null";
    FILE* pipe = popen(line.c_str(), "r");
    std::string output;
    for (int c; (c = std::fgetc(pipe)) != EOF;) output += static_cast<char>(c);
    // The output is read to its end first, because closing the pipe earlier could stop the program
    // while it still writes.
    return {WEXITSTATUS(pclose(pipe)), output};
}

std::string onMaps(std::initializer_list<const char*> names) {
    // Names are joined by commas, and the last comma becomes the space before the next option: two
    // names a and b give "--map Assets/tilesets/a.tmx,Assets/tilesets/b.tmx ".
    std::string option = "--map ";
    for (const char* name : names) option += std::string("Assets/tilesets/") + name + ".tmx,";
    option.back() = ' ';
    return option;
}

}  // namespace

// His notion of jumps and traps is written down apart from the game's: this tells when the two drift apart.
TEST(PlayerTest, PassesGapsRoofsAndMovingTrapsUnhurt) {
    const Result run =
        play(onMaps({"complex/chasm", "complex/crawlway", "complex/three_rams", "complex/mill_wheel",
                     "complex/shuttle_saw", "complex/great_wheel", "complex/stone_at_the_heels"}) +
             "--hero 800/90");
    EXPECT_EQ(run.code, 0);
    EXPECT_TRUE(run.says("arrived")) << run.output;
    EXPECT_FALSE(run.says(" at trial")) << run.output;
}

TEST(PlayerTest, AvoidsWhatLiesInWaitOrComesFlying) {
    const Result run =
        play(onMaps({"forest/poachers_path", "adventure/L11_hidden_spears", "complex/spear_hedge",
                     "complex/saw_overhead", "complex/swinging_log", "complex/arrow_plate"}) +
             "--hero 800/90");
    EXPECT_TRUE(run.says("arrived")) << run.output;
    EXPECT_FALSE(run.says(" at trial")) << run.output;
}

TEST(PlayerTest, BeatsEachBossWithWhatAPlayerOwnsByThen) {
    // The text asks for the kill and, right after it, the arrival, so getting past a living boss
    // is not enough.
    for (const char* fight : {"L09.xml --hero 440/47", "L19.xml --hero 525/60", "L29.xml --hero 605/70",
                              "L39.xml --hero 605/75"}) {
        const Result run = play(std::string("--level levels/") + fight);
        EXPECT_TRUE(run.says(" killed, arrived")) << fight << ": " << run.output;
    }
}

TEST(PlayerTest, TellsWhereAndByWhatHeWasHurt) {
    // Who may not stop can't wait for the rams.
    const Result run = play(onMaps({"complex/three_rams"}) + "--aim nostop --runs 3");
    // The trap's name may follow either separator, depending on what the report lists before it.
    EXPECT_TRUE(run.says("; Smasher -") || run.says(", Smasher -")) << run.output;
    // The colon keeps trial1 from matching a longer number.
    EXPECT_TRUE(run.says(" at trial1:")) << run.output;
}

TEST(PlayerTest, TheCensusNamesWhatWasNotMet) {
    const Result census = play(onMaps({"complex/three_rams"}) + "--census --runs 1");
    EXPECT_EQ(census.code, 1);
    // The report may name the smasher before this, so the search is limited to what follows the
    // last "not met:".
    const size_t last = census.output.rfind("not met:");
    // substr would throw on npos, so the test has to stop here.
    ASSERT_NE(last, std::string::npos) << census.output;
    // Wrapped in a Result for the sake of says; nothing reads its code.
    const Result missed{0, census.output.substr(last)};
    EXPECT_FALSE(missed.says(" smasher"));
    for (const char* kind : {" yeti", " scorpion", " beartrap", " steelbridge", " teleport"})
        EXPECT_TRUE(missed.says(kind)) << kind << " in " << missed.output;
}
