/*
 * Holds the level's enemies and the areas they walk in, and works out distances, targets and
 * places to stand from their positions. PlaceEnemies ties enemies to areas that AddEnemyArea has
 * stored before, and the attack and walk searches use that tie as horizontal bounds. The searches
 * return a place and a direction and leave the moving to the caller. Enemies are plain pointers
 * that this class does not delete: RemoveEnemy has to run before one is destroyed.
 */
#include "Game/Core/Run/EnemyController.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Enemies/Enemy.h"
#include "Game/Terrain/TileMap.h"

namespace game {

using engine::Rect;
using engine::Vec2;

constexpr float SightDistance = 400;  // Design points; from farther away nobody attacks.

EnemyController* EnemyController::GetInstance() {
    static EnemyController instance;
    return &instance;
}

void EnemyController::AddEnemy(Enemy* enemy) {
    // The newcomer joins the list after the loop, so it does not hear of itself.
    for (Enemy* other : m_enemies) other->OnEnemyAdded(enemy);
    m_enemies.push_back(enemy);
}

void EnemyController::RemoveEnemy(Enemy* enemy) {
    m_enemies.remove(enemy);
    // A new enemy at the same address must not take over the area.
    m_enemyAreas.erase(enemy);
    // The loop walks the list itself, so OnEnemyRemoved must not take the enemy being told out of
    // it.
    for (Enemy* other : m_enemies) other->OnEnemyRemoved(enemy);
}

bool EnemyController::IsListed(const CharacterBase* character) const {
    return std::any_of(m_enemies.begin(), m_enemies.end(),
                       [character](Enemy* enemy) { return enemy == character; });
}

void EnemyController::RetreatEnemies() {
    // A copy, because an enemy may leave the list while it retreats.
    for (Enemy* enemy : std::list<Enemy*>(m_enemies)) {
        if (!enemy->IsDead()) enemy->Retreat();
    }
}

void EnemyController::TransitToRagdoll() {
    for (Enemy* enemy : std::list<Enemy*>(m_enemies)) enemy->TransitTo(CharacterStateId::Ragdoll, nullptr);
}

void EnemyController::SetRagdollPos(const Vec2& point) {
    for (Enemy* enemy : m_enemies) {
        if (enemy->IsRagdoll()) enemy->SetRagdollPos(point);
    }
}

void EnemyController::EndRagdollPos(const Vec2&) {
    for (Enemy* enemy : m_enemies) {
        if (enemy->IsRagdoll()) enemy->EndRagdollPos();
    }
}

EnemyController::EnemyArea* EnemyController::AddEnemyArea(TileMap* map, const Vec2& position,
                                                          const engine::Size& size) {
    // Each area has its own allocation, so the returned pointer and those in m_enemyAreas survive
    // when the vector grows.
    m_areas.push_back(std::make_unique<EnemyArea>(EnemyArea{map, position, size, Rect(position, size)}));
    return m_areas.back().get();
}

void EnemyController::RemoveEnemyArea(TileMap* map) {
    // The ties go first: the test reads the area, which the next line frees.
    std::erase_if(m_enemyAreas, [map](const auto& entry) { return entry.second->tileMap == map; });
    std::erase_if(m_areas, [map](const auto& area) { return area->tileMap == map; });
}

const Rect* EnemyController::GetAreaForEnemy(Enemy* enemy) const {
    auto found = m_enemyAreas.find(enemy);
    return found == m_enemyAreas.end() ? nullptr : &found->second->rect;
}

void EnemyController::PlaceEnemies(const std::vector<Enemy*>& enemies) {
    for (Enemy* enemy : enemies) {
        // Who stands exactly on the lower edge is inside.
        const Vec2 feet = enemy->getPosition() + Vec2(0, 0.1f);
        auto area = std::find_if(m_areas.begin(), m_areas.end(), [&feet](const auto& candidate) {
            return candidate->rect.containsPoint(feet);
        });
        if (area != m_areas.end()) {
            m_enemyAreas[enemy] = area->get();
        } else {
            // Off the list while it still exists, since leaving the scene may free it.
            RemoveEnemy(enemy);
            if (LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel())
                level->RemoveObjectFromScene(enemy);
        }
    }
}

Enemy* EnemyController::FindNearestEnemy(Character* hero, bool& inRange, bool) const {
    inRange = false;
    Enemy* nearest = nullptr;
    float best = std::numeric_limits<float>::max();
    for (Enemy* enemy : m_enemies) {
        if (!enemy->CanBeAttacked()) continue;
        const float distance = (enemy->getPosition() - hero->getPosition()).lengthSquared();
        if (distance < best && !enemy->IsDead() && enemy->getPositionX() >= hero->getPositionX()) {
            best = distance;
            nearest = enemy;
        }
    }
    if (!nearest) return nullptr;
    const engine::Size& size = nearest->getContentSize();
    const engine::Size& heroSize = hero->getContentSize();
    // From the middle of the hero's right edge to the middle of the enemy's left edge.
    const Vec2 gap = nearest->getPosition() + Vec2(-size.width / 2, size.height / 2) - hero->getPosition() -
                     Vec2(heroSize.width / 2, heroSize.height / 2);
    const float range = hero->GetAttackRange();
    // The modifier applies to the square: a range of 100 with a modifier of 4 reaches 200.
    inRange = gap.lengthSquared() <= range * range * nearest->GetHitRangeMod();
    return nearest;
}

Vec2 EnemyController::GetDistance(CharacterBase* a, CharacterBase* b) const {
    const Vec2 pivotA = a->GetRangePivotOffset(), pivotB = b->GetRangePivotOffset();
    // Half the width, pushed out: from the middle to the edge that faces the other.
    const float edges = a->getContentSize().width / 2 + pivotA.x + b->getContentSize().width / 2 + pivotB.x;
    const float x = a->getPositionX() - b->getPositionX();
    // Without pivot offsets, a at 300, b at 100 and widths of 40 and 60 give 200 - 50 = 150;
    // swapped, -150. When they overlap the sign turns: 30 apart gives -20.
    return {x > 0 ? x - edges : x + edges, a->getPositionY() + pivotA.y - b->getPositionY() - pivotB.y};
}

bool EnemyController::IsInRange(CharacterBase* a, CharacterBase* b, float range) const {
    // Just the default is scaled to the screen; a range passed in must already be in the units of
    // the positions.
    if (range <= 0) range = a->GetAttackRange() * ScreenUtils::GetModeX();
    return GetDistance(a, b).lengthSquared() <= range * range;
}

bool EnemyController::IsEnemyNear(Character* hero) const {
    return std::any_of(m_enemies.begin(), m_enemies.end(), [this, hero](Enemy* enemy) {
        // The enemy's reach counts here, not the hero's.
        const float range = enemy->GetAttackRange() * ScreenUtils::GetModeX();
        return !enemy->IsDead() && GetDistance(enemy, hero).lengthSquared() <= range * range;
    });
}

// Decides by the gap between the facing edges: beyond SightDistance no place, below the minimum
// range a step back, within range the present spot, otherwise a walk towards the hero if no other
// enemy or bound prevents it. Test found first, as direction may be set even when no place is
// returned.
EnemyController::Place EnemyController::GetAttackPosition(Character* hero, Enemy* enemy, Vec2& direction) {
    direction = {0, 0};
    const Vec2 gap = GetDistance(enemy, hero);
    const float distance = gap.lengthSquared();
    if (distance > SightDistance * SightDistance) return {};

    const Vec2 from = enemy->getPosition(), to = hero->getPosition();
    const bool heroIsRight = to.x > from.x;
    const float side = heroIsRight ? 1.0f : -1.0f;
    const float halfWidths = (hero->getContentSize().width + enemy->getContentSize().width) / 2;
    const float range = enemy->GetAttackRange(), minRange = enemy->GetMinAttackRange();

    if (distance < minRange * minRange) {
        direction = {-side, 0};
        // A hero to the right at 500, half widths of 50 together and a minimum range of 100 give
        // 350, which leaves the edges 100 apart.
        return {{to.x - side * (halfWidths + minRange), from.y}, true};
    }
    if (distance > minRange * minRange && distance < range * range) return {from, true};

    for (Enemy* other : m_enemies) {
        if (other == enemy || other->IsDead()) continue;
        const float x = other->getPositionX();
        if (heroIsRight ? !(from.x < x && x < to.x) : !(to.x < x && x < from.x)) continue;
        const engine::Size size = enemy->getContentSize(), otherSize = other->getContentSize();
        const Rect place(x, from.y, 2 * size.width, size.height);
        // Both rectangles start at the same x, so the heights decide: an enemy who stands well
        // above or below does not block.
        if (place.intersects({x, other->getPositionY(), 2 * otherSize.width, otherSize.height})) return {};
    }

    direction = {side, 0};
    const Vec2 way = gap.normalized();
    const Vec2 target(to.x - side * way.x * range - 20 * way.y + halfWidths, from.y);
    if (const Rect* area = GetAreaForEnemy(enemy)) {
        if (target.x < area->getMinX() || target.x > area->getMaxX()) return {};
    }
    // The walk keeps the enemy's height, so a hero more than one tile above or below cannot be
    // reached.
    if (std::fabs(from.y - to.y) > TileMap::m_tileSize.height) return {};
    return {target, true};
}

// Looks to the wanted side, or to a random one without a wish, and then keeps the result inside
// the enemy's area. direction is set last, so it is zero whenever no place is found.
EnemyController::Place EnemyController::GetWalkPosition(Enemy* enemy, const std::optional<Vec2>& wanted,
                                                        Vec2& direction) {
    direction = {0, 0};
    const Vec2 from = enemy->getPosition();
    const float width = enemy->getContentSize().width;
    const auto face = [&](float x) {
        if (std::fabs(x - from.x) > 1) direction = {x > from.x ? 1.0f : -1.0f, 0};
    };

    const Rect* area = GetAreaForEnemy(enemy);
    if (!area) {
        if (!wanted) return {};
        face(wanted->x);
        return {*wanted, true};
    }

    // Looks to one side: as far as the next enemy or the area's edge allows. None when a neighbour stands too
    // close.
    enum class Side { Left = -1, Right = 1 };
    bool takeWanted = wanted.has_value();
    bool boxedIn = false;
    const auto look = [&](Side side) -> Place {
        const float sign = float(int(side));
        float nearest = std::numeric_limits<float>::max();
        for (Enemy* other : m_enemies) {
            const float x = other->getPositionX();
            if (other == enemy || other->IsDead() || sign * (x - from.x) <= 0) continue;
            // Full widths are taken off for both. Looking right from 100 with a width of 40, a
            // neighbour at 300 who is 60 wide leaves 240 - 140 = 100 at the same height, and a
            // random walk ends between 150 and 200.
            const Vec2 edge(x - sign * other->getContentSize().width, other->getPositionY());
            nearest = std::min(nearest, (edge - Vec2(from.x + sign * width, from.y)).length());
        }
        boxedIn = false;
        if (nearest < std::numeric_limits<float>::max()) {
            // Room of his own width or less is no walk; boxedIn records that a neighbour was the
            // cause.
            if (nearest <= width) {
                boxedIn = true;
                return {};
            }
            if (wanted && nearest > sign * (wanted->x - from.x)) return {*wanted, true};
            return {{from.x + sign * RandomNumbers::Float(nearest / 2, nearest), from.y}, true};
        }
        if (takeWanted) return {*wanted, true};
        const float free =
            side == Side::Right ? area->getMaxX() - from.x - width : from.x - area->getMinX() + width;
        if (free <= width) return {};
        return {{from.x + sign * RandomNumbers::Float(free / 2, free), from.y}, true};
    };

    const bool right = wanted ? wanted->x > from.x : RandomNumbers::Integer(0, 101) <= 50;
    Place place;
    if (right) {
        place = look(Side::Right);
        if (!place.found) {
            if (boxedIn) takeWanted = false;
            place = look(Side::Left);
        }
    } else {
        place = look(Side::Left);
    }
    if (!place.found) return {};

    if (place.position.x < area->getMinX()) {
        // An end beyond the edge is pulled in by half a width: with the edge at 0 and a width of
        // 40, an enemy at 100 who is sent to -30 gets 20. One at 30 is too close to the edge and
        // gets no place.
        if (from.x - area->getMinX() <= width) return {};
        place.position.x = area->getMinX() + width / 2;
    } else if (place.position.x > area->getMaxX()) {
        if (area->getMaxX() - from.x <= width) return {};
        place.position.x = area->getMaxX() - width / 2;
    }
    face(place.position.x);
    return place;
}

}  // namespace game
