#pragma once

#include <string>

#include "Engine/Scene/Menu.h"

namespace game {

// A knob on a track for a value from 0 to 1. Takes its touches itself, so it needs no menu around it.
class Slider : public engine::MenuItem {
public:
    // From loaded frames; the second image is not used. The callback runs whenever the value changes.
    static Slider* create(const std::string& knobImage, const std::string& secondImage,
                          const std::string& trackImage, Callback callback);
    using engine::MenuItem::init;
    bool init(const std::string& knobImage, const std::string& trackImage, Callback callback);

    // Without the callback.
    void SetSliderPosition(float value);
    // As a drag to that x, in the slider's own space.
    void MoveSlider(float x);

    float m_value = 0;

private:
    bool IsOnSlider(engine::Touch* touch) const;
    float GetHalfRange() const;

    engine::Sprite* m_track = nullptr;
    engine::Sprite* m_knob = nullptr;
    float m_trackWidth = 0;
};

}  // namespace game
