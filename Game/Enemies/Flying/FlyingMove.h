#pragma once

#include <functional>
#include <map>
#include <vector>

#include "Engine/Base/Geometry.h"
#include "Game/Characters/EnemyBehaviour.h"

namespace game {

// Where a flier wants to be in one state of his flight, and how hard he may steer to get there.
struct FlightRules {
    struct Band {
        float min = 0, max = 0;
    };

    // Points: sideways to the hero, and from the top of his box down to the ground. A distance band that is
    // turned round can never be reached, and drives him away for good.
    Band distance, height;
    Band stay;                          // Seconds until the next state is chosen.
    Band velocityX, velocityY;          // Physics units per second.
    Band accelerationX, accelerationY;  // The strongest push to the left or down, and to the right or up.
};

// The steering of FlyingMove, whatever its states are called.
class FlightSteering : public EnemyBehaviour {
public:
    // Starts the flying animation.
    void OnEnter(const std::shared_ptr<void>& data) override;
    // Steers, and hands the velocity to the body unless he is a ragdoll. The behaviours after it run too.
    bool Update(float dt) override;

    // From now on the borders of his area don't hold him.
    void SetFree() { m_free = true; }

protected:
    FlightSteering(Enemy* enemy, bool free);

    virtual FlightRules GetRules() const = 0;
    virtual void ChooseNextState() = 0;

private:
    // Two opposite borders of the area. One that he has come near pushes him back for a while.
    struct Borders {
        // 1 away from the lower or left border, -1 away from the other, else 0.
        float GetPush(bool nearLow, bool nearHigh);
        void Update(float dt);

        float lowTimer = 0, highTimer = 0;  // Seconds.
    };

    void UpdateVelocity(float dt);
    void SteerSideways(const FlightRules& rules, const engine::Vec2& hero, float dt);
    void SteerHeight(const FlightRules& rules, const engine::Vec2& hero, float dt);
    void UpdateStay(float dt);
    // Whether there is ground under him. Else the last height stays.
    bool MeasureHeight();
    // Null for one who is free or has no area.
    const engine::Rect* GetConfines() const;

    bool m_free;
    float m_elapsed = 0, m_duration = 0;  // Of the stay in this state, in seconds.
    engine::Vec2 m_velocity, m_acceleration;
    float m_groundHeight = 0;  // Points.
    Borders m_bordersX, m_bordersY;
};

// Flight without gravity, by a table of states. It begins in the lowest one and ends that stay in its first
// frame. Whenever a stay is over, the transition names the next state.
template <class StateId>
class FlyingMove : public FlightSteering {
public:
    struct State {
        StateId id;
        FlightRules rules;
    };
    using Transition = std::function<StateId(StateId)>;

    // A free flier ignores the borders of his area. Of two rows for one state the first holds; in a state
    // without a row he stops for one frame.
    FlyingMove(Enemy* enemy, const std::vector<State>& states, Transition transition, bool free)
        : FlightSteering(enemy, free), m_transition(std::move(transition)) {
        for (const State& state : states) m_table.emplace(state.id, state.rules);
        if (!m_table.empty()) m_state = m_table.begin()->first;
    }

    // The time of the present stay runs on.
    void SetState(StateId state) { m_state = state; }

private:
    FlightRules GetRules() const override {
        const auto found = m_table.find(m_state);
        return found == m_table.end() ? FlightRules() : found->second;
    }
    void ChooseNextState() override { m_state = m_transition(m_state); }

    std::map<StateId, FlightRules> m_table;
    StateId m_state{};
    const Transition m_transition;
};

// Calls a function whenever its state is entered.
class CustomEnter : public EnemyBehaviour {
public:
    CustomEnter(Enemy* enemy, std::function<void()> action)
        : EnemyBehaviour(enemy), m_action(std::move(action)) {}
    void OnEnter(const std::shared_ptr<void>&) override { m_action(); }

private:
    const std::function<void()> m_action;
};

}  // namespace game
