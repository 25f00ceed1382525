#pragma once

#include <vector>

#include "Engine/Scene/Node.h"

namespace engine {

struct RunningAction;
struct ScheduledCall;

// What runs on a node; made by its first action or callback. The lists are guests: the runner and the
// scheduler own what they point to and take it out when it ends.
struct Node::Activity {
    std::vector<RunningAction*> actions;  // In order of start.
    std::vector<ScheduledCall*> calls;    // The per-frame update is one of them.
    bool held = false;

    // To be called whenever something has ended: a hold on a node where nothing is left would wait for a
    // release that never comes, and stop whatever starts later.
    void endHoldWhenIdle() {
        if (actions.empty() && calls.empty()) held = false;
    }
};

}  // namespace engine
