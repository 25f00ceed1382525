// The hero as a player's fingers move him, on ground that the tests build.

#include <box2d/b2_body.h>

#include <algorithm>

#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/PhxEntity.h"
#include "Tests/Support/RunningLevel.h"

using namespace game;

// Turns gestures into touches at one fixed point of the screen and puts blocks of rock around the
// hero. The rocks are measured in physics units from his feet. The test owns each rock it gets and
// must keep it in a variable for as long as the hero needs it.
class HeroByTouchTest : public RunningLevel {
protected:
    using Phase = engine::InputDispatcher::Phase;
    using State = CharacterStateId;

    void swipeUp() { swipe(60); }
    void swipeDown() { swipe(-60); }
    // A touch that ends where it began, one frame later. The swipes send all their phases within a
    // single frame.
    void strike() {
        touch(Phase::Began, Middle);
        frame();
        touch(Phase::Ended, Middle);
    }
    // Both fingers stay down until letGo lifts the same two, so a test that holds must also let
    // go.
    void hold() {
        for (const int finger : {0, 1}) touch(Phase::Began, Middle, finger);
    }
    void letGo() {
        for (const int finger : {0, 1}) touch(Phase::Ended, Middle, finger);
    }

    static State GetState() { return GetHero()->GetStateId(); }
    // In physics units.
    static b2Vec2 GetFeet() { return GetHero()->GetBody()->GetPosition(); }
    static std::unique_ptr<PhxEntity> AddRock(float left, float right, float bottom, float top) {
        // Edges become half sizes and a centre. From 2 to 12 across and 1 to 10 up, the halves are
        // 5 and 4.5 and the centre is (7, 5.5).
        auto description = std::make_unique<PhxEnvironment>();
        description->AddRect((right - left) / 2, (top - bottom) / 2, {(left + right) / 2, (bottom + top) / 2},
                             0);
        description->MakeGround();
        auto rock = std::make_unique<PhxEntity>(PhxEntityType::Collision, nullptr);
        rock->SetBody(std::move(description));
        return rock;
    }
    // Lifts him onto a block that ends so far ahead of him.
    static std::unique_ptr<PhxEntity> RaiseHero(float height, float length) {
        // The feet are read before he is lifted, so the block fills the space from the old height
        // to the new one and its top lies right under him. It also reaches 1 unit behind him.
        const b2Vec2 feet = GetFeet();
        GetHero()->GetBody()->SetTransform(feet + b2Vec2(0, height), 0);
        return AddRock(feet.x - 1, feet.x + length, feet.y, feet.y + height);
    }

    // How far he rises in so many frames.
    float getRise(int frames) {
        // Starting from his present height, the result is 0 and never negative when he only falls.
        const float start = GetFeet().y;
        float highest = start;
        while (frames-- > 0) {
            frame();
            highest = std::max(highest, GetFeet().y);
        }
        return highest - start;
    }

private:
    static constexpr engine::Vec2 Middle{200, 150};

    // Positive is up, so the sign alone tells a jump from a slide.
    void swipe(float way) {
        touch(Phase::Began, Middle);
        touch(Phase::Moved, Middle + engine::Vec2(0, way));
        touch(Phase::Ended, Middle + engine::Vec2(0, way));
    }
};

TEST_F(HeroByTouchTest, UnderALowRockHeSlidesOnWhateverThePlayerWants) {
    const struct {
        const char* what;
        std::function<void()> move;
        State after;  // Once he has room.
    } cases[] = {
        {"jump", [this] { swipeUp(); }, State::Jump},
        {"stand", [this] { hold(); }, State::RunningIdle},
        {"strike", [this] { strike(); }, State::Move},
        {"run", [] {}, State::Move},
    };
    const b2Vec2 start = GetFeet();
    // Two tiles above the ground, and longer than a slide.
    const float right = start.x + 12;
    const auto rock = AddRock(start.x + 2, right, start.y + 1, start.y + 10);
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        // Each case starts again in front of the rock, at the same spot.
        GetHero()->GetBody()->SetTransform(start, 0);
        swipeDown();
        // The wish comes 3 units before the rock ends, while there is still no room to fulfil it.
        ASSERT_TRUE(waitFor([&] { return GetFeet().x > right - 3; }));
        c.move();
        while (GetFeet().x < right) {
            // Checked on every frame, so that even a moment of standing up under the rock fails.
            ASSERT_EQ(GetState(), State::Slide);
            frame();
        }
        frame(20);
        EXPECT_EQ(GetState(), c.after);
        // Only one case holds, but lifting the fingers in all of them lets the next start with
        // none down.
        letGo();
        ASSERT_TRUE(waitFor([] { return GetState() == State::Move; }));
    }
}

TEST_F(HeroByTouchTest, WhoSwipesDownBeforeHeLandsSlidesToTheNextEdge) {
    // The second case joins a lower frame rate to a deeper fall, so he covers more height between
    // two frames.
    const struct {
        int rate;
        float fall;  // Physics units.
    } cases[] = {{60, 5}, {30, 20}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.rate);
        m_pace = Pace(c.rate);
        // Worked out before he is lifted: 9 ahead and 3 up is the far top corner of the block
        // built next.
        const b2Vec2 edge = GetFeet() + b2Vec2(9, 3);
        const auto block = RaiseHero(3, 9);
        GetHero()->GetBody()->SetTransform(GetFeet() + b2Vec2(0, c.fall), 0);
        GetHero()->TransitTo(State::Fall);
        // He is still in the air here, less than 5 above the block, so the swipe has to be
        // remembered or acted on before he lands.
        ASSERT_TRUE(waitFor([&] { return GetFeet().y < edge.y + 5; }));
        swipeDown();
        ASSERT_TRUE(waitFor([] { return GetState() == State::Slide; }));
        ASSERT_TRUE(waitFor([] { return GetState() == State::Fall; }));
        EXPECT_GT(GetFeet().x, edge.x);
        // When the slide turns into a fall he must be past the edge and between 0.2 and 0.8 below
        // it.
        EXPECT_GT(GetFeet().y, edge.y - 0.8f);
        EXPECT_LT(GetFeet().y, edge.y - 0.2f) << "else he drops into holes that other slides cross";
        ASSERT_TRUE(waitFor([] { return GetState() == State::Move; }));
    }
}

TEST_F(HeroByTouchTest, WhoSwipesDownAsHeReachesAStepSlidesOverItsEdge) {
    const b2Vec2 start = GetFeet();
    // The step begins 4.4 ahead and is 2.5 high, so the jump brings him to its edge at about the
    // time of the second swipe.
    const auto step = AddRock(start.x + 4.4f, start.x + 14, start.y - 1, start.y + 2.5f);
    swipeUp();
    frame(30);
    swipeDown();
    ASSERT_TRUE(waitFor([] { return GetState() == State::Slide; }));
    // A slide broken off at the edge would have given way to another state by now.
    frame(15);
    EXPECT_EQ(GetState(), State::Slide);
}

// He touches the wall below it, which his slide must not take for the ground.
TEST_F(HeroByTouchTest, WhoSwipesDownAsHeFallsTowardsALedgeStillClimbsItButNoDeadHeroDoes) {
    const float tile = TileMap::m_phxTileSize.height;
    for (const bool isDead : {false, true}) {
        SCOPED_TRACE(isDead);
        // He stands on a block 8 high that ends 5 ahead. Behind a gap of 6 rises the wall, two
        // tiles higher than the block.
        const float edge = GetFeet().x + 5, ledge = edge + 6, top = GetFeet().y + 8;
        const auto block = RaiseHero(8, 5);
        const auto wall = AddRock(ledge, ledge + 20, top - 8, top + 2 * tile);
        // The trigger goes one tile before the wall and one above the block. The hero's own
        // position is taken off because Place counts sideways from him.
        const engine::Vec2 corner = ScreenUtils::PhysicsToScreen({ledge - tile, top + tile});
        Place(GroundObjectType::CharacterTrigger, corner.x - GetHero()->getPositionX(),
              Marker("climb", {{Property::TileSize, "{2,4}"}}), corner.y);
        // He jumps at the last moment, 0.3 before the edge, to get across the gap.
        ASSERT_TRUE(waitFor([&] { return GetFeet().x > edge - 0.3f; }));
        swipeUp();
        frame(36);
        swipeDown();
        if (isDead) GameData::GetInstance()->KillHero();
        // Either outcome ends the wait: he climbs, or he has dropped 5 below the block and missed
        // the ledge.
        ASSERT_TRUE(waitFor([&] { return GetState() == State::Climb || GetFeet().y < top - 5; }));
        EXPECT_EQ(GetState() == State::Climb, !isDead);
        ASSERT_TRUE(waitFor([] { return GetState() == State::Move; }));
        frame(60);
    }
}

TEST_F(HeroByTouchTest, NoBlowInTheAirKeepsHimThere) {
    const float ground = GetFeet().y;
    const auto block = RaiseHero(15, 3);
    // The two swipes use up both jumps, so nothing but the ground may give him a new one.
    swipeUp();
    frame(20);
    swipeUp();
    ASSERT_TRUE(waitFor([] { return GetState() == State::Fall; }));
    // Up to three rounds of blow and swipe. If a blow renewed his jump, he would still be more
    // than 3 above the ground after them.
    for (int i = 0; i < 3 && GetFeet().y > ground + 3; ++i) {
        strike();
        frame(2);
        swipeUp();
        frame(45);
    }
    EXPECT_LT(GetFeet().y, ground + 3);
}

TEST_F(HeroByTouchTest, ASwipeSavesHimAtTheEdgeAfterADoubleJumpToo) {
    const auto block = RaiseHero(5, 20);
    swipeUp();
    frame(20);
    swipeUp();
    // The three waits follow him down from the double jump, along the block after landing, and off
    // its edge.
    ASSERT_TRUE(waitFor([] { return GetState() == State::Fall; }));
    ASSERT_TRUE(waitFor([] { return GetState() == State::Move; }));
    ASSERT_TRUE(waitFor([] { return GetState() == State::Fall; }));
    swipeUp();
    frame(3);
    EXPECT_EQ(GetState(), State::Jump);
}

TEST_F(HeroByTouchTest, AfterADoubleJumpHeJumpsAnewOnlyFromTheGround) {
    const float ground = GetFeet().y;
    float lowest = 100;
    for (int i = 0; i < 200; ++i) {
        if (i % 3 == 0) swipeUp();
        frame();
        // The first frames are left out because he starts on the ground, which would meet the
        // limit without any landing.
        if (i > 60) lowest = std::min(lowest, GetFeet().y - ground);
    }
    EXPECT_LT(lowest, 0.6f);
}

TEST_F(HeroByTouchTest, ABlowTakesNothingFromTheSecondJump) {
    float heights[2];
    for (const bool strikes : {false, true}) {
        const float ground = GetFeet().y;
        swipeUp();
        frame(11);
        // A strike takes one frame itself, so the other case passes one too and both second jumps
        // come at the same time.
        strikes ? strike() : frame();
        frame(18);
        swipeUp();
        heights[strikes] = GetFeet().y + getRise(40) - ground;
        ASSERT_TRUE(waitFor([] { return GetState() == State::Move; }));
        frame(20);
    }
    EXPECT_NEAR(heights[true], heights[false], 0.3f);
}

TEST_F(HeroByTouchTest, HeNeverStiffensInTheAir) {
    // The blow falls early, midway and late in the jump.
    for (const int delay : {2, 8, 14}) {
        swipeUp();
        frame(delay);
        strike();
        int stiff = 0;
        // Counts the frames on which the figure has no named configuration. One is tolerated, a
        // second fails.
        for (int i = 0; i < 40; ++i, frame()) stiff += GetHero()->m_figure->m_config.name.empty();
        EXPECT_LE(stiff, 1) << delay;
        ASSERT_TRUE(waitFor([] { return GetState() == State::Move; }));
    }
}

TEST_F(HeroByTouchTest, WhoStrikesAsHeLandsJumpsAnewWithAllHisStrength) {
    // Once after a single jump and once after a double one, when both have been spent.
    for (const int jumps : {1, 2}) {
        const float ground = GetFeet().y;
        for (int i = 0; i < jumps; ++i) {
            swipeUp();
            frame(20);
        }
        ASSERT_TRUE(waitFor([&] { return GetFeet().y < ground + 2; }));
        // Struck less than 2 above the ground, so that the blow is still going on as he lands.
        strike();
        ASSERT_TRUE(waitFor([&] { return GetFeet().y < ground + 0.1f; }));
        frame(3);
        swipeUp();
        EXPECT_GT(getRise(25), 3.4f) << jumps;
        // The second jump must be whole again as well, measured from where the first has brought
        // him.
        swipeUp();
        EXPECT_GT(getRise(25), 2) << jumps;
        ASSERT_TRUE(waitFor([] { return GetState() == State::Move; }));
        frame(20);
    }
}

TEST_F(HeroByTouchTest, WhoLandsStrikingAndStopsHasHisSecondJumpAgain) {
    m_pace = Pace(30);
    const auto block = RaiseHero(5, 20);
    const float top = GetFeet().y;
    swipeUp();
    frame(16);
    // Spends the second jump, which the landing in mid-blow has to give back.
    swipeUp();
    frame(8);
    strike();
    ASSERT_TRUE(waitFor([&] { return GetFeet().y < top + 0.1f; }));
    hold();
    ASSERT_TRUE(waitFor([] { return GetState() == State::RunningIdle; }));
    letGo();
    // He has run off the end of the block. The swipe that follows works in the air, so it shows
    // whether a jump was left.
    ASSERT_TRUE(waitFor([] { return GetState() == State::Fall; }));
    swipeUp();
    frame(3);
    EXPECT_EQ(GetState(), State::Jump);
}

TEST_F(HeroByTouchTest, WhoCutsAJumpShortTakesTheNextOneAtFullSpeed) {
    m_pace = Pace(30);
    const float ground = GetFeet().y;
    swipeUp();
    frame(4);
    // The swipe down ends the jump after 4 frames, and the blow comes on top of it before he
    // lands.
    swipeDown();
    frame(3);
    strike();
    frame(4);
    ASSERT_TRUE(waitFor([&] { return GetFeet().y < ground + 0.1f; }));
    swipeUp();
    // Taken after the swipe, so that only the 10 frames of the new jump count.
    const float start = GetFeet().x;
    frame(10);
    EXPECT_GT(GetFeet().x - start, 1.8f);
}

TEST_F(HeroByTouchTest, AFallFromTheCornerOfAnOverhangEndsInALanding) {
    const b2Vec2 start = GetFeet();
    const float wall = start.x + 5;
    // The overhang leaves 3.2 free above the ground, and the ceiling lies on top of it and reaches
    // back over the hero.
    const auto overhang = AddRock(wall, wall + 5, start.y + 3.2f, start.y + 6);
    const auto ceiling = AddRock(start.x, wall + 5, start.y + 6, start.y + 8);
    ASSERT_TRUE(waitFor([&] { return GetFeet().x > wall - 3; }));
    swipeUp();
    frame(17);
    strike();
    frame(6);
    // The ceiling ends this jump at once, when his feet meet the wall in mid-blow.
    swipeUp();
    frame(3);
    strike();
    // A fixed time and not a wait for a state: if he hung at the corner, he would not be running
    // on the ground by then.
    frame(100);
    EXPECT_EQ(GetState(), State::Move);
    EXPECT_NEAR(GetFeet().y, start.y, 0.1f);
}
