#include "Game/Pickables/PickablePlacer.h"

#include <algorithm>
#include <cmath>

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Data/GameQuests.h"
#include "Game/Pickables/Crystal.h"
#include "Game/Pickables/PickFunc.h"
#include "Game/Pickables/PickableFactory.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "Game/Terrain/TileMap.h"

namespace game {

constexpr int PickableZ = 2;
constexpr float UltraDistance = 40;                     // Metres between two power-ups of the code "5".
constexpr int PooledCrystals = 30, PooledPowerUps = 2;  // Of each kind.

// How a row leaves a way: so many of its crystals, hung so much higher that he runs below them, over ground
// that is level from before its first one until after it.
constexpr size_t AvoidableCrystals = 3;
constexpr float LiftTiles = 3;
constexpr int LevelTilesBefore = 10, LevelTilesAfter = 7;

PickablePlacer::~PickablePlacer() {
    // The next level may have filled the pool already.
    LevelBase* current = LevelManager::GetInstance()->GetCurrentLevel();
    if (!current || current == m_level) PickableFactory::GetInstance()->Empty();
}

void PickablePlacer::CreatePickable(const GroundObjectPtr& marker) {
    std::string kind =
        marker->Has(GroundObjectProperty::Kind) ? marker->Get(GroundObjectProperty::Kind) : "crystal";
    const int drawn = RandomNumbers::Integer(0, 100);
    if (kind == "5") {
        if (!IsUltraBonusValid(GameData::GetInstance()->FormatDistance(marker->position.x))) return;
        kind = "ultra";
    } else if (kind.size() == 1 && kind[0] >= '1' && kind[0] <= '4') {
        // None, a quarter, half, three quarters of all.
        const int crystals = 100 - 25 * (kind[0] - '1');
        kind = drawn >= crystals ? "ultra" : "crystal";
    }
    if (kind == "crystal")
        kind = Crystal::GetCrystalType(marker->Get(GroundObjectProperty::Segment) == "start");

    Pickable* pickable = PickableFactory::GetInstance()->FromCache(kind, std::make_unique<PickableContext>());
    if (!pickable) return;
    pickable->setPosition(marker->position);
    m_level->AddTileObject(marker->tileMap, pickable, PickableZ);
}

bool PickablePlacer::IsUltraBonusValid(float distance) {
    if (distance - m_lastUltraDistance <= UltraDistance) return false;
    m_lastUltraDistance = distance;
    return true;
}

bool PickablePlacer::MakeWay(std::vector<GroundObjectPtr>& row) const {
    // He has to leap about before a boss.
    if (row.empty() || GameController::m_instance.IsBossAhead()) return false;
    row.resize(std::min(row.size(), AvoidableCrystals));
    // An arc marks a jump that he needs; a wave is flatter.
    const engine::Vec2 first = row.front()->position;
    const engine::Size tile = TileMap::m_tileSize;
    for (const GroundObjectPtr& crystal : row)
        if (std::abs(crystal->position.y - first.y) > 1.5f * tile.height) return false;

    // A row close above the ground marks a slide, one far above it a ledge; and where the ground is not level
    // he climbs or falls into what hangs there.
    const float unit = TileMap::m_phxTileSize.height;
    float ground = 0;
    for (int column = -LevelTilesBefore; column <= LevelTilesAfter; ++column) {
        const b2Vec2 from = ScreenUtils::ScreenToPhysics(first + engine::Vec2(float(column) * tile.width, 0));
        float depth = 0;
        if (!m_level->RayCastGround(from, from - b2Vec2(0, 4 * unit), depth) || depth < 1.2f * unit)
            return false;
        if (ground > 0 && std::abs(depth - ground) > 0.5f * unit) return false;
        ground = depth;
    }
    // A ledge may hang where they would. One tile more is for the crystal itself.
    for (const GroundObjectPtr& crystal : row) {
        const b2Vec2 from = ScreenUtils::ScreenToPhysics(crystal->position);
        float room = 0;
        if (m_level->RayCastGround(from, from + b2Vec2(0, (LiftTiles + 1) * unit), room)) return false;
    }
    for (const GroundObjectPtr& crystal : row) crystal->position.y += LiftTiles * tile.height;
    return true;
}

void PickablePlacer::CreatePickFunc(const GroundObjectPtr& marker) {
    std::vector<GroundObjectPtr> row = PickFunc(marker).GetMarkers();
    if (GameQuests::GetInstance()->IsOpen(QuestID::RunDistanceNoCrystals) && !MakeWay(row)) return;
    for (const GroundObjectPtr& crystal : row) CreatePickable(crystal);
}

void PickablePlacer::InitPool() {
    PickableFactory& pool = *PickableFactory::GetInstance();
    pool.Empty();
    for (int type = int(PickableType::CrystalTier1); type <= int(PickableType::Immortality); ++type) {
        pool.AddCache(PickableType(type),
                      type <= int(PickableType::CrystalTier4) ? PooledCrystals : PooledPowerUps);
    }
}

void PickablePlacer::Cache() {
    auto context = std::make_unique<PickableContext>(PickableContext{true});
    PickableFactory::GetInstance()->GenericCreate(PickableType::CrystalTier1, context);
}

}  // namespace game
