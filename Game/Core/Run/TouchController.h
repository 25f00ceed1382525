#pragma once

#include <vector>

#include "Engine/Base/Geometry.h"

namespace engine {
class Touch;
}

namespace game {

// Wants the touches as they come.
class ITouchListener {
public:
    virtual ~ITouchListener() = default;
    virtual void OnTouchesBegan(const std::vector<engine::Touch*>& touches) = 0;
    virtual void OnTouchesMoved(const std::vector<engine::Touch*>& touches) = 0;
    virtual void OnTouchesEnded(const std::vector<engine::Touch*>& touches) = 0;
    virtual void OnTouchesCancelled(const std::vector<engine::Touch*>& touches) = 0;
};

enum class SwipeState { None = 0, Up = 3, Down = 4 };

// Turns the touches of a run into gestures for the game controller: a vertical swipe, a tap, a two-finger
// hold, the movement of a single finger.
class TouchController {
public:
    struct TouchInfo {
        engine::Touch* touch = nullptr;
        engine::Vec2 start;  // Where the gesture is measured from.
        engine::Vec2 current;
        int id = 0;
    };

    static TouchController* GetInstance();

    void TouchesBegan(const std::vector<engine::Touch*>& touches);
    void TouchesMoved(const std::vector<engine::Touch*>& touches);
    void TouchesEnded(const std::vector<engine::Touch*>& touches);
    void TouchesCancelled(const std::vector<engine::Touch*>& touches);
    void Update(float dt);
    // Forgets all fingers and ends a hold.
    void Reset();
    SwipeState GetSwipeType(const TouchInfo& touch, engine::Vec2& start, engine::Vec2& end,
                            float& angle) const;

    // Off while the on-screen buttons control the hero.
    void SetEnabled(bool enabled) { m_enabled = enabled; }
    bool IsEnabled() const { return m_enabled; }

private:
    enum class Gesture { None, Single, Double, Swiped };

    float m_holdTimer = 0;
    bool m_enabled = true;
    int m_touchCount = 0;
    std::vector<TouchInfo> m_touches;
    Gesture m_gesture = Gesture::None;
    SwipeState m_lastSwipe = SwipeState::None;
};

}  // namespace game
