#pragma once

#include <memory>
#include <vector>

#include "Game/Characters/FSM.h"

namespace game {

class Enemy;

// A piece of one state of an enemy. Its members last from one visit of the state to the next.
class EnemyBehaviour {
public:
    explicit EnemyBehaviour(Enemy* enemy) : m_enemy(enemy) {}
    virtual ~EnemyBehaviour() = default;

    virtual void OnRetreat() {}
    // The argument of the transition; may be empty.
    virtual void OnEnter(const std::shared_ptr<void>& /*data*/) {}
    virtual void OnExit() {}
    // True keeps the behaviours after this one from running in this frame.
    virtual bool Update(float /*dt*/) { return false; }
    // Whether the event was used up.
    virtual bool SetEvent(CharacterEvents /*event*/) { return false; }
    // False keeps an enemy alive that has left the screen.
    virtual bool IsBehindLeftEdge() { return true; }

protected:
    Enemy* const m_enemy;
};

// What a state of an enemy is made from.
struct EnemyStateContext {
    // Takes the behaviours over; they run in this order.
    EnemyStateContext(Enemy* enemy, const std::vector<EnemyBehaviour*>& list) : enemy(enemy) {
        for (EnemyBehaviour* behaviour : list) behaviours.emplace_back(behaviour);
    }

    Enemy* enemy;
    std::vector<std::unique_ptr<EnemyBehaviour>> behaviours;
};

}  // namespace game
