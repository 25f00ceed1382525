/*
 * Checks one Tiled map, given as XML, and throws at the first fault; a map that passes returns
 * without a word. It parses the text, tests the tile size and gathers all objects by the name of
 * their group. Then it goes through the ground at both ends, the names of the edge columns and the
 * markers. All lengths are whole map pixels.
 */
#include "Tools/AssetBuilder/Maps.h"

#include <tinyxml2.h>

#include <cstdlib>
#include <map>
#include <set>
#include <stdexcept>

namespace assets {

namespace {

using tinyxml2::XMLElement;

// An object's place and size, in map pixels, with its custom properties.
struct Object {
    int x, y, width, height;
    std::map<std::string, std::string> properties;
};

// A property without a value is kept with an empty one, because its mere presence has a meaning:
// checkMap takes an empty "enemy" for an area.
std::map<std::string, std::string> propertiesOf(const XMLElement* owner) {
    std::map<std::string, std::string> found;
    if (const XMLElement* list = owner->FirstChildElement("properties"))
        for (const XMLElement* p = list->FirstChildElement(); p; p = p->NextSiblingElement())
            if (p->Attribute("name"))
                found[p->Attribute("name")] = p->Attribute("value") ? p->Attribute("value") : "";
    return found;
}

// The text is searched for a point before atoi sees it, since atoi would silently cut "12.5" to
// 12. An attribute that isn't there counts as 0.
int wholeNumber(const XMLElement* element, const char* name) {
    const std::string text = element->Attribute(name) ? element->Attribute(name) : "0";
    if (text.find('.') != std::string::npos)
        throw std::runtime_error("object " +
                                 std::string(element->Attribute("id") ? element->Attribute("id") : "?") +
                                 ": " + name + " is no whole number");
    return std::atoi(text.c_str());
}

}  // namespace

void checkMap(const std::string& text, const Entry& listed) {
    tinyxml2::XMLDocument document;
    // Parse returns an error code that is 0 on success.
    if (document.Parse(text.data(), text.size())) throw std::runtime_error(document.ErrorStr());
    const XMLElement* map = document.RootElement();
    if (std::string(map->Name()) != "map") throw std::runtime_error("no map");
    const int tile = map->IntAttribute("tilewidth"), width = map->IntAttribute("width");
    if (tile != 114 || map->IntAttribute("tileheight") != 114)
        throw std::runtime_error("tiles are not 114 x 114");

    // A group that the map lacks is created empty when it is asked for below, so its loop simply
    // doesn't run.
    std::map<std::string, std::vector<Object>> groups;
    for (const XMLElement* g = map->FirstChildElement("objectgroup"); g;
         g = g->NextSiblingElement("objectgroup"))
        for (const XMLElement* o = g->FirstChildElement("object"); o; o = o->NextSiblingElement("object"))
            groups[g->Attribute("name") ? g->Attribute("name") : ""].push_back(
                {wholeNumber(o, "x"), wholeNumber(o, "y"), wholeNumber(o, "width"), wholeNumber(o, "height"),
                 propertiesOf(o)});

    // Ground must reach past the middle of the outer columns. In a map 20 tiles wide one object
    // has to start left of pixel 57 and one has to end right of 20 * 114 - 57 = 2223.
    bool first = false, last = false;
    for (const auto& o : groups["black"]) {
        first = first || o.x < tile / 2;
        last = last || o.x + o.width > width * tile - tile / 2;
    }
    if (!first || !last) throw std::runtime_error("the first and the last column need ground");

    for (const auto& o : groups["terrain"]) {
        const auto name = o.properties.count("name") ? o.properties.at("name") : "";
        const std::set<std::string> kinds = {"p", "g", "s", "gi", "pi", "si"};
        // "gi_3" is cut into the kind "gi" and the height 3. A name without "_" gets the height 0,
        // which is below every minimum and so refused.
        const auto cut = name.find('_');
        const int height = cut == std::string::npos ? 0 : std::atoi(name.c_str() + cut + 1);
        // Heights run from 2 to 6; only the plain "p" may also be 1.
        if (!kinds.count(name.substr(0, cut)) || height > 6 || height < (name[0] == 'p' && cut == 1 ? 1 : 2))
            throw std::runtime_error("no edge column \"" + name + "\"");
    }

    bool boss = false;
    for (const auto& o : groups["triggers"]) {
        static const char* kinds[] = {"pick", "trap", "enemy", "character", "obstacle", "decor", "pickfunc"};
        // Counts which of the kinds the marker has, whatever their values; none is as wrong as
        // two.
        int count = 0;
        for (const char* kind : kinds) count += int(o.properties.count(kind));
        if (count != 1)
            throw std::runtime_error("a marker at " + std::to_string(o.x / tile) + " needs exactly one kind");
        const auto enemy = o.properties.find("enemy");
        // Other markers need no area, and an empty enemy is itself an area.
        if (enemy == o.properties.end() || enemy->second.empty()) continue;
        // The boss needs no area around him; his marker is only remembered for the test at the
        // end.
        if (enemy->second == "boss") {
            boss = true;
            continue;
        }
        bool inside = false;
        // One area must hold the enemy over his whole width. Heights are not compared.
        for (const auto& area : groups["triggers"]) {
            const auto kind = area.properties.find("enemy");
            inside = inside || (kind != area.properties.end() && kind->second.empty() && o.x >= area.x &&
                                o.x + o.width <= area.x + area.width);
        }
        if (!inside)
            throw std::runtime_error("the enemy at column " + std::to_string(o.x / tile) +
                                     " stands in no enemy area");
    }
    // rfind with position 0 tests only the start of the name, so this holds for maps listed under
    // "boss/".
    if (listed.name.rfind("boss/", 0) == 0 && !boss) throw std::runtime_error("no place for the boss");
}

}  // namespace assets
