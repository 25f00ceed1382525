#pragma once

#include <cstring>

#include "Engine/Base/Geometry.h"

namespace engine {

// Two floats that are moved and calculated together. Visits and sprites use them, since drawing thousands of
// nodes is mostly the placing of their corners. What one writes as a pair the other must read as a pair:
// halves that meet only in memory cost more than the whole calculation.
using Pair = float __attribute__((vector_size(8)));

// From a float and the one that follows it in memory.
inline Pair toPair(const float& first) {
    Pair pair;
    std::memcpy(&pair, &first, sizeof pair);
    return pair;
}

inline void store(const Pair& pair, float& first) {
    std::memcpy(&first, &pair, sizeof pair);
}

// The same as outer * inner.
inline void combine(const Transform& outer, const Transform& inner, Transform& result) {
    const Pair right = toPair(outer.a), up = toPair(outer.c);
    store(right * inner.a + up * inner.b, result.a);
    store(right * inner.c + up * inner.d, result.c);
    store(right * inner.tx + up * inner.ty + toPair(outer.tx), result.tx);
}

}  // namespace engine
