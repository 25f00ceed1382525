#pragma once

#include "Game/Traps/Trap.h"

namespace game {

// A portal. Who runs into an input comes out of an output of its group and runs on.
class Teleport : public Trap {
public:
    static bool Register();

    using Trap::Trap;
    ~Teleport() override;
    bool init() override;
    void onEnter() override;
    void UpdateObject(float dt) override;
    void Destroy() override;
    void OnAction(PhxEntity* other, b2Contact* contact) override;
    void FlipDown(bool flip) override;

    // Keeps it when it is an output.
    void AddTeleport(Teleport* teleport);
    bool IsOutput() const { return m_props.Has("out"); }
    bool IsInput() const { return !IsOutput(); }
    // Hangs upside down.
    bool IsHanging() const { return m_flipped; }
    // The flash when someone goes in or comes out.
    void AnimateAction(bool out);

private:
    void SetupCameraMovement();
    void MoveHero();
    void ActionAnimation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);

    bool m_teleporting = false;
    bool m_readyToMove = false;  // The hero has faded out.
    bool m_flipped = false;
    std::vector<Teleport*> m_outputs;  // Of the same segment: they live as long.
    Teleport* m_destination = nullptr;
    FTCCharacter* m_body = nullptr;
    engine::RefPtr<FTCCharacter> m_actionEffect, m_ignis;
};

}  // namespace game
