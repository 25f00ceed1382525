/*
 * Holds an image as 32-bit pixels that Cairo draws on in place, copies one image into another and
 * saves it as PNG. context() lends Cairo the pixel buffer without a copy; paste() and savePng()
 * then work on that same buffer. Saving converts a copy, so the picture can still be used
 * afterwards.
 */
#include "Tools/AssetBuilder/Picture.h"

#include <png.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <stdexcept>

namespace assets {

Picture::Picture(int width, int height)
    : m_width(width), m_height(height), m_pixels(size_t(width) * height) {}

std::shared_ptr<cairo_t> Picture::context() {
    cairo_surface_t* surface =
        cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(m_pixels.data()),
                                            CAIRO_FORMAT_ARGB32, m_width, m_height, m_width * 4);
    cairo_t* context = cairo_create(surface);
    return std::shared_ptr<cairo_t>(context, [surface](cairo_t* c) {
        // The context lets go of the surface first; finishing then ends Cairo's use of the buffer,
        // which the picture owns.
        cairo_destroy(c);
        cairo_surface_finish(surface);
        cairo_surface_destroy(surface);
    });
}

void Picture::paste(const Picture& other, int x, int y, int border) {
    for (int dy = -border; dy < other.height() + border; ++dy) {
        // Clamping repeats the outer rows: with a height of 10 and a border of 2, dy runs from -2
        // to 11 and reads row 0 three times, then 1 to 8, then row 9 three times. The caller must
        // leave room for the border in the target.
        const uint32_t* source = other.row(std::clamp(dy, 0, other.height() - 1));
        uint32_t* target = row(y + dy) + x;
        for (int dx = -border; dx < 0; ++dx) target[dx] = source[0];
        std::copy(source, source + other.width(), target);
        for (int dx = 0; dx < border; ++dx) target[other.width() + dx] = source[other.width() - 1];
    }
}

namespace {

uint32_t unmultiplied(uint32_t pixel) {
    const uint32_t a = pixel >> 24;
    if (a == 0 || a == 255) return pixel;
    const auto channel = [&](int shift) {
        // Half of alpha is added for rounding: red 64 at alpha 128 gives (16320 + 64) / 128 = 128.
        return std::min(255u, (((pixel >> shift) & 255) * 255 + a / 2) / a);
    };
    return a << 24 | channel(16) << 16 | channel(8) << 8 | channel(0);
}

}  // namespace

void Picture::savePng(const std::string& path) const {
    std::vector<uint32_t> plain(m_pixels.size());
    std::transform(m_pixels.begin(), m_pixels.end(), plain.begin(), unmultiplied);
    // Colours are read from `plain` and written here, so they spread by one pixel and no further.
    std::vector<uint32_t> bled = plain;
    for (int y = 0; y < m_height; ++y)
        for (int x = 0; x < m_width; ++x) {
            const size_t i = size_t(y) * m_width + x;
            if (plain[i] >> 24) continue;
            const size_t around[] = {x > 0 ? i - 1 : i, x + 1 < m_width ? i + 1 : i, y > 0 ? i - m_width : i,
                                     y + 1 < m_height ? i + m_width : i};
            // At a border the index is the pixel itself, which is clear and gives nothing. The
            // last neighbour with colour wins, so the one below goes before all others.
            for (size_t n : around)
                if (plain[n] >> 24) bled[i] = plain[n] & 0xffffff;
        }
    // Swaps red and blue: 0xAARRGGBB becomes 0xAABBGGRR, whose bytes lie in the order R, G, B, A
    // on a little-endian machine.
    for (auto& pixel : bled) pixel = (pixel & 0xff00ff00) | (pixel & 255) << 16 | ((pixel >> 16) & 255);

    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    image.width = png_uint_32(m_width);
    image.height = png_uint_32(m_height);
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    if (!png_image_write_to_file(&image, path.c_str(), 0, bled.data(), 0, nullptr))
        throw std::runtime_error("cannot write " + path + ": " + image.message);
}

}  // namespace assets
