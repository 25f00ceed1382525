#include <algorithm>
#include <cmath>

#include "Tools/AssetBuilder/Scenery/Scenery.h"
#include "Tools/AssetBuilder/Scenery/Strokes.h"

namespace assets {

namespace {

// Rock with teeth, at its highest in the middle and gone at both ends: neighbours may overlap or leave a gap.
void rocks(Brush& b, bool hanging) {
    const double w = b.width(), h = b.height();
    const auto at = [&](double y) { return hanging ? y : h - y; };
    const auto shoulder = [&](double x) {
        return std::pow(std::sin(M_PI * std::clamp(x / w, 0.0, 1.0)), 0.7);
    };
    std::vector<Point> edge = {{0, at(-1)}, {0, at(0.5)}};
    for (double x = w * 0.04; x < w * 0.97; x += b.chance(3, 7))
        edge.push_back({x, at(h * shoulder(x) * b.chance(0.34, 0.52))});
    edge.push_back({w, at(0.5)});
    edge.push_back({w, at(-1)});
    b.polygon(edge, White);
    for (double x = w * 0.1; x < w * 0.9; x += b.chance(6, 16)) {
        const double half = h * b.chance(0.03, 0.07), length = h * shoulder(x) * b.chance(0.45, 0.95);
        b.polygon({{x - half * 1.6, at(h * 0.15 * shoulder(x))},
                   {x - half * 0.5, at(length * 0.6)},
                   {x + b.chance(-1, 1), at(length)},
                   {x + half * 0.5, at(length * 0.55)},
                   {x + half * 1.6, at(h * 0.15 * shoulder(x))}},
                  White);
    }
}

void rockUp(Brush& b, const Frame&) {
    rocks(b, true);
}

void rockDown(Brush& b, const Frame&) {
    rocks(b, false);
    for (int i = b.choose(4); i > 0; --i) {  // mushrooms on the slope
        const double x = b.width() * b.chance(0.25, 0.75), foot = b.height() * 0.7,
                     top = foot - b.chance(6, 14);
        b.line({{x, foot}, {x + 1, top}}, 1, White);
        b.blob({{x - 3.5, top + 1.5}, {x + 1, top - 2.5}, {x + 5.5, top + 1.5}}, White);
    }
}

// The right side of a column of dripstone; its core is on the left.
void columnUpper(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    flare(b, h, 0, w, 2.2 + f.number % 3 * 0.5, 0.8);
    for (int i = 0; i < 5; ++i) {
        const double x = w * b.chance(0.12, 0.75), length = h * (1 - x / w) * b.chance(0.5, 0.8);
        b.polygon({{x - 2.5, 0}, {x + 2.5, 0}, {x + b.chance(-1, 1), length}}, White);
    }
}

void columnLower(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    flare(b, 0, h + 1, w, 2.4 + f.number % 3 * 0.5, 0.8);
    for (int i = 0; i < 4; ++i) {
        const double x = w * b.chance(0.15, 0.8), length = h * (1 - x / w) * b.chance(0.3, 0.6);
        b.polygon({{x - 3.5, h}, {x + 3.5, h}, {x + b.chance(-1, 1), h - length}}, White);
    }
}

// The right side of a thin pillar: it spreads under the ceiling.
void strut(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    flare(b, h * 0.98, 0, w, 4 + f.number % 2 * 1.5, 0.5);
    for (int i = 0; i < 3; ++i) {
        const double x = w * b.chance(0.2, 0.8);
        b.polygon({{x - 2, 0}, {x + 2, 0}, {x, h * b.chance(0.1, 0.32)}}, White);
    }
}

// The ball and its glow have the same size, so that they share their middle.
void lightBall(Brush& b, const Frame&) {
    const double c = b.width() / 2;
    b.glow(c, c, 9, Colour(0xdffff5, 0.9));
    b.circle(c, c, 2.6, 0xf4fffb);
}

void lightGlow(Brush& b, const Frame&) {
    b.glow(b.width() / 2, b.height() / 2, b.width() / 2, Colour(0xb5ece0, 0.55));
}

constexpr Shape Shapes[] = {
    {"space_up_*", rockUp},         {"space_do_*", rockDown},       {"arc_strut_*", strut},
    {"cave:arc_up_*", columnUpper}, {"cave:arc_do_*", columnLower}, {"light_ball*", lightBall},
    {"light.png", lightGlow},
};

}  // namespace

std::span<const Shape> caveShapes() {
    return Shapes;
}

}  // namespace assets
