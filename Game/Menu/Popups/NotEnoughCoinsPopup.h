#pragma once

#include "Engine/Scene/Label.h"
#include "Game/Menu/Popups/PopupWindow.h"

namespace game {

// Tells that the crystals don't suffice and offers more.
class NotEnoughCoinsPopup : public PopupWindow {
public:
    // With a question of the general texts; 0 is the usual one. Without a video nothing is asked.
    static NotEnoughCoinsPopup* create(int textId = 0);
    using PopupWindow::init;
    bool init(int textId);

    // Where the player gets crystals: a rewarded video, when there is one.
    static void GetMoreCrystals();

private:
    void KeepButtonsBelow(engine::Label& label);
};

}  // namespace game
