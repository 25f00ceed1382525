/*
 * Finds everything that is wrong with a tile map and returns it as a list of messages.
 * findMapFaults parses the text into a TiledMap and gives it to a MapChecker, which goes from the
 * map's properties over its ground to the single markers. The checks add to one common list and
 * don't stop each other, so one run shows many faults at once. Places are in tiles with heights
 * growing upwards, and most checks probe single points a fraction of a tile beside an edge.
 */
#include "Tools/AssetBuilder/Maps/MapCheck.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <regex>
#include <stdexcept>

#include "Tools/AssetBuilder/Maps/MarkerKinds.h"
#include "Tools/AssetBuilder/Maps/TiledMap.h"

namespace assets {

namespace {

using Object = TiledMap::Object;
using Names = std::set<std::string>;

// Tiles.
constexpr double FlightHeight = 14;  // What a gargoyle needs to find his height.
constexpr int StingHeight = 5;  // A small wasp doesn't come down: from higher up it shoots over the hero.
constexpr double TitleHeadroom = 6;                  // The hero of the title is half as tall again.
constexpr double BeforeTotem = 20, BehindTotem = 6;  // Without control; longer than the longest jump.

// Also stands in for the list of levels when a map names none.
const Names Environments = {"city", "forest", "cave", "swamp"};
const Names Categories = {"relax",    "complex", "rare", "unique", "boss",   "startlevel",
                          "endlevel", "level",   "menu", "test",   "special"};
const Names Bosses = {"goblincarriage", "electriceye", "minotaurus", "scorpion"};
// An enemy marker with any name outside this set needs a level floor.
const Names Fliers = {"gargoyle", "meleewasp", "rangedwasp", "air", "levelair1", "levelair2", "levelair3"};
// "air" is in this set and in the next, so such a marker has to meet the demands of both.
const Names GivesGargoyles = {"gargoyle", "air", "levelair1"};
const Names GivesSmallWasps = {"rangedwasp", "air", "levelair2"};

// The markers, in tiles, of which a composite obstacle can be built.
constexpr int Any = 1000;
// Names that aren't listed have no limits here. "carriage" must be exactly 3 high: 5 x 3 fits, 5 x
// 4 doesn't. Gallows and bridges have further rules in checkObstacle.
const struct {
    Names kinds;
    int leastWidth, leastHeight, greatestHeight;
} Sizes[] = {
    {{"cage", "obstacleplaceholder"}, 2, 2, Any},
    {{"bench"}, 3, 2, Any},
    {{"flowerpot"}, 4, 2, Any},
    {{"carriage"}, 4, 3, 3},
    {{"brokentree"}, 6, 2, Any},
    {{"gallows"}, 4, 5, Any},
    {{"stonehenge"}, 6, 5, Any},
    {{"house", "brokenhouse", "simplehouse"}, 10, 5, Any},
};

// Bridges with a gargoyle or a stake on the ground before them.
const Names HaveStarts = {"bridge", "woodenbridge", "steelbridge", "stonebridge"};

// Names that give nothing in the other environments.
const std::map<std::string, Names> Homes = {
    {"simplehouse", {"cave", "swamp"}},
    {"steelbridge", {"city"}},
    {"woodenbridge", {"forest", "cave", "swamp"}},
    {"stonebridge", {"city", "forest", "cave"}},
    {"swampwoodenbridge", {"swamp"}},
};

// Tests for the property first, so that asking for an enemy "" finds the areas and not the markers
// that have no enemy property.
bool is(const Object& marker, const std::string& kind, const std::string& name) {
    return marker.properties.contains(kind) && marker.properties.get(kind) == name;
}

// Compares whole flags, not parts of them.
bool hasProp(const Object& marker, const std::string& flag) {
    return std::ranges::count(marker.properties.list("props"), flag) > 0;
}

// Plates and teleports are linked by it.
std::string groupOf(const Object& marker) {
    // The leader of a group names it in "set", the others in "member"; both give the same name
    // here.
    return marker.properties.get(marker.properties.contains("set") ? "set" : "member");
}

// The pattern must cover the whole text. Patterns that also match an empty text let a property be
// left out.
bool matches(const std::string& text, const char* pattern) {
    return std::regex_match(text, std::regex(pattern));
}

// Runs all checks on one map. It keeps only a reference, and the markers it finds are pointers
// into that map, so the map must outlive it. The map must have at least one black object, since
// checkClearRoad takes the height of the road from the first.
class MapChecker {
public:
    explicit MapChecker(const TiledMap& map) : m_map(map), m_category(map.properties.get("category")) {}

    std::vector<std::string> run() {
        checkProperties();
        // Everything that has a place is tested, whatever its group.
        for (const auto* group : {&m_map.black, &m_map.solid, &m_map.edges, &m_map.markers})
            for (const Object& object : *group)
                if (!object.isOnPixels) fault(object, "place and size must be whole pixels");
        checkEnds();
        for (const Object& edge : m_map.edges) checkEdge(edge);
        for (const Object& block : m_map.solid) checkStep(block);
        checkPits();
        for (const Object& marker : m_map.markers) checkMarker(marker);
        // These two kinds of map share the rule for the title; the other special categories have
        // checks of their own below.
        if (m_category == "menu" || m_category == "startlevel")
            checkClearRoad("the title's hero", TitleHeadroom);
        if (m_category == "boss") checkBossGround();
        if (m_category == "endlevel") checkEnd();
        return m_faults;
    }

private:
    void fault(const std::string& what) { m_faults.push_back(what); }
    void fault(const Object& object, const std::string& what) {
        // The column is the left edge cut to a whole tile, so 12.7 is reported as 12.
        fault("object " + std::to_string(object.id) + " at column " + std::to_string(int(object.left)) +
              ": " + what);
    }

    // Gives the first marker in the map's order that passes the test, or a null pointer.
    template <class Test>
    const Object* findMarker(Test test) const {
        const auto found = std::ranges::find_if(m_map.markers, test);
        return found == m_map.markers.end() ? nullptr : &*found;
    }
    const Object* findMarker(const std::string& kind, const std::string& name) const {
        return findMarker([&](const Object& marker) { return is(marker, kind, name); });
    }
    // The marker must also cover the point x, y.
    const Object* findMarkerAt(const std::string& kind, const std::string& name, double x, double y) const {
        return findMarker(
            [&](const Object& marker) { return is(marker, kind, name) && marker.contains(x, y); });
    }
    bool isSolid(double x, double y) const {
        return std::ranges::any_of(m_map.solid, [&](const Object& block) { return block.contains(x, y); });
    }
    // Obstacles count as ground here, so enemies may stand on them.
    bool carries(double x, double y) const {
        return isSolid(x, y) || findMarker([&](const Object& marker) {
                   return marker.properties.contains("obstacle") && marker.contains(x, y);
               });
    }

    // --- The map as a whole ---

    void checkProperties() {
        const TiledMap::Properties& properties = m_map.properties;
        if (!Categories.contains(m_category)) fault("unknown category \"" + m_category + "\"");
        // Either left out or a single digit up to 5.
        if (!matches(properties.get("rank"), "[0-5]?")) fault("the rank must be 0 to 5");
        if (!matches(properties.get("gameMode"), "|any|survival|adventure|test")) fault("unknown game mode");
        for (const std::string& name : properties.list("levels"))
            if (!Environments.contains(name)) fault("unknown environment \"" + name + "\"");
    }

    // The next map is joined at the height of the topmost black in the outer columns.
    void checkEnds() {
        // The middles of the first and the last column: 0.5 and 39.5 in a map 40 tiles wide.
        for (const double x : {0.5, m_map.width - 0.5}) {
            std::optional<double> top;
            for (const Object& block : m_map.black)
                if (block.left < x && x < block.right()) top = std::max(top.value_or(0), block.top());
            // With the topmost black at 3, solid must be found at 2.9 and no longer at 3.1; that
            // proves that both end at one height.
            if (!top || !isSolid(x, *top - 0.1) || isSolid(x, *top + 0.1))
                fault("column " + std::to_string(int(x)) + " needs ground, black and solid of one height");
        }
    }

    // Ledges and obstacles may float above the headroom; nothing that hurts may be anywhere.
    void checkClearRoad(const std::string& who, double headroom) {
        // The first black object sets the height of the road, and all others are measured against
        // it.
        const double road = m_map.black.front().top();
        // With the road at 3 and a headroom of 6, only what begins at 9 or above is overhead.
        const auto isOverhead = [&](const Object& object) { return object.bottom >= road + headroom; };
        for (const Object& block : m_map.black) {
            // Black that is extruded never floats, however high it lies, because it is drawn down
            // to the lower edge.
            const bool floats = block.properties.get("extrude") == "none" && isOverhead(block);
            if (!floats && block.top() != road) fault(block, who + " needs level ground");
        }
        for (const Object& marker : m_map.markers) {
            // The boss marker is spared because boss maps run through this check too. Enemy areas
            // count as enemies, even when empty.
            const bool isEnemy = marker.properties.contains("enemy") && !is(marker, "enemy", "boss");
            const bool isObstacle = marker.properties.contains("obstacle") && !isOverhead(marker);
            if (isEnemy || isObstacle || marker.properties.contains("trap") ||
                is(marker, "character", "deadzone"))
                fault(marker, "it is in the way of " + who);
        }
    }

    void checkBossGround() {
        if (!Bosses.contains(m_map.properties.get("bosstype"))) fault("unknown boss type");
        // The rank may be left out or be 0.
        if (!matches(m_map.properties.get("rank"), "0?")) fault("boss ground above rank 0 is never chosen");
        if (!findMarker("enemy", "boss")) fault("no place for the boss");
        // With the whole height of the map as headroom, nothing inside the map counts as overhead,
        // so even high ledges and obstacles are reported.
        checkClearRoad("a boss", m_map.height);
    }

    void checkEnd() {
        for (const Object& marker : m_map.markers)
            if (marker.properties.contains("pick") || marker.properties.contains("pickfunc"))
                fault(marker,
                      "an end map follows behind the totem, where its crystals count against the player");
        if (const Object* step = findMarker("character", "climb"))
            fault(*step, "a boss that escapes is stopped by a step up");
        const Object* totem = findMarker("obstacle", "endtotem");
        if (!totem) return fault("no totem");
        // Looks for the zone one tile above the foot of the totem's left edge.
        const Object* zone = findMarkerAt("character", "nocontrolzone", totem->left, totem->bottom + 1);
        // For a totem from column 60 to 62 the zone must begin at 40 or before and end at 68 or
        // behind.
        if (!zone || zone->left > totem->left - BeforeTotem || zone->right() < totem->right() + BehindTotem)
            fault(*totem, "needs a zone without control from 20 tiles before it to 6 behind it");
    }

    // --- Ground ---

    void checkEdge(const Object& edge) {
        const std::string name = edge.properties.get("name");
        // Allows "p_1", or one of p, g and s with an optional c or i and a height from 2 to 6,
        // such as "gc_4". Other names end the check here, as the rules below read the letters by
        // their position.
        if (!matches(name, "p_1|[pgs][ci]?_[2-6]")) return fault(edge, "no edge column \"" + name + "\"");
        // The lower one of two that meet is placed first and takes the place of the upper one's end.
        for (const Object& upper : m_map.edges) {
            const std::string upperName = upper.properties.get("name");
            // How far the upper edge begins above this one, and how many tiles it reaches down,
            // read from the last digit of its name. Without a name the length is 0, so the next
            // test skips it before its first letter is read.
            const double drop = upper.top() - edge.top(),
                         length = upperName.empty() ? 0 : upperName.back() - '0';
            // Only an edge in the same column that starts higher and reaches down to this one
            // matters.
            if (upper.left != edge.left || drop <= 0 || drop > length) continue;
            // An "s_3" with its top at 8 has its last tile between 6 and 5, so the lower edge must
            // have its top at 6, a drop of 3 - 1 = 2. Both lie in the same vector, so comparing
            // their addresses compares their order in the file.
            if (!matches(name, ".c_.") || upperName[0] != 's' || drop != length - 1 || &upper < &edge)
                fault(
                    edge,
                    "a wall goes on with a \"c\" in the last tile of an \"s\" that comes later in the file");
        }
    }

    void checkStep(const Object& block) {
        const bool isRoof = block.top() >= m_map.height;
        // Polygons, a block at the left end of the map and blocks that reach its upper edge are no
        // steps.
        if (block.isPolygon || block.left < 0.5 || isRoof) return;
        // Half a tile before the block and half a tile below its top: for a block at column 10
        // with its top at 4 this is the point 9.5, 3.5.
        const double before = block.left - 0.5, row = block.top() - 0.5;
        // No step if the ground before it is as high, or if another block stands on its front edge
        // and covers it.
        if (isSolid(before, row) || isSolid(block.left + 0.5, block.top() + 0.5)) return;
        if (!findMarkerAt("character", "climb", before, row)) fault(block, "a step without a climb trigger");
    }

    void checkPits() {
        // Remembers the column before, so that a wide pit is reported once and not for each
        // column.
        bool wasOpen = false;
        for (int column = 0; column < m_map.width; ++column) {
            const double x = column + 0.5;
            // A column is a pit when its lowest row isn't solid and no black ground stands above
            // it.
            const bool isPit = !isSolid(x, 0.5) && !hasFloor(x);
            const bool isOpen =
                isPit && !findMarker([&](const Object& marker) {
                    // The zone only has to span the middle of the column; its height isn't looked
                    // at.
                    return is(marker, "character", "deadzone") && marker.left < x && x < marker.right();
                });
            if (isOpen && !wasOpen) fault("column " + std::to_string(column) + ": a pit without a dead zone");
            wasOpen = isOpen;
        }
        // One reset position serves all dead zones of the map.
        const Object* zone = findMarker("character", "deadzone");
        if (zone && !findMarker("character", "resetposition")) fault(*zone, "a pit without a reset position");
    }

    // Black that is drawn down to the lower edge of the screen, with something to stand on.
    bool hasFloor(double x) const {
        // Black marked with extrude "none" floats and doesn't close a pit. Solid must lie just
        // below the top of the black, or there is nothing to stand on.
        return std::ranges::any_of(m_map.black, [&](const Object& block) {
            return block.left < x && x < block.right() && block.properties.get("extrude") != "none" &&
                   isSolid(x, block.top() - 0.1);
        });
    }

    // --- Markers ---

    void checkMarker(const Object& marker) {
        std::vector<std::string> kinds;
        // Sorts the properties: those that name a kind are collected, others must at least be
        // known. This catches misspelt names.
        for (const auto& [name, value] : marker.properties) {
            if (markerKinds().contains(name))
                kinds.push_back(name);
            else if (!markerProperties().contains(name))
                fault(marker, "unknown property \"" + name + "\"");
        }
        // Ends the check here, because everything below works with the one kind.
        if (kinds.size() != 1) return fault(marker, "a marker needs exactly one kind");
        const std::string& kind = kinds.front();
        const std::vector<std::string> names = marker.properties.list(kind);
        // A trigger that changes the hero's state may have any name; an enemy marker without one is an area.
        if (kind == "character" && marker.properties.contains("to")) return;
        if (names.empty() && kind != "enemy") fault(marker, "unknown " + kind + " \"\"");

        for (const std::string& name : names) {
            // The kind was found in this table above, so at() can't fail.
            if (!markerKinds().at(kind).contains(name))
                fault(marker, "unknown " + kind + " \"" + name + "\"");
            if (kind == "obstacle") checkObstacle(marker, name);
            if (kind == "trap") checkTrap(marker, name);
        }
        // The boss is left out, since his ground has its own check. An enemy without a name is an
        // area and has nothing to stand on.
        if (kind == "enemy" && !names.empty() && names.front() != "boss") checkEnemy(marker, names);
        if (is(marker, "character", "resetposition")) checkResetPosition(marker);
        const std::string group = marker.properties.get("member");
        // Members need some marker whose "set" has the same name.
        if (!group.empty() && !findMarker("set", group))
            fault(marker, "nobody leads the set \"" + group + "\"");
    }

    void checkEnemy(const Object& enemy, const std::vector<std::string>& names) {
        // Probes just inside the lower left corner of the marker. An enemy in the ground gets no
        // further messages.
        if (isSolid(enemy.left + 0.1, enemy.bottom + 0.1)) return fault(enemy, "the enemy is in the ground");
        // The small lift keeps the point off the lower edge, which the enemy and his area often
        // share.
        const Object* area = findMarkerAt("enemy", "", enemy.left, enemy.bottom + 0.005);
        if (!area) return fault(enemy, "the enemy stands in no enemy area");
        // True when at least one of the names belongs to the group; one marker may list several.
        const auto isAmong = [&names](const Names& group) {
            return std::ranges::any_of(names, [&group](const auto& name) { return group.contains(name); });
        };
        if (isAmong(GivesGargoyles) && area->height < FlightHeight)
            fault(enemy, "a gargoyle needs an area 14 tiles high");
        if (isAmong(GivesSmallWasps)) checkStingHeight(enemy);
        // One walker among the names is enough to need the floor, even beside fliers.
        if (std::ranges::any_of(names, [](const auto& name) { return !Fliers.contains(name); }))
            checkFloor(enemy, *area);
    }

    void checkStingHeight(const Object& enemy) {
        // Probes at 0.1, 1.1 and so on down to 5.1 tiles below the enemy. The first floor, solid
        // or obstacle, ends the search.
        for (int drop = 0; drop <= StingHeight; ++drop)
            if (carries(enemy.left + 0.1, enemy.bottom - drop - 0.1)) return;
        fault(enemy, "a small wasp needs a floor at most 5 tiles below it");
    }

    // He walks all of the first area that holds him, also when that was drawn for a flier.
    void checkFloor(const Object& enemy, const Object& area) {
        // Goes through the middle of each column: for an area from 10 to 14 these are 10.5 to
        // 13.5. Each needs a floor right below the enemy's feet and free space half a tile above
        // them. Only the first bad column is reported.
        for (double x = area.left + 0.5; x < area.right(); ++x) {
            if (!carries(x, enemy.bottom - 0.1) || isSolid(x, enemy.bottom + 0.5))
                return fault(enemy, "the floor of his area is not level at column " + std::to_string(int(x)));
        }
    }

    void checkObstacle(const Object& marker, const std::string& name) {
        const int width = int(std::lround(marker.width)), height = int(std::lround(marker.height));
        const bool isHalfGallows = width == 4 && height == 5;
        // Gallows need a width of 6 or exactly 4 x 5, so 5 x 5 fails here although the table would
        // allow it.
        bool fits = name != "gallows" || width >= 6 || isHalfGallows;
        for (const auto& size : Sizes)
            if (size.kinds.contains(name))
                fits = fits && width >= size.leastWidth && height >= size.leastHeight &&
                       height <= size.greatestHeight;
        // Replaces the result so far, which loses nothing as the table holds no bridges. 8 x 1 and
        // 12 x 1 pass, 10 x 1 doesn't.
        if (name.ends_with("bridge")) fits = width >= 8 && width % 4 == 0 && height == 1;
        if (!fits)
            fault(marker,
                  "no " + name + " can be built " + std::to_string(width) + " x " + std::to_string(height));

        // A placeholder of this size is held to the same rule as the gallows themselves.
        if (isHalfGallows && (name == "gallows" || name == "obstacleplaceholder") &&
            marker.properties.contains("flipX"))
            fault(marker, "mirrored, a half gallows is climbed at its open side");
        if (name.ends_with("bridge")) checkBrokenEnd(marker, width);
        // Looks half a tile before the bridge and half a tile below its top, where the ground that
        // leads onto it must be. The flag "midair" says that there is none on purpose.
        if (HaveStarts.contains(name) && !hasProp(marker, "midair") &&
            !isSolid(marker.left - 0.5, marker.top() - 0.5))
            fault(marker, "begins in the air: midair is missing");

        // Names without an entry may stand in every environment.
        if (!Homes.contains(name)) return;
        const std::vector<std::string> levels = m_map.properties.list("levels");
        // A map that names no levels is meant for all of them: a "simplehouse" there gets two
        // faults, for the city and the forest.
        for (const std::string& level : levels.empty() ? Environments : Names(levels.begin(), levels.end()))
            if (!Homes.at(name).contains(level)) fault(marker, "there is no " + name + " in the " + level);
    }

    // The box is cut to the tile, the picture only by whole sections.
    void checkBrokenEnd(const Object& bridge, int width) {
        for (const std::string& prop : bridge.properties.list("props")) {
            if (!prop.starts_with("broken")) continue;
            // At most three digits are let through, so stoi can't overflow. Anything that is
            // written differently gives 0, which the next test refuses.
            const int count = matches(prop, R"(broken(left|right):\d{1,3})")
                                  ? std::stoi(prop.substr(prop.find(':') + 1))
                                  : 0;
            // Of a bridge 12 tiles wide a side may lose 4 or 8; 12 would leave nothing.
            if (count == 0 || count % 4 != 0 || count >= width)
                fault(bridge, "\"" + prop + "\" must take a multiple of 4 tiles and leave some");
        }
    }

    void checkTrap(const Object& trap, const std::string& name) {
        // Looks for another marker of the same group that passes the test. The trap never counts
        // as its own partner, and without a group there is none.
        const auto hasPartner = [&](auto test) {
            return !groupOf(trap).empty() && findMarker([&](const Object& other) {
                return &other != &trap && groupOf(other) == groupOf(trap) && test(other);
            });
        };
        const bool needsTrigger = name == "rollingstone" || name == "fallingtrunk";
        // These two traps must have a trigger; others may, but then it has to be well formed as
        // well, such as "{-300, 0}".
        if ((needsTrigger || trap.properties.contains("trigger")) &&
            !matches(trap.properties.get("trigger"), R"(\{-?\d+, ?-?\d+\})"))
            fault(trap, "needs a trigger, {x,y} in pixels");
        if (name == "rollingstone" && hasProp(trap, "left") && !hasProp(trap, "alwaysvisible"))
            fault(trap, "it would appear within the picture of a long phone: alwaysvisible is missing");
        // Switching on takes a plate, a "traptrigger", in the same group.
        if (hasProp(trap, "off") &&
            !hasPartner([](const Object& other) { return is(other, "trap", "traptrigger"); }))
            fault(trap, "is off, and no plate of its set switches it on");
        if (name == "traptrigger" &&
            !hasPartner([](const Object& other) { return other.properties.contains("trap"); }))
            fault(trap, "the plate has no trap in its set");
        // Only the entrance is tested; a teleport marked "out" needs no partner.
        if (name == "teleport" && !hasProp(trap, "out") && !hasPartner([](const Object& other) {
                return is(other, "trap", "teleport") && hasProp(other, "out");
            }))
            fault(trap, "the teleport has no exit in its set");
    }

    void checkResetPosition(const Object& place) {
        // findMarker gives the first one, so each later one differs from it in address and is
        // reported.
        if (&place != findMarker("character", "resetposition")) fault(place, "a second reset position");
        // Solid half a tile below its foot and none half a tile above it.
        if (!isSolid(place.left, place.bottom - 0.5) || isSolid(place.left, place.bottom + 0.5))
            fault(place, "the reset position must stand on the ground");
    }

    const TiledMap& m_map;
    // Copied once from the map's properties, as several checks are chosen by it.
    const std::string m_category;
    std::vector<std::string> m_faults;
};

}  // namespace

std::vector<std::string> findMapFaults(const std::string& text) {
    // A text that can't be parsed gives its error as the only message, so callers treat it like
    // any other fault.
    try {
        const TiledMap map(text);
        // Has to stop here, because MapChecker relies on a first black object.
        if (map.black.empty()) return {"no ground"};
        return MapChecker(map).run();
    } catch (const std::runtime_error& fault) {
        return {fault.what()};
    }
}

}  // namespace assets
