#pragma once

#include "Game/Pickables/UltraPickable.h"

namespace game {

// Score for nothing.
class ExtraScore : public UltraPickable {
public:
    static bool Register();

    using UltraPickable::UltraPickable;
    void OnCollect() override;
};

}  // namespace game
