#pragma once

#include <map>
#include <string>
#include <vector>

#include "Tools/AssetBuilder/Jobs.h"
#include "Tools/AssetBuilder/List.h"
#include "Tools/AssetBuilder/Pictures.h"

namespace assets {

// Every atlas with its frames; the parts of figures lie in "characters", those of the story in its own.
std::map<std::string, std::vector<Entry>> atlasesOf(const List& list);

// All steps from the source tree to the folders "androidmd" and "layouts" below the target.
std::vector<Job> planOf(const List& list, const Pictures& pictures, const std::string& source,
                        const std::string& target);

}  // namespace assets
