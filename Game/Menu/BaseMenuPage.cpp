/*
 * Holds what the menu pages share: a touch menu, the context they were opened from and the
 * selected flag that gates clicks. Selecting and deselecting switch that flag and the menu's
 * touches together, so init() must have made m_menu before either is called.
 */
#include "Game/Menu/BaseMenuPage.h"

#include "Game/Core/App/BasicScene.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Items/TavrelMenu.h"

namespace game {

constexpr int MenuZ = 6;

bool BaseMenuPage::init() {
    if (!Node::init()) return false;
    m_menu = TavrelMenu::create();
    addChild(m_menu, MenuZ);
    return true;
}

void BaseMenuPage::OnPageSelected(MenuPageContext context, bool /*focusBack*/) {
    m_context = context;
    m_selected = true;
    m_menu->m_touchEnabled = true;
}

void BaseMenuPage::OnPageDeselected() {
    m_selected = false;
    m_menu->m_touchEnabled = false;
}

bool BaseMenuPage::IsClickable() const {
    return m_selected && !InputLocker::m_locked;
}

void BaseMenuPage::Place(engine::Node* node, int alignment, const engine::Vec2& offset, int z) {
    addChild(node, z);
    ScreenUtils::NodeSetPos(node, alignment, offset);
}

C_UXElement* BaseMenuPage::AddCornerButton(int textId, const char* name, int side,
                                           std::function<void()> onClick) {
    S_UXElement desc("SmallIconButton.csb");
    desc.textId = textId;
    desc.buttonName = name;
    desc.onClick = [onClick](C_UXElement*, bool) { onClick(); };
    auto* button = new C_UXElement(desc);
    // The sign of the offset follows the side, +40 for the left and -40 for the right, so the
    // button stands 40 points inward at either edge.
    Place(button, side | AlignBottom, {side == AlignLeft ? 40.0f : -40.0f, 30});
    return button;
}

}  // namespace game
