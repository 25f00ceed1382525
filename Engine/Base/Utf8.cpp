/*
 * Converts between UTF-8, UTF-32 and UTF-16. The UTF-16 functions take the way over UTF-32 and
 * leave the checks to decodeUtf8 and encodeUtf8, which put U+FFFD for what is invalid instead of
 * failing.
 */
#include "Engine/Base/Utf8.h"

#include <cstdint>

namespace engine {

constexpr char32_t Replacement = 0xFFFD;

static bool isSurrogate(char32_t c) {
    return c >= 0xD800 && c < 0xE000;
}

std::u32string decodeUtf8(std::string_view text) {
    std::u32string result;
    result.reserve(text.size());
    for (size_t i = 0; i < text.size();) {
        const auto lead = static_cast<uint8_t>(text[i]);
        // Length 0 marks a byte that can't begin a character: 0x80 to 0xBF, or 0xF8 and above.
        const size_t length = lead < 0x80    ? 1
                              : lead >= 0xF8 ? 0
                              : lead >= 0xF0 ? 4
                              : lead >= 0xE0 ? 3
                              : lead >= 0xC0 ? 2
                                             : 0;
        // The least code point that needs each length. A smaller one is an overlong form and is
        // refused, such as C0 80 for 0.
        constexpr char32_t Smallest[] = {0, 0, 0x80, 0x800, 0x10000};
        // The mask leaves the lead's own bits: with length 3 it is 0x0F, so E2 82 AC starts at 2
        // and ends as 0x20AC.
        char32_t c = length == 1 ? lead : lead & (0xFF >> (length + 1));
        bool valid = length > 0 && i + length <= text.size();
        for (size_t k = 1; valid && k < length; ++k) {
            const auto next = static_cast<uint8_t>(text[i + k]);
            valid = (next & 0xC0) == 0x80;
            c = c << 6 | (next & 0x3F);
        }
        valid = valid && c >= Smallest[length] && c <= 0x10FFFF && !isSurrogate(c);
        result += valid ? c : Replacement;
        // After a fault only one byte is passed over, so a valid character right behind a broken
        // lead is still found.
        i += valid ? length : 1;
    }
    return result;
}

std::string encodeUtf8(std::u32string_view text) {
    std::string result;
    result.reserve(text.size());
    for (char32_t c : text) {
        if (c > 0x10FFFF || isSurrogate(c)) c = Replacement;
        if (c < 0x80) {
            result += static_cast<char>(c);
            continue;
        }
        // Each following byte carries 6 bits, the lead the rest.
        const int following = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
        constexpr int Leads[] = {0, 0xC0, 0xE0, 0xF0};
        result += static_cast<char>(Leads[following] | static_cast<int>(c >> (6 * following)));
        for (int k = following - 1; k >= 0; --k) result += static_cast<char>(0x80 | (c >> (6 * k) & 0x3F));
    }
    return result;
}

std::u16string toUtf16(std::string_view text) {
    std::u16string result;
    for (const char32_t c : decodeUtf8(text)) {
        if (c < 0x10000) {
            result += static_cast<char16_t>(c);
        } else {
            // The offset from 0x10000 has 20 bits, ten for each half: U+1F600 becomes D83D DE00.
            result += static_cast<char16_t>(0xD800 + ((c - 0x10000) >> 10));
            result += static_cast<char16_t>(0xDC00 + ((c - 0x10000) & 0x3FF));
        }
    }
    return result;
}

std::string fromUtf16(std::u16string_view text) {
    std::u32string characters;
    for (size_t i = 0; i < text.size(); ++i) {
        const char32_t c = text[i];
        const bool pair =
            c >= 0xD800 && c < 0xDC00 && i + 1 < text.size() && text[i + 1] >= 0xDC00 && text[i + 1] < 0xE000;
        // A lone half goes through unchanged here; encodeUtf8 replaces it.
        characters += pair ? 0x10000 + ((c - 0xD800) << 10) + (text[i + 1] - 0xDC00) : c;
        if (pair) ++i;
    }
    return encodeUtf8(characters);
}

}  // namespace engine
