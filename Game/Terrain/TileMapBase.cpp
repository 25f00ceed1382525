/*
 * Reads a map file into sizes, properties and named groups of objects, and keeps loaded maps for
 * reuse. The constructor goes straight to Load, which takes the map's size first and then hands
 * the child elements on to the group and object parsers. That order matters, because an object's
 * place is worked out from the map's height and checked against its tile size. The static
 * functions share one cache of maps by name. ApplyTileMap takes a free map from it or creates a
 * new one, sets the origin and then has the map build itself.
 */
#include "Game/Terrain/TileMapBase.h"

#include <tinyxml2.h>

#include <cmath>

#include "Engine/Base/Log.h"
#include "Engine/Files/Files.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Core/Utils/XmlUtils.h"
#include "Game/Terrain/TileMap.h"

namespace game {

using tinyxml2::XMLElement;

namespace {

// Along one side of a map or an object. Only a damaged file has more, and it would take gigabytes.
constexpr int MostTiles = 1000;

std::map<std::string, engine::RefPtr<TileMapBase>>& GetCache() {
    // Never destroyed: the maps are nodes, and the engine ends first.
    static auto* cache = new std::map<std::string, engine::RefPtr<TileMapBase>>;
    return *cache;
}

}  // namespace

TileMapBase::TileMapBase(const std::string& path) {
    Load(path);
}

TileMapBase::~TileMapBase() = default;

// Each early return leaves the map without groups, so a failed load shows up later as GetGroup
// returning null, not as an error here.
void TileMapBase::Load(const std::string& path) {
    m_path = path;
    tinyxml2::XMLDocument document;
    if (!XmlUtils::Parse(document, engine::Files::getInstance().read(path))) return;
    const XMLElement* root = document.RootElement();
    if (!root || std::string(root->Name()) != "map") return;

    const float scale = ScreenUtils::GetPosMultiplier();
    m_width = XmlUtils::GetNumber<int>(root, "width");
    m_height = XmlUtils::GetNumber<int>(root, "height");
    m_tileWidth = XmlUtils::GetNumber<float>(root, "tilewidth") * scale;
    m_tileHeight = XmlUtils::GetNumber<float>(root, "tileheight") * scale;
    // Runs before the children are parsed, so an oversized map gets neither properties nor
    // objects. The tile size keeps its value; only the tile counts go back to 0.
    if (m_width > MostTiles || m_height > MostTiles) {
        engine::logOnce("%s is too large", path.c_str());
        m_width = m_height = 0;
        return;
    }
    XmlUtils::Foreach(root, [this](const XMLElement* child) {
        const std::string name = child->Name();
        if (name == "properties") GetMapProperties(child);
        if (name == "objectgroup") GetObjectGroup(child);
    });
}

void TileMapBase::GetMapProperties(const XMLElement* element) {
    XmlUtils::Foreach(element, [this](const XMLElement* property) {
        const std::string name = XmlUtils::GetElementAttr(property, "name"),
                          value = XmlUtils::GetElementAttr(property, "value");
        // A map property with an empty value is dropped here, while an object keeps such a
        // property so that Has can still find it.
        if (!name.empty() && !value.empty()) m_properties[name] = value;
    });
}

// The name is set before Parse because Parse puts it in its log message. Groups are stored by
// name, so a later group with the same name replaces the earlier one and its objects. Reading
// group->name in the same statement as the move is fine: ownership passes only when the assignment
// itself runs.
void TileMapBase::GetObjectGroup(const XMLElement* element) {
    auto group = std::make_unique<ObjectGroup>();
    group->name = XmlUtils::GetElementAttr(element, "name");
    group->width = XmlUtils::GetNumber<int>(element, "width");
    group->height = XmlUtils::GetNumber<int>(element, "height");
    group->Parse(*this, element);
    m_objectGroups[group->name] = std::move(group);
}

void TileMapBase::ObjectGroup::Parse(const TileMapBase& map, const XMLElement* element) {
    XmlUtils::Foreach(element, [this, &map](const XMLElement* child) {
        if (std::string(child->Name()) != "object") return;
        auto object = std::make_unique<Object>();
        object->Parse(map, child);
        // The limit is MostTiles tiles either way, hence abs: a place may be negative. With tiles
        // of 32 points, lengths up to 32000 pass. With a tile size of 0, only a length of 0 does.
        const auto fits = [](float length, float tile) { return std::abs(length) <= MostTiles * tile; };
        if (fits(object->x, map.m_tileWidth) && fits(object->width, map.m_tileWidth) &&
            fits(object->y, map.m_tileHeight) && fits(object->height, map.m_tileHeight)) {
            objects.push_back(std::move(object));
        } else {
            // Only this object is dropped; the rest of the group is still read.
            engine::logOnce("%s: an object of \"%s\" is too large", map.m_path.c_str(), name.c_str());
        }
    });
}

// The file measures y downwards from the top of the map to the object's top edge, while the game
// wants the bottom edge measured upwards. At scale 1, a map of 10 tiles of 32 points is 320 high,
// so an object with y 100 and height 40 gets 320 - 100 - 40 = 180. The height has to be read
// before y, and the map's own size before either.
void TileMapBase::Object::Parse(const TileMapBase& map, const XMLElement* element) {
    const float scale = ScreenUtils::GetPosMultiplier();
    width = float(XmlUtils::GetNumber<int>(element, "width")) * scale;
    height = float(XmlUtils::GetNumber<int>(element, "height")) * scale;
    x = float(XmlUtils::GetNumber<int>(element, "x")) * scale;
    y = map.m_tileHeight * float(map.m_height) - float(XmlUtils::GetNumber<int>(element, "y")) * scale -
        height;

    XmlUtils::Foreach(element, [this, scale](const XMLElement* child) {
        const std::string kind = child->Name();
        if (kind == "properties") {
            XmlUtils::Foreach(child, [this](const XMLElement* property) {
                const std::string name = XmlUtils::GetElementAttr(property, "name");
                // An empty value is kept, so a property can serve as a mere flag that is tested
                // with Has.
                if (!name.empty()) properties[name] = XmlUtils::GetElementAttr(property, "value");
            });
        } else if (kind == "polygon") {
            // At scale 2, "0,0 64,0 64,-32" gives (0, 0), (128, 0) and (128, -64). A pair that is
            // not two numbers is skipped and the others are kept, so a polygon may end up with
            // fewer points than the file lists.
            for (const std::string& pair :
                 StringUtils::Split(XmlUtils::GetElementAttr(child, "points"), " ")) {
                const std::vector<std::string> parts = StringUtils::Split(pair, ",");
                engine::Vec2 point;
                if (parts.size() == 2 && from_string(point.x, parts[0]) && from_string(point.y, parts[1])) {
                    points.push_back(point * scale);
                }
            }
        }
    });
}

const std::string& TileMapBase::Object::Get(const std::string& property) const {
    // Static, because the function returns a reference and needs an empty string that outlives the
    // call.
    static const std::string none;
    auto found = properties.find(property);
    return found == properties.end() ? none : found->second;
}

// The group still belongs to this map, so the pointer must not be deleted or kept longer than the
// map. Null means that the file has no group of this name.
const TileMapBase::ObjectGroup* TileMapBase::GetGroup(const std::string& name) const {
    auto found = m_objectGroups.find(name);
    return found == m_objectGroups.end() ? nullptr : found->second.get();
}

// The name must be the one later given to ApplyTileMap. A map already kept under it is replaced.
// ApplyTileMap casts what it finds to TileMap, so nothing else may be put in here.
void TileMapBase::CacheMap(const std::string& name, TileMapBase* map) {
    GetCache()[name] = map;
}

void TileMapBase::ResetCache() {
    GetCache().clear();
}

// This reaches maps that are in a scene as well as idle ones. The maps stay in the cache and are
// built again by ParseMap at their next placement.
void TileMapBase::ResetTiles() {
    for (const auto& [name, map] : GetCache()) map->ResetMap();
}

// Having a parent is what marks a kept map as taken. If the same segment is needed twice at once,
// the second call finds the first one in a scene and creates another, which is not added to the
// cache here. The caller must add the result to a layer before asking for the same name again, or
// it gets the same map back with a new origin.
TileMap* TileMapBase::ApplyTileMap(const std::string& name, const engine::Vec2& origin) {
    auto cached = GetCache().find(name);
    TileMap* map;
    if (cached != GetCache().end() && !cached->second->getParent()) {
        map = static_cast<TileMap*>(cached->second.get());
    } else {
        map = TileMap::create(name);
    }
    // Has to come before ParseMap, which builds with the origin already in place.
    map->m_origin = origin;
    map->ParseMap();
    return map;
}

}  // namespace game
