/*
 * Walks a new player through title, options, shop and popups of the running game and checks what
 * is shown and stored. The tests act mostly by visible texts and the back key, let frames pass,
 * and read the singletons for inventory, character and settings. SetUp() waits for the title and
 * resets those singletons; TearDown() makes sure that the title is on show again, since the next
 * test starts there. openShop() is a second way into the shop, which lets a test choose the
 * context; its caller has to pop the scene.
 */
#include <algorithm>

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Data/CharacterData.h"
#include "Game/Data/GameSettings.h"
#include "Game/Data/Inventory.h"
#include "Game/Menu/Adventure/AdventureScene.h"
#include "Game/Menu/Items/C_UXElement.h"
#include "Game/Menu/MenuScene.h"
#include "Game/Menu/Popups/NotEnoughCoinsPopup.h"
#include "Game/Menu/Shop/ShopScene.h"
#include "Game/Texts/TextDb.h"
#include "Tests/Support/RunningGame.h"
#include "Tools/Harness/NativeServices.h"

using namespace engine;

namespace game {

using Phase = InputDispatcher::Phase;

// A new player in the title menu.
class MenusTest : public RunningGame {
protected:
    void SetUp() override {
        RunningGame::SetUp();
        ASSERT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
        frame();
        // What an earlier test bought, wore or switched must not reach the next one: the expected
        // crystals, health and options all count from these start values.
        Inventory::GetInstance()->ClearInventory();
        CharacterData::GetInstance()->Reset();
        GameSettings::GetInstance()->SetButtonControl(false);
        GameSettings::GetInstance()->SetMusicEnabled(true);
    }

    // The tests below go back by the back key; this is for those that fail on the way.
    void TearDown() override {
        // Stops as soon as the title shows, as one more back there would open the question about
        // quitting. The limit of five makes a stuck screen end in a failure, not in an endless
        // loop.
        for (int i = 0; i < 5 && !isScene<MenuScene>(); ++i) pressBack();
        ASSERT_TRUE(isScene<MenuScene>());
    }

    static void give(EProducts product, int count) { Inventory::GetInstance()->AddProduct(product, count); }
    static int count(EProducts product) { return Inventory::GetInstance()->GetProductCount(product); }
    static FTCCharacter* hero() { return ShopScene::m_instance->GetCharacter(); }
    static std::string getPicture(const FTCCharacter* figure, const char* part) {
        return figure->GetChildByName(part)->GetFrameName();
    }
    // Searches depth first and passes over figures without a hero_head part; null if there is no
    // hero at or below node.
    static const FTCCharacter* findHero(const Node* node) {
        const auto* figure = dynamic_cast<const FTCCharacter*>(node);
        if (figure && figure->GetChildByName("hero_head")) return figure;
        for (const Node* child : node->getChildren())
            if (const FTCCharacter* found = findHero(child)) return found;
        return nullptr;
    }

    // The shop as a run opens it, over the title.
    void openShop(MenuPageContext context) {
        ShopScene::m_instance->Setup(context, EnvironmentIndex::City, -1);
        m_director.pushScene(ShopScene::m_instance);
        ShopScene::m_instance->ShowMenu(MenuType::Shop);
        // pushScene() only asks for the change; the frames carry it out.
        frame(2);
    }
};

// --- Ways through the menus ---

TEST_F(MenusTest, TheBackKeyAlwaysLeadsOneStepBack) {
    tap("SHOP");
    EXPECT_TRUE(isScene<ShopScene>());
    tap("INVENTORY");
    EXPECT_TRUE(isShown("HELMETS"));
    pressBack();
    EXPECT_TRUE(isShown("CRYSTALS"));
    pressBack();
    ASSERT_TRUE(isScene<MenuScene>());
    tap("OPTIONS");
    tap("ABOUT");
    EXPECT_TRUE(isShown("PRIVACY POLICY"));
    pressBack();
    EXPECT_TRUE(isShown("BUTTON CONTROL"));
    pressBack();
    ASSERT_TRUE(isScene<MenuScene>());
    // On the title, back opens the question, and a second back closes it rather than quitting.
    pressBack();
    EXPECT_TRUE(isShown("ARE YOU SURE YOU WANT TO QUIT THE GAME?"));
    pressBack();
    EXPECT_FALSE(isShown("ARE YOU SURE YOU WANT TO QUIT THE GAME?"));
    tap("SHOP");  // The page works again.
    EXPECT_TRUE(isScene<ShopScene>());
}

TEST_F(MenusTest, AllMenusCanBeBuiltAnewFromTheShop) {
    tap("SHOP");
    // Called while the shop is the running scene. The reload has to lead to the title by itself,
    // and the second tap on SHOP shows that the new menus work.
    MenuScene::CompleteReload();
    ASSERT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
    frame();
    tap("SHOP");
    EXPECT_TRUE(isShown("INVENTORY"));
}

TEST_F(MenusTest, TwoFingersStartOneThing) {
    const struct {
        const char *first, *second;
    } pairs[] = {{"SURVIVAL", "ADVENTURE"}, {"ADVENTURE", "SHOP"}, {"SHOP", "SURVIVAL"}};
    for (const auto& pair : pairs) {
        SCOPED_TRACE(pair.first);
        // Points are needed here, since both fingers must be down at once, each on its own button.
        const Vec2 first = find(pair.first)->convertToWorldSpace({});
        const Vec2 second = find(pair.second)->convertToWorldSpace({});
        touch(Phase::Began, first, 0);
        touch(Phase::Began, second, 1);
        frame();
        touch(Phase::Ended, first, 0);
        touch(Phase::Ended, second, 1);
        frame();
        // Read before the 40 frames, so that a second start by the other finger would show as
        // another level below.
        const LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
        frame(40);
        // Through std::string, as == on two const char* would compare addresses.
        if (pair.first == std::string("SHOP")) {
            EXPECT_EQ(level, nullptr);
            EXPECT_TRUE(isScene<ShopScene>());
            pressBack();
        } else if (pair.first == std::string("ADVENTURE")) {
            EXPECT_EQ(level, nullptr);
            ASSERT_TRUE(waitFor([this] { return isScene<AdventureScene>(); }));
            // One scene: Adventure has replaced the title instead of being pushed over it.
            EXPECT_EQ(m_director.getSceneCount(), 1);
            pressBack();
            ASSERT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
        } else {
            ASSERT_TRUE(level);
            // The shop may come up first; either way the level must still be the one that was
            // started at the release.
            ASSERT_TRUE(waitFor([&] { return getScene() == level || isScene<ShopScene>(); }));
            EXPECT_EQ(LevelManager::GetInstance()->GetCurrentLevel(), level);
            LevelManager::GetInstance()->ShowMenu(0);
            ASSERT_TRUE(waitFor([this] { return isScene<MenuScene>(); }));
        }
    }
}

TEST_F(MenusTest, WhereTheShopIsOpenedFromDecidesOnItsButtons) {
    const struct {
        MenuPageContext context;
        bool plays, offersBoosts;
    } cases[] = {
        {MenuPageContext::Title, false, false},
        {MenuPageContext::BeforeAdventure, true, true},
        {MenuPageContext::BeforeSurvival, true, false},
        {MenuPageContext::NeedCrystals, false, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(static_cast<int>(c.context));
        openShop(c.context);
        EXPECT_TRUE(isShown("BACK"));
        EXPECT_EQ(isShown("PLAY"), c.plays);
        tap("UPGRADES");
        EXPECT_TRUE(isShown("BACK"));
        // The second case leaves the page on its boosts tab. The two cases after it have to hide
        // that tab although it was the last one used.
        EXPECT_EQ(isShown("BOOSTS"), c.offersBoosts) << "as a tab or on a card";
        if (c.offersBoosts) tap("BOOSTS");  // The page remembers its tab.
        m_director.popScene();
        frame(2);
    }
}

TEST_F(MenusTest, TheDoorToCrystalsIsDimWhileThereIsNoVideo) {
    openShop(MenuPageContext::Title);
    const Node* door = C_UXElement::FindChild(getScene(), "doorCrystals");
    ASSERT_TRUE(door);
    // Both changes are tried on an open page: the door has to follow the video without the page
    // being shown again.
    for (const bool hasVideo : {false, true, false}) {
        NativeServices::getInstance().isVideoAvailable = hasVideo;
        frame(2);
        EXPECT_EQ(door->getOpacity() > 128, hasVideo);
    }
}

TEST_F(MenusTest, TheFirstPictureOfAShopPageOffersAVideoOnlyWhereThereIsOne) {
    openShop(MenuPageContext::Title);
    for (const MenuType page : {MenuType::Outfit, MenuType::Upgrades, MenuType::Shop}) {
        for (const bool hasVideo : {false, true, false}) {
            NativeServices::getInstance().isVideoAvailable = hasVideo;
            // The offer is decided when a page is shown, hence a new ShowMenu() for each state,
            // even of the same page.
            ShopScene::m_instance->ShowMenu(page);
            EXPECT_EQ(isShown("Video ad\nGet 100 crystals!"), hasVideo);
        }
    }
}

// Two videos end one after the other: the second finds the message of the first, and is told after it.
TEST_F(MenusTest, EveryShopPageShowsFreeCrystalsAtOnce) {
    tap("SHOP");
    // Read once and raised by 200 with each video, so the total runs on over the three pages: six
    // videos add 1200.
    int crystals = count(EProducts::Crystals);
    for (const char* page : {"", "INVENTORY", "UPGRADES"}) {
        SCOPED_TRACE(page);
        if (*page) tap(page);
        for (int video = 0; video < 2; ++video) {
            NativeServices::getInstance().CallEntryPoint("AndroidAppodeal.ConfirmAd", {"6", "true"});
            frame(40);
            EXPECT_TRUE(isShown(std::to_string(crystals += 200)));
        }
        // The messages wait in line: closing the first brings up the second, and after that none
        // is left.
        for (int video = 0; video < 2; ++video) {
            EXPECT_TRUE(isShown("YOU GOT FREE 200  CRYSTALS!"));
            pressBack();
            frame(40);
        }
        EXPECT_FALSE(isShown("YOU GOT FREE 200  CRYSTALS!"));
        if (*page) pressBack();
    }
}

TEST_F(MenusTest, TheShopTellsWhetherItWasLeftByItsBackButton) {
    struct Owner {
        void onClose(void*, const EventArgs&) { closed = true; }
        bool closed = false;
    };
    // A copy of the handlers that the shop has outside this test. Setting it back drops the
    // subscription of owner, which lives for one round only and must not be called after its end.
    const auto title = ShopScene::m_instance->m_onClose;
    for (const char* button : {"PLAY", "BACK"}) {
        Owner owner;
        openShop(MenuPageContext::BeforeSurvival);
        ShopScene::m_instance->m_onClose.Subscribe<Owner, &Owner::onClose>(&owner);
        tap(button);
        EXPECT_TRUE(owner.closed);
        EXPECT_EQ(ShopScene::m_instance->IsBackButtonClicked(), button == std::string("BACK"));
        ShopScene::m_instance->m_onClose = title;
        m_director.popScene();
        frame(2);
    }
}

// By what the use before was for.
TEST_F(MenusTest, TheShopChoosesItsEnvironment) {
    ShopScene* shop = ShopScene::m_instance;
    CharacterData::GetInstance()->SetLastSurvivalEnv(EnvironmentIndex::Swamp);
    // With Last, Setup() chooses by the use before it, so the order of these calls is the test.
    // After the use for Adventure, the next one for the title keeps Adventure's surroundings; the
    // one after that returns to the last Survival environment.
    shop->Setup(MenuPageContext::Title, EnvironmentIndex::Last, -1);
    const BackgroundType swamp = shop->GetBackgroundType();
    shop->Setup(MenuPageContext::BeforeAdventure, EnvironmentIndex::Forest, 0);
    const BackgroundType forest = shop->GetBackgroundType();
    EXPECT_NE(swamp, forest);
    shop->Setup(MenuPageContext::Title, EnvironmentIndex::Last, -1);  // That of Adventure level 0.
    EXPECT_NE(shop->GetBackgroundType(), swamp);
    shop->Setup(MenuPageContext::Title, EnvironmentIndex::Last, -1);
    EXPECT_EQ(shop->GetBackgroundType(), swamp);
    // Leaves a known choice behind, as later tests open the same shop.
    CharacterData::GetInstance()->SetLastSurvivalEnv(EnvironmentIndex::City);
    shop->Setup(MenuPageContext::Title, EnvironmentIndex::Last, -1);
}

// --- Options ---

TEST_F(MenusTest, OptionsAreStoredAtOnceAndShownAgain) {
    const GameSettings& settings = *GameSettings::GetInstance();
    tap("OPTIONS");
    EXPECT_FALSE(settings.IsOn(GameSettings::ButtonControl));
    tap("BUTTON CONTROL");
    EXPECT_TRUE(settings.IsOn(GameSettings::ButtonControl));
    // Toggle and slider are hit by offsets from the row that holds the label MUSIC, so a change of
    // that row's arrangement has to be followed here.
    const Vec2 music = find("MUSIC")->getParent()->convertToWorldSpace({});
    const Vec2 toggle = music + Vec2(135, 12), slider = music + Vec2(255, 12);
    tap(toggle);
    EXPECT_FALSE(settings.IsOn(GameSettings::MusicEnabled));
    tap(toggle);
    EXPECT_TRUE(settings.IsOn(GameSettings::MusicEnabled));
    tap(slider);
    const float volume = settings.GetMusicVolume();
    // The tap lands somewhere in the middle of the slider; the exact volume only matters for the
    // comparison after reopening.
    EXPECT_GT(volume, 0.2f);
    EXPECT_LT(volume, 0.8f);
    pressBack();
    tap("OPTIONS");
    EXPECT_EQ(settings.GetMusicVolume(), volume);
    tap("BUTTON CONTROL");  // It came back switched on.
    EXPECT_FALSE(settings.IsOn(GameSettings::ButtonControl));
}

// --- Upgrades ---

TEST_F(MenusTest, AnUpgradeIsBoughtWhenLevelAndCrystalsSuffice) {
    tap("SHOP");
    tap("UPGRADES");
    tap("CHARACTER");
    EXPECT_EQ(CharacterData::GetInstance()->GetHealth(), 400);
    tap("BUY");  // Health is the first card.
    EXPECT_EQ(count(EProducts::HealthUpgrade), 1);
    // The upgrade takes the last crystal, which the refused purchase below depends on.
    EXPECT_EQ(count(EProducts::Crystals), 0);
    EXPECT_EQ(CharacterData::GetInstance()->GetHealth(), 480);
    EXPECT_TRUE(isShown("480"));           // Among the hero's values
    EXPECT_TRUE(isShown("MIN LEVEL: 3"));  // and on the card, for the next level.

    // The health card now names a level in place of its button, so the first BUY left is on the
    // next card.
    tap("BUY");  // Damage, without a crystal.
    EXPECT_EQ(count(EProducts::DamageUpgrade), 0);
    EXPECT_TRUE(isShown("NOT ENOUGH CRYSTALS."));
    pressBack();
}

TEST_F(MenusTest, AFullUpgradeIsNotForSale) {
    // Five of each is the top step. With all three full, no card of the tab may show a button, a
    // price or a gain.
    give(EProducts::HealthUpgrade, 5);
    give(EProducts::DamageUpgrade, 5);
    give(EProducts::AgilityUpgrade, 5);
    tap("SHOP");
    tap("UPGRADES");
    tap("CHARACTER");
    EXPECT_FALSE(isShown("BUY"));
    EXPECT_FALSE(isShown("20000"));
    EXPECT_FALSE(isShown("+80"));
}

// --- Outfit ---

TEST_F(MenusTest, ATappedPieceIsTriedOnAndTakenOffAgain) {
    const CharacterData& data = *CharacterData::GetInstance();
    tap("SHOP");
    tap("INVENTORY");
    tap("HELMETS");
    ASSERT_EQ(data.GetTryOutfitProductID(), EProducts::None);
    tap("PIGTAILED CAP");
    EXPECT_EQ(data.GetTryOutfitProductID(), EProducts(131));
    tap("SPIKED SALLET");  // Too dear and too early, but it can be tried.
    EXPECT_EQ(data.GetTryOutfitProductID(), EProducts(132));
    // A second tap on the same piece takes it off; a tap on another one, as above, replaces it.
    tap("SPIKED SALLET");
    EXPECT_EQ(data.GetTryOutfitProductID(), EProducts::None);
    tap("PIGTAILED CAP");
    tap("WEAPONS");
    // Changing the tab drops what was tried on.
    EXPECT_EQ(data.GetTryOutfitProductID(), EProducts::None);
    pressBack();
    tap("INVENTORY");  // The hidden helmets remember the cap.
    EXPECT_EQ(data.GetTryOutfitProductID(), EProducts::None);
    // Leaving the inventory for another page, or coming back to it, must also undress the figure,
    // not just clear the product ID.
    for (const char* page : {"UPGRADES", "INVENTORY"}) {
        SCOPED_TRACE(page);
        tap("HELMETS");
        tap("PIGTAILED CAP");
        EXPECT_EQ(getPicture(hero(), "hero_head"), "Helmet01/hero_head.png");
        pressBack();
        tap(page);
        EXPECT_EQ(data.GetTryOutfitProductID(), EProducts::None);
        EXPECT_EQ(getPicture(hero(), "hero_head"), "hero_head.png");
        pressBack();
        tap("INVENTORY");
    }
}

TEST_F(MenusTest, ABoughtPieceIsWornUntilItIsTakenOff) {
    const CharacterData& data = *CharacterData::GetInstance();
    tap("SHOP");
    tap("INVENTORY");
    tap("HELMETS");
    tap("BUY");
    EXPECT_EQ(count(EProducts(131)), 1);
    EXPECT_EQ(count(EProducts::Crystals), 250);
    // Buying also puts the piece on.
    EXPECT_EQ(data.GetEquipped(EShopSubcategory::Helmets), EProducts(131));
    EXPECT_EQ(data.GetHealth(), 410);
    EXPECT_EQ(getPicture(hero(), "hero_head"), "Helmet01/hero_head.png");
    tap("UNEQUIP");
    EXPECT_EQ(getPicture(hero(), "hero_head"), "hero_head.png");
    // Taking off sets the default helmet, not None.
    EXPECT_EQ(data.GetEquipped(EShopSubcategory::Helmets), EProducts::DefaultHelmet);
    EXPECT_EQ(data.GetHealth(), 400);
    tap("EQUIP");
    EXPECT_EQ(data.GetEquipped(EShopSubcategory::Helmets), EProducts(131));
    // Wearing an owned piece again costs nothing.
    EXPECT_EQ(count(EProducts::Crystals), 250);
}

TEST_F(MenusTest, TheHeroOfTheTitleWearsWhatIsEquipped) {
    CharacterData& data = *CharacterData::GetInstance();
    // Set once for both rounds: a change of helmet must leave the sword alone.
    data.SetEquipped(EShopSubcategory::Weapons, EProducts(101));
    for (const auto& [helmet, picture] :
         {std::pair(EProducts(131), "Helmet01/hero_head.png"), std::pair(EProducts::None, "hero_head.png")}) {
        tap("SHOP");
        // The equipment changes while the shop covers the title, so the figure there has to be
        // dressed anew on return.
        data.SetEquipped(EShopSubcategory::Helmets, helmet);
        pressBack();
        frame(30);
        EXPECT_EQ(getPicture(findHero(getScene()), "hero_head"), picture);
        EXPECT_EQ(getPicture(findHero(getScene()), "hero_sword"), "Weapon02/hero_sword.png");
    }
}

// --- Popups ---

constexpr int UsualQuestion = 24, RevivalsQuestion = 68;

TEST_F(MenusTest, TheButtonsStandBelowTheRevivalsQuestion) {
    // Without a video the popup would show the refusal, which has a single button.
    NativeServices::getInstance().isVideoAvailable = true;
    PopupWindow* popup = NotEnoughCoinsPopup::create(RevivalsQuestion);
    ASSERT_TRUE(PopupWindow::Show(popup));
    frame(40);
    // The lower edge of the label, thus of its last line; the upper edge of a button may not lie
    // higher.
    const float lastLine = find(GetText(RevivalsQuestion))->convertToWorldSpace({}).y;
    int buttons = 0;
    for (const Node* child : popup->getChildren()) {
        if (!dynamic_cast<const Menu*>(child)) continue;
        for (const Node* button : child->getChildren()) {
            EXPECT_LE(button->convertToWorldSpace({0, button->getContentSize().height}).y, lastLine);
            ++buttons;
        }
    }
    // Without this count the loop would also pass if it found no button.
    EXPECT_EQ(buttons, 2);
    pressBack();
}

TEST_F(MenusTest, MoreCrystalsAreOfferedOnlyWhereAVideoGivesThem) {
    constexpr int Refusal = 23;
    const struct {
        int id;
        bool hasVideo;
        int shown;
    } cases[] = {{0, true, UsualQuestion},
                 {0, false, Refusal},
                 {RevivalsQuestion, true, RevivalsQuestion},
                 {RevivalsQuestion, false, Refusal}};
    for (const auto& [id, hasVideo, shown] : cases) {
        SCOPED_TRACE(shown);
        NativeServices::getInstance().isVideoAvailable = hasVideo;
        PopupWindow* popup = NotEnoughCoinsPopup::create(id);
        ASSERT_TRUE(PopupWindow::Show(popup));
        frame(40);
        EXPECT_TRUE(isShown(GetText(shown)));
        // Collects the tags of the buttons in their order: 0 is yes and 2 is no.
        std::string buttons;
        for (const Node* child : popup->getChildren()) {
            if (!dynamic_cast<const Menu*>(child)) continue;
            for (const Node* button : child->getChildren()) buttons += std::to_string(button->getTag());
        }
        EXPECT_EQ(buttons, hasVideo ? "02" : "2") << "yes and no, or only no";
        pressBack();
    }
}

TEST_F(MenusTest, NoPopupOpensOnASceneThatIsAboutToGo) {
    m_director.pushScene(ShopScene::m_instance);
    // The push has been asked for, but no frame has run, so the title is still the running scene.
    // A popup opened now would belong to a scene that is about to be covered, and Show() refuses
    // it.
    EXPECT_FALSE(PopupWindow::Show(NotEnoughCoinsPopup::create()));
    ShopScene::m_instance->ShowMenu(MenuType::Shop);
    frame(60);
    // A refused popup must not leave the input locked, or nothing could be tapped any more.
    EXPECT_FALSE(InputLocker::m_locked);
    m_director.popScene();
    frame(2);
}

// --- The hero passes the time ---

TEST_F(MenusTest, TheHeroStrikesOnlyFromHisStance) {
    tap("SHOP");
    tap("UPGRADES");
    // A copy, since the name in m_config changes with the next animation.
    std::string last = hero()->m_config.name;
    int strikes = 0;
    for (int i = 0; i < 3000; ++i) {
        frame();
        const std::string& now = hero()->m_config.name;
        // Only changes of animation are looked at, over 3000 frames or 50 seconds.
        if (now == last) continue;
        const bool isStrike = now.find("attack") != std::string::npos;
        strikes += isStrike;
        if (isStrike) {
            EXPECT_EQ(last, "walking_battle_idle");
        }
        EXPECT_EQ(hero()->m_config.timeFactor, isStrike ? 2 : 1);
        last = now;
    }
    // Without a single strike the checks above would have proved nothing about strikes.
    EXPECT_GT(strikes, 0);
}

}  // namespace game
