#pragma once

#include <string>
#include <vector>

#include "Game/Core/Utils/StringUtils.h"

namespace game {

// "arc_07.png" for "arc_" and 7.
inline std::string NumberedFrame(const std::string& prefix, int number) {
    return prefix + StringUtils::FormatInteger(number, 2) + ".png";
}

// The frames 1 to last.
inline std::vector<std::string> NumberedFrames(const std::string& prefix, int last) {
    std::vector<std::string> names;
    for (int i = 1; i <= last; ++i) names.push_back(NumberedFrame(prefix, i));
    return names;
}

}  // namespace game
