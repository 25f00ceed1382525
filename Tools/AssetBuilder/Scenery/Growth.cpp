/*
 * Draws trees, undergrowth, moss, bark, mist and light onto a cairo image through a Brush. A plant
 * mostly starts as a path of points, from wander or curve, which taper widens into a filled
 * polygon; bough repeats this for its twigs and hands back places where moss or leaves can hang.
 * Every function shares the Brush's cairo context, so placed, carved, washed and veiled set a
 * transform, operator or group around a callback and undo it afterwards. blendEnds rewrites the
 * pixels themselves, so it belongs after all drawing.
 */
#include "Tools/AssetBuilder/Scenery/Growth.h"

#include <algorithm>

#include "Tools/AssetBuilder/List.h"

namespace assets::growth {

namespace {

double distance(Point a, Point b) {
    return std::hypot(b.first - a.first, b.second - a.second);
}

Point between(Point a, Point b, double share) {
    return {std::lerp(a.first, b.first, share), std::lerp(a.second, b.second, share)};
}

double lengthOf(const Path& path) {
    double length = 0;
    for (size_t i = 1; i < path.size(); ++i) length += distance(path[i - 1], path[i]);
    return length;
}

// How far the place is from the picture's nearest edge.
double roomAt(Brush& b, Point at) {
    // The place goes through the current transform into pixels, and the distance comes back in the
    // caller's units: 30 pixels at 3 pixels to the unit give 10. cairo_get_target names the
    // original picture even while a group is open, so the limits also hold inside washed and
    // veiled. Outside the picture the result is negative.
    cairo_t* c = b.cairo();
    cairo_surface_t* picture = cairo_get_target(c);
    auto [x, y] = at;
    double unitX = 1, unitY = 0;
    cairo_user_to_device(c, &x, &y);
    cairo_user_to_device_distance(c, &unitX, &unitY);
    return std::min({x, y, cairo_image_surface_get_width(picture) - x,
                     cairo_image_surface_get_height(picture) - y}) /
           std::hypot(unitX, unitY);
}

// Takes over the caller's reference. The context holds one of its own, so the caller must not
// touch the pattern after this.
void setSource(Brush& b, cairo_pattern_t* pattern) {
    cairo_set_source(b.cairo(), pattern);
    cairo_pattern_destroy(pattern);
}

void addStop(cairo_pattern_t* pattern, double at, Colour c) {
    cairo_pattern_add_color_stop_rgba(pattern, at, c.r, c.g, c.b, c.a);
}

// Needs stops sorted by height, the last below the first, because their span is the divisor: with
// stops at 20, 50 and 120 the middle one lands at share 0.3. The operator applies to this one
// paint only.
void layWash(Brush& b, const std::vector<std::pair<double, Colour>>& stops, cairo_operator_t how) {
    const double top = stops.front().first, bottom = stops.back().first;
    cairo_pattern_t* pattern = cairo_pattern_create_linear(0, top, 0, bottom);
    for (const auto& [y, colour] : stops) addStop(pattern, (y - top) / (bottom - top), colour);
    cairo_save(b.cairo());
    cairo_set_operator(b.cairo(), how);
    setSource(b, pattern);
    cairo_paint(b.cairo());
    cairo_restore(b.cairo());
}

// Pushing a group saves the graphics state and popping restores it, so the finished layer is
// painted with the transform and operator in force outside.
void grouped(Brush& b, const Drawing& draw) {
    cairo_push_group(b.cairo());
    draw();
    cairo_pop_group_to_source(b.cairo());
    cairo_paint(b.cairo());
}

}  // namespace

Colour mix(Colour from, Colour to, double share) {
    for (const auto channel : {&Colour::r, &Colour::g, &Colour::b, &Colour::a})
        from.*channel = std::lerp(from.*channel, to.*channel, share);
    return from;
}

Colour faded(Colour colour, double alpha) {
    colour.a *= alpha;
    return colour;
}

// --- Lines ---

Point step(Point from, double angle, double length) {
    return {from.first + std::cos(angle) * length, from.second + std::sin(angle) * length};
}

// A Catmull-Rom spline, which passes through the given points themselves. Six steps to a stretch
// turn 6 points into 31. The input must hold at least one point; a single one comes back alone.
Path curve(const Path& points) {
    constexpr int Steps = 6;
    const auto spline = [](double a, double b, double c, double d, double t) {
        return b + t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a))) / 2;
    };
    Path path;
    for (size_t i = 0; i + 1 < points.size(); ++i) {
        // An end point stands in for the neighbour it lacks.
        const Point a = points[i ? i - 1 : 0], b = points[i], c = points[i + 1],
                    d = points[std::min(i + 2, points.size() - 1)];
        for (int j = 0; j < Steps; ++j) {
            const double t = double(j) / Steps;
            path.push_back({spline(a.first, b.first, c.first, d.first, t),
                            spline(a.second, b.second, c.second, d.second, t)});
        }
    }
    // Within a stretch t stops at 5/6, as the next stretch begins with the shared point; the very
    // last point has no successor and is added here.
    path.push_back(points.back());
    return path;
}

Point along(const Path& path, double share) {
    // The share counts points, not length: on a path of 5 points 0.6 gives 2.4, which is 40% of
    // the way from the third to the fourth. An empty path is not allowed.
    const double at = std::clamp(share, 0.0, 1.0) * double(path.size() - 1);
    return between(path[size_t(at)], path[std::min(size_t(at) + 1, path.size() - 1)], at - std::floor(at));
}

double angleAlong(const Path& path, double share) {
    // The direction is taken across a short span around the place. At the ends along clamps the
    // share, so the span becomes one-sided; a path of one point gives 0.
    const Point a = along(path, share - 0.02), b = along(path, share + 0.02);
    return std::atan2(b.second - a.second, b.first - a.first);
}

Path wander(Brush& b, Point from, double angle, double length, double crook, double goal, double pull) {
    constexpr int Joints = 5;
    Path points = {from};
    // The stray changes sides at each joint, so the line zigzags about its course instead of
    // bending into an arc.
    double side = b.choose(2) ? 1 : -1;
    for (int i = 0; i < Joints; ++i, side = -side) {
        const Point next = step(points.back(), angle + side * crook * b.chance(0, 1), length / Joints);
        // Growth stops within 2 units of the edge, but only when the next joint would be nearer to
        // it than the last, so a line that starts at the edge can still grow inwards. Stopped at
        // once, the path has a single point, which taper and bough accept and draw nothing for.
        if (const double room = roomAt(b, next); room < 2 && room < roomAt(b, points.back())) break;
        points.push_back(next);
        // The remainder picks the shorter way round to the goal. Each joint closes pull / 5 of the
        // gap still left: with pull 1 the last step is taken after four turns, when 1 - 0.8^4,
        // about 59%, is closed, chance aside.
        angle += std::remainder(goal - angle, 2 * M_PI) * pull / Joints + b.chance(-0.4, 0.4) * crook;
    }
    return curve(points);
}

void taper(Brush& b, const Path& path, double from, double to, Colour colour, double knots) {
    if (path.size() < 2) return;
    // The swellings are spaced by the starting width, so thick wood gets long bulges and thin wood
    // short ones; the floor of 2 keeps fine lines from jittering.
    const double length = lengthOf(path), wave = std::max(from, 2.0);
    Path outline;
    for (const double side : {1.0, -1.0}) {
        // Each side has its own phase, otherwise the bulges would mirror each other like beads.
        const double phase = b.chance(0, 7);
        Path edge;
        for (size_t i = 0; i < path.size(); ++i) {
            const double t = double(i) / double(path.size() - 1), way = t * length / wave;
            const double swell =
                1 + knots * (std::sin(way * 1.7 + phase) + 0.6 * std::sin(way * 3.9 + 2 * phase));
            // The width drops a little faster than evenly: from 10 to 0 it is about 4.2 halfway.
            // Half of it goes to each side of the path.
            edge.push_back(step(path[i], angleAlong(path, t) + side * Down,
                                std::lerp(to, from, std::pow(1 - t, 1.25)) * swell / 2));
        }
        // The second side runs back from the tip to the start, so the two join into one outline
        // that does not cross itself at the ends.
        if (side < 0) std::ranges::reverse(edge);
        outline.insert(outline.end(), edge.begin(), edge.end());
    }
    b.polygon(outline, colour);
}

// The corners themselves stay put; only points between them are moved, by up to `depth` in a
// random direction. An edge no longer than four depths stays straight. `depth` must be above 0,
// since it is also the stride of the loop.
void weathered(Brush& b, const Path& corners, double depth, Colour colour) {
    Path outline;
    for (size_t i = 0; i < corners.size(); ++i) {
        const Point from = corners[i], to = corners[(i + 1) % corners.size()];
        const double length = distance(from, to);
        outline.push_back(from);
        for (double way = depth * 3; way < length - depth; way += depth * b.chance(2, 6))
            outline.push_back(step(between(from, to, way / length), b.chance(0, 7), b.chance(0, depth)));
    }
    b.polygon(outline, colour);
}

// --- Plants ---

Path bough(Brush& b, const Path& limb, double width, const Habit& habit, Colour colour) {
    // Recursion: each level draws its limb, then grows twigs with one fork fewer until none are
    // left. A limb that wander cut off at its first joint has no length and offers no places.
    if (limb.size() < 2) return {};
    taper(b, limb, width, 0.3, colour, 0.12);
    Path places = {along(limb, 0.6), limb.back()};
    if (habit.forks == 0) return places;
    Habit finer = habit;
    --finer.forks;
    double side = b.choose(2) ? 1 : -1;
    // The strides allow two to four twigs on a limb, on alternating sides, and leave the base
    // bare. Three forks therefore mean at most 1 + 4 + 16 + 64 = 85 limbs, which is the cost to
    // weigh before raising the number.
    for (double t = b.chance(0.28, 0.4); t < 0.88; t += b.chance(0.16, 0.28), side = -side) {
        const Path twig =
            wander(b, along(limb, t), angleAlong(limb, t) + side * b.chance(0.6, 1.1),
                   lengthOf(limb) * (1.15 - t) * b.chance(0.45, 0.7), habit.crook, habit.goal, habit.pull);
        // The same curve as in taper, so a twig starts at roughly 62% of the limb's width at that
        // very place.
        const Path more = bough(b, twig, 0.3 + width * std::pow(1 - t, 1.25) * 0.62, finer, colour);
        places.insert(places.end(), more.begin(), more.end());
    }
    return places;
}

void leaf(Brush& b, Point at, double angle, double length, Colour colour) {
    const Point tip = step(at, angle, length);
    // A leaf too near the edge is left out whole rather than cut.
    if (roomAt(b, tip) < 0.8 || roomAt(b, at) < 0.8) return;
    const auto beside = [&](double share, double out) {
        return step(between(at, tip, share), angle + Down, out * length);
    };
    b.polygon({at, beside(0.15, 0.15), beside(0.4, 0.23), beside(0.7, 0.15), tip, beside(0.7, -0.13),
               beside(0.4, -0.22), beside(0.15, -0.16)},
              colour);
}

void spray(Brush& b, Point at, double angle, double size, Colour colour) {
    // The strides give three to five leaves across the fan.
    for (double turn = -1.3; turn < 1.4; turn += b.chance(0.55, 0.95))
        leaf(b, at, angle + turn, size * b.chance(0.7, 1.2), colour);
}

void leafage(Brush& b, Point middle, double rx, double ry, double size, Colour colour) {
    const double phase = b.chance(0, 7);
    const auto place = [&](double angle, double way) {
        // Two waves, three and seven to the round, make the outline lobed. Core and sprays share
        // the phase, so the loose leaves follow the same lobes.
        way *= 1 + 0.16 * std::sin(3 * angle + phase) + 0.1 * std::sin(7 * angle + 2 * phase);
        return Point{middle.first + std::cos(angle) * way * rx, middle.second + std::sin(angle) * way * ry};
    };
    Path core;
    for (double angle = 0; angle < 6.2; angle += 0.3) core.push_back(place(angle, 0.68));
    b.polygon(core, colour);
    // One part grows with the area and one with the rim: radii of 20 and leaves of 5 give 41.6 +
    // 12, so 53 sprays.
    for (int i = int(rx * ry / (size * size) * 2.6 + (rx + ry) / size * 1.5); i > 0; --i) {
        // Sprays start at 0.55, inside the core's 0.68, so no gap opens between them. The power
        // gathers them inwards and thins out the rim.
        const double angle = b.chance(-M_PI, M_PI), way = 0.55 + 0.45 * std::pow(b.chance(0, 1), 1.6);
        // Leaves point outwards, turned 30% of the way towards the ground.
        const double drooping = angle + std::remainder(Down - angle, 2 * M_PI) * 0.3;
        spray(b, place(angle, way), drooping + b.chance(-0.5, 0.5), size, colour);
    }
}

void ivy(Brush& b, const Path& stem, double size, Colour colour) {
    taper(b, stem, size * 0.22, size * 0.1, colour);
    // One leaf size as a share of the stem. On a stem no longer than that the stride is 1 and the
    // loop draws no leaf, which also keeps an empty path away from along.
    const double stride = size / std::max(lengthOf(stem), size);
    double side = 1;
    for (double t = stride; t < 1; t += stride * b.chance(0.4, 1.2), side = -side)
        leaf(b, along(stem, t), Down + side * b.chance(0.5, 1.4), size * b.chance(0.7, 1.2) * (1.1 - t * 0.4),
             colour);
}

void moss(Brush& b, Point at, double width, double length, Colour colour) {
    if (roomAt(b, at) < width * 0.6) return;
    // Short beards get finer, denser strands; from a length of 24 on they have full thickness.
    const double fine = std::min(1.0, 0.4 + length / 40);
    for (double x = -0.5; x < 0.5; x += b.chance(0.6, 1.3) * fine / width) {
        // The middle strands hang longest; at the sides only about a quarter of the length is
        // left.
        const double own = length * (1 - 1.5 * std::abs(x)) * b.chance(0.5, 1);
        const Point belly = {at.first + x * width * 0.8, at.second + own * b.chance(0.2, 0.4)};
        const Colour strand = faded(colour, b.choose(3) ? 1 : 0.6);
        taper(b, curve({step(at, 0, x * width * 0.2), step(belly, Up - x, own * 0.12), belly}), 0.5 * fine,
              1.1 * fine, strand);
        // The hanging part starts 0.2 above the belly, at the width where the upper part ends, so
        // the two overlap without a notch.
        taper(b, wander(b, step(belly, Up, 0.2), Down - x * 0.2, own * 0.7, 0.22, Down + 0.08, 2), 1.1 * fine,
              0.12, strand, 0.3);
    }
}

Path slack(Point from, Point to, double sag) {
    Path path;
    for (int i = 0; i <= 24; ++i) {
        const double t = i / 24.0;
        // A parabola: 4t(1 - t) is 0 at both ends and 1 in the middle, so the line hangs exactly
        // `sag` below its midpoint.
        path.push_back(step(between(from, to, t), Down, sag * 4 * t * (1 - t)));
    }
    return path;
}

void blade(Brush& b, Point foot, double height, double lean, double width, Colour colour) {
    const auto [x, y] = foot;
    cairo_t* c = b.cairo();
    cairo_move_to(c, x - width / 2, y);
    cairo_curve_to(c, x - width / 2, y - height * 0.5, x + lean * 0.25 - width / 2, y - height * 0.85,
                   x + lean, y - height);
    cairo_curve_to(c, x + lean * 0.25 + width / 2, y - height * 0.8, x + width / 2, y - height * 0.5,
                   x + width / 2, y);
    // The outline already lies on the context as curves, so no corners are passed here.
    b.polygon({}, colour);
}

void tuft(Brush& b, Point foot, double height, int blades, Colour colour) {
    for (int i = 0; i < blades; ++i) {
        const double side = b.chance(-1, 1);
        // Outer blades lean further and are up to 35% shorter, which rounds the tuft.
        blade(b, {foot.first + side * height * 0.14, foot.second},
              height * b.chance(0.5, 1) * (1 - 0.35 * side * side), side * height * 0.42,
              0.5 + height * 0.028, colour);
    }
}

void frond(Brush& b, Point foot, double angle, double length, Colour colour) {
    // The frond bends over to the side it already leans to.
    const double curl = std::cos(angle) < 0 ? -1 : 1;
    const int pairs = std::clamp(int(length * 0.6), 8, 18);
    Path stem = {foot};
    for (int i = 0; i < pairs; ++i) {
        const double t = double(i) / pairs;
        // The bend grows with t, so the stem leaves the ground nearly straight and curls at the
        // tip. In all it turns by about 1.3 radians.
        angle += curl * t * 2.9 / pairs;
        stem.push_back(step(stem.back(), angle, length / pairs));
        if (t < 0.12) continue;
        // Leaflets are longest about a third of the way up and shrink to almost nothing at the
        // tip.
        const double size = length * 0.19 * std::sin(M_PI * (0.25 + 0.72 * t));
        for (const double side : {-1.1, 1.1})
            b.polygon({step(stem.back(), angle, -length / pairs * 0.6), step(stem.back(), angle + side, size),
                       step(stem.back(), angle, length / pairs * 0.5)},
                      colour);
    }
    taper(b, stem, 0.3 + length * 0.02, 0.2, colour);
}

void bracken(Brush& b, Point foot, double height, Colour colour) {
    for (double turn = -0.8; turn < 0.85; turn += b.chance(0.28, 0.5))
        frond(b, foot, Up + turn, height * b.chance(0.8, 1.2) * (1 - 0.3 * std::abs(turn)), colour);
}

void cattails(Brush& b, Point foot, double height, int stalks, Colour colour) {
    tuft(b, foot, height * 0.72, stalks * 3, colour);
    for (int i = 0; i < stalks; ++i) {
        // Each stalk has its own slot, so chance cannot bunch them: of four, the first falls
        // between -0.95 and -0.55.
        const double side = (i + b.chance(0.1, 0.9)) / stalks * 2 - 1, own = height * b.chance(0.7, 1);
        const auto [x, y] = foot;
        const Path stalk = curve({{x + side * height * 0.06, y},
                                  {x + side * height * 0.11, y - own * 0.5},
                                  {x + side * height * 0.24, y - own}});
        const double thick = 0.45 + height * 0.014;
        taper(b, stalk, thick, 0.25, colour);
        b.limb(along(stalk, 0.78), thick, along(stalk, 0.89), thick * 0.9, colour);
    }
}

void toadstool(Brush& b, Point foot, double height, double lean, Colour colour) {
    const double wide = b.chance(3, 5), high = b.chance(2.2, 3.8);
    placed(b, foot, lean, height / 10, [&] {
        // The stem reaches up to -8, past the cap's underside at about -6.5, so no gap shows
        // between them.
        taper(b, curve({{0, 0.5}, {0.6, -4}, {0, -8}}), 2, 0.9, colour);
        Path cap = curve({{-wide, -6.2},
                          {-wide * 0.6, -6.6 - high * 0.6},
                          {0, -6.6 - high},
                          {wide * 0.6, -6.8 - high * 0.6},
                          {wide, -6.6}});
        cap.push_back({0, -6.9});
        b.polygon(cap, colour);
    });
}

void brackets(Brush& b, Point at, double size, double side, Colour colour) {
    for (const double share : {0.7, 1.0, 0.55}) {
        // The sign of `side` goes into the scale, so placed mirrors the shelf. Its back reaches 5
        // units behind the place, into whatever bears it.
        placed(b, at, b.chance(-0.12, 0.12), side * size * share / 10, [&] {
            b.blob({{-5, -2}, {4, -2.2}, {9, -1.2}, {9.6, 0.6}, {4, 1.2}, {-1, 3.4}, {-5, 3}}, colour);
        });
        at.second += size * 0.62;
    }
}

void deadTree(Brush& b, Point foot, double height, double lean, Colour colour) {
    const double width = height * b.chance(0.09, 0.12);
    const Path trunk = wander(b, foot, Up + lean, height, 0.3, Up, 0.8);
    // Two roots, from low on the trunk out to just below the foot.
    for (const double side : {-1.0, 1.0})
        taper(b,
              curve({along(trunk, 0.16),
                     {foot.first + side * width * 0.55, foot.second - width * 0.3},
                     {foot.first + side * width * b.chance(1.3, 2), foot.second + 1}}),
              width * 0.7, width * 0.2, colour);
    // The trunk is itself a bough; the two side limbs below add their places to the same list, and
    // moss comes after all the wood so that it hangs in front.
    Path places = bough(b, trunk, width, {3, 0.5, Up, 0.25}, colour);
    for (const double side : {-1.0, 1.0}) {
        const Path limb =
            wander(b, along(trunk, b.chance(0.3, 0.55)), Up + side * 1.2, height * 0.5, 0.4, Up, 1);
        const Path more = bough(b, limb, width * 0.42, {2, 0.5, Up, 0.25}, colour);
        places.insert(places.end(), more.begin(), more.end());
    }
    for (const Point& at : places)
        if (b.choose(12) == 0) moss(b, at, height * 0.04, height * b.chance(0.12, 0.28), colour);
}

Path flank(Brush& b, double top, double bottom, double swell) {
    Path waves = {{0, top}};
    bool isOut = true;
    for (double y = top + b.chance(16, 30); y < bottom - 24; y += b.chance(24, 52), isOut = !isOut) {
        const double t = (y - top) / (bottom - top);
        // Bulges and hollows alternate, over a flare that the cube keeps for the foot. With a
        // swell of 20, halfway down, a hollow lies at 4.3 and a bulge between 11.3 and 16.7.
        waves.push_back({2.8 + swell * (t * t * t * 0.6 + (isOut ? b.chance(0.35, 0.62) : 0)), y});
    }
    waves.push_back({3.5 + swell, bottom});
    const Path edge = curve(waves);
    Path outline = edge;
    // The outline closes at -3, beyond the straight side at 0, so it overlaps the core instead of
    // leaving a seam.
    outline.insert(outline.end(), {{-3, bottom}, {-3, top}});
    weathered(b, outline, 0.55, Tinted);
    for (double t = 0.1; t < 0.95; t += b.chance(0.03, 0.12)) {  // Bark that peels.
        const auto [x, y] = along(edge, t);
        // Turns the flake upside down: with 1 its long side lies above the tip, with -1 below.
        const double way = b.choose(3) ? 1 : -1;
        b.polygon({{x - 2, y - way * b.chance(5, 10)}, {x + b.chance(0.8, 2), y + way}, {x - 2, y + way * 2}},
                  Tinted);
    }
    return edge;
}

void furrows(Brush& b, const Path& edge, double inner) {
    // The wider the strip of bark, the closer the furrows follow each other along it. `inner` must
    // be below 6 for the stride to stay positive.
    for (double from = 0; from < 0.95; from += b.chance(0.1, 0.5) / (6 - inner)) {
        const double across = b.chance(0.1, 0.95), length = b.chance(0.06, 0.2), width = b.chance(0.7, 1.9);
        Path left, right;
        for (double t = 0; t < 1.01; t += 0.1) {
            const auto [x, y] = along(edge, std::min(from + length * t, 1.0));
            // Placed as a share between `inner` and the edge, the furrow follows the edge's waves,
            // more closely the nearer it is. The sine brings its width to nothing at both ends.
            const double middle = std::lerp(inner, x - 1.5, across) + b.chance(-0.3, 0.3),
                         half = width * std::sin(M_PI * t) / 2;
            left.push_back({middle - half, y});
            right.push_back({middle + half, y});
        }
        left.insert(left.end(), right.rbegin(), right.rend());
        b.polygon(left, shaded(0.08 + 0.14 * across));
    }
}

void bark(Brush& b, double depth) {
    const double w = b.width(), h = b.height();
    const auto furrow = [&](double x, double top, double length, double width, double shade) {
        Path outline;
        for (double round = 0; round < 2; round += 2.5 / length) {  // Down one side and up the other.
            // From 0 to 1 y runs down, from 1 to 2 back up, in strides of 2.5 units. The sine
            // below changes sign at the turn and so puts the way back on the other side.
            const double y = top + length * std::min(round, 2 - round);
            // The sway depends on nothing but x and y, so both sides of a furrow bend together.
            const double middle = x + 0.35 * std::sin(y / 3.1 + x) + 0.5 * std::sin(y / 19 + x * 2);
            outline.push_back({middle + width / 2 * std::sin(M_PI * round) * b.chance(0.4, 1.4), y});
        }
        b.polygon(outline, faded(0x000000, depth * shade));
    };
    // The ground is laid outside the veil, so towards the top and bottom only the furrows fade,
    // not the trunk.
    b.box(-1, -1, w + 2, h + 2, Tinted);
    veiled(b, {{1, 0}, {h * 0.06, 1}, {h * 0.7, 1}, {h * 0.92, 0.6}, {h - 2, 0}}, [&] {
        for (double x = 3; x < w - 2.5; x += b.chance(3.2, 5)) {
            furrow(x, -h * 0.5, h * b.chance(1.1, 1.6), b.chance(1.6, 3), b.chance(0.25, 0.45));
            for (double y = b.chance(-20, 0); y < h; y += b.chance(14, 34))
                furrow(x + b.chance(-0.6, 0.6), y, b.chance(12, 26), b.chance(0.7, 1.3), b.chance(0.4, 0.9));
        }
        // Short marks break up the long lines. Three units from the sides is just enough: half of
        // 3 times 1.4, plus 0.85 of sway, makes 2.95.
        for (int i = 0; i < 230; ++i)
            furrow(b.chance(3, w - 3), b.chance(0, h), b.chance(6, 10), b.chance(1, 3), b.chance(0.2, 0.45));
    });
}

// --- Air ---

void haze(Brush& b, Point middle, double rx, double ry, Colour colour) {
    cairo_t* c = b.cairo();
    cairo_save(c);
    cairo_translate(c, middle.first, middle.second);
    // A unit circle stretched into an ellipse, so neither radius may be 0. The pattern has to be
    // set after the scaling, as cairo fixes it to the transform of that moment.
    cairo_scale(c, rx, ry);
    cairo_pattern_t* pattern = cairo_pattern_create_radial(0, 0, 0, 0, 0, 1);
    // The power of 3 lets the opacity run out flat at the rim, so no outline shows; halfway out it
    // is about 0.42.
    for (double t = 0; t < 1.01; t += 0.1) addStop(pattern, t, faded(colour, std::pow(1 - t * t, 3)));
    setSource(b, pattern);
    cairo_rectangle(c, -1, -1, 2, 2);
    cairo_fill(c);
    cairo_restore(c);
}

void shaft(Brush& b, Point from, double angle, double length, double width, Colour colour) {
    placed(b, from, angle, 1, [&] {
        // Five nested beams add up towards the middle, which softens the sides. With an opaque
        // colour the brightest place reaches 1 - 0.8^5, about 67%, on the axis and 20% at the
        // outer edge.
        for (const double share : {1.0, 0.85, 0.7, 0.55, 0.35}) {
            cairo_t* c = b.cairo();
            cairo_pattern_t* pattern = cairo_pattern_create_linear(0, 0, length, 0);
            for (const auto& [at, alpha] : {Point{0, 0}, {0.22, 0.2}, {0.55, 0.15}, {1, 0}})
                addStop(pattern, at, faded(colour, alpha));
            setSource(b, pattern);
            const double half = width * share / 2;
            for (const auto& [x, y] :
                 {Point{0, -half * 0.3}, {length, -half}, {length, half}, {0, half * 0.3}})
                cairo_line_to(c, x, y);
            cairo_fill(c);
        }
    });
}

void wash(Brush& b, const std::vector<std::pair<double, Colour>>& stops) {
    layWash(b, stops, CAIRO_OPERATOR_OVER);
}

void flock(Brush& b, Point middle, int birds, double size, Colour colour) {
    for (int i = 0; i < birds; ++i) {
        const double way = b.chance(-1, 1), beat = b.chance(-0.2, 0.9);
        // Birds further right fly higher, so the flock forms a loose slanting line.
        const Point at = {middle.first + way * size * 12, middle.second + (b.chance(-3, 3) - way * 3) * size};
        placed(b, at, b.chance(-0.4, 0.2), size * b.chance(0.6, 1.1), [&] {
            for (const double side : {-1.0, 1.0})
                b.polygon({{0, -0.12},
                           {side * 0.5, -0.3 - beat * 0.4},
                           {side * 1.2, -beat * 0.7},
                           {side * 0.5, -beat * 0.35},
                           {0, 0.3}},
                          colour);
        });
    }
}

// --- Ways to draw ---

void placed(Brush& b, Point at, double angle, double scale, const Drawing& draw) {
    cairo_t* c = b.cairo();
    cairo_save(c);
    cairo_translate(c, at.first, at.second);
    cairo_rotate(c, angle);
    // Only x takes the sign, so a mirrored drawing stays upright. Scaling acts before the turn: at
    // scale -2 the point (3, 1) becomes (-6, 2) and is then rotated and moved. A scale of 0 would
    // put the context into an error state.
    cairo_scale(c, scale, std::abs(scale));
    draw();
    cairo_restore(c);
}

void carved(Brush& b, const Drawing& draw) {
    cairo_save(b.cairo());
    // The opacity of what is drawn decides how much goes; its colour does not matter. Inside a
    // group only that group is cut, not the picture behind it.
    cairo_set_operator(b.cairo(), CAIRO_OPERATOR_DEST_OUT);
    draw();
    cairo_restore(b.cairo());
}

void washed(Brush& b, const std::vector<std::pair<double, Colour>>& stops, const Drawing& draw) {
    grouped(b, [&] {
        draw();
        // ATOP keeps the opacity of what is there, so the wash colours the shape and nothing
        // around it.
        layWash(b, stops, CAIRO_OPERATOR_ATOP);
    });
}

void veiled(Brush& b, const std::vector<std::pair<double, double>>& opacities, const Drawing& draw) {
    std::vector<std::pair<double, Colour>> stops;
    for (const auto& [y, opacity] : opacities) stops.push_back({y, Colour(0, opacity)});
    grouped(b, [&] {
        draw();
        // DEST_IN multiplies what is there by the opacity of the wash; the black in the stops
        // never shows.
        layWash(b, stops, CAIRO_OPERATOR_DEST_IN);
    });
}

// Expects 32-bit pixels with alpha in the top byte, and an overlap of at most half the width, or
// columns in the middle would be thinned twice. A second call would thin the ends again.
void blendEnds(Brush& b, double overlap) {
    cairo_surface_t* picture = cairo_get_target(b.cairo());
    // Cairo must finish pending drawing before the pixels are read directly, and be told of the
    // change at the end.
    cairo_surface_flush(picture);
    const int width = cairo_image_surface_get_width(picture),
              height = cairo_image_surface_get_height(picture);
    const double pixels = overlap * PixelsPerPoint;
    for (int y = 0; y < height; ++y) {
        uint8_t* row = cairo_image_surface_get_data(picture) + y * cairo_image_surface_get_stride(picture);
        for (int x = 0; x + 0.5 < pixels; ++x)
            for (const int column : {x, width - 1 - x}) {
                uint32_t& pixel = reinterpret_cast<uint32_t*>(row)[column];
                const double alpha = (pixel >> 24) / 255.0;
                // Nothing to thin, and the factor below divides by alpha.
                if (alpha == 0) continue;
                // What the two let through multiplies to what one would.
                const double factor = (1 - std::pow(1 - alpha, (x + 0.5) / pixels)) / alpha;
                uint32_t thinned = 0;
                // Colours are stored multiplied by alpha, so all four bytes shrink by the same
                // factor. It never exceeds 1, so no byte spills into the next.
                for (int shift = 0; shift < 32; shift += 8)
                    thinned |= uint32_t(std::lround((pixel >> shift & 255) * factor)) << shift;
                pixel = thinned;
            }
    }
    cairo_surface_mark_dirty(picture);
}

}  // namespace assets::growth
