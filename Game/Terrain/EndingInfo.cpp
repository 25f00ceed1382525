/*
 * Splits the picture name of an edge piece into its two join codes, the digits right after the
 * first underscore; a missing underscore or digit gives 0.
 */
#include "Game/Terrain/EndingInfo.h"

namespace game {

EndingPart::EndingPart(const std::string& name, int variantCount, bool collectDecoration)
    : name(name), variantCount(variantCount), collectDecoration(collectDecoration) {
    const size_t line = name.find('_');
    if (line == std::string::npos) return;
    const auto getCode = [&name](size_t index) {
        return index < name.size() && name[index] >= '0' && name[index] <= '9' ? name[index] - '0' : 0;
    };
    entryCode = getCode(line + 1);
    exitCode = getCode(line + 2);
}

}  // namespace game
