// Plays the real game without a display, one command a line on standard input.

#include <cstdlib>
#include <filesystem>
#include <functional>
#include <iostream>
#include <map>
#include <sstream>
#include <stdexcept>
#include <string>
#include <vector>

#include "Engine/App/Director.h"
#include "Engine/Host/Host.h"
#include "Engine/Host/Jni.h"
#include "Game/Core/App/GameApplication.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/GameTypes.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Menu/MenuScene.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Tools/Harness/NativeServices.h"
#include "Tools/Harness/StateReport.h"

using engine::Host;
using engine::InputDispatcher;
using game::EnvironmentIndex;
using Words = std::vector<std::string>;

constexpr float FrameTime = 1.0f / 60;

constexpr const char* Help = R"(Tools/drive [OPTION ...] < COMMANDS
  open WIDTH HEIGHT    start the game on a screen of that many pixels
  frame COUNT          steps of 1/60 s, without waiting
  down ID X Y          a finger lands; window pixels from the upper left
  move ID X Y, up ID X Y
  key CODE down|up     6 back, 7 backspace, 14 control, 28 up, 29 down, 59 space
  background, foreground
  shot FILE.png        the last frame
  state                one line of JSON: what runs, and in a run what is near the hero
  java METHOD ARGS     call an entry point as Java would, such as: java ConfirmAd 5 true
  calls                what the game has asked of Java since the last time, one call a line
  close
Options
  --data DIR           saved data; without it the game starts as new and nothing is kept
  --seed N             the same seed and commands give the same run
  --language fra --country FRA
  --level NAME         start in this level, such as levels/L01.xml
  --run ENVIRONMENT    start in a run there: city, forest, cave, swamp
  --assets DIR         where the built assets lie
)";

// A folder for one run that leaves nothing behind.
class TemporaryFolder {
public:
    TemporaryFolder() {
        std::string name = (std::filesystem::temp_directory_path() / "veldrith-XXXXXX").string();
        if (!mkdtemp(name.data())) throw std::runtime_error("no temporary folder can be made");
        m_path = name;
    }
    ~TemporaryFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(m_path, ignored);
    }
    std::string getPath() const { return m_path.string(); }

private:
    std::filesystem::path m_path;
};

static int toNumber(const std::string& word) {
    size_t end = 0;
    int number = 0;
    try {
        number = std::stoi(word, &end);
    } catch (const std::exception&) {
    }
    if (end == 0 || end != word.size()) throw std::invalid_argument("\"" + word + "\" is no number");
    return number;
}

static void requireOpen() {
    if (!Host::getInstance().isOpen()) throw std::invalid_argument("the game is not open");
}

class Driver {
public:
    explicit Driver(const Words& options);
    ~Driver() { Host::getInstance().close(); }  // While the data folder is still there.

    // False when the line is no command.
    void run(const std::string& line);

private:
    struct Command {
        size_t words;  // What must follow the command; any number for AnyNumber.
        std::function<void(const Words&)> run;
    };
    static constexpr size_t AnyNumber = 1000;

    void open(int width, int height);
    void startRun();
    void touch(InputDispatcher::Phase phase, const Words& words);

    std::string m_assets, m_data, m_level;
    EnvironmentIndex m_environment = EnvironmentIndex::Last;
    TemporaryFolder m_temporary;
    std::map<std::string, Command> m_commands;
};

Driver::Driver(const Words& options) {
    auto& services = game::NativeServices::getInstance();
    for (size_t i = 0; i < options.size(); i += 2) {
        const std::string& name = options[i];
        if (i + 1 == options.size()) throw std::invalid_argument(name + " needs a value");
        const std::string& value = options[i + 1];
        if (name == "--data") {
            m_data = value;
        } else if (name == "--assets") {
            m_assets = value;
        } else if (name == "--seed") {
            game::RandomNumbers::Seed(static_cast<uint32_t>(toNumber(value)));
        } else if (name == "--language") {
            services.language = value;
        } else if (name == "--country") {
            services.country = value;
        } else if (name == "--level") {
            m_level = value;
        } else if (name == "--run") {
            m_environment =
                game::EnumNames<game::EnvironmentIndex>().FromString(value, EnvironmentIndex::Last);
            if (m_environment == EnvironmentIndex::Last) {
                throw std::invalid_argument("there is no environment " + value);
            }
        } else {
            throw std::invalid_argument("there is no option " + name);
        }
    }
    if (m_data.empty()) m_data = m_temporary.getPath();

    Host& host = Host::getInstance();
    m_commands = {
        {"open", {2, [this](const Words& w) { open(toNumber(w[0]), toNumber(w[1])); }}},
        {"frame", {1, [&host](const Words& w) { host.frame(toNumber(w[0]), FrameTime); }}},
        {"down", {3, [this](const Words& w) { touch(InputDispatcher::Phase::Began, w); }}},
        {"move", {3, [this](const Words& w) { touch(InputDispatcher::Phase::Moved, w); }}},
        {"up", {3, [this](const Words& w) { touch(InputDispatcher::Phase::Ended, w); }}},
        {"key",
         {2,
          [&host](const Words& w) {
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
        {"state", {0, [](const Words&) { std::cout << game::GetStateReport() << std::endl; }}},
        {"java",
         {AnyNumber,
          [&services](const Words& w) {
              if (w.empty()) throw std::invalid_argument("java needs a method");
              services.CallEntryPoint(w[0], Words(w.begin() + 1, w.end()));
          }}},
        {"calls",
         {0,
          [&services](const Words&) {
              for (const std::string& call : services.GetCalls()) std::cout << call << '\n';
              std::cout.flush();
              services.ForgetCalls();
          }}},
        {"close", {0, [&host](const Words&) { host.close(); }}},
    };
}

void Driver::open(int width, int height) {
    if (Host::getInstance().isOpen()) throw std::invalid_argument("the game is open already");
    if (width < 1 || height < 1 || width > 4096 || height > 4096) {
        throw std::invalid_argument("the screen must have 1 to 4096 pixels a side");
    }
    if (!std::filesystem::exists(m_assets + "/androidmd/tilesets/" + m_level)) {
        throw std::invalid_argument("there is no level " + m_level);
    }
    std::filesystem::create_directories(m_data);
    game::NativeServices::getInstance().Install(m_data + "/platform.json");
    engine::startApplication(engine::Jni::getEnv());
    if (!m_level.empty()) {
        dynamic_cast<game::GameApplication&>(*engine::Application::getInstance()).LoadLevel(m_level);
    }

    Host::Options options;
    options.assetFolder = m_assets;
    options.writableFolder = m_data;
    options.width = width;
    options.height = height;
    options.visible = false;
    if (!Host::getInstance().open(options)) throw std::runtime_error("the game can't be opened");
    if (!m_level.empty() || m_environment != EnvironmentIndex::Last) startRun();
}

// Steps until a scene of this class is the running one.
template <class T>
static T* waitFor(const char* what) {
    constexpr int MostFrames = 3600;
    for (int i = 0; i < MostFrames; ++i) {
        if (auto* scene = dynamic_cast<T*>(engine::Director::getInstance().getRunningScene())) return scene;
        Host::getInstance().frame(1, FrameTime);
    }
    throw std::runtime_error(std::string(what) + " doesn't appear");
}

// The way a player takes: from the title to the shop, and on from there.
void Driver::startRun() {
    if (m_level.empty()) {
        waitFor<game::MenuScene>("the title");
        game::LevelManager::GetInstance()->RunSurvival(m_environment, 0);
    }
    waitFor<game::ShopScene>("the shop")->m_onClose.Raise(nullptr, game::EventArgs());
    waitFor<game::LevelBase>("the run");
}

void Driver::touch(InputDispatcher::Phase phase, const Words& words) {
    requireOpen();
    Host::getInstance().touch(phase, toNumber(words[0]), toNumber(words[1]), toNumber(words[2]));
}

void Driver::run(const std::string& line) {
    std::istringstream stream(line);
    std::string name;
    if (!(stream >> name) || name[0] == '#') return;
    Words words;
    for (std::string word; stream >> word;) words.push_back(word);

    const auto command = m_commands.find(name);
    if (command == m_commands.end()) throw std::invalid_argument("there is no command " + name);
    const size_t wanted = command->second.words;
    if (wanted != AnyNumber && wanted != words.size()) {
        throw std::invalid_argument(name + " takes " + std::to_string(wanted) + " arguments");
    }
    if (name != "open" && name != "java" && name != "close" && name != "calls") requireOpen();
    command->second.run(words);
}

int main(int count, char** arguments) {
    const Words options(arguments + 1, arguments + count);
    if (options == Words{"--help"}) {
        std::cout << Help;
        return 0;
    }
    int result = 0;
    try {
        Driver driver(options);
        for (std::string line; std::getline(std::cin, line);) driver.run(line);
    } catch (const std::invalid_argument& error) {
        std::cerr << "Tools/drive: " << error.what() << std::endl;
        result = 2;
    } catch (const std::exception& error) {
        std::cerr << "Tools/drive: " << error.what() << std::endl;
        result = 1;
    }
    return result;
}
