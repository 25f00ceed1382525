/*
 * Runs the card of a product that can be bought level by level, where the number owned is the
 * level. The constructor adds the parts that suit the item: a long name for boosts, an info button
 * for the others, a level bar where there are several levels, and the gain for the three upgrades
 * in Stats. Refresh turns the owned count into price, demands and bar. OnBuyItem buys through the
 * Inventory, refreshes the card, has CharacterData compute the changed value and reports the
 * purchase.
 */
#include "Game/Menu/Shop/C_ShopItemUpgrade.h"

#include <algorithm>

#include "Engine/Scene/Label.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/Inventory.h"
#include "Game/Menu/Items/C_ColorCache.h"
#include "Game/Menu/Items/DiscreteProgressBar.h"
#include "Game/Menu/Popups/ShopNodeInfoPopup.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Platform/Android/Analytics.h"

namespace game {

namespace {

constexpr char ActiveBackground[] = "elements/lmnt_bg_upgrades_active.png";
constexpr char InactiveBackground[] = "elements/lmnt_bg_upgrades_inactive.png";
constexpr int BuyText = 135;

// What one level adds to the hero, and how his value is computed anew.
constexpr struct {
    EShopItems item;
    const char* icon;
    // Only printed on the card; the value itself comes from calculate. The Effects table in
    // ShopNodeInfoPopup.cpp repeats the same steps of 80, 10 and 1, so a change belongs in all of
    // them.
    int gain;
    void (CharacterData::*calculate)();
} Stats[] = {
    {EShopItems::Health, "icons/icon_heart.png", 80, &CharacterData::CalculateHealth},
    {EShopItems::Damage, "icons/icon_damage.png", 10, &CharacterData::CalculateDamage},
    {EShopItems::Agility, "icons/icon_agility.png", 1, &CharacterData::CalculateWeaponSpeed},
};

// Purchases that are reported.
constexpr struct {
    EShopItems item;
    const char* key;
} ReportKeys[] = {
    {EShopItems::Health, "HEALTH"},
    {EShopItems::Damage, "DAMAGE"},
    {EShopItems::Agility, "AGILITY"},
    {EShopItems::Crystals, "CRYSTALS"},
    {EShopItems::MegaCrystal, "MEGA_CRYSTAL"},
    {EShopItems::Healing, "HEALING"},
    {EShopItems::Immortality, "IMMORTALITY"},
    {EShopItems::Magnet, "MAGNET"},
    {EShopItems::ExtraScore, "EXTRA_SCORE"},
};

// The row of an item in one of the tables above, or null.
template <typename Row, size_t N>
const Row* FindRow(const Row (&rows)[N], EShopItems item) {
    // The array's length comes with its type, so rows + N is the end and stands for not found. The
    // result points into a constant table and stays valid.
    const Row* row = std::find_if(rows, rows + N, [&](const Row& r) { return r.item == item; });
    return row == rows + N ? nullptr : row;
}

}  // namespace

C_ShopItemUpgrade::C_ShopItemUpgrade(const ShopItem& item) : ShopItemCard(GetDesc(item), item) {
    m_background = AddPicture(ActiveBackground, engine::Vec2(11, -27.5f), 0);
    m_priceLabel = AddLabel("price", "");
    m_priceNode = GetLayout()->getChildByName("price");
    m_buyButton = AddButton(BuyText, [this] { OnBuyItem(); });
    // For boosts GetDesc puts the name of the subcategory where other cards have the item's name,
    // so the item's own name goes into a label of its own.
    if (item.m_subcategory == EShopSubcategory::Boosts) {
        SetLabelString("longName", TextType::ShopItemName, static_cast<int>(item.m_id));
    } else {
        AddInfoButton();
    }
    // The 0 is a placeholder, like the empty price above: Refresh writes both texts.
    m_levelLabel = AddLevelLabel(0);
    if (GetMainProduct().m_maxCount >= 2) AddLevelBar();
    // Has to come before Refresh, which shows or hides the stat's label and icon made here.
    UpdateDescription();
    Refresh();
}

S_UXElement C_ShopItemUpgrade::GetDesc(const ShopItem& item) {
    S_UXElement desc = MakeDesc(item, "itemcard/ItemCardUpgrade.csb");
    if (item.m_subcategory == EShopSubcategory::Boosts) {
        desc.textType = TextType::ShopSubcategory;
        desc.textId = static_cast<int>(item.m_subcategory);
    }
    return desc;
}

void C_ShopItemUpgrade::AddInfoButton() {
    S_UXElement desc("itemcard/InfoButton.csb");
    desc.onClick = [this](C_UXElement*, bool) {
        // A new popup is made at each click, so it reads the level owned at that moment.
        if (auto* popup = ShopNodeInfoPopup::create(m_item)) PopupWindow::Show(popup);
    };
    AttachNode("infoPos", new C_UXElement(desc));
}

void C_ShopItemUpgrade::AddLevelBar() {
    DiscreteProgressBarDesc desc;
    // One segment for each level that can be bought; the empty ones stay visible to show what is
    // left.
    desc.segmentCount = GetMainProduct().m_maxCount;
    desc.gap = 1;
    desc.keepEmptyVisible = true;
    desc.filledImage = "elements/lmnt_ug_shield_filled.png";
    desc.emptyImage = "elements/lmnt_ug_shield_unfilled.png";
    m_levelBar = new DiscreteProgressBar(desc);
    // Made with new, so init and releaseLater have to be called by hand before the bar is
    // attached.
    m_levelBar->init();
    m_levelBar->releaseLater();
    AttachNode("progress_bar", m_levelBar);
}

void C_ShopItemUpgrade::UpdateDescription() {
    m_statIcon = GetLayout()->getChildByName<engine::Sprite>("atr_icon");
    const auto* stat = FindRow(Stats, m_item.m_id);
    // Items without a row keep m_statLabel null, and Refresh goes by that to leave the hidden icon
    // alone.
    if (!stat) {
        if (m_statIcon) m_statIcon->setVisible(false);
        return;
    }
    const engine::Color3B color = C_ColorCache::Instance().GetColor3B(E_GameColors::Positive);
    SpriteUtils::ReplaceSprite(GetLayout(), "atr_icon", stat->icon);
    if (m_statIcon) m_statIcon->setColor(color);
    m_statLabel = AddLabel("atr_value", "+" + StringUtils::FormatInteger(stat->gain));
    m_statLabel->setColor(color);
}

void C_ShopItemUpgrade::Refresh() {
    const int owned = GetOwnedCount();
    // The owned count serves as the index of the next level: with 2 owned, this and GetPrice below
    // ask about the third. Both are asked at the maximum too, where the answers are hidden, so
    // they must accept that count.
    const int requiredLevel = m_item.GetRequiredLevel(owned);
    const bool isLocked = requiredLevel > CharacterData::GetInstance()->GetLevel();
    const bool isAtMaximum = owned == GetMainProduct().m_maxCount;

    // Below the maximum either the button or the required level shows, while the price shows in
    // both cases. At the maximum all three are gone.
    m_buyButton->setVisible(!isAtMaximum && !isLocked);
    if (m_priceNode) m_priceNode->setVisible(!isAtMaximum);
    m_levelLabel->setVisible(!isAtMaximum && isLocked);
    if (m_statLabel) {
        m_statLabel->setVisible(!isAtMaximum);
        if (m_statIcon) m_statIcon->setVisible(!isAtMaximum);
    }

    m_levelLabel->setText(GetLevelText(requiredLevel));
    m_priceLabel->setText(StringUtils::FormatInteger(m_item.GetPrice(owned)));
    // The bar is rebuilt only when the level has changed.
    if (m_levelBar && m_levelBar->m_value != owned) {
        m_levelBar->m_value = owned;
        m_levelBar->Update();
    }
    m_background->setSpriteFrame(isLocked ? InactiveBackground : ActiveBackground);
    SetAnimation(isLocked ? "disabled" : "normal", true);
}

// --- Buying ---

void C_ShopItemUpgrade::OnBuyItem() {
    Inventory* inventory = Inventory::GetInstance();
    // Only a lack of crystals is explained to the player. Any other refusal comes back as false
    // from BuyItem and ends the method quietly.
    if (inventory->CanBuyItem(m_item.m_id) == Inventory::TooFewCrystals) {
        ShowNotEnoughCrystals();
        return;
    }
    if (!inventory->BuyItem(m_item.m_id)) return;
    Refresh();
    ShopScene::m_instance->RefreshCoins();
    // Must follow BuyItem, so that the new level counts, and precede UpdateCharacterInfo, so that
    // the new value is there to show. Items without a row change none of the three values.
    if (const auto* stat = FindRow(Stats, m_item.m_id)) (CharacterData::GetInstance()->*stat->calculate)();
    LogPurchase();
    SoundManager::GetInstance()->Play("ui_click");
    ShopScene::m_instance->UpdateCharacterInfo();
}

void C_ShopItemUpgrade::LogPurchase() const {
    const auto* report = FindRow(ReportKeys, m_item.m_id);
    if (!report) return;
    // Called after the purchase, so it reports the level just reached and the crystals left: the
    // first health upgrade is sent as HEALTH with 1.
    Analytics::GetInstance()->LogUpgrade(report->key, GetOwnedCount(),
                                         CharacterData::GetInstance()->GetLevel(),
                                         Inventory::GetInstance()->GetProductCount(EProducts::Crystals));
}

}  // namespace game
