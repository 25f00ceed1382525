#pragma once

#include "Game/Menu/BaseMenuPage.h"

namespace game {

class PopupResult;
enum class MenuType;

// The page of the title scene: play, shop, options.
class MainMenu : public BaseMenuPage {
public:
    static MainMenu* create();
    ~MainMenu() override;
    bool init() override;
    void onEnter() override;
    void onLeave() override;

    // The last Survival environment; the tutorial first, until the player has been through it.
    static void PlaySurvival();
    // Opens the map.
    static void PlayAdventure();
    // Opens the shop scene on one of its pages.
    void ShowMenu(MenuType type);
    // The shop scene's close handler.
    void CloseMenu(void* sender, const EventArgs& args);
    // Asks whether to quit.
    void OnBackButtonClick() override;

private:
    void SetupMenuButtons();
    void SetupPlayButtons();
    void AddPlayButton(const char* file, int textId, float y, void (*play)());
    static void onExitAppPopup(PopupResult* result);

    // Something has been started, and this page is about to leave. Nothing else may be started meanwhile.
    bool m_busy = false;
};

}  // namespace game
