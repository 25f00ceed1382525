#pragma once

#include <string>

#include "Game/Menu/BaseMenuPage.h"

namespace game {

class C_UXElement;

// The frame of every shop page: title, crystals and a video for more of them along the top, the way back and,
// before a run, the way into it below.
class ShopMenuBase : public BaseMenuPage {
public:
    bool init() override;
    void onEnter() override;
    void onLeave() override;
    void update(float dt) override;

    void OnPageSelected(MenuPageContext context, bool focusBack) override;
    // Leaves the shop, and lets the scene know that it was by this way.
    void OnBackButtonClick() override;

    // Shows the player's balance.
    void RefreshCrystals();
    // A text of the general ones, and a loaded frame.
    void SetSectionLabel(int id);
    void SetSectionIcon(const std::string& frameName);

protected:
    // The labels along the top, moved to the left by so many design points.
    void CreateLabels(float shift);

    C_UXElement* m_backButton = nullptr;
    C_UXElement* m_playButton = nullptr;
    C_UXElement* m_videoAdButton = nullptr;
    C_UXElement* m_crystalCounter = nullptr;
    C_UXElement* m_sectionNode = nullptr;

private:
    void CreateButtons();
    // Shows the button only while there is a video.
    void OfferVideoAd();
    void AddLabelIcon(C_UXElement* label, const char* frameName);
};

}  // namespace game
