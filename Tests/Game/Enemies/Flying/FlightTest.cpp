/*
 * Places flying enemies before, behind or above the hero and checks where they settle, when they
 * leave, whom they can hit and how they sound. Distances are leads, measured from the hero, so
 * they stay comparable while he moves. Endure passes time with the hero healed and held in place;
 * frame passes it without that help and is used where a wound or his running matters. Several
 * tests move a flier by hand with MoveTo, which takes its own flight out of the question. Cases
 * that share a level remove their flier or restart before the next one.
 */
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Enemies/EnemyAttackType.h"
#include "Tests/Game/Enemies/EnemyLevel.h"

using namespace game;

class FlightTest : public EnemyLevel {
protected:
    static void MoveTo(CharacterBase* character, const engine::Vec2& position) {
        character->setPosition(position);
        // Brings the physics body to the node's new place, so the next step doesn't go on from the
        // old one.
        character->SynchronizePhx();
    }
};

TEST_F(FlightTest, EachFindsHisPlaceBeforeTheHeroAndLeavesUpwardsAtTheRetreat) {
    // Each band is the place before the hero where the flier has to settle: near and far along the
    // ground, low and high above his feet.
    constexpr struct {
        const char* alias;
        float near, far, low, high;  // Points from the hero's feet.
    } Cases[] = {
        {"gargoyle", 80, 200, 80, 180},
        {"meleewasp", 60, 120, 50, 80},
        {"rangedwasp", 100, 250, 60, 130},
    };
    for (const auto& row : Cases) {
        // One height below all the bands and one above them, so each flier has to climb once and
        // sink once.
        for (const float height : {30.0f, 220.0f}) {
            SCOPED_TRACE(std::string(row.alias) + " from a height of " + std::to_string(height));
            Enemy* flier = PlaceKind(row.alias, {330, height});
            ASSERT_TRUE(flier);
            // The rectangle takes a corner and a size, hence the differences: the gargoyle's row
            // gives a corner at 80, 80, a width of 120 and a height of 100.
            const engine::Rect place(row.near, row.low, row.far - row.near, row.high - row.low);
            int framesThere = 0;
            EXPECT_TRUE(Endure([&] {
                // Counts frames in a row. Leaving the place sets it back to zero, so a flier that
                // merely passes through doesn't reach 90.
                framesThere = place.containsPoint(GetLead(flier)) ? framesThere + 1 : 0;
                return framesThere > 90;
            }));
            EnemyController::GetInstance()->RetreatEnemies();
            Endure(180);
            EXPECT_GT(GetLead(flier).y, 400);
            Remove(flier);
        }
    }
}

TEST_F(FlightTest, AllLeaveWhenTheTotemComesNear) {
    const Enemy* fliers[] = {PlaceKind("gargoyle", {150, 120}), PlaceKind("meleewasp", {200, 120}),
                             PlaceKind("rangedwasp", {250, 64})};
    const auto totem = Marker("endtotem", {{Property::TileSize, "{3,7}"}});
    ASSERT_TRUE(Place(GroundObjectType::Obstacle, 600, totem));
    Endure(180);
    // The first totem is too far off to drive them away. This shows that the climb after the
    // second one comes from its nearness and not from the time that has passed.
    for (const Enemy* flier : fliers) EXPECT_LT(GetLead(flier).y, 200) << flier->GetObjectType();

    ASSERT_TRUE(Place(GroundObjectType::Obstacle, 380, totem));
    Endure(180);
    for (const Enemy* flier : fliers) EXPECT_GT(GetLead(flier).y, 400) << flier->GetObjectType();
}

TEST_F(FlightTest, AGargoyleKeepsToHisAreaAndAWaspDoesNot) {
    const Enemy* gargoyle = PlaceKind("gargoyle", {380, 120}, false, 300);
    const Enemy* wasp = PlaceKind("meleewasp", {380, 200}, false, 300);
    float nearest = 1000;
    // One frame a turn, to catch the gargoyle's nearest approach and not just his last place. His
    // area begins 300 points ahead of the hero, and he stops near that edge.
    for (int i = 0; i < 600; ++i, Endure(1)) nearest = std::min(nearest, GetLead(gargoyle).x);
    EXPECT_NEAR(nearest, 310, 15);
    EXPECT_LT(GetLead(wasp).x, 130);
}

TEST_F(FlightTest, OneWhomTheHeroHasPassedTurnsRoundAndGetsAheadAgain) {
    for (const char* alias : {"gargoyle", "meleewasp", "rangedwasp"}) {
        SCOPED_TRACE(alias);
        Enemy* flier = PlaceKind(alias, {-160, 100}, false, -300);
        // Two frames give the flier time to turn. A negative scale faces right, towards the hero,
        // who now stands ahead of it.
        frame(2);
        EXPECT_LT(flier->getScaleX(), 0);
        EXPECT_TRUE(Endure([flier] { return GetLead(flier).x > 60; }));
        EXPECT_GT(flier->getScaleX(), 0);
        Remove(flier);
    }
}

TEST_F(FlightTest, ALargeWaspWaitsBehindAnother) {
    const Enemy* first = PlaceKind("meleewasp", {110, 70});
    const Enemy* second = PlaceKind("meleewasp", {280, 70});
    Endure(600);
    EXPECT_GT(GetLead(second).x - GetLead(first).x, 25);
}

TEST_F(FlightTest, WaspsGiveUpAfterTheirWay) {
    for (const auto& [alias, way] : {std::pair("meleewasp", 1200.0f), std::pair("rangedwasp", 1600.0f)}) {
        // Just short of the way and just past it: for the large wasp 1100 and 1210 points.
        for (const float beyond : {-100.0f, 10.0f}) {
            SCOPED_TRACE(alias + std::to_string(beyond));
            Enemy* wasp = PlaceKind(alias, {200, 100});
            MoveTo(wasp, wasp->getPosition() + engine::Vec2(way + beyond, 0));
            // The wasp needs some frames at the far place to notice how far it has come before it
            // is brought back.
            frame(8);
            MoveTo(wasp, GetHero()->getPosition() + engine::Vec2(200, 100));
            Endure(180);
            // Both wasps are back at the same place, so the height tells whether this one has
            // given up.
            EXPECT_EQ(GetLead(wasp).y > 300, beyond > 0);
            Remove(wasp);
        }
    }
}

TEST_F(FlightTest, ALargeWaspStingsOnlyWhomItTouches) {
    // The second and third rows have the same lead. The lower body of a sliding hero is all that
    // saves him in the third.
    constexpr struct {
        engine::Vec2 lead;
        bool slides, isStung;
    } Cases[] = {
        {{55, 54}, false, true}, {{40, 77}, false, true}, {{40, 77}, true, false}, {{10, 110}, false, false}};
    for (const int rate : {30, 60}) {
        m_pace = Pace(rate);
        for (const auto& row : Cases) {
            SCOPED_TRACE(testing::Message() << row.lead.x << ' ' << row.slides << ' ' << rate);
            if (row.slides) GetHero()->SwitchToCrouchBody();
            // IsHeroHurt compares with full health, so a sting from an earlier row would otherwise
            // count again.
            GameData::GetInstance()->ResetHealth();
            Enemy* wasp = PlaceKind("meleewasp", row.lead);
            // Puts the wasp back to its lead at each check, so its own flight can't carry it
            // closer, and then tells whether its attack is on or over as asked.
            const auto keepsTo = [&](bool attacking) {
                MoveTo(wasp, GetHero()->getPosition() + row.lead);
                return (wasp->GetStateId() == CharacterStateId::Attack) == attacking;
            };
            EXPECT_TRUE(waitFor([&] { return keepsTo(true); }));
            // Has to follow the wait for the start; before the attack begins this condition is
            // already true.
            EXPECT_TRUE(waitFor([&] { return keepsTo(false); }));
            EXPECT_EQ(IsHeroHurt(), row.isStung);
            if (row.slides) GetHero()->SwitchToNormalBody();
            Remove(wasp);
        }
    }
}

TEST_F(FlightTest, ASmallWaspHoldsItsFireWhileTheHeroIsClose) {
    Enemy* wasp = PlaceKind("rangedwasp", {90, 70});
    const auto shootsFrom = [&](float lead) {
        for (int i = 0; i < 400; ++i, Endure(1)) {
            MoveTo(wasp, GetHero()->getPosition() + engine::Vec2(lead, 70));
            if (RangedAttackType::m_totalProjectiles > 0) return true;
        }
        return false;
    };
    // The distance without a shot comes first, because a projectile still in flight would count at
    // once in the second call.
    EXPECT_FALSE(shootsFrom(90));
    EXPECT_TRUE(shootsFrom(120));
}

TEST_F(FlightTest, EachBreedHumsAsOneWhileOneOfItLivesNearTheHero) {
    Enemy* first = PlaceKind("meleewasp", {200, 100});
    Enemy* second = PlaceKind("meleewasp", {300, 100});
    Enemy* small = PlaceKind("rangedwasp", {300, 100});
    EXPECT_EQ(CountLoops("wasp_idle"), 1);
    EXPECT_EQ(CountLoops("wasp_small_idle"), 1);

    Strike(first, 10000);
    Strike(small, 10000);
    frame();
    // One large wasp is dead, but the other keeps the shared hum going. The small breed has lost
    // its only one and falls silent.
    EXPECT_EQ(CountLoops("wasp_idle"), 1);
    EXPECT_EQ(CountLoops("wasp_small_idle"), 0);

    // The second wasp still lives here; the distance alone ends the hum.
    MoveTo(second, GetHero()->getPosition() + engine::Vec2(420, 100));
    frame();
    EXPECT_EQ(CountLoops("wasp_idle"), 0);
}

// Their poses and the rates of their animations decide this.
TEST_F(FlightTest, EachCanReachAHeroWhoRuns) {
    for (const auto& [alias, height] :
         {std::pair("gargoyle", 120.0f), std::pair("meleewasp", 120.0f), std::pair("rangedwasp", 80.0f)}) {
        SCOPED_TRACE(alias);
        StopHero();
        Enemy* flier = PlaceKind(alias, {330, height});
        flier->SetOverrideFSM(true);
        frame(260);  // He gathers his stamina.
        flier->SetOverrideFSM(false);
        // Back to the starting place, as it may have drifted while its stamina grew.
        MoveTo(flier, GetHero()->getPosition() + engine::Vec2(330, height));
        GetHero()->m_holdBattleIdle = false;
        // Plain frames and not Endure, which would heal the wound that is being waited for.
        for (int i = 0; i < 200 && !IsHeroHurt(); ++i) frame();
        EXPECT_TRUE(IsHeroHurt());
        Restart();
    }
}

// Maps put one marker, on the ground or a little above it, for whichever of them comes.
TEST_F(FlightTest, AWaspFromALowMarkerComesWithinReachOfTheSword) {
    for (const char* alias : {"meleewasp", "rangedwasp"}) {
        for (const float height : {0.0f, 80.0f}) {
            SCOPED_TRACE(alias + std::to_string(height));
            // With this one the large wasp stops where only the last hair is missing.
            RandomNumbers::Seed(1);
            StopHero();
            Enemy* wasp = PlaceKind(alias, {450, height});
            // Held 400 points ahead at whatever height it chooses, so it has time to leave the
            // marker's height before the hero runs.
            for (int i = 0; i < 200; ++i, frame())
                MoveTo(wasp, {GetHero()->getPositionX() + 400, wasp->getPositionY()});
            GetHero()->m_holdBattleIdle = false;
            bool inRange = false;
            // The search writes its answer about the range into inRange. The second half of the
            // condition reads it after the call, so the flag stays true just when the nearest
            // enemy is this wasp and he is in range.
            for (int i = 0; i < 900 && !inRange; ++i, frame())
                inRange =
                    EnemyController::GetInstance()->FindNearestEnemy(GetHero(), inRange, false) == wasp &&
                    inRange;
            EXPECT_TRUE(inRange);
            Restart();
        }
    }
}
