#pragma once

#include "Game/Traps/Trap.h"

namespace game {

// A pike stuck in the ground. It hurts each character once.
class Spear : public Trap {
public:
    using Trap::Trap;
    bool init() override;
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    void FlipDown(bool flip) override;

private:
    engine::Sprite* m_blood = nullptr;
};

}  // namespace game
