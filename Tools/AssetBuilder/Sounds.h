#pragma once

#include <string>

#include "Tools/AssetBuilder/List.h"

namespace assets {

// Renders the effect from the recipe in "effects.txt" whose pattern fits its name.
void writeEffect(const std::string& folder, const Entry& entry, const std::string& output);

// Renders a piece of music from its own recipe; it loops without a seam.
void writeMusic(const std::string& folder, const std::string& name, const std::string& output);

}  // namespace assets
