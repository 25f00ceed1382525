/*
 * Draws the random values from two Mersenne Twister generators, one for integers and one for
 * floats. Each is created on first use and seeded from the system; Seed sets both to a known
 * state. Integers shuffles with Integer, so it advances the integer generator as well.
 */
#include "Game/Core/Utils/RandomNumbers.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <utility>

namespace game {

namespace {

std::mt19937 MakeGenerator() {
    std::random_device device("/dev/urandom");
    return std::mt19937(device());
}

// Integers and floats have a generator each, so that drawing one kind does not shift the other.
std::mt19937& IntegerGenerator() {
    static std::mt19937 generator = MakeGenerator();
    return generator;
}

std::mt19937& FloatGenerator() {
    static std::mt19937 generator = MakeGenerator();
    return generator;
}

}  // namespace

int RandomNumbers::Integer(int min, int max) {
    // An empty or reversed range gives min without advancing the generator.
    if (max <= min) return min;
    // The span is taken in 64 bits because max - min can exceed an int. For [-2, 3) it is 5, and a
    // draw of 13 gives -2 + 3 = 1.
    return int(min + int64_t(IntegerGenerator()() % (int64_t(max) - min)));
}

float RandomNumbers::Float(float min, float max) {
    int steps = int(std::abs(max - min) * 1000);
    if (steps == 0) return min;
    float offset = float(FloatGenerator()() % uint32_t(steps)) / 1000;
    // With reversed bounds the offset counts down: from 2 to 1, 0.25 gives 1.75.
    return max > min ? offset + min : min - offset;
}

std::vector<int> RandomNumbers::Integers(int count, int min, int max) {
    std::vector<int> values;
    for (int value = min; value < max; ++value) values.push_back(value);
    // Swaps a random value of the unfixed rest into each place, so none repeats. The whole range
    // is built first, whatever the count.
    for (int i = 0; i + 1 < int(values.size()); ++i)
        std::swap(values[i], values[Integer(i, int(values.size()))]);
    values.resize(std::max(count, 0));
    return values;
}

void RandomNumbers::Seed(uint32_t seed) {
    IntegerGenerator().seed(seed);
    FloatGenerator().seed(seed);
}

}  // namespace game
