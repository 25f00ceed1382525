/*
 * Packs the figure, the frame and the caller's data of one animation into arguments and raises its
 * two events, with the figure as the sender.
 */
#include "Game/Characters/Animation/FTCAnimation.h"

namespace game {

void FTCAnimation::RaiseAnimationFrame(const std::string& animation, int frame, float factor) {
    // Without listeners no strings are copied; this runs at every update.
    if (!AnimationFrame.HasListener()) return;
    FTCAnimationEventArgs args;
    args.character = character;
    args.animation = animation;
    args.frame = frame;
    args.userData = userData;
    args.factor = factor;
    AnimationFrame.Raise(character, args);
}

void FTCAnimation::RaiseAnimationEnded(const std::string& animation, int frame) {
    if (!AnimationEnded.HasListener()) return;
    FTCAnimationEventArgs args;
    args.character = character;
    args.animation = animation;
    args.frame = frame;
    args.userData = userData;
    AnimationEnded.Raise(character, args);
}

}  // namespace game
