/*
 * Keeps the record of one run by comparing each look with the one before: lost health, begun moves
 * and new things are all differences between the two. It relies on note being called at every look
 * and close once at the end, while GameData still holds the run; tell then puts the record into
 * one line. Place and speed come from the sight, the totals from the game's singletons.
 */
#include "Tools/Player/Diary.h"

#include <filesystem>
#include <fstream>
#include <sstream>

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Terrain/GroundGenerator.h"
#include "Game/Terrain/TileMap.h"

using namespace game;
using Family = Sight::Family;

constexpr float EarlyMetres = 100;

// Resident memory in megabytes.
static long getMemory() {
    std::ifstream file("/proc/self/statm");
    long total = 0, resident = 0;
    file >> total >> resident;
    // The file counts in pages, taken as 4096 bytes each: 25600 pages are 100 MB.
    return resident * 4096 / (1 << 20);
}

static std::string join(const std::vector<std::string>& words, const char* between) {
    std::string text;
    for (const std::string& word : words) text += (text.empty() ? "" : between) + word;
    return text;
}

// Takes x in points and picks, among the siblings of the current tile, the map that starts
// furthest right without starting beyond x. Null when there is no current tile or no such map.
static const TileMap* findMap(float x) {
    const TileMap *current = GroundGenerator::GetInstance()->GetCurrentTile(), *found = nullptr;
    if (!current || !current->getParent()) return nullptr;
    for (const engine::Node* node : current->getParent()->getChildren()) {
        const auto* map = node->getPositionX() <= x ? dynamic_cast<const TileMap*>(node) : nullptr;
        if (map && (!found || map->getPositionX() > found->getPositionX())) found = map;
    }
    return found;
}

// The order matters: the map comes first since a wound is noted with it, health is replaced only
// after the comparison, and m_last is overwritten at the very end because the helpers still need
// the previous look.
void Diary::note(const Sight& sight) {
    const GameData& data = *GameData::GetInstance();
    const GameController& controller = GameController::m_instance;
    metres = data.GetTotalDistance();
    if (const TileMap* map = findMap(sight.place * TileMap::m_tileSize.width)) {
        const std::filesystem::path path = map->m_path;
        const int column = int(sight.place - map->getPositionX() / TileMap::m_tileSize.width);
        m_where = path.stem().string() + ":" + std::to_string(column);
        const std::string folder = path.parent_path().filename();
        if (metres < EarlyMetres && folder != "start" && folder != "special" && folder != "boss")
            earlyMaps.insert(path.stem());
    }
    // The first look has no earlier health to compare with.
    if (looks++ > 0 && data.GetHealth() < health) noteWound(sight, health - data.GetHealth());
    health = data.GetHealth();
    score = int(data.GetScore());
    crystals = data.GetCrystals();
    gifts = data.GetBonuses();
    kills = data.GetTotalKills();

    const std::string environment = EnumNames<EnvironmentIndex>().ToString(
        LevelManager::GetInstance()->GetCurrentLevel()->GetEnvironment(), "?");
    if (environments.empty() || environments.back() != environment) environments.push_back(environment);
    const bool isBossOver = controller.IsBossKilled() || controller.IsBossFailed();
    // Only the change counts, so a boss is entered once though the controller may report his end
    // for many looks.
    if (isBossOver && !m_isBossOver)
        bosses.push_back(EnumNames<BossType>().ToString(controller.GetBossType(), "boss") +
                         (controller.IsBossKilled() ? " killed" : " escaped"));
    m_isBossOver = isBossOver;
    noteDeeds(sight);
    noteThings(sight);
    m_last = sight;
}

void Diary::noteDeeds(const Sight& sight) {
    const auto begins = [&](const char* state) { return sight.hero == state && m_last.hero != state; };
    // A second jump needn't change the state, so a leap shows as a gain in upward speed: from -5
    // to 14 is 19, more than 10.
    const bool leaps = sight.hero == "jump" && sight.speedY > m_last.speedY + 10;
    jumps += leaps && !sight.hasJumpedTwice;
    airJumps += leaps && sight.hasJumpedTwice;
    slides += begins("slide");
    blocks += begins("block");
}

void Diary::noteThings(const Sight& sight) {
    std::set<int> known;
    for (const Sight::Thing& thing : sight.things) {
        known.insert(thing.id);
        if (m_known.contains(thing.id)) continue;
        ++met[{thing.family, thing.type}];
        earlyEnemies += thing.family == Family::Enemy && metres < EarlyMetres &&
                        !GameController::m_instance.GetCurrentBoss();
    }
    // A pickable comes again from the pool; all else is met once.
    for (const Sight::Thing& thing : m_last.things)
        if (thing.family == Family::Pickable && !known.contains(thing.id)) m_known.erase(thing.id);
    // This adds the new ids and keeps the old, so what drops out of sight for a while isn't
    // counted again.
    m_known.merge(known);
}

// Blames what was nearest to the hero's body, now or at the last look, as a missile may be gone
// once it has hit. The search starts at 30 tiles, but at -100 for a fall, so that nothing near
// replaces it. An attacker gets 4 tiles in advance and a part 1: an enemy attacking from 5 tiles
// away counts as 1 and loses to a blade at 1.5, which counts as 0.5.
void Diary::noteWound(const Sight& sight, int damage) {
    const Box body{sight.place - 0.75f, sight.altitude, sight.place + 0.75f, sight.altitude + 3.6f};
    std::string cause = GameData::GetInstance()->IsDead() && sight.hero != "death" &&
                                sight.hero != "ragdoll" && sight.speedY < -20
                            ? "a fall"
                            : "";
    float least = cause.empty() ? 30 : -100;
    for (const Sight* look : {&sight, static_cast<const Sight*>(&m_last)}) {
        for (const Sight::Thing& thing : look->things) {
            float gap =
                thing.isAlive ? std::hypot(thing.x, thing.y) - (thing.state == "attack" ? 4 : 0) : 1e9f;
            for (const Shape& part : thing.parts) gap = std::min(gap, part.getGap(body) - 1);
            if (gap >= least) continue;
            least = gap;
            cause = thing.kind;
        }
    }
    mishaps.push_back((cause.empty() ? "something" : cause) + " -" + std::to_string(damage) + " at " +
                      m_where);
}

void Diary::close(End how) {
    end = how;
    if (end == End::Stuck) mishaps.push_back("stuck at " + m_where);
    const GameData& data = *GameData::GetInstance();
    for (int type = 0; type < int(EnemyType::Last); ++type)
        killsByType[type] = data.GetEnemyKills(EnemyType(type)) + data.GetChieftainKills(EnemyType(type));
}

std::string Diary::tell() const {
    // In the order of End, whose value is the index.
    constexpr const char* Ends[] = {"running", "arrived", "fallen", "retired", "stuck"};
    std::ostringstream line;
    line << int(metres) << " m, score " << score << ", crystals " << crystals << ", kills " << kills
         << ", jumps " << jumps << "+" << airJumps << ", slides " << slides << ", blocks " << blocks
         << ", power-ups " << gifts << ", health " << health << ", "
         << (bosses.empty() ? "" : join(bosses, ", ") + ", ") << Ends[int(end)] << " in "
         << join(environments, ",") << " after " << looks * FramesPerLook / 60 << " s, " << getMemory()
         << " MB" << tellMishaps();
    return line.str();
}

std::string Diary::tellMishaps() const {
    return mishaps.empty() ? "" : "; " + join(mishaps, ", ");
}
