/*
 * Supplies the frame that the shop pages share: corner buttons, the labels along the top and the
 * offer of a video. init makes only the corner buttons; a page calls CreateLabels itself, and must
 * do so before it is selected or updated, because the video button is then used unchecked. Closing
 * goes through m_onClose, and the scene's back flag tells the way back from the way into the run.
 */
#include "Game/Menu/Shop/ShopMenuBase.h"

#include "Engine/Scene/Sprite.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/Inventory.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Popups/NotEnoughCoinsPopup.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Platform/Android/AdController.h"

namespace game {

namespace {

constexpr int VideoAdText = 73;
constexpr int ShopText = 122;
constexpr int PlayText = 130;
constexpr int BackText = 131;

constexpr int LabelZ = 10, LabelIconZ = 10;
constexpr float LabelY = 25, LabelDistance = 130;

}  // namespace

bool ShopMenuBase::init() {
    if (!BaseMenuPage::init()) return false;
    CreateButtons();
    return true;
}

void ShopMenuBase::CreateButtons() {
    // Raises the close event without setting the back flag, by which the opener can tell that the
    // player wants to go on.
    m_playButton =
        AddCornerButton(PlayText, "play", AlignRight, [this] { m_onClose.Raise(this, EventArgs()); });
    m_backButton = AddCornerButton(BackText, "back", AlignLeft, [this] { OnBackButtonClick(); });
}

void ShopMenuBase::CreateLabels(float shift) {
    constexpr int Top = AlignTop | AlignCenterX;

    S_UXElement crystals("LargeSectionLabel.csb");
    crystals.normalAnimation = "crystalsIdle";
    crystals.activeAnimation = "crystalsActive";
    crystals.onClick = [](C_UXElement*, bool) { NotEnoughCoinsPopup::GetMoreCrystals(); };
    m_crystalCounter = new C_UXElement(crystals);
    // The shift moves the three labels together. With 0 they stand at -130, 0 and 130; with 40 at
    // -170, -40 and 90.
    Place(m_crystalCounter, Top, {-shift, LabelY}, LabelZ);
    AddLabelIcon(m_crystalCounter, "icons/icon_crystal.png");
    // The label has no text of its own, so the balance is filled in at once.
    RefreshCrystals();

    S_UXElement section("LargeSectionLabel.csb");
    section.textId = ShopText;
    section.normalAnimation = "shopIdle";
    m_sectionNode = new C_UXElement(section);
    Place(m_sectionNode, Top, {-LabelDistance - shift, LabelY}, LabelZ);

    S_UXElement video("LargeSectionLabel.csb");
    video.textId = VideoAdText;
    video.normalAnimation = "videoAdIdle";
    video.activeAnimation = "videoAdActive";
    video.fontName = "small";
    video.onClick = [](C_UXElement*, bool) {
        AdController::GetInstance()->ShowVideoAd(AdPlacements::CrystalsVideo);
    };
    m_videoAdButton = new C_UXElement(video);
    Place(m_videoAdButton, Top, {LabelDistance - shift, LabelY});
    AddLabelIcon(m_videoAdButton, "buttons/btn_movie_off.png");
}

void ShopMenuBase::AddLabelIcon(C_UXElement* label, const char* frameName) {
    engine::Sprite* icon = SpriteUtils::CreateSprite(frameName);
    icon->setAnchorPoint({0, 0.5f});
    icon->setPosition(engine::Vec2(-50, -48));
    label->addChild(icon, LabelIconZ);
}

void ShopMenuBase::RefreshCrystals() {
    // Nothing to show before CreateLabels; the section setters below hold to the same rule.
    if (!m_crystalCounter) return;
    m_crystalCounter->SetLabelString(
        StringUtils::FormatInteger(Inventory::GetInstance()->GetProductCount(EProducts::Crystals)));
}

void ShopMenuBase::SetSectionLabel(int id) {
    if (m_sectionNode) m_sectionNode->SetLabelString(TextType::General, id);
}

void ShopMenuBase::SetSectionIcon(const std::string& frameName) {
    if (m_sectionNode) m_sectionNode->SetIcon("icon", frameName);
}

void ShopMenuBase::onEnter() {
    BaseMenuPage::onEnter();
    scheduleUpdate();
}

void ShopMenuBase::onLeave() {
    BaseMenuPage::onLeave();
    unscheduleUpdate();
}

void ShopMenuBase::update(float dt) {
    BaseMenuPage::update(dt);
    OfferVideoAd();
}

void ShopMenuBase::OfferVideoAd() {
    const bool isAvailable =
        AdController::GetInstance()->IsVideoAdAvailable(AdPlacements::CrystalsVideo, true);
    m_videoAdButton->setVisible(isAvailable);
    // Reached on each update while a video is available, not only when the button appears.
    if (isAvailable) AdController::GetInstance()->VideoAdOffered();
}

void ShopMenuBase::OnPageSelected(MenuPageContext context, bool focusBack) {
    BaseMenuPage::OnPageSelected(context, focusBack);
    m_playButton->setVisible(context == MenuPageContext::BeforeSurvival ||
                             context == MenuPageContext::BeforeAdventure);
    // In the Title context, for example, the way back is shown but not the way into a run.
    m_backButton->setVisible(context != MenuPageContext::None);
    // Hides the hero for every page. One that wants him must show him after calling this base
    // method.
    ShopScene::m_instance->ShowCharacter(false);
    RefreshCrystals();
    OfferVideoAd();  // The page is drawn once before its first update.
}

void ShopMenuBase::OnBackButtonClick() {
    // The flag has to be set before the event is raised, since whoever hears the close may ask for
    // it.
    ShopScene::m_instance->BackButtonClicked();
    m_onClose.Raise(this, EventArgs());
}

}  // namespace game
