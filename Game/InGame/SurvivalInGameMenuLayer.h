#pragma once

#include "Game/Core/Utils/EventHandler.h"
#include "Game/InGame/InGameMenuLayer.h"

namespace game {

class QuestList;
struct QuestArgs;

// The menu over a Survival run, with the player's quests. In the tutorial it can be skipped from here.
class SurvivalInGameMenuLayer : public InGameMenuLayer {
public:
    static SurvivalInGameMenuLayer* create();
    bool init() override;
    void OnShow(bool isEnd) override;
    void OnShown(bool isEnd) override;

    void QuestList_OnQuestComplete(void* sender, const QuestArgs& args);
    void QuestList_OnQuestResolutionComplete(void* sender, const EventArgs& args);

private:
    void Click(C_UXElement* sender) override;

    C_UXElement* m_resumeButton = nullptr;
    C_UXElement* m_restartButton = nullptr;
    C_UXElement* m_menuButton = nullptr;
    C_UXElement* m_skipTutorialButton = nullptr;
    QuestList* m_questList = nullptr;
};

}  // namespace game
