#pragma once

#include "Game/Enemies/Enemy.h"

namespace game {

class Character;
class RangedAttackType;
struct ProjectileArgs;

// One of the electric eye's tentacles. The eye makes it, carries it, tells it when to shoot a homing star,
// and lets it die. The hero can't strike it.
class Feeler : public Enemy {
public:
    // The offset is the place of its root from the eye's position, in points.
    Feeler(const EnemyDescriptor& descriptor, std::unique_ptr<EnemyContext> context,
           const engine::Vec2& offset);

    bool init() override;
    void onEnter() override;
    void UpdateObject(float dt) override;
    // Its stars go with it.
    void Destroy() override;
    std::string GetObjectType() const override { return "Boss::Feeler"; }
    std::shared_ptr<FTCSettings> CreateSettings() override { return FTCSettings::Load("feeler"); }
    float GetAttackRange() override { return 1500; }
    std::optional<b2Vec2> GetHitImpulse(const AttackData& attack, bool killing) override;
    b2Vec2 GetRagdollImpulse(const AttackData& attack, bool killing, RagdollBone*& bone) override;
    Attacks GetAttacks() override;
    void OnDieSound() override;
    bool IsOverrideFSM() override { return true; }
    bool CanBeAttacked() const override { return false; }
    bool IsCollideEnemy() override { return false; }
    bool IsSignalAllowed() override { return false; }

    void Attack(Enemy* eye, Character* hero);
    // The eye was hit. A shot that has not left yet is lost.
    void Flinch();
    // It falls off. No kill is counted.
    void SetDead(Character* hero);

    const engine::Vec2& GetOffset() const { return m_offset; }
    // The stars in flight are its projectiles.
    const RangedAttackType& GetStarAttack() const { return *m_starAttack; }

private:
    void UpdateLean(float dt);
    void OnProjectileCreate(RangedAttackType* attack, const ProjectileArgs& args);
    void feelerEffectAnimation_AnimationEnded(void* sender, const FTCAnimationEventArgs& args);

    engine::RefPtr<FTCCharacter> m_effect;  // The flash at its tip; a child.
    const engine::Vec2 m_offset;
    RangedAttackType* m_starAttack = nullptr;  // The attack state's.
};

}  // namespace game
