/*
 * Makes the states of an enemy and passes what the machine asks of them on to the behaviours each
 * one holds. Every kind registers a maker with the factory during static initialisation; the set
 * of ids given there becomes the state's m_transitions, which CanTransitTo consults. Update and
 * SetEvent stop at the first behaviour that answers true, so their order in the context is a
 * priority, while entering and leaving reach all of them. Death alone enters without its
 * behaviours.
 */
#include "Game/Characters/EnemyState.h"

#include <box2d/b2_body.h>

#include "Game/Enemies/Enemy.h"

namespace game {

namespace {

template <class State>
bool RegisterState(CharacterStateId id, const std::set<CharacterStateId>& next) {
    // The set is captured by value, since the maker runs after Register has returned and its list
    // is gone.
    return EnemyStateFactory::GetInstance()->RegisterClass(
        id, [next](std::unique_ptr<EnemyStateContext>& context) -> CharacterFSMState* {
            auto* state = new State(context);
            state->m_transitions = next;
            return state;
        });
}

}  // namespace

EnemyStateFactory* EnemyStateFactory::GetInstance() {
    static EnemyStateFactory factory;
    return &factory;
}

CharacterBase* GetCharacter(const EnemyStateContext& context) {
    return context.enemy;
}

// The base reads context->enemy before the context is moved from, because bases are initialised
// ahead of members. The caller's pointer is null afterwards.
EnemyState::EnemyState(CharacterStateId id, std::unique_ptr<EnemyStateContext>& context)
    : CharacterState(id, context->enemy), m_context(std::move(context)) {}

void EnemyState::Update(float dt) {
    // The tutorial may lead him instead.
    if (m_owner->IsOverrideFSM()) return;
    for (const auto& behaviour : GetBehaviours())
        if (behaviour->Update(dt)) return;
}

void EnemyState::OnEnter() {
    for (const auto& behaviour : GetBehaviours()) behaviour->OnEnter(m_data);
}

void EnemyState::OnExit() {
    for (const auto& behaviour : GetBehaviours()) behaviour->OnExit();
}

bool EnemyState::SetEvent(CharacterEvents event) {
    for (const auto& behaviour : GetBehaviours())
        if (behaviour->SetEvent(event)) return true;
    return false;
}

void EnemyDeath::OnEnter() {
    b2Body* body = m_owner->GetBody();
    if (body && body->GetType() != b2_staticBody) body->SetLinearVelocity({0, 0});
    // Without such an animation he asks for Ragdoll by a delayed request, as the machine is still
    // inside the change to Death, and hands the last blow on.
    if (m_owner->IsAnimationCategoryValid(AnimationCategory::Death))
        m_owner->PlayAnimation(AnimationCategory::Death, FTCPlayFlags::KeepIfPlaying, 0.2f);
    else
        m_owner->DelayTransitTo(CharacterStateId::Ragdoll, m_data);
}

bool EnemyIdle::Register() {
    using enum CharacterStateId;
    return RegisterState<EnemyIdle>(BattleIdle, {Hit, Death, Move, Block, Attack, Ragdoll, Fall, BattleIdle});
}

bool EnemyMove::Register() {
    using enum CharacterStateId;
    return RegisterState<EnemyMove>(Move, {BattleIdle, Hit, Death, Attack, Fall});
}

bool EnemyFall::Register() {
    using enum CharacterStateId;
    return RegisterState<EnemyFall>(Fall, {BattleIdle, Hit, Death});
}

bool EnemyBlock::Register() {
    using enum CharacterStateId;
    return RegisterState<EnemyBlock>(Block, {BattleIdle, Hit, Death, Fall, Attack});
}

bool EnemyAttack::Register() {
    using enum CharacterStateId;
    return RegisterState<EnemyAttack>(Attack, {BattleIdle, Block, Hit, Death, Fall});
}

bool EnemyHit::Register() {
    using enum CharacterStateId;
    return RegisterState<EnemyHit>(Hit, {BattleIdle, Hit, Death, Ragdoll, Block, Fall});
}

bool EnemyDeath::Register() {
    return RegisterState<EnemyDeath>(CharacterStateId::Death, {CharacterStateId::Ragdoll});
}

// A false from one Register would keep those after it from running, as && stops there.
static const bool registered = EnemyIdle::Register() && EnemyMove::Register() && EnemyFall::Register() &&
                               EnemyBlock::Register() && EnemyAttack::Register() && EnemyHit::Register() &&
                               EnemyDeath::Register();

}  // namespace game
