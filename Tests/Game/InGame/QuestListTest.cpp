/*
 * The list of quests in the menu is tested together with the store behind it: payment for
 * completed quests, skipping for crystals, and messages that outlast their quest. The fixture
 * fills the store before it creates the list, and counts how often the list reports that it has
 * finished. Crystals and quests change at once, while animations and the input lock need frames to
 * pass, so the order of checks and frame calls matters.
 */
#include <random>

#include "Game/Data/Inventory.h"
#include "Game/InGame/AchievementControl.h"
#include "Game/InGame/QuestList.h"
#include "Game/Menu/Popups/PopupWindow.h"
#include "Tests/Support/GameStage.h"

using namespace engine;

namespace game {

class QuestListTest : public GameStage {
protected:
    void SetUp() override {
        GameStage::SetUp();
        for (const char* image : {"buttons/btn_dialog_yes_off.png", "buttons/btn_dialog_no_off.png"}) {
            addFrame(image, 40, 40);
        }
        writeLayout("PanelButton.csb", {entry(1, Kind::Widget, "click", {}, {200, 200})});
        m_store->SetActive(true);
        m_store->Generate(0, 0, QuestID::NoKind);
        SetCrystals(0);
        m_list = QuestList::create();
        m_list->m_onResolutionComplete.Subscribe<QuestListTest, &QuestListTest::OnComplete>(this);
        m_list->setPosition({285, 250});
        m_gameScene->addChild(m_list);
    }
    void OnComplete(void*, const EventArgs&) { ++m_resolutions; }

    static void SetCrystals(int count) {
        Inventory* inventory = Inventory::GetInstance();
        // The inventory takes a difference: from 1499 to 1500 it adds 1, and a negative number
        // takes crystals away.
        inventory->AddProduct(EProducts::Crystals, count - inventory->GetProductCount(EProducts::Crystals));
    }
    static int GetCrystals() { return Inventory::GetInstance()->GetProductCount(EProducts::Crystals); }

    // A copy of the ids in the store's order, so that it can be compared after quests were
    // replaced.
    std::vector<QuestID> GetKinds() const {
        std::vector<QuestID> kinds;
        for (const auto& [id, quest] : m_store->GetQuests()) kinds.push_back(id);
        return kinds;
    }

    GameQuests* m_store = GameQuests::GetInstance();
    QuestList* m_list = nullptr;
    int m_resolutions = 0;
};

TEST_F(QuestListTest, CompletedQuestsArePaidOnceAndReplaced) {
    const std::vector<QuestID> before = GetKinds();
    ASSERT_EQ(before.size(), 3u);
    int reward = 0;
    for (const int i : {0, 2}) {
        // The reward is read while the quest is still in the store, because Show replaces it.
        reward += m_store->GetQuests().at(before[i]).RewardCoins();
        m_store->Complete(before[i]);
    }
    m_list->Showing(true);
    m_list->Show(true, false);
    EXPECT_TRUE(InputLocker::m_locked);
    // The crystals are there before any frame has run. The report comes only when the animation is
    // over and the input is free again.
    EXPECT_EQ(GetCrystals(), reward);
    EXPECT_EQ(m_resolutions, 0);
    frame(200);
    EXPECT_FALSE(InputLocker::m_locked);
    EXPECT_EQ(m_resolutions, 1);
    EXPECT_EQ(GetKinds().size(), 3u);
    EXPECT_EQ(m_list->getChildren().size(), 3u);

    m_list->Show(true, false);  // Nothing is left to pay.
    EXPECT_EQ(GetCrystals(), reward);
    // With nothing to pay, the report comes within Show itself, without a frame in between.
    EXPECT_EQ(m_resolutions, 2);
}

TEST_F(QuestListTest, SkippingCostsCrystals) {
    // A skip costs 1500. One crystal less gives a popup with a single button, and even the answer
    // Yes then changes nothing.
    const struct {
        int crystals, left;
        bool isReplaced;
        size_t buttons;  // No tick leads to a shop without crystals.
    } cases[] = {{1499, 1499, false, 1}, {1500, 0, true, 2}};
    for (const auto& c : cases) {
        SetCrystals(c.crystals);
        const std::vector<QuestID> before = GetKinds();
        m_list->SkipQuest(before[1]);
        frame(30);
        size_t buttons = 0;
        for (const Node* child : m_gameScene->GetPopup()->getChildren())
            if (dynamic_cast<const Menu*>(child)) buttons += child->getChildren().size();
        EXPECT_EQ(buttons, c.buttons);
        m_gameScene->GetPopup()->CloseWithResult(PopupResultEnum::Yes);
        frame(100);
        EXPECT_EQ(GetCrystals(), c.left);
        EXPECT_EQ(GetKinds() != before, c.isReplaced);
        EXPECT_FALSE(InputLocker::m_locked);
    }
}

// Fast taps, two fingers and the back key, on the list and on the questions that it asks.
TEST_F(QuestListTest, NoInputLocksTheListOrPaysTwice) {
    int skipped = 0;
    struct Counter {
        int* count;
        void OnSkipped(void*, const QuestArgs&) { ++*count; }
    } counter{&skipped};
    m_list->m_onQuestSkipped.Subscribe<Counter, &Counter::OnSkipped>(&counter);
    SetCrystals(1000000);
    // The seed is fixed, and the standard lays down the numbers of mt19937. With a plain remainder
    // instead of a distribution, a failure can be repeated anywhere.
    std::mt19937 random(1);
    const auto choose = [&](int count) { return static_cast<int>(random() % count); };
    // The list stands at y = 250, so the three skip buttons are tapped at 251, 211 and 171, and
    // the two answers at x = 259 and 311.
    for (int i = 0; i < 3000; ++i) {
        // The skip buttons, or the two buttons of a question.
        const Vec2 place =
            choose(2) ? Vec2(135, 250.0f - 15 + 16 - 40 * choose(3)) : Vec2(259 + 52 * choose(2), 130);
        const int finger = choose(2);
        m_director.getInputDispatcher().queueTouches(choose(4) ? Phase::Began : Phase::Moved,
                                                     {{finger, place}});
        // Half of the touches are not ended here, so a finger may begin again without having been
        // lifted.
        if (choose(2)) m_director.getInputDispatcher().queueTouches(Phase::Ended, {{finger, place}});
        m_director.getInputDispatcher().queueKey(KeyCode::Back, choose(40) != 0);
        // Frames run in about a third of the rounds, 0 to 19 at a time, so the input of several
        // rounds often meets in one frame.
        if (choose(3) == 0) frame(choose(20));
    }
    // Going back closes a question that may still be open, with time before it for running
    // animations.
    for (int i = 0; i < 3; ++i) {
        frame(200);
        m_gameScene->OnBackPressed();
    }
    frame(200);
    EXPECT_FALSE(InputLocker::m_locked);
    // Without this the test would also pass if the taps hit nothing.
    EXPECT_GT(skipped, 10);
    // Each reported skip must have cost 1500 exactly once.
    EXPECT_EQ(GetCrystals(), 1000000 - 1500 * skipped);
    EXPECT_EQ(m_list->getChildren().size(), 3u);
    EXPECT_EQ(m_gameScene->getChildren().size(), 2u);  // No popup was left behind.
}

// The end menu replaces quests while their messages still wait.
TEST_F(QuestListTest, AToastOutlivesItsQuest) {
    // The messages must be in the scene before the quest is completed, to hear of it.
    AchievementControl* toasts = AchievementControl::create();
    m_gameScene->addChild(toasts);
    const QuestID id = GetKinds()[0];
    m_store->Complete(id);
    m_list->Show(true, false);
    // The quest has left the store before a single frame has run, so the message has to appear
    // without it.
    ASSERT_FALSE(m_store->GetQuests().contains(id));
    frame(5);
    EXPECT_TRUE(toasts->isVisible());
    frame(200);
    EXPECT_FALSE(toasts->isVisible());
}

}  // namespace game
