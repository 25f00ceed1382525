#include "Game/Terrain/Environments/Forest.h"

#include "Game/Backgrounds/BackgroundFactory.h"
#include "Game/Terrain/Environments/EnvironmentLevel.h"

namespace game {

using Surface = DecorationSurfaceType;

std::vector<std::string> Forest::GrassTiles;
std::vector<std::string> Forest::HillTiles;
std::vector<std::string> Forest::RootTiles;
std::vector<DecorationOverlay> Forest::Overlays;

static const bool isRegistered = Forest::Register();

bool Forest::Register() {
    return RegisterEnvironment<Forest>(EnvironmentIndex::Forest, "forest");
}

void Forest::LoadTextures() {
    LevelBase::LoadTextures();
    LoadEnvironmentAtlas("forest");
    m_surfaceDecorations = CreateTilerSettings();
    // House frames and bridges; traps' chains; workers.
    m_levelColors.insert({{LevelSpecificObject(0), {73, 46, 2}},
                          {LevelSpecificObject(1), {111, 58, 14}},
                          {LevelSpecificObject(2), {73, 46, 2}}});
    for (const char* name : {"ambient_drum_01", "ambient_drum_02", "ambient_crow_01", "ambient_crow_02",
                             "ambient_insect_05", "ambient_drum_04", "ambient_insect_01", "ambient_insect_02",
                             "ambient_insect_03", "ambient_insect_04"}) {
        m_ambientSounds.push_back(name);
    }
}

BackgroundLayer* Forest::CreateBackground() {
    return BackgroundFactory::create(BackgroundType::Forest);
}

TilerSettings Forest::CreateTilerSettings() {
    InitForestTiles();
    auto settings = std::make_unique<std::vector<SurfaceDecoration>>();
    settings->push_back(
        {Surface::Grass, false, 4, 12, GrassTiles, {{Surface::Hill, GetGrassEndTiles()}}, Overlays});
    settings->push_back(
        {Surface::Hill, false, 4, 12, HillTiles, {{Surface::Grass, GetGrassStartTiles()}}, Overlays});
    settings->push_back({Surface::Underside, true, 4, 12, RootTiles, {}, {}});
    RegisterGroundEndings();
    return settings;
}

// Once per process.
void Forest::InitForestTiles() {
    if (!GrassTiles.empty()) return;
    GrassTiles = NumberedFrames("tile_grass_", 15);
    HillTiles = NumberedFrames("tile_hill_", 7);
    RootTiles = NumberedFrames("tile_root_", 7);
    for (const std::string& name : NumberedFrames("tile_turf_", 4)) HillTiles.push_back(name);
    Overlays = MakeOverlays({
        {"decor_sword_", 1, 2, -30, 30, 0.5f, 0.7f, false, -8, -14},
        {"decor_sword_", 3, 3, -30, 30, 0.5f, 0.7f, false, -8, -12},
        {"decor_sword_", 4, 5, -30, 30, 0.5f, 0.7f, false, -8, -14},
        {"decor_grass_", 1, 4, -30, 30, 0.7f, 1.0f, true, -1, -2},
        {"decor_grass_", 5, 5, -10, 10, 0.7f, 1.0f, true, -1, -2},
        {"decor_grass_", 6, 6, -30, 30, 0.7f, 1.0f, true, 0, -2},
        {"decor_grass_", 7, 7, -30, 30, 0.7f, 1.0f, true, 0, -1},
        {"decor_grass_", 8, 8, -1, 0, 0.4f, 1.0f, true, 0, -1},
        {"decor_grass_", 9, 9, -3, 3, 0.5f, 1.0f, false, 0, -1},
        {"decor_bushes_", 1, 3, -10, 10, 0.5f, 1.0f, true, 0, 0, true, {111, 58, 14}},
    });
}

}  // namespace game
