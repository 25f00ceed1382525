// Plays the real game without a display, one command a line on standard input.

#include <GLES3/gl3.h>

#include <algorithm>
#include <functional>
#include <iostream>
#include <map>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

#include "Engine/Host/Host.h"
#include "Tools/Harness/NativeServices.h"
#include "Tools/Harness/Session.h"
#include "Tools/Harness/Sights.h"
#include "Tools/Harness/StateReport.h"
#include "Tools/Harness/Strip.h"

using engine::Host;
using engine::InputDispatcher;
using Words = std::vector<std::string>;

// Each Host::frame call here gets this fixed step, so game time follows the number of frames asked
// for and not the clock: "frame 90" is 1.5 seconds.
constexpr float FrameTime = 1.0f / 60;

// Ends with the heading "Options" because main prints game::Session::Help right behind it.
constexpr const char* Help = R"(Tools/drive [OPTION ...] < COMMANDS
  open WIDTH HEIGHT    start the game on a screen of that many pixels
  frame COUNT          steps of 1/60 s, without waiting
  skip COUNT           the same, much faster: only the last of them is painted
  down ID X Y          a finger lands; window pixels from the upper left
  move ID X Y, up ID X Y
  key CODE down|up     6 back, 7 backspace, 14 control, 28 up, 29 down, 59 space
  background, foreground
  shot FILE.png        the last frame
  strip FILE.png COUNT FRAMES   so many pictures, so many frames apart, three in a row
  show SIGHT           the popups revival, poverty, controls, level; in a run end, gains, trophy;
                       in the shop hero, trophies, scores, statistics; the story closing
  state                one line of JSON: what runs, and in a run what is near the hero
  java METHOD ARGS     call an entry point as Java would, such as: java ConfirmAd 5 true
  calls                what the game has asked of Java since the last time, one call a line
  close
Options
)";

// The numbers of the driver's own commands go through this. Words after java stay text, since
// their meaning depends on the entry point.
constexpr auto toNumber = game::Session::ToNumber;

// The exception leaves the loop in main, so a command given too early ends the whole run with exit
// code 2.
static void requireOpen() {
    if (!Host::getInstance().isOpen()) throw std::invalid_argument("the game is not open");
}

// Painting in software takes nearly all of a frame's time. The game doesn't notice that it is left out.
template <class Work>
static void unpainted(Work work) {
    // Discarding drops primitives before they become pixels, and clears as well, while the GL
    // calls and the game's logic still run. It has to be off again for the frames that are to be
    // seen.
    glEnable(GL_RASTERIZER_DISCARD);
    work();
    glDisable(GL_RASTERIZER_DISCARD);
}

static void skip(int count) {
    // For "skip 10" nine frames run unpainted here and the tenth is painted below, so that a
    // following shot has a picture of the final state.
    unpainted([count] { Host::getInstance().frame(count - 1, FrameTime); });
    // The min hands a count of 0 on as 0, so that no extra frame gets painted.
    Host::getInstance().frame(std::min(count, 1), FrameTime);
}

// Maps the first word of a line to a handler. Several handlers capture this, so a copied driver's
// table would still act on the original.
class Driver {
public:
    explicit Driver(const Words& options);

    void run(const std::string& line);

private:
    struct Command {
        size_t words;  // What must follow the command; any number for AnyNumber.
        std::function<void(const Words&)> run;
    };
    // Only compared for equality and never used as a limit, so java isn't held to 1000 words.
    static constexpr size_t AnyNumber = 1000;

    void open(int width, int height);
    void strip(const Words& words);
    void touch(InputDispatcher::Phase phase, const Words& words);

    game::Session m_session;
    std::map<std::string, Command> m_commands;
};

Driver::Driver(const Words& options) : m_session(options, Help) {
    auto& services = game::NativeServices::getInstance();
    Host& host = Host::getInstance();
    // run compares the number of words with the one given here before it calls a handler, which is
    // why the handlers index w without a check of their own.
    m_commands = {
        {"open", {2, [this](const Words& w) { open(toNumber(w[0]), toNumber(w[1])); }}},
        {"frame", {1, [&host](const Words& w) { host.frame(toNumber(w[0]), FrameTime); }}},
        {"skip", {1, [](const Words& w) { skip(toNumber(w[0])); }}},
        {"show", {1, [](const Words& w) { game::ShowSight(w[0]); }}},
        {"down", {3, [this](const Words& w) { touch(InputDispatcher::Phase::Began, w); }}},
        {"move", {3, [this](const Words& w) { touch(InputDispatcher::Phase::Moved, w); }}},
        {"up", {3, [this](const Words& w) { touch(InputDispatcher::Phase::Ended, w); }}},
        {"key",
         {2,
          [&host](const Words& w) {
              // The next line compares with "down" alone, so without this check a misspelt word
              // would count as a release.
              if (w[1] != "down" && w[1] != "up") throw std::invalid_argument("a key goes down or up");
              host.key(toNumber(w[0]), w[1] == "down");
          }}},
        {"background", {0, [&host](const Words&) { host.background(); }}},
        {"foreground", {0, [&host](const Words&) { host.foreground(); }}},
        {"shot",
         {1,
          [&host](const Words& w) {
              if (!host.screenshot(w[0])) throw std::invalid_argument(w[0] + " can't be written");
          }}},
        {"strip", {3, [this](const Words& w) { strip(w); }}},
        {"state", {0, [](const Words&) { std::cout << game::GetStateReport() << std::endl; }}},
        {"java",
         {AnyNumber,
          [&services](const Words& w) {
              // AnyNumber skips the count check in run, and both w[0] and w.begin() + 1 need at
              // least one word.
              if (w.empty()) throw std::invalid_argument("java needs a method");
              services.CallEntryPoint(w[0], Words(w.begin() + 1, w.end()));
          }}},
        {"calls",
         {0,
          [&services](const Words&) {
              for (const std::string& call : services.GetCalls()) std::cout << call << '\n';
              // The lines end in '\n', which doesn't flush a pipe; a program that reads along
              // would wait for them otherwise.
              std::cout.flush();
              services.ForgetCalls();
          }}},
        {"close", {0, [&host](const Words&) { host.close(); }}},
    };
}

void Driver::open(int width, int height) {
    // Refused before the session is touched: 4096 still passes, 4097 and 0 don't.
    if (width < 1 || height < 1 || width > 4096 || height > 4096) {
        throw std::invalid_argument("the screen must have 1 to 4096 pixels a side");
    }
    m_session.Open(width, height);
    // Without a named run the game stays where Open left it. Nobody has asked for pictures of the
    // way into the run, so it goes unpainted.
    if (m_session.NamesRun()) unpainted([this] { m_session.StartRun(); });
}

// "strip a.png 6 10" runs 60 frames, one second of the game, and takes a picture after every
// tenth. The first picture therefore shows the game ten frames on, not the present moment. The
// file is written once, after the last picture.
void Driver::strip(const Words& words) {
    game::Strip strip;
    for (int i = toNumber(words[1]); i > 0; --i) {
        Host::getInstance().frame(toNumber(words[2]), FrameTime);
        strip.Take();
    }
    if (!strip.Write(words[0])) throw std::invalid_argument(words[0] + " can't be written");
}

// Serves down, move and up, which differ only in the phase. The words are ID, X and Y.
void Driver::touch(InputDispatcher::Phase phase, const Words& words) {
    requireOpen();
    Host::getInstance().touch(phase, toNumber(words[0]), toNumber(words[1]), toNumber(words[2]));
}

void Driver::run(const std::string& line) {
    std::istringstream stream(line);
    std::string name;
    // Blank lines and lines starting with # do nothing. A successful read gives at least one
    // character, so name[0] exists.
    if (!(stream >> name) || name[0] == '#') return;
    Words words;
    // Words are split at blanks and there is no quoting, so a file name or an argument can't
    // contain a blank.
    for (std::string word; stream >> word;) words.push_back(word);

    const auto command = m_commands.find(name);
    if (command == m_commands.end()) throw std::invalid_argument("there is no command " + name);
    const size_t wanted = command->second.words;
    if (wanted != AnyNumber && wanted != words.size()) {
        throw std::invalid_argument(name + " takes " + std::to_string(wanted) + " arguments");
    }
    // These four also work with no game open: open starts it, java and calls go to the services,
    // and close is left to the host.
    if (name != "open" && name != "java" && name != "close" && name != "calls") requireOpen();
    command->second.run(words);
}

int main(int count, char** arguments) {
    const Words options(arguments + 1, arguments + count);
    // Looked for before a Driver exists, so that asking for help sets up no session.
    if (std::ranges::find(options, "--help") != options.end()) {
        std::cout << Help << game::Session::Help;
        return 0;
    }
    int result = 0;
    try {
        Driver driver(options);
        // The loop is inside the try, so the first failing command ends the run and the lines
        // after it aren't read.
        for (std::string line; std::getline(std::cin, line);) driver.run(line);
    } catch (const std::invalid_argument& error) {
        std::cerr << "Tools/drive: " << error.what() << std::endl;
        // 2 means an invalid argument, 1 any other failure. std::invalid_argument is itself a
        // std::exception, so its handler has to stand first.
        result = 2;
    } catch (const std::exception& error) {
        std::cerr << "Tools/drive: " << error.what() << std::endl;
        result = 1;
    }
    return result;
}
