/*
 * Builds the gallows from one of two definitions and puts a box under the whole width. The
 * definitions are shared by all gallows and are rebuilt by the next `init` after the callback
 * given to RegisterObstacle has emptied them. Sets bring the wood; wheels, webs and hanging things
 * are decorations drawn by chance. A size that neither definition allows, such as 5 x 5, builds
 * nothing.
 */
#include "Game/Obstacles/Composite/ComplexObstacle.h"

namespace game {

// Gallows: two posts and a beam from 6 x 5 tiles on, one post with an arm at exactly 4 x 5.
class Gallows : public ComplexObstacle {
public:
    using ComplexObstacle::ComplexObstacle;

    static bool Register() {
        return RegisterObstacle<Gallows>(ObstacleType::Gallows, {"gallows"}, [] {
            m_defs.clear();  // The wheels depend on the environment.
            return true;
        });
    }

    bool init() override {
        if (!ComplexObstacle::init()) return false;
        if (m_defs.empty()) {
            // Has to be set before the definitions are made, as GetWheels writes it into the
            // decorations. Gallows that find the definitions ready do not need it.
            m_wheelFlip = !IsCaveOrSwamp();
            m_defs = {DefineFull(), DefineHalf()};
        }
        m_definitions = m_defs;
        CreateBox(GenerateSprite(m_context->size));
        return true;
    }

private:
    ObstacleDef DefineFull() const {
        // There is no set for the ground between the posts; Top lends its width of 2 there, so a
        // grid 7 wide ends up covering 8. Left and Right are 1 high and repeat: once for a height
        // of 5, three times for 7.
        return {{6, 5},
                AnySize,
                FlipX,
                {CreateBottomLeft(), CreateLeft(), CreateTopLeft(), CreateTop(false), CreateTopRight(),
                 CreateRight(), CreateBottomRight()}};
    }

    ObstacleDef DefineHalf() const {
        // Sets without parts, which draw nothing but keep the walk going. noPost also lifts the
        // top row by its one tile; without it no set would suit the cell at (2, 2), and the arm
        // would be left out.
        const ObstacleSet noFoot(BottomRight, {2, 2}), noPost(Right, {2, 1});
        ObstacleDef half({4, 5}, {4, 5}, NoFlip,
                         {CreateBottomLeft(), noFoot, CreateLeft(), noPost, CreateTopLeft()});
        // The arm is a Top set put in the place of TopRight, the only one that is looked up for
        // the cell at (2, 3) here. The place given to AddSet counts, not the set's own type.
        half.AddSet(TopRight, CreateTop(true));
        return half;
    }

    ObstacleSet CreateBottomLeft() const {
        return ObstacleSet(BottomLeft, {2, 2}, {"gallows_base.png"}).AddDecorations(GetWheels(-25, -15), 40);
    }
    ObstacleSet CreateBottomRight() const {
        // The torso joins the group of the wheels, so a single roll against 40 decides whether one
        // of the three appears.
        return ObstacleSet(BottomRight, {2, 2}, {"gallows_base.png"}, FlipX)
            .AddDecorations(GetWheels(0, 20), 40)
            .AddDecoration({.name = "decor_torso_05.png",
                            .scaleMin = {0.8f, 0.8f},
                            .color = engine::Color3B::Black,
                            .uniformScale = true});
    }
    static ObstacleSet CreateLeft() { return {Left, {2, 1}, {"gallows_side.png"}}; }
    static ObstacleSet CreateRight() { return {Right, {2, 1}, {"gallows_side.png"}, FlipX}; }
    static ObstacleSet CreateTopLeft() {
        return ObstacleSet(TopLeft, {2, 2}, {"gallows_corner.png"}).AddDecorations(GetWebs(4), 50);
    }
    static ObstacleSet CreateTopRight() {
        return ObstacleSet(TopRight, {2, 2}, {"gallows_corner.png"}, FlipX).AddDecorations(GetWebs(11), 50);
    }
    static ObstacleSet CreateTop(bool end) {
        return ObstacleSet(Top, {2, 2}, {end ? "gallows_up_end.png" : "gallows_up.png"})
            .AddDecorations(GetHanged(), 50);
    }

    Decors GetWheels(float fromX, float toX) const {
        const ObstacleDecor whole{
            .name = "carriage_wheel_01.png", .randomFlipX = m_wheelFlip, .randomFlipY = m_wheelFlip};
        // Unlike the whole wheel, this one is not turned upside down.
        const ObstacleDecor broken{.name = "carriage_wheel_02.png", .randomFlipX = m_wheelFlip};
        return {whole.Between({fromX, -5}, {toX, -5}), broken.Between({fromX, -5}, {toX, -5})};
    }

    static Decors GetWebs(float x) {
        const ObstacleDecor web{.randomFlipX = true, .randomFlipY = true};
        // At fixes the place first, and Each then copies it for both frames.
        return web.At({x, 10}).Each({"spider_net_01.png", "spider_net_03.png"});
    }

    static Decors GetHanged() {
        // The rope in points: how far it reaches into the picture, and how much of it is seen.
        constexpr struct {
            const char* name;
            float scaleMin, scaleMax, ropeInset, ropeMin, ropeMax;
        } Hanged[] = {
            {"decor_torso_01.png", 1.2f, 1.3f, 15, 10, 40}, {"decor_torso_02.png", 1.2f, 1.3f, 10, 15, 20},
            {"decor_torso_04.png", 1, 1, 2, 20, 30},        {"decor_hook_01.png", 1, 1, 0, 10, 30},
            {"decor_noose_01.png", 1, 1, 0, 10, 40},
        };
        Decors decors;
        for (const auto& row : Hanged) {
            // The red of 0 in black keeps these on the beam, not behind the hero. For the first
            // row the rope is drawn 25 to 55 points long: 15 inside the picture plus the 10 to 40
            // that are seen.
            decors.push_back({.name = row.name,
                              .randomFlipX = true,
                              .positionMin = {10, 0},
                              .positionMax = {20, 0},
                              .scaleMin = {row.scaleMin, row.scaleMin},
                              .scaleMax = {row.scaleMax, row.scaleMax},
                              .color = engine::Color3B::Black,
                              .uniformScale = true,
                              .hanging = true,
                              .ropeInset = row.ropeInset,
                              .ropeLengthMin = row.ropeMin,
                              .ropeLengthMax = row.ropeMax});
        }
        return decors;
    }

    static inline std::vector<ObstacleDef> m_defs;
    bool m_wheelFlip = false;
};

static const bool registered = Gallows::Register();

}  // namespace game
