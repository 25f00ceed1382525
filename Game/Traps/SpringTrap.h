#pragma once

#include "Game/Traps/Trap.h"

namespace game {

// Base of the traps that lie in the ground and spring once: the figure then plays its animation, and at one
// frame of it the target is hurt.
class SpringTrap : public Trap {
public:
    using Trap::Trap;
    bool init() override;
    void UpdateObject(float dt) override;

protected:
    struct Build {
        const char *figure, *animation;
        float figureHeight;                       // Points above the marker.
        float sensorHalfWidth, sensorHalfHeight;  // Tiles.
        float sensorX;                            // Physics units.
        const char* sound;
        int hurtingFrame;
        const char* bloodSuffix;  // After a part's name: its bloody frame.
    };
    virtual Build GetBuild() const = 0;
    // Asked at the hurting frame.
    virtual bool CanHurt() const { return true; }

    // The character takes the place of the target before him; if he is there at all, he sets the trap off.
    void Aim(CharacterBase* character);

    bool m_sprung = false;

private:
    void TrapAnim_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);
    void OnCharacterEndsAnimation(FTCCharacter* figure, const std::string& animation) override;

    FTCCharacter* m_figure = nullptr;
    Target m_target;
};

}  // namespace game
