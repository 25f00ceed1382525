/*
 * Builds a captioned button in one of two ways, chosen by the type. A menu item gets three images
 * and clicks through the callback of its base class. An icon button loads a layout, puts the
 * caption into it and hears of touches through OnTouch, which changes animation and icon on press
 * and release. Both ways end in the same click callback, which may be empty.
 */
#include "Game/Menu/Items/LabelButton.h"

#include "Engine/Scene/Label.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Menu/BaseMenuPage.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Node;

LabelButton::LabelButton(int textId, const std::string& imageName, ELabelButtonType type,
                         ClickCallback callback)
    : m_imageName(imageName), m_clickCallback(std::move(callback)) {
    const std::string& caption = GetText(textId);
    const std::string normal = C_UXElement::GetNormal(imageName);
    if (type == ELabelButtonType::MenuItem) {
        const bool isMade = initFromNormalImage(caption, Font::Get("basic"), normal.c_str(),
                                                C_UXElement::GetSelected(imageName).c_str(),
                                                GetDisabled(imageName).c_str(), [this](engine::MenuItem*) {
                                                    if (m_clickCallback) m_clickCallback(this);
                                                });
        if (isMade) {
            // A caption 20 high in a button 100 high goes to -40, half the difference in height
            // downwards.
            m_label->setPositionY((m_label->getContentSize().height - getContentSize().height) / 2);
        }
    } else {
        // No callback here: the clicks of this form come from the widget registered below.
        MenuItem::init(nullptr);
        engine::Timeline* timeline = nullptr;
        m_layout = SpriteUtils::Load(
            type == ELabelButtonType::LargeIcon ? "LargeIconButton.csb" : "SmallIconButton.csb", &timeline);
        m_timeline = timeline;
        addChild(m_layout);
        if (auto* label = engine::Label::create(Font::Get("basic"), caption, engine::TextAlignment::Center)) {
            SpriteUtils::AttachNode(m_layout, "label", label);
        }
        SpriteUtils::RegisterTouch(m_layout, "click",
                                   [this](engine::Widget*, TouchEvent event) { OnTouch(event); });
        ShowState("normal", normal);
    }
    releaseLater();
}

void LabelButton::onEnter() {
    SpriteLabelMenuItem::onEnter();
    // The button can enter a scene more than once, so the timeline starts only if none is running
    // on the layout. A menu item has no layout and skips this.
    if (m_layout && !engine::Timeline::getRunningOn(m_layout)) m_timeline->runOn(m_layout);
}

std::string LabelButton::GetDisabled(const std::string& name) {
    const std::string disabled = C_UXElement::GetImageName(name, "disabled");
    // Without a frame of its own for the disabled state, the button falls back to its normal
    // image.
    return TextureManager::m_textureManager.IsFrameExist(disabled) ? disabled : C_UXElement::GetNormal(name);
}

bool LabelButton::IsParentClickable(Node* node) {
    // The search begins with the node itself and stops at the first page, even if that one refuses
    // clicks.
    for (; node; node = node->getParent()) {
        if (const auto* page = dynamic_cast<BaseMenuPage*>(node)) return page->IsClickable();
    }
    return false;
}

void LabelButton::ShowState(const char* section, const std::string& image) {
    SpriteUtils::PlayAnimation(m_layout, section, false);
    SpriteUtils::ReplaceSprite(m_layout, "icon", image);
}

void LabelButton::OnTouch(TouchEvent event) {
    if (event == TouchEvent::Moved || !IsParentClickable(m_layout)) return;
    if (event == TouchEvent::Began) {
        ShowState("active", C_UXElement::GetSelected(m_imageName));
        return;
    }
    const engine::RefPtr<LabelButton> keep(this);  // The callback may take the button away.
    // Only Ended clicks; any other event that gets this far just brings back the normal look.
    if (event == TouchEvent::Ended && m_clickCallback) m_clickCallback(this);
    ShowState("normal", C_UXElement::GetNormal(m_imageName));
}

}  // namespace game
