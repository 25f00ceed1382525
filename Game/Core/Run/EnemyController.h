#pragma once

#include <list>
#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "Engine/Base/Geometry.h"

namespace game {

class Character;
class CharacterBase;
class Enemy;
class TileMap;

// The live enemies of a level, the areas in which they may walk, and what follows from where they stand.
class EnemyController {
public:
    struct EnemyArea {
        TileMap* tileMap = nullptr;
        engine::Vec2 position;  // Lower left corner, in the level.
        engine::Size size;
        engine::Rect rect;
    };
    struct Place {
        engine::Vec2 position;
        bool found = false;
    };

    static EnemyController* GetInstance();

    // Every other enemy hears of it.
    void AddEnemy(Enemy* enemy);
    void RemoveEnemy(Enemy* enemy);
    const std::list<Enemy*>& GetEnemies() const { return m_enemies; }
    bool IsListed(const CharacterBase* character) const;

    void RetreatEnemies();
    void TransitToRagdoll();
    void SetRagdollPos(const engine::Vec2& point);
    void EndRagdollPos(const engine::Vec2& point);

    EnemyArea* AddEnemyArea(TileMap* map, const engine::Vec2& position, const engine::Size& size);
    void RemoveEnemyArea(TileMap* map);
    const engine::Rect* GetAreaForEnemy(Enemy* enemy) const;
    // Gives each enemy the area it stands in. One that stands in none leaves the level.
    void PlaceEnemies(const std::vector<Enemy*>& enemies);

    // The nearest enemy that is not behind the hero and can be attacked, or null; and whether the hero
    // reaches it.
    Enemy* FindNearestEnemy(Character* hero, bool& inRange, bool unused = false) const;
    // From b to a, between their facing edges.
    engine::Vec2 GetDistance(CharacterBase* a, CharacterBase* b) const;
    // A range of 0 means the attack range of a.
    bool IsInRange(CharacterBase* a, CharacterBase* b, float range) const;
    bool IsEnemyNear(Character* hero) const;
    // Where an enemy should stand to attack the hero, and the direction he has to walk in.
    Place GetAttackPosition(Character* hero, Enemy* enemy, engine::Vec2& direction);
    // Where he may wander.
    Place GetWalkPosition(Enemy* enemy, const std::optional<engine::Vec2>& wanted, engine::Vec2& direction);

private:
    std::list<Enemy*> m_enemies;
    std::vector<std::unique_ptr<EnemyArea>> m_areas;
    std::map<Enemy*, EnemyArea*> m_enemyAreas;
};

}  // namespace game
