#pragma once

#include "Game/Traps/Trap.h"

namespace game {

// A plate on the ground. When the hero steps on it, every trap of its group is switched on or off, once.
class TrapTrigger : public Trap {
public:
    static bool Register();

    using Trap::Trap;
    bool init() override;
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    void AddTrap(Trap* trap) { m_linkedTraps.push_back(trap); }

private:
    bool m_pressed = false;
    std::vector<Trap*> m_linkedTraps;  // Of the same segment: they live as long.
};

}  // namespace game
