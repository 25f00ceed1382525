#pragma once

#include <span>
#include <string>

#include "Tools/AssetBuilder/Brush.h"

namespace assets {

// What a shape may want to know about its frame.
struct Frame {
    std::string atlas, name;
    int number;  // the last number in the name, for variants
};

using Draw = void (*)(Brush&, const Frame&);

// How many points a shape draws beyond its frame on each side. The game still places it by the frame. What
// stays clear is trimmed and costs nothing.
struct Reach {
    double left = 0, top = 0, right = 0, bottom = 0;
};

// The frames that a shape is for: a pattern, or "ATLAS:NAME" for a row that borrowers pass over.
struct Shape {
    const char* pattern;
    Draw draw;
    Reach reach = {};
};

}  // namespace assets
