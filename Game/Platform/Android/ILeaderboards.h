#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Game/Platform/Android/Score.h"

namespace game {

using ScoresCallback = std::function<void(const std::vector<Score>&)>;
using FailureCallback = std::function<void(const std::string&)>;

// The platform's leaderboards service.
class ILeaderboards {
public:
    virtual ~ILeaderboards() = default;

    virtual void ReportScore(const std::string& leaderboardId, int score, bool flag) = 0;

    // Asks for the rows. One of the two callbacks runs later, on the main thread; a call while a request is
    // pending is ignored.
    virtual void FeedLeaderboards(ScoresCallback onScores, FailureCallback onFailure) = 0;
    virtual void ShowLeaderboards() = 0;
};

}  // namespace game
