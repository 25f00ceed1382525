/*
 * Tells the player that crystals are short and, when a rewarded video is at hand, offers to show
 * it. init picks text and buttons by that availability, then moves text and buttons apart if they
 * overlap. A click on Ok leads through m_onResult to GetMoreCrystals once the popup has closed.
 */
#include "Game/Menu/Popups/NotEnoughCoinsPopup.h"

#include <algorithm>

#include "Engine/Scene/Label.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Platform/Android/AdController.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Label;
using engine::Vec2;

constexpr int QuestionText = 24, RefusalText = 23;

static bool IsVideoAvailable() {
    return AdController::GetInstance()->IsVideoAdAvailable(AdPlacements::CrystalsVideo, true);
}

NotEnoughCoinsPopup* NotEnoughCoinsPopup::create(int textId) {
    return engine::make<NotEnoughCoinsPopup>(textId);
}

bool NotEnoughCoinsPopup::init(int textId) {
    if (!PopupWindow::init()) return false;
    // Only a video gives more crystals at once.
    const bool asks = IsVideoAvailable();
    // With a video, textId 40 shows text 40 and 0 shows 24; without one it is 23 in either case.
    const std::string& text = GetText(!asks ? RefusalText : textId > 0 ? textId : QuestionText);
    Label* label = Label::create(Font::Get("basic"), text, engine::TextAlignment::Center, 250);
    float height = 0;
    if (label) {
        addChild(label, ContentZ);
        ScreenUtils::NodeSetPos(label, AlignCenter, Vec2(0, 20));
        height = label->getContentSize().height * label->getScaleY();
    }
    if (asks) AddButton(TextType::General, 0, PopupResultEnum::Ok);
    // Added in both cases, so m_menu exists from here on and has at least one child.
    AddButton(TextType::General, 2, PopupResultEnum::No);
    m_menu->alignItemsHorizontally(50);
    m_menu->setPositionY(m_menu->getPositionY() - 20);
    // Compares final positions, so it has to follow the alignment and the shift.
    if (label) KeepButtonsBelow(*label);
    const float margin = 50 - 5 * ScreenUtils::GetModeY();
    // With a mode factor of 1, a label 60 high gives 105; without a label the minimum of 50 holds.
    m_size = {200, std::max(height + margin, 50.0f)};
    // A caller that assigns its own m_onResult replaces this one, and with it the video.
    m_onResult = [](PopupResult* result) {
        if (result && result->m_result == PopupResultEnum::Ok) GetMoreCrystals();
    };
    return true;
}

// A long text moves up as far as the buttons move down.
void NotEnoughCoinsPopup::KeepButtonsBelow(Label& label) {
    constexpr float Gap = 4;
    // The first button stands for the whole row. A top at 250 and a text bottom at 240 overlap by
    // 14 with the gap, so each side moves 7 and 4 remain between them.
    const float top = m_menu->getPositionY() + m_menu->getChildren().front()->getBoundingBox().getMaxY();
    const float overlap = std::max(0.0f, top + Gap - label.getBoundingBox().getMinY());
    label.setPositionY(label.getPositionY() + overlap / 2);
    m_menu->setPositionY(m_menu->getPositionY() - overlap / 2);
}

void NotEnoughCoinsPopup::GetMoreCrystals() {
    // Asked again, since the video may have gone while the popup was open.
    if (IsVideoAvailable()) AdController::GetInstance()->ShowVideoAd(AdPlacements::CrystalsVideo);
}

}  // namespace game
