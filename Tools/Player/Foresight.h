#pragma once

#include <map>
#include <vector>

#include "Tools/Player/Sight.h"

// Where all that hurts will be at the next looks, judged by how it moves and by what the player knows of its
// kind.
class Foresight {
public:
    static constexpr int Looks = 80;

    struct Danger {
        Shape shape;
        bool canBeBlocked = false;
    };

    // At every look: he takes speeds from what has changed since the last.
    void watch(const Sight& sight);
    // So many looks from now, 0 to Looks - 1.
    const std::vector<Danger>& getDangers(int look) const { return m_dangers[size_t(look)]; }
    // Nothing that a guard would not stop comes there from the first look until before the end.
    bool isClear(const Box& place, int first, int end) const;
    bool isAnythingMoving() const { return m_isAnythingMoving; }

    // What he has made out of one trap. Places are those of its first part, from the trap's own.
    struct Track {
        float x = 0, y = 0, speedX = 0, speedY = 0;
        float swing = 0;  // Half the way of a sliding saw.
    };

private:
    std::map<int, Track> m_tracks;
    std::vector<std::vector<Danger>> m_dangers{Looks};
    bool m_isAnythingMoving = false;
};
