#pragma once

#include <box2d/box2d.h>

#include <memory>
#include <string>

#include "Engine/Base/Geometry.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Core/World/PhxEntity.h"

namespace engine {
class Node;
}

namespace game {

class CharacterBase;
class IContactListener;

// What the traps share around their bodies. Lengths in physics units.

// Collision masks of a sensor.
constexpr int HeroOnly = CollisionCategory::Hero,
              HeroAndEnemies = CollisionCategory::Hero | CollisionCategory::Enemy;

// --- Sensors: static bodies that feel characters ---

std::unique_ptr<PhxEntity> CreateTrapSensor(IContactListener* listener, float halfWidth, float halfHeight,
                                            int mask, const b2Vec2& centre = {0, 0});
// These two feel hero and enemies.
std::unique_ptr<PhxEntity> CreateRoundSensor(IContactListener* listener, float radius,
                                             int category = CollisionCategory::Trigger);
// Shape and origin are ids in the drawing of the level's shapes. Without them the entity has no body.
std::unique_ptr<PhxEntity> CreateDrawnSensor(IContactListener* listener, const char* shape,
                                             const char* origin);

// --- Solid parts ---

struct Material {
    float friction, restitution, density;
};

// Makes an entity of a description, all of whose fixtures get the material and the filter.
std::unique_ptr<PhxEntity> CreateTrapPart(IContactListener* listener, std::unique_ptr<BodyDesc> body,
                                          const Material& material, int category, int mask);
// A part that its trap moves and that only ragdolls meet; disabled at first. The name is that of a group in
// the drawing of the level's shapes, and the id of its origin. Without them the entity has no body.
std::unique_ptr<PhxEntity> CreateDrawnPart(IContactListener* listener, const char* name,
                                           const Material& material);
// The "type" that the drawing gives to the touched shape of such a part; empty without one.
std::string GetTouchedFace(const PhxEntity& part, b2Contact* contact);

// --- Bodies and pictures. The origin is the place in the level of the picture's parent, in points. ---

void FollowPicture(PhxEntity& entity, const engine::Node& picture, const engine::Vec2& origin);
void FollowBody(engine::Node& picture, const b2Body& body, const engine::Vec2& origin);

// --- Contacts ---

// Whether one of the contact's fixtures belongs to the entity.
bool IsTouched(const PhxEntity* entity, b2Contact* contact);
// The character that a fixture belongs to, or null.
CharacterBase* GetCharacter(const b2Fixture* fixture);

}  // namespace game
