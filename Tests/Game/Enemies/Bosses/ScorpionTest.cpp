/*
 * Plays a boss fight against a running hero and checks what the two blows cost him, how the claws
 * break, where the boss keeps himself and how he dies. Chase lets the fight go on with the hero
 * immortal until a condition holds, which brings it to a chosen moment. SufferBlow then lets the
 * blow that has begun run out against a vulnerable hero and measures the loss. Strike hands damage
 * straight to the boss's OnHit, so the amounts don't depend on the hero's own strength.
 */
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Enemies/Bosses/Scorpion/Scorpion.h"
#include "Game/Enemies/Bosses/Scorpion/ScorpionLegs.h"
#include "Tests/Support/Arena.h"

using namespace game;
using enum CharacterStateId;

// At level 1: health 950, claws 275 each, sting 65, slam 125.
class ScorpionTest : public Arena {
protected:
    // Unblockable and without an impulse, so the blows from Strike differ in nothing but the
    // damage set before each.
    struct Attacker : IAttacker {
        int GetDamage() override { return damage; }
        engine::Vec2 GetPosition() override { return {}; }
        bool IsUnblockable() override { return true; }
        std::optional<b2Vec2> GetHitImpulse(const AttackData&, bool) override { return {}; }
        int damage = 0;
    };

    void SetUp() override {
        Arena::SetUp();
        auto context = std::make_unique<BossContext>();
        context->level = 1;
        m_boss =
            dynamic_cast<Scorpion*>(BossFactory::GetInstance()->GenericCreate(BossType::Scorpion, context));
        // A fatal failure in SetUp makes the framework skip the test body, so the tests use m_boss
        // without checking it again.
        ASSERT_TRUE(m_boss);
        Add(m_boss, 180);
        m_hero->m_holdBattleIdle = false;
        m_hero->TransitTo(Move);
    }

    // The caller gets the attack back because OnHit leaves the point of impact in it. The attacker
    // is a member and not a local, so the raw pointer in the attack stays valid after the call.
    AttackDataPtr Strike(int damage) {
        m_attacker.damage = damage;
        auto attack = std::make_shared<AttackData>();
        attack->target = m_boss;
        attack->attacker = &m_attacker;
        m_boss->OnHit(&m_attacker, attack);
        return attack;
    }
    // The hero runs on unharmed meanwhile.
    template <class Condition>
    bool Chase(float seconds, Condition condition) {
        GameData::GetInstance()->SetImmortal(true);
        // Until answers the time that passed, so reaching the limit means the condition did not
        // come true. Immortality ends in both cases, or a SufferBlow that follows would measure
        // nothing.
        const bool cameTrue = Until(seconds, condition) < seconds;
        GameData::GetInstance()->SetImmortal(false);
        return cameTrue;
    }
    const std::string& GetPose() const { return m_boss->m_figure->m_config.name; }
    bool IsStinging() const {
        return m_boss->GetStateId() == Attack && GetPose().starts_with("scorpion_battle_attack_b");
    }
    // Any attack pose without the sting's prefix counts as a slam.
    bool IsSlamming() const { return m_boss->GetStateId() == Attack && !IsStinging(); }
    bool IsShown(const char* part) const { return m_boss->m_figure->GetChildByName(part)->isVisible(); }
    // Positive while the boss is to the right of the hero, which is the way the hero runs.
    float GetLead() const { return m_boss->getPositionX() - m_hero->getPositionX(); }
    // What the blow that has begun costs the hero.
    int SufferBlow() {
        const int health = GameData::GetInstance()->GetHealth();
        Until(3, [&] { return m_boss->GetStateId() != Attack; });
        return health - GameData::GetInstance()->GetHealth();
    }

    Scorpion* m_boss = nullptr;
    Attacker m_attacker;
};

TEST_F(ScorpionTest, AGuardStopsTheStingButNotTheSlam) {
    ASSERT_TRUE(Chase(3, [&] { return IsStinging(); }));
    m_hero->TransitTo(Block);
    EXPECT_EQ(SufferBlow(), 0);
    m_hero->TransitTo(BattleIdle);

    EXPECT_FALSE(Chase(4, [&] { return IsSlamming(); })) << "not before eight seconds";
    // The failed wait above has used up four seconds, so these ten begin after them.
    ASSERT_TRUE(Chase(10, [&] { return IsSlamming(); }));
    m_hero->TransitTo(Block);
    EXPECT_GE(SufferBlow(), 125);
    EXPECT_TRUE(m_hero->IsRagdoll());
}

TEST_F(ScorpionTest, AJumpClearsBothBlows) {
    // Timed by the frame of the animation and not by seconds, so the jump meets the same moment of
    // the blow whenever the attack began.
    ASSERT_TRUE(Chase(3, [&] { return IsStinging() && m_boss->m_figure->m_config.frame == 10; }));
    m_hero->TransitTo(Jump);
    EXPECT_EQ(SufferBlow(), 0);
    ASSERT_TRUE(Chase(15, [&] { return IsSlamming() && m_boss->m_figure->m_config.frame == 20; }));
    m_hero->TransitTo(Jump);
    EXPECT_EQ(SufferBlow(), 0);

    ASSERT_TRUE(Chase(6, [&] { return IsStinging(); }));
    const int sting = SufferBlow();
    EXPECT_GE(sting, 65);
    // 97 is one and a half times 65, rounded down. A sting that still carried the slam's damage
    // would cost at least 125.
    EXPECT_LE(sting, 97) << "the slam's damage is over";
}

TEST_F(ScorpionTest, OneBlowBreaksOneClawAndOnlyThatEndsAnAttack) {
    ASSERT_TRUE(Chase(3, [&] { return IsStinging(); }));
    Strike(10);
    EXPECT_EQ(m_boss->GetStateId(), Attack);
    // The first claw has 275 - 10 = 265 left. If the rest of a blow went on to the next claw, 600
    // would break both, as they need 265 + 275 = 540.
    EXPECT_EQ(Strike(600)->hitPoint.x, -90);
    EXPECT_EQ(m_boss->GetStateId(), Hit);
    // One point short of a whole claw, so the second claw survives this just when nothing of the
    // 600 has reached it.
    Strike(274);
    EXPECT_EQ(m_boss->GetClawsLeft(), 1) << "what was left of the blow is lost";
    // Watched for four seconds instead of looked at once, because a later pose could show the
    // broken part again.
    EXPECT_FALSE(Chase(4, [&] { return IsShown("enemy_scorpion_claw_up"); }));
    EXPECT_TRUE(IsShown("enemy_scorpion_claw_up_back"));
}

TEST_F(ScorpionTest, HeOvertakesAHeroWhoHasPassedHim) {
    // A condition that stays false turns Chase into a plain wait with an immortal hero.
    Chase(0.5f, [] { return false; });
    ASSERT_TRUE(Chase(3, [&] { return m_boss->GetStateId() == BattleIdle; }));
    m_boss->setPosition(m_hero->getPositionX() - 100, 0);
    m_boss->SynchronizePhx();
    m_boss->SetStamina(2);
    float highest = 0;
    // The condition also keeps a record: it notes the greatest height at each check, and ends the
    // wait early if the boss turns round.
    EXPECT_FALSE(Chase(4, [&] {
        highest = std::max(highest, m_boss->getPositionY());
        return m_boss->getScaleX() < 0;
    })) << "he would sting with his back to him";
    EXPECT_LT(highest, 5) << "he runs through him, not over him";
    EXPECT_GT(GetLead(), 100);
    EXPECT_FALSE(Chase(5, [&] { return GetLead() < 100; }));
}

TEST_F(ScorpionTest, WithoutClawsHeStaysNearerAndOnlyStings) {
    Chase(7, [] { return false; });
    EXPECT_NEAR(GetLead(), 180, 25);
    // The claws are broken just when the slam's damage is already set, so the test covers a slam
    // that is due and must be dropped.
    ASSERT_TRUE(Chase(3, [&] { return m_boss->GetDamage() == 125; })) << "a slam is due";
    Strike(275);
    Strike(275);
    // Longer than the fourteen seconds within which the slam comes while he has his claws.
    EXPECT_FALSE(Chase(20, [&] { return IsSlamming(); }));
    // With claws he keeps 155 to 205 points away, without them 75 to 125. The two ranges don't
    // overlap, so the check can tell them apart.
    EXPECT_NEAR(GetLead(), 100, 25);
    EXPECT_EQ(Strike(1)->hitPoint, engine::Vec2(-20, 20));
}

TEST_F(ScorpionTest, WithoutClawsHisStingLandsOnARunningAndOnABlockingHero) {
    Strike(275);
    Strike(275);
    for (const bool blocks : {false, true}) {
        SCOPED_TRACE(blocks);
        Chase(5, [] { return false; });
        // Caught in the first two frames, so that the guard is up well before frame 16, where the
        // sting is measured.
        ASSERT_TRUE(Chase(5, [&] { return IsStinging() && m_boss->m_figure->m_config.frame < 2; }));
        if (blocks) m_hero->TransitTo(Block);
        ASSERT_TRUE(Chase(2, [&] { return m_boss->m_figure->m_config.frame == 16; }));
        // Measured from the boss, so adding the lead gives the distance from the hero. With a lead
        // of 100 and the venom at -83 the sum is 17.
        const float venom = m_boss->m_figure->GetChildByName("enemy_scorpion_venom")->getPositionX();
        EXPECT_NEAR(GetLead() + venom, blocks ? 17 : 0, 12) << "before his sword, or on him";
    }
}

TEST_F(ScorpionTest, AClawMayBreakInsideAPhysicsStep) {
    PhxEntity trap(PhxEntityType::Trigger, nullptr);
    auto body = std::make_unique<PhxCharacterTrigger>();
    body->AddRect(1, 1, {12, 1}, 0);
    // A sensor reports the contact without pushing the boss aside.
    body->CurrentFixture().isSensor = true;
    body->SetFilter(CollisionCategory::Trigger, CollisionCategory::Enemy);
    trap.SetBody(std::move(body));
    int bodies = 0;
    trap.AddContactAction(PhxEntityType::Enemy, [&](b2Contact*, PhxEntity*, PhxEntity*) {
        // Later contacts must not break the second claw or overwrite the count of bodies.
        if (m_boss->GetClawsLeft() < 2) return;
        // Counted inside the step, where Box2D's world is locked and can create no body. The one
        // body more that is expected below therefore has to be made after the step.
        bodies = GameWorld::m_game_world->GetBodyCount();
        Strike(275);
    });
    ASSERT_TRUE(Chase(3, [&] { return m_boss->GetClawsLeft() == 1; }));
    EXPECT_EQ(GameWorld::m_game_world->GetBodyCount(), bodies + 1);
}

TEST_F(ScorpionTest, HisLegsDieWithHimAndLieUnderHim) {
    Chase(5, [] { return false; });
    const ScorpionLegs* legs = nullptr;
    for (const engine::Node* child : m_boss->getChildren())
        if (!legs) legs = dynamic_cast<const ScorpionLegs*>(child);
    ASSERT_TRUE(legs);
    const int kills = GameData::GetInstance()->GetTotalKills();
    Strike(950);
    // Taken right after the first blow; neither the second blow nor another second may add to it.
    const int killsOfBoth = GameData::GetInstance()->GetTotalKills() - kills;
    Strike(950);
    Run(1);
    EXPECT_EQ(GameData::GetInstance()->GetTotalKills() - kills, killsOfBoth) << "he dies once";
    ASSERT_TRUE(legs->IsRagdoll());
    // The legs are a child of the boss, so both positions together give the torso's place relative
    // to him.
    const engine::Vec2 belly =
        legs->getPosition() + legs->m_figure->GetChildByName("enemy_scorpion_legs_torso")->getPosition();
    EXPECT_NEAR(belly.x, 46, 50);
    EXPECT_NEAR(belly.y, 20, 20);
}
