/*
 * Draws the shapes that Box2D reports for debugging with the engine's renderer. The drawing
 * methods break their shape down into points and end in Draw, which converts these from physics to
 * screen coordinates, scales them by the ratio and issues one batch. Circles become polygons, and
 * solid shapes get a fill and then an outline.
 */
#include "Game/Core/World/GLESDebugDraw.h"

#include <cmath>

#include "Engine/App/Director.h"
#include "Engine/Render/Renderer.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

namespace {

using Shape = engine::Renderer::Shape;

// With 16 points the outline lies at most about 2% of the radius inside the true circle.
constexpr int CirclePoints = 16;

struct Circle {
    Circle(const b2Vec2& centre, float radius) {
        for (int i = 0; i < CirclePoints; ++i) {
            // The points are 22.5 degrees apart, starting to the right of the centre; point 4 is
            // at 90 degrees.
            const float angle = float(i) * b2_pi * 2 / CirclePoints;
            points[i] = centre + radius * b2Vec2(std::cos(angle), std::sin(angle));
        }
    }
    b2Vec2 points[CirclePoints];
};

}  // namespace

GLESDebugDraw::GLESDebugDraw(float ratio) : m_ratio(ratio) {}

void GLESDebugDraw::Draw(Shape shape, const b2Vec2* points, int count, const b2Color& color, float alpha) {
    // The buffer is a member, so its memory is used again from call to call.
    m_points.clear();
    for (int i = 0; i < count; ++i) m_points.push_back(ScreenUtils::PhysicsToScreen(points[i]) * m_ratio);
    engine::Renderer& renderer = engine::Director::getInstance().getRenderer();
    // Colour and shader must be set before the positions are drawn. The alpha argument is used in
    // place of the one in the colour.
    renderer.useUniformColorShader({color.r, color.g, color.b, alpha});
    renderer.drawPositions(shape, m_points.data(), count);
    renderer.addDrawnBatches(1);
}

void GLESDebugDraw::DrawPolygon(const b2Vec2* points, int32 count, const b2Color& color) {
    Draw(Shape::LineLoop, points, count, color, 1);
}

void GLESDebugDraw::DrawSolidPolygon(const b2Vec2* points, int32 count, const b2Color& color) {
    // The fill has half the brightness and half the opacity: 0.9 red becomes 0.45 at alpha 0.5. It
    // comes first so that the full outline lies on top. A fan fills convex polygons correctly, and
    // Box2D has no others.
    Draw(Shape::TriangleFan, points, count, {color.r / 2, color.g / 2, color.b / 2}, 0.5f);
    DrawPolygon(points, count, color);
}

void GLESDebugDraw::DrawCircle(const b2Vec2& centre, float radius, const b2Color& color) {
    DrawPolygon(Circle(centre, radius).points, CirclePoints, color);
}

void GLESDebugDraw::DrawSolidCircle(const b2Vec2& centre, float radius, const b2Vec2& axis,
                                    const b2Color& color) {
    // The temporary circle lives until the call returns, and Draw copies its points, so the
    // pointer does not outlast it.
    DrawSolidPolygon(Circle(centre, radius).points, CirclePoints, color);
    // The radius along the axis shows how far the circle has turned.
    DrawSegment(centre, centre + radius * axis, color);
}

void GLESDebugDraw::DrawSegment(const b2Vec2& from, const b2Vec2& to, const b2Color& color) {
    const b2Vec2 points[] = {from, to};
    Draw(Shape::Lines, points, 2, color, 1);
}

void GLESDebugDraw::DrawTransform(const b2Transform& transform) {
    constexpr float Length = 0.4f;
    // The x axis is red, the y axis green, each 0.4 physics units long.
    DrawSegment(transform.p, transform.p + Length * transform.q.GetXAxis(), {1, 0, 0});
    DrawSegment(transform.p, transform.p + Length * transform.q.GetYAxis(), {0, 1, 0});
}

// The size that Box2D asks for is ignored.
void GLESDebugDraw::DrawPoint(const b2Vec2& point, float, const b2Color& color) {
    Draw(Shape::Points, &point, 1, color, 1);
}

void GLESDebugDraw::DrawString(int, int, const char*, ...) {}

void GLESDebugDraw::DrawAABB(const b2AABB* box, const b2Color& color) {
    // The corners go around the box; in another order the outline would cross itself.
    const b2Vec2 corners[] = {box->lowerBound,
                              {box->upperBound.x, box->lowerBound.y},
                              box->upperBound,
                              {box->lowerBound.x, box->upperBound.y}};
    DrawPolygon(corners, 4, color);
}

}  // namespace game
