#pragma once

#include "Game/Menu/BaseMenuPage.h"

namespace game {

// Where to write to, the privacy policy and the version.
class AboutMenu : public BaseMenuPage {
public:
    static AboutMenu* create();
    bool init() override;
    // To the options page.
    void OnBackButtonClick() override;
};

}  // namespace game
