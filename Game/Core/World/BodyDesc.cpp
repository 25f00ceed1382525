/*
 * Collects the definition of a Box2D body with its fixtures and later builds the body from it.
 * Each Add method ends in AddFixture, which stores definition and shape at the same index and
 * makes them current; friction, filter and other settings then apply to that fixture, so they must
 * follow the Add call. CreateBody walks the definitions, skips those without a shape and attaches
 * a record naming the owner to each fixture. The derived descriptions only preset the body
 * definition or the current fixture.
 */
#include "Game/Core/World/BodyDesc.h"

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_polygon_shape.h>
#include <box2d/b2_world.h>

#include <algorithm>

#include "Engine/Base/Log.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Core/World/Polygons.h"
#include "Game/Terrain/Shapes/XmlElement.h"

namespace game {

namespace {

// Shapes other than polygons pass unchecked. The check matters for boxes, since AddRect lets a
// side of 0 through.
bool HasArea(const b2Shape* shape) {
    if (shape->GetType() != b2Shape::e_polygon) return true;
    const auto* polygon = static_cast<const b2PolygonShape*>(shape);
    return SpanPolygon(polygon->m_vertices, polygon->m_count);
}

}  // namespace

BodyDesc::~BodyDesc() = default;

void BodyDesc::AddFixture(std::unique_ptr<b2Shape> shape) {
    b2FixtureDef definition;
    definition.shape = shape.get();
    // The size before the push is the index of the new entry. A null shape takes an entry too, so
    // CurrentFixture and the indices in m_fixtureData stay valid after a refused shape.
    m_currentFixture = m_fixtureDefs.size();
    m_fixtureDefs.push_back(definition);
    // The definition holds only a raw pointer; m_shapes owns the shape and must keep it until
    // CreateBody has run.
    m_shapes.push_back(std::move(shape));
}

void BodyDesc::AddRect(float halfWidth, float halfHeight, const b2Vec2& centre, float angleRadians) {
    // NaN passes both comparisons with 0, but makes the product NaN, which isfinite refuses along
    // with infinite sides.
    if (halfWidth < 0 || halfHeight < 0 || !std::isfinite(halfWidth * halfHeight)) {
        engine::logOnce("%g x %g makes no box", 2 * halfWidth, 2 * halfHeight);
        AddFixture(nullptr);
        return;
    }
    auto shape = std::make_unique<b2PolygonShape>();
    shape->SetAsBox(halfWidth, halfHeight, centre, angleRadians);
    AddFixture(std::move(shape));
}

void BodyDesc::AddCircle(float radius, const b2Vec2& centre) {
    auto shape = std::make_unique<b2CircleShape>();
    shape->m_radius = radius;
    shape->m_p = centre;
    AddFixture(std::move(shape));
}

void BodyDesc::AddPolygon(const std::vector<b2Vec2>& points) {
    const int count = std::min(int(points.size()), b2_maxPolygonVertices);
    if (count < int(points.size()))
        engine::logOnce("A polygon of %zu points is cut to %d", points.size(), count);
    // Must come before Set, which asserts when the points span no polygon. Only the first 8 points
    // count here, as the rest have been cut off.
    if (!SpanPolygon(points.data(), count)) {
        engine::logOnce("%zu points make no polygon", points.size());
        AddFixture(nullptr);
        return;
    }
    auto shape = std::make_unique<b2PolygonShape>();
    shape->Set(points.data(), count);
    AddFixture(std::move(shape));
}

void BodyDesc::AddPolygon(const XmlElement* shape, const XmlElement* origin) {
    auto polygon = std::make_unique<b2PolygonShape>();
    shape->SetShape(*polygon, m_bodyDef, true, origin->GetOrigin());
    // A new polygon shape has no vertices, so a count of 0 means that SetShape has not filled it.
    if (polygon->m_count == 0) {
        engine::logOnce("The drawn shape \"%s\" is no polygon", shape->m_name.c_str());
        polygon = nullptr;
    }
    AddFixture(std::move(polygon));
}

void BodyDesc::AddBeveledRect(float halfWidth, float halfHeight,
                              const std::vector<std::pair<int, float>>& bevels, const b2Vec2& centre) {
    // Each corner with the two steps, in bevel sizes, to the points that replace it.
    const struct {
        b2Vec2 corner, first, second;
    } corners[] = {
        {{-halfWidth, halfHeight}, {1, 0}, {0, -1}},
        {{-halfWidth, -halfHeight}, {0, 0.5f}, {1, 0}},
        {{halfWidth, -halfHeight}, {-1, 0}, {0, 0.5f}},
        {{halfWidth, halfHeight}, {0, -1}, {-1, 0}},
    };
    // The corners run counter-clockwise. For half sides 2 and 1 around (0, 0), a bevel of 0.5 at
    // corner 0 replaces (-2, 1) by (-1.5, 1) and (-2, 0.5). Four bevels make 8 points, just what a
    // Box2D polygon can hold.
    std::vector<b2Vec2> points;
    for (int i = 0; i < 4; ++i) {
        float size = 0;
        // If a corner is listed twice, the last entry counts. A size of 0 or less leaves the
        // corner sharp.
        for (const auto& [corner, bevel] : bevels)
            if (corner == i) size = bevel;
        const b2Vec2 corner = centre + corners[i].corner;
        if (size > 0) {
            points.push_back(corner + size * corners[i].first);
            points.push_back(corner + size * corners[i].second);
        } else {
            points.push_back(corner);
        }
    }
    AddPolygon(points);
}

void BodyDesc::SetFilter(int category, int mask) {
    // CurrentFixture throws std::out_of_range when no fixture has been added yet.
    CurrentFixture().filter.categoryBits = uint16_t(category);
    CurrentFixture().filter.maskBits = uint16_t(mask);
}

b2Body* BodyDesc::CreateBody(PhxEntity* owner) {
    if (!GameWorld::m_game_world) return nullptr;
    b2Body* body = GameWorld::m_game_world->CreateBody(&m_bodyDef);
    for (size_t i = 0; i < m_fixtureDefs.size(); ++i) {
        // Density and user data are changed on a copy, so the stored definition stays as it was
        // filled in.
        b2FixtureDef definition = m_fixtureDefs[i];
        if (!definition.shape) continue;
        // A line has no mass, and Box2D must not be asked for it.
        if (!HasArea(definition.shape)) definition.density = 0;
        auto record = std::make_unique<PhxFixtureData>(owner);
        // The data moves out of the description, which is why it cannot serve a second body.
        if (auto data = m_fixtureData.find(int(i)); data != m_fixtureData.end())
            record->data = std::move(data->second);
        // The record leaves the unique_ptr here. Box2D keeps the pointer as a plain number and
        // does not delete it.
        definition.userData.pointer = reinterpret_cast<uintptr_t>(record.release());
        // Box2D clones the shape, so the original stays with m_shapes. The user data has to be in
        // the definition before this call.
        body->CreateFixture(&definition);
    }
    // Without mass a body would neither fall nor take an impulse.
    if (body->GetType() == b2_dynamicBody && body->GetMass() == 0) {
        // Mass 1 at the body's origin. With a rotational inertia of 0, impulses move the body but
        // do not turn it.
        const b2MassData mass{1, {0, 0}, 0};
        body->SetMassData(&mass);
    }
    return body;
}

void PhxEnvironment::MakeGround() {
    using Category = CollisionCategory;
    CurrentFixture().friction = 0.2f;
    CurrentFixture().restitution = 0.1f;
    // Spacing, Trigger, Boulder, TrapPart, Pickable and other Ground are not in the mask, so
    // ground does not meet them.
    SetFilter(Category::Ground, Category::RollingStone | Category::Hero | Category::Bone | Category::Enemy |
                                    Category::Projectile);
}

PhxCharacter::PhxCharacter() {
    m_bodyDef.type = b2_dynamicBody;
    // Damping takes speed away in each step: at 1/60 s the velocity is divided by 1 + 1.5 / 60 =
    // 1.025.
    m_bodyDef.linearDamping = m_bodyDef.angularDamping = 1.5f;
    m_bodyDef.allowSleep = false;
    m_bodyDef.fixedRotation = true;
}

PhxCharacterTrigger::PhxCharacterTrigger() {
    m_bodyDef.fixedRotation = true;
}

PhxTrapBody::PhxTrapBody() {
    // A kinematic body follows the velocity it is given and does not react to forces or
    // collisions.
    m_bodyDef.type = b2_kinematicBody;
    m_bodyDef.allowSleep = false;
    m_bodyDef.gravityScale = 0;
}

}  // namespace game
