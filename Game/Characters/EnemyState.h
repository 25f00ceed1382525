#pragma once

#include <memory>
#include <vector>

#include "Game/Characters/EnemyBehaviour.h"
#include "Game/Characters/FSM.h"
#include "Game/Core/World/GenericFactory.h"

namespace game {

// The states of the enemies by id: battleidle, move, fall, block, attack, hit, death, ragdoll, standingup.
class EnemyStateFactory : public GenericFactory<CharacterStateId, CharacterFSMState,
                                                std::unique_ptr<EnemyStateContext>, false, false> {
public:
    static EnemyStateFactory* GetInstance();
};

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

}  // namespace game
