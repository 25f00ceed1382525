#pragma once

#include <string>

namespace game {

// One row of a platform leaderboard.
struct Score {
    std::string name;
    int position = 0;
    int score = 0;
    bool flag = false;  // passed on by the platform, not used
};

}  // namespace game
