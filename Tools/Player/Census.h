#pragma once

#include <ostream>
#include <vector>

#include "Tools/Player/Diary.h"

// What the runs were like, how many of them each kill quest takes, and how often each registered kind was
// met. The last line names those that never were; false when there are any.
bool printCensus(const std::vector<Diary>& runs, std::ostream& out);
