#pragma once

#include <box2d/b2_world_callbacks.h>

namespace game {

// Turns the contacts of the physics world into calls on the two entities that touch. Fixtures without a
// record are ignored.
class ContactListener : public b2ContactListener {
public:
    // The listener of A, the listener of B, then the contact actions of A, then those of B.
    void BeginContact(b2Contact* contact) override;
    void EndContact(b2Contact* contact) override;
    void PreSolve(b2Contact* contact, const b2Manifold* manifold) override;

    static ContactListener m_listener;
};

}  // namespace game
