#pragma once

#include <string>

#include "Tools/AssetBuilder/Picture.h"

namespace assets {

// Draws the frame of that name from a shape that suits it: a tuft, a house, a limb. The atlas
// tells apart frames that differ by environment. False when no shape suits and a plain plate
// with the frame's name was drawn: such a frame waits for its picture.
bool sketch(Picture& picture, const std::string& atlas, const std::string& name, const Overhang& overhang);

Overhang overhangOfSketch(const std::string& atlas, const std::string& name);

bool hasSketch(const std::string& atlas, const std::string& name);

}  // namespace assets
