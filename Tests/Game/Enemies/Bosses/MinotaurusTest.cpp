/*
 * Puts a Minotaurus of level 1 in an arena with the hero and checks his charge: whom it hits, what
 * brings him down and when he lets the hero go. Most tests first wait with WaitForCharge, then
 * place the hero or the boss by hand and pass blows straight to OnHit, so that the outcome depends
 * on position and state and not on the hero's own attacks.
 */
#include "Game/Enemies/Bosses/Minotaurus.h"
#include "Tests/Support/Arena.h"

using namespace game;
using enum CharacterStateId;

class MinotaurusTest : public Arena {
protected:
    void SetUp() override {
        Arena::SetUp();
        auto context = std::make_unique<BossContext>();
        context->level = 1;
        m_boss = BossFactory::GetInstance()->GenericCreate(BossType::Minotaurus, context);
        ASSERT_TRUE(m_boss);
        Add(m_boss, 90);
        m_hero->m_holdBattleIdle = false;
    }
    // He runs ahead and comes back when some seconds of fighting have passed.
    bool WaitForCharge() {
        // Until gives the seconds it took, and 30 means that no charge came. Health is reset at
        // each check so that the hero outlives the fighting before it. A speed below -5 is a run
        // to the left, back towards him.
        return Until(30, [&] {
                   GameData::GetInstance()->ResetHealth();
                   return m_boss->IsOverrideFSM() && m_boss->GetBody()->GetLinearVelocity().x < -5;
               }) < 30;
    }
    AttackDataPtr MakeBlow(float damageFactor) {
        auto attack = std::make_shared<AttackData>();
        attack->target = m_boss;
        attack->attacker = m_hero.get();
        attack->zone = std::make_shared<Zone>();
        attack->zone->damageFactor = damageFactor;
        return attack;
    }

    Boss* m_boss = nullptr;
};

TEST_F(MinotaurusTest, HeRunsAheadAndTossesAHeroWhoWaits) {
    ASSERT_TRUE(WaitForCharge());
    const int health = GameData::GetInstance()->GetHealth();
    EXPECT_LT(Until(3, [&] { return m_hero->IsRagdoll(); }), 3);
    EXPECT_LT(GameData::GetInstance()->GetHealth(), health);
}

TEST_F(MinotaurusTest, TheChargingBossFallsOnlyToABlowFromAbove) {
    ASSERT_TRUE(WaitForCharge());
    const int health = m_boss->GetHealth();
    // The same blow is struck twice, and only the hero's height differs: level with the boss it
    // costs nothing, from 40 above it counts and fells him.
    m_boss->OnHit(m_hero, MakeBlow(0.1f));
    EXPECT_EQ(m_boss->GetHealth(), health);
    m_hero->setPosition(m_hero->getPositionX(), m_boss->getPositionY() + 40);
    m_boss->OnHit(m_hero, MakeBlow(0.1f));
    EXPECT_LT(m_boss->GetHealth(), health);
    EXPECT_LT(Until(0.5f, [&] { return m_boss->IsRagdoll(); }), 0.5f);
    EXPECT_FALSE(m_boss->IsOverrideFSM());
    EXPECT_FALSE(m_hero->m_holdBattleIdle);
}

TEST_F(MinotaurusTest, ABossWhoEscapesLetsTheHeroGo) {
    ASSERT_TRUE(WaitForCharge());
    ASSERT_TRUE(m_hero->m_holdBattleIdle) << "he pins a hero who runs up to him";
    m_boss->OnBossFailed();
    // Checked before another frame runs, so the escape itself must free him.
    EXPECT_FALSE(m_hero->m_holdBattleIdle);
    const float lead = m_boss->getPositionX() - m_hero->getPositionX();
    Run(0.5f);
    // The boss has to draw at least 40 further ahead in half a second, with the hero no longer
    // held.
    EXPECT_GT(m_boss->getPositionX() - m_hero->getPositionX(), lead + 40);
    const int health = m_boss->GetHealth();
    m_boss->OnHit(m_hero, MakeBlow(1));
    EXPECT_EQ(m_boss->GetHealth(), health);
}

TEST_F(MinotaurusTest, HeDoesNotPinAHeroWhoIsDown) {
    ASSERT_LT(Until(30,
                    [&] {
                        GameData::GetInstance()->ResetHealth();
                        return m_boss->m_figure->m_config.name == "minotaur_battle_prepare_for_run";
                    }),
              30);
    // Knocked down without damage just as the boss gets ready, when he would otherwise pin him.
    m_hero->TransitTo(Hit, MakeKnockDown(m_boss, m_hero, 0, 1));
    ASSERT_EQ(m_hero->GetStateId(), CharacterStateId::Ragdoll);
    m_boss->setPosition(m_hero->getPositionX() + 200, 0);
    m_boss->SynchronizePhx();
    Run(0.1f);
    // Pinning would have put him on his feet into another state.
    EXPECT_EQ(m_hero->GetStateId(), CharacterStateId::Ragdoll);
}

TEST_F(MinotaurusTest, HeParriesFacingTheHero) {
    m_boss->SetFlipX(true);  // As after a charge that has brought him down.
    m_boss->TransitTo(Block);
    Run(0.1f);
    ASSERT_EQ(m_boss->GetStateId(), Block);
    // A positive scale means that the flip is undone: he looks left again, where the hero is.
    EXPECT_GT(m_boss->getScaleX(), 0);
}

TEST_F(MinotaurusTest, TheHeroStandsInFrontOfHisBody) {
    Run(0.1f);
    // The last child is drawn last and so covers the others. Alive, the boss is in front; his
    // death must change the order.
    ASSERT_EQ(m_scene->getChildren().back(), m_boss);
    m_boss->OnHit(m_hero, MakeBlow(1000));
    Run(0.1f);
    EXPECT_EQ(m_scene->getChildren().back(), m_hero.get());
}

TEST_F(MinotaurusTest, HeGetsUpAtOnceWhenTheHeroRunsOn) {
    ASSERT_TRUE(WaitForCharge());
    m_hero->setPosition(m_hero->getPositionX(), m_boss->getPositionY() + 40);
    m_boss->OnHit(m_hero, MakeBlow(0.1f));
    ASSERT_LT(Until(0.5f, [&] { return m_boss->IsRagdoll(); }), 0.5f);
    // The hero is now 200 past the fallen boss, which is what makes him get up early.
    m_hero->setPosition(m_boss->getPositionX() + 200, 0);
    m_hero->SynchronizePhx();
    Run(0.1f);
    EXPECT_FALSE(m_boss->IsRagdoll()) << "the ground under him may soon be gone";
    EXPECT_TRUE(m_boss->IsOverrideFSM()) << "he runs after him";
}
