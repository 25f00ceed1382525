/*
 * Checks the byte format of saved files, how much of a damaged one can still be read, and that a
 * save which fails or is killed leaves a whole file behind. Start runs the risky work in a child
 * process without root's rights and Wait turns its end into a number. SaveGeneration and
 * LoadGeneration write and verify a pair of values that must match, so a mixture of two saves is
 * noticed.
 */
#include <signal.h>
#include <sys/inotify.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include "Game/Core/Utils/MD5.h"
#include "Game/Data/Persister.h"
#include "Tests/Game/Data/SaveFolder.h"

namespace game {

namespace {

using PersisterTest = SaveFolder;

// Root may write everywhere, so tests of refused writes and of other processes run without its rights.
void DropRights() {
    // The group goes first, because after setuid the process may no longer change it. Code 99
    // differs from the 0 and 1 that the tests expect, so a failure here can't pass for a result.
    if (getuid() == 0 && (setgid(65534) != 0 || setuid(65534) != 0)) _exit(99);
}

// Runs the work in a process of its own, which may end at any moment. Its exit code, or -1 after a kill.
template <typename Work>
pid_t Start(Work work) {
    pid_t child = fork();
    if (child != 0) return child;
    DropRights();
    work();
    // Leaves without unwinding, so the child never runs the fixture's destructor, which would
    // delete the folder under the parent.
    _exit(0);
}

int Wait(pid_t child) {
    int status = 0;
    waitpid(child, &status, 0);
    return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
}

// A file whose two values belong together: the text repeats the number.
bool SaveGeneration(int64_t generation) {
    Persister file("state.cloud");
    file.AddProperty("number", generation);
    // Generation 7 gives 20000 times 'h'. Text left over from the generation before has another
    // letter.
    file.AddProperty("text", std::string(20000, char('a' + generation % 26)));
    return file.Save();
}

int64_t LoadGeneration() {
    Persister file("state.cloud");
    // Names have to be added before Load, which stops at one it doesn't know. The initial values
    // make a missing file come out as -1.
    file.AddProperty("number", int64_t(-1));
    file.AddProperty("text", std::string());
    file.Load();
    int64_t generation = file.GetProperty("number", int64_t(-1));
    bool isWhole = file.GetProperty("text", std::string()) == std::string(20000, char('a' + generation % 26));
    return isWhole ? generation : -1;
}

}  // namespace

TEST_F(PersisterTest, WritesTheFileToTheByteAndNotesItsDigest) {
    SecureStore store;
    Persister file("some.cloud");
    ASSERT_TRUE(file.Save());
    EXPECT_EQ(Read("some.cloud"), std::string(4, '\0'));

    file.AddProperty("ts", int64_t(-2));
    file.AddProperty("data", std::string("{}"));
    file.AddProperty("on", true);
    // Adding a name twice keeps the first value. The file is sorted by name, whatever the order of
    // adding: data, on, ts.
    file.AddProperty("data", std::string("the first one stays"));
    ASSERT_TRUE(file.Save());
    // A count, then for each property its name and value; strings have a length before them and a
    // zero after. The size is given because the literal contains zeros: 4 for the count, 16 for
    // data, 8 for on and 15 for ts.
    const std::string expected(
        "\x03\0\0\0"
        "\x04\0\0\0data\0\x02\0\0\0{}\0"
        "\x02\0\0\0on\0\x01"
        "\x02\0\0\0ts\0\xFE\xFF\xFF\xFF\xFF\xFF\xFF\xFF",
        4 + 16 + 8 + 15);
    EXPECT_EQ(Read("some.cloud"), expected);
    EXPECT_EQ(store.texts["persister_hash_" + m_path + "some.cloud"], md5(expected));
}

TEST_F(PersisterTest, ReadsUpToTheFirstUnknownName) {
    Persister saved("some.cloud");
    saved.AddProperty("a", std::string());
    saved.AddProperty("b", int64_t(1) << 40);
    saved.AddProperty("c", true);
    saved.AddProperty("d", true);
    ASSERT_TRUE(saved.Save());

    Persister loaded("some.cloud");
    loaded.AddProperty("a", std::string("initial"));
    loaded.AddProperty("b", int64_t(0));
    // With "c" left out, loading ends there: the file doesn't tell a value's type, so an unknown
    // one can't be skipped. "d" stays false although true was saved.
    loaded.AddProperty("d", false);
    loaded.Load();
    EXPECT_EQ(loaded.GetProperty("a", std::string("none")), "");
    EXPECT_EQ(loaded.GetProperty("b", int64_t(0)), int64_t(1) << 40);
    EXPECT_FALSE(loaded.GetProperty("d", true));
}

TEST_F(PersisterTest, KeepsWhatStandsBeforeADamagedPlace) {
    Persister saved("some.cloud");
    saved.AddProperty("a", std::string("first"));
    saved.AddProperty("b", std::string("second"));
    ASSERT_TRUE(saved.Save());
    const std::string whole = Read("some.cloud");
    // The count, the name "a" with length and zero, the length of the value, and "first" with its
    // zero: 20 bytes.
    const size_t endOfFirst = 4 + 6 + 4 + 6;

    auto load = [this](const std::string& content) {
        Write("some.cloud", content);
        Persister file("some.cloud");
        file.AddProperty("a", std::string());
        file.AddProperty("b", std::string());
        file.Load();
        return file.GetProperty("a", std::string()) + "," + file.GetProperty("b", std::string());
    };
    for (size_t length = 0; length < whole.size(); ++length) {
        const std::string result = load(whole.substr(0, length));
        // From 19 bytes on "first" is complete, as only its closing zero may be missing. The
        // comparison ends at the comma because the second value may be there too.
        EXPECT_EQ(result.substr(0, 6), length < endOfFirst - 1 ? "," : "first,") << length;
    }
    for (const char* length : {"\xFF\xFF\xFF\x7F", "\xFF\xFF\xFF\xFF", "\0\0\0\x80"}) {
        std::string damaged = whole;
        // Skips the second name, 4 + 2 bytes, to reach the length of its value. As signed numbers
        // the lengths are the largest, -1 and the smallest.
        damaged.replace(endOfFirst + 6, 4, length, 4);
        EXPECT_EQ(load(damaged), "first,");
    }
}

TEST_F(PersisterTest, EachSaveSlotHasItsFile) {
    Persister file("levels.cloud");
    file.AddProperty("on", false);
    file.SetSaveSlot(2);
    ASSERT_TRUE(file.Save());
    EXPECT_EQ(file.GetFileName(), m_path + "levels2.cloud");
    EXPECT_TRUE(Exists("levels2.cloud"));
}

TEST_F(PersisterTest, AFailedSaveLeavesTheOldFile) {
    ASSERT_TRUE(SaveGeneration(7));

    chmod(m_path.c_str(), 0555);
    // 0 means that Save returned false. The child has no root rights, so the folder's mode binds
    // it.
    EXPECT_EQ(Wait(Start([] { _exit(SaveGeneration(8)); })), 0) << "no write access";
    EXPECT_EQ(LoadGeneration(), 7);

    chmod(m_path.c_str(), 0777);
    EXPECT_EQ(Wait(Start([] {
                  // By default this signal would kill the child at the size limit. Ignored, it
                  // lets the write fail, so that Save can report it; the text alone exceeds the
                  // 10000 bytes.
                  signal(SIGXFSZ, SIG_IGN);
                  const rlimit size = {10000, 10000};
                  setrlimit(RLIMIT_FSIZE, &size);
                  _exit(SaveGeneration(8));
              })),
              0)
        << "disk full";
    EXPECT_EQ(LoadGeneration(), 7);
    EXPECT_FALSE(Exists("state.cloud.new"));
}

TEST_F(PersisterTest, AProcessKilledWhileSavingLeavesAWholeFile) {
    chmod(m_path.c_str(), 0777);
    int64_t last = 0;
    for (int i = 0; i < 300; ++i) {
        int started[2];
        ASSERT_EQ(pipe(started), 0);
        pid_t child = Start([&] {
            for (int64_t generation = last + 1; SaveGeneration(generation); ++generation) {
                if (generation == last + 1 && write(started[1], "", 1) != 1) return;
            }
        });
        // With the parent's end closed, a child that dies before its first save ends the read
        // below instead of blocking it forever.
        close(started[1]);
        char signal;
        // Waits until one save is complete, so the survivor must be newer than the last.
        ASSERT_EQ(read(started[0], &signal, 1), 1);
        close(started[0]);
        // Spreads the kills over the first millisecond: 0, 37, 74 and so on, starting over past
        // 999.
        usleep(i * 37 % 1000);
        kill(child, SIGKILL);
        Wait(child);
        const int64_t survivor = LoadGeneration();
        ASSERT_GT(survivor, last);
        last = survivor;
    }
}

TEST_F(PersisterTest, ADamagedFileIsKeptAndItsNameNeverStandsEmpty) {
    // mkdtemp opens the folder to its owner only, and the child runs as another user.
    chmod(m_path.c_str(), 0777);
    const struct {
        mode_t mode;  // Root's file: others may link only the first, and not even read the last.
        bool isReadable;
        std::string keptAs;
    } cases[] = {{0666, true, "state.cloud.damaged"},
                 {0644, true, "state.cloud.damaged2"},
                 {0600, false, "state.cloud.damaged3"}};
    for (const auto& [mode, isReadable, keptAs] : cases) {
        std::filesystem::remove(m_path + "state.cloud");
        Write("state.cloud", "damaged, to be kept as " + keptAs);
        chmod((m_path + "state.cloud").c_str(), mode);
        // Without blocking, a missing event fails the test instead of hanging it.
        const int watch = inotify_init1(IN_NONBLOCK);
        ASSERT_GE(inotify_add_watch(watch, m_path.c_str(), IN_MOVED_FROM | IN_DELETE), 0);
        EXPECT_EQ(Wait(Start([] {
                      Persister file("state.cloud");
                      file.Load();
                      _exit(file.Save());
                  })),
                  1);
        EXPECT_EQ(Read("state.cloud"), std::string(4, '\0'));
        EXPECT_EQ(Read(keptAs), "damaged, to be kept as " + keptAs);

        // Names that went away, each followed by a zero.
        std::string events(4096, '\0');
        EXPECT_GT(read(watch, events.data(), events.size()), 0);
        close(watch);
        // The twelfth character is the closing zero, which keeps "state.cloud.new" from matching.
        // Only a file that the child can't read may leave its name empty for a moment.
        const bool wentAway = events.find(std::string("state.cloud\0", 12)) != std::string::npos;
        EXPECT_FALSE(wentAway && isReadable) << keptAs;
    }
}

}  // namespace game
