/*
 * Builds the shop's hub from one table of panels, each row joining a label, a touch area and the
 * action behind it. Touches are registered on entering and removed on leaving. Each update first
 * lets the base class decide whether a video is on offer, then fits the crystals door and the word
 * mark to that.
 */
#include "Game/Menu/Shop/ShopMenu.h"

#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Popups/NotEnoughCoinsPopup.h"
#include "Game/Menu/Shop/ShopScene.h"

namespace game {

namespace {

constexpr uint8_t DimmedOpacity = 60;

// The names are looked up in the panels' layout, so a new row needs both nodes there.
constexpr struct {
    const char* label;
    int textId;
    const char* click;
    void (*open)();
} Panels[] = {
    {"labelInventory", 133, "clickInventory", [] { ShopScene::m_instance->ShowMenu(MenuType::Outfit); }},
    {"labelCrystals", 103, "clickCrystals", [] { NotEnoughCoinsPopup::GetMoreCrystals(); }},
    {"labelUpgrades", 134, "clickUpgrades", [] { ShopScene::m_instance->ShowMenu(MenuType::Upgrades); }},
};

}  // namespace

ShopMenu* ShopMenu::create() {
    return engine::make<ShopMenu>();
}

bool ShopMenu::init() {
    if (!ShopMenuBase::init()) return false;
    // Must come before the word mark, which copies the position of the video button created here.
    CreateLabels(0);
    CreatePanels();
    m_wordMark = SpriteUtils::Load("ShopMark.csb");
    m_wordMark->setPosition(m_videoAdButton->getPosition());
    addChild(m_wordMark);
    return true;
}

void ShopMenu::CreatePanels() {
    S_UXElement desc("ShopPanels.csb");
    desc.normalAnimation = "idle";
    m_panels = new C_UXElement(desc);
    Place(m_panels, AlignCenter, {});
    for (const auto& panel : Panels) m_panels->SetLabelString(panel.label, TextType::General, panel.textId);
    RegisterTouches();
}

void ShopMenu::RegisterTouches() {
    for (const auto& panel : Panels) {
        // The action is copied into the handler, and IsClickable is asked at the touch, not at
        // registration.
        SpriteUtils::RegisterTouch(m_panels, panel.click,
                                   [this, open = panel.open](engine::Widget*, TouchEvent event) {
                                       if (event != TouchEvent::Began || !IsClickable()) return;
                                       SoundManager::GetInstance()->Play("ui_click");
                                       open();
                                   });
    }
}

void ShopMenu::UnregisterTouches() {
    for (const auto& panel : Panels) SpriteUtils::UnregisterTouch(m_panels, panel.click);
}

void ShopMenu::onEnter() {
    ShopMenuBase::onEnter();
    m_panels->SetAnimation("idle", true);  // Leaving has ended it.
    RegisterTouches();
}

void ShopMenu::update(float dt) {
    // Has to run first: it settles the visibility of the video button, which the two lines below
    // read. The mark is then shown exactly when the button is not.
    ShopMenuBase::update(dt);
    DimCrystalsWithoutVideo();
    m_wordMark->setVisible(!m_videoAdButton->isVisible());
}

void ShopMenu::DimCrystalsWithoutVideo() {
    engine::Node* door = m_panels->FindChild("doorCrystals");
    // A layout without this door is accepted. Dimmed means 60 of 255, about a quarter; the panel
    // still takes touches.
    if (door) door->setOpacity(m_videoAdButton->isVisible() ? 255 : DimmedOpacity);
}

void ShopMenu::onLeave() {
    ShopMenuBase::onLeave();
    UnregisterTouches();
}

}  // namespace game
