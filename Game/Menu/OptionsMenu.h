#pragma once

#include "Game/Menu/BaseMenuPage.h"

namespace engine {
class MenuItem;
class Sprite;
}  // namespace engine

namespace game {

class C_UXElement;
class PopupResult;
class Slider;

// Music and sound, the way to control the hero, and the ways to the tutorial and the about page. Every change
// is stored and heard at once.
class OptionsMenu : public BaseMenuPage {
public:
    static OptionsMenu* create();
    bool init() override;
    void OnPageSelected(MenuPageContext context, bool focusBack) override;
    void OnPageDeselected() override;
    void OnBackButtonClick() override;

private:
    void CreateContent();
    C_UXElement* AddToggle(const char* buttonName, const char* placeholder, void (*onClick)(bool active));
    Slider* AddSlider(const char* placeholder);
    void CreateButtons();
    void ShowCheckMark(bool isOn);
    // A slider has moved.
    void ProcessClick(engine::MenuItem* sender);
    static void onClickTutorialPopup(PopupResult* result);

    Slider* m_soundSlider = nullptr;
    Slider* m_musicSlider = nullptr;
    C_UXElement* m_buttonControl = nullptr;
    engine::Sprite* m_checkMark = nullptr;
    engine::Node* m_panel = nullptr;
    C_UXElement* m_content = nullptr;
    C_UXElement* m_soundToggle = nullptr;
    C_UXElement* m_musicToggle = nullptr;
};

}  // namespace game
