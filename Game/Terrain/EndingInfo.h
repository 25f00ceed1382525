#pragma once

#include <string>
#include <vector>

namespace game {

// One piece of the edge where a block of ground ends. Pieces join where their codes agree.
struct EndingPart {
    // Reads the codes from the name: "C_31_" has entry 3 and exit 1.
    EndingPart(const std::string& name, int variantCount, bool collectDecoration);

    std::string name;  // The picture's name is this, a variant of two digits, and ".png".
    int variantCount;
    bool collectDecoration;  // The surface decoration goes on over it.
    int entryCode = 0, exitCode = 0;
};

// A column of pieces, from the top.
struct EndingSet {
    std::vector<EndingPart> parts;
};

// All columns that fit where a map names this ending.
struct EndingInfo {
    std::string name;
    std::vector<EndingSet> sets;
};

}  // namespace game
