// The hero against an enemy who just stands there.

#include "Game/Core/Run/EnemyController.h"
#include "Game/Enemies/Enemy.h"
#include "Game/Enemies/EnemyFactory.h"
#include "Tests/Game/Characters/HeroStage.h"

using namespace game;

namespace {

EnemyDescriptor MakeDescriptor() {
    EnemyDescriptor descriptor;
    descriptor.type = EnemyType::Orc;
    descriptor.health = {100, 0, 0, 100};
    return descriptor;
}

// Wears the hero's figure.
class Dummy : public Enemy {
public:
    Dummy() : Enemy(MakeDescriptor(), std::make_unique<EnemyContext>(), "hero") {}
    bool init() override {
        // The base class comes first, since the animations and the zone are added to what it sets
        // up.
        if (!Enemy::init()) return false;
        AddAnimation(AnimationCategory::Stand, "running_stand");
        AddAnimation(AnimationCategory::Hit, "running_hit");
        AddZone(ZoneName::Middle, "hero_torso", 1, AnimationCategory::ZoneAttack1);
        setContentSize({20, 45});
        return true;
    }
    std::string GetObjectType() const override { return "Dummy"; }
    bool IsOverrideFSM() override { return true; }
    bool IsDisableBlocking() override { return true; }
};

}  // namespace

class FightTest : public HeroStage {
protected:
    void SetUp() override {
        // The stage has to come first because it creates the hero, and the enemy is placed last
        // because his position is measured from where the hero has run to.
        HeroStage::SetUp();
        GameData::GetInstance()->UpdateAtr();
        StartRunning();
        PlaceEnemy();
    }
    // A new one, in front of the hero.
    void PlaceEnemy() {
        // The scene holds the reference that keeps the old enemy alive, so after this the old
        // pointer must not be used.
        if (enemy) enemy->removeFromParent();
        enemy = new Dummy();
        ASSERT_TRUE(enemy->init());
        enemy->setPosition(hero->getPosition() + engine::Vec2(150, 0));
        m_scene->addChild(enemy);
        // Gives up the reference from new. The scene owns him from here on, and the member is a
        // plain pointer.
        enemy->release();
    }
    void Fight(int frames) {
        while (frames-- > 0) {
            // Run moves the hero and steps the physics but knows nothing of the enemy, who is
            // therefore updated separately after each frame.
            Run(1);
            enemy->UpdateObject(FrameTime);
        }
    }
    Dummy* enemy = nullptr;
};

TEST_F(FightTest, HeStopsInFrontOfAnEnemyAndHitsHim) {
    // Stops at the first frame in which the hero is no longer running, or after one second.
    for (int i = 0; i < 60 && hero->GetStateId() == State::Move; ++i) Fight(1);
    ASSERT_EQ(hero->GetStateId(), State::BattleIdle);
    Fight(5);
    EXPECT_NEAR(Velocity().x, 0, 0.1f);

    ASSERT_TRUE(hero->SendEvent(CharacterEvents::Attack));
    EXPECT_TRUE(hero->IsWeaponShown());
    Fight(6);
    EXPECT_EQ(enemy->GetHealth(), 100);  // The blade is still on its way.
    // The blow lands between the seventh and the tenth frame after the request.
    Fight(4);
    const int damage = 100 - enemy->GetHealth();
    EXPECT_EQ(damage, hero->GetDamage());
    Fight(15);
    EXPECT_EQ(100 - enemy->GetHealth(), damage);  // One blow hits once.
}

TEST_F(FightTest, HeRunsOnWhenTheEnemyIsDead) {
    // Asks for a blow in each frame and ignores refusals, so he strikes as often as he can. The
    // bound of 300 frames, five seconds, keeps a fight without effect from running on.
    for (int i = 0; i < 300 && !enemy->IsDead(); ++i) {
        hero->SendEvent(CharacterEvents::Attack);
        Fight(1);
    }
    ASSERT_TRUE(enemy->IsDead());
    EXPECT_TRUE(RunUntil(State::Move, 60));
    const float x = enemy->getPositionX();
    Run(90);
    // He has to get past the spot where the enemy stood, not just return to running.
    EXPECT_GT(hero->getPositionX(), x);
}

TEST_F(FightTest, ATapOnTheWayToTheEnemyStrikesHimOnce) {
    for (const State way : {State::Slide, State::Move}) {
        // Whenever it comes.
        for (int delay = 0; delay < 40; ++delay) {
            // Goes back to running first, so that a slide starts from its beginning in each round.
            hero->TransitTo(State::Move);
            // A new enemy has full health again, so the damage below comes from this round alone.
            PlaceEnemy();
            ASSERT_TRUE(hero->TransitTo(way)) << delay;
            Fight(delay);
            // The way has ended by itself before the tap. Longer delays would not reach it either,
            // so the next way is tried.
            if (hero->GetStateId() != way) break;
            EXPECT_TRUE(hero->SendEvent(CharacterEvents::Attack)) << delay;
            Fight(60);
            // Equality covers both mistakes: a tap that is lost leaves 0, and a double hit gives
            // twice the damage.
            EXPECT_EQ(100 - enemy->GetHealth(), hero->GetDamage()) << delay;
        }
    }
}
