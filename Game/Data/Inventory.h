#pragma once

#include <memory>
#include <string>

#include "Game/Data/DataCollection.h"
#include "Game/Data/ShopItems.h"

namespace game {

class DataStorage;

// {"-1":"1","0":"1230","101":"1"}
struct InventoryStorageConvertor : IntegerConvertor<EProducts, -1, 0> {};

// What the player owns, as a count for each product, in "inventory.cloud". Every change is saved at once.
// The shop's purchases for crystals go through here.
class Inventory {
public:
    enum CanBuy {
        Available = 0,
        AtMaximum = 1,
        TooFewCrystals = 2,  // or no such item
    };

    static Inventory* GetInstance();
    Inventory();
    ~Inventory();

    // Loads the file; the first time ever it grants the starting crystals. Start-up calls it once, after
    // both catalogues are filled.
    void LoadInventory();
    void SaveInventory();
    // Back to the starting crystals.
    void ClearInventory();

    int GetProductCount(EProducts product) const;
    // A negative count takes away, without a lower bound. The flag has no effect.
    void AddProduct(EProducts product, int count, bool ignored = false);
    // False, and nothing changes, when less is owned.
    bool RemoveProduct(EProducts product, int count);

    CanBuy CanBuyItem(EShopItems item) const;
    // Pays the price and adds the products, in one save. False, and nothing is taken, when the crystals do
    // not suffice, nothing would be added or there is no such item. Does not look at the hero's level.
    bool BuyItem(EShopItems item);

    // Shop items that the player could get now and does not own yet.
    int GetAvailableItemsCount() const;

    // "product_12" or "shopitem_7".
    std::string FormatKey(bool product, int number) const;

private:
    using Collection = DataCollection<EProducts, int, InventoryStorageConvertor>;

    void SetCount(EProducts product, int count);
    bool CanAdd(EProducts product) const;

    std::unique_ptr<DataStorage> m_storage;
    Collection* m_collection;
};

}  // namespace game
