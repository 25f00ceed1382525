#pragma once

#include <string>
#include <vector>

#include "Engine/Scene/Node.h"
#include "Game/Core/App/BasicScene.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Utils/EventHandler.h"

namespace engine {
class Label;
class MenuItem;
class Sprite;
}  // namespace engine

namespace game {

class Boss;
class LabelSprite;
class PopupResult;
class ProgressBar;
class SpriteSheetMenuItem;
class TavrelMenu;
class TouchArea;
struct TouchEventArgs;

// The display over a run: distance, health, power-ups, the boss, what was gained, the buttons and keys that
// control the hero, and the hints of the tutorial. Each level has one.
class UserInterfaceLayer : public engine::Node, public IPauseable, public IKeypadListener {
public:
    static UserInterfaceLayer* create();
    UserInterfaceLayer();
    ~UserInterfaceLayer() override;
    bool init() override;
    void onEnter() override;

    // --- Boss ---

    // A fight begins; his panel comes when he is on screen.
    void OnEnterBoss(Boss* boss);
    void HideBossUI();

    // --- Gains: each kind shows one amount at a time, the others wait ---

    void ShowCrystalsNotification(int amount);
    void ShowScoreNotification(int amount);
    void ShowHealingNotification(int amount);
    // 0 hides it.
    void ShowResurrectionCountDown(float seconds);

    // --- Menu and pause ---

    // The in-game menu slides in or out.
    void HideConflictedUIWithIngameMenu(bool hide);
    void HideBossMenuAfterPause();
    void ShowBossMenuAfterResume();
    void ResetControlButtons();
    void OnPauseGame() override;
    void OnResumeGame() override;

    // --- Control ---

    void OnTouchDown(void* sender, const TouchEventArgs& args);
    void OnBackPressed() override {}
    void OnKeyPressed(engine::KeyCode key) override;
    void OnKeyReleased(engine::KeyCode key) override;

    // --- Tutorial ---

    void TutorialPhaseStart(const TutorialPhase& phase);
    void TutorialPhaseFinish(const TutorialPhase& phase);
    void TutorialPhaseCheckpoint(const TutorialPhase& phase, TutorialCheckpoint checkpoint);
    // The hero touched a trigger that asks for a hint, 0 to 5.
    void ProcessCustomTrigger(int type);

private:
    // One kind of gain.
    struct Notices {
        const char* icon;
        float xOffset;
        std::vector<int> queue;  // oldest first
        LabelSprite* notice = nullptr;
        float timer = 0;  // Seconds since the last one was shown.
    };

    engine::Label* AddLabel(engine::Node* parent, const char* font, const std::string& text, int align,
                            const engine::Vec2& position);
    ProgressBar* AddHealthBar(engine::Node* parent, int maximum, int align, const engine::Vec2& position);
    ProgressBar* AddTimerBar(float duration, const char* icon, const engine::Vec2& position);
    SpriteSheetMenuItem* AddMenuButton(const std::string& image, int z);
    void CreateControlButtons();
    TouchArea* AddControlButton(const std::string& image, float x, bool onRight);

    void UpdateUI(float dt);
    void UpdateStand();
    void UpdateBossUI();
    void CreateBossPanel(Boss* boss);
    void ShowBossTitle();
    void ShowNotification(Notices& notices, float dt);
    void PlaceNotices();
    void Click(engine::MenuItem* sender);

    void InitTutorial();
    void OnPreviousTutorialEnd();
    void RemovePreviousTutorialPhase();
    void CreateTutorialLabel();
    void FitTutorialLabel();
    void AddHint(engine::Node* hint);
    engine::Sprite* AddArrow(bool up);
    void AddIndicatorAt(const TouchArea* button);
    void AddIndicator(bool onRight);
    void AddStandHint();
    void AddAttackHint();

    bool m_wholeScreenStand = false;
    TavrelMenu* m_menu = nullptr;
    SpriteSheetMenuItem* m_pauseButton = nullptr;
    SpriteSheetMenuItem* m_skipButton = nullptr;
    TouchArea* m_screenArea = nullptr;
    engine::Node* m_hudRoot = nullptr;
    engine::Label* m_distanceLabel = nullptr;
    int m_shownDistance = -1;
    ProgressBar* m_healthBar = nullptr;
    int m_shownHealth = -1;
    // Null unless the on-screen controls are on.
    TouchArea* m_blockButton = nullptr;
    TouchArea* m_attackButton = nullptr;
    TouchArea* m_upButton = nullptr;
    TouchArea* m_downButton = nullptr;
    ProgressBar* m_magnetBar = nullptr;
    ProgressBar* m_immortalityBar = nullptr;

    engine::Node* m_bossPanel = nullptr;
    ProgressBar* m_bossBar = nullptr;
    engine::Label* m_bossDistanceLabel = nullptr;
    engine::Label* m_bossTitle = nullptr;
    float m_bossSlide = 0;
    bool m_bossBlinking = false;
    bool m_bossEntered = false;

    Notices m_crystals{"icons/icon_crystal_bloodsplash.png", -35, {}};
    Notices m_score{"icons/icon_star_bloodsplash.png", 35, {}};
    Notices m_healing{"icons/icon_heart.png", 115, {}};
    engine::Label* m_resurrectionLabel = nullptr;

    int m_phaseKind = 6;  // none
    engine::Label* m_tutorialLabel = nullptr;
    engine::Label* m_phaseEndLabel = nullptr;
    std::vector<engine::RefPtr<engine::Node>> m_hints;
    std::vector<std::string> m_praiseTexts;
};

}  // namespace game
