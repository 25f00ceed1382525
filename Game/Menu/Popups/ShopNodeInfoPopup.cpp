/*
 * Fills a popup with what a shop item is and what its upgrade does now and at the next level. init
 * keeps the item, builds the layout with its OK button and centres it; AppendUpgradeInfo then
 * writes the texts if the main product has the Upgrade property. The level is the number of that
 * product in the Inventory, and the Effects table turns it into the two values shown. A product
 * without a row there gets only name, description and icon.
 */
#include "Game/Menu/Popups/ShopNodeInfoPopup.h"

#include <algorithm>

#include "Engine/App/Director.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/Inventory.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Vec2;

namespace {

constexpr int NextLevelText = 96;
constexpr int CurrentLevelText = 100;
constexpr int FirstLevelText = 101;
constexpr int SecondsText = 106;

constexpr int LayoutZ = 5;
// From this level on the popup shows no next level. The upgrade cards take their limit from the
// product's m_maxCount instead, so the two have to agree.
constexpr int MaximumLevel = 5;

// What an upgrade does at level 0, and what each level adds.
constexpr struct Effect {
    // The key of the row: AppendUpgradeInfo looks it up by the item's main product.
    EProducts product;
    int nameText;
    const char* icon;
    int base, perLevel;
    bool inSeconds;
} Effects[] = {
    {EProducts::HealthUpgrade, 95, "icons/icon_heart.png", 400, 80, false},
    {EProducts::DamageUpgrade, 94, "icons/icon_damage.png", 30, 10, false},
    {EProducts::AgilityUpgrade, 93, "icons/icon_agility.png", 10, 1, false},
    {EProducts::MegaCrystalUpgrade, 103, "icons/icon_crystal.png", 100, 40, false},
    {EProducts::HealingUpgrade, 95, "icons/icon_heart.png", 50, 40, false},
    {EProducts::ImmortalityUpgrade, 102, "icons/icon_time.png", 15, 4, true},
    {EProducts::MagnetUpgrade, 102, "icons/icon_time.png", 15, 4, true},
    {EProducts::ExtraScoreUpgrade, 104, "icons/icon_score.png", 200, 80, false},
};

// "560 " or "15 s".
std::string GetCurrentValue(const Effect& effect, int level) {
    const std::string unit = effect.inSeconds ? GetText(SecondsText) : "";
    // Health at level 2 gives 400 + 80 * 2 = 560. Without a unit the space still ends the text.
    return StringUtils::FormatInteger(effect.base + effect.perLevel * level) + " " + unit;
}

// "640 (+80)  " or "19 (+4)  s".
std::string GetNextValue(const Effect& effect, int level) {
    const std::string unit = effect.inSeconds ? GetText(SecondsText) : "";
    // Worked out for the level after the present one: immortality at level 0 gives 15 + 4 * 1 =
    // 19, with the step of 4 in brackets.
    return StringUtils::FormatInteger(effect.base + effect.perLevel * (level + 1)) + " (+" +
           StringUtils::FormatInteger(effect.perLevel) + ")  " + unit;
}

}  // namespace

ShopNodeInfoPopup* ShopNodeInfoPopup::create(const ShopItem& item) {
    return engine::make<ShopNodeInfoPopup>(item);
}

bool ShopNodeInfoPopup::init(const ShopItem& item) {
    if (!PopupWindow::init()) return false;
    m_item = item;
    // Everything below reads the main product through this pointer, so an item without one must
    // not get any further.
    if (!m_item.m_mainProduct) throw "No main product found.";
    S_UXElement desc("ShopItemInfo.csb");
    desc.fontName = "basic";
    auto* layout = new C_UXElement(desc);
    addChild(layout, LayoutZ);

    S_UXElement ok("PanelButton.csb");
    ok.buttonName = "dialog_yes";
    ok.onClick = [this](C_UXElement*, bool) { Close(false); };
    layout->AttachNode("OkButton", new C_UXElement(ok));

    const engine::Size screen = engine::Director::getInstance().getVisibleSize();
    ScreenUtils::NodeSetPos(layout, Vec2(screen.width / 2, screen.height / 2), Vec2(), false);
    if (m_item.m_mainProduct->Has(ProductProperty::Upgrade)) AppendUpgradeInfo(layout);
    m_scale = 1;
    return true;
}

// The frame has the fixed size of its layout, whatever size is asked for.
C_UXElement* ShopNodeInfoPopup::CreateFrame(const engine::Size& /*size*/) {
    return new C_UXElement(S_UXElement("MTPopup.csb"));
}

void ShopNodeInfoPopup::AppendUpgradeInfo(C_UXElement* layout) {
    const auto hide = [layout](const char* name) {
        if (engine::Node* node = layout->FindChild(name)) node->setVisible(false);
    };
    const int id = static_cast<int>(m_item.m_id);
    layout->SetLabelString("NameLabel", TextType::ShopItemName, id);
    layout->SetLabelString("DescLabel", TextType::UpgradeDescription, id);
    layout->SetIcon("Icon", m_item.m_icon + ".png");

    const EProducts product = m_item.m_mainProduct->m_product;
    const auto* effect = std::find_if(std::begin(Effects), std::end(Effects),
                                      [&](const Effect& candidate) { return candidate.product == product; });
    // Name, description and icon are set by now; only the two attribute icons would have nothing
    // to show.
    if (effect == std::end(Effects)) {
        hide("AtrIcon1");
        hide("AtrIcon2");
        return;
    }
    for (const char* name : {"AtrLabel1", "AtrLabel2"}) {
        layout->SetLabelString(name, TextType::General, effect->nameText);
    }
    for (const char* name : {"AtrIcon1", "AtrIcon2"}) layout->SetIcon(name, effect->icon);

    const int level = Inventory::GetInstance()->GetProductCount(product);
    layout->SetLabelString("CurrentLevelLabel", TextType::General, CurrentLevelText);
    layout->SetLabelString("CurrentLevelValue", StringUtils::FormatInteger(level), "");
    layout->SetLabelString("AtrValue1", GetCurrentValue(*effect, level), "");
    // Returns before the texts of the next level are written, so only its icon and label have to
    // be hidden.
    if (level >= MaximumLevel) {
        hide("AtrIcon2");
        hide("AtrLabel2");
        return;
    }
    // Before the first purchase the next level is announced with a text of its own.
    layout->SetLabelString("NextLevelLabel", TextType::General, level == 0 ? FirstLevelText : NextLevelText);
    layout->SetLabelString("AtrValue2", GetNextValue(*effect, level), "");
}

}  // namespace game
