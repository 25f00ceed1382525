/*
 * Gets a character up after a ragdoll and passes him on to his next state. OnEnter plays a
 * standing-up animation chosen by how the torso lies, or a plain stand when no duration is given.
 * The event of that animation then leaves the state, and a resurrection asked for in the meantime
 * waits for it.
 */
#include "Game/Characters/Ragdoll/StandingUp.h"

#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/EnemyState.h"
#include "Game/Core/Utils/ScreenUtils.h"

namespace game {

bool StandingUp::Register() {
    return EnemyStateFactory::GetInstance()->RegisterClass(
        CharacterStateId::StandingUp, [](std::unique_ptr<EnemyStateContext>& context) -> CharacterFSMState* {
            return new StandingUp(GetCharacter(*context));
        });
}
static const bool registered = StandingUp::Register();

void StandingUp::OnEnter() {
    m_resurrectionRequested = false;
    m_left = false;
    const auto* data = GetData<StandingUpData>();
    if (data && data->duration > 0) {
        StandUp(data->sprite);
        return;
    }
    // He stands as soon as the animation has shown its first frame.
    m_owner->PlayAnimation(AnimationCategory::Stand, 0, 0)
        ->AnimationFrame.Subscribe<StandingUp, &StandingUp::StandUpAnimation_AnimationEnded>(this);
}

void StandingUp::StandUp(FTCSprite* torso) {
    const float angle = torso ? ScreenUtils::NormalizeDegrees(torso->getRotation()) : 0;
    // Heroes and enemies are drawn facing opposite ways.
    const bool firstHalf = angle > 0 && angle < 180;
    // A hero's torso at 90 degrees gives StandUpFront, an enemy's gives StandUpBack. Without a
    // torso the angle is 0, and a hero gets StandUpBack.
    const AnimationCategory category =
        firstHalf != m_owner->m_isEnemy ? AnimationCategory::StandUpFront : AnimationCategory::StandUpBack;
    if (!m_owner->IsAnimationCategoryValid(category)) {
        // With no animation to play, its end would never come, so the state is left at once.
        Leave();
        return;
    }
    m_owner->PlayAnimation(category, 0, 0.2f)
        ->AnimationEnded.Subscribe<StandingUp, &StandingUp::StandUpAnimation_AnimationEnded>(this);
}

void StandingUp::StandUpAnimation_AnimationEnded(void*, const FTCAnimationEventArgs&) {
    if (m_left) return;
    if (m_resurrectionRequested) {
        m_resurrectionRequested = false;
        m_owner->TransitTo(CharacterStateId::Resurrection);
    } else {
        Leave();
    }
}

void StandingUp::Leave() {
    if (m_owner->m_isEnemy)
        m_owner->TransitTo(CharacterStateId::BattleIdle, std::make_shared<float>(0.4f));
    else
        m_owner->TransitTo(CharacterStateId::Move);
}

bool StandingUp::SetEvent(CharacterEvents event) {
    if (event != CharacterEvents::Resurrect) return false;
    m_resurrectionRequested = true;
    return true;
}

// Going to RunningIdle would lose the resurrection that is still waiting for the animation.
bool StandingUp::CanTransitTo(CharacterStateId id) const {
    return !(m_resurrectionRequested && id == CharacterStateId::RunningIdle);
}

}  // namespace game
