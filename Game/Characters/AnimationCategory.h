#pragma once

#include <memory>
#include <string>

namespace game {

// The role of an animation. States and attacks ask for a role; each character registers the animations that
// it has for it. Where a character has several, one of them is drawn.
enum class AnimationCategory : int {
    None,
    Stand,
    BattleIdle,
    Hit,
    Move,
    Run,
    MoveStart,
    MoveEnd,
    HitMove,
    Climb2A,  // Ledges two tiles high, in turns with the next.
    Climb2B,
    Climb3A,
    Climb4A,
    Climb5A,
    MoveJump,
    Jump,
    JumpFall,
    Fall,
    FallMove,
    FallMoveSmall,
    JumpHit,
    Slide,
    SlideHit,
    Block,
    JumpBlock,
    Ragdoll,  // The reference pose of the ragdoll.
    Death,
    StandUpBack,
    StandUpFront,
    Touch,
    StandAttack,
    WalkAttack,
    MoveAttackA,
    MoveAttackB,
    JumpFallAttack,
    JumpAttack,
    FallAttack,
    SpecialAttack1,  // Attacks of enemies that aim at no zone.
    SpecialAttack2,
    ZoneAttack1,  // Attacks aimed at the zones of the same category: high, middle, low.
    ZoneAttack2,
    ZoneAttack3,
    Dumping,  // An idle enemy fidgets.
    SpecialIdle,
};

// One animation that a character has registered.
struct CharacterAnimation {
    AnimationCategory category = AnimationCategory::None;
    std::string id;       // Its name in the animation files.
    int hotSpot = 0;      // The frame at which a blow lands.
    float hitHeight = 0;  // Where on the victim it lands, in points above his feet.
};
using CharacterAnimationPtr = std::shared_ptr<CharacterAnimation>;

}  // namespace game
