#pragma once

#include <list>
#include <memory>

#include "Engine/Base/Geometry.h"
#include "Game/Characters/AttackData.h"
#include "Game/Core/Utils/EventHandler.h"
#include "Game/Core/World/IContactListener.h"

namespace game {

class Enemy;
class PhxEntity;
class ProjectileDef;
struct Projectile;

class IUpdateListener {
public:
    virtual ~IUpdateListener() = default;
    virtual void Update(float dt) = 0;
};

// One way in which an enemy can attack: its animation, its range, and what happens at the blow. The enemy
// updates all of them in every frame.
class EnemyAttackType : public IUpdateListener, public IContactListener {
public:
    explicit EnemyAttackType(AnimationCategory category = AnimationCategory::None) : m_category(category) {}

    void Update(float /*dt*/) override {}
    // Whether it can be used for this attack, as the two stand now.
    virtual bool IsSuitable(const AttackData& /*attack*/) const { return true; }
    // The attack begins. Chooses the animation.
    virtual void SetupAttack(const AttackData& /*attack*/) {}
    // The moment of the blow. False when the blow itself does not hit.
    virtual bool OnBeforeHit(const AttackDataPtr& /*attack*/) { return true; }
    // The attack state is left.
    virtual void OnExit() {}
    void PreSolve(PhxEntity*, b2Contact*) override {}
    void OnAction(PhxEntity*, b2Contact*) override {}
    // False while something of it is still under way on the screen.
    virtual bool IsBehindLeftEdge() { return true; }

    // What its animations are drawn from. None when it has no category of its own.
    AnimationCategory GetAnimationCategory() const { return m_category; }
    // Of the attack that began last.
    const CharacterAnimationPtr& GetAnimation() const { return m_animation; }

protected:
    const AnimationCategory m_category;
    CharacterAnimationPtr m_animation;
};

// A plain blow.
class MeleeAttackType : public EnemyAttackType {
public:
    // Category None: the one of the zone that is aimed at.
    MeleeAttackType(float range, AnimationCategory category) : EnemyAttackType(category), m_range(range) {}

    bool IsSuitable(const AttackData& attack) const override;
    void SetupAttack(const AttackData& attack) override;
    // The enemy's own range is that of his throws, if he has any.
    bool OnBeforeHit(const AttackDataPtr& attack) override;

private:
    float m_range;
};

// A leap at the hero and back.
class MeleeFromDistance : public EnemyAttackType {
public:
    MeleeFromDistance(float range, AnimationCategory category, float followFactor)
        : EnemyAttackType(category), m_range(range), m_followFactor(followFactor) {}

    void Update(float dt) override;
    bool IsSuitable(const AttackData& attack) const override;
    void SetupAttack(const AttackData& attack) override;
    void OnExit() override { m_enemy = nullptr; }

private:
    float m_range;
    float m_followFactor;
    Enemy* m_enemy = nullptr;  // Null when no attack runs.
    float m_approachTime = 0, m_returnTime = 0, m_elapsed = 0;
    engine::Vec2 m_start, m_current, m_targetStart, m_offset;  // Physics units.
    CharacterBase* m_target = nullptr;
    bool m_approaching = false;
};

struct ProjectileArgs : EventArgs {
    Projectile* projectile = nullptr;  // May be null for a hit.
    AttackDataPtr attack;
};

// Throws or shoots. The projectiles go on when the attack is over.
class RangedAttackType : public EnemyAttackType {
public:
    RangedAttackType(Enemy* enemy, std::unique_ptr<ProjectileDef>& definition, float minRange, float maxRange,
                     AnimationCategory category);
    ~RangedAttackType() override;

    void Update(float dt) override;
    bool IsSuitable(const AttackData& attack) const override;
    void SetupAttack(const AttackData& attack) override;
    bool OnBeforeHit(const AttackDataPtr& attack) override;
    bool IsBehindLeftEdge() override;

    // The hero reports that the projectile with this entity has hit him.
    void OnProjectileHitTarget(PhxEntity* entity, const AttackDataPtr& attack);

    // All that are under way, at once and without events. Not inside a physics step.
    void DestroyProjectiles();

    Enemy* GetEnemy() const { return m_enemy; }
    const std::list<std::unique_ptr<Projectile>>& GetProjectiles() const { return m_projectiles; }

    // Seconds that a hit hero lies on the ground.
    float m_ragdollTime = 0.2f;
    bool m_enabled = true;
    EventHandler<ProjectileArgs, RangedAttackType> m_created, m_destroyed, m_hit;

    static int m_totalProjectiles;  // Of all enemies.

private:
    std::unique_ptr<ProjectileDef> m_definition;
    float m_minRange, m_maxRange;
    Enemy* m_enemy;
    std::list<std::unique_ptr<Projectile>> m_projectiles;
    engine::Rect m_visibleArea;
};

}  // namespace game
