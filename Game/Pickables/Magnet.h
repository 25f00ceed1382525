#pragma once

#include "Game/Pickables/UltraPickable.h"

namespace game {

// Pulls nearby crystals to the hero for a while. There is one clock for all magnets.
class Magnet : public UltraPickable {
public:
    static bool Register();
    using UltraPickable::UltraPickable;
    void OnCollect() override;

    // Starts it after a delay. All times in seconds.
    static void Activate(float delay) { m_timeToActivation = delay; }
    // What is left; 0 while it rests.
    static float GetDuration() { return m_duration; }
    // What a new one gives, with the player's upgrades.
    static float GetTotalDuration();
    static void ResetMagnet() { m_duration = m_timeToActivation = 0; }
    static void UpdateMagnet(float dt);

private:
    static inline float m_duration = 0;
    static inline float m_timeToActivation = 0;
};

}  // namespace game
