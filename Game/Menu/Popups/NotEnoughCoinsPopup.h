#pragma once

#include "Engine/Scene/Label.h"
#include "Game/Menu/Popups/PopupWindow.h"

namespace game {

// Tells that the crystals don't suffice and offers more.
class NotEnoughCoinsPopup : public PopupWindow {
public:
    // A text of the general ones; 0 is the usual question, or without a video only its first sentence.
    static NotEnoughCoinsPopup* create(int textId = 0);
    using PopupWindow::init;
    bool init(int textId);

    // Where the player gets crystals: a rewarded video, when there is one.
    static void GetMoreCrystals();

private:
    void KeepButtonsBelow(engine::Label& label);
};

}  // namespace game
