#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

namespace game {

// What the player has earned ends at the largest int and never turns over into the negative.
inline int LimitCount(int64_t value) {
    return int(std::clamp<int64_t>(value, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

inline int AddCounts(int a, int b) {
    return LimitCount(int64_t(a) + b);
}

// Cut toward zero.
inline int ToCount(float value) {
    // 2^31 itself is the first float that does not fit.
    if (value >= 2147483648.0f) return std::numeric_limits<int>::max();
    if (value < -2147483648.0f) return std::numeric_limits<int>::min();
    return value == value ? int(value) : 0;
}

}  // namespace game
