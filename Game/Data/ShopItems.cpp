/*
 * Builds the shop's offers from constant tables and answers what the next purchase of an offer
 * costs and which hero level it asks for. init walks the tables: a Create function of ShopItem
 * makes the offer, AddProduct ties it to its product, and the finished copy goes into m_items
 * under its id. The lookups then read from that map. Each offer keeps a pointer into the product
 * catalogue, which is why that one is filled first.
 */
#include "Game/Data/ShopItems.h"

#include <algorithm>
#include <iterator>

namespace game {

namespace {

// What the levels of an upgrade cost, and the hero level that each asks for.
struct Levels {
    // Index 0 is the price of the first level, so the index equals the level already owned.
    int prices[5];
    // Runs parallel to the prices: the same index means the same purchase.
    int heroLevels[5];
};
constexpr Levels Cheap = {{250, 1000, 2500, 5000, 10000}, {1, 2, 3, 4, 5}};
// Each price is twice the one in Cheap; all five levels together cost 37500 against 18750.
constexpr Levels Dear = {{500, 2000, 5000, 10000, 20000}, {1, 3, 6, 10, 15}};

constexpr struct {
    EShopItems id;
    EShopSubcategory subcategory;
    const char* icon;
    // Refers to Cheap or Dear; the table can be constexpr only because both have static storage.
    const Levels& levels;
    int order;
    EProducts product;
} Upgrades[] = {
    {EShopItems::Health, EShopSubcategory::Character, "elements/lmnt_ug_health", Dear, 1,
     EProducts::HealthUpgrade},
    {EShopItems::Damage, EShopSubcategory::Character, "elements/lmnt_ug_damage", Dear, 2,
     EProducts::DamageUpgrade},
    {EShopItems::Agility, EShopSubcategory::Character, "elements/lmnt_ug_agility", Dear, 3,
     EProducts::AgilityUpgrade},
    {EShopItems::Crystals, EShopSubcategory::PowerUps, "elements/lmnt_ug_crystals", Cheap, 1,
     EProducts::CrystalsUpgrade},
    {EShopItems::MegaCrystal, EShopSubcategory::PowerUps, "elements/lmnt_ug_mega_crystal", Cheap, 2,
     EProducts::MegaCrystalUpgrade},
    {EShopItems::ExtraScore, EShopSubcategory::PowerUps, "elements/lmnt_ug_extra_score", Cheap, 3,
     EProducts::ExtraScoreUpgrade},
    {EShopItems::Healing, EShopSubcategory::PowerUps, "elements/lmnt_ug_healing", Dear, 4,
     EProducts::HealingUpgrade},
    {EShopItems::Magnet, EShopSubcategory::PowerUps, "elements/lmnt_ug_magnet", Cheap, 5,
     EProducts::MagnetUpgrade},
    {EShopItems::Immortality, EShopSubcategory::PowerUps, "elements/lmnt_ug_immortality", Dear, 6,
     EProducts::ImmortalityUpgrade},
};

constexpr struct {
    EShopItems id;
    const char* icon;
    int price;
    int order;
    EProducts product;
} Boosts[] = {
    {EShopItems::MagnetBoost, "elements/lmnt_ug_magnet", 75, 0, EProducts::MagnetBoost},
    {EShopItems::ImmortalityBoost, "elements/lmnt_ug_immortality", 5000, 1, EProducts::ImmortalityBoost},
};

constexpr struct {
    // A plain number, as the enum has no names for the outfit; CreateOutfit casts it. Ids must be
    // unique across all tables, since a later offer would replace an earlier one with the same id.
    int id;
    EShopSubcategory slot;
    const char* icon;
    int price;
    int heroLevel;
    // Counts within one slot and follows the price, not the id: among the helmets 107 comes before
    // 106.
    int order;
    int product;
} Outfit[] = {
    {11, EShopSubcategory::Weapons, "inventory/weapon/weapon_long_sword", 250, 1, 1, 101},
    {21, EShopSubcategory::Weapons, "inventory/weapon/weapon_lumberjack_axe", 300, 2, 2, 111},
    {17, EShopSubcategory::Weapons, "inventory/weapon/weapon_broad_sword", 500, 3, 3, 107},
    {22, EShopSubcategory::Weapons, "inventory/weapon/weapon_executor", 750, 4, 4, 112},
    {15, EShopSubcategory::Weapons, "inventory/weapon/weapon_sabre_of_swiftness", 1000, 5, 5, 105},
    {23, EShopSubcategory::Weapons, "inventory/weapon/weapon_royal_axe", 1500, 6, 6, 113},
    {14, EShopSubcategory::Weapons, "inventory/weapon/weapon_catana_of_death", 2500, 7, 7, 104},
    {24, EShopSubcategory::Weapons, "inventory/weapon/weapon_double_edge", 3500, 9, 8, 114},
    {13, EShopSubcategory::Weapons, "inventory/weapon/weapon_slayer_sword", 5000, 10, 9, 103},
    {25, EShopSubcategory::Weapons, "inventory/weapon/weapon_bat_wings", 7500, 12, 10, 115},
    {10, EShopSubcategory::Weapons, "inventory/weapon/weapon_falchion_of_chaos", 10000, 13, 11, 100},
    {26, EShopSubcategory::Weapons, "inventory/weapon/weapon_inquisitor", 15000, 15, 12, 116},
    {12, EShopSubcategory::Weapons, "inventory/weapon/weapon_bastard_sword", 20000, 16, 13, 102},
    {27, EShopSubcategory::Weapons, "inventory/weapon/weapon_demon_hunter", 25000, 18, 14, 117},
    {16, EShopSubcategory::Weapons, "inventory/weapon/weapon_flamberg", 30000, 19, 15, 106},
    {28, EShopSubcategory::Weapons, "inventory/weapon/weapon_flint_axe", 35000, 21, 16, 118},
    {18, EShopSubcategory::Weapons, "inventory/weapon/weapon_masacre_sword", 40000, 22, 17, 108},
    {29, EShopSubcategory::Weapons, "inventory/weapon/weapon_stolen_orcs_axe", 45000, 24, 18, 119},
    {19, EShopSubcategory::Weapons, "inventory/weapon/weapon_snake_sword", 50000, 25, 19, 109},
    {30, EShopSubcategory::Weapons, "inventory/weapon/weapon_dragon_tails", 55000, 27, 20, 120},
    {31, EShopSubcategory::Weapons, "inventory/weapon/weapon_death_skull", 60000, 28, 21, 121},
    {20, EShopSubcategory::Weapons, "inventory/weapon/weapon_saw_sword", 70000, 30, 22, 110},
    {32, EShopSubcategory::Weapons, "inventory/weapon/weapon_bone_breaker", 70000, 30, 23, 122},
    {100, EShopSubcategory::Helmets, "inventory/helmets/helmet_pigtailed_cap", 250, 1, 1, 131},
    {101, EShopSubcategory::Helmets, "inventory/helmets/helmet_spiked_sallet", 500, 3, 2, 132},
    {102, EShopSubcategory::Helmets, "inventory/helmets/helmet_basinet", 1000, 5, 3, 133},
    {103, EShopSubcategory::Helmets, "inventory/helmets/helmet_full_helm", 5000, 7, 4, 134},
    {104, EShopSubcategory::Helmets, "inventory/helmets/helmet_gladiator_helm", 10000, 10, 5, 135},
    {105, EShopSubcategory::Helmets, "inventory/helmets/helmet_fire_crown", 20000, 15, 6, 136},
    {107, EShopSubcategory::Helmets, "inventory/helmets/helmet_wolfish_helm", 30000, 20, 7, 138},
    {106, EShopSubcategory::Helmets, "inventory/helmets/helmet_dragon_helm", 40000, 25, 8, 137},
    {200, EShopSubcategory::Armour, "inventory/chest/chest_quilted_armor", 250, 1, 1, 161},
    {201, EShopSubcategory::Armour, "inventory/chest/chest_studded_armor", 500, 3, 2, 162},
    {202, EShopSubcategory::Armour, "inventory/chest/chest_field_plate", 1000, 5, 3, 163},
    {203, EShopSubcategory::Armour, "inventory/chest/chest_ring_mail", 5000, 7, 4, 164},
    {204, EShopSubcategory::Armour, "inventory/chest/chest_spiked_plate", 10000, 10, 5, 165},
    {205, EShopSubcategory::Armour, "inventory/chest/chest_heavy_plate", 20000, 15, 6, 166},
    {207, EShopSubcategory::Armour, "inventory/chest/chest_wolfish_plate", 30000, 20, 7, 168},
    {206, EShopSubcategory::Armour, "inventory/chest/chest_dragon_plate", 40000, 25, 8, 167},
    {300, EShopSubcategory::Gloves, "inventory/gloves/gloves_leather_gloves", 250, 1, 1, 201},
    {301, EShopSubcategory::Gloves, "inventory/gloves/gloves_heavy_gloves", 500, 3, 2, 202},
    {302, EShopSubcategory::Gloves, "inventory/gloves/gloves_spiked_gloves", 1000, 5, 3, 203},
    {303, EShopSubcategory::Gloves, "inventory/gloves/gloves_ring_gloves", 5000, 7, 4, 204},
    {304, EShopSubcategory::Gloves, "inventory/gloves/gloves_steel_gloves", 10000, 10, 5, 205},
    {305, EShopSubcategory::Gloves, "inventory/gloves/gloves_plate_gloves", 20000, 15, 6, 206},
    {307, EShopSubcategory::Gloves, "inventory/gloves/gloves_wolfish_gloves", 30000, 20, 7, 208},
    {306, EShopSubcategory::Gloves, "inventory/gloves/gloves_dragon_gloves", 40000, 25, 8, 207},
    {400, EShopSubcategory::Boots, "inventory/boots/boots_leather_boots", 250, 1, 1, 231},
    {401, EShopSubcategory::Boots, "inventory/boots/boots_heavy_boots", 500, 3, 2, 232},
    {402, EShopSubcategory::Boots, "inventory/boots/boots_ring_boots", 1000, 5, 3, 233},
    {403, EShopSubcategory::Boots, "inventory/boots/boots_spiked_boots", 5000, 7, 4, 234},
    {404, EShopSubcategory::Boots, "inventory/boots/boots_light_boots", 10000, 10, 5, 235},
    {405, EShopSubcategory::Boots, "inventory/boots/boots_plate_boots", 20000, 15, 6, 236},
    {407, EShopSubcategory::Boots, "inventory/boots/boots_wolfish_boots", 30000, 20, 7, 238},
    {406, EShopSubcategory::Boots, "inventory/boots/boots_dragon_boots", 40000, 25, 8, 237},
};

constexpr struct {
    EShopItems id;
    // Becomes the count of the Crystals product, so it is what one purchase grants, not a price.
    int crystals;
} FreeCrystals[] = {
    {EShopItems::VideoCrystals, 100},
    {EShopItems::DoubledCrystals, 200},
};

}  // namespace

// The base of the other Create functions, which call it directly or through each other and then
// change single fields. The level requirements stay empty here; ShopItems::CreateUpgrades adds
// them afterwards.
ShopItem ShopItem::CreateUpgrade(EShopItems id, EShopSubcategory subcategory, const int* prices, int count,
                                 const std::string& icon, int order) {
    ShopItem item;
    item.m_id = id;
    item.m_category = EShopCategory::Upgrades;
    item.m_subcategory = subcategory;
    item.m_icon = icon;
    // Copies the prices, so the caller's array may be short-lived.
    item.m_prices.assign(prices, prices + count);
    item.m_order = order;
    return item;
}

// An offer with one price that can be bought again and again. The category stays Upgrades, which
// puts boosts on the upgrade page.
ShopItem ShopItem::CreateConsumable(EShopItems id, EShopSubcategory subcategory, int price,
                                    const std::string& icon, int order) {
    // The address of the parameter is enough as a list of one price, because it is copied before
    // this function returns.
    ShopItem item = CreateUpgrade(id, subcategory, &price, 1, icon, order);
    item.m_repeatable = true;
    return item;
}

// The hero level goes into m_requiredLevel rather than the level map, so GetRequiredLevel gives
// the same answer for any owned count.
ShopItem ShopItem::CreateOutfit(EShopItems id, EShopSubcategory subcategory, int price,
                                const std::string& icon, int requiredLevel, int order) {
    ShopItem item = CreateUpgrade(id, subcategory, &price, 1, icon, order);
    item.m_category = EShopCategory::Outfit;
    item.m_requiredLevel = requiredLevel;
    return item;
}

// A consumable with the price 0 and no subcategory, moved from the upgrades to the crystals.
ShopItem ShopItem::CreateFreeCoins(EShopItems id, const std::string& icon, int order) {
    ShopItem item = CreateConsumable(id, EShopSubcategory::None, 0, icon, order);
    item.m_category = EShopCategory::Crystals;
    return item;
}

void ShopItem::AddProduct(EProducts product, int count) {
    // emplace leaves an existing entry alone, so the count added first stays.
    m_products.emplace(product, count);
    // Points into the catalogue's map, not into this item. It therefore stays right when the item
    // is copied, and map entries do not move when others are added.
    if (!m_mainProduct) m_mainProduct = &Products::GetInstance()->GetItem(product);
}

// The owned count serves as the index, limited to the list: for Dear, 0 gives 500, 2 gives 5000,
// and 5 is cut to index 4 and gives 20000. At least one price is required, because std::clamp does
// not allow an upper limit of -1 below 0.
int ShopItem::GetPrice(int owned) const {
    return m_prices.at(std::clamp(owned, 0, int(m_prices.size()) - 1));
}

int ShopItem::GetRequiredLevel(int owned) const {
    // Finds the first listed level above the owned one. It counts only if it is exactly the next
    // level; otherwise the general requirement applies. For Dear with 2 owned this is level 3,
    // which asks for hero level 6. With 5 owned nothing follows, and an upgrade's m_requiredLevel
    // of 0 is returned.
    auto next = m_levelRequirements.upper_bound(owned);
    return next != m_levelRequirements.end() && next->first - 1 == owned ? next->second : m_requiredLevel;
}

ShopItems* ShopItems::GetInstance() {
    // Created on the first call and not deleted, so references to its items can be kept.
    static auto* instance = new ShopItems;
    return instance;
}

void ShopItems::init() {
    CreateUpgrades();
    CreateOutfit();
    CreateCoins();
}

// For ids that must be on offer; the thrown value is a string literal, not a std::exception. Use
// FindItem where an id may be unknown.
const ShopItem& ShopItems::GetItem(EShopItems id) const {
    if (const ShopItem* item = FindItem(id)) return *item;
    throw "Invalid item id";
}

const ShopItem* ShopItems::FindItem(EShopItems id) const {
    auto found = m_items.find(id);
    return found == m_items.end() ? nullptr : &found->second;
}

void ShopItems::GetSortedItems(std::vector<EShopItems>& ids) const {
    for (const auto& [id, item] : m_items) ids.push_back(id);
    // Orders repeat between subcategories, for example 1 for both Health and Crystals. std::sort
    // does not fix the sequence of equal ones, so only the order within one page's subcategory is
    // meaningful.
    std::sort(ids.begin(), ids.end(),
              [this](EShopItems a, EShopItems b) { return GetItem(a).m_order < GetItem(b).m_order; });
}

void ShopItems::CreateUpgrades() {
    for (const auto& row : Upgrades) {
        ShopItem item = ShopItem::CreateUpgrade(row.id, row.subcategory, row.levels.prices,
                                                int(std::size(row.levels.prices)), row.icon, row.order);
        int level = 0;
        // The level is raised before it is used, so the keys run from 1 to 5: level 1 gets the
        // first hero level. GetRequiredLevel relies on this when it compares a key less 1 with the
        // owned count.
        for (int heroLevel : row.levels.heroLevels) item.m_levelRequirements[++level] = heroLevel;
        item.AddProduct(row.product, 1);
        // Stores a copy, so the requirements and the product have to be added before this line.
        m_items[row.id] = item;
    }
    for (const auto& row : Boosts) {
        // Boosts get no level requirements, so the hero level asked for is 0.
        ShopItem item =
            ShopItem::CreateConsumable(row.id, EShopSubcategory::Boosts, row.price, row.icon, row.order);
        item.AddProduct(row.product, 1);
        m_items[row.id] = item;
    }
}

void ShopItems::CreateOutfit() {
    for (const auto& row : Outfit) {
        // EShopItems has int as its underlying type, so numbers without a named constant are valid
        // values too.
        ShopItem item = ShopItem::CreateOutfit(EShopItems(row.id), row.slot, row.price, row.icon,
                                               row.heroLevel, row.order);
        item.AddProduct(EProducts(row.product), 1);
        m_items[item.m_id] = item;
    }
}

void ShopItems::CreateCoins() {
    for (const auto& row : FreeCrystals) {
        // Both offers share this icon and the order 0, so sorting does not settle which comes
        // first.
        ShopItem item = ShopItem::CreateFreeCoins(row.id, "ShopItems/magnet", 0);
        item.AddProduct(EProducts::Crystals, row.crystals);
        m_items[row.id] = item;
    }
}

}  // namespace game
