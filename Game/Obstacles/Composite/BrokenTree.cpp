/*
 * Builds a fallen trunk from an upper row two tiles high and a lower row that shows only two
 * supports. The definition is the same for every level and is made once. The box is three tiles
 * high over the marker's whole width, whatever the pictures show.
 */
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Obstacles/Composite/ComplexObstacle.h"

namespace game {

// A fallen trunk that rests on both of its ends, 3 tiles high and at least 6 long. The gap under it is solid.
class BrokenTree : public ComplexObstacle {
public:
    using ComplexObstacle::ComplexObstacle;

    static bool Register() {
        return RegisterObstacle<BrokenTree>(ObstacleType::BrokenTree, {"brokentree"}, nullptr);
    }

    bool init() override {
        if (!ComplexObstacle::init()) return false;
        if (m_defs.empty()) {
            // It has no picture but fills the lower row between the supports. At the smallest
            // length of 6 it takes 2 tiles.
            const ObstacleSet gap(Bottom, {1, 1});
            m_defs = {{{6, 3},
                       AnySize,
                       FlipX,
                       {CreateBottomLeft(), gap, CreateTopLeft(), CreateTop(), CreateTopRight(),
                        CreateBottomRight()}}};
        }
        m_definitions = m_defs;
        CreateBox(GenerateSprite({m_context->size.width, 3}));
        return true;
    }

private:
    static ObstacleSet CreateBottomLeft() { return {BottomLeft, {2, 1}, {"broken_tree_start_bottom.png"}}; }
    static ObstacleSet CreateTopLeft() { return {TopLeft, {2, 2}, {"broken_tree_start.png"}}; }
    static ObstacleSet CreateTop() { return {Top, {1, 2}, NumberedFrames("broken_tree_midle_", 5)}; }

    static ObstacleSet CreateTopRight() {
        const ObstacleDecor web = ObstacleDecor{.randomFlipX = true, .randomFlipY = true}.At({0, 5});
        return ObstacleSet(TopRight, {2, 2}, {"broken_tree_end.png"})
            .AddDecorations(web.Each({"spider_net_01.png", "spider_net_03.png"}), 50);
    }

    static ObstacleSet CreateBottomRight() {
        const ObstacleDecor corpse{.name = "decor_torso_05.png", .color = engine::Color3B::Black};
        // Negative x puts the body to the left of the right support, in the gap under the trunk.
        return ObstacleSet(BottomRight, {2, 1}, {"broken_tree_end_bottom.png"})
            .AddDecorationGroup(corpse.Between({-50, 0}, {-150, 0}), 40);
    }

    // The supports reach into the ground and into the trunk.
    void OnPartSpriteCreated(const ObstacleSet&, const ObstaclePart& part, engine::Sprite* sprite,
                             const engine::Vec2&) override {
        // Of the frames used here only the two supports have this ending. A new name for one must
        // keep it, or the stretch and the shift are lost.
        if (!part.name.ends_with("_bottom.png")) return;
        sprite->setScaleY(1.1f);
        sprite->setPositionY(sprite->getPositionY() - 1);
    }

    static inline std::vector<ObstacleDef> m_defs;
};

static const bool registered = BrokenTree::Register();

}  // namespace game
