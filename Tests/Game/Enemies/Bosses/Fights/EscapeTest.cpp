/*
 * Lets a boss escape and checks how the run then ends for the hero, once for each boss type listed
 * at the bottom, in Survival and in the Adventure. Each test brings the hero to the boss in its
 * own way, then both share RunToTheEnd, which waits for the end menu.
 */
#include "Tests/Game/Enemies/Bosses/Fights/BossFight.h"

using namespace game;

// From the boss's escape to the totem and the end menu, on the ground that the game lays for it.
class Escape : public BossFight, public testing::WithParamInterface<BossType> {
protected:
    void RunToTheEnd() {
        ASSERT_NO_FATAL_FAILURE(LetEscape());
        ASSERT_TRUE(Endure([] { return !GetBoss(); })) << "he leaves";
        Heal();
        // A popup ends the wait too, so an offered revival fails the next check instead of using
        // up the time.
        ASSERT_TRUE(waitFor([] { return GetLevel()->IsEndMenuShown() || GetLevel()->GetPopup(); }));
        EXPECT_TRUE(GetLevel()->IsEndMenuShown()) << "no revival is offered";
        EXPECT_FALSE(m_controller.IsBossKilled());
        frame(40);
        ExpectSilence();
    }
};

TEST_P(Escape, InSurvivalTheTotemStrikesTheHeroDead) {
    ASSERT_NO_FATAL_FAILURE(Meet(GetParam()));
    RunToTheEnd();
    EXPECT_TRUE(GetHero()->IsRagdoll());
}

TEST_P(Escape, InTheAdventureTheHeroStillArrives) {
    Start([] { RequestLevelOf(GetParam()); });
    ASSERT_NO_FATAL_FAILURE(RunUpToBoss());
    RunToTheEnd();
    EXPECT_FALSE(GetHero()->IsRagdoll());
    EXPECT_FALSE(GameData::GetInstance()->IsDead());
}

INSTANTIATE_TEST_SUITE_P(, Escape,
                         testing::Values(BossType::Minotaurus, BossType::GoblinCarriage,
                                         BossType::ElectricEye, BossType::Scorpion),
                         [](const auto& info) { return EnumNames<BossType>().ToString(info.param, "boss"); });
