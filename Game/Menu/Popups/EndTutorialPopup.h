#pragma once

#include "Engine/Scene/Label.h"
#include "Game/Menu/Popups/PopupWindow.h"

namespace game {

// Lets the player choose how to control the hero. Closes with 1 for swipes or 2 for buttons.
class EndTutorialPopup : public PopupWindow {
public:
    static EndTutorialPopup* create();
    bool init() override;
    C_UXElement* CreateFrame(const engine::Size& size) override;

private:
    engine::Label* AddText(int id, float y, engine::TextAlignment alignment, float maxLineWidth);
    void AddChoice(int tag, const char* picture);

    engine::Node* m_content = nullptr;
};

}  // namespace game
