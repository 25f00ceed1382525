/*
 * Reads a text font description line by line into tables of glyphs, kernings and page textures,
 * and shares each loaded font by its file path. get() looks in the shared table first and loads on
 * a miss. init() checks each glyph against the pages read so far, so a page line must stand before
 * the char lines that use it. find() and getKerning() then only look things up.
 */
#include "Engine/Render/BitmapFont.h"

#include <cstdlib>
#include <map>
#include <sstream>

#include "Engine/Base/Log.h"
#include "Engine/Base/Numbers.h"
#include "Engine/Files/Files.h"

namespace engine {

// The fields of one record: key=value, texts perhaps in quotes.
class FontRecord {
public:
    // In "char id=65 x=2" the kind ends at the space at 4, the key starts at 5, the equals sign is
    // at 7 and the value runs from 8 up to the space at 10, where the next round begins.
    explicit FontRecord(const std::string& line) {
        size_t i = line.find(' ');
        m_kind = line.substr(0, i);
        while (i != std::string::npos) {
            const size_t key = line.find_first_not_of(' ', i);
            const size_t equals = key == std::string::npos ? key : line.find('=', key);
            if (equals == std::string::npos) break;
            const bool quoted = line[equals + 1] == '"';
            const size_t value = equals + (quoted ? 2 : 1);
            // A quoted value ends at its closing quote, so a file name may contain spaces.
            const size_t end = line.find(quoted ? '"' : ' ', value);
            m_fields[line.substr(key, equals - key)] =
                line.substr(value, end == std::string::npos ? end : end - value);
            i = end == std::string::npos ? end : line.find(' ', end);
        }
    }

    const std::string& getKind() const { return m_kind; }
    std::string getText(const char* key) const {
        const auto found = m_fields.find(key);
        return found == m_fields.end() ? "" : found->second;
    }
    // A missing field and text that is no number both give 0.
    int getNumber(const char* key) const { return readNumber<int>(getText(key)).value_or(0); }

private:
    std::string m_kind;
    std::map<std::string, std::string> m_fields;
};

static std::map<std::string, RefPtr<BitmapFont>>& getFonts() {
    // Allocated and not destroyed, so no font is released during static destruction at exit.
    static auto* fonts = new std::map<std::string, RefPtr<BitmapFont>>();
    return *fonts;
}

BitmapFont* BitmapFont::get(const std::string& file) {
    const auto found = getFonts().find(file);
    if (found != getFonts().end()) return found->second;
    BitmapFont* font = make<BitmapFont>(file);
    // Only a success is stored; after a failure the next call tries the file again.
    if (font) {
        getFonts()[file] = font;
    } else {
        logOnce("Font %s is missing or damaged", file.c_str());
    }
    return font;
}

void BitmapFont::removeAll() {
    getFonts().clear();
}

static uint64_t getPair(char32_t first, char32_t second) {
    // The first character fills the upper 32 bits, so the pairs (65, 86) and (86, 65) get
    // different keys.
    return uint64_t{first} << 32 | second;
}

bool BitmapFont::init(const std::string& file) {
    const size_t slash = file.rfind('/');
    // Keeps the slash: "fonts/a.fnt" gives "fonts/", to which the page's file name is appended.
    const std::string folder = slash == std::string::npos ? "" : file.substr(0, slash + 1);
    std::istringstream lines(Files::getInstance().read(file));
    std::string line;
    while (std::getline(lines, line)) {
        // getline() stops at the line feed and leaves the carriage return of Windows line ends in
        // the last value.
        if (!line.empty() && line.back() == '\r') line.pop_back();
        const FontRecord record(line);
        if (record.getKind() == "common") {
            m_lineHeight = record.getNumber("lineHeight");
        } else if (record.getKind() == "page") {
            Texture* page = TextureCache::getInstance().addImage(folder + record.getText("file"));
            if (!page) return false;
            m_pages.emplace_back(page);
        } else if (record.getKind() == "char") {
            const Glyph glyph{Rect(record.getNumber("x"), record.getNumber("y"), record.getNumber("width"),
                                   record.getNumber("height")),
                              Vec2(record.getNumber("xoffset"), record.getNumber("yoffset")),
                              static_cast<float>(record.getNumber("xadvance")), record.getNumber("page")};
            // getPage() indexes without a check, so a bad page number has to be refused here.
            if (glyph.page < 0 || glyph.page >= static_cast<int>(m_pages.size())) return false;
            m_glyphs[static_cast<char32_t>(record.getNumber("id"))] = glyph;
        } else if (record.getKind() == "kerning") {
            const auto first = static_cast<char32_t>(record.getNumber("first"));
            const auto second = static_cast<char32_t>(record.getNumber("second"));
            m_kernings[getPair(first, second)] = record.getNumber("amount");
        }
    }
    // Empty text gets this far without an error and is refused here.
    return m_lineHeight > 0 && !m_glyphs.empty();
}

const BitmapFont::Glyph* BitmapFont::find(char32_t character) const {
    const auto found = m_glyphs.find(character);
    return found == m_glyphs.end() ? nullptr : &found->second;
}

float BitmapFont::getKerning(char32_t first, char32_t second) const {
    if (m_kernings.empty()) return 0;
    const auto found = m_kernings.find(getPair(first, second));
    return found == m_kernings.end() ? 0 : found->second;
}

}  // namespace engine
