/*
 * Paints the city's background pieces: skyline houses, arches and column feet, fountains, statues,
 * trees and chandeliers. cityShapes hands out a table that pairs name patterns with drawing
 * functions, which take a brush and a frame and place their strokes mostly by shares of the
 * picture's width and height, y growing downwards. The frame's number usually picks the variant,
 * while chance and choose vary details within it. Pieces that belong together, such as a statue's
 * parts or a tree's branches and leaves, fit only because their shares agree, so moving one means
 * moving its partners too.
 */
#include <algorithm>
#include <cmath>

#include "Tools/AssetBuilder/Scenery/Scenery.h"
#include "Tools/AssetBuilder/Scenery/Strokes.h"

namespace assets {

namespace {

// Walks a grid of 8 by 13 and fills a place only when choose gives 0, so a larger oneOf means
// fewer windows. The loops stop 3 short of the right and 8 short of the bottom, which keeps a
// window of 2.6 by 5 within both limits.
void windows(Brush& b, double left, double right, double top, double bottom, int oneOf) {
    for (double y = top; y < bottom - 8; y += 13)
        for (double x = left; x < right - 3; x += 8)
            if (b.choose(oneOf) == 0) window(b, x, y, 2.6, 5);
}

// Teeth of 3 with gaps of 2. They reach 0.5 below y, into the wall, so that no seam shows between
// them. The last tooth can pass the right limit by just under 1.
void battlements(Brush& b, double left, double right, double y) {
    for (double x = left; x < right - 2; x += 5) b.box(x, y - 3.5, 3, 4, White);
}

// x is the middle and top the upper edge of the wall; the roof rises above that, so the caller has
// to leave room. A spire takes 1.9 widths and 5 more for its tip.
void tower(Brush& b, double x, double width, double top, int roof) {
    const double h = b.height(), left = x - width / 2, right = x + width / 2;
    // As tall as the whole picture, so it reaches the lower edge from any top that is not above
    // the picture.
    b.box(left, top, width, h, White);
    b.box(left - 1.2, top, width + 2.4, 2.5, White);
    switch (roof) {
        case 0:  // spire
            b.polygon({{left - 2, top + 0.5}, {x, top - width * 1.9}, {right + 2, top + 0.5}}, White);
            // Starts inside the spire, a tenth of the width below its point, so that the tip is
            // joined to it.
            b.line({{x, top - width * 1.8}, {x, top - width * 1.9 - 5}}, 0.7, White);
            break;
        case 1:  // dome
            // A full ellipse: its lower half vanishes in the white wall, and only the upper half
            // shows as a dome.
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

// wall is the height at which the roof begins, and roof is how far the ridge rises above it. The
// eaves stand out by 2.5 on both sides.
void gabled(Brush& b, double left, double right, double wall, double roof) {
    b.box(left, wall, right - left, b.height(), White);
    b.polygon({{left - 2.5, wall + 1}, {(left + right) / 2, wall - roof}, {right + 2.5, wall + 1}}, White);
    // Puts the chimney on the right slope. At 0.75 of the width the slope is down to about half
    // the roof's height, so a chimney that reaches 0.9 of it shows for the upper 0.4; its foot
    // stays hidden in the roof.
    const double chimney = left + (right - left) * b.chance(0.62, 0.75);
    b.box(chimney, wall - roof * 0.9, 3.5, roof * 0.8, White);
}

// What stands on the far skyline. The foot spans the picture, so that neighbours join.
void house(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    // Drawn once and shared by the whole building, so that its parts rise and sink together.
    // Numbers six apart get the same kind of building, though its wall may differ in height.
    const double wall = h * b.chance(0.42, 0.62);
    switch (f.number % 6) {
        case 0:  // a church
            gabled(b, w * 0.3, w * 0.96, wall, h * 0.16);
            // The tower covers 0.11 to 0.37 of the width and the nave starts at 0.3, so the two
            // overlap and leave no gap.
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
            // The side turrets cover 0.09 to 0.19 and 0.81 to 0.91 of the width, just within the
            // hall's walls at 0.08 and 0.92.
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
    // Comes after the switch, since the windows must lie on top of the walls. Starting 14 below
    // wall keeps them clear of the main roof line.
    windows(b, w * 0.16, w * 0.9, wall + 14, h, 5);
    b.box(0, h - 4, w, 4, White);
}

// Half an arch: the column is on the left, the crown's middle on the right edge.
void arch(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height(), crown = h * 0.2;
    // An exponent below 1 moves the points between the two ends towards the column and leaves the
    // ends where they are. For i = 4 the edge lies at 0.59 of the width instead of 0.66, so every
    // third number has a broader opening.
    const double pointed = f.number % 3 == 0 ? 0.8 : 1;
    // The outline runs along the top, down the right edge to the crown, along the opening to the
    // column and back by its foot. It starts half a unit above the picture so that the top row is
    // filled completely.
    std::vector<Point> curve = {{0, -0.5}, {w, -0.5}, {w, crown}};
    // Begins at 1 because the crown's own point is already in the list. At i = 16 the sine is 1
    // and the cosine 0, which gives 0.12 of the width and 0.9 of the height, the column's inner
    // side.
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
    // Half a keystone, cut off by the right edge where the crown has its middle. It hangs below
    // the crown by half the crown's height.
    b.polygon({{w * 0.88, crown * 0.3}, {w, crown * 0.3}, {w, crown * 1.5}, {w * 0.93, crown * 1.5}}, White);
    if (f.number % 2) b.line({{w * 0.1, crown * 0.5}, {w, crown * 0.5}}, 0.8, Shade);
    // None, one or two by the number. Frames with the broader opening have none, as both depend on
    // the remainder by 3.
    for (int i = f.number % 3; i > 0; --i) {  // creepers
        const double x = w * b.chance(0.45, 0.95), top = crown + 1;
        b.line({{x, top - 2}, {x + b.chance(-1, 1), top + b.chance(3, 9)}}, 0.7, White);
    }
}

// What is left of an arch beside the last column.
void archEnd(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    // The lower points repeat the arch's column, 0.12 of the width at 0.9 of the height with a
    // foot of 0.2, so that the stump matches its neighbours. Chance touches only three values, all
    // in the broken upper part.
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
    // Odd numbers get a flared foot on two steps, even ones a plain block with a slope. The parts
    // overlap a little in height, for instance 0.5 against 0.55, so that no line opens between
    // them.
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
    // From 4 on the same two forms return, overgrown with ferns that root at the lower edge.
    if (f.number > 3)
        for (int i = 0; i < 5; ++i)
            fern(b, w * b.chance(0.4, 0.9), h, h * b.chance(0.2, 0.4), b.chance(-3, 3), White);
}

void basin(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    b.limb({w / 2, 1}, w * 0.05, {w / 2, h * 0.6}, w * 0.08, White);  // carries the upper part
    b.box(0, h * 0.28, w, h * 0.12, White, 2);
    // Number 1 is a bowl on a short foot, the others a straight wall with shaded panels. Rim and
    // steps are common to both, so the bowl's foot has to reach 0.84 of the height, where the
    // steps begin.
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

// Four arcs, two to each side. The height follows a parabola: a jet leaves 0.51 of height above y,
// peaks at t = 0.35 with the full height and ends 0.69 of it below y.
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

// Stem and bowl are the same for all numbers; the figure must reach down to about half the height,
// where it meets the bowl.
void fountain(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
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
            // The eye sockets are cut last, since there must be paint before anything can be taken
            // out of it.
            b.cut({{w * 0.41, h * 0.32}, {w * 0.47, h * 0.3}, {w * 0.47, h * 0.37}});
            b.cut({{w * 0.59, h * 0.32}, {w * 0.53, h * 0.3}, {w * 0.53, h * 0.37}});
    }
    // Painted over the figure in half-transparent white. The outer jets end at 0.08 and 0.92 of
    // the width, beyond the bowl's rim at 0.14 and 0.86.
    jets(b, w / 2, h * 0.5, w * 0.42, h * 0.16);
}

// The pieces of a statue lie on one canvas, centre on centre: a knight and a mourner, each piece in three
// shapes that go together.
void statue(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    // The second character after "statue_" tells the figures apart: '2' is the mourner, anything
    // else the knight. The digit has to keep this place in the name.
    const bool isMourner = f.name[8] == '2';
    const int shape = f.number;
    // The part is found by a piece of the name, and the first branch that fits wins. A name with
    // none of these words gets the bar at the end.
    const auto has = [&](const char* part) { return f.name.find(part) != std::string::npos; };
    if (has("stand")) {
        b.box(w * 0.22, h * 0.8, w * 0.56, h * 0.16, White);
        b.box(w * 0.15, h * 0.765, w * 0.7, h * 0.035, White, 1);
        // Both widths are centred: 0.08 with 0.84, and 0.14 with 0.72.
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
        // Shapes 2 and 3 only. It hangs to about 0.7 of the height and so falls over the legs'
        // part of the canvas.
        if (shape != 1)  // a cloak
            b.polygon({{w * 0.36, h * 0.24},
                       {w * 0.62, h * 0.24},
                       {w * (shape == 2 ? 0.78 : 0.7), h * 0.74},
                       {w * 0.3, h * 0.7}},
                      White);
    } else if (has("head")) {
        b.ellipse(w * 0.5, h * 0.165, w * 0.085, h * 0.05, White);
        // The neck goes down to 0.24 of the height, past the torso's upper edge at 0.215, so that
        // head and body join.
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
            // The stance widens with the shape: the feet stand at 0.40 and 0.60 of the width for
            // shape 1, and at 0.34 and 0.66 for shape 3. They end at 0.76 of the height, right
            // above the pedestal's top at 0.765.
            const double step = w * 0.03 * shape;
            b.limb({w * 0.45, h * 0.48}, w * 0.065, {w * 0.43 - step, h * 0.76}, w * 0.045, White);
            b.limb({w * 0.55, h * 0.48}, w * 0.065, {w * 0.57 + step, h * 0.76}, w * 0.045, White);
        }
    } else if (has("l_hand")) {
        // Shape 3 lifts the hand, and the shield goes with it because its points are measured from
        // y.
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
        // Shape 1 lowers the hand, the others raise it. What it holds is placed around x and
        // mostly measured from y.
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
            // Measured from the canvas and not from the hand, so that the shaft ends at the feet,
            // 0.76 of the height, with its point at the very top.
            b.box(x - 0.8, h * 0.03, 1.6, h * 0.73, White);
            b.polygon({{x - 3, h * 0.06}, {x, 0}, {x + 3, h * 0.06}}, White);
        } else {  // a sword
            // The blade points down from the lowered hand and up from the raised one: its tip is
            // at 0.67 of the height for shape 1 and at 0.03 for shape 3.
            b.polygon({{x - 1.6, y}, {x + 1.6, y}, {x + 0.6, y + (shape == 1 ? 1 : -1) * h * 0.27}}, White);
            b.box(x - 5, y - 1, 10, 2, White);
        }
    } else {  // what the pieces are fixed to
        b.box(w * 0.2, h * 0.96, w * 0.6, h * 0.04, White);
    }
}

// The angles are in radians, and negative ones point up because y grows downwards; -1.57 is
// straight up. The boughs fan out from near the upper end of the trunk.
void branches(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.limb({w * 0.5, h}, w * 0.055, {w * 0.49, h * 0.6}, w * 0.04, White);
    for (const double angle : {-2.5, -2.0, -1.57, -1.1, -0.65})
        limbs(b, {w * 0.49, h * b.chance(0.56, 0.7)}, angle, h * b.chance(0.3, 0.42), 4, 2, White);
}

// One clump of leaves, set on an ellipse around the crown's middle by steps of 0.8 radians. Number
// 1 lies at about 0.69 of the width and 0.45 of the height, number 6 near the top at 0.18.
void leaves(Brush& b, const Frame& f) {
    const double angle = f.number * 0.8, w = b.width(), h = b.height();
    foliage(b, w * (0.5 + 0.27 * std::cos(angle)), h * (0.34 + 0.16 * std::sin(angle)), w * 0.15, h * 0.09,
            26, w * 0.045);
}

// Puts a whole tree together from the same functions that draw the single pieces. The branches
// come first so that the leaves cover them; each pass hands leaves a frame with its own number,
// which alone decides the clump's place.
void tree(Brush& b, const Frame& f) {
    branches(b, f);
    for (int i = 1; i < 7; ++i) leaves(b, {f.atlas, f.name, i});
}

// Built around the rod in the middle. The candles reach down to 0.6 of the height and so stand in
// the hoop, which begins at 0.56 at its ends; their places mirror each other, 0.08 with 0.92 and
// 0.29 with 0.71.
void chandelier(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.box(w * 0.48, 0, w * 0.04, h * 0.6, White);
    b.ring(w / 2, h * 0.14, 3, 1, White);
    b.line({{w * 0.08, h * 0.55}, {w * 0.5, h * 0.2}, {w * 0.92, h * 0.55}}, 0.7, White);
    b.blob({{w * 0.05, h * 0.56}, {w * 0.5, h * 0.7}, {w * 0.95, h * 0.56}, {w * 0.5, h * 0.84}}, White);
    b.limb({w * 0.5, h * 0.74}, 3, {w * 0.5, h * 0.97}, 0.6, White);
    for (const double x : {0.08, 0.29, 0.71, 0.92}) {
        b.box(w * x - 1.2, h * 0.42, 2.4, h * 0.18, White);
        b.glow(w * x, h * 0.38, 5, Colour(0xffffff, 0.8));
    }
}

// Narrow patterns stand before the wide ones that cover the same names: the arch's end before the
// arch, branches and leaves before the whole tree. Keep this order for a search that takes the
// first match.
constexpr Shape Shapes[] = {
    {"back_buildings_*", house},  {"city:arc_end_*", archEnd},
    {"city:arc_*", arch},         {"foot_*", foot},
    {"fountain_bottom_*", basin}, {"fountain_upper_*", fountain},
    {"statue_*", statue},         {"tree_??_branches*", branches},
    {"tree_??_leaves*", leaves},  {"tree_*", tree},
    {"chandelier_*", chandelier},
};

}  // namespace

// The span points into the constant table, which lives as long as the program, so callers may keep
// it.
std::span<const Shape> cityShapes() {
    return Shapes;
}

}  // namespace assets
