#pragma once

#include <initializer_list>
#include <string>

#include "Game/Characters/FSM.h"
#include "Game/Characters/Hero/Character.h"

namespace game {

class Enemy;

// Base of the hero's states. A state goes on with its work after it has asked for another one.
class HeroState : public CharacterState<Character> {
public:
    using CharacterState::CharacterState;

protected:
    // Sets the speed ahead; he goes on falling or rising.
    void SetHorizontalSpeed(float speed) const;
    // The ground has dropped away since the body was at this height (physics units).
    bool HasDropped(float height) const;
    // An enemy in reach keeps the hero from running on. Null when the way is free.
    Enemy* FindEnemyInWay() const;

    // False when this state refuses.
    bool TransitTo(CharacterStateId id, const std::shared_ptr<void>& data = nullptr) const {
        return m_owner->TransitTo(id, data);
    }
    // Tells the state just left that this one has taken over.
    void NotifyPreviousState() const;
    // Attacks with a push forward; the callback runs when the animation has ended.
    bool Attack(AnimationCategory category, AnimationCategory fallback, std::function<void()> onEnded) const;
    // His battle stance when he holds his weapon, else he just stands.
    AnimationCategory GetIdleCategory() const;

    static void PlayRandomSound(std::initializer_list<const char*> names);
    static void PlayJumpSound();
    // A moment after the fall detector has met the ground: as his feet do.
    void PlayFallSound() const;
};

}  // namespace game
