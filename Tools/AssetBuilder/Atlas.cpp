/*
 * Trims frames and packs them into one PNG with a plist that tells where each frame lies.
 * writeAtlas first merges equal pictures, sorts them by height, then lets pack try one texture
 * width after the other and keeps the best layout. Three index spaces meet here: frames, distinct
 * pictures, and pictures in packing order; pictureOf and placeOf lead from one to the next.
 */
#include "Tools/AssetBuilder/Atlas.h"

#include <algorithm>
#include <map>
#include <sstream>
#include <stdexcept>

#include "Tools/AssetBuilder/List.h"

namespace assets {

namespace {

// The border is added on both sides, so a picture of 10 by 10 takes a box of 14 by 14. Twice the
// largest side serves as a height that no texture may have.
constexpr int Border = 2, LargestSide = 4096;

struct Place {
    int x = 0, y = 0;
};

// Lays boxes, highest first, on the lowest stretch of the skyline that holds them. Gives the height used.
int pack(const std::vector<const Picture*>& pictures, int width, std::vector<Place>& places) {
    std::vector<int> skyline(width, 0);
    int used = 0;
    places.resize(pictures.size());
    for (size_t i = 0; i < pictures.size(); ++i) {
        const int w = pictures[i]->width() + 2 * Border, h = pictures[i]->height() + 2 * Border;
        // A box wider than the texture makes the whole width useless; the height returned is over
        // the limit, so the caller skips it.
        if (w > width) return LargestSide * 2;
        int bestX = 0, bestY = LargestSide * 2;
        for (int x = 0; x + w <= width;) {
            // The step that reaches highest below the box decides; the next try starts behind it.
            int top = 0, behind = x + 1;
            // With the skyline 5, 9, 3, 3 and a box 2 wide, the try at 0 finds top 9 in column 1
            // and goes on at 2, since each start before that would still cover column 1. There the
            // top is 3.
            for (int c = x; c < x + w; ++c)
                if (skyline[c] >= top) {
                    top = skyline[c];
                    behind = c + 1;
                }
            // Only a strictly lower place wins, so equal ones go to the left.
            if (top < bestY) {
                bestY = top;
                bestX = x;
            }
            x = behind;
        }
        // The box closes off any gap below it: the skyline keeps one height for each column.
        std::fill(skyline.begin() + bestX, skyline.begin() + bestX + w, bestY + h);
        places[i] = {bestX + Border, bestY + Border};
        used = std::max(used, bestY + h);
    }
    return used;
}

bool isSolid(const Picture& picture) {
    return std::ranges::all_of(picture.pixels(), [](uint32_t pixel) { return pixel == 0xffffffff; });
}

}  // namespace

AtlasFrame trimmed(const AtlasFrame& frame) {
    const Picture& whole = *frame.picture;
    // The bounds start inside out. If no pixel is visible they stay so, and the frame is given
    // back unchanged below.
    int left = whole.width(), top = whole.height(), right = 0, bottom = 0;
    for (int y = 0; y < whole.height(); ++y)
        for (int x = 0; x < whole.width(); ++x) {
            // The top byte of a pixel is its alpha.
            if (whole.row(y)[x] >> 24 == 0) continue;
            // One clear pixel stays all round, for a smooth edge.
            left = std::min(left, std::max(x - 1, 0));
            top = std::min(top, std::max(y - 1, 0));
            right = std::max(right, std::min(x + 2, whole.width()));
            // Rows come in rising order, so the last visible one decides without a max.
            bottom = std::min(y + 2, whole.height());
        }
    if (right <= left) return frame;

    const auto kept = std::make_shared<Picture>(right - left, bottom - top);
    for (int y = top; y < bottom; ++y)
        std::copy(whole.row(y) + left, whole.row(y) + right, kept->row(y - top));
    const Overhang& over = frame.overhang;
    // What is cut off is taken from the overhang, which may become negative. A picture 100 wide
    // without overhang, cut to columns 10 to 90, gets -10 on both sides, and 80 + 10 + 10 is 100
    // again.
    return {frame.name,
            kept,
            {over.left - left, over.top - top, over.right - (whole.width() - right),
             over.bottom - (whole.height() - bottom)}};
}

void writeAtlas(const std::string& folder, const std::string& name, std::vector<AtlasFrame> frames) {
    // The size is part of the key, because 2 by 8 and 4 by 4 pixels can hold the same list of
    // values.
    std::map<std::pair<std::pair<int, int>, std::vector<uint32_t>>, size_t> known;
    std::vector<const Picture*> pictures;
    std::vector<size_t> pictureOf(frames.size());
    for (size_t i = 0; i < frames.size(); ++i) {
        const Picture& p = *frames[i].picture;
        const auto [entry, isNew] = known.try_emplace({{p.height(), p.width()}, p.pixels()}, pictures.size());
        // The bare pointers stay good because frames holds the shared pictures until the end of
        // the function.
        if (isNew) pictures.push_back(&p);
        pictureOf[i] = entry->second;
    }
    std::vector<size_t> order(pictures.size());
    for (size_t i = 0; i < order.size(); ++i) order[i] = i;
    // Negative sizes sort the highest and then the widest first. The stable sort keeps equal sizes
    // in the order of the frames, so the layout is repeatable.
    std::stable_sort(order.begin(), order.end(), [&](size_t a, size_t b) {
        return std::pair(-pictures[a]->height(), -pictures[a]->width()) <
               std::pair(-pictures[b]->height(), -pictures[b]->width());
    });
    std::vector<const Picture*> sorted;
    for (size_t i : order) sorted.push_back(pictures[i]);

    // The smallest texture wins; among equals the one nearest to a square.
    std::vector<Place> best;
    int width = 0, height = 0;
    for (int side = 64; side <= LargestSide; side += side < 1024 ? 64 : 256) {
        std::vector<Place> places;
        // The height is rounded up to a multiple of 4: 61 becomes 64, and 64 stays.
        const int used = (pack(sorted, side, places) + 3) / 4 * 4;
        // A wider texture must save about 2 percent of the area to replace the one found.
        if (used > LargestSide || (width > 0 && double(side) * used * 1.02 > double(width) * height))
            continue;
        // It may also not grow too long: after 512 by 512, no side over 768 is taken.
        if (width > 0 && std::max(side, used) > std::max(width, height) * 1.5) continue;
        best = places;
        width = side;
        height = used;
    }
    if (width == 0) throw std::runtime_error("the frames of " + name + " do not fit into one texture");

    // Without any frame the used height is 0, and the sheet still gets 4 rows.
    Picture sheet(width, std::max(height, 4));
    std::vector<Place> placeOf(pictures.size());
    for (size_t i = 0; i < order.size(); ++i) {
        // The places come in packing order and are put back under the number of the picture.
        placeOf[order[i]] = best[i];
        sheet.paste(*sorted[i], best[i].x, best[i].y, Border);
    }
    sheet.savePng(folder + "/" + name + ".png");

    std::ostringstream text;
    text << "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist "
            "version=\"1.0\">\n<dict>\n<key>frames</key>\n<dict>\n";
    for (size_t i = 0; i < frames.size(); ++i) {
        const Picture& p = *frames[i].picture;
        const Place& at = placeOf[pictureOf[i]];
        const auto [left, top, right, bottom] = frames[i].overhang;
        // The offset leads from the middle of the seen frame to the middle of the picture, with y
        // upwards. An overhang of 10 on the left alone gives -5.
        text << "<key>" << frames[i].name << "</key><dict><key>rect</key><string>{{" << at.x << ',' << at.y
             << "},{" << p.width() << ',' << p.height() << "}}</string><key>offset</key><string>{"
             << (right - left) / 2.0 << ',' << (top - bottom) / 2.0 << "}</string><key>size</key><string>{"
             << p.width() - left - right << ',' << p.height() - top - bottom
             << "}</string><key>rotated</key><false/>" << (isSolid(p) ? "<key>solid</key><true/>" : "")
             << "</dict>\n";
    }
    text << "</dict>\n<key>metadata</key><dict><key>realTextureFileName</key><string>" << name
         << ".png</string></dict>\n</dict>\n</plist>\n";
    writeFile(folder + "/" + name + ".plist", text.str());
}

}  // namespace assets
