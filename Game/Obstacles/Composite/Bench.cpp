/*
 * Builds a bench from two sides and a row of middle pieces between them. The definition doesn't
 * depend on the level, so the first bench makes it and later ones use it again.
 */
#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Obstacles/Composite/ComplexObstacle.h"

namespace game {

// A bench, 2 tiles high and at least 3 long.
class Bench : public ComplexObstacle {
public:
    using ComplexObstacle::ComplexObstacle;

    static bool Register() { return RegisterObstacle<Bench>(ObstacleType::Bench, {"bench"}, nullptr); }

    bool init() override {
        if (!ComplexObstacle::init()) return false;
        if (m_defs.empty())
            m_defs = {{{3, 2}, AnySize, FlipX, {CreateBottomLeft(), CreateBottom(), CreateBottomRight()}}};
        m_definitions = m_defs;
        // The length is the marker's, the height is fixed: with a width of 5, the sides take 2
        // tiles and the middle pieces 3.
        CreateBox(GenerateSprite({m_context->size.width, 2}));
        return true;
    }

private:
    static ObstacleSet CreateBottomLeft() { return {BottomLeft, {1, 2}, {"bench_side.png"}}; }
    static ObstacleSet CreateBottom() { return {Bottom, {1, 2}, NumberedFrames("bench_midle_", 3)}; }
    static ObstacleSet CreateBottomRight() { return {BottomRight, {1, 2}, {"bench_side.png"}, FlipX}; }

    static inline std::vector<ObstacleDef> m_defs;
};

static const bool registered = Bench::Register();

}  // namespace game
