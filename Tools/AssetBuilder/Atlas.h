#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Tools/AssetBuilder/Picture.h"

namespace assets {

struct AtlasFrame {
    std::string name;
    std::shared_ptr<Picture> picture;
    Overhang overhang;  // part of the picture, but not of the size that the game sees
};

// Without its clear margins, which would be filled on the screen like any other pixel. The game sees the same
// size.
AtlasFrame trimmed(const AtlasFrame& frame);

// Packs the frames into one texture and writes NAME.plist and NAME.png into the folder. Frames go in
// as they are, and unturned; each gets a repeated border. Equal pictures share their place.
void writeAtlas(const std::string& folder, const std::string& name, std::vector<AtlasFrame> frames);

}  // namespace assets
