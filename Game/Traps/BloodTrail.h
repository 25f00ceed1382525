#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Engine/Scene/Sprite.h"

namespace game {

// The marks that a victim leaves on the rim of a turning wheel: up to four for each hit, one after the other.
// Each mark of the wheel's life is a little fainter than the one before.
class BloodTrail {
public:
    // The marks are the frames "<prefix>01.png" to "<prefix>04.png", as large as the wheel.
    explicit BloodTrail(const char* prefix);

    // A new hit.
    void Restart() { m_bloodStartAngle = m_bloodAngle = m_bloodTurn = 0; }
    // Every frame while blood flows. The way from the victim to the trap tells where the first mark goes.
    void Update(float dt, engine::Sprite& wheel, const engine::Vec2& fromVictim);

private:
    void AddMark(engine::Sprite& wheel);

    std::vector<std::string> m_bloodSprites;
    float m_bloodStartAngle = 0, m_bloodAngle = 0;  // On the wheel; equal before the first mark of a hit.
    float m_bloodTurn = 0;                          // Since the last mark.
    uint8_t m_bloodOpacity = 255;
};

}  // namespace game
