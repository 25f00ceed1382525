/*
 * Reads the number at the start of a text with parsers that ignore the locale: std::from_chars for
 * whole numbers, fast_float for the others.
 */
#include "Engine/Base/Numbers.h"

#include <fast_float/fast_float.h>

#include <algorithm>
#include <charconv>
#include <cmath>

namespace engine {

template <typename T>
std::optional<T> readNumber(std::string_view text) {
    // For nothing but white space the search gives npos; the minimum turns that into an empty
    // text, which then fails to parse.
    text.remove_prefix(std::min(text.find_first_not_of(" \t\r\n"), text.size()));
    if (text.starts_with('+')) text.remove_prefix(1);
    if constexpr (std::is_unsigned_v<T>) {
        // from_chars takes no minus for unsigned types. The signed twin reads it and the
        // conversion wraps: "-1" becomes 4294967295 in a 32-bit unsigned.
        if (text.starts_with('-')) return readNumber<std::make_signed_t<T>>(text);
    }
    const char *first = text.data(), *last = first + text.size();
    T number = 0;
    if constexpr (std::is_integral_v<T>) {
        if (std::from_chars(first, last, number).ec != std::errc()) return std::nullopt;
    } else {
        // A phone's standard library reads no floats.
        if (fast_float::from_chars(first, last, number).ec != std::errc() || !std::isfinite(number))
            return std::nullopt;
    }
    return number;
}

template std::optional<int> readNumber(std::string_view);
template std::optional<unsigned> readNumber(std::string_view);
template std::optional<long> readNumber(std::string_view);
template std::optional<unsigned long> readNumber(std::string_view);
template std::optional<unsigned long long> readNumber(std::string_view);
template std::optional<long long> readNumber(std::string_view);
template std::optional<float> readNumber(std::string_view);
template std::optional<double> readNumber(std::string_view);

}  // namespace engine
