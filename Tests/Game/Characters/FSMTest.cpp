/*
 * Tests the state machine on its own, with states that do nothing but write to a shared log.
 * Leaving a state logs a minus and its number, entering a plus and its number, and an update logs
 * "u", so one string shows both what happened and in which order. The states are owned by the
 * machine, and tests keep plain pointers to change them afterwards.
 */
#include <gtest/gtest.h>

#include <functional>
#include <string>

#include "Game/Characters/FSM.h"

using namespace game;
using State = CharacterStateId;

namespace {

struct Recorder : CharacterFSMState {
    Recorder(State id, std::string& log, std::set<State> next) : CharacterFSMState(id), log(log) {
        m_transitions = std::move(next);
    }
    void OnEnter() override {
        log += "+" + std::to_string(int(m_id));
        // Runs after the entry is logged, so a transition started from here shows up behind it.
        if (entered) entered();
    }
    void OnExit() override { log += "-" + std::to_string(int(m_id)); }
    void Update(float) override { log += "u"; }
    std::string& log;
    std::function<void()> entered;
};

}  // namespace

class FSMTest : public testing::Test {
protected:
    Recorder* Add(State id, std::set<State> next, bool current = false) {
        auto state = std::make_unique<Recorder>(id, log, std::move(next));
        // Taken before the move, which leaves the unique pointer empty.
        Recorder* added = state.get();
        machine.AddState(std::move(state), current);
        return added;
    }
    // Declared before the machine and thus destroyed after it, since the states hold a reference
    // to this string.
    std::string log;
    CharacterFSM machine;
};

TEST_F(FSMTest, GoesWhereTheCurrentStateAllows) {
    Add(State::Move, {State::Jump, State::Stun}, true);
    Add(State::Jump, {State::Jump});
    Add(State::Death, {});
    EXPECT_EQ(machine.GetPreviousStateId(), State::Invalid);
    // Refused because Death is missing from Move's set, although the state itself exists.
    EXPECT_FALSE(machine.TransitionTo(State::Death, nullptr));
    EXPECT_TRUE(machine.TransitionTo(State::Stun, nullptr));  // Allowed, but there is no such state.
    EXPECT_EQ(log, "");
    EXPECT_TRUE(machine.TransitionTo(State::Jump, nullptr));
    // Jump names itself as a successor, so it is left and entered anew: "-5+5".
    EXPECT_TRUE(machine.TransitionTo(State::Jump, nullptr));
    EXPECT_EQ(log, "-1+5-5+5");
    EXPECT_EQ(machine.GetPreviousStateId(), State::Jump);
}

TEST_F(FSMTest, AStateMayLeaveWhileItIsEntered) {
    Add(State::Move, {State::Climb}, true);
    Add(State::Climb, {State::Fall})->entered = [this] { machine.TransitionTo(State::Fall, nullptr); };
    Add(State::Fall, {});
    machine.TransitionTo(State::Climb, nullptr);
    // Climb (8) is entered and left again before the outer transition returns. The machine must
    // not fall back to Climb afterwards.
    EXPECT_EQ(log, "-1+8-8+7");
    EXPECT_EQ(machine.GetCurrentStateId(), State::Fall);
    EXPECT_EQ(machine.GetPreviousStateId(), State::Climb);
}

TEST_F(FSMTest, OnlyTheLastDelayedRequestCounts) {
    Add(State::Move, {State::Hit}, true);
    Recorder* hit = Add(State::Hit, {});
    machine.DelayTransitionTo(State::Death, nullptr);
    machine.DelayTransitionTo(State::Hit, std::make_shared<int>(7));
    machine.Update(0);
    // The update makes the transition first and then updates the new state, in the same call.
    EXPECT_EQ(log, "-1+3u");
    EXPECT_EQ(*hit->GetData<int>(), 7);
    // One that is refused is forgotten.
    machine.DelayTransitionTo(State::Move, nullptr);
    machine.Update(0);
    // Now the transition would be allowed, so Hit can only remain if the refused request was
    // dropped.
    hit->m_transitions = {State::Move};
    machine.Update(0);
    EXPECT_EQ(machine.GetCurrentStateId(), State::Hit);
}
