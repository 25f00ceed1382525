/*
 * Foretells where traps and missiles will be at the coming looks. For a trap, watch() measures how
 * its first part has moved about the trap's place since the last look, picks a Course by its kind
 * and moves all its parts along it, filling one list of dangers per look, which isClear() reads.
 * Tracks pass from each look to the next, so a skipped call would make the speeds too high.
 */
#include "Tools/Player/Foresight.h"

#include <functional>
#include <numbers>

namespace {

using Track = Foresight::Track;
constexpr float Pi = std::numbers::pi_v<float>;

// How a trap's parts have moved after some seconds: turned about the trap's place, then shifted.
struct Shift {
    float x = 0, y = 0, angleRadians = 0;
    float growth = 0;  // Upwards.
};
using Course = std::function<Shift(float seconds)>;

Course goStraight(Track& track) {
    return [track](float seconds) { return Shift{track.speedX * seconds, 0}; };
}

// Cross and dot product give the angle between the last place and this one, seen from the hub: (1,
// 0) to (0, 1) is a quarter turn per look. More than half a turn would read as a smaller one
// backwards.
Course turn(Track& track) {
    const float lastX = track.x - track.speedX * LookStep, lastY = track.y - track.speedY * LookStep;
    const float angle = std::atan2(lastX * track.y - lastY * track.x, lastX * track.x + lastY * track.y);
    return [angle](float seconds) { return Shift{0, 0, angle * seconds / LookStep}; };
}

// From its place to the right and back, in two seconds.
Course slide(Track& track) {
    // The place is swing * (1 - cos(phase)), and the phase gains Pi a second. The measured speed
    // belongs to the middle between two looks, so x is taken there too. With x = 2 and rest = 2,
    // swing is 8 / 4 = 2 and the phase there Pi / 2.
    const float x = track.x - track.speedX * LookStep / 2, rest = track.speedX / Pi;
    // Near the left end the division would magnify small errors, so the swing found earlier and
    // kept in the track serves on; before there is one, it is 2.
    if (x > 0.5f) track.swing = (x * x + rest * rest) / (2 * x);
    const float swing = track.swing > 0 ? track.swing : 2;
    const float phase = std::atan2(rest, swing - x) + Pi * LookStep / 2;
    return [=](float seconds) {
        return Shift{swing * (std::cos(phase) - std::cos(phase + Pi * seconds)), 0};
    };
}

// Slowly up, then down at once.
Course smash(Track& track) {
    // It keeps the time of the frames, not that of the game.
    constexpr float Lift = 9.36f, RiseTime = 120 * FrameStep, DropTime = 18 * FrameStep;
    const auto getHeight = [](float time) {
        time = std::fmod(time, RiseTime + DropTime);
        if (time < RiseTime) return Lift * (1 - std::cos(Pi * time / RiseTime)) / 2;
        return Lift * (1 - std::exp2(10 * ((time - RiseTime) / DropTime - 1)));
    };
    // The moment of the cycle at which it is that high and that fast.
    float now = 0, least = 1e9f;
    // The same height comes both rising and falling; the step since the last look, weighted by 8,
    // tells the two apart. Starting at LookStep keeps the earlier time from going below zero.
    for (float time = LookStep; time < RiseTime + DropTime + LookStep; time += FrameStep / 2) {
        const float height = getHeight(time), step = height - getHeight(time - LookStep);
        const float error = std::abs(height - 0.25f - track.y) + 8 * std::abs(step - track.speedY * LookStep);
        if (error >= least) continue;
        least = error;
        now = time;
    }
    // Between two looks it can fall the hero's height. He never tries to pass above it.
    return [=](float seconds) {
        return Shift{0,
                     std::min(getHeight(now + seconds), getHeight(now + seconds + LookStep)) - getHeight(now),
                     0, 2 * Lift};
    };
}

// On ropes that reach far beyond the screen.
Course swing(Track& track) {
    constexpr float Rope = 60, Pace = 1.38f, Damping = 0.36f;
    const float x = track.x, speed = track.speedX;
    const auto getHeight = [](float aside) {
        return Rope - std::sqrt(std::max(Rope * Rope - aside * aside, 0.0f));
    };
    // A damped pendulum. At 0 seconds it gives x, moving at speed: the Damping * x in the sine
    // term makes up for the decay.
    return [=](float seconds) {
        const float then =
            std::exp(-Damping * seconds) *
            (x * std::cos(Pace * seconds) + (speed + Damping * x) / Pace * std::sin(Pace * seconds));
        return Shift{then - x, getHeight(then) - getHeight(x)};
    };
}

// Kinds that are not named here go straight on, if they move at all.
const std::map<std::string, Course (*)(Track&)> Courses = {
    {"RotatingSaw", turn}, {"RotatingBlades", turn}, {"MovingSaw", slide},
    {"Smasher", smash},    {"FallingTrunk", swing},
};

// Either a turn or a shift: with an angle set, x, y and growth go unused. The centre goes round
// the hub, but the box itself does not tilt: from 2 right of the hub a quarter turn moves it by
// (-2, 2).
Shape move(const Shape& part, const Shift& shift, float hubX, float hubY) {
    if (shift.angleRadians == 0) {
        Box box = part.box.moved(shift.x, shift.y);
        box.top += shift.growth;
        return {box, part.radius};
    }
    const float x = part.box.getX() - hubX, y = part.box.getY() - hubY;
    const float sine = std::sin(shift.angleRadians), cosine = std::cos(shift.angleRadians);
    return {part.box.moved(x * cosine - y * sine - x, x * sine + y * cosine - y), part.radius};
}

}  // namespace

// The end itself is left out, so an empty range is clear; it may be Looks at most.
bool Foresight::isClear(const Box& place, int first, int end) const {
    for (int look = first; look < end; ++look)
        for (const Danger& danger : getDangers(look))
            if (!danger.canBeBlocked && danger.shape.getGap(place) < 0.3f) return false;
    return true;
}

void Foresight::watch(const Sight& sight) {
    for (std::vector<Danger>& dangers : m_dangers) dangers.clear();
    m_isAnythingMoving = false;
    std::map<int, Track> tracks;
    for (const Sight::Thing& thing : sight.things) {
        if (thing.parts.empty()) continue;
        const float hubX = sight.place + thing.x, hubY = sight.altitude + thing.y;
        const bool isMissile = thing.family == Sight::Family::Missile;
        Course course = [&](float seconds) { return Shift{thing.speedX * seconds, thing.speedY * seconds}; };
        bool moves = isMissile;
        if (!isMissile) {
            const Box& part = thing.parts[0].box;
            Track& track = tracks[thing.id];
            track = {part.getX() - hubX, (thing.kind == "Smasher" ? part.bottom : part.getY()) - hubY};
            // At first sight there is no last track: the speeds stay 0, and the trap counts as
            // still for this look.
            if (const auto last = m_tracks.find(thing.id); last != m_tracks.end()) {
                track.speedX = (track.x - last->second.x) / LookStep;
                track.speedY = (track.y - last->second.y) / LookStep;
                track.swing = last->second.swing;
            }
            const auto known = Courses.find(thing.kind);
            moves = std::abs(track.speedX) + std::abs(track.speedY) > 0.001f;
            if (moves) course = (known == Courses.end() ? goStraight : known->second)(track);
        }
        m_isAnythingMoving |= moves;
        const bool canBeBlocked = isMissile || thing.kind == "ProjectileTrap";
        for (int look = 0; look < Looks; ++look) {
            const Shift shift = course(float(look) * LookStep + FrameStep);
            for (const Shape& part : thing.parts)
                m_dangers[size_t(look)].push_back({move(part, shift, hubX, hubY), canBeBlocked});
        }
    }
    m_tracks = std::move(tracks);
}
