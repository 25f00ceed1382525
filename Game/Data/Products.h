#pragma once

#include <map>
#include <string>
#include <tuple>
#include <vector>

namespace game {

// Everything that the inventory counts. The outfit has numbers only:
// 100-122 weapons, 131-138 helmets, 161-168 armour, 201-208 gloves, 231-238 boots.
enum class EProducts {
    None = -1,
    FirstRun = -1,  // counted 1 once the starting crystals were granted
    Crystals = 0,   // the balance

    // What the hero wears without a bought piece.
    DefaultHelmet = 2,
    DefaultArmour = 3,
    DefaultGloves = 4,
    DefaultBoots = 5,
    DefaultWeapon = 6,

    // The count of an upgrade is its level, 0 to 5.
    HealthUpgrade = 300,
    DamageUpgrade = 301,
    AgilityUpgrade = 302,
    StaminaUpgrade = 303,  // neither in the catalogue nor sold
    CrystalsUpgrade = 310,
    MegaCrystalUpgrade = 311,
    HealingUpgrade = 312,
    ImmortalityUpgrade = 313,
    MagnetUpgrade = 314,
    ExtraScoreUpgrade = 315,

    // Start with the next Adventure run, which uses one up.
    MagnetBoost = 400,
    ImmortalityBoost = 401,

    FirstSkill = 500,
    LastSkill = 503,
};

enum class ProductProperty {
    OutfitSlot = 0,   // an EShopSubcategory
    FragmentSet = 1,  // a text: the prefix of the frames that dress the figure
    Health = 2,       // bonuses while worn
    Damage = 3,
    Agility = 4,
    Stamina = 5,
    Upgrade = 7,  // marks upgrades and boosts; the value is 0
    Boost = 8,
};

// What the catalogue says about one product.
class ProductItem {
public:
    using IntProperties = std::vector<std::tuple<ProductProperty, int>>;
    using StringProperties = std::vector<std::tuple<ProductProperty, std::string>>;

    ProductItem() = default;
    // Not stackable, with the maximum 0.
    ProductItem(EProducts product, const std::tuple<ProductProperty, int>& property);
    ProductItem(EProducts product, bool stackable, int maxCount,
                const std::tuple<ProductProperty, int>& property);

    // Of two values for one property the first stays.
    void init(EProducts product, bool stackable, int maxCount, const IntProperties& ints,
              const StringProperties& strings);

    // 0 or empty for a property that the product lacks.
    int GetInt(ProductProperty property) const;
    std::string GetString(ProductProperty property) const;
    bool Has(ProductProperty property) const { return m_intProperties.count(property) > 0; }

    EProducts m_product = EProducts::None;
    bool m_stackable = false;  // a purchase always adds
    int m_maxCount = -1;       // purchases stop here; without a positive one they stop at the first
    std::map<ProductProperty, std::string> m_stringProperties;
    std::map<ProductProperty, int> m_intProperties;
};

// The product catalogue. Start-up fills it once, before the shop items; then it is only read.
class Products {
public:
    static Products* GetInstance();
    // A stored count as it may be used: the level of an upgrade lies in 0 to 5.
    static int LimitOwned(EProducts product, int count);

    void init();

    // The entry of a product; it lives as long as the process. A product that the catalogue lacks gets an
    // entry without properties.
    const ProductItem& GetItem(EProducts product) { return m_items[product]; }
    const std::map<EProducts, ProductItem>& GetItems() const { return m_items; }

private:
    void CreateOutfit();
    void CreateUpgrades();
    void CreateCoins();
    void CreateSkills();
    void Add(const ProductItem& item);

    std::map<EProducts, ProductItem> m_items;
};

}  // namespace game
