// The swamp: drowned trees and what people left there, under a pale moon.
//
// As in the forest, a tree's root is its whole flank. What stands in the water is drawn tall: at 16:9 the
// ground hides its lower 60 to 75 points.

#include "Tools/AssetBuilder/Scenery/Growth.h"
#include "Tools/AssetBuilder/Scenery/Scenery.h"
#include "Tools/AssetBuilder/Scenery/Soil.h"

namespace assets {

using namespace growth;

namespace {

constexpr Colour Night = 0x124a36, Green = 0x3f8a5c, Pale = 0x9fcf8f, Horizon = 0xeef3c4, Moon = 0xf9fae0;
constexpr Colour Far = 0x2e734d, Middle = 0x1d5e42, Near = 0x0e4d39;  // The game's tints.
constexpr Colour Black = 0x000000;

// ---------------------------------------------------------------- things, with the origin at the water line

void pole(Brush& b, const Path& line, double width) {
    // The first point is the thick end: a width of 5 has gone down to 3 at the last one. So list a
    // post from its foot upwards.
    taper(b, curve(line), width, width * 0.6, Tinted, 0.14);
}

// A swamp cypress: a swollen foot, flat boughs, beards of moss.
void cypress(Brush& b, Point foot, double height, Colour colour) {
    const Path trunk = wander(b, foot, Up + b.chance(-0.14, 0.14), height * 0.92, 0.12, Up, 0.6);
    // Every measure follows from the height, so one drawing serves the far shore as well as the
    // sights. At 50 high the trunk is 2.75 wide at the foot and about 0.8 at the top.
    const double width = height * 0.055;
    taper(b, trunk, width, width * 0.3, colour, 0.1);
    // The swelling is one wedge on either side. It leaves the trunk at 0.3 of its length and
    // stands 1.8 widths out at the water, so a trunk 2.75 wide gets a foot of about 10.
    for (const double side : {-1.0, 1.0})
        b.polygon({along(trunk, 0.3), step(along(trunk, 0.08), 0, side * width * 0.75),
                   step(foot, 0, side * width * 1.8), foot},
                  colour);
    double side = b.choose(2) ? 1 : -1;
    // Boughs take turns left and right. The factor 1.5 - t shortens them upwards: one halfway up
    // keeps its full length, one at the top gets half of it.
    for (double t = b.chance(0.45, 0.6); t < 1.02; t += b.chance(0.07, 0.15), side = -side) {
        // A bough sets out one radian from upright and is drawn towards 1.6, a touch beyond level.
        // That makes the crown flat.
        const Path limb = wander(b, along(trunk, t), Up + side, height * b.chance(0.14, 0.3) * (1.5 - t), 0.3,
                                 Up + side * 1.6, 1);
        taper(b, limb, width * 0.4, width * 0.12, colour);
        leafage(b, along(limb, 0.8), height * b.chance(0.08, 0.13), height * 0.03, 0.8 + height * 0.016,
                colour);
        // The beards hang from the outer part of the bough, so the trunk stays visible between
        // them.
        for (int i = 0; i < 3; ++i)
            moss(b, along(limb, b.chance(0.4, 1)), height * 0.04, height * b.chance(0.08, 0.26), colour);
    }
}

// It hangs from the place. Its panes are open, so the light of the sky burns in it.
void lantern(Brush& b, Point at, double size) {
    // The drawing is made for a size of 10 and is 14.6 long, so a size of 9 hangs down about 13.
    // The origin is the point it hangs from.
    placed(b, at, 0, size / 10, [&] {
        b.line({{0, 0}, {0, 4}}, 0.6, Tinted);
        b.polygon(
            {{0, 2.6}, {4.4, 6.4}, {3.2, 6.6}, {2.4, 13}, {0, 14.6}, {-2.4, 13}, {-3.2, 6.6}, {-4.4, 6.4}},
            Tinted);
        // The panes begin 0.3 on either side of the middle, which leaves a bar of 0.6 between
        // them, and they end above the bottom so that the frame holds together.
        carved(b, [&] {
            for (const double side : {-1.0, 1.0})
                b.polygon({{side * 0.3, 7}, {side * 2.4, 7}, {side * 1.7, 12}, {side * 0.3, 12}}, Black);
        });
    });
}

void lanternPost(Brush& b, Point foot, double height) {
    // The post is drawn 40 high and scaled to the height asked for. Its foot starts 2 below the
    // origin, so it stands in the ground and not on it.
    placed(b, foot, 0, height / 40, [&] {
        pole(b, {{0, 2}, {-1.5, -14}, {0.5, -28}, {3, -38}, {8, -40}, {11, -37}}, 2);
        // This is the last point of the pole above; move both together, or the lantern hangs in
        // the air.
        lantern(b, {11, -37}, 8);
        moss(b, {2, -34}, 3, 11, Tinted);
    });
}

// A hut of gaping planks under sagging thatch, 40 wide and 46 high, with the origin in the middle of its
// floor.
void hut(Brush& b, double stilts, bool isRoofless) {
    // Nine planks, 3.4 apart at the floor. The factor 1.08 spreads their tops to 3.67 apart, while
    // a top is 3.3 to 4.4 wide: some overlap and others gape.
    for (double x = -15; x < 14; x += 3.4) {
        // Without a roof to cover them, the planks end raggedly, anywhere from 24 to 15 above the
        // floor.
        const double top = -22 + (isRoofless ? b.chance(-2, 7) : 0), bottom = b.chance(-1, 3);
        weathered(
            b,
            {{x * 1.08, top}, {x * 1.08 + b.chance(3.3, 4.4), top - 1}, {x + 3.3, bottom}, {x, bottom - 0.6}},
            0.2, Tinted);
    }
    // The window is cut before its bars are drawn, or the cut would take them too. One hut in two
    // also gets a door.
    carved(b, [&] {
        weathered(b, {{-10, -15}, {-3, -16}, {-3, -8}, {-9.4, -7.6}}, 0.3, Black);
        if (b.choose(2)) weathered(b, {{5, -14}, {10, -15}, {10.4, -2}, {4.6, -2}}, 0.3, Black);
    });
    b.line({{-6.6, -16}, {-6, -7}}, 0.8, Tinted);
    b.line({{-11, -10.6}, {-2, -12.6}}, 0.8, Tinted);
    // Chosen once and kept, because both gable poles and the roof have to meet at this point.
    const Point gable = {b.chance(-5, 4), -41};
    // Both poles run 7 beyond the gable, this one to the right and the next to the left, so they
    // cross above the ridge.
    pole(b, {{-21, -18}, step(gable, -0.9, 7)}, 1.5);
    pole(b, {{21, -19}, step(gable, -2.3, 7)}, 1.5);
    // The outline climbs from the left eave to the gable. A whole roof goes on down to the right
    // eave and back underneath; a ruined one turns back at the gable in a torn edge, which leaves
    // the right side open.
    Path roof = curve({{-23, -16}, {-12, -25}, gable});
    const Path other = isRoofless ? Path{{2, -34}, {-2, -30}, {3, -26}, {-1, -20}}
                                  : curve({gable, {11, -26}, {23, -18}, {15, -19}});
    roof.insert(roof.end(), other.begin(), other.end());
    weathered(b, roof, 0.7, Tinted);
    // The bare rafters of the open side. They end at x 13 and 19: the lower one reaches further,
    // as the slope of the lost roof would.
    if (isRoofless)
        for (const double y : {-31.0, -25.0}) pole(b, {{-4, y}, {y + 44, y + b.chance(-1, 2)}}, 1.1);
    for (const double x : {-21.0, -17.5, 17.5}) moss(b, {x, -19}, 4, b.chance(6, 14), Tinted);
    pole(b, {{-21, 0.6}, {0, 0}, {24, 1.4}}, 2.2);
    // The length of the stilts is in the hut's own units, from the floor down to the water. A
    // caller that scales the hut has to divide by the scale; 0 is a hut that stands on the ground.
    if (stilts <= 0) return;
    // The feet stand a fifth further out than the heads, so the hut straddles. The outermost stilt
    // runs on past the floor to 9 above it.
    for (const double x : {-15.0, -5.0, 7.0, 19.0})
        pole(b,
             {{x * 1.2 + b.chance(-3, 3), stilts},
              {x + b.chance(-1.5, 1.5), stilts / 2},
              {x, x > 15 ? -9 : 0}},
             2.6);
    // The braces end at a share of the stilts' length, so they stay above the water whether the
    // hut stands high or low.
    pole(b, {{-16, 4}, {8, stilts * 0.45}}, 1.3);
    pole(b, {{20, 5}, {-6, stilts * 0.6}}, 1.3);
    moss(b, {-10, 1}, 6, stilts * 0.35, Tinted);
}

// A boat that went down by the stern, 70 wide and 84 high.
void wreck(Brush& b) {
    Path hull = curve({{-31, -50}, {-27, -34}, {-10, -20}, {8, -11}});
    const Path keel = curve({{30, 4}, {-6, 6}, {-26, -12}, {-33, -34}, {-33.5, -50}});
    // These three points are joined without a curve, so the broken end of the deck stays jagged.
    // The keel then runs back to the bow and closes the outline.
    hull.insert(hull.end(), {{4, -7}, {13, -5}, {11, -2}});
    hull.insert(hull.end(), keel.begin(), keel.end());
    weathered(b, hull, 0.4, Tinted);
    taper(b, curve({{-32, -46}, {-33, -56}, {-28, -60}, {-25, -56}, {-28, -54}}), 4, 1, Tinted);
    carved(b, [&] {
        // Two seams between the planks. The second lies 7 lower and bends out a little, to follow
        // the hull.
        for (const double down : {0.0, 7.0})
            taper(b, curve({{-8 - down, -13 + down}, {-20 - down * 0.3, -21 + down}, {-29, -33 + down}}), 1.1,
                  0, Black);
    });
    // The bare ribs get lower towards the stern: their tops are at about 21, 16 and 11 above the
    // water line.
    for (const double x : {13.0, 20.0, 27.0}) pole(b, {{x - 3, 3}, {x + 2, -6}, {x + 2, -30 + x * 0.7}}, 2);
    pole(b, {{-8, -14}, {4, -48}, {15, -80}}, 3.2);
    pole(b, {{-5, -72}, {12, -66}, {32, -56}}, 1.8);
    // The upper edge follows the yard drawn just before; the rest hangs in rags. It is faded a
    // little, so the cloth looks thinner than the wood.
    weathered(
        b, {{-3, -71}, {30, -57}, {27, -40}, {23, -49}, {18, -33}, {15, -47}, {10, -41}, {7, -54}, {1, -47}},
        0.9, faded(Tinted, 0.8));
    b.line(slack({14, -78}, {-30, -48}, 7), 0.5, Tinted);
    moss(b, {-17, -51}, 4, 15, Tinted);
}

// 30 high, looking to the right.
void heron(Brush& b, Point foot, double scale) {
    placed(b, foot, 0, scale, [&] {
        b.line({{0, 0}, {-0.6, -6}, {0, -13}}, 0.7, Tinted);
        // The other leg is drawn up: it bends at the knee and ends against the standing one.
        b.line({{1, -13}, {4, -8}, {0, -6}}, 0.6, Tinted);
        b.blob({{-8, -9}, {-3, -17}, {3, -19.5}, {4, -15}, {0, -11.5}}, Tinted);
        taper(b, curve({{2, -17}, {5, -21}, {2.4, -25}, {3, -28.4}, {6, -28.6}}), 2.8, 1.7, Tinted);
        b.polygon({{5, -29.8}, {13, -27.4}, {5, -27.6}}, Tinted);
        b.line({{3, -29}, {-1.4, -28}}, 0.4, Tinted);
    });
}

// The origin is under its feet, so a caller places it on top of a limb and not on the limb's
// middle line. It looks to the right.
void crow(Brush& b, Point foot, double scale) {
    placed(b, foot, 0, scale, [&] {
        b.line({{0, 0}, {0, -3}}, 0.6, Tinted);
        b.blob({{-7, 0}, {-2, -5.6}, {1, -8.6}, {3.2, -8}, {2.8, -4}, {0, -1.8}}, Tinted);
        b.polygon({{2.6, -8.4}, {6.2, -7}, {2.6, -6.4}}, Tinted);
    });
}

// The origin lies between the eyes, and the jaw ends 6 below it. At a scale of 1.6 that is 9.6,
// enough to cover the top of a post.
void skull(Brush& b, Point at, double angle, double scale) {
    placed(b, at, angle, scale, [&] {
        b.blob({{-5, -1}, {-3.5, -5.4}, {3.5, -5.4}, {5, -1}, {3.4, 2.6}, {2.4, 6}, {-2.4, 6}, {-3.4, 2.6}},
               Tinted);
        carved(b, [&] {
            for (const double side : {-1.0, 1.0})
                b.blob({{side * 0.8, 0.4}, {side * 3.4, -1.4}, {side * 3, 1.4}}, Black);
            b.polygon({{0, 1.4}, {0.8, 3.2}, {-0.8, 3.2}}, Black);
        });
    });
}

// A bowl, wider at the rim than at the bottom, with its middle at the given point.
void twigs(Brush& b, Point at, double size) {
    b.blob(
        {step(at, -2.9, size), step(at, -0.25, size), step(at, 0.8, size * 0.7), step(at, 2.3, size * 0.7)},
        Tinted);
    // Even twigs point right and odd ones left, none more than 0.45 radians off the level at its
    // start. They are longer than the bowl's half width, so their ends stick out.
    for (int i = 0; i < 22; ++i)
        taper(b,
              wander(b, step(at, Down, size * b.chance(-0.2, 0.5)), i % 2 * M_PI + b.chance(-0.45, 0.45),
                     size * b.chance(1, 1.5), 0.2),
              1, 0.3, Tinted);
}

// ---------------------------------------------------------------- backdrop, water and mist

constexpr double Shore = 232;  // Of the backdrop, from its top.

// A shore of trees in the mist, and its image in the water.
void shore(Brush& b, double y, double height, Colour colour, const std::vector<Point>& stretches) {
    cairo_t* c = b.cairo();
    // The trees go into a group of their own, because the same picture is painted twice: first as
    // the image in the water, then upright.
    cairo_push_group(c);
    // The mist grows from nothing at 0.8 of the height to its full strength at the water line, so
    // the feet of the trees pale first.
    washed(b, {{y - height * 0.8, faded(Horizon, 0)}, {y, faded(mix(Horizon, Pale, 0.4), 0.7)}}, [&] {
        for (const auto& [from, to] : stretches)
            for (double x = from; x < to; x += height * b.chance(0.1, 0.36)) {
                // The sine makes a stretch of wood rise in the middle and sink at its ends. With a
                // height of 88 a tree is 48 to 88 high in the middle, but 22 to 40 at either end.
                const double own =
                    height * b.chance(0.55, 1) * (0.45 + 0.55 * std::sin(M_PI * (x - from) / (to - from)));
                // Three in four are cypresses, the rest dead trees.
                b.choose(4) ? cypress(b, {x, y}, own, colour)
                            : deadTree(b, {x, y}, own, b.chance(-0.3, 0.3), colour);
                // A strip of bank and some brush close the gaps between the trunks, so that the
                // shore reads as one piece.
                b.ellipse(x, y, height * 0.36, 1.2, colour);
                leafage(b, {x + 4, y - own * 0.05}, height * 0.16, own * 0.07, 1.8, colour);
            }
    });
    cairo_pattern_t* trees = cairo_pop_group(c);
    const auto paint = [&] {
        cairo_set_source(c, trees);
        cairo_paint(c);
    };
    // The image is fainter than the trees and fades with depth. The strips have to be carved
    // inside this layer: outside they would cut into the sky and water behind.
    veiled(b, {{y, 0.7}, {y + height * 0.8, 0.1}}, [&] {
        cairo_save(c);
        // Mirrors the picture about the water line, as a height v lands at 2y - v. With the line
        // at 235, a treetop at 147 comes out at 323.
        cairo_translate(c, 0, 2 * y);
        cairo_scale(c, 1, -1);
        paint();
        cairo_restore(c);
        carved(b, [&] {
            for (double down = 2; down < height; down += b.chance(1.4, 3.5))
                b.box(0, y + down, b.width(), b.chance(0.3, 1.1), faded(Black, 0.7));
        });
    });
    paint();
    // Popping the group handed its pattern over to this function, so it is released here, after
    // the second painting.
    cairo_pattern_destroy(trees);
}

// Painted from back to front on one surface, so the order of the steps is the depth: sky, moon,
// clouds, far shore, near shore, ripples, mist, lights and at last the bank.
void backdrop(Brush& b, const Frame&) {
    const Point moon = {404, 128};
    wash(b, {{10, Night},
             {115, Green},
             {190, Pale},
             {Shore, Horizon},
             {Shore + 30, Pale},
             {330, Far},
             {360, Middle}});
    haze(b, moon, 300, 190, faded(Pale, 0.7));
    haze(b, moon, 110, 110, faded(Horizon, 0.75));
    b.circle(moon.first, moon.second, 29, Moon);
    // The angles run from straight down over the left side to the upper right, which leaves the
    // lower right of the disc bright. With distances up to 21 the middles stay inside the radius
    // of 29.
    for (int i = 0; i < 16; ++i)  // Its seas.
        haze(b, step(moon, b.chance(1.5, 5.5), b.chance(4, 21)), b.chance(4, 10), b.chance(4, 8),
             faded(Pale, 0.15));
    for (int i = 0; i < 18; ++i) {  // Clouds, with a lit hem.
        // The first cloud is fixed at the lower right rim of the moon, so that one always crosses
        // it. The others fall where chance puts them.
        const Point at = i ? Point{b.chance(0, b.width()), b.chance(40, 165)} : step(moon, 0.6, 34);
        for (int j = 0; j < 8; ++j) {
            const Point own = {at.first + b.chance(-50, 50), at.second + b.chance(-6, 6)};
            haze(b, own, b.chance(25, 60), b.chance(2, 5), faded(Horizon, 0.13));
            // The belly lies 3 below the hem and is paler the lower the cloud: at a height of 130
            // it is half Pale, half Green.
            haze(b, step(own, Down, 3), b.chance(30, 70), b.chance(3, 7),
                 faded(mix(Green, Pale, own.second / 260), 0.2));
        }
    }
    flock(b, {290, 122}, 9, 3, faded(Far, 0.8));
    // The farther shore is lower, paler and painted first. Both leave a gap around the moon at
    // 404, here from 330 to 440 and in the nearer one from 190 to 490, so the light reaches the
    // water. The outer stretches start left of the picture, so no wood begins at its edge.
    shore(b, Shore - 4, 42, mix(Pale, Green, 0.22), {{-40, 330}, {440, 620}});
    haze(b, {moon.first, Shore + 24}, 60, 70, faded(Moon, 0.7));
    shore(b, Shore + 3, 88, mix(Pale, Green, 0.5), {{-70, 190}, {490, 640}});
    for (int i = 0; i < 150; ++i) {  // Ripples; most of them lie under the moon.
        // Two ripples in three keep to the moon's path, which widens towards the viewer: 17 to
        // either side near the shore, 53 at the bottom. The third kind is strewn over the whole
        // width and is fainter.
        const double down = b.chance(4, 125),
                     x = i % 3 ? moon.first + b.chance(-1, 1) * (16 + down * 0.3) : b.chance(0, b.width());
        haze(b, {x, Shore + down}, b.chance(6, 16) + down * 0.15, 0.7 + down * 0.006,
             faded(Moon, i % 3 ? 0.6 : 0.25));
    }
    for (int i = 0; i < 14; ++i)
        haze(b, {b.chance(0, b.width()), Shore - b.chance(0, 22)}, b.chance(60, 130), b.chance(4, 9),
             faded(Horizon, 0.3));
    for (int i = 0; i < 12; ++i) {  // Will-o'-the-wisps.
        const Point at = {b.chance(0, b.width()), Shore - b.chance(14, 60)};
        haze(b, at, 7, 7, faded(Horizon, 0.5));
        b.circle(at.first, at.second, b.chance(0.5, 1), Moon);
    }
    // The square keeps the reeds low in the middle, about 14, and lets them rise to between 34 and
    // 64 at the sides, where they frame the picture.
    for (double x = -4; x < b.width(); x += b.chance(8, 22))  // Only the splash shows this bank.
        cattails(b, {x, b.height() + 2}, 14 + std::pow(std::abs(x / b.width() * 2 - 1), 2) * b.chance(20, 50),
                 3, Middle);
}

// Stretched over the screen's width, so that every speck becomes a ripple.
void water(Brush& b, const Frame&) {
    // The top starts clear, so the water has no hard edge against the backdrop. From there it
    // darkens towards the viewer.
    wash(b, {{0, faded(Pale, 0)},
             {6, mix(Pale, Green, 0.25)},
             {30, mix(Pale, Green, 0.75)},
             {60, Far},
             {80, Near}});
    for (int i = 0; i < 90; ++i) {
        // Ripples further down are thicker and fainter. Light ones go from an opacity of about
        // 0.39 at the top to 0.05 at 70; from 80 on the sum would be negative, so keep the range
        // below that.
        const double y = b.chance(3, 70);
        haze(b, {b.chance(0, b.width()), y}, b.chance(1.5, 6), 0.6 + y * 0.01,
             i % 3 ? faded(Horizon, 0.4 - y / 200) : faded(Middle, 0.3));
    }
}

// Lies over all the trees: mist about their feet keeps the lane light. Above it the frame is left out.
constexpr Reach LowMist = {0, -48, 0, -16};

void mist(Brush& b, const Frame&) {
    const Colour colour = mix(Pale, Horizon, 0.2);
    // The mist begins at 48, the very height up to which LowMist leaves the frame out, and it
    // begins clear, so the cut shows no edge. Change the two together.
    wash(b, {{48, faded(colour, 0)},
             {62, faded(colour, 0.13)},
             {72, faded(colour, 0.26)},
             {78, faded(colour, 0.16)},
             {84, faded(colour, 0)}});
    // Wisps that break up the even bands. Their middles stay between 58 and 74, where the wash is
    // strongest.
    for (int i = 0; i < 22; ++i)
        haze(b, {b.chance(0, b.width()), b.chance(58, 74)}, b.chance(14, 36), b.chance(1.5, 3.5),
             faded(colour, 0.11));
}

// ---------------------------------------------------------------- the horizon

void tree(Brush& b, double x, double height, double lean) {
    deadTree(b, {x, 0}, height, lean, Tinted);
}

void chapel(Brush& b) {
    // Set 3 below the line, because the tilt lifts one end of the base, and a gap would show above
    // the islet.
    placed(b, {-3, 3}, 0.13, 1, [&] {
        weathered(b,
                  {{-8, 0},
                   {-7, -34},
                   {-9, -35},
                   {-4, -43},
                   {-1, -60},
                   {2, -48},
                   {1, -44},
                   {4, -43},
                   {8, -35},
                   {6, -34},
                   {7, -16},
                   {13, -19},
                   {15, -12},
                   {20, -9},
                   {21, -1}},
                  0.4, Tinted);
        // The arch is cut right through the tower, so the sky shows in it. What hangs there is
        // drawn after the cut and starts a point above the opening, so it holds on to the wall.
        carved(b, [&] {
            b.blob({{-3.6, -23}, {-3.4, -30}, {-0.4, -34}, {2.6, -30}, {2.8, -23}}, Black);
            b.limb({-0.4, -14}, 1, {-0.4, -9}, 1.3, Black);
        });
        b.polygon({{-2.6, -25}, {-1.6, -29}, {-0.4, -35}, {0.8, -29}, {1.8, -25}}, Tinted);
        moss(b, {8, -35}, 2, 10, Tinted);
    });
}

void windmill(Brush& b) {
    placed(b, {0, 2}, -0.1, 1, [&] {
        weathered(b, {{-10, 0}, {-5, -27}, {-7, -28}, {0, -37}, {7, -28}, {5, -27}, {10, 0}}, 0.4, Tinted);
        carved(b, [&] { b.limb({1, -14}, 1.2, {1, -10}, 1.4, Black); });
        // The pairs are an angle and a length. The last sail is a stump of 12 and gets three
        // crossbars, where one of 24 gets eight.
        for (const auto& [angle, length] : {Point{-2.3, 23}, {-0.7, 24}, {0.85, 21}, {2.4, 12}})
            placed(b, {1, -31}, angle, 1, [&, length = length] {
                pole(b, {{0, 0}, {length, 0}}, 1.2);
                for (double x = 7; x < length; x += 2.2) b.line({{x, 0}, {x, b.chance(2, 5.4)}}, 0.6, Tinted);
                b.line({{7, 3.6}, {length * 0.8, 3.6}}, 0.5, Tinted);
            });
    });
}

void gibbet(Brush& b) {
    pole(b, {{-8, 1}, {-7, -20}, {-4, -44}}, 2.6);
    pole(b, {{-9, -41}, {14, -39}}, 1.9);
    pole(b, {{-6, -31}, {3, -40}}, 1.2);
    b.line(slack({11, -39}, {11.4, -29}, 0), 0.5, Tinted);
    // The bars of the cage part at one point, spread to 3.4 on either side and draw together again
    // at the bottom. The two hoops run from 8.2 to 14.6 and so hold them at 3.2 from the middle.
    for (const double x : {-3.4, -1.2, 1.2, 3.4})
        b.line(curve({{11.4, -30}, {11.4 + x, -26}, {11.4 + x * 0.8, -17}}), 0.55, Tinted);
    for (const double y : {-25.0, -17.0}) b.line({{8.2, y}, {14.6, y}}, 0.8, Tinted);
    crow(b, {3, -40.6}, 0.7);
}

void jetty(Brush& b) {
    pole(b, {{-22, -1}, {-10, -9}, {2, -10}, {13, -12}}, 1.8);
    // The piles stand in the water and rise above the planks by chance. The lantern post below
    // starts on the planks, 10 above the water.
    for (const double x : {-13.0, -5.0, 4.0, 12.0, 20.0})
        pole(b, {{x + b.chance(-2, 2), 1}, {x, -b.chance(13, 18)}}, 1.5);
    b.line(slack({-13, -13}, {-5, -14}, 2), 0.45, Tinted);
    lanternPost(b, {5, -10}, 26);
}

void graves(Brush& b) {
    for (const double x : {-15.0, -3.0, 7.0, 17.0})
        placed(b, {x, 1}, b.chance(-0.3, 0.3), b.chance(0.7, 1.3), [&] {
            // The third grave is a rounded stone, the others are crosses. The comparison is exact
            // because x comes straight from the list: change the 7 there and here together.
            if (x == 7) return b.blob({{-3, 1}, {-3, -7}, {0, -10}, {3, -7}, {3, 1}}, Tinted);
            pole(b, {{0, 0}, {0, -17}}, 1.8);
            pole(b, {{-4.6, -12.4}, {4.6, -11.6}}, 1.6);
            moss(b, {3, -12}, 2, 6, Tinted);
        });
}

void stones(Brush& b) {
    weathered(b, {{-15, 1}, {-13, -21}, {-7, -22}, {-6, 1}}, 0.7, Tinted);
    weathered(b, {{3, 1}, {3, -17}, {9, -16}, {12, 1}}, 0.7, Tinted);
    // The slab lies across the first two stones and overlaps their tops. All are of one tint, so
    // the joints do not show.
    weathered(b, {{-18, -22}, {-15, -28}, {0, -25}, {13, -20}, {12, -15}}, 0.7, Tinted);
    weathered(b, {{15, 1}, {18, -11}, {22, -9}, {21, 1}}, 0.6, Tinted);
    moss(b, {-2, -19}, 5, 11, Tinted);
}

void giantRibs(Brush& b) {
    // Six ribs that curl to the right. The highest is near x -6, about 34, and they get lower to
    // both sides: the last, at 13, is only 11 to 21 high.
    for (double x = -19; x < 14; x += 6.4) {
        const double height = 34 - std::abs(x + 6) * b.chance(0.7, 1.2);
        taper(b, curve({{x + 2, 1}, {x - 2, -height * 0.45}, {x + 1, -height * 0.82}, {x + 8, -height}}), 3,
              0.4, Tinted);
    }
}

using Sight = void (*)(Brush&);
// The order is that of the frames' numbers: number 1 takes the first row. There are 20 rows, so a
// number has to lie between 1 and 20, and a row put in between moves those after it to other
// frames.
constexpr Sight Sights[] = {
    [](Brush& b) { tree(b, -2, 60, 0.1); },
    [](Brush& b) {
        // Stilts of 24 at a scale of 0.62 are 14.9 long, and the hut is raised by 14, so they end
        // just under the water line. The lantern hangs at the right eave.
        placed(b, {0, -14}, 0.1, 0.62, [&] { hut(b, 24, false), lantern(b, {23, -18}, 9); });
    },
    [](Brush& b) {
        cypress(b, {0, 0}, 62, Tinted);
    },
    [](Brush& b) {
        lanternPost(b, {-6, 0}, 38);
    },
    chapel,
    [](Brush& b) { tree(b, -12, 48, 0.7); },
    [](Brush& b) {
        heron(b, {-6, 0}, 0.62), cattails(b, {11, 1}, 20, 5, Tinted);
    },
    [](Brush& b) {
        // The ruin has no stilts: it lies tilted on the islet itself, sunk by a point.
        placed(b, {0, 1}, -0.3, 0.7, [&] { hut(b, 0, true); });
    },
    [](Brush& b) {
        cypress(b, {-8, 0}, 50, Tinted), cypress(b, {11, 0}, 33, Tinted);
    },
    gibbet,
    [](Brush& b) {
        placed(b, {0, 0}, 0, 0.56, [&] { wreck(b); });
    },
    [](Brush& b) { tree(b, -9, 32, -0.3), tree(b, 8, 50, 0.15); },
    jetty,
    windmill,
    [](Brush& b) { graves(b), tree(b, 2, 38, -0.2); },
    [](Brush& b) {
        // The same sum as for the larger hut: 18 times 0.42 is 7.6, for a floor raised by 7.
        cypress(b, {9, 0}, 56, Tinted), placed(b, {-9, -7}, -0.12, 0.42, [&] { hut(b, 18, false); });
    },
    stones,
    [](Brush& b) {
        tree(b, 8, 44, -0.55), lanternPost(b, {-19, 0}, 18);
    },
    giantRibs,
    [](Brush& b) {
        cattails(b, {-10, 1}, 24, 6, Tinted), cattails(b, {9, 1}, 16, 5, Tinted), tree(b, 3, 22, 0.4);
    },
};

// One sight on its islet. The game shows it twice as large.
void horizon(Brush& b, const Frame& f) {
    // The origin goes to the middle of the islet, 9 above the lower edge. Those 9 points are for
    // its image in the water.
    const double half = b.width() / 2, line = b.height() - 9;
    // The sight is thinned towards its foot as if by mist, and the image runs out to nothing at
    // the lower edge, so the frame's end cannot be seen.
    veiled(b, {{line - 45, 0.97}, {line - 6, 0.7}, {line + 4, 0.76}, {b.height(), 0}}, [&] {
        placed(b, {half, line}, 0, 1, [&] {
            Sights[f.number - 1](b);
            // The bank ends a point inside the frame on either side and runs flat into the water
            // there.
            const Path bank = curve({{1 - half, 4},
                                     {-half * 0.6, b.chance(0, 2)},
                                     {0, -0.6},
                                     {half * 0.6, b.chance(0, 2)},
                                     {half - 1, 4}});
            b.polygon(bank, Tinted);
            // The tufts are rooted a point below the bank's edge, so no gap opens under them, and
            // they keep off its thin ends.
            for (double t = 0.1; t < 0.9; t += b.chance(0.04, 0.16))
                tuft(b, step(along(bank, t), Down, 1), b.chance(3, 8), 5, Tinted);
            // Five strokes of water that get narrower downwards, from about 0.8 of the half width
            // to a quarter.
            for (double y = 4; y < 9; y += 1.2)
                b.ellipse(b.chance(-4, 4), y, half * (1.3 - y * 0.12), 0.45, Tinted);
        });
    });
}

// ---------------------------------------------------------------- trees

constexpr Reach Flank = {14, 230, 0, 4};

// The flanks lie over its sides.
void core(Brush& b, const Frame&) {
    bark(b, 0.24);
}

// Where a root enters the water.
void ripples(Brush& b, Point at) {
    // The second ring is smaller and fainter than the first, so the pair fades downwards.
    b.ellipse(at.first, at.second, 5, 0.6, faded(Tinted, 0.7));
    b.ellipse(at.first + b.chance(-1, 1), at.second + 2.2, 3, 0.45, faded(Tinted, 0.45));
}

// The flank ends in a buttress, and stilts arch from it into the water.
void root(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    // The flank starts at the top of the overhang, 230 above the frame, and ends at the frame's
    // top edge, where the buttress takes over. The number makes it 9, 11 or 13 wide.
    const Path edge = flank(b, -Flank.top, 0, 9 + f.number % 3 * 2);
    // A point on the flank's edge, t of the way down and so far out from it. A negative distance
    // lies inside the trunk, which hides where a thing is fastened.
    const auto at = [&](double t, double out = 0) { return step(along(edge, t), 0, out); };
    // The buttress begins a little way up the flank, so the two overlap and show no seam. The
    // points added next close it on the trunk's side, left of the frame.
    Path foot = curve({at(0.92), edge.back(), {17, 16}, {13, 44}, {5, h - 18}});
    foot.insert(foot.end(), {{-3, h - 14}, {-3, -30}});
    weathered(b, foot, 0.6, Tinted);
    taper(b, curve({{2, 20}, {b.chance(4, 7), 62}, {b.chance(8, 12), 82}, {b.chance(13, 20), h - 1}}), 28, 5,
          Tinted, 0.06);
    // The higher a stilt starts, the further out it lands: the first reaches nearly the full
    // width, the fourth 0.43 of that. So they stand one inside the other.
    for (int i = 0; i < 4; ++i) {
        const double out = (w - 5) * (1 - 0.19 * i) * b.chance(0.88, 1),
                     top = -34 + 22 * i + b.chance(-12, 12);
        const Path stilt = curve({{2, top - 16},
                                  {out * 0.3, top + b.chance(6, 12)},
                                  {out * b.chance(0.54, 0.66), top + b.chance(20, 26)},
                                  {out * b.chance(0.76, 0.86), top + b.chance(36, 42)},
                                  {out * b.chance(0.88, 0.98), (top + h) / 2 + 22},
                                  {out, h - b.chance(0, 5)}});
        taper(b, stilt, b.chance(8, 14), 1.6, Tinted, 0.16);
        // A second root drops from the middle of the stilt. By then the stilt is some 34 below its
        // top, so this length brings it down to about the water.
        taper(b, wander(b, along(stilt, 0.48), Down + 0.2, h - top - 34, 0.25, Down, 1), 2.4, 1, Tinted, 0.2);
        ripples(b, stilt.back());
        if (i == 0) moss(b, along(stilt, 0.4), 7, 24, Tinted);
    }
    // The flank's edge is carried on down the buttress, so that the furrows run from the trunk
    // into the foot without a break. They start at -13, a point inside the left overhang.
    Path bark = edge;
    bark.insert(bark.end(), {{15, 16}, {11, 44}, {9, 70}});
    furrows(b, bark, 1 - Flank.left);
    // At 0.35 to 0.55 there is room for what follows: the strangler spans from t - 0.2 to t +
    // 0.42, that is from 0.15 to 0.97 at the most, and so never leaves the flank.
    const double t = b.chance(0.35, 0.55);
    // The kind goes by fours and the width above by threes, so a pairing of the two comes back
    // after twelve numbers.
    switch (f.number % 4) {
        case 0:
            brackets(b, at(t + 0.2), 11, 1, Tinted);
            break;
        case 1:  // A strangler.
            // It is listed from the bottom up, thick end first. Where the distance is negative it
            // passes behind the edge, where it is positive it bulges out, and so it seems to wind
            // round the trunk.
            taper(b,
                  curve({at(t + 0.42, -3), at(t + 0.3, 9), at(t + 0.18, 5), at(t + 0.08, -3), at(t - 0.04, 7),
                         at(t - 0.2, -3)}),
                  4.4, 1.8, Tinted, 0.2);
            moss(b, at(t - 0.04, 8), 5, 30, Tinted);
            break;
        case 2:
            // The bough starts 3 inside the trunk and gives back its tips; about every second one
            // gets moss.
            for (const Point& tip :
                 bough(b, wander(b, at(t, -3), -0.5, 36, 0.5), 5, {1, 0.5, 0, 0.2}, Tinted))
                if (b.choose(2)) moss(b, tip, 5, b.chance(14, 36), Tinted);
            break;
        default:
            for (double own = t - 0.2; own < 0.8; own += b.chance(0.04, 0.12))
                moss(b, at(own, 1), 8, b.chance(20, 40), Tinted);
    }
}

// Under the trunk's core, which ends square: they carry it on down to the water.
constexpr Reach Splayed = {12, 3, 12, 5};

void stilts(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height(), line = h - b.chance(3, 7);
    // The block reaches 3 above the frame, as far as Splayed allows, so it overlaps the square end
    // of the core.
    weathered(b, {{-3, -3}, {w + 3, -3}, {w + 4, line - 3}, {w / 2, line}, {-4, line - 3}}, 0.6, Tinted);
    for (const double side : {-1.0, 1.0}) {
        const double out = side * b.chance(6, 13);
        const Point end = {w / 2 + out, h - b.chance(0, 3)};
        taper(b, curve({{w / 2, 2}, {w / 2 + out * 0.4, h * 0.6}, end}), 9, 1.6, Tinted, 0.1);
        ripples(b, end);
    }
    // The strokes stop before 4 below the frame, inside the overhang of 5. They are at most 11
    // below the line, where the opacity is still 0.14.
    for (double y = line; y < h + 4; y += 1.8)  // Its image.
        b.ellipse(w / 2 + b.chance(-3, 3), y, b.chance(9, 15), 0.7, faded(Tinted, 0.8 - (y - line) * 0.06));
}

void branch(Brush& b, const Frame& f) {
    // The number sets the rise to -2, 4, 10 or 16. Number 7 is a broken stump of 54, whatever the
    // frame's width.
    const double y = b.height() * 0.4, rise = f.number % 4 * 6 - 2,
                 length = f.number == 7 ? 54 : b.width() - b.chance(6, 14);
    const Path limb = curve({{-4, y + 12},
                             {length * 0.24, y},
                             {length * 0.45, y - rise + b.chance(-3, 5)},
                             {length * 0.72, y - rise + b.chance(-7, 3)},
                             {length, y - rise + b.chance(-6, 12)}});
    // A collar where the branch leaves the trunk: 48 high at the frame's left edge and 8 high at x
    // 16. The limb itself starts 4 further left, so its blunt end is not seen.
    weathered(b, {{0, y - 18}, {7, y - 7}, {17, y - 3}, {16, y + 5}, {8, y + 15}, {0, y + 30}}, 0.5, Tinted);
    for (const Point& at : bough(b, limb, 11, {2, 0.65, Up, 0.15}, Tinted))
        if (b.choose(6) == 0) moss(b, at, 4, b.chance(8, 22), Tinted);
    // The moss keeps off the collar and the tip, so the line of the branch can still be read.
    for (double t = 0.3; t < 0.85; t += b.chance(0.08, 0.24))
        moss(b, along(limb, t), b.chance(5, 10), b.chance(18, 48), Tinted);
    // Two numbers carry something of their own. The crow is lifted off the limb's middle line, so
    // that it sits on top.
    if (f.number == 3) lantern(b, along(limb, 0.92), 9);
    if (f.number == 5) crow(b, step(along(limb, 0.4), Up, 2.4), 1.3);
}

// Hangs from the band along the top of the screen, and thins out at both ends.
void canopy(Brush& b, const Frame& f) {
    const double w = b.width();
    for (double x = 16; x < w - 14; x += b.chance(9, 17)) {
        // The sine lets the leaves hang deepest in the middle and hardly at all at the ends. The
        // number sets how deep: up to 14, 20 or 26.
        const double depth = std::sin(M_PI * x / w) * b.chance(4, 14 + f.number % 3 * 6);
        // One clump sits at the top edge whatever the depth, and joins the deeper one to the band
        // above.
        leafage(b, {x, 1}, 16, 8, 4, Tinted);
        leafage(b, {x, depth}, b.chance(9, 15), 5 + depth * 0.3, 4, Tinted);
        // A deep clump leaves less length for its moss, so the beards do not sink with it.
        moss(b, {x, depth + 3}, b.chance(6, 12), b.chance(14, b.height() - depth), Tinted);
    }
    const Path liana = slack({b.chance(8, 40), 2}, {w - b.chance(8, 50), 2}, b.chance(24, 42));
    taper(b, liana, 1.6, 1, Tinted, 0.2);
    // Odd numbers end here with ivy on the liana; even ones go on and hang moss from it.
    if (f.number % 2) return ivy(b, liana, 3.6, Tinted);
    for (double t = 0.3; t < 0.75; t += b.chance(0.1, 0.2))
        moss(b, along(liana, t), 4, b.chance(8, 18), Tinted);
}

// ---------------------------------------------------------------- what stands between the trees

constexpr Reach Ripples = {0, 0, 0, 7};

// With the origin in the middle of its foot, on a hummock.
void inWater(Brush& b, const Drawing& draw) {
    // From here on x 0 is the middle, y 0 the frame's lower edge, and heights are negative. The
    // hummock comes after the drawing and covers its feet, so a drawing need not end neatly.
    placed(b, {b.width() / 2, b.height()}, 0, 1, [&] {
        draw();
        const double half = b.width() / 2;
        b.blob({{-half * 0.92, 0.4}, {-half * 0.4, -4}, {half * 0.4, -5}, {half * 0.92, 0.4}, {0, 2}},
               Tinted);
        // These rings lie below the frame, at 3.6 and 5.8, so a shape that uses this needs the 7
        // points of Ripples under it.
        for (const double y : {3.6, 5.8})
            b.ellipse(b.chance(-4, 4), y, half * (1.2 - y / 8), 0.6, faded(Tinted, 0.6));
        for (double x = -0.36; x < 0.37; x += b.chance(0.1, 0.2))
            tuft(b, {x * b.width(), 0}, b.chance(10, 20), 6, Tinted);
    });
}

void house(Brush& b, const Frame& f) {
    inWater(b, [&] {
        // Number 3 is the ruin: it leans most and stands lower, 74 above the water instead of 92.
        const double lean = f.number == 1   ? 0.05
                            : f.number == 2 ? -0.1
                                            : 0.2,
                     floor = f.number == 3 ? 74 : 92;
        placed(b, {f.number == 3 ? 2 : -4, -floor}, lean, 1.45, [&] {
            // The hut is scaled by 1.45, so the stilts are given in its own units: 92 / 1.45 is
            // 63.4, which brings them back down to the water.
            hut(b, floor / 1.45, f.number == 3);
            // The lantern hangs from the right eave, which the ruin does not have. The crow of
            // number 2 sits on the left slope of the roof.
            if (f.number != 3) lantern(b, {23, -18}, 9);
            if (f.number == 1) pole(b, {{9, -26}, {10, -36}, {13, -40}}, 3.6);
            if (f.number == 2) crow(b, {-12, -27}, 0.9);
        });
    });
}

void boat(Brush& b, const Frame&) {
    inWater(b, [&] {
        // The boat goes first and the rock after it, so the rock covers the lowest part of the
        // keel and the wreck seems to lie on it.
        placed(b, {0, -58}, 0.08, 1.25, [&] { wreck(b); });
        weathered(b, {{-36, 0}, {-26, -30}, {-22, -62}, {14, -60}, {36, -52}, {32, -26}, {42, 0}}, 1.6,
                  Tinted);  // The rock.
    });
}

// Somebody who warns the others.
void warning(Brush& b, const Frame&) {
    inWater(b, [&] {
        pole(b, {{0, 0}, {-2, -70}, {1, -150}}, 4.4);
        pole(b, {{-22, -128}, {0, -127}, {22, -131}}, 2.6);
        // Five pairs of ribs, widest near -118 and narrower above and below.
        for (double y = -123; y < -106; y += 3.8)
            for (const double side : {-1.0, 1.0})
                taper(b, curve({{0, y}, {side * (8 - std::abs(y + 118) * 0.2), y + 1}, {side * 6, y + 5}}),
                      1.8, 0.7, Tinted);
        b.blob({{-6, -101}, {0, -99}, {6, -101}, {3, -94}, {-3, -94}}, Tinted);
        // Each list holds the joints of a limb: straight bones between them and a knob on each.
        // The last leg has one joint fewer and ends at the knee.
        for (const Path& limb :
             {Path{{-7, -125}, {-14, -119}, {-20, -128}}, Path{{7, -125}, {12, -111}, {10, -98}},
              Path{{-4, -96}, {-9, -80}, {-6, -64}}, Path{{4, -96}, {8, -81}}}) {
            b.line(limb, 1.5, Tinted);
            for (const auto& [x, y] : limb) b.circle(x, y, 1.4, Tinted);
        }
        // At a scale of 1.3 the jaw reaches about 8 down, to the crossbar, so no neck is needed.
        skull(b, {3, -136}, 0.35, 1.3);
        moss(b, {18, -130}, 6, 26, Tinted);
        crow(b, {-15, -129}, 1.1);
    });
}

void totem(Brush& b, const Frame&) {
    inWater(b, [&] {
        placed(b, {-3, 0}, 0.05, 1, [&] {
            weathered(b,
                      {{-8, 0},
                       {-6, -78},
                       {-10, -84},
                       {-9, -104},
                       {-4, -109},
                       {-3, -128},
                       {3, -128},
                       {4, -109},
                       {9, -104},
                       {10, -84},
                       {6, -78},
                       {8, 0}},
                      0.6, Tinted);
            pole(b, {{-20, -112}, {20, -114}}, 2.4);
            // Everything here is drawn for both sides, with the side as a factor on x alone.
            for (const double side : {-1.0, 1.0}) {
                bough(b, curve({{side * 4, -135}, {side * 14, -139}, {side * 19, -149}, {side * 16, -160}}),
                      4, {1, 0.2, Up, 1}, Tinted);
                b.line({{side * 17, -113}, {side * 17, -102}}, 0.6, Tinted);
                for (const double turn : {-0.35, 0.0, 0.35})
                    leaf(b, {side * 17, -103}, Down + turn, 10, Tinted);
                carved(b, [&] { b.polygon({{side * 1.4, -96}, {side * 7, -101}, {side * 6, -95}}, Black); });
            }
            carved(b, [&] {
                b.polygon({{-5, -90}, {-2.5, -87}, {0, -90}, {2.5, -87}, {5, -90}, {3.4, -83}, {-3.4, -83}},
                          Black);
            });
            // The skull comes last because it covers the roots of the horns and the top of the
            // post. Its sockets are cut then, so nothing drawn later can fill them.
            skull(b, {0, -131}, 0, 1.6);
        });
    });
}

void snag(Brush& b, const Frame& f) {
    inWater(b, [&] {
        // This leaves the inner drawing only: inWater still adds the hummock and the rings. The
        // tree stops 12 short of the frame's top.
        if (f.number == 1) return deadTree(b, {-6, 0}, b.height() - 12, 0.15, Tinted);
        weathered(b,
                  {{-24, 0},
                   {-14, -30},
                   {-11, -80},
                   {-14, -122},
                   {-8, -108},
                   {-5, -134},
                   {0, -112},
                   {4, -118},
                   {7, -100},
                   {11, -106},
                   {10, -60},
                   {14, -26},
                   {26, 0}},
                  0.9, Tinted);
        carved(b, [&] { b.blob({{-2, -102}, {2, -92}, {-1, -84}, {-6, -91}}, Black); });
        // The lantern hangs from this curve, so both use the same path; the bough's own twigs go
        // by chance.
        const Path limb = curve({{6, -80}, {18, -94}, {22, -114}, {33, -126}});
        bough(b, limb, 7, {2, 0.5, Up, 0.2}, Tinted);
        lantern(b, along(limb, 0.9), 12);
        brackets(b, {-11, -98}, 9, -1, Tinted);
    });
}

void nestOnPole(Brush& b, const Frame&) {
    inWater(b, [&] {
        pole(b, {{0, 0}, {3, -50}, {-2, -90}, {0, -112}}, 5);
        // The prong ends level with the pole's top and makes a fork with it. The nest lies just
        // above, and the heron's feet are inside the bowl.
        pole(b, {{-1, -92}, {7, -102}, {9, -112}}, 2.6);
        twigs(b, {0, -113}, 12);
        heron(b, {-2, -114}, 1.05);
        moss(b, {-7, -108}, 6, 22, Tinted);
    });
}

// A weaver's nest; the rope ends in its neck.
void hangingNest(Brush& b, const Frame&) {
    // The origin is the middle of the top edge, since this nest hangs down and has no foot in the
    // water.
    placed(b, {b.width() / 2, 0}, 0, 1, [&] {
        weathered(b, curve({{-0.8, 0}, {-3, 7}, {-8, 14}, {-5, 21}, {4, 21}, {8, 14}, {3, 7}, {0.8, 0}}), 0.5,
                  Tinted);
        // Loose ends start inside the body and are drawn downwards, so they fray out below it. The
        // entrance is cut after them, or some would cross it.
        for (int i = 0; i < 16; ++i)
            taper(b, wander(b, {0, b.chance(9, 17)}, b.chance(0, M_PI), 11, 0.4, Down, 0.8), 0.9, 0.2,
                  Tinted);
        carved(b, [&] { b.ellipse(1.6, 14, 2.4, 2.9, Black); });
    });
}

// In the place of a branch.
void nestOnBranch(Brush& b, const Frame&) {
    // The limb comes in from 3 left of the frame and passes under the nest at x 30, 5 below its
    // middle.
    bough(b, curve({{-3, 42}, {14, 32}, {30, 30}, {50, 22}}), 9, {1, 0.5, Up, 0.2}, Tinted);
    twigs(b, {30, 25}, 10);
    // The eggs have the nest's own tint, so they have to stand out above its rim to be seen.
    for (const double x : {26.5, 30.0, 33.5}) b.ellipse(x, 21, 1.9, 2.8, Tinted);
    moss(b, {22, 32}, 7, 20, Tinted);
}

void reedBed(Brush& b, const Frame& f) {
    inWater(b, [&] {
        // The number takes 0, 8 or 16 off the height, so neighbouring beds differ.
        const double height = b.height() - 4 - f.number % 3 * 8;
        for (int i = 0; i < 16; ++i)
            blade(b, {b.chance(-8, 8), 0}, height * b.chance(0.6, 0.95), b.chance(-18, 18), 2, Tinted);
        for (int i = 0; i < 5; ++i) {
            // The stalks are 7 apart and shift by 3 at most, so they keep their order. They stand
            // close at the foot, at 0.3 of x, and fan out to 1.1 of it.
            const double x = (i - 2) * 7 + b.chance(-3, 3), own = height * b.chance(0.8, 1);
            const Path stalk = curve({{x * 0.3, 0}, {x * 0.5, -own * 0.6}, {x * 1.1, -own}});
            taper(b, stalk, 1.5, 0.4, Tinted);
            // Odd numbers get a club near the tip. Even ones get a plume, whose leaves shrink from
            // about 8 to under 3 towards the top.
            if (f.number % 2)
                b.limb(along(stalk, 0.82), 1.7, along(stalk, 0.93), 1.5, Tinted);
            else
                for (double t = 0.8; t < 1; t += 0.018)
                    leaf(b, along(stalk, t), -0.7 + b.chance(-0.5, 0.5), 26 * (1.1 - t), Tinted);
        }
    });
}

// ---------------------------------------------------------------- on the ground

void herb(Brush& b, const Frame& f) {
    const Point foot = {b.width() / 2, b.height()};
    const double h = b.height();
    // Asked first, because 9 can also be divided by 3 and would otherwise get arrowhead leaves.
    if (f.number == 9) {
        for (const double x : {-4.0, 0.0, 4.5})
            toadstool(b, step(foot, 0, x), h * b.chance(0.35, 0.75), x * 0.08, Black);
    } else if (f.number % 3 == 0) {  // Arrowhead leaves.
        for (const double lean : {-0.55, -0.1, 0.4}) {
            const Path stalk =
                wander(b, foot, Up + lean * 0.6, h * b.chance(0.4, 0.62), 0.1, Up + lean * 2, 1);
            taper(b, stalk, 0.9, 0.5, Black);
            // The leaf is turned much further than the stalk set out, 2.2 times the lean against
            // 0.6, so it nods outwards.
            leaf(b, stalk.back(), Up + lean * 2.2, 6.5, Black);
        }
    } else if (f.number % 3 == 1) {
        cattails(b, foot, h * 0.95, 3, Black);
    } else {
        tuft(b, foot, h * 0.9, 14, Black);
    }
}

// The game puts its middle on the ground.
void reeds(Brush& b, const Frame& f) {
    // So the roots go 3 below the middle of the frame, and the rest of the lower half stays empty.
    // A higher number means more stalks.
    cattails(b, {b.width() / 2, b.height() / 2 + 3}, b.height() / 2, 2 + f.number, Tinted);
}

// The first row that fits is taken, so a narrow pattern has to stand above a wide one:
// "root_midle_*" before "root_*", and "tile_base.png" and "tile_root_*" before "tile_*". A row
// whose drawing uses inWater needs Ripples as its reach.
constexpr Shape Shapes[] = {
    {"swamp:static.png", backdrop, {0, 0, 0, -74}},  // The water covers its foot; the splash shows all.
    {"static.png", backdrop},
    {"ground.png", water},
    {"overlay_collored.png", mist, LowMist},
    {"swamp_decor_*", horizon},

    {"root_midle_*", stilts, Splayed},
    {"tile_base.png", core},
    {"root_*", root, Flank},
    {"branch_*", branch},
    {"leaves_*", canopy},

    {"house_*", house, Ripples},
    {"broken_boat_*", boat, Ripples},
    {"skeleton_swamp.png", warning, Ripples},
    {"totem_*", totem, Ripples},
    {"strain_*", snag, Ripples},
    {"nest_01.png", nestOnPole, Ripples},
    {"nest_02.png", hangingNest},
    {"nest_03.png", nestOnBranch},
    {"grass_*", reedBed, Ripples},

    {"decor_grass_*", herb},
    {"decor_reeds_*", reeds},
    {"tile_root_*", soil::underside, soil::Hanging},
    {"tile_*", soil::surface, soil::Deep},
};

}  // namespace

std::span<const Shape> swampShapes() {
    // The table lives as long as the program, so the span and pointers to its rows stay valid
    // after the call.
    return Shapes;
}

}  // namespace assets
