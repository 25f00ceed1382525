#pragma once

#include "Game/Core/App/BasicScene.h"
#include "Game/Core/App/Loader.h"

namespace game {

class MapLayer;

// The scene of the Adventure map. It is built anew for every visit.
class AdventureScene : public BasicScene, public ILoadable {
public:
    // Frees what the screen before has loaded and opens the map behind the loading screen.
    static Loader* Load();
    static void BackToMainMenu();
    ~AdventureScene() override;

    // Null until the scene has loaded.
    MapLayer* GetMapLayer() const { return m_mapLayer; }

    int StartLoading() override { return 1; }
    void PartialLoad(int step) override;
    void EndLoading() override;
    void Retain() override { retain(); }
    void Release() override { release(); }

    void OnShowPopup(PopupWindow* window) override;
    void OnClosePopup(PopupResult* result) override;
    void OnBackPressed() override;

private:
    MapLayer* m_mapLayer = nullptr;
};

}  // namespace game
