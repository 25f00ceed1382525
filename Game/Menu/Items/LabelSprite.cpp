/*
 * Shows a value label with an optional name label and icon, as set out in a descriptor that the
 * static functions fill in. With a host, the labels go into placeholders of that node's layout and
 * are no children of the sprite. Without one, they become its own children on both sides of x 0.
 * The value is a fixed text or comes from a getter, which is asked again only when UpdateValue is
 * called.
 */
#include "Game/Menu/Items/LabelSprite.h"

#include "Engine/Scene/Label.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Menu/Items/SpriteUtils.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Label;
using engine::TextAlignment;
using engine::Vec2;

LabelSpriteDesc LabelSpriteDesc::createTitle(const std::string& name, const std::string& valueText) {
    LabelSpriteDesc desc;
    desc.nameText = name;
    desc.valueText = valueText;
    return desc;
}

LabelSpriteDesc LabelSpriteDesc::createTitle(const std::string& name, Getter getter) {
    LabelSpriteDesc desc;
    desc.nameText = name;
    desc.valueGetter = std::move(getter);
    return desc;
}

LabelSpriteDesc LabelSpriteDesc::createIcon(const std::string& icon, const std::string& valueText) {
    LabelSpriteDesc desc;
    desc.icon = icon;
    desc.valueText = valueText;
    return desc;
}

LabelSpriteDesc LabelSpriteDesc::createIcon(const std::string& icon, Getter getter) {
    LabelSpriteDesc desc;
    desc.icon = icon;
    desc.valueGetter = std::move(getter);
    return desc;
}

LabelSpriteDesc LabelSpriteDesc::createElement(engine::Node* host, const std::string& name,
                                               const std::string& icon, Getter getter) {
    LabelSpriteDesc desc = createIcon(icon, std::move(getter));
    desc.nameText = name;
    // The host is what makes init choose InitInHost and centre the texts.
    desc.host = host;
    return desc;
}

LabelSprite* LabelSprite::create(const LabelSpriteDesc& desc) {
    auto* sprite = new LabelSprite(desc);
    sprite->init();
    sprite->releaseLater();
    return sprite;
}

LabelSprite::LabelSprite(const LabelSpriteDesc& desc) : m_desc(desc) {}

bool LabelSprite::init() {
    if (!Node::init()) return false;
    const std::string font = m_desc.fontFile.empty() ? Font::Get("basic") : m_desc.fontFile;
    const TextAlignment alignment = m_desc.host ? TextAlignment::Center : TextAlignment::Left;
    m_value = m_desc.valueText;
    m_valueLabel = Label::create(font, m_value, alignment);
    // In a host the name label is made even for an empty name, so GetNameLabel can offer it for a
    // later text.
    if (m_desc.host || !m_desc.nameText.empty())
        m_nameLabel = Label::create(font, m_desc.nameText, alignment);
    if (m_desc.host) {
        InitInHost();
    } else {
        InitStandalone();
    }
    // The parts lie on both sides of x 0, so only the height is taken, from the value label.
    setContentSize({0, m_valueLabel ? m_valueLabel->getContentSize().height : 0});
    setCascadeOpacity(true);
    setCascadeColor(true);
    return true;
}

void LabelSprite::InitInHost() {
    // The icon belongs to the host's layout and is only borrowed; without an icon name it is
    // hidden.
    if (auto* icon = m_desc.host->getChildByName<engine::Sprite>("icon")) {
        icon->setVisible(!m_desc.icon.empty());
        icon->setSpriteFrame(m_desc.icon);
        m_icon = icon;
    }
    const auto attach = [&](const char* name, Label* label) {
        engine::Node* placeholder = m_desc.host->getChildByName(name);
        // A label without a placeholder is not shown, but its member reference keeps it alive for
        // SetValue.
        if (!placeholder || !label) return;
        label->setAnchorPoint(placeholder->getAnchorPoint());
        placeholder->addChild(label);
    };
    attach("name", m_nameLabel);
    // The getter is not asked on this path: the label shows valueText until UpdateValue is called.
    attach("value", m_valueLabel);
}

void LabelSprite::InitStandalone() {
    // A scaled gap of 20 gives 10: the left part ends at -10 and the right part begins at 10.
    const float half = m_desc.gap * ScreenUtils::GetModeX() / 2;
    const auto placeLeft = [&](engine::Node* node) {
        if (!node) return;
        node->setAnchorPoint({1, 0.5f});
        node->setPositionX(-half);
    };
    const auto placeRight = [&](engine::Node* node) {
        if (!node) return;
        node->setAnchorPoint({0, 0.5f});
        node->setPositionX(half);
    };

    if (m_valueLabel) addChild(m_valueLabel);
    // Asked now, so that init measures the height with the real value in place.
    UpdateValue();
    if (m_nameLabel) {
        addChild(m_nameLabel);
        placeLeft(m_nameLabel);
        placeRight(m_valueLabel);
        const auto maxWidth = static_cast<int>(m_desc.maxNameWidth);
        const float width = m_nameLabel->getContentSize().width;
        // A name 300 wide with a limit of 200 is scaled to two thirds. Its anchor is the right
        // edge, so it shrinks towards the gap.
        if (maxWidth >= 1 && width > maxWidth) m_nameLabel->setScale(maxWidth / width);
    }
    // This runs after the name has been placed, so with both of them the icon decides the side of
    // the value.
    if (!m_desc.icon.empty()) {
        m_icon = SpriteUtils::CreateSprite(m_desc.icon);
        addChild(m_icon);
        if (m_desc.iconOnRight) {
            placeRight(m_icon);
            placeLeft(m_valueLabel);
        } else {
            placeLeft(m_icon);
            placeRight(m_valueLabel);
        }
    }
}

void LabelSprite::SetValue(const std::string& text) {
    m_value = text;
    if (m_valueLabel) m_valueLabel->setText(text);
}

void LabelSprite::UpdateValue() {
    if (m_desc.valueGetter) SetValue(m_desc.valueGetter());
}

}  // namespace game
