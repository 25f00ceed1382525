/*
 * Turns the object groups of a tile map into a placed ground segment. ParseMap leads: the black
 * ground fills the cells of the layer and gives the ground height at both edges, the left height
 * yields the offset that moves collisions and markers into the level, and endings take cells that
 * are still free. Ground and endings both collect cells for decoration, which is made last.
 * Generators, endings and surfaces are static and shared by all maps, so they have to be set
 * before ParseMap runs.
 */
#include "Game/Terrain/TileMap.h"

#include <algorithm>
#include <cmath>

#include "Engine/Base/Log.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/NumberedFrames.h"
#include "Game/Core/Utils/ArrayUtils.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/Utils/ValueUtils.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "Game/Terrain/TileLayer.h"

namespace game {

using engine::Vec2;

namespace {

constexpr int NoRow = 1000;        // No ground at this edge.
constexpr float GroundDepth = 20;  // Tiles of black below the map.

// Objects may lie slightly off the grid. Rounding takes 2.98 to column 3, where cutting off would
// give 2.
int Nearest(float value) {
    return int(std::lround(value));
}

// Where map properties go as they stand.
constexpr std::pair<const char*, GroundObjectProperty> CopiedProperties[] = {
    {"spawn", GroundObjectProperty::Spawn},     {"spawnAlign", GroundObjectProperty::SpawnAlign},
    {"segment", GroundObjectProperty::Segment}, {"prob", GroundObjectProperty::Probability},
    {"size", GroundObjectProperty::Size},       {"from", GroundObjectProperty::From},
    {"to", GroundObjectProperty::To},           {"flipX", GroundObjectProperty::FlipX},
    {"flipY", GroundObjectProperty::FlipY},     {"level", GroundObjectProperty::Level},
    {"set", GroundObjectProperty::Set},         {"member", GroundObjectProperty::Member},
    {"switch", GroundObjectProperty::Switch},   {"triggers", GroundObjectProperty::Triggers},
    {"code", GroundObjectProperty::Code},       {"props", GroundObjectProperty::Props},
};

// Properties that make an object a marker, in the order in which they count.
constexpr std::pair<const char*, GroundObjectType> MarkerKinds[] = {
    {"trap", GroundObjectType::Trap},
    {"pick", GroundObjectType::Pickable},
    {"pickfunc", GroundObjectType::PickableFunction},
    {"enemy", GroundObjectType::Enemy},
    {"character", GroundObjectType::CharacterTrigger},
    {"obstacle", GroundObjectType::Obstacle},
    {"decor", GroundObjectType::Decoration},
};

}  // namespace

engine::Size TileMap::m_tileSize;
engine::Size TileMap::m_phxTileSize;
std::unique_ptr<std::vector<SurfaceDecoration>> TileMap::m_settings;
ICollisionGenerator* TileMap::m_phxGenerator = nullptr;
IGroundObjectGenerator* TileMap::m_groundObjectGenerator = nullptr;
std::map<std::string, EndingInfo> TileMap::m_tileInfo;
TileMap::CurrentDecorations TileMap::m_currentDecorationsUpper;
TileMap::CurrentDecorations TileMap::m_currentDecorationsBottom;

TileMap* TileMap::create(const std::string& path) {
    auto* map = new TileMap(path);
    map->init();
    map->releaseLater();
    return map;
}

TileMap::TileMap(const std::string& path) : TileMapBase(path) {}

TileMap::~TileMap() {
    RemoveOverlays();
}

void TileMap::ClearGenerators(const ICollisionGenerator* collisions, const IGroundObjectGenerator* objects) {
    // The comparison keeps a level that ends late from clearing generators that its successor has
    // already set.
    if (m_phxGenerator == collisions) m_phxGenerator = nullptr;
    if (m_groundObjectGenerator == objects) m_groundObjectGenerator = nullptr;
}

void TileMap::Reset() {
    m_phxGenerator = nullptr;
    m_groundObjectGenerator = nullptr;
    m_currentDecorationsUpper.clear();
    m_currentDecorationsBottom.clear();
}

EndingInfo& TileMap::AddEnding(EndingInfo info) {
    // When the name is known, try_emplace changes nothing, and only the sets of the new info are
    // appended; its other fields are dropped.
    auto [entry, isNew] = m_tileInfo.try_emplace(info.name, info);
    EndingInfo& stored = entry->second;
    if (!isNew) stored.sets.insert(stored.sets.end(), info.sets.begin(), info.sets.end());
    return stored;
}

const EndingInfo& TileMap::FindEnding(const std::string& name) {
    auto found = m_tileInfo.find(name);
    if (found == m_tileInfo.end()) throw "Cannot find ending type.";
    return found->second;
}

void TileMap::ResetMap() {
    // Overlays hang on the level's game layer and not under this node, so removeAllChildren would
    // not reach them.
    RemoveOverlays();
    m_decorationTiles.clear();
    removeAllChildren();
    // The child list held the layer, so the pointer must not outlive removeAllChildren.
    m_batch = nullptr;
}

bool TileMap::CanDestroy() {
    // Without a generator there are no placed objects to wait for.
    return !m_groundObjectGenerator || m_groundObjectGenerator->CanDestroyGameObjects(this);
}

void TileMap::Destroy() {
    if (m_phxGenerator) m_phxGenerator->DestroyCollision(this);
    if (m_groundObjectGenerator) m_groundObjectGenerator->DestroyGroundObjects(this);
    m_decorationTiles.clear();
    RemoveOverlays();
    // The layer is emptied but kept, and ParseMap can fill it again.
    if (m_batch) m_batch->Clear();
}

int TileMap::GetColumn(const Object& object) const {
    return Nearest(object.x / m_tileWidth);
}

int TileMap::GetBottomRow(const Object& object) const {
    // Object y is measured upwards from the lower edge of the map. With 10 rows of 50 points, an
    // object at y 100 gives 10 - 2 - 1 = 7, and rows 8 and 9 lie below it.
    return Nearest(float(m_height) - object.y / m_tileHeight - 1);
}

void TileMap::ParseMap() {
    // A missing or damaged file. Characters must not take their size from it.
    if (m_width <= 0 || m_height <= 0 || m_tileWidth <= 0 || m_tileHeight <= 0) return;
    m_tileSize = {m_tileWidth, m_tileHeight};
    m_phxTileSize = ScreenUtils::ScreenToPhysics(m_tileSize);
    m_decorationTiles.clear();
    // A second run reuses the layer, so pictures of the first run have to go before new ones are
    // set.
    if (m_batch) {
        m_batch->Clear();
    } else {
        m_batch = new TileLayer(m_width, m_height, m_tileWidth, m_tileHeight);
        m_batch->init();
        addChild(m_batch);
        // The node keeps the layer as its child from here on; m_batch is only a plain pointer to
        // it.
        m_batch->release();
    }
    setContentSize({m_tileWidth * float(m_width), m_tileHeight * float(m_height)});

    // Stands for "no ground" at both edges until CreateGround finds some: 10 rows of 50 points
    // give -49500.
    m_leftHeight = m_rightHeight = m_tileHeight * float(m_height - NoRow);
    // Has to come before the offset is taken, since it sets m_leftHeight. With the origin at y 300
    // and ground 150 high at the left edge, the offset is 150, and the ground top lands at 300
    // again.
    if (const ObjectGroup* group = GetGroup("black")) CreateGround(*group);

    // The node will stand here, so that the ground goes on where the last segment's ended.
    const Vec2 offset(m_origin.x, m_origin.y - m_leftHeight);
    const ObjectGroup* physics = GetGroup("phx");
    if (physics && m_phxGenerator) CreateCollisions(*physics, offset);
    // Endings follow the ground because a column of them stops at the first cell that is taken.
    if (const ObjectGroup* group = GetGroup("terrain")) CreateEndings(*group);
    const ObjectGroup* triggers = GetGroup("triggers");
    if (triggers && m_groundObjectGenerator) CreateMarkers(*triggers, offset);
    // Comes last, when ground and endings have both collected their cells.
    CreateDecorationSprites();
}

void TileMap::CreateGround(const ObjectGroup& group) {
    const float overlap = ScreenUtils::GetModeX();
    int leftTop = NoRow, rightTop = NoRow;
    for (const auto& object : group.objects) {
        const bool floats = object->Get("extrude") == "none";
        // Brings the lower end of the black to 20 tiles below the map, wherever the object stands:
        // with tiles of 50 and y 100 the depth is 1100, so the picture starts at -1000. A floating
        // piece keeps its own height.
        const float depth = floats ? 0 : object->y + GroundDepth * m_tileHeight;
        const int column = GetColumn(*object), row = GetBottomRow(*object);
        engine::Sprite* sprite = m_batch->SetSpriteAt("tile_base.png", column, row);
        if (sprite) {
            const engine::Size size = sprite->getContentSize();
            // With the anchor at the lower left corner, the picture grows right and up from the
            // position set below.
            sprite->setAnchorPoint({0, 0});
            sprite->setScale((object->width + 2 * overlap) / size.width,
                             (depth + object->height) / size.height);
            sprite->setPosition(object->x - overlap, object->y - depth);
            sprite->setColor(engine::Color3B::Black);
        }

        const int tilesHigh = Nearest(object->height / m_tileHeight),
                  tilesWide = Nearest(object->width / m_tileWidth);
        // An object less than half a tile high rounds to no rows and is treated as a surface line.
        // It then claims the one row beneath it, whose upper edge is the line.
        const int firstRow = tilesHigh == 0 ? row + 1 : row;
        // Going up means smaller row numbers: three tiles from row 7 take 7, 6 and 5.
        for (int r = firstRow; r > firstRow - std::max(1, tilesHigh); --r) {
            for (int c = column; c < column + tilesWide; ++c) {
                if (c == 0) {
                    // Row 0 is the top, so the smallest row is the highest ground in that column.
                    leftTop = std::min(leftTop, r);
                } else if (c == m_width - 1) {
                    rightTop = std::min(rightTop, r);
                }
                // The picture already has its first cell from SetSpriteAt, and filling that again
                // would remove the picture. Cells of earlier pieces also stay with them.
                if (sprite && !m_batch->SpriteAt(c, r)) m_batch->FillAt(sprite, c, r);
            }
        }
    }
    // A second pass, so that all ground cells are filled before the first one is collected for
    // decoration. Surface lines of no full row add nothing here.
    for (const auto& object : group.objects) {
        const bool floats = object->Get("extrude") == "none";
        const int column = GetColumn(*object), row = GetBottomRow(*object);
        const int tilesHigh = Nearest(object->height / m_tileHeight),
                  tilesWide = Nearest(object->width / m_tileWidth);
        for (int up = 0; up < tilesHigh; ++up) {
            for (int right = 0; right < tilesWide; ++right) {
                CollectDecoration(column + right, row - up, floats, nullptr);
            }
        }
    }
    // With 10 rows of 50 points and the top ground cell in row 5, the height is 250. An edge
    // without ground keeps the large negative value.
    m_leftHeight = m_tileHeight * float(m_height - leftTop);
    m_rightHeight = m_tileHeight * float(m_height - rightTop);
}

void TileMap::CreateCollisions(const ObjectGroup& group, const Vec2& offset) {
    for (const auto& object : group.objects) {
        std::vector<b2Vec2> points;
        const auto add = [&points, &offset](float x, float y) {
            // The offset is added in screen units, before the change to physics units.
            points.push_back(ScreenUtils::ScreenToPhysics(Vec2(x, y) + offset));
        };
        // An object without points is a rectangle, and its corners go counter-clockwise from the
        // lower left.
        if (object->points.empty()) {
            add(object->x, object->y);
            add(object->x + object->width, object->y);
            add(object->x + object->width, object->y + object->height);
            add(object->x, object->y + object->height);
        } else {
            // Points run downwards from the object while y grows upwards, hence the minus: a point
            // (50, 30) of an object at (100, 200) becomes (150, 170).
            for (const Vec2& point : object->points) add(object->x + point.x, object->y - point.y);
            if (points.size() > 2) {
                // A closed outline repeats its first point at the end, and the copy is dropped.
                if (points.front() == points.back()) points.pop_back();
                // A negative cross product means a clockwise turn at the first corner. Edges (0,
                // 1) and (1, 0) give -1, so the order is reversed to match that of the rectangles.
                if (points.size() > 2 && b2Cross(points[1] - points[0], points[2] - points[1]) < 0) {
                    std::reverse(points.begin(), points.end());
                }
            }
        }
        m_phxGenerator->CreateCollision(CollisionType::Ground, points, this);
    }
}

void TileMap::CreateEndings(const ObjectGroup& group) {
    for (const auto& object : group.objects) {
        // The catch sits inside the loop, so an unknown ending costs only its own column.
        // FindEnding throws plain text, which a handler for std::exception would miss.
        try {
            CreateEndingColumn(*object);
        } catch (const char* fault) {
            engine::logOnce("%s: %s %s", m_path.c_str(), fault, object->Get("name").c_str());
        }
    }
}

void TileMap::CreateEndingColumn(const Object& object) {
    const EndingInfo& ending = FindEnding(object.Get("name"));
    if (ending.name.empty() || ending.sets.empty()) return;
    const EndingSet& set = ArrayUtils::GetRandom(ending.sets);
    const bool flipped = object.Has("flipX");
    const int column = GetColumn(object), topRow = GetBottomRow(object);
    int row = topRow;
    for (const EndingPart& part : set.parts) {
        // The column grows downwards and ends at the lower edge of the layer or at the first
        // occupied cell.
        if (row >= m_batch->GetRows() || m_batch->SpriteAt(column, row)) return;
        const int variant = RandomNumbers::Integer(1, part.variantCount + 1);
        engine::Sprite* sprite = m_batch->SetSpriteAt(NumberedFrame(part.name, variant), column, row);
        if (sprite) {
            sprite->setFlippedX(flipped);
            const engine::Size size = sprite->getContentSize();
            // One point taller than the frame, so that pieces overlap: a frame of 50 is scaled by
            // 1.02 to 51.
            const float height = size.height + 1;
            const bool isFirst = row == topRow;
            const float shift = isFirst ? 0.8f : 0.5f;
            sprite->setScale(1, height / size.height);
            // SetSpriteAt left the position at the cell's upper left corner; half the size is
            // added to reach the middle. The small shifts spread the extra point: a first piece
            // stands 0.25 above its cell, later ones 0.6.
            sprite->setPosition(sprite->getPosition() + Vec2(size.width / 2 + (flipped ? shift : -shift),
                                                             -height / 2 + (isFirst ? 0.25f : 0.6f)));
            if (part.collectDecoration) CollectDecoration(column, topRow, false, sprite);
        }
        // Counts on even without a picture, so a missing frame leaves a gap and the lower pieces
        // keep their places.
        ++row;
    }
}

GroundObjectProperties TileMap::GetMarkerProperties(const Object& object, const Vec2& offset) const {
    GroundObjectProperties properties;
    for (const auto& [name, property] : CopiedProperties) {
        // Properties that the object lacks get no entry at all, rather than an empty one.
        if (object.Has(name)) properties[property] = object.Get(name);
    }
    if (object.Has("trigger")) {
        // Map pixels from the upper left corner.
        const Vec2 pixels = PointUtils::FromString(object.Get("trigger"));
        // Scales the pixels and turns y upwards, then goes one tile lower. With scale 0.5 and a
        // map 500 high with tiles of 50, (200, 300) becomes x 100 and y 500 - 150 - 50 = 300.
        const float scale = ScreenUtils::GetPosMultiplier();
        const Vec2 point(scale * pixels.x, m_tileHeight * float(m_height) - scale * pixels.y - m_tileHeight);
        properties[GroundObjectProperty::TriggerPoint] = PointUtils::ToString(point);
        // The same point twice: first within the segment, here with the offset within the level.
        properties[GroundObjectProperty::TriggerWorldPoint] = PointUtils::ToString(point + offset);
    }
    // The size is given in whole tiles: a width of 120 with tiles of 50 gives 2.
    properties[GroundObjectProperty::TileSize] = SizeUtils::ToString(
        {float(Nearest(object.width / m_tileWidth)), float(Nearest(object.height / m_tileHeight))});
    return properties;
}

void TileMap::CreateMarkers(const ObjectGroup& group, const Vec2& offset) {
    for (const auto& object : group.objects) {
        GroundObjectProperties properties;
        try {
            properties = GetMarkerProperties(*object, offset);
        } catch (const char* fault) {
            engine::logOnce("%s: %s %s", m_path.c_str(), fault, object->Get("trigger").c_str());
            // An object whose properties cannot be read is left out, and the others are still
            // placed.
            continue;
        }
        const Vec2 place(object->x, object->y);
        for (const auto& [name, type] : MarkerKinds) {
            if (!object->Has(name)) continue;
            properties.emplace(GroundObjectProperty::Kind, object->Get(name));
            // The generator gets the place both in the level and within the segment.
            m_groundObjectGenerator->InsertGroundObject(type, place + offset, place, this, properties);
        }
    }
    // Called once after the last marker, even if some or all were left out.
    m_groundObjectGenerator->InsertComplete();
}

}  // namespace game
