/*
 * Checks the seeded random numbers and the array helper that draws from them. Each test seeds the
 * shared generator first, so its draws are the same on every run and don't depend on the tests
 * before it.
 */
#include <gtest/gtest.h>

#include <set>

#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/RandomNumbers.h"

namespace game {

TEST(RandomNumbers, IntegersStayBelowTheUpperBound) {
    RandomNumbers::Seed(1);
    std::set<int> drawn;
    for (int i = 0; i < 200; ++i) drawn.insert(RandomNumbers::Integer(1, 5));
    EXPECT_EQ(drawn, (std::set<int>{1, 2, 3, 4}));
    // An empty or reversed range gives the lower bound.
    EXPECT_EQ(RandomNumbers::Integer(5, 5), 5);
    EXPECT_EQ(RandomNumbers::Integer(0, -1), 0);
}

TEST(RandomNumbers, FloatsLieOnTheGridBetweenTheirBounds) {
    RandomNumbers::Seed(1);
    std::set<float> up, down;
    for (int i = 0; i < 200; ++i) {
        up.insert(RandomNumbers::Float(10, 10.0045f));
        down.insert(RandomNumbers::Float(1, 0.9975f));
    }
    // The grid has steps of 0.001 from the first bound, and the last whole step is left out:
    // 0.0045 holds four steps, which gives offsets 0 to 3. Downwards, 0.0025 holds two steps,
    // which gives 1 and 0.999.
    EXPECT_EQ(up, (std::set<float>{10, 10.001f, 10.002f, 10.003f}));
    EXPECT_EQ(down, (std::set<float>{0.999f, 1}));
    EXPECT_EQ(RandomNumbers::Float(-1, -1), -1);
    EXPECT_EQ(RandomNumbers::Float(2, 2.0004f), 2);
}

TEST(RandomNumbers, OneSeedGivesOneRun) {
    auto draw = [](uint32_t seed) {
        RandomNumbers::Seed(seed);
        std::vector<float> values;
        for (int i = 0; i < 20; ++i) {
            values.push_back(float(RandomNumbers::Integer(0, 1000)));
            values.push_back(RandomNumbers::Float(0, 1));
        }
        return values;
    };
    EXPECT_EQ(draw(7), draw(7));
    EXPECT_NE(draw(7), draw(8));
}

TEST(ArrayUtils, RemovedElementsComeWithTheSameChance) {
    RandomNumbers::Seed(1);
    int first[3] = {};
    for (int i = 0; i < 3000; ++i) {
        std::vector<int> items = ArrayUtils::FillVector<int>({0, 1, 2});
        const int drawn = ArrayUtils::GetRandomWithRemove(items);
        ++first[drawn];
        // The rest keeps its order: drawing 1 leaves {0, 2}.
        EXPECT_EQ(items, (std::vector<int>{drawn == 0 ? 1 : 0, drawn == 2 ? 1 : 2}));
    }
    for (int count : first) EXPECT_NEAR(count, 1000, 150);

    std::vector<int> none;
    // What is thrown is a plain string, so a handler for std::exception would miss it.
    EXPECT_THROW(ArrayUtils::GetRandomWithRemove(none), const char*);
}

}  // namespace game
