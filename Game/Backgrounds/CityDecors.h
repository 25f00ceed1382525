#pragma once

#include <vector>

#include "Game/Backgrounds/BackgroundDecor.h"

namespace game::CityDecors {

// A basin with one of five upper parts.
std::vector<BackgroundDecor> MakeFountains();
// Statues and trees, each put together from parts.
std::vector<BackgroundDecor> MakeStatues();
// What hangs between the columns of the near and of the middle band.
std::vector<BackgroundDecor> MakeFrontHangings();
std::vector<BackgroundDecor> MakeMediumHangings();

}  // namespace game::CityDecors
