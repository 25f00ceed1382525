#pragma once

#include <functional>
#include <string>

#include "Engine/Scene/Node.h"
#include "Game/Core/Utils/EventHandler.h"
#include "Game/Data/GameQuests.h"

namespace engine {
class Label;
}

namespace game {

class PopupResult;

// The player's three Survival quests. After a run it pays the completed ones and puts new ones in their
// places; there the player can also skip a quest for crystals.
class QuestList : public engine::Node {
public:
    // The callback comes after each replacement.
    static QuestList* create(std::function<void(QuestList*)> callback = nullptr);
    using engine::Node::init;
    bool init(std::function<void(QuestList*)> callback);

    // Before the menu is shown: what has changed, and whether quests can be skipped.
    void Showing(bool showSkip);
    // After it has slid in. True replaces the completed quests.
    void Show(bool shown, bool recursing);
    void SkipQuest(QuestID id);

    // They carry the new quest.
    EventHandler<QuestArgs> m_onQuestCompleted;
    EventHandler<QuestArgs> m_onQuestSkipped;
    EventHandler<EventArgs> m_onResolutionComplete;

private:
    engine::Node* CreateQuestUI(const Quest& quest);
    void FormatLabel(engine::Label* label, const Quest& quest, const std::string& text) const;
    void ReinitSlot(const Quest& quest);
    static engine::Vec2 GetSlotPosition(int slot);
    int GetIndex(const engine::Node* row) const;

    void ReplaceQuest(QuestID id, bool skipped);
    void OnQuestUIOut(engine::Node* row);
    void OnResolutionComplete();
    void SkipQuestConfirm(PopupResult* result);
    void SkipQuestMoreCrystals(PopupResult* result);

    static constexpr int SlotCount = 3;
    std::function<void(QuestList*)> m_callback;
    engine::RefPtr<engine::Node> m_rows[SlotCount];
    QuestID m_skipQuestId = QuestID::NoKind;
};

}  // namespace game
