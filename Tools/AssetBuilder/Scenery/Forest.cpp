// The forest: old trees against a low sun.
//
// The game builds a tree from a straight core, with a root and a branch on each side. So the root is a whole
// flank, from the ground to the crown, and it is what makes the trunk wave and taper.

#include "Tools/AssetBuilder/List.h"
#include "Tools/AssetBuilder/Scenery/Growth.h"
#include "Tools/AssetBuilder/Scenery/Scenery.h"
#include "Tools/AssetBuilder/Scenery/Soil.h"

namespace assets {

using namespace growth;

namespace {

// The sky runs through the first four from top to bottom, and the mist and light of the strips are
// mixed from the same values. A change to one of them therefore shifts the sky, the ridges and
// both strips together.
constexpr Colour Dusk = 0x8a4a12, Amber = 0xcf8a2e, Gold = 0xf3c766, Horizon = 0xfff0c0, Sun = 0xfff9e4;
constexpr Colour Far = 0x98691c, Middle = 0x79461c, Near = 0x5d3418;  // The game's tints.
constexpr Colour Black = 0x000000;

// ---------------------------------------------------------------- backdrop

void fir(Brush& b, Point foot, double height, Colour colour) {
    // Boughs are spaced by height, so a tall fir has about as many as a short one: at 74 points
    // the stride is about 4.4. The floor of 1.3 takes over below some 22 points and keeps tiny
    // firs from being drawn with needlessly fine steps.
    const double spread = b.chance(0.17, 0.25), stride = std::max(1.3, height / 17);
    // From here on the foot is the origin and y grows downwards, so the tip lies at -height. The
    // trunk's base reaches 4 below the foot, which leaves no gap on uneven ground or when the tree
    // leans.
    placed(b, foot, b.chance(-0.04, 0.04), 1, [&] {
        b.polygon({{-height * 0.03, 4}, {0, -height}, {height * 0.03, 4}}, colour);
        for (const double side : {-1.0, 1.0})
            for (double down = stride; down < height * 0.95; down += stride * b.chance(0.6, 1.3)) {
                // `down` is measured from the tip, so the reach grows towards the ground. In a fir
                // of 74 points with a spread of 0.2, halfway down means y = -37 and a reach of 0.5
                // + 37 * 0.2 = 7.9, before chance varies it.
                const double y = down - height, out = side * (0.5 + down * spread * b.chance(0.65, 1.2));
                weathered(b,
                          {{0, y - stride},
                           {out * 0.55, y + stride * 0.4},
                           {out, y + stride * 0.7},
                           {out * 0.6, y + stride * 1.3},
                           {0, y + stride * 1.1}},
                          stride * 0.16, colour);
            }
    });
}

// One outline makes the whole ruin. It goes 8 points below its foot, so that it stays rooted in a
// ridge whose line is not quite level.
void watchtower(Brush& b, Point foot, Colour colour) {
    placed(b, foot, 0, 1, [&] {
        weathered(b,
                  {{-16, 8},
                   {-14, -9},
                   {-8, -11},
                   {-6, -8},
                   {-5, -28},
                   {-7, -30},
                   {-7, -35},
                   {-4, -35},
                   {-4, -32},
                   {-1, -33},
                   {0, -38},
                   {3, -31},
                   {5, -27},
                   {6, -14},
                   {12, -15},
                   {13, -21},
                   {15, -27},
                   {17, -20},
                   {19, 8}},
                  0.4, colour);
        // The window lies 21 to 24 points above the foot, well clear of the hill, so the cut opens
        // on what is behind the ridge and not on the ridge itself.
        carved(b, [&] { b.limb({0, -24}, 0.9, {0, -21}, 1, Black); });
    });
}

// A wooded ridge that sinks into the mist of its valley.
void ridge(
    Brush& b, const Path& line, double firs, Colour colour, Colour mist, double top, double bottom,
    const Drawing& more = [] {}) {
    // The order inside the wash counts: firs first, then the hill over their feet, then whatever
    // `more` adds on top. All of it sinks into the same mist, which is clear at `top` and has its
    // full strength at `bottom`.
    washed(b, {{top, faded(mist, 0)}, {bottom, mist}}, [&] {
        Path hill = curve(line);
        // The gap between firs is 0.06 to 0.34 of their height, about 4 to 25 points for firs of
        // 74, whatever the picture's width. The test for `firs > 0` also guards the loop: with a
        // height of 0 the step would be 0 and `t` would never reach 1.
        for (double t = 0; t < 1 && firs > 0; t += b.chance(0.06, 0.34) * firs / b.width())
            fir(b, step(along(hill, t), Down, firs * 0.12),
                firs * b.chance(0.45, 1) * (0.85 + 0.3 * std::sin(t * 23 + firs)), colour);
        // Closing the outline turns the line into an area, so the firs must have been placed along
        // it before this. The corners lie outside the picture, where the roughened sides and
        // bottom do not show.
        hill.insert(hill.end(), {{b.width() + 10, b.height() + 5}, {-10, b.height() + 5}});
        weathered(b, hill, 0.8, colour);
        more();
    });
}

// Painted from back to front: sky, glow, clouds, sun, birds, peaks, then four ridges. The firs on
// the ridges grow from 13 to 74 points and the mist starts lower each time, and that gives the
// depth. A new layer has to go in at its own distance.
void backdrop(Brush& b, const Frame&) {
    const Point sun = {188, 128};
    wash(b, {{0, Dusk}, {95, Amber}, {175, Gold}, {235, Horizon}});
    haze(b, sun, 330, 210, faded(Gold, 0.75));
    haze(b, sun, 150, 130, faded(Horizon, 0.8));
    for (int i = 0; i < 16; ++i) {  // Clouds, lit from below.
        const Point at = {b.chance(0, b.width()), b.chance(30, 160)};
        // A cloud is seven flat puffs strewn about one point. Each gets a paler, thinner one 3
        // points lower, drawn over it, which is the lit underside.
        for (int j = 0; j < 7; ++j) {
            const Point own = {at.first + b.chance(-45, 45), at.second + b.chance(-5, 5)};
            haze(b, own, b.chance(25, 60), b.chance(3, 6), faded(Amber, 0.2));
            haze(b, step(own, Down, 3), b.chance(20, 55), b.chance(1.2, 3), faded(Horizon, 0.3));
        }
    }
    // The disc comes after the clouds, so none of them veils it, but before the peaks and ridges,
    // which may cover it.
    haze(b, sun, 62, 62, Sun);
    b.circle(sun.first, sun.second, 25, Sun);
    flock(b, {300, 112}, 11, 3, faded(Far, 0.8));

    const Colour peaks = mix(Gold, Amber, 0.7), hills = mix(Gold, Amber, 0.9);
    washed(b, {{125, faded(Horizon, 0.1)}, {215, Horizon}}, [&] {
        weathered(b,
                  {{-5, 168},
                   {32, 140},
                   {58, 158},
                   {84, 149},
                   {140, 186},
                   {215, 192},
                   {262, 170},
                   {290, 176},
                   {338, 132},
                   {352, 141},
                   {372, 116},
                   {404, 150},
                   {426, 143},
                   {470, 172},
                   {520, 138},
                   {575, 165},
                   {575, 360},
                   {-5, 360}},
                  2.2, peaks);
    });
    // The tower's foot is 3 points above the ridge's own point {440, 180}, and its outline goes 8
    // below that foot, so the two overlap. Move the tower whenever this line moves.
    ridge(b, {{-10, 196}, {90, 205}, {200, 214}, {320, 204}, {440, 180}, {510, 192}, {580, 204}}, 13, hills,
          Horizon, 165, 245, [&] {
              watchtower(b, {440, 177}, hills);
          });
    ridge(b, {{-10, 214}, {80, 226}, {190, 240}, {300, 232}, {420, 236}, {580, 218}}, 30, Amber,
          mix(Horizon, Gold, 0.3), 180, 262);
    // Angles grow clockwise from the right, with y downwards, so 0.25 to 2.9 fans the rays over
    // the lower half, from nearly right to nearly left. The two ridges that follow are drawn over
    // them and stay dark.
    for (double angle = 0.25; angle < 2.9; angle += b.chance(0.12, 0.3))
        shaft(b, sun, angle, b.chance(200, 330), b.chance(18, 50), faded(Sun, 0.3));
    ridge(b, {{-10, 262}, {120, 274}, {260, 280}, {400, 270}, {580, 264}}, 56, mix(Amber, Far, 0.45), Gold,
          205, 305);
    ridge(b, {{-10, 322}, {140, 336}, {300, 342}, {440, 334}, {580, 320}}, 74, Middle, faded(Amber, 0.7), 270,
          390);
}

// ---------------------------------------------------------------- the endless strips

constexpr double StripOverlap = 2;

// What leaves the strip on one side comes back on the other.
void endless(Brush& b, const std::function<void(Brush&, double period)>& draw) {
    // `draw` works on a wider picture whose margins catch what hangs over either end. That picture
    // is then laid down three times, one period apart. Something that sticks out 10 points past
    // the period thus also shows in the first 10 points of the strip. What reaches beyond the
    // margin is cut off, so wide shapes need a wide margin.
    constexpr int Margin = 384;  // Pixels.
    Picture wide(int(std::lround(b.width() * PixelsPerPoint)) + 2 * Margin,
                 int(std::lround(b.height() * PixelsPerPoint)));
    Brush inner(wide, std::to_string(b.choose(1000000)), {Margin, 0, Margin, 0});
    // The period is 2 points shorter than the strip, so the last 2 points repeat the first 2.
    // `blendEnds` is later given the same overlap, and the two must stay equal. Callers place
    // things by `period`, not by the strip's width.
    const double period = b.width() - StripOverlap;
    draw(inner, period);
    // The wide picture is measured in pixels and `b` in points, hence the scale of 1 /
    // PixelsPerPoint. Inside it the offset counts in pixels too, and -Margin brings the drawing's
    // x = 0 to the origin of the copy.
    for (const double x : {-period, 0.0, period})
        placed(b, {x, 0}, 0, 1 / PixelsPerPoint, [&] {
            cairo_set_source_surface(b.cairo(), cairo_get_target(inner.cairo()), -Margin, 0);
            cairo_paint(b.cairo());
        });
}

// Bracken, shrubs and grass on a bank that is solid from `ground` down.
void thicket(Brush& b, double ground, double height, Colour colour) {
    // A plain box has no ends that could show a seam, so it goes straight onto `b`. Only the
    // plants need `endless`.
    b.box(0, ground, b.width(), b.height(), colour);
    endless(b, [&](Brush& s, double period) {
        // Low humps and tufts every 5 to 11 points break up the straight top of the box before the
        // larger plants are set on it.
        for (double x = 0; x < period; x += s.chance(5, 11)) {
            s.ellipse(x, ground + 2, s.chance(8, 16), s.chance(2, 7), colour);
            tuft(s, {x, ground}, height * s.chance(0.3, 0.6), 6, colour);
        }
        for (double x = 0; x < period; x += s.chance(16, 46)) {
            const double own = height * s.chance(0.6, 1.1);
            // Of seven equal chances, four give bracken, two a shrub and one a pair of toadstools.
            // With a height of 22 a plant gets 13 to 24 points.
            if (const int kind = s.choose(7); kind < 4) {
                bracken(s, {x, ground}, own, colour);
            } else if (kind < 6) {
                leafage(s, {x, ground - own * 0.25}, own * 0.6, own * 0.42, 3, colour);
            } else {
                toadstool(s, {x, ground}, own * 0.85, 0.1, colour);
                toadstool(s, {x - 7, ground}, own * 0.6, -0.3, colour);
            }
        }
    });
}

// A fallen tree, with its root plate to the left.
void windfall(Brush& b, Point foot, double length, Colour colour) {
    placed(b, foot, 0, b.choose(2) ? 1 : -1, [&] {
        const Path trunk = curve({{0, -9}, {length * 0.5, -7}, {length, 2}});
        taper(b, trunk, 9, 5, colour, 0.08);
        // The roots fan out from the thick end, from just past straight down (1.9) through left
        // (pi) to just past straight up (4.9). That makes a plate standing on edge.
        for (double angle = 1.9; angle < 4.9; angle += b.chance(0.3, 0.6))
            bough(b, wander(b, {2, -9}, angle, b.chance(11, 18), 0.5), 4.5, {1, 0.5, angle, 0.3}, colour);
        for (const double t : {0.35, 0.62})
            taper(b, wander(b, along(trunk, t), -1.1, b.chance(9, 16), 0.3), 3, 1, colour);
        toadstool(b, along(trunk, 0.2), 10, 0.1, colour);
    });
}

// The edge of the game's plain strip, which is seen in every pit: a sharp outline makes a bank of it.
void bank(Brush& b, double ground) {
    // Fallen trees and rocks are drawn first and the thicket last, so its undergrowth hides where
    // they meet the ground. All share one colour, so only the outline tells them apart.
    endless(b, [&](Brush& s, double period) {
        for (double x = 90; x < period; x += s.chance(240, 340))
            windfall(s, {x, ground}, s.chance(50, 70), Near);
        for (double x = 20; x < period; x += s.chance(90, 190)) {
            // A rock is 2.7 times its size wide and 1.15 times high: size 10 gives 27 by 11.5
            // points.
            const double size = s.chance(8, 14);
            weathered(s,
                      {{x - size * 1.4, ground},
                       {x - size * 0.6, ground - size},
                       {x + size * 0.4, ground - size * 1.15},
                       {x + size * 1.3, ground}},
                      0.9, Near);
        }
    });
    thicket(b, ground, 21, Near);
}

// Before the far trunks, from 70 points up: the mist in which they stand, and young firs.
void farStrip(Brush& b, const Frame&) {
    // Converts a height above the screen's foot into the strip's own y. The strip's lower edge is
    // 70 up, so y(70) is its full height and y(100) lies 30 points above that edge. A larger
    // argument means a smaller y.
    const auto y = [&](double above) { return b.height() - (above - 70); };
    const Colour mist = mix(Gold, Horizon, 0.35);
    wash(b, {{0, faded(mist, 0)}, {y(140), faded(mist, 0.2)}, {y(100), faded(mist, 0.6)}});
    washed(b, {{y(125), faded(mist, 0.1)}, {y(88), faded(mist, 0.6)}}, [&] {
        endless(b, [&](Brush& s, double period) {
            // Two times in three the next fir follows closely, after 10 to 22 points; otherwise a
            // gap of 50 to 110 leaves a clearing.
            for (double x = 0; x < period; x += s.choose(3) ? s.chance(10, 22) : s.chance(50, 110))
                fir(s, {x, y(92)}, s.chance(26, 62), mix(Far, Amber, 0.35));
        });
        thicket(b, y(92), 22, mix(Far, Amber, 0.35));
    });
    // This must come last, since it works on the ends of the finished strip. Anything drawn
    // afterwards would miss the blending.
    blendEnds(b, StripOverlap);
}

// The roof of leaves: its underside hangs about `low` points from the strip's top.
void canopy(Brush& b, double low, double size, Colour colour) {
    // The roof is solid down to 26 points above `low`. The first leaves below are centred 1 point
    // above that edge and hide its straight line.
    b.box(0, 0, b.width(), low - 26, colour);
    endless(b, [&](Brush& s, double period) {
        for (double x = 0; x < period; x += s.chance(16, 30)) {
            // 6 * pi makes three whole waves in a period, so the underside meets itself at the
            // seam; a broken number of waves would leave a step there. Adding `low` shifts the
            // wave, so two roofs at different heights do not sag in the same places.
            const double sag = 13 * std::sin(x / period * 6 * M_PI + low) + s.chance(-7, 7);
            leafage(s, {x, low - 27}, 26, 12, size, colour);
            leafage(s, {x, low - 15 + sag}, s.chance(16, 30), s.chance(9, 15), size, colour);
            if (s.choose(3) == 0)
                ivy(s, wander(s, {x, low - 20}, Down, s.chance(40, 95), 0.12, Down, 1), size * 0.8, colour);
        }
        // Lianas hang from 2 points inside the solid roof, which hides both ends. The first starts
        // at x = 0, and stopping 60 short of the period keeps the last from starting right beside
        // its copy.
        for (double x = 0; x < period - 60; x += s.chance(110, 220)) {
            const Path liana = slack({x, low - 28}, {x + s.chance(70, 130), low - 28}, s.chance(40, 70));
            taper(s, liana, 1.5, 1, colour, 0.2);
            ivy(s, liana, size * 0.8, colour);
        }
    });
}

// Leaves in the roof that catch the light. A high screen shows much of it.
void dapple(Brush& b, double top, double bottom) {
    endless(b, [&](Brush& s, double period) {
        for (double x = 0; x < period; x += s.chance(6, 16)) {
            const Point at = {x, s.chance(top, bottom)};
            // Light and dark go in pairs: the darker leaves are drawn second, 6 points further
            // down and to the right, so a lit rim is left at the upper left.
            leafage(s, at, s.chance(10, 22), s.chance(4, 7), 4.2, mix(Middle, Far, s.chance(0, 0.35)));
            leafage(s, step(at, 0.9, 6), s.chance(12, 24), s.chance(4, 7), 4.2, mix(Middle, Near, 0.55));
        }
    });
}

// A tree that leans and forks, as none of those that the game builds can.
void crookedTree(Brush& b, Point foot, double height, double lean, Colour colour) {
    // Turns shares into a point: `out` is a share of the lean and `up` a share of the height, each
    // shifted by up to 4 points. With a lean of 62 and a height of 235, at(0.55, 0.38) lies about
    // 34 sideways and 89 up.
    const auto at = [&](double out, double up) {
        return Point{foot.first + lean * out + b.chance(-4, 4), foot.second - height * up};
    };
    const Path trunk = curve({foot, at(0.12, 0.18), at(0.55, 0.38), at(0.6, 0.58), at(0.95, 0.78), at(1, 1)});
    const double width = b.chance(17, 22), side = lean < 0 ? -1 : 1;
    taper(b, trunk, width, 6, colour, 0.06);
    // Two short roots run from beside the foot up into the trunk at a fifth of its length, so it
    // widens at the ground instead of standing there like a post.
    for (const double way : {-1.0, 1.0})
        taper(b, curve({step(foot, 0, way * width), step(along(trunk, 0.08), 0, way * 7), along(trunk, 0.2)}),
              9, 5, colour, 0.1);
    // Each row is a place on the trunk, a turn from upright and a share of the tree's height. The
    // turn is multiplied by the side of the lean: the first and third limbs reach against the lean
    // and the second with it, which balances the crown.
    for (const auto& [t, turn, length] :
         {std::tuple{0.36, -0.8, 0.55}, {0.56, 1.0, 0.36}, {0.74, -0.7, 0.3}}) {
        const Path limb = wander(b, along(trunk, t), Up + side * turn, height * length, 0.35, Up, 0.7);
        // Higher limbs are thinner, as the trunk is there: for a trunk of 20 the limb at 0.36
        // starts at 12 and the one at 0.74 at 6.6. Tips below 0.62 of the height stay bare, which
        // keeps the view between the trunks open.
        for (const Point& tip : bough(b, limb, width * (0.85 - t * 0.7), {2, 0.45, Up, 0.2}, colour))
            if (tip.second < foot.second - height * 0.62)
                leafage(b, tip, b.chance(7, 14), b.chance(4, 7), 3.4, colour);
    }
}

// A fir so near that one sees each bough sag and its twigs hang.
void tallFir(Brush& b, Point foot, double height, Colour colour) {
    placed(b, foot, b.chance(-0.03, 0.03), 1, [&] {
        b.polygon({{-height * 0.025, 4}, {0, -height}, {height * 0.025, 4}}, colour);
        for (const double side : {-1.0, 1.0})
            for (double down = 4; down < height * 0.85; down += (3 + down * 0.07) * b.chance(0.7, 1.3)) {
                const double y = down - height, out = (1.5 + down * 0.29) * b.chance(0.7, 1.15);
                const Path limb =
                    curve({{0, y}, {side * out * 0.5, y + out * 0.36}, {side * out, y + out * 0.4}});
                taper(b, limb, 1.5 + out * 0.16, 0.3, colour);
                // Dividing by the reach keeps twigs about 1.3 points apart on any bough; one of 42
                // points gets some thirty. They shorten towards its end and swing further outwards
                // from straight down.
                for (double t = 0; t < 0.97; t += 1.3 / out)
                    leaf(b, along(limb, t), Down - side * (0.2 + t * 0.6),
                         (2.5 + out * 0.24 * (1 - t * 0.8)) * b.chance(0.6, 1.2), colour);
            }
    });
}

// Stands of firs and crooked trees by turns, which break the row of upright trunks behind them.
void grove(Brush& b, double ground) {
    const Colour mist = mix(Gold, Horizon, 0.15), wood = mix(Far, Middle, 0.3);
    washed(b,
           {{ground - 170, faded(mist, 0.08)}, {ground - 70, faded(mist, 0.3)}, {ground, faded(mist, 0.72)}},
           [&] {
               endless(b, [&](Brush& s, double period) {
                   // Three stands of four firs, with the tallest second in each. The first may
                   // begin left of 0, which is allowed here because `endless` brings it back at
                   // the other end.
                   for (const double stand : {0.04, 0.36, 0.7})
                       for (const auto& [x, height] : {Point{-44, 75}, {0, 165}, {46, 120}, {84, 70}})
                           tallFir(s, {period * stand + x + s.chance(-9, 9), ground},
                                   height * s.chance(0.85, 1.15), mix(Far, Amber, 0.15));
               });
           });
    // The crooked trees come after the firs and in thinner mist, 0.45 against 0.72 at the ground,
    // so they seem nearer. Their shares 0.17, 0.58 and 0.85 fall between those of the stands.
    washed(b, {{ground - 210, faded(mist, 0)}, {ground - 90, faded(mist, 0.14)}, {ground, faded(mist, 0.45)}},
           [&] {
               endless(b, [&](Brush& s, double period) {
                   for (const auto& [share, lean] : {Point{0.17, 62}, {0.58, -70}, {0.85, 44}})
                       crookedTree(s, {period * share, ground}, 235, lean, wood);
               });
           });
}

// Before all but the near trunks, from 55 points up to the top of the screen: leaves, light and undergrowth.
void nearStrip(Brush& b, const Frame&) {
    // As in `farStrip`, but this strip's lower edge is 55 up, so the same height gives a different
    // y in each. Heights are not to be copied as y values.
    const auto y = [&](double above) { return b.height() - (above - 55); };
    wash(b, {{y(300), faded(Amber, 0.3)},
             {y(235), faded(0xf5b548, 0.5)},
             {y(160), faded(0xffcf68, 0.58)},
             {y(95), faded(0xffdc84, 0.66)}});
    // Back to front again: pale roof, grove, light, dark roof, undergrowth, bank. The grounds step
    // down from 76 over 65 to 57 towards the viewer, apart from the first thicket at 80, whose
    // plants stand before the grove's feet.
    canopy(b, y(276), 3.6, mix(Far, Amber, 0.2));
    grove(b, y(76));
    endless(b, [&](Brush& s, double period) {
        // The rays start 325 up. The dark roof, drawn next, is solid from 322 upwards, so it hides
        // where they begin. Their angles differ by 0.03 at most either way, so they look parallel,
        // as from a distant sun.
        for (double x = 0; x < period - 60; x += s.chance(110, 190))
            for (int i = 0; i < 3; ++i)
                shaft(s, {x - 50 + s.chance(0, 44), y(325)}, 1.12 + s.chance(-0.03, 0.03), s.chance(230, 300),
                      s.chance(9, 40), faded(Horizon, 0.34));
        for (double x = 0; x < period; x += s.chance(40, 90))
            haze(s, {x, y(s.chance(92, 125))}, s.chance(60, 120), s.chance(7, 15), faded(Horizon, 0.2));
    });
    canopy(b, y(296), 4.6, mix(Middle, Near, 0.55));
    dapple(b, y(372), y(304));
    washed(b,
           {{y(108), mix(Far, Amber, 0.45)}, {y(86), mix(Far, Amber, 0.7)}, {y(66), mix(Amber, Gold, 0.6)}},
           [&] { thicket(b, y(80), 30, Far); });
    washed(b, {{y(88), mix(Far, Middle, 0.3)}, {y(58), mix(Far, Amber, 0.6)}},
           [&] { thicket(b, y(65), 22, Far); });
    // y(57) is 2 points above the strip's lower edge, so hardly more than the bank's outline and
    // its plants are in the picture.
    bank(b, y(57));
    blendEnds(b, StripOverlap);
}

// ---------------------------------------------------------------- trees

constexpr Reach Flank = {0, 228, 0, 40};

// The core of every trunk, and squashed the water on the floor of a pit.
void core(Brush& b, const Frame&) {
    bark(b, 0.3);
}

// The flank's foot swells and goes on down into the floor of a pit, where only its shadow sets it off.
void buttress(Brush& b, const Path& edge) {
    // Relies on an edge that runs from the top down, with its end near the ground: the buttress
    // takes over at 0.9 of it and carries on to 40 points below the frame. The outline then closes
    // 3 points left of x = 0, behind the core's side.
    const double w = b.width(), bottom = b.height() + Flank.bottom;
    const Path outer = curve({along(edge, 0.9),
                              edge.back(),
                              {w * 0.8, 2},
                              {w - 1, 20},
                              {w - 2.5, 48},
                              {w - 3, 70},
                              {w - 1, bottom}});
    Path outline = outer;
    outline.insert(outline.end(), {{-3, bottom}, {-3, -40}});
    // The lowest 12 points fade to nothing, so the foot has no hard end in the floor.
    veiled(b, {{bottom - 12, 1}, {bottom, 0}}, [&] {
        weathered(b, outline, 0.5, Tinted);
        for (const double across : {0.25, 0.55, 0.9}) {
            Path line;
            // The limit is drawn anew on every round, so the grooves end at uneven heights:
            // between 0.6 and 0.3 of the outline for the innermost, 0.6 and 0.56 for the
            // outermost. They start at the foot, where they are widest, and thin out upwards.
            for (double t = 1; t > 0.6 - 0.4 * b.chance(0, 1) * (1 - across); t -= 0.04)
                line.push_back({along(outer, t).first * across, along(outer, t).second});
            taper(b, line, 1.2 + 2.4 * across, 0, shaded(0.12 + 0.16 * across), 0.2);
        }
    });
}

void root(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    // The edge is made by chance, once, and then shared by the buttress, the furrows, the light
    // and the growth on it. A second call would give another line, and the parts would no longer
    // fit together.
    const Path edge = flank(b, -Flank.top, -14, 7.5 + f.number % 3);
    buttress(b, edge);
    furrows(b, edge, 2.5);
    // The tint allows nothing lighter, so the light on the bark is the air that shines through.
    carved(b, [&] {
        // Three bands of different width lie over one another. Near the edge all of them take away
        // a little, together about a fifth; further in fewer do, so the light fades inwards
        // without a visible border.
        for (const double width : {3.0, 5.5, 8.0}) {
            Path rim;
            for (double t = 0.04; t < 1; t += 0.02) rim.push_back(step(along(edge, t), 0, 2));
            // The way back lies inside the trunk. The sine makes the band widest in the middle and
            // lets it run out to a point at both ends; for a width of 8 it goes 3 to 5 points
            // deep.
            for (double t = 0.98; t > 0.04; t -= 0.02)
                rim.push_back(step(along(edge, t), 0, -width * std::sin(M_PI * t) * b.chance(0.4, 0.6)));
            weathered(b, rim, 0.3, faded(Black, 0.07));
        }
    });
    // A place on the flank: `t` goes from 0 at the top to 1 at the foot, and `out` moves it
    // sideways, away from the trunk if positive and into it if negative.
    const auto at = [&](double t, double out = 0) { return step(along(edge, t), 0, out); };
    switch (f.number) {
        case 1:  // A creeper as thick as an arm winds up it.
            taper(b,
                  curve({at(1, -2), at(0.92, 4), at(0.84, 4), at(0.76, -4), at(0.66, 5), at(0.57, 7),
                         at(0.46, -3)}),
                  4, 1.6, Tinted, 0.2);
            for (double t = 0.5; t < 0.7; t += 0.03) spray(b, at(t, 6), 0.3, 4.4, Tinted);
            break;
        case 2:
            brackets(b, at(0.72), 8, 1, Tinted);
            brackets(b, at(0.36), 8, 1, Tinted);
            break;
        case 3:  // Ivy.
            // Some 55 sprays follow a sine that makes about two full waves over this stretch, so
            // the ivy winds from side to side instead of covering the edge evenly.
            for (double t = 0.3; t < 0.95; t += 0.012)
                spray(b, at(t, b.chance(-1, 4) * std::sin(t * 19)), b.chance(0, 1), 4.4, Tinted);
            break;
        case 4:  // The stump of a lost branch, and a root that stands clear.
            placed(b, at(0.5), 0, 0.85, [&] {
                weathered(b, {{-3, 18}, {4, 3}, {13, -6}, {9, -6}, {10, -11}, {3, -5}, {-3, -10}}, 0.4,
                          Tinted);
                moss(b, {8, -3}, 5, 22, Tinted);
            });
            taper(b, curve({at(0.86, -5), at(0.95, 0), {13, -10}, {w - 3, 6}, {w - 2, h}}), 9, 3, Tinted,
                  0.15);
            break;
        default:  // A burl with young shoots.
            // The first and last points lie inside the edge, so the lump grows out of the trunk
            // and is not merely stuck on it.
            b.blob({at(0.56, -3), at(0.61, 5), at(0.66, 7), at(0.7, 3), at(0.76, -4)}, Tinted);
            for (const double t : {0.3, 0.62, 0.8})
                for (const Point& tip :
                     bough(b, wander(b, at(t), -0.9, 17, 0.3, Up, 0.8), 1.6, {1, 0.3, Up, 0.5}, Tinted))
                    spray(b, tip, -0.6, 3.4, Tinted);
    }
}

// The swelling from which a limb leaves the trunk: it reaches far up and down it.
void collar(Brush& b, double y, double width) {
    // Both ends are at x = 0, the trunk's side, and it reaches lower than it rises: with y = 44
    // and width 10 it runs from 22 to 70.
    Path outline =
        curve({{0, y - width * 2.2}, {7, y - width * 1.1}, {14, y - width * 0.75}, {20, y - width * 0.6}});
    const Path below = curve({{21, y}, {14, y + width * 0.7}, {8, y + width * 1.5}, {0, y + width * 2.6}});
    outline.insert(outline.end(), below.begin(), below.end());
    weathered(b, outline, 0.4, Tinted);
}

void branch(Brush& b, const Frame& f) {
    // All limbs share their first two points, so each leaves the collar at the same place and only
    // then goes its own way. Keep that in any new row.
    static const Path Limbs[] = {
        {{0, 50}, {18, 42}, {34, 40}, {48, 28}, {62, 24}, {76, 14}},
        {{0, 50}, {18, 42}, {28, 29}, {44, 25}, {52, 14}, {66, 8}},
        {{0, 50}, {18, 42}, {32, 31}, {48, 32}, {62, 38}, {77, 34}},
        {{0, 50}, {18, 42}, {36, 43}, {48, 35}, {54, 22}, {70, 17}},
    };
    // The frame's number picks the row, so this works for 1 to 4, the range in the pattern of
    // `Shapes`. A wider pattern needs more rows here. Number 2 is the dead branch: no leaves, and
    // moss where the others have ivy.
    const Path limb = curve(Limbs[f.number - 1]);
    const bool isDead = f.number == 2;
    collar(b, 44, 10);
    for (const Point& at : bough(b, limb, 12, {2, 0.5, -0.6, 0.3}, Tinted)) {
        // Tips closer than 30 to the trunk stay bare, and the limits below keep whole masses of
        // leaves away from the frame's top and right edges.
        if (isDead || at.first < 30) continue;
        spray(b, at, b.chance(-1, 1), 4.4, Tinted);
        if (f.number != 4 && b.choose(3) == 0 && at.second > 10 && at.first < 72)
            leafage(b, at, 8, 4.5, 3.8, Tinted);
    }
    for (double t = 0.3; t < 0.75; t += b.chance(0.1, 0.25))
        if (isDead)
            moss(b, along(limb, t), 6, b.chance(16, 34), Tinted);
        else
            ivy(b, wander(b, along(limb, t), Down, b.chance(14, 38), 0.2, Down, 1), 3.2, Tinted);
}

// A main limb with its masses of leaves.
void crown(Brush& b, const Frame& f) {
    static const Path Limbs[] = {
        {{0, 90}, {18, 78}, {42, 60}, {72, 56}, {98, 42}, {130, 40}},
        {{0, 90}, {18, 78}, {34, 54}, {58, 44}, {78, 28}, {112, 22}},
        {{0, 90}, {18, 78}, {44, 72}, {66, 54}, {96, 54}, {126, 62}},
    };
    // Numbers start at 6 here, so 6 to 8 become rows 0 to 2. The pattern in `Shapes` and this
    // table have to change together.
    const Path limb = curve(Limbs[f.number - 6]);
    collar(b, 81, 14);
    for (const auto& [x, y] : bough(b, limb, 18, {2, 0.45, Up, 0.3}, Tinted)) {
        // Near the trunk or the frame's borders a tip gets just a spray. A mass of up to 19 by 9
        // has room elsewhere, so none is cut off straight by the frame.
        if (x < 34 || y < 12 || y > 84 || x > b.width() - 20)
            spray(b, {x, y}, b.chance(-1, 1), 5, Tinted);
        else
            leafage(b, {x, y - 2}, b.chance(9, 19), b.chance(5, 9), 4.8, Tinted);
    }
    for (double t = 0.35; t < 0.95; t += b.chance(0.1, 0.22))
        ivy(b, wander(b, along(limb, t), Down, b.chance(30, 66), 0.12, Down, 1), 3.8, Tinted);
}

// A piece of the trunk itself, so its edges are closed and plain.
void trunkPiece(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    const Colour dark = shaded(0.55);
    // The outline is given about the frame's centre and drawn five times, largest first. A plain
    // layer covers the inside of each darker one, so rings remain around the dark hole, like bark
    // healed over a wound. In another order the larger shapes would bury the smaller.
    const auto hollow = [&](const Path& outline) {
        for (const auto& [scale, shade] : {Point{1.42, 0.1}, {1.3, 0}, {1.18, 0.18}, {1.1, 0}, {1, 0.45}})
            placed(b, {w / 2, h / 2}, 0, scale, [&, shade = shade] { b.blob(outline, shaded(shade)); });
    };
    const auto eyes = [&](double x, double y, double apart, double size) {
        carved(b, [&] {
            for (const double side : {-1.0, 1.0})
                leaf(b, {x + side * apart, y}, Up + side * 1.2, size, Black);
        });
    };
    b.box(0, 0, w, h, Tinted);
    for (double x = 4; x < w - 3; x += b.chance(3, 6)) {  // The grain makes way for it.
        // Lines near the middle are pushed aside most and those at the edges least. In a width of
        // 50, x = 24 moves 9.6 to the left and x = 26 as far to the right, which opens a gap of
        // about 21 at half height. Towards the ends the shift dies away.
        const double bulge = (x < w / 2 ? -x : w - x) * 0.4;
        for (const double end : {b.chance(1, 12), h - b.chance(1, 12)})
            taper(b, curve({{x + bulge, h / 2}, {x + bulge * 0.6, (end + h / 2) / 2}, {x, end}}), 1.1, 0,
                  shaded(0.14));
    }
    switch (f.number) {
        case 1:  // An owl.
            hollow({{0, -16}, {8, -7}, {10, 7}, {2, 15}, {-8, 10}, {-9, -5}});
            b.blob({{19, 37}, {18.5, 28}, {20, 21}, {25, 20.4}, {30, 21}, {31.5, 28}, {30, 38}}, shaded(0.1));
            // The eyes are cut through the finished head and the pupils then set into the holes.
            // Drawn before the cut, the pupils would be lost.
            for (const double side : {-1.0, 1.0}) {
                b.polygon({{25 + side, 21}, {25 + side * 6.4, 16.5}, {25 + side * 5.4, 24}}, shaded(0.1));
                carved(b, [&] { b.circle(25 + side * 2.6, 24.4, 1.7, Black); });
                b.circle(25 + side * 2.5, 24.4, 0.8, dark);
            }
            b.polygon({{24, 25.5}, {26, 25.5}, {25, 28.6}}, dark);
            break;
        case 2:  // A hollow with a ragged lip.
            hollow({{2, -17}, {6, -6}, {11, 6}, {5, 15}, {-6, 14}, {-10, 4}, {-4, -7}});
            moss(b, {26, 12}, 8, 15, Tinted);
            toadstool(b, {22, 40}, 8, -0.2, Tinted);
            toadstool(b, {27, 40}, 5.5, 0.3, Tinted);
            break;
        case 3:  // Split by lightning.
            weathered(b, {{27, 1}, {27, 13}, {32, 22}, {28, 33}, {24, 49}, {23, 35}, {20, 25}, {24, 14}}, 0.9,
                      dark);
            for (const double y : {17.0, 29.0})
                taper(b, wander(b, {26, y}, y < 20 ? -2.2 : 1, 15, 0.5), 2, 0, dark);
            break;
        case 4:  // Fungus under a knot.
            hollow({{0, -9}, {5, -2}, {2, 7}, {-5, 2}});
            // The shapes below are 20 wide, so a scale of size / 10 makes the size half the width:
            // 9 gives a bracket of 18. The dark underside comes first and the lighter top over it.
            for (const auto& [at, size] :
                 {std::pair{Point{31, 33}, 9.0}, {{25, 38}, 6.5}, {{34, 42}, 7.5}, {{28, 46}, 4.0}})
                placed(b, at, b.chance(-0.15, 0.15), size / 10, [&] {
                    b.blob({{-10, 0}, {0, -1}, {10, 0}, {3, 4}, {-3, 4}}, shaded(0.4));
                    b.blob({{-10, 0}, {-4, -3}, {4, -3}, {10, 0}, {0, 0.8}}, shaded(0.16));
                });
            break;
        default:  // Something lives in it.
            hollow({{-1, -12}, {9, -8}, {12, 4}, {4, 11}, {-9, 9}, {-12, -2}});
            eyes(22, 28, 1.2, 4);
            moss(b, {29, 13}, 9, 14, Tinted);
    }
}

// ---------------------------------------------------------------- remains of large ones

// They hang by their frame's top about the height of the ground, so all that is to be seen lies above it. The
// origin is the middle of that edge.
constexpr Reach Remains = {0, 52, 0, 0};

// The mound is drawn after the remains and covers whatever goes below its top, which is at y = 2
// in the middle. So bones and weapons should reach a few points deeper, and then look sunk into
// the ground.
void onMound(Brush& b, const Drawing& draw) {
    const double half = b.width() / 2, h = b.height();
    placed(b, {half, 0}, 0, 1, [&] {
        draw();
        Path mound = curve({{-half, h},
                            {-half * 0.86, 16},
                            {-half * 0.5, 5},
                            {0, 2},
                            {half * 0.55, 6},
                            {half * 0.86, 18},
                            {half, h}});
        weathered(b, mound, 0.6, Tinted);
        for (double t = 0.24; t < 0.78; t += b.chance(0.03, 0.08))
            tuft(b, step(along(mound, t), Down, 1), b.chance(5, 11), 5, Tinted);
    });
}

// Points go from the root to the tip, since the width shrinks to almost nothing along the line.
// Teeth, tusks and horns all use it.
void horn(Brush& b, const Path& line, double width) {
    taper(b, curve(line), width, 0.2, Tinted, 0.06);
}

void sword(Brush& b, Point at, double lean, double size) {
    // Drawn at a height of 40 from the ground to the pommel, so `size` is the height that shows.
    // The blade goes a little below the origin, where the ground hides its end.
    placed(b, at, lean, size / 40, [&] {
        b.polygon({{-1.2, 4}, {-2, -12}, {-0.8, -14}, {-2, -16}, {-2, -29}, {2, -29}, {1.4, 4}}, Tinted);
        b.polygon({{-7, -27}, {-5, -30.6}, {5, -30.6}, {7, -27}, {4, -28.6}, {-4, -28.6}}, Tinted);
        b.limb({0, -30}, 1, {0, -37}, 0.8, Tinted);
        b.circle(0, -38.4, 1.8, Tinted);
    });
}

void dragonSkull(Brush& b, const Frame& f) {
    // Odd frames have the mouth nearly shut, even ones wide open. The upper skull turns about the
    // hinge by this angle: a snout 54 points away rises by about 6 at 0.12 and 22 at 0.42. The
    // tilt turns the whole head, lower jaw included.
    const double gape = f.number % 2 ? 0.12 : 0.42, tilt = f.number == 4 ? -0.3 : f.number == 3 ? 0.1 : 0;
    onMound(b, [&] {
        placed(b, {-16, -2}, tilt, 1, [&] {
            weathered(b, {{-8, 8}, {-7, -6}, {4, -6}, {14, -1}, {38, 0}, {50, -3}, {49, 3}, {30, 7}}, 0.4,
                      Tinted);
            for (double x = 20; x < 49; x += b.chance(3.6, 5.4))
                horn(b, {{x, 1}, {x + 0.4, -3}, {x - 0.6, -b.chance(5, 8)}}, 2.8);
            placed(b, {0, -6}, -gape, 1, [&] {
                weathered(b,
                          {{-9, 2},
                           {-12, -10},
                           {-5, -20},
                           {6, -23},
                           {17, -22},
                           {21, -17},
                           {36, -13},
                           {44, -16},
                           {50, -12},
                           {54, -3},
                           {48, -6},
                           {24, -4},
                           {14, -5},
                           {6, 2}},
                          0.4, Tinted);
                for (double x = 19; x < 49; x += b.chance(3.6, 5.4))
                    horn(b, {{x, -6}, {x + 0.4, -2}, {x - 0.8, b.chance(0, 3)}}, 2.8);
                horn(b, {{4, -18}, {-8, -26}, {-19, -28}, {-26, f.number == 2 ? -30 : -38}}, 9);
                horn(b, {{-6, -10}, {-16, -13}, {-25, -20}}, 6);
                horn(b, {{-6, -2}, {-14, -2}, {-21, -6}}, 5);
                horn(b, {{14, -20}, {11, -26}, {5, -30}}, 5);
                horn(b, {{44, -13}, {44, -19}, {41, -23}}, 4);
                // The sockets are cut after the horns. The largest horn starts right beside the
                // eye with a width of 9 and would otherwise fill part of it.
                carved(b, [&] {
                    b.blob({{6, -17}, {13, -17}, {19, -12}, {12, -10}, {7, -12}}, Black);
                    b.blob({{23, -12}, {33, -9.5}, {24, -8}}, Black);
                    b.blob({{43, -12}, {48, -9.5}, {44, -9}}, Black);
                    b.blob({{-4, -14}, {1, -11}, {0, -4}, {-4, -7}}, Black);
                });
            });
            if (f.number == 3) sword(b, {24, -22}, 0.25, 27);
        });
    });
}

void ribcage(Brush& b, const Frame&) {
    onMound(b, [&] {
        const Path spine = curve({{-44, 10}, {-32, -20}, {-8, -38}, {20, -30}, {44, 8}});
        taper(b, spine, 4, 2.4, Tinted, 0.25);
        // The spikes along the back are longest in the middle, 9 points, and about 5 near the
        // ends.
        for (double t = 0.08; t < 0.92; t += 0.05)
            leaf(b, along(spine, t), angleAlong(spine, t) - 1.2, 4 + 5 * std::sin(M_PI * t), Tinted);
        for (double t = 0.27; t < 0.82; t += t < 0.7 ? 0.085 : 0.06) {
            const auto [x, y] = along(spine, t);
            // Three ribs in four run down to y = 8, inside the mound. The rest are broken and end
            // in the air: one that starts at -36 stops at about -11.
            const double end = b.choose(4) ? 8 : y * 0.3;
            taper(b,
                  curve({{x, y}, {x - 6, y + (end - y) * 0.35}, {x - 6, y + (end - y) * 0.7}, {x - 1, end}}),
                  4, 1, Tinted, 0.08);
        }
        moss(b, along(spine, 0.56), 5, 18, Tinted);
    });
}

// An ogre who sank into the ground up to his chin, one hand still raised.
void ogreBones(Brush& b, const Frame&) {
    onMound(b, [&] {
        placed(b, {-14, 3}, -0.16, 1, [&] {
            b.blob({{-12, 2},
                    {-13, -12},
                    {-18, -19},
                    {-16, -32},
                    {-5, -40},
                    {9, -39},
                    {17, -30},
                    {18, -19},
                    {13, -12},
                    {12, 2}},
                   Tinted);
            for (const double side : {-1.0, 1.0}) {
                horn(b, {{side * 9, -2}, {side * 19, -6}, {side * 24, -17}}, 6);
                // The left horn ends 8 points lower than the right, so the pair is not a mirror
                // image.
                horn(b, {{side * 12, -32}, {side * 22, -37}, {side * 23, side < 0 ? -41 : -49}}, 8);
            }
            carved(b, [&] {
                for (const double side : {-1.0, 1.0})
                    b.blob({{side * 3, -22}, {side * 12, -27}, {side * 12, -20}, {side * 6, -18}}, Black);
                b.polygon({{0, -18}, {3, -12}, {0, -13}, {-3, -12}}, Black);
                for (const double x : {-6.0, -2.0, 2.0, 6.0}) leaf(b, {x, -9}, Down, 5, Black);
                taper(b, {{4, -41}, {2, -36}, {5, -33}, {2, -28}}, 1.6, 0, Black);
            });
        });
        taper(b, curve({{24, 8}, {28, -6}, {29, -18}}), 3, 2.6, Tinted, 0.2);
        taper(b, curve({{31, 8}, {33, -6}, {32, -18}}), 2.6, 2.4, Tinted, 0.2);
        b.ellipse(30.5, -20, 5, 4, Tinted);
        // The first finger stands 0.7 from its neighbour and the others 0.4 apart, so it reads as
        // the thumb. Each of the three bones turns further the same way, and the hand curls.
        for (const double angle : {-2.7, -2.0, -1.6, -1.2, -0.8}) {
            const Point knuckle = step({30.5, -20}, angle, 11), joint = step(knuckle, angle - 0.4, 5.5);
            b.limb({30.5, -20}, 0.8, knuckle, 1.2, Tinted);
            b.limb(knuckle, 0.7, joint, 1, Tinted);
            b.limb(joint, 0.8, step(joint, angle - 1.1, 4.5), 0.2, Tinted);
        }
    });
}

// What an army left behind.
void battlefield(Brush& b, const Frame& f) {
    onMound(b, [&] {
        sword(b, {-20, 6}, -0.3, 34);
        if (f.number == 1) {  // A standard.
            taper(b, curve({{2, 6}, {6, -20}, {13, -50}}), 2.2, 1.2, Tinted);
            weathered(b,
                      {{12, -46},
                       {22, -47},
                       {37, -40},
                       {27, -38},
                       {34, -31},
                       {23, -32},
                       {26, -23},
                       {16, -29},
                       {8, -27}},
                      0.7, Tinted);
        } else if (f.number == 2) {  // A wheel.
            // The hub is 8 above the origin and the radius 16, so the lowest part of the rim is
            // buried. The loop below makes eight spokes, and the wedge is cut last to take a piece
            // out of both rim and spokes.
            b.ring(10, -8, 16, 3, Tinted);
            b.circle(10, -8, 3.4, Tinted);
            for (double angle = 0.2; angle < 6.3; angle += 0.79)
                b.line({{10, -8}, step({10, -8}, angle, 16)}, 1.5, Tinted);
            carved(b, [&] { weathered(b, {{14, -15}, {16, -30}, {30, -20}}, 1, Black); });
        } else {  // Spears, and a helmet on one of them.
            // The shafts start close together in the mound and spread upwards. Each blade begins 1
            // point back along its shaft, so no gap shows between them.
            for (const double angle : {-1.75, -1.35, -0.95}) {
                const Point tip = step({6, 8}, angle, b.chance(36, 46));
                b.line({{6 + angle * 4, 8}, tip}, 1.3, Tinted);
                leaf(b, step(tip, angle, -1), angle, 9, Tinted);
            }
            b.blob({{-11, -1}, {-11, -12}, {-4, -16}, {3, -12}, {3, -1}, {-4, 8}}, Tinted);
        }
    });
}

// ---------------------------------------------------------------- on the ground

void herb(Brush& b, const Frame& f) {
    const Point foot = {b.width() / 2, b.height()};
    const double h = b.height();
    // 9 has to be tested first, as it also divides by 3 and would become ivy. Of the rest, 3 and 6
    // are ivy, 1, 4 and 7 bracken, and 2, 5 and 8 plain grass.
    if (f.number == 9) {
        toadstool(b, foot, h * 0.8, 0.1, Black);
        toadstool(b, step(foot, 0, -4), h * 0.5, -0.4, Black);
    } else if (f.number % 3 == 0) {
        tuft(b, foot, h * 0.6, 7, Black);
        for (const double lean : {-0.3, 0.05, 0.35})
            ivy(b, wander(b, foot, Up + lean, h * b.chance(0.7, 0.9), 0.15), 2.4, Black);
    } else if (f.number % 3 == 1) {
        bracken(b, foot, h * 0.85, Black);
    } else {
        tuft(b, foot, h * 0.9, 14, Black);
    }
}

// The game puts its middle on the ground.
void bush(Brush& b, const Frame& f) {
    // The stems start 3 points below the middle, so their lower ends are in the ground.
    const Point foot = {b.width() / 2, b.height() / 2 + 3};
    if (f.number == 1) return bracken(b, foot, 24, Tinted);
    for (const double lean : {-0.8, -0.2, 0.3, 0.85})
        for (const Point& at :
             bough(b, wander(b, foot, Up + lean, b.chance(14, 21), 0.3), 1.5, {1, 0.3, Up, 0.3}, Tinted))
            spray(b, at, Up + lean, f.number == 2 ? 3.8 : 2.8, Tinted);
}

// Patterns can overlap: a name that fits "tile_root_*" also fits "tile_*". Keep the narrower one
// ahead of the wider. The number ranges of the branches must match the tables in `branch` and
// `crown`.
constexpr Shape Shapes[] = {
    {"forest:static.png", backdrop, {0, 0, 0, -95}},  // The strips cover its foot; the splash shows all.
    {"static.png", backdrop},
    {"paralax_forest_01.png", nearStrip},
    {"paralax_forest_02.png", farStrip},

    {"tile_base.png", core},
    {"root_*", root, Flank},
    {"branch_0[1-4].png", branch},
    {"branch_0[6-8].png", crown},
    {"trunk_decor_*", trunkPiece},

    {"decor_dragon_head_*", dragonSkull, Remains},
    {"decor_ribs.png", ribcage, Remains},
    {"decor_death_ogre.png", ogreBones, Remains},
    {"decor_mess_*", battlefield, Remains},

    {"decor_grass_*", herb},
    {"decor_bushes_*", bush},
    {"tile_root_*", soil::underside, soil::Hanging},
    {"tile_*", soil::surface, soil::Deep},
};

}  // namespace

// The table has static storage, so the span stays valid for the whole run and the caller has
// nothing to free.
std::span<const Shape> forestShapes() {
    return Shapes;
}

}  // namespace assets
