/*
 * Registers a power-up under its own alias and the shared "ultra", and adds score when the hero
 * collects it.
 */
#include "Game/Pickables/ExtraScore.h"

#include "Game/Core/Run/GameData.h"
#include "Game/Data/Inventory.h"
#include "Game/Pickables/PickableFactory.h"

namespace game {

bool ExtraScore::Register() {
    return RegisterPickable<ExtraScore>(PickableType::ExtraScore, {"extrascore", "ultra"});
}
static const bool registered = ExtraScore::Register();

void ExtraScore::OnCollect() {
    UltraPickable::OnCollect();
    const int upgrade = Inventory::GetInstance()->GetProductCount(EProducts::ExtraScoreUpgrade);
    // Grows evenly with the upgrades: 200 without any, 360 with two.
    GameData::GetInstance()->AddExtraScore(200 + 80 * upgrade);
    GameData::GetInstance()->OnScore(true);
}

}  // namespace game
