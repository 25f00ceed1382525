#pragma once

#include <memory>
#include <string>

#include "Game/Core/App/BasicScene.h"
#include "Game/Core/App/Loader.h"
#include "Game/Core/Run/Camera.h"

namespace engine {
class Layer;
}

namespace game {

class BackgroundLayer;
class FTCCharacter;
class GroundGenerator;
class MainMenu;
enum class BackgroundType : int;

// The title scene: the hero runs without end through the environment that the shop scene has prepared, with
// the main menu on top. Its first load in the process also prepares what every run needs.
class MenuScene : public BasicScene, public ILoadable, public ICameraContainer {
public:
    // The title scene made last; null once it has gone.
    static MenuScene* m_instance;
    // Until the first title scene has run for a frame.
    static bool m_firstLoad;

    static MenuScene* create(const std::string& startLevel);
    // Loads a title scene behind the loading screen, which reads the flags (ELoaderFlags). With the name of a
    // level, that level starts in its place.
    static void LoadMenu(const std::string& startLevel, int loaderFlags);
    static void LoadMenu(int loaderFlags);
    // Builds the whole front end anew, the shop scene too.
    static void CompleteReload();

    ~MenuScene() override;

    int StartLoading() override;
    void PartialLoad(int step) override;
    void EndLoading() override;
    void Retain() override { retain(); }
    void Release() override { release(); }

    // Null until it is loaded.
    Camera* GetCamera() const override { return m_camera; }

    void onEnter() override;
    void update(float dt) override;
    void OnShowPopup(PopupWindow* window) override;
    void OnClosePopup(PopupResult* result) override;
    void OnBackPressed() override;

private:
    explicit MenuScene(const std::string& startLevel);

    // The steps of the first load alone.
    void PrepareRuns(int step);
    void CreateBackground();
    void SetupGround();
    void UpdateCamera(float dt);
    void WelcomePlayer();

    MainMenu* m_mainMenu = nullptr;
    bool m_adShown = false;
    bool m_preparesRuns = false;  // The first load in the process: the shop scene is still missing.
    std::string m_startLevel;
    BackgroundType m_backgroundType;
    BackgroundLayer* m_background = nullptr;
    engine::Layer* m_groundLayer = nullptr;
    Camera* m_camera = nullptr;
    FTCCharacter* m_hero = nullptr;
    float m_runnerScale = 1.0f;
    std::unique_ptr<GroundGenerator> m_groundGenerator;
};

}  // namespace game
