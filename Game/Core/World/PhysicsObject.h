#pragma once

#include <memory>

#include "Game/Core/World/GameObject.h"
#include "Game/Core/World/PhxEntity.h"

namespace game {

// A world object with one body that follows its node.
class PhysicsObject : public GameObject {
public:
    ~PhysicsObject() override;

    using GameObject::setPosition;
    void setPosition(float x, float y) override;

    // Null without an entity or before it has its body.
    b2Body* GetBody() const { return m_entity ? m_entity->GetBody() : nullptr; }
    PhxEntity* GetEntity() const { return m_entity.get(); }

protected:
    std::unique_ptr<PhxEntity> m_entity;
    // From the node to the body, in points.
    engine::Vec2 m_bodyOffset;
    float m_bodyAngle = 0;  // radians, counter-clockwise
};

}  // namespace game
