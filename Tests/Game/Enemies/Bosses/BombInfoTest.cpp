/*
 * Checks when a grenade near the hero explodes, how far the blast reaches and when its entry
 * leaves the list. LayGrenade puts one bomb in place, and Burn moves time on in frames through
 * GoblinCarriage::UpdateBombs.
 */
#include "Game/Enemies/Bosses/GoblinCarriage/GoblinCarriage.h"
#include "Game/Enemies/Projectile.h"
#include "Tests/Support/Arena.h"

using namespace game;

class BombInfoTest : public Arena {
protected:
    static constexpr float Frame = 1 / 60.0f;

    void SetUp() override {
        Arena::SetUp();
        m_thrower = AddEnemy(EnemyType::Orc, 2000);
    }
    void TearDown() override {
        // The bombs go first, since each was given a plain pointer to the grenade that m_grenade
        // owns. LayGrenade keeps the same order.
        m_bombs.clear();
        m_grenade = nullptr;
        Arena::TearDown();
    }

    // So far before the hero's feet.
    void LayGrenade(float distance, float fuseTime) {
        m_bombs.clear();
        m_grenade =
            BombProjectile(GrenadeFrame, "enemy_orc_head", 0.3f, 0, 0, 0, 0, 0).Create(m_thrower, nullptr);
        m_grenade->sprite->setPosition(m_hero->getPosition() + engine::Vec2(distance, 0));
        m_bombs.push_back(std::make_unique<BombInfo>(m_thrower, 0.5f, m_grenade.get(), fuseTime));
    }
    void Burn(float seconds) {
        for (float time = 0; time < seconds; time += Frame) GoblinCarriage::UpdateBombs(m_bombs, Frame);
    }
    static int GetHealth() { return GameData::GetInstance()->GetHealth(); }

    Enemy* m_thrower = nullptr;
    std::unique_ptr<Projectile> m_grenade;
    BombList m_bombs;
};

TEST_F(BombInfoTest, TheBlastReachesAHeroWithinItsRangeThroughHisGuard) {
    ASSERT_TRUE(m_hero->TransitTo(CharacterStateId::Block));
    // The range ends at 64: one unit further costs nothing, and within it the factor 0.5 halves
    // the thrower's damage.
    for (const auto& [distance, damage] : {std::pair{65.0f, 0}, {64.0f, m_thrower->GetDamage() / 2}}) {
        const int health = GetHealth();
        LayGrenade(distance, 1);
        Burn(0.9f);
        EXPECT_EQ(GetHealth(), health);
        // Brings the total to about 1.1 seconds, past the fuse of 1.
        Burn(0.2f);
        EXPECT_EQ(health - GetHealth(), damage) << distance;
    }
}

TEST_F(BombInfoTest, ATouchSetsItOffOnceAndTheBlastIsSeenToItsEnd) {
    LayGrenade(10, 2);
    const int health = GetHealth();
    ProjectileArgs touch;
    touch.projectile = m_grenade.get();
    touch.attack = std::make_shared<AttackData>();
    // The second touch must not hurt again, so the loss below is that of one blast.
    for (int i = 0; i < 2; ++i) {
        m_grenade->hit = true;
        OnBombTouchesHero(m_bombs, touch);
    }
    EXPECT_EQ(health - GetHealth(), m_thrower->GetDamage() / 2);
    EXPECT_FALSE(m_grenade->entity->IsEnabled());
    Burn(0.25f);
    EXPECT_FALSE(m_grenade->hit);
    Burn(0.1f);
    EXPECT_TRUE(m_grenade->hit);
    // The entry outlives its projectile: it is still listed about 1.85 seconds after the touch and
    // gone by about 2.05.
    m_grenade = nullptr;
    Burn(1.5f);
    EXPECT_EQ(m_bombs.size(), 1u);
    Burn(0.2f);
    EXPECT_TRUE(m_bombs.empty());
}

TEST_F(BombInfoTest, AGrenadeThatIsGoneNeverExplodes) {
    LayGrenade(10, 0.5f);
    const int health = GetHealth();
    // Comes before the grenade is freed, so the bomb doesn't reach for it when the fuse of 0.5
    // seconds runs out.
    m_bombs.front()->ForgetProjectile();
    m_grenade = nullptr;
    Burn(2.1f);
    EXPECT_EQ(GetHealth(), health);
    EXPECT_TRUE(m_bombs.empty());
}
