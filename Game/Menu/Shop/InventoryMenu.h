#pragma once

#include "Game/Menu/Shop/InventoryMenuBase.h"

namespace game {

// Sells the hero's outfit, with a list for each slot. A tapped piece is tried on at once.
class InventoryMenu : public InventoryMenuBase {
public:
    static InventoryMenu* create();
    InventoryMenu();
    bool init() override;
    void OnPageSelected(MenuPageContext context, bool focusBack) override;
    void RefreshItems() override;

    // Tells every card of the list whether it is the selected one: what the player tapped last or, when asked
    // for, what the hero wears. Scrolling puts the card into the middle.
    void SelectItem(EShopSubcategory slot, bool selectEquipped, bool scroll);

protected:
    void SelectCategory(EShopSubcategory slot) override;

private:
    void SetupSubcategoryButtons();

    bool m_selecting = false;  // A list reports a selection that it was asked to make.
};

}  // namespace game
