#pragma once

#include <box2d/b2_collision.h>
#include <box2d/b2_draw.h>

#include <vector>

#include "Engine/Render/Renderer.h"

namespace game {

// Draws the shapes and joints of the physics world. Works only inside a custom draw command, with the matrix
// of the node to draw in loaded. Points come in physics units.
class GLESDebugDraw : public b2Draw {
public:
    // The ratio scales the result once more.
    explicit GLESDebugDraw(float ratio = 1);

    void DrawPolygon(const b2Vec2* points, int32 count, const b2Color& color) override;
    void DrawSolidPolygon(const b2Vec2* points, int32 count, const b2Color& color) override;
    void DrawCircle(const b2Vec2& centre, float radius, const b2Color& color) override;
    void DrawSolidCircle(const b2Vec2& centre, float radius, const b2Vec2& axis,
                         const b2Color& color) override;
    void DrawSegment(const b2Vec2& from, const b2Vec2& to, const b2Color& color) override;
    // The x axis in red, the y axis in green, 0.4 units long.
    void DrawTransform(const b2Transform& transform) override;
    // The size has no effect.
    void DrawPoint(const b2Vec2& point, float size, const b2Color& color) override;
    // Draws nothing.
    virtual void DrawString(int x, int y, const char* format, ...) __attribute__((format(printf, 4, 5)));
    virtual void DrawAABB(const b2AABB* box, const b2Color& color);

private:
    void Draw(engine::Renderer::Shape shape, const b2Vec2* points, int count, const b2Color& color,
              float alpha);

    float m_ratio;
    std::vector<engine::Vec2> m_points;  // reused for every shape
};

}  // namespace game
