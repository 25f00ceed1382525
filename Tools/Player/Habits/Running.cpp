/*
 * Keeps a route of one step per look and turns the present step into keys. watch() must run at
 * every look, even when act() does not, because it moves the route on and compares it with where
 * he really is. Off his feet he has neither route nor stride, and then no time to block either.
 */
#include "Tools/Player/Habits/Running.h"

#include "Tools/Player/Hands.h"

constexpr size_t LooksPerRoute = 4;
constexpr int Patience = 120;  // Looks for which he waits for a gap; then he runs, come what may.
constexpr int BlockingLooks = 8, FallingLooks = 30;

static bool isOnHisFeet(const Sight& sight) {
    for (const char* state : {"move", "jump", "fall", "slide", "runningidle", "battleidle", "block"})
        if (sight.hero == state) return true;
    return false;
}

void Running::watch(const Sight& sight, const Hands& hands) {
    m_foresight.watch(sight);
    m_slideFrames = sight.hero == "slide" ? m_slideFrames + FramesPerLook : 0;
    if (sight.speedX > 12 && m_waitedLooks > 0) m_waitedLooks = std::max(m_waitedLooks - 2, 0);
    if (!isOnHisFeet(sight)) {
        m_route = {};
        m_stride.reset();
        return;
    }
    Stride stride(sight, hands.getRest(Hands::Up));
    if (sight.hero == "slide") stride.slideFrames = std::max(Stride::SlideFrames - m_slideFrames, 2);

    m_stride = stride;

    const size_t dangers = m_foresight.getDangers(0).size();
    // Before m_step goes up, since the step just done says where he should be by now. More dangers
    // than at the last look mean that something new has come into sight.
    const bool isKnown = isOnRoute(stride) && dangers <= m_dangers;
    m_dangers = dangers;
    ++m_step;
    const bool isCalm = !m_foresight.isAnythingMoving() && getMove() == Move::None;
    // With traps moving or a key due, a route serves for two looks, otherwise for four.
    if (isKnown && m_step < (isCalm ? LooksPerRoute : 2) && m_step < m_route.steps.size()) return;
    const bool mayStop = m_aim.stops && m_foresight.isAnythingMoving() && m_waitedLooks < Patience;
    m_route = Route::find(stride, sight, m_foresight, m_aim, mayStop);
    m_step = 0;
}

bool Running::isOnRoute(const Stride& stride) const {
    if (m_step >= m_route.steps.size()) return false;
    const Stride& meant = m_route.steps[m_step].after;
    return std::abs(meant.x - stride.x) < 0.2f && std::abs(meant.y - stride.y) < 0.2f;
}

bool Running::needsKeyWithin(size_t looks) const {
    for (size_t i = m_step; i < std::min(m_step + looks, m_route.steps.size()); ++i)
        if (m_route.steps[i].move == Move::Jump || m_route.steps[i].move == Move::Slide) return true;
    return false;
}

bool Running::leavesTimeToBlock(const Sight& sight) const {
    if (!m_stride) return false;
    // A guard counts as a stop unless it is down again before he lands.
    if (!m_aim.stops) return sight.isInAir() && sight.getGround(1).value_or(-10) < -5 && !needsKeyWithin(2);
    if (!m_stride->isOnGround && !needsKeyWithin(2)) return true;
    // Where he comes down without a further key.
    Stride stride = *m_stride;
    int look = 0;
    // Even the longest fall and the guard after it, 30 + 8 looks, stay within what the foresight
    // holds.
    for (; !stride.isOnGround; stride.advance(Move::None, sight.solids))
        if (++look > FallingLooks || !m_foresight.isClear(stride.getBody(), look - 1, look)) return false;
    return stride.hasRoomToStand(sight.solids) &&
           m_foresight.isClear(stride.getUprightBody(), look, look + BlockingLooks);
}

void Running::act(Hands& hands) {
    const Move move = getMove();
    hands.hold(move == Move::Stop);
    // At 120 the count leaps to 180. As watch() takes off 2 per look at a run, he needs at least
    // 31 such looks before he may stop for a gap again.
    if (move == Move::Stop && ++m_waitedLooks == Patience) m_waitedLooks += Patience / 2;
    if (move == Move::Jump) hands.press(Hands::Up);
    if (move == Move::Slide) {
        hands.press(Hands::Down);
        m_slideFrames = 0;
    }
}
