// The end of a run: revival, the in-game menu that also serves as the end menu, and what the run tells the
// HUD.

#include "Engine/Actions/Action.h"
#include "Game/Characters/CharacterTriggerPlacer.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Run/TimeControlller.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Data/GameSettings.h"
#include "Game/InGame/InGameMenuLayer.h"
#include "Game/InGame/UserInterfaceLayer.h"
#include "Game/Menu/Popups/EndTutorialPopup.h"
#include "Game/Menu/Popups/NotEnoughCoinsPopup.h"
#include "Game/Menu/Popups/RevivePopup.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Platform/Android/AdController.h"
#include "Game/Platform/Android/Analytics.h"
#include "Game/Terrain/GroundGenerator.h"

namespace game {

namespace {

// The child order the in-game menu gets when ShowInGameMenu adds it to the level.
constexpr int MenuZ = 4;
constexpr float MenuInTime = 0.5f, MenuOutTime = 0.3f;  // Seconds.
constexpr int ReviveNeedsCrystalsText = 68;

}  // namespace

// Decides how a run goes on after the hero's death. With no revival left the end menu opens
// directly. Otherwise one popup is chosen in a fixed order: the video offer first, then the notice
// that leads to the shop if the crystals do not suffice, then the revival for crystals. Nothing is
// revived here; that waits for the callback that receives the popup's answer.
void LevelBase::EndGame() {
    GameData& run = *GameData::GetInstance();
    if (!run.IsResurrectionAvailable()) {
        ShowInGameMenu(true);
        return;
    }
    PopupWindow* popup;
    const bool withVideo = run.IsResurrectionWithAdAvailable();
    if (withVideo) {
        popup = RevivePopup::create(true);
        popup->m_onResult = [this](PopupResult* result) { OnResurrectionWithAdResult(result); };
    } else if (!RevivePopup::IsAffordable()) {
        popup = NotEnoughCoinsPopup::create(ReviveNeedsCrystalsText);
        popup->m_onResult = [this](PopupResult* result) { OnResurrectionCrystalRequestResult(result); };
    } else {
        popup = RevivePopup::create(false);
        popup->m_onResult = [this](PopupResult* result) { OnResurrectionResult(result); };
    }
    // The video offer is marked as used only once its popup has really been shown, so a refused
    // attempt does not cost the player the offer.
    if (!PopupWindow::Show(popup)) {
        m_endRequested = true;  // Input is locked: ask again in the next update.
    } else if (withVideo) {
        run.UseAdResurrection();  // Offered is used up.
    }
}

// Any answer but Video, a null result included, is treated like an answer to the crystal popup, so
// the player can still pay or give up from here.
void LevelBase::OnResurrectionWithAdResult(PopupResult* result) {
    if (result && result->m_result == PopupResultEnum::Video) {
        // This pause lasts until AdResurrectionComplete or AdResurrectionFailed lifts it. The flag
        // has to be set before ShowAd, because both methods ignore a report that arrives while it
        // is false, even one that comes from within the call.
        PauseManager::m_instance.PauseGame();
        m_awaitsVideo = true;
        Analytics::GetInstance()->m_videoReviveChosen = true;
        AdController::GetInstance()->ShowAd(AdPlacements::ReviveVideo);
    } else {
        OnResurrectionResult(result);
    }
}

// Crystals and Yes both mean that the player pays. A null result or any other answer ends the run
// with the end menu.
void LevelBase::OnResurrectionResult(PopupResult* result) {
    if (!result ||
        (result->m_result != PopupResultEnum::Crystals && result->m_result != PopupResultEnum::Yes)) {
        ShowInGameMenu(true);
        return;
    }
    // EndGame checks the price only when it has no video to offer, so an answer from the video
    // popup arrives here without that check.
    if (!RevivePopup::IsAffordable()) {
        m_endRequested = true;  // The next update offers the shop.
        return;
    }
    Analytics::GetInstance()->m_crystalReviveChosen = true;
    Analytics::GetInstance()->m_crystalReviveUsed = true;
    // The argument tells the two ways of revival apart: true when crystals are spent, false after
    // a video.
    GameData::GetInstance()->UseResurrection(true);
    ReviveHero();
}

// Ok leads to the shop and leaves the run paused behind it; every other answer, null included,
// gives up the revival and opens the end menu.
void LevelBase::OnResurrectionCrystalRequestResult(PopupResult* result) {
    if (!result || result->m_result != PopupResultEnum::Ok) {
        ShowInGameMenu(true);
        return;
    }
    PauseManager::m_instance.PauseGame();
    Analytics::GetInstance()->m_crystalReviveChosen = true;
    m_backFromShop = true;
    // The shop is set up before it is shown, so that it opens for a player who lacks crystals and
    // in the environment of this run.
    ShopScene::m_instance->Setup(MenuPageContext::NeedCrystals, m_environment, -1);
    LevelManager::GetInstance()->ShowShop();
}

// Reading and clearing the flag in one step makes a second report, or one that nobody waits for,
// do nothing. Without this the hero could be revived twice for one video.
void LevelBase::AdResurrectionComplete() {
    if (!std::exchange(m_awaitsVideo, false)) return;
    PauseManager::m_instance.ResumeGame();
    Analytics::GetInstance()->m_videoReviveCompleted = true;
    GameData::GetInstance()->UseResurrection(false);
    ReviveHero();
}

// The pause taken for the video is lifted before the menu takes its own, so each of the two has
// its own resume.
void LevelBase::AdResurrectionFailed() {
    if (!std::exchange(m_awaitsVideo, false)) return;
    PauseManager::m_instance.ResumeGame();
    ShowInGameMenu(true);
}

// Shared by both ways of revival; the callers have already booked the cost. Enemies are sent off
// and the death fade is removed even if there is no hero to revive.
void LevelBase::ReviveHero() {
    EnemyController::GetInstance()->RetreatEnemies();
    m_characterTriggerPlacer->RemoveDeathFade();
    Character* hero = GameController::m_instance.GetCharacter();
    if (!hero) return;
    // A hero who is already standing up gets the event and lets that state handle it; from any
    // other state he is moved into Resurrection directly.
    if (hero->GetStateId() == CharacterStateId::StandingUp) {
        hero->SendEvent(CharacterEvents::Resurrect);
    } else {
        hero->TransitTo(CharacterStateId::Resurrection);
    }
}

// --- The in-game menu ---

void LevelBase::ShowInGameMenu(bool endOfRun) {
    // An open popup is closed first, whatever follows. The menu counts as present for as long as
    // it has a parent, which includes the time it slides out, so it can't be added twice.
    TryClosePopup();
    if (!m_inGameMenu || m_inGameMenu->getParent()) return;
    if (endOfRun) CharacterData::GetInstance()->EndGame();
    // Input stays locked until FinishInGameMenuShow, so no tap reaches the menu while it moves.
    // SaveTime makes the game clock run at normal speed, so a slow motion that was under way does
    // not stretch the slide.
    InputLocker::m_locked = true;
    TimeControlller::GetInstance()->SaveTime();
    PauseManager::m_instance.PauseGame();

    addChild(m_inGameMenu, MenuZ);
    // Starts exactly one window height below its place and slides up to the origin.
    m_inGameMenu->setPosition(0, -ScreenUtils::m_winSize.height);
    m_inGameMenu->runAction(engine::sequence({engine::easeExponentialOut(engine::moveTo(MenuInTime, {0, 0})),
                                              engine::call([this] { FinishInGameMenuShow(); })}));
    m_inGameMenuShown = true;
    // FinishInGameMenuShow and OnBackPressed read this later to tell the end menu from a plain
    // pause.
    m_endMenuShown = endOfRun;
    m_inGameMenu->OnShow(endOfRun);
    m_hud->HideConflictedUIWithIngameMenu(true);
    SoundManager::GetInstance()->StopAllSounds();
}

void LevelBase::FinishInGameMenuShow() {
    InputLocker::m_locked = false;
    GameAchievements::GetInstance()->SaveAchievements(m_endMenuShown);
    m_inGameMenu->OnShown(m_endMenuShown);
}

// Only starts the slide out. The menu counts as closed at once, but the game stays paused and the
// input locked until FinishInGameMenuHide runs at the end of the slide.
void LevelBase::HideInGameMenu() {
    InputLocker::m_locked = true;
    const engine::Vec2 below(0, -ScreenUtils::m_winSize.height);
    m_inGameMenu->runAction(engine::sequence({engine::easeExponentialIn(engine::moveTo(MenuOutTime, below)),
                                              engine::call([this] { FinishInGameMenuHide(); })}));
    m_inGameMenuShown = false;
    m_hud->HideConflictedUIWithIngameMenu(false);
    // What was pressed while the menu was open is dropped.
    CharacterController::GetInstance()->Reset();
    TouchController::GetInstance()->Reset();
}

void LevelBase::FinishInGameMenuHide() {
    TimeControlller::GetInstance()->RestoreTime();
    PauseManager::m_instance.ResumeGame();
    // The menu is only detached. The next ShowInGameMenu adds the same object again, so it has to
    // outlive its removal here.
    m_inGameMenu->removeFromParent(false);
    InputLocker::m_locked = false;
}

// The press goes no further if TryClosePopup returns false or a video is awaited. After that it
// leaves an end menu for the main menu, since that run can't be resumed, closes a pause menu, or
// opens one.
void LevelBase::OnBackPressed() {
    if (!TryClosePopup() || m_awaitsVideo) return;
    if (m_inGameMenuShown && m_endMenuShown) {
        LevelManager::GetInstance()->ShowMenu(LoaderSplash);
        PauseManager::m_instance.ResumeGame();
    } else if (m_inGameMenuShown) {
        HideInGameMenu();
    } else {
        ShowInGameMenu(false);
    }
}

void LevelBase::OnShowPopup(PopupWindow*) {
    SoundManager::GetInstance()->StopAllSounds();
    PauseManager::m_instance.PauseGame();
}

// Counterpart of OnShowPopup: the pause taken when a popup opens is given back here.
void LevelBase::OnClosePopup(PopupResult*) {
    PauseManager::m_instance.ResumeGame();
    TouchController::GetInstance()->Reset();  // Taps beside the popup are not for the hero.
}

void LevelBase::OnActivateGame(bool flag) {
    if (m_inGameMenu) m_inGameMenu->OnActivategame(flag);
}

// Opens the pause menu when the game is deactivated, so that the player finds the run halted on
// return.
void LevelBase::OnDeactivateGame() {
    TryClosePopup();
    if (!m_inGameMenuShown) ShowInGameMenu(false);
}

// --- Tutorial ---

void LevelBase::TutorialComplete() {
    EndTutorialPopup* popup = EndTutorialPopup::create();
    popup->m_onResult = [this](PopupResult* result) { OnTutorialCompleteConfirm(result); };
    PopupWindow::Show(popup);
}

// Yes turns the on-screen buttons off and any other answer turns them on; without a result the
// setting stays as it is. A tutorial started from the options returns to the menu, any other leads
// straight into a survival run.
void LevelBase::OnTutorialCompleteConfirm(PopupResult* result) {
    if (result) GameSettings::GetInstance()->SetButtonControl(result->m_result != PopupResultEnum::Yes);
    if (m_tutorialFromOptions) {
        LevelManager::GetInstance()->ShowMenu(LoaderSplash);
    } else {
        LevelManager::GetInstance()->RunSurvival(EnvironmentIndex::City, 0);
    }
}

void LevelBase::TutorialPhaseStart(const TutorialPhase& phase) {
    m_hud->TutorialPhaseStart(phase);
}
void LevelBase::TutorialPhaseFinish(const TutorialPhase& phase) {
    m_hud->TutorialPhaseFinish(phase);
}
void LevelBase::TutorialPhaseCheckpoint(const TutorialPhase& phase, TutorialCheckpoint checkpoint) {
    m_hud->TutorialPhaseCheckpoint(phase, checkpoint);
}

// --- To the HUD and the ground ---

void LevelBase::ShowResurrectionCountDown(float seconds) {
    m_hud->ShowResurrectionCountDown(seconds);
}
void LevelBase::ShowCrystalsNotification(int count) {
    m_hud->ShowCrystalsNotification(count);
}
void LevelBase::ShowScoreNotification(int count) {
    m_hud->ShowScoreNotification(count);
}
void LevelBase::ShowHealingNotification(int count) {
    m_hud->ShowHealingNotification(count);
}
void LevelBase::ProcessCustomTrigger(int code) {
    m_hud->ProcessCustomTrigger(code);
}
void LevelBase::ProcessClimb() {
    m_characterTriggerPlacer->ProcessClimb();
}

void LevelBase::OnBossPrepared(BossType type) {
    GroundGenerator::GetInstance()->OnBossPrepared(type);
}

// A boss that is killed and one that fails differ only in what the ground generator is told; the
// boss display goes away in both cases.
void LevelBase::OnBossKilled() {
    GroundGenerator::GetInstance()->OnBossKilled();
    m_hud->HideBossUI();
}

void LevelBase::OnBossFailed() {
    GroundGenerator::GetInstance()->OnBossFailed();
    m_hud->HideBossUI();
}

}  // namespace game
