#pragma once

#include "Tools/AssetBuilder/Sound/Score.h"
#include "Tools/AssetBuilder/Sound/Studio.h"

namespace assets {

// Plays and mixes a piece at the loudness of all music. It loops without a seam.
Channels renderMusic(const Score& score);

}  // namespace assets
