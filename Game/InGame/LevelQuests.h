#pragma once

#include <string>

#include "Engine/Scene/Node.h"
#include "Game/Core/Utils/EventHandler.h"

namespace game {

struct LevelProgress;

struct LevelQuestArgs : EventArgs {
    explicit LevelQuestArgs(int bonus) : bonus(bonus) {}
    int bonus;  // score for the quest, or 0
};

// The three quests of an Adventure level, each with its result and its star.
//
//     auto* quests = engine::make<LevelQuests>(level, inGame);
class LevelQuests : public engine::Node {
public:
    using engine::Node::init;
    // In the game it shows the run's progress, else what is saved.
    bool init(int level, bool inGame);
    void onEnter() override;
    void onLeave() override;
    void update(float dt) override;

    // Builds the rows anew. Animated, in the game only, they are then resolved one after the other; that
    // happens once in the life of the panel.
    void UpdateUI(bool animate);

    EventHandler<LevelQuestArgs> m_onScoreUpdate;         // once for each resolved quest
    EventHandler<EventArgs> m_onQuestResolutionComplete;  // after the last one

private:
    void AddQuestUI(const engine::Vec2& position, int index, const LevelProgress& progress,
                    const std::string& title, const std::string& subtitle, const std::string& value);
    void UpdateQuest();
    void OnCheckComplete();
    void OnStarComplete();

    int m_level = 0;
    bool m_inGame = false;
    int m_index = 0;  // the next quest to resolve
    float m_timer = -0.2f;
    bool m_animate = false;
    bool m_resolved = false;
};

}  // namespace game
