#pragma once

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Terrain/Environments/TilerSettings.h"

namespace game {

// The city at dusk: stone, a little grass, banners in the dust.
class City : public LevelBase {
public:
    static bool Register();
    explicit City(const LevelContext& context) : LevelBase(EnvironmentIndex::City, context) {}

    void LoadTextures() override;
    BackgroundLayer* CreateBackground() override;

    // How its ground is dressed. Also makes the ground endings known.
    static TilerSettings CreateTilerSettings();

private:
    static void InitTiles();
    static std::vector<std::string> GrassTiles, HardTiles, RootTiles;
    static std::vector<DecorationOverlay> Overlays, GrassOverlays;
};

}  // namespace game
