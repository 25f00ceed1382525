#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

class b2World;

namespace game {

// Holds the one physics world of a run.
//
// Inside a step (all contact callbacks) Box2D ends the process when a body, fixture or joint is made,
// destroyed, moved or switched on or off. Such work goes through Run. Velocities, impulses, filters and the
// contact's enabled flag may be set at once.
class GameWorld {
public:
    GameWorld();
    ~GameWorld();

    // The world of the run, or null.
    b2World* GetWorld() const { return m_world.get(); }
    explicit operator bool() const { return m_world != nullptr; }
    b2World* operator->() const { return m_world.get(); }

    // Replaces the world and makes the contact listener listen to the new one. Entities that still had a body
    // in the old one are left without.
    void SetWorld(std::unique_ptr<b2World> world);

    // Steps the world, then runs what was put off meanwhile, in order. Does nothing without a world.
    void Step(float seconds, int velocityIterations, int positionIterations);
    bool IsStepping() const;

    // Runs a job at once outside a step, else right after it. A job that was put off must not rely on
    // anything that may be gone by then.
    template <typename Job>
    void Run(Job&& job) {
        if (IsStepping())
            m_jobs.emplace_back(std::forward<Job>(job));
        else
            job();
    }

    static GameWorld m_game_world;

private:
    std::unique_ptr<b2World> m_world;
    std::vector<std::function<void()>> m_jobs;
};

}  // namespace game
