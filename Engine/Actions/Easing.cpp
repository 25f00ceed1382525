/*
 * Turns the share of time that has passed into the share of a change to show. The curves keep no
 * state and run through one helper that fixes both ends, so their formulas only deal with the
 * values in between.
 */
#include "Engine/Actions/Easing.h"

#include <cmath>

#include "Engine/Base/Geometry.h"

namespace engine::easing {

// The formulas miss 0 and 1 by a little, and an end at 0.999 adds up over many rounds.
template <class Curve>
static float between(float t, Curve curve) {
    return t <= 0 ? 0 : t >= 1 ? 1 : curve(t);
}

// A rate of 2 turns 0.5 into 0.25; powerOut turns it into about 0.71.
float powerIn(float t, float rate) {
    return between(t, [=](float t) { return std::pow(t, rate); });
}

float powerOut(float t, float rate) {
    return between(t, [=](float t) { return std::pow(t, 1 / rate); });
}

float sineIn(float t) {
    return between(t, [](float t) { return 1 - std::cos(Pi * t / 2); });
}

float sineOut(float t) {
    return between(t, [](float t) { return std::sin(Pi * t / 2); });
}

float sineInOut(float t) {
    return between(t, [](float t) { return (1 - std::cos(Pi * t)) / 2; });
}

float exponentialIn(float t) {
    return between(t, [](float t) { return std::exp2(10 * (t - 1)) - 0.001f; });
}

float exponentialOut(float t) {
    return between(t, [](float t) { return 1 - std::exp2(-10 * t); });
}

float backOut(float t) {
    constexpr float s = 1.70158f;
    // Overshoots on the way: 0.5 already gives about 1.09.
    return between(t, [](float t) {
        const float u = t - 1;
        return u * u * ((s + 1) * u + s) + 1;
    });
}

float elasticOut(float t, float period) {
    return between(
        t, [=](float t) { return std::exp2(-10 * t) * std::sin((t - period / 4) * 2 * Pi / period) + 1; });
}

float bounceOut(float t) {
    return between(t, [](float t) {
        constexpr struct {
            float end, middle, height;
        } Bounces[] = {
            {1.0f, 0, 0},
            {2.0f, 1.5f, 0.75f},
            {2.5f, 2.25f, 0.9375f},
            {HUGE_VALF, 2.625f, 0.984375f},
        };
        // The infinite last end stops the search. For t = 0.5, 1.375 selects the second arc, which
        // gives about 0.766.
        const auto* bounce = Bounces;
        while (t * 2.75f >= bounce->end) ++bounce;
        const float v = t - bounce->middle / 2.75f;
        return 7.5625f * v * v + bounce->height;
    });
}

}  // namespace engine::easing
