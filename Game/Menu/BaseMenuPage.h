#pragma once

#include <functional>

#include "Engine/Scene/Node.h"
#include "Game/Core/Utils/EventHandler.h"

namespace game {

class C_UXElement;
class TavrelMenu;

// Where a page is shown from.
enum class MenuPageContext {
    None,
    Title,            // the title menu
    BeforeSurvival,   // the shop before a Survival run starts
    BeforeAdventure,  // and before an Adventure run
    Started,          // a run has started from there
    NeedCrystals,     // the shop over a run, because crystals are needed
};

class IMenuPage {
public:
    virtual ~IMenuPage() = default;
    virtual void OnPageSelected() {}
    virtual void OnPageDeselected() = 0;
    virtual engine::Node* GetNode() = 0;
    virtual void OnBackButtonClick() {}
};

// A screen of the menus. Its host adds it to the scene and selects it; only then it takes clicks.
class BaseMenuPage : public engine::Node, public IMenuPage {
public:
    bool init() override;

    engine::Node* GetNode() override { return this; }
    // The flag is true when the page only gets the focus back, after a popup. An override calls the base
    // first.
    using IMenuPage::OnPageSelected;
    virtual void OnPageSelected(MenuPageContext context, bool focusBack);
    void OnPageDeselected() override;

    // Selected, and input is not locked. Every element on the page asks before it reacts.
    bool IsClickable() const;
    MenuPageContext GetContext() const { return m_context; }

    // The host's. A page raises it to ask to be closed.
    EventHandler<EventArgs> m_onClose;

protected:
    // Adds a node and places it on the screen, by NodeAlign flags and an offset in design points. The page
    // itself stands in the screen's corner.
    void Place(engine::Node* node, int alignment, const engine::Vec2& offset, int z = 0);
    // A small button in the lower corner of that side: AlignLeft or AlignRight.
    C_UXElement* AddCornerButton(int textId, const char* name, int side, std::function<void()> onClick);

    bool m_selected = false;
    TavrelMenu* m_menu = nullptr;
    MenuPageContext m_context = MenuPageContext::None;
};

}  // namespace game
