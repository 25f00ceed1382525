#include "Tools/AssetBuilder/Scenery/Soil.h"

#include <algorithm>

#include "Tools/AssetBuilder/Scenery/Growth.h"

namespace assets::soil {

using namespace growth;

namespace {

constexpr Colour Black = 0x000000;
// The game draws a tile a tenth wider than its place, so this much of its right end lies under the next one.
constexpr double Overlap = 16 - 16 / 1.1;
// Where two maps meet, the black of the second covers a point of the first. So a tile is whole from here on.
constexpr double Start = -1;

struct Light {
    Colour edge, earth, grass;
};

Light lightOf(const Frame& f) {
    if (f.atlas == "swamp") return {0xc8e89a, 0x3f9a68, 0x06281c};
    return {0xffd27a, 0xb86a26, 0x2c1608};
}

void pebble(Brush& b, Point at, double size, Colour colour) {
    Path outline;
    for (double angle = b.chance(0, 1); angle < 6; angle += b.chance(0.7, 1.2))
        outline.push_back({at.first + std::cos(angle) * size * b.chance(0.85, 1.15),
                           at.second + std::sin(angle) * size * b.chance(0.55, 0.75)});
    veiled(b, {{at.second - size * 0.7, 1}, {at.second + size * 0.7, 0.2}},
           [&] { b.polygon(outline, colour); });
}

// The glow under the surface, the same in every tile, with crumbs and rootlets of the tile's own.
void topsoil(Brush& b, const Light& light) {
    const double h = b.height();
    cairo_save(b.cairo());
    cairo_translate(b.cairo(), Start - Overlap, 0);
    cairo_rectangle(b.cairo(), 0, h, b.width(), 15);
    cairo_clip(b.cairo());
    // Across the overlap one tile fades as the next one comes.
    cairo_pattern_t* ends = cairo_pattern_create_linear(0, 0, b.width(), 0);
    const double share = Overlap / b.width();
    for (const auto& [at, alpha] : {Point{0, 0}, {share, 1}, {1 - share, 1}, {1, 0}})
        cairo_pattern_add_color_stop_rgba(ends, at, 0, 0, 0, alpha);
    cairo_push_group(b.cairo());
    wash(b,
         {{h, faded(light.earth, 0.34)}, {h + 4, faded(light.earth, 0.17)}, {h + 15, faded(light.earth, 0)}});
    cairo_pop_group_to_source(b.cairo());
    cairo_mask(b.cairo(), ends);
    cairo_pattern_destroy(ends);
    cairo_restore(b.cairo());

    for (int i = 0; i < 2; ++i)
        bough(
            b,
            wander(b, {b.chance(3, 13), h + 1}, Down + b.chance(-0.6, 0.6), b.chance(5, 12), 0.6, Down, 0.6),
            0.9, {1, 0.5, Down, 0.5}, faded(light.earth, 0.2));
    for (int i = b.choose(4); i > 0; --i)
        pebble(b, {b.chance(3, 13), h + b.chance(4, 12)}, b.chance(0.7, 2), faded(light.earth, 0.32));
}

// The lit crust: it joins its neighbours at the same height and hangs down in tongues between them.
void crust(Brush& b, const Light& light, double hump) {
    const double w = b.width(), h = b.height();
    const Path top =
        curve({{Start, h}, {w * 0.3, h - b.chance(0, hump)}, {w * 0.65, h - b.chance(0, hump)}, {w, h}});
    const auto band = [&](double least, double most, Colour colour) {
        Path outline = top;
        outline.push_back({w, h + least});
        for (double t = 0.93; t > 0.04; t -= b.chance(0.04, 0.1))
            outline.push_back(
                step(along(top, t), Down, least + (most - least) * std::pow(b.chance(0, 1), 2.5)));
        outline.push_back({Start, h + least});
        b.polygon(outline, colour);
    };
    band(1.8, 5, mix(light.earth, Black, 0.56));
    band(0.7, 2, mix(mix(light.edge, light.earth, 0.6), Black, 0.15));
    taper(b, top, 0.5, 0.5, light.edge);
}

void grass(Brush& b, const Light& light, double leftHeight, double rightHeight) {
    const double w = b.width(), h = b.height();
    const auto row = [&](double gap, double scale, double width, double foot, Colour colour) {
        for (double x = b.chance(0.5, gap); x < w - 0.5; x += b.chance(0.3, gap)) {
            const double high =
                std::lerp(leftHeight, rightHeight, x / w) * scale * (0.35 + std::pow(b.chance(0, 1), 2));
            const double lean = std::clamp(b.chance(-0.5, 0.5) * high, 0.3 - x, w - 0.3 - x);
            if (high > 0.8) blade(b, {x, h + foot}, high + foot, lean, width, colour);
        }
    };
    row(1.8, 1.25, 1, 0.2, light.grass);
    row(1.6, 0.9, 1.1, 0.2, Black);
    crust(b, light, 0.4);
    row(3, 0.55, 0.6, 0.6, mix(light.edge, light.earth, 0.55));
    row(4.5, 0.7, 1, 2.4, light.grass);
}

void bare(Brush& b, const Light& light, const Frame& f) {
    const double h = b.height(), x = b.chance(5, 11);
    switch (f.number % 5) {
        case 0:
            toadstool(b, {x, h}, 5.5, 0.15, light.grass);
            toadstool(b, {x - 2.6, h}, 3.4, -0.35, Black);
            break;
        case 1:  // A root comes up for air.
            taper(b, curve({{x - 4.5, h + 1}, {x - 2, h - 2.4}, {x + 1.5, h - 2.2}, {x + 4.5, h + 1}}), 1.8,
                  1, light.grass, 0.15);
            break;
        case 2:
            weathered(b, {{x - 3.5, h}, {x - 2, h - 2.8}, {x + 1.5, h - 3.2}, {x + 3.5, h}}, 0.3,
                      light.grass);
            break;
        default:
            tuft(b, {x, h}, b.chance(3.5, 6), 6, Black);
    }
    crust(b, light, 1.5);
}

void taproot(Brush& b, double length, Colour colour) {
    const double lean = b.chance(-0.3, 0.3);
    bough(b, wander(b, {8, b.height() + 1}, Down + lean, length, 0.4, Down - lean, 1.2), 2 + length * 0.04,
          {3, 0.6, Down, 0.6}, colour);
}

// One below the other, so that those of neighbouring tiles mingle.
void stones(Brush& b, double from, double to, Colour colour) {
    for (double y = from; y < to; y += b.chance(7, 20))
        pebble(b, {b.chance(3, 13), y}, 1.4 + 6 * std::pow(b.chance(0, 1), 2),
               faded(colour, b.chance(0.55, 1)));
}

void subsoil(Brush& b, const Light& light, const Frame& f) {
    const double h = b.height();
    // Only the grass has so many tiles that the same root seldom comes twice in a row.
    if (f.name.starts_with("tile_grass") && f.number % 5 == 2) {
        // Solid, so that it hangs from a thin ledge as a root would.
        washed(b, {{h, mix(Black, light.earth, 0.38)}, {h + 50, mix(Black, light.earth, 0.2)}},
               [&] { taproot(b, b.chance(30, 54), Black); });
        return;
    }
    veiled(b, {{h, 0.3}, {h + 26, 0.2}, {h + 60, 0.14}, {h + Deep.bottom, 0.1}},
           [&] { stones(b, h + b.chance(11, 26), h + b.chance(36, 92), light.earth); });
}

}  // namespace

void surface(Brush& b, const Frame& f) {
    const Light light = lightOf(f);
    const auto is = [&](const char* kind) { return f.name.find(kind) != std::string::npos; };
    subsoil(b, light, f);
    topsoil(b, light);
    if (!is("grass")) return bare(b, light, f);
    const double height = b.chance(3.6, 5.8);
    grass(b, light, is("start") ? 0.5 : height, is("end") ? 0.5 : height);
}

void underside(Brush& b, const Frame& f) {
    const double w = b.width();
    const Light light = lightOf(f);
    veiled(b, {{-Hanging.top, 0.05}, {0, 0.3}}, [&] {  // The roots before they break out.
        bough(b, wander(b, {b.chance(4, 12), -1}, Up, b.chance(10, 22), 0.6, Up, 1), 2.2, {1, 0.6, Up, 0.5},
              light.earth);
        stones(b, b.chance(-16, -5), -6, light.earth);
    });
    for (int i = 0; i < 3; ++i) {
        const Point at = {b.chance(3, w - 3), -1};
        if (f.atlas == "swamp" && i == 0) moss(b, {at.first, 1}, 5, b.chance(9, 18), light.grass);
        bough(b, wander(b, at, Down + b.chance(-0.6, 0.6), b.chance(6, 19), 0.6, Down, 1), b.chance(1.2, 2.4),
              {1, 0.5, Down, 0.8}, i ? Black : light.grass);
    }
    weathered(b, {{0, -1}, {w, -1}, {w, 0.8}, {w * 0.7, b.chance(1, 4)}, {w * 0.3, b.chance(1, 4)}, {0, 0.8}},
              0.6, Black);
}

}  // namespace assets::soil
