#include <algorithm>
#include <cmath>

#include "Tools/AssetBuilder/Scenery/Scenery.h"
#include "Tools/AssetBuilder/Scenery/Strokes.h"

namespace assets {

namespace {

// An endless strip of undergrowth: what leaves it on one side comes back on the other. The game does not tint
// it, so it has the colour of its band.
void undergrowth(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    const Sky s = skyOf("forest");
    const Colour colour = f.number == 1 ? s.near : s.middle;
    b.box(0, h * 0.6, w, h * 0.4, colour);
    for (double x = 0; x < w; x += b.chance(5, 10)) {
        const double y = h * b.chance(0.52, 0.64), rx = b.chance(6, 12), ry = b.chance(5, 11);
        for (const double at : {x - w, x, x + w}) b.ellipse(at, y, rx, ry, colour);
    }
    for (double x = 14; x < w - 14; x += b.chance(7, 16))
        fern(b, x, h * 0.62, h * b.chance(0.3, 0.56), b.chance(-9, 9), colour);
    for (double x = 10; x < w - 10; x += b.chance(20, 50)) {  // mushrooms
        const double top = h * b.chance(0.3, 0.4);
        b.box(x - 0.8, top, 1.6, h * 0.4, colour);
        b.blob({{x - 5, top + 2}, {x, top - 3.5}, {x + 5, top + 2}}, colour);
    }
}

void crown(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.limb({-2, h * 0.5}, h * 0.07, {w * 0.4, h * 0.42}, h * 0.04, White);
    for (int i = 0; i < 4; ++i)
        foliage(b, w * b.chance(0.38, 0.7), h * b.chance(0.3, 0.6), w * 0.2, h * 0.2, 24, 3.2);
    for (int i = 0; i < 8; ++i) {
        const double x = w * b.chance(0.3, 0.85);
        b.line({{x, h * 0.5}, {x + b.chance(-2, 2), h * b.chance(0.75, 0.97)}}, 0.6, White);
    }
}

// A piece of the trunk itself, so all its edges are closed.
void trunkDecor(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    const auto hole = [&](double x, double y, double rx, double ry) {
        std::vector<Point> edge;
        for (double t = 0; t < 6.2; t += 0.45)
            edge.push_back(
                {x + std::cos(t) * rx * b.chance(0.9, 1.08), y + std::sin(t) * ry * b.chance(0.9, 1.08)});
        b.cut(edge);
    };
    b.box(0, 0, w, h, White);
    switch (f.number) {
        case 1:  // hollow, with an owl
            hole(w * 0.5, h * 0.5, w * 0.24, h * 0.3);
            b.blob({{w * 0.38, h * 0.84},
                    {w * 0.38, h * 0.5},
                    {w * 0.41, h * 0.4},
                    {w * 0.5, h * 0.44},
                    {w * 0.59, h * 0.4},
                    {w * 0.62, h * 0.5},
                    {w * 0.62, h * 0.84}},
                   White);
            hole(w * 0.45, h * 0.52, 1.6, 1.6);
            hole(w * 0.55, h * 0.52, 1.6, 1.6);
            break;
        case 2:  // a carved face
            hole(w * 0.34, h * 0.36, w * 0.08, h * 0.06);
            hole(w * 0.66, h * 0.36, w * 0.08, h * 0.06);
            b.cut({{w * 0.28, h * 0.62},
                   {w * 0.42, h * 0.68},
                   {w * 0.5, h * 0.64},
                   {w * 0.58, h * 0.68},
                   {w * 0.72, h * 0.62},
                   {w * 0.6, h * 0.8},
                   {w * 0.4, h * 0.8}});
            break;
        case 3:  // split
            b.cut({{w * 0.48, h * 0.08},
                   {w * 0.6, h * 0.4},
                   {w * 0.56, h * 0.7},
                   {w * 0.5, h * 0.94},
                   {w * 0.44, h * 0.62},
                   {w * 0.4, h * 0.36}});
            break;
        case 4:  // woodpeckers
            for (const Point& at :
                 {Point{0.35, 0.25}, Point{0.62, 0.42}, Point{0.4, 0.62}, Point{0.66, 0.78}})
                hole(w * at.first, h * at.second, w * 0.07, h * 0.08);
            break;
        default:  // a door
            b.cut({{w * 0.3, h * 0.9},
                   {w * 0.3, h * 0.4},
                   {w * 0.5, h * 0.2},
                   {w * 0.7, h * 0.4},
                   {w * 0.7, h * 0.9}});
            b.box(w * 0.44, h * 0.2, w * 0.03, h * 0.72, White);
            b.box(w * 0.56, h * 0.2, w * 0.03, h * 0.72, White);
            b.box(w * 0.3, h * 0.56, w * 0.4, h * 0.03, White);
    }
}

constexpr Shape Shapes[] = {
    {"paralax_forest_*", undergrowth},
    {"forest:branch_0[678]*", crown},
    {"trunk_decor_*", trunkDecor},
};

}  // namespace

std::span<const Shape> forestShapes() {
    return Shapes;
}

}  // namespace assets
