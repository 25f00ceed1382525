/*
 * Checks how points and colours are read from text, with missing or malformed parts among the
 * inputs.
 */
#include <gtest/gtest.h>

#include "Game/Core/Utils/ValueUtils.h"

namespace game {

TEST(PointUtils, ReadsWhatStandsBetweenTheBraces) {
    const struct {
        const char* text;
        engine::Vec2 point;
    } cases[] = {
        {"{12.5,-3}", {12.5f, -3}}, {"{10,20}", {10, 20}}, {"{5,}", {5, 0}}, {"", {0, 0}}, {",", {0, 0}}};
    for (const auto& c : cases) EXPECT_EQ(PointUtils::FromString(c.text), c.point) << c.text;
    // Without a comma there is no pair to read, whereas the empty text above counts as the origin.
    EXPECT_THROW(PointUtils::FromString("12"), const char*);
}

TEST(Color3BUtils, ReadsThreeChannels) {
    // A channel that is no number becomes 0, one above 255 wraps (300 - 256 = 44), and a fourth is
    // ignored.
    const struct {
        const char* text;
        engine::Color3B color;
    } cases[] = {
        {"255,128,0", {255, 128, 0}}, {"255,x,7", {255, 0, 7}}, {"300,0,0,9", {44, 0, 0}}, {"", {0, 0, 0}}};
    for (const auto& c : cases) EXPECT_EQ(Color3BUtils::FromString(c.text), c.color) << c.text;
}

}  // namespace game
