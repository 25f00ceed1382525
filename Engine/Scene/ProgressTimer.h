#pragma once

#include "Engine/Scene/Sprite.h"

namespace engine {

// Draws a part of a sprite: a bar at first, or a ring that fills from the top, clockwise.
// Size, anchor (0.5, 0.5), colour, opacity and rotation as of a sprite.
class ProgressTimer : public Node {
public:
    enum class Type { Radial, Bar };

    // Null without a sprite.
    static ProgressTimer* create(Sprite* sprite);
    ProgressTimer();
    using Node::init;
    bool init(Sprite* sprite);

    void setType(Type type) { m_type = type; }
    // 0 to 100; beyond is clamped.
    void setPercentage(float percentage);
    float getPercentage() const { return m_percentage; }
    // Where a bar begins, and along which axes it grows: (0, 0.5) with (1, 0) fills from the left,
    // (0.5, 0) with (0, 1) from the bottom.
    void setMidpoint(const Vec2& midpoint) { m_midpoint = midpoint; }
    void setBarChangeRate(const Vec2& rate) { m_changeRate = rate; }
    void setSprite(Sprite* sprite);
    void setReverseDirection(bool reverse) { m_reverse = reverse; }

    void draw(Renderer& renderer, const Transform& world) override;

private:
    RefPtr<Sprite> m_sprite;
    Type m_type = Type::Bar;
    float m_percentage = 0;
    Vec2 m_midpoint{0.5f, 0.5f}, m_changeRate{1, 1};
    bool m_reverse = false;
};

}  // namespace engine
