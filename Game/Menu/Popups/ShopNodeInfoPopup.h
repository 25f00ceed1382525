#pragma once

#include "Game/Data/ShopItems.h"
#include "Game/Menu/Popups/PopupWindow.h"

namespace game {

// Explains an upgrade, and what its present level and the next one do.
class ShopNodeInfoPopup : public PopupWindow {
public:
    static ShopNodeInfoPopup* create(const ShopItem& item);
    using PopupWindow::init;
    bool init(const ShopItem& item);
    C_UXElement* CreateFrame(const engine::Size& size) override;

private:
    void AppendUpgradeInfo(C_UXElement* layout);

    ShopItem m_item;
};

}  // namespace game
