/*
 * Draws part of a sprite's picture, as a bar or as a ring made of triangles. The setters store
 * what to show, and draw reads it anew each time with the sprite's current texture, corners and
 * blend. Both shapes are worked out in a unit square and turned into vertices by one helper, so
 * trimmed, rotated and flipped pictures need no cases here.
 */
#include "Engine/Scene/ProgressTimer.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "Engine/Scene/DrawColor.h"

namespace engine {

ProgressTimer* ProgressTimer::create(Sprite* sprite) {
    return make<ProgressTimer>(sprite);
}

ProgressTimer::ProgressTimer() {
    Node::setAnchorPoint(Vec2(0.5f, 0.5f));
}

bool ProgressTimer::init(Sprite* sprite) {
    if (!sprite || !Node::init()) return false;
    setSprite(sprite);
    return true;
}

void ProgressTimer::setPercentage(float percentage) {
    // NaN would pass through clamp unchanged and is not <= 0 in draw, so it becomes 0 first.
    m_percentage = std::isnan(percentage) ? 0 : std::clamp(percentage, 0.0f, 100.0f);
}

void ProgressTimer::setSprite(Sprite* sprite) {
    if (!sprite) return;
    m_sprite = sprite;
    setContentSize(sprite->getContentSize());
}

// Where the ray from the middle at this share of a clockwise turn from the top leaves the unit square.
static Vec2 getEdgePoint(const Vec2& middle, float turn) {
    const float angle = turn * 2 * Pi;
    const Vec2 direction(std::sin(angle), std::cos(angle));
    float length = 1e9f;
    // The limits skip an axis along which the ray hardly moves, where the quotient would be huge.
    // For the middle (0.5, 0.5) and turn 0.125 both axes give 0.707, so the point is (1, 1).
    if (direction.x > 1e-6f) length = std::min(length, (1 - middle.x) / direction.x);
    if (direction.x < -1e-6f) length = std::min(length, -middle.x / direction.x);
    if (direction.y > 1e-6f) length = std::min(length, (1 - middle.y) / direction.y);
    if (direction.y < -1e-6f) length = std::min(length, -middle.y / direction.y);
    return middle + direction * length;
}

// The share of a clockwise turn from the top at which a point lies.
static float getTurn(const Vec2& middle, const Vec2& point) {
    // With x before y, atan2 is 0 at the top and grows clockwise, but is negative on the left. The
    // corner (0, 1) seen from (0.5, 0.5) gives −0.125, hence 0.875.
    const float turn = std::atan2(point.x - middle.x, point.y - middle.y) / (2 * Pi);
    return turn < 0 ? turn + 1 : turn;
}

void ProgressTimer::draw(Renderer& renderer, const Transform& world) {
    Texture* texture = m_sprite->getTexture();
    const float share = m_percentage / 100;
    if (!texture || share <= 0) return;

    const Sprite::Picture& picture = m_sprite->getPicture();
    const Color4B color = toDrawColor(getDrawnColor(), getDrawnOpacity());
    // A corner by its place in the picture, from (0, 0) at the lower left to (1, 1).
    const auto toVertex = [&](const Vec2& place) {
        const Vec2* t = picture.texturePositions;
        const Vec2 position = world.apply(Vec2(picture.area.origin.x + picture.area.size.width * place.x,
                                               picture.area.origin.y + picture.area.size.height * place.y));
        const Vec2 texturePosition = t[0] + (t[1] - t[0]) * place.x + (t[2] - t[0]) * place.y;
        return Vertex{position.x, position.y, texturePosition.x, texturePosition.y, color};
    };

    if (m_type == Type::Bar) {
        // What is shown of an axis: its midpoint stays where it is, the ends move away from it.
        const auto getSpan = [share](float midpoint, float rate) {
            // At share 0.3 and rate 1 the width is 0.3: midpoint 0 shows 0 to 0.3, midpoint 0.5
            // shows 0.35 to 0.65. Rate 0 shows the whole axis.
            const float width = 1 - rate + rate * share;
            const float start = midpoint * (1 - width);
            return Vec2(start, start + width);
        };
        const Vec2 x = getSpan(m_midpoint.x, m_changeRate.x), y = getSpan(m_midpoint.y, m_changeRate.y);
        const Vertex corners[4] = {toVertex({x.x, y.x}), toVertex({x.y, y.x}), toVertex({x.x, y.y}),
                                   toVertex({x.y, y.y})};
        renderer.drawQuad(texture, m_sprite->getBlendFunction(), corners, getGlobalZOrder());
        return;
    }

    // Reversed, share 0.3 covers the turns 0.7 to 1.
    const float first = m_reverse ? 1 - share : 0, last = m_reverse ? 1 : share;
    std::vector<float> turns{first, last};
    // A triangle's outer side is straight, so each corner inside the span needs a turn of its own:
    // share 0.3 around the centre gives 0, 0.125 and 0.3, two triangles.
    for (const Vec2 corner : {Vec2(1, 1), Vec2(1, 0), Vec2(0, 0), Vec2(0, 1)}) {
        const float turn = getTurn(m_midpoint, corner);
        if (turn > first && turn < last) turns.push_back(turn);
    }
    std::sort(turns.begin(), turns.end());
    std::vector<Vertex> triangles;
    for (size_t i = 0; i + 1 < turns.size(); ++i) {
        triangles.push_back(toVertex(m_midpoint));
        triangles.push_back(toVertex(getEdgePoint(m_midpoint, turns[i])));
        triangles.push_back(toVertex(getEdgePoint(m_midpoint, turns[i + 1])));
    }
    renderer.drawTriangles(texture, m_sprite->getBlendFunction(), triangles, getGlobalZOrder());
}

}  // namespace engine
