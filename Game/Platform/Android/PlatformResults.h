#pragma once

#include <string>
#include <utility>
#include <vector>

#include "Game/Core/Run/GameController.h"
#include "Game/Platform/Android/ILeaderboards.h"

namespace game {

// Answers of the platform on their way to the main thread. Each holds copies of all that it needs.

// Brings the player's progress and the platform's together: the higher one wins.
class AchievementSetFunktor : public GenericFunctor {
public:
    AchievementSetFunktor(const std::string& extId, bool complete, int value)
        : m_extId(extId), m_complete(complete), m_value(value) {}
    void Run() override;

private:
    std::string m_extId;
    bool m_complete;
    int m_value;  // In the unit of the achievement's threshold.
};

class ScoreCompleteFunktor : public GenericFunctor {
public:
    ScoreCompleteFunktor(const std::vector<Score>& scores, ScoresCallback callback)
        : m_scores(scores), m_callback(std::move(callback)) {}
    void Run() override;

private:
    std::vector<Score> m_scores;
    ScoresCallback m_callback;
};

// Hands over the text that tells the player.
class ScoreFailedFunktor : public GenericFunctor {
public:
    explicit ScoreFailedFunktor(FailureCallback callback) : m_callback(std::move(callback)) {}
    void Run() override;

private:
    FailureCallback m_callback;
};

}  // namespace game
