#pragma once

#include "Tools/Player/Sight.h"

// When the player blocks and when he strikes, against all but bosses.
namespace swordplay {

// A blow or a missile is about to reach him.
bool isThreatened(const Sight& sight);
// A blow that he begins now will find somebody.
bool hasTarget(const Sight& sight);
// A flier keeps him standing, but hovers too high for his sword.
bool isHeldFromAbove(const Sight& sight);

}  // namespace swordplay
