/*
 * Picks up crystals, hearts and power-ups in a running level and reads the effect from the game
 * data and the power-ups' own timers. Tests place pickables at a distance from the hero or take
 * them from the factory's pool, then call OnAction or let frames pass. Inventory and game mode are
 * shared singletons, so a test takes back its upgrades and its change of mode.
 */
#include <set>

#include "Game/Data/GameQuests.h"
#include "Game/Data/Inventory.h"
#include "Game/Pickables/Crystal.h"
#include "Game/Pickables/Immortality.h"
#include "Game/Pickables/Magnet.h"
#include "Game/Pickables/PickableFactory.h"
#include "Tests/Support/RunningLevel.h"

using namespace game;

class PickableTest : public RunningLevel {
protected:
    static constexpr auto Type = GroundObjectType::Pickable;
    static int GetCrystals() { return GameData::GetInstance()->GetCrystals(); }
};

TEST_F(PickableTest, ACrystalCountsOnceAndAgainAfterItsReuse) {
    PickableFactory& pool = *PickableFactory::GetInstance();
    Pickable* crystal = pool.FromCache("crystal3", std::make_unique<PickableContext>());
    for (int round = 0; round < 2; ++round) {
        const int before = GetCrystals();
        crystal->OnAction(nullptr, nullptr);
        crystal->OnAction(nullptr, nullptr);
        EXPECT_EQ(GetCrystals() - before, 6) << "three, twice as much on a run";
        crystal->Destroy();
        // The others come first.
        for (int i = 0; i < 100; ++i) {
            // The second round needs this very crystal, to show that its reuse makes it count
            // again. The limit of 100 ends the search if it does not come back.
            Pickable* next = pool.FromCache("crystal3", std::make_unique<PickableContext>());
            if (next == crystal) break;
            next->Destroy();
        }
    }
}

TEST_F(PickableTest, TheMagnetSweepsUpARow) {
    // A running hero would change the distances and could touch the crystals himself.
    StopHero();
    const engine::Vec2 magnet = GetHero()->GetMagnetPosition();
    const float hero = GetHero()->getPositionX();
    // Distances from the magnet: 60, 80 and 95 are within reach, 105 is not. Place counts from the
    // hero, so his position is taken off.
    for (float x : {60.0f, 80.0f, 95.0f, 105.0f})
        Place(Type, magnet.x + x - hero, Marker("crystal1"), magnet.y);
    Place(Type, magnet.x + 70 - hero, Marker("healing"), magnet.y);
    const int before = GetCrystals();
    frame(30);
    EXPECT_EQ(GetCrystals(), before);
    Magnet::Activate(0.01f);
    frame(20);
    EXPECT_EQ(GetCrystals(), before) << "they are on their way";
    frame(20);
    EXPECT_EQ(GetCrystals(), before + 3 * 2) << "not the one out of reach";
}

TEST_F(PickableTest, AHeartHealsMoreWithItsOwnUpgrade) {
    GameData& run = *GameData::GetInstance();
    // Damage comes first, so that full health does not cut the gain of 130 short.
    run.TakeDamage(300);
    const int before = run.GetHealth();
    Inventory::GetInstance()->AddProduct(EProducts::HealingUpgrade, 2);
    Place<Pickable>(Type, 300, Marker("healing"))->OnAction(nullptr, nullptr);
    Inventory::GetInstance()->RemoveProduct(EProducts::HealingUpgrade, 2);
    EXPECT_EQ(run.GetHealth() - before, 130);
}

TEST_F(PickableTest, PowerUpsRunTheirTime) {
    Inventory& inventory = *Inventory::GetInstance();
    EXPECT_FLOAT_EQ(Magnet::GetTotalDuration(), 15);
    inventory.AddProduct(EProducts::MagnetUpgrade, 2);
    EXPECT_FLOAT_EQ(Magnet::GetTotalDuration(), 23);
    inventory.RemoveProduct(EProducts::MagnetUpgrade, 2);
    GameController::m_instance.SetGameMode(GameMode::Adventure);
    EXPECT_FLOAT_EQ(Immortality::GetTotalDuration(), 30);
    // The mode goes back before the timers run: the 15 expected below is the time in Survival,
    // half of that in Adventure.
    GameController::m_instance.SetGameMode(GameMode::Survival);

    StopHero();
    Immortality::ResetImmortality();
    Immortality::Activate(2);
    // The argument of Activate is a delay: after 1.9 of its 2 seconds the duration is still 0. The
    // next 0.2 pass its end and the full 15 are there, without the 0.1 too much taken off.
    Immortality::UpdateImmortality(1.9f);
    EXPECT_EQ(Immortality::GetDuration(), 0);
    Immortality::UpdateImmortality(0.2f);
    EXPECT_FLOAT_EQ(Immortality::GetDuration(), 15);
    EXPECT_FALSE(GameData::GetInstance()->IsImmortal()) << "from the next frame on";
    Immortality::UpdateImmortality(10);
    EXPECT_TRUE(GameData::GetInstance()->IsImmortal());
    // A second one begins anew and adds nothing.
    Place<Pickable>(Type, 300, Marker("immortality"))->OnAction(nullptr, nullptr);
    // 5 of the first 15 seconds were left; adding up would give 20.
    EXPECT_FLOAT_EQ(Immortality::GetDuration(), 15);
    Immortality::UpdateImmortality(15);
    Immortality::UpdateImmortality(0);
    EXPECT_FALSE(GameData::GetInstance()->IsImmortal());
}

TEST_F(PickableTest, CollectedPowerUpsStayHiddenWhenTheSceneReturns) {
    const auto isShown = [](Pickable* pickable) { return pickable->GetMainNode()->isVisible(); };
    Pickable* taken = Place<Pickable>(Type, 300, Marker("extrascore"));
    Pickable* left = Place<Pickable>(Type, 350, Marker("extrascore"));
    taken->OnAction(nullptr, nullptr);
    for (Pickable* pickable : {taken, left}) {
        engine::Node* parent = pickable->getParent();
        pickable->removeFromParent(false);
        parent->addChild(pickable);
    }
    EXPECT_FALSE(isShown(taken));
    EXPECT_TRUE(isShown(left));
}

TEST_F(PickableTest, BetterCrystalsLieFartherOn) {
    const struct {
        float metres;
        std::set<std::string> tiers;
    } cases[] = {
        {50, {"crystal1"}},
        {170, {"crystal1", "crystal2"}},
        {300, {"crystal1", "crystal2", "crystal3"}},
        {301, {"crystal1", "crystal2", "crystal3", "crystal4"}},
    };
    for (const auto& [metres, expected] : cases) {
        // The distance is set in hundredths of a metre. crystal4 begins just past 300 metres: 300
        // itself has three tiers, 301 has four. With 300 draws it is very unlikely that a tier
        // fails to turn up.
        GameData::GetInstance()->SetDistance(metres * 100);
        std::set<std::string> tiers;
        for (int i = 0; i < 300; ++i) {
            const std::string tier = Crystal::GetCrystalType(true);
            // With false the function repeats the tier drawn last instead of drawing a new one, so
            // a caller can give several crystals the same tier.
            EXPECT_EQ(Crystal::GetCrystalType(false), tier);
            tiers.insert(tier);
        }
        EXPECT_EQ(tiers, expected) << metres;
    }
}

TEST_F(PickableTest, MarkersOfTheCodeFiveKeepTheirDistance) {
    const auto place = [](float metres) {
        return Place<Pickable>(Type, metres * 100 - GetHero()->getPositionX(), Marker("5"));
    };
    EXPECT_FALSE(place(30));
    const Pickable* powerUp = place(75);
    ASSERT_TRUE(powerUp);
    EXPECT_GE(powerUp->GetType(), PickableType::MegaCrystal);
    // 100 is 25 metres after the power-up at 75 and too near; 116 is 41 after it and far enough.
    // The refused marker at 100 does not count, or 116 would be a mere 16 metres from the last.
    EXPECT_FALSE(place(100));
    EXPECT_TRUE(place(116));
}

TEST_F(PickableTest, WhileAQuestForbidsCrystalsTheirRowsLeaveAWay) {
    GameQuests& quests = *GameQuests::GetInstance();
    const QuestID id = QuestID::RunDistanceNoCrystals;
    while (!quests.GetQuests().contains(id)) quests.GetNext(quests.GetQuests().begin()->first, 0, 0);
    quests.OnGameStart();

    const float tile = TileMap::m_tileSize.height;
    // A ledge from four tiles above the ground.
    constexpr float UnderLedge = 500;
    const b2Vec2 ledge =
        ScreenUtils::ScreenToPhysics(engine::Vec2(GetHero()->getPositionX() + UnderLedge, 4 * tile));
    GetLevel()->CreateCollision(CollisionType::Ground,
                                {ledge, ledge + b2Vec2(5, 0), ledge + b2Vec2(5, 2), ledge + b2Vec2(0, 2)},
                                GroundGenerator::GetInstance()->GetCurrentTile());
    // Points before the hero, heights above the ground in tiles, and what comes of them.
    const struct {
        float ahead;
        const char* curve;
        float height;
        size_t open, failed;  // Crystals while the quest is open, and once it has failed.
    } rows[] = {
        {200, "pfper:12;pfdist:4;pfcount:6", 1.6f, 3, 6},          // on the way: he runs below them
        {200, "pfper:23;pfamp:8;pfdist:5;pfcount:7", 1.6f, 0, 7},  // over a jump
        {200, "pfper:12;pfdist:4;pfcount:6", 0.8f, 0, 6},          // in a slide
        {UnderLedge, "pfper:12;pfdist:4;pfcount:6", 1.6f, 0, 6},   // they would hang inside the ledge
    };
    // The pass with the open quest comes first, because the crystal collected at the start of the
    // second one fails the quest.
    for (const bool hasFailed : {false, true}) {
        if (hasFailed) GameData::GetInstance()->CollectCrystals(1, false, false, true);
        for (const auto& row : rows) {
            const size_t before = GetLevel()->GetLiveObjects().size();
            // Place returns one object, or null when nothing was laid, so the crystals are counted
            // by the growth of the live objects.
            const auto* last = Place(GroundObjectType::PickableFunction, row.ahead,
                                     Marker("sinus", {{Property::Props, row.curve}}), row.height * tile);
            EXPECT_EQ(GetLevel()->GetLiveObjects().size() - before, hasFailed ? row.failed : row.open);
            if (!last || hasFailed) continue;
            // The last crystal left lies 3 tiles above the marker: 1.6 + 3 = 4.6 tiles.
            EXPECT_NEAR(last->getPositionY(), (row.height + 3) * tile, 0.1f) << row.curve;
        }
    }
}
