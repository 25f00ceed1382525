#include "Tools/AssetBuilder/Scenery/Scenery.h"

#include <algorithm>
#include <cmath>

#include "Tools/AssetBuilder/Scenery/Strokes.h"

namespace assets {

namespace {

// ---------------------------------------------------------------- skies

bool isPlace(const std::string& place, const char* name) {
    return !place.empty() && place.substr(1) == std::string(name).substr(1);
}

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
    for (double angle = from; angle < to; angle += b.chance(0.12, 0.3)) {
        const double half = b.chance(0.015, 0.05);
        for (const double length : {90.0, 150.0, 260.0})
            b.polygon({{x, y},
                       {x + std::cos(angle - half) * length, y + std::sin(angle - half) * length},
                       {x + std::cos(angle + half) * length, y + std::sin(angle + half) * length}},
                      colour);
    }
}

void birds(Brush& b, Colour colour) {
    const double x = b.width() * b.chance(0.15, 0.5), y = b.height() * b.chance(0.2, 0.35);
    for (int i = 0; i < 7; ++i) {
        const double s = b.chance(1.4, 2.6), at = x + b.chance(-24, 24), high = y + b.chance(-12, 12);
        b.line({{at - s, high - s * 0.5}, {at, high}, {at + s, high - s * 0.6}}, 0.5, colour);
    }
}

void hangingTeeth(Brush& b, Colour colour, double longest) {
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
        b.gradient({{0, Colour(s.horizon, 0)},
                    {0.35, Colour(s.horizon, 0.28)},
                    {0.75, Colour(s.near, 0.8)},
                    {1, s.near}});
        return;
    }
    b.gradient({{0, s.far}, {0.12, s.far}, {0.5, Colour(s.lower)}, {0.8, s.far}, {1, s.middle}});
    if (f.atlas == "swamp")
        for (double y = 0.2; y < 0.8; y += 0.07)
            b.box(0, b.height() * y, b.width(), 0.5, Colour(s.horizon, 0.35 - std::abs(y - 0.5) * 0.6));
}

// ---------------------------------------------------------------- remains of large ones, forest and cave

// Points given as shares of the picture.
void shape(Brush& b, std::vector<Point> shares, bool soft = false) {
    for (auto& [x, y] : shares) x *= b.width(), y *= b.height();
    soft ? b.blob(shares, White) : b.polygon(shares, White);
}

// A bone that bends and gets thinner, from below upwards.
void rib(Brush& b, double x, double foot, double height, double lean, double thickness) {
    Point at = {x, foot};
    for (int i = 1; i <= 10; ++i) {
        const double t = i / 10.0;
        const Point next = {x + lean * std::sin(t * M_PI * 0.75), foot - height * t};
        b.limb(at, thickness * (1.1 - t * 0.9), next, thickness * (1.05 - t * 0.9), White);
        at = next;
    }
}

void rubble(Brush& b) {
    shape(b, {{0, 1.05}, {0.12, 0.92}, {0.4, 0.86}, {0.7, 0.88}, {0.9, 0.94}, {1, 1.05}}, true);
}

void dragonSkull(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    rubble(b);
    shape(b, {{0.2, 0.46}, {0.1, 0.24}, {0.02, 0.02}, {0.18, 0.14}, {0.36, 0.3}});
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
    for (double x = 0.5; x < 0.93; x += 0.07) {
        shape(b, {{x, 0.6}, {x + 0.05, 0.6}, {x + 0.02, 0.71}});
        shape(b, {{x - 0.02, 0.79}, {x + 0.03, 0.79}, {x + 0.01, 0.7}});
    }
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

constexpr Shape Shapes[] = {

    {"*static.png", drawSky},
    {"ground.png", farGround},
    {"overlay_collored.png", overlay},

    {"decor_dragon_head_*", dragonSkull},
    {"decor_ribs*", ribcage},
    {"decor_death_ogre*", ogreBones},
    {"decor_mess_*", battlefield},

};

constexpr struct {
    const char *atlas, *folder;
    std::span<const Shape> (*shapes)();
} Environments[] = {
    {"forest", "Forest/", forestShapes},
    {"swamp", "Swamp/", swampShapes},
};

}  // namespace

Sky skyOf(const std::string& place) {
    if (isPlace(place, "forest"))
        return {0x8a4a12, 0xcf8a2e, 0xf3c766, 0xfff0c0, 0xfff3d4, 0x98691c, 0x79461c, 0x5d3418, 0.3, 0.31};
    if (isPlace(place, "cave"))
        return {0x05292d, 0x0f5a5f, 0x3fa3a0, 0xb5ece0, 0xdffff5, 0x12696c, 0x0e575b, 0x0b474d, 0.5, 0.22};
    if (isPlace(place, "swamp"))
        return {0x124a36, 0x3f8a5c, 0x9fcf8f, 0xeef3c4, 0xf9fae0, 0x2e734d, 0x1d5e42, 0x0e4d39, 0.76, 0.28};
    return {0x4f7a94, 0x8fb3c4, 0xcfe0e4, 0xf6efe0, 0xfffaf0, 0x557d93, 0x42647b, 0x355168, 0.67, 0.4};
}

void drawRange(Brush& b, const std::string& place, double base, double low, double high, Colour colour) {
    const double alpha = colour.a;
    colour.a = 1;
    b.beginVeiled();
    for (double x = -20; x < b.width() + 20;) {
        const double w = b.chance(14, 40), top = base - b.chance(low, high);
        if (isPlace(place, "city")) {
            if (b.choose(2))
                b.polygon({{x - 1, top + w * 0.4}, {x + w / 2, top}, {x + w + 1, top + w * 0.4}}, colour);
            b.box(x - 0.4, top + w * 0.4, w + 0.8, b.height(), colour);
        } else if (isPlace(place, "forest")) {  // firs
            const double middle = x + w / 2, half = w * 0.36;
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
    const std::string place = slash == std::string::npos ? f.atlas : f.name.substr(0, slash);
    const Sky s = skyOf(place);
    const double w = b.width(), h = b.height(), x = w * s.sunX, y = h * s.sunY, r = h * 0.09;
    b.gradient({{0, s.top}, {0.4, s.upper}, {0.62, s.lower}, {0.8, s.horizon}, {1, s.horizon}});
    b.glow(x, y, r * 6, Colour(s.sun, 0.9));
    const Colour light(s.sun, 0.035);
    if (isPlace(place, "cave")) {
        rays(b, x, -20, 0.9, 2.3, light);
        b.glow(x, y, r * 2.4, s.sun);
        hangingTeeth(b, Colour(s.upper, 0.6), h * 0.5);
    } else {
        b.circle(x, y, r, s.sun);
        if (isPlace(place, "forest") || isPlace(place, "swamp")) rays(b, x, y, 0.2, 3.0, light);
        clouds(b, s.horizon, 0.24, h * 0.08, h * 0.6);
        birds(b, Colour(s.far, 0.8));
    }
    drawRange(b, place, h * 0.74, 6, 46, Colour(s.far, 0.3));
    drawRange(b, place, h * 0.8, 6, 36, Colour(s.far, 0.5));
    drawRange(b, place, h * 0.88, 6, 30, Colour(s.far, 0.72));
}

const Shape* findScenery(const std::string& atlas, const std::string& name) {
    for (const auto& place : Environments) {
        const bool isBorrowed = name.starts_with(place.folder);
        if (atlas != place.atlas && !isBorrowed) continue;
        const std::string own = isBorrowed ? name.substr(name.find('/') + 1) : name;
        if (const Shape* shape = findShape(place.shapes(), atlas, own)) return shape;
    }
    return findShape(Shapes, atlas, name);
}

}  // namespace assets
