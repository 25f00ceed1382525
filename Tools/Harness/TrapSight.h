#pragma once

#include <vector>

#include "Engine/Base/Geometry.h"

class b2Fixture;

namespace game {

class Trap;

// What a person sees of a trap, as upright boxes in the level, in points.

// Around each part that hurts, where it is now. None while the trap is hidden, switched off or spent.
std::vector<engine::Rect> GetDangers(const Trap& trap);
// Those parts themselves.
std::vector<const b2Fixture*> GetDangerousFixtures(const Trap& trap);
// Around what only the hero sets off: a plate, a portal. None for a surprise.
std::vector<engine::Rect> GetPlates(const Trap& trap);

}  // namespace game
