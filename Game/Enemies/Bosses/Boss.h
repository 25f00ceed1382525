#pragma once

#include "Game/Enemies/Enemy.h"
#include "Game/Enemies/EnemyFactory.h"

namespace game {

class Character;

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
    // A tuning value at his level; 0 for one that he does not have.
    float GetProperty(BossProperty property) const;

    BossDescriptor m_bossDescriptor;
    Character* m_hero;
    bool m_killed = false;
};

// Makes a class the boss of its type. It is built from descriptor and context.
template <class T>
bool RegisterBoss(BossType type) {
    return BossFactory::GetInstance()->RegisterClass(
        type, [type](std::unique_ptr<BossContext>& context) -> Boss* {
            return InitEnemy(new T(BossFactory::GetInstance()->GetDescriptor(type), std::move(context)));
        });
}

}  // namespace game
