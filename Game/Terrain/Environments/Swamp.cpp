/*
 * Sets up the swamp level with the same kind of ground as the forest, but with reeds as shrubs and
 * with its own colours and sounds. The class registers itself during static initialisation.
 * LoadTextures runs the base loading, adds the atlas, and then has the ground settings built from
 * static lists that all Swamp levels share.
 */
#include "Game/Terrain/Environments/Swamp.h"

#include "Game/Backgrounds/BackgroundFactory.h"
#include "Game/Terrain/Environments/EnvironmentLevel.h"

namespace game {

std::vector<std::string> Swamp::GrassTiles;
std::vector<std::string> Swamp::HillTiles;
std::vector<std::string> Swamp::RootTiles;
std::vector<DecorationOverlay> Swamp::Overlays;

static const bool registered = Swamp::Register();

bool Swamp::Register() {
    return RegisterEnvironment<Swamp>(EnvironmentIndex::Swamp, "swamp");
}

void Swamp::LoadTextures() {
    LevelBase::LoadTextures();
    LoadEnvironmentAtlas("swamp");
    m_surfaceDecorations = CreateTilerSettings();
    // House frames and bridges; traps' chains; workers.
    m_levelColors.insert({{LevelSpecificObject::Frame, {14, 77, 57}},
                          {LevelSpecificObject::Chain, {29, 94, 66}},
                          {LevelSpecificObject::Decoration, {14, 77, 57}}});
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
    return CreateHillSettings(GrassTiles, HillTiles, RootTiles, Overlays);
}

// Once per process.
void Swamp::InitTiles() {
    // Grass tiles stand for all four lists, which are filled in one go.
    if (!GrassTiles.empty()) return;
    GrassTiles = NumberedFrames("tile_grass_", 15);
    HillTiles = GetHillTiles();
    RootTiles = NumberedFrames("tile_root_", 7);
    // One row gives three reed pictures after the 14 common overlays. Their tint equals the chain
    // colour in LoadTextures.
    Overlays = MakeHillOverlays({"decor_reeds_", 1, 3, -10, 10, 0.5f, 1.0f, true, 0, 0, true, {29, 94, 66}});
}

}  // namespace game
