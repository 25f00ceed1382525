/*
 * Opens the pages of records inside the shop scene of a started game and reads them by the texts
 * on show. host() puts a page into the scene, slay() feeds a finished run into the profile, and
 * beside() goes from a known text to its neighbours in the same element. Profile, achievements and
 * reporting are singletons, so SetUp() resets them and TearDown() takes the page and the
 * leaderboards out again.
 */
#include "Engine/Scene/ProgressTimer.h"
#include "Engine/Ui/ListView.h"
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/GameData.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameAchievements.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/Items/LabelSprite.h"
#include "Game/Menu/Items/ScrollingList.h"
#include "Game/Menu/MenuScene.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Menu/Social/CharacterMenu.h"
#include "Game/Menu/Social/SocialMenu.h"
#include "Game/Menu/Social/StatsContent.h"
#include "Game/Platform/Android/ILeaderboards.h"
#include "Game/Platform/Android/ReportingController.h"
#include "Tests/Support/RunningGame.h"

using namespace engine;

namespace game {

// The shop scene of a new player, as the host of one page of records.
class RecordsTest : public RunningGame {
protected:
    // Keeps the callbacks instead of answering, so that a test picks the moment and the kind of
    // answer. While held, they also keep the requesting page alive.
    struct Leaderboards : ILeaderboards {
        void ReportScore(const std::string&, int, bool) override {}
        void ShowLeaderboards() override {}
        void FeedLeaderboards(ScoresCallback onScores, FailureCallback onFailure) override {
            answer = std::move(onScores);
            fail = std::move(onFailure);
        }
        ScoresCallback answer;
        FailureCallback fail;
    };

    void SetUp() override {
        RunningGame::SetUp();
        ASSERT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
        CharacterData::GetInstance()->Reset();
        GameAchievements::GetInstance()->ResetAchievements();
        ReportingController::GetInstance()->Init(nullptr, &m_leaderboards);
        m_director.pushScene(ShopScene::m_instance);
        frame(2);
    }

    void TearDown() override {
        // m_leaderboards dies with the fixture, so the controller has to let go of the pointer
        // first.
        ReportingController::GetInstance()->Init(nullptr, nullptr);
        // A test that removes its page itself has to clear m_page, or this would touch a node that
        // may be gone.
        if (m_page) m_page->removeFromParent();
        m_director.popScene();
        frame(2);
    }

    template <class Page>
    Page* host() {
        // The page is selected before it enters the scene, so its contents are set up by the first
        // frame.
        Page* page = Page::create();
        m_page = page;
        page->OnPageSelected(MenuPageContext::Title, false);
        getScene()->addChild(page, 10);
        frame(2);
        return page;
    }

    // A run with 12 orcs, 3 of their chieftains and two Minotauri.
    static void slay() {
        GameData* run = GameData::GetInstance();
        run->StartGame(false);
        // The first three are the chieftains. They count as orcs too, so the pages show 15.
        for (int i = 0; i < 15; ++i) run->OnEnemyKilled(EnemyType::Orc, 1, i < 3);
        for (int i = 0; i < 2; ++i) run->OnBossKilled(BossType::Minotaurus, 1);
        CharacterData::GetInstance()->EndGame();
    }

    Vec2 placeOf(const std::string& text) const { return find(text)->getParent()->convertToWorldSpace({}); }
    // Climbs from the label to the nearest C_UXElement around it and gives null when there is
    // none. beside() does not check for that, so its text has to stand in an element.
    C_UXElement* elementOf(const std::string& text) const {
        Node* node = find(text);
        while (node && !dynamic_cast<C_UXElement*>(node)) node = node->getParent();
        return static_cast<C_UXElement*>(node);
    }
    // What an element that shows a text has in another of its places.
    std::string beside(const std::string& text, const std::string& place) const {
        // The label bears the same name as the place that holds it. A place without such a label
        // reads as empty.
        const auto* label = elementOf(text)->FindChild(place)->getChildByName<Label>(place);
        return label ? label->getText() : "";
    }

    Leaderboards m_leaderboards;
    Node* m_page = nullptr;
};

// --- The hero's page ---

TEST_F(RecordsTest, TheHeroPageReadsTheProfileWheneverItIsSelected) {
    CharacterMenu* page = host<CharacterMenu>();
    EXPECT_TRUE(ShopScene::m_instance->GetCharacter()->isVisible());
    EXPECT_EQ(beside("CHARACTER INFO", "health_value"), "400");
    EXPECT_EQ(beside("CHARACTER INFO", "distance_max"), "0 m");
    EXPECT_FALSE(isShown("ORC"));

    slay();
    page->OnPageSelected(MenuPageContext::Title, false);
    EXPECT_NE(beside("CHARACTER INFO", "exp_value"), "0");
    tap("KILLS");
    EXPECT_FALSE(isShown("CHARACTER INFO"));
    EXPECT_EQ(beside("ORC", "desc"), "15");
    EXPECT_EQ(beside("OGRE", "desc"), "0");
    EXPECT_EQ(beside("MINOTAURUS", "desc"), "2");
}

TEST_F(RecordsTest, KillsStandInTwoColumnsThatScroll) {
    host<CharacterMenu>();
    tap("KILLS");
    const Vec2 first = placeOf("ORC");
    EXPECT_TRUE(Rect(160, 260, 160, 60).containsPoint(first));
    // CURRUSOR belongs 150 to the right of ORC and six rows of 60 further down.
    EXPECT_LT((placeOf("CURRUSOR") - first - Vec2(150, -6 * 60)).length(), 0.1f);

    touch(InputDispatcher::Phase::Began, {300, 100});
    // Five moves of 20 with a frame before each, 100 in all. The list has to follow by more than
    // 70, and selecting the page again must put it back exactly.
    for (int y = 120; y <= 200; y += 20) {
        frame();
        touch(InputDispatcher::Phase::Moved, Vec2(300, y));
    }
    touch(InputDispatcher::Phase::Ended, {300, 200});
    frame(60);
    EXPECT_GT(placeOf("ORC").y, first.y + 70);
    static_cast<CharacterMenu*>(m_page)->OnPageSelected(MenuPageContext::Title, false);
    EXPECT_EQ(placeOf("ORC"), first);
}

TEST_F(RecordsTest, TheBackButtonAsksTheHostToClose) {
    struct Host {
        void onClose(void* page, const EventArgs&) { closed = page; }
        void* closed = nullptr;
    } owner;
    CharacterMenu* page = host<CharacterMenu>();
    page->m_onClose.Subscribe<Host, &Host::onClose>(&owner);
    tap("BACK");
    EXPECT_EQ(owner.closed, page);
}

// --- Trophies and scores ---

TEST_F(RecordsTest, ATrophyShowsItsProgress) {
    SocialMenu* page = host<SocialMenu>();
    GameAchievements* achievements = GameAchievements::GetInstance();
    // 125 of 250 m makes a bar of 50. 900 is past the goal of 500, so the bar is hidden at 0 and
    // the back is shown instead. 50.9 of 100 loses its fraction and gives 50 in text and bar
    // alike.
    const struct {
        int id;
        float progress;
        const char *goal, *percentage;
        float bar;  // Negative: complete.
    } cases[] = {
        {0, 125, "RUN 250 m", "", 50},
        {6, 900, "SCORE 500", "", -1},
        {13, 50.9f, "KILL 100 ORCS", "50%", 50},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.id);
        const std::string title = achievements->GetAchievementName(AchievementId(c.id));
        const Node* progress = elementOf(title)->FindChild("progress");
        // Taken once per case: selecting the page has to refill this bar, not replace it.
        const ProgressTimer* bar = static_cast<ProgressBar*>(progress->getChildren().back())->m_timer;
        achievements->Set(AchievementId(c.id), c.progress);
        // With true the bar is still at 0 right after the selection; with false, further down, it
        // has its final value at once.
        page->OnPageSelected(MenuPageContext::Title, true);
        EXPECT_EQ(bar->getPercentage(), 0);

        page->OnPageSelected(MenuPageContext::Title, false);
        EXPECT_EQ(beside(title, "desc"), c.goal);
        EXPECT_EQ(beside(title, "percentage"), c.percentage);
        EXPECT_EQ(elementOf(title)->FindChild("back")->isVisible(), c.bar < 0);
        EXPECT_EQ(progress->isVisible(), c.bar >= 0);
        EXPECT_EQ(bar->getPercentage(), std::max(c.bar, 0.0f));
    }
}

TEST_F(RecordsTest, EveryTrophyAndFoeHasItsPicture) {
    const TextureManager& textures = TextureManager::m_textureManager;
    for (const Achievement* achievement : GameAchievements::GetInstance()->GetAchivements()) {
        const std::string icon = SocialMenu::GetAchievementIcon(*achievement);
        // Trophy icons come without the extension, the icons of the kill records with it.
        EXPECT_TRUE(textures.IsFrameExist(icon + ".png")) << int(achievement->id) << ' ' << icon;
    }
    for (const auto& records : {GetEnemyRecords(), GetBossRecords()}) {
        for (const KillRecord& record : records)
            EXPECT_TRUE(textures.IsFrameExist(record.icon)) << record.icon;
    }
}

TEST_F(RecordsTest, ScoresComeWhenThePlatformAnswers) {
    SocialMenu* page = host<SocialMenu>();
    // The request goes out while another category is open, so the waiting text stays hidden until
    // the leaderboards are chosen.
    page->SetupLeaderboards();
    EXPECT_FALSE(isShown("UPDATING LEADERBOARDS..."));
    page->SelectCategory(ESocialCategoryType::Leaderboards);
    EXPECT_TRUE(isShown("UPDATING LEADERBOARDS..."));
    m_leaderboards.answer({{"ann", 1, 420}, {"bo", 2, 77}});
    EXPECT_FALSE(isShown("UPDATING LEADERBOARDS..."));
    EXPECT_EQ(beside("bo", "position"), "2.");
    EXPECT_EQ(beside("bo", "score"), "77");

    page->SetupLeaderboards();
    EXPECT_FALSE(isShown("bo"));
    m_leaderboards.answer({});
    EXPECT_TRUE(isShown("NO SCORES AVAILABLE YET."));
    page->SetupLeaderboards();
    m_leaderboards.fail("OFFLINE");
    EXPECT_TRUE(isShown("OFFLINE"));

    // With no leaderboards there is nobody to answer, so the page has to say at once that there
    // are no scores.
    ReportingController::GetInstance()->Init(nullptr, nullptr);
    page->SetupLeaderboards();
    EXPECT_TRUE(isShown("NO SCORES AVAILABLE YET."));
}

TEST_F(RecordsTest, AnAnswerMayComeAfterThePageHasGone) {
    host<SocialMenu>()->SetupLeaderboards();
    // A label from inside the page shows whether the page still lives: it keeps its parent as long
    // as the page's tree stands.
    const RefPtr<Node> inside = find("TROPHIES");
    std::exchange(m_page, nullptr)->removeFromParent();
    frame(2);
    // Though out of the scene, the page is held by the callbacks of the pending request, so the
    // late answer still reaches a living page.
    ASSERT_TRUE(inside->getParent());
    m_leaderboards.answer({{"ann", 1, 420}});
    // Drops both callbacks and with them the last hold on the page, whose end leaves the label
    // without a parent.
    m_leaderboards = {};
    frame(2);
    EXPECT_FALSE(inside->getParent());
}

// --- The panel of statistics ---

TEST_F(RecordsTest, TheStatisticsListTheWholeProfile) {
    auto* list = make<ScrollingList>(true);
    getScene()->addChild(m_page = list);
    StatsContent stats(list);
    const auto valueOf = [this](const std::string& name) {
        return static_cast<LabelSprite*>(find(name)->getParent())->GetValueLabel()->getText();
    };
    EXPECT_EQ(list->GetItems().size(), 36u);
    EXPECT_EQ(valueOf("LEVEL"), "1");
    EXPECT_EQ(valueOf("TOTAL DISTANCE"), "0 m");
    slay();
    // The panel does not follow the profile by itself; the old count stands until Update().
    EXPECT_EQ(valueOf("ORC"), "0");
    stats.Update();
    EXPECT_EQ(valueOf("ORC"), "15");
    EXPECT_EQ(valueOf("MINOTAURUS"), "2");
}

}  // namespace game
