#pragma once

#include "Game/Pickables/PowerUpClock.h"
#include "Game/Pickables/UltraPickable.h"

namespace game {

// Pulls nearby crystals to the hero for a while. There is one clock for all magnets.
class Magnet : public UltraPickable {
public:
    static bool Register();

    using UltraPickable::UltraPickable;
    void OnCollect() override;

    // Starts it after a delay. All times in seconds.
    static void Activate(float delay) { m_clock.StartAfter(delay); }
    // What is left; 0 while it rests.
    static float GetDuration() { return m_clock.GetDuration(); }
    // What a new one gives, with the player's upgrades.
    static float GetTotalDuration() { return m_clock.GetTotalDuration(); }
    static void ResetMagnet() { m_clock.Reset(); }
    static void UpdateMagnet(float dt);

private:
    static PowerUpClock m_clock;
};

}  // namespace game
