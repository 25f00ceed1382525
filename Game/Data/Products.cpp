/*
 * Builds the catalogue of everything that can be owned, from constant tables and a few fixed
 * rules. init runs the Create methods, each of which makes ProductItems and hands them to Add,
 * which files them under their product. An item carries its stacking rule, its maximum and two
 * sets of properties, numbers and texts, in which a missing entry reads as 0 or as empty text.
 * Inventory uses the rules to decide what may be added, and LimitOwned to bound the counts it
 * reads.
 */
#include "Game/Data/Products.h"

#include <algorithm>

#include "Game/Data/ShopItems.h"

namespace game {

namespace {

// The outfit that the shop sells: slot, frames that dress the figure, bonuses while worn.
constexpr struct {
    // The number becomes an EProducts value and is also the key under which the inventory file
    // stores the count. Renumbering a row would turn a piece that a player owns into another one.
    int product;
    EShopSubcategory slot;
    // Does not follow the order of the products: 100 wears Weapon07 and 105 wears Weapon01.
    const char* fragmentSet;
    // May be negative: product 107 gives 10 damage and takes 1 agility. A 0 means that the item
    // gets no such property.
    int health, damage, agility, stamina;
} Outfit[] = {
    {100, EShopSubcategory::Weapons, "Weapon07", 0, 32, 0, 1},
    {101, EShopSubcategory::Weapons, "Weapon02", 0, 5, 0, 0},
    {102, EShopSubcategory::Weapons, "Weapon06", 0, 42, 0, 0},
    {103, EShopSubcategory::Weapons, "Weapon03", 5, 26, 0, 0},
    {104, EShopSubcategory::Weapons, "Weapon04", 0, 21, 1, 0},
    {105, EShopSubcategory::Weapons, "Weapon01", 0, 16, 0, 0},
    {106, EShopSubcategory::Weapons, "Weapon08", 15, 52, 1, 0},
    {107, EShopSubcategory::Weapons, "Weapon05", 0, 10, -1, 0},
    {108, EShopSubcategory::Weapons, "Weapon09", 30, 62, 0, 0},
    {109, EShopSubcategory::Weapons, "Weapon10", 30, 75, 2, 0},
    {110, EShopSubcategory::Weapons, "Weapon11", 50, 100, 0, 0},
    {111, EShopSubcategory::Weapons, "Weapon12", 0, 7, -2, 0},
    {112, EShopSubcategory::Weapons, "Weapon13", 0, 15, -2, 0},
    {113, EShopSubcategory::Weapons, "Weapon14", 0, 20, -2, 0},
    {114, EShopSubcategory::Weapons, "Weapon15", 0, 25, -2, 0},
    {115, EShopSubcategory::Weapons, "Weapon16", 0, 30, -2, 0},
    {116, EShopSubcategory::Weapons, "Weapon17", 0, 40, -2, 0},
    {117, EShopSubcategory::Weapons, "Weapon18", 0, 50, -2, 0},
    {118, EShopSubcategory::Weapons, "Weapon19", 10, 60, -2, 0},
    {119, EShopSubcategory::Weapons, "Weapon20", 20, 72, -2, 0},
    {120, EShopSubcategory::Weapons, "Weapon21", 20, 90, -2, 0},
    {121, EShopSubcategory::Weapons, "Weapon22", 20, 98, -2, 0},
    {122, EShopSubcategory::Weapons, "Weapon23", 40, 120, -2, 0},
    {131, EShopSubcategory::Helmets, "Helmet01", 10, 0, 0, 0},
    {132, EShopSubcategory::Helmets, "Helmet02", 15, 5, 0, 0},
    {133, EShopSubcategory::Helmets, "Helmet03", 20, 0, -1, 0},
    {134, EShopSubcategory::Helmets, "Helmet04", 50, 0, 1, 0},
    {135, EShopSubcategory::Helmets, "Helmet05", 75, 0, 0, 1},
    {136, EShopSubcategory::Helmets, "Helmet06", 100, 0, 0, 0},
    {137, EShopSubcategory::Helmets, "Helmet07", 150, 0, 0, 0},
    {138, EShopSubcategory::Helmets, "Helmet08", 120, 0, 0, 0},
    {161, EShopSubcategory::Armour, "Armor01", 10, 0, 0, 0},
    {162, EShopSubcategory::Armour, "Armor02", 15, 0, 0, 0},
    {163, EShopSubcategory::Armour, "Armor03", 20, 0, -1, 0},
    {164, EShopSubcategory::Armour, "Armor04", 50, 0, 1, 0},
    {165, EShopSubcategory::Armour, "Armor05", 75, 3, 0, 0},
    {166, EShopSubcategory::Armour, "Armor06", 100, 5, 0, 0},
    {167, EShopSubcategory::Armour, "Armor07", 200, 0, -1, 0},
    {168, EShopSubcategory::Armour, "Armor08", 130, 0, 3, 0},
    {201, EShopSubcategory::Gloves, "Gloves01", 10, 0, 0, 0},
    {202, EShopSubcategory::Gloves, "Gloves02", 15, 0, 1, 0},
    {203, EShopSubcategory::Gloves, "Gloves03", 20, 0, 1, 0},
    {204, EShopSubcategory::Gloves, "Gloves04", 50, 0, 1, 0},
    {205, EShopSubcategory::Gloves, "Gloves05", 75, 0, 0, 0},
    {206, EShopSubcategory::Gloves, "Gloves06", 100, 0, 1, 0},
    {207, EShopSubcategory::Gloves, "Gloves07", 170, 0, -1, 0},
    {208, EShopSubcategory::Gloves, "Gloves08", 120, 0, 3, 0},
    {231, EShopSubcategory::Boots, "Boots02", 10, 0, 0, 0},
    {232, EShopSubcategory::Boots, "Boots01", 15, 0, 0, 0},
    {233, EShopSubcategory::Boots, "Boots03", 20, 0, 1, 0},
    {234, EShopSubcategory::Boots, "Boots04", 50, 5, 0, 0},
    {235, EShopSubcategory::Boots, "Boots05", 75, 0, 1, 0},
    {236, EShopSubcategory::Boots, "Boots06", 100, 0, 2, 0},
    {237, EShopSubcategory::Boots, "Boots07", 170, 0, -1, 0},
    {238, EShopSubcategory::Boots, "Boots08", 120, 0, 3, 0},
};

// These pieces get a slot and nothing else, so their bonuses read as 0 and their FragmentSet as
// empty text.
constexpr struct {
    EProducts product;
    EShopSubcategory slot;
} DefaultOutfit[] = {
    {EProducts::DefaultHelmet, EShopSubcategory::Helmets},
    {EProducts::DefaultArmour, EShopSubcategory::Armour},
    {EProducts::DefaultGloves, EShopSubcategory::Gloves},
    {EProducts::DefaultBoots, EShopSubcategory::Boots},
    {EProducts::DefaultWeapon, EShopSubcategory::Weapons},
};

// Serves both CreateUpgrades and LimitOwned, so a product added here is put into the catalogue and
// has its count limited. The two boosts are not in it, and their counts are read as stored.
constexpr EProducts Upgrades[] = {
    EProducts::HealthUpgrade,      EProducts::DamageUpgrade,      EProducts::AgilityUpgrade,
    EProducts::CrystalsUpgrade,    EProducts::MegaCrystalUpgrade, EProducts::HealingUpgrade,
    EProducts::ImmortalityUpgrade, EProducts::MagnetUpgrade,      EProducts::ExtraScoreUpgrade,
};
// The maximum for upgrades and skills alike, and the upper bound in LimitOwned.
constexpr int MaxUpgradeLevel = 5;

}  // namespace

// Uses only the constants above, so it works before init has filled the catalogue. An upgrade
// count of 7 becomes 5 and one of -2 becomes 0; a crystal count of -2 is returned as it is.
int Products::LimitOwned(EProducts product, int count) {
    const bool isUpgrade = std::find(std::begin(Upgrades), std::end(Upgrades), product) != std::end(Upgrades);
    return isUpgrade ? std::clamp(count, 0, MaxUpgradeLevel) : count;
}

// The short form stands for a product that does not stack and has no maximum, of which Inventory
// adds one only while none is owned.
ProductItem::ProductItem(EProducts product, const std::tuple<ProductProperty, int>& property)
    : ProductItem(product, false, 0, property) {}

ProductItem::ProductItem(EProducts product, bool stackable, int maxCount,
                         const std::tuple<ProductProperty, int>& property) {
    init(product, stackable, maxCount, {property}, {});
}

void ProductItem::init(EProducts product, bool stackable, int maxCount, const IntProperties& ints,
                       const StringProperties& strings) {
    m_product = product;
    m_stackable = stackable;
    m_maxCount = maxCount;
    // emplace does not overwrite, so when a list names a property twice, the later value does not
    // replace the first.
    for (const auto& [property, value] : ints) m_intProperties.emplace(property, value);
    for (const auto& [property, text] : strings) m_stringProperties.emplace(property, text);
}

// A missing property and one stored as 0 look the same here. Upgrade and Boost are stored as 0, so
// this method cannot tell whether a product has them; that takes a search for the key.
int ProductItem::GetInt(ProductProperty property) const {
    auto found = m_intProperties.find(property);
    return found == m_intProperties.end() ? 0 : found->second;
}

std::string ProductItem::GetString(ProductProperty property) const {
    auto found = m_stringProperties.find(property);
    return found == m_stringProperties.end() ? std::string() : found->second;
}

Products* Products::GetInstance() {
    static Products instance;
    return &instance;
}

void Products::init() {
    CreateOutfit();
    CreateUpgrades();
    CreateCoins();
    CreateSkills();
    ProductItem firstRun;
    // The mark that Inventory sets to 1 at the first load. It has an entry although it has no
    // properties, so that a lookup by this product finds one.
    firstRun.init(EProducts::FirstRun, false, 0, {}, {});
    Add(firstRun);
}

void Products::CreateOutfit() {
    for (const auto& row : Outfit) {
        // The slot is added outside the filter below, so it is present whatever number its
        // enumerator has.
        ProductItem::IntProperties ints = {{ProductProperty::OutfitSlot, int(row.slot)}};
        const std::tuple<ProductProperty, int> bonuses[] = {
            {ProductProperty::Health, row.health},
            {ProductProperty::Damage, row.damage},
            {ProductProperty::Agility, row.agility},
            {ProductProperty::Stamina, row.stamina},
        };
        // Drops the zeros of the table: product 103, with 5, 26, 0, 0, ends up with its slot,
        // Health 5 and Damage 26. Nothing is lost, since GetInt gives 0 for the others.
        for (const auto& bonus : bonuses) {
            if (std::get<int>(bonus) != 0) ints.push_back(bonus);
        }
        ProductItem item;
        // Not stackable and without a maximum, so a second copy is never added by a purchase. The
        // -1 works like 0, as Inventory heeds only a maximum above 0.
        item.init(EProducts(row.product), false, -1, ints, {{ProductProperty::FragmentSet, row.fragmentSet}});
        Add(item);
    }
    for (const auto& row : DefaultOutfit) {
        Add(ProductItem(row.product, {ProductProperty::OutfitSlot, int(row.slot)}));
    }
}

void Products::CreateUpgrades() {
    for (EProducts product : Upgrades) {
        // The value 0 carries no level; the property only marks the product as an upgrade. The
        // level is the owned count, which purchases can raise while it is below 5.
        Add(ProductItem(product, false, MaxUpgradeLevel, {ProductProperty::Upgrade, 0}));
    }
    for (EProducts product : {EProducts::MagnetBoost, EProducts::ImmortalityBoost}) {
        // Stackable, so Inventory's CanAdd accepts a boost however many are owned; the maximum of
        // 1 plays no part there.
        Add(ProductItem(product, true, 1, {ProductProperty::Boost, 0}));
    }
}

void Products::CreateCoins() {
    ProductItem crystals;
    // Stackable without a maximum, so a shop item that contains crystals has at least one product
    // to add.
    crystals.init(EProducts::Crystals, true, -1, {}, {});
    Add(crystals);
}

void Products::CreateSkills() {
    // Covers each number from the first to the last, both included, whether or not it has an
    // enumerator. A product that is no skill must therefore not be numbered between them.
    for (int product = int(EProducts::FirstSkill); product <= int(EProducts::LastSkill); ++product) {
        ProductItem skill;
        skill.init(EProducts(product), false, MaxUpgradeLevel, {}, {});
        Add(skill);
    }
}

void Products::Add(const ProductItem& item) {
    // Stores a copy under the item's own product, so init must have set that before. An entry that
    // is already there is not overwritten.
    m_items.emplace(item.m_product, item);
}

}  // namespace game
