/*
 * Runs the card of one outfit piece, which can be bought, worn, taken off or just tried on.
 * Refresh derives all that is visible from the Inventory and CharacterData, so the actions only
 * change those and then have the cards read them again. Select handles trying on, which touches
 * both the hero's data and the figure in the shop. Buying, equipping and unequipping end in
 * RefreshPage, which drops the try-on and has the page select the worn piece. The shop scene must
 * exist before a card is selected or an action runs.
 */
#include "Game/Menu/Shop/C_ShopItemInventory.h"

#include <algorithm>

#include "Engine/Scene/Label.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/Inventory.h"
#include "Game/Menu/Items/C_ColorCache.h"
#include "Game/Menu/Items/LabelSprite.h"
#include "Game/Menu/Shop/InventoryMenu.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Platform/Android/Analytics.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Vec2;

namespace {

constexpr char OpenBackground[] = "elements/lmnt_bg_inventory.png";
constexpr char LockedBackground[] = "elements/lmnt_bg_buy.png";
constexpr int BackgroundZ = -100;
constexpr float StatGap = 22;
constexpr float StatIconScale = 0.75f;
// The row of stat changes is scaled to this width, but a short row grows no further than the
// largest scale.
constexpr float StatsWidth = 96, LargestStatsScale = 1.15f;

constexpr int BuyText = 135;
constexpr int EquipText = 136;
constexpr int UnequipText = 137;

// How purchases are reported, by slot.
constexpr const char* ReportKeys[] = {"", "HELMET", "ARMOR", "WEAPON", "BOOT", "GLOVE"};

}  // namespace

// GetDesc is static because it feeds the base class before the card itself exists. All buttons and
// labels are created here whatever the item's state, since the Refresh at the end uses them
// without a test and only picks which ones to show.
C_ShopItemInventory::C_ShopItemInventory(const ShopItem& item, InventoryMenu* page)
    : ShopItemCard(GetDesc(item), item), m_page(page) {
    AddPicture("elements/lmnt_shape_inventory.png", Vec2(0, 5), BackgroundZ);
    m_background = AddPicture(OpenBackground, Vec2(11, -27.5f), BackgroundZ);
    // The price for a count of 0 is enough, as Refresh hides it once the piece is owned.
    AddLabel("price", StringUtils::FormatInteger(item.GetPrice(0)));
    m_priceNode = GetLayout()->getChildByName("price");
    m_equipButton = AddButton(EquipText, [this] { Equip(); });
    m_unequipButton = AddButton(UnequipText, [this] { Unequip(); });
    m_buyButton = AddButton(BuyText, [this] { OnBuyItem(); });
    m_levelLabel = AddLevelLabel(item.GetRequiredLevel(GetOwnedCount()));
    Refresh();
}

S_UXElement C_ShopItemInventory::GetDesc(const ShopItem& item) {
    return MakeDesc(item, "itemcard/ItemCardInventory.csb");
}

// Level, stock or outfit may have changed while the card was off the screen.
void C_ShopItemInventory::onEnter() {
    ShopItemCard::onEnter();
    Refresh();
}

// --- What it shows ---

void C_ShopItemInventory::Refresh() {
    const int owned = GetOwnedCount();
    m_locked = m_item.GetRequiredLevel(owned) > CharacterData::GetInstance()->GetLevel();
    const bool isOwned = owned >= 1;
    const bool isEquipped = CharacterData::GetInstance()->IsEquiped(GetProductId());

    // Just one of these four is visible: buy or the required level while the piece is not owned,
    // equip or unequip once it is.
    m_buyButton->setVisible(!isOwned && !m_locked);
    m_levelLabel->setVisible(!isOwned && m_locked);
    m_equipButton->setVisible(isOwned && !isEquipped);
    m_unequipButton->setVisible(isOwned && isEquipped);
    if (m_priceNode) m_priceNode->setVisible(!isOwned);

    m_background->setSpriteFrame(m_locked ? LockedBackground : OpenBackground);
    if (m_locked) {
        SetAnimation(m_selected ? "active_disabled" : "disabled", true);
    } else {
        SetAnimation(m_selected ? "active" : "normal", true);
    }
    UpdateDescription();
}

void C_ShopItemInventory::UpdateDescription() {
    // The vector holds bare pointers, so it is emptied together with the nodes and filled anew by
    // CreateLabel.
    for (LabelSprite* label : m_statLabels) label->removeFromParent();
    m_statLabels.clear();
    const CharacterData& hero = *CharacterData::GetInstance();
    CreateLabel("icons/icon_heart.png", hero.HealthChange(GetProductId()));
    CreateLabel("icons/icon_damage.png", hero.DamageChange(GetProductId()));
    CreateLabel("icons/icon_agility.png", hero.AgilityChange(GetProductId()));
    CenterLabels();
}

void C_ShopItemInventory::CenterLabels() {
    if (m_statLabels.empty()) return;
    const LabelSprite *first = m_statLabels.front(), *last = m_statLabels.back();
    engine::Node* row = first->getParent();
    if (!row || !last->GetValueLabel()) return;
    // In the row's own coordinates the first icon reaches left of 0 and the last value ends the
    // row. With an icon 40 wide, left is -30; with right at 90 the row is 120 wide, so the scale
    // is 96 / 120 = 0.8 and the position -0.8 * 60 / 2 = -24. The row then spans -48 to 48,
    // centred on its place.
    const float left = -first->GetIcon()->getContentSize().width * StatIconScale;
    const float right = last->getPositionX() + last->GetValueLabel()->getContentSize().width;
    const float scale = std::min(LargestStatsScale, StatsWidth / (right - left));
    row->setScale(scale);
    row->setPositionX(-scale * (left + right) / 2);
}

void C_ShopItemInventory::CreateLabel(const char* icon, int change) {
    // A value that stays the same gets no label and takes no room, so the row may hold fewer than
    // three or be empty.
    if (change == 0) return;
    LabelSpriteDesc desc =
        LabelSpriteDesc::createIcon(icon, (change > 0 ? "+" : "") + StringUtils::FormatInteger(change));
    desc.fontFile = Font::Get("small");
    desc.gap = 1;
    LabelSprite* label = LabelSprite::create(desc);
    label->GetIcon()->setScale(StatIconScale);
    label->setColor(
        C_ColorCache::Instance().GetColor3B(change < 0 ? E_GameColors::Negative : E_GameColors::Neutral));
    float x = 0;
    // Each earlier label takes the width of its value plus one gap. After values 30 and 24 wide,
    // with a mode factor of 1, the third label starts at 30 + 22 + 24 + 22 = 98. The new label
    // must not be in the list yet, or it would count itself.
    for (const LabelSprite* before : m_statLabels) {
        if (before->GetValueLabel()) x += before->GetValueLabel()->getContentSize().width;
        x += StatGap * ScreenUtils::GetModeX();
    }
    m_statLabels.push_back(label);
    AttachNode("atr_value", label);
    label->setPosition(Vec2(x, 0));
}

// --- Trying on ---

void C_ShopItemInventory::Select(bool selected) {
    m_selected = selected;
    if (selected) {
        const CharacterData& hero = *CharacterData::GetInstance();
        // Only a piece neither worn nor tried is put on. A second tap finds it tried and takes the
        // other branch, as does the worn piece.
        if (hero.GetEquipped(m_item.m_subcategory) != GetProductId() && !hero.IsTried(GetProductId())) {
            TryOn();
        } else {
            UndoTryOn();
        }
        ShopScene::m_instance->UpdateCharacterInfo();
    }
    Refresh();
}

// The data side is done even when the shop has no figure to dress.
void C_ShopItemInventory::TryOn() {
    CharacterData::GetInstance()->TryOutfit(GetProductId());
    if (FTCCharacter* figure = ShopScene::m_instance->GetCharacter()) {
        figure->ChangeFragmentsBySet(GetMainProduct().GetString(ProductProperty::FragmentSet));
    }
}

// Takes back both halves of TryOn, the figure and the data. It belongs to no card, so that the
// pages can call it when they change tabs or open.
void C_ShopItemInventory::UndoTryOn() {
    CharacterController::GetInstance()->ResetMenuCharacter(ShopScene::m_instance->GetCharacter());
    CharacterData::GetInstance()->ResetTryOutfit();
}

// --- Buying and wearing ---

void C_ShopItemInventory::OnBuyItem() {
    Inventory* inventory = Inventory::GetInstance();
    const Inventory::CanBuy answer = inventory->CanBuyItem(m_item.m_id);
    // BuyItem may still refuse, and then nothing is reported or put on.
    if (answer == Inventory::Available && inventory->BuyItem(m_item.m_id)) {
        CharacterData* hero = CharacterData::GetInstance();
        // The slot's number is the index into ReportKeys, so that table must follow the order of
        // the enum. The name is taken from the English texts to be the same in each language, and
        // the crystals are those left after the purchase.
        Analytics::GetInstance()->LogInventory(
            ReportKeys[static_cast<int>(m_item.m_subcategory)],
            TextDb::GetInstance()->m_english->GetText(TextType::ShopItemName, static_cast<int>(m_item.m_id)),
            hero->GetLevel(), inventory->GetProductCount(EProducts::Crystals));
        hero->SetEquipped(m_item.m_subcategory, GetProductId());
    } else if (answer == Inventory::TooFewCrystals) {
        ShowNotEnoughCrystals();
    }
    // Runs after a refused purchase too, which therefore also ends the try-on.
    RefreshPage();
}

void C_ShopItemInventory::Equip() {
    CharacterData::GetInstance()->SetEquipped(m_item.m_subcategory, GetProductId());
    RefreshPage();
}

void C_ShopItemInventory::Unequip() {
    CharacterData::GetInstance()->SetEquipped(m_item.m_subcategory, EProducts::None);
    RefreshPage();
}

void C_ShopItemInventory::RefreshPage() {
    // Needed here because after Unequip the page selects no card, so no Select would end the
    // try-on.
    UndoTryOn();
    ShopScene::m_instance->UpdateCharacterInfo();
    m_page->SelectItem(m_item.m_subcategory, true, false);
}

}  // namespace game
