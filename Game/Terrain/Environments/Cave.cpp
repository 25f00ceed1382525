/*
 * Sets up the cave level: atlas, ground dressing, colours, ambient sounds and background. Static
 * initialisation makes the class known to the level factory under its index. LoadTextures runs the
 * base loading first, then the atlas, then CreateTilerSettings, which fills the picture lists on
 * its first call and builds a new settings vector from them on every call. The lists are static,
 * so all Cave levels share them.
 */
#include "Game/Terrain/Environments/Cave.h"

#include "Game/Backgrounds/BackgroundFactory.h"
#include "Game/Terrain/Environments/EnvironmentLevel.h"

namespace game {

using Surface = DecorationSurfaceType;

std::vector<std::string> Cave::HardTiles;
std::vector<std::string> Cave::RootTiles;
std::vector<DecorationOverlay> Cave::Overlays;

static const bool registered = Cave::Register();

bool Cave::Register() {
    return RegisterEnvironment<Cave>(EnvironmentIndex::Cave, "cave");
}

void Cave::LoadTextures() {
    LevelBase::LoadTextures();
    LoadEnvironmentAtlas("cave");
    m_surfaceDecorations = CreateTilerSettings();
    // House frames and bridges; traps' chains; workers.
    m_levelColors.insert({{LevelSpecificObject::Frame, {11, 71, 77}},
                          {LevelSpecificObject::Chain, {0, 83, 87}},
                          {LevelSpecificObject::Decoration, {11, 71, 77}}});
    for (const char* name : {"cave_ambient_drum_01", "cave_ambient_drum_02", "cave_ambient_drum_03",
                             "cave_ambient_drum_04", "cave_ambient_water_01", "cave_ambient_water_02"}) {
        m_ambientSounds.push_back(name);
    }
}

BackgroundLayer* Cave::CreateBackground() {
    return BackgroundFactory::create(BackgroundType::Cave);
}

TilerSettings Cave::CreateTilerSettings() {
    InitTiles();
    auto settings = std::make_unique<std::vector<SurfaceDecoration>>();
    // The cave has one upper surface, so this row names no pictures for a change to another one.
    settings->push_back({Surface::Hard, false, 4, 12, HardTiles, {}, Overlays});
    settings->push_back({Surface::Underside, true, 4, 12, RootTiles, {}, {}});
    RegisterGroundEndings();
    return settings;
}

// Once per process.
void Cave::InitTiles() {
    // The three lists are filled together, so the first one stands for all.
    if (!HardTiles.empty()) return;
    HardTiles = NumberedFrames("tile_", 31);
    RootTiles = NumberedFrames("brick_", 16);
    // Swords take three rows because picture 3 has a second offset of -12 where the others have
    // -14.
    Overlays = MakeOverlays({
        {"decor_sword_", 1, 2, -30, 30, 0.5f, 0.7f, false, -7, -14},
        {"decor_sword_", 3, 3, -30, 30, 0.5f, 0.7f, false, -7, -12},
        {"decor_sword_", 4, 5, -30, 30, 0.5f, 0.7f, false, -7, -14},
        {"decor_tavrel_", 1, 3, -30, 30, 0.7f, 1.0f, false, 0, -1},
        {"decor_musroom_", 1, 3, -10, 10, 0.5f, 1.0f, false, 0, 0, true, {11, 71, 77}},
    });
}

}  // namespace game
