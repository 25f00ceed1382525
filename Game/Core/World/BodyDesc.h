#pragma once

#include <box2d/b2_body.h>
#include <box2d/b2_fixture.h>

#include <memory>
#include <unordered_map>
#include <utility>
#include <vector>

#include "Game/Core/World/PhxEntity.h"

namespace game {

class XmlElement;

// Describes a body before it exists: fill it, then hand it to PhxEntity::SetBody. One description serves one
// body. All geometry is in physics units.
//
//     auto desc = std::make_unique<PhxPickable>();
//     desc->m_bodyDef.position = ScreenUtils::ScreenToPhysics(position);
//     desc->AddCircle(0.4f, {0, 0});
//     desc->CurrentFixture().isSensor = true;
class BodyDesc {
public:
    virtual ~BodyDesc();

    // Each of these adds one fixture without density, friction 0.2, that collides with everything, and makes
    // it the current one. A shape that Box2D cannot take is logged and left out of the body.
    void AddRect(float halfWidth, float halfHeight, const b2Vec2& centre, float angleRadians);
    void AddCircle(float radius, const b2Vec2& centre);
    // The convex hull of 3 to 8 points.
    void AddPolygon(const std::vector<b2Vec2>& points);
    // The shape of a drawing's element, placed relative to the origin of another. May move the body.
    void AddPolygon(const XmlElement* shape, const XmlElement* origin);
    // A box with cut corners: {corner, size} with corner 0 upper left, 1 lower left, 2 lower right, 3 upper
    // right. The lower ones rise by half the size only.
    void AddBeveledRect(float halfWidth, float halfHeight, const std::vector<std::pair<int, float>>& bevels,
                        const b2Vec2& centre);

    // The definition added last: density, friction and sensor flag are set here.
    b2FixtureDef& CurrentFixture() { return m_fixtureDefs.at(m_currentFixture); }
    // What the current fixture is, and whom it meets (CollisionCategory).
    void SetFilter(int category, int mask);

    // Makes the body in the world of the run; null without a world. Must not be called inside a step.
    virtual b2Body* CreateBody(PhxEntity* owner);

    size_t m_currentFixture = 0;
    b2BodyDef m_bodyDef;
    std::vector<b2FixtureDef> m_fixtureDefs;
    std::vector<std::unique_ptr<b2Shape>> m_shapes;
    // Optional data by the index of its fixture definition.
    std::unordered_map<int, std::unique_ptr<IFixtureUserData>> m_fixtureData;

private:
    void AddFixture(std::unique_ptr<b2Shape> shape);
};

// Static terrain and the world's own bodies.
class PhxEnvironment : public BodyDesc {
public:
    // The current fixture becomes ground for characters, bones and projectiles.
    void MakeGround();
};
// Dynamic, upright, always awake.
class PhxCharacter : public BodyDesc {
public:
    PhxCharacter();
};
class PhxProjectile : public BodyDesc {};
class PhxSensor : public BodyDesc {};
class PhxPickable : public BodyDesc {};

// Static, does not turn.
class PhxCharacterTrigger : public BodyDesc {
public:
    PhxCharacterTrigger();
};

// A trap part that its owner moves: kinematic, always awake, weightless.
class PhxTrapBody : public BodyDesc {
public:
    PhxTrapBody();
};

}  // namespace game
