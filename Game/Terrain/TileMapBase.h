#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Scene/Node.h"

namespace tinyxml2 {
class XMLElement;
}

namespace game {

class TileMap;

// A ground segment as its map file (TMX) describes it: size, properties, and groups of objects. Tile layers
// in the file are for the editor only; everything that is seen comes from the objects.
//
// Maps of the tile list are loaded once and kept by path; a kept map that is not in a scene is used again.
class TileMapBase : public engine::Node {
public:
    // Left and bottom edge, from the map's lower left corner, and size, in points. Polygon points count from
    // the object's place with y down.
    struct Object {
        float x = 0, y = 0, width = 0, height = 0;
        std::map<std::string, std::string> properties;
        std::vector<engine::Vec2> points;

        void Parse(const TileMapBase& map, const tinyxml2::XMLElement* element);
        bool Has(const std::string& property) const { return properties.contains(property); }
        const std::string& Get(const std::string& property) const;  // Empty when absent.
    };
    struct ObjectGroup {
        std::string name;
        int width = 0, height = 0;
        std::vector<std::unique_ptr<Object>> objects;

        void Parse(const TileMapBase& map, const tinyxml2::XMLElement* element);
    };

    // A missing or damaged file leaves an empty map.
    explicit TileMapBase(const std::string& path);
    ~TileMapBase() override;

    // Builds the segment from the objects. Runs at each placement, with the origin set.
    virtual void ParseMap() = 0;
    // Drops all that was built.
    virtual void ResetMap() = 0;

    const ObjectGroup* GetGroup(const std::string& name) const;

    static void CacheMap(const std::string& name, TileMapBase* map);
    static void ResetCache();
    // Every kept map drops what it built.
    static void ResetTiles();
    // A segment ready to be added to a layer. The origin: x of its left edge, height of the ground there.
    static TileMap* ApplyTileMap(const std::string& name, const engine::Vec2& origin);

    engine::Vec2 m_origin;
    std::string m_path;
    int m_width = 0, m_height = 0;            // Tiles.
    float m_tileWidth = 0, m_tileHeight = 0;  // Points.
    std::map<std::string, std::string> m_properties;
    // Height of the ground at the edges, above the map's lower edge.
    float m_leftHeight = 0, m_rightHeight = 0;

private:
    void Load(const std::string& path);
    void GetMapProperties(const tinyxml2::XMLElement* element);
    void GetObjectGroup(const tinyxml2::XMLElement* element);

    std::map<std::string, std::unique_ptr<ObjectGroup>> m_objectGroups;
};

}  // namespace game
