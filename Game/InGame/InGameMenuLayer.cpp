/*
 * Common part of the in-game menus: the panel with the run's results, the row of buttons, and the
 * question before a running level is given up. A derived menu calls InitPanel first, then
 * AddButton, and ShowResults each time it opens. m_busy lets one click through at a time, from
 * AcceptClick until the question is answered or the menu enters the scene again.
 */
#include "Game/InGame/InGameMenuLayer.h"

#include "Game/Core/App/BasicScene.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Popups/MessageBox.h"

namespace game {

constexpr int LeaveRunText = 29;

// The results by their placeholders, each with the text of its caption.
constexpr struct {
    const char* placeholder;
    int textId;
} Captions[] = {
    {"scoreLabel", 104},
    {"expLabel", 97},
    {"distanceLabel", 108},
    {"crystalLabel", 103},
};

void InGameMenuLayer::onEnter() {
    Layer::onEnter();
    m_busy = false;
}

// Creates m_panel and m_infoPanel, which AddButton and ShowResults use unchecked.
bool InGameMenuLayer::InitPanel() {
    if (!Layer::init()) return false;
    m_panel = SpriteUtils::Load("LargePanel.csb");
    addChild(m_panel);
    ScreenUtils::NodeSetPos(m_panel, AlignCenterX | AlignTop, engine::Vec2());
    S_UXElement info("IngameMenu.csb");
    info.fontName = "title";  // The only one in which the large score stays sharp.
    m_infoPanel = new C_UXElement(info);
    m_panel->addChild(m_infoPanel);
    for (const auto& caption : Captions) {
        m_infoPanel->SetLabelString(caption.placeholder, TextType::General, caption.textId, "small");
    }
    return true;
}

C_UXElement* InGameMenuLayer::AddButton(const std::string& image, int textId) {
    S_UXElement desc("PanelButton.csb");
    desc.buttonName = image;
    desc.textId = textId;
    desc.fontName = "small";
    // All buttons share the virtual Click; the derived menu tells them apart by the sender.
    desc.onClick = [this](C_UXElement* sender, bool) { Click(sender); };
    auto* button = new C_UXElement(desc);
    // Each button is attached at the same placeholder; ShowResults spreads them out.
    SpriteUtils::AttachNode(m_panel, "backButton", button);
    m_buttons.push_back(button);
    return button;
}

// The score is passed in because the caller may go on counting it up; the other results are read
// from the run.
void InGameMenuLayer::ShowResults(const std::string& title, int score) {
    const GameData* run = GameData::GetInstance();
    m_infoPanel->SetLabelString("label", title, "basic");
    m_infoPanel->SetLabelString("score", StringUtils::FormatInteger(score), "");
    m_infoPanel->SetLabelString("exp", StringUtils::FormatInteger(run->GetExperience()), "");
    m_infoPanel->SetLabelString("distance", StringUtils::FormatDistance(run->GetTotalDistance(), true), "");
    m_infoPanel->SetLabelString("crystal", StringUtils::FormatInteger(run->GetCrystals()), "");
    SpriteUtils::AlignNodesHorizontally(m_buttons, 50, 0);
}

bool InGameMenuLayer::AcceptClick() {
    if (InputLocker::m_locked || m_busy) return false;
    m_busy = true;
    SoundManager::GetInstance()->Play("ui_click");
    return true;
}

void InGameMenuLayer::Restart() {
    ExitCheck([] {
        LevelManager::GetInstance()->RestartLevel();
        PauseManager::m_instance.ResumeGame();
    });
}

// A run that has ended has nothing to lose, so the action runs at once. Otherwise it waits in
// m_exitAction for the answer.
void InGameMenuLayer::ExitCheck(std::function<void()> action) {
    if (m_isEnd) {
        action();
        return;
    }
    m_exitAction = std::move(action);
    auto* question =
        MessageBox::create(TextType::General, LeaveRunText, MessageBox::MessageBoxType::YesNo, 1);
    question->m_onResult = [this](PopupResult* result) { OnExitCheckResult(result); };
    // Without a window no answer will come to clear m_busy, and the menu would refuse further
    // clicks.
    if (!PopupWindow::Show(question)) m_busy = false;
}

void InGameMenuLayer::OnExitCheckResult(PopupResult* result) {
    const engine::RefPtr<InGameMenuLayer> keep(this);  // Leaving the run releases the level.
    // A missing result counts as a no.
    if (result && result->m_result == PopupResultEnum::Yes) m_exitAction();
    // Written after the action, which is why the object must be kept alive above.
    m_busy = false;
}

}  // namespace game
