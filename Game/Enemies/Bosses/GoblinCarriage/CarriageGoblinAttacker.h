#pragma once

#include "Game/Enemies/Bosses/GoblinCarriage/BombInfo.h"
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblin.h"
#include "Game/Enemies/EnemyAttackType.h"

namespace game {

class Character;

// The bomb thrower at the back of the cart. He tosses and lobs traps; now and then he takes a sparking
// grenade in hand, which is the next thing that he throws.
class CarriageGoblinAttacker : public CarriageGoblin {
public:
    using CarriageGoblin::CarriageGoblin;
    static bool Register();

    bool init() override;
    void UpdateObject(float dt) override;
    void Destroy() override;
    void CustomizeOutfit(FTCCharacter* figure) override;
    std::shared_ptr<OverlaySettings> GetOverlays(CharacterOverlayType type) override;
    Attacks GetAttacks() override;
    void OnTakeDamage(int damage, bool blocked) override;
    std::optional<b2Vec2> GetHitImpulse(const AttackData& attack, bool killing) override;
    void OnCharacterUpdateToFrame(FTCCharacter* figure, int frame) override;
    bool CanFall() override { return false; }
    bool IsCausingBattleStand() override { return false; }
    void Retreat() override;

    void SetupBoss(GoblinCarriage* carriage);
    // Nothing while he is throwing or staggering, or when the hero is out of his range.
    void MakeAttack(Enemy* carriage, Character* hero, float = 0);

private:
    RangedAttackType* MakeThrow(const char* frame, float angle, float speed, float angularSpeed,
                                float gravityScale, float minRange, AnimationCategory category);
    void OnProjectileCreate(RangedAttackType* attack, const ProjectileArgs& args);
    void OnProjectileHit(RangedAttackType* attack, const ProjectileArgs& args);
    void OnProjectileDestroy(RangedAttackType* attack, const ProjectileArgs& args);

    void UpdateSpecialTimer(float dt);
    void HoldGrenade(bool on);
    void ShowSparks(bool on);
    void UpdateSparks();

    RangedAttackType *m_toss = nullptr, *m_lob = nullptr, *m_grenadeThrow = nullptr;  // The attack state's.
    float m_specialTimer = 0;                                                         // Seconds.
    bool m_specialReady = false;                 // He takes a grenade after his next throw.
    bool m_specialActive = false;                // He holds it.
    engine::ParticleSystem* m_sparks = nullptr;  // A child, made on first use.
    BombList m_bombs;
};

}  // namespace game
