#pragma once

#include "Game/Traps/BloodTrail.h"
#include "Game/Traps/RotatingTrap.h"

namespace game {

// A circular saw that spins at its marker. Kinds that travel move m_sprite and call MoveSensor.
class Saw : public RotatingTrap {
public:
    static bool Register();

    using RotatingTrap::RotatingTrap;
    bool init() override;
    using RotatingTrap::setPosition;
    void setPosition(float x, float y) override;
    void UpdateObject(float dt) override;
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    // It then turns clockwise.
    void FlipDown(bool flip) override;
    void SetActive(bool active) override;

protected:
    // To where the blade is.
    void MoveSensor();

    engine::Sprite* m_sprite = nullptr;  // The blade.

private:
    float m_angularSpeed = 0;  // Of the picture, in radians a second. The body turns half as fast.
    PhxEntity* m_sensor = nullptr;
    BloodTrail m_blood{"circular_saw_Blood_"};
};

}  // namespace game
