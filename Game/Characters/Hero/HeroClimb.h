#pragma once

#include <box2d/b2_math.h>

#include "Game/Characters/Hero/HeroState.h"

namespace game {

// Up a ledge. The argument is the ClimbData of the trigger that marks it.
//
// The node stands on the ledge from the beginning; the animation shows him coming up to it. The body follows.
class HeroClimb : public HeroState {
public:
    explicit HeroClimb(Character* hero) : HeroState(CharacterStateId::Climb, hero) {}

    void Update(float dt) override;
    void OnEnter() override;
    bool CanTransitTo(CharacterStateId id) const override;

    // The corner of the ledge, in physics units.
    const b2Vec2& GetTarget() const { return m_target; }

private:
    void Move2JumpAnim_AnimationFrame(void* sender, const FTCAnimationEventArgs& args);
    void Animation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);
    void StartClimb(const b2Vec2& ledge);

    b2Vec2 m_velocity{0, 0};
    b2Vec2 m_target{0, 0};
    b2Vec2 m_start{0, 0};
    bool m_alternate = false;  // Low ledges have two animations, in turns.
    bool m_active = false;
    int m_heightClass = 0;  // Tiles.
    float m_progress = 0;   // 0 to 1.
};

}  // namespace game
