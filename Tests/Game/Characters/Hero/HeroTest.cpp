// How the hero moves: his states, on a flat ground without enemies.

#include "Game/Characters/CharacterTriggerPlacer.h"
#include "Game/Characters/Hero/HeroJump.h"
#include "Game/Characters/Hero/HeroStand.h"
#include "Game/Characters/Ragdoll/Ragdoll.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Data/Inventory.h"
#include "Tests/Game/Characters/HeroStage.h"

using namespace game;

class HeroTest : public HeroStage {};

TEST_F(HeroTest, WaitsForTheStartOfTheRun) {
    EXPECT_EQ(hero->m_fsm->GetStateCount(), 14u);
    EXPECT_EQ(hero->GetStateId(), State::StartGame);
    EXPECT_EQ(hero->m_figure->getOpacity(), 0);
    // Before the run begins, the waiting state refuses even a hit.
    EXPECT_FALSE(hero->TransitTo(State::Hit));
    // He has two bodies, of which one is enabled at a time: entity 0 upright and entity 1 for the
    // slide.
    EXPECT_EQ(hero->GetBody(), hero->GetEntity(0)->GetBody());
    EXPECT_FALSE(hero->GetEntity(1)->GetBody()->IsEnabled());

    // Entering the state a second time sets the start going, which then leads to Move by itself.
    hero->TransitTo(State::StartGame);
    EXPECT_TRUE(RunUntil(State::Move, 80));
    EXPECT_EQ(hero->m_figure->getOpacity(), 255);
}

TEST_F(HeroTest, RunsAtHisSpeedOnTheGround) {
    StartRunning();
    const float start = Position().x;
    Run(60);
    EXPECT_EQ(hero->GetStateId(), State::Move);
    // 60 frames are one second, so the distance equals his speed of 8 units per second.
    EXPECT_NEAR(Position().x - start, 8, 0.3f);
    EXPECT_NEAR(Position().y, 0, 0.1f);
    // He is drawn where his body was before the last step.
    EXPECT_NEAR(hero->getPositionX(), ScreenUtils::PhysicsToScreen(Position()).x, 5);
}

TEST_F(HeroTest, StopsAndSpeedsUpAgain) {
    StartRunning();
    hero->TransitTo(State::RunningIdle);
    // The cast holds because RunningIdle is the current state. The machine keeps the state object,
    // so the pointer may be asked again after further frames.
    const auto* stand = static_cast<const HeroStand*>(hero->m_fsm->GetCurrentState());
    EXPECT_EQ(Playing(), "running_move_end");
    Run(10);
    // Coming to rest takes more than 10 frames but no more than 20.
    EXPECT_FALSE(stand->IsStopped());
    Run(10);
    EXPECT_TRUE(stand->IsStopped());
    hero->TransitTo(State::Move);
    EXPECT_EQ(Playing(), "running_move_start");
    Run(13);
    // Speed returns gradually: after 13 frames he has about 3 of his 8.
    EXPECT_NEAR(Velocity().x, 3, 0.3f);
}

TEST_F(HeroTest, JumpsOnceMoreInTheAir) {
    StartRunning();
    ASSERT_TRUE(hero->TransitTo(State::Jump));
    EXPECT_FLOAT_EQ(Velocity().y, 26.5f);
    // A direct transition from Jump to Jump is refused. The second jump has to be asked for by an
    // event, as below.
    EXPECT_FALSE(hero->TransitTo(State::Jump));
    float highest = 0;
    // Ends when he stops rising, so the value kept is the top of the first jump.
    while (Velocity().y > 0) {
        Run(1);
        highest = std::max(highest, Position().y);
    }
    EXPECT_TRUE(hero->SendEvent(CharacterEvents::JumpRequest));
    // The jump in the air starts with 20, less than the 26.5 from the ground.
    EXPECT_FLOAT_EQ(Velocity().y, 20);
    Run(5);
    // The event is accepted a third time but gives no new push, as the speed below 20 shows.
    EXPECT_TRUE(hero->SendEvent(CharacterEvents::JumpRequest));
    EXPECT_LT(Velocity().y, 20);
    while (Velocity().y > 0) Run(1);
    EXPECT_GT(Position().y, highest + 2);

    EXPECT_TRUE(RunUntil(State::Move, 120));
    EXPECT_NEAR(Position().y, 0, 0.1f);
    // On the ground both jumps are his again.
    EXPECT_TRUE(hero->TransitTo(State::Jump));
    EXPECT_FALSE(static_cast<const HeroJump*>(hero->m_fsm->GetCurrentState())->IsAirJump());
}

TEST_F(HeroTest, FallsWhereTheGroundEnds) {
    // Replaces the endless ground, whose entity is destroyed by the assignment. The new one ends
    // at 5, and the next begins at 6 and three units lower, so he has to fall.
    m_ground = AddGround(-100, 5, 0);
    // Kept in a variable because the ground lasts as long as its entity.
    const auto lower = AddGround(6, 100, -3);
    StartRunning();
    EXPECT_TRUE(RunUntil(State::Fall, 60));
    // One jump is left to him in the air.
    EXPECT_TRUE(hero->TransitTo(State::Jump));
    // A jump out of a fall counts as the one in the air, so it starts with 20 and leaves none for
    // the next fall.
    EXPECT_FLOAT_EQ(Velocity().y, 20);
    EXPECT_TRUE(RunUntil(State::Fall, 60));
    EXPECT_FALSE(hero->TransitTo(State::Jump));
    while (Playing() == "running_fall") Run(1);
    // The landing has its own animation while the state is still Fall. Move follows later.
    EXPECT_EQ(Playing(), "running_fall_move");
    EXPECT_TRUE(RunUntil(State::Move, 60));
    EXPECT_NEAR(Position().y, -3, 0.1f);
}

TEST_F(HeroTest, SlidesWithHisLowBody) {
    StartRunning();
    ASSERT_TRUE(hero->TransitTo(State::Slide));
    EXPECT_EQ(hero->GetBody(), hero->GetEntity(1)->GetBody());
    Run(50);
    // Asking again halfway starts the slide's time anew. He is still sliding after 100 frames in
    // total, and then ends within another 20.
    EXPECT_TRUE(hero->SendEvent(CharacterEvents::SlideRequest));
    Run(50);
    EXPECT_EQ(hero->GetStateId(), State::Slide);
    EXPECT_NEAR(Velocity().x, 8, 0.3f);
    EXPECT_TRUE(RunUntil(State::Move, 20));
    EXPECT_EQ(hero->GetBody(), hero->GetEntity(0)->GetBody());
    // The low body must be switched off again, or both would take part in the physics.
    EXPECT_FALSE(hero->GetEntity(1)->GetBody()->IsEnabled());
    EXPECT_NEAR(Position().y, 0, 0.1f);
}

TEST_F(HeroTest, ASlideThatBeginsAnewDuringABlowEndsInTime) {
    StartRunning();
    hero->TransitTo(State::Slide);
    ASSERT_TRUE(hero->SendEvent(CharacterEvents::Attack));
    Run(12);
    // Makes sure that the blow is still under way, since the new slide has to begin in the middle
    // of it.
    ASSERT_FALSE(hero->CanAttack()) << "the sword swings";
    hero->SendEvent(CharacterEvents::SlideRequest);
    // Counted from the second request, a slide gets 75 frames here, whether or not a blow falls
    // into it.
    EXPECT_TRUE(RunUntil(State::Move, 75));
    EXPECT_TRUE(hero->CanAttack());
}

TEST_F(HeroTest, LandsAfterABlowFromBehindHisGuardInTheAir) {
    StartRunning();
    // The same sequence is played twice, once while he rises and once after he has begun to fall.
    for (const State state : {State::Jump, State::Fall}) {
        hero->TransitTo(State::Jump);
        Run(5);
        if (state == State::Fall) {
            ASSERT_TRUE(RunUntil(State::Fall, 60));
        }
        ASSERT_TRUE(hero->SendEvent(CharacterEvents::BlockPressed));
        // The order matters: the blow starts while the guard is up, and the guard is dropped
        // during the blow. He still has to land within three seconds.
        ASSERT_TRUE(hero->SendEvent(CharacterEvents::Attack));
        ASSERT_TRUE(hero->SendEvent(CharacterEvents::BlockReleased));
        EXPECT_TRUE(RunUntil(State::Move, 180));
        // Lets him settle into his run before the next round jumps again.
        Run(60);
    }
}

TEST_F(HeroTest, AgilityShortensTheRestBetweenBlows) {
    StartRunning();
    const auto getRest = [this] {
        EXPECT_TRUE(hero->SendEvent(CharacterEvents::Attack));
        int frames = 0;
        // Counts the frames until he may strike again. The first frame is run before counting
        // starts, and the bound of 200 ends the loop if he never gets ready.
        for (Run(1); !hero->CanAttack() && frames < 200; Run(1)) ++frames;
        return frames;
    };
    const int slow = getRest();
    Inventory::GetInstance()->AddProduct(EProducts::AgilityUpgrade, 5);
    // The product has no effect on his values until they are calculated anew.
    CharacterData::GetInstance()->CalculateAll();
    EXPECT_LT(getRest(), slow - 2);
    // The inventory outlives the test, so the upgrade is taken back for those that follow. Their
    // SetUp calculates the values again.
    Inventory::GetInstance()->AddProduct(EProducts::AgilityUpgrade, -5);
}

TEST_F(HeroTest, ClimbsOntoALedge) {
    StartRunning();
    // A ledge three tiles above him, one step ahead.
    PhxEntity trigger(PhxEntityType::Trigger, nullptr);
    auto box = std::make_unique<PhxCharacterTrigger>();
    box->AddRect(0.1f, 0.1f, {0, 0}, 0);
    // A sensor reports contact without pushing him away.
    box->CurrentFixture().isSensor = true;
    trigger.SetBody(std::move(box));
    // Three tiles of 0.5 units put the ledge 1.5 units above him.
    const b2Vec2 ledge = Position() + b2Vec2(0.5f, 3 * Tile);
    // The box reaches 0.1 to each side of its centre, so this shift puts its upper right corner
    // exactly on the ledge.
    trigger.SetTransform(ledge - b2Vec2(0.1f, 0.1f), 0);
    const auto upper = AddGround(ledge.x - 0.1f, ledge.x + 50, ledge.y);

    auto data = std::make_shared<ClimbData>();
    // A plain pointer: the trigger on the stack must live until the climb is over.
    data->trigger = &trigger;
    ASSERT_TRUE(hero->TransitTo(State::Climb, data));
    // The climb is chosen by the height in tiles, hence the 3 in the name.
    EXPECT_EQ(Playing(), "running_climb_3a");
    Run(2);
    // Soon after the start he is already drawn at the height of the ledge, and the animation has
    // to cover the way up.
    EXPECT_NEAR(hero->getPositionY(), ScreenUtils::PhysicsToScreen(ledge).y, 1);
    EXPECT_TRUE(RunUntil(State::Move, 40));
    EXPECT_EQ(Playing(), "running_move");
    Run(20);
    EXPECT_NEAR(Position().y, ledge.y, 0.1f);
}

TEST_F(HeroTest, ABlowInTheAirDelaysTheLanding) {
    StartRunning();
    hero->TransitTo(State::Jump);
    while (Velocity().y > -10) Run(1);
    ASSERT_TRUE(hero->SendEvent(CharacterEvents::Attack));
    EXPECT_EQ(Playing(), "running_fall_attack");
    EXPECT_TRUE(hero->IsWeaponShown());
    // One blow at a time: a second is refused while the first is under way.
    EXPECT_FALSE(hero->SendEvent(CharacterEvents::Attack));
    while (Velocity().y < -1) Run(1);
    // His fall has been stopped by the ground, yet the blow goes on, and running has to wait for
    // it.
    EXPECT_EQ(Playing(), "running_fall_attack");
    EXPECT_TRUE(RunUntil(State::Move, 90));
}

TEST_F(HeroTest, HeLandsOnceWheneverABlowInTheAirEnds) {
    StartRunning();
    for (int delay = 0; delay < 12; ++delay) {
        // Lifts him to the same height in each round, so that the delay alone decides how far the
        // blow has got when he lands.
        hero->GetBody()->SetTransform({0, 10}, 0);
        hero->TransitTo(State::Fall);
        Run(delay);
        hero->SendEvent(CharacterEvents::Attack);
        ASSERT_TRUE(RunUntil(State::Move, 90));
        // A second landing would show as another state within these ten frames.
        for (int i = 0; i < 10; ++i, Run(1)) ASSERT_EQ(hero->GetStateId(), State::Move) << delay;
    }
}

TEST_F(HeroTest, ALandingIsHeardAsHisFeetMeetTheGround) {
    // Every sound takes a number.
    const auto isHeard = [this] {
        // Two sounds of its own enclose one frame. If the first gets 7 and the second 8, nothing
        // else was played, while 9 means that another sound came in between.
        const uint32_t number = SoundManager::GetInstance()->Play("hero_block");
        Run(1);
        return SoundManager::GetInstance()->Play("hero_block") > number + 1;
    };
    StartRunning();
    for (const bool strikes : {false, true}) {
        hero->TransitTo(State::Jump);
        while (Velocity().y > -10) Run(1);
        if (strikes) {
            ASSERT_TRUE(hero->SendEvent(CharacterEvents::Attack));
            Run(1);
        }
        while (!isHeard()) ASSERT_NE(hero->GetStateId(), State::Move) << strikes;
        // The sound belongs to the touch of the ground, not to the later change to Move, so he
        // must not be running yet.
        EXPECT_NE(hero->GetStateId(), State::Move) << strikes;
        EXPECT_NEAR(Position().y, 0, 0.1f) << strikes;
        ASSERT_TRUE(RunUntil(State::Move, 60));
        Run(30);
    }
}

TEST_F(HeroTest, WhoStopsAsHeLandsIsHeardOnce) {
    StartRunning();
    hero->TransitTo(State::Jump);
    while (Velocity().y > -10) Run(1);
    const uint32_t number = SoundManager::GetInstance()->Play("hero_block");
    for (int i = 0; i < 60; ++i) {
        // Gives null when the current state is no falling one, so the loop can ask in each frame.
        const auto* fall = dynamic_cast<const IFallState*>(hero->m_fsm->GetCurrentState());
        // Breaks off the landing in its last part, where both the fall and the new state could
        // play the sound.
        if (fall && fall->IsFall2Move()) hero->TransitTo(State::RunningIdle);
        Run(1);
    }
    ASSERT_EQ(hero->GetStateId(), State::RunningIdle);
    // One of the two is this call's own sound, which leaves exactly one for the landing.
    EXPECT_EQ(SoundManager::GetInstance()->Play("hero_block"), number + 2);
}

// --- Blows ---

namespace {

// Strikes from far ahead on the right, where the hero faces, with a fixed impulse. Tests change
// the damage and whether it can be blocked.
struct Attacker : IAttacker {
    int GetDamage() override { return damage; }
    engine::Vec2 GetPosition() override { return {1e6f, 0}; }
    bool IsUnblockable() override { return unblockable; }
    std::optional<b2Vec2> GetHitImpulse(const AttackData&, bool) override { return b2Vec2(3, 1); }
    int damage = 10;
    bool unblockable = false;
};

}  // namespace

class HeroHitTest : public HeroStage {
protected:
    void SetUp() override {
        HeroStage::SetUp();
        // The flag lives in a singleton, and a test below turns it on, so it is set back before
        // each test.
        GameData::GetInstance()->SetImmortal(false);
        StartRunning();
    }
    // The health that a blow costs.
    int Hit(float ragdollTime = 0) {
        auto attack = std::make_shared<AttackData>();
        attack->target = hero;
        attack->attacker = &attacker;
        attack->zone = hero->GetOwnAttackZone();
        attack->ragdollTime = ragdollTime;
        // Measures the loss around the call itself, so the health must change at once and not in a
        // later frame.
        const int before = GameData::GetInstance()->GetHealth();
        hero->OnHit(&attacker, attack);
        return before - GameData::GetInstance()->GetHealth();
    }
    Attacker attacker;
};

TEST_F(HeroHitTest, ABlowOnTheTorsoCostsAThirdMore) {
    // The attacker's 10 become 13 on this zone.
    EXPECT_EQ(Hit(), 13);
    EXPECT_EQ(Playing(), "running_hit");
    // Without a ragdoll time he is hurt but stays in his state.
    EXPECT_EQ(hero->GetStateId(), State::Move);
    GameData::GetInstance()->SetImmortal(true);
    EXPECT_EQ(Hit(), 0);
}

TEST_F(HeroHitTest, ABlockStopsWhatCanBeBlocked) {
    hero->TransitTo(State::Block);
    // This blow would also knock him down. A block has to stop both the damage and the fall.
    EXPECT_EQ(Hit(1), 0);
    // The fall would begin with the next update, so the state is not checked before a frame has
    // passed.
    Run(1);
    EXPECT_EQ(hero->GetStateId(), State::Block);
    attacker.unblockable = true;
    EXPECT_EQ(Hit(), 13);
}

TEST_F(HeroHitTest, AStrongBlowKnocksHimDownForAWhile) {
    EXPECT_EQ(Hit(0.5f), 13);
    Run(1);
    EXPECT_EQ(hero->GetStateId(), State::Ragdoll);
    EXPECT_TRUE(hero->IsRagdoll());
    EXPECT_EQ(hero->FindBone("hero_sword"), nullptr);  // Sheathed.
    Run(20);
    // 21 frames have passed, less than the half second of the blow, so he still lies.
    EXPECT_TRUE(hero->IsRagdoll());
    EXPECT_TRUE(hero->m_figure->GetChildByName("hero_torso")->isVisible());
    EXPECT_TRUE(RunUntil(State::StandingUp, 300));
    EXPECT_FALSE(hero->IsRagdoll());
    EXPECT_TRUE(RunUntil(State::Move, 60));
}

TEST_F(HeroHitTest, TheLastBlowLeavesHimLying) {
    // Unlike in the test before, the sword is drawn when he falls, and a deadly blow leaves it as
    // part of the ragdoll.
    hero->ShowWeapon(true);
    attacker.damage = 100000;
    Hit(0.5f);
    Run(1);
    EXPECT_EQ(hero->GetStateId(), State::Ragdoll);
    ASSERT_TRUE(hero->FindBone("hero_sword"));
    // One second is longer than the blow's 0.5, after which a living hero could get up.
    Run(60);
    EXPECT_EQ(hero->GetStateId(), State::Ragdoll);
    // Further blows cost the dead nothing.
    EXPECT_EQ(Hit(), 0);
    EXPECT_TRUE(hero->TransitTo(State::Resurrection));
}

TEST_F(HeroHitTest, WhoDiesInHisSecondJumpHasItAgainWhenHeIsBack) {
    hero->TransitTo(State::Jump);
    Run(10);
    // Uses up the jump in the air before he dies.
    ASSERT_TRUE(hero->SendEvent(CharacterEvents::JumpRequest));
    ASSERT_TRUE(hero->TransitTo(State::Death));
    ASSERT_TRUE(hero->TransitTo(State::Resurrection));
    ASSERT_TRUE(RunUntil(State::Move, 200));
    hero->TransitTo(State::Fall);
    // From a fall he can jump only if the one in the air is his again.
    EXPECT_TRUE(hero->TransitTo(State::Jump));
    EXPECT_EQ(hero->GetStateId(), State::Jump);
}
