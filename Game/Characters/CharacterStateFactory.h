#pragma once

#include <memory>

#include "Game/Characters/FSM.h"

namespace game {

class Character;

// The hero's states and where each may lead.
class CharacterStateFactory {
public:
    // Null for an id that the hero has no state for.
    static std::unique_ptr<CharacterFSMState> CreateState(CharacterStateId id, Character* hero);
};

}  // namespace game
