#pragma once

#include "Game/Pickables/UltraPickable.h"

namespace game {

// Score for nothing.
class ExtraScore : public UltraPickable {
public:
    using UltraPickable::UltraPickable;
    void OnCollect() override;
};

}  // namespace game
