/*
 * Decides from the eye's pose, the frame of that pose and its distance what to do at this look.
 * The ray goes before the guard, and he strikes or leaps only while neither is called for. Nothing
 * is kept between looks.
 */
#include <cmath>

#include "Tools/Player/Fight.h"
#include "Tools/Player/Hands.h"
#include "Tools/Player/Sight.h"

namespace {

// He jumps the ray, blocks stars and bites, and leaps at the eye whenever it hovers close.
class ElectricEyeFight : public Fight {
public:
    bool look(const Sight& sight, Hands& hands) override {
        const Sight::Thing* eye = sight.find("ElectricEye");
        if (!eye || eye->x > Near || eye->state == "ragdoll") return false;
        const bool charges = eye->pose == "electric_eye_attack" && eye->frame < RayEnd;
        // The jump starts at frame 42, four before the ray, and the guard stays down through frame
        // 53.
        const bool fires = charges && eye->frame >= RayStart - 4;
        hands.hold(!fires && (isStarComing(sight) || isBiting(*eye)));
        if (fires) {
            if (!sight.isInAir()) hands.press(Hands::Up);
        } else if (!hands.isHolding()) {
            attack(sight, *eye, hands, !charges);
        }
        return true;
    }

private:
    static constexpr float Near = 22, SwordReach = 6.5f, SwordHeight = 2.5f;  // Tiles.
    static constexpr int RayStart = 46, RayEnd = 54;                          // Frames of its pose.

    static bool isStarComing(const Sight& sight) {
        const Sight::Thing* star = sight.find("Projectile");
        return star && std::hypot(star->x, star->y - 2) < 7;
    }

    static bool isBiting(const Sight::Thing& eye) {
        if (eye.pose == "electric_eye_jaw_attack") return eye.x < 9;
        return eye.pose == "electric_eye_jaw_attack_end" && eye.frame <= 2;
    }

    // mayJump is false for the whole charge, or a leap at the eye could have him landing as the
    // ray comes. Otherwise, with the eye 5 ahead and 6 up, he first jumps, then strikes in the
    // air.
    static void attack(const Sight& sight, const Sight::Thing& eye, Hands& hands, bool mayJump) {
        if (eye.x < 0 || eye.x > SwordReach) return;
        if (std::abs(eye.y) < SwordHeight || sight.isInAir()) {
            hands.press(Hands::Strike);
        } else if (mayJump && eye.y < 10) {
            hands.press(Hands::Up);
        }
    }
};

const bool registered = Fight::Register<ElectricEyeFight>("ElectricEye");

}  // namespace
