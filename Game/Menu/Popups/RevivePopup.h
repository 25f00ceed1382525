#pragma once

#include "Game/Menu/Popups/PopupWindow.h"

namespace game {

// Offers to revive the hero for crystals or, while there is one, for a video. Closes with Crystals, Video or
// Cancel.
class RevivePopup : public PopupWindow {
public:
    // The argument says whether the level offers the video.
    static RevivePopup* create(bool videoOffer);
    // Whether the player has the crystals that a revival costs.
    static bool IsAffordable();
    using PopupWindow::init;
    bool init(bool videoOffer);
    void update(float dt) override;

private:
    using PopupWindow::AddButton;
    C_UXElement* AddButton(const std::string& icon, int textId, PopupResultEnum result, bool logsAd);
    void UpdateAdButton();
    // Red is the first choice that the player can take.
    void ShowLeadingButton();

    bool m_videoOffer = false;
    C_UXElement* m_videoButton = nullptr;
    C_UXElement* m_crystalButton = nullptr;
    C_UXElement* m_endButton = nullptr;
};

}  // namespace game
