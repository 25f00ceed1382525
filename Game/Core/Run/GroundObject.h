#pragma once

#include <box2d/box2d.h>

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Base/Geometry.h"

namespace game {

class SpriteGameObject;
class TileMap;

enum class GroundObjectType {
    Pickable,
    Trap,
    Enemy,
    CharacterTrigger,
    Obstacle,
    Decoration,
    PickableFunction,
};

// Keys of a marker's properties; their names in the map files stand in Game/Terrain.
enum class GroundObjectProperty : int;
using GroundObjectProperties = std::map<GroundObjectProperty, std::string>;

// A marker read from a tile map: something that may be placed.
struct GroundObject {
    GroundObjectType type = GroundObjectType::Pickable;
    engine::Vec2 position;         // In the level, design points.
    engine::Vec2 segmentPosition;  // Inside its segment.
    TileMap* tileMap = nullptr;
    GroundObjectProperties properties;

    int chance = 0;  // In percent.
    int cumulativeChance = 0;
    std::string setName;     // Leads the group of that name.
    std::string memberName;  // Belongs to the group of that name.
    std::string switchName;  // Is one choice of the switch of that name.

    // The text of a property; empty when it is absent.
    const std::string& Get(GroundObjectProperty property) const;
    bool Has(GroundObjectProperty property) const { return properties.contains(property); }
};
using GroundObjectPtr = std::shared_ptr<GroundObject>;

enum class CollisionType { Ground = 0 };

// Takes the collision polygons of a segment. Points in physics units.
class ICollisionGenerator {
public:
    virtual void CreateCollision(CollisionType type, const std::vector<b2Vec2>& points, TileMap* map) = 0;
    virtual void DestroyCollision(TileMap* map) = 0;

protected:
    ~ICollisionGenerator() = default;
};

// Takes the markers of a segment, while its map is read.
class IGroundObjectGenerator {
public:
    virtual void InsertGroundObject(GroundObjectType type, const engine::Vec2& position,
                                    const engine::Vec2& segmentPosition, TileMap* map,
                                    const GroundObjectProperties& properties) = 0;
    // All markers of the segment are reported: they are placed now.
    virtual void InsertComplete() = 0;
    // A single picture on the game layer.
    virtual SpriteGameObject* AddGameObject(const std::string& name, int id, TileMap* map) = 0;
    virtual bool CanDestroyGameObjects(TileMap* map) = 0;
    virtual void DestroyGroundObjects(TileMap* map) = 0;

protected:
    ~IGroundObjectGenerator() = default;
};

}  // namespace game
