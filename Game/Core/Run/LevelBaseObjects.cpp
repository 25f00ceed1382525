// Objects and ground of a level: what its tile maps report, and how it comes and goes.

#include <algorithm>

#include "Game/Characters/CharacterTriggerPlacer.h"
#include "Game/Characters/Decorations/Decoration.h"
#include "Game/Core/Run/EnemyController.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/StringUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Core/World/SpriteGameObject.h"
#include "Game/Enemies/EnemyPlacer.h"
#include "Game/Obstacles/ObstaclePlacer.h"
#include "Game/Pickables/PickablePlacer.h"
#include "Game/Terrain/GroundGenerator.h"
#include "Game/Terrain/GroundObjectProperty.h"
#include "Game/Terrain/TileMap.h"
#include "Game/Traps/TrapPlacer.h"

namespace game {

namespace {

// Removes at most one entry and keeps the order of the rest; an item that is not in the list
// changes nothing. No reference is released, that is left to the caller.
template <typename T>
void EraseFirst(std::vector<T*>& list, const T* item) {
    auto found = std::find(list.begin(), list.end(), item);
    if (found != list.end()) list.erase(found);
}

// The lower edge of the body's first fixture.
float GetBottom(const PhxEntity& entity) {
    const b2Body* body = entity.GetBody();
    if (!body || !body->GetFixtureList()) return 0;
    return body->GetFixtureList()->GetAABB(0).lowerBound.y;
}

// Counts a point only if no equal one comes before it. For A, B, A the result is 2, so a closed
// line does not pass for a triangle.
int CountDifferent(const std::vector<b2Vec2>& points) {
    int count = 0;
    for (size_t i = 0; i < points.size(); ++i) {
        count += std::find(points.begin(), points.begin() + long(i), points[i]) == points.begin() + long(i);
    }
    return count;
}

}  // namespace

// A missing property yields a shared empty string, so the returned reference stays valid, but
// callers can't tell a missing value from an empty one.
const std::string& GroundObject::Get(GroundObjectProperty property) const {
    static const std::string none;
    auto found = properties.find(property);
    return found == properties.end() ? none : found->second;
}

// --- Ground ---

void LevelBase::CreateCollision(CollisionType type, const std::vector<b2Vec2>& points, TileMap* map) {
    // Fewer than three different points enclose no area and can't form a polygon.
    if (type != CollisionType::Ground || CountDifferent(points) < 3) return;
    auto description = std::make_unique<PhxEnvironment>();
    description->AddPolygon(points);
    if (description->m_fixtureDefs.empty()) return;
    description->MakeGround();
    auto entity = std::make_shared<PhxEntity>(PhxEntityType::Collision, nullptr);
    // The body has to be set before AddCollision, which sorts the entity by the lower edge of that
    // body.
    entity->SetBody(std::move(description));
    AddCollision(std::move(entity), map);
}

void LevelBase::AddCollision(std::shared_ptr<PhxEntity> entity, TileMap* map) {
    // Highest first.
    std::vector<std::shared_ptr<PhxEntity>>& entities = m_collisions[map];
    const float bottom = GetBottom(*entity);
    // Finds the first collision that is not higher than the new one. With lower edges 5, 3 and 1,
    // a new 3 goes in front of the old 3. Entities of other types are passed over.
    auto place = std::find_if(entities.begin(), entities.end(), [bottom](const auto& other) {
        return other->GetType() == PhxEntityType::Collision && GetBottom(*other) <= bottom;
    });
    entities.insert(place, std::move(entity));
}

// Drops the level's references to the segment's entities; one that is still held elsewhere lives
// on.
void LevelBase::DestroyCollision(TileMap* map) {
    m_collisions.erase(map);
}

// Finds the nearest ground between two points, looking at the first fixture of each collision. The
// distance is in world units, and 0 if nothing is hit.
bool LevelBase::RayCastGround(const b2Vec2& from, const b2Vec2& to, float& distance) const {
    b2RayCastInput input;
    input.p1 = from;
    input.p2 = to;
    input.maxFraction = 1;
    bool hit = false;
    for (const auto& [map, entities] : m_collisions) {
        for (const auto& entity : entities) {
            const b2Body* body = entity->GetBody();
            if (entity->GetType() != PhxEntityType::Collision || !body || !body->GetFixtureList()) continue;
            b2RayCastOutput output;
            if (!body->GetFixtureList()->GetShape()->RayCast(&output, input, body->GetTransform(), 0))
                continue;
            hit = true;
            // Shortening the ray makes the order of maps and entities irrelevant. On a ray of
            // length 10, a hit at 0.6 followed by one at 0.25 leaves 0.25, which gives a distance
            // of 2.5.
            input.maxFraction = output.fraction;  // From here on only what is nearer.
        }
    }
    distance = hit ? input.maxFraction * (to - from).Length() : 0;
    return hit;
}

// --- Markers ---

void LevelBase::InsertGroundObject(GroundObjectType type, const engine::Vec2& position,
                                   const engine::Vec2& segmentPosition, TileMap* map,
                                   const GroundObjectProperties& properties) {
    // Only notes the marker. Nothing is created before InsertComplete, because switches and groups
    // can be decided only when all markers of the segment are known.
    auto marker = std::make_shared<GroundObject>();
    marker->type = type;
    marker->position = position;
    marker->segmentPosition = segmentPosition;
    marker->tileMap = map;
    marker->properties = properties;
    m_pendingObjects.push_back(std::move(marker));
}

void LevelBase::InsertComplete() {
    for (const GroundObjectPtr& marker : m_pendingObjects) {
        marker->setName = marker->Get(GroundObjectProperty::Set);
        marker->memberName = marker->Get(GroundObjectProperty::Member);
        marker->switchName = marker->Get(GroundObjectProperty::Switch);
        // Without a readable probability a marker is certain to appear, unless it belongs to a
        // switch. There 0 means that it takes a share of what the other members leave.
        const std::string& chance = marker->Get(GroundObjectProperty::Probability);
        if (chance.empty() || !from_string(marker->chance, chance)) {
            marker->chance = marker->switchName.empty() ? 100 : 0;
        }
    }
    // Switches come first, so that a group led by a switch member follows the outcome: the leader
    // then holds 100 or 0, and ProcessGroups hands that on to its members.
    ProcessSwitches();
    ProcessGroups();
    // A placer may lead to more markers; those belong to the next segment.
    std::vector<GroundObjectPtr> markers;
    markers.swap(m_pendingObjects);
    for (const GroundObjectPtr& marker : markers) {
        // A chance of 100 or 0 is settled without a draw, which covers everything switches and
        // groups have decided. For the others, a marker with 30 appears if the number drawn is 30
        // or less.
        if (marker->chance == 100 ||
            (marker->chance != 0 && marker->chance >= RandomNumbers::Integer(0, 101))) {
            Place(marker);
        }
    }
    m_trapPlacer->Complete();
    EnemyPlacer::GetInstance()->Complete();
}

// Of the markers of one switch exactly one stays, by their chances. Those without share what is left.
void LevelBase::ProcessSwitches() {
    std::map<std::string, std::vector<GroundObjectPtr>> switches;
    for (const GroundObjectPtr& marker : m_pendingObjects) {
        if (!marker->switchName.empty()) switches[marker->switchName].push_back(marker);
    }
    for (auto& [name, members] : switches) {
        // First pass: adds up the given chances and counts the members that have none.
        int sum = 0, without = 0;
        for (const GroundObjectPtr& member : members) {
            sum += member->chance;
            without += member->chance == 0;
        }
        int total = 0;
        for (const GroundObjectPtr& member : members) {
            // With chances 50, 0 and 0 the last two get 25 each, and the running totals are 50, 75
            // and 100. The division is reached only for a member without a chance, so the divisor
            // is at least 1.
            if (member->chance == 0) member->chance = (100 - sum) / without;
            member->cumulativeChance = total += member->chance;
        }
        // The draw is made against the real total, not 100, so given chances of 20 and 20 weigh
        // the same as 50 and 50, and a remainder lost in the division does no harm.
        const int drawn = RandomNumbers::Integer(0, total);
        bool isDecided = total == 0;
        for (const GroundObjectPtr& member : members) {
            // The first member whose running total exceeds the draw wins: with 50, 75 and 100, a
            // draw of 60 picks the second. Everyone after the winner gets 0. A total of 0 counts
            // as decided from the start, so nobody is chosen.
            const bool isChosen = !isDecided && member->cumulativeChance > drawn;
            member->chance = isChosen ? 100 : 0;
            isDecided = isDecided || isChosen;
        }
    }
}

// The first marker that leads a group decides for all its members.
void LevelBase::ProcessGroups() {
    std::map<std::string, std::vector<GroundObjectPtr>> groups;
    for (const GroundObjectPtr& marker : m_pendingObjects) {
        // Leaders are gathered in a pass of their own, so a member may come before its leader in
        // the list. A second marker that names the same set does not join the group and keeps its
        // own chance.
        if (!marker->setName.empty() && !groups.contains(marker->setName)) groups[marker->setName] = {marker};
    }
    for (const GroundObjectPtr& marker : m_pendingObjects) {
        // A member whose group has no leader is left alone and keeps its own chance.
        auto group = groups.find(marker->memberName);
        if (!marker->memberName.empty() && group != groups.end()) group->second.push_back(marker);
    }
    for (auto& [name, members] : groups) {
        const int leader = members.front()->chance;
        // One draw serves the whole group. With a leader at 30, a draw of 30 sets all members to
        // 100 and a draw of 31 sets them all to 0. Groups are settled in the order of their names,
        // so a decision for "a" already counts when one of its members leads "b".
        const int chance = leader == 0 || leader < RandomNumbers::Integer(0, 101) ? 0 : 100;
        for (const GroundObjectPtr& member : members) member->chance = chance;
    }
}

// The chance is not looked at here; InsertComplete calls this only for markers that are to appear.
void LevelBase::Place(const GroundObjectPtr& marker) {
    switch (marker->type) {
        case GroundObjectType::Pickable:
            m_pickablePlacer->CreatePickable(marker);
            break;
        case GroundObjectType::Trap:
            m_trapPlacer->CreateTrap(marker);
            break;
        case GroundObjectType::Enemy:
            EnemyPlacer::GetInstance()->CreateEnemy(marker);
            break;
        case GroundObjectType::CharacterTrigger:
            m_characterTriggerPlacer->AddCharacterTrigger(marker);
            break;
        case GroundObjectType::Obstacle:
            m_obstaclePlacer->CreateObstacle(marker);
            break;
        case GroundObjectType::Decoration:
            m_decorationPlacer->CreateDecoration(marker);
            break;
        case GroundObjectType::PickableFunction:
            m_pickablePlacer->CreatePickFunc(marker);
            break;
    }
}

// --- Live objects ---

void LevelBase::AddTileObject(TileMap* map, GameObject* object, int z) {
    m_gameLayer->addChild(object, z);
    object->retain();
    m_liveObjects.push_back(object);
    object->retain();
    m_objectsByMap[map].push_back(object);
    m_objectsByType[object->GetObjectType()].push_back(object);
}

// These objects are only added to the layer. They are in none of the lists, so
// RemoveObjectFromScene and the clean-up of a segment pass them by.
SpriteGameObject* LevelBase::AddGameObject(const std::string& name, int id, TileMap*) {
    SpriteGameObject* object = SpriteGameObject::create(name, id);
    if (object) m_gameLayer->addChild(object);
    return object;
}

// Only queues the object; UpdateRemovedObjects does the work. Objects that are not live or are
// already queued are ignored, so repeated requests can't release an object twice.
void LevelBase::RemoveObjectFromScene(GameObject* object) {
    const auto isIn = [object](const std::vector<GameObject*>& list) {
        return std::find(list.begin(), list.end(), object) != list.end();
    };
    if (isIn(m_liveObjects) && !isIn(m_removalQueue)) m_removalQueue.push_back(object);
}

void LevelBase::UpdateRemovedObjects() {
    // An object that goes may take others with it: they join the end of the queue.
    for (size_t i = 0; i < m_removalQueue.size(); ++i) {
        GameObject* object = m_removalQueue[i];
        object->removeFromParent();
        object->Destroy();
        EraseFirst(m_liveObjects, object);
        RemoveObjectByType(object);
        for (auto& [map, list] : m_objectsByMap) {
            // The segment's reference is given back only if the object was really in that list,
            // which the change in size shows.
            const size_t before = list.size();
            EraseFirst(list, object);
            if (list.size() < before) object->releaseLater();
        }
        // Whoever asked for the removal may still be at work.
        object->releaseLater();
    }
    m_removalQueue.clear();
}

// Relies on the object still reporting the type it had when it was added; under another type the
// entry would not be found.
void LevelBase::RemoveObjectByType(GameObject* object) {
    auto found = m_objectsByType.find(object->GetObjectType());
    if (found != m_objectsByType.end()) EraseFirst(found->second, object);
}

// Returns a copy, so the caller can go through it while objects are being added or removed. The
// pointers in it carry no reference.
std::vector<GameObject*> LevelBase::ObjectsByType(const std::string& type) const {
    auto found = m_objectsByType.find(type);
    return found == m_objectsByType.end() ? std::vector<GameObject*>() : found->second;
}

// Keeps those objects of the type that belong to the segment the ground generator names as
// current; without an entry for that segment the result is empty.
std::vector<GameObject*> LevelBase::ObjectsByTypeByTile(const std::string& type) const {
    auto segment = m_objectsByMap.find(GroundGenerator::GetInstance()->GetCurrentTile());
    if (segment == m_objectsByMap.end()) return {};
    std::vector<GameObject*> objects = ObjectsByType(type);
    std::erase_if(objects, [&segment](GameObject* object) {
        return std::find(segment->second.begin(), segment->second.end(), object) == segment->second.end();
    });
    return objects;
}

// A segment may go once all its objects are behind the left edge; one without objects may go at
// once.
bool LevelBase::CanDestroyGameObjects(TileMap* map) {
    auto found = m_objectsByMap.find(map);
    return found == m_objectsByMap.end() ||
           std::all_of(found->second.begin(), found->second.end(),
                       [](GameObject* object) { return object->IsBehindLeftEdge(); });
}

void LevelBase::DestroyGroundObjects(TileMap* map) {
    auto found = m_objectsByMap.find(map);
    if (found != m_objectsByMap.end()) {
        // The list is taken out of the map before the loop, so whatever Destroy sets off can't
        // change the list being walked.
        const std::vector<GameObject*> objects = std::move(found->second);
        m_objectsByMap.erase(found);
        for (GameObject* object : objects) {
            object->removeFromParent();
            object->Destroy();
            RemoveObjectByType(object);
            // Done after Destroy: if that call has queued the object for removal, the entry is
            // taken out again here. A leftover entry would have UpdateRemovedObjects destroy and
            // release it a second time.
            EraseFirst(m_liveObjects, object);
            EraseFirst(m_removalQueue, object);
            object->releaseLater();  // The segment's reference and the live list's.
            object->releaseLater();
        }
    }
    // Enemy area and triggers are dropped for every segment, even if it had no objects.
    EnemyController::GetInstance()->RemoveEnemyArea(map);
    m_characterTriggerPlacer->ForgetSegment(map);
}

}  // namespace game
