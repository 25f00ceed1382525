/*
 * Builds the popup that asks how the hero is to be controlled, from two texts, two picture buttons
 * and a fixed frame. The texts go under m_content and the buttons into m_menu; the base class
 * later animates them to the places they have then, so init must leave the layout final. The
 * answer travels as the item's tag, which PopupWindow::ProcessClick casts to PopupResultEnum to
 * close the popup.
 */
#include "Game/Menu/Popups/EndTutorialPopup.h"

#include <algorithm>

#include "Engine/App/Director.h"
#include "Engine/Scene/Label.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Items/SpriteSheetMenuItem.h"
#include "Game/Menu/Items/TavrelMenu.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Label;
using engine::Size;
using engine::TextAlignment;
using engine::Vec2;

constexpr int TitleText = 32;
constexpr int HintText = 33;
constexpr Size SmallestContent{330, 230};

EndTutorialPopup* EndTutorialPopup::create() {
    return engine::make<EndTutorialPopup>();
}

bool EndTutorialPopup::init() {
    if (!PopupWindow::init()) return false;
    const float factorX = ScreenUtils::GetModeX();
    const float factorY = ScreenUtils::GetModeY();
    // The texts hang below the content's origin.
    m_content = engine::Node::create();
    // The popup's fade reaches the texts through this node, so it has to pass its opacity on.
    m_content->setCascadeOpacity(true);
    addChild(m_content, ContentZ);
    Label* title = AddText(TitleText, -55 * factorY, TextAlignment::Center, 0);
    // The first line lies on the frame's banner, and the next one keeps clear of it in every language.
    if (title && title->getLineCount() == 2) {
        // Doubles the first line break: "A\nB" becomes "A\n\nB".
        std::string text = title->getText();
        title->setText(text.insert(text.find('\n'), 1, '\n'));
    }
    if (title) ScreenUtils::ScaleX(title, SmallestContent.width * factorX, 1);
    const float titleHeight = title ? title->getContentSize().height * title->getScaleY() : 0;

    // AddChoice puts its items into this menu, so it has to exist first.
    m_menu = TavrelMenu::create();
    addChild(m_menu, MenuZ);
    AddChoice(1, "tutorial/btn_contolmodeswipes.png");
    AddChoice(2, "tutorial/btn_controlmodebuttons.png");
    m_menu->alignItemsHorizontally(-20 * factorX);
    m_menu->setPositionY(m_menu->getPositionY() - 10);

    AddText(HintText, -235 * factorY, TextAlignment::Left, 330);
    // With factorY 1, a title 200 high gives 195 and the minimum of 230 holds; one 260 high gives
    // 255.
    const float height = std::max(titleHeight - 5 * factorY, SmallestContent.height);
    m_size = {SmallestContent.width * factorX, height * factorY};
    const Size screen = engine::Director::getInstance().getVisibleSize();
    // The origin lies half of height above the middle: 415 on a screen 600 high with height 230.
    m_content->setPosition(Vec2(screen.width / 2, (screen.height + height) / 2));
    return true;
}

// Needs m_content. Returns null when no label could be made, and init then goes on without that
// text.
Label* EndTutorialPopup::AddText(int id, float y, TextAlignment alignment, float maxLineWidth) {
    const std::string& text = GetText(id);
    Label* label = Label::create(Font::Get("basic"), text, alignment, maxLineWidth);
    if (!label) return nullptr;
    label->setPosition(Vec2(0, y));
    m_content->addChild(label, ContentZ);
    return label;
}

void EndTutorialPopup::AddChoice(int tag, const char* picture) {
    auto* item = SpriteSheetMenuItem::create("tutorial/btn_contolmodebackground_off.png",
                                             "tutorial/btn_contolmodebackground_on.png",
                                             [this](engine::MenuItem* sender) { ProcessClick(sender); });
    if (!item) return;
    // ProcessClick turns 1 into PopupResultEnum::Yes and 2 into PopupResultEnum::No.
    item->setTag(tag);
    engine::Sprite* sprite = SpriteUtils::CreateSprite(picture);
    const Size size = sprite->getContentSize();
    sprite->setPosition(Vec2(size.width / 2, size.height / 2));
    item->addChild(sprite);
    m_menu->addChild(item, 0);
}

// The frame is the same for any size, so m_size does not choose it here.
C_UXElement* EndTutorialPopup::CreateFrame(const Size&) {
    return new C_UXElement(S_UXElement("LTPopup.csb"));
}

}  // namespace game
