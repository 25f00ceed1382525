#pragma once

#include <vector>

#include "Tools/Player/Aim.h"
#include "Tools/Player/Foresight.h"
#include "Tools/Player/Stride.h"

// The best way that the player can think of, to the edge of the screen or to where he will stop, fight or
// enter a portal. He tries every move at every look, and of those that come to the same he keeps the
// cheapest.
struct Route {
    struct Step {
        Move move;
        Stride after;
    };

    static Route find(const Stride& start, const Sight& sight, const Foresight& foresight, const Aim& aim,
                      bool mayStop);

    std::vector<Step> steps;  // One for each look.
};
