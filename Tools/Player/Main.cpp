// Plays whole runs of the real game, from the title to the end menu and back, and prints a line for each.

#include <algorithm>
#include <iostream>
#include <stdexcept>

#include "Engine/Base/Log.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Data/GameSettings.h"
#include "Game/Data/LevelProgress.h"
#include "Tools/Harness/Session.h"
#include "Tools/Player/Adventure.h"
#include "Tools/Player/Census.h"
#include "Tools/Player/Run.h"
#include "Tools/Player/Screen.h"
#include "Tools/Player/Shopping.h"

constexpr const char* Help = R"(Tools/player [OPTION ...]
Without --data he begins as a new player, who knows the tutorial. The line of a run ends with what hurt him,
each with its map and column. He fails when he is stuck, misses a kind or can't finish the Adventure.
  --runs COUNT         one after another in the same game; the seed counts on (1)
  --aim NAME           what he plays for: all, time, health, crystals, kills, nokill, nostop (all)
  --census             Survival runs (100), buying what he earns; then their figures and the kinds met
  --adventure          all levels by way of the map, buying what he earns
  --tries COUNT        further tries in the Adventure for each star that he has missed (1)
  --minutes N          of the game's time; then he retires from a run (20)
  --screen WIDE:HIGH   its shape (16:9)
  --frames RATE:LATE   so many a second, of which one in LATE, by chance, lasts twice as long (60:0)
  --show FOLDER        sheets of twelve pictures, on a larger screen
  --every FRAMES       between two of those pictures (60)
)";

// What the level's quests measure, after a run in one.
static std::string tellQuests() {
    // Gives a text such as "*-* 83 s 70 %, ", with a star for a quest met, a dash for one missed
    // and the time cut to whole seconds.
    const game::LevelProgress& run = game::GameData::GetInstance()->GetLevelProgress();
    std::string stars;
    for (size_t i = 0; i < run.runQuestsMet.size(); ++i) stars += run.runQuestsMet[i] ? '*' : '-';
    return stars + " " + std::to_string(int(run.time)) + " s " + std::to_string(run.threshold) + " %, ";
}

// Plays the runs one after another and keeps their diaries for the census. Success means that none
// ended stuck and, with --census, that printCensus returned true as well.
static bool playRuns(game::Session& session, Screen& screen) {
    const bool isCensus = session.Has("--census");
    const int first = session.GetNumber("--seed", 1), count = session.GetNumber("--runs", isCensus ? 100 : 1);
    // With --boss the limit is one environment, so playRun closes the run as arrived once the
    // diary counts a second.
    const RunLimits limits{session.GetNumber("--minutes", 20), session.Has("--boss") ? 1 : 0};
    std::vector<Diary> runs;
    for (int seed = first; seed < first + count; ++seed) {
        game::RandomNumbers::Seed(uint32_t(seed));
        // A run named by the options is started by the session; otherwise the way leads through
        // the menu to the shop, where goShopping can buy before playRun taps PLAY.
        session.NamesRun() ? session.StartRun() : screen.tap("SURVIVAL");
        if (isCensus && !session.NamesRun()) goShopping();
        const Diary& diary =
            runs.emplace_back(playRun(screen, Aim::get(session.Get("--aim", "all")), limits));
        std::cout << "seed " << seed << ": " << (session.Has("--level") ? tellQuests() : "") << diary.tell()
                  << std::endl;
        // The next pass looks for SURVIVAL again, so the end menu or the pause menu has to be left
        // first.
        if (!session.NamesRun()) leaveRun(screen, diary);
    }
    // printCensus runs before the diaries are searched for stuck ones, so the figures appear even
    // when such a run makes the whole fail.
    const bool hasMetAll = !isCensus || printCensus(runs, std::cout);
    return hasMetAll && std::ranges::count(runs, Diary::End::Stuck, &Diary::end) == 0;
}

static bool play(std::vector<std::string> words) {
    // These two take no value.
    for (const char* mode : {"--census", "--adventure"})
        if (const auto found = std::ranges::find(words, mode); found != words.end())
            words.insert(found + 1, "on");
    // The order counts: the session takes the options, Screen opens the game with them, and the
    // settings and the seed are touched after that.
    game::Session session(words, Help);
    Screen screen(session);
    if (!session.Has("--data")) game::GameSettings::GetInstance()->SetTutorial(false);
    if (!session.Has("--adventure")) return playRuns(session, screen);
    game::RandomNumbers::Seed(uint32_t(session.GetNumber("--seed", 1)));
    return playAdventure(screen, session.GetNumber("--tries", 1), std::cout);
}

// Ends with 0 on success, 1 when play reports failure or something else goes wrong, and 2 for a
// wrong argument: "--screen 16" lacks its colon, so getPair throws std::invalid_argument.
int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    if (std::ranges::find(words, "--help") != words.end()) {
        std::cout << Help << game::Session::Help;
        return 0;
    }
    // The game notes every save; that would bury the lines that matter.
    engine::setLogSink([](const std::string& line) {
        if (!line.starts_with("AndroidSecurePersister")) std::cerr << line << '\n';
    });
    try {
        return play(words) ? 0 : 1;
    } catch (const std::exception& error) {
        std::cerr << "Tools/player: " << error.what() << std::endl;
        return dynamic_cast<const std::invalid_argument*>(&error) ? 2 : 1;
    }
}
