/*
 * Breaks off the cart fight at chosen moments by pause, shop, revival, death or restart, and
 * checks that it can still be won or that the next run inherits nothing from it. SetUp plays up to
 * the moment given as the parameter, the test interrupts there, and Finish wins the fight from
 * whatever phase is left.
 */
#include "Tests/Game/Enemies/Bosses/Fights/CartFight.h"

using namespace game;

namespace {

enum class Moment { Throwing, Volley, Boarding, OnBoard, Crashing, Charging };

std::string GetName(const testing::TestParamInfo<Moment>& info) {
    // Indexed by the value of Moment, so both lists must keep the same order.
    constexpr const char* Names[] = {"Throwing", "Volley", "Boarding", "OnBoard", "Crashing", "Charging"};
    return Names[int(info.param)];
}

}  // namespace

class InterruptedCartTest : public CartFight, public testing::WithParamInterface<Moment> {
protected:
    void SetUp() override {
        CartFight::SetUp();
        // A failed ASSERT leaves only the function it stands in, so without this check Reach would
        // go on after a failed start.
        if (!HasFatalFailure()) Reach(GetParam());
    }

    void Reach(Moment moment) {
        switch (moment) {
            case Moment::Volley:
                Kill(GetCart()->GetThrower());
                // With the thrower dead, the same wait for a projectile now catches the volley.
                [[fallthrough]];
            case Moment::Throwing:
                ASSERT_TRUE(Within(20, [] { return RangedAttackType::m_totalProjectiles > 0; }));
                break;
            case Moment::Boarding:
                StartBoarding();
                break;
            case Moment::OnBoard:
                Board();
                break;
            case Moment::Crashing:
                Kill(GetCart()->GetThrower());
                Kill(GetCart()->GetCoach());
                Run(0.4f);
                break;
            case Moment::Charging:
                Crash();
                // Only after Crash is the ogre on foot and able to charge a hero who has passed
                // him.
                PutOgreBehind(160);
                Run(0.1f);
                break;
        }
        drawFrame();
    }

    // The fight can still be won, and the hero runs on.
    void Finish() {
        SetMortal(false);
        // Struck at every moment, even if a goblin has died before it, because the ogre gets down
        // to fight only when both are gone.
        Kill(GetCart()->GetThrower());
        Kill(GetCart()->GetCoach());
        ASSERT_TRUE(Within(10, [] { return GetCart()->IsCausingBattleStand(); }));
        Kill(GetCart());
        EXPECT_TRUE(Within(15, [] { return !GetCart() && IsHero(State::Move); }));
        EXPECT_FALSE(GetHero()->IsRagdoll());
    }
};

TEST_P(InterruptedCartTest, TheFightGoesOnAfterPauseShopAndRevival) {
    Pause();
    VisitShop();
    EXPECT_EQ(GetCart()->GetCoach()->getParent(), GetCart()->getParent());
    DieAndRevive();
    ASSERT_TRUE(Within(10, [] { return IsHero(State::Move); }));
    EXPECT_NEAR(GetHero()->getPositionY(), GetCart()->getPositionY(), 10) << "he is not pulled to the seat";
    Finish();
}

TEST_P(InterruptedCartTest, ItGoesOnAfterARevivalAlone) {
    DieAndRevive();
    Finish();
}

TEST_P(InterruptedCartTest, TheRunEndsWithTheHeroAndTheNextHasNoCart) {
    DieForGood();
    Restart();
    EXPECT_FALSE(GetCart());
    EXPECT_EQ(RangedAttackType::m_totalProjectiles, 0);
}

TEST_P(InterruptedCartTest, AfterARestartTheNextCartStartsClean) {
    Restart();
    // It also seeds the random numbers again, so the second cart starts from the same seed as the
    // first.
    MeetCart();
    EXPECT_TRUE(GetCart()->IsFirstPhase());
    EXPECT_EQ(GetCart()->GetHealth(), GetCart()->GetMaxHealth());
}

INSTANTIATE_TEST_SUITE_P(Phases, InterruptedCartTest,
                         testing::Values(Moment::Throwing, Moment::Volley, Moment::Boarding, Moment::OnBoard,
                                         Moment::Crashing, Moment::Charging),
                         GetName);
