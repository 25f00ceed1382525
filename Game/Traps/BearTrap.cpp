#include "Game/Traps/SpringTrap.h"
#include "Game/Traps/TrapFactory.h"

namespace game {

// Two jaws that snap shut on whoever touched them last. Switched off, it can't be sprung.
class BearTrap : public SpringTrap {
public:
    static bool Register() { return RegisterTrap<BearTrap>(TrapType::BearTrap, {"beartrap", "ground"}); }

    using SpringTrap::SpringTrap;
    void OnAction(PhxEntity*, b2Contact* contact) override {
        if (m_active) Aim(GetTarget(contact));
    }

protected:
    Build GetBuild() const override {
        return {.figure = "bear_trap",
                .animation = "beartrap",
                .figureHeight = 0,
                .sensorHalfWidth = 1.2f,
                .sensorHalfHeight = 0.18f,
                .sensorX = 0.1f,
                .sound = "bear_trap_hit",
                .hurtingFrame = 2,
                .bloodSuffix = "_Blood.png"};
    }
};

static const bool registered = BearTrap::Register();

}  // namespace game
