#pragma once

#include <box2d/b2_math.h>

#include <memory>
#include <string>

#include "Engine/Scene/Sprite.h"
#include "Game/Characters/AttackData.h"
#include "Game/Core/World/PhxEntity.h"

namespace game {

class BodyDesc;
class Enemy;
class RangedAttackType;

// Something in flight: a sprite that follows its body. It belongs to the attack that launched it.
struct Projectile {
    engine::RefPtr<engine::Sprite> sprite;
    std::unique_ptr<PhxEntity> entity;
    bool destroyed = false;  // Its sprite is gone.
    bool hit = false;        // The attack takes it down at its next update.
    int number = 0;          // Of homing ones, counted through the process.

    float age = 0;        // Seconds, as far as its kind counts them.
    float burstAge = -1;  // Seconds since a homing one began to burst; below 0 it has not.
    bool disableBody = false;
};

// What an attack launches, and how it behaves. Each belongs to one attack.
class ProjectileDef {
public:
    virtual ~ProjectileDef() = default;

    // Null when the enemy is not in the scene.
    virtual std::unique_ptr<Projectile> Create(Enemy* enemy, RangedAttackType* attack) = 0;
    virtual void Destroy(Projectile& projectile);
    // Every frame.
    virtual void Update(float /*dt*/, Projectile& /*projectile*/) {}
    // Inside the physics step.
    virtual void OnProjectileHitTarget(Projectile& projectile, const AttackDataPtr& /*attack*/) {
        projectile.hit = true;
    }
    // Right before the record is deleted.
    virtual void OnDestroy(Projectile& /*projectile*/) {}
};

// Leaves from a part of the enemy's figure. Angles in degrees, for an enemy who faces left: 0 is backwards,
// 180 straight ahead. Speeds in physics units and radians per second.
class ThrownProjectile : public ProjectileDef {
public:
    std::unique_ptr<Projectile> Create(Enemy* enemy, RangedAttackType* attack) override;
    // The sprite follows the body.
    void Update(float dt, Projectile& projectile) override;

protected:
    ThrownProjectile(const std::string& frameName, const std::string& part, float angle, float speed,
                     float angularSpeed, float gravityScale);

    // Size of the sprite in physics units; facing is 1 for an enemy who faces left, else -1.
    virtual void AddFixture(BodyDesc& body, const engine::Size& size, float facing) = 0;
    // Of the body at launch, in radians.
    virtual float GetLaunchAngle(float /*facing*/) const { return m_angle; }
    // Of the sprite against the body, in radians.
    virtual float GetSpriteAngle() const { return 0; }
    // Among the level's things. The ground has 2.
    virtual int GetDepth() const { return 5; }

    const float m_speed;

private:
    const std::string m_frameName, m_part;
    const float m_angle;  // Radians.
    const float m_angularSpeed, m_gravityScale;
};

// Rolls along the ground until its time is up.
class BombProjectile : public ThrownProjectile {
public:
    // The radius is a share of the sprite's width. A fuse time (seconds) of 0 burns for ever.
    BombProjectile(const std::string& frameName, const std::string& part, float radiusScale, float angle,
                   float speed, float angularSpeed, float gravityScale, float fuseTime);
    void Update(float dt, Projectile& projectile) override;

protected:
    void AddFixture(BodyDesc& body, const engine::Size& size, float facing) override;
    float GetLaunchAngle(float facing) const override;

private:
    const float m_radiusScale, m_fuseTime;
};

// Steers towards the hero, and bursts when it touches him or its time is up.
class HomingProjectile : public ThrownProjectile {
public:
    // The homing factor is the share of the new direction in each frame; 0 flies straight. A life time
    // (seconds) of 0 lasts for ever.
    HomingProjectile(const std::string& frameName, const std::string& part, float radiusScale, float angle,
                     float speed, float gravityScale, float homingFactor, float lifeTime);

    std::unique_ptr<Projectile> Create(Enemy* enemy, RangedAttackType* attack) override;
    void Update(float dt, Projectile& projectile) override;
    void OnProjectileHitTarget(Projectile& projectile, const AttackDataPtr& attack) override;
    // It bursts; without its body it hurts nobody any more.
    void PrepareDestroy(Projectile& projectile, bool disableBody);

    static int m_index;  // The number of the next one.

protected:
    void AddFixture(BodyDesc& body, const engine::Size& size, float facing) override;
    float GetLaunchAngle(float facing) const override;

private:
    void Steer(b2Body* body) const;

    const float m_radiusScale, m_homingFactor, m_lifeTime;
};

// Flies straight, point first. Its picture points up.
class SpearProjectile : public ThrownProjectile {
public:
    // The box is a share of the sprite's size, moved along the shaft.
    SpearProjectile(const std::string& frameName, const std::string& part, const b2Vec2& sizeScale,
                    const b2Vec2& boxOffset, float angle, float speed, float gravityScale);

protected:
    void AddFixture(BodyDesc& body, const engine::Size& size, float facing) override;
    float GetSpriteAngle() const override { return m_boxAngle; }

private:
    const b2Vec2 m_sizeScale, m_boxOffset;
    float m_boxAngle = 0;  // Of the last launch, in radians.
};

// Thrown in an arc.
class StoneProjectile : public ThrownProjectile {
public:
    StoneProjectile(const std::string& frameName, const std::string& part, float radiusScale, float angle,
                    float speed, float angularSpeed, float gravityScale);

protected:
    void AddFixture(BodyDesc& body, const engine::Size& size, float facing) override;
    // One that misses vanishes in the ground.
    int GetDepth() const override { return 1; }

private:
    const float m_radiusScale;
};

}  // namespace game
