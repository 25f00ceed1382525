#pragma once

#include <string>

// What the player is after in a run: what each thing is worth to him when he chooses his way. A wound costs
// 1000, a jump 3.
struct Aim {
    const char* name;
    float crystal;  // One that he leaves behind.
    float look;     // A twentieth of a second.
    float fight;    // An enemy whom he has to face.
    float spare;    // An enemy whom he leaves behind.
    bool stops;     // He waits and blocks.
    bool strikes;

    // Throws std::invalid_argument for a name that is none.
    static const Aim& get(const std::string& name);
};
