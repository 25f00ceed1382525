#pragma once

#include <fnmatch.h>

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

// How many points a shape draws beyond its frame on each side. The game still places it by the frame.
struct Reach {
    double left = 0, top = 0, right = 0, bottom = 0;
};

// The frames that a shape is for. A pattern may begin with an atlas and a colon.
struct Shape {
    const char* pattern;
    Draw draw;
    Reach reach = {};
};

// The first row that fits, or none.
inline const Shape* findShape(std::span<const Shape> shapes, const std::string& atlas,
                              const std::string& name) {
    for (const Shape& shape : shapes) {
        std::string pattern = shape.pattern;
        if (const auto colon = pattern.find(':'); colon != std::string::npos) {
            if (pattern.substr(0, colon) != atlas) continue;
            pattern = pattern.substr(colon + 1);
        }
        if (fnmatch(pattern.c_str(), name.c_str(), 0) == 0) return &shape;
    }
    return nullptr;
}

}  // namespace assets
