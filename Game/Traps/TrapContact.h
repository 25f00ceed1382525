#pragma once

#include <box2d/box2d.h>

#include <memory>

#include "Game/Core/World/CollisionCategory.h"
#include "Game/Core/World/PhxEntity.h"

namespace engine {
class Sprite;
}

namespace game {

class CharacterBase;
class IContactListener;

// What the traps share around their sensors.

// Collision masks of a sensor.
constexpr int HeroOnly = CollisionCategory::Hero,
              HeroAndEnemies = CollisionCategory::Hero | CollisionCategory::Enemy;

// A static box that feels characters. Half extents in physics units.
std::unique_ptr<PhxEntity> CreateTrapSensor(IContactListener* listener, float halfWidth, float halfHeight,
                                            int mask);

// Whether one of the contact's fixtures belongs to the entity.
bool IsTouched(const PhxEntity* entity, b2Contact* contact);
// The character that a fixture belongs to, or null.
CharacterBase* GetCharacter(const b2Fixture* fixture);

// A pressed plate clicks and sinks into the ground.
void SinkPlate(engine::Sprite* plate);

}  // namespace game
