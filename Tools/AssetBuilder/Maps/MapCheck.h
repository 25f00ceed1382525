#pragma once

#include <string>
#include <vector>

namespace assets {

// What would go wrong when the map of this text is played, a line each:
//   object 12 at column 30: a step without a climb trigger
std::vector<std::string> findMapFaults(const std::string& text);

}  // namespace assets
