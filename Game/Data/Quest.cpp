/*
 * Keeps the table of quest kinds, tests whether a goal is met, computes rewards and moves quests
 * to and from JSON. The rows of Kinds are copied once, on first use, into a map keyed by id; Get
 * looks kinds up there, and RewardCoins goes through Get for its factor. A quest is saved with the
 * number of its QuestID, so reordering that enum would change the meaning of stored quests.
 */
#include "Game/Data/Quest.h"

#include <cmath>

#include "Game/Data/Counts.h"

namespace game {

namespace {

// Thresholds are drawn from min to max - 1. Groups keep the three quests of a player apart.
constexpr struct {
    QuestID id;
    int min, max, step;
    bool perRun;
    int group;
    // The reward factor applies before RewardCoins multiplies by 1.5.
    float rewardFactor, levelScale;
} Kinds[] = {
    {QuestID::Distance, 1000, 2000, 50, false, 0, 0.166f, 1000},
    {QuestID::RunDistance, 100, 200, 20, true, 1, 0.3f, 200},
    {QuestID::RunDistanceNoCrystals, 25, 50, 10, true, 1, 5, 10},
    {QuestID::RunDistanceNoDamage, 25, 50, 10, true, 1, 3, 20},
    {QuestID::RunDistanceNoKill, 25, 50, 10, true, 1, 3, 20},
    {QuestID::RunDistanceNoStop, 25, 50, 10, true, 1, 3, 20},
    {QuestID::Score, 2000, 4000, 50, false, 2, 0.08f, 2000},
    {QuestID::RunScore, 100, 200, 50, true, 3, 0.42f, 200},
    {QuestID::Crystals, 500, 1000, 50, false, 4, 0.16f, 500},
    {QuestID::Bonuses, 10, 20, 1, false, 4, 8, 10},
    {QuestID::RunCrystals, 25, 50, 10, true, 5, 1.6f, 50},
    {QuestID::RunBonuses, 1, 2, 1, true, 5, 80, 1},
    {QuestID::Orcs, 10, 20, 1, false, 6, 20, 5},
    {QuestID::Goblins, 10, 20, 1, false, 6, 20, 5},
    {QuestID::Trolls, 10, 20, 1, false, 6, 20, 5},
    {QuestID::Ogres, 10, 20, 5, false, 6, 20, 5},
    {QuestID::SkeletalOgres, 10, 20, 1, false, 6, 20, 5},
    {QuestID::Skeletons, 10, 20, 1, false, 6, 20, 5},
    {QuestID::Zombies, 10, 20, 1, false, 6, 20, 5},
    {QuestID::DarkEldars, 5, 10, 1, false, 6, 50, 2},
    {QuestID::DarkKnights, 5, 10, 1, false, 6, 50, 2},
    {QuestID::Yetis, 5, 10, 1, false, 6, 50, 2},
    {QuestID::Gargoyles, 5, 10, 1, false, 6, 25, 5},
    {QuestID::RangedWasps, 5, 10, 1, false, 6, 40, 2},
    {QuestID::MeleeWasps, 5, 10, 1, false, 6, 40, 2},
    {QuestID::Bosses, 2, 4, 1, false, 6, 80, 2},
    {QuestID::Enemies, 10, 20, 10, false, 6, 9, 20},
    {QuestID::RunBosses, 1, 2, 1, true, 7, 150, 0.5f},
    {QuestID::RunEnemies, 3, 6, 1, true, 7, 16, 10},
    {QuestID::Resurrections, 1, 2, 50, false, 8, 600, 1},
};

constexpr int RewardStep = 25;

}  // namespace

const std::map<QuestID, QuestTemplate>& QuestTemplate::GetTable() {
    static const auto table = [] {
        std::map<QuestID, QuestTemplate> templates;
        for (const auto& row : Kinds) {
            // Creates the entry with its defaults, so what the rows lack, such as the upper
            // thresholds and the unlock product, stays at none.
            QuestTemplate& kind = templates[row.id];
            kind.id = row.id;
            kind.thresholdMin = row.min;
            kind.thresholdMax = row.max;
            kind.step = row.step;
            kind.perRun = row.perRun;
            kind.group = row.group;
            kind.rewardFactor = row.rewardFactor;
            kind.levelScale = row.levelScale;
        }
        return templates;
    }();
    return table;
}

// The thrown value is a string literal, which a handler for std::exception does not catch.
const QuestTemplate& QuestTemplate::Get(QuestID id) {
    auto found = GetTable().find(id);
    if (found == GetTable().end()) throw "Template not exist.";
    return found->second;
}

// Both ends belong to the goal: 10 to 20 is met by 10 and by 20.
bool Quest::IsMetBy(float value) const {
    return value >= float(threshold) && (threshold2 == -1 || value <= float(threshold2));
}

int Quest::RewardCoins() const {
    const QuestTemplate& kind = QuestTemplate::Get(id);
    // With an upper end of at least 1 the middle of the goal counts, a half dropped: 10 and 15
    // give 12. The sum is taken in 64 bits because two large ints could overflow.
    int amount = threshold2 < 1 ? threshold : int((int64_t(threshold) + threshold2) / 2);
    // Rounds to the nearest multiple of 25: 15 orcs give 20 times 15 times 1.5, which is 450; a
    // distance of 1000 gives about 249, which becomes 250.
    return LimitCount(int64_t(RewardStep) *
                      ToCount(std::round(kind.rewardFactor * float(amount) * 1.5f / float(RewardStep))));
}

Quest QuestConvertor::ValueConvert(const JsonValue& value) {
    Quest quest;
    quest.id = QuestID(JsonUtils::GetInt(value, "id"));
    quest.threshold = JsonUtils::GetInt(value, "th");
    quest.threshold2 = JsonUtils::GetInt(value, "th2");
    quest.slot = JsonUtils::GetInt(value, "sl");
    quest.completed = JsonUtils::GetBool(value, "com");
    return quest;
}

// The failed mark is left out, so a loaded quest starts as not failed. The members live in the
// document's allocator, so the result must not outlive the document.
JsonValue QuestConvertor::ValueConvert(const Quest& quest, JsonDocument& document) {
    JsonValue value(rapidjson::kObjectType);
    auto& allocator = document.GetAllocator();
    value.AddMember("id", int(quest.id), allocator);
    value.AddMember("th", quest.threshold, allocator);
    value.AddMember("th2", quest.threshold2, allocator);
    value.AddMember("sl", quest.slot, allocator);
    value.AddMember("com", quest.completed, allocator);
    return value;
}

}  // namespace game
