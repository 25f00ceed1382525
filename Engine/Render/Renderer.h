#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Base/Color.h"
#include "Engine/Base/Geometry.h"

namespace engine {

class Texture;

// How a picture mixes with what lies below it: two OpenGL factors. Textures and colours are premultiplied, so
// a source factor "alpha" is already contained in them: the renderer draws it as "one".
struct BlendFunction {
    unsigned source, destination;
    bool operator==(const BlendFunction&) const = default;

    static const BlendFunction Premultiplied, Straight, Additive;
};
inline constexpr BlendFunction BlendFunction::Premultiplied{1, 0x0303};  // GL_ONE, GL_ONE_MINUS_SRC_ALPHA
inline constexpr BlendFunction BlendFunction::Straight{0x0302, 0x0303};  // GL_SRC_ALPHA, the same
inline constexpr BlendFunction BlendFunction::Additive{0x0302, 1};       // GL_SRC_ALPHA, GL_ONE

// One corner of a textured shape. Colour with premultiplied alpha.
struct Vertex {
    float x, y;
    float u, v;
    Color4B color;
};

// Work of a node's own at its turn in the drawing, with a copy of its transform. One object can be queued
// again in every frame.
struct CustomCommand {
    Transform transform;
    std::function<void()> run;
};

// Gathers what the visited nodes want to draw and draws it in order: by global order, equal ones as queued.
// Neighbours of one texture and blend mode go out in one call. Without a texture (null) a shape is filled
// with its colours. Before open(), as in tests without a window, everything may be called and nothing is
// drawn.
class Renderer {
public:
    Renderer();
    ~Renderer();

    // --- While the scene graph is visited ---

    // Four corners: lower left, lower right, upper left, upper right, already in screen points.
    void drawQuad(Texture* texture, const BlendFunction& blend, const Vertex (&corners)[4],
                  float globalOrder = 0);
    // The same without a copy: the caller fills the corners at once, before any other call.
    Vertex* addQuad(Texture* texture, const BlendFunction& blend, float globalOrder = 0) {
        const bool joins = texture == m_texture && blend == m_blend && globalOrder == m_order;
        if (!joins || m_next == m_end) return addQuadSlowly(texture, blend, globalOrder);
        Vertex* corners = m_next;
        m_next += 4;
        return corners;
    }
    // Corners with these texture positions read white from every texture. Such a quad needs no draw call of
    // its own when it takes the texture of the one before.
    static constexpr Vec2 SolidPositions[4] = {{-2, 0}, {-2, 0}, {-2, 0}, {-2, 0}};
    Texture* getOpenTexture(Texture* otherwise) const { return m_next == m_end ? otherwise : m_texture; }
    // Three corners a triangle.
    void drawTriangles(Texture* texture, const BlendFunction& blend, const std::vector<Vertex>& corners,
                       float globalOrder = 0);
    // The command must live until the frame is drawn.
    void add(CustomCommand& command, float globalOrder = 0);
    // On the screen or close to it: what begins there is not worth a closer look.
    bool isNear(const Vec2& screenPoint) const {
        constexpr float Margin = 32;
        return screenPoint.x >= -Margin && screenPoint.x <= m_visibleSize.width + Margin &&
               screenPoint.y >= -Margin && screenPoint.y <= m_visibleSize.height + Margin;
    }
    // False when the rectangle lies outside the screen: then its drawing may be left out, never its visit.
    bool isVisible(const Rect& screenRect) const {
        return screenRect.intersects(Rect(0, 0, m_visibleSize.width, m_visibleSize.height));
    }

    // --- Inside a custom command. All state that the renderer relies on is restored afterwards. ---

    void setScissor(const Rect& screenRect);
    void clearScissor();
    void pushMatrix();
    void loadMatrix(const Transform& transform);
    void popMatrix();
    // Shapes of one colour: "uniform colour" takes positions only, two floats each, from client memory.
    void useUniformColorShader(const Color4F& color);
    enum class Shape { Points, Lines, LineLoop, TriangleFan };
    void drawPositions(Shape shape, const Vec2* positions, int count);

    // Draw calls of the frame; whoever draws in a custom command adds its own.
    int getDrawnBatches() const;
    void addDrawnBatches(int count);
    // How many times the last frame has painted the whole screen, clear pixels too. Worked out when asked.
    float getFilledScreens() const;

    // --- For the director and the host ---

    // Projection: the plane z = 0 maps 1 : 1 to points.
    void open(const Size& framePixels);
    void setVisibleSize(const Size& points);
    void beginFrame();
    void endFrame();
    // The last picture, four bytes a pixel, top row first.
    std::vector<uint8_t> readPixels(int& width, int& height) const;
    void close();

private:
    Vertex* addQuadSlowly(Texture* texture, const BlendFunction& blend, float globalOrder);

    Size m_visibleSize;
    // The room for the next corners, and what the open batch draws. Without an open one there is no room.
    Vertex *m_next = nullptr, *m_end = nullptr;
    Texture* m_texture = nullptr;
    BlendFunction m_blend = BlendFunction::Premultiplied;
    float m_order = 0;

    struct State;
    std::unique_ptr<State> m_state;
};

}  // namespace engine
