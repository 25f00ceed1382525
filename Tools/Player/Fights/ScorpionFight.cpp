#include "Tools/Player/Fight.h"
#include "Tools/Player/Hands.h"
#include "Tools/Player/Sight.h"

namespace {

// He runs after the scorpion and strikes, and jumps when the raised tail or the raised claws are about to
// come down.
class ScorpionFight : public Fight {
public:
    bool look(const Sight& sight, Hands& hands) override {
        const Sight::Thing* scorpion = sight.find("Scorpion");
        if (!scorpion || scorpion->x > Near || scorpion->state == "ragdoll") return false;
        hands.hold(false);
        if (strikesWithin(*scorpion, JumpFrames)) {
            if (!sight.isInAir()) hands.press(Hands::Up);
        } else if (scorpion->x < SwordReach && !strikesWithin(*scorpion, SheatheFrames)) {
            hands.press(Hands::Strike);
        }
        return true;
    }

private:
    static constexpr float Near = 22, SwordReach = 13;  // Tiles.

    // Of its pose. A blow of his own that still waits would hold up the jump.
    static constexpr int JumpFrames = 8, SheatheFrames = 15;

    static bool strikesWithin(const Sight::Thing& scorpion, int frames) {
        if (scorpion.state != "attack") return false;
        const int blow = scorpion.pose.starts_with("scorpion_battle_attack_b") ? 16 : 27;
        return scorpion.frame >= blow - frames && scorpion.frame < blow;
    }
};

const bool registered = Fight::Register<ScorpionFight>("Scorpion");

}  // namespace
