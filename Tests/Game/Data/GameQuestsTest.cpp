/*
 * Checks how GameQuests draws, counts, fails, replaces and saves quests. Up to three are active,
 * each in its own slot, and a store reads quests.cloud when it is constructed, so tests write or
 * remove the file first. Load() does this for chosen quests and also switches the store on, as
 * progress is ignored while it is inactive. Completed and failed quests arrive as events, which
 * the fixture joins into one text. OnGameStart() begins the next run and decides which progress
 * survives.
 */
#include <set>

#include "Game/Data/GameQuests.h"
#include "Tests/Game/Data/SaveFolder.h"

namespace game {

namespace {

class GameQuestsTest : public NewPlayer {
protected:
    // Active quests {kind, threshold} and their progress, read from a file.
    std::unique_ptr<GameQuests> Load(const std::map<int, int>& thresholds,
                                     const std::map<int, int>& progress = {}) {
        std::string quests, values;
        int slot = 0;
        // The map is sorted, so slots are given by rising kind: with 0, 7 and 12 the kind 7 gets
        // slot 1.
        for (const auto& [id, threshold] : thresholds) {
            // The brackets make the right side a std::string first; without them two character
            // pointers would be added, which does not compile.
            quests += (quests.empty() ? "" : ",") +
                      ("\"" + std::to_string(id) + "\":{\"id\":" + std::to_string(id)) +
                      ",\"th\":" + std::to_string(threshold) +
                      ",\"th2\":-1,\"sl\":" + std::to_string(slot++) + ",\"com\":false}";
        }
        for (const auto& [id, value] : progress) {
            values +=
                (values.empty() ? "\"" : ",\"") + std::to_string(id) + "\":\"" + std::to_string(value) + "\"";
        }
        m_json = "{\"quest_params\":{\"a\":{" + quests + "},\"rep\":false},\"quest_values\":{\"a\":{" +
                 values + "},\"rep\":false}}";
        Write("quests.cloud", File(m_json));
        auto store = std::make_unique<GameQuests>();
        store->m_onCompleted.Subscribe<GameQuestsTest, &GameQuestsTest::OnCompleted>(this);
        store->m_onFailed.Subscribe<GameQuestsTest, &GameQuestsTest::OnFailed>(this);
        store->SetActive(true);
        return store;
    }
    void OnCompleted(void*, const QuestArgs& args) {
        m_events += "completed " + std::to_string(int(args.id)) + ";";
    }
    void OnFailed(void*, const QuestArgs& args) {
        m_events += "failed " + std::to_string(int(args.id)) + ";";
    }

    std::string m_json;
    std::string m_events;
};

}  // namespace

TEST_F(GameQuestsTest, ANewPlayerGetsThreeQuestsOfDifferentGroups) {
    std::set<QuestID> seen;
    for (int i = 0; i < 500; ++i) {
        // Otherwise the new store would read the quests of the last round, and there would be
        // nothing to draw.
        std::filesystem::remove(m_path + "quests.cloud");
        GameQuests store;
        EXPECT_NE(store.Generate(0, 0, QuestID::NoKind), QuestID(-1));
        // With three quests active there is no free slot, which is reported as -1.
        EXPECT_EQ(store.Generate(0, 0, QuestID::NoKind), QuestID(-1));
        std::set<int> groups, slots;
        for (const auto& [id, quest] : store.GetQuests()) {
            const QuestTemplate& kind = store.GetTemplate(id);
            groups.insert(kind.group);
            slots.insert(quest.slot);
            seen.insert(id);
            EXPECT_GE(quest.threshold, 2);
            // Thresholds are multiples of the step, except that a smaller goal is raised to 2.
            // With a step of 5, a goal of 2 leaves the remainder 2, and any other goal has to
            // leave 0.
            EXPECT_EQ(quest.threshold % kind.step, quest.threshold == 2 ? 2 % kind.step : 0);
            EXPECT_EQ(quest.threshold2, -1);
        }
        EXPECT_EQ(groups.size(), 3u);
        EXPECT_EQ(slots, (std::set<int>{0, 1, 2}));
    }
    EXPECT_EQ(seen.size(), 30u) << "every kind comes up";
}

TEST_F(GameQuestsTest, ThresholdsGrowWithTheQuestLevel) {
    const struct {
        int kind, questLevel, least, most;
    } cases[] = {{0, 0, 1000, 2000}, {0, 2, 3000, 4000}, {1, 0, 100, 200}, {27, 0, 2, 2},
                 {29, 10, 2, 2},     {11, 0, 2, 2},      {11, 10, 11, 11}, {26, 0, 10, 20}};
    for (const auto& test : cases) {
        int draws = 0;
        // The threshold is drawn at random within limits, so one draw proves little. The loop runs
        // until the kind came up 20 times and would not end for a kind that cannot be drawn at
        // that level.
        while (draws < 20) {
            std::filesystem::remove(m_path + "quests.cloud");
            GameQuests store;
            store.Generate(test.questLevel, 0, QuestID::NoKind);
            const int threshold = store.GetThreshold(QuestID(test.kind));
            if (threshold == 0) continue;  // another kind was drawn
            ++draws;
            EXPECT_GE(threshold, test.least) << test.kind;
            EXPECT_LE(threshold, test.most) << test.kind;
        }
    }
}

TEST_F(GameQuestsTest, ProgressStopsAtTheGoalAndCountsOnlyInARun) {
    auto store = Load({{1, 160}, {6, 500}});
    store->SetActive(false);
    store->Set(QuestID::RunDistance, 50);
    EXPECT_EQ(store->Get(QuestID::RunDistance), 0);
    store->SetActive(true);
    store->Set(QuestID::Orcs, 5);
    EXPECT_EQ(store->Get(QuestID::Orcs), 0) << "not active";
    store->Set(QuestID::RunDistance, 50);
    EXPECT_EQ(m_events, "");
    // Goes past the goal of 160: the value stops there and the event comes once. After that
    // neither a higher value nor SetFailed() has an effect.
    store->Set(QuestID::RunDistance, 500);
    store->Set(QuestID::RunDistance, 600);
    store->SetFailed(QuestID::RunDistance);
    EXPECT_EQ(store->Get(QuestID::RunDistance), 160);
    EXPECT_TRUE(store->GetQuests().at(QuestID::RunDistance).completed);
    EXPECT_EQ(m_events, "completed 1;");
}

TEST_F(GameQuestsTest, AFailedQuestStartsAgainWithTheNextRun) {
    auto store = Load({{3, 30}, {6, 500}}, {{6, 70}});
    store->Set(QuestID::RunDistanceNoDamage, 10);
    store->SetFailed(QuestID::RunDistanceNoDamage);
    // Failing twice raises one event.
    store->SetFailed(QuestID::RunDistanceNoDamage);
    EXPECT_EQ(m_events, "failed 3;");
    EXPECT_TRUE(store->IsFailed(QuestID::RunDistanceNoDamage));
    // Would be enough for the goal of 30, but a failed quest takes no progress until
    // OnGameStart().
    store->Set(QuestID::RunDistanceNoDamage, 50);
    EXPECT_EQ(store->Get(QuestID::RunDistanceNoDamage), 10);

    store->OnGameStart();
    EXPECT_FALSE(store->IsFailed(QuestID::RunDistanceNoDamage));
    EXPECT_EQ(store->Get(QuestID::RunDistanceNoDamage), 0);
    EXPECT_EQ(store->Get(QuestID::Score), 70) << "counts over all runs";
    EXPECT_THROW(store->IsFailed(QuestID::Orcs), const char*);
}

TEST_F(GameQuestsTest, AQuestMetInARunThatWasGivenUpStartsAgain) {
    auto store = Load({{1, 160}, {12, 15}});
    store->Set(QuestID::RunDistance, 160);
    store->Set(QuestID::Orcs, 15);
    // Neither quest was handed in with Complete(), so the distance quest, which has to be met
    // within one run, is open again.
    store->OnGameStart();
    EXPECT_FALSE(store->GetQuests().at(QuestID::RunDistance).completed);
    EXPECT_TRUE(store->GetQuests().at(QuestID::Orcs).completed) << "counts over all runs";
}

TEST_F(GameQuestsTest, ANextQuestTakesTheSlotAndIsSaved) {
    auto store = Load({{0, 1500}, {7, 100}, {12, 15}}, {{7, 100}});
    for (int i = 0; i < 50; ++i) {
        // Each round replaces the second quest of the map, whatever kind it has become by then.
        const QuestID old = std::next(store->GetQuests().begin())->first;
        const int slot = store->GetQuests().at(old).slot;
        const Quest next = store->GetNext(old, 3, 900);
        EXPECT_NE(next.id, old);
        EXPECT_EQ(next.slot, slot);
        // The progress goes with the quest; kind 7 began with 100, which a later quest of that
        // kind must not inherit.
        EXPECT_EQ(store->Get(old), 0);
    }
    EXPECT_EQ(store->GetNext(QuestID::None, 0, 0).id, QuestID::None) << "three are active";
    EXPECT_EQ(GameQuests().GetQuests(), store->GetQuests()) << "a second start reads the same";
}

TEST_F(GameQuestsTest, TheFileKeepsItsForm) {
    auto store = Load({{0, 1500}, {12, 15}}, {{12, 3}});
    // The value is the one loaded, so the progress section stays unreported and only the "rep" of
    // the quest section turns true.
    store->Set(QuestID::Orcs, 3);
    store->Save();
    std::string expected = m_json;
    // The 5 is the length of "false"; the longer search text picks the flag right before the
    // second section.
    expected.replace(expected.find("false},\"quest_values"), 5, "true");
    EXPECT_EQ(ReadJson("quests.cloud"), expected);
}

TEST_F(GameQuestsTest, Rewards) {
    const struct {
        // The reward grows with the goal: kind 0 pays 1500 / 4 = 375 and kind 12 pays 15 * 30 =
        // 450. With a second threshold the result fits the whole-number mean, (10 + 21) / 2 = 15.
        int kind, threshold, threshold2, crystals;
    } cases[] = {
        {0, 1500, -1, 375}, {27, 2, -1, 450}, {29, 2, -1, 1800}, {12, 15, -1, 450}, {12, 10, 21, 450}};
    for (const auto& test : cases) {
        Quest quest;
        quest.id = QuestID(test.kind);
        quest.threshold = test.threshold;
        quest.threshold2 = test.threshold2;
        EXPECT_EQ(quest.RewardCoins(), test.crystals) << test.kind;
    }
    EXPECT_THROW(Quest().RewardCoins(), const char*);
}

TEST_F(GameQuestsTest, DamagedQuestsAreDroppedOrMended) {
    // Only the entry "12" survives, and its key counts for the kind, not the id 77 inside. Dropped
    // are, among others, number 13 with a goal of 0 and number 14, whose second threshold lies
    // below the first.
    Write("quests.cloud",
          File(R"({"quest_params":{"a":{"x":{"id":1,"th":5},"99":{"id":99},"-1":{},"12":{"id":77,
        "th":15,"th2":-1},"13":{"id":13,"th":0,"th2":-1},"14":{"id":14,"th":5,"th2":3}},"rep":false}})"));
    GameQuests store;
    ASSERT_EQ(store.GetQuests().size(), 1u);
    EXPECT_EQ(store.GetQuests().at(QuestID::Orcs).id, QuestID::Orcs);
    store.OnGameStart();
    // Negative levels must still fill the two free slots.
    store.Generate(-5, -5, QuestID::NoKind);
    EXPECT_EQ(store.GetQuests().size(), 3u);
}

}  // namespace game
