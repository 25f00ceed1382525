/*
 * Renders a set of characters into one texture sheet and describes it in a text file of letter
 * boxes and offsets. Each letter is rasterized twice, as a widened dark edge and as a white body
 * laid over it, and held in memory until all sizes are known. Then the letters are packed into
 * rows, copied to the sheet and listed with the same coordinates, so packing has to come before
 * both outputs. The remaining functions find an installed font's file and collect the code points
 * of a text.
 */
#include "Tools/AssetBuilder/Font.h"

#include <fontconfig/fontconfig.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>
#include <memory>
#include <mutex>
#include <sstream>
#include <stdexcept>
#include <vector>

#include "Tools/AssetBuilder/List.h"
#include "Tools/AssetBuilder/Picture.h"

namespace assets {

namespace {

// Here x and y are the place in the sheet, while left and top lead from the pen position on the
// baseline to the picture's upper left corner, top counting upwards. A blank such as the space
// keeps zero sizes and no pixels, but has an advance.
struct Glyph {
    char32_t code;
    int x = 0, y = 0, width = 0, height = 0, left = 0, top = 0, advance = 0;
    std::vector<uint32_t> pixels;
};

// Lays a coverage bitmap over what the glyph already holds. Colours are stored multiplied by their
// alpha, so the old value is simply scaled by 255 - a. Over a full edge of 16, a white pixel with
// a = 128 gives alpha 255 and value (255 * 128 + 16 * 127) / 255 = 135.
void draw(Glyph& glyph, const FT_BitmapGlyph bitmap, uint32_t grey) {
    const auto& source = bitmap->bitmap;
    for (int y = 0; y < int(source.rows); ++y)
        for (int x = 0; x < int(source.width); ++x) {
            // Both bitmaps have their own origin; the differences of left and top bring them onto
            // the same pen position. A bitmap whose top is 3 less starts 3 rows lower.
            const int tx = x + bitmap->left - glyph.left, ty = y + glyph.top - bitmap->top;
            if (tx < 0 || ty < 0 || tx >= glyph.width || ty >= glyph.height) continue;
            const uint32_t a = source.buffer[y * source.pitch + x];
            uint32_t& below = glyph.pixels[size_t(ty) * glyph.width + tx];
            const uint32_t alpha = a + (below >> 24) * (255 - a) / 255;
            const uint32_t value = (grey * a + (below & 255) * (255 - a)) / 255;
            below = alpha << 24 | value << 16 | value << 8 | value;
        }
}

using GlyphPtr = std::unique_ptr<FT_GlyphRec_, void (*)(FT_Glyph)>;

// Copies the outline out of the face's slot, so that the same loaded letter can be used twice.
// With a stroker the copy is replaced by its outer border, filled up to the widened contour. Both
// conversions free the glyph they replace, leaving one for the returned pointer to own.
GlyphPtr bitmapOf(FT_Face face, FT_Stroker stroker) {
    FT_Glyph glyph;
    if (FT_Get_Glyph(face->glyph, &glyph)) throw std::runtime_error("no glyph");
    if (stroker) FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
    FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true);
    return GlyphPtr(glyph, FT_Done_Glyph);
}

}  // namespace

// Fontconfig picks the nearest installed font, so a misspelt family normally yields another font
// rather than an exception. The lock lets one thread at a time use the shared configuration.
std::string findFont(const std::string& pattern) {
    static std::mutex one;
    std::lock_guard lock(one);
    FcPattern* wanted = FcNameParse(reinterpret_cast<const FcChar8*>(pattern.c_str()));
    FcConfigSubstitute(nullptr, wanted, FcMatchPattern);
    FcDefaultSubstitute(wanted);
    FcResult result;
    FcPattern* found = FcFontMatch(nullptr, wanted, &result);
    FcPatternDestroy(wanted);
    FcChar8* file = nullptr;
    if (!found || FcPatternGetString(found, FC_FILE, 0, &file) != FcResultMatch)
        throw std::runtime_error("no font for " + pattern);
    // The string belongs to the pattern, so it must be copied before the pattern is destroyed.
    const std::string path = reinterpret_cast<const char*>(file);
    FcPatternDestroy(found);
    return path;
}

std::set<char32_t> charactersOf(const std::string& text) {
    std::set<char32_t> found;
    for (size_t i = 0; i < text.size();) {
        const unsigned char c = text[i];
        // The lead byte tells the length, and the mask keeps its payload bits. For the bytes C4 B1
        // the length is 2, C4 & 1F = 4, and 4 << 6 | 31 gives 0x131.
        const int length = c < 0x80 ? 1 : c < 0xe0 ? 2 : c < 0xf0 ? 3 : 4;
        char32_t code = length == 1 ? c : c & (0xff >> (length + 1));
        for (int k = 1; k < length && i + k < text.size(); ++k) code = code << 6 | (text[i + k] & 0x3f);
        found.insert(code);
        i += length;
    }
    return found;
}

void writeFont(const std::string& folder, const std::string& name, const std::string& fontFile,
               const std::string& spareFile, const FontStyle& style, const std::set<char32_t>& characters) {
    const std::unique_ptr<FT_LibraryRec_, FT_Error (*)(FT_Library)> library(
        [] {
            FT_Library l;
            if (FT_Init_FreeType(&l)) throw std::runtime_error("no FreeType");
            return l;
        }(),
        FT_Done_FreeType);
    FT_Face faces[2] = {};
    // In 16.16 fixed point: x grows by slant times the height above the baseline, so the baseline
    // itself stays in place.
    FT_Matrix lean = {0x10000, FT_Fixed(style.slant * 0x10000), 0, 0x10000};
    for (int i = 0; i < 2; ++i) {
        const std::string& file = i == 0 ? fontFile : spareFile;
        if (file.empty()) continue;
        if (FT_New_Face(library.get(), file.c_str(), 0, &faces[i]))
            throw std::runtime_error("cannot read font " + file);
        // Sizes are in 1/64 of a point; at 72 dpi a point is a pixel, which makes the em square
        // points * PixelsPerPoint pixels high.
        FT_Set_Char_Size(faces[i], FT_F26Dot6(style.points * PixelsPerPoint * 64), 0, 72, 72);
        FT_Set_Transform(faces[i], &lean, nullptr);
    }
    FT_Stroker stroker;
    FT_Stroker_New(library.get(), &stroker);
    FT_Stroker_Set(stroker, FT_Fixed(style.outline * PixelsPerPoint * 64), FT_STROKER_LINECAP_ROUND,
                   FT_STROKER_LINEJOIN_ROUND, 0);

    std::vector<Glyph> glyphs;
    for (char32_t code : characters) {
        if (code < 0x20) continue;
        // Turkish texts have no capital of this letter: among their capitals it stands for an I.
        const char32_t shape = code == U'ı' ? U'I' : code;
        FT_Face face = nullptr;
        // The main font comes first, so the spare one serves just the characters it lacks. A
        // character found in neither is left out without an error.
        for (FT_Face f : faces)
            if (!face && f && FT_Get_Char_Index(f, shape)) face = f;
        if (!face || FT_Load_Char(face, shape, FT_LOAD_NO_BITMAP | FT_LOAD_NO_HINTING)) continue;
        Glyph glyph;
        glyph.code = code;
        glyph.advance = int(std::lround(face->glyph->advance.x / 64.0));
        const GlyphPtr edge = bitmapOf(face, stroker), inner = bitmapOf(face, nullptr);
        const auto edgeBits = reinterpret_cast<FT_BitmapGlyph>(edge.get()),
                   innerBits = reinterpret_cast<FT_BitmapGlyph>(inner.get());
        if (innerBits->bitmap.width > 0) {
            // The edge reaches beyond the body on all sides, so its box becomes the glyph's box
            // and the body is drawn inside it.
            glyph.left = edgeBits->left;
            glyph.top = edgeBits->top;
            glyph.width = int(edgeBits->bitmap.width);
            glyph.height = int(edgeBits->bitmap.rows);
            glyph.pixels.resize(size_t(glyph.width) * glyph.height);
            // The game tints its texts: a dark edge stays dark whatever the tint.
            draw(glyph, edgeBits, 0x10);
            draw(glyph, innerBits, 0xff);
        }
        glyphs.push_back(glyph);
    }

    // Line metrics come from the main font, even for letters of the spare one, and must be read
    // before the faces are released.
    const double ascender = faces[0]->size->metrics.ascender / 64.0;
    const int lineHeight = int(std::lround(faces[0]->size->metrics.height / 64.0)),
              base = int(std::lround(ascender));
    FT_Stroker_Done(stroker);
    for (FT_Face face : faces)
        if (face) FT_Done_Face(face);

    // Rows of letters, highest first.
    std::vector<Glyph*> order;
    double area = 0;
    for (auto& glyph : glyphs) {
        // These pointers hold because the vector no longer grows from here on.
        order.push_back(&glyph);
        area += (glyph.width + 2.0) * (glyph.height + 2.0);
    }
    std::stable_sort(order.begin(), order.end(),
                     [](const Glyph* a, const Glyph* b) { return a->height > b->height; });
    // Doubles the width until a square holds the letters with their gaps and a tenth more for
    // waste: an area of 20000 needs 22000, so 128 (16384) is too small and 256 is taken.
    int width = 128;
    while (double(width) * width < area * 1.1) width *= 2;
    int x = 1, y = 1, rowHeight = 0;
    for (Glyph* glyph : order) {
        // Letters keep 2 pixels between them and 1 to the border, so that filtering doesn't mix
        // neighbours.
        if (x + glyph->width + 1 > width) {
            x = 1;
            y += rowHeight + 2;
            rowHeight = 0;
        }
        glyph->x = x;
        glyph->y = y;
        x += glyph->width + 2;
        rowHeight = std::max(rowHeight, glyph->height);
    }
    // Rounds the height up to a multiple of 4, including the lower border: y = 1 and rowHeight =
    // 30 give 35 / 4 * 4 = 32.
    Picture sheet(width, (y + rowHeight + 1 + 3) / 4 * 4);
    for (const auto& glyph : glyphs)
        for (int row = 0; row < glyph.height; ++row)
            std::copy_n(glyph.pixels.begin() + size_t(row) * glyph.width, glyph.width,
                        sheet.row(glyph.y + row) + glyph.x);
    sheet.savePng(folder + "/" + name + ".png");

    std::ostringstream text;
    text << "info face=\"" << name << "\" size=" << std::lround(style.points * PixelsPerPoint)
         << " bold=1 italic=0 charset=\"\" unicode=1 stretchH=100 smooth=1 aa=1 padding=0,0,0,0 spacing=2,2\n"
         << "common lineHeight=" << lineHeight << " base=" << base << " scaleW=" << sheet.width()
         << " scaleH=" << sheet.height() << " pages=1 packed=0\npage id=0 file=\"" << name
         << ".png\"\nchars count=" << glyphs.size() << "\n";
    // The yoffset counts down from the top of the line: with base 40 and top 30 the picture starts
    // 10 pixels below it.
    for (const auto& g : glyphs)
        text << "char id=" << uint32_t(g.code) << " x=" << g.x << " y=" << g.y << " width=" << g.width
             << " height=" << g.height << " xoffset=" << g.left << " yoffset=" << base - g.top
             << " xadvance=" << g.advance << " page=0 chnl=0\n";
    text << "kernings count=0\n";
    writeFile(folder + "/" + name + ".fnt", text.str());
}

}  // namespace assets
