/*
 * Turns pairs of option and value into a game that runs without a window, and brings it to the run
 * they name. The constructor checks and keeps the options and makes a scratch folder; Open picks
 * the asset and data folders from them and opens the host; StartRun then steps frames until the
 * wanted scenes appear. They are called in that order, and StartRun may be repeated. The scratch
 * folder holds whatever must not outlive the session, so the destructor closes the host before it
 * deletes it.
 */
#include "Tools/Harness/Session.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <stdexcept>

#include "Engine/App/Director.h"
#include "Engine/Files/Files.h"
#include "Engine/Host/Host.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/Inventory.h"
#include "Game/Menu/MenuScene.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Tools/Harness/NativeServices.h"

namespace game {

namespace fs = std::filesystem;
using engine::Host;

// The constructor searches this text for the options it accepts. Two spaces before a name and one
// after it are therefore part of the check: an option laid out otherwise would be refused.
const char* const Session::Help = R"(  --seed N             the same seed and input give the same run
  --data DIR           saved data; without it the game starts as new and nothing is kept
  --run ENVIRONMENT    start in a Survival run there: city, forest, cave, swamp
  --level NAME         start in this level, such as levels/L01.xml
  --map FILE[,FILE]    start in a level of only these maps, in the environment of --run
  --boss NAME          start in a Survival run in which he comes at once: minotaurus, scorpion,
                       goblincarriage, electriceye
  --hero HEALTH/DAMAGE the hero owns what brings him nearest to that, such as 440/47
  --shapes on          show the shapes of the physics
  --videos on          the platform offers videos
  --language fra       and
  --country FRA
  --assets DIR         where the built assets lie
)";

namespace {

// The maps of --map take the place of this level's. No story comes before it.
constexpr const char* TrialLevel = "levels/L01.xml";

// Steps until a scene of this class is the running one.
template <class T>
T* WaitFor(const char* what) {
    // A minute of game time at 1/60 s a frame. The scene is looked for before each step, so one
    // that is already running costs no frame.
    constexpr int MostFrames = 3600;
    for (int i = 0; i < MostFrames; ++i) {
        if (auto* scene = dynamic_cast<T*>(engine::Director::getInstance().getRunningScene())) return scene;
        Host::getInstance().frame(1, 1.0f / 60);
    }
    throw std::runtime_error(std::string(what) + " doesn't appear");
}

// Last serves as the answer for an unknown name, so the enumeration needs it as an end marker and
// not as a real value.
template <class T>
T FromName(const std::string& name, const char* what) {
    const T value = EnumNames<T>().FromString(name, T::Last);
    if (value == T::Last) throw std::invalid_argument(std::string("there is no ") + what + " " + name);
    return value;
}

}  // namespace

// The scratch folder is made last: a constructor that throws gets no destructor call, so an option
// refused earlier leaves no folder behind.
Session::Session(const std::vector<std::string>& arguments, const std::string& toolHelp) {
    for (size_t i = 0; i < arguments.size(); i += 2) {
        const std::string& name = arguments[i];
        // With the spaces around it only a whole name matches: "--see" is not found in "  --seed
        // N".
        if (!name.starts_with("--") || (toolHelp + Help).find("  " + name + " ") == std::string::npos)
            throw std::invalid_argument("there is no option " + name);
        if (i + 1 == arguments.size()) throw std::invalid_argument(name + " needs a value");
        // An option given twice keeps its last value.
        m_options[name] = arguments[i + 1];
    }
    // Called only for its exception, so that a wrong --run is reported here and not after the game
    // has been opened.
    GetEnvironment();
    // A negative seed wraps round: -1 becomes 4294967295.
    if (Has("--seed")) RandomNumbers::Seed(uint32_t(GetNumber("--seed", 0)));
    NativeServices& services = NativeServices::getInstance();
    services.language = Get("--language", services.language);
    services.country = Get("--country", services.country);
    services.isVideoAvailable = Get("--videos") == "on";

    // mkdtemp writes the final name over the six X's in place, so m_scratch holds the real path
    // afterwards.
    m_scratch = fs::temp_directory_path() / "veldrith-XXXXXX";
    if (!mkdtemp(m_scratch.data())) throw std::runtime_error("no temporary folder can be made");
}

Session::~Session() {
    Host::getInstance().close();  // While the data folder is still there.
    std::error_code ignored;
    // The error code keeps a failure from throwing out of the destructor. Links are deleted and
    // not followed, so the built assets behind the twin's links stay.
    fs::remove_all(m_scratch, ignored);
}

std::string Session::Get(const std::string& option, const std::string& otherwise) const {
    return Has(option) ? m_options.at(option) : otherwise;
}

int Session::GetNumber(const std::string& option, int otherwise) const {
    return Has(option) ? ToNumber(Get(option)) : otherwise;
}

// Takes the whole word or nothing: "12a" stops at 2 of 3 characters and is refused. Where stoi
// throws, for a word without digits or a number too large for an int, end is still 0 and the same
// message results.
int Session::ToNumber(const std::string& word) {
    size_t end = 0;
    int number = 0;
    try {
        number = std::stoi(word, &end);
    } catch (const std::exception&) {
    }
    if (end == 0 || end != word.size()) throw std::invalid_argument("\"" + word + "\" is no number");
    return number;
}

EnvironmentIndex Session::GetEnvironment() const {
    return FromName<EnvironmentIndex>(Get("--run", "city"), "environment");
}

void Session::Open(int width, int height) {
    if (Host::getInstance().isOpen()) throw std::invalid_argument("the game is open already");
    // Without --level the path ends at the folder of the levels, so only that folder has to exist.
    if (!fs::exists(Get("--assets") + "/androidmd/tilesets/" + Get("--level")))
        throw std::invalid_argument("there is no level " + Get("--level"));
    // Without --data the saved data lie in the scratch folder and go with it.
    const std::string data = Get("--data", m_scratch + "/data");
    fs::create_directories(data);
    NativeServices::getInstance().Install(data + "/platform.json");

    Host::Options options;
    // The twin is complete before the host opens, since the host reads its assets from there.
    options.assetFolder = Has("--map") ? LayOutTrialLevel() : Get("--assets");
    options.writableFolder = data;
    options.width = width;
    options.height = height;
    options.visible = false;
    if (!Host::getInstance().open(options)) throw std::runtime_error("the game can't be opened");
    if (Has("--hero")) EquipHero();
}

// A twin of the built assets, made of links, in which only the list of maps and that level differ.
std::string Session::LayOutTrialLevel() const {
    // A link with a relative target is resolved from the link's own folder, not from the working
    // directory; hence the absolute path.
    const fs::path built = fs::absolute(Get("--assets")), twin = fs::path(m_scratch) / "assets";
    fs::remove_all(twin);
    for (const auto& entry : fs::recursive_directory_iterator(built)) {
        const fs::path link = twin / entry.path().lexically_relative(built);
        fs::create_directories(link.parent_path());
        // Folders are made anew and only files are linked. Adding or removing a file in the twin
        // thus leaves the built folder as it is.
        if (!entry.is_directory()) fs::create_symlink(entry, link);
    }

    const fs::path folder = twin / "androidmd/tilesets";
    std::string entries, tiles;
    int count = 0;
    for (const std::string& file : StringUtils::Split(Get("--map"), ",")) {
        if (!fs::is_regular_file(file)) throw std::invalid_argument("there is no map " + file);
        // Numbered names let the same map be listed twice: copy_file would throw for a name that
        // exists.
        const std::string name = "trial" + std::to_string(++count) + ".tmx";
        fs::copy_file(file, folder / name);
        entries += "<file rpath=\"" + name + "\"/>";
        tiles += "<tile>" + name + "</tile>";
    }
    // The list is read first, then its link is removed. Writing to the link would go through it
    // and change the built file.
    std::string list = engine::Files::getInstance().read(folder / "tiles.list");
    fs::remove(folder / "tiles.list");
    fs::remove(folder / TrialLevel);
    // The entries go in front of the last closing tag, which ends the list: "<a><b/></a>" becomes
    // "<a><b/>", the entries, "</a>".
    std::ofstream(folder / "tiles.list") << list.insert(list.rfind("</"), entries);
    std::ofstream(folder / TrialLevel)
        << R"(<level><properties><property name="levelId" value="1"/>)"
        << R"(<property name="gameMode" value="adventure"/><property name="envIndex" value=")"
        << Get("--run", "city") << R"("/></properties><tiles>)" << tiles << "</tiles></level>";
    return twin;
}

// Greedy: first upgrades, then slot by slot the product that brings him nearest. Earlier choices
// are not taken back, so a better combination may exist.
void Session::EquipHero() const {
    const std::vector<std::string> wanted = StringUtils::Split(Get("--hero"), "/");
    if (wanted.size() != 2) throw std::invalid_argument("--hero takes HEALTH/DAMAGE");
    const int health = ToNumber(wanted[0]), damage = ToNumber(wanted[1]);
    CharacterData& hero = *CharacterData::GetInstance();
    // A point of damage weighs as much as eight of health. With 440/47 wanted, 400/45 is off by 40
    // + 8 * 2 = 56.
    const auto getError = [&](int moreHealth, int moreDamage) {
        return std::abs(hero.GetHealth() + moreHealth - health) +
               8 * std::abs(hero.GetDamage() + moreDamage - damage);
    };

    for (const EProducts upgrade : {EProducts::HealthUpgrade, EProducts::DamageUpgrade}) {
        // Stops short of the goal and never aims past it: with 440 health wanted, 360 still allows
        // an upgrade, 361 doesn't.
        const auto fits = [&] {
            return upgrade == EProducts::HealthUpgrade ? hero.GetHealth() + 80 <= health
                                                       : hero.GetDamage() + 15 <= damage;
        };
        // Five at most, counting those that the saved data already hold. The values are calculated
        // again after each one, because fits reads them next.
        while (Inventory::GetInstance()->GetProductCount(upgrade) < 5 && fits()) {
            Inventory::GetInstance()->AddProduct(upgrade, 1);
            hero.CalculateAll();
        }
    }

    // The first and the last product of each slot.
    constexpr struct {
        EShopSubcategory slot;
        int first, last;
    } Slots[] = {{EShopSubcategory::Weapons, 100, 122},
                 {EShopSubcategory::Armour, 161, 168},
                 {EShopSubcategory::Helmets, 131, 138},
                 {EShopSubcategory::Gloves, 201, 208}};
    for (const auto& [slot, first, last] : Slots) {
        EProducts best = EProducts::None;
        // Starts from what he has now, so a slot changes only for a product that is strictly
        // nearer; among equals the lowest number wins.
        int least = getError(0, 0);
        for (int id = first; id <= last; ++id) {
            const int error = getError(hero.HealthChange(EProducts(id)), hero.DamageChange(EProducts(id)));
            if (error >= least) continue;
            least = error;
            best = EProducts(id);
        }
        if (best == EProducts::None) continue;
        Inventory::GetInstance()->AddProduct(best, 1);
        hero.SetEquipped(slot, best);
    }
}

bool Session::NamesRun() const {
    return Has("--run") || Has("--level") || Has("--map") || Has("--boss");
}

void Session::StartRun() {
    LevelManager& levels = *LevelManager::GetInstance();
    if (m_hasRun) {
        levels.ShowMenu(0);
        Host::getInstance().frame(1, 1.0f / 60);
    }
    // Set before the waiting, so a start that fails halfway also goes back to the menu next time.
    m_hasRun = true;
    WaitFor<MenuScene>("the title");

    if (Has("--boss")) {
        StartBossFight();
    } else {
        if (Has("--map") || Has("--level")) {
            // --boss goes before --map, --map before --level, and --level before a plain Survival
            // run.
            levels.RunLevel(Has("--map") ? TrialLevel : Get("--level"), 0);
        } else {
            levels.RunSurvival(GetEnvironment(), 0);
        }
        // The shop comes before the level. Raising its closing event stands for the player leaving
        // it.
        WaitFor<ShopScene>("the shop")->m_onClose.Raise(nullptr, EventArgs());
    }
    LevelBase* level = WaitFor<LevelBase>("the run");
    for (int i = 0; i < 2 && Get("--shapes") == "on"; ++i) level->ToggleCollisions();
}

// Survival draws each boss once before any comes again.
void Session::StartBossFight() const {
    const auto boss = FromName<BossType>(Get("--boss"), "boss");
    GameController& controller = GameController::m_instance;
    // Help names four bosses, so eight tries cover two rounds of the draw; one complete round fits
    // in even if the first is already under way.
    for (int tries = 0; tries < 8; ++tries) {
        GameData::GetInstance()->StartGame(false);
        LevelManager::GetInstance()->RunSurvival(GetEnvironment(), LoaderContinueRun);
        Host::getInstance().frame(1, 1.0f / 60);
        // The level of the try before may still be the running scene, and WaitFor would return it
        // at once. The boss is asked for only when the running level is the current one.
        while (WaitFor<LevelBase>("the run") != LevelManager::GetInstance()->GetCurrentLevel())
            Host::getInstance().frame(1, 1.0f / 60);
        if (controller.GetBossType() == boss) return controller.PrepareBoss();
    }
    throw std::runtime_error(Get("--boss") + " doesn't come");
}

}  // namespace game
