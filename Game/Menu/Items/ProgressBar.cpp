/*
 * Turns a value between m_min and m_max into a percentage and shows it with a progress timer, made
 * by init, or a stretched sprite, made by initFast; Show serves whichever exists. With a rate of 0
 * SetValue shows the result at once. Otherwise it stores a target, and update moves m_current
 * towards it until it arrives and unschedules itself.
 */
#include "Game/Menu/Items/ProgressBar.h"

#include <algorithm>
#include <cmath>

#include "Engine/Base/Log.h"
#include "Engine/Scene/ProgressTimer.h"
#include "Game/Menu/Items/SpriteUtils.h"

namespace game {

using engine::ProgressTimer;
using engine::Size;
using engine::Vec2;

static Vec2 GetMiddle(const engine::Node* node) {
    const Size size = node->getContentSize();
    return {size.width / 2, size.height / 2};
}

ProgressBar::ProgressBar(float max) : m_max(max) {}

ProgressBar* ProgressBar::create(float max, const std::string& frameImage, const std::string& fillImage,
                                 bool frameOnTop) {
    auto* bar = new ProgressBar(max);
    bar->init(frameImage, fillImage, frameOnTop);
    bar->releaseLater();
    return bar;
}

void ProgressBar::AddFrame(const std::string& image, int z) {
    if (image.empty()) return;
    m_frame = SpriteUtils::CreateSprite(image);
    m_frame->setPosition(GetMiddle(m_frame));
    addChild(m_frame, z);
}

void ProgressBar::SetUp(engine::Node* fill) {
    addChild(fill, 1);
    setContentSize((m_frame ? m_frame : fill)->getContentSize());
    setAnchorPoint({0.5f, 0.5f});
    SetValue(0);
    setCascadeOpacity(true);
}

bool ProgressBar::init(const std::string& frameImage, const std::string& fillImage, bool frameOnTop) {
    if (!Node::init()) return false;
    // SetUp adds the fill at 1, so 2 puts the frame above it and 0 below.
    AddFrame(frameImage, frameOnTop ? 2 : 0);
    m_timer = ProgressTimer::create(SpriteUtils::CreateSprite(fillImage));
    m_timer->setType(ProgressTimer::Type::Bar);
    const Size size = m_timer->getContentSize();
    // A fill wider than high grows from its left edge; any other, also a square one, grows
    // upwards.
    const bool isHorizontal = size.width > size.height;
    m_timer->setMidpoint(isHorizontal ? Vec2(0, 0.5f) : Vec2(0.5f, 0));
    m_timer->setBarChangeRate(isHorizontal ? Vec2(1, 0) : Vec2(0, 1));
    m_timer->setPosition(GetMiddle(m_frame ? m_frame : static_cast<engine::Node*>(m_timer)));
    SetUp(m_timer);
    return true;
}

bool ProgressBar::initFast(const std::string& frameImage, const std::string& fillImage) {
    if (!Node::init()) return false;
    AddFrame(frameImage, 0);
    m_fill = SpriteUtils::CreateSprite(fillImage);
    m_fill->setPosition(GetMiddle(m_fill));
    SetUp(m_fill);
    return true;
}

void ProgressBar::SetRadial() {
    if (!m_timer) {
        engine::logAssertion("SetRadial", "The bar has no timer");
        return;
    }
    m_timer->setType(ProgressTimer::Type::Radial);
    m_timer->setMidpoint({0.5f, 0.5f});
}

void ProgressBar::SetValue(float value) {
    // The last check also keeps the division below from a range of 0. With limits of 0 and 200, a
    // value of 50 gives 25 percent.
    if (value < m_min || value > m_max || m_max <= m_min) return;
    const float percentage = (value - m_min) / (m_max - m_min) * 100;
    if (m_rate == 0) {
        Show(percentage);
        // Values below 0 get here only once m_min is negative; they turn the timer by half a turn.
        if (m_timer) m_timer->setRotation(value < 0 ? 180 : 0);
        return;
    }
    m_target = percentage;
    scheduleUpdate();
}

void ProgressBar::update(float dt) {
    Node::update(dt);
    // Characters update the bars above them by hand, also those that jump.
    if (m_rate == 0) return;
    const float distance = m_target - m_current;
    if (std::abs(distance) > 0.5f) {
        // At least one point a frame: a rate of 30 at 60 frames a second would give 0.5 and is
        // raised to 1.
        m_current += std::copysign(std::max(m_rate * dt, 1.0f), distance);
    } else {
        m_current = m_target;
        unscheduleUpdate();
    }
    Show(m_current);
}

void ProgressBar::Show(float percentage) {
    if (m_timer) m_timer->setPercentage(std::abs(percentage));
    if (!m_fill) return;
    const float share = percentage / 100;
    m_fill->setScaleX(share);
    // The scale works about the middle, so the sprite is moved to hold its left edge at 0. At 25
    // percent, a fill 200 wide is centred on 25 and covers 0 to 50.
    m_fill->setPositionX(share * m_fill->getContentSize().width / 2);
}

}  // namespace game
