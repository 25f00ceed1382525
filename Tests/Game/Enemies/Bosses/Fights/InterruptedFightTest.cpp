/*
 * Takes each boss to a chosen phase of his fight, interrupts it there by pause, shop, revival,
 * death or restart, and checks that he can still be finished or that nothing of him is left. A
 * table of phases says how to get there, and Reach works through one row in a fixed order: first
 * blow, wait, last blow, escape. The last test does without the table and meets the bosses one
 * after another to see that each starts whole.
 */
#include "BossFight.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Enemies/EnemyAttackType.h"

using namespace game;

namespace {

// How a fight comes to a phase: by a blow, by waiting for a pose, by a second blow, or by the boss's escape.
struct Phase {
    // Becomes part of the test's name, so it must be unique and consist of letters, digits and
    // underscores.
    const char* name;
    BossType boss;
    int firstBlow = 0;
    // Null if the phase needs no pose. It decides the wait only without shotFlies and charges,
    // which Reach asks about first.
    const char* pose = nullptr;
    int frame = 0;
    // Struck once the wait is over; 0 means no blow, as for firstBlow.
    int lastBlow = 0;
    bool shotFlies = false, charges = false, escapes = false;
    bool inSurvival = false;  // Else in his level of the Adventure.
};

constexpr int Fatal = 2000;
using enum BossType;
// ScorpionLosesBothClaws, for example, names no pose, shot or charge, so its wait is over at the
// first check and the second 375 follows the first. EyeBites instead spends its 600 on the three
// feelers and then waits for the jaws.
const Phase Phases[] = {
    {.name = "ScorpionStings", .boss = Scorpion, .pose = "scorpion_battle_attack_b", .frame = 14},
    {.name = "ScorpionSlams", .boss = Scorpion, .pose = "scorpion_battle_attack_[ac]", .frame = 24},
    {.name = "ScorpionLosesAClaw", .boss = Scorpion, .firstBlow = 375},
    {.name = "ScorpionLosesBothClaws", .boss = Scorpion, .firstBlow = 375, .lastBlow = 375},
    {.name = "ScorpionDies", .boss = Scorpion, .lastBlow = Fatal},
    {.name = "ScorpionEscapes", .boss = Scorpion, .escapes = true},
    {.name = "EyeShoots", .boss = ElectricEye, .shotFlies = true},
    {.name = "EyeCharges", .boss = ElectricEye, .pose = "electric_eye_attack", .frame = 4},
    {.name = "EyeFires", .boss = ElectricEye, .pose = "electric_eye_attack", .frame = 47},
    {.name = "EyeLosesAFeeler", .boss = ElectricEye, .lastBlow = 200, .shotFlies = true},
    {.name = "EyeBites", .boss = ElectricEye, .firstBlow = 600, .pose = "electric_eye_jaw_attack_end"},
    {.name = "EyeDiesFiring",
     .boss = ElectricEye,
     .pose = "electric_eye_attack",
     .frame = 47,
     .lastBlow = Fatal},
    {.name = "EyeEscapes", .boss = ElectricEye, .shotFlies = true, .escapes = true},
    {.name = "BullTradesBlows", .boss = Minotaurus, .pose = "ogre_battle_walk", .lastBlow = 10},
    {.name = "BullWithdraws", .boss = Minotaurus, .pose = "minotaur_battle_attack_run"},
    {.name = "BullPinsTheHero", .boss = Minotaurus, .pose = "minotaur_battle_prepare_for_run", .frame = 30},
    {.name = "BullCharges", .boss = Minotaurus, .charges = true},
    {.name = "BullIsBroughtDown", .boss = Minotaurus, .lastBlow = 10, .charges = true},
    {.name = "BullDiesCharging", .boss = Minotaurus, .lastBlow = Fatal, .charges = true},
    {.name = "BullEscapes", .boss = Minotaurus, .charges = true, .escapes = true},
    // The cart's phases have tests of their own, in Survival.
    {.name = "CartThrows", .boss = GoblinCarriage, .shotFlies = true},
    {.name = "CartEscapes", .boss = GoblinCarriage, .shotFlies = true, .escapes = true},
    {.name = "ScorpionInSurvival", .boss = Scorpion, .firstBlow = 375, .inSurvival = true},
    {.name = "EyeInSurvival", .boss = ElectricEye, .shotFlies = true, .inSurvival = true},
    {.name = "BullInSurvival", .boss = Minotaurus, .charges = true, .inSurvival = true},
};

// Found by googletest through the namespace of Phase; failures then print the name instead of the
// bytes of the row.
void PrintTo(const Phase& phase, std::ostream* out) {
    *out << phase.name;
}

}  // namespace

class InterruptedFight : public BossFight, public testing::WithParamInterface<Phase> {
protected:
    void RequestLevel() override {
        GetParam().inSurvival ? BossFight::RequestLevel() : RequestLevelOf(GetParam().boss);
    }

    void Reach(const Phase& phase) {
        // In Survival the boss is called up by his type. A level of the Adventure brings its own,
        // hence the check of the type that follows.
        ASSERT_NO_FATAL_FAILURE(phase.inSurvival ? Meet(phase.boss) : RunUpToBoss());
        ASSERT_EQ(m_controller.GetBossType(), phase.boss);
        if (phase.firstBlow) Strike(phase.firstBlow);
        ASSERT_TRUE(Endure([&] {
            // Provoked anew at each check until the pose shows. One side is a std::string because
            // two char pointers would compare addresses, not text.
            if (phase.pose && phase.pose == std::string("electric_eye_attack")) ProvokeRay();
            if (phase.shotFlies) return RangedAttackType::m_totalProjectiles > 0;
            // The same pose shows while he withdraws from the hero, so only his speed to the left
            // tells a charge.
            if (phase.charges)
                return Shows("minotaur_battle_attack_run") &&
                       GetBoss()->GetBody()->GetLinearVelocity().x < -5;
            return !phase.pose || Shows(phase.pose, phase.frame);
        }));
        if (phase.lastBlow) Strike(phase.lastBlow);
        if (phase.escapes) LetEscape();
        drawFrame();
    }

    // The boss can be killed unless he has fled; he leaves with all that is his, and the hero runs on.
    void ExpectAnEnd() {
        EXPECT_TRUE(Endure([this] {
            // Repeated at each check, so a boss who survives one blow gets the next. One who has
            // fled is struck with 0, which tests that it does not hold him back.
            if (GetBoss()) Strike(m_controller.IsBossFailed() ? 0 : Fatal);
            return !GetBoss() && GetHero()->GetStateId() == CharacterStateId::Move;
        }));
        // Used as an exclusive or: he counts as killed in every phase except those in which he
        // escapes.
        EXPECT_NE(m_controller.IsBossKilled(), GetParam().escapes);
        ExpectNothingLeft();
    }
    void ExpectNothingLeft() {
        EXPECT_FALSE(GetBoss());
        EXPECT_FALSE(GetHero()->m_holdBattleIdle);
        EXPECT_EQ(RangedAttackType::m_totalProjectiles, 0);
        for (const Enemy* enemy : EnemyController::GetInstance()->GetEnemies())
            EXPECT_FALSE(enemy->GetObjectType().starts_with("Boss::")) << enemy->GetObjectType();
        for (const std::string& sound : engine::Audio::getInstance().getLoopingEffects())
            EXPECT_EQ(sound.find("minotaur"), std::string::npos);
    }
};

TEST_P(InterruptedFight, GoesOnAfterPauseAndShop) {
    ASSERT_NO_FATAL_FAILURE(Reach(GetParam()));
    Pause();
    if (GetParam().name == std::string("BullCharges")) {
        // The sound needs to be running again after the pause, and only once.
        frame(2);
        EXPECT_EQ(engine::Audio::getInstance().getLoopingEffects().size(), 1u)
            << "his hooves are heard again";
    }
    VisitShop();
    ExpectAnEnd();
}

TEST_P(InterruptedFight, GoesOnAfterARevival) {
    ASSERT_NO_FATAL_FAILURE(Reach(GetParam()));
    // After an escape no revival is on offer, so this row ends here instead of calling
    // DieAndRevive.
    if (GetParam().escapes) {
        EXPECT_FALSE(GameData::GetInstance()->IsResurrectionAvailable());
        return;
    }
    DieAndRevive();
    ExpectAnEnd();
}

TEST_P(InterruptedFight, LeavesNothingToTheNextRun) {
    // The first round ends the run by death, the second restarts in the middle of the fight.
    // Reaching the phase again also shows that the restarted game can bring the boss back.
    for (const bool dies : {true, false}) {
        ASSERT_NO_FATAL_FAILURE(Reach(GetParam()));
        if (dies) DieForGood();
        Restart();
        ExpectNothingLeft();
    }
}

INSTANTIATE_TEST_SUITE_P(, InterruptedFight, testing::ValuesIn(Phases),
                         [](const auto& info) { return info.param.name; });

TEST_F(BossFight, EachBossOfARunStartsWhole) {
    // Three of the bosses come twice, so damage kept from the first meeting would show at the
    // second.
    for (const BossType type :
         {Scorpion, ElectricEye, GoblinCarriage, Minotaurus, Scorpion, ElectricEye, GoblinCarriage}) {
        ASSERT_NO_FATAL_FAILURE(Meet(type));
        EXPECT_EQ(GetBoss()->GetHealth(), GetBoss()->GetMaxHealth());
        EXPECT_FALSE(m_controller.IsBossKilled());
        EXPECT_TRUE(GetBoss()->m_figure->GetOverlays().empty());
        if (type == Scorpion) {
            EXPECT_TRUE(GetBoss()->m_figure->GetChildByName("enemy_scorpion_claw_base")->isVisible());
        }
        // Enough to leave marks such as lost claws or feelers, without which the checks for a
        // whole boss would prove little next time.
        Strike(600);
        if (type == ElectricEye) {
            // The eye's overlays come only later in the fight, so he is spared until there are
            // some to be cleared away.
            EXPECT_TRUE(Endure([] { return !GetBoss()->m_figure->GetOverlays().empty(); }));
        }
        ASSERT_TRUE(Endure([this] {
            if (GetBoss()) Strike(Fatal);
            return !GetBoss();
        }));
        EXPECT_TRUE(m_controller.IsBossKilled());
        Start([this] { RequestLevel(); });
    }
}
