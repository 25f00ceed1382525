#include "Game/Pickables/PickablePlacer.h"

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Pickables/Crystal.h"
#include "Game/Pickables/PickFunc.h"
#include "Game/Pickables/PickableFactory.h"
#include "Game/Terrain/GroundObjectProperty.h"

namespace game {

constexpr int PickableZ = 2;
constexpr float UltraDistance = 40;                     // Metres between two power-ups of the code "5".
constexpr int PooledCrystals = 30, PooledPowerUps = 2;  // Of each kind.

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

void PickablePlacer::CreatePickFunc(const GroundObjectPtr& marker) {
    const PickFunc row(marker);
    for (const GroundObjectPtr& crystal : row.GetMarkers()) CreatePickable(crystal);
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
