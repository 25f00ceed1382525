#pragma once

#include <vector>

#include "Engine/Scene/Node.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Data/GameQuests.h"

namespace game {

class C_UXElement;

// The banner that tells of trophies and quests during a run, one message after the other. The running level's
// banner is the only listener of the two stores.
class AchievementControl : public engine::Node {
public:
    static AchievementControl* create();
    ~AchievementControl() override;
    bool init() override;

    void AchievementControl_OnAchievementCompleted(void* sender, const AchievementArgs& args);
    void AchievementControl_OnQuestCompleted(void* sender, const QuestArgs& args);
    void AchievementControl_OnQuestFailed(void* sender, const QuestArgs& args);

private:
    struct EventRecord {
        AchievementId achievement = AchievementId::None;
        QuestID quest = QuestID::NoKind;
        bool failed = false;  // as it was when the event came
    };
    enum class State { Idle, FadingIn, Shown, FadingOut };

    void UpdateAchievements(float dt);
    void Show(const EventRecord& record);
    void OnShown();
    void Hide();
    void OnHide();
    void ShowCrystalLabel(bool visible);

    C_UXElement* m_element = nullptr;
    std::vector<EventRecord> m_events;  // oldest first
    State m_state = State::Idle;
    float m_shownTime = 0;
};

}  // namespace game
