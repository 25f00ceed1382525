#pragma once

#include <map>
#include <string>
#include <vector>

#include "Game/Core/App/BasicScene.h"
#include "Game/Core/App/Loader.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Core/Utils/EventHandler.h"
#include "Game/Core/Utils/GameTypes.h"
#include "Game/Menu/BaseMenuPage.h"

namespace game {

class BackgroundLayer;
class FTCCharacter;
class MenuTouchController;
struct FTCAnimationEventArgs;
enum class BackgroundType : int;

enum class MenuType {
    About = 0,
    Options = 1,
    Shop = 2,  // the hub
    Outfit = 3,
    Upgrades = 5,
};

// Hosts every menu page but the main menu and the Adventure map, before a preview of an environment with the
// hero. There is one in the process: the title scene makes it, and it is pushed wherever it is needed.
class ShopScene : public BasicScene, public ILoadable, public ICameraContainer {
public:
    // Null until the title scene has loaded for the first time.
    static ShopScene* m_instance;

    ShopScene();
    ~ShopScene() override;

    // Prepares the scene for a use. EnvironmentIndex::Last chooses the environment by the use before.
    void Setup(MenuPageContext context, EnvironmentIndex environment, int level);
    void ShowMenu(MenuType type);
    // The close handler of every page.
    void CloseSubMenu(void* sender, const EventArgs& args);
    // Drops the background. Called whenever a level is released.
    void ReleaseResources();

    // The shop was left by its back button.
    bool IsBackButtonClicked() const { return m_backButtonClicked; }
    MenuPageContext GetContext() const { return m_context; }
    void BackButtonClicked() { m_backButtonClicked = true; }

    void RefreshCoins();
    void UpdateCharacterInfo();
    void ShowCharacter(bool visible);
    // The hero takes the place, scale and rotation of a layout's marker; without one he is hidden.
    void ShowCharacterAt(const engine::Node* marker);
    FTCCharacter* GetCharacter() const { return m_hero; }
    BackgroundType GetBackgroundType() const { return m_backgroundType; }
    Camera* GetCamera() const override { return m_camera; }

    int StartLoading() override;
    void PartialLoad(int step) override;
    void EndLoading() override;
    void Retain() override { retain(); }
    void Release() override { release(); }

    void onEnter() override;
    void onLeave() override;
    void OnResume();
    void OnShowPopup(PopupWindow* window) override;
    void OnClosePopup(PopupResult* result) override;
    void OnBackPressed() override;

    // Whoever opens the scene sets it, and hears when it asks to be closed.
    EventHandler<EventArgs> m_onClose;

private:
    void SetupBackground();
    void UpdateCharacter(float dt);
    void Play(const std::string& animation, bool loop);
    void attackAnimation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);

    Camera* m_camera = nullptr;
    EnvironmentIndex m_environment = EnvironmentIndex::Last;
    BackgroundType m_backgroundType;
    int m_level = -1;
    MenuTouchController* m_touchController = nullptr;  // Nobody listens to it yet.
    std::map<MenuType, engine::RefPtr<BaseMenuPage>> m_pages;
    BaseMenuPage* m_currentPage = nullptr;
    MenuPageContext m_context = MenuPageContext::Title;
    BackgroundLayer* m_background = nullptr;
    float m_idleTimer = 0;
    int m_attacksLeft = 0;
    std::vector<std::string> m_attackAnimations;
    FTCCharacter* m_hero = nullptr;
    bool m_backButtonClicked = false;
};

}  // namespace game
