#pragma once

#include <cstdint>
#include <vector>

namespace game {

// Every random choice of the game is drawn here. Each process start gives fresh values,
// unless a test or a tool asks for a repeatable run with Seed.
class RandomNumbers {
public:
    // A value in [min, max): max itself never comes out, except when it equals min.
    static int Integer(int min, int max);

    // A value on a grid of 0.001 from min towards max, max excluded. The bounds may be reversed;
    // bounds that are closer than 0.001 give min.
    static float Float(float min, float max);

    // So many different values of [min, max) in random order. Zeros fill up what the range does not give.
    static std::vector<int> Integers(int count, int min, int max);

    // From here on the same calls give the same values again.
    static void Seed(uint32_t seed);
};

}  // namespace game
