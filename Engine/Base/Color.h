/*
 * Plain colour values, as bytes or as floats, that start as opaque white and compare channel by
 * channel.
 */
#pragma once

#include <cstdint>

namespace engine {

// Colour channels as bytes.
struct Color3B {
    uint8_t r = 255, g = 255, b = 255;
    constexpr bool operator==(const Color3B&) const = default;

    // Only declared here, because the type is still incomplete within its own body.
    static const Color3B White, Black;
};
inline constexpr Color3B Color3B::White{255, 255, 255};
inline constexpr Color3B Color3B::Black{0, 0, 0};

struct Color4B {
    uint8_t r = 255, g = 255, b = 255, a = 255;
    constexpr bool operator==(const Color4B&) const = default;
};

// Colour channels from 0 to 1.
struct Color4F {
    float r = 1, g = 1, b = 1, a = 1;
    constexpr bool operator==(const Color4F&) const = default;
};

}  // namespace engine
