#pragma once

#include <string>

namespace game {

// One line of JSON that says what the game shows: for tools and tests that play it.
std::string GetStateReport();

}  // namespace game
