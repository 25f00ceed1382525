/*
 * Sets large enemies and a goblin at measured distances from the hero and checks their blows,
 * missiles, weapons and falls. Meet brings in an enemy who takes no decisions of his own,
 * StartAttack places him and begins one attack, and FinishAttack waits for its end. RestoreHero
 * has to follow whatever throws, moves or wounds the hero, so that the next case starts from the
 * same place with full health. Missiles are looked up in the physics world and swords and bow in
 * the enemy's figure, so the tests see the same objects as the game.
 */
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/EnemyState.h"
#include "Game/Characters/Ragdoll/Ragdoll.h"
#include "Game/Enemies/EnemyAttackType.h"
#include "Tests/Support/Arena.h"

using namespace game;
using enum AnimationCategory;
using State = CharacterStateId;

// Yeti, troll and archer, and the goblin for his throw. They attack only when a test says so.
class GiantsTest : public Arena {
protected:
    void Meet(EnemyType type) {
        m_enemy = AddEnemy(type, 200);
        // Without this he would walk and strike by himself and spoil the distances. An enemy from
        // an earlier Meet stays in the arena, though m_enemy no longer points to him.
        m_enemy->SetOverrideFSM(true);
        Run(0.2f);
    }
    // From a distance between their edges, in points. Answers the animation.
    std::string StartAttack(float distance, AnimationCategory zone = ZoneAttack2) {
        // Each attack begins from the same state, even if the one before has not ended.
        m_enemy->TransitTo(State::BattleIdle);
        // Positions are centres, so half of each width is added to the gap. Widths of 40 and 60
        // with a distance of 40 put the centres 90 points apart.
        const float edges = (m_hero->getContentSize().width + m_enemy->getContentSize().width) / 2;
        m_enemy->setPositionX(m_hero->getPositionX() + edges + distance);
        m_enemy->SynchronizePhx();
        m_enemy->TransitTo(State::Attack, MakeBlow(m_enemy, m_hero, zone));
        // Read at once, while the attack's first animation is set. The answer can differ between
        // calls at the same distance, so some tests repeat the call.
        return m_enemy->m_figure->m_config.name;
    }
    void FinishAttack() {
        ASSERT_LT(Until(4, [&] { return m_enemy->GetStateId() != State::Attack; }), 4);
    }
    void Kill() {
        const AttackDataPtr blow = MakeBlow(m_hero, m_enemy, ZoneAttack2);
        // Large enough to kill with one blow, whatever the hero's own damage is.
        blow->zone->damageFactor = 1000;
        m_enemy->OnHit(m_hero.get(), blow);
        ASSERT_LT(Until(1, [&] { return m_enemy->IsRagdoll(); }), 1);
        Run(0.1f);
    }
    static AttackDataPtr MakeBlow(CharacterBase* attacker, CharacterBase* target, AnimationCategory zone) {
        auto blow = std::make_shared<AttackData>();
        blow->attacker = attacker;
        blow->target = target;
        blow->zone = std::make_shared<Zone>();
        blow->zone->category = zone;
        return blow;
    }
    // On his feet, whole, at x 0.
    void RestoreHero() {
        // A hero who has been thrown down needs time to get up, and he must stand before he can be
        // put back.
        Until(10, [&] {
            return m_hero->GetStateId() == State::BattleIdle || m_hero->GetStateId() == State::Move;
        });
        m_hero->TransitTo(State::BattleIdle);
        m_hero->setPosition(0, 0);
        m_hero->SynchronizePhx();
        // Moving him doesn't take away his speed, and with it he would slide off from 0 again.
        m_hero->GetBody()->SetLinearVelocity({0, 0});
        GameData::GetInstance()->ResetHealth();
    }
    static b2Body* FindProjectile() {
        // Box2D keeps its bodies in a linked list. The first one whose fixture belongs to a
        // projectile is taken; without one the answer is null, so the function can serve as a
        // condition for Until.
        for (b2Body* body = GameWorld::m_game_world->GetBodyList(); body; body = body->GetNext()) {
            const PhxFixtureData* data = PhxFixtureData::Get(body->GetFixtureList());
            if (data && data->entity->GetType() == PhxEntityType::Projectile) return body;
        }
        return nullptr;
    }
    FTCSprite* GetPart(const std::string& name) const { return m_enemy->m_figure->GetChildByName(name); }
    FTCCharacter* FindBow() const {
        // The bow is a child of the enemy himself and not a part of his figure, and is known by
        // its shooting animation. Null when he has none.
        for (engine::Node* child : m_enemy->getChildren())
            if (auto* figure = dynamic_cast<FTCCharacter*>(child); figure && figure->HasAnimation("bow_shot"))
                return figure;
        return nullptr;
    }
    // In the hand, on the hip.
    std::pair<bool, bool> GetSwords() const {
        return {GetPart("enemy_darknight_sword")->isVisible(),
                m_enemy->m_figure->GetOverlays().at(0)->sprite->isVisible()};
    }
    static int GetHealth() { return GameData::GetInstance()->GetHealth(); }

    static constexpr std::pair<bool, bool> InHand{true, false}, OnHip{false, true};
    Enemy* m_enemy = nullptr;
};

TEST_F(GiantsTest, OnlyTheYetisBlowAtTheBodyFellsTheHero) {
    Meet(EnemyType::Yeti);
    // The blow that leaves him standing comes first, as the hero is not restored between the two.
    for (const AnimationCategory zone : {ZoneAttack1, ZoneAttack2}) {
        const int health = GetHealth();
        StartAttack(40, zone);
        // Both blows have to hurt, so the check of the fall below doesn't pass because of a miss.
        ASSERT_LT(Until(2, [&] { return GetHealth() < health; }), 2);
        Run(0.1f);
        EXPECT_EQ(m_hero->IsRagdoll(), zone == ZoneAttack2);
    }
}

TEST_F(GiantsTest, TheTrollsStonesGetLighterWithTheDistance) {
    Meet(EnemyType::Troll);
    const struct {
        const char* animation;
        float distance, gravity, climb;  // The climb in degrees.
    } cases[] = {{"troll_battle_attack_a", 100, 0.7f, -10},
                 {"troll_battle_attack_a", 240, 0.5f, 10},
                 {"troll_battle_attack_b", 240, 0.4f, 20},
                 {"troll_battle_attack_b", 340, 0.2f, 20}};
    for (const auto& [animation, distance, gravity, climb] : cases) {
        SCOPED_TRACE(distance);
        // The troll may choose another attack at this distance, so he starts again until the
        // wanted animation comes, fifty times at the most. The assertion is the whole body of the
        // loop.
        for (int tries = 0; StartAttack(distance) != animation;) ASSERT_LT(++tries, 50);
        ASSERT_LT(Until(2, FindProjectile), 2);
        EXPECT_NEAR(FindProjectile()->GetGravityScale(), gravity, 0.01f);
        const b2Vec2 velocity = FindProjectile()->GetLinearVelocity();
        // The stone flies to the left, so x is negated to measure the angle from its own
        // direction. A velocity of -3, 3 gives a climb of 45 degrees and not 135.
        EXPECT_NEAR(ScreenUtils::radToDeg(std::atan2(velocity.y, -velocity.x)), climb, 3);
        // Lets the stone finish its flight, or FindProjectile could answer with it in the next
        // case.
        Run(2);
        RestoreHero();
    }
}

TEST_F(GiantsTest, TheTrollBloodiesHisHeadOnceAndEndsHisButt) {
    Meet(EnemyType::Troll);
    for (int butt = 0; butt < 2; ++butt) {
        const int health = GetHealth();
        EXPECT_EQ(StartAttack(40), "troll_battle_attack_c");
        FinishAttack();
        // Exactly one portion of damage, so the butt doesn't hit a second time while the two still
        // touch.
        EXPECT_EQ(GetHealth(), health - m_enemy->GetDamage());
        // The first butt adds the blood; after the second there is still one overlay and not two.
        EXPECT_EQ(m_enemy->m_figure->GetOverlays().size(), 1u);
    }
}

TEST_F(GiantsTest, ABlowMissesWhoHasGotOutOfItsReachHoweverFarTheyThrow) {
    for (const auto& [type, zone] : {std::pair(EnemyType::Troll, ZoneAttack2),
                                     {EnemyType::Goblin, ZoneAttack2},
                                     {EnemyType::DarkEldar, ZoneAttack1}}) {
        SCOPED_TRACE(int(type));
        Meet(type);
        // The last row is nearer than the first, which is a hit, so the height alone makes that
        // blow miss.
        const struct {
            float gap, height;
            bool isHit;
        } cases[] = {{58, 0, true}, {74, 0, false}, {57, 25, false}};
        for (const auto& [gap, height, isHit] : cases) {
            SCOPED_TRACE(height);
            const int health = GetHealth();
            StartAttack(40, zone);
            // The attack began with a gap of 40 and the hero at 0, so this opens the gap to the
            // one in the table: for 58 he goes to -18, and 40 + 18 is 58.
            m_hero->setPosition(40 - gap, height);
            m_hero->SynchronizePhx();
            // Without gravity he hangs at his height until the blow is over, instead of falling
            // back into its reach.
            m_hero->GetBody()->SetGravityScale(height > 0 ? 0 : 1);
            FinishAttack();
            EXPECT_EQ(GetHealth() < health, isHit);
            // Must come before RestoreHero, which waits for him to stand.
            m_hero->GetBody()->SetGravityScale(1);
            RestoreHero();
        }
        // Out of the way, so he can't block or touch the next type.
        m_enemy->setPositionX(2000);
        m_enemy->SynchronizePhx();
    }
}

TEST_F(GiantsTest, TheArcherDrawsHisSwordCloseUpAndPutsItAwayToShoot) {
    Meet(EnemyType::DarkEldar);
    EXPECT_EQ(GetSwords(), OnHip);
    for (const AnimationCategory cut : {ZoneAttack1, ZoneAttack3}) {
        StartAttack(40, cut);
        // Early in the cut the sword is still on the hip; it changes place during the animation
        // and not at its start.
        Run(0.2f);
        EXPECT_EQ(GetSwords(), OnHip) << "his hand is not there yet";
        FinishAttack();
        // It stays in his hand after the cut, and it takes the shot below to put it away. The
        // second round therefore starts from the hip again.
        EXPECT_EQ(GetSwords(), InHand);
        EXPECT_FALSE(FindProjectile());

        EXPECT_EQ(StartAttack(200), "eldar_battle_attack_a");
        EXPECT_EQ(FindBow()->m_config.name, "bow_shot");
        ASSERT_LT(Until(2, FindProjectile), 2);
        // Looked at as soon as the arrow exists, so the sword must be away before the shot and not
        // just after the attack.
        EXPECT_EQ(GetSwords(), OnHip);
        FinishAttack();
        EXPECT_EQ(FindBow()->m_config.name, "bow_idle");
        RestoreHero();
    }
}

TEST_F(GiantsTest, TheArcherFallsWithOneSword) {
    for (const bool drawn : {false, true}) {
        Meet(EnemyType::DarkEldar);
        m_enemy->ShowWeapon(drawn);
        Kill();
        // The pair covers both places, so it fails if the fall shows two swords or none.
        EXPECT_EQ(GetSwords(), drawn ? InHand : OnHip);
    }
}

TEST_F(GiantsTest, TheBowStaysInHisFistAndFadesWithIt) {
    Meet(EnemyType::DarkEldar);
    Kill();
    const FTCSprite* fist = GetPart("enemy_darknight_fist");
    // Below about half of the full 255, so the fade is well under way and a bow that stays solid
    // would be noticed.
    ASSERT_LT(Until(12, [&] { return fist->getOpacity() < 128; }), 12);
    EXPECT_NEAR(FindBow()->getOpacity(), fist->getOpacity(), 3);
    EXPECT_NEAR((FindBow()->getPosition() - fist->getPosition()).length(), 0, 0.1f);
    // The bow is held at a fixed angle to the fist, 115 degrees less, and keeps it while the
    // ragdoll turns.
    EXPECT_NEAR(FindBow()->getRotation(), fist->getRotation() - 115, 0.01f);
    // The bow must go with him. The pointer to the fist is not used after this.
    m_enemy->Destroy();
    EXPECT_FALSE(FindBow());
}

// Where a stone or an arrow leaves is decided by the poses: too high and it passes over him.
TEST_F(GiantsTest, StonesArrowsAndSpearsFindTheHeroStandingOrRunning) {
    // A hero who runs closes the distance during the throw, so he has a list of his own that
    // starts farther out.
    const struct {
        EnemyType type;
        const char* animation;
        std::vector<float> standing, running;  // Distances at which the attack begins.
    } cases[] = {
        {EnemyType::Troll, "troll_battle_attack_a", {70, 110, 130, 200, 230}, {200, 270, 340}},
        {EnemyType::Troll, "troll_battle_attack_b", {70, 130, 200, 270, 340}, {200, 270, 340}},
        {EnemyType::DarkEldar, "eldar_battle_attack_a", {60, 170, 290}, {230, 290}},
        {EnemyType::Goblin, "goblin_battle_attack_a", {60, 200, 340}, {200, 270, 340}},
    };
    for (const auto& [type, animation, standing, running] : cases) {
        Meet(type);
        for (const bool runs : {false, true}) {
            for (const float distance : runs ? running : standing) {
                SCOPED_TRACE(testing::Message() << animation << " from " << distance << ", runs " << runs);
                const int health = GetHealth();
                for (int tries = 0; StartAttack(distance) != animation;) ASSERT_LT(++tries, 50);
                // Set before the change of state, so that a hero who is to run isn't held in
                // BattleIdle.
                m_hero->m_holdBattleIdle = !runs;
                if (runs) m_hero->TransitTo(State::Move);
                EXPECT_LT(Until(2, [&] { return GetHealth() < health; }), 2);
                // Held again before he is restored, so he ends up standing for the next distance.
                m_hero->m_holdBattleIdle = true;
                Run(0.1f);
                RestoreHero();
            }
        }
        m_enemy->setPositionX(2000);
        m_enemy->SynchronizePhx();
    }
}

TEST_F(GiantsTest, TheBowShootsInStepWithTheArcher) {
    Meet(EnemyType::DarkEldar);
    StartAttack(200);
    // References to the live configurations of both figures while the shot is on.
    const FTCCharacter::AnimationConfiguration &archer = m_enemy->m_figure->m_config,
                                               &bow = FindBow()->m_config;
    // The same number of frames at the same time for each gives both animations the same length,
    // so string and hand stay together up to the last frame.
    EXPECT_EQ(bow.frameCount, archer.frameCount);
    EXPECT_EQ(bow.frameTime, archer.frameTime);
}
