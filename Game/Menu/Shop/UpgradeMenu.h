#pragma once

#include "Game/Menu/Shop/InventoryMenuBase.h"

namespace game {

// Sells the hero's permanent upgrades, those of the power-ups and, before an Adventure run, boosts.
class UpgradeMenu : public InventoryMenuBase {
public:
    static UpgradeMenu* create();
    UpgradeMenu();
    bool init() override;
    void OnPageSelected(MenuPageContext context, bool focusBack) override;
    void RefreshItems() override;

protected:
    void SelectCategory(EShopSubcategory subcategory) override;

private:
    void SetupSubcategoryButtons();
    // Refreshes the cards of a list.
    void SelectItem(EShopSubcategory subcategory);
};

}  // namespace game
