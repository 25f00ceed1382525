/*
 * Times single traps against figures for their path, speed, sound and blood. Most tests place a
 * trap at a distance from the standing hero, let game time run and then read the dangerous box,
 * the body or the visible pictures. Several call SetHit or SetupTrigger themselves, so that a
 * state begins at a known moment instead of waiting for a real contact. Positions from GetDanger
 * are relative to the trap's marker, while body velocities are in physics units.
 */
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Traps/BloodTrail.h"
#include "Game/Traps/ProjectileTrap.h"
#include "Tests/Game/Traps/TrapLevel.h"

using namespace game;
using engine::Vec2;

using SawTest = TrapLevel;
using BladesTest = TrapLevel;
using TrunkTest = TrapLevel;
using ArrowTest = TrapLevel;
using StoneTest = TrapLevel;
using SpringTrapTest = TrapLevel;

TEST_F(SawTest, TravelsAsItsMarkerSays) {
    const struct {
        const char *kind, *props;
        float seconds;
        Vec2 place;
    } cases[] = {
        {"saw", "", 1, {0, 0}},
        {"movingsaw", "", 1, {64, 0}},  // Two thirds of 6 tiles.
        {"movingsaw", "", 4, {0, 0}},   // After its phase has turned.
        {"rotatingsaw", "", 1.03f, {83, 0}},
        {"rotatingsaw", "ccw", 1.03f, {-83, 0}},
    };
    for (const auto& test : cases) {
        const Trap* saw = PlaceTrap(test.kind, test.props, 300, 100);
        Run(test.seconds);
        EXPECT_LT((GetDanger(saw) - test.place).length(), 4) << test.kind << ' ' << test.props;
        // The saws of earlier cases are still in the level, so the last picture found is the
        // newest one's.
        const engine::Sprite* blade = FindPictures("circular_saw.png").back();
        // Picture and dangerous box must coincide, or the hero would be hurt beside the blade he
        // sees.
        EXPECT_LT((GetDanger(saw) - blade->getPosition()).length(), 0.1f);
    }
}

TEST_F(SawTest, SparesItsVictimForAWhileAndIsSolidOnlyAtFirst) {
    const struct {
        const char* kind;
        float seconds;
    } cases[] = {{"saw", 3.5f}, {"rotatingblades", 4.5f}};
    for (const auto& [kind, seconds] : cases) {
        SCOPED_TRACE(kind);
        Trap* trap = PlaceTrap(kind, "", 300, 100);
        // Starts the clock. The body is solid at 0.4 seconds and no longer at 0.6. The saw still
        // spares its victim at 3.4 seconds and has forgotten him at 3.6; for the blades it is 4.4
        // and 4.6.
        trap->SetHit(GetHero());
        Run(0.4f);
        EXPECT_TRUE(trap->GetBody()->IsEnabled());
        Run(0.2f);
        EXPECT_FALSE(trap->GetBody()->IsEnabled());
        Run(seconds - 0.7f);
        EXPECT_TRUE(trap->IsHit(GetHero()));
        Run(0.2f);
        EXPECT_FALSE(trap->IsHit(GetHero()));
    }
}

TEST_F(SawTest, LetsARevivedHeroGetAway) {
    std::vector<Trap*> traps;
    for (const char* kind : {"saw", "movingsaw", "rotatingsaw", "rotatingblades"})
        traps.push_back(PlaceTrap(kind, "", 300, 100));
    for (Trap* trap : traps) trap->SetHit(GetHero());
    DieAndRevive();
    ASSERT_TRUE(waitFor([] { return !GetHero()->IsDown(); }));
    StopHero();
    // Counted from the moment the hero is up again, not from the hit: he is still spared after 0.9
    // seconds and no longer after 1.1. That holds for the four kinds alike.
    Run(0.9f);
    for (const Trap* trap : traps) EXPECT_TRUE(trap->IsHit(GetHero())) << int(trap->GetType());
    Run(0.2f);
    for (const Trap* trap : traps) EXPECT_FALSE(trap->IsHit(GetHero())) << int(trap->GetType());
}

TEST_F(SawTest, APlateStopsOneAndStartsTheOther) {
    for (const char* kind : {"movingsaw", "rotatingsaw", "rotatingblades"}) {
        SCOPED_TRACE(kind);
        const auto type = GroundObjectType::Trap;
        const auto marker = [kind](const char* props) {
            return Marker(kind,
                          {{Property::Member, "a"}, {Property::Props, props}, {Property::TileSize, "{6,1}"}});
        };
        // One switch under the hero serves two traps at the same place that differ only in "off".
        // Turning the set over therefore stops the first and starts the second.
        Insert(type, 0, Marker("traptrigger", {{Property::Set, "a"}}));
        Insert(type, 300, marker(""), 100);
        Insert(type, 300, marker("off"), 100);
        // The trap inserted last began switched off and is the one started. The one to be stopped
        // is the live object just before it, so nothing may be inserted between the two.
        const Trap* started = Place<Trap>();
        const auto& objects = GetLevel()->GetLiveObjects();
        const engine::Node* stopped = objects[objects.size() - 2];
        Run(0.3f);
        EXPECT_GT((GetDanger(started) - Vec2()).length(), 5);
        const engine::Node* blade = stopped->getChildren().back();
        const float angle = blade->getRotation();
        const Vec2 place = blade->getPosition(), danger = GetDanger(started);
        Run(0.3f);
        // Exact equality is meant: a stopped blade may not turn or drift at all, while the other
        // must move on by more than 5 points.
        EXPECT_EQ(blade->getRotation(), angle);
        EXPECT_EQ(blade->getPosition(), place);
        EXPECT_GT((GetDanger(started) - danger).length(), 5);
    }
}

TEST_F(SawTest, WhirrsAsLongAsOneTurns) {
    Trap *saw = PlaceTrap("rotatingsaw", "", 300, 100), *blades = PlaceTrap("rotatingblades", "", 300, 100);
    frame(2);
    // Both kinds use the same loop. Switching one off must not silence the other, and the loop
    // ends only with the second.
    saw->SetActive(false);
    frame();
    EXPECT_TRUE(IsHeard("rotating_blades_idle"));
    blades->SetActive(false);
    frame();
    ExpectSilence();
}

TEST_F(SawTest, WhirrsOnlyNearTheScreen) {
    Trap* saw = PlaceTrap("rotatingsaw", "", 300, 100);
    const Vec2 place = saw->getPosition();
    // Coming back to 0 between the two sides shows that the sound starts again after it has
    // stopped.
    for (const float away : {0.0f, 700.0f, 0.0f, -700.0f}) {
        saw->setPosition(place + Vec2(away, 0));
        frame(2);
        EXPECT_EQ(IsHeard("rotating_blades_idle"), away == 0) << away;
    }
}

TEST_F(SawTest, BloodBeginsAtTheVictimAndNeverFadesAway) {
    const struct {
        Vec2 fromVictim;
        // The angles are whole steps of 27.68 degrees. A quarter turn is 3.25 steps, and 3 steps
        // make 83.04; a half turn is 6.5 steps, and 7 make 193.76. The last picture lies 6 steps,
        // or 166.08 degrees, behind the first.
        float angle;
    } cases[] = {{{0, -10}, 0}, {{10, 0}, 83.04f}, {{0, 10}, 193.76f}};
    const engine::RefPtr<engine::Sprite> wheel = engine::Sprite::create();
    GetLevel()->addChild(wheel);
    BloodTrail trail("circular_saw_Blood_");
    for (int round = 0; round < 3; ++round) {
        for (const auto& [fromVictim, angle] : cases) {
            // Pictures of earlier trails stay on the wheel, so each round finds its own four from
            // this index on.
            const size_t first = wheel->getChildren().size();
            trail.Restart();
            // 300 updates of a sixtieth make 5 seconds, by which time the trail must have its four
            // pictures and no more.
            for (int i = 0; i < 300; ++i) trail.Update(1 / 60.0f, *wheel, fromVictim);
            ASSERT_EQ(wheel->getChildren().size(), first + 4);
            EXPECT_NEAR(wheel->getChildren()[first]->getRotation(), angle, 0.01f);
            EXPECT_NEAR(wheel->getChildren().back()->getRotation(), angle - 166.08f, 0.01f);
        }
    }
    Run(0.2f);
    // This is the second picture of the first trail, which must keep its opacity though eight more
    // trails have been laid since.
    EXPECT_EQ(wheel->getChildren()[1]->getOpacity(), 245);
    EXPECT_EQ(wheel->getChildren().back()->getOpacity(), 5);
}

TEST_F(BladesTest, TheBladeThatStruckGetsTheBlood) {
    // One hangs down at first and swings away to the right; the other comes over the top.
    const Trap* trap = PlaceTrap("rotatingblades", "", 45, 40);
    ASSERT_TRUE(Within(2, [&] { return trap->IsHit(GetHero()); }));
    const std::vector<engine::Sprite*> blood = FindPictures("machete_do_Blood.png");
    // One picture only: the blade that missed must stay bare.
    ASSERT_EQ(blood.size(), 1u);
    // The trap's middle is 45 points ahead of the hero, so the blade that struck him points back
    // to the left, and its blood must lie more than 20 points to that side.
    EXPECT_LT(blood[0]->convertToWorldSpace({10, 0}).x, trap->convertToWorldSpace({}).x - 20);
}

TEST_F(TrunkTest, SwingsThroughItsMarkerFromEitherSideAtEveryDetail) {
    for (const bool precise : {false, true}) {
        GraphicsSettings::GetInstance()->SetEffect(GraphicsEffect::PrecisePhysics, precise);
        for (const float side : {-1.0f, 1.0f}) {
            SCOPED_TRACE(testing::Message() << precise << ' ' << side);
            // With "left" the trunk comes from the right, which is side 1. The plate is 300 points
            // ahead, out of reach of the standing hero, so the trunk stays held until SetupTrigger
            // lets it go.
            Trap* trunk = PlaceTrap("fallingtrunk", side > 0 ? "left" : "", 100, 150, Plate(300));
            Run(0.3f);
            EXPECT_TRUE(GetDangers(*trunk).empty()) << "hidden while it is held";
            trunk->SetupTrigger(GetHero()->getPosition(), {});
            frame(2);
            // Shortly after its release it must still be close to its starting point, 679 points
            // out to its side and 281 above the marker.
            EXPECT_LT((GetDanger(trunk) - Vec2(side * 679, 281)).length(), 10);
            Run(1.2f);
            EXPECT_GT(side * GetDanger(trunk).x, 0);
            // Narrows the crossing down: 1.2 seconds on it is still on its own side, and within
            // 0.2 more it passes the marker. The loop stops at the first frame beyond, so the
            // checks below see it at the lowest point: level with the marker, upright and at about
            // 22 towards the other side.
            ASSERT_TRUE(Within(0.2f, [&] { return side * GetDanger(trunk).x < 0; }));
            EXPECT_NEAR(GetDanger(trunk).y, 0, 2);
            EXPECT_NEAR(trunk->GetBody()->GetLinearVelocity().x, -side * 22, 1.5f);
            EXPECT_NEAR(trunk->GetBody()->GetAngle(), 0, 0.05f);
        }
    }
}

TEST_F(TrunkTest, HurtsNobodyWhileItIsSlow) {
    const Trap* trunk = PlaceTrap("fallingtrunk", "left", 0, 30, Plate());
    Run(0.5f);
    // Held back, it creeps through the hero.
    ASSERT_TRUE(Within(10, [&] {
        // Within asks before each frame, so the speed is forced anew each time. It is 20 until the
        // trunk is 100 points away and then 6, too slow to hurt.
        trunk->GetBody()->SetLinearVelocity({GetDanger(trunk).x > 100 ? -20.0f : -6.0f, 0});
        return GetDanger(trunk).x < 0;
    }));
    EXPECT_FALSE(trunk->IsHit(GetHero()));
}

TEST_F(TrunkTest, IsNotLeftSolidByAVictimWhoVanishes) {
    Enemy* enemy = PlaceEnemy(330);
    Trap* trunk = PlaceTrap("fallingtrunk", "left", 100, 150, Plate(300));
    // A reference into the fixture, not a copy, so the later lines read the mask as it is then.
    const b2Filter& filter = trunk->GetBody()->GetFixtureList()->GetFilterData();
    trunk->SetHit(enemy);
    frame(2);
    EXPECT_TRUE(filter.maskBits & CollisionCategory::Bone);
    GetLevel()->RemoveObjectFromScene(enemy);
    Run(0.6f);
    // In Box2D an empty mask lets the fixture collide with no category. It must be reached though
    // the victim who made the trunk solid is gone.
    EXPECT_EQ(filter.maskBits, 0);
}

TEST_F(ArrowTest, AStandingHeroBlocksItByHimself) {
    const int health = GetHealth();
    auto* trap = dynamic_cast<ProjectileTrap*>(PlaceTrap("projectile", "", 0));
    GetHero()->m_holdBattleIdle = false;
    GetHero()->TransitTo(CharacterStateId::Move);
    CharacterController::GetInstance()->DoubleTouchBegin();
    // The hit is recorded even when it is blocked; that no health is lost and no blood shows is
    // what tells the block from a wound.
    ASSERT_TRUE(Within(3, [&] { return trap->IsHit(GetHero()); }));
    EXPECT_EQ(GetHero()->GetStateId(), CharacterStateId::Block);
    EXPECT_EQ(GetHealth(), health);
    EXPECT_TRUE(FindPictures("arrow_Blood.png").empty());
    Run(0.3f);
    // The arrow must have gone past him and no longer count as a danger, or he would go on
    // guarding against it.
    EXPECT_LT(trap->getWorldPos().x, GetHero()->getPositionX());
    EXPECT_FALSE(GameController::m_instance.IsDangerNear(GetHero()));
}

TEST_F(StoneTest, RollsAsItsMarkerSaysAndIsGoneOffTheScreen) {
    const struct {
        const char* props;
        float velocity;
    } cases[] = {{"left", -5.5f}, {"left;follow", -5.5f}, {"follow", 7}, {"", 16.5f}};
    // Away from the wall at the level's start, and on a long shelf over everything.
    GetHero()->m_holdBattleIdle = false;
    ASSERT_TRUE(Within(3, [] { return GetLevel()->GetCamera()->getPositionX() > 120; }));
    StopHero();
    // The shelf is 60 units long, which gives the stones room to roll off the screen without
    // meeting other ground.
    GetLevel()->CreateCollision(CollisionType::Ground, {{0, 19}, {60, 19}, {60, 20}, {0, 20}},
                                GroundGenerator::GetInstance()->GetCurrentTile());
    for (const auto& [props, velocity] : cases) {
        SCOPED_TRACE(props);
        // A stone that rolls left starts 100 points ahead of the hero, one that rolls right 50
        // behind him, so each crosses the screen before it is gone.
        Trap* stone = PlaceTrap("rollingstone", props, velocity < 0 ? 100 : -50, 673, Plate());
        Run(0.6f);
        // The tolerance is 15 percent: -5.5 may be off by 0.825, and 16.5 by 2.475.
        EXPECT_NEAR(stone->GetBody()->GetLinearVelocity().x, velocity, 0.15f * std::abs(velocity));
        EXPECT_FALSE(stone->IsBehindLeftEdge());
        ASSERT_TRUE(Within(4, [&] { return GetDangers(*stone).empty(); }));
        frame(2);
        EXPECT_FALSE(stone->GetBody()->IsEnabled());
        ExpectSilence();
    }
}

TEST_F(StoneTest, KeepsItsSegmentWhileItIsSeen) {
    Trap* stone = PlaceTrap("rollingstone", "follow", 60, 33, Plate());
    // As if it had come from far behind.
    stone->setPositionX(stone->getPositionX() - 1000);
    // Moves the body alone, so that node and body disagree by about 1000 points. The stone counts
    // as behind the edge until the frames below have run, and then no longer, because its body is
    // in the picture.
    stone->GetEntity()->SetTransform(ScreenUtils::ScreenToPhysics(GetHero()->getPosition() + Vec2(60, 33)),
                                     0);
    EXPECT_TRUE(stone->IsBehindLeftEdge());
    Run(0.3f);
    EXPECT_FALSE(stone->IsBehindLeftEdge());
}

TEST_F(StoneTest, TwoThatMeetComeToRestAndLeaveTheSoundToAThird) {
    // "follow" rolls right and "left" rolls left, so the two close the 130 points between them and
    // block each other.
    const Trap* first = PlaceTrap("rollingstone", "follow", 150, 33, Plate());
    const Trap* second = PlaceTrap("rollingstone", "left", 280, 33, Plate());
    Run(1.6f);
    EXPECT_TRUE(GetDangers(*first).empty());
    EXPECT_TRUE(GetDangers(*second).empty());
    // At rest they are harmless and silent, but must still be seen.
    EXPECT_EQ(FindPictures("roling_stone.png").size(), 2u);
    ExpectSilence();
    Trap* third = PlaceTrap("rollingstone", "left", -40, 33, Plate());
    frame(5);
    // The owner is the hash of the type, so the stones share one loop. Playing it again must give
    // back the same number; a new one would mean that a resting stone had stopped the third one's
    // sound.
    const int owner = third->GetObjectTypeHash();
    const uint32_t loop = SoundManager::GetInstance()->Play(owner, "rolling_stone_idle", true);
    frame(2);
    EXPECT_EQ(SoundManager::GetInstance()->Play(owner, "rolling_stone_idle", true), loop);
}

TEST_F(StoneTest, IsNotHeardUnderTheOfferOfARevival) {
    PlaceTrap("rollingstone", "left", 450, 33, Plate());  // It rolls until after his death.
    frame(5);
    EXPECT_TRUE(IsHeard("rolling_stone_idle"));
    DieAndRevive();
}

TEST_F(SpringTrapTest, AVictimMayVanishBeforeTheJawsClose) {
    Enemy* enemy = PlaceEnemy(330);
    frame(2);
    Trap* trap = PlaceTrap("beartrap", "", enemy->getPositionX() - GetHero()->getPositionX());
    // One frame lets the trap notice the enemy; he is removed before the jaws have closed on him.
    frame();
    GetLevel()->RemoveObjectFromScene(enemy);
    Run(1.5f);
    EXPECT_TRUE(GetDangers(*trap).empty()) << "it has sprung";
    EXPECT_TRUE(FindPictures("bear_trap_left_Blood.png").empty());
}

TEST_F(SpringTrapTest, SwitchedOffSpearsStillSpringButJawsDoNot) {
    Trap *spears = PlaceTrap("groundspears", "off", 0), *jaws = PlaceTrap("beartrap", "off", 0);
    Run(1.5f);
    // A disabled entity means the spears have sprung; the jaws keep theirs enabled because they
    // are still waiting.
    EXPECT_FALSE(spears->GetEntity()->IsEnabled());
    EXPECT_TRUE(jaws->GetEntity()->IsEnabled());
}
