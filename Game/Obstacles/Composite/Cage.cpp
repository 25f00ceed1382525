/*
 * Builds a cage of one-tile cells: corners, sides, top and bottom around a middle that repeats.
 * One definition serves all cages of a level; it is dropped when a level loads because its wheels
 * depend on the environment. Opposite edges share frames by mirroring, and Webbed adds webs and
 * other small decorations to all but the bottom row.
 */
#include <optional>

#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Obstacles/Composite/ComplexObstacle.h"

namespace game {

// A cage of any size from 2 x 2 tiles on, with webs between its bars and what was left on its floor.
class Cage : public ComplexObstacle {
public:
    using ComplexObstacle::ComplexObstacle;

    static bool Register() {
        return RegisterObstacle<Cage>(ObstacleType::Cage, {"cage"}, [] {
            m_definition.reset();  // The wheels depend on the environment.
            return true;
        });
    }

    bool init() override {
        if (!ComplexObstacle::init()) return false;
        if (!m_definition) {
            // Must be set before CreateBottom reads it. Only the cage that builds the definition
            // sets it, so it tells nothing in the others.
            m_wheelFlip = !IsCaveOrSwamp();
            m_definition = {
                {2, 2},
                AnySize,
                FlipXY,
                {CreateTopLeft(), CreateTop(), CreateTopRight(), CreateRight(), CreateBottomRight(),
                 CreateBottom(), CreateBottomLeft(), CreateLeft(), CreateMiddle()}};
        }
        m_definitions = {*m_definition};
        CreateBox(GenerateSprite(m_context->size));
        return true;
    }

private:
    static constexpr engine::Size Cell{1, 1};
    static Names GetCorners() { return NumberedFrames("cage_corner_", 5); }
    static Names GetSides() { return NumberedFrames("cage_side_", 4); }

    // The corner frames fit the top left as they are; the other three corners mirror them
    // sideways, upside down or both.
    static ObstacleSet CreateTopLeft() { return Webbed({TopLeft, Cell, GetCorners()}); }
    static ObstacleSet CreateTop() {
        return Webbed({Top, Cell, NumberedFrames("cage_up_", 4), NoFlip, FlipX});
    }
    static ObstacleSet CreateTopRight() { return Webbed({TopRight, Cell, GetCorners(), FlipX}); }
    static ObstacleSet CreateLeft() { return Webbed({Left, Cell, GetSides(), NoFlip, FlipY}); }
    static ObstacleSet CreateRight() { return Webbed({Right, Cell, GetSides(), FlipX, FlipY}); }
    static ObstacleSet CreateBottomLeft() { return {BottomLeft, Cell, GetCorners(), FlipY}; }
    static ObstacleSet CreateBottomRight() { return {BottomRight, Cell, GetCorners(), FlipXY}; }

    static ObstacleSet CreateMiddle() {
        return Webbed({Middle, Cell, NumberedFrames("cage_midle_", 4), NoFlip, FlipXY}, "spider_net_02.png");
    }

    ObstacleSet CreateBottom() const {
        // In a cave or swamp the wheels stand as drawn. Elsewhere they may be mirrored and lean by
        // up to 10 either way, and the first may also be turned upside down.
        const float tilt = m_wheelFlip ? 10 : 0;
        const auto wheel = [&](const char* name, bool randomFlipY) {
            return ObstacleDecor{.name = name,
                                 .randomFlipX = m_wheelFlip,
                                 .randomFlipY = randomFlipY,
                                 .scaleMin = {0.7f, 0.7f},
                                 .rotationMin = -tilt,
                                 .rotationMax = tilt,
                                 .uniformScale = true};
        };
        const ObstacleDecor corpse{.name = "decor_torso_05.png",
                                   .scaleMin = {0.6f, 0.6f},
                                   .color = engine::Color3B::Black,
                                   .uniformScale = true};
        // The same frames as the top, flipped over, and a fifth that the top doesn't use.
        ObstacleSet set(Bottom, Cell, NumberedFrames("cage_up_", 5), FlipY, FlipX);
        set.decorationChance = 30;
        return set.AddDecorations(
            {wheel("carriage_wheel_01.png", m_wheelFlip), wheel("carriage_wheel_02.png", false), corpse});
    }

    static ObstacleSet Webbed(ObstacleSet set, const char* web = "spider_net_01.png") {
        // The set comes by value, so the caller gets back a changed copy. The chance is a third of
        // the bottom's, which is 30.
        set.decorationChance = 10;
        for (const char* name : {web, "spider_net_03.png"})
            set.AddDecoration({.name = name, .randomFlipX = true, .randomFlipY = true, .keepInside = true});
        for (const char* name : {"cage_decor_01.png", "cage_decor_02.png"})
            set.AddDecoration({.name = name, .randomFlipX = true, .keepInside = true});
        return set;
    }

    static inline std::optional<ObstacleDef> m_definition;
    bool m_wheelFlip = false;
};

static const bool registered = Cage::Register();

}  // namespace game
