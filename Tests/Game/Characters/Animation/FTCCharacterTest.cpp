/*
 * Plays hand-made animations on a figure and checks poses, events, blending, parts that hang on
 * others, overlays and outfits. Add() gives the arm a straight path, so its x tells directly how
 * far an animation has come: 5 is half way through the first frame. Time passes only through
 * Update(), which poses the parts and raises the events that Listener writes into one log. The
 * tests set the frames first, then build a skeleton if they need one, then play. Steps such as
 * 0.051 go slightly past a key frame, so that rounding cannot leave them just short of it.
 */
#include "Game/Characters/Animation/FTCCharacter.h"
#include "Game/Characters/Animation/FTCCharacterCache.h"
#include "Game/Characters/Animation/FTCSettings.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Tests/Game/Characters/Animation/FigureFiles.h"

using namespace game;

namespace {

// Writes down what a figure tells.
struct Listener : FTCCharacterDelegate {
    void OnCharacterEndsAnimation(FTCCharacter*, const std::string& name) override {
        log += "end " + name + ";";
    }
    void OnCharacterLoopedAnimation(FTCCharacter*, const std::string& name) override {
        log += "loop " + name + ";";
    }
    void OnFrame(void*, const FTCAnimationEventArgs& args) {
        log += args.animation + std::to_string(args.frame) + ";";
    }
    void OnEnded(void*, const FTCAnimationEventArgs& args) { log += "ended " + args.animation + ";"; }
    // Starts an animation from inside the event of another one, that is, while the figure is still
    // in its update.
    void PlayNext(void*, const FTCAnimationEventArgs& args) {
        if (args.frame >= atFrame) args.character->PlayAnimation("next", 0, 0);
    }
    std::string log;
    int atFrame = 0;
};

}  // namespace

// One part that moves by 10 points a frame. Each frame of "walk" and "next" lasts 0.1 s.
class FTCCharacterTest : public FigureFiles {
protected:
    void SetUp() override {
        FigureFiles::SetUp();
        AddPictures({"arm.png"});
        figure = FTCCharacter::create();
        arm = FTCSprite::create("arm.png");
        figure->AddElement(arm, "arm", 1);
        // The listener hears the figure as its delegate here; tests subscribe it to the events of
        // a single animation as well.
        figure->m_delegate = &listener;
    }

    // Frame i lies at x = 10 * i. The frames go to the part, their number and time to the figure,
    // and both are needed under the same name.
    void Add(const std::string& name, int count, float frameTime = 0.1f) {
        std::vector<FTCFrameInfo> frames(count);
        for (int i = 0; i < count; ++i) frames[i].x = float(10 * i);
        arm->SetAnimationInfoForFrame(name, frames);
        figure->SetEventInfoForAnimation(name, {count, frameTime, {}});
    }

    // As the first frame of the animation has it.
    void HangOnArm(const std::string& part, const std::string& animation) {
        auto settings = std::make_shared<FTCSettings>();
        settings->root = "arm";
        // The pose of this animation gives the skeleton its resting shape, so the callers set up
        // their frames beforehand.
        settings->ragdoll = animation;
        settings->hierarchy["arm"] = {part};
        settings->anchors["arm"] = {0, 0};
        figure->CreateSkeleton(settings);
    }

    engine::RefPtr<FTCCharacter> figure;
    FTCSprite* arm = nullptr;
    Listener listener;
};

TEST_F(FTCCharacterTest, AnAnimationShowsItsLastFrameAndEnds) {
    Add("walk", 5);
    FTCAnimation* animation = figure->PlayAnimation("walk", 0, 0);
    animation->AnimationEnded.Subscribe<Listener, &Listener::OnEnded>(&listener);
    // Five frames have four gaps of 0.1 s; the last frame is where the movement stops, not a
    // further stretch of time.
    EXPECT_FLOAT_EQ(animation->duration, 0.4f);
    for (int i = 0; i < 7; ++i) figure->Update(0.05f);
    EXPECT_FLOAT_EQ(arm->getPositionX(), 35);
    EXPECT_EQ(listener.log, "");
    // 0.35 + 0.051 passes the end at 0.4, where the pose stays at 40. The delegate is told before
    // the subscriber, and a later update tells neither again.
    figure->Update(0.051f);
    EXPECT_FLOAT_EQ(arm->getPositionX(), 40);
    EXPECT_EQ(listener.log, "end walk;ended walk;");
    figure->Update(1);
    EXPECT_EQ(listener.log, "end walk;ended walk;");
}

// A picture may be taken between the start and the next update.
TEST_F(FTCCharacterTest, APartThatAppearsIsPosedAtOnceAndTheOthersBlend) {
    FTCSprite* flash = FTCSprite::create("arm.png");
    figure->AddElement(flash, "flash", 2);
    Add("walk", 5);
    Add("next", 5);
    std::vector<FTCFrameInfo> frames(5);
    for (int i = 0; i < 5; ++i) frames[i] = {.x = float(50 + 100 * i), .alpha = 0};
    flash->SetAnimationInfoForFrame("next", frames);
    HangOnArm("flash", "walk");

    figure->PlayAnimation("walk", 0, 0);
    figure->Update(0.05f);
    // In frame 1 of "next" the flash is at 150 and the arm at 10, which is 140 apart.
    const float fromArm = 50 + 90;  // In the second frame.
    figure->PlayAnimation("next", 0, 0.2f, {}, 1);
    // The blend has not begun, so the arm keeps its old x of 5. The flash has no old pose in
    // "walk" and is put 140 from where the arm is now, not where the arm will be.
    EXPECT_FLOAT_EQ(arm->getPositionX(), 5);
    EXPECT_FLOAT_EQ(flash->getPositionX(), 5 + fromArm);
    EXPECT_EQ(flash->getOpacity(), 0);
    // An update without time must not bring a flash of the old opacity back.
    figure->Update(0);
    EXPECT_EQ(flash->getOpacity(), 0);

    // One that was hidden by hand has not moved with the others.
    flash->setVisible(false);
    figure->Update(0.1f);
    // The flash is again placed from the arm's present position, since its own place is out of
    // date.
    figure->PlayAnimation("next", 0, 0.2f, {}, 1);
    EXPECT_FLOAT_EQ(flash->getPositionX(), arm->getPositionX() + fromArm);
}

TEST_F(FTCCharacterTest, ALongFramePassesOneKeyFrame) {
    Add("walk", 5);
    figure->PlayAnimation("walk", 0, 0);
    // 0.35 s would be three and a half frames, but the figure goes on by one key frame and stands
    // half way to the next, at 15 and not at 35.
    figure->Update(0.35f);
    EXPECT_NEAR(arm->getPositionX(), 15, 0.01f);
}

TEST_F(FTCCharacterTest, ALoopGoesBackSmoothlyOrRestarts) {
    Add("walk", 3);
    figure->PlayAnimation("walk", FTCPlayFlags::Loop, 0);
    for (int i = 0; i < 5; ++i) figure->Update(0.05f);
    EXPECT_NEAR(arm->getPositionX(), 10, 0.01f);  // Half way back from 20 to 0.
    // The way back from the last frame to the first takes a frame time of its own, so the loop of
    // three frames closes after 0.3 s.
    figure->Update(0.051f);
    EXPECT_EQ(listener.log, "loop walk;");

    listener.log.clear();
    figure->PlayAnimation("walk", FTCPlayFlags::Loop | FTCPlayFlags::LoopRestart, 0);
    // This loop closes after 0.2 s, which the fourth step just passes; the fifth is 0.05 s into
    // the new round, hence 5. The restart is not reported to the delegate.
    for (int i = 0; i < 5; ++i) figure->Update(0.05001f);
    EXPECT_NEAR(arm->getPositionX(), 5, 0.02f);  // The last frame counts as the first.
    EXPECT_EQ(listener.log, "");
}

TEST_F(FTCCharacterTest, AQueuedAnimationTakesOverWithItsListeners) {
    Add("walk", 2);
    Add("next", 3);
    EXPECT_NE(figure->PlayAnimation("walk", 0, 0),
              figure->PlayAnimation("next", FTCPlayFlags::Queue | FTCPlayFlags::Loop, 0));
    // Queued a second time, "next" replaces the looping entry; otherwise the log below would show
    // a loop and not an end.
    FTCAnimation* queued = figure->PlayAnimation("next", FTCPlayFlags::Queue, 0);
    queued->AnimationFrame.Subscribe<Listener, &Listener::OnFrame>(&listener);
    queued->AnimationEnded.Subscribe<Listener, &Listener::OnEnded>(&listener);
    // "walk" has one gap of 0.1 s, so the queued animation takes over here, and the end of "walk"
    // is not reported.
    figure->Update(0.11f);
    EXPECT_EQ(figure->m_config.name, "next");
    EXPECT_EQ(listener.log, "");
    figure->Update(0.05f);
    figure->Update(0.06f);
    figure->Update(0.1f);
    // The event names the key frame that the pose comes from, so the last pose still reports 1 and
    // frame 2 never appears.
    EXPECT_EQ(listener.log, "next0;next1;next1;end next;ended next;");
}

TEST_F(FTCCharacterTest, KeepIfPlayingDoesNotStartAgain) {
    Add("walk", 5);
    FTCAnimation* animation = figure->PlayAnimation("walk", FTCPlayFlags::Loop, 0);
    figure->Update(0.05f);
    // The same animation object comes back, with its elapsed time untouched, even though the loop
    // flag is not repeated.
    EXPECT_EQ(figure->PlayAnimation("walk", FTCPlayFlags::KeepIfPlaying, 0), animation);
    EXPECT_FLOAT_EQ(figure->m_config.elapsed, 0.05f);
}

TEST_F(FTCCharacterTest, AListenerMayStartTheNextAnimation) {
    Add("walk", 3);
    Add("next", 3);
    // In mid-animation, and with the last pose, after which "walk" would stop.
    for (int frame : {0, 1}) {
        SCOPED_TRACE(frame);
        listener.atFrame = frame;
        figure->PlayAnimation("walk", 0, 0)
            ->AnimationFrame.Subscribe<Listener, &Listener::PlayNext>(&listener);
        for (int i = 0; i < 3 && figure->m_config.name == "walk"; ++i) figure->Update(0.101f);
        EXPECT_EQ(figure->m_config.name, "next");
        // An end of "walk" in the log would mean that the update went on with the old animation
        // after the listener had replaced it.
        EXPECT_EQ(listener.log, "");
    }
}

TEST_F(FTCCharacterTest, ABlendLeadsFromTheOldPoseToTheNew) {
    Add("walk", 2);
    Add("next", 2, 10);
    // Replaces the path from Add(): "next" rests at x 100, and its frame time of 10 s keeps key
    // frames out of the blend.
    arm->SetAnimationInfoForFrame("next", std::vector<FTCFrameInfo>(2, {1, 100, 0, 0, 1, 1}));
    figure->PlayAnimation("walk", FTCPlayFlags::Loop, 0);
    figure->Update(0);
    // The figure's node has jumped by 20 at the same moment.
    figure->PlayAnimation("next", 0, 0.2f, {20, 0});
    figure->Update(0.05f);
    // A quarter of the blend has passed. The old pose counts as 0 - 20, which makes up for the
    // jump of the node, so the result is -15 + 25 = 10.
    EXPECT_NEAR(arm->getPositionX(), -20 * 0.75f + 100 * 0.25f, 0.01f);
    figure->Update(0.2f);
    EXPECT_FLOAT_EQ(arm->getPositionX(), 100);
}

TEST_F(FTCCharacterTest, AStartBehindTheLastFrameShowsTheLastFrame) {
    Add("walk", 4);
    // Frame 20 is brought down to the last one, 3, at x 30. A tenth of the way back to 0 then
    // gives 27.
    figure->PlayAnimation("walk", FTCPlayFlags::Loop, 0, {}, 20);
    figure->Update(0.01f);
    EXPECT_NEAR(arm->getPositionX(), 27, 0.01f);
}

TEST_F(FTCCharacterTest, BackwardsEndsOnTheFirstFrame) {
    Add("walk", 3);
    // Set before playing, so that the animation begins at the last frame: from 20, half a frame
    // leads to 15.
    figure->m_config.reverse = true;
    figure->PlayAnimation("walk", 0, 0);
    figure->Update(0.05f);
    EXPECT_FLOAT_EQ(arm->getPositionX(), 15);
    figure->Update(0.06f);
    figure->Update(0.1f);
    EXPECT_FLOAT_EQ(arm->getPositionX(), 0);
    EXPECT_EQ(listener.log, "end walk;");
}

TEST_F(FTCCharacterTest, PuttingAnAnimationAsideBringsItsPoseBack) {
    Add("walk", 3);
    Add("next", 1);
    figure->PlayAnimation("walk", FTCPlayFlags::Loop, 0);
    figure->Update(0.11f);
    figure->PushAnimation();
    figure->PlayAnimation("next", 0, 0);
    figure->PlayFrame(0, "next");
    EXPECT_FLOAT_EQ(arm->getPositionX(), 0);
    figure->PopAnimation();
    // The pose that returns is that of key frame 1, not the place slightly past it where the arm
    // was.
    EXPECT_FLOAT_EQ(arm->getPositionX(), 10);
    EXPECT_EQ(figure->m_config.name, "walk");
    EXPECT_FALSE(figure->m_config.paused);
}

TEST_F(FTCCharacterTest, AFadeStartedWhenOneEndsIsNotDisturbedByKeyFrames) {
    Add("walk", 2);
    // The callback starts a second fade while the first is being finished. The state of the first
    // must be cleared before the callback runs, or the new fade would be lost and the update below
    // would overwrite the 40.
    figure->FadeTo(1, 0, [this] { figure->FadeTo(1, 0); });
    figure->FadeOutFinished();
    arm->setOpacity(40);
    figure->PlayAnimation("walk", FTCPlayFlags::Loop, 0);
    figure->Update(0.01f);
    EXPECT_EQ(arm->getOpacity(), 40);
    figure->FadeOutFinished();
    figure->Update(0.01f);
    // With no fade left, the opacity of the key frames applies again.
    EXPECT_EQ(arm->getOpacity(), 255);
}

// --- The hierarchy ---

TEST(FastTrigonometry, IsExactAtQuarterTurns) {
    const float pi = engine::Pi;
    const struct {
        // The sine is a parabola, 4t(1 - t) with t = angle / pi. It is exact at 0 and at quarter
        // turns but only near between: at pi / 6 it gives 4 * 1/6 * 5/6 = 5/9, where the true sine
        // is 1/2.
        float angle, sine, cosine;
    } cases[] = {
        {0, 0, 1}, {pi / 2, 1, 0}, {-pi / 2, -1, 0}, {pi / 6, 5 / 9.0f, 8 / 9.0f}, {pi / 4, 0.75f, 0.75f}};
    for (const auto& c : cases) {
        EXPECT_NEAR(FastSin(c.angle), c.sine, 1e-5f) << c.angle;
        EXPECT_NEAR(FastCos(c.angle), c.cosine, 1e-5f) << c.angle;
        // A full turn more must change nothing; the wider tolerance allows for the rounding of the
        // larger angle.
        EXPECT_NEAR(FastSin(c.angle + 2 * pi), c.sine, 1e-4f) << c.angle;
    }
}

// A hand that goes from right of the shoulder to above it swings; it does not cut the corner.
TEST_F(FTCCharacterTest, ChildPartsSwingAroundTheirParent) {
    AddPictures({"hand.png"});
    FTCSprite* hand = FTCSprite::create("hand.png");
    figure->AddElement(hand, "hand", 2);
    Add("wave", 2);
    arm->SetAnimationInfoForFrame("wave", std::vector<FTCFrameInfo>(2));
    std::vector<FTCFrameInfo> frames(2);
    frames[0].x = 10;
    frames[1].y = 10;
    hand->SetAnimationInfoForFrame("wave", frames);
    HangOnArm("hand", "wave");

    figure->PlayAnimation("wave", 0, 0);
    figure->Update(0.05f);
    // Half way the hand is at 45 degrees and radius 10, and the approximate sine and cosine are
    // both 0.75. A straight line would give 5 and 5.
    EXPECT_NEAR(hand->getPositionX(), 7.5f, 0.01f);
    EXPECT_NEAR(hand->getPositionY(), 7.5f, 0.01f);
    // What hangs on a hidden part is not moved.
    arm->setVisible(false);
    figure->Update(0.01f);
    hand->setVisible(false);
    const engine::Vec2 place = hand->getPosition();
    figure->Update(0.01f);
    EXPECT_EQ(hand->getPosition(), place);
}

TEST_F(FTCCharacterTest, AJointMovesTheAnchorAndNotThePicture) {
    std::vector<FTCFrameInfo> frames(2);
    frames[1].rotation = 90;
    arm->SetAnimationInfoForFrame("walk", frames);
    arm->SetAnimationInfo("walk", {});
    // The middle of the picture, 10 x 20 points from its upper left corner at the origin.
    arm->RecomputeAnchor({5, -10}, "walk", 1);
    for (int i : {0, 1}) {
        arm->SetCurrentAnimation("walk");
        arm->PlayFrame(i);
        // The point (0, 20) is the upper left corner in the picture's own coordinates. It must
        // stay at the origin in both frames, so the position has to be worked out for each
        // rotation: (5, -10) unturned, but (-10, -5) after the turn by 90 degrees.
        const engine::Vec2 corner = arm->getNodeToParentTransform().apply(engine::Vec2(0, 20));
        EXPECT_NEAR(corner.x, 0, 1e-3f);
        EXPECT_NEAR(corner.y, 0, 1e-3f);
    }
    EXPECT_EQ(arm->getAnchorPoint(), engine::Vec2(0.5f, 0.5f));
}

// --- Overlays and fragments ---

TEST_F(FTCCharacterTest, OverlaysFollowTheirPart) {
    AddPictures({"mark.png"});
    Add("walk", 1);
    arm->SetAnimationInfo("walk", {{0.5f, 0.5f}, 5});
    OverlaySettings settings{3, "walk", "mark.png", {}};
    OverlayInfo info;
    info.part = "arm";
    info.offset = {10, 0};
    info.rotation = 5;
    info.followDepth = true;
    settings.AddOverlay(info);
    // The figure has no such part, so only one of the two entries becomes an overlay.
    info.part = "tail";
    settings.AddOverlay(info);
    figure->SetupOverlay(settings);
    ASSERT_EQ(figure->GetOverlays().size(), 1u);

    arm->setPosition(engine::Vec2(100, 100));
    arm->setRotation(90);
    arm->setOpacity(77);
    figure->UpdateOverlays();
    const engine::Sprite& mark = *figure->GetOverlays()[0]->sprite;
    EXPECT_NEAR(mark.getPositionX(), 100, 1e-3f);
    // The offset turns with the part: (10, 0) turned clockwise by 90 degrees is (0, -10). The
    // overlay's own 5 degrees are added to the 90, and its depth is one above the 5 that the arm
    // has in "walk".
    EXPECT_NEAR(mark.getPositionY(), 90, 1e-3f);
    EXPECT_EQ(mark.getRotation(), 95);
    EXPECT_EQ(mark.getLocalZOrder(), 6);
    EXPECT_EQ(mark.getOpacity(), 77);
    // The number selects the overlay set; this one was set up as 3, so 2 leaves it alone.
    figure->ShowOverlay(2, false);
    EXPECT_TRUE(mark.isVisible());
    figure->ShowOverlay(3, false);
    EXPECT_FALSE(mark.isVisible());
}

TEST_F(FTCCharacterTest, AnOutfitChangesThePartsThatItHasPicturesFor) {
    AddPictures({"Outfit_01/arm.png", "Outfit_01/hat.png", "leg.png", "outfit_01/leg.png"});
    FTCSprite* leg = FTCSprite::create("leg.png");
    figure->AddElement(leg, "leg", 1);
    figure->ChangeFragmentsBySet("Outfit_01");
    EXPECT_EQ(arm->GetFrameName(), "Outfit_01/arm.png");
    // Folder names are matched with their case, so the picture in "outfit_01" does not count. The
    // hat has no part and changes nothing.
    EXPECT_EQ(leg->GetFrameName(), "leg.png");
    // Clones wear what the figure was made with.
    EXPECT_EQ(FTCCharacterCache::CharacterClone(*figure)->GetChildByName("arm")->GetFrameName(), "arm.png");
    figure->ResetFragmentsBySet("Outfit_01");
    EXPECT_EQ(arm->GetFrameName(), "arm.png");
}
