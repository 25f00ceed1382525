/*
 * Follows one finger from press to release. onTouchesBegan notes the touch and its place; the
 * press is reported at once when m_delay is 0, otherwise by update after the delay. Until then a
 * finger that slides too far drops it, and a release is reported only if its press was. m_pressed,
 * m_fired and m_touch hold this state between the calls.
 */
#include "Game/Menu/Items/TouchArea.h"

#include <algorithm>

#include "Engine/Scene/Sprite.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Menu/Items/SpriteUtils.h"

namespace game {

using engine::Touch;
using engine::Vec2;

// A finger that slides so far before its press is reported did not mean the area. Squared points.
constexpr float AbandonDistanceSquared = 300;

TouchArea::TouchArea(const std::string& normalImage, const std::string& pressedImage) {
    m_normalImage = SpriteUtils::CreateSprite(normalImage);
    m_pressedImage = SpriteUtils::CreateSprite(pressedImage);
    addChild(m_normalImage);
    addChild(m_pressedImage);
    UpdateRect(m_normalImage->getContentSize());
}

TouchArea::TouchArea(const engine::Size& size) {
    ScreenUtils::SetupResolution();
    UpdateRect(size.width == 0 ? ScreenUtils::m_winSize : size);
}

TouchArea* TouchArea::create(const engine::Size& size) {
    auto* area = new TouchArea(size);
    area->init();
    area->releaseLater();
    return area;
}

bool TouchArea::init() {
    if (!Layer::init()) return false;
    setTouchEnabled(true);
    setCascadeOpacity(true);
    UpdateUI();
    scheduleUpdate();
    return true;
}

void TouchArea::UpdateRect(const engine::Size& size) {
    m_rect = {-size.width / 2, -size.height / 2, size.width, size.height};
}

void TouchArea::UpdateUI() {
    if (m_normalImage) m_normalImage->setVisible(!m_pressed);
    if (m_pressedImage) m_pressedImage->setVisible(m_pressed);
}

void TouchArea::Reset() {
    m_pressed = m_fired = false;
    m_touch = nullptr;
    UpdateUI();
}

void TouchArea::Fire() {
    // Set before the handlers run, so that IsTouched is true for them and a Reset they make is not
    // undone.
    m_fired = true;
    m_onTouchDown.Raise(this, TouchEventArgs(m_pressLocation));
}

void TouchArea::update(float dt) {
    Layer::update(dt);
    // The time is compared before dt is added: a delay of 0.25 with frames of 0.125 fires on the
    // fourth update, at 0.375.
    if (m_pressed && !m_fired && m_delay < m_heldTime) Fire();
    m_heldTime += dt;
}

bool TouchArea::IsTracked(const std::vector<Touch*>& touches) const {
    return m_touch && std::find(touches.begin(), touches.end(), m_touch) != touches.end();
}

void TouchArea::onTouchesBegan(const std::vector<Touch*>& touches) {
    // After an abandoned press m_touch is still set but m_pressed is false, so a new finger may
    // take over.
    if (!m_enabled || !isVisible() || touches.size() != 1 || (m_touch && m_pressed)) return;
    Touch* touch = touches.front();
    if (!m_rect.containsPoint(touch->getLocationIn(this))) return;
    m_touch = touch;
    m_pressLocation = touch->getLocation();
    m_pressed = true;
    m_fired = false;
    m_heldTime = 0;
    UpdateUI();
    if (m_delay == 0) Fire();
}

void TouchArea::onTouchesMoved(const std::vector<Touch*>& touches) {
    if (!m_enabled || !isVisible() || !m_pressed || m_fired || !IsTracked(touches)) return;
    // 12 points across and 13 up make 313 and drop the press; 10 and 14 make 296 and keep it.
    if ((m_touch->getLocation() - m_pressLocation).lengthSquared() <= AbandonDistanceSquared) return;
    m_pressed = false;
    UpdateUI();
}

void TouchArea::onTouchesEnded(const std::vector<Touch*>& touches) {
    if (!IsTracked(touches)) return;
    // The local reference keeps the touch alive for the handlers once m_touch is cleared.
    const engine::RefPtr<Touch> touch = std::exchange(m_touch, nullptr);
    if (!m_enabled || !m_pressed) return;
    // m_pressed falls only after this, so the handlers still find IsTouched true.
    if (m_fired) m_onTouchUp.Raise(this, TouchEventArgs(touch->getLocation()));
    m_pressed = false;
    UpdateUI();
}

void TouchArea::onTouchesCancelled(const std::vector<Touch*>& touches) {
    if (IsTracked(touches)) Reset();
}

}  // namespace game
