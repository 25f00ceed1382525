#pragma once

#include <string>

#include "Engine/Input/Touch.h"
#include "Engine/Scene/Layer.h"
#include "Game/Core/Utils/EventHandler.h"

namespace engine {
class Sprite;
}

namespace game {

struct TouchEventArgs : EventArgs {
    explicit TouchEventArgs(const engine::Vec2& location) : location(location) {}
    engine::Vec2 location;  // on the screen, in points
};

// A rectangle about its own position that reports when one finger presses and releases it. It uses no touch
// up: others below get it too.
class TouchArea : public engine::Layer {
public:
    // As large as the first of two loaded frames.
    TouchArea(const std::string& normalImage, const std::string& pressedImage);
    // Without pictures. A width of 0 means the whole window.
    explicit TouchArea(const engine::Size& size);
    static TouchArea* create(const engine::Size& size);

    bool init() override;
    void update(float dt) override;
    void onTouchesBegan(const std::vector<engine::Touch*>& touches) override;
    void onTouchesMoved(const std::vector<engine::Touch*>& touches) override;
    void onTouchesEnded(const std::vector<engine::Touch*>& touches) override;
    void onTouchesCancelled(const std::vector<engine::Touch*>& touches) override;

    void UpdateRect(const engine::Size& size);
    void UpdateUI();
    // A press that has been reported goes on.
    bool IsTouched() const { return m_pressed && m_fired; }
    // Forgets the press without reporting its end.
    void Reset();

    float m_delay = 0;      // Seconds that a press lasts before it is reported.
    bool m_enabled = true;  // Off: the area ignores all touches.
    EventHandler<TouchEventArgs> m_onTouchDown;
    EventHandler<TouchEventArgs> m_onTouchUp;

private:
    bool IsTracked(const std::vector<engine::Touch*>& touches) const;
    void Fire();

    engine::Sprite* m_normalImage = nullptr;
    engine::Sprite* m_pressedImage = nullptr;
    engine::Rect m_rect;
    bool m_pressed = false, m_fired = false;
    float m_heldTime = 0;
    engine::Vec2 m_pressLocation;
    engine::RefPtr<engine::Touch> m_touch;
};

}  // namespace game
