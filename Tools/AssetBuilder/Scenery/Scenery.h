#pragma once

#include "Tools/AssetBuilder/Scenery/Shape.h"

namespace assets {

// The frames of each environment's atlas that are drawn by rule. What the game tints is white.
std::span<const Shape> forestShapes();
std::span<const Shape> swampShapes();

// The splash borrows the backdrops: "Forest/static.png" is "static.png" of the forest.
bool isScenery(const std::string& atlas, const std::string& name);
// Only for a frame that is scenery.
Overhang overhangOfScenery(const std::string& atlas, const std::string& name);
void drawScenery(Picture& picture, const std::string& atlas, const std::string& name,
                 const Overhang& overhang);

}  // namespace assets
