/*
 * Reads the list of tile files once, when the instance is first asked for, and keeps a table of
 * ground segments and one of levels. Each path becomes either a level or a segment, and only after
 * the whole list is read are the levels tied to their segments. Queries then scan the tables from
 * front to back and hand out plain pointers, while the tables keep ownership.
 */
#include "Game/Terrain/TileDb.h"

#include <tinyxml2.h>

#include <algorithm>

#include "Engine/Files/Files.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Core/Utils/XmlUtils.h"
#include "Game/Terrain/TileMap.h"

namespace game {

constexpr const char* TileList = "tilesets/tiles.list";
constexpr const char* ConnectionPath = "tilesets/special/connection.tmx";
constexpr float PointsPerMetre = 100;

namespace {

template <typename T>
T GetProperty(const TileMap& map, const std::string& name, T fallback) {
    auto found = map.m_properties.find(name);
    return found == map.m_properties.end() ? fallback : EnumNames<T>().FromString(found->second, fallback);
}

}  // namespace

// Map width in points becomes metres here: 40 tiles of 50 points are 2000 points, so 20 metres.
// Without a "rank" property the rank stays 0, which passes a query for rank 0 or higher.
C_TileEntry::C_TileEntry(const TileMap& map)
    : m_category(GetProperty(map, "category", MapCategory::Invalid)),
      m_bossType(GetProperty(map, "bosstype", BossType::None)),
      m_gameMode(GetProperty(map, "gameMode", GameMode::Any)),
      m_path(map.m_path),
      m_length(float(map.m_width) * map.m_tileWidth / PointsPerMetre) {
    auto rank = map.m_properties.find("rank");
    if (rank != map.m_properties.end()) from_string(m_rank, rank->second);
    auto levels = map.m_properties.find("levels");
    if (levels != map.m_properties.end()) {
        for (const std::string& name : StringUtils::Split(levels->second, ";")) {
            m_environments.insert(EnumNames<EnvironmentIndex>().FromString(name, EnvironmentIndex::Common));
        }
    }
    // The set is never left empty. A segment that names no levels counts as common, and so fits a
    // query for any environment.
    if (m_environments.empty()) m_environments.insert(EnvironmentIndex::Common);
}

C_TileDb* C_TileDb::GetInstance() {
    // Created on first use and never deleted, which is why entry pointers may be kept.
    static auto* instance = new C_TileDb;
    return instance;
}

C_TileDb::C_TileDb() {
    ScanTiles();
}

void C_TileDb::ScanTiles() {
    tinyxml2::XMLDocument document;
    // When the list cannot be read, both tables stay empty and queries find nothing.
    if (XmlUtils::Parse(document, engine::Files::getInstance().read(TileList)) && document.RootElement()) {
        XmlUtils::Foreach(document.RootElement(), [this](const tinyxml2::XMLElement* element) {
            const std::string path = XmlUtils::GetElementAttr(element, "rpath");
            if (std::string(element->Name()) != "file" || path.empty()) return;
            // Paths in the list are relative to "tilesets". They are brought to one form here
            // because later steps compare them as plain text, for example with ConnectionPath.
            ProcessTileFile(StringUtils::NormalizePath(StringUtils::Combine("tilesets", path)));
        });
    }
    SetupLevelTiles();
}

void C_TileDb::ProcessTileFile(const std::string& path) {
    if (C_LevelDescriptor::IsLevel(path)) {
        AddLevelEntry(std::make_unique<C_LevelDescriptor>(path));
        return;
    }
    TileMap* map = TileMap::create(path);
    TileMapBase::CacheMap(path, map);
    AddTileEntry(std::make_unique<C_TileEntry>(*map));
}

void C_TileDb::AddLevelEntry(std::unique_ptr<C_LevelDescriptor> descriptor) {
    m_levels.push_back(std::move(descriptor));
}

void C_TileDb::AddTileEntry(std::unique_ptr<C_TileEntry> entry) {
    // The raw pointer has to be taken before the move. It stays good afterwards, since growing
    // m_tiles moves the owning pointers and not the entries.
    if (entry->m_path == ConnectionPath) m_connection = entry.get();
    m_tiles.push_back(std::move(entry));
}

// Has to run after all files are processed, because a level may stand in the list before the
// segments it uses.
void C_TileDb::SetupLevelTiles() {
    for (const auto& level : m_levels) {
        level->ResetTiles();
        for (const std::string& path : level->GetLevelTiles()) {
            auto entry = std::find_if(m_tiles.begin(), m_tiles.end(),
                                      [&path](const auto& tile) { return tile->m_path == path; });
            // Levels store positions in m_tiles, so entries may be appended but not removed or
            // reordered later. A path without an entry is skipped.
            if (entry != m_tiles.end()) level->AddTileEntryIndex(int(entry - m_tiles.begin()));
        }
    }
}

std::vector<const C_TileEntry*> C_TileDb::QueryTiles(const S_TileQuery& query) const {
    std::vector<const C_TileEntry*> result;
    // With a level id and category Level, the level's own paths decide; rank and boss type of the
    // query play no part.
    if (query.levelId != -1 && query.category == MapCategory::Level) {
        const C_LevelDescriptor* level = GetLevelDescriptor(query);
        for (const auto& tile : m_tiles) {
            for (const std::string& path : level->GetLevelTiles()) {
                if (tile->m_path.find(path) != std::string::npos) result.push_back(tile.get());
            }
        }
        return result;
    }
    for (const auto& tile : m_tiles) {
        // Each field left at its neutral value drops out of the test. Rank is an upper limit: a
        // query for 3 takes segments of rank 0 to 3.
        const bool matches = (query.envIndex == EnvironmentIndex::Common || tile->IsEnvCommon() ||
                              tile->IsEnvIndexValid(query.envIndex)) &&
                             (query.bossType == BossType::None || query.bossType == tile->m_bossType) &&
                             (query.category == MapCategory::Invalid || query.category == tile->m_category) &&
                             (query.rank == -1 || tile->m_rank <= query.rank) &&
                             (tile->m_gameMode == GameMode::Any || tile->m_gameMode == query.gameMode);
        if (matches) result.push_back(tile.get());
    }
    return result;
}

C_LevelDescriptor* C_TileDb::GetLevelDescriptor(const S_TileQuery& query) const {
    // One shared stand-by object for all failed searches, so callers can use the result without a
    // null check.
    static C_LevelDescriptor invalid("");
    for (const auto& level : m_levels) {
        if ((query.levelId == -1 || query.levelId == level->GetLevelId()) &&
            (query.gameMode == GameMode::Any || query.gameMode == level->GetGameMode()) &&
            (query.envIndex == EnvironmentIndex::Common || query.envIndex == level->GetEnvIndex()) &&
            (query.levelPath.empty() || query.levelPath == level->GetLevelPath())) {
            return level.get();
        }
    }
    return &invalid;
}

int C_TileDb::GetLevelCount(GameMode mode) const {
    // Compares for equality, so GameMode::Any counts only levels that carry that very value,
    // unlike in GetLevelDescriptor, where it accepts all modes.
    return int(std::count_if(m_levels.begin(), m_levels.end(),
                             [mode](const auto& level) { return level->GetGameMode() == mode; }));
}

}  // namespace game
