#pragma once

#include <string>

namespace game {

// Brings up a part of the interface that play reaches only after long or by chance, such as "revival".
// Throws std::invalid_argument for an unknown name, and where the scene that it belongs to isn't running.
void ShowSight(const std::string& name);

}  // namespace game
