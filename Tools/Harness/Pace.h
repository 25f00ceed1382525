#pragma once

#include <random>

namespace game {

// How long the frames of a run last. A desktop's all take 1/60 s; a phone's are slow, and some come late.
class Pace {
public:
    // So many frames a second. One in so many, by chance, lasts twice as long; 0: none does.
    explicit Pace(int rate = 60, int lateFrames = 0)
        : m_seconds(1.0f / float(rate)), m_lateFrames(lateFrames) {}

    // Of the next frame, in seconds.
    float next() {
        const bool isLate = m_lateFrames > 0 && m_chance() % unsigned(m_lateFrames) == 0;
        return isLate ? 2 * m_seconds : m_seconds;
    }

private:
    float m_seconds;
    int m_lateFrames;
    std::minstd_rand m_chance;  // Its own: the game's chance stays as it is.
};

}  // namespace game
