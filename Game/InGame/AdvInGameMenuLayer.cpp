/*
 * Fills the shared menu panel with four buttons and the level's quests, and picks title and
 * buttons by whether the run is paused, lost or won. OnShow sets the shown and the target score to
 * the same value; bonuses from the quests then raise the target, and update counts the shown one
 * up to it. Clicks end in resuming, restarting, the next level or the menu.
 */
#include "Game/InGame/AdvInGameMenuLayer.h"

#include <algorithm>

#include "Game/Core/App/BasicScene.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/App/Loader.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Data/GameProgress.h"
#include "Game/InGame/LevelQuests.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Platform/Android/AdController.h"
#include "Game/Texts/TextDb.h"

namespace game {

constexpr int ClearedText = 80;

// Seconds that must have passed before the next step. The score rises by ScoreStep each time.
constexpr float ScoreStepTime = 0.02f;
constexpr int ScoreStep = 11;

AdvInGameMenuLayer* AdvInGameMenuLayer::create() {
    return engine::make<AdvInGameMenuLayer>();
}

bool AdvInGameMenuLayer::init() {
    if (!InitPanel()) return false;
    m_levelQuests = engine::make<LevelQuests>(LevelManager::GetInstance()->GetLevelId(), true);
    m_infoPanel->AttachNode("quests", m_levelQuests);
    // Subscribed before OnShow can start to resolve the quests, so no bonus is missed.
    m_levelQuests->m_onScoreUpdate.Subscribe<AdvInGameMenuLayer, &AdvInGameMenuLayer::OnScoreUpdate>(this);
    m_levelQuests->m_onQuestResolutionComplete
        .Subscribe<AdvInGameMenuLayer, &AdvInGameMenuLayer::OnQuestResolutionComplete>(this);

    m_menuButton = AddButton("menu", 126);
    m_restartButton = AddButton("restart", 127);
    m_nextButton = AddButton("skip", 96);
    m_resumeButton = AddButton("play", 128);
    return true;
}

void AdvInGameMenuLayer::onEnter() {
    InGameMenuLayer::onEnter();
    scheduleUpdate();
}

void AdvInGameMenuLayer::onLeave() {
    unscheduleUpdate();
    InGameMenuLayer::onLeave();
}

void AdvInGameMenuLayer::OnShow(bool isEnd) {
    const int level = LevelManager::GetInstance()->GetLevelId();
    const int state = !isEnd ? PausedText : GameData::GetInstance()->IsDead() ? GameOverText : ClearedText;
    m_isEnd = isEnd;
    // Must come before UpdateUI: a bonus reported from there is added to the target, and setting
    // the target later would wipe it out.
    m_shownScore = m_targetScore = static_cast<int>(GameData::GetInstance()->GetScore());
    m_resumeButton->setVisible(!isEnd);
    m_nextButton->setVisible(isEnd && GameProgress::GetInstance()->IsNextOpened(level));
    // After a death the next level may be open from an earlier run. Its button is then visible,
    // but restart leads.
    const bool goesOn = state == ClearedText && m_nextButton->isVisible();
    m_nextButton->SetLeading(goesOn);
    m_menuButton->SetLeading(state == ClearedText && !goesOn);  // The map leads on, or the story ends.
    m_restartButton->SetLeading(state == GameOverText);
    m_levelQuests->UpdateUI(isEnd);
    // Levels count from 0, so level 0 is shown as "1.".
    ShowResults(StringUtils::FormatInteger(level + 1) + ". " + GetText(TextType::LevelTitle, level) + " - " +
                    GetText(state),
                m_shownScore);
}

void AdvInGameMenuLayer::update(float dt) {
    InGameMenuLayer::update(dt);
    // At 60 frames per second the timer needs two frames to pass 0.02 and the third one steps. A
    // bonus of 100 takes ten steps, nine of 11 and a last one cut to 1, which is about half a
    // second.
    if (m_scoreTimer <= ScoreStepTime || m_shownScore >= m_targetScore) {
        m_scoreTimer += dt;
        return;
    }
    m_shownScore = std::min(m_shownScore + ScoreStep, m_targetScore);
    m_scoreTimer = 0;
    m_infoPanel->SetLabelString("score", StringUtils::FormatInteger(m_shownScore), "");
}

void AdvInGameMenuLayer::OnScoreUpdate(void*, const LevelQuestArgs& args) {
    m_targetScore += args.bonus;
}

void AdvInGameMenuLayer::OnQuestResolutionComplete(void*, const EventArgs&) {
    if (!GameData::GetInstance()->IsDead())
        AdController::GetInstance()->ShowAd(AdPlacements::LevelEndInterstitial);
}

// A click that was accepted leaves m_busy set, so a second one does nothing until onEnter or a
// declined question clears it. Restart and menu go through ExitCheck, since they can give up a
// running level.
void AdvInGameMenuLayer::Click(C_UXElement* sender) {
    if (!AcceptClick()) return;
    LevelManager* levels = LevelManager::GetInstance();
    if (sender == m_resumeButton) {
        levels->GetCurrentLevel()->HideInGameMenu();
    } else if (sender == m_restartButton) {
        Restart();
    } else if (sender == m_nextButton) {
        levels->RunNext();
        // The pause is kept by the one PauseManager and not by the level, so whoever leaves the
        // level has to lift it.
        PauseManager::m_instance.ResumeGame();
    } else {
        ExitCheck([this] { LeaveToMenu(); });
    }
}

// The last level ends the story, but only for a hero who has won it.
void AdvInGameMenuLayer::LeaveToMenu() {
    LevelManager* levels = LevelManager::GetInstance();
    // m_isEnd is needed as well: in a paused run the hero is alive but has not won yet.
    const bool hasWon = m_isEnd && !GameData::GetInstance()->IsDead();
    if (hasWon && C_LevelDb::GetInstance()->IsLastLevel(GameMode::Adventure, levels->GetLevelId())) {
        levels->ShowLastLevelIntro();
    } else {
        levels->ShowMenu(LoaderAdventureMap | LoaderSplash);
    }
    PauseManager::m_instance.ResumeGame();
}

}  // namespace game
