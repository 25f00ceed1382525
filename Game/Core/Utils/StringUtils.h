#pragma once

#include <iomanip>
#include <locale>
#include <sstream>
#include <string>
#include <vector>

#include "Engine/Base/Numbers.h"

namespace game {

// Reads one int or float from the start of a text: leading blanks are skipped, what follows is ignored.
// False, and 0 in out, when there is none.
template <typename T>
bool from_string(T& out, const std::string& text) {
    const std::optional<T> number = engine::readNumber<T>(text);
    out = number.value_or(T());
    return number.has_value();
}

// Whole numbers in decimal, floats with up to 6 significant digits ("2.5", "1e+07").
template <typename T>
std::string any2string(T value) {
    std::ostringstream stream;
    stream.imbue(std::locale::classic());
    stream << value;
    return stream.str();
}

// Texts are UTF-8; only ASCII characters are looked at or changed.
class StringUtils {
public:
    // With zeros in front up to the width: 7 in two digits is "07", -5 in three is "0-5".
    static std::string FormatInteger(int value, int width = 0);

    // Cut, not rounded, after so many decimals. 2 with 2 decimals is "2.00", but 2.5 is "2.5".
    static std::string FormatFloat(float value, int decimals);

    // Whole metres, with " m" behind them when asked for.
    static std::string FormatDistance(float distance, bool withUnit);

    // Puts the replacement in place of every placeholder, in the text itself. The replacement must not
    // contain the placeholder.
    static std::string& Format(std::string& text, const std::string& placeholder,
                               const std::string& replacement);
    static std::string& Format(std::string& text, const std::string& placeholder, float value);

    // The same on a copy.
    static std::string Format(const std::string& text, const std::string& placeholder,
                              const std::string& replacement);

    // Puts "low-high" in place of the placeholder, or "low" alone when high is equal or not above 0.
    static std::string& FormatRange(std::string& text, const std::string& placeholder, float low, float high);

    // Chooses the word form for a count: "3 [1:BONUS|2-4:BONUSY|BONUSU]" gives "3 BONUSY" for 3.
    // Only the first bracketed group is looked at; it stays when no form fits.
    static std::string FormatPlural(const std::string& text, int count);

    // "mm:ss", from an hour on "hh:mm:ss".
    static std::string FormatTime(int seconds);

    // A name made from a title: upper case, "_" for spaces and full stops, no quotes.
    static std::string Capitalized(const std::string& text);

    static bool StartsWith(const std::string& text, const std::string& prefix);
    static bool EndsWith(const std::string& text, const std::string& suffix);

    // Joins two parts of a path with exactly one separator. An empty first part adds none.
    static std::string Combine(const std::string& first, const std::string& second);
    static std::string NormalizePath(const std::string& path);
    static std::string GetFileName(const std::string& path);

    // Cut before the first ".": "a.b.c" gives "a".
    static std::string GetFileNameWithoutExtension(const std::string& path);

    // The pieces between separators, empty ones too; an empty text is one empty piece.
    static std::vector<std::string> Split(std::string text, const std::string& separators);

    // Splits behind each delimiter and keeps it; a blank becomes a piece of its own.
    static std::vector<std::string> Explode(const std::string& text, const std::string& delimiters);

    // Breaks a text into lines of at most width characters, at blanks and hyphens; longer words are
    // hyphenated. The width must be at least 2.
    static std::string WordWrap(const std::string& text, unsigned width);
};

}  // namespace game
