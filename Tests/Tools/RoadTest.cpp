/*
 * Plays the real game from its first start to a bought upgrade, then starts it again to see what
 * was saved. Game runs drive as a child process with a pipe each way: send writes a command, look
 * asks for the state and reads one line of JSON, and find, waitFor and tap build on that. Waiting
 * means sending frame commands and looking again.
 */
#include <gtest/gtest.h>
#include <rapidjson/document.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <string>

namespace {

// The real game in a process of its own, played by what its state tells.
class Game {
public:
    explicit Game(const std::string& data) {
        const auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path();
        const std::string program = folder / "drive", assets = folder / "assets";
        int commands[2], answers[2];
        if (pipe(commands) || pipe(answers)) return;
        m_process = fork();
        if (m_process == 0) {
            dup2(commands[0], 0);
            dup2(answers[1], 1);
            // The child must not keep spare copies of the pipe ends: with its own copy of
            // commands[1] it would never see the end of its input. The :: is needed because Game
            // has a close of its own.
            for (int end : {commands[0], commands[1], answers[0], answers[1]}) ::close(end);
            setenv("GALLIUM_NOOP", "true", 1);  // Nobody looks at it.
            execl(program.c_str(), "drive", "--assets", assets.c_str(), "--data", data.c_str(), "--seed", "1",
                  nullptr);
            // Reached when execl fails. _exit leaves without running the exit handlers copied from
            // the test program.
            _exit(1);
        }
        ::close(commands[0]);
        ::close(answers[1]);
        m_commands = fdopen(commands[1], "w");
        m_answers = fdopen(answers[0], "r");
        send("open 640 360");
    }

    void send(const std::string& command) {
        std::fprintf(m_commands, "%s\n", command.c_str());
        std::fflush(m_commands);
    }

    // Replaces m_state, so a pointer from an earlier find or waitFor must not be used after this.
    const rapidjson::Document& look() {
        send("state");
        std::string line;
        for (int c; (c = std::fgetc(m_answers)) != EOF && c != '\n';) line += static_cast<char>(c);
        m_state = rapidjson::Document();
        m_state.Parse(line.c_str());
        // An answer that is no object, as when the process has ended, counts as a screen without
        // texts and with locked input. So waitFor runs on to its own failure instead of reading a
        // missing member.
        if (!m_state.IsObject()) m_state.Parse(R"({"texts":[],"inputLocked":true})");
        return m_state;
    }

    const rapidjson::Value* find(const std::string& text) {
        for (const auto& shown : look()["texts"].GetArray())
            if (shown["text"].GetString() == text) return &shown;
        return nullptr;
    }

    // Three minutes of the game's time at most.
    const rapidjson::Value* waitFor(const std::string& text) {
        // 180 rounds of 60 frames are 10800 frames. A text that shows while input is locked does
        // not count yet.
        for (int i = 0; i < 180; ++i) {
            const rapidjson::Value* shown = find(text);
            if (shown && !m_state["inputLocked"].GetBool()) return shown;
            send("frame 60");
        }
        ADD_FAILURE() << "\"" << text << "\" never shows";
        return nullptr;
    }

    void tap(const std::string& text) {
        const rapidjson::Value* shown = waitFor(text);
        if (!shown) return;
        tapAt(std::to_string((*shown)["x"].GetInt()) + " " + std::to_string((*shown)["y"].GetInt()));
    }
    void tapAt(const std::string& place) {
        send("down 1 " + place);
        send("frame 2");
        send("up 1 " + place);
        send("frame 60");
    }

    // Nobody defends him, so an enemy or a pit ends the run. He slides and jumps only not to stay at a wall.
    void runBlindly() {
        // The keys go 29, 29, 29, 28 and over again. With 90 frames a turn, 120 turns are at most
        // 10800 frames.
        for (int i = 0; i < 120 && !find("END GAME"); ++i) {
            const std::string key = i % 4 == 3 ? "key 28" : "key 29";
            send(key + " down");
            send(key + " up");
            send("frame 90");
        }
    }

    // What the process ends with.
    int close() {
        // Gives the child the end of its input. What is returned is the raw wait status, which is
        // 0 for a normal exit with code 0 and not for a crash. Call this once and last, as both
        // streams are gone afterwards.
        std::fclose(m_commands);
        std::fclose(m_answers);
        int status = 0;
        waitpid(m_process, &status, 0);
        return status;
    }

private:
    pid_t m_process = 0;
    FILE *m_commands = nullptr, *m_answers = nullptr;
    rapidjson::Document m_state;
};

}  // namespace

TEST(RoadTest, FromTheFirstStartToASavedRun) {
    std::string data = std::filesystem::temp_directory_path() / "road-XXXXXX";
    ASSERT_TRUE(mkdtemp(data.data()));

    Game first(data);
    first.tap("SURVIVAL");
    EXPECT_TRUE(first.waitFor("WELCOME TO VELDRITH!"));
    first.send("key 6 down");
    first.send("key 6 up");
    first.tap("SKIP\nTUTORIAL");
    first.tapAt("284 222");  // Yes: a picture.
    first.tap("PLAY");
    first.runBlindly();
    first.tap("END GAME");
    EXPECT_TRUE(first.waitFor("GAME OVER"));
    first.tap("MENU");
    first.tap("SHOP");
    first.tap("UPGRADES");
    first.tap("BUY");
    EXPECT_TRUE(first.waitFor("480"));  // His health.
    EXPECT_EQ(first.close(), 0);

    // A new process that shares just the data folder with the first. The first has to be closed
    // before this, so that it has finished writing.
    Game second(data);
    second.tap("SHOP");
    second.tap("UPGRADES");
    EXPECT_TRUE(second.waitFor("480"));
    second.tap("BACK");
    second.tap("BACK");
    second.tap("SURVIVAL");
    EXPECT_TRUE(second.waitFor("PLAY"));  // No tutorial any more.
    EXPECT_EQ(second.close(), 0);
    std::filesystem::remove_all(data);
}
