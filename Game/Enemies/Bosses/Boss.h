#pragma once

#include "Game/Enemies/Enemy.h"
#include "Game/Enemies/EnemyFactory.h"

namespace game {

class Character;

// The enemies that bosses bring along. No map places them and no save names them, so their types stand behind
// all others.
struct HelperType {
    static constexpr int First = int(BossDescriptor::BossEnemyType) + 1;
    static constexpr EnemyType Feeler{First};
    static constexpr EnemyType CarriageGoblinAttacker{First + 1};
    static constexpr EnemyType CarriageGoblinCoach{First + 2};
    static constexpr EnemyType ScorpionLegs{First + 3};
};

// A blow at the default zone.
AttackDataPtr MakeAttackData(IAttacker* attacker, CharacterBase* target);
// A blow at no part of the target that knocks him down for about so many seconds.
AttackDataPtr MakeKnockDown(IAttacker* attacker, CharacterBase* target, float damageFactor,
                            float ragdollTime);

// Base of the four bosses. The hero must kill him before he has run the boss's kill distance.
class Boss : public Enemy {
public:
    Boss(const BossDescriptor& descriptor, std::unique_ptr<BossContext> context, const std::string& name);
    ~Boss() override;

    // His own health bar is hidden: the HUD has one for bosses.
    bool init() override;
    // Once he is killed and off the screen, he leaves the level.
    void UpdateObject(float dt) override;
    bool IsSignalAllowed() override { return false; }

    // Time is up: he leaves the fight in his own way, and sets m_killed.
    virtual void OnBossFailed() {}
    // His death begins. Called by the boss himself.
    void OnBossKilled();
    // In the units of GameData::GetDistance.
    float GetKillDistance() const;

    // --- For his helpers and behaviours ---

    // A tuning value at his level; 0 for one that he does not have.
    float GetProperty(BossProperty property) const;
    // For the zone of a blow that is to deal the property's value instead of his own damage.
    float GetDamageFactor(BossProperty property) const;
    void SetStamina(float stamina) { m_stamina = stamina; }
    // Around his place. Seconds and points.
    void ShakeCamera(float duration, float amplitude) const;

protected:
    // A helper at his own level, for the boss to keep. Null when only the figures are to be loaded.
    template <class T>
    T* CreateHelper(EnemyType type) const {
        auto context = std::make_unique<EnemyContext>(*m_context);
        return static_cast<T*>(EnemyFactory::GetInstance()->GenericCreate(type, context));
    }

    // Struck, lying or getting up. Nobody may then take him elsewhere: his machine would let him go from the
    // ragdoll to the battle stance, and the ragdoll would never end.
    bool IsHeroDown() const;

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

// Makes a class the helper of its type. It is built from the facts of another kind, which must outlive it
// (an EnemyKind or an EnemyDescriptor), and the context.
template <class T, class Facts>
bool RegisterHelper(EnemyType type, const Facts& facts) {
    return EnemyFactory::GetInstance()->RegisterClass(
        type, [&facts](std::unique_ptr<EnemyContext>& context) -> Enemy* {
            return InitEnemy(new T(facts, std::move(context)));
        });
}

}  // namespace game
