#pragma once

#include "Game/Pickables/UltraPickable.h"

namespace game {

// A large reward in crystals.
class MegaCrystal : public UltraPickable {
public:
    static bool Register();

    using UltraPickable::UltraPickable;
    void OnCollect() override;
};

}  // namespace game
