/*
 * Builds a two-state toggle from an unchecked and a checked picture, in that order, so that index
 * 1 means checked. The caption is a child of the toggle, which makes it follow the toggle's
 * position and tint.
 */
#include "Game/Menu/Items/Checkbox.h"

#include "Engine/Scene/Label.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Menu/Items/SpriteSheetMenuItem.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::MenuItem;

Checkbox* Checkbox::create(const char* uncheckedImage, const char* checkedImage, int textId,
                           Callback callback) {
    return engine::make<Checkbox>(uncheckedImage, checkedImage, textId, std::move(callback));
}

bool Checkbox::init(const char* uncheckedImage, const char* checkedImage, int textId, Callback callback) {
    MenuItem* unchecked = SpriteSheetMenuItem::create(uncheckedImage, uncheckedImage);
    MenuItem* checked = SpriteSheetMenuItem::create(checkedImage, checkedImage);
    if (!unchecked || !checked) return false;
    // Wraps the caller's callback to play the click sound first; an empty callback is allowed and
    // leaves just the sound.
    const auto onClick = [callback = std::move(callback)](MenuItem* sender) {
        SoundManager::GetInstance()->Play("ui_click");
        if (callback) callback(sender);
    };
    if (!MenuItemToggle::init(onClick, {unchecked, checked})) return false;
    if (textId > 0) {
        const std::string& text = GetText(textId);
        m_caption = engine::Label::create(Font::Get("basic"), text);
    }
    if (m_caption) {
        m_caption->setAnchorPoint({0, 0.5f});
        addChild(m_caption);
    }
    SetMargin(0);
    return true;
}

void Checkbox::SetEnabled(bool enabled) {
    setEnabled(enabled);
    const uint8_t tint = enabled ? 255 : 150;
    setColor({tint, tint, tint});  // Cascades to the caption.
}

void Checkbox::SetMargin(int margin) {
    if (!m_caption) return;
    // With a box 40 wide and a margin of 10 the caption starts at x = 50. Its anchor is at half
    // height, so y = 15 for a caption 30 high puts its lower edge at 0.
    m_caption->setPosition(
        engine::Vec2(getContentSize().width + margin, m_caption->getContentSize().height / 2));
}

}  // namespace game
