/*
 * Fills the panel with up to three quests drawn at random from the templates and follows their
 * progress. Generate draws and stores them, OnGameStart resets those that count within one run,
 * and Set, SetFailed and Complete change them while m_active is on. Quest records and progress
 * values lie in two collections with the same key and are removed together. Progress made during a
 * run reaches the file only through Save.
 */
#include "Game/Data/GameQuests.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Data/Counts.h"
#include "Game/Data/DataStorage.h"
#include "Game/Data/Inventory.h"

namespace game {

namespace {

constexpr int ActiveQuests = 3;
constexpr int MinThreshold = 2;

// Adds the level bonus to a random draw and rounds to the nearest multiple of the step. With a
// scale of 0.5, level 10 and a draw of 12, the raw 17 becomes 15 for a step of 5. A raw 2 would
// round to 0 there, so the result is raised to 2. The step must not be 0.
int DrawThreshold(const QuestTemplate& kind, int min, int max, int questLevel) {
    float bonus = kind.levelScale > 0 ? kind.levelScale * float(questLevel) : 1;
    float raw = bonus + float(RandomNumbers::Integer(min, max));
    return std::max(kind.step * int(std::round(raw / float(kind.step))), MinThreshold);
}

}  // namespace

GameQuests* GameQuests::GetInstance() {
    static GameQuests instance;
    return &instance;
}

GameQuests::GameQuests() : m_storage(std::make_unique<DataStorage>("quests.cloud")) {
    m_quests = m_storage->Create<Quests>("quest_params");
    m_values = m_storage->Create<Values>("quest_values");
    m_storage->LoadLocal();
    MendLoadedQuests();
}

GameQuests::~GameQuests() = default;

// A damaged file can name kinds that don't exist, store a quest under another kind's name, or ask for what no
// progress ever reaches: then nothing could ever take it away.
void GameQuests::MendLoadedQuests() {
    // A copy, because ResetValue changes the map that GetQuests refers to.
    const std::map<QuestID, Quest> loaded = GetQuests();
    for (const auto& [id, quest] : loaded) {
        const bool canBeMet = quest.threshold > 0 && quest.IsMetBy(float(quest.threshold));
        if (QuestTemplate::GetTable().count(id) == 0 || !canBeMet) {
            m_quests->ResetValue(id);
            m_values->ResetValue(id);
        }
        m_quests->UpdateValue(id, [id = id](Quest& stored) {
            stored.id = id;
            return false;
        });
    }
}

QuestID GameQuests::Generate(int questLevel, int bestDistance, QuestID excluded) {
    // A damaged profile can answer less than 0, and no kind is open to that.
    questLevel = std::max(questLevel, 0);
    bestDistance = std::max(bestDistance, 0);
    QuestID last = QuestID(-1);
    // Each round adds a kind that is not active yet, so the size grows until the loop ends.
    while (GetQuests().size() < ActiveQuests) {
        const QuestTemplate* kind = GetRandomQuestTemplate(questLevel, bestDistance, excluded);
        if (!kind) break;
        Quest quest;
        quest.id = last = kind->id;
        // Asked before the quest is stored, so that its own slot is not taken for a used one.
        quest.slot = GetFreeSlot();
        quest.threshold = DrawThreshold(*kind, kind->thresholdMin, kind->thresholdMax, questLevel);
        if (kind->threshold2Min >= 0 && kind->threshold2Max >= 0) {
            quest.threshold2 = DrawThreshold(*kind, kind->threshold2Min, kind->threshold2Max, questLevel);
        }
        m_quests->SaveValue(quest.id, quest, Quest());
    }
    return last;
}

const QuestTemplate* GameQuests::GetRandomQuestTemplate(int questLevel, int bestDistance,
                                                        QuestID excluded) const {
    std::vector<const QuestTemplate*> offers;
    for (const auto& [id, kind] : QuestTemplate::GetTable()) {
        if (CanOffer(kind, questLevel, bestDistance, excluded)) offers.push_back(&kind);
    }
    return offers.empty() ? nullptr : ArrayUtils::GetRandom(offers);
}

bool GameQuests::CanOffer(const QuestTemplate& kind, int questLevel, int bestDistance,
                          QuestID excluded) const {
    if (kind.id == excluded) return false;
    if (kind.minQuestLevel > questLevel || kind.minBestDistance > bestDistance) {
        // A kind beyond the player's level or distance is still offered to an owner of its unlock
        // product: with minQuestLevel 5 and level 3, one piece is enough.
        if (kind.unlockProduct == EProducts::None) return false;
        if (Inventory::GetInstance()->GetProductCount(kind.unlockProduct) < 1) return false;
    }
    // Active kinds fall away with their groups.
    return std::none_of(GetQuests().begin(), GetQuests().end(),
                        [&](const auto& entry) { return GetTemplate(entry.first).group == kind.group; });
}

Quest GameQuests::GetNext(QuestID old, int questLevel, int bestDistance) {
    // Removed first, which frees its slot and its group for the new quest. Passing old as excluded
    // keeps the same kind from coming straight back.
    m_quests->ResetValue(old);
    m_values->ResetValue(old);
    QuestID next = Generate(questLevel, bestDistance, old);
    Save();
    return m_quests->GetValue(next, Quest());
}

void GameQuests::OnGameStart() {
    for (const auto& [id, quest] : GetQuests()) {
        // Kinds that count over several runs keep their progress and marks. GetTemplate throws for
        // an unknown kind, which is why MendLoadedQuests has to remove those after loading.
        if (!GetTemplate(id).perRun) continue;
        m_values->ResetValue(id);
        m_quests->UpdateValue(id, [](Quest& stored) {
            stored.failed = stored.completed = false;  // A run that is given up pays nothing.
            return true;
        });
    }
}

bool GameQuests::IsOpen(QuestID id) const {
    const Quest* quest = FindQuest(id);
    return m_active && quest && !quest->failed && !quest->IsMetBy(Get(id));
}

void GameQuests::Set(QuestID id, float value) {
    if (!IsOpen(id)) return;
    const Quest* quest = FindQuest(id);
    // Without a second threshold, progress stops at the goal: 25 of 20 is stored as 20.
    if (quest->threshold2 == -1) value = std::min(value, float(quest->threshold));
    m_values->SaveValue(id, value, 0);
    bool isMet = quest->IsMetBy(value);
    m_quests->UpdateValue(id, [isMet](Quest& stored) {
        stored.completed = isMet;
        return true;
    });
    // Not raised again for further progress, since IsOpen turns away a quest that is met.
    if (isMet) m_onCompleted.Raise(this, QuestArgs(id));
}

void GameQuests::SetFailed(QuestID id) {
    const Quest* quest = FindQuest(id);
    if (!m_active || !quest || quest->IsMetBy(Get(id))) return;
    // Read before the update, because quest points into the stored record. A repeated failure
    // raises no second event.
    bool wasFailed = quest->failed;
    m_quests->UpdateValue(id, [](Quest& stored) {
        stored.failed = true;
        return true;
    });
    if (!wasFailed) m_onFailed.Raise(this, QuestArgs(id));
}

void GameQuests::Complete(QuestID id) {
    const Quest* quest = FindQuest(id);
    // The threshold is a divisor here; DrawThreshold and MendLoadedQuests keep it above 0.
    if (!m_active || !quest || ToCount(Get(id) * 100 / float(quest->threshold)) > 99) return;
    m_values->SaveValue(id, float(quest->threshold), 0);
    m_quests->UpdateValue(id, [](Quest& stored) {
        stored.completed = true;
        return true;
    });
    m_onCompleted.Raise(this, QuestArgs(id));
}

float GameQuests::Get(QuestID id) const {
    return m_values->GetValue(id, 0);
}

int GameQuests::GetThreshold(QuestID id) const {
    return m_quests->GetValue(id, Quest()).threshold;
}

bool GameQuests::IsFailed(QuestID id) const {
    const Quest* quest = FindQuest(id);
    if (!quest) throw "Quest not exist.";
    return quest->failed;
}

void GameQuests::SetSlot(QuestID id, int slot) {
    // exchange returns the old slot, so the answer is true only for a real move: from 1 to 2, but
    // not from 2 to 2.
    m_quests->UpdateValue(id, [slot](Quest& stored) { return std::exchange(stored.slot, slot) != slot; });
}

int GameQuests::GetFreeSlot() const {
    for (int slot = 0; slot < ActiveQuests; ++slot) {
        if (std::none_of(GetQuests().begin(), GetQuests().end(),
                         [slot](const auto& entry) { return entry.second.slot == slot; })) {
            return slot;
        }
    }
    return 0;
}

void GameQuests::Save() {
    m_storage->SaveLocal(false);
}

const Quest* GameQuests::FindQuest(QuestID id) const {
    auto found = GetQuests().find(id);
    return found == GetQuests().end() ? nullptr : &found->second;
}

}  // namespace game
