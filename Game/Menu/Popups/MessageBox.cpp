/*
 * Builds a popup from a text and a fixed set of buttons. The create overloads all end in init,
 * which adds the buttons first, because their box decides where the text goes and how large m_size
 * starts. Each line of the text becomes an item of its own, a direct child of the popup and not of
 * m_menu, so the base class animates it as content.
 */
#include "Game/Menu/Popups/MessageBox.h"

#include <algorithm>

#include "Engine/Scene/Label.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Label;
using engine::MenuItemLabel;
using engine::Size;
using engine::Vec2;

// What the widest frame has room for.
constexpr float WidestLine = 380;

MessageBox* MessageBox::create(TextType type, int id, MessageBoxType boxType, float textScale) {
    // A value-initialized TextType stands for no text; id is then ignored.
    const bool hasText = type != TextType{};
    return create(hasText ? GetText(type, id) : "", boxType, textScale);
}

MessageBox* MessageBox::create(MessageBoxType boxType, float textScale) {
    return create("", boxType, textScale);
}

MessageBox* MessageBox::create(const std::string& text, MessageBoxType boxType, float textScale) {
    return engine::make<MessageBox>(text, boxType, textScale);
}

// All kinds used here have pictures, so the text ids do not show. A value without a case, such as
// 2, adds nothing and leaves m_menu null, which init allows for.
void MessageBox::AddButtons(MessageBoxType boxType) {
    const float factor = ScreenUtils::GetModeX();
    switch (boxType) {
        case MessageBoxType::OkOnly:
            AddButton(TextType::General, 0, PopupResultEnum::Ok);
            break;
        case MessageBoxType::YesNo:
            AddButton(TextType::General, 1, PopupResultEnum::Yes);
            AddButton(TextType::General, 2, PopupResultEnum::No);
            m_menu->alignItemsHorizontally(25 * factor);
            break;
        case MessageBoxType::CloudOrDevice:
            AddButton(TextType::General, 1, PopupResultEnum::Cloud);
            AddButton(TextType::General, 2, PopupResultEnum::Device);
            m_menu->alignItemsHorizontally(100 * factor);
            break;
    }
}

bool MessageBox::init(const std::string& text, MessageBoxType boxType, float textScale) {
    if (!PopupWindow::init()) return false;
    ScreenUtils::SetupResolution();
    AddButtons(boxType);
    const Size menu = GetMenuSize();
    const bool hasButtons = menu.width > 0 || menu.height > 0;
    if (hasButtons) m_size = menu;
    // Without a text, m_size stays the box of the buttons.
    if (text.empty()) return true;

    const Size screen = ScreenUtils::m_winSize;
    const std::vector<std::string> lines = StringUtils::Split(text, "\n");
    float height = 5 * ScreenUtils::GetModeY();
    float width = 0, step = 0, y = 0;
    for (const std::string& line : lines) {
        Label* label = Label::create(Font::Get("basic"), line, engine::TextAlignment::Center, screen.width);
        auto* item = MenuItemLabel::create(label);
        const Size size = item->getContentSize();
        // The first line sets the step for all. At height 40 and scale 1 the step is 29, so three
        // lines lie 43.5 and 14.5 above the middle and 14.5 below it; the buttons follow at 51.5
        // below.
        if (m_lines.empty()) {
            step = size.height * textScale / 2 + 9;
            y = screen.height / 2 + step * lines.size() / 2 - (menu.height == 0 ? 9 : 0);
        }
        item->setPosition(Vec2(screen.width / 2, y));
        addChild(item, ContentZ);
        m_lines.push_back(item);
        width = std::max(width, size.width);
        height += size.height;
        y -= step;
    }
    // All shrink with the widest: they are one sentence.
    const float scale = width * textScale > WidestLine ? WidestLine / width : textScale;
    for (MenuItemLabel* line : m_lines) line->setScale(scale);
    if (m_menu) m_menu->setPosition(Vec2(screen.width / 2, y - 8));
    // Counts the lines unscaled.
    m_size = {std::max(m_size.width, width), m_size.height + height};
    return true;
}

void MessageBox::setOpacity(uint8_t opacity) {
    for (MenuItemLabel* line : m_lines) line->setOpacity(opacity);
    PopupWindow::setOpacity(opacity);
}

}  // namespace game
