#pragma once

#include "Engine/Scene/Layer.h"

namespace game {

// A layer that one finger drags around. It glides on after a quick release and springs back into its bounds.
class TouchMoveNode : public engine::Layer {
public:
    bool init() override;
    void onEnter() override;
    void onLeave() override;
    void update(float dt) override;
    void onTouchesBegan(const std::vector<engine::Touch*>& touches) override;
    void onTouchesMoved(const std::vector<engine::Touch*>& touches) override;
    void onTouchesEnded(const std::vector<engine::Touch*>& touches) override;
    void onTouchesCancelled(const std::vector<engine::Touch*>& touches) override;

    // Pans there from the present position. Ignored while another pan runs; a touch ends it.
    void ScrollTo(const engine::Vec2& target, float duration);
    // Ends touching and gliding at once, but no pan.
    void Stop();

    bool m_enabled = true;
    engine::Size m_bounds;  // the largest position; the smallest is (0, 0)

private:
    engine::Touch* FindTracked(const std::vector<engine::Touch*>& touches) const;
    engine::Vec2 DampOutward(engine::Vec2 step) const;

    engine::Vec2 m_touchAnchor, m_lastTouch;
    engine::Vec2 m_velocity;  // of the glide, in points for each 1/60 s
    float m_strokeTime = 0;
    float m_restTime = 0;  // Since the finger moved.
    bool m_touching = false, m_inertia = false, m_scrolling = false;
    int m_touchId = 0;
    engine::Vec2 m_scrollTarget, m_scrollStart;
    float m_scrollDuration = 0, m_scrollElapsed = 0;
};

}  // namespace game
