#pragma once

#include <map>
#include <string>
#include <vector>

#include "Game/Data/Products.h"

namespace game {

// What the shop offers. The outfit has numbers only:
// 10-32 weapons, 100-107 helmets, 200-207 armour, 300-307 gloves, 400-407 boots.
enum class EShopItems {
    VideoCrystals = 7,    // 100 crystals for a video
    DoubledCrystals = 8,  // 200 crystals for a video

    Health = 600,
    Damage = 601,
    Agility = 602,
    Crystals = 610,
    MegaCrystal = 611,
    Healing = 612,
    Immortality = 613,
    Magnet = 614,
    ExtraScore = 615,
    ImmortalityBoost = 701,
    MagnetBoost = 702,
};

enum class EShopCategory {
    Outfit,    // the inventory page
    Upgrades,  // the upgrade page, boosts too
    Crystals,
};

// Helmets to Gloves are also the outfit slots.
enum class EShopSubcategory {
    None,
    Helmets,
    Armour,
    Weapons,
    Boots,
    Gloves,
    Character,
    PowerUps,
    Skills,
    Boosts,
};

// One offer of the shop. "Owned" below is the player's count of its main product.
class ShopItem {
public:
    // An upgrade with a price for each of its levels.
    static ShopItem CreateUpgrade(EShopItems id, EShopSubcategory subcategory, const int* prices, int count,
                                  const std::string& icon, int order);
    static ShopItem CreateConsumable(EShopItems id, EShopSubcategory subcategory, int price,
                                     const std::string& icon, int order);
    static ShopItem CreateOutfit(EShopItems id, EShopSubcategory subcategory, int price,
                                 const std::string& icon, int requiredLevel, int order);
    static ShopItem CreateFreeCoins(EShopItems id, const std::string& icon, int order);

    // A product that every purchase grants. The first one becomes the main product; a second count for the
    // same product is ignored.
    void AddProduct(EProducts product, int count);

    // In crystals, for the next purchase. After the last level its price repeats.
    int GetPrice(int owned) const;
    // The hero level that the next purchase asks for.
    int GetRequiredLevel(int owned) const;

    EShopItems m_id = EShopItems(0);  // also the index of its texts: name (13), description (14)
    EShopCategory m_category = EShopCategory::Crystals;
    EShopSubcategory m_subcategory = EShopSubcategory::None;
    std::string m_icon;  // a frame name without ".png"
    std::vector<int> m_prices;
    int m_order = 0;            // lists show ascending orders
    bool m_repeatable = false;  // can be had again while the product is owned
    int m_requiredLevel = 0;
    std::map<EProducts, int> m_products;
    const ProductItem* m_mainProduct = nullptr;  // lives in the catalogue
    std::map<int, int> m_levelRequirements;      // level that is bought -> hero level
};

// The shop catalogue. Start-up fills it once, after the product catalogue.
class ShopItems {
public:
    static ShopItems* GetInstance();

    void init();

    // Throws the text "Invalid item id" for what is not on offer.
    const ShopItem& GetItem(EShopItems id) const;
    // Null for what is not on offer.
    const ShopItem* FindItem(EShopItems id) const;
    const std::map<EShopItems, ShopItem>& GetItems() const { return m_items; }
    // Fills an empty list with all items, ascending by their order. Pages keep what they show.
    void GetSortedItems(std::vector<EShopItems>& ids) const;

    // Nothing is ever on sale.
    bool IsSaleAvailable() const { return false; }
    bool IsSaleAvailable(EShopCategory) const { return false; }
    bool IsSaleAvailable(EShopCategory, EShopSubcategory) const { return false; }

private:
    void CreateUpgrades();
    void CreateOutfit();
    void CreateCoins();

    std::map<EShopItems, ShopItem> m_items;
};

}  // namespace game
