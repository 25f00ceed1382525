#pragma once

#include <functional>
#include <string>

#include "Game/Data/ShopItems.h"
#include "Game/Menu/Items/C_UXElement.h"

namespace engine {
class Sprite;
}

namespace game {

// What all cards of the shop's lists share. A card hangs from its upper edge and shows name and picture of
// its item.
class ShopItemCard : public C_UXElement {
protected:
    // The item stays the catalogue's.
    ShopItemCard(const S_UXElement& desc, const ShopItem& item);
    static S_UXElement MakeDesc(const ShopItem& item, const char* layout);

    // Throws the text "No main product found." for an item without one.
    const ProductItem& GetMainProduct() const;
    int GetOwnedCount() const;

    // Behind the card's content, from its upper left corner.
    engine::Sprite* AddPicture(const char* frameName, const engine::Vec2& position, int z);
    // A small text under a placeholder.
    engine::Label* AddLabel(const char* placeholder, const std::string& text);
    // "MIN LEVEL: 6", where the buttons stand when there are any.
    engine::Label* AddLevelLabel(int level);
    static std::string GetLevelText(int level);
    C_UXElement* AddButton(int textId, std::function<void()> onClick);
    // Asks whether the player wants more crystals.
    static void ShowNotEnoughCrystals();

    const ShopItem& m_item;
};

}  // namespace game
