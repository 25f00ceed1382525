/*
 * Builds a row of leaves and pots between two side pieces and puts a box under its middle. The
 * right side uses the same pictures as the left, mirrored. The definition is built once and copied
 * into each planter.
 */
#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Obstacles/Composite/ComplexObstacle.h"

namespace game {

// A planter, 2 tiles high and at least 4 long. Its outer tiles hold only leaves and are not solid.
class Flowerpot : public ComplexObstacle {
public:
    using ComplexObstacle::ComplexObstacle;

    static bool Register() {
        return RegisterObstacle<Flowerpot>(ObstacleType::Flowerpot, {"flowerpot"}, nullptr);
    }

    bool init() override {
        if (!ComplexObstacle::init()) return false;
        if (m_defs.empty())
            m_defs = {{{4, 2}, AnySize, FlipX, {CreateBottomLeft(), CreateBottom(), CreateBottomRight()}}};
        m_definitions = m_defs;
        // For 6 tiles built, the sides take 2 each and two middle pieces fill the rest; the box
        // runs from 1 to 5.
        CreateBox(GenerateSprite({m_context->size.width, 2}), 1, 1);
        return true;
    }

private:
    static Names GetSides() { return NumberedFrames("flowerpot_side_", 3); }

    static ObstacleSet CreateBottomLeft() { return {BottomLeft, {2, 2}, GetSides()}; }
    static ObstacleSet CreateBottom() { return {Bottom, {1, 2}, NumberedFrames("flowerpot_midle_", 3)}; }
    static ObstacleSet CreateBottomRight() { return {BottomRight, {2, 2}, GetSides(), FlipX}; }

    static inline std::vector<ObstacleDef> m_defs;
};

static const bool registered = Flowerpot::Register();

}  // namespace game
