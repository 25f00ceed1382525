/*
 * Builds the frame that the pages of records share and switches between their lists.
 * m_subcategories ties each category to its list and its tab, and the lists are copies of one
 * model in the layout, of which SelectCategory shows one. A subclass first lets init here succeed,
 * since lists are added to m_layout, then calls AddCategory for each tab, SetCategoryPositions
 * once and SelectCategory for the first view. Hooks let it name its stance and react to a new
 * selection.
 */
#include "Game/Menu/Social/SocialMenuBase.h"

#include <vector>

#include "Engine/Base/Log.h"
#include "Engine/Ui/ListView.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Shop/ShopScene.h"

namespace game {

using engine::ListView;
using engine::Node;
using engine::Vec2;

namespace {

constexpr int ShopText = 122;
constexpr int BackText = 131;

constexpr int LayoutZ = 1, TabZ = 2, SectionZ = 10;
constexpr float RowHeight = 60;
constexpr float TabsBelowEachOther = 60, TabsSideBySide = 90, TabRowShift = 60;

void ShowChosen(C_UXElement& tab, bool chosen) {
    tab.SetActive(chosen);
    if (Node* plate = C_UXElement::FindChild(&tab, "chosen")) plate->setVisible(chosen);
}

}  // namespace

bool SocialMenuBase::init() {
    if (!BaseMenuPage::init()) return false;
    m_layout = SpriteUtils::Load("Social.csb");
    Place(m_layout, AlignRight | AlignTop, {0, 0}, LayoutZ);
    // The name comes from a pure virtual method, which can be called here but not yet in the
    // constructor.
    m_stance = SpriteUtils::Load(GetStanceName());
    Place(m_stance, AlignLeft | AlignBottom, {0, 0});
    CreateButtons();
    CreateLabels();
    return true;
}

void SocialMenuBase::CreateButtons() {
    m_backButton = AddCornerButton(BackText, "back", AlignLeft, [this] { OnBackButtonClick(); });
}

void SocialMenuBase::CreateLabels() {
    S_UXElement desc("LargeSectionLabel.csb");
    desc.textId = ShopText;
    desc.normalAnimation = "shopIdle";
    m_sectionNode = new C_UXElement(desc);
    Place(m_sectionNode, AlignLeft | AlignTop, {75, 25}, SectionZ);
}

void SocialMenuBase::SetSectionLabel(int id) {
    if (m_sectionNode) m_sectionNode->SetLabelString(TextType::General, id);
}

void SocialMenuBase::SetSectionIcon(const std::string& frameName) {
    if (m_sectionNode) m_sectionNode->SetIcon("icon", frameName);
}

// --- Tabs and lists ---

void SocialMenuBase::AddCategory(ESocialCategoryType type, const std::string& icon, int textId) {
    S_UXElement desc("UpgradeSubcategoryButton.csb");
    desc.iconName = icon;
    desc.forceNarrow = true;
    desc.fontName = "small";
    desc.textId = textId;
    desc.onPress = [this, type](C_UXElement*, bool) { SelectCategory(type); };
    auto* tab = new C_UXElement(desc);
    // The negative order puts the plate behind the rest of the tab.
    tab->addChild(SpriteUtils::Load("SocialTab.csb"), -1);
    Place(tab, AlignCenterX | AlignBottom, {0, 0}, TabZ);
    m_subcategories[type] = {CreateList(), tab};
}

ListView* SocialMenuBase::CreateList() {
    // The layout's own list is only the model. It is switched off and hidden so that it neither
    // draws nor takes touches over its copies.
    auto* model = m_layout->getChildByName<ListView>("listView");
    if (model) {
        model->setEnabled(false);
        model->setVisible(false);
    } else {
        engine::logOnce("Social.csb has no \"listView\"");
    }
    // A plain list stands in for a missing model, so callers get a list in either case. The copy
    // comes from a disabled, hidden model, which is why its state is set explicitly below; it
    // stays hidden until its category is selected.
    ListView* list = model ? model->clone() : ListView::create();
    list->setScrollBarEnabled(false);
    list->setEnabled(true);
    list->setVisible(false);
    list->setTouchEnabled(true);
    list->scheduleUpdate();
    m_layout->addChild(list);
    return list;
}

Node* SocialMenuBase::AddRow(ListView* list) {
    engine::Widget* row = engine::Widget::create();
    row->setContentSize({0, RowHeight});
    list->pushBack(row);
    return row;
}

void SocialMenuBase::SetCategoryPositions() {
    std::vector<Node*> tabs;
    // The map runs in the order of the enum and not in that of the AddCategory calls:
    // CharacterMenu adds Kills first, yet the tab of Hero comes first. Categories without a tab
    // leave no gap.
    for (const auto& [type, category] : m_subcategories) {
        if (category.button) tabs.push_back(category.button);
    }
    Node* top = m_layout->getChildByName("buttonPos");
    if (ScreenUtils::IsWide() && top) {
        // On wide screens the tabs form a column down from "buttonPos": the first at that point,
        // the second 60 below it, the third 120. Otherwise, or without that node, they form a row.
        const Vec2 first = top->convertToWorldSpace({});
        for (size_t i = 0; i < tabs.size(); ++i)
            tabs[i]->setPosition(first - Vec2(0, TabsBelowEachOther * i));
    } else {
        SpriteUtils::AlignNodesHorizontally(tabs, TabsSideBySide, 0);
        for (Node* tab : tabs) tab->setPositionX(tab->getPositionX() + TabRowShift);
    }
}

// Choosing the current category again changes nothing, so its list keeps its scroll position. The
// initial None makes the first real choice go through. Every list must be non-null here, while a
// tab may be missing.
void SocialMenuBase::SelectCategory(ESocialCategoryType type) {
    if (type == m_selectedCategory) return;
    for (const auto& [each, category] : m_subcategories) {
        if (category.button) ShowChosen(*category.button, each == type);
        category.list->setVisible(each == type);
        category.list->jumpToStart();
    }
    // Set before the hook runs, so that an override which reads the member sees the new category.
    m_selectedCategory = type;
    OnSelectCategory(type);
}

// --- Page ---

void SocialMenuBase::onEnter() {
    BaseMenuPage::onEnter();
    // A host takes its pages away with cleanup, which ends the lists' updates and touches.
    for (const auto& [type, category] : m_subcategories) {
        category.list->scheduleUpdate();
        category.list->setTouchEnabled(true);
    }
}

void SocialMenuBase::onLeave() {
    BaseMenuPage::onLeave();
    for (const auto& [type, category] : m_subcategories) category.list->setTouchEnabled(false);
}

// Needs an existing ShopScene and a child "heroPos" in the stance, since the scene's own hero is
// shown at that place. All lists return to their top, but the selected category stays.
void SocialMenuBase::OnPageSelected(MenuPageContext context, bool focusBack) {
    BaseMenuPage::OnPageSelected(context, focusBack);
    ShopScene::m_instance->ShowCharacterAt(m_stance->getChildByName("heroPos"));
    for (const auto& [type, category] : m_subcategories) category.list->jumpToStart();
}

// The page does not remove itself; whoever listens to m_onClose decides what follows.
void SocialMenuBase::OnBackButtonClick() {
    m_onClose.Raise(this, EventArgs());
}

}  // namespace game
