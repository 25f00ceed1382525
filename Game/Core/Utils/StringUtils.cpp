/*
 * Turns numbers into display text, fills them into templates, and takes texts and paths apart. It
 * keeps no state: each result depends on the arguments alone. Floats are cut by FormatFloat before
 * Format puts them in place of a placeholder, and FormatTime pads its fields through
 * FormatInteger. FormatPlural gets its variants from Split, which drops the separators, while
 * WordWrap works on the pieces of Explode, which keeps them so that joining the pieces gives the
 * text back.
 */
#include "Game/Core/Utils/StringUtils.h"

#include <cmath>

namespace game {

namespace {

bool IsSeparator(char c) {
    return c == '/' || c == '\\';
}

bool IsBlank(char c) {
    return c == ' ' || c == '\t';
}

// One variant of a plural list: "lo-hi:form", "n:form" or "form".
struct PluralForm {
    int lowest = 0;
    int highest = -1;  // below the lowest: fits every count
    std::string text;

    // A range written backwards, such as "4-2", also has highest below lowest and so fits every
    // count.
    bool Fits(int count) const { return highest < lowest || (lowest <= count && count <= highest); }
};

// False when the counts in front of the ":" cannot be read.
bool ReadPluralForm(const std::string& variant, PluralForm& form) {
    // Without a colon the form keeps its default range and fits every count. "2-4:BONUSY" sets 2,
    // 4 and "BONUSY". On false the form may be half filled, so the caller must drop it.
    const size_t colon = variant.find(':');
    if (colon == std::string::npos) {
        form.text = variant;
        return true;
    }
    const std::string key = variant.substr(0, colon);
    form.text = variant.substr(colon + 1);
    // A key such as "-1" has its dash in front, which leaves an empty lower bound, so the variant
    // counts as unreadable.
    const size_t dash = key.find('-');
    if (dash == std::string::npos) {
        if (!from_string(form.lowest, key)) return false;
        form.highest = form.lowest;
        return true;
    }
    return from_string(form.lowest, key.substr(0, dash)) && from_string(form.highest, key.substr(dash + 1));
}

std::string TwoDigits(int value) {
    return StringUtils::FormatInteger(value, 2);
}

}  // namespace

std::string StringUtils::FormatInteger(int value, int width) {
    std::string text = std::to_string(value);
    // The comparison is done in int, and the unsigned subtraction runs only when the width is
    // larger, so it cannot wrap around.
    if (int(text.size()) < width) text.insert(0, width - text.size(), '0');
    return text;
}

std::string StringUtils::FormatFloat(float value, int decimals) {
    // The factor moves the wanted decimals in front of the point, where trunc cuts the rest: 2.567
    // with 2 decimals becomes 256.7, then 256, then 2.56. Below 1 decimal the factor stays 1 and
    // only whole numbers remain.
    const float factor = decimals >= 1 ? std::pow(10.0f, float(decimals)) : 1.0f;
    // Adding 0 turns -0 into 0.
    std::string text = any2string(std::trunc(factor * value) / factor + 0.0f);
    if (decimals >= 1 && text.find('.') == std::string::npos) text += "." + std::string(decimals, '0');
    return text;
}

std::string StringUtils::FormatDistance(float distance, bool withUnit) {
    return FormatFloat(distance, 0) + (withUnit ? " m" : "");
}

std::string& StringUtils::Format(std::string& text, const std::string& placeholder,
                                 const std::string& replacement) {
    // Each search starts at the front again, so a placeholder that forms where a replacement meets
    // its surroundings is replaced too. The placeholder must not be empty: it would be found at 0
    // each time and the loop would not end.
    size_t found;
    while ((found = text.find(placeholder)) != std::string::npos)
        text.replace(found, placeholder.size(), replacement);
    return text;
}

std::string& StringUtils::Format(std::string& text, const std::string& placeholder, float value) {
    return Format(text, placeholder, FormatFloat(value, 0));
}

std::string StringUtils::Format(const std::string& text, const std::string& placeholder,
                                const std::string& replacement) {
    std::string copy = text;
    // The copy is not const, so this picks the overload that changes its argument; passing the
    // const text would call this method again without end.
    return Format(copy, placeholder, replacement);
}

std::string& StringUtils::FormatRange(std::string& text, const std::string& placeholder, float low,
                                      float high) {
    std::string range = FormatFloat(low, 0);
    if (low != high && high > 0) range += "-" + FormatFloat(high, 0);
    return Format(text, placeholder, range);
}

std::string StringUtils::FormatPlural(const std::string& text, int count) {
    const size_t open = text.find('[');
    const size_t close = text.find(']');
    if (open == std::string::npos || close == std::string::npos || close < open) return text;
    // The first variant that fits wins, so a form without counts belongs at the end. With
    // "[1:BONUS|2-4:BONUSY|BONUSU]" a count of 5 fails the first two and takes "BONUSU".
    // Unreadable variants are passed over.
    for (const std::string& variant : Split(text.substr(open + 1, close - open - 1), "|")) {
        PluralForm form;
        if (ReadPluralForm(variant, form) && form.Fits(count))
            return text.substr(0, open) + form.text + text.substr(close + 1);
    }
    return text;
}

std::string StringUtils::FormatTime(int seconds) {
    // 3725 seconds give 1 hour, then 125 / 60 = 2 minutes and 5 seconds: "01:02:05". From 100
    // hours on the first field grows wider.
    const std::string hours = seconds >= 3600 ? TwoDigits(seconds / 3600) + ":" : "";
    return hours + TwoDigits(seconds % 3600 / 60) + ":" + TwoDigits(seconds % 60);
}

std::string StringUtils::Capitalized(const std::string& text) {
    std::string name;
    for (char c : text) {
        // Quotes vanish without leaving a gap, but neighbouring spaces and stops each give a "_":
        // "Dr. Bone's" becomes "DR__BONES".
        if (c == '"' || c == '\'') continue;
        if (c == ' ' || c == '.') c = '_';
        if (c >= 'a' && c <= 'z') c = char(c - 'a' + 'A');
        name += c;
    }
    return name;
}

bool StringUtils::StartsWith(const std::string& text, const std::string& prefix) {
    return text.starts_with(prefix);
}

bool StringUtils::EndsWith(const std::string& text, const std::string& suffix) {
    return text.ends_with(suffix);
}

std::string StringUtils::Combine(const std::string& first, const std::string& second) {
    // An empty first part counts as ending in a separator, so "" and "/b" give "b", while "a" and
    // "" give "a/".
    const bool ends = first.empty() || IsSeparator(first.back());
    const bool starts = !second.empty() && IsSeparator(second.front());
    if (ends && starts) return first + second.substr(1);
    return ends || starts ? first + second : first + "/" + second;
}

std::string StringUtils::NormalizePath(const std::string& path) {
    std::string normal = path;
    for (char& c : normal)
        if (c == '\\') c = '/';
    return normal;
}

std::string StringUtils::GetFileName(const std::string& path) {
    // A "/" is looked for only in a path without any backslash. A path that ends in the separator
    // gives an empty name.
    size_t separator = path.rfind('\\');
    if (separator == std::string::npos) separator = path.rfind('/');
    return separator == std::string::npos ? path : path.substr(separator + 1);
}

std::string StringUtils::GetFileNameWithoutExtension(const std::string& path) {
    // Cutting the folders off first keeps their dots out of the search. Without a dot, find gives
    // npos and substr takes the whole name.
    const std::string name = GetFileName(path);
    return name.substr(0, name.find('.'));
}

std::vector<std::string> StringUtils::Split(std::string text, const std::string& separators) {
    std::vector<std::string> pieces;
    text += separators;  // so that a separator ends the last piece too
    for (size_t start = 0; start < text.size();) {
        const size_t end = text.find_first_of(separators, start);
        // Happens only with empty separators, which match nothing; the result then has no pieces
        // at all.
        if (end == std::string::npos) break;
        pieces.push_back(text.substr(start, end - start));
        start = end + 1;
    }
    return pieces;
}

std::vector<std::string> StringUtils::Explode(const std::string& text, const std::string& delimiters) {
    std::vector<std::string> pieces;
    size_t start = 0;
    for (size_t end; (end = text.find_first_of(delimiters, start)) != std::string::npos; start = end + 1) {
        // With " \t-" as delimiters "a b-c" gives "a", " ", "b-" and "c". Two blanks in a row have
        // an empty piece between them, and a text that ends in a delimiter gives an empty last
        // piece.
        if (IsBlank(text[end])) {
            pieces.push_back(text.substr(start, end - start));
            pieces.push_back(text.substr(end, 1));
        } else {
            pieces.push_back(text.substr(start, end + 1 - start));
        }
    }
    pieces.push_back(text.substr(start));
    return pieces;
}

std::string StringUtils::WordWrap(const std::string& text, unsigned width) {
    std::string result;
    size_t lineLength = 0;
    for (std::string token : Explode(text, " \t-")) {
        // A token that no longer fits starts a new line; a blank before it stays at the end of the
        // old one. The test for lineLength avoids an empty line when nothing has been written on
        // the current one.
        if (lineLength + token.size() > width) {
            if (lineLength > 0) result += "\n";
            while (token.size() > width) {
                // The last place in the line is for the hyphen: "abcdefgh" at width 4 becomes
                // "abc-", "def-" and "gh". At width 1 nothing would be erased and the loop would
                // not end.
                result += token.substr(0, width - 1) + "-\n";
                token.erase(0, width - 1);
            }
            // A blank that would open the new line is dropped. For a token of blanks alone the
            // search gives npos, which erases all of it.
            token.erase(0, token.find_first_not_of(" \t"));
            lineLength = 0;
        }
        result += token;
        lineLength += token.size();
    }
    return result;
}

}  // namespace game
