#include "Game/Terrain/Environments/Swamp.h"

#include "Game/Backgrounds/BackgroundFactory.h"
#include "Game/Terrain/Environments/EnvironmentLevel.h"

namespace game {

using Surface = DecorationSurfaceType;

std::vector<std::string> Swamp::GrassTiles;
std::vector<std::string> Swamp::HillTiles;
std::vector<std::string> Swamp::RootTiles;
std::vector<DecorationOverlay> Swamp::Overlays;

static const bool isRegistered = Swamp::Register();

bool Swamp::Register() {
    return RegisterEnvironment<Swamp>(EnvironmentIndex::Swamp, "swamp");
}

void Swamp::LoadTextures() {
    LevelBase::LoadTextures();
    LoadEnvironmentAtlas("swamp");
    m_surfaceDecorations = CreateTilerSettings();
    // House frames and bridges; traps' chains; workers.
    m_levelColors.insert({{LevelSpecificObject(0), {14, 77, 57}},
                          {LevelSpecificObject(1), {29, 94, 66}},
                          {LevelSpecificObject(2), {14, 77, 57}}});
    for (const char* name :
         {"ambient_drum_01", "ambient_drum_02", "swamp_ambient_01", "swamp_ambient_02", "ambient_drum_03",
          "ambient_insect_01", "ambient_insect_02", "ambient_insect_03", "ambient_insect_04"}) {
        m_ambientSounds.push_back(name);
    }
}

BackgroundLayer* Swamp::CreateBackground() {
    return BackgroundFactory::create(BackgroundType::Swamp);
}

TilerSettings Swamp::CreateTilerSettings() {
    InitTiles();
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
void Swamp::InitTiles() {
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
        {"decor_reeds_", 1, 3, -10, 10, 0.5f, 1.0f, true, 0, 0, true, {29, 94, 66}},
    });
}

}  // namespace game
