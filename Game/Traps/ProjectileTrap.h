#pragma once

#include "Game/Traps/Trap.h"

namespace game {

// A plate that shoots one arrow: it comes from a screen's width to the right, at a random height of the
// hero's body, and flies through everybody. The only trap that can be blocked.
class ProjectileTrap : public Trap {
public:
    static bool Register();

    using Trap::Trap;
    bool init() override;
    using Trap::setPosition;
    // Takes the plate along.
    void setPosition(float x, float y) override;
    void UpdateObject(float dt) override;
    std::string GetObjectType() const override { return "Trap::Projectile"; }
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    void OnTrapTriggered() override { m_launched = true; }
    void OnPause(bool paused) override;
    void OnResume(bool resumed) override;

    // Of the arrow in the level; before the shot, of the trap.
    engine::Vec2 getWorldPos() const;

private:
    static constexpr const char* m_arrowsNames[] = {"arrow_01.png", "arrow_02.png"};

    void runActions();

    bool m_launched = false;
    engine::Sprite* m_bloodSprite = nullptr;  // On the arrow, from the first wound on.
};

}  // namespace game
