#pragma once

namespace engine::easing {

// t is the share of the time, from 0 to 1. Every curve gives exactly 0 at 0 and exactly 1 at 1.
float powerIn(float t, float rate);
float powerOut(float t, float rate);
float sineIn(float t);
float sineOut(float t);
float sineInOut(float t);
float exponentialIn(float t);
float exponentialOut(float t);
float backOut(float t);
float elasticOut(float t, float period);
float bounceOut(float t);

}  // namespace engine::easing
