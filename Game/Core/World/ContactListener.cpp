/*
 * Passes Box2D's contact callbacks on to the two entities involved, each of which gets the other
 * as its partner. Every callback first builds a Pair from the fixtures' records and stops if one
 * is missing. The callbacks run inside the world's step, so the entities must not create or
 * destroy bodies in them.
 */
#include "Game/Core/World/ContactListener.h"

#include <box2d/b2_contact.h>

#include "Game/Core/World/PhxEntity.h"

namespace game {

ContactListener ContactListener::m_listener;

namespace {

struct Pair {
    PhxEntity* a = nullptr;
    PhxEntity* b = nullptr;

    explicit Pair(b2Contact* contact) {
        const PhxFixtureData* dataA = PhxFixtureData::Get(contact->GetFixtureA());
        const PhxFixtureData* dataB = PhxFixtureData::Get(contact->GetFixtureB());
        if (!dataA || !dataB) return;
        a = dataA->entity;
        b = dataB->entity;
    }
    // Both pointers are set together or not at all, so testing one is enough.
    explicit operator bool() const { return a != nullptr; }
};

}  // namespace

void ContactListener::BeginContact(b2Contact* contact) {
    const Pair pair(contact);
    if (!pair) return;
    // Both entities have added the contact before either acts on it in OnContact.
    pair.a->OnAddContact(contact, pair.b);
    pair.b->OnAddContact(contact, pair.a);
    pair.a->OnContact(contact, pair.b);
    pair.b->OnContact(contact, pair.a);
}

void ContactListener::EndContact(b2Contact* contact) {
    const Pair pair(contact);
    if (!pair) return;
    pair.a->OnRemoveContact(contact, pair.b);
    pair.b->OnRemoveContact(contact, pair.a);
}

void ContactListener::PreSolve(b2Contact* contact, const b2Manifold* manifold) {
    const Pair pair(contact);
    if (!pair) return;
    // The manifold is the one from before this update; the current one is in the contact.
    pair.a->PreSolve(contact, manifold, pair.b);
    pair.b->PreSolve(contact, manifold, pair.a);
}

}  // namespace game
