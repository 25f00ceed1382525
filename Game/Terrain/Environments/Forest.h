#pragma once

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Terrain/Environments/TilerSettings.h"

namespace game {

// The forest in autumn light: grass and low hills.
class Forest : public LevelBase {
public:
    static bool Register();
    explicit Forest(const LevelContext& context) : LevelBase(EnvironmentIndex::Forest, context) {}

    void LoadTextures() override;
    BackgroundLayer* CreateBackground() override;

    // How its ground is dressed. Also makes the ground endings known.
    static TilerSettings CreateTilerSettings();

private:
    static void InitForestTiles();
    static std::vector<std::string> GrassTiles, HillTiles, RootTiles;
    static std::vector<DecorationOverlay> Overlays;
};

}  // namespace game
