/*
 * Builds menu items from frame names. Each create ends in Make, which calls the
 * initFromNormalImage overload that fits its arguments and returns null if that fails. A labelled
 * item first sets itself up as a plain picture item, then hangs a wrapped label over it and
 * centres that. m_label stays null until then, so the methods that use it check for this.
 */
#include "Game/Menu/Items/SpriteSheetMenuItem.h"

#include "Engine/Scene/Label.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Menu/Items/LocalizableBMLabel.h"

namespace game {

using engine::Label;
using engine::TextAlignment;

// As engine::make, for the initialisers below.
template <typename Item, typename... Arguments>
static Item* Make(Arguments&&... arguments) {
    // The new item starts with one reference. releaseLater gives that one up later, so the caller
    // must add the item to a parent or retain it to keep it; after a failure, release drops it at
    // once.
    auto* item = new Item();
    if (item->initFromNormalImage(std::forward<Arguments>(arguments)...)) {
        item->releaseLater();
        return item;
    }
    item->release();
    return nullptr;
}

// A null name gives a null image, which stands for a state without a picture.
static engine::Sprite* CreateImage(const char* name) {
    return name ? TextureManager::m_textureManager.CreateSprite(name, true) : nullptr;
}

SpriteSheetMenuItem* SpriteSheetMenuItem::create(const char* normal, const char* selected,
                                                 Callback callback) {
    return create(normal, selected, nullptr, std::move(callback));
}

SpriteSheetMenuItem* SpriteSheetMenuItem::create(const char* normal, const char* selected,
                                                 const char* disabled, Callback callback) {
    return Make<SpriteSheetMenuItem>(normal, selected, disabled, std::move(callback));
}

bool SpriteSheetMenuItem::initFromNormalImage(const char* normal, const char* selected, const char* disabled,
                                              Callback callback) {
    return init(CreateImage(normal), CreateImage(selected), CreateImage(disabled), std::move(callback));
}

SpriteLabelMenuItem* SpriteLabelMenuItem::create(const std::string& text, const std::string& fontFile,
                                                 const char* normal, const char* selected,
                                                 const char* disabled, Callback callback) {
    return Make<SpriteLabelMenuItem>(text, fontFile, normal, selected, disabled, std::move(callback));
}

SpriteLabelMenuItem* SpriteLabelMenuItem::create(const std::string& text, const std::string& fontFile,
                                                 const char* normal, const char* selected,
                                                 Callback callback) {
    return create(text, fontFile, normal, selected, nullptr, std::move(callback));
}

SpriteLabelMenuItem* SpriteLabelMenuItem::create(TextType type, int index, const std::string& fontKey,
                                                 const char* normal, const char* selected,
                                                 const char* disabled, Callback callback) {
    return Make<SpriteLabelMenuItem>(type, index, fontKey, normal, selected, disabled, std::move(callback));
}

bool SpriteLabelMenuItem::initFromNormalImage(const std::string& text, const std::string& fontFile,
                                              const char* normal, const char* selected, const char* disabled,
                                              Callback callback) {
    // Four arguments select the inherited overload. The images must come first, because AddLabel
    // centres the label by the item's content size. On false, Make releases the item.
    if (!initFromNormalImage(normal, selected, disabled, std::move(callback))) return false;
    AddLabel(Label::create(fontFile, text));
    return true;
}

bool SpriteLabelMenuItem::initFromNormalImage(TextType type, int index, const std::string& fontKey,
                                              const char* normal, const char* selected, const char* disabled,
                                              Callback callback) {
    if (!initFromNormalImage(normal, selected, disabled, std::move(callback))) return false;
    AddLabel(LocalizableBMLabel::create(type, index, fontKey));
    return true;
}

void SpriteLabelMenuItem::AddLabel(engine::Node* label) {
    m_label = engine::MenuItemLabel::create(label);
    // Order 1 draws the label over children of order 0.
    addChild(m_label, 1);
    CenterLabel();
}

void SpriteLabelMenuItem::setOpacity(uint8_t opacity) {
    // A call that comes before AddLabel finds no label yet and reaches the base class alone.
    if (m_label) m_label->setOpacity(opacity);
    SpriteSheetMenuItem::setOpacity(opacity);
}

void SpriteLabelMenuItem::SetString(const std::string& text) {
    // When the wrapped node is no Label the cast gives null, and the text stays as it is.
    auto* label = m_label ? dynamic_cast<Label*>(m_label->getLabel()) : nullptr;
    if (!label) return;
    label->setText(text);
    m_label->setLabel(label);
    CenterLabel();
}

void SpriteLabelMenuItem::CenterLabel() {
    if (!m_label) return;
    const engine::Size size = getContentSize();
    const float lowered = ScreenUtils::GetModeY();
    // Measured from the item's corner: with a size of 200 by 80 and a GetModeY of 3, the label
    // sits at (100, 37).
    m_label->setPosition(engine::Vec2(size.width / 2, size.height / 2 - lowered));
}

}  // namespace game
