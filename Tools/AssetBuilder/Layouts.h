#pragma once

#include <map>
#include <string>

#include "Tools/AssetBuilder/List.h"

namespace assets {

// Compiles a layout's text source into the bytes that the game reads. Lengths in the source are points.
// Throws when a line can't be read, a frame is not in the list, or something is missing that the listed
// layout must have: names, their kinds and places, sections.
std::string compileLayout(const std::string& source, const Entry& listed,
                          const std::map<std::string, Entry>& frames);

// The frames that layouts may show, by name.
std::map<std::string, Entry> layoutFrames(const List& list);

}  // namespace assets
