#pragma once

#include <string>

#include "Tools/AssetBuilder/List.h"

namespace assets {

// The recipe for the effect of that name from the files of the folder; empty when none fits.
std::string findRecipe(const std::string& folder, const std::string& name);

// Throws when the recipe has no voice.
void writeEffect(const std::string& recipe, const Entry& entry, const std::string& output);

// Renders a piece of music from its own recipe; it loops without a seam.
void writeMusic(const std::string& folder, const std::string& name, const std::string& output);

}  // namespace assets
