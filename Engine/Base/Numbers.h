#pragma once

#include <optional>
#include <string_view>

namespace engine {

// The number at the beginning of a text, read alike under every locale: white space and a "+" before it are
// skipped, what follows it is ignored. Nothing when there is none, when T can't hold it, and for "inf" and
// "nan". A negative number wraps round in an unsigned T. Exists for the whole numbers from int on, float and
// double.
template <typename T>
std::optional<T> readNumber(std::string_view text);

}  // namespace engine
