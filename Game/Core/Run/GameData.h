#pragma once

#include <map>
#include <memory>

#include "Game/Core/Utils/GameTypes.h"

namespace game {

struct LevelProgress;

// The state of the current run: health, distance, score, crystals, kills, resurrections. What happens here
// moves quests and achievements and shows in the HUD.
class GameData {
public:
    static GameData* GetInstance();
    ~GameData();

    // A new run, or the same one in the next level.
    void StartGame(bool tutorial);
    void ContinueGame();
    // The hero's attributes, after shopping.
    void UpdateAtr();
    void Update(float dt);

    int GetHealth() const { return m_health; }
    int GetDamage() const { return m_damage; }
    float GetStamina() const { return m_stamina; }
    int GetBonuses() const { return m_bonuses; }
    int GetCrystals() const { return m_crystals; }

    // Of the current level and of the whole run, in metres.
    float GetDistance() const { return m_distance; }
    float GetTotalDistance() const { return m_earlierDistance + m_distance; }
    // The hero's x position, in every frame.
    void SetDistance(float x);
    float FormatDistance(float x) const { return x / 100; }

    // Books the score gained since the last call; with notify the HUD shows it.
    void OnScore(bool notify);
    unsigned GetScore() const;
    void AddExtraScore(int score) { m_extraScore += score; }
    int GetExtraScore() const { return m_extraScore; }

    // Rewards are doubled unless noMultiplier. fromTrack: picked up on the way, not earned.
    void CollectCrystals(int count, bool notify, bool noMultiplier, bool fromTrack);
    void OnCollectBonus();
    void MakeSkill(int cost);
    void UpdateStamina(float dt);
    void SetImmortal(bool immortal) { m_immortal = immortal; }
    bool IsImmortal() const { return m_immortal; }

    // What the level offers, for quests that ask for a share of it. Raised as things are placed.
    void AddLevelCrystals(int count) { m_levelCrystals += count; }
    void AddLevelEnemies(int count) { m_levelEnemies += count; }

    // --- Kills ---

    void OnEnemyKilled(EnemyType type, int level, bool chieftain);
    void OnBossKilled(BossType type, int level);
    int GetEnemyKills(EnemyType type) const;
    int GetChieftainKills(EnemyType type) const;
    int GetBossKills(BossType type) const;
    int GetBossKills() const;
    int GetTotalKills() const;
    int GetScorePerKills() const;
    int GetExperiencesPerKills() const;
    int GetExperience() const;

    // --- Health ---

    void TakeDamage(int amount);
    // The health really gained.
    int Heal(int amount);
    void ResetHealth();
    void KillHero() { m_health = 0; }
    bool IsDead() const { return m_health < 1; }
    void OnBlock();

    // --- Resurrection ---

    void OnRessurect();
    bool IsResurrectionAvailable() const;
    bool IsResurrectionWithAdAvailable() const { return m_adResurrections == 0; }
    // The price in crystals.
    int GetResurrectionCrystals() const;
    void UseAdResurrection() { ++m_adResurrections; }
    void UseResurrection(bool payWithCrystals);

    // --- The Adventure level's quests ---

    void SetFailedLevelQuest(LevelQuestType::Type type);
    void UpdateLevelProgress(bool final);
    LevelProgress& GetLevelProgress();
    void GetFinalLevelProgress(LevelProgress& out);

private:
    GameData();

    using KillsByLevel = std::map<int, int>;

    int m_extraScore = 0;
    int m_health = 0;
    int m_damage = 0;
    int m_crystals = 0;
    int m_trackCrystals = 0;
    int m_bonuses = 0;
    float m_stamina = 0;
    float m_distance = 0;
    float m_earlierDistance = 0;
    int m_lastScore = 0;
    float m_reportedDistance = 0;
    int m_levelCrystals = 0;
    int m_levelEnemies = 0;
    bool m_immortal = false;
    std::map<EnemyType, KillsByLevel> m_enemyKills, m_chieftainKills;
    std::map<BossType, KillsByLevel> m_bossKills;
    int m_crystalResurrections = 0;
    int m_adResurrections = 0;
    std::unique_ptr<LevelProgress> m_levelProgress;
};

}  // namespace game
