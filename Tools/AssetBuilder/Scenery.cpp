/*
 * Grows pictures by rule instead of from files. findScenery() looks a frame's atlas and name up in
 * the table Shapes and returns the function that draws it. Such a function takes the width and
 * height of its Brush as measures and often picks a variant by the frame's number. Later calls
 * paint over earlier ones, and `cut` opens what is already there, so the order of calls counts.
 * Backdrops come from drawSky(), which lays three rows of drawRange() over a sky in the colours of
 * skyOf().
 */
#include "Tools/AssetBuilder/Scenery.h"

#include <algorithm>
#include <cmath>

namespace assets {

namespace {

// Shapes in White get their colour when the game tints them; undergrowth(), which is not tinted,
// brings its own. Shade is a little darker, so that a rope or a panel still shows on a white body.
constexpr Colour White = 0xffffff, Shade = 0xd8dde2;

// A side that swells from nothing at `from` to the full width at `to`, along the left edge of the picture. A
// high power keeps it slim for long.
void flare(Brush& b, double from, double to, double width, double power, double roughness = 0) {
    // The outline starts half a pixel left of the picture, so that no soft seam shows where the
    // piece meets its neighbour. `from` may be greater than `to`: columnUpper() passes h and 0 to
    // swell upwards.
    std::vector<Point> edge = {{-0.5, to}, {-0.5, from}};
    constexpr int Steps = 14;
    for (int i = 0; i <= Steps; ++i) {
        // The first and last steps get no roughness, so the side ends exactly at 0 and at `width`.
        // With a width of 40 and power 2, step 7 of 14 lies 10 pixels out.
        const double t = double(i) / Steps,
                     rough = i == 0 || i == Steps ? 0 : b.chance(-roughness, roughness);
        edge.push_back({std::max(0.0, width * std::pow(t, power) + rough), from + (to - from) * t});
    }
    b.polygon(edge, White);
}

// A branch that bends, forks and gets thinner.
void limbs(Brush& b, Point from, double angle, double length, double thickness, int forks, Colour colour) {
    // Four pieces, each a quarter of the length and 0.84 times as thick at its end as at its
    // start, so a branch of thickness 4 ends at about 2. From the second piece on, each sends out
    // a side branch, on alternate sides, until `forks` is used up: forks = 2 makes 1 + 3 + 9 = 13
    // branches.
    Point at = from;
    for (int i = 0; i < 4; ++i) {
        angle += b.chance(-0.22, 0.22);
        const Point next = {at.first + std::cos(angle) * length / 4,
                            at.second + std::sin(angle) * length / 4};
        const double thinner = thickness * 0.84;
        b.limb(at, thickness / 2, next, thinner / 2, colour);
        if (forks > 0 && i > 0)
            limbs(b, next, angle + (i % 2 ? 1 : -1) * b.chance(0.5, 0.9), length * b.chance(0.35, 0.55),
                  thinner * 0.7, forks - 1, colour);
        at = next;
        thickness = thinner;
    }
}

// Leaves that grow out of a twig like a feather.
void fern(Brush& b, double x, double y, double length, double lean, Colour colour) {
    // t runs from 0 at the foot to 1 at the tip. Its square bends the stem mostly near the top,
    // and the leaves shrink on the way: for a length of 20 from 5.2 to about 1. At i = 0 the stem
    // has no length yet, so only the lowest leaves appear.
    Point at = {x, y};
    for (int i = 0; i < 9; ++i) {
        const double t = i / 8.0, leaf = length * 0.26 * (1 - t * 0.8);
        const Point next = {x + lean * t * t, y - length * t};
        b.line({at, next}, 0.7, colour);
        b.line({next, {next.first - leaf, next.second + leaf * 0.35}}, 0.9, colour);
        b.line({next, {next.first + leaf, next.second + leaf * 0.35}}, 0.9, colour);
        at = next;
    }
}

// Scatters discs over an ellipse. The square root keeps them from crowding in the middle: an even
// draw below 0.25 gives a way below 0.5, and that inner half of the radius holds a quarter of the
// area. Discs near the rim reach beyond rx and ry by up to 1.3 times `leaf`.
void foliage(Brush& b, double x, double y, double rx, double ry, int count, double leaf) {
    for (int i = 0; i < count; ++i) {
        const double angle = b.chance(0, 2 * M_PI), way = std::sqrt(b.chance(0, 1));
        b.circle(x + std::cos(angle) * way * rx, y + std::sin(angle) * way * ry, leaf * b.chance(0.7, 1.3),
                 White);
    }
}

// ---------------------------------------------------------------- skies

bool isPlace(const std::string& place, const char* name) {
    // The first letter is left out of the comparison, so that the folder "City" and the atlas
    // "city" mean the same place. The test for an empty name must come first, as substr(1) would
    // throw on it.
    return !place.empty() && place.substr(1) == std::string(name).substr(1);
}

// Each cloud is a row of nine ellipses, thin at both ends: their half height goes from 0.8 to 4
// and back with sin(pi * t). They are drawn opaque and the alpha is handed to endVeiled() for the
// whole cloud, so that overlaps do not look denser.
void clouds(Brush& b, uint32_t colour, double alpha, double top, double bottom) {
    for (int i = 0; i < 8; ++i) {
        const double y = b.chance(top, bottom), x = b.chance(-20, b.width()), w = b.chance(30, 85);
        b.beginVeiled();
        for (int j = 0; j < 9; ++j) {
            const double t = j / 8.0, swell = std::sin(M_PI * t);
            b.ellipse(x + w * t, y - swell * b.chance(0, 2.5), w * b.chance(0.1, 0.2), 0.8 + 3.2 * swell,
                      colour);
        }
        b.endVeiled(y - 5, y + 5, alpha);
    }
}

// Shafts of light that widen away from their source.
void rays(Brush& b, double x, double y, double from, double to, Colour colour) {
    // Angles are in radians and y grows downwards, so 0 points right and 1.57 down. A shaft is at
    // most 0.1 wide and the next one follows after at least 0.12, so shafts do not overlap.
    for (double angle = from; angle < to; angle += b.chance(0.12, 0.3)) {
        const double half = b.chance(0.015, 0.05);
        // Three lengths lie on top of each other, so the light fades outwards: three layers up to
        // 90, two up to 150, one up to 260. With an alpha of 0.035 the three add up to about 0.1.
        for (const double length : {90.0, 150.0, 260.0})
            b.polygon({{x, y},
                       {x + std::cos(angle - half) * length, y + std::sin(angle - half) * length},
                       {x + std::cos(angle + half) * length, y + std::sin(angle + half) * length}},
                      colour);
    }
}

void birds(Brush& b, Colour colour) {
    // One flock: the birds scatter by at most 24 across and 12 up or down around a common point.
    // The wing tips lie above the body, one slightly higher than the other.
    const double x = b.width() * b.chance(0.15, 0.5), y = b.height() * b.chance(0.2, 0.35);
    for (int i = 0; i < 7; ++i) {
        const double s = b.chance(1.4, 2.6), at = x + b.chance(-24, 24), high = y + b.chance(-12, 12);
        b.line({{at - s, high - s * 0.5}, {at, high}, {at + s, high - s * 0.6}}, 0.5, colour);
    }
}

void hangingTeeth(Brush& b, Colour colour, double longest) {
    // The row starts left of the picture and one pixel above it, so that its beginning and its
    // upper edge stay hidden. Squaring the draw makes long teeth rare: 0.5 gives only a quarter of
    // `longest`.
    for (double x = -6; x < b.width(); x += b.chance(5, 14)) {
        const double w = b.chance(4, 9), length = longest * std::pow(b.chance(0.2, 1), 2);
        b.polygon({{x - w, -1},
                   {x + w, -1},
                   {x + w * 0.3, length * 0.45},
                   {x, length},
                   {x - w * 0.4, length * 0.4}},
                  colour);
    }
}

void overlay(Brush& b, const Frame& f) {
    const Sky s = skyOf(f.atlas);
    b.gradient({{0, Colour(s.top, 0.16)}, {0.5, Colour(s.horizon, 0.03)}, {1, Colour(s.near, 0.2)}});
}

// The strip of ground between the far band and the near ones. It is stretched over the screen, so it has no
// shapes, only layers of mist. In the city it lies over the skyline's foot, elsewhere under the far band.
void farGround(Brush& b, const Frame& f) {
    const Sky s = skyOf(f.atlas);
    if (f.atlas == "city") {
        // Clear at the top, where the skyline must show through, and solid at the bottom in the
        // colour of the near band.
        b.gradient({{0, Colour(s.horizon, 0)},
                    {0.35, Colour(s.horizon, 0.28)},
                    {0.75, Colour(s.near, 0.8)},
                    {1, s.near}});
        return;
    }
    b.gradient({{0, s.far}, {0.12, s.far}, {0.5, Colour(s.lower)}, {0.8, s.far}, {1, s.middle}});
    // In the swamp thin lines in the horizon's colour lie on top, strongest near half height: the
    // alpha is about 0.34 at y = 0.48 and 0.17 at 0.2.
    if (f.atlas == "swamp")
        for (double y = 0.2; y < 0.8; y += 0.07)
            b.box(0, b.height() * y, b.width(), 0.5, Colour(s.horizon, 0.35 - std::abs(y - 0.5) * 0.6));
}

// ---------------------------------------------------------------- city

// A small opening through which the sky shines.
void window(Brush& b, double x, double y, double w, double h) {
    // A point 0.4 of the width high over an upright rectangle, so h must be greater than 0.4 * w.
    // It cuts, so the wall has to be there before.
    b.cut({{x, y + h}, {x, y + w * 0.4}, {x + w / 2, y}, {x + w, y + w * 0.4}, {x + w, y + h}});
}

// A grid of places 8 apart and 13 down; each becomes a window where choose(oneOf) gives 0. The
// limits stop 3 short of the right edge and 8 short of the bottom, since a window is 2.6 wide and
// 5 high and must not break through the wall's edge.
void windows(Brush& b, double left, double right, double top, double bottom, int oneOf) {
    for (double y = top; y < bottom - 8; y += 13)
        for (double x = left; x < right - 3; x += 8)
            if (b.choose(oneOf) == 0) window(b, x, y, 2.6, 5);
}

// Teeth 3 wide with gaps of 2. Each reaches half a pixel below y into the wall, so that no seam
// shows between them.
void battlements(Brush& b, double left, double right, double y) {
    for (double x = left; x < right - 2; x += 5) b.box(x, y - 3.5, 3, 4, White);
}

// x is the middle line and `top` the upper edge of the shaft, which is as long as the whole
// picture and so runs out at its bottom. Each roof overlaps the shaft a little. With width 20 and
// top 60 a spire ends at 22 and its pole at 17.
void tower(Brush& b, double x, double width, double top, int roof) {
    const double h = b.height(), left = x - width / 2, right = x + width / 2;
    b.box(left, top, width, h, White);
    b.box(left - 1.2, top, width + 2.4, 2.5, White);
    switch (roof) {
        case 0:  // spire
            b.polygon({{left - 2, top + 0.5}, {x, top - width * 1.9}, {right + 2, top + 0.5}}, White);
            b.line({{x, top - width * 1.8}, {x, top - width * 1.9 - 5}}, 0.7, White);
            break;
        case 1:  // dome
            b.ellipse(x, top + 0.5, width * 0.52, width * 0.6, White);
            b.line({{x, top - width * 0.5}, {x, top - width * 0.6 - 6}}, 0.9, White);
            break;
        case 2:
            battlements(b, left - 1, right + 2, top);
            break;
        default:  // broken off
            b.polygon(
                {{left, top + 1}, {left, top - 9}, {x - 2, top - 4}, {x + 1, top - 6}, {right, top + 1}},
                White);
    }
}

// `wall` is the y of the eaves and `roof` the height of the gable above them. The chimney rises
// from the right slope: its foot, a tenth of `roof` above the eaves, lies inside the gable, which
// at 0.75 of the width is still half as high as at the ridge.
void gabled(Brush& b, double left, double right, double wall, double roof) {
    b.box(left, wall, right - left, b.height(), White);
    b.polygon({{left - 2.5, wall + 1}, {(left + right) / 2, wall - roof}, {right + 2.5, wall + 1}}, White);
    const double chimney = left + (right - left) * b.chance(0.62, 0.75);
    b.box(chimney, wall - roof * 0.9, 3.5, roof * 0.8, White);
}

// What stands on the far skyline. The foot spans the picture, so that neighbours join.
void house(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    const double wall = h * b.chance(0.42, 0.62);
    // Numbers repeat after six, so 7 gives the same kind of building as 1. All cases hang on
    // `wall`, so that the parts of one building move up and down together.
    switch (f.number % 6) {
        case 0:  // a church
            gabled(b, w * 0.3, w * 0.96, wall, h * 0.16);
            tower(b, w * 0.24, w * 0.26, h * 0.44, 0);
            window(b, w * 0.2, h * 0.5, 4, 8);
            b.circle(w * 0.63, wall + 2, 3.2, White);
            break;
        case 1:  // two houses
            gabled(b, w * 0.04, w * 0.52, wall, h * 0.14);
            gabled(b, w * 0.48, w * 0.97, wall + h * 0.12, h * 0.12);
            break;
        case 2:  // a keep
            b.box(w * 0.06, wall, w * 0.88, h, White);
            battlements(b, w * 0.06, w * 0.94, wall);
            tower(b, w * 0.7, w * 0.3, h * 0.26, 2);
            window(b, w * 0.66, h * 0.33, 3.5, 7);
            break;
        case 3:  // a hall under a dome
            b.box(w * 0.08, wall + 6, w * 0.84, h, White);
            tower(b, w * 0.5, w * 0.5, wall, 1);
            tower(b, w * 0.14, w * 0.1, wall - 4, 0);
            tower(b, w * 0.86, w * 0.1, wall - 4, 0);
            break;
        case 4:  // a ruin
            tower(b, w * 0.3, w * 0.34, h * 0.34, 3);
            b.polygon({{w * 0.4, wall},
                       {w * 0.62, wall + 6},
                       {w * 0.7, wall - 4},
                       {w * 0.95, wall + 10},
                       {w * 0.95, h},
                       {w * 0.4, h}},
                      White);
            window(b, w * 0.24, h * 0.42, 5, 10);
            break;
        default:  // a slim tower among roofs
            gabled(b, w * 0.04, w * 0.6, wall + 8, h * 0.12);
            tower(b, w * 0.72, w * 0.2, h * 0.34, 0);
            b.box(w * 0.55, wall + 14, w * 0.42, h, White);
    }
    // Windows come after the walls, as they cut into them, and before the foot, which stays whole
    // and joins the neighbours.
    windows(b, w * 0.16, w * 0.9, wall + 14, h, 5);
    b.box(0, h - 4, w, 4, White);
}

// Half an arch: the column is on the left, the crown's middle on the right edge.
void arch(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height(), crown = h * 0.2;
    // Each third number gets the power 0.8, which pushes the curve outwards: at step 8 its x is
    // 0.33 of the width instead of 0.38, so the opening is wider at its shoulder.
    const double pointed = f.number % 3 == 0 ? 0.8 : 1;
    // The solid part lies above and left of the curve. From the crown on the right edge the
    // outline follows a quarter turn down to 0.12 of the width and 0.9 of the height; the points
    // after the loop widen this to 0.2 for the column's base.
    std::vector<Point> curve = {{0, -0.5}, {w, -0.5}, {w, crown}};
    for (int i = 1; i <= 16; ++i) {
        const double t = i / 16.0 * M_PI / 2;
        curve.push_back(
            {w * (1 - std::pow(std::sin(t), pointed) * 0.88), crown + (h * 0.9 - crown) * (1 - std::cos(t))});
    }
    curve.push_back({w * 0.12, h * 0.9});
    curve.push_back({w * 0.2, h * 0.92});
    curve.push_back({w * 0.2, h * 0.97});
    curve.push_back({0, h});
    b.polygon(curve, White);
    b.polygon({{w * 0.88, crown * 0.3}, {w, crown * 0.3}, {w, crown * 1.5}, {w * 0.93, crown * 1.5}}, White);
    if (f.number % 2) b.line({{w * 0.1, crown * 0.5}, {w, crown * 0.5}}, 0.8, Shade);
    // The remainder is the count: number 3 has none, 4 has one, 5 has two.
    for (int i = f.number % 3; i > 0; --i) {  // creepers
        const double x = w * b.chance(0.45, 0.95), top = crown + 1;
        b.line({{x, top - 2}, {x + b.chance(-1, 1), top + b.chance(3, 9)}}, 0.7, White);
    }
}

// What is left of an arch beside the last column.
void archEnd(Brush& b, const Frame&) {
    // Takes up the column of arch(): a shaft 0.12 of the width at its lower end and a base of 0.2
    // that ends at 0.97 of the height. A change to the column there is needed here too. Only
    // points of the broken edge vary.
    const double w = b.width(), h = b.height();
    b.polygon({{0, h * 0.02},
               {w * 0.2, h * b.chance(0, 0.08)},
               {w * 0.34, h * 0.14},
               {w * 0.5, h * b.chance(0.08, 0.14)},
               {w * b.chance(0.6, 0.75), h * 0.2},
               {w * 0.6, h * 0.32},
               {w * 0.36, h * 0.46},
               {w * 0.2, h * 0.68},
               {w * 0.12, h * 0.9},
               {w * 0.2, h * 0.93},
               {w * 0.2, h * 0.97},
               {0, h}},
              White);
}

// One side of a column's foot, joined to it on the left.
void foot(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    // Odd numbers get a flared shaft on two steps, even ones a block on a sloping base. From 4 on
    // ferns stand before it, rooted on the lower edge.
    if (f.number % 2) {
        flare(b, 0, h * 0.55, w * 0.55, 2.2);
        b.box(0, h * 0.5, w * 0.66, h * 0.2, White, 0.8);
        b.box(0, h * 0.68, w, h * 0.4, White, 0.8);
    } else {
        b.box(0, h * 0.3, w * 0.35, h * 0.7, White);
        b.box(0, h * 0.42, w * 0.62, h * 0.12, White, 0.8);
        b.polygon({{0, h * 0.6}, {w * 0.5, h * 0.6}, {w * 0.95, h * 0.86}, {w * 0.95, h + 1}, {0, h + 1}},
                  White);
    }
    if (f.number > 3)
        for (int i = 0; i < 5; ++i)
            fern(b, w * b.chance(0.4, 0.9), h, h * b.chance(0.2, 0.4), b.chance(-3, 3), White);
}

// Number 1 is a bowl on a block, every other number a straight box with panels in Shade. The post,
// the rim and the two steps at the bottom are common to both, so either fits under the same upper
// parts.
void basin(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    b.limb({w / 2, 1}, w * 0.05, {w / 2, h * 0.6}, w * 0.08, White);  // carries the upper part
    b.box(0, h * 0.28, w, h * 0.12, White, 2);
    if (f.number == 1) {
        b.blob({{w * 0.03, h * 0.36}, {w * 0.97, h * 0.36}, {w * 0.78, h * 0.78}, {w * 0.22, h * 0.78}},
               White);
        b.box(w * 0.3, h * 0.6, w * 0.4, h * 0.3, White);
    } else {
        b.box(w * 0.04, h * 0.36, w * 0.92, h * 0.7, White);
        for (double x = 0.12; x < 0.9; x += 0.13) b.box(w * x, h * 0.5, w * 0.07, h * 0.28, Shade, 2);
    }
    b.box(w * 0.1, h * 0.84, w * 0.8, h * 0.08, White, 1);
    b.box(0, h * 0.91, w, h * 0.12, White, 1);
}

// A jet is a parabola in t with its peak at t = 0.35. For a height of 10 it leaves 5.1 above y,
// rises to 10 and falls to 6.9 below y. `side` sends two jets to either hand, one to the full
// reach and one to 0.6 of it.
void jets(Brush& b, double x, double y, double reach, double height) {
    const Colour water(0xffffff, 0.5);
    for (const double side : {-1.0, -0.6, 0.6, 1.0}) {
        std::vector<Point> arc;
        for (int i = 0; i <= 10; ++i) {
            const double t = i / 10.0;
            arc.push_back({x + side * reach * t, y - height * (1 - std::pow(2 * t - 0.7, 2))});
        }
        b.line(arc, 0.8, water);
    }
}

void fountain(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    // Shaft and bowl are common to all numbers; only the figure on the bowl changes. The jets come
    // last, over the figure, and are measured from just above the bowl's rim.
    b.limb({w / 2, h * 0.4}, w * 0.05, {w / 2, h}, w * 0.09, White);
    b.blob({{w * 0.14, h * 0.52}, {w * 0.86, h * 0.52}, {w * 0.64, h * 0.66}, {w * 0.36, h * 0.66}}, White);
    switch (f.number) {
        case 1:  // a fish
            b.blob({{w * 0.42, h * 0.5},
                    {w * 0.36, h * 0.3},
                    {w * 0.52, h * 0.14},
                    {w * 0.62, h * 0.3},
                    {w * 0.54, h * 0.5}},
                   White);
            b.polygon({{w * 0.5, h * 0.18}, {w * 0.36, h * 0.02}, {w * 0.66, h * 0.04}}, White);
            break;
        case 2:  // a woman with a jar
            b.circle(w * 0.5, h * 0.14, w * 0.06, White);
            b.limb({w * 0.5, h * 0.24}, w * 0.07, {w * 0.5, h * 0.5}, w * 0.11, White);
            b.ellipse(w * 0.66, h * 0.2, w * 0.07, h * 0.07, White);
            b.line({{w * 0.54, h * 0.25}, {w * 0.64, h * 0.24}}, 2, White);
            break;
        case 3:  // a second bowl
            b.blob({{w * 0.3, h * 0.28}, {w * 0.7, h * 0.28}, {w * 0.58, h * 0.38}, {w * 0.42, h * 0.38}},
                   White);
            b.box(w * 0.47, h * 0.2, w * 0.06, h * 0.3, White);
            b.circle(w * 0.5, h * 0.18, w * 0.05, White);
            break;
        case 4:  // an obelisk
            b.polygon({{w * 0.5, 0},
                       {w * 0.57, h * 0.08},
                       {w * 0.6, h * 0.52},
                       {w * 0.4, h * 0.52},
                       {w * 0.43, h * 0.08}},
                      White);
            break;
        default:  // a skull that spouts
            b.circle(w * 0.5, h * 0.33, w * 0.14, White);
            b.box(w * 0.42, h * 0.4, w * 0.16, h * 0.12, White, 1);
            b.cut({{w * 0.41, h * 0.32}, {w * 0.47, h * 0.3}, {w * 0.47, h * 0.37}});
            b.cut({{w * 0.59, h * 0.32}, {w * 0.53, h * 0.3}, {w * 0.53, h * 0.37}});
    }
    jets(b, w / 2, h * 0.5, w * 0.42, h * 0.16);
}

// The pieces of a statue lie on one canvas, centre on centre: a knight and a mourner, each piece in three
// shapes that go together.
void statue(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    // The digit at index 8 tells the two figures apart: in "statue_02_head" it is the 2. The name
    // must therefore have at least nine characters.
    const bool isMourner = f.name[8] == '2';
    const int shape = f.number;
    const auto has = [&](const char* part) { return f.name.find(part) != std::string::npos; };
    // The first part found in the name is drawn. The pieces fit because they share measures: the
    // legs end at 0.76 to 0.78 of the height and the stand begins at 0.765, the arms start at
    // 0.265 and the shoulders lie at 0.25. Moving one piece means moving those that touch it.
    if (has("stand")) {
        b.box(w * 0.22, h * 0.8, w * 0.56, h * 0.16, White);
        b.box(w * 0.15, h * 0.765, w * 0.7, h * 0.035, White, 1);
        b.box(w * (shape == 2 ? 0.08 : 0.14), h * 0.94, w * (shape == 2 ? 0.84 : 0.72), h * 0.06, White, 1);
        if (shape == 3)
            b.cut({{w * 0.7, h * 0.75}, {w * 0.9, h * 0.75}, {w * 0.9, h * 0.84}, {w * 0.78, h * 0.8}});
    } else if (has("torso")) {
        b.polygon({{w * 0.33, h * 0.25},
                   {w * 0.44, h * 0.215},
                   {w * 0.56, h * 0.215},
                   {w * 0.67, h * 0.25},
                   {w * 0.59, h * 0.5},
                   {w * 0.41, h * 0.5}},
                  White);
        if (shape != 1)  // a cloak
            b.polygon({{w * 0.36, h * 0.24},
                       {w * 0.62, h * 0.24},
                       {w * (shape == 2 ? 0.78 : 0.7), h * 0.74},
                       {w * 0.3, h * 0.7}},
                      White);
    } else if (has("head")) {
        b.ellipse(w * 0.5, h * 0.165, w * 0.085, h * 0.05, White);
        b.box(w * 0.46, h * 0.18, w * 0.08, h * 0.06, White);
        if (isMourner)  // a hood
            b.polygon({{w * 0.5, h * 0.09},
                       {w * 0.62, h * 0.18},
                       {w * 0.62, h * 0.25},
                       {w * 0.38, h * 0.25},
                       {w * 0.39, h * 0.16}},
                      White);
        else  // a crest
            b.blob({{w * 0.42, h * 0.13},
                    {w * 0.5, h * 0.08},
                    {w * 0.62, h * 0.1},
                    {w * 0.66, h * 0.2},
                    {w * 0.56, h * 0.14}},
                   White);
    } else if (has("legs")) {
        if (isMourner) {
            b.polygon({{w * 0.4, h * 0.46},
                       {w * 0.6, h * 0.46},
                       {w * (0.66 + shape * 0.02), h * 0.78},
                       {w * (0.34 - shape * 0.02), h * 0.78}},
                      White);
        } else {
            // Each foot goes outwards by 0.03, 0.06 or 0.09 of the width for the shapes 1 to 3.
            const double step = w * 0.03 * shape;
            b.limb({w * 0.45, h * 0.48}, w * 0.065, {w * 0.43 - step, h * 0.76}, w * 0.045, White);
            b.limb({w * 0.55, h * 0.48}, w * 0.065, {w * 0.57 + step, h * 0.76}, w * 0.045, White);
        }
    } else if (has("l_hand")) {
        const double y = h * (shape == 3 ? 0.33 : 0.4);
        b.limb({w * 0.36, h * 0.265}, w * 0.05, {w * 0.27, y}, w * 0.04, White);
        if (isMourner)
            b.limb({w * 0.27, y}, w * 0.04, {w * 0.44, h * 0.38}, w * 0.035, White);
        else if (shape != 2)  // a shield
            b.blob({{w * 0.14, y - h * 0.07},
                    {w * 0.36, y - h * 0.07},
                    {w * 0.34, y + h * 0.05},
                    {w * 0.25, y + h * 0.13},
                    {w * 0.16, y + h * 0.05}},
                   White);
    } else if (has("r_hand")) {
        // Shape 1 lowers the hand to 0.4 of the height, and the knight's sword points down; the
        // others raise it to 0.3, and there shape 3 holds the sword up. The sign in the blade's
        // outline turns it.
        const double y = h * (shape == 1 ? 0.4 : 0.3), x = w * 0.76;
        b.limb({w * 0.64, h * 0.265}, w * 0.05, {x, y}, w * 0.04, White);
        if (isMourner) {  // a lantern
            b.line({{x, y}, {x, y + h * 0.06}}, 0.8, White);
            b.box(x - w * 0.05, y + h * 0.055, w * 0.1, h * 0.07, White, 1);
            b.cut({{x - 1.5, y + h * 0.07},
                   {x + 1.5, y + h * 0.07},
                   {x + 1.5, y + h * 0.11},
                   {x - 1.5, y + h * 0.11}});
        } else if (shape == 2) {  // a spear
            b.box(x - 0.8, h * 0.03, 1.6, h * 0.73, White);
            b.polygon({{x - 3, h * 0.06}, {x, 0}, {x + 3, h * 0.06}}, White);
        } else {  // a sword
            b.polygon({{x - 1.6, y}, {x + 1.6, y}, {x + 0.6, y + (shape == 1 ? 1 : -1) * h * 0.27}}, White);
            b.box(x - 5, y - 1, 10, 2, White);
        }
    } else {  // what the pieces are fixed to
        b.box(w * 0.2, h * 0.96, w * 0.6, h * 0.04, White);
    }
}

void branches(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.limb({w * 0.5, h}, w * 0.055, {w * 0.49, h * 0.6}, w * 0.04, White);
    // The angles are negative, that is upwards, as y grows downwards; -1.57 is straight up. Each
    // of the five starts a limbs() tree with two rounds of forks, 13 branches in all.
    for (const double angle : {-2.5, -2.0, -1.57, -1.1, -0.65})
        limbs(b, {w * 0.49, h * b.chance(0.56, 0.7)}, angle, h * b.chance(0.3, 0.42), 4, 2, White);
}

void leaves(Brush& b, const Frame& f) {
    // Each number sets its clump 0.8 radians further round an ellipse about the crown's middle.
    // Number 2 is at 1.6 radians, which is 0.49 of the width and 0.5 of the height.
    const double angle = f.number * 0.8, w = b.width(), h = b.height();
    foliage(b, w * (0.5 + 0.27 * std::cos(angle)), h * (0.34 + 0.16 * std::sin(angle)), w * 0.15, h * 0.09,
            26, w * 0.045);
}

void tree(Brush& b, const Frame& f) {
    // The whole tree is made by the functions that draw its pieces, with the numbers 1 to 6 for
    // the leaves, so a change to a piece changes the tree too.
    branches(b, f);
    for (int i = 1; i < 7; ++i) leaves(b, {f.atlas, f.name, i});
}

void chandelier(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.box(w * 0.48, 0, w * 0.04, h * 0.6, White);
    b.ring(w / 2, h * 0.14, 3, 1, White);
    b.line({{w * 0.08, h * 0.55}, {w * 0.5, h * 0.2}, {w * 0.92, h * 0.55}}, 0.7, White);
    b.blob({{w * 0.05, h * 0.56}, {w * 0.5, h * 0.7}, {w * 0.95, h * 0.56}, {w * 0.5, h * 0.84}}, White);
    b.limb({w * 0.5, h * 0.74}, 3, {w * 0.5, h * 0.97}, 0.6, White);
    // The candles leave out the middle, where the rod hangs; the outer two stand where the chains
    // end, at 0.08 and 0.92.
    for (const double x : {0.08, 0.29, 0.71, 0.92}) {
        b.box(w * x - 1.2, h * 0.42, 2.4, h * 0.18, White);
        b.glow(w * x, h * 0.38, 5, Colour(0xffffff, 0.8));
    }
}

// ---------------------------------------------------------------- what hangs in all environments

// A torn hem from x0 to x1 below the given height.
void rags(Brush& b, double x0, double x1, double top, double bottom) {
    // Odd points reach down to `bottom`, even ones only 0.3 to 0.7 of the way, which gives three
    // teeth. Both ends return to `top`, so the piece closes along a straight upper edge.
    std::vector<Point> edge = {{x0, top}};
    for (int i = 0; i <= 6; ++i)
        edge.push_back({x0 + (x1 - x0) * i / 6, i % 2 ? bottom : top + (bottom - top) * b.chance(0.3, 0.7)});
    edge.push_back({x1, top});
    b.polygon(edge, White);
}

// Head and shoulders of somebody who hangs his head, to where his coat ends.
void limpTorso(Brush& b, double x, double top, double size, double side) {
    // All measures are shares of `size`, counted down from `top` and sideways from x. `side` is 1
    // or -1 and tells to which shoulder the head falls. The coat ends at 0.8 of the size, the
    // hands at 0.9.
    b.ellipse(x + side * size * 0.1, top + size * 0.13, size * 0.1, size * 0.13, White);
    b.limb({x + side * size * 0.04, top + size * 0.2}, size * 0.05, {x, top + size * 0.3}, size * 0.06,
           White);
    b.polygon({{x - size * 0.2, top + size * 0.36},
               {x - size * 0.07, top + size * 0.26},
               {x + size * 0.07, top + size * 0.26},
               {x + size * 0.2, top + size * 0.36},
               {x + size * 0.15, top + size * 0.8},
               {x - size * 0.15, top + size * 0.8}},
              White);
    for (const double arm : {-1.0, 1.0}) {
        b.limb({x + arm * size * 0.17, top + size * 0.36}, size * 0.055,
               {x + arm * size * 0.23, top + size * 0.66}, size * 0.04, White);
        b.limb({x + arm * size * 0.23, top + size * 0.66}, size * 0.04,
               {x + arm * size * 0.2, top + size * 0.9}, size * 0.025, White);
    }
}

void hangingBody(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height(), x = w / 2;
    // `from` is the hip and `to` the foot, and the foot may be the higher one: case 2 passes 0.48
    // and 0.02 of the height, which puts the knees at 0.25 and the feet at the top.
    const auto legs = [&](double from, double to) {
        for (const double side : {-1.0, 1.0}) {
            const double knee = (from + to) / 2;
            b.limb({x + side * w * 0.1, from}, w * 0.09, {x + side * w * 0.13, knee}, w * 0.07, White);
            b.limb({x + side * w * 0.13, knee}, w * 0.065, {x + side * w * 0.08, to}, w * 0.04, White);
        }
    };
    switch (f.number) {
        case 1:  // by the neck
            // With a size of 0.56 of the height the coat ends at 0.45, below the hips at 0.42, so
            // no gap opens between body and legs.
            limpTorso(b, x, 0, h * 0.56, 1);
            legs(h * 0.42, h * 0.96);
            rags(b, w * 0.26, w * 0.74, h * 0.42, h * 0.62);
            break;
        case 2:  // by the feet
            legs(h * 0.48, h * 0.02);
            b.polygon(
                {{w * 0.32, h * 0.44}, {w * 0.68, h * 0.44}, {w * 0.74, h * 0.68}, {w * 0.26, h * 0.68}},
                White);
            b.ellipse(x, h * 0.77, w * 0.14, h * 0.075, White);
            for (const double side : {-1.0, 1.0})
                b.limb({x + side * w * 0.2, h * 0.66}, w * 0.07, {x + side * w * 0.26, h * 0.98}, w * 0.04,
                       White);
            break;
        case 3:  // bones
            b.ellipse(x + 1, h * 0.07, w * 0.15, h * 0.065, White);
            b.line({{x, h * 0.1}, {x, h * 0.48}}, 1.2, White);
            for (double y = 0.18; y < 0.36; y += 0.045)
                b.line({{w * 0.26, h * (y + 0.02)}, {x, h * y}, {w * 0.74, h * (y + 0.02)}}, 0.9, White);
            b.ellipse(x, h * 0.48, w * 0.17, h * 0.03, White);
            for (const double side : {-1.0, 1.0}) {
                b.line({{x + side * w * 0.24, h * 0.17},
                        {x + side * w * 0.32, h * 0.36},
                        {x + side * w * 0.28, h * 0.54}},
                       0.9, White);
                b.line({{x + side * w * 0.12, h * 0.48},
                        {x + side * w * 0.16, h * 0.72},
                        {x + side * w * 0.1, h * 0.97}},
                       1.1, White);
            }
            break;
        default:  // sewn into a sack
            b.blob({{x, 0},
                    {w * 0.68, h * 0.1},
                    {w * 0.8, h * 0.3},
                    {w * 0.7, h * 0.62},
                    {x, h * 0.84},
                    {w * 0.3, h * 0.62},
                    {w * 0.2, h * 0.3},
                    {w * 0.32, h * 0.1}},
                   White);
            for (const double y : {0.16, 0.34, 0.52})
                b.line({{w * 0.2, h * y}, {w * 0.8, h * (y + 0.03)}}, 0.9, Shade);
            legs(h * 0.76, h * 0.98);
    }
}

void hangingCage(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height(), top = h * 0.26, floor = h * 0.9;
    b.ring(w / 2, h * 0.07, h * 0.045, 0.9, White);
    if (f.number == 1)
        b.polygon({{w * 0.5, h * 0.1}, {w * 0.97, top + 1}, {w * 0.03, top + 1}}, White);
    else
        b.blob({{w * 0.5, h * 0.1},
                {w * 0.84, h * 0.15},
                {w * 0.96, top + 1},
                {w * 0.04, top + 1},
                {w * 0.16, h * 0.15}},
               White);
    b.box(w * 0.02, floor, w * 0.96, h * 0.06, White, 1);
    for (const double x : {0.07, 0.28, 0.5, 0.72, 0.93}) {
        const double bulge = f.number == 1 ? 0 : (x - 0.5) * w * 0.08;
        b.line({{w * x, top}, {w * x + bulge, (top + floor) / 2}, {w * x, floor}}, 0.9, White);
    }
    b.line({{w * 0.05, (top + floor) / 2}, {w * 0.95, (top + floor) / 2}}, 0.9, White);
    for (const double x : {0.2, 0.8}) b.line({{w * x, floor}, {w * x, h}}, 0.7, White);
}

// ---------------------------------------------------------------- remains of large ones, forest and cave

// Points given as shares of the picture.
void shape(Brush& b, std::vector<Point> shares, bool soft = false) {
    // The list is a copy, so it can be scaled in place. Shares below 0 or above 1 are allowed and
    // fall outside the picture, as the lower edge of rubble() does at 1.05.
    for (auto& [x, y] : shares) x *= b.width(), y *= b.height();
    soft ? b.blob(shares, White) : b.polygon(shares, White);
}

// A bone that bends and gets thinner, from below upwards.
void rib(Brush& b, double x, double foot, double height, double lean, double thickness) {
    // The sine is greatest at t = 2/3 and falls to 0.71 at the tip, so the bone curves out and
    // back: with a lean of 10 it stands 10 out at two thirds of its height and 7 at its end. A
    // negative lean bends it to the left.
    Point at = {x, foot};
    for (int i = 1; i <= 10; ++i) {
        const double t = i / 10.0;
        const Point next = {x + lean * std::sin(t * M_PI * 0.75), foot - height * t};
        b.limb(at, thickness * (1.1 - t * 0.9), next, thickness * (1.05 - t * 0.9), White);
        at = next;
    }
}

// The low heap in which the large remains lie. It is drawn first, so that what follows rises out
// of it, and its outline starts and ends below the picture.
void rubble(Brush& b) {
    shape(b, {{0, 1.05}, {0.12, 0.92}, {0.4, 0.86}, {0.7, 0.88}, {0.9, 0.94}, {1, 1.05}}, true);
}

void dragonSkull(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    rubble(b);
    shape(b, {{0.2, 0.46}, {0.1, 0.24}, {0.02, 0.02}, {0.18, 0.14}, {0.36, 0.3}});
    // Odd numbers have this second horn, and numbers above 2 the weapon at the end, so 1 to 4 give
    // four different skulls.
    if (f.number % 2) shape(b, {{0.18, 0.54}, {0.04, 0.44}, {-0.02, 0.26}, {0.1, 0.34}, {0.28, 0.4}});
    shape(b,
          {{0.18, 0.48},
           {0.3, 0.27},
           {0.46, 0.25},
           {0.6, 0.38},
           {0.82, 0.42},
           {0.97, 0.52},
           {0.93, 0.62},
           {0.7, 0.62},
           {0.4, 0.7},
           {0.22, 0.64}},
          true);
    shape(b, {{0.2, 0.6}, {0.3, 0.82}, {0.6, 0.86}, {0.92, 0.78}, {0.94, 0.72}, {0.6, 0.77}, {0.36, 0.7}});
    // Seven pairs of teeth from 0.5 to 0.92 of the width. The upper ones end at 0.71 of the height
    // and the lower ones at 0.7, so that the jaws look closed.
    for (double x = 0.5; x < 0.93; x += 0.07) {
        shape(b, {{x, 0.6}, {x + 0.05, 0.6}, {x + 0.02, 0.71}});
        shape(b, {{x - 0.02, 0.79}, {x + 0.03, 0.79}, {x + 0.01, 0.7}});
    }
    // Eye and nostril are cut once the skull is complete; the weapon is drawn later still, so that
    // the cuts do not open it.
    b.cut({{w * 0.39, h * 0.37}, {w * 0.51, h * 0.41}, {w * 0.49, h * 0.49}, {w * 0.4, h * 0.47}});
    b.cut({{w * 0.84, h * 0.47}, {w * 0.9, h * 0.5}, {w * 0.85, h * 0.53}});
    if (f.number > 2) {  // who slew it
        b.line({{w * 0.32, h * 0.36}, {w * 0.4, h * 0.02}}, h * 0.022, White);
        b.line({{w * 0.33, h * 0.12}, {w * 0.44, h * 0.14}}, h * 0.022, White);
    }
}

void ribcage(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    rubble(b);
    b.limb({w * 0.06, h * 0.86}, h * 0.035, {w * 0.94, h * 0.9}, h * 0.05, White);
    for (int i = 0; i < 7; ++i) {
        // The heights follow an arch: 0.69 of the picture for the first rib, close to 0.85 in the
        // middle, 0.57 for the last. The ribs start at 0.88, so the highest still ends inside the
        // picture.
        const double t = i / 6.0, high = h * (0.45 + 0.4 * std::sin(M_PI * (0.2 + t * 0.7)));
        rib(b, w * (0.12 + 0.68 * t), h * 0.88, high, w * 0.12, h * 0.035);
    }
}

// An ogre who sank into the ground up to his chin.
void ogreBones(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    rubble(b);
    for (const double x : {0.06, 0.14, 0.22})
        rib(b, w * x, h * 0.94, h * (0.3 + x * 1.4), -w * 0.05, h * 0.03);
    shape(b, {{0.31, 0.5}, {0.33, 0.26}, {0.5, 0.14}, {0.67, 0.26}, {0.69, 0.5}, {0.62, 0.7}, {0.38, 0.7}},
          true);
    shape(b, {{0.36, 0.64}, {0.64, 0.64}, {0.62, 0.92}, {0.38, 0.92}});
    for (const double side : {-1.0, 1.0}) {
        // Mirrors a share about the middle: x(0.1) is 0.4 on the left side and 0.6 on the right,
        // so one list of points serves both sides of the face.
        const auto x = [&](double share) { return 0.5 + side * share; };
        shape(b, {{x(0.1), 0.84}, {x(0.17), 0.86}, {x(0.23), 0.72}, {x(0.22), 0.52}, {x(0.17), 0.7}});
        b.cut({{w * x(0.04), h * 0.46},
               {w * x(0.13), h * 0.4},
               {w * x(0.13), h * 0.5},
               {w * x(0.06), h * 0.53}});
    }
    b.cut({{w * 0.5, h * 0.55}, {w * 0.47, h * 0.63}, {w * 0.53, h * 0.63}});
    for (const double x : {0.42, 0.47, 0.52, 0.57})
        b.cut({{w * x, h * 0.72}, {w * (x + 0.012), h * 0.72}, {w * (x + 0.012), h * 0.8}, {w * x, h * 0.8}});
    b.limb({w * 0.94, h * 0.92}, h * 0.03, {w * 0.82, h * 0.3}, h * 0.08, White);  // his club
}

// What an army left behind.
void battlefield(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    rubble(b);
    shape(b, {{0.06, 1}, {0.28, 0.76}, {0.56, 0.7}, {0.78, 0.8}, {0.96, 1}}, true);
    const double lean = f.number % 2 ? 0.1 : -0.1;
    for (const double x : {0.3, 0.5, 0.72}) {  // swords
        // The upper end shifts by 0.05 to 0.14 of the width, to the right for odd numbers and to
        // the left for even ones. The standard uses the same `lean`, so everything tilts one way.
        const double top = b.chance(0.22, 0.42), at = x + lean * b.chance(0.5, 1.4);
        b.line({{w * x, h * 0.8}, {w * at, h * top}}, h * 0.026, White);
        b.line({{w * (at - 0.06), h * (top + 0.1)}, {w * (at + 0.06), h * (top + 0.11)}}, h * 0.024, White);
    }
    if (f.number != 2) {  // a standard
        b.line({{w * 0.6, h * 0.84}, {w * (0.62 + lean), h * 0.02}}, h * 0.024, White);
        const double x = 0.62 + lean;
        shape(b, {{x, 0.04}, {x + 0.26, 0.09}, {x + 0.16, 0.16}, {x + 0.24, 0.27}, {x - 0.005, 0.25}});
    }
    b.circle(w * 0.2, h * 0.82, h * 0.13, White);  // a shield and a helmet
    b.ellipse(w * 0.84, h * 0.86, w * 0.08, h * 0.09, White);
}

// ---------------------------------------------------------------- forest

// An endless strip of undergrowth: what leaves it on one side comes back on the other. The game does not tint
// it, so it has the colour of its band.
void undergrowth(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    const Sky s = skyOf("forest");
    const Colour colour = f.number == 1 ? s.near : s.middle;
    b.box(0, h * 0.6, w, h * 0.4, colour);
    for (double x = 0; x < w; x += b.chance(5, 10)) {
        const double y = h * b.chance(0.52, 0.64), rx = b.chance(6, 12), ry = b.chance(5, 11);
        // Drawn three times, one picture width apart: in a strip 400 wide a bush at 395 with rx =
        // 12 reaches 407, and its copy at -5 fills the first 7 pixels. Without the copies a seam
        // would show where the strip repeats.
        for (const double at : {x - w, x, x + w}) b.ellipse(at, y, rx, ry, colour);
    }
    // Ferns and mushrooms have no copies, so they start and end some way from both edges.
    for (double x = 14; x < w - 14; x += b.chance(7, 16))
        fern(b, x, h * 0.62, h * b.chance(0.3, 0.56), b.chance(-9, 9), colour);
    for (double x = 10; x < w - 10; x += b.chance(20, 50)) {  // mushrooms
        const double top = h * b.chance(0.3, 0.4);
        b.box(x - 0.8, top, 1.6, h * 0.4, colour);
        b.blob({{x - 5, top + 2}, {x, top - 3.5}, {x + 5, top + 2}}, colour);
    }
}

// Grows to the right from two pixels outside the left edge, so that no end shows where it meets
// the trunk. In the swamp tapering threads hang from it; in other places small leaves are
// scattered around it.
void branch(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    b.limb({-2, h * 0.5}, h * 0.11, {w * 0.3, h * 0.46}, h * 0.06, White);
    limbs(b, {w * 0.2, h * 0.48}, b.chance(-0.25, 0.05), w * 0.6, h * 0.12, 2, White);
    if (f.atlas == "swamp") {  // moss
        for (double x = w * 0.12; x < w * 0.75; x += b.chance(2, 5))
            b.limb({x, h * 0.48}, 0.9, {x + b.chance(-1, 1), h * b.chance(0.6, 0.97)}, 0.2, White);
    } else {
        for (int i = 0; i < 26; ++i) {
            const double x = w * b.chance(0.3, 0.92), y = h * b.chance(0.14, 0.8);
            b.ellipse(x, y, b.chance(0.9, 2), b.chance(0.6, 1.2), White);
        }
    }
}

void crown(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.limb({-2, h * 0.5}, h * 0.07, {w * 0.4, h * 0.42}, h * 0.04, White);
    // The clumps are thrown around points close to each other, so that they run together into one
    // mass.
    for (int i = 0; i < 4; ++i)
        foliage(b, w * b.chance(0.38, 0.7), h * b.chance(0.3, 0.6), w * 0.2, h * 0.2, 24, 3.2);
    for (int i = 0; i < 8; ++i) {
        const double x = w * b.chance(0.3, 0.85);
        b.line({{x, h * 0.5}, {x + b.chance(-2, 2), h * b.chance(0.75, 0.97)}}, 0.6, White);
    }
}

// Roots that leave the trunk on the left and run out along the ground.
void root(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    if (f.atlas == "swamp") {  // mangroves stand on theirs
        flare(b, 0, h + 1, w * 0.34, 2, 0.3);
        // The higher a root starts, the further it reaches: the first leaves near the top and runs
        // up to 0.96 of the width, the last leaves around half height and ends at 0.36 or less.
        for (int i = 0; i < 4; ++i) {
            const double reach = w * (0.96 - 0.2 * i) * b.chance(0.8, 1),
                         top = h * (0.04 + 0.17 * i) * b.chance(0.7, 1.3);
            const double out = b.chance(0.6, 1), down = b.chance(1.4, 2.3), thick = b.chance(1.6, 3.6);
            Point at = {-1, top};
            for (int j = 1; j <= 10; ++j) {
                const double t = j / 10.0;
                // `out` is at most 1 and `down` greater than 1, so the root first runs sideways
                // and then drops. With 0.8 and 2 it is at 0.57 of its reach at t = 0.5, but only a
                // quarter of the way down. At t = 1 it ends one pixel below the picture.
                const Point next = {reach * std::pow(t, out) - 1, top + (h + 1 - top) * std::pow(t, down)};
                b.limb(at, thick * (1.05 - t * 0.55), next, thick * (1 - t * 0.55), White);
                at = next;
            }
        }
        return;
    }
    flare(b, 0, h, w, 3 + f.number % 2, 0.3);
    for (int i = 0; i < 2; ++i) {
        const double y = h * b.chance(0.55, 0.8);
        b.line({{1, y - h * 0.2}, {w * 0.3, y}, {w * 0.62, y + h * 0.08}, {w * 0.95, h * 0.99}}, 1.6, White);
    }
}

// A piece of the trunk itself, so all its edges are closed.
void trunkDecor(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    // Cuts a ragged round hole of 14 points. The angle stops at 5.85, short of the full turn at
    // 6.28, so the last point does not pass the first.
    const auto hole = [&](double x, double y, double rx, double ry) {
        std::vector<Point> edge;
        for (double t = 0; t < 6.2; t += 0.45)
            edge.push_back(
                {x + std::cos(t) * rx * b.chance(0.9, 1.08), y + std::sin(t) * ry * b.chance(0.9, 1.08)});
        b.cut(edge);
    };
    // The whole piece is filled first. Each variant then takes openings out of it, and what stands
    // inside an opening, like the owl or the bars of the door, is drawn again afterwards.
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

// ---------------------------------------------------------------- cave

// Rock with teeth, at its highest in the middle and gone at both ends: neighbours may overlap or leave a gap.
void rocks(Brush& b, bool hanging) {
    const double w = b.width(), h = b.height();
    // Turns a distance from the edge to which the rock is fixed into a y: the distance itself for
    // hanging rock, counted from the bottom for standing rock. One set of rules thus serves both.
    // at(-1) lies outside the picture and hides the base.
    const auto at = [&](double y) { return hanging ? y : h - y; };
    // 0 at the ends and 1 in the middle; a quarter of the way in it is 0.78. The clamp keeps the
    // sine from falling below zero, where a power of 0.7 has no real value.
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
        // The tooth's foot lies at 0.15 of the local height, inside the body, whose edge is drawn
        // at 0.34 or more, so the two join without a gap.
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
    // Swells from nothing at the bottom to the full width at the ceiling. The power is 2.2, 2.7 or
    // 3.2 by the number's remainder, so some columns stay slim for longer.
    flare(b, h, 0, w, 2.2 + f.number % 3 * 0.5, 0.8);
    for (int i = 0; i < 5; ++i) {
        // The further a tooth hangs from the core, the shorter it is: at a quarter of the width up
        // to 0.75 * 0.8 = 0.6 of the height, at three quarters up to 0.2.
        const double x = w * b.chance(0.12, 0.75), length = h * (1 - x / w) * b.chance(0.5, 0.8);
        b.polygon({{x - 2.5, 0}, {x + 2.5, 0}, {x + b.chance(-1, 1), length}}, White);
    }
}

void columnLower(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    // columnUpper() turned over: it widens towards the ground and ends one pixel below the
    // picture. Its teeth stand up and are shorter, with a factor of 0.6 at most instead of 0.8.
    flare(b, 0, h + 1, w, 2.4 + f.number % 3 * 0.5, 0.8);
    for (int i = 0; i < 4; ++i) {
        const double x = w * b.chance(0.15, 0.8), length = h * (1 - x / w) * b.chance(0.3, 0.6);
        b.polygon({{x - 3.5, h}, {x + 3.5, h}, {x + b.chance(-1, 1), h - length}}, White);
    }
}

// The right side of a thin pillar: it spreads under the ceiling.
void strut(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    // The power of 4 or 5.5 keeps the pillar thin nearly up to the ceiling: with 4 it has only a
    // sixteenth of the width half way up.
    flare(b, h * 0.98, 0, w, 4 + f.number % 2 * 1.5, 0.5);
    for (int i = 0; i < 3; ++i) {
        const double x = w * b.chance(0.2, 0.8);
        b.polygon({{x - 2, 0}, {x + 2, 0}, {x, h * b.chance(0.1, 0.32)}}, White);
    }
}

// The ball and its glow have the same size, so that they share their middle.
void lightBall(Brush& b, const Frame&) {
    // Half the width serves for both directions, so the picture must be square. The glow comes
    // first and the small bright core on top of it.
    const double c = b.width() / 2;
    b.glow(c, c, 9, Colour(0xdffff5, 0.9));
    b.circle(c, c, 2.6, 0xf4fffb);
}

void lightGlow(Brush& b, const Frame&) {
    b.glow(b.width() / 2, b.height() / 2, b.width() / 2, Colour(0xb5ece0, 0.55));
}

// ---------------------------------------------------------------- swamp

// A hut on stilts that reach down to the foot.
void hut(Brush& b, double x, double floor, double width, double foot) {
    // `floor` is the y of the platform, and what stands on it is measured by `width`: with 40 and
    // a floor at 100 the ridge is at 58. The stilts spread by 12 per cent on their way to `foot`.
    // The window is cut last, when the wall is there.
    const double half = width / 2;
    b.polygon({{x - half * 1.25, floor - width * 0.5},
               {x - half * 0.1, floor - width * 1.05},
               {x + half * 1.3, floor - width * 0.45}},
              White);
    b.polygon({{x - half, floor - width * 0.55},
               {x + half, floor - width * 0.55},
               {x + half * 0.94, floor},
               {x - half * 0.94, floor}},
              White);
    b.box(x - half * 1.15, floor - 0.8, width * 1.15, 1.6, White);
    for (const double leg : {-0.85, -0.3, 0.35, 0.85})
        b.line({{x + half * leg, floor}, {x + half * leg * 1.12, foot}}, width * 0.045, White);
    window(b, x - width * 0.12, floor - width * 0.42, width * 0.22, width * 0.26);
}

// Things on the horizon of the swamp, with an islet under each.
void swampFar(Brush& b, const Frame& f) {
    // The lowest 11 pixels are kept for the islet, so h is here the ground on which things stand
    // and not the height of the picture.
    const double w = b.width(), h = b.height() - 11;
    b.blob({{-1, h + 14},
            {w * 0.06, h + 7},
            {w * 0.3, h - b.chance(0, 2)},
            {w * 0.65, h - b.chance(0, 3)},
            {w * 0.94, h + 7},
            {w + 1, h + 14}},
           White);
    const double x = w * b.chance(0.42, 0.58);
    switch (f.number % 6) {
        case 0:  // a dead tree
            b.limb({x, h}, 2.6, {x + 1, h * 0.55}, 1.5, White);
            for (const double angle : {-2.3, -1.8, -1.3, -0.8})
                limbs(b, {x + 1, h * b.chance(0.5, 0.66)}, angle, h * b.chance(0.3, 0.42), 2, 1, White);
            break;
        case 1:  // a mangrove
            for (const double foot : {-10, -5, 0, 6, 11})
                b.line({{x, h * 0.64}, {x + foot * 0.8, h * 0.8}, {x + foot, h + 1}}, 1.1, White);
            b.limb({x, h * 0.68}, 1.8, {x, h * 0.36}, 1.2, White);
            foliage(b, x, h * 0.26, w * 0.34, h * 0.13, 60, 2.2);
            for (int i = 0; i < 9; ++i) {
                const double at = x + w * b.chance(-0.32, 0.32);
                b.line({{at, h * 0.3}, {at, h * b.chance(0.42, 0.58)}}, 0.4, White);
            }
            break;
        case 2:
            hut(b, x, h * 0.76, w * 0.42, h + 1);
            break;
        case 3:  // cypresses
            for (const double at : {0.25, 0.45, 0.7}) {
                const double top = h * b.chance(0.08, 0.4), foot = w * at;
                b.blob({{foot, top},
                        {foot + 3.6, h * 0.62},
                        {foot + 1.4, h * 0.86},
                        {foot - 1.4, h * 0.86},
                        {foot - 3.6, h * 0.62}},
                       White);
                b.polygon(
                    {{foot - 0.8, h * 0.8}, {foot + 0.8, h * 0.8}, {foot + 3, h + 1}, {foot - 3, h + 1}},
                    White);
            }
            break;
        case 4:  // a willow
            b.limb({x, h}, 2.4, {x - 1, h * 0.4}, 1.4, White);
            foliage(b, x - 1, h * 0.3, w * 0.22, h * 0.1, 40, 2.4);
            for (int i = 0; i < 34; ++i) {
                // One draw sets the whole strand: it leaves the crown at up to 0.2 of the width
                // from the middle and swings out to 0.3 on the same side, so the strands fan out.
                const double side = b.chance(-1, 1), at = x - 1 + side * w * 0.3;
                b.line({{x - 1 + side * w * 0.2, h * 0.3},
                        {at, h * 0.42},
                        {at + side, h * b.chance(0.55, 0.86)}},
                       0.55, White);
            }
            break;
        default:  // reeds
            for (int i = 0; i < 22; ++i) {
                const double at = w * b.chance(0.15, 0.85), top = h * b.chance(0.4, 0.85);
                b.line({{at, h + 2}, {at + b.chance(-3, 3), top}}, 0.6, White);
                // Each third stalk, eight of the 22, carries a thick head.
                if (i % 3 == 0) b.limb({at, top}, 0.9, {at, top + 4}, 0.9, White);
            }
    }
}

void canopy(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.box(0, 0, w, h * 0.18, White);
    for (double x = 5; x < w - 4; x += b.chance(3, 6))
        b.circle(x, h * b.chance(0.14, 0.4), b.chance(3.5, 7), White);
    for (double x = 6; x < w - 5; x += b.chance(4, 12)) {  // vines, some with leaves
        // `sway` is how far the lower end swings aside. The leaves shift by the share of it that
        // fits their height, so they stay close to the vine.
        const double end = h * b.chance(0.5, 0.98), sway = b.chance(-2, 2);
        b.line({{x, h * 0.25}, {x + sway * 0.3, (end + h * 0.25) / 2}, {x + sway, end}}, 0.6, White);
        if (b.choose(2))
            for (double y = h * 0.4; y < end; y += 3)
                b.ellipse(x + sway * y / end + b.chance(-1.2, 1.2), y, 1.4, 0.8, White);
    }
}

// Roots under the trunk, straight down into the water.
void stiltRoots(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.box(0, 0, w, h * 0.16, White);
    // The gaps are 0.2 to 0.32 of the width, which gives three to five roots at any size. They
    // start inside the strip at the top and so hang on it.
    for (double x = w * 0.12; x < w; x += b.chance(w * 0.2, w * 0.32))
        b.limb({x, h * 0.1}, 1.5, {x + b.chance(-1.5, 1.5), h}, 0.8, White);
}

// With a bird in it. One stands on a pole in the water.
void nest(Brush& b, const Frame&) {
    // The nest is never drawn higher than the picture is wide, and it sits at the top. Only a
    // picture taller than wide has room below, and there the pole runs from inside the nest to the
    // lower edge.
    const double w = b.width(), size = std::min(w, b.height()), h = size;
    if (b.height() > w) b.limb({w * 0.5, h * 0.8}, 1.5, {w * 0.53, b.height()}, 2.2, White);
    b.blob({{w * 0.1, h * 0.5},
            {w * 0.5, h * 0.6},
            {w * 0.9, h * 0.5},
            {w * 0.7, h * 0.95},
            {w * 0.3, h * 0.95}},
           White);
    for (int i = 0; i < 14; ++i)
        b.line({{w * b.chance(0, 0.3), h * b.chance(0.45, 0.85)},
                {w * b.chance(0.7, 1), h * b.chance(0.45, 0.85)}},
               0.6, White);
    b.blob({{w * 0.4, h * 0.56},
            {w * 0.44, h * 0.3},
            {w * 0.56, h * 0.24},
            {w * 0.66, h * 0.4},
            {w * 0.62, h * 0.56}},
           White);
    b.polygon({{w * 0.63, h * 0.3}, {w * 0.8, h * 0.34}, {w * 0.64, h * 0.4}}, White);
}

// The near things of the swamp stand in the water behind the ground, which hides their lower part.

// A boat that went down by the stern.
void boat(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.polygon({{w * 0.02, h * 0.3},
               {w * 0.2, h * 0.44},
               {w * 0.9, h * 0.86},
               {w * 0.8, h},
               {w * 0.2, h},
               {w * 0.06, h * 0.6}},
              White);
    b.limb({w * 0.42, h * 0.6}, 1.7, {w * 0.62, h * 0.03}, 0.9, White);
    b.line({{w * 0.47, h * 0.2}, {w * 0.74, h * 0.26}}, 1.3, White);
    b.polygon({{w * 0.55, h * 0.22},
               {w * 0.73, h * 0.26},
               {w * 0.7, h * 0.46},
               {w * 0.64, h * 0.4},
               {w * 0.58, h * 0.5},
               {w * 0.5, h * 0.42}},
              White);
    b.line({{w * 0.6, h * 0.06}, {w * 0.05, h * 0.32}}, 0.5, White);
}

void stilts(Brush& b, const Frame& f) {
    // The floor sinks with the number: 0.56 of the height for 1 and 0.6 for 2. Hut, ladder and
    // lantern are placed from it and follow.
    const double w = b.width(), h = b.height(), floor = h * (0.52 + 0.04 * f.number);
    hut(b, w * 0.44, floor, w * 0.5, h);
    for (const double x : {0.74, 0.8}) b.line({{w * x, floor}, {w * (x + 0.16), h}}, 1.2, White);
    // Eight rungs. Each starts on the left rail, whose x goes from 0.74 to 0.9 of the width as t
    // goes from 0 to 1, and is as long as the rails are apart, 0.06.
    for (double t = 0.08; t < 1; t += 0.12) {
        const double x = w * (0.74 + 0.16 * t), y = floor + (h - floor) * t;
        b.line({{x, y}, {x + w * 0.06, y}}, 0.9, White);
    }
    if (f.number == 2) {  // a lantern under the eaves
        b.line({{w * 0.13, floor - w * 0.24}, {w * 0.13, floor - w * 0.14}}, 0.6, White);
        b.box(w * 0.11, floor - w * 0.14, w * 0.04, w * 0.06, White, 0.6);
    }
}

void totemPole(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.polygon({{w * 0.3, h * 0.02}, {w * 0.7, h * 0.02}, {w * 0.66, h}, {w * 0.34, h}}, White);
    b.polygon({{0, h * 0.05}, {w * 0.5, h * 0.12}, {w, h * 0.05}, {w * 0.72, h * 0.17}, {w * 0.28, h * 0.17}},
              White);
    b.polygon({{w * 0.08, h * 0.27}, {w * 0.92, h * 0.27}, {w * 0.72, h * 0.33}, {w * 0.28, h * 0.33}},
              White);
    // Eyes are cut in pairs mirrored about the middle, after the crossbars, which would otherwise
    // paint over them.
    for (const double y : {0.1, 0.22, 0.38}) {
        b.cut({{w * 0.36, h * y}, {w * 0.47, h * (y + 0.012)}, {w * 0.45, h * (y + 0.03)}});
        b.cut({{w * 0.64, h * y}, {w * 0.53, h * (y + 0.012)}, {w * 0.55, h * (y + 0.03)}});
    }
    b.cut({{w * 0.38, h * 0.44}, {w * 0.62, h * 0.44}, {w * 0.5, h * 0.47}});
}

// A drowned tree.
void stump(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.polygon({{w * 0.36, h},
               {w * 0.42, h * 0.3},
               {w * 0.47, h * 0.16},
               {w * 0.52, h * 0.24},
               {w * 0.58, h * 0.12},
               {w * 0.6, h * 0.4},
               {w * 0.68, h}},
              White);
    // One limb goes to the left and two to the right, all slanting upwards, as the angles are
    // negative.
    for (const double angle : {-2.6, -0.6, -0.3})
        limbs(b, {w * 0.5, h * b.chance(0.34, 0.55)}, angle, w * b.chance(0.35, 0.5), 3.4, 2, White);
}

// Somebody who warns the others, on a pole.
void warning(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.limb({w * 0.5, h * 0.04}, 1.2, {w * 0.48, h}, 1.8, White);
    b.line({{w * 0.1, h * 0.2}, {w * 0.9, h * 0.18}}, 1.6, White);
    // Both radii come from the width, so the skull keeps its round form however long the pole is.
    b.ellipse(w * 0.5, h * 0.1, w * 0.14, w * 0.15, White);
    b.box(w * 0.42, h * 0.12, w * 0.16, w * 0.12, White, 1);
    b.cut({{w * 0.42, h * 0.095}, {w * 0.48, h * 0.09}, {w * 0.48, h * 0.11}});
    b.cut({{w * 0.58, h * 0.095}, {w * 0.52, h * 0.09}, {w * 0.52, h * 0.11}});
    for (double y = 0.22; y < 0.4; y += 0.035)
        b.line({{w * 0.32, h * (y + 0.015)}, {w * 0.5, h * y}, {w * 0.68, h * (y + 0.015)}}, 1.1, White);
    for (const double x : {0.14, 0.84})
        b.line({{w * x, h * 0.2}, {w * (x + 0.03), h * 0.32}, {w * (x - 0.02), h * 0.42}}, 1.4, White);
}

void reeds(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    for (int i = 0; i < 15; ++i) {
        // Stalks lean away from the middle, and more the further out they stand: at x = 48 in a
        // picture 60 wide by 1.8 to 14.4 pixels.
        const double x = w * b.chance(0.2, 0.8), top = h * b.chance(0.04, 0.45),
                     lean = (x - w / 2) * b.chance(0.1, 0.8);
        b.polygon({{x - 1, h + 0.5}, {x + lean * 0.5, (h + top) / 2}, {x + lean, top}, {x + 1, h + 0.5}},
                  White);
        if (i % 4 == 0) b.limb({x + lean * 0.94, top + 3}, 1.5, {x + lean * 0.86, top + 11}, 1.5, White);
    }
}

constexpr Shape Shapes[] = {
    {"decor_death_body_*", hangingBody},
    {"decor_cage_*", hangingCage},

    {"*static.png", drawSky},
    {"ground.png", farGround},
    {"overlay_collored.png", overlay},

    {"back_buildings_*", house},
    {"city:arc_end_*", archEnd},
    {"city:arc_*", arch},
    {"foot_*", foot},
    {"fountain_bottom_*", basin},
    {"fountain_upper_*", fountain},
    {"statue_*", statue},
    {"tree_??_branches*", branches},
    {"tree_??_leaves*", leaves},
    {"tree_*", tree},
    {"chandelier_*", chandelier},

    {"decor_dragon_head_*", dragonSkull},
    {"decor_ribs*", ribcage},
    {"decor_death_ogre*", ogreBones},
    {"decor_mess_*", battlefield},

    {"paralax_forest_*", undergrowth},
    {"forest:branch_0[678]*", crown},
    {"branch_*", branch},
    {"root_midle_*", stiltRoots},
    {"root_*", root},
    {"trunk_decor_*", trunkDecor},

    {"space_up_*", rockUp},
    {"space_do_*", rockDown},
    {"arc_strut_*", strut},
    {"cave:arc_up_*", columnUpper},
    {"cave:arc_do_*", columnLower},
    {"light_ball*", lightBall},
    {"light.png", lightGlow},

    {"swamp_decor_*", swampFar},
    {"leaves_*", canopy},
    {"nest_*", nest},
    {"broken_boat*", boat},
    {"house_*", stilts},
    {"totem_01*", totemPole},
    {"swamp:grass_*", reeds},
    {"strain_*", stump},
    {"skeleton_swamp*", warning},
};

}  // namespace

// Any name other than the three tested gets the last set, so the city needs no test, and an
// unknown or empty place is coloured like it.
Sky skyOf(const std::string& place) {
    if (isPlace(place, "forest"))
        return {0x8a4a12, 0xcf8a2e, 0xf3c766, 0xfff0c0, 0xfff3d4, 0x98691c, 0x79461c, 0x5d3418, 0.3, 0.31};
    if (isPlace(place, "cave"))
        return {0x05292d, 0x0f5a5f, 0x3fa3a0, 0xb5ece0, 0xdffff5, 0x12696c, 0x0e575b, 0x0b474d, 0.5, 0.22};
    if (isPlace(place, "swamp"))
        return {0x124a36, 0x3f8a5c, 0x9fcf8f, 0xeef3c4, 0xf9fae0, 0x2e734d, 0x1d5e42, 0x0e4d39, 0.76, 0.28};
    return {0x4f7a94, 0x8fb3c4, 0xcfe0e4, 0xf6efe0, 0xfffaf0, 0x557d93, 0x42647b, 0x355168, 0.67, 0.4};
}

// Draws a row of silhouettes from 20 pixels left of the picture to beyond its right edge. They
// rise above `base` by `low` to `high` pixels: with 148, 6 and 46 the tops lie between 102 and
// 142. A step is 0.5 to 0.9 of a shape's width, so neighbours overlap and the row has no gaps.
void drawRange(Brush& b, const std::string& place, double base, double low, double high, Colour colour) {
    // The shapes are drawn opaque, and endVeiled() gets the alpha for the row as a whole.
    // Otherwise each overlap would show as a denser patch.
    const double alpha = colour.a;
    colour.a = 1;
    b.beginVeiled();
    for (double x = -20; x < b.width() + 20;) {
        const double w = b.chance(14, 40), top = base - b.chance(low, high);
        // Places other than city, forest and cave, the swamp among them, end up with the rounded
        // hills of the last branch.
        if (isPlace(place, "city")) {
            if (b.choose(2))
                b.polygon({{x - 1, top + w * 0.4}, {x + w / 2, top}, {x + w + 1, top + w * 0.4}}, colour);
            b.box(x - 0.4, top + w * 0.4, w + 0.8, b.height(), colour);
        } else if (isPlace(place, "forest")) {  // firs
            const double middle = x + w / 2, half = w * 0.36;
            // Each tier is wider than the one above and sits 0.3 * w lower. It is 0.5 * w high, so
            // it overlaps the next by 0.2 * w. The widths go from 0.45 to 1.05 of `half`.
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

void drawSky(Brush& b, const Frame& f) {
    const auto slash = f.name.find('/');
    // A splash backdrop such as "City/static.png" takes its place from the folder part; without a
    // slash the atlas is the place.
    const std::string place = slash == std::string::npos ? f.atlas : f.name.substr(0, slash);
    const Sky s = skyOf(place);
    const double w = b.width(), h = b.height(), x = w * s.sunX, y = h * s.sunY, r = h * 0.09;
    // From here on the picture is painted from back to front: sky, sun, light, clouds, birds and
    // at last the ranges, which may cover all of them.
    b.gradient({{0, s.top}, {0.4, s.upper}, {0.62, s.lower}, {0.8, s.horizon}, {1, s.horizon}});
    b.glow(x, y, r * 6, Colour(s.sun, 0.9));
    const Colour light(s.sun, 0.035);
    if (isPlace(place, "cave")) {
        // The cave has no disc for a sun. Its shafts start 20 pixels above the picture and point
        // down, between 0.9 and 2.3 radians, around the vertical at 1.57.
        rays(b, x, -20, 0.9, 2.3, light);
        b.glow(x, y, r * 2.4, s.sun);
        hangingTeeth(b, Colour(s.upper, 0.6), h * 0.5);
    } else {
        b.circle(x, y, r, s.sun);
        if (isPlace(place, "forest") || isPlace(place, "swamp")) rays(b, x, y, 0.2, 3.0, light);
        clouds(b, s.horizon, 0.24, h * 0.08, h * 0.6);
        birds(b, Colour(s.far, 0.8));
    }
    // From far to near each range has a lower base, smaller peaks and more alpha, so the distant
    // one looks pale. Drawn in another order, the far range would cover the near ones.
    drawRange(b, place, h * 0.74, 6, 46, Colour(s.far, 0.3));
    drawRange(b, place, h * 0.8, 6, 36, Colour(s.far, 0.5));
    drawRange(b, place, h * 0.88, 6, 30, Colour(s.far, 0.72));
}

Draw findScenery(const std::string& atlas, const std::string& name) {
    return findShape(Shapes, atlas, name);
}

}  // namespace assets
