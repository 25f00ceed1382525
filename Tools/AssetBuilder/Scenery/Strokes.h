#pragma once

#include "Tools/AssetBuilder/Brush.h"

// What more than one environment draws with.
namespace assets {

constexpr Colour White = 0xffffff, Shade = 0xd8dde2;

// A side that swells from nothing at `from` to the full width at `to`, along the left edge of the picture. A
// high power keeps it slim for long.
void flare(Brush& b, double from, double to, double width, double power, double roughness = 0);
// A branch that bends, forks and gets thinner.
void limbs(Brush& b, Point from, double angle, double length, double thickness, int forks, Colour colour);
// Leaves that grow out of a twig like a feather.
void fern(Brush& b, double x, double y, double length, double lean, Colour colour);
void foliage(Brush& b, double x, double y, double rx, double ry, int count, double leaf);
// A small opening through which the sky shines.
void window(Brush& b, double x, double y, double w, double h);

}  // namespace assets
