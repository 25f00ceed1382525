/*
 * Plays the fight with the cart through its phases: the thrower, then the coachman, whom the hero
 * reaches by a jump, then the ogre on foot after the crash. Board and Crash from the base fixture
 * skip to the later phases by killing the goblins who stand in the way. Until SetMortal(true) the
 * hero is healed before every frame of a wait and bombs pass through him. That call heals him too,
 * so tests that measure his loss read his health after it.
 */
#include "Tests/Game/Enemies/Bosses/Fights/CartFight.h"

using namespace game;

class GoblinCarriageTest : public CartFight {
protected:
    static int GetProperty(BossProperty property) { return int(GetCart()->GetProperty(property)); }
    static bool IsThrowerInReach() {
        bool inRange = false;
        return EnemyController::GetInstance()->FindNearestEnemy(GetHero(), inRange) ==
                   GetCart()->GetThrower() &&
               inRange;
    }
};

TEST_F(GoblinCarriageTest, ItFallsBackIntoTheSwordsReachForTwoBlows) {
    ASSERT_TRUE(Within(20, IsThrowerInReach));
    EXPECT_TRUE(IsCart(Driving::Boost));
    EXPECT_TRUE(IsHero(State::Move)) << "he does not stop for the thrower";
    const int health = GetCart()->GetHealth();
    Strike(GetCart()->GetThrower(), 10);
    EXPECT_TRUE(IsCart(Driving::Boost));
    Strike(GetCart()->GetThrower(), 10);
    EXPECT_TRUE(IsCart(Driving::Chase));
    // Blows on the thrower are taken from the cart's health as well, here 2 * 10.
    EXPECT_EQ(GetCart()->GetHealth(), health - 20);
    EXPECT_TRUE(Within(3, [] { return GetLead() > 280; }));
}

TEST_F(GoblinCarriageTest, ItPullsAwayWhenASingleBlowKillsTheThrower) {
    ASSERT_TRUE(Within(20, IsThrowerInReach));
    // Boost otherwise outlasts the first blow, so a thrower killed by it must end the state at
    // once.
    Kill(GetCart()->GetThrower());
    EXPECT_TRUE(IsCart(Driving::Chase));
}

TEST_F(GoblinCarriageTest, ItWaitsForAHeroWhoStandsAndTheCoachmanSmokes) {
    // A reference, so each check below sees the pose of that moment; it is good only as long as
    // the coachman's figure exists.
    const std::string& pose = GetCart()->GetCoach()->m_figure->m_config.name;
    Run(1);
    StopHero();
    ASSERT_TRUE(Within(5, [&] { return pose == "goblin_battle_idle_a"; }));
    EXPECT_TRUE(IsCart(Driving::Wait));
    GetCart()->GetCoach()->Retreat();
    frame(2);
    EXPECT_EQ(pose, "goblin_battle_idle_a") << "the hero's revival does not disturb him";
    // Clearing the flag lets the hero run on, and the coachman has to give up his pose.
    GetHero()->m_holdBattleIdle = false;
    EXPECT_TRUE(Within(5, [&] { return pose != "goblin_battle_idle_a"; }));
}

TEST_F(GoblinCarriageTest, BombsHitAHeroWhoOnlyRuns) {
    for (const bool throwerLives : {true, false}) {
        if (!throwerLives) Kill(GetCart()->GetThrower());
        SetMortal(false);
        // With the road empty and the hero running before he becomes mortal, the hit must come
        // from a bomb thrown after that. The second round needs such bombs even without a thrower.
        ASSERT_TRUE(
            Within(20, [] { return IsHero(State::Move) && RangedAttackType::m_totalProjectiles == 0; }));
        SetMortal(true);
        const int health = GetHealth();
        EXPECT_TRUE(Within(25, [&] { return GetHealth() < health && IsHero(State::Ragdoll); }))
            << throwerLives;
    }
}

TEST_F(GoblinCarriageTest, TheThrowerShowsAGrenadeBeforeHeThrowsIt) {
    StopHero();
    const auto holdsGrenade = [] {
        // The first overlay with id 2 decides by its visibility; a thrower without one holds no
        // grenade.
        for (const auto& overlay : GetCart()->GetThrower()->m_figure->GetOverlays())
            if (overlay->id == 2) return overlay->sprite->isVisible();
        return false;
    };
    ASSERT_TRUE(Within(12, holdsGrenade));
    EXPECT_TRUE(Within(5, [&] { return !holdsGrenade(); }));
    // Read in the very frame in which the grenade vanishes, while the throw is still playing.
    EXPECT_EQ(GetCart()->GetThrower()->m_figure->m_config.name, "goblin_battle_attack_d");
    EXPECT_FALSE(Within(5.9f, holdsGrenade));
}

TEST_F(GoblinCarriageTest, TrapsOnTheRoadRunOutAfterTheThrowerHasFaded) {
    StopHero();
    const int count = RangedAttackType::m_totalProjectiles;
    // At least one new trap must be out before the goblins die, or the final count of 0 would
    // prove nothing.
    ASSERT_TRUE(Within(8, [&] { return RangedAttackType::m_totalProjectiles > count; }));
    Kill(GetCart()->GetThrower());
    Kill(GetCart()->GetCoach());
    EXPECT_TRUE(Within(13, [] { return RangedAttackType::m_totalProjectiles == 0; }));
}

TEST_F(GoblinCarriageTest, TheCoachmanWhipsAndThenThrowsTheHeroOff) {
    Board();
    Run(1);
    CarriageGoblinCoach* coach = GetCart()->GetCoach();
    EXPECT_TRUE(IsHero(State::BattleIdle));
    EXPECT_NEAR(GetLead(), 114, 10);
    EXPECT_EQ(coach->GetStateId(), State::BattleIdle) << "the hero beside him does not make him stagger";
    // One or two light blows bring on the whip. The loop stops as soon as it shows, because one
    // blow more would already start the throw tested below.
    for (int i = 0; i < 2 && coach->m_figure->m_config.name != coach->BoostAnimation; ++i) Strike(coach, 1);
    ASSERT_EQ(coach->m_figure->m_config.name, coach->BoostAnimation);
    EXPECT_TRUE(IsCart(Driving::OnBoard));

    SetMortal(true);
    const int health = GetHealth();
    Strike(coach, 1);
    // He must keep his health for the first 0.45 seconds, the time he has to jump off, and be down
    // 0.2 seconds later at the latest.
    EXPECT_FALSE(Within(0.45f, [&] { return GetHealth() < health; }));
    EXPECT_TRUE(Within(0.2f, [] { return IsHero(State::Ragdoll); }));
    EXPECT_NEAR(health - GetHealth(), GetProperty(GoblinCarriage::FallDamage), 1);
    EXPECT_FALSE(IsCart(Driving::ThrowOff));
}

TEST_F(GoblinCarriageTest, AJumpInTimeSparesHimTheFall) {
    Board();
    // Up to two blows for the whip and one for the throw.
    for (int i = 0; i < 3 && !IsCart(Driving::ThrowOff); ++i) Strike(GetCart()->GetCoach(), 1);
    ASSERT_TRUE(IsCart(Driving::ThrowOff));
    Run(0.3f);
    SetMortal(true);
    // This has to follow SetMortal(true), which makes projectiles hit him again.
    LetPass(CollisionCategory::Projectile, true);  // A bomb may lie where he lands.
    const int health = GetHealth();
    GetHero()->TransitTo(State::Jump);
    EXPECT_TRUE(Within(2, [] { return IsHero(State::Move); }));
    EXPECT_EQ(GetHealth(), health);
    // At the cart's own height he is on the road, not on the seat.
    EXPECT_NEAR(GetHero()->getPositionY(), GetCart()->getPositionY(), 5);
}

TEST_F(GoblinCarriageTest, AHeroKnockedDownOnHisWayToTheSeatIsLetGo) {
    StartBoarding();
    Run(0.2f);
    // The factor of 0 knocks him down without damage.
    GetHero()->TransitTo(State::Hit, MakeKnockDown(GetCart(), GetHero(), 0, 1));
    EXPECT_FALSE(Within(1, [] { return IsCart(Driving::OnBoard); }));
    EXPECT_FALSE(IsCart(Driving::Boarding));
    EXPECT_TRUE(Within(8, [] { return IsHero(State::Move) && !GetHero()->IsRagdoll(); }));
}

TEST_F(GoblinCarriageTest, NobodyBoardsACartThatEscapes) {
    Kill(GetCart()->GetThrower());
    // StartBoarding would wait until the cart has taken him. This stops earlier, in the jump
    // itself, once he rises slower than 2, so that the escape begins before he is aboard.
    ASSERT_TRUE(Within(30, [] {
        if (IsHero(State::Move) && GetLead() < 162) GetHero()->TransitTo(State::Jump);
        return IsHero(State::Jump) && GetHero()->GetBody()->GetLinearVelocity().y < 2;
    }));
    GetCart()->OnBossFailed();
    Run(0.5f);
    EXPECT_TRUE(IsCart(Driving::Failed));
    EXPECT_TRUE(Within(15, [] { return !GetCart(); }));
}

TEST_F(GoblinCarriageTest, TheCrashKnocksTheHeroOffUnhurt) {
    Board();
    SetMortal(true);
    const int health = GetHealth();
    Kill(GetCart()->GetCoach());
    EXPECT_TRUE(Within(0.3f, [] { return IsHero(State::Ragdoll); }));
    EXPECT_EQ(GetHealth(), health);
}

TEST_F(GoblinCarriageTest, AfterTheCrashTheHeroIsUpBeforeTheOgreStrikes) {
    Board();
    SetMortal(true);
    const int health = GetHealth();
    Kill(GetCart()->GetCoach());
    ASSERT_TRUE(Within(8, [] { return IsHero(State::StandingUp); }));
    ASSERT_TRUE(Within(3, [] { return !IsHero(State::StandingUp); }));
    // The health dates from before the crash, so a loss in the fall or while he gets up fails here
    // too.
    EXPECT_FALSE(Within(0.4f, [&] { return GetHealth() < health; }));
}

TEST_F(GoblinCarriageTest, OnlyABlowOnTheOgreKillsTheBossAndGoblinsAreNoKills) {
    const int kills = GameData::GetInstance()->GetTotalKills();
    // Far more than the thrower has. The excess must not kill the boss, though a blow of 1 on the
    // ogre is enough later.
    Strike(GetCart()->GetThrower(), 5000);
    Crash();
    EXPECT_EQ(GameData::GetInstance()->GetTotalKills(), kills);
    EXPECT_FALSE(GameController::m_instance.IsBossKilled());
    EXPECT_TRUE(Within(10, [] { return GetCart()->GetStateId() == State::Attack; }));
    Strike(GetCart(), 1);
    EXPECT_TRUE(GameController::m_instance.IsBossKilled());
    EXPECT_TRUE(Within(15, [] { return !GetCart(); }));
    EXPECT_TRUE(EnemyController::GetInstance()->GetEnemies().empty());
}

TEST_F(GoblinCarriageTest, TheOgreRunsDownAHeroWhoHasPassedHimOnce) {
    Crash();
    SetMortal(true);
    const int health = GetHealth();
    PutOgreBehind(160);
    ASSERT_TRUE(Within(1, [] { return GetCart()->IsOverrideFSM(); }));
    ASSERT_TRUE(Within(5, [] { return !GetCart()->IsOverrideFSM(); }));
    // From 160 behind him to over 300 ahead, the ogre has run right through the hero, and the loss
    // of one ChargeDamage shows that he hit him only once.
    EXPECT_GT(GetLead(), 300);
    EXPECT_NEAR(health - GetHealth(), GetProperty(GoblinCarriage::ChargeDamage), 1);
}

TEST_F(GoblinCarriageTest, ADeadOgreChargesNobody) {
    Crash();
    SetMortal(true);
    const int health = GetHealth();
    PutOgreBehind(160);
    // He dies less than 60 short of the hero, in full charge; the two seconds after that would be
    // ample for the hit.
    ASSERT_TRUE(Within(2, [] { return GetLead() > -60; }));
    Kill(GetCart());
    Run(2);
    EXPECT_EQ(GetHealth(), health);
}

TEST_F(GoblinCarriageTest, AnOgreKilledInHarnessTakesHisGoblinsAlong) {
    Kill(GetCart());
    // No frame has passed since the blow: the phase changes at once, though neither goblin was
    // struck.
    EXPECT_TRUE(GetCart()->IsThirdPhase());
    EXPECT_TRUE(Within(10, [] { return !GetCart(); }));
    EXPECT_TRUE(IsHero(State::Move));
}

TEST_F(GoblinCarriageTest, OnItsEscapeTheCartShedsItsPassengerAndLeavesNothingBehind) {
    Board();
    SetMortal(true);
    GetCart()->OnBossFailed();
    const int health = GetCart()->GetHealth();
    // Both are struck because a blow on the coachman could reach the cart's health too.
    Strike(GetCart(), 10);
    Strike(GetCart()->GetCoach(), 10);
    EXPECT_EQ(GetCart()->GetHealth(), health);
    EXPECT_TRUE(Within(0.2f, [] { return IsHero(State::Ragdoll); }));
    EXPECT_TRUE(Within(10, [] { return !GetCart(); }));
    EXPECT_TRUE(EnemyController::GetInstance()->GetEnemies().empty());
    EXPECT_EQ(RangedAttackType::m_totalProjectiles, 0);
}
