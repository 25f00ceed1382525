/*
 * Sets up the city level, whose ground mixes grass and hard stone above an underside of bricks.
 * The class registers itself during static initialisation; LoadTextures later gathers atlas,
 * ground settings, colours and sounds for a level. CreateTilerSettings calls InitTiles first,
 * since it reads static lists that all City levels share. Both upper surfaces use the common
 * overlays, and grass adds its own.
 */
#include "Game/Terrain/Environments/City.h"

#include "Game/Backgrounds/BackgroundFactory.h"
#include "Game/Terrain/Environments/EnvironmentLevel.h"

namespace game {

using Surface = DecorationSurfaceType;

std::vector<std::string> City::GrassTiles;
std::vector<std::string> City::HardTiles;
std::vector<std::string> City::RootTiles;
std::vector<DecorationOverlay> City::Overlays;
std::vector<DecorationOverlay> City::GrassOverlays;

static const bool registered = City::Register();

bool City::Register() {
    return RegisterEnvironment<City>(EnvironmentIndex::City, "city");
}

void City::LoadTextures() {
    LevelBase::LoadTextures();
    LoadEnvironmentAtlas("city");
    m_surfaceDecorations = CreateTilerSettings();
    // House frames and bridges; traps' chains; workers.
    m_levelColors.insert({{LevelSpecificObject::Frame, {66, 100, 123}},
                          {LevelSpecificObject::Chain, {53, 81, 104}},
                          {LevelSpecificObject::Decoration, {66, 100, 123}}});
    for (const char* name :
         {"ambient_drum_01", "ambient_drum_02", "ambient_crow_01", "ambient_crow_02", "ambient_insect_05",
          "ambient_drum_03", "ambient_insect_01", "ambient_insect_02"}) {
        m_ambientSounds.push_back(name);
    }
}

BackgroundLayer* City::CreateBackground() {
    return BackgroundFactory::create(BackgroundType::City);
}

TilerSettings City::CreateTilerSettings() {
    InitTiles();
    auto settings = std::make_unique<std::vector<SurfaceDecoration>>();
    // A copy, because the shared list must stay unchanged for the hard surface and for later
    // calls. Grass ends up with 24 overlays, 16 common ones and 8 of its own.
    std::vector<DecorationOverlay> onGrass = Overlays;
    onGrass.insert(onGrass.end(), GrassOverlays.begin(), GrassOverlays.end());
    // The two upper surfaces refer to each other: grass names Hard with the end tiles, and hard
    // ground names Grass with the start tiles. Change both rows together.
    settings->push_back(
        {Surface::Grass, false, 4, 12, GrassTiles, {{Surface::Hard, GetGrassEndTiles()}}, onGrass});
    settings->push_back(
        {Surface::Hard, false, 30, 40, HardTiles, {{Surface::Grass, GetGrassStartTiles()}}, Overlays});
    settings->push_back({Surface::Underside, true, 4, 12, RootTiles, {}, {}});
    RegisterGroundEndings();
    return settings;
}

// Once per process.
void City::InitTiles() {
    // One list stands for all five, so they must be filled in the same call.
    if (!GrassTiles.empty()) return;
    GrassTiles = NumberedFrames("tile_grass_", 15);
    HardTiles = NumberedFrames("tile_", 19);
    RootTiles = NumberedFrames("brick_", 16);
    Overlays = MakeOverlays({
        {"decor_sword_", 1, 2, -30, 30, 0.5f, 0.7f, false, -7, -14},
        {"decor_sword_", 3, 3, -30, 30, 0.5f, 0.7f, false, -7, -12},
        {"decor_sword_", 4, 5, -30, 30, 0.5f, 0.7f, false, -7, -14},
        {"decor_grass_", 1, 2, -30, 30, 0.7f, 1.0f, true, -1, -3},
        {"decor_tavrel_", 1, 6, -30, 30, 0.7f, 1.0f, false, 0, -1},
        {"decor_shrub_", 1, 3, -10, 10, 0.5f, 1.0f, true, 0, 0, true, {66, 100, 123}},
    });
    // The six "decor_tavrel_" pictures are in the common list too, so grass holds each of them
    // twice.
    GrassOverlays = MakeOverlays({
        {"decor_grass_", 6, 6, -30, 30, 0.7f, 1.0f, true, 0, -3},
        {"decor_grass_", 8, 8, -1, 0, 0.4f, 1.0f, true, 0, -2},
        {"decor_tavrel_", 1, 6, -30, 30, 0.7f, 1.0f, false, 0, -1},
    });
}

}  // namespace game
