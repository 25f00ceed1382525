#include "Game/Traps/SpringTrap.h"
#include "Game/Traps/TrapFactory.h"

namespace game {

// Pikes that shoot out of the ground at the first who steps on them. Switched off, they still do, but hurt
// nobody.
class GroundSpears : public SpringTrap {
public:
    static bool Register() {
        return RegisterTrap<GroundSpears>(TrapType::GroundSpears, {"groundspears", "ground"});
    }

    using SpringTrap::SpringTrap;
    void OnAction(PhxEntity*, b2Contact* contact) override {
        if (!m_sprung) Aim(GetTarget(contact));
    }

protected:
    bool CanHurt() const override { return m_active; }
    Build GetBuild() const override {
        return {.figure = "pikes",
                .animation = "pikes",
                .figureHeight = 10,
                .sensorHalfWidth = 0.9f,
                .sensorHalfHeight = 0.15f,
                .sensorX = 0,
                .sound = "spear_hit",
                .hurtingFrame = 1,
                .bloodSuffix = "_blood.png"};
    }
};

static const bool registered = GroundSpears::Register();

}  // namespace game
