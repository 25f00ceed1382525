/*
 * Foretells where a run, jump or slide takes the hero, starting from what one look shows. A caller
 * asks allows about a move and then calls advance, which plays one look frame by frame. Each frame
 * applies speed and gravity, then settles the body against the solids: it lands, climbs, is
 * stopped or gets jammed. The solids are passed in each time, so a Stride can be copied and tried
 * with different moves.
 */
#include "Tools/Player/Stride.h"

#include "Tools/Player/Hands.h"

namespace {

// Tiles and seconds.
constexpr float Gravity = 120, JumpSpeed = 53, AirJumpSpeed = 40, Acceleration = 30, Braking = 60;
constexpr float Drag = 1 / (1 + 1.5f * FrameStep);
constexpr float HalfWidth = 0.75f, Height = 3.65f, SlideHalfWidth = 1.5f, SlideHeight = 1.25f;
constexpr float Foothold = 0.35f;  // He trusts less of the sole than would bear him.
constexpr float Sole = 0.2f;       // Lower edges than this he runs over.
constexpr float Reach = 5.1f, ReachInAir = 3.8f;
constexpr float LandingHeight = 2.4f;  // From here on the hero is landing, and takes a jump as he pleases.
constexpr int ClimbFramesPerTile = 7;

bool touches(const Box& box, const std::vector<Box>& solids) {
    return std::ranges::any_of(solids, [&](const Box& solid) { return solid.overlaps(box); });
}

}  // namespace

Stride::Stride(const Sight& sight, int rest)
    // The figure is drawn a frame behind the body.
    : x(sight.place + sight.speedX * FrameStep),
      y(sight.altitude + sight.speedY * FrameStep),
      rise(sight.speedY),
      rest(rest),
      hasJumpedTwice(sight.hasJumpedTwice) {
    for (const Box& solid : sight.solids) {
        // A hero who is rising fast has just jumped, and a top more than a tile above his feet is
        // a wall; neither counts as standing.
        if (rise > 5 || !solid.overlaps({x - HalfWidth, y - Sole, x + HalfWidth, y}) || solid.top > y + 1)
            continue;
        isOnGround = true;
        y = solid.top;
    }
    if (isOnGround) rise = 0;
    // The seen speed has already lost the air's share, which step takes off again, so it is
    // divided out here.
    if (sight.hero == "move") speed = std::clamp(sight.speedX / Drag, 0.0f, RunSpeed);
    if (sight.hero == "runningidle") speed = 0;
}

Box Stride::getBody() const {
    return isSliding() ? Box{x - SlideHalfWidth, y + 0.05f, x + SlideHalfWidth, y + SlideHeight}
                       : getUprightBody();
}

Box Stride::getUprightBody() const {
    return {x - HalfWidth, y + 0.05f, x + HalfWidth, y + Height};
}

bool Stride::hasRoomToStand(const std::vector<Box>& solids) const {
    return !isSliding() || !touches({x - HalfWidth, y + Sole, x + HalfWidth, y + Height}, solids);
}

bool Stride::allows(Move move, const std::vector<Box>& solids) const {
    if (move == Move::None) return true;
    if (climbFrames > 0) return false;
    if (move == Move::Stop) return isOnGround && !isSliding();
    // A slide can be renewed once fewer than 33 of its 66 frames are left.
    if (move == Move::Slide) return isOnGround && slideFrames < SlideFrames / 2;
    // Only a jump gets this far, so the rest between key presses holds back nothing else.
    if (rest > 0) return false;
    if (isOnGround) return hasRoomToStand(solids);
    return !hasJumpedTwice && (rise > 0 || !touches({x - 0.5f, y - LandingHeight, x + 1.3f, y}, solids));
}

void Stride::advance(Move move, const std::vector<Box>& solids) {
    // A key takes effect after the frame in which it is pressed.
    step(solids);
    begin(move);
    for (int i = 1; i < FramesPerLook; ++i) step(solids);
    rest -= rest > 0;
}

void Stride::begin(Move move) {
    if (move == Move::Stop) isBraking = true;
    if (move == Move::Slide && isOnGround) {
        slideFrames = SlideFrames;
        speed = RunSpeed;
    }
    // The step before this may have begun a climb that allows could not foresee; a jump must not
    // break into it.
    if (move == Move::Jump && climbFrames == 0) {
        hasJumpedTwice = !isOnGround;
        rise = isOnGround ? JumpSpeed : AirJumpSpeed;
        isOnGround = false;
        slideFrames = 0;
        speed = RunSpeed;
        rest = Hands::RestLooks;
    }
}

void Stride::step(const std::vector<Box>& solids) {
    // The climb has already put him on top, so he merely waits until its frames run out.
    if (climbFrames > 0) {
        --climbFrames;
        return;
    }
    slideFrames -= slideFrames > 0;
    speed = std::clamp(speed + (isBraking ? -Braking : Acceleration) * FrameStep, 0.0f, RunSpeed);
    rise = (rise - Gravity * FrameStep) * Drag;
    const float lastX = x, lastY = y;
    const Box last = getBody();
    x += speed * Drag * FrameStep;
    y += rise * FrameStep;

    bool lands = false;
    for (const Box& solid : solids) {
        if (solid.left > x + SlideHalfWidth || solid.right < x - HalfWidth) continue;
        const Box body = getBody();
        // With his feet at 10, a top up to 10.2 is footing; anything higher is a wall, a ceiling
        // or a jam.
        if (solid.top <= lastY + Sole) {
            if (rise > 0 || y > solid.top || solid.left > x + HalfWidth || solid.right < x - Foothold)
                continue;
            y = solid.top;
            rise = 0;
            lands = true;
        } else if (!solid.overlaps(body)) {
            continue;
        } else if (solid.left >= lastX + HalfWidth - 0.3f) {
            meetWall(solid);
            // Going on would overwrite the footing that the climb has just given him.
            if (climbFrames > 0) return;
        } else if (solid.bottom >= last.top - 0.1f) {
            y = solid.bottom - (last.top - lastY);
            rise = std::min(rise, 0.0f);
        } else if (solid.right > x) {
            isJammed = true;
        }
    }
    // Gravity pulls him below the top in each frame and landing lifts him back, so footing has to
    // be won anew every time.
    isOnGround = lands;
    if (!isOnGround) slideFrames = 0;
}

void Stride::meetWall(const Box& wall) {
    slideFrames = 0;
    x = wall.left - HalfWidth;
    const float height = wall.top - y;
    if (rise > 20 || height > (isOnGround ? Reach : ReachInAir)) return;
    x = wall.left;
    y = wall.top;
    rise = 0;
    isOnGround = true;
    // A height of 3.2 rounds to 3 tiles and takes 21 frames; anything low still costs 2 tiles, 14
    // frames.
    climbFrames = ClimbFramesPerTile * int(std::max(height, 2.0f) + 0.5f);
}
