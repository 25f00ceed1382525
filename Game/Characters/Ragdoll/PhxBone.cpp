/*
 * Describes a ragdoll bone's body as one box whose damping, friction, bounce and gravity are fixed
 * here, while size, density and collision filter come from the caller.
 */
#include "Game/Characters/Ragdoll/PhxBone.h"

namespace game {

PhxBone::PhxBone(const b2Vec2& halfSize, float density, int category, int mask, const b2Vec2& centre) {
    m_bodyDef.type = b2_dynamicBody;
    m_bodyDef.linearDamping = 1;
    m_bodyDef.angularDamping = 10;
    m_bodyDef.bullet = true;
    m_bodyDef.gravityScale = 0.7f;
    AddRect(halfSize.x, halfSize.y, centre, 0);
    b2FixtureDef& fixture = CurrentFixture();
    fixture.friction = 10;
    fixture.restitution = 0.1f;
    fixture.density = density;
    SetFilter(category, mask);
}

}  // namespace game
