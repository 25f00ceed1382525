/*
 * Interrupts a running level with pauses, shop visits, deaths, restarts and a switch to another
 * app, and checks that the hero, camera, enemies and saved files come through. Fixture helpers and
 * host events cause the interruptions, while triggers for dead zones and ledges are placed
 * relative to the hero. Several tests aim at a certain frame of the death sequence, so their frame
 * counts are part of what they check.
 */
#include "Engine/Files/Files.h"
#include "Game/Characters/CharacterTriggerPlacer.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Enemies/EnemyFactory.h"
#include "Tests/Support/Interruptions.h"

using namespace game;

TEST_F(InterruptedLevel, TheHeroRunsOnAfterEveryInterruption) {
    // Takes his position afresh at each call, so every interruption must be followed by 50 points
    // of new progress.
    const auto runsOn = [this] {
        const float x = GetHero()->getPositionX();
        return waitFor([x] { return GetHero()->getPositionX() > x + 50; });
    };
    Pause();
    EXPECT_TRUE(runsOn());
    VisitShop();
    EXPECT_TRUE(runsOn());
    DieAndRevive();
    EXPECT_TRUE(runsOn());
    DieForGood();
    Restart();
    EXPECT_TRUE(runsOn());
    // This one breaks off a run that is still going, whereas the one before followed a final
    // death.
    Restart();
    EXPECT_TRUE(runsOn());
}

TEST_F(InterruptedLevel, ThePictureDoesNotLeapWhenAPauseEnds) {
    frame(60);
    const Camera* camera = GetLevel()->GetCamera();
    const float before = camera->getPositionX();
    Pause();
    // Two frames at 4 points make 8, so the limit of 15 leaves some room but none for a leap.
    frame(2);
    EXPECT_LT(camera->getPositionX() - before, 15) << "he runs 4 points a frame";
}

TEST_F(InterruptedLevel, ThePictureStaysWithTheHeroWhoIsRevivedAfterAFall) {
    Inventory::GetInstance()->AddProduct(EProducts::Crystals, 5000);
    frame(60);
    Place(GroundObjectType::CharacterTrigger, 250, Marker("deadzone", {{Property::TileSize, "{20,4}"}}));
    ASSERT_TRUE(waitFor([] { return GetLevel()->GetPopup(); }));
    frame(40);
    const float before = GetLevel()->GetCamera()->getPositionX();
    GetLevel()->GetPopup()->CloseWithResult(PopupResultEnum::Crystals);
    // The camera is checked on each of the 60 frames, as a short jolt that settles again would
    // also be seen.
    for (int i = 0; i < 60; ++i, frame())
        ASSERT_NEAR(GetLevel()->GetCamera()->getPositionX(), before, 5) << i;
}

TEST_F(InterruptedLevel, WhoTurnsToAnotherWindowLetsGoOfAllKeysAndGoesNowhere) {
    constexpr int Space = 59;
    m_host.key(Space, true);
    ASSERT_TRUE(waitFor([] { return GetHero()->GetStateId() == CharacterStateId::RunningIdle; }));
    // Both keys are still down when the app loses its window, so no release has reached the game.
    m_host.key(BackKey, true);
    frame();
    m_host.background();
    m_host.foreground();
    frame(5);
    EXPECT_EQ(GetHero()->GetStateId(), CharacterStateId::Move);
    EXPECT_FALSE(GetLevel()->IsInGameMenuShown());
    // The late releases must do nothing; above all, that of the back key must not open the menu.
    for (const int key : {Space, BackKey}) m_host.key(key, false);
    frame(5);
    EXPECT_FALSE(GetLevel()->IsInGameMenuShown());
}

TEST_F(InterruptedLevel, ARevivalStandsWhenTheCorpseHasJustEnteredADeadZone) {
    Inventory::GetInstance()->AddProduct(EProducts::Crystals, 5000);
    GameData::GetInstance()->KillHero();
    GetHero()->TransitTo(CharacterStateId::Death);
    ASSERT_TRUE(waitFor([] { return GetHero()->GetStateId() == CharacterStateId::Ragdoll; }));
    // Lets most of the time before the offer pass, so that the fade of the dead zone is still
    // running when the popup comes.
    frame(105);
    Place(GroundObjectType::CharacterTrigger, -150, Marker("deadzone", {{Property::TileSize, "{20,4}"}}));
    frame(5);
    ASSERT_TRUE(GetLevel()->GetCharacterTriggerPlacer().IsDeathFadeRunning());
    ASSERT_TRUE(waitFor([] { return GetLevel()->GetPopup(); }));
    EXPECT_FALSE(GetLevel()->GetCharacterTriggerPlacer().IsDeathFadeRunning()) << "its end would ask again";
    frame(40);
    GetLevel()->GetPopup()->CloseWithResult(PopupResultEnum::Cancel);
    frame(90);
}

TEST_F(InterruptedLevel, ADeathBringsOneOfferInTwoSecondsWhateverTheCorpseTouches) {
    Inventory::GetInstance()->AddProduct(EProducts::Crystals, 5000);
    const CharacterTriggerPlacer& triggers = GetLevel()->GetCharacterTriggerPlacer();
    GameData::GetInstance()->KillHero();
    GetHero()->TransitTo(CharacterStateId::Death);
    frame(60);
    PhxEntity strip(PhxEntityType::Ground, nullptr);
    // Reports a touch of the ground type by hand, which must neither hasten the offer nor add
    // another.
    GetHero()->OnAction(&strip, nullptr);  // A bone has fallen into a pit.
    // With the 60 frames above, 127 have passed without an offer, and the next one brings it. The
    // trigger is placed between the two, so that offer and fade meet in one frame.
    frame(67);
    ASSERT_FALSE(GetLevel()->GetPopup());
    // In the very frame of the offer.
    Place(GroundObjectType::CharacterTrigger, -150, Marker("deadzone", {{Property::TileSize, "{20,4}"}}));
    frame(1);
    const PopupWindow* offer = GetLevel()->GetPopup();
    ASSERT_TRUE(offer);
    ASSERT_TRUE(triggers.IsDeathFadeRunning());
    frame(40);
    EXPECT_FALSE(triggers.IsDeathFadeRunning());
    // The same pointer means that the end of the fade has not replaced the offer with a second
    // one.
    EXPECT_EQ(GetLevel()->GetPopup(), offer);
    GetLevel()->GetPopup()->CloseWithResult(PopupResultEnum::Cancel);
    frame(90);
}

TEST_F(InterruptedLevel, WhoIsRevivedBesideALedgeIsProtectedBeforeHeClimbs) {
    GameData::GetInstance()->KillHero();
    GetHero()->TransitTo(CharacterStateId::Death);
    ASSERT_TRUE(waitFor([] { return GetHero()->GetStateId() == CharacterStateId::Ragdoll; }));
    frame(60);
    // The ledge lies just under a tile behind him, within reach as soon as he is revived.
    Place(GroundObjectType::CharacterTrigger, -0.9f * TileMap::m_tileSize.width,
          Marker("climb", {{Property::Size, "2"}}));
    ASSERT_TRUE(waitFor([] { return GetLevel()->GetPopup(); }));
    frame(40);
    Inventory::GetInstance()->AddProduct(EProducts::Crystals, 1000);
    GetLevel()->GetPopup()->CloseWithResult(PopupResultEnum::Crystals);
    // The order matters: the resurrection must be seen first, and the climb only after it.
    for (const auto state : {CharacterStateId::Resurrection, CharacterStateId::Climb})
        EXPECT_TRUE(waitFor([state] { return GetHero()->GetStateId() == state; }));
}

TEST_F(InterruptedLevel, EnemiesLetGoOfTheRevivedHero) {
    // An enemy that does nothing but count how often it is told to retreat.
    struct Watcher : Enemy {
        Watcher() : Enemy({}, std::make_unique<EnemyContext>(), "orc") {}
        std::string GetObjectType() const override { return "Watcher"; }
        void Retreat() override { ++retreats; }
        int retreats = 0;
    };
    const engine::RefPtr<Watcher> enemy = engine::make<Watcher>();
    ASSERT_TRUE(enemy);
    GetLevel()->addChild(enemy);
    // Makes sure the controller knows the enemy, or a missing retreat could have another cause.
    ASSERT_TRUE(EnemyController::GetInstance()->IsListed(enemy));
    DieAndRevive();
    EXPECT_EQ(enemy->retreats, 1) << "while he gets up";
    EXPECT_TRUE(waitFor([] { return GetHero()->GetStateId() == CharacterStateId::Resurrection; }));
    EXPECT_EQ(enemy->retreats, 2) << "and again once he stands";
    // The local reference keeps the enemy alive through its removal from the level.
    enemy->removeFromParent();
}

TEST_F(InterruptedLevel, LeavingTheAppSavesQuestsAndAchievements) {
    frame(120);  // Both have moved with the distance.
    const std::filesystem::path folder = engine::Files::getInstance().getWritablePath();
    // With the old files gone, only a save made on leaving can bring them back. Removing a file
    // that is not there is no error.
    for (const char* file : {"quests.cloud", "achievements.cloud"}) std::filesystem::remove(folder / file);
    m_host.background();
    for (const char* file : {"quests.cloud", "achievements.cloud"})
        EXPECT_TRUE(std::filesystem::exists(folder / file)) << file;
    m_host.foreground();
}
