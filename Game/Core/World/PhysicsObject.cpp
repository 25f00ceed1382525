/*
 * Takes the body along whenever the node is moved, converting the offset position from screen
 * points to physics units.
 */
#include "Game/Core/World/PhysicsObject.h"

#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

PhysicsObject::~PhysicsObject() = default;

void PhysicsObject::setPosition(float x, float y) {
    GameObject::setPosition(x, y);
    if (m_entity)
        m_entity->SetTransform(ScreenUtils::ScreenToPhysics(getPosition() + m_bodyOffset), m_bodyAngle);
}

}  // namespace game
