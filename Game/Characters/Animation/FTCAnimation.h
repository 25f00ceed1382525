#pragma once

#include <memory>
#include <string>

#include "Game/Core/Utils/EventHandler.h"

namespace game {

class FTCCharacter;

// How FTCCharacter::PlayAnimation starts an animation; combined with |.
struct FTCPlayFlags {
    enum : int {
        Loop = 0x2,
        Queue = 0x4,          // When one is playing, start when it ends.
        KeepIfPlaying = 0x8,  // Change nothing when this one is playing already.
        RandomStart = 0x10,
        LoopRestart = 0x20,  // The last frame equals the first: go on from there without a way back.
    };
};

struct FTCAnimationEventArgs : EventArgs {
    FTCCharacter* character = nullptr;
    std::string animation;
    int frame = 0;
    std::shared_ptr<void> userData;  // Of the animation object.
    float factor = 0;                // The way from this frame to the next, 0 to 1. Frame events only.
};

// One started animation. It belongs to the figure and goes, with its listeners, when another one starts:
// keep no pointer to it.
class FTCAnimation {
public:
    FTCAnimation() = default;
    FTCAnimation(FTCCharacter* character, const std::string& name) : character(character), name(name) {}

    // Raised at every update, so the same frame may be told more than once: a listener that acts at one frame
    // notes that it has acted. The sender is the figure. Listeners may start other animations.
    EventHandler<FTCAnimationEventArgs> AnimationFrame;
    // Raised when it has run to its end or was stopped, with frame 0; not when another one replaces it.
    EventHandler<FTCAnimationEventArgs> AnimationEnded;

    void RaiseAnimationFrame(const std::string& animation, int frame, float factor);
    void RaiseAnimationEnded(const std::string& animation, int frame);

    FTCCharacter* character = nullptr;
    std::string name;
    std::shared_ptr<void> userData;  // The caller's; handed to the listeners.
    float duration = 0;              // Seconds.
};

// Hears what a figure does. One per figure.
class FTCCharacterDelegate {
public:
    // The animation files have been read.
    virtual void OnCharacterCreated(FTCCharacter* /*figure*/) {}
    virtual void OnCharacterEvent(FTCCharacter* /*figure*/, const std::string& /*event*/, int /*frame*/) {}
    virtual void OnCharacterEndsAnimation(FTCCharacter* /*figure*/, const std::string& /*animation*/) {}
    virtual void OnCharacterStartsAnimation(FTCCharacter* /*figure*/, const std::string& /*animation*/) {}
    // A step of the animation is about to be shown.
    virtual void OnCharacterUpdateToFrame(FTCCharacter* /*figure*/, int /*frame*/) {}
    // A looping animation went from its last frame back to the first.
    virtual void OnCharacterLoopedAnimation(FTCCharacter* /*figure*/, const std::string& /*animation*/) {}

protected:
    ~FTCCharacterDelegate() = default;
};

}  // namespace game
