#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Terrain/SurfaceDecoration.h"

namespace game {

// What the four environments share when they dress their ground.

using TilerSettings = std::unique_ptr<std::vector<SurfaceDecoration>>;

// A row for pictures first to last of one prefix.
struct OverlayRow {
    const char* prefix;
    int first, last;
    int minRotation, maxRotation;  // Degrees.
    float minScale, maxScale;
    bool sway;
    float offsetY1, offsetY2;  // Points.
    bool tinted = false;       // Such a picture hangs about its middle.
    engine::Color3B color{0, 0, 0};
};
std::vector<DecorationOverlay> MakeOverlays(const std::vector<OverlayRow>& rows);

std::vector<std::string> GetGrassStartTiles();
std::vector<std::string> GetGrassEndTiles();

// Forest and swamp have the same ground: grass and hills above, roots below. They differ in their shrubs.
std::vector<std::string> GetHillTiles();
std::vector<DecorationOverlay> MakeHillOverlays(const OverlayRow& shrubs);
TilerSettings CreateHillSettings(const std::vector<std::string>& grass, const std::vector<std::string>& hills,
                                 const std::vector<std::string>& roots,
                                 const std::vector<DecorationOverlay>& overlays);

// Registers the edges where ground ends, the same everywhere, in place of those registered before.
void RegisterGroundEndings();

}  // namespace game
