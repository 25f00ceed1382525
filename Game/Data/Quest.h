#pragma once

#include <map>

#include "Game/Data/Convertors.h"
#include "Game/Data/Products.h"

namespace game {

// The kinds of Survival quests; also the index of the description (text type 16) and the progress line
// (text type 17). "Run" kinds count within one run, the others over all runs.
enum class QuestID {
    Distance,
    RunDistance,
    RunDistanceNoCrystals,
    RunDistanceNoDamage,
    RunDistanceNoKill,
    RunDistanceNoStop,
    Score,
    RunScore,
    Crystals,
    Bonuses,
    RunCrystals,
    RunBonuses,
    Orcs,
    Goblins,
    Trolls,
    Ogres,
    SkeletalOgres,
    Skeletons,
    Zombies,
    DarkEldars,
    DarkKnights,
    Yetis,
    Gargoyles,
    RangedWasps,
    MeleeWasps,
    Bosses,
    Enemies,
    RunBosses,
    RunEnemies,
    Resurrections,
    None,    // the kind of an empty quest
    NoKind,  // "no kind is meant" where a kind is asked for
};

// What all quests of one kind have in common.
struct QuestTemplate {
    QuestID id = QuestID::None;
    int thresholdMin = 0;  // the raw threshold is drawn from min to max - 1
    int thresholdMax = 0;
    int threshold2Min = -1;  // the same for an upper threshold, -1 for none
    int threshold2Max = -1;
    int minQuestLevel = 0;  // what the player needs before the kind is offered
    int minBestDistance = 0;
    int step = 1;  // thresholds are multiples of it
    bool perRun = false;
    int group = 0;                              // at most one active quest of a group
    EProducts unlockProduct = EProducts::None;  // owning it offers the kind at once
    float rewardFactor = 0;                     // crystals for each unit of the threshold
    float levelScale = 0;                       // added to the raw threshold for each quest level

    // All 30.
    static const std::map<QuestID, QuestTemplate>& GetTable();
    // Throws the text "Template not exist." for a kind without one.
    static const QuestTemplate& Get(QuestID id);
};

// One active quest.
struct Quest {
    bool failed = false;  // in the current run; never saved
    QuestID id = QuestID::None;
    int threshold = 0;
    int threshold2 = -1;  // upper end of the goal, -1 for none
    bool completed = false;
    int slot = 0;  // place in the panel, 0 to 2

    bool IsMetBy(float value) const;
    // The reward in crystals. Throws the text "Template not exist." for an empty quest.
    int RewardCoins() const;

    // Two quests of one kind count as the same.
    bool operator==(const Quest& other) const { return id == other.id; }
};

// {"id":12,"th":15,"th2":-1,"sl":1,"com":false}
struct QuestConvertor : CustomConvertor<QuestID, 30> {
    static Quest ValueConvert(const JsonValue& value);
    static JsonValue ValueConvert(const Quest& value, JsonDocument& document);
};

}  // namespace game
