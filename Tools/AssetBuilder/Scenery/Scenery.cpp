/*
 * Finds the table row that fits a frame's atlas and name, and answers from it: whether the frame
 * is drawn by rule, how far it overhangs, and the drawing itself. Call isScenery first, because
 * the other two use the row without asking whether there is one. The overhang is measured before
 * the drawing, since the brush is set up with it.
 */
#include "Tools/AssetBuilder/Scenery/Scenery.h"

#include <fnmatch.h>

#include <cmath>

#include "Tools/AssetBuilder/List.h"

namespace assets {

namespace {

constexpr struct {
    const char *atlas, *folder;
    std::span<const Shape> (*shapes)();
} Environments[] = {
    {"forest", "Forest/", forestShapes},
    {"swamp", "Swamp/", swampShapes},
};

// The first row that fits, or none.
const Shape* findShape(const std::string& atlas, const std::string& name) {
    for (const auto& place : Environments) {
        const bool isBorrowed = name.starts_with(place.folder);
        if (atlas != place.atlas && !isBorrowed) continue;
        const std::string own = isBorrowed ? name.substr(name.find('/') + 1) : name;
        // The first match wins. "Swamp/static.png" is compared as "static.png", so it passes over
        // the row "swamp:static.png".
        for (const Shape& shape : place.shapes())
            if (fnmatch(shape.pattern, own.c_str(), 0) == 0 || shape.pattern == atlas + ":" + name)
                return &shape;
    }
    return nullptr;
}

int lastNumber(const std::string& name) {
    // "nest_02.png" gives 2; a name without digits gives 0.
    const size_t end = name.find_last_of("0123456789");
    return end == std::string::npos ? 0
                                    : std::stoi(name.substr(name.find_last_not_of("0123456789", end) + 1));
}

}  // namespace

bool isScenery(const std::string& atlas, const std::string& name) {
    return findShape(atlas, name);
}

Overhang overhangOfScenery(const std::string& atlas, const std::string& name) {
    const auto pixels = [](double points) { return int(std::lround(points * PixelsPerPoint)); };
    const auto [left, top, right, bottom] = findShape(atlas, name)->reach;
    return {pixels(left), pixels(top), pixels(right), pixels(bottom)};
}

void drawScenery(Picture& picture, const std::string& atlas, const std::string& name,
                 const Overhang& overhang) {
    Brush brush(picture, name, overhang);
    findShape(atlas, name)->draw(brush, {atlas, name, lastNumber(name)});
}

}  // namespace assets
