/*
 * Keeps a count for each product in one stored collection and turns shop purchases into changes of
 * those counts. Reads go through GetProductCount, which limits what is stored; writes go through
 * SetCount, which changes only the collection until a save follows. Crystals are a product too, so
 * paying is one more change of a count. Prices and contents come from ShopItems, the stacking
 * rules from Products.
 */
#include "Game/Data/Inventory.h"

#include "Game/Data/Counts.h"
#include "Game/Data/DataStorage.h"

namespace game {

namespace {

constexpr int StartingCrystals = 500;

const ProductItem& GetMainProduct(const ShopItem& item) {
    if (!item.m_mainProduct) throw "No main product found.";
    return *item.m_mainProduct;
}

}  // namespace

Inventory* Inventory::GetInstance() {
    static Inventory instance;
    return &instance;
}

Inventory::Inventory() : m_storage(std::make_unique<DataStorage>("inventory.cloud")) {
    m_collection = m_storage->Create<Collection>("inventory");
}

// Defined here because the unique_ptr must delete a complete DataStorage, which the header only
// declares.
Inventory::~Inventory() = default;

void Inventory::LoadInventory() {
    m_storage->LoadLocal();
    // FirstRun is the mark that the grant was made, kept among the counts it belongs to.
    if (GetProductCount(EProducts::FirstRun) != 0) return;
    SetCount(EProducts::FirstRun, 1);
    SetCount(EProducts::Crystals, AddCounts(GetProductCount(EProducts::Crystals), StartingCrystals));
    SaveInventory();
    m_collection->Reported();
    m_storage->SaveLocal(true);
}

void Inventory::SaveInventory() {
    m_storage->SaveLocal(false);
}

void Inventory::ClearInventory() {
    m_storage->Clear();
    // The emptied state must be saved first, or LoadInventory would read the old FirstRun back and
    // grant nothing.
    SaveInventory();
    LoadInventory();
}

int Inventory::GetProductCount(EProducts product) const {
    // Limited on reading: an upgrade stored as 9 counts as 5.
    return Products::LimitOwned(product, m_collection->GetValue(product, 0));
}

void Inventory::AddProduct(EProducts product, int count, bool) {
    SetCount(product, AddCounts(GetProductCount(product), count));
    SaveInventory();
}

bool Inventory::RemoveProduct(EProducts product, int count) {
    int owned = GetProductCount(product);
    if (owned < count) return false;
    // In 64 bits, since a negative count passes the check above and the difference may not fit an
    // int.
    SetCount(product, LimitCount(int64_t(owned) - count));
    SaveInventory();
    return true;
}

Inventory::CanBuy Inventory::CanBuyItem(EShopItems id) const {
    const ShopItem* item = ShopItems::GetInstance()->FindItem(id);
    if (!item) return TooFewCrystals;
    const ProductItem& product = GetMainProduct(*item);
    int owned = GetProductCount(product.m_product);
    // Tested before the price, so a full product reports AtMaximum even when crystals are short. A
    // maximum of 0 or -1 sets no limit.
    if (product.m_maxCount > 0 && owned >= product.m_maxCount) return AtMaximum;
    return GetProductCount(EProducts::Crystals) < item->GetPrice(owned) ? TooFewCrystals : Available;
}

bool Inventory::BuyItem(EShopItems id) {
    const ShopItem* item = ShopItems::GetInstance()->FindItem(id);
    if (!item) return false;
    int price = item->GetPrice(GetProductCount(GetMainProduct(*item).m_product));
    int balance = GetProductCount(EProducts::Crystals);
    if (balance < price) return false;

    // Chosen before anything changes, so a refusal costs nothing. Products that cannot be added
    // are left out, but the price stays whole.
    std::map<EProducts, int> gains;
    for (const auto& [product, count] : item->m_products) {
        if (CanAdd(product)) gains.emplace(product, count);
    }
    if (gains.empty()) return false;

    // Payment comes before the gains, which read the counts anew: with 500 crystals, a price of
    // 100 and a gain of 50, 450 remain. The other way round, this line would overwrite the gain.
    SetCount(EProducts::Crystals, balance - price);
    for (const auto& [product, count] : gains) SetCount(product, AddCounts(GetProductCount(product), count));
    // Once, at the end: no crash can keep the crystals and lose the goods.
    SaveInventory();
    return true;
}

int Inventory::GetAvailableItemsCount() const {
    int available = 0;
    for (const auto& [id, item] : ShopItems::GetInstance()->GetItems()) {
        bool isWanted = item.m_repeatable || GetProductCount(GetMainProduct(item).m_product) == 0;
        if (isWanted && CanBuyItem(id) == Available) ++available;
    }
    return available;
}

std::string Inventory::FormatKey(bool product, int number) const {
    return (product ? "product_" : "shopitem_") + StringUtils::FormatInteger(number);
}

void Inventory::SetCount(EProducts product, int count) {
    m_collection->SaveValue(product, count, 0);
}

bool Inventory::CanAdd(EProducts product) const {
    const ProductItem& item = Products::GetInstance()->GetItem(product);
    int owned = GetProductCount(product);
    // An upgrade with a maximum of 5 is accepted at 4 and refused at 5; an outfit piece, with -1,
    // only while none is owned.
    return item.m_stackable || owned < 1 || (item.m_maxCount > 0 && owned < item.m_maxCount);
}

}  // namespace game
