#pragma once

#include "Game/Menu/Shop/ShopItemCard.h"

namespace game {

class DiscreteProgressBar;

// The card of one upgrade or boost: its level, what the next one costs and asks for, and the button that buys
// it.
class C_ShopItemUpgrade : public ShopItemCard {
public:
    explicit C_ShopItemUpgrade(const ShopItem& item);
    static S_UXElement GetDesc(const ShopItem& item);

    // Reads level, price and demands anew.
    void Refresh();
    void OnBuyItem();

private:
    void AddInfoButton();
    void AddLevelBar();
    void UpdateDescription();
    void LogPurchase() const;

    C_UXElement* m_buyButton = nullptr;
    engine::Sprite* m_background = nullptr;
    engine::Label* m_levelLabel = nullptr;
    engine::Sprite* m_statIcon = nullptr;
    engine::Label* m_statLabel = nullptr;  // Upgrades of the hero only.
    engine::Label* m_priceLabel = nullptr;
    engine::Node* m_priceNode = nullptr;
    DiscreteProgressBar* m_levelBar = nullptr;  // Null when there is only one level.
};

}  // namespace game
