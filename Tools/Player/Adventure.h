#pragma once

#include <ostream>

class Screen;

// From the title through map, stories and gates to the end of the closing story, with a line for each level.
// For a star that he has missed he tries again, so many times. False when a level stays unfinished.
bool playAdventure(Screen& screen, int triesPerStar, std::ostream& out);
