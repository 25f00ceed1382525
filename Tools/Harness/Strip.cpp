/*
 * Collects frames read back from the renderer as raw four-byte pixels and lays them out on one
 * white sheet, which is saved as a PNG. After that the strip starts over.
 */
#include "Tools/Harness/Strip.h"

#include <SDL_image.h>

#include <algorithm>
#include <cstring>

#include "Engine/App/Director.h"
#include "Engine/Render/Renderer.h"

namespace game {

void Strip::Take() {
    m_pictures.push_back(engine::Director::getInstance().getRenderer().readPixels(m_width, m_height));
}

bool Strip::Write(const std::string& file) {
    constexpr int Gap = 4, Bytes = 4;
    // The lower bound of 1 keeps an empty strip from dividing by zero below; five pictures take
    // three columns and two rows.
    const int count = int(m_pictures.size()), columns = std::clamp(count, 1, 3);
    SDL_Surface* sheet = SDL_CreateRGBSurfaceWithFormat(0, columns * (m_width + Gap),
                                                        (count + columns - 1) / columns * (m_height + Gap),
                                                        32, SDL_PIXELFORMAT_XBGR8888);
    if (!sheet) return false;
    SDL_FillRect(sheet, nullptr, 0xFFFFFFFF);
    for (int i = 0; i < count; ++i) {
        auto* corner = static_cast<unsigned char*>(sheet->pixels) +
                       i / columns * (m_height + Gap) * sheet->pitch + i % columns * (m_width + Gap) * Bytes;
        // Copied row by row, since the sheet's pitch spans all columns and their gaps.
        for (int y = 0; y < m_height; ++y)
            std::memcpy(corner + y * sheet->pitch, &m_pictures[i][y * m_width * Bytes], m_width * Bytes);
    }
    const bool written = IMG_SavePNG(sheet, file.c_str()) == 0;
    SDL_FreeSurface(sheet);
    m_pictures.clear();
    return written;
}

}  // namespace game
