#pragma once

#include "Game/Pickables/UltraPickable.h"

namespace game {

// A large reward in crystals.
class MegaCrystal : public UltraPickable {
public:
    using UltraPickable::UltraPickable;
    void OnCollect() override;
};

}  // namespace game
