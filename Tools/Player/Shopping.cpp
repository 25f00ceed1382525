/*
 * Spends what the hero has on whatever brings the most for its price. goShopping buys one item,
 * puts it on if it is an outfit, and lets findBargain choose again, until nothing suits or a
 * purchase fails.
 */
#include "Tools/Player/Shopping.h"

#include "Game/Data/CharacterData.h"
#include "Game/Data/Inventory.h"

using namespace game;

// In points of health.
static int getGain(const ShopItem& item) {
    constexpr int DamageWorth = 8, AgilityWorth = 5, UpgradeWorth = 60;
    const CharacterData& hero = *CharacterData::GetInstance();
    const EProducts product = item.m_mainProduct->m_product;
    if (item.m_subcategory == EShopSubcategory::Character) return UpgradeWorth;
    if (item.m_category != EShopCategory::Outfit) return 0;
    // An outfit with 10 more health, 2 more damage and 1 more agility gains 10 + 16 + 5 = 31.
    return hero.HealthChange(product) + DamageWorth * hero.DamageChange(product) +
           AgilityWorth * hero.AgilityChange(product);
}

static const ShopItem* findBargain() {
    const Inventory& inventory = *Inventory::GetInstance();
    const ShopItem* best = nullptr;
    float bestRate = 0;
    for (const auto& [id, item] : ShopItems::GetInstance()->GetItems()) {
        if (!item.m_mainProduct || inventory.CanBuyItem(id) != Inventory::Available) continue;
        const int owned = inventory.GetProductCount(item.m_mainProduct->m_product), gain = getGain(item);
        if (gain <= 0 || item.GetRequiredLevel(owned) > CharacterData::GetInstance()->GetLevel()) continue;
        // The added 1 avoids a division by zero for a free item; a gain of 60 at a price of 299
        // gives 0.2.
        const float rate = float(gain) / float(item.GetPrice(owned) + 1);
        if (rate <= bestRate) continue;
        bestRate = rate;
        best = &item;
    }
    return best;
}

void goShopping() {
    CharacterData& hero = *CharacterData::GetInstance();
    for (const ShopItem* item = findBargain(); item && Inventory::GetInstance()->BuyItem(item->m_id);
         item = findBargain()) {
        if (item->m_category == EShopCategory::Outfit)
            hero.SetEquipped(item->m_subcategory, item->m_mainProduct->m_product);
        // Gains and prices depend on what he wears and owns, so his figures are brought up to date
        // before the next choice.
        hero.CalculateAll();
    }
}
