#pragma once

#include <functional>
#include <string>

#include "Engine/Ui/Layout.h"
#include "Engine/Ui/Widget.h"
#include "Game/Menu/Items/SpriteUtils.h"
#include "Game/Texts/TextType.h"

namespace engine {
class Label;
}

namespace game {

class C_UXElement;

// What an element shows and does.
struct S_UXElement {
    using Callback = std::function<void(C_UXElement* element, bool active)>;

    S_UXElement() = default;
    explicit S_UXElement(const std::string& fileName) : fileName(fileName) {}

    TextType textType = TextType::General;
    int textId = 0;               // of the main label; 0 leaves it empty
    std::string fileName;         // the layout
    std::string buttonName;       // "play" shows "buttons/btn_play_off.png" or "…_on.png" in "icon"
    std::string iconName;         // a frame for "icon", without ".png"
    std::string normalAnimation;  // "normal" when empty
    std::string activeAnimation;  // normalAnimation + "_active", or "active", when empty
    std::string fontName;         // "basic" when empty
    int clickMode = 0;            // 1: every click switches the active state
    bool forceWide = false;
    bool forceNarrow = false;
    Callback onClick;  // a touch ended on "click"
    Callback onPress;  // a touch began there
};

// A panel, button, toggle or card, drawn in a layout file.
//
// The layout may have a placeholder "label" for the main text, a sprite "icon", a widget "click" to touch,
// and timeline sections for the normal and the active look. Of its top-level nodes those with "wide" in their
// name show on screens of 3:2 and wider, those with "narrow" on the others.
//
// Inside a menu page it reacts only while the page does, elsewhere while input is not locked and no popup
// lies over it.
//
//     S_UXElement desc("PanelButton.csb");
//     desc.buttonName = "play";
//     desc.onClick = [this](C_UXElement*, bool) { Play(); };
//     panel->addChild(new C_UXElement(desc));  // dies at the end of the frame unless someone keeps it
class C_UXElement : public engine::Widget {
public:
    explicit C_UXElement(const S_UXElement& desc);

    void onEnter() override;
    void onLeave() override;

    // --- Texts. Each hangs under its placeholder, aligned by the placeholder's anchor. One with a size wraps
    // its text, then shrinks it to fit. An empty font means the element's own. ---

    void SetLabelString(TextType type, int id);
    void SetLabelString(const std::string& text);
    void SetLabelString(const std::string& childName, TextType type, int id, const std::string& font = "");
    void SetLabelString(const std::string& childName, const std::string& text, const std::string& font);

    // --- Pictures ---

    void SetIcon();
    void SetIcon(const std::string& childName, const std::string& frameName);
    // The button to press next wears its red pictures, those of the button name with "_lead".
    void SetLeading(bool leading);
    void SetButtonIcon(bool on);
    static std::string GetImageName(const std::string& name, const std::string& state);
    static std::string GetNormal(const std::string& name);
    // The normal one when there is no other.
    static std::string GetSelected(const std::string& name);

    // --- State ---

    void SetActive(bool active);
    void Toggle() { SetActive(!m_active); }
    bool GetActive() const { return m_active; }
    void SetAnimation(const std::string& name, bool loop);

    // --- Content ---

    void AttachNode(const std::string& childName, engine::Node* node);
    // Depth first, direct children before theirs; null when there is none.
    engine::Node* FindChild(const std::string& name) const;
    static engine::Node* FindChild(engine::Node* node, const std::string& name);
    engine::Widget* GetLayout() const { return m_layout; }
    engine::Label* GetLabel() const { return m_label; }

    void RegisterTouches();
    void UnregisterTouches();
    // The nearest menu page above decides; without one the input lock and the scene's popup do.
    static bool IsParentClickable(engine::Node* node);

protected:
    S_UXElement m_desc;

private:
    void ProcessDesc();
    void ShowFittingVariant();
    void OnTouch(TouchEvent event);
    void ShowState(bool active);

    engine::Widget* m_layout = nullptr;
    engine::RefPtr<engine::Timeline> m_timeline;
    engine::Label* m_label = nullptr;
    bool m_active = false;
    bool m_pressed = false;  // A finger shows the active look.
    bool m_leading = false;
};

}  // namespace game
