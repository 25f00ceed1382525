/*
 * Sells upgrades under tabs, each with its own list of cards. Setup makes tabs and lists first,
 * then the cards that go into them, and finally selects the first tab. Only the shown list is
 * refreshed; a hidden one catches up when SelectCategory brings it forward.
 */
#include "Game/Menu/Shop/UpgradeMenu.h"

#include <vector>

#include "Engine/Scene/Sprite.h"
#include "Engine/Ui/ListView.h"
#include "Game/Menu/Items/C_ColorCache.h"
#include "Game/Menu/Shop/C_ShopItemUpgrade.h"

namespace game {

namespace {

// Order here is only the order of creation. On screen the tabs follow the map, which sorts by the
// value of the subcategory.
constexpr struct {
    EShopSubcategory subcategory;
    const char* icon;
} Tabs[] = {
    {EShopSubcategory::Character, "icons/icon_hero_small"},
    {EShopSubcategory::PowerUps, "icons/icon_powerup"},
    {EShopSubcategory::Boosts, "icons/icon_boosts"},
};
constexpr float TabDistance = 90;

constexpr int UpgradesText = 134;
constexpr char ActiveUnderline[] = "elements/lmnt_shape_bottom_01_active.png";
constexpr char InactiveUnderline[] = "elements/lmnt_shape_bottom_01_inactive.png";
constexpr int UnderlineZ = -100;

}  // namespace

UpgradeMenu* UpgradeMenu::create() {
    return engine::make<UpgradeMenu>();
}

UpgradeMenu::UpgradeMenu() : InventoryMenuBase(C_ColorCache::Instance().GetColor3B(E_GameColors::Positive)) {}

bool UpgradeMenu::init() {
    if (!InventoryMenuBase::init()) return false;
    SetupSubcategoryButtons();
    ShowBottomLine(true);
    SetSectionLabel(UpgradesText);
    SetSectionIcon("icons/icon_upgrades.png");
    return true;
}

void UpgradeMenu::SetupSubcategoryButtons() {
    for (const auto& tab : Tabs) {
        // The reference stays valid while further tabs are added, because a std::map does not move
        // its entries.
        S_Subcategory& entry = AddSubcategory(tab.subcategory, "UpgradeSubcategoryButton.csb", tab.icon, 0);
        entry.underline = SpriteUtils::CreateSprite(ActiveUnderline);
        entry.underline->setAnchorPoint({0.5f, 0});
        entry.underline->setPosition(engine::Vec2(1, 5));
        entry.button->addChild(entry.underline, UnderlineZ);
        // Any event of the list refreshes all its cards; which event it was is not looked at.
        entry.list->setEventCallback(
            [this, subcategory = tab.subcategory](engine::ListView*, engine::ListView::Event) {
                SelectItem(subcategory);
            });
    }
    SetupItems<C_ShopItemUpgrade>(EShopCategory::Upgrades);
    // m_selected is still None, so the call passes the check for a repeated choice and sets
    // underlines and visibility for every tab.
    SelectCategory(EShopSubcategory::Character);
}

void UpgradeMenu::SelectCategory(EShopSubcategory subcategory) {
    // A second tap on the open tab changes nothing, not even the scroll position.
    if (subcategory == m_selected) return;
    for (const auto& [key, entry] : m_subcategories) {
        const bool isShown = key == subcategory;
        entry.underline->setSpriteFrame(isShown ? ActiveUnderline : InactiveUnderline);
        entry.button->SetActive(isShown);
        entry.list->setVisible(isShown);
        // Hidden lists go back to their start too, so a tab opens from its first card.
        entry.list->jumpToStart();
    }
    m_selected = subcategory;
    SelectItem(subcategory);
}

void UpgradeMenu::SelectItem(EShopSubcategory subcategory) {
    // The cast in ForEachCard is unchecked, so these lists may hold no other kind of card.
    ForEachCard<C_ShopItemUpgrade>(subcategory, [](C_ShopItemUpgrade* card) { card->Refresh(); });
}

void UpgradeMenu::RefreshItems() {
    SelectItem(m_selected);
}

void UpgradeMenu::OnPageSelected(MenuPageContext context, bool focusBack) {
    InventoryMenuBase::OnPageSelected(context, focusBack);
    // After a popup the context is the same, and the player's tab is kept. On a fresh visit before
    // a Survival run, an open Boosts tab gives way to Character.
    if (!focusBack) {
        const bool usesBoosts = context == MenuPageContext::BeforeAdventure;
        m_subcategories[EShopSubcategory::Boosts].button->setVisible(usesBoosts);
        // Their cards would stay for sale without the tab.
        if (!usesBoosts && m_selected == EShopSubcategory::Boosts)
            SelectCategory(EShopSubcategory::Character);
    }
    // Done at each selection, once it is settled whether the Boosts tab is visible.
    std::vector<engine::Node*> tabs;
    for (const auto& [key, entry] : m_subcategories) tabs.push_back(entry.button);
    SpriteUtils::AlignNodesHorizontally(tabs, TabDistance, 0);
}

}  // namespace game
