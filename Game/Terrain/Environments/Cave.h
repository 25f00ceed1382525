#pragma once

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Terrain/Environments/TilerSettings.h"

namespace game {

// The glowing caves: bare stone and mushrooms.
class Cave : public LevelBase {
public:
    static bool Register();
    explicit Cave(const LevelContext& context) : LevelBase(EnvironmentIndex::Cave, context) {}

    void LoadTextures() override;
    BackgroundLayer* CreateBackground() override;

    // How its ground is dressed. Also makes the ground endings known.
    static TilerSettings CreateTilerSettings();

private:
    static void InitTiles();
    static std::vector<std::string> HardTiles, RootTiles;
    static std::vector<DecorationOverlay> Overlays;
};

}  // namespace game
