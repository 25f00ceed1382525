/*
 * Registers a power-up that restores health when collected and has the current level show the
 * amount.
 */
#include "Game/Pickables/Healing.h"

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Data/Inventory.h"
#include "Game/Pickables/PickableFactory.h"

namespace game {

bool Healing::Register() {
    return RegisterPickable<Healing>(PickableType::Healing, {"healing", "ultra"});
}
static const bool registered = Healing::Register();

void Healing::OnCollect() {
    UltraPickable::OnCollect();
    const int upgrade = Inventory::GetInstance()->GetProductCount(EProducts::HealingUpgrade);
    const int healed = GameData::GetInstance()->Heal(50 + 40 * upgrade);
    LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    // Goes by what Heal returned, not by what was asked for, so a result below 1 shows nothing.
    if (healed >= 1 && level) level->ShowHealingNotification(healed);
}

}  // namespace game
