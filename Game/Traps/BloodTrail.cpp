#include "Game/Traps/BloodTrail.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "Engine/Actions/Action.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Traps/TrapPictures.h"

namespace game {

constexpr float CogAngle = 27.68f;  // From one of a saw's 13 teeth to the next.
constexpr float MarkAngle = 2 * CogAngle;
constexpr float TurnSpeed = 240;                       // Degrees a second.
constexpr int ShortestTrail = 90, LongestTrail = 200;  // Degrees.
constexpr int Frames = 4, Fading = 10, Faintest = 5;
constexpr float FadeInTime = 0.1f;

void BloodTrail::Update(float dt, engine::Sprite& wheel, const engine::Vec2& fromVictim) {
    if (std::abs(m_startAngle - m_nextAngle) >= float(RandomNumbers::Integer(ShortestTrail, LongestTrail)))
        return;
    if (m_startAngle == m_nextAngle) {
        // 0 for a victim straight above, 180 for one below, on whichever side.
        const float side = ScreenUtils::radToDeg(std::atan2(std::abs(fromVictim.x), 0 - fromVictim.y));
        const float angle = side - std::fmod(wheel.getRotation(), 360.0f);
        m_startAngle = m_nextAngle = std::round(angle / CogAngle) * CogAngle;
        AddMark(wheel);
    } else if (m_turn >= MarkAngle) {
        AddMark(wheel);
    }
    m_turn += TurnSpeed * dt;
}

void BloodTrail::AddMark(engine::Sprite& wheel) {
    const std::string number = std::to_string(1 + RandomNumbers::Integer(0, Frames));
    if (engine::Sprite* mark = AddPicture(&wheel, m_prefix + ("0" + number) + ".png")) {
        mark->setRotation(m_nextAngle);
        mark->setPosition(mark->getContentSize().width / 2, mark->getContentSize().height / 2);
        mark->setFlippedX(wheel.isFlippedX());
        mark->setOpacity(0);
        mark->runAction(engine::fadeTo(FadeInTime, m_opacity));
    }
    m_nextAngle -= MarkAngle;
    m_turn = 0;
    m_opacity = uint8_t(std::max(m_opacity - Fading, Faintest));
}

}  // namespace game
