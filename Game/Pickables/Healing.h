#pragma once

#include "Game/Pickables/UltraPickable.h"

namespace game {

// Gives health back.
class Healing : public UltraPickable {
public:
    static bool Register();

    using UltraPickable::UltraPickable;
    void OnCollect() override;
};

}  // namespace game
