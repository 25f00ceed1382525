#pragma once

#include <box2d/b2_math.h>

#include <memory>
#include <string>

#include "Game/Characters/PropertyContainer.h"
#include "Game/Core/Utils/GameTypes.h"
#include "Game/Core/World/GameObject.h"

namespace game {

class PhxEntity;
class TileMap;

// The kinds by the numbers that the placeholder and the picture table use.
enum class ObstacleType {
    Any = -1,
    Static = 1,
    Boulder,
    SmallBoulder,
    Statue,
    Barrel,
    DragonHead,
    BrokenHouse,
    Bench,
    Cage,
    Gallows,
    Carriage,
    Stonehenge,
    Flowerpot,
    BrokenTree,
    SkeletalBridge = 16,
    WoodenBridge,
    SteelBridge,
    EndTotem,
    SimpleBrokenHouse,
    StoneBridge,
    CaveCarriage,
    SwampWoodenBridge,
};

// What a marker says about the obstacle that stands on it.
struct ObstacleContext {
    engine::Size size;  // Tiles.
    EnvironmentIndex envIndex = EnvironmentIndex::Common;
    bool fixed = false;    // Exactly as large as the marker.
    bool triggers = true;  // The hero can climb it.
    std::string props;     // "key:value;key:value"
    TileMap* tileMap = nullptr;
    engine::Size objectSize;  // The marker's place in its segment, points.
};

// Something solid in the way. It stands on its position with its lower left corner.
//
// A kind builds its pictures and then calls CreatePhysics once: the box counts as ground of its segment, and
// at its left side triggers let the hero climb onto it.
class Obstacle : public GameObject {
public:
    explicit Obstacle(std::unique_ptr<ObstacleContext>& context);
    ~Obstacle() override;

    using GameObject::setPosition;
    void setPosition(float x, float y) override;
    virtual bool IsFixedSize() const { return m_context->fixed; }

    // Whether a picture is mirrored: 51 times in 101.
    static bool TossCoin();

    ObstacleType m_type = ObstacleType::Any;  // Under which the factory has made it.

protected:
    void CreatePhysicsInTiles(const engine::Size& size, const engine::Vec2& centre);
    // In points, the centre from the obstacle's position. A box without size makes nothing.
    void CreatePhysics(const engine::Size& size, const engine::Vec2& centre);

    std::unique_ptr<ObstacleContext> m_context;
    PropertyContainer<std::string, std::string> m_properties;

private:
    void CreateTriggers(const b2Vec2& size, const b2Vec2& centre, bool tall);

    std::unique_ptr<PhxEntity> m_climbTrigger, m_slideResetTrigger;
    std::shared_ptr<PhxEntity> m_body;
    b2Vec2 m_climbOffset{0, 0}, m_slideResetOffset{0, 0};
};

}  // namespace game
