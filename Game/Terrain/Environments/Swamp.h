#pragma once

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Terrain/Environments/TilerSettings.h"

namespace game {

// The green swamp: grass, hills and reeds.
class Swamp : public LevelBase {
public:
    static bool Register();
    explicit Swamp(const LevelContext& context) : LevelBase(EnvironmentIndex::Swamp, context) {}

    void LoadTextures() override;
    BackgroundLayer* CreateBackground() override;

    // How its ground is dressed. Also makes the ground endings known.
    static TilerSettings CreateTilerSettings();

private:
    static void InitTiles();
    static std::vector<std::string> GrassTiles, HillTiles, RootTiles;
    static std::vector<DecorationOverlay> Overlays;
};

}  // namespace game
