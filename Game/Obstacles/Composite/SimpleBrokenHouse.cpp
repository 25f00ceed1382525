/*
 * Gives the ruined house its pictures and sizes, and registers it for cave and swamp while static
 * objects are being set up.
 */
#include "Game/Obstacles/Composite/RuinedHouse.h"

namespace game {

// Bare ruined walls with doorways, for cave and swamp.
class SimpleBrokenHouse : public RuinedHouse {
public:
    explicit SimpleBrokenHouse(std::unique_ptr<ObstacleContext>& context) : RuinedHouse(context, "dors") {}

    static bool Register() {
        return RegisterObstacle<SimpleBrokenHouse>(ObstacleType::SimpleBrokenHouse,
                                                   {"brokenhouse", "house", "simplehouse"}, IsCaveOrSwamp);
    }

    bool init() override {
        if (!RuinedHouse::init()) return false;
        // The definitions are shared: the first house fills them, later ones find them ready, and
        // Build gives each house its own copy.
        if (m_defs.empty())
            m_defs = {
                {SmallestHouse, AnySize, FlipX, {CreateBottomLeft(), CreateBottom(), CreateBottomRight()}}};
        Build(m_defs);
        return true;
    }

private:
    static ObstacleSet CreateBottomLeft() { return {BottomLeft, {1, 5}, {"broken_house_wall_start.png"}}; }
    static ObstacleSet CreateBottomRight() { return {BottomRight, {2, 5}, {"broken_house_wall_end.png"}}; }
    // The order matters. RuinedHouse puts the last part in at every second count without asking
    // AcceptDoor, so a wall has to stand at the end and not a door.
    static ObstacleSet CreateBottom() {
        return {Bottom,
                {2, 5},
                {"broken_house_dors_01.png", "broken_house_dors_02.png", "broken_house_wall_01.png",
                 "broken_house_wall_02.png", "broken_house_wall_03.png", "broken_house_wall_04.png"}};
    }

    static inline std::vector<ObstacleDef> m_defs;
};

static const bool registered = SimpleBrokenHouse::Register();

}  // namespace game
