#pragma once

#include "Game/Pickables/PowerUpClock.h"
#include "Game/Pickables/UltraPickable.h"

namespace game {

// Keeps the hero from all harm for a while. There is one clock for all.
class Immortality : public UltraPickable {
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
    static void ResetImmortality() { m_clock.Reset(); }
    static void UpdateImmortality(float dt);

private:
    static PowerUpClock m_clock;
};

}  // namespace game
