/*
 * Answers from a single look whether he should guard, whether a flying foe hangs over him and
 * whether a blow would reach anybody. Nothing is kept between calls. Only living enemies and
 * bosses count as foes; missiles matter to the guard alone.
 */
#include "Tools/Player/Habits/Swordplay.h"

namespace swordplay {

using Family = Sight::Family;

constexpr float Chest = 1.8f, HalfWidth = 0.75f;  // Of the hero, in tiles.
constexpr int GuardFrames = 5;                    // Until then he goes on striking.

static bool isFoe(const Sight::Thing& thing) {
    return (thing.family == Family::Enemy || thing.family == Family::Boss) && thing.isAlive;
}

// The missile stays put and the hero's box moves by the difference of their speeds, for this look
// and the next four. The missile must have at least one part.
static bool isAboutToHit(const Sight::Thing& missile, const Sight& sight) {
    const Box body{sight.place - HalfWidth, sight.altitude, sight.place + HalfWidth,
                   sight.altitude + 2 * Chest};
    for (int look = 0; look <= 4; ++look) {
        const float seconds = float(look) * LookStep;
        const Box then =
            body.moved((sight.speedX - missile.speedX) * seconds, (sight.speedY - missile.speedY) * seconds);
        if (missile.parts[0].getGap(then) < 0.5f) return true;
    }
    return false;
}

bool isThreatened(const Sight& sight) {
    // With nobody near, the same key only makes the hero stand.
    const bool canBlock = std::ranges::any_of(sight.things, [](const Sight::Thing& thing) {
        return isFoe(thing) && std::hypot(thing.x, thing.y) < 20;
    });
    return std::ranges::any_of(sight.things, [&](const Sight::Thing& thing) {
        if (thing.family == Family::Missile) return canBlock && isAboutToHit(thing, sight);
        if (!isFoe(thing) || !thing.blowIn || *thing.blowIn > GuardFrames || *thing.blowIn < -1) return false;
        const float gap = std::abs(thing.x) - thing.width / 2 - HalfWidth;
        // The nearer the blow, the wider the reach. A foe 2 wide at 7 tiles leaves a gap of 7 - 1
        // - 0.75 = 5.25: no threat four frames before the blow, but one at two frames.
        return gap < (*thing.blowIn <= 2 ? 8.0f : 5.2f) &&
               std::abs(thing.y) < (thing.flies || sight.isInAir() ? 8.0f : 4.6f);
    });
}

bool isHeldFromAbove(const Sight& sight) {
    return sight.isFacing() && std::ranges::any_of(sight.things, [](const Sight::Thing& thing) {
               return isFoe(thing) && thing.flies && thing.x > 0 && thing.x < 6 && thing.y > 4 && thing.y < 7;
           });
}

bool hasTarget(const Sight& sight) {
    return std::ranges::any_of(sight.things, [&](const Sight::Thing& thing) {
        if (!isFoe(thing) || thing.x < 0) return false;
        if (sight.hero == "battleidle") return thing.x < 8;
        // Reckons with where he will be in a tenth of a second. At speed 14, a foe 2 wide at 6
        // tiles is 6 - 1 - 0.75 - 1.4 = 2.85 ahead, within 3.2 if level with his chest.
        const float ahead = std::max(thing.x - thing.width / 2 - HalfWidth - sight.speedX * 0.1f, 0.0f);
        const float above = thing.y + thing.height / 2 - Chest - sight.speedY * 0.1f;
        return std::hypot(ahead, above) < (thing.flies ? 4.5f : 3.2f);
    });
}

}  // namespace swordplay
