#pragma once

#include <map>
#include <memory>

#include "Game/Core/Utils/EventHandler.h"
#include "Game/Data/DataCollection.h"
#include "Game/Data/Quest.h"

namespace game {

class DataStorage;

struct QuestArgs : EventArgs {
    explicit QuestArgs(QuestID id) : id(id) {}
    QuestID id;
};

// The player's three Survival quests and their progress, in "quests.cloud". A quest stays until GetNext
// replaces it. Progress counts only during a Survival run and for active quests.
class GameQuests {
public:
    static GameQuests* GetInstance();
    GameQuests();
    ~GameQuests();

    // Throws the text "Template not exist." for a kind without one.
    const QuestTemplate& GetTemplate(QuestID id) const { return QuestTemplate::Get(id); }

    // Adds quests until three are active, none of the excluded kind. The kind of the last one, or -1 when
    // there was nothing to add.
    QuestID Generate(int questLevel, int bestDistance, QuestID excluded);
    // Replaces a quest by one of another kind and saves. The new quest, or an empty one when none was added.
    Quest GetNext(QuestID old, int questLevel, int bestDistance);

    // On while a Survival run is played, off for everything else.
    void SetActive(bool active) { m_active = active; }
    // Before a run: quests that count within one run start again.
    void OnGameStart();

    // Progress during a run. A quest that has reached its goal or has failed does not change any more.
    void Set(QuestID id, float value);
    void Add(QuestID id, float value) { Set(id, Get(id) + value); }
    // The quest's condition was broken. A completed quest cannot fail.
    void SetFailed(QuestID id);
    void Complete(QuestID id);

    // Active quests, kinds ascending.
    const std::map<QuestID, Quest>& GetQuests() const { return m_quests->GetValues(); }
    float Get(QuestID id) const;
    // 0 when the kind is not active.
    int GetThreshold(QuestID id) const;
    // Progress still counts: it is active in this run, has not reached its goal and has not failed.
    bool IsOpen(QuestID id) const;
    // Throws the text "Quest not exist." when the kind is not active.
    bool IsFailed(QuestID id) const;

    void SetSlot(QuestID id, int slot);
    // The lowest free place in the panel; 0 when none is free.
    int GetFreeSlot() const;

    // Writes the file when something has changed.
    void Save();

    EventHandler<QuestArgs> m_onCompleted;
    EventHandler<QuestArgs> m_onFailed;

private:
    using Quests = DataCollection<QuestID, Quest, QuestConvertor>;
    using Values = DataCollection<QuestID, float, FloatConvertor<QuestID, 31, 0>>;

    // Any of the kinds that may be offered, with the same chance. Null when there is none.
    const QuestTemplate* GetRandomQuestTemplate(int questLevel, int bestDistance, QuestID excluded) const;
    bool CanOffer(const QuestTemplate& candidate, int questLevel, int bestDistance, QuestID excluded) const;
    const Quest* FindQuest(QuestID id) const;
    void MendLoadedQuests();

    std::unique_ptr<DataStorage> m_storage;
    Quests* m_quests;
    Values* m_values;
    bool m_active = false;
};

}  // namespace game
