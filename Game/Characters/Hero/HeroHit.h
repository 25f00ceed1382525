#pragma once

#include <box2d/b2_math.h>

#include "Game/Characters/Hero/HeroState.h"

namespace game {

// A blow has shaken him. One that knocks him down leads on to the ragdoll. The argument is the AttackData.
class HeroHit : public HeroState {
public:
    explicit HeroHit(Character* hero) : HeroState(CharacterStateId::Hit, hero) {}

    void Update(float dt) override;
    void OnEnter() override;

private:
    void animation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);

    b2Vec2 m_velocity{0, 0};
};

}  // namespace game
