/*
 * Builds the truck's picture and box from two sets of 2 x 3 tiles each. The left half is a drawn
 * part; the right half is a transparent part whose decoration brings the picture, mirrored because
 * the part is not. The first truck builds the definition and the later ones share it.
 */
#include <optional>

#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Obstacles/Composite/ComplexObstacle.h"

namespace game {

// A mining truck of 4 x 3 tiles, whatever its marker says: any left half, and any other one mirrored.
class CaveCarriage : public ComplexObstacle {
public:
    using ComplexObstacle::ComplexObstacle;

    static bool Register() {
        return RegisterObstacle<CaveCarriage>(ObstacleType::CaveCarriage, {"cavecarriage"}, nullptr);
    }

    bool init() override {
        if (!ComplexObstacle::init()) return false;
        if (!m_def) m_def = {{4, 3}, AnySize, FlipXY, {CreateBottomLeft(), CreateBottomRight()}};
        // A copy, because GenerateSprite writes the point sizes of the sets into m_definitions.
        m_definitions = {*m_def};
        CreateBox(GenerateSprite({4, 3}));
        return true;
    }

private:
    static Names GetHalves() { return NumberedFrames("mining_truck_", 4); }

    static ObstacleSet CreateBottomLeft() { return {BottomLeft, {2, 3}, GetHalves()}; }
    static ObstacleSet CreateBottomRight() {
        return ObstacleSet(BottomRight, {2, 3}, {"transparent.png"})
            .AddDecorations(ObstacleDecor{.flipXAgainstPart = true}.Each(GetHalves()));
    }

    static inline std::optional<ObstacleDef> m_def;
};

static const bool registered = CaveCarriage::Register();

}  // namespace game
