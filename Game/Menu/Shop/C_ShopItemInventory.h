#pragma once

#include <vector>

#include "Game/Menu/Shop/ShopItemCard.h"

namespace game {

class InventoryMenu;
class LabelSprite;

// The card of one piece of the outfit: what it costs, how it would change the hero, and the buttons to buy
// it, put it on and take it off.
class C_ShopItemInventory : public ShopItemCard {
public:
    C_ShopItemInventory(const ShopItem& item, InventoryMenu* page);
    static S_UXElement GetDesc(const ShopItem& item);
    void onEnter() override;

    EProducts GetProductId() const { return GetMainProduct().m_product; }
    // Reads everything anew.
    void Refresh();
    // Whether it is the selected card of its list. Selecting a piece that the hero does not wear tries it on;
    // selecting it once more, or the one that he wears, takes that off again.
    void Select(bool selected);
    // The hero in the shop wears what he owns again.
    static void UndoTryOn();
    void OnBuyItem();

private:
    void UpdateDescription();
    void CreateLabel(const char* icon, int change);
    void CenterLabels();
    void TryOn();
    void Equip();
    void Unequip();
    // After the hero's outfit has changed.
    void RefreshPage();

    bool m_locked = false;  // The hero's level is too low.
    bool m_selected = false;
    C_UXElement* m_equipButton = nullptr;
    C_UXElement* m_unequipButton = nullptr;
    C_UXElement* m_buyButton = nullptr;
    engine::Label* m_levelLabel = nullptr;
    engine::Node* m_priceNode = nullptr;
    InventoryMenu* m_page;
    engine::Sprite* m_background = nullptr;
    std::vector<LabelSprite*> m_statLabels;
};

}  // namespace game
