/*
 * Puts orcs at chosen distances from the hero and checks how they walk, guard, take blows, strike
 * and die. AddEnemy, Run and Until come from the arena: the tests place an enemy, let time pass or
 * wait for a state, then look at health and state. Hit builds a blow and gives it to the enemy's
 * OnHit without any swing of the hero's, while Scratch and Kill supply damage factors that don't
 * depend on how strong he is. Tests that need enemies to stand still take their own decisions away
 * with SetOverrideFSM.
 */
#include "Game/Characters/Ragdoll/Ragdoll.h"
#include "Game/Data/CharacterData.h"
#include "Game/Enemies/Enemy.h"
#include "Game/Traps/Trap.h"
#include "Tests/Support/Arena.h"

using namespace game;
using enum CharacterStateId;

class EnemyTest : public Arena {
protected:
    // A blow of the hero's; he deals as much as the run's data say.
    void Hit(Enemy* enemy, float damageFactor = 1, IAttacker* attacker = nullptr, float knockDownTime = 0) {
        auto attack = std::make_shared<AttackData>();
        attack->target = enemy;
        // Without another attacker the blow is the hero's, and so one that a guard can stop.
        attack->attacker = attacker ? attacker : m_hero.get();
        attack->zone = std::make_shared<Zone>();
        attack->zone->damageFactor = damageFactor;
        attack->ragdollTime = knockDownTime;
        enemy->OnHit(attack->attacker, attack);
    }
    // Enough for a wound, not for more.
    float Scratch() const { return 5.0f / float(m_hero->GetDamage()); }
    // Dividing by the hero's damage cancels it again when the blow is worked out: at a damage of
    // 20 the factor is 5000, and 5000 times 20 is 100000.
    float Kill() const { return 100000.0f / float(m_hero->GetDamage()); }

    int GetHealth() const { return GameData::GetInstance()->GetHealth(); }
};

TEST_F(EnemyTest, AnOrcWalksUpToTheHeroAndStrikesHim) {
    Enemy* orc = AddEnemy(EnemyType::Orc, 250);
    const int health = GetHealth();
    // Until answers the limit itself when the time runs out, so a smaller value means that the
    // state was reached.
    EXPECT_LT(Until(15, [&] { return orc->GetStateId() == Attack; }), 15);
    EXPECT_NEAR(orc->getPositionX(), 60, 30);
    EXPECT_NEAR(orc->getPositionY(), 0, 3);
    EXPECT_GT(orc->getScaleX(), 0) << "he faces the hero, who stands left of him";
    EXPECT_LT(Until(3, [&] { return GetHealth() < health; }), 3);
}

TEST_F(EnemyTest, HeWalksAsFastAtAnyFrameRate) {
    for (const float rate : {30.0f, 60.0f, 100.0f}) {
        m_frameTime = 1 / rate;
        Enemy* orc = AddEnemy(EnemyType::Orc, 250);
        // The measurement starts once he is under way, so the time he takes to set off doesn't
        // count.
        ASSERT_LT(Until(2, [&] { return orc->getPositionX() < 240; }), 2);
        Run(1);
        // From just under 240 to 192 he covers about 48 points in the second, whatever the length
        // of a frame.
        EXPECT_NEAR(orc->getPositionX(), 192, 6) << rate;
        // He stays in the arena, so he is moved far off to leave the way free for the orc of the
        // next rate.
        orc->setPosition(5000, 0);
        orc->SynchronizePhx();
    }
}

TEST_F(EnemyTest, HeFallsOffAnEdgeAndFightsOnBelow) {
    Enemy* orc = AddEnemy(EnemyType::Orc, 250);
    Run(0.1f);
    // Lifted 100 points above the ground, with nothing under him, which stands in for an edge.
    orc->setPosition(250, 100);
    orc->SynchronizePhx();
    orc->TransitTo(BattleIdle);
    EXPECT_LT(Until(2, [&] { return orc->GetStateId() == Fall; }), 2);
    EXPECT_LT(Until(3, [&] { return orc->GetStateId() != Fall; }), 3);
    Run(0.2f);
    EXPECT_NEAR(orc->getPositionY(), 0, 5);
}

TEST_F(EnemyTest, AGuardKeepsOffWhatCanBeBlocked) {
    Enemy* orc = AddEnemy(EnemyType::Orc, 100);
    orc->TransitTo(BattleIdle);
    orc->TransitTo(Block);
    const int health = orc->GetHealth();
    Hit(orc);
    EXPECT_EQ(orc->GetHealth(), health);
    EXPECT_EQ(orc->GetStateId(), Block);

    struct Rock : IAttacker {
        int GetDamage() override { return 7; }
        engine::Vec2 GetPosition() override { return {}; }
        bool IsUnblockable() override { return true; }
        std::optional<b2Vec2> GetHitImpulse(const AttackData&, bool) override { return std::nullopt; }
    } rock;
    // He still holds his guard from the blow before, so the seven points show that an unblockable
    // attacker gets through it.
    Hit(orc, 1, &rock);
    EXPECT_EQ(orc->GetHealth(), health - 7);
}

TEST_F(EnemyTest, ABlowWithoutAZoneStillHurts) {
    Enemy* orc = AddEnemy(EnemyType::Orc, 100, 20);
    auto attack = std::make_shared<AttackData>();
    attack->target = orc;
    attack->attacker = m_hero.get();
    const int health = orc->GetHealth();
    orc->OnHit(m_hero.get(), attack);
    // Health stops at zero, so a hero who deals more than the orc has left is covered as well.
    EXPECT_EQ(orc->GetHealth(), std::max(health - m_hero->GetDamage(), 0));
}

TEST_F(EnemyTest, HeFinishesHisOwnBlowWhenHeIsHit) {
    Enemy* orc = AddEnemy(EnemyType::Orc, 50);
    ASSERT_LT(Until(10, [&] { return orc->GetStateId() == Attack; }), 10);
    const int health = orc->GetHealth();
    Hit(orc, Scratch());
    EXPECT_LT(orc->GetHealth(), health);
    // The wound counts but doesn't interrupt him. The same scratch in BattleIdle below does
    // stagger him, so the state makes the difference and not the damage.
    EXPECT_EQ(orc->GetStateId(), Attack);
    ASSERT_LT(Until(10, [&] { return orc->GetStateId() == BattleIdle; }), 10);
    Hit(orc, Scratch());
    // Written out in full because the fixture's method Hit hides the enumerator of the same name.
    // In the lines above, the short name means the method.
    EXPECT_EQ(orc->GetStateId(), CharacterStateId::Hit);
}

TEST_F(EnemyTest, ABlowStaggersThoseWhoStandBehindHimAndStillTouchHim) {
    Enemy* first = AddEnemy(EnemyType::Orc, 200);
    Enemy* second = AddEnemy(EnemyType::Orc, 230);
    Enemy* third = AddEnemy(EnemyType::Orc, 170);
    // They must stay where they are put, or they would walk up to the hero and change who touches
    // whom.
    for (const auto& enemy : m_enemies) enemy->SetOverrideFSM(true);
    Run(0.5f);
    for (const auto& enemy : m_enemies) enemy->TransitTo(BattleIdle);
    Run(1.5f);
    // Someone carries the second one off.
    const auto staggered = [&](Enemy* enemy) {
        // Both start from BattleIdle, so a stagger left over from an earlier call can't be taken
        // for a new one.
        first->TransitTo(BattleIdle);
        enemy->TransitTo(BattleIdle);
        first->CheckAdjacentForHit();
        Run(0.05f);
        return enemy->GetStateId() == CharacterStateId::Hit;
    };
    // A larger x is behind the first orc, as the hero stands to the left. At 25 points the two
    // still touch.
    second->setPosition(first->getPositionX() + 25, 0);
    second->SynchronizePhx();
    Run(0.05f);
    EXPECT_TRUE(staggered(second));
    EXPECT_FALSE(staggered(third)) << "he stands before him";
    Run(1);
    // Still behind him but no longer in touch, so nothing but the contact differs from the case
    // that staggers.
    second->setPosition(600, 0);
    second->SynchronizePhx();
    Run(0.05f);
    EXPECT_FALSE(staggered(second));
}

TEST_F(EnemyTest, ADeadEnemyCountsOnceFallsApartAndGoes) {
    Enemy* orc = AddEnemy(EnemyType::Orc, 60);
    const int experience = GameData::GetInstance()->GetExperiencesPerKills();
    Hit(orc, Kill());
    // The second fatal blow hits an enemy who is already dead, and the kill must still count once.
    Hit(orc, Kill());
    EXPECT_TRUE(orc->IsDead());
    EXPECT_EQ(orc->GetHealth(), 0);
    EXPECT_EQ(GameData::GetInstance()->GetEnemyKills(EnemyType::Orc), 1);
    EXPECT_GT(GameData::GetInstance()->GetExperiencesPerKills(), experience);
    EXPECT_LT(Until(1, [&] { return orc->IsRagdoll(); }), 1);
    EXPECT_LT(Until(10, [&] { return orc->GetRagdoll()->IsDisposing(); }), 10);
}

TEST_F(EnemyTest, WhoIsKilledAsHeLiesGoesToo) {
    Enemy* orc = AddEnemy(EnemyType::Orc, 60, 20);
    Hit(orc, Scratch(), nullptr, 5);
    // Three of the five seconds on the ground have passed, so he is still lying there when the
    // fatal blow comes.
    Run(3);
    ASSERT_TRUE(orc->IsRagdoll());
    Hit(orc, Kill());
    // This fails too if he is not disposed of, since Until then answers 10.
    EXPECT_NEAR(Until(10, [&] { return orc->GetRagdoll()->IsDisposing(); }), 2, 0.5f);
}

TEST_F(EnemyTest, AChieftainIsStrongerAndWearsHisMark) {
    Enemy* orc = AddEnemy(EnemyType::Orc, 100, 3);
    EXPECT_EQ(orc->GetHealth(), 105);
    EXPECT_EQ(orc->GetDamage(), 25);
    const size_t overlays = orc->m_figure->GetOverlays().size();
    orc->SetChieftain();
    EXPECT_TRUE(orc->IsChieftain());
    // Two and a half times 105 is 262.5, rounded down. The damage rises by half, from 25 to 37.5,
    // which gives 37.
    EXPECT_EQ(orc->GetHealth(), 262);
    EXPECT_EQ(orc->GetDamage(), 37);
    EXPECT_EQ(orc->m_figure->GetOverlays().size(), overlays + 1);
}

TEST_F(EnemyTest, AHeldBlowGoesOnWhenHeIsTold) {
    Enemy* orc = AddEnemy(EnemyType::Orc, 50);
    orc->SetOverrideFSM(true);
    auto attack = std::make_shared<AttackData>();
    attack->target = m_hero;
    attack->attacker = orc;
    attack->zone = std::make_shared<Zone>();
    attack->zone->category = AnimationCategory::ZoneAttack1;
    attack->hold = true;
    orc->TransitTo(Attack, attack);
    const int health = GetHealth();
    // As long as the wait allowed after the release, so a blow that is merely slow would show
    // here.
    Run(3);
    EXPECT_EQ(GetHealth(), health);
    EXPECT_EQ(orc->GetStateId(), Attack);
    EXPECT_TRUE(orc->SendEvent(CharacterEvents::ResumeAttack));
    EXPECT_LT(Until(3, [&] { return GetHealth() < health; }), 3);
}
