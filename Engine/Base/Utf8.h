#pragma once

#include <string>
#include <string_view>

namespace engine {

// Bytes that are no valid UTF-8 read as U+FFFD, one for each.
std::u32string decodeUtf8(std::string_view text);
std::string encodeUtf8(std::u32string_view text);

// Halves of a pair that stand alone read as U+FFFD.
std::u16string toUtf16(std::string_view text);
std::string fromUtf16(std::u16string_view text);

}  // namespace engine
