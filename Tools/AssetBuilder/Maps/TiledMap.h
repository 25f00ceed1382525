#pragma once

#include <map>
#include <string>
#include <vector>

namespace assets {

// A map file as the check sees it. Lengths are tiles from the map's lower left corner.
struct TiledMap {
    static constexpr int TilePixels = 114;

    struct Properties : std::map<std::string, std::string> {
        // Empty when absent.
        std::string get(const std::string& name) const;
        // The parts of a value such as "cave;swamp".
        std::vector<std::string> list(const std::string& name) const;
    };

    struct Object {
        int id = 0;
        double left = 0, bottom = 0, width = 0, height = 0;
        bool isPolygon = false;
        bool isOnPixels = true;  // The game reads whole pixels only.
        Properties properties;

        double right() const { return left + width; }
        double top() const { return bottom + height; }
        bool contains(double x, double y) const {
            return x >= left && x < right() && y >= bottom && y < top();
        }
    };
    using Objects = std::vector<Object>;

    // Throws when the text is no map, or one with tiles of another size.
    explicit TiledMap(const std::string& text);

    int width = 0, height = 0;
    Properties properties;
    Objects black, solid, edges, markers;  // The groups "black", "phx", "terrain" and "triggers".
};

}  // namespace assets
