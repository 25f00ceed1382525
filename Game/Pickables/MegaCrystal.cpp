/*
 * Registers a power-up that pays out many crystals at once when collected.
 */
#include "Game/Pickables/MegaCrystal.h"

#include "Game/Core/Run/GameData.h"
#include "Game/Data/Inventory.h"
#include "Game/Pickables/PickableFactory.h"

namespace game {

bool MegaCrystal::Register() {
    return RegisterPickable<MegaCrystal>(PickableType::MegaCrystal, {"megacrystal", "ultra", "mega"});
}
static const bool registered = MegaCrystal::Register();

void MegaCrystal::OnCollect() {
    UltraPickable::OnCollect();
    const int upgrade = Inventory::GetInstance()->GetProductCount(EProducts::MegaCrystalUpgrade);
    // Its descriptor's value is 0, so the amount is worked out here: two upgrades give 180.
    GameData::GetInstance()->CollectCrystals(100 + 40 * upgrade, true, true, true);
}

}  // namespace game
