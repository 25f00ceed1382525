/*
 * Sets up the forest level, and leaves the make-up of its ground to the hill helpers that the
 * swamp uses too. The class registers itself during static initialisation. LoadTextures runs the
 * base loading, adds the atlas, and then takes its ground settings from CreateTilerSettings. The
 * picture lists are static and shared by all Forest levels.
 */
#include "Game/Terrain/Environments/Forest.h"

#include "Game/Backgrounds/BackgroundFactory.h"
#include "Game/Terrain/Environments/EnvironmentLevel.h"

namespace game {

std::vector<std::string> Forest::GrassTiles;
std::vector<std::string> Forest::HillTiles;
std::vector<std::string> Forest::RootTiles;
std::vector<DecorationOverlay> Forest::Overlays;

static const bool registered = Forest::Register();

bool Forest::Register() {
    return RegisterEnvironment<Forest>(EnvironmentIndex::Forest, "forest");
}

void Forest::LoadTextures() {
    LevelBase::LoadTextures();
    LoadEnvironmentAtlas("forest");
    m_surfaceDecorations = CreateTilerSettings();
    // House frames and bridges; traps' chains; workers.
    m_levelColors.insert({{LevelSpecificObject::Frame, {73, 46, 2}},
                          {LevelSpecificObject::Chain, {111, 58, 14}},
                          {LevelSpecificObject::Decoration, {73, 46, 2}}});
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
    // Must come first: the lists passed on below are empty until it has run once.
    InitForestTiles();
    return CreateHillSettings(GrassTiles, HillTiles, RootTiles, Overlays);
}

// Once per process.
void Forest::InitForestTiles() {
    if (!GrassTiles.empty()) return;
    GrassTiles = NumberedFrames("tile_grass_", 15);
    HillTiles = GetHillTiles();
    RootTiles = NumberedFrames("tile_root_", 7);
    // The bushes add three pictures to the 14 common ones, 17 in all. Their tint equals the chain
    // colour in LoadTextures.
    Overlays =
        MakeHillOverlays({"decor_bushes_", 1, 3, -10, 10, 0.5f, 1.0f, true, 0, 0, true, {111, 58, 14}});
}

}  // namespace game
