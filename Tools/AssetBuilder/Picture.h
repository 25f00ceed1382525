#pragma once

#include <cairo.h>

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace assets {

// How many pixels a picture reaches beyond its frame on each side; less than none where it is trimmed.
struct Overhang {
    int left = 0, top = 0, right = 0, bottom = 0;
};

// Pixels to draw on with Cairo: 32 bits each, colours already multiplied by alpha.
class Picture {
public:
    Picture(int width, int height);

    int width() const { return m_width; }
    int height() const { return m_height; }
    uint32_t* row(int y) { return m_pixels.data() + size_t(y) * m_width; }
    const uint32_t* row(int y) const { return m_pixels.data() + size_t(y) * m_width; }
    const std::vector<uint32_t>& pixels() const { return m_pixels; }

    // A context that draws on this picture and must be gone before the picture is.
    std::shared_ptr<cairo_t> context();

    // Copies the other picture here and repeats its edge pixels `border` times all round.
    void paste(const Picture& other, int x, int y, int border);

    // Writes plain colours and alpha. Clear pixels take the colour of their neighbours, so that
    // smooth scaling draws no dark fringe.
    void savePng(const std::string& path) const;

private:
    int m_width, m_height;
    std::vector<uint32_t> m_pixels;
};

}  // namespace assets
