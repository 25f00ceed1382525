#pragma once

#include <map>
#include <set>
#include <string>

namespace assets {

// The names that the game knows, by the property that makes an object a marker: "trap" has "saw" and so on.
const std::map<std::string, std::set<std::string>>& markerKinds();

// What a marker may have beside its kind.
const std::set<std::string>& markerProperties();

}  // namespace assets
