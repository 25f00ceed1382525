#pragma once

#include <memory>
#include <string>

namespace game {

// The role of an animation. States and attacks ask for a role; each character registers the animations that
// it has for it. Where a character has several, one of them is drawn.
enum class AnimationCategory : int {
    None = 0,
    Stand = 1,
    BattleIdle = 2,
    Hit = 3,
    Move = 4,
    Run = 5,
    MoveStart = 6,
    MoveEnd = 7,
    HitMove = 8,
    Climb2A = 9,  // Ledges two tiles high, in turns with the next.
    Climb2B = 10,
    Climb3A = 11,
    Climb4A = 12,
    Climb5A = 13,
    MoveJump = 14,
    Jump = 15,
    JumpFall = 16,
    Fall = 17,
    FallMove = 18,
    FallMoveSmall = 19,
    JumpHit = 20,
    Slide = 21,
    SlideHit = 22,
    Block = 23,
    JumpBlock = 24,
    Ragdoll = 25,  // The reference pose of the ragdoll.
    Death = 26,
    StandUpBack = 27,
    StandUpFront = 28,
    Touch = 29,
    StandAttack = 30,
    WalkAttack = 31,
    MoveAttackA = 32,
    MoveAttackB = 33,
    JumpFallAttack = 34,
    JumpAttack = 35,
    FallAttack = 36,
    SpecialAttack1 = 37,  // Attacks of enemies that aim at no zone.
    SpecialAttack2 = 38,
    ZoneAttack1 = 39,  // Attacks aimed at the zones of the same category: high, middle, low.
    ZoneAttack2 = 40,
    ZoneAttack3 = 41,
    Dumping = 42,  // An idle enemy fidgets.
    SpecialIdle = 43,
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
