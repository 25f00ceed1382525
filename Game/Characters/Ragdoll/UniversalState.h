#pragma once

#include "Game/Characters/FSM.h"

namespace game {

class CharacterBase;

// A state that the hero and his enemies have alike.
using UniversalState = CharacterState<CharacterBase>;

}  // namespace game
