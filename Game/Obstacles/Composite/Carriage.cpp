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
        CreateBox(GenerateSprite(m_context->size), 0, 1);
        return true;
    }

private:
    static ObstacleSet CreateBottomLeft() {
        return ObstacleSet(BottomLeft, {2, 3}, {"carriage_end.png"})
            .AddDecorationGroup(ObstacleDecor{"carriage_wheel_01.png"}.At({-10, -20}), 95)
            .AddDecorationGroup(ObstacleDecor{"carriage_wheel_02.png"}.At({0, -20}), 60);
    }

    static ObstacleSet CreateBottom() { return {Bottom, {1, 3}, NumberedFrames("carriage_midle_", 4)}; }

    static ObstacleSet CreateBottomRight() {
        constexpr engine::Size LongCart{6, 0};
        const auto wheel = [&](const char* name) {
            return ObstacleDecor{.name = name, .minObstacleSize = LongCart}.At({-20, -20});
        };
        const ObstacleDecor corpse{.name = "decor_torso_05.png",
                                   .randomFlipX = true,
                                   .color = engine::Color3B::Black,
                                   .minObstacleSize = LongCart};
        return ObstacleSet(BottomRight, {2, 3}, {"carriage_start.png"})
            .AddDecorationGroup(wheel("carriage_wheel_01.png"), 95)
            .AddDecorationGroup(wheel("carriage_wheel_02.png"), 60)
            .AddDecorationGroup({"carriage_pole.png"}, 75)
            .AddDecorationGroup(corpse.Between({-30, 15}, {-75, 5}), 40);
    }

    static inline std::optional<ObstacleDef> m_def;
};

static const bool registered = Carriage::Register();

}  // namespace game
