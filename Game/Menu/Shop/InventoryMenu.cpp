/*
 * Builds the outfit page with one tab and one list of cards for each slot, and keeps one card
 * selected in the visible list. A tap reaches the list's callback, then SelectItem, which tells
 * each card of the slot whether it is the one; the card itself dresses the hero. SelectCategory
 * changes the tab, drops any try-on and selects what the hero wears there. m_selected names the
 * open tab, and m_selecting marks selections made by code.
 */
#include "Game/Menu/Shop/InventoryMenu.h"

#include <algorithm>
#include <vector>

#include "Engine/Ui/ListView.h"
#include "Game/Data/CharacterData.h"
#include "Game/Menu/Items/C_ColorCache.h"
#include "Game/Menu/Shop/C_ShopItemInventory.h"
#include "Game/Menu/Shop/ShopScene.h"

namespace game {

using engine::ListView;

namespace {

// From left to right.
constexpr struct {
    // The rows follow the screen, not the numbers of the enum, so they can be reordered freely.
    EShopSubcategory slot;
    const char* icon;
} Tabs[] = {
    {EShopSubcategory::Helmets, "elements/lmnt_tab_helmet_on"},
    {EShopSubcategory::Armour, "elements/lmnt_tab_chest_on"},
    {EShopSubcategory::Gloves, "elements/lmnt_tab_gloves_on"},
    {EShopSubcategory::Boots, "elements/lmnt_tab_boots_on"},
    {EShopSubcategory::Weapons, "elements/lmnt_tab_weapon_on"},
};
constexpr float TabY = -25;
constexpr float RowMargin = 160;

constexpr int InventoryText = 133;

}  // namespace

InventoryMenu* InventoryMenu::create() {
    return engine::make<InventoryMenu>();
}

InventoryMenu::InventoryMenu()
    : InventoryMenuBase(C_ColorCache::Instance().GetColor3B(E_GameColors::Neutral)) {}

bool InventoryMenu::init() {
    // Comes first because it loads the layout in which the lists find their places.
    if (!InventoryMenuBase::init()) return false;
    SetupSubcategoryButtons();
    ShowBottomLine(false);
    SetSectionLabel(InventoryText);
    SetSectionIcon("icons/icon_shop.png");
    return true;
}

void InventoryMenu::SetupSubcategoryButtons() {
    std::vector<engine::Node*> row;
    for (const auto& tab : Tabs) {
        const S_Subcategory& entry =
            AddSubcategory(tab.slot, "InventorySubcategoryButton.csb", tab.icon, TabY);
        entry.list->setEventCallback([this, slot = tab.slot](ListView*, ListView::Event) {
            // Without the flag, the selection made in SelectItem would come back here and run it a
            // second time, and a card told twice that it is selected takes its piece off again.
            if (!m_selecting && IsClickable()) SelectItem(slot, false, false);
        });
        row.push_back(entry.button);
    }
    SpriteUtils::AlignNodesHorizontally(row, 0, RowMargin);
    // The lists must exist by now, as AddCard passes over a card whose slot has none.
    SetupItems<C_ShopItemInventory>(EShopCategory::Outfit, this);
    SelectCategory(EShopSubcategory::Helmets);
}

void InventoryMenu::SelectCategory(EShopSubcategory slot) {
    if (slot == m_selected) return;
    // A piece tried on in the old tab would otherwise stay on the hero with no card marked for it.
    C_ShopItemInventory::UndoTryOn();
    ShopScene::m_instance->UpdateCharacterInfo();
    for (const auto& [key, entry] : m_subcategories) {
        entry.button->SetActive(key == slot);
        entry.list->setVisible(key == slot);
    }
    // Set before SelectItem, which marks a card only in the open tab.
    m_selected = slot;
    SelectItem(slot, true, true);
}

void InventoryMenu::SelectItem(EShopSubcategory slot, bool selectEquipped, bool scroll) {
    ListView* list = m_subcategories[slot].list;
    if (!list) return;
    // Stays -1 when the hero wears nothing from this list.
    int equipped = -1;
    if (selectEquipped) {
        const EProducts product = CharacterData::GetInstance()->GetEquipped(slot);
        const auto& cards = list->getItems();
        const auto found = std::find_if(cards.begin(), cards.end(), [&](engine::Widget* card) {
            return static_cast<C_ShopItemInventory*>(card)->GetProductId() == product;
        });
        if (found != cards.end()) equipped = static_cast<int>(found - cards.begin());
        m_selecting = true;
        list->selectItem(equipped);
        m_selecting = false;
    }
    // What a list remembers must not dress the hero: not when it is hidden, nor when he wears none of it.
    const int index = selectEquipped ? equipped : list->getSelectedIndex();
    const engine::Widget* selected = slot == m_selected ? list->getItem(index) : nullptr;
    // Cards that are not selected are told as well, so that the former one loses its mark.
    ForEachCard<C_ShopItemInventory>(slot,
                                     [&](C_ShopItemInventory* card) { card->Select(card == selected); });
    if (!scroll) return;
    if (equipped < 0) {
        list->jumpToStart();
    } else {
        list->jumpToItem(equipped);
    }
}

void InventoryMenu::RefreshItems() {
    // Hidden lists can wait: SelectItem refreshes their cards when their tab opens.
    ForEachCard<C_ShopItemInventory>(m_selected, [](C_ShopItemInventory* card) { card->Refresh(); });
}

void InventoryMenu::OnPageSelected(MenuPageContext context, bool /*focusBack*/) {
    InventoryMenuBase::OnPageSelected(context, false);
    // The slots are numbered 1 to 5. Hidden lists are included, so that each is already scrolled
    // to the worn piece when its tab opens.
    for (int slot = 1; slot <= 5; ++slot) SelectItem(static_cast<EShopSubcategory>(slot), true, true);
}

}  // namespace game
