#pragma once

#include <memory>
#include <vector>

#include "Game/Characters/EnemyBehaviour.h"
#include "Game/Characters/FSM.h"
#include "Game/Core/Utils/GenericFactory.h"

namespace game {

class CharacterBase;

// The states of the enemies by id: battleidle, move, fall, block, attack, hit, death, ragdoll, standingup.
class EnemyStateFactory : public GenericFactory<CharacterStateId, CharacterFSMState,
                                                std::unique_ptr<EnemyStateContext>, false, false> {
public:
    static EnemyStateFactory* GetInstance();
};

// For states that heroes and enemies share.
CharacterBase* GetCharacter(const EnemyStateContext& context);

// A state that leaves everything to the behaviours it is made with.
class EnemyState : public CharacterState<Enemy> {
public:
    EnemyState(CharacterStateId id, std::unique_ptr<EnemyStateContext>& context);

    void Update(float dt) override;
    void OnEnter() override;
    void OnExit() override;
    bool SetEvent(CharacterEvents event) override;

    const std::vector<std::unique_ptr<EnemyBehaviour>>& GetBehaviours() const {
        return m_context->behaviours;
    }

private:
    std::unique_ptr<EnemyStateContext> m_context;
};

// The kinds differ in where they may lead (EnemyState.cpp).
class EnemyIdle : public EnemyState {
public:
    explicit EnemyIdle(std::unique_ptr<EnemyStateContext>& context)
        : EnemyState(CharacterStateId::BattleIdle, context) {}
    static bool Register();
};

class EnemyMove : public EnemyState {
public:
    explicit EnemyMove(std::unique_ptr<EnemyStateContext>& context)
        : EnemyState(CharacterStateId::Move, context) {}
    static bool Register();
};

class EnemyFall : public EnemyState {
public:
    explicit EnemyFall(std::unique_ptr<EnemyStateContext>& context)
        : EnemyState(CharacterStateId::Fall, context) {}
    static bool Register();
};

class EnemyBlock : public EnemyState {
public:
    explicit EnemyBlock(std::unique_ptr<EnemyStateContext>& context)
        : EnemyState(CharacterStateId::Block, context) {}
    static bool Register();
};

class EnemyAttack : public EnemyState {
public:
    explicit EnemyAttack(std::unique_ptr<EnemyStateContext>& context)
        : EnemyState(CharacterStateId::Attack, context) {}
    static bool Register();
};

class EnemyHit : public EnemyState {
public:
    explicit EnemyHit(std::unique_ptr<EnemyStateContext>& context)
        : EnemyState(CharacterStateId::Hit, context) {}
    static bool Register();
};

// He dies with an animation, or falls as a ragdoll. The argument is the AttackData of the last blow.
class EnemyDeath : public EnemyState {
public:
    explicit EnemyDeath(std::unique_ptr<EnemyStateContext>& context)
        : EnemyState(CharacterStateId::Death, context) {}
    static bool Register();

    void OnEnter() override;
};

}  // namespace game
