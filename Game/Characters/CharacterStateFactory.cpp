/*
 * Builds the state objects of the hero's state machine from one table. Each row ties a state id to
 * a function that makes the state and to the set of ids that may follow it. CreateState looks up
 * the row, makes the state for the given hero and copies the set into it, so the states' own
 * classes need not know the graph. A new transition is an edit of the table alone.
 */
#include "Game/Characters/CharacterStateFactory.h"

#include "Game/Characters/Hero/HeroBattleIdle.h"
#include "Game/Characters/Hero/HeroBlock.h"
#include "Game/Characters/Hero/HeroClimb.h"
#include "Game/Characters/Hero/HeroDeath.h"
#include "Game/Characters/Hero/HeroFall.h"
#include "Game/Characters/Hero/HeroHit.h"
#include "Game/Characters/Hero/HeroJump.h"
#include "Game/Characters/Hero/HeroMove.h"
#include "Game/Characters/Hero/HeroResurrection.h"
#include "Game/Characters/Hero/HeroSlide.h"
#include "Game/Characters/Hero/HeroStand.h"
#include "Game/Characters/Hero/HeroStartGame.h"
#include "Game/Characters/Ragdoll/RagdollState.h"
#include "Game/Characters/Ragdoll/StandingUp.h"

namespace game {

namespace {

// Gives the state classes one common function signature, so that the table can hold plain pointers
// to their constructors' wrappers.
template <class State>
std::unique_ptr<CharacterFSMState> Make(Character* hero) {
    return std::make_unique<State>(hero);
}

using enum CharacterStateId;

// Where each state may lead. Asking for attack, which has no state of its own, is allowed and changes
// nothing.
const struct {
    CharacterStateId id;
    std::unique_ptr<CharacterFSMState> (*make)(Character*);
    // A state may follow itself only if its own id is in its set, as with Move, BattleIdle and
    // StartGame. StartGame appears in no other row, so once left it can't be entered again through
    // this table.
    std::set<CharacterStateId> next;
} States[] = {
    {Move,
     &Make<HeroMove>,
     {Move, Death, Hit, Jump, Slide, Fall, Climb, Block, BattleIdle, RunningIdle, Ragdoll, Resurrection}},
    {Death, &Make<HeroDeath>, {Ragdoll, Resurrection}},
    {Hit, &Make<HeroHit>, {Move, Death, Fall, Climb, BattleIdle, RunningIdle, Ragdoll, Resurrection}},
    {Jump,
     &Make<HeroJump>,
     {Move, Death, Hit, Attack, Slide, Fall, Climb, Block, BattleIdle, RunningIdle, Ragdoll, Resurrection}},
    {Slide,
     &Make<HeroSlide>,
     {Move, Death, Hit, Attack, Jump, Fall, Block, RunningIdle, Ragdoll, Resurrection}},
    {Fall,
     &Make<HeroFall>,
     {Move, Death, Hit, Attack, Jump, Slide, Climb, Block, BattleIdle, RunningIdle, Ragdoll, Resurrection}},
    {Climb, &Make<HeroClimb>, {Move, Death, Hit, Resurrection}},
    {Block, &Make<HeroBlock>, {Death, Hit, Fall, BattleIdle, RunningIdle, Resurrection}},
    {BattleIdle,
     &Make<HeroBattleIdle>,
     {Move, Death, Hit, Attack, Jump, Slide, Climb, Block, BattleIdle, Resurrection}},
    {RunningIdle, &Make<HeroStand>, {Move, Death, Hit, Jump, Slide, Fall, Block, Resurrection}},
    {Ragdoll, &Make<RagdollState>, {Move, Death, BattleIdle, StandingUp, Resurrection}},
    {StandingUp, &Make<game::StandingUp>, {Move, Death, Fall, BattleIdle, RunningIdle, Resurrection}},
    {StartGame, &Make<HeroStartGame>, {Move, StartGame}},
    {Resurrection, &Make<HeroResurrection>, {Move}},
};

}  // namespace

// The caller owns the result, a fresh object on each call. The table is filled during static
// initialisation, so static objects of other files must not call this from their constructors.
std::unique_ptr<CharacterFSMState> CharacterStateFactory::CreateState(CharacterStateId id, Character* hero) {
    for (const auto& row : States) {
        if (row.id != id) continue;
        std::unique_ptr<CharacterFSMState> state = row.make(hero);
        // Set after construction: a state's constructor can't read its transitions yet.
        state->m_transitions = row.next;
        return state;
    }
    // Attack ends here too, since it is listed as a target but has no row.
    return nullptr;
}

}  // namespace game
