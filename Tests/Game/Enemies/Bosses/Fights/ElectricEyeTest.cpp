/*
 * Fights a boss with several feelers and checks to the point what its ray, stars and bite cost the
 * hero, and how blows use up the feelers one after another. SetUp meets it in the run that the
 * base fixture has begun and keeps it in m_eye for the helpers. A test waits with Endure or
 * WaitForRay until an attack has come to a known point, then measures with Suffer, so the frame
 * counts of the measurements depend on where the wait stopped.
 */
#include <algorithm>

#include "BossFight.h"
#include "Game/Enemies/Bosses/ElectricEye/ElectricEye.h"
#include "Game/Enemies/Bosses/ElectricEye/Feeler.h"
#include "Game/Enemies/EnemyAttackType.h"

using namespace game;
using enum CharacterStateId;
using FightState = ElectricEye::StateId;

// At level 1: 200 for each feeler, ray 145, bite and star 75, all times 1.3 for the hero's middle.
class ElectricEyeTest : public BossFight {
protected:
    static constexpr int HoldKey = 59;

    void SetUp() override {
        BossFight::SetUp();
        Meet(BossType::ElectricEye);
        m_eye = dynamic_cast<ElectricEye*>(GetBoss());
        ASSERT_TRUE(m_eye);
    }

    long CountLiveFeelers() const {
        return std::ranges::count_if(m_eye->GetFeelers(), [](Feeler* feeler) { return !feeler->IsDead(); });
    }
    bool IsStarFlying() const {
        return std::ranges::any_of(m_eye->GetFeelers(), [](Feeler* feeler) {
            return !feeler->GetStarAttack().GetProjectiles().empty();
        });
    }
    // Until the hero runs towards that frame of a charge.
    bool WaitForRay(int frame) {
        return waitFor([&] {
            if (Immortality::GetDuration() < 1) Immortality::Activate(0.01f);  // Stars would keep him down.
            ProvokeRay();
            return Shows("electric_eye_attack") && m_eye->m_figure->m_config.frame == frame &&
                   GetHero()->GetStateId() == Move && !IsStarFlying();
        });
    }
    // What the next frames cost the hero at their worst.
    int Suffer(int frames) {
        GameData* run = GameData::GetInstance();
        int lost = 0;
        // Healing before every frame keeps him alive through all of them and lets the sum show
        // each hit in full.
        for (int i = 0; i < frames; ++i) {
            Heal();
            const int health = run->GetHealth();
            frame();
            lost += health - run->GetHealth();
        }
        return lost;
    }

    ElectricEye* m_eye = nullptr;
};

TEST_F(ElectricEyeTest, DamagePassesFromFeelerToFeelerAndCountsNoKill) {
    const int kills = GameData::GetInstance()->GetTotalKills();
    // At 200 points each, 300 kill the first feeler and leave the second 100; 99 and then 1 finish
    // it; 199 leave the third a single point, which the last 50 take.
    constexpr struct {
        int damage, feelersLeft;
    } Blows[] = {{300, 2}, {99, 2}, {1, 1}, {199, 1}, {50, 0}};
    for (const auto& [damage, feelersLeft] : Blows) {
        Strike(damage);
        EXPECT_EQ(CountLiveFeelers(), feelersLeft) << "after " << damage;
        frame(2);
    }
    EXPECT_EQ(GameData::GetInstance()->GetTotalKills(), kills);
    for (Feeler* feeler : m_eye->GetFeelers()) {
        EXPECT_TRUE(feeler->IsRagdoll());
        EXPECT_NEAR(feeler->getPositionX(), m_eye->getPositionX(), 100) << "it falls where it was";
    }
}

TEST_F(ElectricEyeTest, TheRayGoesThroughAGuardOnceAndMissesWhoJumpsOrSlides) {
    Strike(400);  // The hero keeps his guard up at any distance while a feeler lives.
    // The ray's 145 times 1.3 is 188.5, of which 188 count. A second hit by the same ray would
    // bring the sum to 376.
    constexpr struct {
        CharacterStateId answer;
        int damage;
    } Cases[] = {{Jump, 0}, {Slide, 0}, {Move, 188}, {Block, 188}};
    for (const auto& [answer, damage] : Cases) {
        ASSERT_TRUE(WaitForRay(43));
        GetHero()->TransitTo(answer);
        // The key stays down through both measurements, since the ray reaches him only in the
        // second.
        if (answer == Block) m_host.key(HoldKey, true);
        EXPECT_EQ(Suffer(6), 0);
        EXPECT_EQ(GetHero()->GetStateId(), answer);
        EXPECT_EQ(Suffer(34), damage) << int(answer);
        m_host.key(HoldKey, false);
    }
}

TEST_F(ElectricEyeTest, AHitEndsTheRayAndTheFightGoesOn) {
    ASSERT_TRUE(WaitForRay(45));
    ASSERT_TRUE(Endure([&] { return m_eye->IsFiring(); }));
    Strike(1);
    EXPECT_FALSE(m_eye->IsFiring());
    EXPECT_EQ(Suffer(20), 0);
    EXPECT_TRUE(Endure([&] { return IsStarFlying() || Shows("electric_eye_attack"); }));
    EXPECT_TRUE(IsStarFlying()) << "the feelers don't wait for another ray to end";
}

TEST_F(ElectricEyeTest, AFeelerShootsAgainAfterItsShotWasBrokenOff) {
    // Two feelers of 200 fall, so the stars awaited below must come from the last one.
    Strike(400);
    Feeler* last = m_eye->GetFeelers().back();
    for (const bool byShop : {false, true}) {
        // From idle, with no star in the air, the attack seen next is a new one.
        ASSERT_TRUE(Endure([&] { return !IsStarFlying() && last->GetStateId() == BattleIdle; }));
        ASSERT_TRUE(Endure([&] { return last->GetStateId() == Attack; }));
        if (byShop)
            VisitShop();
        else
            Strike(1);
        EXPECT_FALSE(last->GetBody()->IsEnabled());
        EXPECT_TRUE(Endure([&] { return IsStarFlying(); }));
    }
}

TEST_F(ElectricEyeTest, AStarFindsTheRunningHero) {
    ASSERT_TRUE(Endure([&] { return IsStarFlying(); }));
    int lost = 0;
    for (int i = 0; i < 90 && lost == 0; ++i) lost = Suffer(1);
    EXPECT_EQ(lost, 97);
}

TEST_F(ElectricEyeTest, ItBitesOnlyOnceAFeelerIsGoneAndKeepsTheBloodOnItsJaws) {
    // The counter rises only at checks that see no bite, so it passes 1200 only if none of them
    // saw one.
    int frames = 0;
    Endure([&] { return m_eye->GetFightState() == FightState::Bite || ++frames > 1200; });
    EXPECT_GT(frames, 1200);
    Strike(600);
    // A star still in flight could add its own 97 to the bite's.
    ASSERT_TRUE(Endure([&] { return !IsStarFlying() && !Shows("electric_eye_jaw_attack_end"); }));
    for (int bite = 0; bite < 2; ++bite) {
        ASSERT_TRUE(Endure([] { return Shows("electric_eye_jaw_attack_end"); }));
        EXPECT_EQ(Suffer(35), 97);
        // Two after either bite: the second must not pile further overlays on those of the first.
        EXPECT_EQ(m_eye->m_figure->GetOverlays().size(), 2u);
        EXPECT_NE(m_eye->GetFightState(), FightState::Bite);
    }
}

TEST_F(ElectricEyeTest, WhenItLeavesNothingBringsItBack) {
    LetEscape();
    const int health = m_eye->GetHealth();
    Strike(100);
    EXPECT_EQ(m_eye->GetHealth(), health);
    m_eye->Retreat();
    EXPECT_EQ(m_eye->GetFightState(), FightState::Leave);
    EXPECT_TRUE(Endure([] { return !GetBoss(); }));
    EXPECT_EQ(RangedAttackType::m_totalProjectiles, 0);
}
