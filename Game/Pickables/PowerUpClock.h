#pragma once

#include "Game/Data/Products.h"

namespace game {

// Runs the time of the magnet and of the immortality, which all power-ups of the kind share. All times in
// seconds.
class PowerUpClock {
public:
    explicit PowerUpClock(EProducts upgrade) : m_upgrade(upgrade) {}

    // What a new one gives, with the player's upgrades; twice as much in Adventure.
    float GetTotalDuration() const;
    void Start() { m_duration = GetTotalDuration(); }
    void StartAfter(float delay) { m_timeToStart = delay; }
    void Reset() { m_duration = m_timeToStart = 0; }
    float GetDuration() const { return m_duration; }
    bool IsRunning() const { return m_duration > 0; }
    void Update(float dt);

private:
    EProducts m_upgrade;
    float m_duration = 0;
    float m_timeToStart = 0;
};

}  // namespace game
