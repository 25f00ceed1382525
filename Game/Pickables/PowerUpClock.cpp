/*
 * Counts the shared time down in each Update and lets a delayed start refill it; with two upgrades
 * a start gives 23 seconds, or 46 in Adventure.
 */
#include "Game/Pickables/PowerUpClock.h"

#include "Game/Core/Run/GameController.h"
#include "Game/Data/Inventory.h"

namespace game {

float PowerUpClock::GetTotalDuration() const {
    const float duration = 15.0f + 4.0f * float(Inventory::GetInstance()->GetProductCount(m_upgrade));
    return GameController::m_instance.GetGameMode() == GameMode::Adventure ? 2 * duration : duration;
}

void PowerUpClock::Update(float dt) {
    // Counted down before a due start, which so keeps its full time.
    m_duration = m_duration > 0 ? m_duration - dt : 0;
    if (m_timeToStart <= 0) return;
    m_timeToStart -= dt;
    if (m_timeToStart <= 0) Start();
}

}  // namespace game
