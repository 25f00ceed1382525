/*
 * Gives an obstacle its collision box and the triggers at its left side, and moves them along with
 * it. Sizes come in tiles or points and are turned into physics units before a body is made. The
 * bodies don't follow the scene node by themselves, so setPosition has to be called after
 * CreatePhysics to bring them to their place.
 */
#include "Game/Obstacles/Obstacle.h"

#include <box2d/box2d.h>

#include "Game/Characters/CharacterTriggerPlacer.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "Game/Terrain/TileMap.h"

namespace game {

constexpr float TallObstacle = 3;  // Tiles; above it the hero needs the tall climb trigger.

namespace {

// Width and height of the only fixture's box.
b2Vec2 GetFixtureSize(const PhxEntity* entity) {
    // Zero when there is no body or fixture, so the offsets can still be worked out.
    const b2Body* body = entity ? entity->GetBody() : nullptr;
    if (!body || !body->GetFixtureList()) return {0, 0};
    const b2AABB& box = body->GetFixtureList()->GetAABB(0);
    return box.upperBound - box.lowerBound;
}

std::unique_ptr<PhxEntity> CreateTrigger(LevelBase& level, const std::string& kind, const std::string& size) {
    auto marker = std::make_shared<GroundObject>();
    marker->type = GroundObjectType::CharacterTrigger;
    marker->properties[GroundObjectProperty::Kind] = kind;
    if (!size.empty()) marker->properties[GroundObjectProperty::Size] = size;
    return level.GetCharacterTriggerPlacer().CreateCharacterTrigger(marker);
}

}  // namespace

Obstacle::Obstacle(std::unique_ptr<ObstacleContext>& context) : m_context(std::move(context)) {
    // Read from the member, because the move has emptied the caller's pointer.
    m_properties.Parse(m_context->props);
}

Obstacle::~Obstacle() = default;

bool Obstacle::TossCoin() {
    return RandomNumbers::Integer(0, 101) < 51;
}

void Obstacle::CreatePhysicsInTiles(const engine::Size& size, const engine::Vec2& centre) {
    const engine::Size& tile = TileMap::m_tileSize;
    CreatePhysics({size.width * tile.width, size.height * tile.height},
                  {centre.x * tile.width, centre.y * tile.height});
}

void Obstacle::CreatePhysics(const engine::Size& size, const engine::Vec2& centre) {
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    // Then there are no triggers either, and setPosition passes over the missing bodies.
    if (size.width <= 0 || size.height <= 0 || !level) return;
    const b2Vec2 extent = ScreenUtils::ScreenToPhysics(engine::Vec2(size.width, size.height));
    const b2Vec2 middle = ScreenUtils::ScreenToPhysics(centre);

    auto description = std::make_unique<PhxEnvironment>();
    // The middle is relative to the body, so setPosition only has to move the body to the
    // obstacle's position.
    description->AddRect(extent.x / 2, extent.y / 2, middle, 0);
    description->MakeGround();
    m_body = std::make_shared<PhxEntity>(PhxEntityType::Collision, nullptr);
    m_body->SetBody(std::move(description));
    level->AddCollision(m_body, m_context->tileMap);

    if (m_context->triggers) {
        // Measured from the obstacle's position: a statue 5 tiles high is tall, while a barrel of
        // exactly 3 is not.
        const float top = centre.y + size.height / 2;
        CreateTriggers(extent, middle, top / TileMap::m_tileSize.height > TallObstacle);
    }
}

void Obstacle::CreateTriggers(const b2Vec2& size, const b2Vec2& centre, bool tall) {
    LevelBase& level = *LevelManager::GetInstance()->GetCurrentLevel();
    const float left = centre.x - size.x / 2, top = centre.y + size.y / 2;
    m_climbTrigger = CreateTrigger(level, "climb", tall ? "2" : "");
    const b2Vec2 climb = GetFixtureSize(m_climbTrigger.get());
    // With the left side at 0, the top at 2 and a trigger of 0.4 by 1, this gives -0.1 and 2 - 0.5
    // - 0.05 = 1.45. A trigger centred on its body then ends 0.05 below the obstacle's top.
    m_climbOffset = {left - climb.x / 4, top - climb.y / 2 - 0.05f};
    m_slideResetTrigger = CreateTrigger(level, "slidereset", "");
    m_slideResetOffset = {left - 1, GetFixtureSize(m_slideResetTrigger.get()).y / 2};
}

void Obstacle::setPosition(float x, float y) {
    GameObject::setPosition(x, y);
    const b2Vec2 place = ScreenUtils::ScreenToPhysics(engine::Vec2(x, y));
    if (m_climbTrigger) m_climbTrigger->SetTransform(place + m_climbOffset, 0);
    if (m_slideResetTrigger) m_slideResetTrigger->SetTransform(place + m_slideResetOffset, 0);
    if (m_body) m_body->SetTransform(place, 0);
}

}  // namespace game
