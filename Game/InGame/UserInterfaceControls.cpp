// The part of the display that takes the player's input and teaches it.

#include <algorithm>
#include <cmath>

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Label.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Data/GameSettings.h"
#include "Game/InGame/TouchIndicator.h"
#include "Game/InGame/UserInterfaceLayer.h"
#include "Game/Menu/Items/SpriteUtils.h"
#include "Game/Menu/Items/TouchArea.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Label;
using engine::Node;
using engine::Sprite;
using engine::TextAlignment;
using engine::Vec2;

namespace {

constexpr int BottomCenter = AlignBottom | AlignCenterX;
constexpr engine::Size ButtonStrip{100, 800};  // A touch anywhere above a button counts.
// FitTutorialLabel takes this width off the gap between two buttons, and this height is the
// tallest the text block may be before a smaller scale is tried.
constexpr engine::Size ButtonPicture{70, 60};

constexpr int WelcomeText = 31;
constexpr float TutorialTextScale = 0.8f;
constexpr float TextFadeTime = 0.2f;

// What the lessons are about.
enum PhaseKind { Jump, DoubleJump, Slide, Stand, Attack, Block, NoPhase };

// The order counts: TutorialPhaseCheckpoint compares the incoming number with these names and
// hands the same number to GetText to pick the prompt.
enum BlockCheckpoint { NoCheckpoint, BlockNow, Blocking, Wait, AttackNow };

}  // namespace

// --- Control ---

void UserInterfaceLayer::CreateControlButtons() {
    // Moving with one thumb, fighting with the other.
    const bool isLeftHanded = GameSettings::GetInstance()->IsOn(GameSettings::ButtonControlLeftHand);
    // The last argument puts a button on the right side, so the movers and the fighters swap sides
    // together. For a right-handed player up stands 50 and down 140 from the left edge, block 50
    // and attack 140 from the right. Down and attack are the inner pair in both layouts, and
    // FitTutorialLabel counts on that.
    m_upButton = AddControlButton("up", 50, isLeftHanded);
    m_downButton = AddControlButton("down", 140, isLeftHanded);
    m_attackButton = AddControlButton("attack", 140, !isLeftHanded);
    m_blockButton = AddControlButton("block", 50, !isLeftHanded);
    // The block button is left out because it works by being held: UpdateStand asks it in each
    // frame whether it is touched.
    for (TouchArea* button : {m_upButton, m_downButton, m_attackButton}) {
        button->m_onTouchDown.Subscribe<UserInterfaceLayer, &UserInterfaceLayer::OnTouchDown>(this);
    }
}

TouchArea* UserInterfaceLayer::AddControlButton(const std::string& image, float x, bool onRight) {
    const std::string base = "buttons/btn_" + image;
    auto* button = new TouchArea(base + "_off.png", base + "_on.png");
    button->init();
    button->releaseLater();
    m_hudRoot->addChild(button);
    ScreenUtils::NodeSetPos(button, AlignBottom | (onRight ? AlignRight : AlignLeft),
                            Vec2(onRight ? -x : x, 30));
    button->UpdateRect(ButtonStrip);
    return button;
}

// A press ends in the same controller calls as the matching key in OnKeyPressed, so the two should
// change together. The attack has no place on the screen here, hence the empty position.
void UserInterfaceLayer::OnTouchDown(void* sender, const TouchEventArgs&) {
    CharacterController* hero = CharacterController::GetInstance();
    if (sender == m_attackButton) hero->SingleTouchEnd(Vec2());
    if (sender == m_upButton) hero->TouchSwipe(SwipeState::Up);
    if (sender == m_downButton) hero->TouchSwipe(SwipeState::Down);
}

// Runs once a frame from UpdateUI and reports the present state, not a press and a release, so a
// lifted finger shows up in the next frame.
void UserInterfaceLayer::UpdateStand() {
    const bool hasButtons = GameController::m_instance.IsButtonControlEnabled();
    // The whole screen wins over the block button when both could serve. With neither, the pointer
    // is null and CheckStand is not called from here.
    const TouchArea* area = m_wholeScreenStand ? m_screenArea : hasButtons ? m_blockButton : nullptr;
    if (!area) return;
    CharacterController* hero = CharacterController::GetInstance();
    // Without m_holdPressed, an untouched area would report false in each frame and work against a
    // hold that the controller knows of from elsewhere.
    hero->CheckStand(area->IsTouched() || hero->m_holdPressed);
}

void UserInterfaceLayer::OnKeyPressed(engine::KeyCode key) {
    CharacterController* hero = CharacterController::GetInstance();
    switch (key) {
        case engine::KeyCode::Control:
            hero->SingleTouchEnd(Vec2());
            break;
        case engine::KeyCode::Up:
            hero->TouchSwipe(SwipeState::Up);
            break;
        case engine::KeyCode::Down:
            hero->TouchSwipe(SwipeState::Down);
            break;
        case engine::KeyCode::Space:
            hero->DoubleTouchBegin();
            break;
        default:
            break;
    }
}

void UserInterfaceLayer::OnKeyReleased(engine::KeyCode key) {
    // Space is the one key here with a duration: its press began a double touch that this must
    // end. The others act once, on the press.
    if (key == engine::KeyCode::Space) CharacterController::GetInstance()->DoubleTouchEnd();
}

// --- Tutorial texts ---

void UserInterfaceLayer::InitTutorial() {
    if (!GameController::m_instance.IsTutorialActive()) return;
    m_tutorialLabel = AddLabel(this, "basic", GetText(WelcomeText), BottomCenter, Vec2(0, 30));
    // init creates the buttons before it calls InitTutorial, so the pointer already tells whether
    // there are any to fit the text between.
    if (m_attackButton) FitTutorialLabel();
}

void UserInterfaceLayer::CreateTutorialLabel() {
    // An existing label is kept as it is, so callers can ask for one each time before they use it.
    if (m_tutorialLabel) return;
    m_tutorialLabel = AddLabel(this, "basic", "", BottomCenter, Vec2(0, 15));
    m_tutorialLabel->setAlignment(TextAlignment::Center);
    m_tutorialLabel->setMaxLineWidth(350);
}

void UserInterfaceLayer::FitTutorialLabel() {
    if (!m_tutorialLabel) return;
    if (!m_attackButton) {
        ScreenUtils::ScaleX(m_tutorialLabel, 300, TutorialTextScale);
        return;
    }
    // Between the buttons, on as many lines as it takes.
    const Vec2 left = m_downButton->getPosition(), right = m_attackButton->getPosition();
    // One picture width comes off the distance, half for each button, and abs covers the
    // left-handed layout, where down is on the right. Buttons 300 apart leave 230; buttons 440
    // apart would leave 370, which is cut to 300.
    const float room = std::min(std::abs(right.x - left.x) - ButtonPicture.width, 300.0f);
    m_tutorialLabel->setAlignment(TextAlignment::Center);
    m_tutorialLabel->setAnchorPoint({0.5f, 0.5f});
    m_tutorialLabel->setPosition(left.lerp(right, 0.5f));
    // Tries 0.8, 0.7, 0.6 and 0.5 and stops at the first scale whose text is no higher than a
    // button picture. If none fits, the text stays as the last try left it.
    for (float scale = TutorialTextScale; scale > 0.4f; scale -= 0.1f) {
        // Lines are broken before the label is scaled, so the limit grows as the scale shrinks: a
        // room of 300 allows 375 at 0.8 and 600 at 0.5.
        m_tutorialLabel->setMaxLineWidth(room / scale);
        ScreenUtils::ScaleX(m_tutorialLabel, room, scale);
        if (m_tutorialLabel->getBoundingBox().size.height <= ButtonPicture.height) return;
    }
}

void UserInterfaceLayer::TutorialPhaseStart(const TutorialPhase& phase) {
    if (phase.kind == m_phaseKind) return;
    // Stored before the fade starts, because OnPreviousTutorialEnd runs after it and reads the
    // kind from here. If another phase starts during the fade, the newest one is shown.
    m_phaseKind = phase.kind;
    // With no text in sight there is nothing to fade out, so the new prompt comes at once.
    if (!m_tutorialLabel || m_tutorialLabel->getOpacity() == 0) {
        OnPreviousTutorialEnd();
        return;
    }
    m_tutorialLabel->runAction(
        engine::sequence({engine::fadeOut(TextFadeTime), engine::call([this] { OnPreviousTutorialEnd(); })}));
}

void UserInterfaceLayer::OnPreviousTutorialEnd() {
    CreateTutorialLabel();
    // The gestures of the other prompts mean nothing to a player who uses the buttons.
    const bool isShown = !GameController::m_instance.IsButtonControlEnabled() || m_phaseKind == Attack;
    m_tutorialLabel->setText(
        isShown && m_phaseKind != NoPhase ? GetText(TextType::TutorialPrompt, m_phaseKind) : "");
    // The direct call from TutorialPhaseStart has had no fade-out, so the fade-in needs its
    // starting point set here.
    m_tutorialLabel->setOpacity(0);
    m_tutorialLabel->runAction(engine::fadeIn(TextFadeTime));
    FitTutorialLabel();
}

void UserInterfaceLayer::TutorialPhaseFinish(const TutorialPhase& phase) {
    using namespace engine;
    if (m_tutorialLabel && m_tutorialLabel->getOpacity() > 0)
        m_tutorialLabel->runAction(fadeOut(TextFadeTime));
    if (!m_phaseEndLabel) m_phaseEndLabel = AddLabel(this, "basic", "", BottomCenter, Vec2(0, 30));
    m_phaseEndLabel->setText(
        m_praiseTexts[RandomNumbers::Integer(0, static_cast<int>(m_praiseTexts.size()))]);
    // The previous praise ended with hide(), so the reused label must be made visible again before
    // it can fade in.
    m_phaseEndLabel->setVisible(true);
    m_phaseEndLabel->setOpacity(0);
    m_phaseEndLabel->runAction(sequence({fadeIn(0.5f), delay(0.5f), fadeOut(TextFadeTime), hide()}));

    // The hints only fade here; they stay in m_hints until the next checkpoint clears the list.
    for (const RefPtr<Node>& hint : m_hints) {
        if (auto* indicator = dynamic_cast<TouchIndicator*>(hint.get())) indicator->Stop();
        hint->runAction(fadeTo(TextFadeTime, 0));
    }
    if (phase.kind == Block) RemovePreviousTutorialPhase();  // It was the last lesson.
}

// --- Hints ---

void UserInterfaceLayer::RemovePreviousTutorialPhase() {
    // An arrow may have left the scene by itself already. The references in m_hints keep such a
    // node alive, so the call still has a valid object.
    for (const auto& hint : m_hints) hint->removeFromParent();
    m_hints.clear();
}

void UserInterfaceLayer::AddHint(Node* hint) {
    // An arrow comes from AddArrow with a parent, an indicator without one; the check keeps the
    // arrow from being added twice.
    if (!hint->getParent()) addChild(hint);
    m_hints.emplace_back(hint);
}

Sprite* UserInterfaceLayer::AddArrow(bool up) {
    using namespace engine;
    Sprite* arrow = SpriteUtils::CreateSprite("tutorial/tutorial_arrow.png");
    addChild(arrow);
    ScreenUtils::NodeSetPos(arrow, AlignCenter, Vec2(100, up ? -50 : 50));
    arrow->setFlippedY(!up);
    arrow->setOpacity(0);
    // Fading takes 0.1 + 0.4 + 0.1 seconds, the same 0.6 as the move. An arrow up goes from 50
    // below the middle to 150 above it. It then removes itself, because ProcessCustomTrigger keeps
    // no pointer to it.
    arrow->runAction(sequence({together({sequence({fadeIn(0.1f), delay(0.4f), fadeOut(0.1f)}),
                                         moveBy(0.6f, Vec2(0, up ? 200 : -200))}),
                               callNode([](Node* node) { node->removeFromParent(); })}));
    return arrow;
}

void UserInterfaceLayer::AddIndicatorAt(const TouchArea* button) {
    if (!button) return;
    TouchIndicator* indicator = TouchIndicator::create();
    // The button hangs under m_hudRoot and the indicator under the layer. The position fits both
    // because m_hudRoot is never moved; an offset there would have to be added here.
    indicator->setPosition(button->getPosition());
    AddHint(indicator);
}

void UserInterfaceLayer::AddIndicator(bool onRight) {
    TouchIndicator* indicator = TouchIndicator::create();
    AddHint(indicator);
    ScreenUtils::NodeSetPos(indicator, AlignBottom | (onRight ? AlignRight : AlignLeft),
                            Vec2(onRight ? -60 : 60, 40));
}

// Two fingers, or the button that replaces them.
void UserInterfaceLayer::AddStandHint() {
    if (GameController::m_instance.IsButtonControlEnabled()) {
        AddIndicatorAt(m_blockButton);
    } else {
        AddIndicator(false);
        AddIndicator(true);
    }
}

void UserInterfaceLayer::AddAttackHint() {
    if (GameController::m_instance.IsButtonControlEnabled()) {
        AddIndicatorAt(m_attackButton);
    } else {
        AddIndicator(true);
    }
}

void UserInterfaceLayer::TutorialPhaseCheckpoint(const TutorialPhase& phase, TutorialCheckpoint checkpoint) {
    // A phase that is no lesson leaves the present hints alone and only has the text fitted again.
    if (phase.kind < Jump || phase.kind > Block) {
        FitTutorialLabel();
        return;
    }
    RemovePreviousTutorialPhase();
    switch (phase.kind) {
        case Jump:
        case DoubleJump:
            // Although the arrow ends by itself, it is listed so that a quick next checkpoint can
            // remove it early and the in-game menu can hide it.
            AddHint(AddArrow(true));
            if (GameController::m_instance.IsButtonControlEnabled()) AddIndicatorAt(m_upButton);
            break;
        case Slide:
            AddHint(AddArrow(false));
            if (GameController::m_instance.IsButtonControlEnabled()) AddIndicatorAt(m_downButton);
            break;
        case Stand:
            AddStandHint();
            break;
        case Attack:
            AddAttackHint();
            break;
        case Block:
            if (checkpoint != NoCheckpoint && m_tutorialLabel) {
                // Two fingers do nothing where a button blocks.
                const bool isShown =
                    checkpoint != BlockNow || !GameController::m_instance.IsButtonControlEnabled();
                m_tutorialLabel->setText(isShown ? GetText(TextType::CheckpointPrompt, checkpoint) : "");
            }
            // The hint for the attack comes at Wait, one step before AttackNow. At the other
            // checkpoints the old marks are gone and no new ones come.
            if (checkpoint == BlockNow) AddStandHint();
            if (checkpoint == Wait) AddAttackHint();
            break;
    }
    FitTutorialLabel();
}

void UserInterfaceLayer::ProcessCustomTrigger(int type) {
    // These hints teach gestures.
    if (GameController::m_instance.IsButtonControlEnabled()) return;
    CreateTutorialLabel();
    const auto showText = [this](int id) {
        // Must come first: a running fade-out from type 0 would otherwise end in hide() and take
        // the new text with it.
        m_tutorialLabel->stopAllActions();  // It may still be fading out.
        m_tutorialLabel->setVisible(true);
        m_tutorialLabel->setText(GetText(id));
        ScreenUtils::NodeSetPos(m_tutorialLabel, BottomCenter, Vec2(0, 15));
        m_tutorialLabel->setOpacity(0);
        m_tutorialLabel->runAction(engine::fadeIn(TextFadeTime));
    };
    switch (type) {
        case 0:
            RemovePreviousTutorialPhase();
            m_tutorialLabel->runAction(engine::sequence({engine::fadeOut(TextFadeTime), engine::hide()}));
            break;
        case 1:
            // The arrow goes neither into m_hints nor through a clearing of it, so the text and
            // indicators on screen stay as they are.
            AddArrow(true);
            break;
        case 2:
            AddArrow(false);
            break;
        case 3:
            RemovePreviousTutorialPhase();
            AddIndicator(true);
            showText(119);
            break;
        case 4:
        case 5:
            RemovePreviousTutorialPhase();
            AddIndicator(false);
            AddIndicator(true);
            showText(type == 4 ? 120 : 121);
            break;
        default:
            break;
    }
    // The new text may have another width, so its scale is worked out again; CreateTutorialLabel
    // above has made sure that there is a label.
    FitTutorialLabel();
}

}  // namespace game
