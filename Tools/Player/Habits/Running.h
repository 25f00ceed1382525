#pragma once

#include "Tools/Player/Route.h"

class Hands;

// He follows his route, and thinks of a new one five times a second, or at once when things go otherwise.
class Running {
public:
    explicit Running(const Aim& aim) : m_aim(aim) {}

    // At every look, whoever has the keys.
    void watch(const Sight& sight, const Hands& hands);
    // What the route asks for now.
    Move getMove() const { return m_step < m_route.steps.size() ? m_route.steps[m_step].move : Move::None; }
    // Whether it asks for a jump or a slide within so many looks.
    bool needsKeyWithin(size_t looks) const;
    // Whether he can raise his guard without falling or being caught by a trap for it.
    bool leavesTimeToBlock(const Sight& sight) const;
    void act(Hands& hands);

private:
    bool isOnRoute(const Stride& stride) const;

    const Aim& m_aim;
    Foresight m_foresight;
    Route m_route;
    size_t m_step = 0, m_dangers = 0;
    int m_slideFrames = 0;  // Since the slide began.
    int m_waitedLooks = 0;
    std::optional<Stride> m_stride;  // None while he is not on his feet.
};
