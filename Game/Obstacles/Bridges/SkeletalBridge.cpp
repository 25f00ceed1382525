/*
 * Draws a bridge as a row of one-tile vertebrae that rise and sink along an arch, while the box
 * stays flat. For each section, CreateBridgePart turns its place into an angle, stores the sine
 * and cosine and picks a frame by the sine. The hooks that run after it read those values to lift,
 * turn and scale the vertebra and its ribs, so the values fit only the section made last.
 */
#include <cmath>

#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Obstacles/Bridges/BridgeObstacle.h"

namespace game {

// The spine of a dragon. Its vertebrae follow half a sine wave, over a box that is flat like any other.
class SkeletalBridge : public BridgeObstacle {
public:
    using BridgeObstacle::BridgeObstacle;

    static bool Register() {
        return RegisterObstacle<SkeletalBridge>(ObstacleType::SkeletalBridge, {"skeletalbridge", "bridge"},
                                                nullptr);
    }
    std::string GetObjectType() const override { return "Obstacle::SkeletalBridge"; }

private:
    static constexpr float WholeArchHeight = 9;  // Points.

    void CreateSets(std::vector<ObstacleDef>& defs) override {
        defs.push_back(DefineRow(CreateBottomLeft(), CreateBottom(), CreateBottomRight()));
    }

    static ObstacleSet CreateBottomLeft() { return {BottomLeft, {1, 1}, {"bridge_vertebra_04.png"}}; }
    static ObstacleSet CreateBottomRight() { return {BottomRight, {1, 1}, {"bridge_vertebra_04.png"}}; }
    static ObstacleSet CreateBottom() {
        const Decors ribs =
            ObstacleDecor{.randomFlipX = true}.At({0, 15}).Each(NumberedFrames("bridge_rib_", 4));
        return ObstacleSet(Bottom, {1, 1}, {"bridge_vertebra_04.png"}).AddDecorations(ribs);
    }

    // A bridge of which half stands rises only 4.5 points.
    void BeforeCompletion() override { m_archHeight = WholeArchHeight * m_remaining; }

    // The higher on the arch, the larger the bone. The end that is not broken keeps the foot of the arch.
    engine::Sprite* CreateBridgePart(const ObstacleSet&, const ObstaclePart&, const engine::Vec2&,
                                     bool) override {
        // With the left end broken, the offset makes the angle reach pi at position 1, so the
        // right foot stays down. On a whole bridge a section at 0.25 has pi / 4 and a sine of
        // 0.71: frame 2.
        const float angleRadians =
            m_partPosition * m_archAngle + (m_brokenLeft ? engine::Pi - m_archAngle : 0);
        m_archSin = std::sin(angleRadians);
        m_archCos = std::cos(angleRadians);
        const int number = m_archSin < 0.3f ? 4 : m_archSin <= 0.5f ? 3 : m_archSin <= 0.75f ? 2 : 1;
        return CreateSprite(NumberedFrame("bridge_vertebra_", number));
    }

    void OnPartSpriteCreated(const ObstacleSet&, const ObstaclePart&, engine::Sprite* sprite,
                             const engine::Vec2&) override {
        const engine::Size& size = sprite->getContentSize();
        const engine::Vec2 lift(size.width / 2, m_archHeight * m_archSin + 0.35f * size.height);
        sprite->setPosition(sprite->getPosition() + lift);
        // The cosine gives the slope: -4.5 at the left foot of a whole bridge, 0 at the crown,
        // towards 4.5 at the right foot.
        sprite->setRotation(-0.5f * m_archHeight * m_archCos);
        sprite->setAnchorPoint({0.5f, 0.5f});
        sprite->setScale(1.01f, 0.8f + 0.3f * m_archSin);
    }

    // Only the middle has ribs.
    engine::Sprite* CreateDecorSprite(const ObstacleSet&, int, const ObstacleDecor& decor) override {
        return m_partPosition >= 0.35f && m_partPosition <= 0.7f ? CreateSprite(decor.name) : nullptr;
    }

    void OnDecorSpriteCreated(const ObstacleSet&, int, const ObstacleDecor&, engine::Sprite* rib) override {
        // Held by its upper edge, the rib changes its length only downwards.
        rib->setAnchorPoint({0, 1});
        rib->setScaleY(0.4f + 0.5f * m_archSin);
    }

    float m_archHeight = 0;
    float m_archSin = 0, m_archCos = 0;  // Of the vertebra that is being made.
};

// The initialiser registers the class at start-up, without a call from elsewhere; static keeps the
// name private to the file.
static const bool registered = SkeletalBridge::Register();

}  // namespace game
