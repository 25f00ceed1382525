/*
 * Follows the fingers on the screen and reports swipes, taps and two-finger holds to the game
 * controller. A beginning touch adds an entry and sets the gesture by the number of fingers, moves
 * update the entry and may turn a single touch into a swipe, and the end of a touch removes it and
 * reports what remained of the gesture. Update has to run each frame, because the time it adds up
 * separates a tap from a longer touch.
 */
#include "Game/Core/Run/TouchController.h"

#include <cmath>

#include "Engine/Input/Touch.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

constexpr float SwipeDistance = 23;  // Design points, up or down.
constexpr float TapTime = 0.4f;      // Seconds; a longer touch is no tap.

TouchController* TouchController::GetInstance() {
    static TouchController instance;
    return &instance;
}

void TouchController::TouchesBegan(const std::vector<engine::Touch*>& touches) {
    if (!m_enabled) return;
    // Counted apart from the list, so that TouchesEnded notices ends without a beginning. If a
    // finger is still down at a Reset, lifting it brings the count to -1 and leads to another
    // Reset.
    m_touchCount += int(touches.size());
    for (engine::Touch* touch : touches) {
        m_touches.push_back({touch, touch->getLocation(), touch->getLocation(), touch->getId()});
    }
    if (m_touches.size() == 1) {
        m_gesture = Gesture::Single;
        m_holdTimer = 0;
    } else if (m_touches.size() > 1) {
        m_gesture = Gesture::Double;
        GameController::m_instance.DoubleTouchBegin();
    }
}

void TouchController::TouchesMoved(const std::vector<engine::Touch*>& touches) {
    if (!m_enabled) return;
    for (const engine::Touch* touch : touches) {
        for (TouchInfo& info : m_touches) {
            if (info.id == touch->getId()) info.current = touch->getLocation();
        }
    }
    if (m_touches.size() != 1) return;
    if (m_gesture == Gesture::Single) {
        engine::Vec2 start, end;
        float angle = 0;
        m_lastSwipe = GetSwipeType(m_touches.front(), start, end, angle);
        if (m_lastSwipe != SwipeState::None) {
            // One touch gives at most one swipe, and since the gesture is no longer Single,
            // lifting the finger is not taken for a tap either.
            m_gesture = Gesture::Swiped;
            GameController::m_instance.TouchSwipe(m_lastSwipe, start, end, angle);
        }
    }
    // The swipe may have ended the run, and with it all touches.
    if (!m_touches.empty()) GameController::m_instance.TouchMoved(m_touches.front().current);
}

void TouchController::TouchesEnded(const std::vector<engine::Touch*>& touches) {
    if (!m_enabled) return;
    m_touchCount -= int(touches.size());
    if (m_touchCount < 0) {
        Reset();
        return;
    }
    for (const engine::Touch* touch : touches) {
        std::erase_if(m_touches, [touch](const TouchInfo& info) { return info.id == touch->getId(); });
    }
    if (m_touches.empty()) {
        if (m_gesture == Gesture::Single && m_holdTimer < TapTime)
            GameController::m_instance.SingleTouchEnd({});
        if (m_gesture == Gesture::Double) GameController::m_instance.DoubleTouchEnd();
        m_gesture = Gesture::None;
    } else if (m_touches.size() == 1) {
        if (m_gesture == Gesture::Double) {
            GameController::m_instance.DoubleTouchEnd();
            // The way this finger went during the hold must not count as a swipe, so measuring
            // starts anew where it is now.
            m_touches.front().start = m_touches.front().current;
        }
        // The finger that is left can still swipe, but lifting it is no tap.
        m_gesture = Gesture::Single;
        m_holdTimer = TapTime;
    }
    m_lastSwipe = SwipeState::None;
}

void TouchController::TouchesCancelled(const std::vector<engine::Touch*>& touches) {
    TouchesEnded(touches);
}

void TouchController::Update(float dt) {
    if (m_gesture == Gesture::Single) m_holdTimer += dt;
}

// Ends the hold whatever the gesture was, and only after the own state has been cleared.
void TouchController::Reset() {
    m_gesture = Gesture::None;
    m_lastSwipe = SwipeState::None;
    m_touchCount = 0;
    m_holdTimer = 0;
    m_touches.clear();
    GameController::m_instance.DoubleTouchEnd();
}

SwipeState TouchController::GetSwipeType(const TouchInfo& touch, engine::Vec2& start, engine::Vec2& end,
                                         float& angle) const {
    start = touch.start;
    end = touch.current;
    const engine::Vec2 way = end - start;
    angle = engine::Vec2(1, 0).angleTo(way);
    // Only the vertical way counts, however far the finger went sideways. At a vertical scale of
    // 2, 46 is still no swipe and 47 is one. The start, end and angle are filled in either way.
    if (std::fabs(way.y) <= SwipeDistance * ScreenUtils::GetModeY()) return SwipeState::None;
    return way.y > 0 ? SwipeState::Up : SwipeState::Down;
}

}  // namespace game
