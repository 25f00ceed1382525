#include "Game/Core/World/PhxEntity.h"

#include <box2d/b2_body.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_world.h>

#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/GameWorld.h"
#include "Game/Core/World/IContactListener.h"

namespace game {

PhxFixtureData* PhxFixtureData::Get(const b2Fixture* fixture) {
    // Box2D offers the data of a fixture that cannot change only as a copy, and that not through const.
    return reinterpret_cast<PhxFixtureData*>(const_cast<b2Fixture*>(fixture)->GetUserData().pointer);
}

PhxEntity::PhxEntity(PhxEntityType type, IContactListener* listener) : m_type(type), m_listener(listener) {}

PhxEntity::~PhxEntity() {
    PhxEntity::DestroyPhysics();
}

void PhxEntity::DestroyPhysics() {
    if (m_waiting) m_waiting->reset();
    m_waiting = nullptr;
    if (!m_body) return;

    // Destroying a body ends its contacts from inside the call, so the fixtures forget their records first.
    // Inside a step a contact action may still read them: they go together with the body.
    auto records = std::make_shared<std::vector<std::unique_ptr<PhxFixtureData>>>();
    for (b2Fixture* fixture = m_body->GetFixtureList(); fixture; fixture = fixture->GetNext()) {
        records->emplace_back(PhxFixtureData::Get(fixture));
        fixture->GetUserData().pointer = 0;
    }
    GameWorld::m_game_world.Run(
        [body = m_body, records = std::move(records)] { body->GetWorld()->DestroyBody(body); });
    m_body = nullptr;
}

void PhxEntity::SetBody(std::unique_ptr<BodyDesc> description) {
    if (!GameWorld::m_game_world.IsStepping()) {
        CreateBody(*description);
        return;
    }
    m_waiting = std::make_shared<std::unique_ptr<BodyDesc>>(std::move(description));
    GameWorld::m_game_world.Run([this, waiting = m_waiting] {
        if (!*waiting) return;  // the entity is gone, or wants no body any more
        m_waiting = nullptr;
        CreateBody(**waiting);
    });
}

void PhxEntity::CreateBody(BodyDesc& description) {
    m_body = description.CreateBody(this);
    if (m_body) m_body->SetEnabled(m_enabled);
}

void PhxEntity::SetEnabled(bool enabled) {
    m_enabled = enabled;
    if (!m_body) return;
    GameWorld::m_game_world.Run([body = m_body, enabled] {
        if (body->IsEnabled() != enabled) body->SetEnabled(enabled);
    });
}

void PhxEntity::SetTransform(const b2Vec2& position, float angleRadians) {
    if (m_waiting) {
        (*m_waiting)->m_bodyDef.position = position;
        (*m_waiting)->m_bodyDef.angle = angleRadians;
    } else if (m_body) {
        GameWorld::m_game_world.Run(
            [body = m_body, position, angleRadians] { body->SetTransform(position, angleRadians); });
    }
}

void PhxEntity::AddContactAction(PhxEntityType type, Action action) {
    m_actions.push_back(std::make_unique<ContactAction>(type, nullptr, std::move(action)));
}

void PhxEntity::AddContactAction(PhxEntity* entity, Action action) {
    m_actions.push_back(std::make_unique<ContactAction>(PhxEntityType::None, entity, std::move(action)));
}

void PhxEntity::OnAddContact(b2Contact* contact, PhxEntity* other) {
    if (m_listener && m_listener->IsWorldObject()) m_listener->OnAction(other, contact);
}

void PhxEntity::OnContact(b2Contact* contact, PhxEntity* other) {
    // An action may add others; those wait for the next contact.
    for (size_t i = 0, count = m_actions.size(); i < count; ++i) {
        const ContactAction& candidate = *m_actions[i];
        if (candidate.entity ? candidate.entity == other : candidate.type == other->m_type)
            candidate.action(contact, this, other);
    }
}

void PhxEntity::OnRemoveContact(b2Contact*, PhxEntity*) {}

void PhxEntity::PreSolve(b2Contact* contact, const b2Manifold*, PhxEntity* other) {
    if (m_listener && m_listener->IsWorldObject()) m_listener->PreSolve(other, contact);
}

}  // namespace game
