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
    void OnPause(bool paused) override { SwitchOffForPause(paused); }
    void OnResume(bool resumed) override { SwitchOnAfterPause(resumed); }

    // Drops all idle chains. When a level is released.
    static void Empty() { Chain::Empty(); }

protected:
    // A solid blade lies on its picture and turns anticlockwise, by so much a second.
    void SetBladeSolid(PhxEntity& blade, bool solid, const engine::Node& picture, float spinRadians);
    // Every frame, for a kind that is heard while it is active and near. All share one loop: when one stops
    // it, the others start it again.
    void KeepWhirring();

    std::unique_ptr<Chain> m_chain;     // Null without a length.
    bool m_randomInitRotation = false;  // Starts its motion anywhere.

private:
    static void CreateConstruction(Chain& chain, int links);
    void StopWhirring();

    int m_length = 0;
    bool m_whirrs = false;
};

}  // namespace game
