/*
 * Each test gives an orc one projectile definition and drives the resulting attack by hand,
 * without waiting for the orc to fight. Throw builds the attack and launches the first projectile,
 * so it has to come before GetVelocity and Fly. The tests then follow speed, rotation, burning
 * time, the search for the hero and the end beyond the screen through the attack's list of
 * projectiles.
 */
#include "Game/Enemies/Enemy.h"
#include "Game/Enemies/EnemyAttackType.h"
#include "Game/Enemies/Projectile.h"
#include "Tests/Support/Arena.h"

using namespace game;

class ProjectileTest : public Arena {
protected:
    // An attack of an orc who stands right of the hero and throws whatever he is given.
    template <class Definition, class... Arguments>
    RangedAttackType& Throw(float x, bool facingRight, Arguments... arguments) {
        m_orc = AddEnemy(EnemyType::Orc, x);
        m_orc->SetOverrideFSM(true);
        m_orc->SetFlipX(facingRight);
        std::unique_ptr<ProjectileDef> definition = std::make_unique<Definition>(arguments...);
        m_attack = std::make_unique<RangedAttackType>(m_orc, definition, 50.0f, 300.0f,
                                                      AnimationCategory::SpecialAttack1);
        // This call launches the projectile. Its result is false because the hit comes later, from
        // the projectile and not from the throw.
        EXPECT_FALSE(m_attack->OnBeforeHit(nullptr)) << "the throw itself hits nobody";
        return *m_attack;
    }
    void TearDown() override {
        // The attack uses the orc and bodies in the physics world, so it has to go before the
        // arena is taken down.
        m_attack = nullptr;
        Arena::TearDown();
    }
    void Fly(float seconds) {
        // Time passes in frames of 1/60 second, so 0.95 seconds take about 57 of them.
        for (; seconds > 0; seconds -= 1 / 60.0f) {
            Run(0);
            m_attack->Update(1 / 60.0f);
        }
    }
    b2Vec2 GetVelocity() const {
        return m_attack->GetProjectiles().front()->entity->GetBody()->GetLinearVelocity();
    }

    static constexpr const char *Frame = "enemy_orc_sword.png", *Part = "enemy_orc_sword";
    Enemy* m_orc = nullptr;
    std::unique_ptr<RangedAttackType> m_attack;
};

TEST_F(ProjectileTest, ASpearFliesPointFirstWhereTheEnemyLooks) {
    const struct {
        bool facingRight;
        float speed, rotation;
    } cases[] = {{false, -10, -90}, {true, 10, 90}};
    for (const auto& [facingRight, speed, rotation] : cases) {
        SCOPED_TRACE(facingRight);
        Throw<SpearProjectile>(200, facingRight, Frame, Part, b2Vec2(0.3f, 0.3f), b2Vec2(-0.3f, 0), 180.0f,
                               10.0f, 0.02f);
        EXPECT_NEAR(GetVelocity().x, speed, 0.01f);
        EXPECT_NEAR(GetVelocity().y, 0, 0.01f);
        // The sprite is turned in Update, so its rotation can be read only after one.
        m_attack->Update(1 / 60.0f);
        const float shown = m_attack->GetProjectiles().front()->sprite->getRotation();
        // Angles that differ by whole turns are equal: 270 against -90 leaves a remainder of 0.
        EXPECT_NEAR(std::remainder(shown - rotation, 360), 0, 1);
    }
}

TEST_F(ProjectileTest, ABombBurstsWhenItsFuseIsBurnt) {
    Throw<BombProjectile>(300, true, Frame, Part, 0.3f, 15.0f, 2.0f, -10.0f, 0.5f, 1.0f);
    // Speed 2 at 15 degrees splits into about 1.93 forwards and 0.52 downwards.
    EXPECT_NEAR(GetVelocity().x, 2 * std::cos(engine::toRadians(15)), 0.01f);
    EXPECT_NEAR(GetVelocity().y, -2 * std::sin(engine::toRadians(15)), 0.01f);
    // A second bomb is thrown at once. If both used up the same fuse, it would be burnt after half
    // a second. As it is, both are there at 0.95 seconds and gone at 1.05.
    m_attack->OnBeforeHit(nullptr);
    Fly(0.95f);
    EXPECT_EQ(m_attack->GetProjectiles().size(), 2u) << "two bombs do not burn faster than one";
    EXPECT_GT(m_attack->GetProjectiles().front()->sprite->getPositionY(), -5) << "the ground holds it";
    Fly(0.1f);
    EXPECT_TRUE(m_attack->GetProjectiles().empty());
}

TEST_F(ProjectileTest, AHomingStarFindsTheHeroAndGoes) {
    const int health = GameData::GetInstance()->GetHealth();
    // The counter is shared by all attacks, so the test compares with its value before the throw.
    const int flying = RangedAttackType::m_totalProjectiles;
    // Thrown away from him.
    Throw<HomingProjectile>(150, true, Frame, Part, 0.05f, 180.0f, 6.0f, -0.2f, 0.2f, 5.0f);
    EXPECT_EQ(RangedAttackType::m_totalProjectiles, flying + 1);
    Fly(2);
    EXPECT_LT(GameData::GetInstance()->GetHealth(), health);
    EXPECT_TRUE(m_attack->GetProjectiles().empty());
    EXPECT_EQ(RangedAttackType::m_totalProjectiles, flying);
}

TEST_F(ProjectileTest, ProjectilesEndBeyondTheScreen) {
    const struct {
        bool right;
        float alive, gone;  // Points from the left edge.
    } cases[] = {{true, 470, 490}, {false, -140, -160}};
    for (const auto& [right, alive, gone] : cases) {
        SCOPED_TRACE(right);
        Throw<StoneProjectile>(200, right, Frame, Part, 0.4f, 180.0f, 0.0f, 0.0f, 0.0f);
        // The body belongs to the projectile, so this reference must not be used after the Update
        // that ends the flight.
        PhxEntity& entity = *m_attack->GetProjectiles().front()->entity;
        entity.SetTransform(ScreenUtils::ScreenToPhysics(engine::Vec2(alive, 200)), 0);
        // No time passes in this update; it only makes the attack look at where the projectile is.
        // The right limit lies between 470 and 490, the left one between -140 and -160.
        m_attack->Update(0);
        ASSERT_EQ(m_attack->GetProjectiles().size(), 1u);
        EXPECT_FALSE(m_attack->IsBehindLeftEdge());
        entity.SetTransform(ScreenUtils::ScreenToPhysics(engine::Vec2(gone, 200)), 0);
        m_attack->Update(0);
        EXPECT_TRUE(m_attack->GetProjectiles().empty());
    }
}
