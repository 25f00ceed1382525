#include <algorithm>
#include <cmath>

#include "Tools/AssetBuilder/Scenery/Scenery.h"
#include "Tools/AssetBuilder/Scenery/Strokes.h"

namespace assets {

namespace {

// A hut on stilts that reach down to the foot.
void hut(Brush& b, double x, double floor, double width, double foot) {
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
    for (double x = w * 0.12; x < w; x += b.chance(w * 0.2, w * 0.32))
        b.limb({x, h * 0.1}, 1.5, {x + b.chance(-1.5, 1.5), h}, 0.8, White);
}

// With a bird in it. One stands on a pole in the water.
void nest(Brush& b, const Frame&) {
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
    const double w = b.width(), h = b.height(), floor = h * (0.52 + 0.04 * f.number);
    hut(b, w * 0.44, floor, w * 0.5, h);
    for (const double x : {0.74, 0.8}) b.line({{w * x, floor}, {w * (x + 0.16), h}}, 1.2, White);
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
    for (const double angle : {-2.6, -0.6, -0.3})
        limbs(b, {w * 0.5, h * b.chance(0.34, 0.55)}, angle, w * b.chance(0.35, 0.5), 3.4, 2, White);
}

// Somebody who warns the others, on a pole.
void warning(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.limb({w * 0.5, h * 0.04}, 1.2, {w * 0.48, h}, 1.8, White);
    b.line({{w * 0.1, h * 0.2}, {w * 0.9, h * 0.18}}, 1.6, White);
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
        const double x = w * b.chance(0.2, 0.8), top = h * b.chance(0.04, 0.45),
                     lean = (x - w / 2) * b.chance(0.1, 0.8);
        b.polygon({{x - 1, h + 0.5}, {x + lean * 0.5, (h + top) / 2}, {x + lean, top}, {x + 1, h + 0.5}},
                  White);
        if (i % 4 == 0) b.limb({x + lean * 0.94, top + 3}, 1.5, {x + lean * 0.86, top + 11}, 1.5, White);
    }
}

constexpr Shape Shapes[] = {
    {"root_midle_*", stiltRoots}, {"swamp_decor_*", swampFar},
    {"leaves_*", canopy},         {"nest_*", nest},
    {"broken_boat*", boat},       {"house_*", stilts},
    {"totem_01*", totemPole},     {"swamp:grass_*", reeds},
    {"strain_*", stump},          {"skeleton_swamp*", warning},
};

}  // namespace

std::span<const Shape> swampShapes() {
    return Shapes;
}

}  // namespace assets
