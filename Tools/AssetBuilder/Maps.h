#pragma once

#include <string>

#include "Tools/AssetBuilder/List.h"

namespace assets {

// Throws what is wrong with a tile map: what the game would read differently from how it looks in the
// editor, or what would break a run.
void checkMap(const std::string& text, const Entry& listed);

}  // namespace assets
