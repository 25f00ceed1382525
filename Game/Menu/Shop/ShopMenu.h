#pragma once

#include "Game/Menu/Shop/ShopMenuBase.h"

namespace game {

// The shop's hub: a panel for each way on.
class ShopMenu : public ShopMenuBase {
public:
    static ShopMenu* create();
    bool init() override;
    void onEnter() override;
    void onLeave() override;
    void update(float dt) override;

private:
    void CreatePanels();
    // Crystals come from videos alone; without one their door leads nowhere.
    void DimCrystalsWithoutVideo();
    // The panels act when the finger goes down.
    void RegisterTouches();
    void UnregisterTouches();

    C_UXElement* m_panels = nullptr;
    engine::Node* m_wordMark = nullptr;  // Keeps the row of labels whole while the video button is away.
};

}  // namespace game
