/*
 * Moves the game's time scale towards a target at a steady rate and passes it to the director on
 * each update. Change takes effect at once, while ChangeAfter stores a change whose delay runs
 * down only when no other is under way. During the menu hold the director gets normal speed, but
 * the stored scale keeps moving.
 */
#include "Game/Core/Run/TimeControlller.h"

#include <cmath>

#include "Engine/App/Director.h"

namespace game {

// Scales closer than this count as equal.
constexpr double ScaleTolerance = 0.05;

TimeControlller* TimeControlller::m_instance = new TimeControlller;

void TimeControlller::update(float dt) {
    m_lastFrameTime = dt;
    if (m_rate != 0) {
        m_scale += m_rate * dt;
        // Frame steps rarely land exactly on the target, so coming close ends the change.
        if (std::fabs(double(m_scale) - double(m_targetScale)) < ScaleTolerance) {
            m_scale = m_targetScale;
            m_rate = 0;
        }
    } else if (m_delayLeft > 0) {
        m_delayLeft -= dt;
        if (m_delayLeft <= 0) {
            Change(m_scheduledTarget, m_scheduledDuration);
            m_delayLeft = 0;
        }
    }
    engine::Director::getInstance().setTimeScale(m_menuHold ? NormalTime : m_scale);
}

void TimeControlller::Change(float target, float duration) {
    m_rate = 0;
    m_targetScale = target;
    if (duration > 0) {
        // From 0.95 to 0.5 in half a second gives -0.9 per second.
        m_rate = (target - m_scale) / duration;
    } else {
        m_scale = target;
    }
}

void TimeControlller::ChangeAfter(float delay, float target, float duration) {
    m_scheduledDelay = m_delayLeft = delay;
    m_scheduledTarget = target;
    m_scheduledDuration = duration;
}

bool TimeControlller::IsNormal() const {
    return std::fabs(double(m_scale) - double(NormalTime)) < ScaleTolerance;
}

void TimeControlller::Reset() {
    m_rate = 0;
    m_scale = m_targetScale = NormalTime;
    m_menuHold = false;
}

}  // namespace game
