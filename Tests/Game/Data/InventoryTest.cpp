/*
 * Checks the inventory, the shop rules and the catalogues against save files and tables of
 * expected results. Tests of loading build a local Inventory over the same inventory.cloud, while
 * the purchase tests work on the singleton that the fixture resets to 500 crystals. Own brings
 * that singleton to a starting stock and Count reads it back. Saves are compared to the byte or as
 * JSON text, so a change of the format fails here.
 */
#include <set>

#include "Game/Data/Inventory.h"
#include "Tests/Game/Data/SaveFolder.h"

namespace game {

namespace {

using InventoryTest = NewPlayer;

int Count(int product) {
    return Inventory::GetInstance()->GetProductCount(EProducts(product));
}

// Gives the player exactly these counts.
void Own(const std::map<int, int>& counts) {
    Inventory* inventory = Inventory::GetInstance();
    for (const auto& [product, count] : counts) {
        // Adds the difference, which may be negative: from 500 crystals to 250 it adds -250.
        // Products not named in the map keep what they had.
        inventory->AddProduct(EProducts(product), count - Count(product));
    }
}

}  // namespace

TEST_F(InventoryTest, TheFirstStartGrantsCrystalsAndTheSecondReadsThemBack) {
    std::filesystem::remove(m_path + "inventory.cloud");
    Inventory first;
    first.LoadInventory();
    EXPECT_EQ(Read("inventory.cloud"), File(R"({"inventory":{"a":{"-1":"1","0":"500"},"rep":false}})"));
    EXPECT_TRUE(first.BuyItem(EShopItems(11)));

    Inventory second;
    second.LoadInventory();
    // 500 granted less 250 for item 11. A second grant would make it 750.
    EXPECT_EQ(second.GetProductCount(EProducts::Crystals), 250);
    EXPECT_EQ(second.GetProductCount(EProducts(101)), 1);

    // The grant depends on the entry "-1", not on the file being there: 300 read plus 500 granted
    // make 800.
    Write("inventory.cloud", File(R"({"inventory":{"a":{"0":"300"},"rep":false}})"));
    Inventory withoutMark;
    withoutMark.LoadInventory();
    EXPECT_EQ(withoutMark.GetProductCount(EProducts::Crystals), 800);
}

TEST_F(InventoryTest, ASaveThatCannotBeReadIsKeptBesideTheNewOne) {
    // Has to exist before the save below, so that the digest is noted for the third case.
    const SecureStore store;
    Own({{0, 54321}});
    const std::string good = Read("inventory.cloud");
    const auto flip = [&](size_t place) {
        std::string bytes = good;
        // One bit changes and the length stays: the 5 of 54321 becomes a 4, and 44321 is still
        // good JSON.
        bytes[place] ^= 1;
        return bytes;
    };
    const struct {
        std::string content, keptAs;
    } cases[] = {
        {flip(9), "inventory.cloud.damaged"},                    // The name of the value.
        {flip(good.find('{')), "inventory.cloud.damaged2"},      // No JSON.
        {flip(good.find("54321")), "inventory.cloud.damaged3"},  // Only the digest tells.
    };
    for (const auto& [content, keptAs] : cases) {
        Write("inventory.cloud", content);
        Inventory inventory;
        inventory.LoadInventory();
        inventory.AddProduct(EProducts::Crystals, 1);
        // The damaged content is set aside once per load. A second copy made here would use up the
        // number that the next case expects.
        inventory.AddProduct(EProducts::Crystals, 1);
        EXPECT_EQ(Read(keptAs), content) << keptAs;
    }
    Inventory healthy;
    healthy.LoadInventory();
    healthy.AddProduct(EProducts::Crystals, 1);
    EXPECT_FALSE(Exists("inventory.cloud.damaged4"));
}

TEST_F(InventoryTest, UpgradesOfADamagedFileStayWithinTheirLevels) {
    const auto entry = [](EProducts product, const char* count) {
        return '"' + std::to_string(int(product)) + "\":\"" + count + '"';
    };
    // Counts outside the levels are clamped by the load: 2147483647 becomes 5 and -9 becomes 0.
    Write("inventory.cloud", File(R"({"inventory":{"a":{)" + entry(EProducts::HealingUpgrade, "2147483647") +
                                  "," + entry(EProducts::HealthUpgrade, "-9") + "}}}"));
    Inventory inventory;
    inventory.LoadInventory();
    EXPECT_EQ(inventory.GetProductCount(EProducts::HealingUpgrade), 5);
    EXPECT_EQ(inventory.GetProductCount(EProducts::HealthUpgrade), 0);
}

// The rows share one singleton, so a product that a row doesn't list keeps its count from earlier
// rows. The answer and the purchase are separate expectations because they can differ: an owned
// outfit is Available but isn't bought, a second boost is AtMaximum and is.
TEST_F(InventoryTest, Purchases) {
    const struct {
        const char* what;
        std::map<int, int> owned;
        int item;
        Inventory::CanBuy answer;
        bool isBought;
        // Only the products listed here are compared. An upgrade from level 2 costs 5000, so 6000
        // leaves 1000; in the last row the 100 crystals of item 7 are cut off at 2147483647
        // instead of overflowing.
        std::map<int, int> after;
    } cases[] = {
        {"upgrade", {{0, 6000}, {300, 2}}, 600, Inventory::Available, true, {{0, 1000}, {300, 3}}},
        {"last level", {{0, 20000}, {300, 4}}, 600, Inventory::Available, true, {{0, 0}, {300, 5}}},
        {"too dear", {{0, 19999}, {300, 4}}, 600, Inventory::TooFewCrystals, false, {{0, 19999}, {300, 4}}},
        {"full upgrade", {{0, 90000}, {300, 5}}, 600, Inventory::AtMaximum, false, {{0, 90000}, {300, 5}}},
        {"outfit", {{0, 250}, {101, 0}}, 11, Inventory::Available, true, {{0, 0}, {101, 1}}},
        {"owned outfit", {{0, 250}, {101, 1}}, 11, Inventory::Available, false, {{0, 250}, {101, 1}}},
        {"boost", {{0, 75}, {400, 0}}, 702, Inventory::Available, true, {{0, 0}, {400, 1}}},
        {"second boost", {{0, 75}, {400, 1}}, 702, Inventory::AtMaximum, true, {{0, 0}, {400, 2}}},
        {"video", {{0, 3}}, 7, Inventory::Available, true, {{0, 103}}},
        {"doubled", {{0, 0}}, 8, Inventory::Available, true, {{0, 200}}},
        {"no such item", {{0, 100}}, 603, Inventory::TooFewCrystals, false, {{0, 100}}},
        {"endless riches", {{0, 2147483647}}, 7, Inventory::Available, true, {{0, 2147483647}}},
    };
    for (const auto& test : cases) {
        Own(test.owned);
        EXPECT_EQ(Inventory::GetInstance()->CanBuyItem(EShopItems(test.item)), test.answer) << test.what;
        EXPECT_EQ(Inventory::GetInstance()->BuyItem(EShopItems(test.item)), test.isBought) << test.what;
        for (const auto& [product, count] : test.after)
            EXPECT_EQ(Count(product), count) << test.what << product;
    }
}

TEST_F(InventoryTest, RemovesOnlyWhatIsOwned) {
    Inventory* inventory = Inventory::GetInstance();
    // A refused removal takes nothing, otherwise the 500 asked for next wouldn't be there.
    EXPECT_FALSE(inventory->RemoveProduct(EProducts::Crystals, 501));
    EXPECT_TRUE(inventory->RemoveProduct(EProducts::Crystals, 500));
    EXPECT_TRUE(inventory->RemoveProduct(EProducts::Crystals, 0));
    EXPECT_FALSE(inventory->RemoveProduct(EProducts::Crystals, 1));
    // A count of zero isn't written: the entry "0" is gone and "-1" remains.
    EXPECT_EQ(ReadJson("inventory.cloud"), R"({"inventory":{"a":{"-1":"1"},"rep":true}})");
}

TEST_F(InventoryTest, CountsWhatThePlayerCouldGetNow) {
    Own({{0, 250}});
    // The two free items, one boost, one piece for each outfit slot and four upgrades.
    EXPECT_EQ(Inventory::GetInstance()->GetAvailableItemsCount(), 2 + 1 + 5 + 4);
    // The owned boost drops out, and level 1 of product 310 takes away one upgrade: 12 becomes 10.
    Own({{0, 250}, {310, 1}, {400, 1}});
    EXPECT_EQ(Inventory::GetInstance()->GetAvailableItemsCount(), 2 + 0 + 5 + 3);
}

TEST_F(InventoryTest, TheCataloguesFitTogether) {
    const auto& items = ShopItems::GetInstance()->GetItems();
    std::set<EProducts> sold;
    for (const auto& [id, item] : items) {
        for (const auto& [product, count] : item.m_products) sold.insert(product);
        if (item.m_category != EShopCategory::Outfit) continue;
        // Slot and subcategory are compared as plain numbers, so both enums have to keep matching
        // values.
        EXPECT_EQ(item.m_mainProduct->GetInt(ProductProperty::OutfitSlot), int(item.m_subcategory))
            << item.m_icon;
    }
    Products products;
    products.init();
    for (EProducts product : sold) EXPECT_TRUE(products.GetItems().contains(product)) << int(product);
    // Beside what is sold: the mark of the first run, the default outfit and four skills.
    EXPECT_EQ(products.GetItems().size(), sold.size() + 1 + 5 + 4);
    EXPECT_THROW(ShopItems::GetInstance()->GetItem(EShopItems(603)), const char*);

    const ProductItem& boots = Products::GetInstance()->GetItem(EProducts(231));
    EXPECT_EQ(boots.GetString(ProductProperty::FragmentSet), "Boots02");
    EXPECT_EQ(Products::GetInstance()->GetItem(EProducts(122)).GetInt(ProductProperty::Agility), -2);
    EXPECT_EQ(Products::GetInstance()->GetItem(EProducts(122)).GetInt(ProductProperty::Damage), 120);
}

TEST_F(InventoryTest, PricesAndHeroLevelsFollowTheOwnedLevel) {
    const struct {
        // The owned level picks the price and is held within the list: item 600 costs 20000 at 4
        // and still at 5, and -3 gives the first price, 500. The hero level is 0 outside the list
        // instead.
        int item, owned, price, heroLevel;
    } cases[] = {
        {600, 0, 500, 1},   {600, 1, 2000, 3}, {600, 4, 20000, 15}, {600, 5, 20000, 0}, {600, -3, 500, 0},
        {615, 4, 10000, 5}, {702, 3, 75, 0},   {701, 0, 5000, 0},   {32, 1, 70000, 30}, {107, 0, 30000, 20},
    };
    for (const auto& test : cases) {
        const ShopItem& item = ShopItems::GetInstance()->GetItem(EShopItems(test.item));
        EXPECT_EQ(item.GetPrice(test.owned), test.price) << test.item;
        EXPECT_EQ(item.GetRequiredLevel(test.owned), test.heroLevel) << test.item;
    }
}

TEST_F(InventoryTest, ShopListsGoByOrder) {
    std::vector<EShopItems> sorted;
    ShopItems::GetInstance()->GetSortedItems(sorted);
    // Keeps the order of the sorted list, which isn't that of the ids: 615 stands between 611 and
    // 612.
    std::vector<int> powerUps;
    for (EShopItems id : sorted) {
        if (ShopItems::GetInstance()->GetItem(id).m_subcategory == EShopSubcategory::PowerUps) {
            powerUps.push_back(int(id));
        }
    }
    EXPECT_EQ(powerUps, (std::vector<int>{610, 611, 615, 612, 614, 613}));
}

}  // namespace game
