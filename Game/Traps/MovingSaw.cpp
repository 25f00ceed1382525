/*
 * Slides a saw along a sine of its phase, a clock that runs between 0 and 3 seconds and turns back
 * at both ends. Each frame places the picture, then the chain and the sensor, and moves the phase
 * on last. While switched off, the saw keeps its place and phase.
 */
#include <algorithm>
#include <cmath>
#include <numbers>

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Traps/Saw.h"
#include "Game/Traps/TrapFactory.h"

namespace game {

constexpr float LastPhase = 3;  // Seconds. One way takes one.

// A saw that slides to and fro over the first two thirds of its marker's width.
class MovingSaw : public Saw {
public:
    static bool Register() { return RegisterTrap<MovingSaw>(TrapType::MovingSaw, {"movingsaw"}); }

    using Saw::Saw;
    bool init() override;
    void UpdateObject(float dt) override;

private:
    float m_range = 0;  // Points.
    float m_phase = 0;
    float m_direction = 1;  // In which the phase runs.
};

static const bool registered = MovingSaw::Register();

bool MovingSaw::init() {
    if (!Saw::init()) return false;
    m_range = m_context->size.width * TileMap::m_tileSize.width;
    if (m_randomInitRotation) m_phase = RandomNumbers::Float(0, LastPhase);
    return true;
}

void MovingSaw::UpdateObject(float dt) {
    Saw::UpdateObject(dt);
    if (!m_active) return;
    const double swing = std::sin(std::numbers::pi * (double(m_phase) - 0.5));
    // Phase 0 gives 0, 0.5 a third of the range, 1 two thirds and 2 again 0. At 0 and 3 the sine
    // is at a turning point, so running backwards from there makes no jump.
    m_sprite->setPosition(m_range * float((swing + 1) / 3), 0);
    if (m_chain && m_chain->m_construction)
        m_chain->m_construction->setPosition(getPosition() + m_sprite->getPosition());
    MoveSensor();

    if (m_phase < 0 || m_phase > LastPhase) {
        m_direction = -m_direction;
        // Back onto the border, or the next frame would turn the direction once more.
        m_phase = std::clamp(m_phase, 0.0f, LastPhase);
    } else {
        m_phase += m_direction * dt;
    }
}

}  // namespace game
