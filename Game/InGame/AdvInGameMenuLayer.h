#pragma once

#include "Game/Core/Utils/EventHandler.h"
#include "Game/InGame/InGameMenuLayer.h"

namespace game {

class LevelQuests;
struct LevelQuestArgs;

// The menu over an Adventure level, with the level's quests. At the end it resolves them, and their bonuses
// count up in the score.
class AdvInGameMenuLayer : public InGameMenuLayer {
public:
    static AdvInGameMenuLayer* create();
    bool init() override;
    void onEnter() override;
    void onLeave() override;
    void update(float dt) override;
    void OnShow(bool isEnd) override;

    void OnScoreUpdate(void* sender, const LevelQuestArgs& args);
    void OnQuestResolutionComplete(void* sender, const EventArgs& args);

private:
    void Click(C_UXElement* sender) override;
    void LeaveToMenu();

    C_UXElement* m_resumeButton = nullptr;
    C_UXElement* m_nextButton = nullptr;
    C_UXElement* m_restartButton = nullptr;
    C_UXElement* m_menuButton = nullptr;
    LevelQuests* m_levelQuests = nullptr;
    int m_shownScore = 0, m_targetScore = 0;
    float m_scoreTimer = 0;
};

}  // namespace game
