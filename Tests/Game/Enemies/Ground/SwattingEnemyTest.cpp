/*
 * Two kinds of enemies strike down a hero who leaps at them, and the same tests run for both with
 * the limits from one table. The fixture puts the hero at a place relative to the enemy, in
 * mid-jump and with a chosen vertical speed, and an overridden FSM is the sign that a swat is
 * under way. Between two leaps the hero is sent far to the left, time runs until the swat is over,
 * and he goes back to Move.
 */
#include "Game/Characters/Ragdoll/Ragdoll.h"
#include "Tests/Support/Arena.h"

using namespace game;
using State = CharacterStateId;

namespace {

struct Swatter {
    const char* name;
    EnemyType type;
    // The two heights limit different things: fallHeight decides whether a falling hero provokes
    // the swat, reach whether the blow then hits him.
    float fallHeight, reach;  // Points above his feet.
    // For a hero on the right x changes its sign: the knight's {-2, 4} becomes {2, 4}.
    b2Vec2 impulse;           // For a hero on his left.
};
const Swatter Swatters[] = {{"Knight", EnemyType::DarkKnight, 60, 130, {-2, 4}},
                            {"Yeti", EnemyType::Yeti, 80, 145, {16, 0}}};

}  // namespace

class SwattingEnemyTest : public Arena, public testing::WithParamInterface<Swatter> {
protected:
    void SetUp() override {
        Arena::SetUp();
        m_enemy = AddEnemy(GetParam().type, 200);
        Run(0.2f);
        m_hero->m_holdBattleIdle = false;
        m_hero->TransitTo(State::Move);
    }
    // From the enemy's feet, in points.
    void PutHero(const engine::Vec2& place) {
        m_hero->setPosition(m_enemy->getPosition() + place);
        m_hero->SynchronizePhx();
    }
    // The hero comes into the sensor in mid-jump.
    void LeapTo(const engine::Vec2& place, float verticalSpeed) {
        // The state comes first, as a hero who is not jumping provokes nothing. The speed is set
        // after it, so that the value under test is the last one written.
        m_hero->TransitTo(State::Jump);
        PutHero(place);
        m_hero->GetBody()->SetLinearVelocity({0, verticalSpeed});
        // Two steps of a millisecond let the sensor notice him while he hardly moves: at speed 20
        // he rises about 20 * 0.002 = 0.04 physics units.
        for (int step = 0; step < 2; ++step) GameWorld::m_game_world.Step(0.001f, 8, 3);
    }
    void Strike(float damageFactor) {
        auto attack = std::make_shared<AttackData>();
        attack->target = m_enemy;
        attack->attacker = m_hero.get();
        attack->zone = std::make_shared<Zone>();
        attack->zone->damageFactor = damageFactor;
        m_enemy->OnHit(attack->attacker, attack);
    }
    bool IsSwatting() const { return m_enemy->IsOverrideFSM(); }
    static int GetHealth() { return GameData::GetInstance()->GetHealth(); }

    Enemy* m_enemy = nullptr;
};

TEST_P(SwattingEnemyTest, AHeroWhoJumpsAtHimIsStruckDownOnce) {
    ASSERT_LT(Until(3, [&] { return m_enemy->getPositionX() - m_hero->getPositionX() < 110; }), 3);
    const int health = GetHealth();
    m_hero->TransitTo(State::Jump);
    ASSERT_LT(Until(1, [&] { return IsSwatting(); }), 1);
    EXPECT_FALSE(m_enemy->m_knockbackAllowed);
    ASSERT_LT(Until(0.5f, [&] { return m_hero->IsRagdoll(); }), 0.5f);
    EXPECT_LT(Until(0.8f, [&] { return !IsSwatting(); }), 0.8f) << "by the animation's end";
    // A loss of at least one damage but less than two means that exactly one blow landed.
    EXPECT_GE(health - GetHealth(), m_enemy->GetDamage());
    EXPECT_LT(health - GetHealth(), 2 * m_enemy->GetDamage());
    EXPECT_TRUE(m_enemy->m_knockbackAllowed);
    EXPECT_FALSE(m_enemy->GetHitImpulse({}, false));
}

TEST_P(SwattingEnemyTest, OnlyALeapFromTheLeftProvokesHim) {
    // For the knight, whose limit is 60, a falling hero is struck at from 64 but not from 56. A
    // rising one is struck at from 45, below that limit. At x = 1 he is already right of the
    // enemy.
    const float limit = GetParam().fallHeight;
    const struct {
        engine::Vec2 place;
        float verticalSpeed;
        bool swats;
    } cases[] = {{{-25, 45}, 20, true},
                 {{-25, limit + 4}, -5, true},
                 {{-25, limit - 4}, -5, false},
                 {{1, 40}, 20, false}};
    for (const auto& [place, verticalSpeed, swats] : cases) {
        SCOPED_TRACE(place.y);
        LeapTo(place, verticalSpeed);
        EXPECT_EQ(IsSwatting(), swats);
        PutHero({-600, 300});
        Run(1.2f);
        m_hero->TransitTo(State::Move);
    }
    PutHero({-25, 45});
    Run(0.05f);
    EXPECT_FALSE(IsSwatting()) << "he did not jump";
}

TEST_P(SwattingEnemyTest, TheBlowReachesOnlySoHighAndPushesByTheSide) {
    const auto& [name, type, fallHeight, reach, impulse] = GetParam();
    const int health = GetHealth();
    const auto swatAt = [&](const engine::Vec2& place) {
        LeapTo({-25, 45}, 20);
        ASSERT_TRUE(IsSwatting());
        PutHero(place);
        // Only the enemy is updated, for 20 / 60 = 0.33 seconds, and the test steps no physics
        // meanwhile, so the hero stays at the height under test.
        for (int frame = 0; frame < 20; ++frame) m_enemy->UpdateObject(1 / 60.0f);
    };
    swatAt({20, reach + 1});
    EXPECT_EQ(GetHealth(), health);
    PutHero({-600, 0});
    Run(1.2f);
    m_hero->TransitTo(State::Move);

    swatAt({20, reach - 1});
    EXPECT_LT(GetHealth(), health);
    EXPECT_EQ(m_enemy->GetHitImpulse({}, false), b2Vec2(-impulse.x, impulse.y));
}

TEST_P(SwattingEnemyTest, ASwatThatABlowCutsShortEndsByItself) {
    LeapTo({-25, 45}, 20);
    const int health = m_enemy->GetHealth();
    Strike(0.5f);
    EXPECT_LT(m_enemy->GetHealth(), health);
    PutHero({-600, 0});
    // The blow breaks off the animation, so its end cannot finish the swat. It must still be over
    // 0.9 to 1.1 seconds later and allow knockback again.
    EXPECT_NEAR(Until(2, [&] { return !IsSwatting(); }), 1, 0.1f);
    EXPECT_TRUE(m_enemy->m_knockbackAllowed);
}

TEST_P(SwattingEnemyTest, HisCorpseLetsTheHeroPass) {
    // Turned this way his scale in x is negative; the last line checks that neither death nor the
    // leap turned him round.
    m_enemy->SetFlipX(true);
    Strike(1000);
    ASSERT_LT(Until(1, [&] { return m_enemy->IsRagdoll(); }), 1);
    LeapTo({-25, 45}, 20);
    EXPECT_FALSE(IsSwatting());
    EXPECT_LT(m_enemy->getScaleX(), 0);
}

INSTANTIATE_TEST_SUITE_P(Kinds, SwattingEnemyTest, testing::ValuesIn(Swatters),
                         [](const auto& info) { return info.param.name; });
