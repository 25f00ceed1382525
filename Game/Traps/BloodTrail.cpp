/*
 * Lays blood marks on a wheel, one after the other. Restart makes both angles equal, which tells
 * Update to place a first mark on the victim's side; after that, a count of degrees tells when the
 * next is due. Each mark moves the angle on by two teeth, and its distance from the start ends the
 * trail.
 */
#include "Game/Traps/BloodTrail.h"

#include <algorithm>
#include <cmath>

#include "Engine/Actions/Action.h"
#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Core/Utils/ArrayUtils.h"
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

BloodTrail::BloodTrail(const char* prefix) : m_bloodSprites(NumberedFrames(prefix, Frames)) {}

void BloodTrail::Update(float dt, engine::Sprite& wheel, const engine::Vec2& fromVictim) {
    // The limit is drawn anew in each call: after two marks the trail spans 110.72 degrees and may
    // end, after four it spans 221.44 and must.
    if (std::abs(m_bloodStartAngle - m_bloodAngle) >=
        float(RandomNumbers::Integer(ShortestTrail, LongestTrail)))
        return;
    if (m_bloodStartAngle == m_bloodAngle) {
        // 0 for a victim straight above, 180 for one below, on whichever side.
        const float side = ScreenUtils::radToDeg(std::atan2(std::abs(fromVictim.x), 0 - fromVictim.y));
        // Marks are children of the wheel, so its own rotation comes off. A side of 90 on a wheel
        // at 30 gives 60, which snaps to two teeth, 55.36.
        const float angle = side - std::fmod(wheel.getRotation(), 360.0f);
        m_bloodStartAngle = m_bloodAngle = std::round(angle / CogAngle) * CogAngle;
        AddMark(wheel);
    } else if (m_bloodTurn >= MarkAngle) {
        AddMark(wheel);
    }
    // At this speed the next mark is due after about 0.23 seconds.
    m_bloodTurn += TurnSpeed * dt;
}

void BloodTrail::AddMark(engine::Sprite& wheel) {
    if (engine::Sprite* mark = AddPicture(&wheel, ArrayUtils::GetRandom(m_bloodSprites))) {
        mark->setRotation(m_bloodAngle);
        mark->setPosition(mark->getContentSize().width / 2, mark->getContentSize().height / 2);
        mark->setFlippedX(wheel.isFlippedX());
        mark->setOpacity(0);
        mark->runAction(engine::fadeTo(FadeInTime, m_bloodOpacity));
    }
    // Moves on even without a picture, or Update would take the next call for a first mark again.
    m_bloodAngle -= MarkAngle;
    m_bloodTurn = 0;
    m_bloodOpacity = uint8_t(std::max(m_bloodOpacity - Fading, Faintest));
}

}  // namespace game
