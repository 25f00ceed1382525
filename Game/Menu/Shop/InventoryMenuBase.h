#pragma once

#include <map>
#include <vector>

#include "Engine/Base/Color.h"
#include "Game/Data/ShopItems.h"
#include "Game/Menu/Shop/ShopMenuBase.h"

namespace engine {
class ListView;
class Sprite;
class Widget;
}  // namespace engine

namespace game {

class LabelSprite;

// A shop page that sells from lists of cards, one for each tab along the lower edge. Beside them stand the
// hero and his values.
class InventoryMenuBase : public ShopMenuBase {
public:
    // The colour of the hero's values.
    explicit InventoryMenuBase(const engine::Color3B& color) : m_color(color) {}
    bool init() override;
    void onEnter() override;
    void onLeave() override;

    void OnPageSelected(MenuPageContext context, bool focusBack) override;
    void OnPageDeselected() override;
    // To the hub.
    void OnBackButtonClick() override;

    // Reads everything on the page anew: values, crystals, cards.
    void UpdateCharacterInfo();
    virtual void RefreshItems() = 0;

protected:
    struct S_Subcategory {
        engine::ListView* list = nullptr;
        C_UXElement* button = nullptr;
        engine::Sprite* underline = nullptr;  // Upgrades only.
    };

    // A tab at the middle of the lower edge, with an empty list.
    S_Subcategory& AddSubcategory(EShopSubcategory subcategory, const char* layout, const char* icon,
                                  float y);
    virtual void SelectCategory(EShopSubcategory subcategory) = 0;
    void ShowBottomLine(bool visible);

    // Fills the lists with a card for each item of the category, in the catalogue's order.
    template <typename Card, typename... Arguments>
    void SetupItems(EShopCategory category, Arguments... arguments) {
        for (const ShopItem* item : GetItems(category)) AddCard(*item, new Card(*item, arguments...));
    }
    // Calls the action with each card of a list, in order.
    template <typename Card, typename Action>
    void ForEachCard(EShopSubcategory subcategory, const Action& action) {
        for (engine::Widget* card : GetCards(subcategory)) action(static_cast<Card*>(card));
    }

    std::map<EShopSubcategory, S_Subcategory> m_subcategories;
    EShopSubcategory m_selected = EShopSubcategory::None;

private:
    void SetupCharacterInfo();
    void UpdateValues();
    engine::ListView* CreateList();
    static std::vector<const ShopItem*> GetItems(EShopCategory category);
    void AddCard(const ShopItem& item, engine::Widget* card);
    std::vector<engine::Widget*> GetCards(EShopSubcategory subcategory) const;

    engine::Widget* m_layout = nullptr;
    LabelSprite* m_levelInfo = nullptr;
    LabelSprite* m_healthInfo = nullptr;
    LabelSprite* m_damageInfo = nullptr;
    LabelSprite* m_agilityInfo = nullptr;
    engine::Color3B m_color;
};

}  // namespace game
