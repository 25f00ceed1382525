#pragma once

#include "Engine/Base/Geometry.h"

namespace game {

// Tells a tap on something on the map from a drag that began on it.
class Tap {
public:
    void Press(const engine::Vec2& location) {
        m_tapPos = location;
        m_tapTime = 0;
    }
    void Update(float dt) { m_tapTime += dt; }
    // True when a release there and now is quick and near enough.
    bool EndsAt(const engine::Vec2& location) const {
        return m_tapTime < LongestTime && (location - m_tapPos).lengthSquared() < LongestWay * LongestWay;
    }

private:
    static constexpr float LongestTime = 0.2f;  // seconds
    static constexpr float LongestWay = 10;     // points

    engine::Vec2 m_tapPos;
    float m_tapTime = 0;
};

}  // namespace game
