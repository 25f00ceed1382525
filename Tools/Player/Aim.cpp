/*
 * Finds a set of weights by name in a table fixed at compile time. The reference points into that
 * table, so it stays valid as long as the program runs.
 */
#include "Tools/Player/Aim.h"

#include <stdexcept>

constexpr Aim Aims[] = {
    // name, crystal, look, fight, spare, stops, strikes
    {"all", 3, 0.5f, 0, 40, true, true},      {"time", 0.5f, 3, 60, 0, true, true},
    {"health", 0.5f, 0.2f, 0, 0, true, true}, {"crystals", 10, 0.2f, 0, 5, true, true},
    {"kills", 1, 0.2f, 0, 300, true, true},   {"nokill", 1, 0.2f, 500, 0, true, false},
    {"nostop", 1, 0.2f, 150, 0, false, true},
};

const Aim& Aim::get(const std::string& name) {
    for (const Aim& aim : Aims)
        if (aim.name == name) return aim;
    throw std::invalid_argument("there is no aim " + name);
}
