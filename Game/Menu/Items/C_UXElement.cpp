/*
 * Turns a description into a working interface element: it loads the layout, fills in text and
 * icon, picks the variant for the screen and plays the section of the current look. Touches on the
 * layout's "click" widget reach OnTouch(), which asks IsParentClickable() whether the surroundings
 * take input before it runs a callback. m_active is the lasting state, while m_pressed marks a
 * look that lasts only as long as the finger is down.
 */
#include "Game/Menu/Items/C_UXElement.h"

#include "Engine/Scene/Label.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Menu/BaseMenuPage.h"
#include "Game/Menu/Popups/PopupWindow.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Label;
using engine::Node;
using engine::Size;
using engine::TextAlignment;
using engine::Vec2;

C_UXElement::C_UXElement(const S_UXElement& desc) : m_desc(desc) {
    Widget::init();
    engine::Timeline* timeline = nullptr;
    m_layout = SpriteUtils::Load(m_desc.fileName, &timeline);
    // Held by a reference of its own, so that the timeline outlives being stopped on the layout
    // and SetAnimation() can run it again.
    m_timeline = timeline;
    addChild(m_layout);
    setCascadeOpacity(true);

    // Must come before ShowState(), which plays the sections by the names completed here.
    ProcessDesc();
    if (m_desc.textId > 0) SetLabelString(m_desc.textType, m_desc.textId);
    SetIcon();
    ShowFittingVariant();
    if (m_desc.onClick || m_desc.onPress) RegisterTouches();
    ShowState(false);
    releaseLater();
}

void C_UXElement::ProcessDesc() {
    // The active name is derived while an empty normal name can still be told apart: two empty
    // names become "normal" and "active", and a normal name "glow" gives "glow_active". Filling in
    // the normal name first would turn the default into "normal_active".
    if (m_desc.activeAnimation.empty()) {
        m_desc.activeAnimation =
            m_desc.normalAnimation.empty() ? "active" : m_desc.normalAnimation + "_active";
    }
    if (m_desc.normalAnimation.empty()) m_desc.normalAnimation = "normal";
}

void C_UXElement::ShowFittingVariant() {
    // forceWide wins when both flags are set. Children with neither word in their name keep the
    // visibility they have.
    const bool isWide = m_desc.forceWide || (!m_desc.forceNarrow && ScreenUtils::IsWide());
    for (Node* child : m_layout->getChildren()) {
        const std::string& name = child->getName();
        if (name.find("wide") != std::string::npos) {
            child->setVisible(isWide);
        } else if (name.find("narrow") != std::string::npos) {
            child->setVisible(!isWide);
        }
    }
}

void C_UXElement::onEnter() {
    Widget::onEnter();
    // onLeave() drops the registration, so an element that is put back on the screen has to
    // register again.
    if (m_desc.onClick || m_desc.onPress) RegisterTouches();
}

void C_UXElement::onLeave() {
    Widget::onLeave();
    if (!m_desc.onClick && !m_desc.onPress) return;
    UnregisterTouches();
    // Nobody will tell of the end of a touch that is still down.
    if (std::exchange(m_pressed, false)) ShowState(m_active);
}

// --- Texts ---

void C_UXElement::SetLabelString(TextType type, int id) {
    SetLabelString("label", type, id);
}

void C_UXElement::SetLabelString(const std::string& text) {
    SetLabelString("label", text, "");
}

void C_UXElement::SetLabelString(const std::string& childName, TextType type, int id,
                                 const std::string& font) {
    SetLabelString(childName, GetText(type, id), font);
}

// Where wrapped lines need more height than there is, smaller letters need fewer lines.
static void FitLines(Label* label, const Size& room) {
    const auto isTooHigh = [&] {
        // A text may be up to one point higher than its room and still count as fitting.
        return label->getContentSize().height * label->getScale() > room.height + 1;
    };
    if (room.height <= 0 || label->getLineCount() < 2 || !isTooHigh()) return;
    // The wrap width grows as the letters shrink: in a room 200 wide, scale 0.8 wraps at 250,
    // which takes up 200 again once scaled. The first scale that fits in both directions ends the
    // search. If none does, the smallest one tried, about 0.3, stays.
    for (float scale = 1; scale > 0.3f; scale -= 0.05f) {
        label->setMaxLineWidth(room.width / scale);
        label->setScale(scale);
        if (!isTooHigh() && label->getContentSize().width * scale <= room.width) return;
    }
}

// Wraps a text at the width of its placeholder and scales it down when that is not enough.
static void FitLabel(Label* label, const Node* placeholder) {
    const Size size = placeholder->getContentSize();
    const Vec2 anchor = placeholder->getAnchorPoint();
    const float scale = placeholder->getScaleX();
    const float width = size.width * scale;
    // Without a width there is nothing to fit into, and the label's alignment, scale, anchor and
    // position are left alone.
    if (width <= 0) return;
    // Anchors from 0.4 to 0.6 count as centred.
    label->setAlignment(anchor.x > 0.6f   ? TextAlignment::Right
                        : anchor.x < 0.4f ? TextAlignment::Left
                                          : TextAlignment::Center);
    if (label->getContentSize().width * scale > width) {
        label->setMaxLineWidth(width);
        const float wrapped = label->getContentSize().width * scale;
        // A line still too wide after wrapping, say 250 points in an unscaled placeholder of 200,
        // shrinks the label to 0.8.
        if (wrapped > width) label->setScale(width / wrapped);
    }
    FitLines(label, size);
    // The label takes over the anchor at the matching point: in a placeholder of 200 by 40 with
    // anchor (0, 0.5) it sits at (0, 20) and grows to the right.
    label->setPosition(Vec2(size.width * anchor.x, size.height * anchor.y));
    label->setAnchorPoint(anchor);
}

void C_UXElement::SetLabelString(const std::string& childName, const std::string& text,
                                 const std::string& font) {
    Node* placeholder = FindChild(childName);
    if (!placeholder) return;
    // The label bears the same name as its placeholder. FindChild() still returns the placeholder,
    // because it checks a node's direct children before it descends into them.
    auto* label = placeholder->getChildByName<Label>(childName);
    if (label) {
        label->setText(text);
    } else {
        // The font is chosen only when the label is first made: the argument, then the
        // description's, then "basic". Later calls change the text and its fit.
        const std::string key = !font.empty() ? font : !m_desc.fontName.empty() ? m_desc.fontName : "basic";
        label = Label::create(Font::Get(key), text, TextAlignment::Center);
        if (!label) return;
        label->setName(childName);
        placeholder->setCascadeColor(true);  // Some sections colour their texts.
        placeholder->addChild(label);
    }
    FitLabel(label, placeholder);
    if (childName == "label") m_label = label;
}

// --- Pictures ---

void C_UXElement::SetIcon() {
    if (!m_desc.iconName.empty()) SetIcon("icon", m_desc.iconName + ".png");
}

void C_UXElement::SetIcon(const std::string& childName, const std::string& frameName) {
    SpriteUtils::ReplaceSprite(m_layout, childName, frameName);
}

void C_UXElement::SetButtonIcon(bool on) {
    if (m_desc.buttonName.empty()) return;
    const std::string name = m_desc.buttonName + (m_leading ? "_lead" : "");
    // A leading "play" button asks for "buttons/btn_play_lead_on.png" when on, and falls back to
    // "buttons/btn_play_lead_off.png" if that frame doesn't exist.
    SetIcon("icon", on ? GetSelected(name) : GetNormal(name));
}

void C_UXElement::SetLeading(bool leading) {
    m_leading = leading;
    SetButtonIcon(m_active);
}

std::string C_UXElement::GetImageName(const std::string& name, const std::string& state) {
    return "buttons/btn_" + name + "_" + state + ".png";
}

std::string C_UXElement::GetNormal(const std::string& name) {
    return GetImageName(name, "off");
}

std::string C_UXElement::GetSelected(const std::string& name) {
    const std::string selected = GetImageName(name, "on");
    return TextureManager::m_textureManager.IsFrameExist(selected) ? selected : GetNormal(name);
}

// --- State ---

void C_UXElement::SetAnimation(const std::string& name, bool loop) {
    // Stopping all actions of the layout, or taking it away with cleanup, has stopped the timeline too.
    if (!engine::Timeline::getRunningOn(m_layout)) m_timeline->runOn(m_layout);
    SpriteUtils::PlayAnimation(m_layout, name, loop);
}

// Changes the look alone and leaves m_active as it is, so that a press can borrow the active look
// and give it back.
void C_UXElement::ShowState(bool active) {
    SetAnimation(active ? m_desc.activeAnimation : m_desc.normalAnimation, true);
    SetButtonIcon(active);
}

void C_UXElement::SetActive(bool active) {
    ShowState(active);
    m_active = active;
}

// --- Content ---

void C_UXElement::AttachNode(const std::string& childName, Node* node) {
    SpriteUtils::AttachNode(m_layout, childName, node);
}

Node* C_UXElement::FindChild(const std::string& name) const {
    return FindChild(m_layout, name);
}

Node* C_UXElement::FindChild(Node* node, const std::string& name) {
    if (Node* child = node->getChildByName(name)) return child;
    for (Node* child : node->getChildren()) {
        if (Node* found = FindChild(child, name)) return found;
    }
    return nullptr;
}

// --- Touches ---

void C_UXElement::RegisterTouches() {
    SpriteUtils::RegisterTouch(m_layout, "click", [this](Widget*, TouchEvent event) { OnTouch(event); });
}

void C_UXElement::UnregisterTouches() {
    SpriteUtils::UnregisterTouch(m_layout, "click");
}

bool C_UXElement::IsParentClickable(Node* node) {
    for (; node; node = node->getParent()) {
        if (const auto* page = dynamic_cast<BaseMenuPage*>(node)) return page->IsClickable();
        // An element inside a popup stops here. Further up, the scene would report that very popup
        // as open and refuse the touch.
        if (dynamic_cast<PopupWindow*>(node)) break;
        const auto* scene = dynamic_cast<BasicScene*>(node);
        if (scene && scene->GetPopup()) return false;
    }
    return !InputLocker::m_locked;
}

void C_UXElement::OnTouch(TouchEvent event) {
    if (event == TouchEvent::Moved) return;
    const engine::RefPtr<C_UXElement> keep(this);  // A callback may take the element away.
    // Asked anew for each event, so a page deselected between press and release gets no click.
    const bool isClickable = IsParentClickable(m_layout);
    if (event == TouchEvent::Began) {
        if (!isClickable) return;
        m_pressed = true;
        ShowState(true);
        if (!m_desc.onPress) return;
        SoundManager::GetInstance()->Play("ui_click");
        m_desc.onPress(this, m_active);
        return;
    }
    if (event == TouchEvent::Ended && isClickable && m_desc.onClick) {
        SoundManager::GetInstance()->Play("ui_click");
        // The state switches before the callback, which therefore receives the new value. In other
        // modes it receives the unchanged one.
        if (m_desc.clickMode == 1) SetActive(!m_active);
        m_desc.onClick(this, m_active);
    }
    // The look comes back whether or not the page still takes clicks: a popup may have opened meanwhile.
    if (std::exchange(m_pressed, false) && !m_active) ShowState(false);
}

}  // namespace game
