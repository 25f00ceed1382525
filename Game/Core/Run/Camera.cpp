/*
 * Lays a sine wave over the camera's height while a shake runs, whatever else moves the node
 * meanwhile.
 */
#include "Game/Core/Run/Camera.h"

#include <cmath>

#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

constexpr float ShakeSpeed = 100;     // Radians per second.
constexpr float ShakeDistance = 800;  // Design points; what lies farther ahead is not felt.

Camera* Camera::create() {
    return engine::make<Camera>();
}

void Camera::Update(float dt) {
    if (!m_shaking) return;
    if (m_elapsed < m_duration) {
        const float offset = std::sin(m_elapsed * ShakeSpeed) * m_amplitude;
        // Takes the previous offset back before the new one goes in, so offsets do not pile up:
        // from 5 to 3, y changes by 2.
        setPositionY(getPositionY() + m_lastOffset - offset);
        m_lastOffset = offset;
    } else {
        m_shaking = false;
    }
    m_elapsed += dt;
}

void Camera::ShakeCamera(float duration, const engine::Vec2& source, float amplitude) {
    const float reach = ScreenUtils::GetModeX() * ShakeDistance;
    if (getPositionX() > source.x || source.x > getPositionX() + reach) return;
    m_duration = duration;
    m_amplitude = amplitude;
    m_elapsed = 0;
    m_shaking = true;
}

}  // namespace game
