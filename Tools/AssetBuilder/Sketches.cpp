/*
 * Paints atlas frames from code by matching the frame's name against wildcard patterns. The
 * scenery rows are asked first, then the table here, and the function in the matching row draws
 * through a Brush, mostly in fractions of the frame's width and height. The check for a sketch,
 * the overhang and the drawing share one lookup, so they agree on the row. A name that no row fits
 * gets a plate with its own words on it.
 */
#include "Tools/AssetBuilder/Sketches.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

#include "Tools/AssetBuilder/List.h"
#include "Tools/AssetBuilder/Scenery/Scenery.h"

namespace assets {

namespace {

constexpr Colour Black = 0x000000, Dark = 0x0b0710, White = 0xffffff, Pale = 0xdfe3e8, Grey = 0xc4c9d0;
constexpr Colour Red = 0xff5548, Cyan = 0x7df3ff, Gold = 0xffc857, Green = 0x6fdc6f, Steel = 0xe6e6f2;
constexpr Colour Rust = 0x5a2a22, Blood = 0xb3202a, Wood = 0x120c0a;

// ---------------------------------------------------------------- small decor

void sword(Brush& b, Colour blade, Colour grip) {
    const double w = b.width(), h = b.height();
    b.polygon(
        {{w * 0.5, 0}, {w * 0.78, h * 0.1}, {w * 0.72, h * 0.72}, {w * 0.28, h * 0.72}, {w * 0.25, h * 0.08}},
        blade);
    // The grip starts at 0.75 of the height, inside the guard that ends at 0.77, so no gap shows
    // between them.
    b.box(0, h * 0.72, w, h * 0.05, grip, 0.5);
    b.box(w * 0.36, h * 0.75, w * 0.28, h * 0.24, grip, 0.8);
}

// ---------------------------------------------------------------- remains

// ---------------------------------------------------------------- things in the way

// ---------------------------------------------------------------- traps

// Stains where the thing itself is: the same canvas, splashed.
void stains(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    // The number picks the spot: odd ones go left, those above 2 sit at 0.3 of the height.
    // Variants 1 to 4 thus get four different centres, and 3 lands at 0.3 by 0.3.
    const double cx = w * (f.number % 2 ? 0.3 : 0.7), cy = h * (f.number > 2 ? 0.3 : 0.6), r = std::min(w, h);
    for (int i = 0; i < 7; ++i)
        b.circle(cx + b.chance(-0.2, 0.2) * r, cy + b.chance(-0.2, 0.2) * r, b.chance(0.03, 0.12) * r, Blood);
}

void spike(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.polygon({{w * 0.5, 0}, {w * 0.85, h * 0.3}, {w * 0.15, h * 0.3}}, Steel);
    b.box(w * 0.3, h * 0.28, w * 0.4, h * 0.72, Dark);
}

// ---------------------------------------------------------------- pickables and effects

void splash(Brush& b, const Frame&) {
    const double c = b.width() / 2;
    for (int i = 0; i < 9; ++i) {
        // A streak ends at most 0.8 of the half width from the centre and is at most 0.15 thick
        // there, so it stays inside a square frame.
        const double a = b.chance(0, 2 * M_PI), r = c * b.chance(0.1, 0.8);
        b.limb({c, c}, 1.2, {c + r * std::cos(a), c + r * std::sin(a)}, c * b.chance(0.04, 0.15), Blood);
    }
}

void lightning(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    std::vector<Point> path;
    for (double y = 0; y < h; y += h / 7) path.push_back({w * b.chance(0.25, 0.75), y});
    path.push_back({w * 0.5, h});
    // Both strokes share one path, and the wide faint one must come first or it would veil the
    // white core.
    b.line(path, 4, Colour(0x7df3ff, 0.35));
    b.line(path, 1.4, White);
}

void immortal(Brush& b, const Frame&) {
    b.glow(b.width() / 2, b.height() / 2, b.width() / 2, Colour(0xffc857, 0.9));
}

// Matching a row that draws nothing still counts as a sketch, which keeps the labelled plate off a
// frame meant to be blank.
void empty(Brush&, const Frame&) {}

// ---------------------------------------------------------------- limbs

Colour skinOf(const std::string& name) {
    if (name.find("Skeleton") == 0 || name.find("SkeletalOgre") == 0) return 0xcfc9b8;
    if (name.find("Yeti") == 0) return 0x59636e;
    return Dark;
}

// Every part carries a thin pale edge on its upper side, which lifts the figure off a dark ground.
void limbPart(Brush& b, const Frame& f) {
    // The 0.2 keeps the round ends off the frame's edge. For 10 by 30, r is 4.8 and the first
    // circle spans 0.2 to 9.8; the lower one has radius 3.6 around 26.2 and ends at 29.8.
    const double w = b.width(), h = b.height(), r = std::min(w, h) / 2 - 0.2;
    const Colour skin = skinOf(f.name);
    if (h >= w)
        b.limb({w / 2, r + 0.2}, r, {w / 2, h - r * 0.75 - 0.2}, r * 0.75, skin);
    else
        b.limb({r + 0.2, h / 2}, r, {w - r - 0.2, h / 2}, r, skin);
}

// A shin with a foot that points where the figure looks.
void legPart(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    const bool right = f.name.find("hero") != std::string::npos;
    // Runs from heel to toe: 0.96 is near the right edge for a hero and, mirrored, at 0.04 for the
    // others.
    const auto x = [&](double t) { return right ? w * t : w * (1 - t); };
    const Colour skin = skinOf(f.name);
    // Radii and foot height come from the width alone, so a taller frame lengthens the shin and
    // leaves the foot as it is.
    b.limb({x(0.38), w * 0.32}, w * 0.31, {x(0.36), h - w * 0.3}, w * 0.22, skin);
    b.blob({{x(0.12), h - w * 0.3},
            {x(0.5), h - w * 0.42},
            {x(0.96), h - w * 0.14},
            {x(0.96), h - 0.2},
            {x(0.14), h - 0.2}},
           skin);
}

void scarfPart(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    // Piece 1 has its left corners at 0.2 and 0.8 of the height, just where the other pieces have
    // their right ones, so pieces of equal height join up.
    if (f.number == 1)
        b.blob({{w, h * 0.1},
                {w, h * 0.9},
                {w * 0.5, h * 0.95},
                {0, h * 0.8},
                {0, h * 0.2},
                {w * 0.5, h * 0.05}},
               Red);
    else
        b.blob({{w, h * 0.2}, {w, h * 0.8}, {w * 0.5, h * 0.85}, {0, h * 0.6}, {w * 0.4, h * 0.2}}, Red);
}

void torsoPart(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    b.blob({{w * 0.12, h * 0.12},
            {w * 0.5, 0.3},
            {w * 0.9, h * 0.12},
            {w * 0.96, h * 0.4},
            {w * 0.78, h - 0.3},
            {w * 0.22, h - 0.3},
            {w * 0.05, h * 0.4}},
           skinOf(f.name));
}

void headPart(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    const bool hero = f.name.find("hero") != std::string::npos;
    const double front = hero ? 0.7 : 0.3;
    // Drawn before the skull, which then covers the root of the horn.
    if (!hero) b.polygon({{w * 0.55, h * 0.25}, {w * 0.98, 0}, {w * 0.8, h * 0.45}}, skinOf(f.name));
    b.ellipse(w / 2, h * 0.55, w * 0.42, h * 0.43, skinOf(f.name));
    b.ellipse(w * front, h * 0.5, w * 0.07, h * 0.05, hero ? Steel : Red);
}

void weaponPart(Brush& b, const Frame& f) {
    const double w = b.width(), h = b.height();
    if (f.name.find("mace") != std::string::npos) {
        b.box(w * 0.38, h * 0.2, w * 0.24, h * 0.8, Wood);
        b.blob({{w * 0.1, h * 0.05},
                {w * 0.9, h * 0.05},
                {w * 0.95, h * 0.3},
                {w * 0.6, h * 0.42},
                {w * 0.4, h * 0.42},
                {w * 0.05, h * 0.3}},
               Rust);
        return;
    }
    if (f.name.find("spear") != std::string::npos) return spike(b, f);
    sword(b, f.name.find("hero") != std::string::npos ? Steel : Colour(0xd8cfc0), Dark);
}

void eyeball(Brush& b, const Frame&) {
    const double c = b.width() / 2;
    b.circle(c, c, c * 0.96, Dark);
    // Each smaller circle lies further left yet inside the one before, so the eye looks left like
    // the heads that are not the hero's.
    b.circle(c * 0.8, c, c * 0.5, Steel);
    b.circle(c * 0.65, c, c * 0.26, Red);
    b.circle(c * 0.58, c, c * 0.1, Dark);
}

void chieftain(Brush& b, const Frame&) {
    const double w = b.width(), h = b.height();
    b.polygon({{0, h * 0.7},
               {w * 0.1, h * 0.1},
               {w * 0.35, h * 0.45},
               {w * 0.5, 0},
               {w * 0.65, h * 0.45},
               {w * 0.9, h * 0.1},
               {w, h * 0.7}},
              Gold);
}

// The first match wins, so narrow rows must stay above wide ones: "hero_leg.png" also fits
// "*hero_*.png" and would become a plain limb if that row came earlier. A star matches slashes
// too, so rows that begin with one also find names in folders, while "hero_scarf_*" must fit from
// the first letter.
constexpr Shape Shapes[] = {
    {"transparent.png", empty},
    {"immortal.png", immortal},

    {"*_[Bb]lood*", stains},

    {"blood_*", splash},
    {"lightning_*", lightning},

    {"*_chieftain.png", chieftain},
    {"*eye_head.png", eyeball},
    {"*_sword.png", weaponPart},
    {"*_mace.png", weaponPart},
    {"*_head*.png", headPart},
    {"*_torso.png", torsoPart},
    {"hero_scarf_*", scarfPart},
    {"*_leg.png", legPart},
    {"*_leg_back.png", legPart},
    {"*hero_*.png", limbPart},
    {"*enemy_*.png", limbPart},
};

// "buttons/btn_play_off.png" says "play off" on a dark plate.
void labelled(Brush& b, const Frame& f) {
    // Without a slash rfind gives npos, and adding 1 wraps it to 0, which keeps the whole name.
    std::string text = f.name.substr(f.name.rfind('/') + 1);
    text = text.substr(0, text.rfind('.'));
    if (const auto cut = text.find('_'); cut != std::string::npos) text = text.substr(cut + 1);
    std::replace(text.begin(), text.end(), '_', ' ');
    const double w = b.width(), h = b.height();
    b.box(0, 0, w, h, Colour(f.name.find("_on.") != std::string::npos ? 0xff5548 : 0x12141c, 0.85), 4);
    b.text(text, w * 0.1, h * 0.3, w * 0.8, h * 0.4, White);
}

int lastNumber(const std::string& name) {
    // Scans back from the end for the last run of digits: "rock_12b.png" gives 12. With no digit
    // both ends reach 0, and atoi turns the empty text into 0.
    size_t end = name.size();
    while (end > 0 && !std::isdigit(static_cast<unsigned char>(name[end - 1]))) --end;
    size_t begin = end;
    while (begin > 0 && std::isdigit(static_cast<unsigned char>(name[begin - 1]))) --begin;
    return std::atoi(name.substr(begin, end - begin).c_str());
}

const Shape* shapeFor(const std::string& atlas, const std::string& name) {
    const Shape* scenery = findScenery(atlas, name);
    return scenery ? scenery : findShape(Shapes, atlas, name);
}

}  // namespace

bool hasSketch(const std::string& atlas, const std::string& name) {
    return shapeFor(atlas, name) != nullptr;
}

Overhang overhangOfSketch(const std::string& atlas, const std::string& name) {
    const Shape* shape = shapeFor(atlas, name);
    if (!shape) return {};
    const auto pixels = [](double points) { return int(std::lround(points * PixelsPerPoint)); };
    // The binding goes by position, so these names must keep the order of the members in Reach.
    const auto [left, top, right, bottom] = shape->reach;
    return {pixels(left), pixels(top), pixels(right), pixels(bottom)};
}

bool sketch(Picture& picture, const std::string& atlas, const std::string& name, const Overhang& overhang) {
    Brush brush(picture, name, overhang);
    const Frame frame{atlas, name, lastNumber(name)};
    const Shape* shape = shapeFor(atlas, name);
    if (shape)
        shape->draw(brush, frame);
    else
        labelled(brush, frame);
    return shape != nullptr;
}

}  // namespace assets
