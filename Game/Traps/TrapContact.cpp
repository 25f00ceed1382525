/*
 * Builds the physics bodies of traps and reads their contacts. Sensors only report a touch; parts
 * get a material and a filter, and a drawn part also carries a Face on its fixtures, from which
 * GetTouchedFace tells the type of the shape that was struck. IsTouched and GetCharacter answer
 * whether a body takes part in a contact and who owns a fixture. The two Follow functions keep
 * picture and body together, one for each direction.
 */
#include "Game/Traps/TrapContact.h"

#include "Engine/Base/Log.h"
#include "Game/Characters/CharacterBase.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Terrain/Shapes/ElementContainer.h"

namespace game {

namespace {

struct Face : IFixtureUserData {
    std::string type;
};

// Only the current fixture becomes a sensor, so the callers add exactly one shape beforehand.
std::unique_ptr<PhxEntity> CreateSensor(IContactListener* listener, std::unique_ptr<BodyDesc> body,
                                        int category, int mask) {
    body->CurrentFixture().isSensor = true;
    body->SetFilter(category, mask);
    auto entity = std::make_unique<PhxEntity>(PhxEntityType::Trigger, listener);
    entity->SetBody(std::move(body));
    return entity;
}

// Answers an entity that was given no body instead of null, and IsTouched is false for an entity
// without one.
std::unique_ptr<PhxEntity> CreateWithoutShape(IContactListener* listener, const char* name) {
    engine::logOnce("The drawn shape \"%s\" or its origin is missing", name);
    return std::make_unique<PhxEntity>(PhxEntityType::None, listener);
}

}  // namespace

std::unique_ptr<PhxEntity> CreateTrapSensor(IContactListener* listener, float halfWidth, float halfHeight,
                                            int mask, const b2Vec2& centre) {
    auto body = std::make_unique<PhxCharacterTrigger>();
    body->AddRect(halfWidth, halfHeight, centre, 0);
    return CreateSensor(listener, std::move(body), CollisionCategory::Trigger, mask);
}

std::unique_ptr<PhxEntity> CreateRoundSensor(IContactListener* listener, float radius, int category) {
    auto body = std::make_unique<PhxCharacterTrigger>();
    body->AddCircle(radius, {0, 0});
    return CreateSensor(listener, std::move(body), category, HeroAndEnemies);
}

std::unique_ptr<PhxEntity> CreateDrawnSensor(IContactListener* listener, const char* shape,
                                             const char* origin) {
    const ElementContainer& drawing = *ElementContainer::GetInstance();
    const XmlElement *outline = drawing.GetElementById(shape), *centre = drawing.GetElementById(origin);
    if (!outline || !centre) return CreateWithoutShape(listener, shape);
    auto body = std::make_unique<PhxCharacterTrigger>();
    body->AddPolygon(outline, centre);
    return CreateSensor(listener, std::move(body), CollisionCategory::Trigger, HeroAndEnemies);
}

std::unique_ptr<PhxEntity> CreateTrapPart(IContactListener* listener, std::unique_ptr<BodyDesc> body,
                                          const Material& material, int category, int mask) {
    // The fixtures must be in the body before the call, as only those present get these settings.
    // Box2D's filter bits are 16 wide, so higher bits of a category or mask are cut off.
    for (b2FixtureDef& fixture : body->m_fixtureDefs) {
        fixture.friction = material.friction;
        fixture.restitution = material.restitution;
        fixture.density = material.density;
        fixture.filter.categoryBits = uint16_t(category);
        fixture.filter.maskBits = uint16_t(mask);
    }
    auto entity = std::make_unique<PhxEntity>(PhxEntityType::TrapPart, listener);
    entity->SetBody(std::move(body));
    return entity;
}

std::unique_ptr<PhxEntity> CreateDrawnPart(IContactListener* listener, const char* name,
                                           const Material& material) {
    const ElementContainer& drawing = *ElementContainer::GetInstance();
    // One name serves twice: as the id of the origin and as the name of the group of shapes.
    const XmlElement* origin = drawing.GetElementById(name);
    const auto* shapes = drawing.GetElementGroup(name);
    if (!origin || !shapes) return CreateWithoutShape(listener, name);
    auto body = std::make_unique<PhxTrapBody>();
    for (const auto& shape : *shapes) {
        body->AddPolygon(shape.get(), origin);
        auto face = std::make_unique<Face>();
        face->type = shape->GetAttribute("type");
        // AddPolygon has to come first: the Face is stored under the index of the current fixture,
        // which must be the one just added.
        body->m_fixtureData[int(body->m_currentFixture)] = std::move(face);
    }
    auto entity = CreateTrapPart(listener, std::move(body), material, CollisionCategory::TrapPart,
                                 CollisionCategory::Bone);
    // Handed over disabled, so the owner has to enable the part before it can strike.
    entity->SetEnabled(false);
    return entity;
}

std::string GetTouchedFace(const PhxEntity& part, b2Contact* contact) {
    const b2Fixture* fixture = contact->GetFixtureA();
    // The part may be on either side of the contact. B is taken without a further check, so the
    // contact must already be known to touch the part.
    if (fixture->GetBody() != part.GetBody()) fixture = contact->GetFixtureB();
    const PhxFixtureData* data = PhxFixtureData::Get(fixture);
    const auto* face = data ? dynamic_cast<const Face*>(data->data.get()) : nullptr;
    return face ? face->type : "";
}

// Pictures turn clockwise in degrees, bodies counterclockwise in radians: 90 becomes about -1.57.
// With an origin of (500, 100), a picture at (20, 30) puts the body at the screen point (520,
// 130).
void FollowPicture(PhxEntity& entity, const engine::Node& picture, const engine::Vec2& origin) {
    entity.SetTransform(ScreenUtils::ScreenToPhysics(origin + picture.getPosition()),
                        -engine::toRadians(picture.getRotation()));
}

// Goes the other way with the same rules: the origin is subtracted and the sign of the angle
// turned back.
void FollowBody(engine::Node& picture, const b2Body& body, const engine::Vec2& origin) {
    picture.setPosition(ScreenUtils::PhysicsToScreen(body.GetPosition()) - origin);
    picture.setRotation(-ScreenUtils::radToDeg(body.GetAngle()));
}

bool IsTouched(const PhxEntity* entity, b2Contact* contact) {
    const b2Body* body = entity ? entity->GetBody() : nullptr;
    return body && (contact->GetFixtureA()->GetBody() == body || contact->GetFixtureB()->GetBody() == body);
}

// Null for a fixture without data or entity, and for one whose listener is no character, such as a
// trap's own sensor.
CharacterBase* GetCharacter(const b2Fixture* fixture) {
    const PhxFixtureData* data = PhxFixtureData::Get(fixture);
    return data && data->entity ? dynamic_cast<CharacterBase*>(data->entity->GetListener()) : nullptr;
}

}  // namespace game
