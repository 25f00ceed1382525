/*
 * Takes a thrown grenade from burning fuse to blast, and finds the bomb that belongs to a missile.
 * Update burns the fuse, then lets the blast show, then waits until the bomb counts as done. The
 * fuse or a touch can call Explode, and the first call restarts the timer that all these stages
 * share. The projectile isn't owned here: setting its hit flag gives it up for removal, and the
 * pointer must be dropped by then.
 */
#include "Game/Enemies/Bosses/GoblinCarriage/BombInfo.h"

#include <box2d/b2_body.h>

#include "Engine/Scene/ParticleSystem.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Run/Camera.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Utils/RandomNumbers.h"
#include "Game/Enemies/Bosses/Boss.h"
#include "Game/Enemies/EnemyAttackType.h"
#include "Game/Enemies/Projectile.h"

namespace game {

namespace {

constexpr float BlastTime = 0.3f, LingerTime = 2;  // Seconds.
constexpr engine::Vec2 SparkOffset(5, -5);         // The fuse's end, from the middle of the picture.

}  // namespace

// The projectile must not be null, since its sprite becomes the parent of both particle systems.
BombInfo::BombInfo(IAttacker* attacker, float damageFactor, Projectile* projectile, float fuseTime)
    : m_attacker(attacker),
      m_damageFactor(damageFactor),
      m_projectile(projectile),
      m_sparks(AddParticles(*projectile->sprite, FuseSparks, -1)),
      m_blast(AddParticles(*projectile->sprite, "particles/goblin_bomb2.plist", 1)),
      m_fuseTime(fuseTime) {
    if (m_sparks) m_sparks->setVisible(false);
    if (m_blast) m_blast->setVisible(false);
}

void BombInfo::Update(float dt) {
    if (m_projectile && m_exploded) {
        // The timer runs on after the grenade is gone. Counted from the blast, the grenade goes at
        // 0.3 s and the bomb is done at 2 s.
        if (m_timer >= BlastTime) {
            m_projectile->hit = true;
            // Sparks and blast are children of the sprite that goes now, so the pointer is dropped
            // at once and the branches that use them are closed.
            m_projectile = nullptr;
        }
    } else if (m_projectile && !m_done) {
        UpdateSparks();
        if (m_timer >= m_fuseTime) Explode();
    } else if (m_timer >= LingerTime) {
        Destroy();
    }
    m_timer += dt;
}

void BombInfo::UpdateSparks() {
    if (!m_sparks) return;
    const engine::Sprite& grenade = *m_projectile->sprite;
    m_sparks->setVisible(true);
    // As a child it turns with the grenade.
    m_sparks->setPosition(grenade.getAnchorPointInPoints() + SparkOffset);
    m_sparks->setAngle(-grenade.getRotation());
}

// Needs a projectile: Update tests for one, and FindBomb doesn't return a bomb without one.
void BombInfo::Explode() {
    // A touch has marked the grenade for removal, and the blast would go with it.
    m_projectile->hit = false;
    // Comes after the flag is cleared, so a second touch during the blast can't take the grenade
    // away early either.
    if (m_exploded) return;
    m_exploded = true;
    m_timer = 0;
    m_projectile->entity->SetEnabled(false);
    // Hides the picture alone; making the sprite invisible would hide the blast, its child, as
    // well.
    m_projectile->sprite->setOpacity(0);
    if (m_sparks) m_sparks->setVisible(false);
    if (m_blast) {
        m_blast->setVisible(true);
        // The system has existed since the throw, so it is started afresh for the blast.
        m_blast->resetSystem();
    }

    const engine::Vec2 place = m_projectile->sprite->getPosition();
    const LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    if (level && level->GetCamera()) level->GetCamera()->ShakeCamera(0.3f, place, 5);
    Character* hero = GameController::m_instance.GetCharacter();
    if (hero && (hero->getPosition() - place).length() < BombRange) {
        const AttackDataPtr attack = MakeKnockDown(m_attacker, hero, m_damageFactor, 1);
        attack->unblockable = true;
        hero->OnHit(m_attacker, attack);
    }
    SoundManager::GetInstance()->Play("goblincarriage_bomb_explosion");
}

void BombInfo::Destroy() {
    m_done = true;
    m_sparks = m_blast = nullptr;
}

BombInfo* FindBomb(const BombList& bombs, const Projectile* projectile) {
    // Bombs whose grenade is gone hold null, and without the test a null argument would match one
    // of them.
    for (const auto& bomb : bombs)
        if (projectile && bomb->GetProjectile() == projectile) return bomb.get();
    return nullptr;
}

void OnBombTouchesHero(const BombList& bombs, const ProjectileArgs& args) {
    if (BombInfo* bomb = FindBomb(bombs, args.projectile))
        bomb->Explode();
    else
        args.attack->ragdollTime = 0.4f;
}

b2Vec2 GetBombImpulse(CharacterBase* hero, int minDistance) {
    const bool rising = hero && hero->GetBody() && hero->GetBody()->GetLinearVelocity().y > 10;
    // The distance is drawn up to 6, so the minimum must not be above that. A hero rising faster
    // than 10 is sent down at -5, any other up at 3.
    return {float(RandomNumbers::Integer(minDistance, 6)), rising ? -5.0f : 3.0f};
}

engine::ParticleSystem* AddParticles(engine::Node& parent, const char* file, int z) {
    engine::ParticleSystem* particles = engine::QuadParticleSystem::create(file);
    if (!particles) return nullptr;
    particles->setPositionType(engine::ParticleSystem::PositionType::Relative);
    parent.addChild(particles, z);
    return particles;
}

}  // namespace game
