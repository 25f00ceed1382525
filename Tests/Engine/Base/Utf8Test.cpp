#include <gtest/gtest.h>

#include "Engine/Base/Utf8.h"

using namespace engine;

TEST(Utf8, DamagedBytesNeverReadAsOtherCharacters) {
    const struct {
        const char *text, *expected;
    } cases[] = {
        {"\xF0\x9F\x97\xA1 \xD0\x96", "\xF0\x9F\x97\xA1 \xD0\x96"},
        {"\xF8\x90\x80\x80", "????"},  // No character begins so.
        {"\xC0\xAF", "??"},            // A slash in disguise.
        {"\xED\xA0\x80", "???"},       // Half of a pair.
        {"a\xE2\x82", "a??"},          // Cut off.
    };
    for (const auto& [text, expected] : cases) {
        std::u32string characters = decodeUtf8(text);
        for (char32_t& c : characters) c = c == 0xFFFD ? U'?' : c;
        EXPECT_EQ(encodeUtf8(characters), expected);
    }
}
