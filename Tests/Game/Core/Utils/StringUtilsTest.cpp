/*
 * Checks the text helpers: numbers, times and plurals as shown to players, placeholders, paths,
 * splitting, word wrap and reading numbers back. Most tests run a table of inputs and expected
 * texts through one function. The tables lean on edge cases such as empty text, missing delimiters
 * and malformed patterns, since callers see exactly these results.
 */
#include <gtest/gtest.h>

#include "Game/Core/Utils/StringUtils.h"

namespace game {

using Texts = std::vector<std::string>;

TEST(StringUtils, NumbersAsPlayersReadThem) {
    EXPECT_EQ(StringUtils::FormatInteger(7, 2), "07");
    EXPECT_EQ(StringUtils::FormatInteger(123, 2), "123");
    // The sign counts towards the width and the zeros go in front of it: "-5" has two characters,
    // so one zero is added.
    EXPECT_EQ(StringUtils::FormatInteger(-5, 3), "0-5");

    // Digits are cut off, not rounded. A fraction shows no more digits than it has, so 2.5 with
    // two decimals stays "2.5", while a whole number is filled up to "2.00". A value cut down to
    // zero loses its sign.
    const struct {
        float value;
        int decimals;
        const char* text;
    } floats[] = {{2.567f, 1, "2.5"}, {2.5f, 2, "2.5"}, {2, 2, "2.00"}, {-2.57f, 1, "-2.5"},
                  {7.9f, 0, "7"},     {-0.5f, 0, "0"},  {0, 1, "0.0"}};
    for (const auto& c : floats) EXPECT_EQ(StringUtils::FormatFloat(c.value, c.decimals), c.text);

    EXPECT_EQ(StringUtils::FormatDistance(1234.9f, true), "1234 m");
    // Without the flag there is no unit, and the number has six significant digits, as streams
    // print by default.
    EXPECT_EQ(StringUtils::FormatDistance(1234567, false), "1.23457e+06");

    // Hours appear from 3600 seconds on: 754 is 12 * 60 + 34, and 45296 is 12 * 3600 + 34 * 60 +
    // 56.
    const struct {
        int seconds;
        const char* text;
    } times[] = {{0, "00:00"},       {59, "00:59"},       {754, "12:34"},     {3599, "59:59"},
                 {3600, "01:00:00"}, {36000, "10:00:00"}, {45296, "12:34:56"}};
    for (const auto& c : times) EXPECT_EQ(StringUtils::FormatTime(c.seconds), c.text);
}

TEST(StringUtils, PlaceholdersAreFilledEverywhere) {
    std::string text = "{value} of {value}";
    // The const argument picks the overload that returns a new string; the one for a mutable
    // string, used below, changes it in place.
    EXPECT_EQ(StringUtils::Format(std::as_const(text), "{value}", "x"), "x of x");
    EXPECT_EQ(text, "{value} of {value}");
    StringUtils::Format(text, "{value}", 3.7f);
    EXPECT_EQ(text, "3 of 3");

    const struct {
        float low, high;
        // A single number is shown when both ends are equal or when the upper one lies below the
        // lower.
        const char* text;
    } ranges[] = {{3, 5, "3-5"}, {3, 3, "3"}, {3, 0, "3"}};
    for (const auto& c : ranges) {
        std::string range = "{0}";
        EXPECT_EQ(StringUtils::FormatRange(range, "{0}", c.low, c.high), c.text);
    }
}

TEST(StringUtils, PluralFollowsTheCount) {
    // Choices are tried by their number or range, and one without a number takes the counts left
    // over: 0 fits neither 1 nor 2-4 and gets the last form. If nothing fits, or the brackets
    // don't form a pattern, the text stays as it is.
    const struct {
        const char* text;
        int count;
        const char* result;
    } cases[] = {
        {"[1:BONUS|2-4:BONUSY|BONUSŮ]", 1, "BONUS"},
        {"[1:BONUS|2-4:BONUSY|BONUSŮ]", 4, "BONUSY"},
        {"[1:BONUS|2-4:BONUSY|BONUSŮ]", 0, "BONUSŮ"},
        {"5 [1-4:BOSSE|BOSSŮ] [x]", 5, "5 BOSSŮ [x]"},
        {"[x:ONE|ALL]", 1, "ALL"},
        {"[1:ONE|2:TWO]", 3, "[1:ONE|2:TWO]"},
        {"]1:ONE[", 1, "]1:ONE["},
        {"[1:ONE", 1, "[1:ONE"},
    };
    for (const auto& c : cases) EXPECT_EQ(StringUtils::FormatPlural(c.text, c.count), c.result) << c.text;
}

TEST(StringUtils, CapitalizedMakesAName) {
    // Letters become capitals, quotes and apostrophes vanish, and the blank and the full stop turn
    // into underscores.
    EXPECT_EQ(StringUtils::Capitalized("Don't \"stop\"."), "DONT_STOP_");
}

TEST(StringUtils, Paths) {
    // One separator stands between the parts, whichever side brought it, and a backslash is kept.
    // An empty first part adds none, but an empty second part still leaves "a/".
    const struct {
        const char *first, *second, *joined;
    } joins[] = {{"tilesets", "a.tmx", "tilesets/a.tmx"},
                 {"a/", "/b", "a/b"},
                 {"a\\", "b", "a\\b"},
                 {"a", "/b", "a/b"},
                 {"", "b", "b"},
                 {"a", "", "a/"}};
    for (const auto& c : joins) EXPECT_EQ(StringUtils::Combine(c.first, c.second), c.joined);

    EXPECT_EQ(StringUtils::NormalizePath("a\\b/c"), "a/b/c");
    // A backslash takes precedence over a slash as the place to cut, even if slashes follow it.
    EXPECT_EQ(StringUtils::GetFileName("a/b\\c/d"), "c/d");
    EXPECT_EQ(StringUtils::GetFileName("a/b"), "b");
    // The name ends at its first dot, not its last.
    EXPECT_EQ(StringUtils::GetFileNameWithoutExtension("x/a.b.c"), "a");
}

TEST(StringUtils, SplitAndExplodeKeepEmptyPieces) {
    EXPECT_EQ(StringUtils::Split("a,,b", ","), (Texts{"a", "", "b"}));
    EXPECT_EQ(StringUtils::Split("a,", ","), (Texts{"a", ""}));
    EXPECT_EQ(StringUtils::Split("", ","), (Texts{""}));
    // An empty delimiter gives no pieces at all, whereas an empty text gives one empty piece.
    EXPECT_EQ(StringUtils::Split("a", ""), Texts{});
    // Delimiters survive: a blank becomes a piece of its own, while a dash stays with the word
    // before it.
    EXPECT_EQ(StringUtils::Explode("one two-three", " \t-"), (Texts{"one", " ", "two-", "three"}));
    EXPECT_EQ(StringUtils::Explode("a-", "-"), (Texts{"a-", ""}));
}

TEST(StringUtils, WordWrapBreaksAtBlanksAndInLongWords) {
    // The blank stays at the end of the line if it fits. With five letters the line is already
    // full, so the blank is dropped. A long word gives up one place to the hyphen, hence three
    // letters per line of four.
    EXPECT_EQ(StringUtils::WordWrap("aaa bbb", 5), "aaa \nbbb");
    EXPECT_EQ(StringUtils::WordWrap("aaaaa bbb", 5), "aaaaa\nbbb");
    EXPECT_EQ(StringUtils::WordWrap("abcdefgh", 4), "abc-\ndef-\ngh");
}

TEST(StringUtils, NumbersFromText) {
    int whole = 5;
    EXPECT_TRUE(from_string(whole, " 42abc"));
    EXPECT_EQ(whole, 42);
    EXPECT_FALSE(from_string(whole, "x42"));
    // A failed read sets the target to 0 and does not keep the old 5.
    EXPECT_EQ(whole, 0);
    float real = 5;
    EXPECT_FALSE(from_string(real, ""));
    EXPECT_EQ(real, 0);
    EXPECT_EQ(any2string(-7), "-7");
    EXPECT_EQ(any2string(2.5f), "2.5");
    EXPECT_EQ(any2string(1e7f), "1e+07");
}

}  // namespace game
