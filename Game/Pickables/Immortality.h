#pragma once

#include "Game/Pickables/UltraPickable.h"

namespace game {

// Keeps the hero from all harm for a while. There is one clock for all.
class Immortality : public UltraPickable {
public:
    static bool Register();
    using UltraPickable::UltraPickable;
    void OnCollect() override;

    // Starts it after a delay. All times in seconds.
    static void Activate(float delay) { m_timeToActivate = delay; }
    // What is left; 0 while it rests.
    static float GetDuration() { return m_duration; }
    // What a new one gives, with the player's upgrades.
    static float GetTotalDuration();
    static void ResetImmortality() { m_duration = m_timeToActivate = 0; }
    static void UpdateImmortality(float dt);

private:
    static inline float m_duration = 0;
    static inline float m_timeToActivate = 0;
};

}  // namespace game
