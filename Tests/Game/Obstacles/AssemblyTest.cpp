/*
 * Builds small obstacles from hand-written sets of parts and checks which pieces end up where.
 * Assemble() and Decorate() prepare the context and sets for a Probe, which builds at once and
 * records the size reached and the type of each part drawn. GetPieces() then reads the sprites
 * back in units of tiles. Cells are filled from the bottom row up, each row from left to right.
 */
#include "Game/Core/Resources/GraphicsSettings.h"
#include "Tests/Game/Obstacles/ObstacleSite.h"

using namespace game;
using enum ComplexObstacle::SetType;
using Decor = ComplexObstacle::ObstacleDecor;
using Set = ComplexObstacle::ObstacleSet;

namespace {

constexpr const char *Block = "cage_up_01.png", *Web = "spider_net_01.png";

// Builds whatever sets it is given.
class Probe : public ComplexObstacle {
public:
    Probe(std::unique_ptr<ObstacleContext>& context, const std::vector<Set>& sets)
        : ComplexObstacle(context) {
        // A single definition for any size, so the given sets are the ones used. Building waits
        // for the constructor's body: by then drawn exists and virtual calls reach the override
        // below.
        m_definitions = {{{0, 0}, AnySize, NoFlip, sets}};
        built = GenerateSprite(m_context->size);
    }

    engine::Size built;
    std::vector<SetType> drawn;

private:
    void OnPartSpriteCreated(const Set& set, const ObstaclePart&, engine::Sprite*,
                             const engine::Vec2&) override {
        drawn.push_back(set.type);
    }
};

}  // namespace

class AssemblyTest : public ObstacleSite {
protected:
    static Probe* Assemble(const engine::Size& size, const std::vector<Set>& sets) {
        auto context = std::make_unique<ObstacleContext>();
        context->size = size;
        context->fixed = true;
        auto* probe = new Probe(context, sets);
        probe->releaseLater();
        return probe;
    }
    // A row of single tiles that all have these decorations.
    static Probe* Decorate(float width, const Decor& decor, int chance = 100,
                           ComplexObstacle::Flip flip = ComplexObstacle::NoFlip) {
        std::vector<Set> sets;
        // There is no BottomRight here, so Bottom fills the row from the second tile to its end.
        for (auto type : {BottomLeft, Bottom})
            sets.push_back(Set(type, {1, 1}, {Block}, flip).AddDecoration(decor, chance));
        return Assemble({width, 1}, sets);
    }
};

TEST(ObstacleSet, GroupsTakeTheChanceOfTheirMoment) {
    Set set(Top, {1, 1});
    set.AddDecorationGroup({"a"});
    // A group fixes its chance when it is added: the first keeps 100, the next takes 10. The e
    // joins the first group, so its own 55 has no effect.
    set.decorationChance = 10;
    set.AddDecorations({{"b"}, {"c"}}).AddDecorationGroup({"d"}, 0).AddDecoration({"e"}, 55);
    std::string groups;
    for (const auto& group : set.decorationGroups) {
        for (const Decor& decor : group.decorations) groups += decor.name;
        groups += std::to_string(group.chance) + " ";
    }
    EXPECT_EQ(groups, "ae100 bc10 d0 ");
}

TEST_F(AssemblyTest, EachCellGetsTheSetOfItsPlace) {
    std::vector<Set> sets;
    for (int type = Middle; type <= BottomRight; ++type)
        sets.push_back({ComplexObstacle::SetType(type), {1, 1}, {Block}});
    const Probe* probe = Assemble({3, 4}, sets);
    EXPECT_EQ(probe->drawn, (std::vector{BottomLeft, Bottom, BottomRight, Left, Middle, Right, Left, Middle,
                                         Right, TopLeft, Top, TopRight}));
    const std::vector<Piece> pieces = GetPieces(probe);
    // Piece 7, for example, belongs in column 7 % 3 = 1 and row 7 / 3 = 2, counted from the
    // bottom.
    for (size_t i = 0; i < pieces.size(); ++i) {
        EXPECT_NEAR(pieces[i].area.getMinX(), i % 3, 0.001f);
        EXPECT_NEAR(pieces[i].area.getMinY(), i / 3, 0.001f);
    }
    EXPECT_EQ(Assemble({3, 0.5f}, sets)->built, engine::Size());
    // Without a set for the second cell.
    EXPECT_EQ(Assemble({5, 5}, {{BottomLeft, {2, 3}, {Block}}})->built, engine::Size(2, 3));
}

TEST_F(AssemblyTest, DecorationsComeByChanceAndSize) {
    // A chance of 30 means about 150 of 500, with a margin for luck, while 0 still lets a few
    // through. The least size is inclusive: 500 passes, 501 fails. The row is 1 high, so a least
    // height of 2 rules it out.
    const struct {
        engine::Size least;
        int chance;
        size_t fewest, most;  // On 500 tiles.
    } cases[] = {
        {{}, 100, 500, 500},       {{}, 30, 115, 190},    {{}, 0, 1, 15},        {{500, 0}, 100, 500, 500},
        {{500, 1}, 100, 500, 500}, {{501, 0}, 100, 0, 0}, {{500, 2}, 100, 0, 0}, {{0, 1}, 100, 0, 0},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(&test - cases);
        const size_t count =
            GetPieces(Decorate(500, {.name = Web, .minObstacleSize = test.least}, test.chance), Web).size();
        EXPECT_GE(count, test.fewest);
        EXPECT_LE(count, test.most);
    }
    // The setting is global, so it is switched on again below for later tests. With it off, the 4
    // blocks are left alone.
    GraphicsSettings::GetInstance()->SetEffect(GraphicsEffect::ObstacleDecorations, false);
    EXPECT_EQ(GetPieces(Decorate(4, {Web})).size(), 4u);
    GraphicsSettings::GetInstance()->SetEffect(GraphicsEffect::ObstacleDecorations, true);
}

TEST_F(AssemblyTest, TintChoosesTheLayerButNotThePlace) {
    for (uint8_t red : {0, 128, 255}) {
        const Decor decor = Decor{.name = Web, .color = {red, 9, 9}}.At({GetTile(), 3 * GetTile()});
        // The third tile begins at 2, and the offset of one tile puts its web at 3. A red of 128
        // sends it behind; 0 and 255 do not.
        const Piece last = GetPieces(Decorate(3, decor), Web).back();
        EXPECT_EQ(last.isBehind, red == 128);
        EXPECT_NEAR(last.area.getMinX(), 3, 0.001f);
        EXPECT_NEAR(last.area.getMinY(), 3, 0.001f);
    }
}

TEST_F(AssemblyTest, DecorationsAreKeptInsideAndMirroredAgainstTheirPart) {
    const Decor inside{.name = Web, .keepInside = true};
    for (const engine::Vec2& place : {engine::Vec2(-90, -90), engine::Vec2(90, 90)}) {
        for (const Piece& web : GetPieces(Decorate(3, inside.At(place)), Web)) {
            // The webs of all three tiles end up at the same spot near the edge they were pushed
            // towards.
            EXPECT_NEAR(web.area.getMinX(), place.x < 0 ? 0.5f : 2.5f, 0.05f);
            EXPECT_NEAR(web.area.getMinY(), 0, 0.05f);
        }
    }
    // Against means the opposite of the part: the part is flipped in Y alone, so the web is
    // flipped in X alone.
    const Decor against{.name = Web, .flipXAgainstPart = true, .flipYAgainstPart = true};
    const engine::Sprite* web =
        GetPieces(Decorate(1, against, 100, ComplexObstacle::FlipY), Web).at(0).sprite;
    EXPECT_TRUE(web->isFlippedX());
    EXPECT_FALSE(web->isFlippedY());
}

TEST_F(AssemblyTest, MissingPicturesAreLeftOut) {
    const Probe* probe =
        Assemble({2, 1}, {Set(BottomLeft, {1, 1}, {"no_part.png"}),
                          Set(BottomRight, {1, 1}, {Block}).AddDecoration({"no_decor.png"})});
    // The missing part still takes up its cell, so the size stays 2 and the other part stands in
    // column 1. The missing decoration adds no piece.
    EXPECT_EQ(probe->built, engine::Size(2, 1));
    EXPECT_EQ(GetColumns(probe, ""), std::vector{1});
    EXPECT_NE(m_log.find("no_part.png"), std::string::npos);
}
