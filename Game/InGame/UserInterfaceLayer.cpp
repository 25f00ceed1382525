/*
 * Builds the display over a run and keeps it up to date. init hangs most of it under m_hudRoot and
 * schedules UpdateUI, which reads distance, health, power-ups and boss anew in each frame. A boss
 * fight and a gain merely leave a flag or a queue entry when they are reported, and a later frame
 * turns that into something visible. When the in-game menu opens, m_hudRoot fades as a whole,
 * while the menu buttons, boss title, tutorial texts and hints hang elsewhere and are handled one
 * by one.
 */
#include "Game/InGame/UserInterfaceLayer.h"

#include <algorithm>
#include <cmath>

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Label.h"
#include "Engine/Scene/ProgressTimer.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Enemies/Bosses/Boss.h"
#include "Game/InGame/SkipTutorial.h"
#include "Game/Menu/Items/LabelSprite.h"
#include "Game/Menu/Items/ProgressBar.h"
#include "Game/Menu/Items/SpriteSheetMenuItem.h"
#include "Game/Menu/Items/SpriteUtils.h"
#include "Game/Menu/Items/TavrelMenu.h"
#include "Game/Menu/Items/TouchArea.h"
#include "Game/Pickables/Immortality.h"
#include "Game/Pickables/Magnet.h"
#include "Game/Platform/Android/PlatformService.h"
#include "Game/Texts/TextDb.h"

namespace game {

using engine::Color3B;
using engine::Label;
using engine::Node;
using engine::Sprite;
using engine::TextAlignment;
using engine::Vec2;

namespace {

constexpr int TopLeft = AlignTop | AlignLeft;
constexpr int TopRight = AlignTop | AlignRight;
constexpr int BottomCenter = AlignBottom | AlignCenterX;

constexpr int BossTitleText = 65;
constexpr int BossEscapedText = 66;
constexpr int ResurrectionText = 69;

constexpr Color3B HealthColor{150, 0, 0};
constexpr Color3B HealthFrameColor{50, 50, 50};
constexpr float BlinkDistance = 50;       // Metres left to defeat the boss.
constexpr float NoticeInterval = 2.4f;    // Seconds between two gains of one kind.
constexpr float NoticeIconWidth = 20;     // The kinds stand close together.
constexpr float NoticeGap = 5;            // Between icon and amount.
// ShowNotification scales to 1.2 with easeBackOut, which shoots past its target before it settles.
// GetOverlap reserves room for that moment, so this must follow if the scale there changes.
constexpr float NoticePeakScale = 1.33f;  // At the top of its bounce.
constexpr float MenuFadeTime = 0.3f;
constexpr float HoldDelay = 0.15f;  // A finger rests so long on the screen before it means "stand".

// Its right end stays where the label stands now, and no letter sticks out of the screen's upper edge.
void HangDistance(Label* label) {
    // The scale comes first because the half height below depends on it. The line height is used
    // since the label is still empty here: with a line of 20 it gives 12, so on a screen 320 high
    // the label's middle stands at 308 at most.
    label->setScale(1.2f);
    const float half = label->getLineHeight() * label->getScaleY() / 2;
    const float y = label->getPositionY();
    label->setAnchorPoint({1, 0.5f});
    label->setPositionY(std::min(y, ScreenUtils::m_winSize.height - half));
}

// How far a gain's amount would run into the icon of a neighbour that stands so many points to its right.
float GetOverlap(const LabelSprite* notice, float distance) {
    if (!notice || !notice->isVisible() || !notice->GetValueLabel()) return 0;
    const float needed = notice->GetValueLabel()->getBoundingBox().getMaxX() + NoticeIconWidth + NoticeGap;
    // With the amount ending at 40, the need is 40 + 20 + 5 = 65, or about 86 at the peak. A
    // distance of 70 at a mode factor of 1 then leaves an overlap of about 16. An amount ending at
    // 20 needs about 60 and gives 0.
    return std::max(needed * NoticePeakScale - distance * ScreenUtils::GetModeX(), 0.0f);
}

// A power-up's ring fills as its time runs out.
void UpdateTimerBar(ProgressBar* bar, float total, float left) {
    bar->setVisible(left > 0);
    // The bar gets the time used, not the time left: 4 seconds left of 10 set it to 6.
    if (left > 0) bar->SetValue(total - left);
}

}  // namespace

UserInterfaceLayer* UserInterfaceLayer::create() {
    return engine::make<UserInterfaceLayer>();
}

UserInterfaceLayer::UserInterfaceLayer() {
    PauseManager::m_instance.AddListener(this, false);
    // TutorialPhaseFinish picks one of these at random to praise the player.
    for (const int id : {75, 76, 77}) m_praiseTexts.push_back(GetText(id));
}

UserInterfaceLayer::~UserInterfaceLayer() {
    // The manager was given a plain pointer in the constructor, so it has to be taken back before
    // the layer is gone.
    PauseManager::m_instance.RemoveListener(this);
}

// --- Building ---

bool UserInterfaceLayer::init() {
    if (!Node::init()) return false;
    m_hudRoot = Node::create();
    // Lets one fade on this node reach what hangs below it, which HideConflictedUIWithIngameMenu
    // relies on.
    m_hudRoot->setCascadeOpacity(true);
    addChild(m_hudRoot);

    m_menu = TavrelMenu::create();
    addChild(m_menu);
    m_pauseButton = AddMenuButton("pause", 0);
    if (GameController::m_instance.IsTutorialActive()) {
        m_skipButton = AddMenuButton("skip", 2);
        if (m_skipButton) {
            ScreenUtils::NodeSetPos(m_skipButton, AlignTop, Vec2());
        }
    }
    if (m_pauseButton) ScreenUtils::NodeSetPos(m_pauseButton, TopRight, Vec2(1, -10));

    // The band at the top, where the pause button is, stays free.
    m_screenArea = new TouchArea(engine::Size());
    m_screenArea->init();
    m_screenArea->releaseLater();
    m_screenArea->m_delay = HoldDelay;
    m_hudRoot->addChild(m_screenArea);
    ScreenUtils::NodeSetPos(m_screenArea, AlignCenter, Vec2(0, -130));

    Sprite* back = SpriteUtils::CreateSprite("legacy/gui_back.png");
    m_hudRoot->addChild(back);
    ScreenUtils::NodeSetPos(back, TopLeft, Vec2());
    back->setScale(1, 1.3f);
    m_distanceLabel = AddLabel(m_hudRoot, "basic", "", TopLeft, Vec2(170, -6));
    HangDistance(m_distanceLabel);
    m_healthBar = AddHealthBar(m_hudRoot, CharacterData::GetInstance()->GetHealth(), TopLeft, Vec2(17, -4));
    m_magnetBar =
        AddTimerBar(Magnet::GetTotalDuration(), "elements/lmnt_radial_foreground_magnet.png", Vec2(10, -30));
    m_immortalityBar = AddTimerBar(Immortality::GetTotalDuration(),
                                   "elements/lmnt_radial_foreground_immortality.png", Vec2(60, -30));

    // Must come before InitTutorial, which fits the first text between these buttons.
    if (GameController::m_instance.IsButtonControlEnabled()) CreateControlButtons();
    addChild(engine::make<KeypadLayer>(this));
    InitTutorial();
    schedule("ui", [this](float dt) { UpdateUI(dt); });
    // Without a platform service this stays false, and UpdateStand then listens to the block
    // button if there is one.
    m_wholeScreenStand = PlatformService::m_instance && PlatformService::m_instance->GetDeviceType() == 1;
    return true;
}

// What the shop changed while the level was loading counts too.
void UserInterfaceLayer::onEnter() {
    Node::onEnter();
    m_healthBar->m_max = static_cast<float>(CharacterData::GetInstance()->GetHealth());
    m_magnetBar->m_max = Magnet::GetTotalDuration();
    m_immortalityBar->m_max = Immortality::GetTotalDuration();
}

// Without its font a label is empty but there.
Label* UserInterfaceLayer::AddLabel(Node* parent, const char* font, const std::string& text, int align,
                                    const Vec2& position) {
    Label* label = Label::create(Font::Get(font), text);
    // Callers place and fill the label without checking it, so null must not get out of here.
    if (!label) label = engine::make<Label>();
    parent->addChild(label);
    ScreenUtils::NodeSetPos(label, align, position);
    return label;
}

ProgressBar* UserInterfaceLayer::AddHealthBar(Node* parent, int maximum, int align, const Vec2& position) {
    const char* image = "legacy/character_hp_bar.png";
    // Frame and fill are the same picture and differ only by the tints set below.
    ProgressBar* bar = ProgressBar::create(static_cast<float>(maximum), image, image, false);
    parent->addChild(bar);
    ScreenUtils::NodeSetPos(bar, align, position);
    bar->setScale(0.95f, 1.3f);
    bar->m_timer->setColor(HealthColor);
    bar->m_frame->setColor(HealthFrameColor);
    // Both tints are dark: a pale inlay between frame and fill tells the empty part from the full one.
    Sprite* inlay = SpriteUtils::CreateSprite("art/health_inlay.png");
    inlay->setPosition(bar->m_frame->getPosition());
    bar->addChild(inlay);
    return bar;
}

ProgressBar* UserInterfaceLayer::AddTimerBar(float duration, const char* icon, const Vec2& position) {
    ProgressBar* bar = ProgressBar::create(duration, "elements/lmnt_radial_background.png",
                                           "elements/lmnt_radial_time.png", false);
    Sprite* sprite = SpriteUtils::CreateSprite(icon);
    const float middle = bar->m_frame->getContentSize().width / 2;
    // Half the width serves for both axes, which centres the icon only on a square frame.
    sprite->setPosition(Vec2(middle, middle));
    bar->addChild(sprite, 5);
    m_hudRoot->addChild(bar);
    ScreenUtils::NodeSetPos(bar, TopLeft, position);
    bar->SetRadial();
    bar->setScale(0.8f);
    // UpdateTimerBar shows the bar as soon as its power-up has time left.
    bar->setVisible(false);
    return bar;
}

SpriteSheetMenuItem* UserInterfaceLayer::AddMenuButton(const std::string& image, int z) {
    const std::string base = "buttons/btn_" + image;
    // The buttons made here share one handler; Click tells them apart by comparing the sender with
    // the stored pointers.
    auto* button = SpriteSheetMenuItem::create((base + "_off.png").c_str(), (base + "_on.png").c_str(),
                                               [this](engine::MenuItem* sender) { Click(sender); });
    if (!button) return nullptr;
    m_menu->addChild(button, z);
    button->setScale(1.2f);
    return button;
}

// --- Every frame ---

void UserInterfaceLayer::UpdateUI(float dt) {
    GameData* run = GameData::GetInstance();
    const auto distance = static_cast<int>(run->GetDistance());
    // The text is built again only when the whole number changes: going from 12.3 to 12.9 does
    // nothing. The stored value starts at -1, so the first frame of a run at 0 fills the empty
    // label. The run's distance decides when to write, the total distance is what is written.
    if (std::exchange(m_shownDistance, distance) != distance) {
        m_distanceLabel->setText(StringUtils::FormatDistance(run->GetTotalDistance(), true));
    }
    const int health = run->GetHealth();
    if (std::exchange(m_shownHealth, health) != health) m_healthBar->SetValue(static_cast<float>(health));
    // Stamina moves on from this call, so a layer that stops updating also stops this step.
    run->UpdateStamina(dt);
    UpdateStand();
    UpdateTimerBar(m_magnetBar, Magnet::GetTotalDuration(), Magnet::GetDuration());
    UpdateTimerBar(m_immortalityBar, Immortality::GetTotalDuration(), Immortality::GetDuration());
    UpdateBossUI();
    for (Notices* notices : {&m_crystals, &m_score, &m_healing}) ShowNotification(*notices, dt);

    const Character* hero = GameController::m_instance.GetCharacter();
    // Once the hero has left the resurrection state the countdown is over, whatever number it last
    // showed.
    if (m_resurrectionLabel && hero && hero->GetStateId() != CharacterStateId::Resurrection) {
        m_resurrectionLabel->setVisible(false);
    }
}

// --- Boss ---

void UserInterfaceLayer::OnEnterBoss(Boss*) {
    m_bossEntered = true;
}

void UserInterfaceLayer::UpdateBossUI() {
    GameController& controller = GameController::m_instance;
    Boss* boss = controller.GetCurrentBoss();
    // CreateBossPanel clears the flag, so one entry into a fight makes one panel even though this
    // runs in each frame.
    if (boss && m_bossEntered && boss->IsOnScreen()) CreateBossPanel(boss);
    if (!m_bossPanel) return;
    // The boss may be gone while his panel is still there; the bar then keeps its last value and
    // the distance goes on.
    if (boss) m_bossBar->SetValue(static_cast<float>(boss->GetHealth()));
    const float distance = controller.GetRemainingBossDistance();
    const std::string text = StringUtils::FormatDistance(distance, true);
    if (text != m_bossDistanceLabel->getText()) m_bossDistanceLabel->setText(text);
    // Without the flag, each frame below the limit would start one more endless blink on the same
    // label.
    if (distance <= BlinkDistance && !m_bossBlinking) {
        m_bossDistanceLabel->runAction(
            engine::repeatForever(engine::sequence({engine::fadeOut(0.3f), engine::fadeIn(0.3f)})));
        m_bossBlinking = true;
    }
}

void UserInterfaceLayer::CreateBossPanel(Boss* boss) {
    m_bossEntered = false;
    m_bossBlinking = false;
    m_bossPanel = Node::create();
    m_bossPanel->setCascadeOpacity(true);
    m_hudRoot->addChild(m_bossPanel);
    Sprite* back = SpriteUtils::CreateSprite("legacy/gui_back_boss.png");
    m_bossPanel->addChild(back);
    back->setScale(1, 1.2f);
    ScreenUtils::NodeSetPos(back, TopRight, Vec2());
    // Kept in a member because HideBossUI must push the panel out by the same way that it came in.
    m_bossSlide = 10 * back->getContentSize().height;

    m_bossBar = AddHealthBar(m_bossPanel, boss->GetMaxHealth(), TopRight, Vec2(-17, -4));
    m_bossBar->SetValue(static_cast<float>(boss->GetMaxHealth()));
    m_bossDistanceLabel = AddLabel(m_bossPanel, "basic", "", TopRight, Vec2(-145, -6));
    HangDistance(m_bossDistanceLabel);

    // The title is a child of the layer, so it neither slides with the panel nor fades with
    // m_hudRoot; the pause methods have to treat it separately.
    m_bossTitle = AddLabel(this, "title", GetText(BossTitleText), AlignCenter, Vec2(0, 80));
    m_bossTitle->setAlignment(TextAlignment::Center);
    m_bossTitle->setScale(0.75f);
    ShowBossTitle();

    // The parts were placed for the panel's resting position. Only now is the whole panel lifted
    // by m_bossSlide, and the move brings it back down by the same amount.
    m_bossPanel->setPosition(m_bossPanel->getPosition() + Vec2(0, m_bossSlide));
    m_bossPanel->runAction(engine::moveBy(0.5f, Vec2(0, -m_bossSlide)));
}

void UserInterfaceLayer::ShowBossTitle() {
    using namespace engine;
    // The sequence below ends in hide(), so a second showing, as when the boss escapes, needs the
    // title made visible first.
    m_bossTitle->setVisible(true);
    m_bossTitle->setOpacity(0);
    m_bossTitle->runAction(sequence({fadeIn(0.5f), delay(2), fadeOut(0.5f), hide()}));
}

void UserInterfaceLayer::HideBossUI() {
    if (GameController::m_instance.IsBossFailed() && m_bossTitle) {
        m_bossTitle->setText(GetText(BossEscapedText));
        ShowBossTitle();
    }
    if (m_bossPanel) {
        // The panel is moved away but not removed, and m_bossPanel stays set, so UpdateBossUI goes
        // on filling it out of sight.
        m_bossPanel->runAction(
            engine::sequence({engine::delay(1), engine::moveBy(0.25f, Vec2(0, m_bossSlide))}));
    }
}

// --- Gains ---

void UserInterfaceLayer::ShowCrystalsNotification(int amount) {
    m_crystals.queue.push_back(amount);
}

void UserInterfaceLayer::ShowScoreNotification(int amount) {
    m_score.queue.push_back(amount);
}

void UserInterfaceLayer::ShowHealingNotification(int amount) {
    m_healing.queue.push_back(amount);
}

void UserInterfaceLayer::ShowNotification(Notices& notices, float dt) {
    using namespace engine;
    // The timer starts at 0, so even the first gain waits until 2.4 seconds have been counted.
    // After a longer quiet time a gain shows at once; three that arrive together then come about
    // 2.4 seconds apart.
    if (!notices.queue.empty() && notices.timer > NoticeInterval) {
        LabelSprite*& notice = notices.notice;
        if (!notice) {
            LabelSpriteDesc desc = LabelSpriteDesc::createIcon(notices.icon, "");
            desc.gap = NoticeGap;
            notice = LabelSprite::create(desc);
            addChild(notice);
            if (Label* value = notice->GetValueLabel()) value->setScale(1.2f);
            ScreenUtils::ScaleX(notice->GetIcon(), NoticeIconWidth, 1);
        }
        notice->SetValue("+" + StringUtils::FormatInteger(notices.queue.front()));
        notices.queue.erase(notices.queue.begin());
        notice->setScale(0);
        // The show lasts 0.6 + 2.2 = 2.8 seconds but the next may start after 2.4, so the old
        // actions must go or they would shrink and hide the new amount.
        notice->stopAllActions();
        notice->runAction(sequence({together({fadeTo(0.6f, 255), easeBackOut(scaleTo(0.6f, 1.2f))}),
                                    together({scaleTo(2.2f, 0.3f), fadeTo(2, 0)}), hide()}));
        notice->setVisible(true);
        notices.timer = 0;
        // Comes after SetValue, because the shift depends on how wide the new amount is.
        PlaceNotices();
    }
    notices.timer += dt;
}

// The score keeps its place; crystals and healing give way to long amounts.
void UserInterfaceLayer::PlaceNotices() {
    const auto place = [](const Notices& notices, float shift) {
        if (!notices.notice) return;
        // Going back to the base position first keeps the shifts from adding up from one notice to
        // the next.
        ScreenUtils::NodeSetPos(notices.notice, AlignCenter, Vec2(notices.xOffset, 20),
                                ScreenUtils::m_defaultMode, false);
        notices.notice->setPositionX(notices.notice->getPositionX() + shift);
    };
    // Crystals move left by what their own amount needs beyond the 70 to the score. Healing moves
    // right by what the score's amount needs beyond the 80 between those two.
    place(m_crystals, -GetOverlap(m_crystals.notice, m_score.xOffset - m_crystals.xOffset));
    place(m_score, 0);
    place(m_healing, GetOverlap(m_score.notice, m_healing.xOffset - m_score.xOffset));
}

void UserInterfaceLayer::ShowResurrectionCountDown(float seconds) {
    if (!m_resurrectionLabel) {
        m_resurrectionLabel = AddLabel(this, "basic", "", BottomCenter, Vec2(0, 50));
        m_resurrectionLabel->setScale(0.7f);
    }
    m_resurrectionLabel->setVisible(seconds > 0);
    // Rounding up means that 2.1 seconds show as 3 and that 0 does not appear while time is left.
    m_resurrectionLabel->setText(StringUtils::Format(
        GetText(ResurrectionText), "{0}", StringUtils::FormatInteger(static_cast<int>(std::ceil(seconds)))));
}

// --- Menu and pause ---

void UserInterfaceLayer::OnPauseGame() {
    if (m_menu) m_menu->setEnabled(false);
}

void UserInterfaceLayer::OnResumeGame() {
    // A question over the pause menu has closed: the menu still hides the buttons.
    if (m_menu) m_menu->setEnabled(!GameController::m_instance.IsPaused());
}

void UserInterfaceLayer::HideConflictedUIWithIngameMenu(bool hide) {
    if (hide) {
        HideBossMenuAfterPause();
        ResetControlButtons();
    } else {
        ShowBossMenuAfterResume();
    }
    // The pause and skip buttons hang under m_menu, so the fade of m_hudRoot does not reach them.
    // The skip button is null outside the tutorial.
    for (Node* node : {m_hudRoot, static_cast<Node*>(m_pauseButton), static_cast<Node*>(m_skipButton)}) {
        if (node) node->runAction(hide ? engine::fadeOut(MenuFadeTime) : engine::fadeIn(MenuFadeTime));
    }
    // The words and marks of a lesson pulse and fade by themselves: those that are over stay clear.
    for (const auto& hint : m_hints) hint->setVisible(!hide);
    for (Label* text : {m_tutorialLabel, m_phaseEndLabel}) {
        if (text) text->setVisible(!hide);
    }
}

void UserInterfaceLayer::HideBossMenuAfterPause() {
    if (m_bossTitle) {
        // Holding keeps the title's sequence where it is, so it can go on from there after the
        // pause.
        m_bossTitle->hold();
        m_bossTitle->setVisible(false);
    }
    // This ends the blinking for good, but m_bossBlinking stays true, which keeps UpdateBossUI
    // from starting it again while the menu is open.
    if (m_bossDistanceLabel) m_bossDistanceLabel->stopAllActions();
}

void UserInterfaceLayer::ShowBossMenuAfterResume() {
    // With the flag cleared, UpdateBossUI starts a new blink in its next run if the distance is
    // still 50 or less.
    m_bossBlinking = false;
    if (!m_bossTitle) return;
    m_bossTitle->releaseHold();
    // A title whose time was over has faded to opacity 0, so making it visible does not bring it
    // back.
    m_bossTitle->setVisible(true);
}

void UserInterfaceLayer::ResetControlButtons() {
    for (TouchArea* button : {m_blockButton, m_attackButton, m_upButton, m_downButton}) {
        // The four pointers are null when the on-screen controls are off.
        if (button) button->Reset();
    }
}

void UserInterfaceLayer::Click(engine::MenuItem* sender) {
    // Checked before the sound, so a locked press gives no response at all.
    if (InputLocker::m_locked) return;
    SoundManager::GetInstance()->Play("ui_click");
    if (sender == m_skipButton) {
        // In a run without a tutorial m_skipButton is null and cannot match a real sender, so the
        // click goes on to the in-game menu.
        AskToSkipTutorial();
    } else if (LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel()) {
        level->ShowInGameMenu(false);
    }
}

}  // namespace game
