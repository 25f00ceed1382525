/*
 * Offers to continue a run for crystals or a video, or to end it. init builds the three buttons as
 * direct children of the popup, not as menu items, and each closes it through CloseWithResult.
 * From then on update works in every frame: UpdateAdButton shows or hides the video button and
 * sets the places, then ShowLeadingButton marks one button based on that.
 */
#include "Game/Menu/Popups/RevivePopup.h"

#include "Engine/Scene/Label.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/Inventory.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Platform/Android/AdController.h"
#include "Game/Platform/Android/Analytics.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Vec2;

constexpr float TitleWidth = 150;  // The frame is no wider.
constexpr int TitleText = 67;
constexpr int WatchText = 70;
constexpr int EndText = 71;
constexpr int CrystalsText = 103;

RevivePopup* RevivePopup::create(bool videoOffer) {
    return engine::make<RevivePopup>(videoOffer);
}

bool RevivePopup::IsAffordable() {
    // Having exactly the price is enough.
    return Inventory::GetInstance()->GetProductCount(EProducts::Crystals) >=
           GameData::GetInstance()->GetResurrectionCrystals();
}

bool RevivePopup::init(bool videoOffer) {
    if (!PopupWindow::init()) return false;
    m_videoOffer = videoOffer;
    // ShowPopup multiplies content scales by this, so title and buttons keep their own size.
    m_scale = 1;
    if (auto* title = engine::Label::create(Font::Get("basic"), GetText(TitleText),
                                            engine::TextAlignment::Center, 250)) {
        addChild(title, ContentZ);
        ScreenUtils::NodeSetPos(title, AlignCenter, Vec2(0, 90));
        ScreenUtils::ScaleX(title, TitleWidth, 1);
    }

    m_crystalButton = AddButton("buttons/crystal", 0, PopupResultEnum::Crystals, true);
    // The price is part of the text, such as "5 " and the word from the text table, so it is set
    // here and not by a text id.
    m_crystalButton->SetLabelString(
        StringUtils::FormatInteger(GameData::GetInstance()->GetResurrectionCrystals()) + " " +
        GetText(CrystalsText));
    m_videoButton = AddButton("buttons/movie", WatchText, PopupResultEnum::Video, false);
    m_endButton = AddButton("buttons/btn_dialog_no_off", EndText, PopupResultEnum::Cancel, true);
    if (engine::Node* icon = m_endButton->FindChild("icon")) icon->setScale(0.9f);

    m_size = {80, 150};
    // Comes after the buttons, as update uses all three pointers without a check.
    scheduleUpdate();
    Analytics::GetInstance()->m_reviveOffered = true;
    return true;
}

C_UXElement* RevivePopup::AddButton(const std::string& icon, int textId, PopupResultEnum result,
                                    bool logsAd) {
    S_UXElement desc("ReviveButton.csb");
    desc.iconName = icon;
    desc.textId = textId;
    desc.fontName = "basic";
    desc.normalAnimation = "normal";
    desc.activeAnimation = "active";
    desc.onClick = [this, result, logsAd](C_UXElement*, bool) {
        // This just starts the fade, so the popup still exists for the line below. The video
        // button passes false for logsAd and logs nothing here.
        CloseWithResult(result);
        if (logsAd) AdController::GetInstance()->LogAdAtExit();
    };
    auto* button = new C_UXElement(desc);
    // The negative order puts the plate behind the button's own content.
    button->addChild(SpriteUtils::CreateSprite("buttons/btn_revive_off.png"), -1);
    addChild(button, ContentZ);
    return button;
}

void RevivePopup::update(float dt) {
    PopupWindow::update(dt);
    // Must run first: ShowLeadingButton reads the visibility that is set here.
    UpdateAdButton();
    ShowLeadingButton();
}

void RevivePopup::ShowLeadingButton() {
    // Crystals lead when the player has enough, else the video if it is shown, else the end
    // button.
    const C_UXElement* leading = m_videoButton->isVisible() ? m_videoButton : m_endButton;
    if (IsAffordable()) leading = m_crystalButton;
    for (C_UXElement* button : {m_crystalButton, m_videoButton, m_endButton}) {
        if (engine::Node* plate = button->FindChild("lead")) plate->setVisible(button == leading);
    }
}

// Runs in every frame: a video may come or go while the popup is open, and the buttons move with the popup's
// animations.
void RevivePopup::UpdateAdButton() {
    const auto place = [](C_UXElement* button, float y) {
        ScreenUtils::NodeSetPos(button, AlignCenter, Vec2(0, y));
    };
    AdController* ads = AdController::GetInstance();
    // Without videoOffer the ads are not even asked, and the button stays hidden.
    const bool hasVideo = m_videoOffer && ads->IsVideoAdAvailable(AdPlacements::ReviveVideo, false);
    place(m_crystalButton, 45);
    // With a video the buttons stand at 45, -10 and -65, evenly 55 apart; without one the end
    // button moves up to -30.
    place(m_endButton, hasVideo ? -65 : -30);
    m_videoButton->setVisible(hasVideo);
    if (!hasVideo) return;
    // Reached in each frame that shows the video button, not once per popup.
    ads->VideoAdOffered();
    Analytics::GetInstance()->m_videoReviveOffered = true;
    place(m_videoButton, -10);
}

}  // namespace game
