#pragma once

#include "Game/Enemies/Enemy.h"
#include "Game/Enemies/EnemyFactory.h"

namespace game {

// Base of the four bosses. The hero must kill him before he has run the boss's kill distance.
class Boss : public Enemy {
public:
    Boss(const BossDescriptor& descriptor, std::unique_ptr<BossContext> context, const std::string& name);
    ~Boss() override;

    // Once he is killed and off the screen, he leaves the level.
    void UpdateObject(float dt) override;
    bool IsSignalAllowed() override { return false; }

    // Time is up: he leaves the fight in his own way, and sets m_killed.
    virtual void OnBossFailed() {}
    // His death begins. Called by the boss himself.
    void OnBossKilled();
    // In the units of GameData::GetDistance.
    float GetKillDistance() const;

protected:
    BossDescriptor m_bossDescriptor;
    Character* m_hero;
    bool m_killed = false;
};

}  // namespace game
