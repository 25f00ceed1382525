/*
 * Moves the spinning saw of the base class along a circle of m_radius around the marker.
 * UpdateObject turns m_angle into the places of arm, blade and sensor, then advances it for the
 * next frame. The arm is made of two animated pieces of its own, apart from the chain a marker's
 * length may add.
 */
#include <cmath>

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Traps/Saw.h"
#include "Game/Traps/TrapFactory.h"

namespace game {

constexpr int ArmZ = -1;
constexpr float FullTurnRadians = 2 * engine::Pi;

// A saw that circles around its marker at the end of an arm: clockwise, unless the marker says "ccw" or
// "randomrotation".
class RotatingSaw : public Saw {
public:
    static bool Register() { return RegisterTrap<RotatingSaw>(TrapType::RotatingSaw, {"rotatingsaw"}); }

    using Saw::Saw;
    bool init() override;
    void UpdateObject(float dt) override;
    void SetActive(bool active) override;

private:
    static constexpr float m_radius = 83;  // Points.

    void CreateArm();

    float m_angle = 0;  // Radians from straight up, clockwise.
    float m_speed = 0;  // Radians a second.
    bool m_counterClockwise = false;
    FTCCharacter *m_arm = nullptr, *m_armEnd = nullptr;  // Both or none.
};

static const bool registered = RotatingSaw::Register();

bool RotatingSaw::init() {
    if (!Saw::init()) return false;
    // Taken directly as radians a second: 2 makes a circle in about 3.14 seconds.
    m_speed = GetProperty(TrapProperty::SpeedFactor);
    // With "randomrotation" present, "ccw" is not looked at.
    m_counterClockwise =
        m_props.Has("randomrotation") ? RandomNumbers::Integer(0, 101) < 51 : m_props.Has("ccw");
    CreateArm();
    if (m_randomInitRotation) m_angle = RandomNumbers::Float(0, FullTurnRadians);
    return true;
}

void RotatingSaw::CreateArm() {
    m_arm = Chain::CreatePiece();
    if (!m_arm) return;
    addChild(m_arm, ArmZ);
    Chain::StartPiece(m_arm, "construction_start_complet");
    m_armEnd = Chain::CreatePiece();
    m_arm->addChild(m_armEnd);
    // A child of the arm, so it swings round with it and needs no rotation of its own.
    m_armEnd->setPosition(0, m_radius - (Chain::IsScreenCoarse() ? 1.5f : 0.0f));
    Chain::StartPiece(m_armEnd, "construction_end_complet");
}

void RotatingSaw::UpdateObject(float dt) {
    Saw::UpdateObject(dt);
    KeepWhirring();
    if (m_arm) {
        m_arm->Update(dt);
        m_armEnd->Update(dt);
        m_arm->setRotation(ScreenUtils::radToDeg(m_angle));
    }
    // Sine for x and cosine for y make 0 point up and a growing angle run clockwise: a quarter
    // turn gives (83, 0). The sensor must be moved afterwards, as it reads this position.
    m_sprite->setPosition(m_radius * std::sin(m_angle), m_radius * std::cos(m_angle));
    MoveSensor();
    if (!m_active) return;
    // Keeps the angle below a full turn: 6.4 becomes about 0.117. Anticlockwise it runs from 0
    // down to minus a full turn, which sine and cosine take as well.
    m_angle = std::fmod(m_angle + (m_counterClockwise ? -m_speed : m_speed) * dt, FullTurnRadians);
}

void RotatingSaw::SetActive(bool active) {
    Saw::SetActive(active);
    if (m_arm) m_arm->m_config.paused = m_armEnd->m_config.paused = !active;
}

}  // namespace game
