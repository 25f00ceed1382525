/*
 * Builds outlines and branches out of the brush's polygons, limbs, lines and circles, with chance
 * to roughen them. Angles are in radians and y grows downwards, so a height is subtracted. Only
 * limbs calls itself.
 */
#include "Tools/AssetBuilder/Scenery/Strokes.h"

#include <algorithm>
#include <cmath>

namespace assets {

void flare(Brush& b, double from, double to, double width, double power, double roughness) {
    std::vector<Point> edge = {{-0.5, to}, {-0.5, from}};
    constexpr int Steps = 14;
    for (int i = 0; i <= Steps; ++i) {
        // Both ends stay exact; between them the roughness may not push the edge left of zero.
        const double t = double(i) / Steps,
                     rough = i == 0 || i == Steps ? 0 : b.chance(-roughness, roughness);
        edge.push_back({std::max(0.0, width * std::pow(t, power) + rough), from + (to - from) * t});
    }
    b.polygon(edge, White);
}

void limbs(Brush& b, Point from, double angle, double length, double thickness, int forks, Colour colour) {
    Point at = from;
    for (int i = 0; i < 4; ++i) {
        angle += b.chance(-0.22, 0.22);
        const Point next = {at.first + std::cos(angle) * length / 4,
                            at.second + std::sin(angle) * length / 4};
        const double thinner = thickness * 0.84;
        b.limb(at, thickness / 2, next, thinner / 2, colour);
        // The first of the four pieces never forks. Later ones fork to alternate sides with one
        // fork fewer, which ends the recursion.
        if (forks > 0 && i > 0)
            limbs(b, next, angle + (i % 2 ? 1 : -1) * b.chance(0.5, 0.9), length * b.chance(0.35, 0.55),
                  thinner * 0.7, forks - 1, colour);
        at = next;
        thickness = thinner;
    }
}

void fern(Brush& b, double x, double y, double length, double lean, Colour colour) {
    Point at = {x, y};
    for (int i = 0; i < 9; ++i) {
        // Leaves shrink from 0.26 of the length at the foot to 0.052 at the tip.
        const double t = i / 8.0, leaf = length * 0.26 * (1 - t * 0.8);
        const Point next = {x + lean * t * t, y - length * t};
        b.line({at, next}, 0.7, colour);
        b.line({next, {next.first - leaf, next.second + leaf * 0.35}}, 0.9, colour);
        b.line({next, {next.first + leaf, next.second + leaf * 0.35}}, 0.9, colour);
        at = next;
    }
}

void foliage(Brush& b, double x, double y, double rx, double ry, int count, double leaf) {
    for (int i = 0; i < count; ++i) {
        // The square root spreads the leaves evenly over the ellipse; without it they would crowd
        // in the middle.
        const double angle = b.chance(0, 2 * M_PI), way = std::sqrt(b.chance(0, 1));
        b.circle(x + std::cos(angle) * way * rx, y + std::sin(angle) * way * ry, leaf * b.chance(0.7, 1.3),
                 White);
    }
}

void window(Brush& b, double x, double y, double w, double h) {
    b.cut({{x, y + h}, {x, y + w * 0.4}, {x + w / 2, y}, {x + w, y + w * 0.4}, {x + w, y + h}});
}

}  // namespace assets
