#pragma once

#include <functional>
#include <memory>
#include <string>

#include "Engine/Scene/Layer.h"
#include "Engine/Scene/Menu.h"
#include "Game/Texts/TextType.h"

namespace engine {
class Label;
}

namespace game {

class C_UXElement;
class PopupWindow;

// The kind of a popup's button, and what the popup closes with.
enum class PopupResultEnum {
    Ok,
    Yes,
    No,
    Cancel,
    Cloud,
    Device,
    Play,
    Video,
    Crystals,
};

// How a popup was closed. Lives as long as the callbacks run.
class PopupResult : public engine::Counted {
public:
    PopupResult(PopupWindow* window, PopupResultEnum result) : m_window(window), m_result(result) {}

    PopupWindow* m_window;
    PopupResultEnum m_result;
};

// A question or message over the running scene. The scene shows one at a time and is at rest meanwhile; the
// back key closes it without a result.
//
//     MessageBox* box = MessageBox::create(TextType::General, 30, MessageBox::MessageBoxType::YesNo, 1);
//     box->m_onResult = [this](PopupResult* result) {
//         if (result && result->m_result == PopupResultEnum::Yes) ...
//     };
//     PopupWindow::Show(box);
class PopupWindow : public engine::Layer {
public:
    // Null when the popup was closed without a choice.
    using Callback = std::function<void(PopupResult* result)>;

    bool init() override;
    // Also fades the overlay, which never gets darker than 100 of 255.
    void setOpacity(uint8_t opacity) override;

    // Opens a popup over the running scene. False when the scene refuses it, because input is locked or
    // another popup stands, or when there is none that could show it, as during a change of scenes. The popup
    // is then gone, and none of its callbacks comes.
    static bool Show(PopupWindow* popup);

    // A button of a kind by PopupResultEnum; the popup closes with it. The text shows on no kind that has a
    // picture.
    engine::MenuItem* AddButton(TextType type, int id, int kind);
    engine::MenuItem* AddButton(TextType type, int id, PopupResultEnum kind) {
        return AddButton(type, id, static_cast<int>(kind));
    }
    // The box around the buttons.
    engine::Size GetMenuSize() const;
    // Closes the popup with a result when the time is over. Call it after the buttons were added.
    void SetupCountDown(int seconds, PopupResultEnum result);
    void OverrideOverlay(engine::ColorLayer* overlay);

    // The smallest frame that has room for a content of that size in points, or for a text.
    static std::string GetFrame(const engine::Size& size);
    static std::string GetFrame(const std::string& text, const std::string& fontKey);

    virtual void ProcessClick(engine::MenuItem* sender);
    virtual void ShowPopup();
    // The popup has come in, and its buttons work.
    virtual void OnShown() {}
    // At once: without callbacks. Otherwise it fades, then the callbacks come. A popup that closes already
    // goes on closing as it was.
    virtual void Close(bool immediately);
    virtual void CloseWithResult(PopupResultEnum result);
    bool IsClosing() const { return m_closing; }
    virtual C_UXElement* CreateFrame(const engine::Size& size);

    // After closing, in this order.
    Callback m_onResult;
    Callback m_onClose;
    Callback m_onSceneClose;  // the scene's

protected:
    static constexpr int ContentZ = 2;
    static constexpr int MenuZ = 3;

    engine::RefPtr<engine::ColorLayer> m_overlay;
    engine::Menu* m_menu = nullptr;
    int m_overlayOpacity = 100;
    engine::Size m_size;  // of the content, in points; chooses the frame
    float m_scale = 0.8f;
    float m_frameScale = 0;  // 0: m_scale
    engine::Vec2 m_frameOffset;
    C_UXElement* m_frame = nullptr;

private:
    template <typename Action>
    void ForEachContentNode(Action action);
    void actionShowComplete();
    void actionCloseComplete();
    void UpdateCountDown(float dt);

    std::unique_ptr<PopupResult> m_result;
    bool m_closing = false;
    bool m_countdownActive = false;
    float m_countdownTime = 0;
    PopupResultEnum m_countdownResult = PopupResultEnum::Ok;
    engine::Label* m_countdownLabel = nullptr;
};

}  // namespace game
