#include <cmath>
#include <optional>

#include "Tools/Player/Fight.h"
#include "Tools/Player/Hands.h"
#include "Tools/Player/Sight.h"

namespace {

// He jumps the bombs and strikes the thrower whenever the cart falls back. Then he boards, strikes the
// coachman and is off again before the cart bolts. The ogre he fights like any other.
class GoblinCarriageFight : public Fight {
public:
    bool look(const Sight& sight, Hands& hands) override {
        const Sight::Thing* ogre = sight.find("GoblinCarriage");
        if (!ogre) return false;
        const Sight::Thing* thrower = findLiving(sight, "CarriageGoblinAttacker");
        const Sight::Thing* coach = findLiving(sight, "CarriageGoblinCoach");
        if (!thrower && !coach) return false;

        hands.hold(false);
        // On the deck he stands as high as the coachman.
        if (!thrower && sight.hero == "battleidle" && std::abs(coach->y) < 1) {
            fightOnBoard(*coach, hands);
            return true;
        }
        m_whipLooks = 0;
        if (jumpBomb(sight, hands)) return true;
        if (thrower && thrower->x < SwordReach) hands.press(Hands::Strike);
        if (!thrower && ogre->x < BoardingReach && sight.hero == "move") hands.press(Hands::Up);
        return true;
    }

private:
    static constexpr float SwordReach = 5.2f, BoardingReach = 10.2f;  // Tiles.
    static constexpr float RiseLooks = 7;                             // To the top of a jump.
    static constexpr int StayLooks = 8;                               // After the whip: one more blow.

    static const Sight::Thing* findLiving(const Sight& sight, const std::string& kind) {
        const Sight::Thing* goblin = sight.find(kind);
        return goblin && goblin->state != "death" && goblin->state != "ragdoll" ? goblin : nullptr;
    }

    void fightOnBoard(const Sight::Thing& coach, Hands& hands) {
        if (m_whipLooks > 0 || coach.pose.ends_with("boost")) ++m_whipLooks;
        hands.press(m_whipLooks > StayLooks ? Hands::Up : Hands::Strike);
    }

    // So that he is at the top of the jump when it passes under him, out of a grenade's reach too.
    bool jumpBomb(const Sight& sight, Hands& hands) {
        std::optional<float> next;
        for (const Sight::Thing& thing : sight.things)
            if (thing.kind == "Projectile" && thing.x > 0 && (!next || thing.x < *next)) next = thing.x;
        const float step = next && m_nextBomb ? *m_nextBomb - *next : 0;
        m_nextBomb = next;
        if (step <= 0 || *next > RiseLooks * step) return false;
        const bool landing = sight.hero == "fall" && sight.getGround(0).value_or(0) > -3;
        if (sight.hero == "move" || landing) hands.press(Hands::Up);
        return true;
    }

    std::optional<float> m_nextBomb;  // How far ahead it was a look ago.
    int m_whipLooks = 0;              // Since the coachman has raised the whip.
};

const bool registered = Fight::Register<GoblinCarriageFight>("GoblinCarriage");

}  // namespace
