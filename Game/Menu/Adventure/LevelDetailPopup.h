#pragma once

#include "Game/Menu/Popups/PopupWindow.h"

namespace game {

// Title, best score and the three quests of an Adventure level. Closes with Play or Cancel.
class LevelDetailPopup : public PopupWindow {
public:
    static LevelDetailPopup* create(int level);
    using PopupWindow::init;
    bool init(int level);
    C_UXElement* CreateFrame(const engine::Size& size) override;

private:
    void AddTitle();
    void AddScore();

    engine::Node* m_content = nullptr;
    int m_level = 0;
};

}  // namespace game
