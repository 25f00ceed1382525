#include <cmath>
#include <optional>

#include "Tools/Player/Fight.h"
#include "Tools/Player/Hands.h"
#include "Tools/Player/Sight.h"

namespace {

// He trades blows with the bull and blocks his. When the bull charges, he jumps and strikes from above.
class MinotaurusFight : public Fight {
public:
    bool look(const Sight& sight, Hands& hands) override {
        const Sight::Thing* bull = sight.find("Minotaurus");
        if (!bull || bull->state == "ragdoll") return false;
        const float place = sight.place + bull->x, step = place - m_lastPlace.value_or(place);
        m_lastPlace = place;
        if (bull->pose.starts_with("minotaur_battle_attack_run")) {
            hands.hold(false);
            meetCharge(sight, *bull, step * bull->x < 0, hands);
            return true;
        }
        if (std::abs(bull->x) > Near) return false;
        hands.hold(bull->state == "attack");
        if (!hands.isHolding()) hands.press(Hands::Strike);
        return true;
    }

private:
    static constexpr float Near = 7, LeapDistance = 10, LeapDistanceBehind = 6.5f;  // Tiles.

    static void meetCharge(const Sight& sight, const Sight::Thing& bull, bool comes, Hands& hands) {
        if (sight.isInAir()) {
            // From behind the bull takes longer to pass than one jump lasts.
            if (comes && bull.x < 0 && bull.x > -LeapDistanceBehind && sight.hero == "fall" && bull.y > -5)
                hands.press(Hands::Up);
            else if (bull.x > 0 && bull.x < LeapDistance && bull.y > -6)
                hands.press(Hands::Strike);
        } else if (comes && bull.x < LeapDistance && bull.x > -LeapDistanceBehind) {
            hands.press(Hands::Up);
        }
    }

    std::optional<float> m_lastPlace;  // A look ago.
};

const bool registered = Fight::Register<MinotaurusFight>("Minotaurus");

}  // namespace
