/*
 * Turns the XML text of a map into plain structs measured in tiles. The constructor checks the
 * document and its tile size, then reads the map's size and properties, and last sorts the objects
 * of four named groups into their vectors. Strings are copied out of the document, which lives
 * only as long as the constructor runs.
 */
#include "Tools/AssetBuilder/Maps/TiledMap.h"

#include <tinyxml2.h>

#include <cmath>
#include <sstream>
#include <stdexcept>

namespace assets {

namespace {

using tinyxml2::XMLElement;

// Attribute returns null when the name is absent, and a std::string must not be built from null.
std::string attributeOf(const XMLElement* element, const char* name) {
    return element->Attribute(name) ? element->Attribute(name) : "";
}

TiledMap::Properties propertiesOf(const XMLElement* owner) {
    TiledMap::Properties found;
    if (const XMLElement* list = owner->FirstChildElement("properties"))
        for (const XMLElement* p = list->FirstChildElement(); p; p = p->NextSiblingElement())
            found[attributeOf(p, "name")] = attributeOf(p, "value");
    return found;
}

TiledMap::Object objectOf(const XMLElement* element, int rows) {
    TiledMap::Object object;
    // One fractional value among x, y, width and height is enough to clear isOnPixels. An absent
    // attribute reads as 0.
    const auto pixels = [&](const char* name) {
        const double value = element->DoubleAttribute(name);
        if (value != std::floor(value)) object.isOnPixels = false;
        return value;
    };
    object.id = element->IntAttribute("id");
    object.left = pixels("x") / TiledMap::TilePixels;
    object.width = pixels("width") / TiledMap::TilePixels;
    object.height = pixels("height") / TiledMap::TilePixels;
    // The file measures y downwards from the top edge, so the lower side is y plus height, taken
    // from the row count. With 20 rows, y 228 and height 114, bottom is 20 - 342 / 114 = 17 and
    // top() is 18.
    object.bottom = rows - (pixels("y") + pixels("height")) / TiledMap::TilePixels;
    object.isPolygon = element->FirstChildElement("polygon");
    object.properties = propertiesOf(element);
    return object;
}

}  // namespace

std::string TiledMap::Properties::get(const std::string& name) const {
    return contains(name) ? at(name) : "";
}

std::vector<std::string> TiledMap::Properties::list(const std::string& name) const {
    std::vector<std::string> parts;
    std::istringstream value(get(name));
    // "a;;b" gives an empty middle part, but a closing ";" adds none, and an absent property gives
    // an empty list.
    for (std::string part; std::getline(value, part, ';');) parts.push_back(part);
    return parts;
}

TiledMap::TiledMap(const std::string& text) {
    tinyxml2::XMLDocument document;
    if (document.Parse(text.data(), text.size())) throw std::runtime_error(document.ErrorStr());
    const XMLElement* map = document.FirstChildElement("map");
    if (!map) throw std::runtime_error("no map");
    if (map->IntAttribute("tilewidth") != TilePixels || map->IntAttribute("tileheight") != TilePixels)
        throw std::runtime_error("tiles are not 114 x 114");
    width = map->IntAttribute("width");
    // Must be set before the groups are read, since objectOf turns y around with it.
    height = map->IntAttribute("height");
    properties = propertiesOf(map);

    const std::map<std::string, Objects*> groups = {
        {"black", &black}, {"phx", &solid}, {"terrain", &edges}, {"triggers", &markers}};
    for (auto* group = map->FirstChildElement("objectgroup"); group;
         group = group->NextSiblingElement("objectgroup")) {
        const auto known = groups.find(attributeOf(group, "name"));
        if (known == groups.end()) continue;  // The designer's notes.
        for (auto* object = group->FirstChildElement("object"); object;
             object = object->NextSiblingElement("object"))
            known->second->push_back(objectOf(object, height));
    }
}

}  // namespace assets
