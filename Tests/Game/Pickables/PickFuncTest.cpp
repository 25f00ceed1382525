/*
 * Feeds a marker with a curve's name and parameters to PickFunc and checks the row of crystal
 * markers it lays out. The amplitude is given in tiles, so the helper sets the tile size of 16
 * before the row is made.
 */
#include <gtest/gtest.h>

#include "Game/Pickables/PickFunc.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "Game/Terrain/TileMap.h"

using namespace game;

namespace {

std::vector<GroundObjectPtr> MakeRow(const std::string& kind, const std::string& props,
                                     bool flipped = false) {
    TileMap::m_tileSize = {16, 16};
    auto marker = std::make_shared<GroundObject>();
    marker->position = {100, 50};
    marker->properties[GroundObjectProperty::Kind] = kind;
    marker->properties[GroundObjectProperty::Props] = props;
    if (flipped) marker->properties[GroundObjectProperty::FlipY] = "false";
    return PickFunc(marker).GetMarkers();
}

}  // namespace

TEST(PickFunc, LaysCrystalsAlongASine) {
    const auto row = MakeRow("sinus", "pfper:8;pfamp:2;pfdist:2;pfcount:20");
    ASSERT_GT(row.size(), 5u);
    EXPECT_EQ(row[0]->position, engine::Vec2(100, 50));
    EXPECT_EQ(row[0]->Get(GroundObjectProperty::Segment), "start");
    float highest = 0;
    for (size_t i = 1; i < row.size(); ++i) {
        EXPECT_FALSE(row[i]->Has(GroundObjectProperty::Segment)) << "one tier for the whole row";
        EXPECT_GE((row[i]->position - row[i - 1]->position).length(), 16);
        highest = std::max(highest, row[i]->position.y - 50);
    }
    // An amplitude of 2 tiles is 2 * 16 = 32 above the start. The crystals lie apart and may miss
    // the very crest, hence the tolerance.
    EXPECT_NEAR(highest, 32, 2);
}

TEST(PickFunc, EdgesOfItsParameters) {
    EXPECT_EQ(MakeRow("sinus", "").size(), 2u);
    EXPECT_EQ(MakeRow("cosinus", "pfper:8").size(), 0u);
    EXPECT_EQ(MakeRow("sinus", "pfper:1;pfpers:-1").size(), 0u);
    // The unreadable second pfcount leaves the 3 before it in force.
    EXPECT_EQ(MakeRow("sinus", "pfper:20;pfcount:3;pfcount:x;pfdist:1:2").size(), 3u);
    // The row is flipped because FlipY is there at all: its value is "false".
    EXPECT_LT(MakeRow("sinus", "pfper:8;pfamp:2", true)[2]->position.y, 50);
}
