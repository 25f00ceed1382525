/*
 * Moves itself with one finger, lets a quick stroke glide on, runs timed scrolls and springs back
 * to between 0 and m_bounds. The touch handlers move the node and record the stroke; update then
 * does the scroll, the glide and the spring in that order and advances the clocks. m_touchId names
 * the finger that is followed, with 0 for none. The spring rests while that finger is down or a
 * glide lasts.
 */
#include "Game/Menu/Items/TouchMoveNode.h"

#include <algorithm>
#include <cmath>

#include "Engine/Input/Touch.h"

namespace game {

using engine::Touch;
using engine::Vec2;

constexpr float FlingTime = 0.3f;      // A stroke of less than these seconds glides on.
constexpr float SlowestStroke = 60;    // Points a second, upwards or downwards.
constexpr float FlingShare = 0.1f;     // Its length that becomes the step for each frame.
constexpr float OutwardStep = 0.05f;   // Share of a finger's step that counts past the bounds.
constexpr float Glide = 0.93f;         // Share of the step that is left a frame later,
constexpr float OutwardGlide = 0.55f;  // and past the bounds.
constexpr float SlowestStep = 0.1f;
constexpr float SpringRate = 5;  // Share of the way back, a second.

bool TouchMoveNode::init() {
    if (!Layer::init()) return false;
    setTouchEnabled(true);
    return true;
}

void TouchMoveNode::onEnter() {
    Layer::onEnter();
    scheduleUpdate();
}

void TouchMoveNode::onLeave() {
    unscheduleUpdate();
    Layer::onLeave();
}

void TouchMoveNode::ScrollTo(const Vec2& target, float duration) {
    // A scroll under way is not replaced: the new target is dropped.
    if (m_scrolling) return;
    m_scrolling = true;
    m_scrollStart = getPosition();
    m_scrollTarget = target;
    m_scrollDuration = duration;
    m_scrollElapsed = 0;
}

void TouchMoveNode::Stop() {
    m_touching = m_inertia = false;
    m_velocity = {};
    m_touchId = 0;
}

// Only the first finger of each event counts.
Touch* TouchMoveNode::FindTracked(const std::vector<Touch*>& touches) const {
    // The list must hold at least one touch.
    Touch* touch = touches.front();
    return m_enabled && m_touchId != 0 && touch->getId() == m_touchId ? touch : nullptr;
}

void TouchMoveNode::onTouchesBegan(const std::vector<Touch*>& touches) {
    if (!m_enabled) return;
    if (m_touchId == 0) {
        m_touchAnchor = m_lastTouch = touches.front()->getLocation();
        m_strokeTime = m_restTime = 0;
        m_touching = true;
        m_inertia = false;
        m_touchId = touches.front()->getId();
    }
    // A second finger does not take over the drag, but it too ends a scroll.
    m_scrolling = false;
}

void TouchMoveNode::onTouchesMoved(const std::vector<Touch*>& touches) {
    const Touch* touch = FindTracked(touches);
    if (!touch) return;
    const Vec2 location = touch->getLocation();
    const Vec2 step = location - m_lastTouch;
    m_lastTouch = location;
    // After 0.1 seconds without a move, a vertical step under 6 points starts the stroke afresh,
    // so the time and length for a glide count from here.
    if (std::abs(step.y) < SlowestStroke * m_restTime) {  // The stroke pauses.
        m_touchAnchor = location;
        m_strokeTime = 0;
    }
    m_restTime = 0;
    setPosition(getPosition() + DampOutward(step));
}

void TouchMoveNode::onTouchesEnded(const std::vector<Touch*>& touches) {
    const Touch* touch = FindTracked(touches);
    if (!touch) return;
    m_touching = m_inertia = false;
    if (m_strokeTime < FlingTime) {
        // A stroke of 80 points within the time limit gives 8 points a frame.
        m_velocity = DampOutward((touch->getLocation() - m_touchAnchor) * FlingShare);
        m_inertia = true;
    }
    m_touchId = 0;
}

void TouchMoveNode::onTouchesCancelled(const std::vector<Touch*>& touches) {
    if (std::any_of(touches.begin(), touches.end(),
                    [&](const Touch* touch) { return touch->getId() == m_touchId; })) {
        Stop();
    }
}

Vec2 TouchMoveNode::DampOutward(Vec2 step) const {
    const Vec2 place = getPosition();
    // Judged by the place before the step, each axis for itself: at y = 0 a step of -20 becomes
    // -1, while one back inwards counts in full.
    if ((place.y <= 0 && step.y < 0) || (place.y > m_bounds.height && step.y > 0)) step.y *= OutwardStep;
    if ((place.x <= 0 && step.x < 0) || (place.x > m_bounds.width && step.x > 0)) step.x *= OutwardStep;
    return step;
}

void TouchMoveNode::update(float dt) {
    Layer::update(dt);
    if (m_scrolling) {
        // A duration of 0 goes straight to the target. The sine slows the end: half the time
        // covers about 0.71 of the way.
        const float share = m_scrollDuration > 0 ? m_scrollElapsed / m_scrollDuration : 1;
        setPosition(m_scrollStart.lerp(m_scrollTarget, std::sin(std::min(share, 1.0f) * engine::Pi / 2)));
        m_scrollElapsed += dt;
        if (share >= 0.99f) m_scrolling = false;
    }

    if (m_inertia) {
        const Vec2 place = getPosition() + m_velocity * (dt * 60);
        setPosition(place);
        const bool isOutward =
            (place.y < 0 && m_velocity.y < 0) || (place.y > m_bounds.height && m_velocity.y > 0) ||
            (place.x < 0 && m_velocity.x < 0) || (place.x > m_bounds.width && m_velocity.x > 0);
        // The velocity is a step at 60 frames a second, and the power makes other rates decay
        // alike: at 30 frames, 8 becomes 8 * 0.93 * 0.93, about 6.92.
        m_velocity *= std::pow(isOutward ? OutwardGlide : Glide, dt * 60);
        // The vertical step alone decides when the glide ends.
        m_inertia = std::abs(m_velocity.y) >= SlowestStep;
    }

    if (!m_touching && !m_inertia) {
        const Vec2 place = getPosition();
        // The inner max keeps the range valid for clamp when m_bounds is negative.
        const Vec2 inside(std::clamp(place.x, 0.0f, std::max(0.0f, m_bounds.width)),
                          std::clamp(place.y, 0.0f, std::max(0.0f, m_bounds.height)));
        // At a dt of 0.02, 40 points outside shrink by a tenth to 36. The min keeps a dt above 0.2
        // from overshooting.
        if (place != inside) setPosition(place.lerp(inside, std::min(SpringRate * dt, 1.0f)));
    }
    m_strokeTime += dt;
    m_restTime += dt;
}

}  // namespace game
