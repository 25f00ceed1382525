/*
 * Builds polygons, rectangles, circles and curves from SVG-like text and compares the resulting
 * points. The text counts y downwards and the shapes count it upwards, so each y is taken from the
 * height that is passed in. The last tests look at how a container files its elements and at
 * points that span no area.
 */
#include <box2d/b2_body.h>
#include <box2d/b2_polygon_shape.h>
#include <gtest/gtest.h>

#include "Game/Terrain/Shapes/ElementContainer.h"

using namespace game;

namespace {

// Fractions are cut off towards zero, and each point leaves a space behind it, also the last.
std::string ToText(const std::vector<b2Vec2>& points) {
    std::string text;
    for (const b2Vec2& point : points)
        text += std::to_string(int(point.x)) + "," + std::to_string(int(point.y)) + " ";
    return text;
}

}  // namespace

TEST(VectorShapes, PathsBecomePolygonsThatTurnCounterClockwise) {
    // With a height of 320, y 20 becomes 300 and y 40 becomes 280. The first two rows turn
    // clockwise after that and are reversed; the third already turns the right way and keeps its
    // order. An unknown letter is passed over, but a path that does not begin with a command gives
    // no points.
    const struct {
        const char* path;
        const char* points;
    } rows[] = {
        {"M 10,20 L 30,20 L 30,40", "30,280 30,300 10,300 "},
        {"m 10,20 20,0 0,20", "30,280 30,300 10,300 "},
        {"M 10,40 L 30,40 L 30,20 z", "10,280 30,280 30,300 "},
        {"M 10,20 x 30,20", "10,300 30,300 "},
        {"10,20 30,20", ""},
    };
    for (const auto& row : rows)
        EXPECT_EQ(ToText(PolygonElement(row.path, 320).m_points), row.points) << row.path;
}

TEST(VectorShapes, RectanglesTakeTheMatrixButNoTranslation) {
    const std::vector<std::string> values = {"10", "20", "30", "40"};
    EXPECT_EQ(ToText(RectangleElement(values, "translate(5,5)", 100).m_points), "10,80 10,40 40,40 40,80 ");
    // The corner 10,20 doubles to 20,40 and then 100 - 40 gives 60; the 5,5 at the end has no
    // effect.
    EXPECT_EQ(ToText(RectangleElement(values, "matrix(2,0,0,2,5,5)", 100).m_points),
              "20,60 20,-20 80,-20 80,60 ");
    EXPECT_TRUE(RectangleElement({"10", "", "30", "40"}, "", 100).m_points.empty());
}

TEST(VectorShapes, AnArcIsACircle) {
    // The arc runs from x 30 to x 10 at y 10, so the middle is 20,10, and 100 - 10 gives 90.
    const CircleElement circle("m 30,10 a 10,10 0 1 0 -20,0", "", 100);
    EXPECT_FLOAT_EQ(circle.m_radius, 10);
    EXPECT_EQ(circle.m_center, b2Vec2(20, 90));
}

TEST(VectorShapes, CurvesFollowTheirControlPoints) {
    const CurveElement curve("M 0,100 C 0,90 10,90 10,100 20,110 30,110 30,100", 100);
    ASSERT_EQ(curve.m_segments.size(), 2u);
    EXPECT_EQ(curve.m_segments[1].start, b2Vec2(10, 0));
    EXPECT_EQ(curve.m_segments[1].end, b2Vec2(30, 0));
    const auto points = curve.GetCurvePoints(1, 1, 0.1f);
    EXPECT_EQ(points.front(), b2Vec2(0, 0));
    EXPECT_GT(points.size(), 10u);
    const CurveElement relative("m 10,50 c 0,0 5,0 10,0 0,0 5,0 10,0", 100);
    ASSERT_EQ(relative.m_segments.size(), 2u);
    // Relative points count from the start of their own segment: 10 + 10 + 10 is 30.
    EXPECT_EQ(relative.m_segments[1].end, b2Vec2(30, 50));
}

TEST(VectorShapes, EachIsFoundInOneWay) {
    ElementContainer shapes;
    const auto add = [&shapes](const char* description) {
        return shapes.AddElement(XmlElementType::Polygon, "", {"M 0,0"}, "", description);
    };
    XmlElement* named = add("id:start;group:a");
    EXPECT_EQ(shapes.GetElementById("start"), named);
    // An id goes before a group, so the group named beside it is not created.
    EXPECT_EQ(shapes.GetElementGroup("a"), nullptr);
    EXPECT_EQ(add("id:start"), nullptr);
    add("group:b;speed:3");
    ASSERT_TRUE(shapes.GetElementGroup("b"));
    EXPECT_EQ(shapes.GetElementGroup("b")->front()->GetAttribute("speed"), "3");
    // Elements with an id or a group are not reachable by index.
    EXPECT_EQ(shapes.GetElement(0), nullptr);
    EXPECT_EQ(shapes.GetElement(-1), nullptr);
}

TEST(VectorShapes, PointsOnALineMakeNoShape) {
    b2PolygonShape shape;
    b2BodyDef body;
    PolygonElement("M 1,1 L 2,2 L 3,3", 320).SetShape(shape, body, false, {0, 0});
    // A b2PolygonShape starts with a count of 0, so 0 here means that no polygon was set.
    EXPECT_EQ(shape.m_count, 0);
}
