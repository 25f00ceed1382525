/*
 * Registers a power-up that starts one shared clock; while that runs, each update grips the
 * crystals near the hero.
 */
#include "Game/Pickables/Magnet.h"

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Pickables/PickableFactory.h"

namespace game {

constexpr float Reach = 100;  // Points from the hero.

bool Magnet::Register() {
    return RegisterPickable<Magnet>(PickableType::Magnet, {"magnet", "ultra"});
}
static const bool registered = Magnet::Register();

PowerUpClock Magnet::m_clock(EProducts::MagnetUpgrade);

void Magnet::OnCollect() {
    UltraPickable::OnCollect();
    m_clock.Start();
}

void Magnet::UpdateMagnet(float dt) {
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    Character* hero = GameController::m_instance.GetCharacter();
    if (m_clock.IsRunning() && level && hero) {
        const engine::Vec2 target = hero->GetMagnetPosition();
        // The name must equal what Crystal::GetObjectType returns; the cast below relies on it.
        for (GameObject* crystal : level->ObjectsByType("Pickable::Crystal")) {
            // Compares squares to spare the root; exactly 100 points away is still out of reach.
            if ((crystal->getPosition() - target).lengthSquared() < Reach * Reach) {
                // Repeated at each update, so a gripped crystal follows the moving hero.
                static_cast<Pickable*>(crystal)->SetMagnetizing(target);
            }
        }
    }
    m_clock.Update(dt);
}

}  // namespace game
