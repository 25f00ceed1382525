#pragma once

#include <memory>
#include <vector>

#include "Game/Characters/AttackData.h"

namespace engine {
class Node;
class ParticleSystem;
}  // namespace engine

namespace game {

struct Projectile;
struct ProjectileArgs;

// The two bombs of the cart. The trap hurts who touches it; the grenade also goes off by itself.
constexpr const char* TrapFrame = "enemy_goblin_trap.png";
constexpr const char* GrenadeFrame = "enemy_goblin_grenade.png";
constexpr const char* FuseSparks = "particles/goblin_bomb1.plist";

// Follows one grenade: its fuse burns, it explodes, the blast takes it down, and a while later this is done.
class BombInfo {
public:
    static constexpr float BombRange = 65;  // Of the blast, in points.

    // The blast deals the factor times the attacker's damage. The fuse time is in seconds.
    BombInfo(IAttacker* attacker, float damageFactor, Projectile* projectile, float fuseTime);

    void Update(float dt);
    // Only the first call counts. May be called inside a physics step.
    void Explode();
    // Its attack is about to delete the grenade.
    void ForgetProjectile() { m_projectile = nullptr; }
    // Done at once. Sparks and blast stay with the grenade's sprite.
    void Destroy();

    const Projectile* GetProjectile() const { return m_projectile; }
    bool IsDone() const { return m_done; }

private:
    void UpdateSparks();

    IAttacker* const m_attacker;
    const float m_damageFactor;
    Projectile* m_projectile;                    // Null once it is gone.
    engine::ParticleSystem *m_sparks, *m_blast;  // Children of its sprite; null when they can't be read.
    const float m_fuseTime;
    float m_timer = 0;  // Seconds since the throw, then since the blast.
    bool m_exploded = false, m_done = false;
};

using BombList = std::vector<std::unique_ptr<BombInfo>>;

// Null for a trap, and for a grenade that nobody follows any more.
BombInfo* FindBomb(const BombList& bombs, const Projectile* projectile);
// A grenade explodes; a trap keeps the hero down for longer than other missiles do.
void OnBombTouchesHero(const BombList& bombs, const ProjectileArgs& args);
// How a bomb throws the hero: at least so far, and back to the ground when he is on his way up.
b2Vec2 GetBombImpulse(CharacterBase* hero, int minDistance);

// A new child of the parent whose particles move with it; null when the file can't be read.
engine::ParticleSystem* AddParticles(engine::Node& parent, const char* file, int z = 0);

}  // namespace game
