#pragma once

#include <map>
#include <memory>
#include <set>

#include "Game/Core/Utils/GameTypes.h"

namespace game {

// What a character's current state is told.
enum class CharacterEvents : int {
    Attack = 0,  // The player taps.
    Landed,
    EnemyBump,    // The hero has run into an enemy and knocks it back.
    LightHit,     // Damage that does not knock down.
    JumpRequest,  // Upward and downward swipes that the machine did not grant as a change of state.
    SlideRequest,
    StateReplaced = 7,  // To the state just left, from some of those that follow it.
    BlockReleased,      // In the air.
    BlockPressed,
    Resurrect,     // As soon as the hero has stood up.
    ResumeAttack,  // A held attack goes on (tutorial).
};

// One state. It lives as long as its machine and is entered many times: OnEnter resets what must not last.
template <class Id, class Event>
class FSMState {
public:
    explicit FSMState(Id id) : m_id(id) {}
    FSMState(const FSMState&) = delete;
    FSMState& operator=(const FSMState&) = delete;
    virtual ~FSMState() = default;

    virtual void Update(float /*dt*/) {}
    virtual void OnEnter() {}
    virtual void OnExit() {}
    // Whether the event was used up.
    virtual bool SetEvent(Event /*event*/) { return false; }
    virtual bool CanTransitTo(Id id) const { return m_transitions.contains(id); }

    template <class T>
    T* GetData() const {
        return static_cast<T*>(m_data.get());
    }

    const Id m_id;
    std::set<Id> m_transitions;    // Where it may go.
    std::shared_ptr<void> m_data;  // The argument of the last entry; each state says what it expects.
};

// A state machine. Changes happen at once and may nest: whoever asks for one goes on with the machine already
// in the new state.
template <class Id, class Event>
class FSM {
public:
    using State = FSMState<Id, Event>;

    // The first state of an id stays. Making one current does not enter it.
    void AddState(std::unique_ptr<State> state, bool makeCurrent) {
        State* added = state.get();
        if (m_states.try_emplace(added->m_id, std::move(state)).second && makeCurrent) m_currentState = added;
    }

    // False when the current state does not allow it. An id without a state is allowed and changes nothing.
    bool TransitionTo(Id id, const std::shared_ptr<void>& data) {
        if (!m_currentState || !m_currentState->CanTransitTo(id)) return false;
        auto next = m_states.find(id);
        if (next == m_states.end()) return true;
        // The argument may be held only by the state that is left, or by the pending request.
        std::shared_ptr<void> argument = data;
        m_currentState->OnExit();
        m_previousState = m_currentState;
        m_currentState = next->second.get();
        m_currentState->m_data = std::move(argument);
        m_currentState->OnEnter();
        return true;
    }

    // For the next update. A second request replaces the first; one that is then refused is forgotten.
    void DelayTransitionTo(Id id, std::shared_ptr<void> data) {
        m_delayedState = id;
        m_delayedData = std::move(data);
        m_hasDelayed = true;
    }

    void Update(float dt) {
        if (m_hasDelayed) {
            TransitionTo(m_delayedState, std::shared_ptr<void>(m_delayedData));
            m_hasDelayed = false;
            m_delayedData.reset();
        }
        if (m_currentState) m_currentState->Update(dt);
    }

    State* GetCurrentState() const { return m_currentState; }
    State* GetPreviousState() const { return m_previousState; }
    // Invalid (0) before there is one.
    Id GetCurrentStateId() const { return m_currentState ? m_currentState->m_id : Id(); }
    Id GetPreviousStateId() const { return m_previousState ? m_previousState->m_id : Id(); }
    // Null when there is none of that id.
    State* GetState(Id id) const {
        auto found = m_states.find(id);
        return found == m_states.end() ? nullptr : found->second.get();
    }
    size_t GetStateCount() const { return m_states.size(); }

private:
    State* m_currentState = nullptr;
    State* m_previousState = nullptr;
    Id m_delayedState = Id();
    std::shared_ptr<void> m_delayedData;
    bool m_hasDelayed = false;
    std::map<Id, std::unique_ptr<State>> m_states;
};

using CharacterFSMState = FSMState<CharacterStateId, CharacterEvents>;

class CharacterFSM : public FSM<CharacterStateId, CharacterEvents> {};

// A state that drives a character of class T.
template <class T>
class CharacterState : public CharacterFSMState {
public:
    CharacterState(CharacterStateId id, T* owner) : CharacterFSMState(id), m_owner(owner) {}

protected:
    T* const m_owner;
};

// A state in the air.
class IFallState {
public:
    // The hero has touched the ground and runs on.
    virtual bool IsFall2Move() const = 0;

protected:
    ~IFallState() = default;
};

// A state in which the hero may parry.
class IBlockingState {
public:
    virtual bool IsBlocking() const = 0;

protected:
    ~IBlockingState() = default;
};

}  // namespace game
