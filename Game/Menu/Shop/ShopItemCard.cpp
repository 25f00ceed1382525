/*
 * Gives shop cards their common parts. A derived card lets MakeDesc turn its item into a
 * description, passes that to the constructor, and then hangs pictures, labels and buttons on the
 * layout. Ownership is read from the inventory at every call, so a card must ask again after a
 * purchase.
 */
#include "Game/Menu/Shop/ShopItemCard.h"

#include "Engine/Scene/Label.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/Inventory.h"
#include "Game/Menu/Items/C_ColorCache.h"
#include "Game/Menu/Popups/NotEnoughCoinsPopup.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Label;
using engine::Vec2;

constexpr float CardWidth = 110;
constexpr float LevelTextWidth = 88;
constexpr int MinLevelText = 25;
constexpr int PlateZ = -100;

// Keeps a reference to the item, which must therefore outlive the card.
ShopItemCard::ShopItemCard(const S_UXElement& desc, const ShopItem& item) : C_UXElement(desc), m_item(item) {
    setContentSize({CardWidth, 0});
    setPropagateTouches(true);
}

// Static, so that a derived constructor can call it before the base exists. The item's id doubles
// as the id of its name among the texts.
S_UXElement ShopItemCard::MakeDesc(const ShopItem& item, const char* layout) {
    S_UXElement desc(layout);
    desc.textType = TextType::ShopItemName;
    desc.textId = static_cast<int>(item.m_id);
    desc.iconName = item.m_icon;
    desc.fontName = "small";
    return desc;
}

const ProductItem& ShopItemCard::GetMainProduct() const {
    // Throws a plain character pointer, which a handler for std::exception does not catch.
    if (!m_item.m_mainProduct) throw "No main product found.";
    return *m_item.m_mainProduct;
}

int ShopItemCard::GetOwnedCount() const {
    return Inventory::GetInstance()->GetProductCount(GetMainProduct().m_product);
}

engine::Sprite* ShopItemCard::AddPicture(const char* frameName, const Vec2& position, int z) {
    engine::Sprite* picture = SpriteUtils::CreateSprite(frameName);
    picture->setAnchorPoint({0, 1});
    picture->setPosition(position);
    GetLayout()->addChild(picture, z);
    return picture;
}

Label* ShopItemCard::AddLabel(const char* placeholder, const std::string& text) {
    auto* label = engine::make<Label>();
    label->setFontFile(Font::Get("small"));
    label->setAlignment(engine::TextAlignment::Center);
    label->setText(text);
    SpriteUtils::AttachNode(GetLayout(), placeholder, label);
    return label;
}

std::string ShopItemCard::GetLevelText(int level) {
    const std::string& text = GetText(MinLevelText);
    // With the text "MIN LEVEL: {value}" and level 6 this yields "MIN LEVEL: 6".
    return StringUtils::Format(text, "{value}", StringUtils::FormatInteger(level));
}

Label* ShopItemCard::AddLevelLabel(int level) {
    // Takes the same placeholder as AddButton, so a card shows either the level or a button there.
    Label* label = AddLabel("buttonPos", GetLevelText(level));
    label->setAlignment(engine::TextAlignment::Left);
    label->setColor(C_ColorCache::Instance().GetColor3B(E_GameColors::Negative));
    ScreenUtils::ScaleX(label, LevelTextWidth, 1);
    return label;
}

C_UXElement* ShopItemCard::AddButton(int textId, std::function<void()> onClick) {
    S_UXElement desc("itemcard/ItemCardButton.csb");
    desc.fontName = "small";
    desc.textId = textId;
    // Drops the element and the flag that the click handler receives; the cards' actions need
    // neither.
    desc.onClick = [onClick](C_UXElement*, bool) { onClick(); };
    auto* button = new C_UXElement(desc);
    SpriteUtils::AttachNode(GetLayout(), "buttonPos", button);
    engine::Sprite* plate = SpriteUtils::CreateSprite("buttons/btn_buy_off.png");
    plate->setPosition(Vec2(0, 1));
    button->addChild(plate, PlateZ);
    return button;
}

void ShopItemCard::ShowNotEnoughCrystals() {
    if (auto* popup = NotEnoughCoinsPopup::create()) PopupWindow::Show(popup);
}

}  // namespace game
