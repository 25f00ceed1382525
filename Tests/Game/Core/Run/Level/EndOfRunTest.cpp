/*
 * Plays runs up to the hero's death and beyond, and checks which popup or menu follows, what a
 * revival costs and what survives into the next level. The fixture kills the hero, requests the
 * end and lets frames pass; the tests then answer the popup, press back or report a video through
 * the native entry point. Inventory, run data and the video flag are singletons that outlive a
 * test, so the fixture resets what would leak. The global allocation operators are replaced as
 * well, so that the last test can compare the bytes held.
 */
#include <malloc.h>

#include <atomic>
#include <cstdlib>
#include <new>

#include "Engine/Scene/Label.h"
#include "Game/Data/GameProgress.h"
#include "Game/Data/GameQuests.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Popups/MessageBox.h"
#include "Game/Menu/Popups/NotEnoughCoinsPopup.h"
#include "Game/Menu/Popups/RevivePopup.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Platform/Android/AdPlacements.h"
#include "LevelTest.h"

using namespace game;

// What the game itself holds. The graphics driver keeps as much as it likes, and does so in C.
static std::atomic<size_t> s_heldBytes;

// Counts what the allocator really set aside, not the size asked for, because delete sees just the
// pointer and must take off the same amount. For null the usable size is 0, so a failed allocation
// leaves the count alone.
void* operator new(size_t size, const std::nothrow_t&) noexcept {
    void* memory = std::malloc(size);
    s_heldBytes += malloc_usable_size(memory);
    return memory;
}
// Goes through the overload above, so each block is counted once.
void* operator new(size_t size) {
    if (void* memory = operator new(size, std::nothrow)) return memory;
    throw std::bad_alloc();
}
// The size has to be read before the block is freed. Null is harmless: it counts as 0, and free
// ignores it.
void operator delete(void* memory) noexcept {
    s_heldBytes -= malloc_usable_size(memory);
    std::free(memory);
}
void operator delete(void* memory, size_t) noexcept {
    operator delete(memory);
}

class EndOfRunTest : public LevelTest {
protected:
    void SetUp() override {
        LevelTest::SetUp();
        // Crystals left by an earlier test would let a hero pay who is meant to have none.
        Inventory::GetInstance()->ClearInventory();
    }
    void TearDown() override {
        // The flag would otherwise still offer videos in the tests that follow.
        NativeServices::getInstance().isVideoAvailable = false;
        LevelTest::TearDown();
    }

    // The hero is dead, and the run asks what comes next.
    void die() {
        GameData::GetInstance()->KillHero();
        getLevel()->RequestEnd();
        // Callers look at the popup right after this, so the wait belongs to the step.
        frame(40);
    }
    template <class T>
    bool asks() const {
        // The cast of a null popup gives null, so having no popup at all also reads as false.
        return dynamic_cast<T*>(getLevel()->GetPopup());
    }
    // A popup must be open, since the pointer is used at once. The frames afterwards let the
    // answer take effect before the caller checks it.
    void answer(PopupResultEnum result) {
        getLevel()->GetPopup()->CloseWithResult(result);
        frame(60);
    }
    // Stands in for the platform's report on a video. The arguments travel as text: the placement
    // as its number, the outcome as true or false.
    static void confirmVideo(AdPlacements placement, bool watched) {
        NativeServices::getInstance().CallEntryPoint(
            "AndroidAppodeal.ConfirmAd",
            {std::to_string(static_cast<int>(placement)), watched ? "true" : "false"});
    }
    static int getCrystals() { return Inventory::GetInstance()->GetProductCount(EProducts::Crystals); }
};

TEST_F(EndOfRunTest, TheRevivalIsRedOnlyForWhoCanPay) {
    // Joins the labels of all buttons whose lead plate is visible, so that equality with a single
    // label also proves that no second button is red.
    const auto getRedChoices = [this] {
        std::string texts;
        for (engine::Node* child : getLevel()->GetPopup()->getChildren()) {
            const auto* button = dynamic_cast<C_UXElement*>(child);
            const engine::Node* plate = button ? button->FindChild("lead") : nullptr;
            if (plate && plate->isVisible()) texts += button->GetLabel()->getText();
        }
        return texts;
    };
    startSurvival();
    die();
    ASSERT_TRUE(asks<RevivePopup>());
    EXPECT_EQ(getRedChoices(), "END GAME");
    Inventory::GetInstance()->AddProduct(EProducts::Crystals, 1000);
    // The popup is already open and has to notice the new balance by itself.
    frame(1);
    EXPECT_EQ(getRedChoices(), "1000 CRYSTALS");
}

TEST_F(EndOfRunTest, WhoCannotPayIsNotRevivedAndMayBuyCrystals) {
    startSurvival();
    frame(120);  // He runs.
    NativeServices::getInstance().isVideoAvailable = true;
    die();
    ASSERT_TRUE(asks<RevivePopup>());
    EXPECT_TRUE(m_controller.IsPaused());
    EXPECT_TRUE(isShown("WATCH AD"));
    // The inventory is empty, so this choice leads to the second question and not to a revival.
    answer(PopupResultEnum::Crystals);
    EXPECT_TRUE(GameData::GetInstance()->IsDead());
    ASSERT_TRUE(asks<NotEnoughCoinsPopup>());

    answer(PopupResultEnum::Ok);
    ASSERT_TRUE(isScene<ShopScene>());
    // The price is 1000, so this covers it with some to spare.
    Inventory::GetInstance()->AddProduct(EProducts::Crystals, 1500);
    pressBack();
    ASSERT_TRUE(waitForLevel());
    frame(40);
    ASSERT_TRUE(asks<RevivePopup>());
    EXPECT_FALSE(isShown("WATCH AD"));  // Offered once a run.
    // Read after the shop and just before paying, so that the difference below is the price alone.
    const int owned = getCrystals();    // With the rewards for what was done here.
    const float place = getHero()->getPositionX();
    answer(PopupResultEnum::Crystals);
    EXPECT_NEAR(getHero()->getPositionX(), place, 10) << "he waits for the count-down";
    EXPECT_FALSE(GameData::GetInstance()->IsDead());
    EXPECT_EQ(getCrystals(), owned - 1000);
    EXPECT_FALSE(m_controller.IsPaused());

    // Once a run.
    die();
    EXPECT_EQ(getLevel()->GetPopup(), nullptr);
    EXPECT_TRUE(getLevel()->IsEndMenuShown());
}

TEST_F(EndOfRunTest, EveryRefusalEndsTheRun) {
    // The lambdas return nothing, as ASSERT_TRUE demands. A failed one leaves just its own lambda,
    // and the loop below still goes on to its checks.
    const std::function<void()> refusals[] = {
        [this] { answer(PopupResultEnum::Cancel); },
        [this] { pressBack(); },
        // The question that comes after one cannot pay.
        [this] {
            answer(PopupResultEnum::Crystals);
            ASSERT_TRUE(asks<NotEnoughCoinsPopup>());
            answer(PopupResultEnum::No);
        },
        [this] {
            answer(PopupResultEnum::Crystals);
            ASSERT_TRUE(asks<NotEnoughCoinsPopup>());
            pressBack();
        },
    };
    for (const auto& refuse : refusals) {
        // The distance from the start of the array is the index of the refusal, which names the
        // failing case.
        SCOPED_TRACE(&refuse - refusals);
        GameData::GetInstance()->StartGame(false);
        startSurvival();
        die();
        ASSERT_TRUE(asks<RevivePopup>());
        refuse();
        EXPECT_TRUE(waitFor([] { return getLevel()->IsEndMenuShown(); }));
        frame(60);
        pressBack();
        EXPECT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
    }
}

TEST_F(EndOfRunTest, TheBackKeyRestsWhileAVideoIsAwaited) {
    startSurvival();
    die();
    // From here on the run waits for the revival video, with no popup open that back could close.
    answer(PopupResultEnum::Video);
    pressBack();
    EXPECT_FALSE(getLevel()->IsInGameMenuShown());
    // A different video reports first. It brings its message box but must not be taken for the
    // awaited one.
    confirmVideo(AdPlacements::CrystalsVideo, true);
    frame(40);
    EXPECT_TRUE(asks<MessageBox>());
    // Back closes the message box and goes no further: the pause menu stays shut.
    pressBack();
    EXPECT_EQ(getLevel()->GetPopup(), nullptr);
    EXPECT_FALSE(getLevel()->IsInGameMenuShown());
    // The awaited video was not watched to its end, so the run is over.
    confirmVideo(AdPlacements::ReviveVideo, false);
    frame(60);
    EXPECT_TRUE(getLevel()->IsEndMenuShown());
}

TEST_F(EndOfRunTest, FreeCrystalsDoNotCoverTheOffer) {
    startSurvival();
    die();
    const int owned = getCrystals();
    // The revival offer is still open this time. The 200 crystals are booked, but no message box
    // may take the offer's place.
    confirmVideo(AdPlacements::CrystalsVideo, true);
    frame(40);
    EXPECT_EQ(getCrystals(), owned + 200);
    ASSERT_TRUE(asks<RevivePopup>());
    pressBack();
    frame(20);
    EXPECT_TRUE(getLevel()->IsEndMenuShown());
}

TEST_F(EndOfRunTest, AVideoThatNobodyAwaitsChangesNothing) {
    startSurvival();
    // Neither outcome may use up the one revival or open a menu while the hero is alive.
    for (const bool watched : {true, false}) {
        confirmVideo(AdPlacements::ReviveVideo, watched);
        frame(5);
        EXPECT_TRUE(GameData::GetInstance()->IsResurrectionAvailable());
        EXPECT_FALSE(getLevel()->IsInGameMenuShown());
    }
}

TEST_F(EndOfRunTest, APauseBetweenDeathAndRevivalCostsNoStar) {
    constexpr int AsksForHealth = 2;
    LevelManager::GetInstance()->RunLevel(GameMode::Adventure, AsksForHealth, LoaderContinueRun);
    ASSERT_TRUE(waitForLevel());
    Inventory::GetInstance()->AddProduct(EProducts::Crystals, 1000);
    GameData::GetInstance()->KillHero();
    // The hero is already dead but the end is not yet requested, so the first press opens the
    // pause menu and the second closes it.
    pressBack();
    ASSERT_TRUE(getLevel()->IsInGameMenuShown());
    pressBack();
    die();
    answer(PopupResultEnum::Crystals);
    LevelManager::GetInstance()->ResolveEndOfLevel();
    // Every quest of the run must still count as met, the one for health included, although the
    // hero died, paused and was revived.
    EXPECT_TRUE(GameData::GetInstance()->GetLevelProgress().runQuestsMet.all());
    frame(60);
}

TEST_F(EndOfRunTest, AWorseTimeLeavesTheBestOne) {
    LevelManager::GetInstance()->RunLevel(GameMode::Adventure, 0, LoaderContinueRun);
    ASSERT_TRUE(waitForLevel());
    GameProgress::GetInstance()->SaveLevel(0, {.state = LevelState::Completed, .time = 50});
    // The saved best is 50. A run of 70 leaves it at 50, and a run of 30 replaces it with 30.
    for (const auto& [time, best] : {std::pair(70.0f, 50.0f), std::pair(30.0f, 30.0f)}) {
        GameData::GetInstance()->GetLevelProgress().time = time;
        LevelProgress result;
        GameData::GetInstance()->GetFinalLevelProgress(result);
        EXPECT_NEAR(result.time, best, 0.1f);
    }
}

TEST_F(EndOfRunTest, AnEndWaitsUntilThePauseMenuIsClosed) {
    startSurvival();
    pressBack();
    ASSERT_TRUE(getLevel()->IsInGameMenuShown());
    // The end is requested while the menu is open. It must be kept and not dropped, since the
    // offer has to appear once the menu closes.
    die();
    EXPECT_EQ(getLevel()->GetPopup(), nullptr);
    pressBack();
    frame(40);
    EXPECT_TRUE(asks<RevivePopup>());
}

TEST_F(EndOfRunTest, SurvivalGoesOnInTheNextEnvironment) {
    using enum EnvironmentIndex;
    // The loop starts at index 1, so the first entry is just the starting point. The last one
    // shows that the cycle closes: after Swamp comes City again.
    const EnvironmentIndex next[] = {City, Forest, Cave, Swamp, City};
    GameQuests& quests = *GameQuests::GetInstance();
    // The loop below reads the score quest, so quests are moved on until it is among the active
    // ones.
    while (!quests.GetQuests().contains(QuestID::Score))
        quests.GetNext(quests.GetQuests().begin()->first, 0, 0);
    startSurvival();
    GameData& run = *GameData::GetInstance();
    // Gives the run something to lose, or keeping the crystals would prove nothing.
    run.CollectCrystals(7, false, true, true);
    for (int i = 1; i < 5; ++i) {
        ASSERT_TRUE(fly(10 * float(i), [&] { return run.GetDistance() > 5; }));
        const float total = run.GetTotalDistance();
        // With the hero hurt, a level that wrongly started him with full health would be noticed.
        run.TakeDamage(10);
        const int health = run.GetHealth(), crystals = run.GetCrystals();
        const float scored = quests.Get(QuestID::Score);
        LevelManager::GetInstance()->ResolveEndOfLevel();
        ASSERT_TRUE(waitForLevel());
        EXPECT_EQ(getLevel()->GetEnvironment(), next[i]);
        EXPECT_EQ(run.GetHealth(), health);
        EXPECT_GE(run.GetCrystals(), crystals);
        EXPECT_NEAR(run.GetTotalDistance(), total, 3);
        EXPECT_GE(quests.Get(QuestID::Score), scored) << "the quest for the score of all runs";
    }
}

TEST_F(EndOfRunTest, AnAdventureLevelEndsWithItsMenu) {
    LevelManager::GetInstance()->RunLevel(GameMode::Adventure, 0, LoaderContinueRun);
    ASSERT_TRUE(waitForLevel());
    // Survival loads a further level at this call, while an adventure level shows its end menu
    // without waiting a frame.
    LevelManager::GetInstance()->ResolveEndOfLevel();
    EXPECT_TRUE(getLevel()->IsEndMenuShown());
    frame(60);
}

// After a hundred runs the process may hold 2 MB more than after the first ten.
TEST_F(EndOfRunTest, RunsLeaveNothingBehind) {
    size_t before = 0;
    for (int run = 1; run <= 20; ++run) {
        // Seeds and environments repeat every four runs. Runs 8 and 20 are both multiples of four,
        // so the two readings follow the same kind of run.
        RandomNumbers::Seed(unsigned(run % 4));
        GameData::GetInstance()->StartGame(false);
        startSurvival(EnvironmentIndex(1 + run % 4));
        frame(10);
        LevelManager::GetInstance()->ShowMenu(0);
        ASSERT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
        frame();
        // Two full rounds come first, so that whatever is loaded once and kept is already counted.
        // The 12 runs after this may add 20,000 bytes each, 240,000 in all.
        if (run == 8) before = s_heldBytes;
    }
    EXPECT_LT(s_heldBytes, before + 12 * 20'000);
}
