#include "Tools/AssetBuilder/Scenery/Scenery.h"

namespace assets {

namespace {

bool isPlace(const std::string& place, const char* name) {
    return !place.empty() && place.substr(1) == std::string(name).substr(1);
}

constexpr struct {
    const char *atlas, *folder;
    std::span<const Shape> (*shapes)();
} Environments[] = {
    {"forest", "Forest/", forestShapes},
    {"swamp", "Swamp/", swampShapes},
};

}  // namespace

Sky skyOf(const std::string& place) {
    if (isPlace(place, "forest"))
        return {0x8a4a12, 0xcf8a2e, 0xf3c766, 0xfff0c0, 0xfff3d4, 0x98691c, 0x79461c, 0x5d3418, 0.3, 0.31};
    if (isPlace(place, "cave"))
        return {0x05292d, 0x0f5a5f, 0x3fa3a0, 0xb5ece0, 0xdffff5, 0x12696c, 0x0e575b, 0x0b474d, 0.5, 0.22};
    if (isPlace(place, "swamp"))
        return {0x124a36, 0x3f8a5c, 0x9fcf8f, 0xeef3c4, 0xf9fae0, 0x2e734d, 0x1d5e42, 0x0e4d39, 0.76, 0.28};
    return {0x4f7a94, 0x8fb3c4, 0xcfe0e4, 0xf6efe0, 0xfffaf0, 0x557d93, 0x42647b, 0x355168, 0.67, 0.4};
}

void drawRange(Brush& b, const std::string& place, double base, double low, double high, Colour colour) {
    const double alpha = colour.a;
    colour.a = 1;
    b.beginVeiled();
    for (double x = -20; x < b.width() + 20;) {
        const double w = b.chance(14, 40), top = base - b.chance(low, high);
        if (isPlace(place, "city")) {
            if (b.choose(2))
                b.polygon({{x - 1, top + w * 0.4}, {x + w / 2, top}, {x + w + 1, top + w * 0.4}}, colour);
            b.box(x - 0.4, top + w * 0.4, w + 0.8, b.height(), colour);
        } else if (isPlace(place, "forest")) {  // firs
            const double middle = x + w / 2, half = w * 0.36;
            for (int tier = 0; tier < 4; ++tier) {
                const double y = top + tier * w * 0.3, wide = half * (0.45 + tier * 0.2);
                b.polygon({{middle - wide, y + w * 0.5}, {middle, y}, {middle + wide, y + w * 0.5}}, colour);
            }
            b.polygon({{middle - half, top + w * 1.3},
                       {middle + half, top + w * 1.3},
                       {x + w * 1.2, b.height()},
                       {x - w * 0.2, b.height()}},
                      colour);
        } else if (isPlace(place, "cave")) {
            b.polygon({{x - w * 0.3, b.height()},
                       {x + w * 0.2, top + w * 0.7},
                       {x + w * 0.42, top},
                       {x + w * 0.56, top + w * 0.2},
                       {x + w * 0.8, top + w * 0.9},
                       {x + w * 1.3, b.height()}},
                      colour);
        } else {
            b.blob({{x - 8, b.height()}, {x + w * 0.3, top + 4}, {x + w * 0.6, top}, {x + w + 8, b.height()}},
                   colour);
        }
        x += w * b.chance(0.5, 0.9);
    }
    b.endVeiled(base - high, b.height(), alpha);
}

const Shape* findScenery(const std::string& atlas, const std::string& name) {
    for (const auto& place : Environments) {
        const bool isBorrowed = name.starts_with(place.folder);
        if (atlas != place.atlas && !isBorrowed) continue;
        const std::string own = isBorrowed ? name.substr(name.find('/') + 1) : name;
        if (const Shape* shape = findShape(place.shapes(), atlas, own)) return shape;
    }
    return nullptr;
}

}  // namespace assets
