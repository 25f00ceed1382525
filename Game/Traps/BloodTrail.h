#pragma once

#include <cstdint>

#include "Engine/Scene/Sprite.h"

namespace game {

// The marks that a victim leaves on the rim of a turning wheel: up to four for each hit, one after the other.
// Each mark of the wheel's life is a little fainter than the one before.
class BloodTrail {
public:
    // The marks are the frames "<prefix>01.png" to "<prefix>04.png", as large as the wheel.
    explicit BloodTrail(const char* prefix) : m_prefix(prefix) {}

    // A new hit.
    void Restart() { m_startAngle = m_nextAngle = m_turn = 0; }
    // Every frame while blood flows. The way from the victim to the trap tells where the first mark goes.
    void Update(float dt, engine::Sprite& wheel, const engine::Vec2& fromVictim);

private:
    void AddMark(engine::Sprite& wheel);

    const char* m_prefix;
    float m_startAngle = 0, m_nextAngle = 0;  // On the wheel; equal before the first mark of a hit.
    float m_turn = 0;                         // Since the last mark.
    uint8_t m_opacity = 255;
};

}  // namespace game
