/*
 * Turns a marker into an obstacle of the level. CreateObstacle gathers the marker's properties in
 * a context, hands that to the factory with the marker's kind or a chosen type, and adds the
 * result to the marker's tile map. When the factory returns null, nothing is placed.
 */
#include "Game/Obstacles/ObstaclePlacer.h"

#include "Engine/Base/Log.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ValueUtils.h"
#include "Game/Obstacles/ObstacleFactory.h"
#include "Game/Terrain/GroundObjectProperty.h"

namespace game {

using Property = GroundObjectProperty;

constexpr int ObstacleZ = 2;

void ObstaclePlacer::CreateObstacle(const GroundObjectPtr& marker) {
    const std::string kind = marker->Get(Property::Kind);
    auto context = std::make_unique<ObstacleContext>();
    context->size = SizeUtils::FromString(marker->Get(Property::TileSize));
    context->envIndex = m_level->GetEnvironment();
    context->fixed = marker->Get(Property::Size) == "fixed";
    context->triggers = marker->Get(Property::Triggers) != "none";
    context->props = marker->Get(Property::Props);
    context->tileMap = marker->tileMap;
    context->objectSize = {marker->segmentPosition.x, marker->segmentPosition.y};

    Obstacle* obstacle;
    if (kind == "obstacleplaceholder") {
        // The choice needs the marker's own flag, so the flag is set only afterwards; from then on
        // the chosen kind has to keep to the marker's size. Both must happen before the context is
        // moved away.
        const ObstacleType type = ObstaclePlaceholder::GetObstacleType(context->size, context->fixed);
        context->fixed = true;
        obstacle = ObstacleFactory::GetInstance()->Create(type, std::move(context));
    } else {
        obstacle = ObstacleFactory::GetInstance()->Create(kind, std::move(context));
    }
    if (!obstacle) return;
    // Only logged: the obstacle still goes into the level. An EndTotem without its heel picture,
    // for one, has no main node but can still end the level.
    if (!obstacle->GetMainNode()) {
        engine::logOnce("The obstacle \"%s\" can't be built in the size %s", kind.c_str(),
                        marker->Get(Property::TileSize).c_str());
    }
    obstacle->SetFlipX(marker->Has(Property::FlipX));
    // Also moves the physics bodies, which exist since the obstacle was created.
    obstacle->setPosition(marker->position);
    m_level->AddTileObject(marker->tileMap, obstacle, ObstacleZ);
}

void ObstaclePlacer::Reset() {
    ObstacleFactory::GetInstance()->Reset();
}

}  // namespace game
