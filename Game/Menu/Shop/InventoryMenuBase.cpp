/*
 * Holds what the outfit pages share: the layout, the hero with his values, and tabs with a list of
 * cards each. init loads the layout and the value labels; a derived page then adds its
 * subcategories and fills their lists with cards. m_subcategories ties each subcategory to its
 * button and list, and the page events switch those lists on and off. UpdateCharacterInfo brings
 * values, crystals and cards up to date after a change.
 */
#include "Game/Menu/Shop/InventoryMenuBase.h"

#include <vector>

#include "Engine/Scene/Label.h"
#include "Engine/Ui/ListView.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Items/LabelSprite.h"
#include "Game/Menu/Shop/C_ShopItemInventory.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::ListView;
using engine::Node;
using engine::Vec2;
using engine::Widget;

constexpr int LayoutZ = -1;  // Its bar lies behind the buttons in the corners.
constexpr float LabelShift = 40;
constexpr float ListMargin = 10;

bool InventoryMenuBase::init() {
    if (!ShopMenuBase::init()) return false;
    // The value labels, and later the lists of the derived page, look up their places in this
    // layout, so it is loaded before them.
    m_layout = SpriteUtils::Load("Inventory.csb");
    Place(m_layout, AlignRight | AlignCenterY, {-310, -10}, LayoutZ);
    CreateLabels(LabelShift);
    SetupCharacterInfo();
    return true;
}

// --- The hero and his values ---

void InventoryMenuBase::SetupCharacterInfo() {
    const struct {
        // Name of the node in the layout that carries the label. A row whose node is missing is
        // left out.
        const char* placeholder;
        int textId;
        const char* icon;
        int (CharacterData::*getter)() const;
        // The member that receives the finished label, so that UpdateValues can reach it later.
        LabelSprite* InventoryMenuBase::*info;
    } rows[] = {
        {"level", 98, "", &CharacterData::GetLevel, &InventoryMenuBase::m_levelInfo},
        {"life", 95, "icons/icon_heart.png", &CharacterData::GetHealth, &InventoryMenuBase::m_healthInfo},
        {"strength", 94, "icons/icon_damage.png", &CharacterData::GetDamage,
         &InventoryMenuBase::m_damageInfo},
        {"agility", 93, "icons/icon_agility.png", &CharacterData::GetAgility,
         &InventoryMenuBase::m_agilityInfo},
    };
    for (const auto& row : rows) {
        Node* host = m_layout->getChildByName(row.placeholder);
        if (!host) continue;
        // The label calls this function at each update, long after the local table is gone, so it
        // copies the getter instead of referring to the row.
        LabelSpriteDesc desc =
            LabelSpriteDesc::createElement(host, GetText(row.textId), row.icon, [getter = row.getter] {
                return StringUtils::FormatInteger((CharacterData::GetInstance()->*getter)());
            });
        desc.fontFile = Font::Get("small");
        LabelSprite* info = LabelSprite::create(desc);
        host->addChild(info);
        if (info->GetValueLabel()) info->GetValueLabel()->setColor(m_color);
        this->*row.info = info;
    }
    // Reaches the derived page's RefreshItems while it has no tabs yet, so an override must cope
    // with a page without cards.
    UpdateCharacterInfo();
}

void InventoryMenuBase::UpdateValues() {
    // A label is null when the layout had no node for it.
    for (LabelSprite* info : {m_levelInfo, m_healthInfo, m_damageInfo, m_agilityInfo}) {
        if (info) info->UpdateValue();
    }
}

void InventoryMenuBase::UpdateCharacterInfo() {
    UpdateValues();
    RefreshCrystals();
    RefreshItems();
}

void InventoryMenuBase::ShowBottomLine(bool visible) {
    if (Node* line = m_layout->getChildByName("bottomLine")) line->setVisible(visible);
}

// --- Tabs and lists ---

InventoryMenuBase::S_Subcategory& InventoryMenuBase::AddSubcategory(EShopSubcategory subcategory,
                                                                    const char* layout, const char* icon,
                                                                    float y) {
    S_UXElement desc(layout);
    desc.iconName = icon;
    desc.fontName = "small";
    desc.textType = TextType::ShopSubcategory;
    desc.textId = static_cast<int>(subcategory);
    // The derived page decides what a press does, through its override of SelectCategory.
    desc.onPress = [this, subcategory](C_UXElement*, bool) { SelectCategory(subcategory); };
    // The entry is created on first use. A second call for the same subcategory would replace the
    // button and list in it, so call this once for each.
    S_Subcategory& entry = m_subcategories[subcategory];
    entry.button = new C_UXElement(desc);
    Place(entry.button, AlignBottom | AlignCenterX, {0, y});
    entry.list = CreateList();
    return entry;
}

// All lists of a page lie in the same place; one is shown at a time.
ListView* InventoryMenuBase::CreateList() {
    Node* parent = m_layout->getChildByName("parent");
    const Node* rightEdge = m_layout->getChildByName("rightEdge");
    auto* model = m_layout->getChildByName<ListView>("listView");
    if (!parent || !rightEdge || !model) {
        // Without its places the page has a list that nobody sees.
        ListView* list = ListView::create();
        addChild(list);
        return list;
    }
    // The model serves only as a pattern and must not react itself. Its clone is switched on again
    // below.
    model->setEnabled(false);
    ListView* list = model->clone();
    // The marker's world x, less the margin, becomes the width: at x 900 the list is 890 wide. The
    // height is the model's.
    const float right = rightEdge->convertToWorldSpace(Vec2()).x;
    list->setContentSize({right - ListMargin, model->getContentSize().height});
    list->setScrollBarEnabled(false);
    list->setEnabled(true);
    parent->addChild(list);
    return list;
}

// Filtering keeps the sorted order, which is then the order of the cards. The result points to the
// items of ShopItems and copies none.
std::vector<const ShopItem*> InventoryMenuBase::GetItems(EShopCategory category) {
    std::vector<EShopItems> ids;
    ShopItems::GetInstance()->GetSortedItems(ids);
    std::vector<const ShopItem*> items;
    for (EShopItems id : ids) {
        const ShopItem& item = ShopItems::GetInstance()->GetItem(id);
        if (item.m_category == category) items.push_back(&item);
    }
    return items;
}

void InventoryMenuBase::AddCard(const ShopItem& item, Widget* card) {
    ListView* list = m_subcategories[item.m_subcategory].list;
    // Without a list the card is not attached anywhere.
    if (!list) return;
    list->pushBack(card);
    list->layOut();
}

std::vector<Widget*> InventoryMenuBase::GetCards(EShopSubcategory subcategory) const {
    // Looks up with find, so that asking for an unknown subcategory adds no entry and yields no
    // cards. The result is a copy of the list's items, so the caller may change the list while
    // going through it.
    const auto found = m_subcategories.find(subcategory);
    if (found == m_subcategories.end() || !found->second.list) return {};
    return found->second.list->getItems();
}

// --- Page ---

void InventoryMenuBase::onEnter() {
    ShopMenuBase::onEnter();
    for (const auto& [subcategory, entry] : m_subcategories) {
        entry.list->scheduleUpdate();
        entry.list->setTouchEnabled(true);
    }
}

void InventoryMenuBase::onLeave() {
    ShopMenuBase::onLeave();
    for (const auto& [subcategory, entry] : m_subcategories) entry.list->setTouchEnabled(false);
}

void InventoryMenuBase::OnPageSelected(MenuPageContext context, bool focusBack) {
    C_ShopItemInventory::UndoTryOn();  // No card will be marked for it.
    ShopMenuBase::OnPageSelected(context, focusBack);
    // The scene has a single hero figure, which moves to the place that this page keeps for it.
    ShopScene::m_instance->ShowCharacterAt(m_layout->getChildByName("heroPos"));
    m_backButton->setVisible(true);
    for (const auto& [subcategory, entry] : m_subcategories) entry.list->setEnabled(true);
    // Comes after the try-on was dropped, so the values are those of the outfit he really wears.
    UpdateCharacterInfo();
}

void InventoryMenuBase::OnPageDeselected() {
    ShopMenuBase::OnPageDeselected();
    // They would scroll under a popup.
    for (const auto& [subcategory, entry] : m_subcategories) entry.list->setEnabled(false);
}

// Leads to the shop's main menu, whichever page was open before.
void InventoryMenuBase::OnBackButtonClick() {
    ShopScene::m_instance->ShowMenu(MenuType::Shop);
}

}  // namespace game
