/*
 * Registers a power-up that starts one shared clock, whose state is passed on to the game data at
 * each update.
 */
#include "Game/Pickables/Immortality.h"

#include "Game/Core/Run/GameData.h"
#include "Game/Pickables/PickableFactory.h"

namespace game {

bool Immortality::Register() {
    return RegisterPickable<Immortality>(PickableType::Immortality, {"immortality", "ultra"});
}
static const bool registered = Immortality::Register();

PowerUpClock Immortality::m_clock(EProducts::ImmortalityUpgrade);

void Immortality::OnCollect() {
    UltraPickable::OnCollect();
    m_clock.Start();
}

void Immortality::UpdateImmortality(float dt) {
    // Set before the clock moves on, so its end shows at the next call.
    GameData::GetInstance()->SetImmortal(m_clock.IsRunning());
    m_clock.Update(dt);
}

}  // namespace game
