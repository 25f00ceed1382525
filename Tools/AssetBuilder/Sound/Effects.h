#pragma once

#include <map>
#include <string>

#include "Tools/AssetBuilder/Sound/Studio.h"

namespace assets {

// The recipes in the files of the folder, by the names of their effects. Throws when a name has two.
std::map<std::string, std::string> readRecipes(const std::string& folder);

// A loop can be repeated without a seam. Throws when the recipe is faulty or empty.
Channels renderEffect(const std::string& recipe, bool loop);

}  // namespace assets
