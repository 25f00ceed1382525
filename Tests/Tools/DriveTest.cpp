/*
 * Starts the drive program from a shell, with options on its command line and commands on its
 * input, and checks its exit code and what it prints. The helper builds the pipeline, reads the
 * output to its end and then collects the code.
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
};

// Runs the program behind Tools/drive, which lies beside the tests. What it draws is not looked at here.
Result drive(const std::string& options, const std::string& commands) {
    const std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "drive";
    const std::string assets = std::filesystem::path(program).parent_path() / "assets";
    // The shell's printf turns a backslash and an n into a line break, which is why the commands
    // double the backslash. A quote or a percent sign in them would be taken as syntax. The
    // options stay unquoted so that the shell splits them into words.
    const std::string line = "printf '" + commands + "' | GALLIUM_NOOP=true '" + program + "' --assets '" +
                             assets + "' " + options + " 2>/dev/null";
    FILE* pipe = popen(line.c_str(), "r");
    std::string output;
    for (int c; (c = std::fgetc(pipe)) != EOF;) output += static_cast<char>(c);
    // A pipeline ends with the status of its last command, so this is the program's code and not
    // printf's.
    return {WEXITSTATUS(pclose(pipe)), output};
}

}  // namespace

TEST(DriveTest, RefusesWhatItDoesNotKnow) {
    const struct {
        const char *options, *commands;
    } cases[] = {
        {"", "jump\\n"},
        {"", "frame 1\\n"},
        {"", "open 1280\\n"},
        {"", "open wide high\\n"},
        {"", "java NoSuchEntry\\n"},
        {"", "java ConfirmAd 5 maybe\\n"},
        {"--colour red", ""},
        {"--seed", ""},
        {"--run nowhere", ""},
        {"--level nowhere", "open 640 360\\n"},
    };
    for (const auto& c : cases) EXPECT_EQ(drive(c.options, c.commands).code, 2) << c.options << c.commands;
    // A comment and an empty line are accepted, even though nothing was opened before them.
    EXPECT_EQ(drive("", "# nothing\\n\\n").code, 0);
}

TEST(DriveTest, StartsInALevel) {
    const Result level = drive("--level levels/L01.xml", "open 640 360\\nstate\\n");
    EXPECT_EQ(level.code, 0);
    EXPECT_NE(level.output.find("\"mode\":\"adventure\""), std::string::npos) << level.output;
}

TEST(DriveTest, TheSameSeedGivesTheSameRun) {
    const std::string commands =
        "open 640 360\\nframe 120\\ndown 1 300 300\\nframe 3\\nmove 1 300 100\\nup 1 300 100\\nframe "
        "240\\nstate\\n";
    const Result first = drive("--run city --seed 5", commands);
    ASSERT_EQ(first.code, 0);
    // Two runs that printed nothing would also be equal, so the first must show that it got into
    // the city.
    EXPECT_NE(first.output.find("\"scene\":\"City\""), std::string::npos) << first.output;
    EXPECT_EQ(drive("--run city --seed 5", commands).output, first.output);
}
