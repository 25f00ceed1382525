#include "Game/InGame/SkipTutorial.h"

#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Data/GameSettings.h"
#include "Game/Menu/Popups/MessageBox.h"

namespace game {

constexpr int SkipTutorialText = 30;

static void OnExitTutorialResult(PopupResult* result) {
    if (!result || result->m_result != PopupResultEnum::Yes) return;
    LevelManager* levels = LevelManager::GetInstance();
    const LevelBase* level = levels->GetCurrentLevel();
    if (level && level->IsTutorialFromOptions()) {
        levels->ShowMenu(0);
    } else {
        levels->RunSurvival(EnvironmentIndex::City, 0);
    }
    GameSettings::GetInstance()->SetTutorial(false);
}

void AskToSkipTutorial() {
    auto* question =
        MessageBox::create(TextType::General, SkipTutorialText, MessageBox::MessageBoxType::YesNo, 1);
    question->m_onResult = OnExitTutorialResult;
    PopupWindow::Show(question);
}

}  // namespace game
