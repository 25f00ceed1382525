/*
 * Draws picture sheets for checking animations and atlas frames by eye. writeStrips renders each
 * part of the figure once, samples the animations to find how much room they take, and then paints
 * ten moments of each in a row. writeSheet lays out all cells first, since the height of the sheet
 * is known only then, and draws the frames and their names in a second pass.
 */
#include "Tools/AssetBuilder/Strips.h"

#include <algorithm>
#include <cmath>

namespace assets {

namespace {

void label(cairo_t* c, const std::string& text, double x, double y) {
    cairo_select_font_face(c, "Roboto Condensed", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(c, 12);
    cairo_set_source_rgb(c, 0.05, 0.05, 0.1);
    cairo_move_to(c, x, y);
    cairo_show_text(c, text.c_str());
}

void paint(cairo_t* c, Picture& picture, double alpha) {
    // The surface uses the picture's own pixels without a copy, four bytes each and no padding
    // between rows, so the picture must live as long as the surface. The context still refers to
    // the surface after the destroy; the callers' cairo_save and cairo_restore let go of it.
    cairo_surface_t* surface = cairo_image_surface_create_for_data(
        const_cast<unsigned char*>(reinterpret_cast<const unsigned char*>(picture.pixels().data())),
        CAIRO_FORMAT_ARGB32, picture.width(), picture.height(), picture.width() * 4);
    cairo_set_source_surface(c, surface, 0, 0);
    cairo_paint_with_alpha(c, alpha);
    cairo_surface_destroy(surface);
}

}  // namespace

void writeStrips(const Figure& figure, const Pictures& pictures, const std::string& file) {
    constexpr int Steps = 10;
    std::vector<Picture> parts;
    double reach = 20;
    for (const auto& part : figure.parts()) {
        // At least one pixel each way, so that a very thin part does not round to an empty
        // picture.
        parts.emplace_back(std::max(1, int(std::lround(part.width * PixelsPerPoint))),
                           std::max(1, int(std::lround(part.height * PixelsPerPoint))));
        pictures.draw(parts.back(), part.frame.rfind("intro", 0) == 0 ? "intro_01" : "characters",
                      part.frame + ".png");
        reach = std::max({reach, part.width, part.height});
    }
    // Y grows downwards, so low is the greatest y and high the smallest. Starting at 0 keeps the
    // ground line in the range.
    double low = 0, high = 0, side = 0;
    // Steps of a quarter are enough for an estimate: 24 frames are looked at in 0, 6, 12 and 18.
    // Under four frames the step would be 0 and the loop endless, hence the 1.
    for (const auto& action : figure.animations())
        for (int f = 0; f < action.frames; f += std::max(1, action.frames / 4))
            for (const auto& p : figure.place(action, f)) {
                low = std::max(low, p.y);
                high = std::min(high, p.y);
                side = std::max(side, std::abs(p.x));
            }
    const double scale = PixelsPerPoint, cell = std::min(420.0, (side * 2 + reach * 0.7) * scale),
                 above = (-high + reach * 0.3) * scale;
    // The 14 pixels on top hold the label, and the caps on cell and row keep one wide or high
    // movement from blowing up the whole sheet.
    const double row = std::min(500.0, above + (low + 8) * scale + 14);
    Picture sheet(int(cell * Steps), int(row * figure.animations().size()));
    const auto context = sheet.context();
    cairo_t* c = context.get();
    cairo_set_source_rgb(c, 0.62, 0.72, 0.78);
    cairo_paint(c);
    double y = 0;
    for (const auto& action : figure.animations()) {
        cairo_set_source_rgb(c, 0.3, 0.4, 0.45);
        cairo_rectangle(c, 0, y + 14 + above, sheet.width(), 1);
        cairo_fill(c);
        for (int step = 0; step < Steps; ++step) {
            // The end of a loop is its beginning again, so it is left out: 20 frames show 0, 2, up
            // to 18. Other animations end on their last frame, 19.
            const double frame = action.loop ? action.frames * step / double(Steps)
                                             : (action.frames - 1) * step / double(Steps - 1);
            const auto placed = figure.place(action, frame);
            // Sorted by z and then by index, so the lowest is painted first and parts of equal z
            // keep the figure's order.
            std::vector<std::pair<int, size_t>> order;
            for (size_t i = 0; i < parts.size(); ++i) order.push_back({figure.parts()[i].z, i});
            std::sort(order.begin(), order.end());
            for (const auto& [z, i] : order) {
                if (!figure.isShown(figure.parts()[i], action)) continue;
                cairo_save(c);
                // The corner of the picture comes to lie here, and rotation and scale work around
                // it. Only the position is multiplied by scale, because the pictures were already
                // drawn at that size.
                cairo_translate(c, cell * (step + 0.5) + placed[i].x * scale,
                                y + 14 + above + placed[i].y * scale);
                cairo_rotate(c, placed[i].angle * M_PI / 180);
                // Cairo cannot invert a scale of 0 and would stop drawing on this context from
                // then on.
                cairo_scale(c, std::max(1e-3, placed[i].scaleX), std::max(1e-3, placed[i].scaleY));
                paint(c, parts[i], placed[i].alpha);
                cairo_restore(c);
            }
        }
        label(c, action.name + "  " + std::to_string(action.frames) + " @ " + std::to_string(action.rate), 4,
              y + 12);
        y += row;
    }
    sheet.savePng(file);
}

void writeSheet(const std::string& atlas, const std::vector<Entry>& frames, const Pictures& pictures,
                const std::string& file) {
    constexpr int Width = 1500, Gap = 14;
    struct Cell {
        // Points into frames, which outlives the cells.
        const Entry* entry;
        int x, y;
    };
    std::vector<Cell> cells;
    int x = Gap, y = Gap, high = 0;
    for (const auto& entry : frames) {
        // Narrow frames still get 60 pixels, for the name beneath.
        const int w = std::max(entry.width, 60);
        if (x + w + Gap > Width) {
            x = Gap;
            // The next row starts below the highest frame of this one, with 12 more pixels for the
            // names.
            y += high + Gap + 12;
            high = 0;
        }
        cells.push_back({&entry, x, y});
        x += w + Gap;
        high = std::max(high, entry.height);
    }
    Picture sheet(Width, y + high + Gap + 14);
    const auto context = sheet.context();
    cairo_t* c = context.get();
    cairo_set_source_rgb(c, 0.45, 0.58, 0.66);
    cairo_paint(c);
    for (const auto& cell : cells) {
        Picture picture(cell.entry->width, cell.entry->height);
        pictures.draw(picture, atlas, cell.entry->name);
        cairo_save(c);
        cairo_translate(c, cell.x, cell.y);
        paint(c, picture, 1);
        cairo_restore(c);
        cairo_save(c);
        cairo_rectangle(c, cell.x, cell.y, std::max(cell.entry->width, 60), cell.entry->height + 14);
        // A long name is cut off at its cell instead of running into the next.
        cairo_clip(c);
        // Without a slash rfind gives npos, and adding 1 makes it 0: the whole name stays. The
        // next line drops the four characters of the ending.
        std::string name = cell.entry->name.substr(cell.entry->name.rfind('/') + 1);
        label(c, name.substr(0, name.size() - 4), cell.x, cell.y + cell.entry->height + 10);
        cairo_restore(c);
    }
    sheet.savePng(file);
}

}  // namespace assets
