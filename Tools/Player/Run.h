#pragma once

#include "Tools/Player/Aim.h"
#include "Tools/Player/Diary.h"

class Screen;

struct RunLimits {
    int minutes = 20;      // Of the game's time; then he pauses and retires.
    int environments = 0;  // He has arrived when he leaves so many behind. 0: never.
};

// From the shop or the start of a run to its end menu, or to the pause menu when he gives up.
Diary playRun(Screen& screen, const Aim& aim, const RunLimits& limits);
// From either menu back to where the run was chosen.
void leaveRun(Screen& screen, const Diary& diary);
// From either menu to the shop before the same level.
void restartRun(Screen& screen, const Diary& diary);
