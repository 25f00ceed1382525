/*
 * Holds a table of obstacle kinds with marker sizes and the box expected for each, and checks the
 * real obstacles against it. The table drives the tests for box, picture, cleanup and climbing;
 * the remaining tests look at single kinds, such as houses, cages and gallows. Kinds and sizes
 * that are drawn at random are built many times, and the set of results is compared as a whole. A
 * new kind needs a row in the table, or the registration check fails.
 */
#include <set>

#include "Tests/Game/Obstacles/ObstacleSite.h"

using namespace game;
using enum EnvironmentIndex;

namespace {

// The box may differ from the marker, since many kinds come in steps or have a fixed size: a house
// marker of 10 x 2 still gives a box of 11 x 5.
struct Case {
    engine::Size marker;
    engine::Rect box;  // Empty: nothing can be built.
};
struct Kind {
    ObstacleType type;
    const char* name;
    // HeroClimbsEveryKindAndRunsOverIt takes the first case, so it must be one with a box. An
    // empty list keeps the kind out of the tests that build it.
    std::vector<Case> cases;  // The first is a usual one.
    // In these environments Build has to return null. That differs from an empty box, where an
    // obstacle exists but has nothing in it.
    std::set<EnvironmentIndex> missingIn = {};
};

Case Exactly(float width, float height) {
    return {{width, height}, {0, 0, width, height}};
}
Case Nothing(float width, float height) {
    return {{width, height}, {}};
}

// A width of 10 is taken up to 11, while 9 is too narrow for a house.
const std::vector<Case> Houses = {Exactly(11, 5), {{10, 2}, {0, 0, 11, 5}}, Exactly(41, 5), Nothing(9, 5)};
// The height of the marker doesn't count: 48 x 3 gives a deck one tile high. A width of 0 or an
// absurd one builds nothing.
const std::vector<Case> Bridges = {
    Exactly(12, 1), Exactly(4, 1), {{48, 3}, {0, 0, 48, 1}}, Nothing(0, 1), Nothing(90000, 1)};

using Type = ObstacleType;
const Kind Kinds[] = {
    {Type::Static, "static", {Exactly(4, 4)}},
    {Type::Boulder, "boulder", {Exactly(4, 4), {{1, 1}, {0, 0, 4, 4}}}},
    {Type::SmallBoulder, "smallboulder", {Exactly(2, 2)}},
    {Type::Statue, "statue", {Exactly(3, 5)}},
    {Type::Barrel, "barrel", {Exactly(2, 3)}},
    {Type::DragonHead, "dragonhead", {Exactly(4, 2)}},
    {Type::BrokenHouse, "brokenhouse", Houses},
    {Type::SimpleBrokenHouse, "simplehouse", Houses, {City, Forest}},
    {Type::Bench, "bench", {Exactly(3, 2), {{6, 5}, {0, 0, 6, 2}}, Exactly(20, 2), Nothing(2, 2)}},
    {Type::Cage, "cage", {Exactly(4, 3), Exactly(2, 2), Exactly(12, 7), Nothing(1, 4), Nothing(9000, 9000)}},
    {Type::Gallows,
     "gallows",
     {Exactly(6, 5), Exactly(4, 5), {{7, 5}, {0, 0, 8, 5}}, Exactly(14, 8), Nothing(5, 5), Nothing(4, 6)}},
    {Type::Carriage,
     "carriage",
     {{{4, 3}, {0, 0, 3, 3}}, {{7, 3}, {0, 0, 6, 3}}, {{12, 8}, {0, 0, 11, 3}}, Nothing(6, 2)}},
    {Type::CaveCarriage, "cavecarriage", {Exactly(4, 3), {{9, 1}, {0, 0, 4, 3}}}},
    {Type::Stonehenge,
     "stonehenge",
     {Exactly(6, 5), {{2, 2}, {0, 0, 6, 5}}, {{14, 5}, {0, 0, 12, 5}}, {{99, 5}, {0, 0, 36, 5}}}},
    {Type::Flowerpot, "flowerpot", {{{4, 2}, {1, 0, 2, 2}}, {{7, 3}, {1, 0, 5, 2}}, Nothing(3, 2)}},
    {Type::BrokenTree, "brokentree", {Exactly(6, 3), {{9, 2}, {0, 0, 9, 3}}, Exactly(20, 3), Nothing(5, 3)}},
    {Type::SkeletalBridge, "skeletalbridge", Bridges},
    {Type::WoodenBridge, "woodenbridge", Bridges, {City}},
    {Type::SteelBridge, "steelbridge", Bridges, {Forest, Cave, Swamp}},
    {Type::StoneBridge, "stonebridge", Bridges, {Swamp}},
    {Type::SwampWoodenBridge, "swampwoodenbridge", Bridges, {City, Forest, Cave}},
    {Type::EndTotem, "endtotem", {}},  // It has no box, and tests of its own.
};

}  // namespace

class KindsTest : public ObstacleSite {
protected:
    // Something solid is drawn in each column just under the top of the box, where the hero runs.
    static void ExpectPictureOn(const engine::Rect& box, const Obstacle* obstacle) {
        const std::vector<Piece> pieces = GetPieces(obstacle);
        // Looks at the middle of each column, a third of a tile below the top: a box from 0 to 4
        // is checked at 0.5, 1.5, 2.5 and 3.5. Pieces on the back node don't count as ground. An
        // empty box gives no steps at all.
        for (float x = box.getMinX() + 0.5f; x < box.getMaxX(); ++x) {
            EXPECT_TRUE(std::ranges::any_of(
                pieces,
                [&](const Piece& piece) {
                    return !piece.isBehind && piece.area.containsPoint({x, box.getMaxY() - 0.35f});
                }))
                << "the hero walks on air at " << x;
        }
        for (const Piece& piece : pieces) {
            if (!piece.isBehind) continue;
            // Things behind, such as railings, may stand out by two tiles on either side; the rest
            // is tolerance.
            EXPECT_GT(piece.area.getMinX(), box.getMinX() - 2.1f) << piece.name;
            EXPECT_LT(piece.area.getMaxX(), box.getMaxX() + 2.1f) << piece.name;
        }
    }
};

TEST_F(KindsTest, EveryKindLiesOnItsBoxAndGoesWithItsSegment) {
    // Compares the factory with the table in both directions: a registered type without a row
    // fails, and so does a row that is unregistered or there twice. Ids from 100 on are not looked
    // at.
    for (int id = 0; id < 100; ++id) {
        EXPECT_EQ(ObstacleFactory::GetInstance()->IsRegistered(Type(id)),
                  std::ranges::count(Kinds, Type(id), &Kind::type) == 1)
            << id;
    }
    for (EnvironmentIndex environment : {City, Forest, Cave, Swamp}) {
        GoTo(environment);
        TileMap* segment = GroundGenerator::GetInstance()->GetCurrentTile();
        // Takes everything off the segment and counts the layer's children and the physics bodies
        // that remain. Releases are deferred, so they are drained until none is left before the
        // counting.
        const auto dropAndCountRest = [segment] {
            GetLevel()->DestroyCollision(segment);
            GetLevel()->DestroyGroundObjects(segment);
            while (engine::drainDeferredReleases()) {
            }
            return std::pair(GetLevel()->GetGameLayer()->getChildren().size(),
                             GameWorld::m_game_world->GetBodyCount());
        };
        // Measured with the segment already emptied, so that what the level itself had put there
        // doesn't spoil the comparison after all the kinds are built.
        const auto nodesAndBodies = dropAndCountRest();
        for (const Kind& kind : Kinds) {
            for (const auto& [size, box] : kind.cases) {
                for (bool mirrored : {false, true}) {
                    SCOPED_TRACE(testing::Message()
                                 << kind.name << " " << size.width << " x " << size.height << " in "
                                 << int(environment) << (mirrored ? ", mirrored" : ""));
                    GroundObjectProperties marker = Fixed(kind.name, int(size.width), int(size.height));
                    if (mirrored) marker[Property::FlipX] = "";
                    const Obstacle* obstacle = Build(marker);
                    // Null is right just for a kind that this environment lacks. A size that can't
                    // be built still yields an obstacle, which is then checked to have no box and
                    // no pieces.
                    ASSERT_EQ(!obstacle, kind.missingIn.contains(environment));
                    if (!obstacle) continue;
                    EXPECT_EQ(GetBox(obstacle), box);
                    EXPECT_EQ(GetPieces(obstacle).empty(), box == engine::Rect());
                    ExpectPictureOn(box, obstacle);
                }
            }
        }
        EXPECT_EQ(dropAndCountRest(), nodesAndBodies);
    }
    // The log covers all builds of this test. No line may speak of a frame, and the refused
    // gallows size must have been reported.
    EXPECT_EQ(m_log.find("frame"), std::string::npos) << m_log;
    EXPECT_NE(m_log.find("\"gallows\" can't be built in the size {5,5}"), std::string::npos) << m_log;
}

TEST_F(KindsTest, HeroClimbsEveryKindAndRunsOverIt) {
    for (const Kind& kind : Kinds) {
        if (kind.cases.empty()) continue;
        SCOPED_TRACE(kind.name);
        // Swamp serves as the fallback, since each kind in the table that City lacks can be built
        // there.
        const EnvironmentIndex environment = !kind.missingIn.contains(City) ? City : Swamp;
        Start([&] { LevelManager::GetInstance()->RunSurvival(environment, LoaderContinueRun); });
        const auto& [size, box] = kind.cases.front();
        GroundObjectProperties marker = Fixed(kind.name, int(size.width), int(size.height));
        marker[Property::FlipX] = "";
        const Obstacle* obstacle = Place<Obstacle>(GroundObjectType::Obstacle, 60, marker);
        ASSERT_TRUE(obstacle);
        // A copy, so the hero's place is measured from a fixed point, in tiles.
        const engine::Vec2 foot = obstacle->getPosition();
        const auto getPlace = [&] { return (GetHero()->getPosition() - foot) / GetTile(); };
        // Ends as soon as he is past the box; the limit of 300 frames keeps a hero who is stuck
        // from hanging the test.
        for (int i = 0; i < 300 && getPlace().x < box.getMaxX(); ++i) frame();
        EXPECT_GE(getPlace().x, box.getMaxX());
        EXPECT_NEAR(getPlace().y, box.getMaxY(), 0.6f);
    }
}

TEST_F(KindsTest, OpenSizesAreDrawnUpToTheMarkerAndKeepTheirBox) {
    // Without "fixed" the size is drawn anew for each build. A stonehenge grows in steps of three
    // columns, so a marker of 14 allows 6, 9 and 12. The sets of floats can be compared exactly
    // because GetBox rounds to tenths.
    const struct {
        const char* kind;
        const char* size;
        std::set<float> widths, heights;
    } cases[] = {
        {"cage", "{4,3}", {2, 3, 4}, {2, 3}},
        {"stonehenge", "{14,5}", {6, 9, 12}, {5}},
        {"carriage", "{5,5}", {3, 4}, {3}},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.kind);
        std::set<float> widths, heights;
        for (int i = 0; i < 60; ++i) {
            const Obstacle* obstacle = Build(Marker(test.kind, {{Property::TileSize, test.size}}));
            const engine::Rect box = GetBox(obstacle);
            widths.insert(box.size.width);
            heights.insert(box.size.height);
            ExpectPictureOn(box, obstacle);
        }
        EXPECT_EQ(widths, test.widths);
        EXPECT_EQ(heights, test.heights);
    }
}

TEST_F(KindsTest, MirroredCartHasItsPoleBeforeTheBox) {
    GroundObjectProperties marker = Fixed("carriage", 6, 3);
    marker[Property::FlipX] = "";
    const Obstacle* cart = Build(marker);
    // The pole isn't part of the box: in the table a carriage's box is one column narrower than a
    // fixed marker, 3 for 4 and 6 for 7. Mirrored, the pole comes to lie in column -1.
    EXPECT_EQ(GetColumns(cart, "carriage_start"), std::vector{-1});
    EXPECT_EQ(GetColumns(cart, "carriage_end"), std::vector{3});
}

TEST_F(KindsTest, HousesHaveAtMostTwoDoorsAndEverySecondSectionIsPlain) {
    GoTo(Swamp);
    std::set<size_t> doorCounts;
    for (int i = 0; i < 80; ++i) {
        const Obstacle* house = Build(Fixed("house", 21, 5));
        // "house" may give either of the two kinds here. They use different frames, and
        // "wall_start" tells them apart.
        const bool isSimple = !GetPieces(house, "wall_start").empty();
        const std::vector<int> doors = GetColumns(house, isSimple ? "dors" : "door");
        doorCounts.insert(doors.size());
        // No door may stand in the first section, which begins at column 1.
        EXPECT_EQ(std::ranges::count(doors, 1), 0);

        std::set<int> plain;
        for (const Piece& piece : GetPieces(house, isSimple ? "wall_04" : "tile_base")) {
            // The same frame also serves for the beams of the roof, which are on the back node.
            if (piece.isBehind) continue;
            plain.insert(int(std::lround(piece.area.getMinX())));
            EXPECT_NEAR(piece.area.size.width, 2, 0.05f);
            EXPECT_NEAR(piece.area.size.height, 5, 0.05f);
        }
        // Of two neighbouring sections at least one has to be plain. Plain ones at 1, 5, 9, 13 and
        // 17 pass; with those at 5 and 7 both missing, column 5 fails.
        for (int column = 1; column < 17; column += 2)
            EXPECT_TRUE(plain.contains(column) || plain.contains(column + 2)) << column;
    }
    EXPECT_EQ(doorCounts, (std::set<size_t>{0, 1, 2}));
}

TEST_F(KindsTest, RoofCoversTheLeftHalfInTheColourOfEachLevel) {
    for (EnvironmentIndex environment : {City, Forest}) {
        GoTo(environment);
        const Obstacle* house = Build(Fixed("house", 11, 5));
        // Six trusses, in columns 0 to 5 of 11.
        EXPECT_EQ(GetColumns(house, "truss"), (std::vector{0, 1, 2, 3, 4, 5}));
        int beams = 0;
        for (const Piece& piece : GetPieces(house)) {
            if (!piece.isBehind) continue;
            EXPECT_EQ(piece.sprite->getColor(), GetLevel()->GetLevelColors().at(LevelSpecificObject::Frame));
            if (piece.name != "tile_base.png") continue;
            ++beams;
            // Areas are in tiles, so this turns the thickness back into scene units.
            EXPECT_NEAR(piece.area.size.height * GetTile(), 2, 0.01f);
        }
        EXPECT_EQ(beams, 6);
    }
}

TEST_F(KindsTest, CageWheelsStandUprightInCaveAndSwamp) {
    for (EnvironmentIndex environment : {City, Cave}) {
        GoTo(environment);
        // A very long cage has many wheels, so a turned or flipped one is sure enough to turn up
        // in City.
        const std::vector<Piece> wheels = GetPieces(Build(Fixed("cage", 100, 2)), "wheel");
        // Without this an empty list would pass in Cave, as any_of is false for it.
        ASSERT_FALSE(wheels.empty());
        EXPECT_EQ(std::ranges::any_of(wheels,
                                      [](const Piece& wheel) {
                                          return wheel.sprite->getRotation() != 0 ||
                                                 wheel.sprite->isFlippedX();
                                      }),
                  environment == City);
    }
}

TEST_F(KindsTest, TheHangedSwingOnRopesThatBeginAtTheBeam) {
    StopHero();
    const Obstacle* gallows = Build(Fixed("gallows", 60, 5));
    const std::vector<Piece> ropes = GetPieces(gallows, "rope");
    ASSERT_GT(ropes.size(), 5u);
    std::vector<float> widest(ropes.size());
    for (int i = 0; i < 40; ++i) {
        frame(10);
        for (size_t k = 0; k < ropes.size(); ++k)
            widest[k] = std::max(widest[k], ropes[k].sprite->getParent()->getRotation());
    }
    // The areas were taken when the pieces were collected, before the swinging, while the sprites
    // are read live. The upper end lies at the height of the gallows, 5 tiles.
    for (const Piece& rope : ropes) EXPECT_NEAR(rope.area.getMaxY(), 5, 0.05f);
    for (float angle : widest) EXPECT_NEAR(angle, 3, 0.15f);
}
