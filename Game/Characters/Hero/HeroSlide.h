#pragma once

#include "Game/Characters/Hero/HeroState.h"

namespace game {

// He slides under what hangs low, with his crouching body, until he can stand again. An attack ends the slide
// with a blow from below.
class HeroSlide : public HeroState {
public:
    explicit HeroSlide(Character* hero) : HeroState(CharacterStateId::Slide, hero) {}

    void Update(float dt) override;
    void OnEnter() override;
    void OnExit() override;
    bool SetEvent(CharacterEvents event) override;
    bool CanTransitTo(CharacterStateId id) const override;

private:
    void UpdateAttack(float dt);
    bool HasLeftGround();

    float m_elapsed = 0;
    float m_entryHeight = 0;
    float m_attackDelay = 0;
    bool m_landing = false;  // His feet are still to meet the ground.
    bool m_attacking = false;
    bool m_attackRequested = false;
};

}  // namespace game
