/*
 * Builds a cart from a rear, a row of middle pieces and a front, with wheels and other things as
 * decorations, each with its own chance. The definition holds nothing that depends on the level,
 * so it is made once and kept.
 */
#include <optional>

#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Obstacles/Composite/ComplexObstacle.h"

namespace game {

// A cart, 3 tiles high and at least 4 long. Its last tile holds only the pole and is not solid.
class Carriage : public ComplexObstacle {
public:
    using ComplexObstacle::ComplexObstacle;

    static bool Register() {
        return RegisterObstacle<Carriage>(ObstacleType::Carriage, {"carriage"}, nullptr);
    }

    bool init() override {
        if (!ComplexObstacle::init()) return false;
        if (!m_def)
            m_def = {{4, 3}, AnySize, FlipXY, {CreateBottomLeft(), CreateBottom(), CreateBottomRight()}};
        m_definitions = {*m_def};
        // The last argument leaves one tile at the right end out of the box: a cart of 8 is solid
        // for 7.
        CreateBox(GenerateSprite(m_context->size), 0, 1);
        return true;
    }

private:
    // Half sunk in. Its tint, all but white, puts it behind the cart and behind the ground.
    static ObstacleDecor LooseWheel(const char* name, float x, const engine::Size& minObstacleSize = {}) {
        return ObstacleDecor{.name = name, .color = {254, 254, 254}, .minObstacleSize = minObstacleSize}.At(
            {x, -20});
    }

    static ObstacleSet CreateBottomLeft() {
        return ObstacleSet(BottomLeft, {2, 3}, {"carriage_end.png"})
            .AddDecorationGroup(LooseWheel("carriage_wheel_01.png", -10), 95)
            .AddDecorationGroup(LooseWheel("carriage_wheel_02.png", 0), 60);
    }

    static ObstacleSet CreateBottom() { return {Bottom, {1, 3}, NumberedFrames("carriage_midle_", 4)}; }

    static ObstacleSet CreateBottomRight() {
        // A cart of 4 or 5 tiles gets no front wheels and no body; the 0 asks for no height. The
        // pole has no such limit.
        constexpr engine::Size LongCart{6, 0};
        const ObstacleDecor corpse{.name = "decor_torso_05.png",
                                   .randomFlipX = true,
                                   .color = engine::Color3B::Black,
                                   .minObstacleSize = LongCart};
        return ObstacleSet(BottomRight, {2, 3}, {"carriage_start.png"})
            .AddDecorationGroup(LooseWheel("carriage_wheel_01.png", -20, LongCart), 95)
            .AddDecorationGroup(LooseWheel("carriage_wheel_02.png", -20, LongCart), 60)
            .AddDecorationGroup({"carriage_pole.png"}, 75)
            .AddDecorationGroup(corpse.Between({-30, 15}, {-75, 5}), 40);
    }

    static inline std::optional<ObstacleDef> m_def;
};

static const bool registered = Carriage::Register();

}  // namespace game
