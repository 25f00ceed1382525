#include "Game/InGame/SurvivalInGameMenuLayer.h"

#include "Game/Core/App/BasicScene.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/App/Loader.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/InGame/QuestList.h"
#include "Game/InGame/SkipTutorial.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Platform/Android/AdController.h"
#include "Game/Texts/TextDb.h"

namespace game {

SurvivalInGameMenuLayer* SurvivalInGameMenuLayer::create() {
    return engine::make<SurvivalInGameMenuLayer>();
}

bool SurvivalInGameMenuLayer::init() {
    if (!InitPanel()) return false;
    using Self = SurvivalInGameMenuLayer;
    m_questList = QuestList::create();
    m_infoPanel->AttachNode("quests", m_questList);
    m_questList->m_onQuestCompleted.Subscribe<Self, &Self::QuestList_OnQuestComplete>(this);
    m_questList->m_onQuestSkipped.Subscribe<Self, &Self::QuestList_OnQuestComplete>(this);
    m_questList->m_onResolutionComplete.Subscribe<Self, &Self::QuestList_OnQuestResolutionComplete>(this);

    m_menuButton = AddButton("menu", 126);
    m_restartButton = AddButton("restart", 127);
    m_skipTutorialButton = AddButton("skip", 129);
    m_resumeButton = AddButton("play", 128);
    return true;
}

void SurvivalInGameMenuLayer::OnShow(bool isEnd) {
    m_isEnd = isEnd;
    m_resumeButton->setVisible(!isEnd);
    m_restartButton->SetLeading(isEnd);
    m_skipTutorialButton->setVisible(GameController::m_instance.IsTutorialActive());
    m_questList->Showing(isEnd);
    ShowResults(GetText(isEnd ? GameOverText : PausedText),
                static_cast<int>(GameData::GetInstance()->GetScore()));
}

void SurvivalInGameMenuLayer::OnShown(bool isEnd) {
    m_questList->Show(isEnd, false);
}

void SurvivalInGameMenuLayer::QuestList_OnQuestComplete(void*, const QuestArgs&) {
    RefreshCoins();
}

void SurvivalInGameMenuLayer::QuestList_OnQuestResolutionComplete(void*, const EventArgs&) {
    AdController::GetInstance()->ShowAd(AdPlacements::LevelEndInterstitial);
}

void SurvivalInGameMenuLayer::Click(C_UXElement* sender) {
    if (!AcceptClick()) return;
    LevelManager* levels = LevelManager::GetInstance();
    if (sender == m_resumeButton) {
        levels->GetCurrentLevel()->HideInGameMenu();
    } else if (sender == m_restartButton) {
        Restart();
    } else if (sender == m_skipTutorialButton) {
        AskToSkipTutorial();
        m_busy = false;
    } else {
        ExitCheck([levels] {
            levels->ShowMenu(LoaderSplash);
            PauseManager::m_instance.ResumeGame();
        });
    }
}

}  // namespace game
