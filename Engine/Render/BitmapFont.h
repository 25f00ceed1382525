#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>
#include <vector>

#include "Engine/Base/Counted.h"
#include "Engine/Render/Texture.h"

namespace engine {

// The pictures and measures of a font's characters, in texture pixels.
//
// A .fnt file is text, one record a line, `key=value` after its name:
//   common lineHeight=52 base=40 scaleW=512 scaleH=512 pages=1
//   page id=0 file="basic.png"
//   char id=65 x=2 y=2 width=30 height=38 xoffset=1 yoffset=3 xadvance=31 page=0
//   kerning first=65 second=86 amount=-3
// Offsets lead from the pen at the line's top to the picture's upper left corner. Other records are skipped.
class BitmapFont : public Counted {
public:
    struct Glyph {
        Rect rect;  // y from the top of the page.
        Vec2 offset;
        float advance = 0;
        int page = 0;
    };

    // The same file gives the same font. Null, logged once, when it is missing or damaged.
    static BitmapFont* get(const std::string& file);
    static void removeAll();

    bool init(const std::string& file);
    // Null when the font doesn't have the character.
    const Glyph* find(char32_t character) const;
    float getKerning(char32_t first, char32_t second) const;
    float getLineHeight() const { return m_lineHeight; }
    Texture* getPage(int page) const { return m_pages[page]; }

private:
    std::unordered_map<char32_t, Glyph> m_glyphs;
    std::unordered_map<uint64_t, float> m_kernings;
    std::vector<RefPtr<Texture>> m_pages;
    float m_lineHeight = 0;
};

}  // namespace engine
