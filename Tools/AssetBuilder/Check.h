#pragma once

#include <string>

#include "Tools/AssetBuilder/List.h"

namespace assets {

// Holds the built set against the list: prints each name that is missing, has a wrong size, or is empty or
// plain where it may not be. Gives the number of faults.
int check(const List& list, const std::string& source, const std::string& target);

}  // namespace assets
