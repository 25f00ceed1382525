/*
 * Builds bridges from marker properties in a running level and checks their collision box, the
 * columns in which their pieces begin and the look of those pieces. Most checks go the same way:
 * Fixed writes the marker, Build makes the obstacle, and GetBox, GetColumns and GetPieces read it
 * back in tiles from the bridge's position. One test instead places the bridge ahead of the hero
 * and lets him run over it.
 */
#include <set>

#include "Tests/Game/Obstacles/ObstacleSite.h"

using namespace game;
using enum EnvironmentIndex;

class BridgeTest : public ObstacleSite {};

TEST_F(BridgeTest, BrokenEndsCutBoxAndSections) {
    // Sections begin at every fourth column, and one counts if its first column is still inside
    // the box: "brokenright:2" ends the box at 10 and keeps the section at 8, while "brokenleft:2"
    // loses the one at 0. If both sides are broken, the left one wins. A missing, unreadable or
    // negative number breaks nothing, and a break as wide as the bridge leaves an obstacle without
    // box or pieces.
    const struct {
        const char* props;
        engine::Rect box;
        std::vector<int> sections;
    } cases[] = {
        {"", {0, 0, 12, 1}, {0, 4, 8}},
        {"brokenleft:2", {2, 0, 10, 1}, {4, 8}},
        {"brokenright:2", {0, 0, 10, 1}, {0, 4, 8}},
        {"brokenright:4", {0, 0, 8, 1}, {0, 4}},
        {"brokenright:8;brokenleft:4", {4, 0, 8, 1}, {4, 8}},
        {"brokenleft", {0, 0, 12, 1}, {0, 4, 8}},
        {"brokenleft:x", {0, 0, 12, 1}, {0, 4, 8}},
        {"brokenleft;brokenright:4", {0, 0, 8, 1}, {0, 4}},
        {"brokenleft:-5", {0, 0, 12, 1}, {0, 4, 8}},
        {"brokenright:-5", {0, 0, 12, 1}, {0, 4, 8}},
        {"brokenleft:12", {}, {}},
        {"brokenright:2000000000", {}, {}},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(test.props);
        const Obstacle* bridge = Build(Fixed("stonebridge", 12, 1, test.props));
        EXPECT_EQ(GetBox(bridge), test.box);
        EXPECT_EQ(GetColumns(bridge, "bridge_stone_0"), test.sections);
    }
}

TEST_F(BridgeTest, MirroredBrokenBridgeStaysOnItsBox) {
    GroundObjectProperties marker = Fixed("stonebridge", 16, 1, "brokenleft:8");
    marker[Property::FlipX] = "";
    const Obstacle* bridge = Build(marker);
    // The break stays on the left although the picture is mirrored, so the box still covers
    // columns 8 to 16.
    EXPECT_EQ(GetBox(bridge), engine::Rect(8, 0, 8, 1));
    // Mirroring within the box maps x to 24 - x: the section from 8 to 12 lands on 12 to 16 and
    // the next one on 8 to 12. The order of building is kept, hence 12 before 8. The railing's
    // end, one column wide behind column 16, lands on 7.
    EXPECT_EQ(GetColumns(bridge, "bridge_stone_0"), (std::vector{12, 8}));
    EXPECT_EQ(GetColumns(bridge, "railing_0"), (std::vector{12, 8}));
    EXPECT_EQ(GetColumns(bridge, "railing_end"), std::vector{7});
}

TEST_F(BridgeTest, NothingStandsBeforeOneThatBeginsInTheAir) {
    const struct {
        EnvironmentIndex environment;
        const char *kind, *start;
        int left;
    } cases[] = {{City, "stonebridge", "railing_end", -1},
                 {City, "steelbridge", "railing_start", -1},
                 {Cave, "woodenbridge", "railing_start", -2}};
    for (const auto& [environment, kind, start, left] : cases) {
        SCOPED_TRACE(kind);
        GoTo(environment);
        // With "midair" the piece before column 0 is left out and the one behind the last column
        // stays. Without it the same frame stands at both ends, and how far it reaches to the left
        // depends on its width: one column for stone and steel, two for wood.
        EXPECT_EQ(GetColumns(Build(Fixed(kind, 12, 1, "midair")), start), std::vector{12});
        EXPECT_EQ(GetColumns(Build(Fixed(kind, 12, 1)), start), (std::vector{left, 12}));
    }
}

TEST_F(BridgeTest, HeroFallsWhereItIsBroken) {
    for (bool isBroken : {false, true}) {
        Start([] { LevelManager::GetInstance()->RunSurvival(City, LoaderContinueRun); });
        const Obstacle* bridge =
            Place<Obstacle>(GroundObjectType::Obstacle, 60,
                            Fixed("bridge", 16, 1, isBroken ? "brokenright:12" : ""), 2 * GetTile());
        // Column 15 lies on the whole bridge but far behind the four columns that "brokenright:12"
        // leaves. The bridge stands two tiles up and is one tile high, so the hero passes here at
        // height 3, or at 0 if he fell.
        const float x = bridge->getPositionX() + 15 * GetTile();
        ASSERT_TRUE(waitFor([x] { return GetHero()->getPositionX() > x; }));
        EXPECT_NEAR(GetHero()->getPositionY() / GetTile(), isBroken ? 0 : 3, 0.3f);
    }
}

TEST_F(BridgeTest, EachEnvironmentHasThreeKindsWithRailingsInItsColour) {
    const std::pair<EnvironmentIndex, std::set<std::string>> cases[] = {
        {City, {"Obstacle::SkeletalBridge", "Obstacle::SteelBridge", "Obstacle::StoneBridge"}},
        {Cave, {"Obstacle::SkeletalBridge", "Obstacle::WoodenBridge", "Obstacle::StoneBridge"}},
        {Swamp, {"Obstacle::SkeletalBridge", "Obstacle::WoodenBridge", "Obstacle::SwampWoodenBridge"}},
    };
    for (const auto& [environment, expected] : cases) {
        GoTo(environment);
        std::set<std::string> kinds;
        // The kind is drawn at random, so it takes many builds to see all three; an unexpected
        // kind fails the comparison as well.
        for (int i = 0; i < 40; ++i) {
            const Obstacle* bridge = Build(Fixed("bridge", 12, 1));
            kinds.insert(bridge->GetObjectType());
            for (const Piece& railing : GetPieces(bridge, "railing")) {
                EXPECT_TRUE(railing.isBehind);
                EXPECT_EQ(railing.sprite->getColor(),
                          GetLevel()->GetLevelColors().at(LevelSpecificObject::Frame));
                EXPECT_NEAR(railing.area.getMaxY(), 2, 0.05f) << railing.name;
            }
        }
        EXPECT_EQ(kinds, expected);
    }
}

TEST_F(BridgeTest, VertebraeFollowTheArch) {
    // One digit for each column that is left, taken from the frame's name just before the dot: ten
    // for the whole bridge, eight when two columns are broken off. The digits shift with the
    // break, but the ribs stay in columns 4 to 7.
    const std::pair<const char*, const char*> cases[] = {
        {"", "4321111123"}, {"brokenleft:2", "11111234"}, {"brokenright:2", "44321111"}};
    for (const auto& [props, expected] : cases) {
        const Obstacle* bridge = Build(Fixed("skeletalbridge", 10, 1, props));
        std::string numbers;
        for (const Piece& bone : GetPieces(bridge, "vertebra")) numbers += bone.name[bone.name.find('.') - 1];
        EXPECT_EQ(numbers, expected);
        EXPECT_EQ(GetColumns(bridge, "rib"), (std::vector{4, 5, 6, 7}));
    }
    const std::vector<Piece> bones = GetPieces(Build(Fixed("skeletalbridge", 10, 1)), "vertebra");
    // The outer bones lean in opposite directions, and a middle one sits 9 units higher than the
    // first. These are scene units, not tiles.
    EXPECT_NEAR(bones[0].sprite->getRotation(), -4.5f, 0.01f);
    EXPECT_NEAR(bones[9].sprite->getRotation(), 4.28f, 0.01f);
    EXPECT_NEAR(bones[5].sprite->getPositionY() - bones[0].sprite->getPositionY(), 9, 0.01f);
}

TEST_F(BridgeTest, SteelIsTornOnlyInTheMiddleAndHasStrutsOnDemand) {
    const Obstacle* left = Build(Fixed("steelbridge", 12, 1, "brokenleft:2"));
    for (const char* name : {"bridge_steel_03", "railing_end"}) {
        // Has to be an ASSERT, as the next line takes element 0 of the same list.
        ASSERT_EQ(GetColumns(left, name), std::vector{4});
        EXPECT_TRUE(GetPieces(left, name)[0].sprite->isFlippedX());
    }
    EXPECT_EQ(GetPieces(left, "decor").size(), 1u);
    EXPECT_TRUE(GetPieces(left, "strut").empty());

    const Obstacle* right = Build(Fixed("steelbridge", 12, 1, "support;brokenright:2"));
    EXPECT_TRUE(GetPieces(right, "bridge_steel_03").empty());
    // Struts appear when the props name "support", and they reach three tiles below the bridge's
    // position.
    ASSERT_EQ(GetColumns(right, "strut"), (std::vector{0, 10}));
    EXPECT_NEAR(GetPieces(right, "strut")[0].area.getMinY(), -3, 0.01f);
}

TEST_F(BridgeTest, BoardwalkGetsItsEndPiecesWhereItIsBroken) {
    GoTo(Swamp);
    const struct {
        const char* props;
        int left, right;
        size_t posts;
    } cases[] = {{"", 0, 10, 3}, {"brokenleft:4", 4, 10, 2}, {"brokenright:4", 0, 6, 2}};
    for (const auto& test : cases) {
        SCOPED_TRACE(test.props);
        const Obstacle* bridge = Build(Fixed("swampwoodenbridge", 12, 1, test.props));
        // Two pieces carry each end's name, so each column is expected twice. The right ones begin
        // two columns before the end of what is left: 12 gives 10, and 8 gives 6.
        EXPECT_EQ(GetColumns(bridge, "_left"), (std::vector{test.left, test.left}));
        EXPECT_EQ(GetColumns(bridge, "_right"), (std::vector{test.right, test.right}));
        EXPECT_EQ(GetPieces(bridge, "tile_base").size(), test.posts);
    }
}
