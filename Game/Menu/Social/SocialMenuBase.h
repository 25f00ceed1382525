#pragma once

#include <map>
#include <string>

#include "Game/Menu/BaseMenuPage.h"

namespace engine {
class ListView;
}

namespace game {

class C_UXElement;

enum class ESocialCategoryType { Hero, Kills, Trophies, Leaderboards, None };

// A page of records: lists that lie in one place, a tab for each, and the shop scene's hero beside them. No
// menu leads to these pages; whoever hosts one adds it to the shop scene and selects it.
class SocialMenuBase : public BaseMenuPage {
public:
    bool init() override;
    void onEnter() override;
    void onLeave() override;
    void OnPageSelected(MenuPageContext context, bool focusBack) override;
    void OnBackButtonClick() override;

    // Shows the category's list, from its top.
    void SelectCategory(ESocialCategoryType type);

protected:
    struct S_Subcategory {
        engine::ListView* list = nullptr;
        C_UXElement* button = nullptr;  // Null for a category without a tab.
    };

    virtual void OnSelectCategory(ESocialCategoryType /*type*/) {}
    // The layout that places the hero.
    virtual std::string GetStanceName() const = 0;

    void SetSectionLabel(int id);
    void SetSectionIcon(const std::string& frameName);
    // A tab and its empty list. The icon is a frame without ".png".
    void AddCategory(ESocialCategoryType type, const std::string& icon, int textId);
    // Call it when all categories are added.
    void SetCategoryPositions();
    engine::ListView* CreateList();
    // Appends an empty row. What it holds counts from its lower left corner.
    static engine::Node* AddRow(engine::ListView* list);

    engine::Node* m_layout = nullptr;
    std::map<ESocialCategoryType, S_Subcategory> m_subcategories;
    ESocialCategoryType m_selectedCategory = ESocialCategoryType::None;

private:
    void CreateButtons();
    void CreateLabels();

    C_UXElement* m_backButton = nullptr;
    C_UXElement* m_sectionNode = nullptr;
    engine::Node* m_stance = nullptr;
};

}  // namespace game
