#pragma once

#include <string>

#include "Tools/AssetBuilder/Figure.h"
#include "Tools/AssetBuilder/Pictures.h"

namespace assets {

// Draws every animation of the figure as a row of moments, on a ground line, to look at.
void writeStrips(const Figure& figure, const Pictures& pictures, const std::string& file);

// Draws all frames of an atlas with their names, on the colours that they will be seen on.
void writeSheet(const std::string& atlas, const std::vector<Entry>& frames, const Pictures& pictures,
                const std::string& file);

}  // namespace assets
