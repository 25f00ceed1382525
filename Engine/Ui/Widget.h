#pragma once

#include <functional>

#include "Engine/Input/Touch.h"
#include "Engine/Scene/Node.h"

namespace engine {

// A node with a size of its own that can be touched. Size 0 × 0 at first, anchor (0.5, 0.5).
class Widget : public Node {
public:
    enum class TouchPhase { Began, Moved, Ended, Cancelled };  // Ended: lifted on the widget.
    using TouchCallback = std::function<void(Widget* sender, TouchPhase phase)>;

    static Widget* create();
    Widget();
    bool init() override;

    // Off at first. Switched off inside the widget's own callback, no later phase of that touch arrives.
    // Allowed off stage; off and on again never doubles the calls.
    void setTouchEnabled(bool enabled);
    bool isTouchEnabled() const { return m_touchEnabled; }
    // Empty: touches are taken all the same, and nobody hears of them.
    void setTouchCallback(TouchCallback callback) { m_touchCallback = std::move(callback); }
    // Called when a touch ends on the widget, after the touch callback.
    void setClickCallback(std::function<void(Widget* sender)> callback) {
        m_clickCallback = std::move(callback);
    }
    // Touches also reach the lists above, which scroll with them.
    void setPropagateTouches(bool propagate) { m_propagate = propagate; }

    // Inside the rectangle, visible with all ancestors, and inside every clipping list around it.
    virtual bool isHit(const Vec2& worldPoint) const;

protected:
    virtual bool onTouchBegan(Touch* touch);
    virtual void onTouchMoved(Touch* touch);
    virtual void onTouchEnded(Touch* touch);
    virtual void onTouchCancelled(Touch* touch);
    void notify(TouchPhase phase);

private:
    friend class ListView;
    void passUp(TouchPhase phase);

    TouchCallback m_touchCallback;
    std::function<void(Widget*)> m_clickCallback;
    bool m_touchEnabled = false, m_propagate = true, m_pressed = false;
    unsigned m_listener = 0;
    RefPtr<Touch> m_touch;  // The one that it follows, also when a list has taken the press from it.
};

}  // namespace engine
