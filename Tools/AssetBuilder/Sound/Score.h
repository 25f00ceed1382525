#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Tools/AssetBuilder/Sound/Synth.h"

namespace assets {

struct Note {
    double start, length;      // seconds
    std::optional<int> pitch;  // semitones, 60 being middle C; a drum has none
    double force;
};

struct Instrument {
    std::vector<Voice> voices;
    double level = 0;  // decibels beside the lead, while both play
    double pan = 0, room = 0, echo = 0;
    bool rings = false;  // its notes die away by themselves, however long they are written
    bool wide = false;   // each side has players of its own
    std::vector<Note> notes;
};

// A piece of music with its parts, phrases and chords written out as notes.
struct Score {
    double length = 0;            // seconds
    double hall = 1.8, echo = 0;  // seconds in which the room fades; between two echoes
    std::map<std::string, Instrument> instruments;
};

// Reads the notation that Assets/README.md describes. Throws at a fault, such as a bar that is not full.
Score readScore(const std::string& text);

}  // namespace assets
