#pragma once

#include <box2d/b2_math.h>

#include <memory>
#include <string>
#include <vector>

#include "Engine/Scene/Node.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Core/Utils/EventHandler.h"
#include "Game/Terrain/EndingInfo.h"
#include "Game/Terrain/TileDb.h"

namespace game {

class TileMap;

// Builds the ground under the hero: appends segments ahead of the camera and drops those that it has passed.
// Between two real segments lies a short connection.
class GroundGenerator {
public:
    // The level's.
    static GroundGenerator* GetInstance();
    // Another one, for the ground of a menu.
    static std::unique_ptr<GroundGenerator> create();

    void Init();
    void SetCameraContainer(ICameraContainer* container) { m_cameraContainer = container; }
    // Receives the segments. Destroys those that exist.
    void SetLayer(engine::Node* layer);

    // --- What the ground is for; asked for anew before each level ---

    void ResetQuery();
    void QueryGameMode(GameMode mode) { m_gameMode = mode; }
    void QueryLevelId(int id) { m_levelId = id; }
    void QueryEnvIndex(EnvironmentIndex index) { m_envIndex = index; }
    std::vector<const C_TileEntry*> QueryTiles(int rank, MapCategory category) const;
    void GenerateLevel();
    void GenerateMenu();

    // --- Streaming ---

    void update(float dt);
    void Destroy();
    void SetScale(float scale);
    // The segment under the camera; null before there is one.
    TileMap* GetCurrentTile() const { return m_currentSegment; }
    // Of all live segments together, points.
    float GetLiveWidth() const { return m_liveWidth; }
    float GetRightEdge() const { return m_rightEdge; }

    // His ground comes after a few connections; once he is killed or has escaped, the level's end.
    void OnBossPrepared(BossType type);
    void OnBossKilled() { m_bossOver = true; }
    void OnBossFailed() { m_bossOver = true; }

    // Raised after a segment was dropped, with the physics position of the one that is now first.
    EventHandler<GenericData<b2Vec2, EventArgs>> m_onDestroyTile;

    // --- Ground endings: every column of pieces whose codes join ---

    using Parts = std::vector<EndingPart>;
    // Columns of 2 to maxLength pieces.
    static std::vector<EndingSet> CreateSets(const Parts& first, const Parts& middle, const Parts& last,
                                             int maxLength);
    // Registers them by length: the ending "p_3" holds the columns of three pieces.
    static void CreateEndings(const std::string& prefix, const std::vector<EndingSet>& sets);

private:
    using Tiles = std::vector<const C_TileEntry*>;

    std::string GetTileName();
    // Takes a random one out; fills an empty list first. Null when there is none.
    const C_TileEntry* Take(Tiles& list, int rank, MapCategory category);
    bool AppendSegment();
    void FindCurrentSegment(float cameraX);
    void DropPassedSegments();
    void PlaceConnection();

    engine::Node* m_layer = nullptr;
    std::vector<engine::RefPtr<TileMap>> m_segments;  // Left to right.
    engine::RefPtr<TileMap> m_connectionNode;         // Covers the ground left of the first segment.
    float m_rightEdge = 0, m_exitHeight = 0;
    bool m_connectionNext = true;
    bool m_bossOver = false, m_bossMode = false;
    BossType m_bossType = BossType::None;
    float m_liveWidth = 0;
    size_t m_sequenceIndex = 0;
    int m_forcedConnections = 0;
    TileMap* m_currentSegment = nullptr;
    Tiles m_bossTiles, m_endTiles, m_sequence, m_startTiles;
    MapCategory m_startCategory = MapCategory::StartLevel;
    ICameraContainer* m_cameraContainer = nullptr;
    GameMode m_gameMode = GameMode::Survival;
    int m_levelId = -1;
    EnvironmentIndex m_envIndex = EnvironmentIndex::City;
};

}  // namespace game
