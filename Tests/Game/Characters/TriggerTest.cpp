// Invisible boxes that act on the running hero.

#include "Game/Characters/CharacterTriggerPlacer.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "Tests/Game/Characters/HeroStage.h"

using namespace game;

// The placer stands beside the hero's stage and has to be updated by the test, which
// RunWithTriggers does after each frame of running. Place hands back the trigger as an owning
// pointer, so a test keeps it in a variable for as long as the box is to act.
class TriggerTest : public HeroStage {
protected:
    void SetUp() override {
        HeroStage::SetUp();
        placer = std::make_unique<CharacterTriggerPlacer>(nullptr);
        StartRunning();
    }
    void TearDown() override {
        // The placer goes before the stage it works on, in the reverse order of SetUp.
        placer = nullptr;
        HeroStage::TearDown();
    }
    // A marker so many tiles ahead of the hero and above the ground.
    std::unique_ptr<PhxEntity> Place(float ahead, float above, GroundObjectProperties properties) {
        auto marker = std::make_shared<GroundObject>();
        marker->type = GroundObjectType::CharacterTrigger;
        marker->position = ScreenUtils::PhysicsToScreen({Position().x + ahead * Tile, above * Tile});
        properties.emplace(GroundObjectProperty::TileSize, "{2,4}");
        marker->properties = std::move(properties);
        return placer->CreateCharacterTrigger(marker);
    }
    // The hero moves one frame, then the placer gets the same time step. Running many frames first
    // would take him past a box before its request is handled.
    void RunWithTriggers(int frames) {
        while (frames-- > 0) {
            Run(1);
            placer->Update(FrameTime);
        }
    }

    std::unique_ptr<CharacterTriggerPlacer> placer;
};

TEST_F(TriggerTest, ALedgeInHisWayIsClimbed) {
    // The marker is the tile below the ledge's corner.
    const float ledge = Position().x + 9 * Tile;
    // The upper ground begins nine tiles ahead at a height of two tiles. The marker, eight ahead
    // and one up, therefore touches its corner from the lower left.
    const auto upper = AddGround(ledge, ledge + 50, 2 * Tile);
    const auto trigger = Place(8, 1, {{GroundObjectProperty::Kind, "climb"}});
    RunWithTriggers(40);
    EXPECT_EQ(hero->GetStateId(), State::Climb);
    RunWithTriggers(60);
    EXPECT_EQ(hero->GetStateId(), State::Move);
    EXPECT_NEAR(Position().y, 2 * Tile, 0.1f);
}

TEST_F(TriggerTest, AJumpClearsTheLedge) {
    const auto trigger = Place(8, 1, {{GroundObjectProperty::Kind, "climb"}});
    RunWithTriggers(8);
    hero->TransitTo(State::Jump);
    for (int i = 0; i < 60; ++i) {
        // One frame at a time, so that even a climb of a single frame would be noticed.
        RunWithTriggers(1);
        ASSERT_NE(hero->GetStateId(), State::Climb);
    }
}

TEST_F(TriggerTest, AStateChangeWaitsForTheStatesItIsMeantFor) {
    // He runs through this box in Move, which is not among the states listed in From, so the
    // request must have no effect.
    const auto trigger = Place(4, 0,
                               {{GroundObjectProperty::Kind, "default"},
                                {GroundObjectProperty::From, "slide;block"},
                                {GroundObjectProperty::To, "RunningIdle"},
                                {GroundObjectProperty::Size, "2"}});
    RunWithTriggers(40);
    EXPECT_EQ(hero->GetStateId(), State::Move);
    const auto second = Place(8, 0,
                              {{GroundObjectProperty::Kind, "default"},
                               {GroundObjectProperty::From, "slide"},
                               {GroundObjectProperty::To, "RunningIdle"},
                               {GroundObjectProperty::Size, "2"}});
    // Slide is what the second box asks for, and he is in it before he gets there.
    hero->TransitTo(State::Slide);
    RunWithTriggers(50);
    EXPECT_EQ(hero->GetStateId(), State::RunningIdle);
}

TEST_F(TriggerTest, ThePlayerHasNoControlInsideAZone) {
    CharacterController* controller = CharacterController::GetInstance();
    // The kind is in mixed case here and in lower case further down, and both give the same zone.
    auto zone = Place(4, 0, {{GroundObjectProperty::Kind, "NoControlZone"}});
    RunWithTriggers(18);
    EXPECT_FALSE(controller->m_controlEnabled);
    RunWithTriggers(40);
    EXPECT_TRUE(controller->m_controlEnabled);

    // A zone that goes with its segment keeps nobody.
    zone = Place(4, 0, {{GroundObjectProperty::Kind, "nocontrolzone"}});
    RunWithTriggers(18);
    EXPECT_FALSE(controller->m_controlEnabled);
    zone = nullptr;
    // With the trigger gone, a single update has to be enough to give control back.
    RunWithTriggers(1);
    EXPECT_TRUE(controller->m_controlEnabled);
}

TEST_F(TriggerTest, AHeroWhoIsFelledInHisSlideStaysDown) {
    const auto trigger = Place(4, 0, {{GroundObjectProperty::Kind, "slidereset"}});
    hero->TransitTo(State::Slide);
    Run(30);  // Through the box, whose request still waits.
    auto blow = std::make_shared<AttackData>();
    blow->ragdollTime = 1;
    hero->TransitTo(State::Hit, blow);
    ASSERT_EQ(hero->GetStateId(), State::Ragdoll);
    // The request of the box gets its turn here, when he has already left the slide it was made
    // for. It must not lift him out of Ragdoll.
    placer->Update(FrameTime);
    EXPECT_EQ(hero->GetStateId(), State::Ragdoll);
}
