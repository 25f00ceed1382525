/*
 * Converts points, sizes and colours from and to the short texts that stand for them. Sizes take
 * the way through the point functions and so share their format and their exception. Numbers are
 * read with from_string, which leaves 0 where it finds none.
 */
#include "Game/Core/Utils/ValueUtils.h"

#include "Game/Core/Utils/StringUtils.h"

namespace game {

engine::Vec2 PointUtils::FromString(const std::string& text) {
    if (text.empty()) return {};
    const size_t comma = text.find(',');
    // What is thrown is a const char*, so a handler for std::exception does not catch it.
    if (comma == std::string::npos) throw "String invalid format.";
    engine::Vec2 point;
    // Without the braces at both ends.
    if (comma > 0) from_string(point.x, text.substr(1, comma - 1));
    // In "{1.5,2}" the comma is at 4, so x is the 3 characters from 1 and y the 7 - 4 - 2 = 1
    // character from 5. If the comma comes last, the length wraps to npos and y is read from an
    // empty text.
    from_string(point.y, text.substr(comma + 1, text.size() - comma - 2));
    return point;
}

std::string PointUtils::ToString(const engine::Vec2& point) {
    return "{" + any2string(point.x) + "," + any2string(point.y) + "}";
}

engine::Size SizeUtils::FromString(const std::string& text) {
    const engine::Vec2 size = PointUtils::FromString(text);
    return {size.x, size.y};
}

std::string SizeUtils::ToString(const engine::Size& size) {
    return PointUtils::ToString({size.width, size.height});
}

engine::Color3B Color3BUtils::FromString(const std::string& text) {
    engine::Color3B color = engine::Color3B::Black;
    uint8_t* const channels[] = {&color.r, &color.g, &color.b};
    const std::vector<std::string> pieces = StringUtils::Split(text, ",");
    // Pieces after the third are ignored, and channels without a piece keep the value from Black.
    for (size_t i = 0; i < pieces.size() && i < 3; ++i) {
        int value;
        // The cast keeps the low 8 bits: 300 becomes 44.
        if (from_string(value, pieces[i])) *channels[i] = uint8_t(value);
    }
    return color;
}

}  // namespace game
