#pragma once

#include <map>
#include <string>
#include <vector>

#include "Game/Core/Run/GroundObject.h"
#include "Game/Core/Utils/GameTypes.h"

namespace game {

class Boss;
class Enemy;
class LevelBase;

// Turns the enemy markers of the ground into enemies: which kind, of which level, whether a chieftain. Each
// kind registers here what maps may call it and where it may appear.
class EnemyPlacer {
public:
    static EnemyPlacer* GetInstance();

    // --- For the kinds, in their static initialisers ---

    // A marker with this name gets the kind wherever it stands.
    void SetEnemyAlias(EnemyType type, const std::string& name);
    // A marker with one of these names gets one of the group that may appear there and then.
    void SetEnemyGroup(EnemyType type, const std::vector<std::string>& names);
    // Without environments it may appear in all.
    void SetEnemyLevel(EnemyType type, const std::vector<EnvironmentIndex>& environments);
    // In metres of the whole run.
    void SetEnemyMinDistance(EnemyType type, float distance);

    // --- For the run ---

    // Enemies are added to this level from now on.
    void OnLevelCreated(LevelBase* level);
    // Places the enemy of a marker, notes an enemy area (empty name), or puts the boss there ("boss").
    // Throws a text when the marker has no name.
    void CreateEnemy(const GroundObjectPtr& marker);
    // All markers of a segment were handed over: its areas and enemies find each other.
    void Complete();
    // Out of sight until his marker comes. Null when the boss has no class.
    Boss* CreateBoss(BossType type);
    // Loads the figures of all kinds.
    void Cache();

    int GetEnemyLevel() const;
    int GetBossLevel() const;
    // Draws whether an ordinary enemy becomes a chieftain.
    bool GetChieftainLevel() const;

private:
    struct Kind {
        std::map<std::string, bool> names;  // True for the alias, false for a group.
        std::vector<EnvironmentIndex> environments;
        float minDistance = 0;
    };

    // Each kind that one of the names stands for once, in the order of their types.
    std::vector<EnemyType> FindCandidates(const std::string& names) const;
    bool MayAppear(const Kind& kind) const;
    void PlaceBoss(const engine::Vec2& position);
    void PromoteToChieftain(Enemy* enemy, const GroundObject& marker);

    std::vector<GroundObjectPtr> m_areas;  // Of the current segment.
    std::vector<Enemy*> m_newEnemies;      // Likewise.
    bool m_bossPlaced = false;
    bool m_chieftainPlaced = false;  // By chance, in the current segment.
    LevelBase* m_level = nullptr;
    std::map<EnemyType, Kind> m_kinds;
};

}  // namespace game
