#pragma once

#include "Game/Traps/Chain.h"
#include "Game/Traps/Trap.h"

namespace game {

// Base of saws and blades. The marker's "length" hangs it from a construction of so many links.
class RotatingTrap : public Trap {
public:
    RotatingTrap(const TrapDescriptor& descriptor, std::unique_ptr<TrapContext>& context);
    ~RotatingTrap() override;

    bool init() override;
    void UpdateObject(float dt) override;
    void Destroy() override;
    void FlipDown(bool flip) override;
    void SetActive(bool active) override;

    // Drops all idle chains. When a level is released.
    static void Empty() { Chain::Empty(); }

protected:
    bool m_randomInitRotation = false;  // Starts its motion anywhere.

private:
    static void CreateConstruction(Chain& chain, int links);

    std::unique_ptr<Chain> m_chain;
    int m_length = 0;
};

}  // namespace game
