/*
 * Turns a finger's place on a track into a value from 0 to 1 and back. Both directions use
 * GetHalfRange, with x = 0 in the middle of the track. A touch is taken when it lands on a visible
 * child while the item is enabled, and its moves then count even off the track.
 */
#include "Game/Menu/Items/Slider.h"

#include <algorithm>

#include "Engine/App/Director.h"
#include "Engine/Input/InputDispatcher.h"
#include "Engine/Input/Touch.h"
#include "Game/Menu/Items/SpriteUtils.h"

namespace game {

using engine::Node;
using engine::Touch;

Slider* Slider::create(const std::string& knobImage, const std::string& /*secondImage*/,
                       const std::string& trackImage, Callback callback) {
    return engine::make<Slider>(knobImage, trackImage, std::move(callback));
}

bool Slider::init(const std::string& knobImage, const std::string& trackImage, Callback callback) {
    if (!MenuItem::init(std::move(callback))) return false;
    m_track = SpriteUtils::CreateSprite(trackImage);
    m_knob = SpriteUtils::CreateSprite(knobImage);
    addChild(m_track);
    addChild(m_knob);
    m_trackWidth = m_track->getContentSize().width;
    setCascadeOpacity(true);
    SetSliderPosition(0);

    const auto move = [this](Touch* touch) { MoveSlider(touch->getLocationIn(this).x); };
    engine::Director::getInstance().getInputDispatcher().add(
        this, engine::OneTouchListener{[this](Touch* touch) { return isEnabled() && IsOnSlider(touch); },
                                       move, move, nullptr});
    return true;
}

bool Slider::IsOnSlider(Touch* touch) const {
    return std::any_of(getChildren().begin(), getChildren().end(), [&](const Node* child) {
        return engine::isVisibleThroughout(child) && engine::isInside(child, touch->getLocation());
    });
}

// How far the middle of the knob gets from the middle of the track.
float Slider::GetHalfRange() const {
    return (m_trackWidth - m_knob->getContentSize().width * m_knob->getScale()) / 2;
}

void Slider::SetSliderPosition(float value) {
    m_value = value;
    const float half = std::max(0.0f, GetHalfRange());
    // With a track of 200 and a knob of 40, half is 80, and 0.25 lands at 0.25 * 160 - 80 = -40.
    // m_value keeps what was passed, even outside 0 to 1.
    m_knob->setPositionX(std::clamp(value * 2 * half - half, -half, half));
}

void Slider::MoveSlider(float x) {
    const float half = GetHalfRange();
    if (half <= 0) return;
    x = std::clamp(x, -half, half);
    m_knob->setPositionX(x);
    const float value = (half + x) / (2 * half);
    // The new value is stored before the callback runs, so the callback can read it. A drag held
    // at an end reports nothing more.
    if (std::exchange(m_value, value) != value) activate();
}

}  // namespace game
