#pragma once

#include <memory>
#include <set>
#include <string>
#include <vector>

#include "Game/Core/Utils/GameTypes.h"
#include "Game/Terrain/LevelDescriptor.h"

namespace game {

class TileMap;

// One ground segment, as its tile map describes itself.
struct C_TileEntry {
    C_TileEntry() = default;
    explicit C_TileEntry(const TileMap& map);

    bool IsEnvIndexValid(EnvironmentIndex index) const { return m_environments.contains(index); }
    bool IsEnvCommon() const { return IsEnvIndexValid(EnvironmentIndex::Common); }

    int m_rank = 0;  // Difficulty.
    std::set<EnvironmentIndex> m_environments;
    MapCategory m_category = MapCategory::Invalid;
    BossType m_bossType = BossType::None;
    GameMode m_gameMode = GameMode::Any;
    std::string m_path;  // Its key in the tile map cache.
    float m_length = 0;  // Metres.
};

// What is asked for. The defaults ask for everything.
struct S_TileQuery {
    MapCategory category = MapCategory::Invalid;
    EnvironmentIndex envIndex = EnvironmentIndex::Common;
    GameMode gameMode = GameMode::Any;
    BossType bossType = BossType::None;
    int levelId = -1;  // With category Level: the tiles of that level.
    int rank = -1;     // Segments of at most this rank.
    std::string levelPath;
};

// Every ground segment and every authored level, read once from "tilesets/tiles.list".
class C_TileDb {
public:
    static C_TileDb* GetInstance();

    // In the order of the list. The entries live as long as the process.
    std::vector<const C_TileEntry*> QueryTiles(const S_TileQuery& query) const;
    // The first that matches; an invalid one when none does, never null.
    C_LevelDescriptor* GetLevelDescriptor(const S_TileQuery& query) const;
    // Levels of exactly this mode.
    int GetLevelCount(GameMode mode) const;
    // The segment between real ones; null when the list has none.
    const C_TileEntry* GetConnection() const { return m_connection; }

    void AddLevelEntry(std::unique_ptr<C_LevelDescriptor> descriptor);
    void AddTileEntry(std::unique_ptr<C_TileEntry> entry);

private:
    C_TileDb();
    void ScanTiles();
    void ProcessTileFile(const std::string& path);
    void SetupLevelTiles();

    std::vector<std::unique_ptr<C_LevelDescriptor>> m_levels;
    std::vector<std::unique_ptr<C_TileEntry>> m_tiles;
    const C_TileEntry* m_connection = nullptr;
};

}  // namespace game
