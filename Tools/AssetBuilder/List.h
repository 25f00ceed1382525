#pragma once

#include <string>
#include <vector>

namespace assets {

// One name of the asset list with everything that its line says.
struct Entry {
    std::string family;                // "atlas", "figure", "layout", …
    std::string key;                   // what follows the family: atlas names, figure file, folder
    std::string kind;                  // in figures: "key", "part", "bone" or "anim"
    std::string name;                  // patterns expanded
    std::vector<std::string> fields;   // all but the size, as written
    int width = 0, height = 0;         // texture pixels; 0 when no size is given
    int tilesWide = 0, tilesHigh = 0;  // when the size is given in tiles
    bool exact = false;                // the code depends on the size
    bool has(const std::string& field) const;
    // The number behind a prefix such as "n" in "n16"; the given value without one.
    int number(const std::string& prefix, int otherwise) const;
};

// Texture pixels per point and per tile.
constexpr double PixelsPerPoint = 1024.0 / 480.0;
constexpr double PixelsPerTile = 34.2;
// Figure and tile maps count in map pixels.
constexpr double MapPixelsPerPoint = PixelsPerPoint / 0.3;

// Expands {a,b} and {01..15}; several of them multiply.
std::vector<std::string> expand(const std::string& pattern);

std::vector<std::string> split(const std::string& text, char separator);
std::string readText(const std::string& path);
// Writes only when the content differs, so that nothing is rebuilt for its date. Makes folders.
void writeFile(const std::string& path, const std::string& content);

class List {
public:
    explicit List(const std::string& path);
    const std::vector<Entry>& entries() const { return m_entries; }
    std::vector<Entry> family(const std::string& name) const;

private:
    std::vector<Entry> m_entries;
};

}  // namespace assets
