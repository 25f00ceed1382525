/*
 * Puts a gate together from column and roof sets, in widths that are multiples of 6 tiles. The
 * first init makes the definition that later gates share; each gate then gets its own width and a
 * box for the finished picture. The two roof corners take 3 tiles each, so every further 6 tiles
 * leave room for one top piece, which brings its own column.
 */
#include <optional>

#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Obstacles/Composite/ComplexObstacle.h"
#include "Game/Terrain/TileMap.h"

namespace game {

// A gate of standing stones under a roof of slabs, 5 tiles high. Every 6 tiles more add a column.
class Stonehenge : public ComplexObstacle {
public:
    using ComplexObstacle::ComplexObstacle;

    static bool Register() {
        return RegisterObstacle<Stonehenge>(ObstacleType::Stonehenge, {"stonehenge"}, nullptr);
    }

    bool init() override {
        if (!ComplexObstacle::init()) return false;
        if (!m_def) {
            // A set without pictures keeps the 6 by 4 tiles below the roof open.
            const ObstacleSet gap(Bottom, {6, 4});
            m_def = {{6, 5},
                     AnySize,
                     FlipX,
                     {CreateBottomLeft(), gap, CreateTopLeft(), CreateTop(), CreateTopRight(),
                      CreateBottomRight()}};
        }
        m_definitions = {*m_def};
        CreateBox(GenerateSprite({ChooseWidth(), 5}));
        return true;
    }

private:
    static constexpr float widths[] = {6, 12, 18, 24, 30, 36};

    // A marker 20 tiles wide leaves 6, 12 and 18: a fixed one gets 18, another one of the three by
    // chance. Below 6 tiles the gate is still 6 wide.
    float ChooseWidth() const {
        std::vector<float> fitting;
        for (float width : widths) {
            if (width <= m_context->size.width) fitting.push_back(width);
        }
        if (fitting.empty()) return widths[0];
        return IsFixedSize() ? fitting.back() : ArrayUtils::GetRandom(fitting);
    }

    static ObstacleSet CreateBottomLeft() {
        return {BottomLeft, {3, 4}, {"stone_column_01.png"}, NoFlip, FlipX};
    }
    static ObstacleSet CreateBottomRight() {
        return {BottomRight, {3, 4}, {"stone_column_01.png"}, NoFlip, FlipX};
    }
    static ObstacleSet CreateTopLeft() { return {TopLeft, {3, 1}, NumberedFrames("stone_roof_", 2)}; }
    static ObstacleSet CreateTopRight() {
        return {TopRight, {3, 1}, NumberedFrames("stone_roof_", 2), FlipX};
    }

    // Two slabs, with a column under their joint.
    static ObstacleSet CreateTop() {
        // Decorations are placed in points, not tiles. The tile size read here stays in the shared
        // definition for later gates.
        const auto [w, h] = TileMap::m_tileSize;
        const ObstacleDecor column{.name = "stone_column_01.png", .randomFlipX = true};
        return ObstacleSet(Top, {6, 1}, {"stone_roof_01.png"}, FlipX)
            .AddDecorationGroup(ObstacleDecor{"stone_roof_01.png"}.At({3 * w, 0}))
            .AddDecorationGroup(column.Between({1.3f * w, -4 * h}, {1.7f * w, -4 * h}));
    }

    static inline std::optional<ObstacleDef> m_def;
};

static const bool registered = Stonehenge::Register();

}  // namespace game
