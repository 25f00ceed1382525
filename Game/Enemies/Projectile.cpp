/*
 * Builds and flies the missiles that enemies launch. A definition holds the settings, and each
 * Projectile it creates holds a sprite, a physics entity and the state of one flight.
 * ThrownProjectile::Create does the common work and asks the subclass for the fixture and launch
 * angle; Update then copies the body's pose to the sprite. On top of that the bomb has a fuse, the
 * homing missile steers and bursts, and spear and stone bring their own shapes. A spent fuse or
 * finished burst sets the hit flag, while Destroy removes the sprite.
 */
#include "Game/Enemies/Projectile.h"

#include <box2d/b2_body.h>
#include <box2d/b2_collision.h>
#include <box2d/b2_fixture.h>

#include <cmath>

#include "Engine/Actions/Action.h"
#include "Engine/Base/Log.h"
#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Characters/Hero/Character.h"
#include "Game/Core/Resources/TextureManager.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Enemies/Enemy.h"
#include "Game/Enemies/EnemyAttackType.h"

namespace game {

namespace {

using Category = CollisionCategory;

// Equals the length of the action in PrepareDestroy, 0.1 seconds of swelling plus 0.1 of
// shrinking. Change them together, or the missile ends before or after its burst does.
constexpr float BurstTime = 0.2f;

// Rotates counterclockwise: (1, 0) turned by a quarter circle becomes (0, 1).
b2Vec2 Turn(const b2Vec2& vector, float angleRadians) {
    const float sine = std::sin(angleRadians), cosine = std::cos(angleRadians);
    return {vector.x * cosine - vector.y * sine, vector.x * sine + vector.y * cosine};
}

// Where it leaves the enemy, in points.
engine::Vec2 GetLaunchPoint(Enemy* enemy, const std::string& part, float facing) {
    const FTCSprite* sprite = enemy->m_figure->GetChildByName(part);
    if (!sprite) {
        engine::logOnce("%s has no part \"%s\" to launch from", enemy->GetObjectType().c_str(), part.c_str());
        return enemy->GetPosition();
    }
    // The part's x is mirrored with the enemy. At (300, 40) with a part at (20, 50) and facing -1,
    // the launch point is (280, 90).
    return enemy->GetPosition() + engine::Vec2(facing * sprite->getPosition().x, sprite->getPosition().y);
}

void AddCircle(BodyDesc& body, float radius, int mask) {
    body.AddCircle(radius, {0, 0});
    body.SetFilter(Category::Projectile, mask);
}

}  // namespace

void ProjectileDef::Destroy(Projectile& projectile) {
    // Update tests this flag and leaves the sprite alone once it has been removed.
    projectile.destroyed = true;
    projectile.sprite->removeFromParent();
}

// --- Thrown ---

ThrownProjectile::ThrownProjectile(const std::string& frameName, const std::string& part, float angle,
                                   float speed, float angularSpeed, float gravityScale)
    : m_speed(speed),
      m_frameName(frameName),
      m_part(part),
      m_angle(ScreenUtils::degToRad(angle)),
      m_angularSpeed(angularSpeed),
      m_gravityScale(gravityScale) {}

// Returns null if the enemy is no longer in the scene or the sprite can't be made, so callers must
// be ready for no projectile.
std::unique_ptr<Projectile> ThrownProjectile::Create(Enemy* enemy, RangedAttackType* attack) {
    if (!enemy->getParent()) return nullptr;
    engine::Sprite* sprite = TextureManager::m_textureManager.CreateSprite(m_frameName, true);
    if (!sprite) return nullptr;
    enemy->getParent()->addChild(sprite, GetDepth());

    const float facing = enemy->getScaleX() < 0 ? -1.0f : 1.0f;
    const b2Vec2 start = ScreenUtils::ScreenToPhysics(GetLaunchPoint(enemy, m_part, facing));
    const float angle = GetLaunchAngle(facing);

    auto description = std::make_unique<PhxProjectile>();
    b2BodyDef& body = description->m_bodyDef;
    body.type = b2_dynamicBody;
    // Turns on continuous collision against other moving bodies. Without it a fast missile could
    // jump past the hero between two steps.
    body.bullet = true;
    body.gravityScale = m_gravityScale;
    body.position = start;
    body.angle = angle;
    // Facing gives the base direction and the angle turns it: with facing 1, 30 degrees and speed
    // 10 the velocity is about (8.7, 5).
    body.linearVelocity = m_speed * Turn({facing, 0}, angle);
    body.angularVelocity = facing * m_angularSpeed;
    AddFixture(*description, ScreenUtils::ScreenToPhysics(sprite->getContentSize()), facing);

    auto projectile = std::make_unique<Projectile>();
    projectile->sprite = sprite;
    projectile->entity = std::make_unique<PhxEntity>(PhxEntityType::Projectile, attack);
    projectile->entity->SetBody(std::move(description));
    return projectile;
}

void ThrownProjectile::Update(float, Projectile& projectile) {
    const b2Body* body = projectile.entity->GetBody();
    if (projectile.destroyed || !body) return;
    projectile.sprite->setPosition(ScreenUtils::PhysicsToScreen(body->GetPosition()));
    // Box2D's angles grow counterclockwise and are in radians, the sprite's grow clockwise and are
    // in degrees, hence the minus sign and the conversion.
    projectile.sprite->setRotation(-ScreenUtils::radToDeg(body->GetAngle() - GetSpriteAngle()));
}

// --- Bomb ---

BombProjectile::BombProjectile(const std::string& frameName, const std::string& part, float radiusScale,
                               float angle, float speed, float angularSpeed, float gravityScale,
                               float fuseTime)
    : ThrownProjectile(frameName, part, angle, speed, angularSpeed, gravityScale),
      m_radiusScale(radiusScale),
      m_fuseTime(fuseTime) {}

// The bomb is the only missile here whose mask includes the ground. Strong damping and friction
// with little bounce let it settle there soon instead of rolling on.
void BombProjectile::AddFixture(BodyDesc& body, const engine::Size& size, float) {
    body.m_bodyDef.angularDamping = 5;
    AddCircle(body, size.width * m_radiusScale, Category::Hero | Category::Ground);
    body.CurrentFixture().friction = 10;
    body.CurrentFixture().restitution = 0.15f;
}

float BombProjectile::GetLaunchAngle(float facing) const {
    const float angle = ThrownProjectile::GetLaunchAngle(facing);
    return facing < 0 ? engine::Pi - angle : angle;
}

void BombProjectile::Update(float dt, Projectile& projectile) {
    ThrownProjectile::Update(dt, projectile);
    projectile.age += dt;
    // A fuse time of 0 or less means that the bomb doesn't go off by age.
    if (m_fuseTime > 0 && projectile.age > m_fuseTime) projectile.hit = true;
}

// --- Homing ---

int HomingProjectile::m_index = 0;

HomingProjectile::HomingProjectile(const std::string& frameName, const std::string& part, float radiusScale,
                                   float angle, float speed, float gravityScale, float homingFactor,
                                   float lifeTime)
    : ThrownProjectile(frameName, part, angle, speed, 0, gravityScale),
      m_radiusScale(radiusScale),
      m_homingFactor(homingFactor),
      m_lifeTime(lifeTime) {}

std::unique_ptr<Projectile> HomingProjectile::Create(Enemy* enemy, RangedAttackType* attack) {
    std::unique_ptr<Projectile> projectile = ThrownProjectile::Create(enemy, attack);
    // The counter belongs to the class, so numbers run on across all enemies, starting at 0. A
    // failed launch uses none up.
    if (projectile) projectile->number = m_index++;
    return projectile;
}

void HomingProjectile::AddFixture(BodyDesc& body, const engine::Size& size, float) {
    AddCircle(body, size.width * m_radiusScale, Category::Hero);
}

float HomingProjectile::GetLaunchAngle(float facing) const {
    const float angle = ThrownProjectile::GetLaunchAngle(facing);
    return facing < 0 ? engine::Pi - angle : angle;
}

void HomingProjectile::Update(float dt, Projectile& projectile) {
    if (b2Body* body = projectile.entity->GetBody()) Steer(body);
    ThrownProjectile::Update(dt, projectile);
    // A burstAge below 0 means that no burst has begun.
    if (projectile.burstAge >= 0 && !projectile.destroyed) {
        // Box2D doesn't allow a body to be disabled during a contact callback, so PrepareDestroy
        // only records the wish and it is carried out here.
        if (projectile.disableBody) projectile.entity->SetEnabled(false);
        projectile.burstAge += dt;
        if (projectile.burstAge > BurstTime) projectile.hit = true;
    }
    projectile.age += dt;
    // A missile that merely grows too old keeps its body enabled while it bursts. This call
    // repeats with every further update, and the guard in PrepareDestroy ignores the repeats.
    if (m_lifeTime > 0 && projectile.age > m_lifeTime) PrepareDestroy(projectile, false);
}

void HomingProjectile::Steer(b2Body* body) const {
    Character* hero = GameController::m_instance.GetCharacter();
    // Without steering the missile keeps its present velocity and is left to gravity.
    if (m_homingFactor <= 0 || !hero || !hero->CanBeHit()) return;
    const b2Body* target = hero->GetBody();
    if (!target || !target->IsEnabled()) return;
    const b2AABB& box = target->GetFixtureList()->GetAABB(0);
    b2Vec2 course = target->GetPosition() - body->GetPosition();
    // Raises the aim from the body's origin by half the height of its first fixture: an origin at
    // 2 and a height of 3 give 3.5. The hero's body must have at least one fixture.
    course.y += 0.5f * (box.upperBound.y - box.lowerBound.y);
    course.Normalize();
    // It must catch up with a hero who has run past it.
    const float haste = course.x > 0 ? 1.8f : 1.0f;
    // Mixes old velocity and wanted course. With a factor of 0.1, speed 10, velocity (0, 5) and
    // course (1, 0), haste is 1.8 and the result is (1.8, 4.5). A factor of 1 would drop the old
    // velocity entirely.
    body->SetLinearVelocity((1 - m_homingFactor) * body->GetLinearVelocity() +
                            haste * m_homingFactor * m_speed * course);
}

void HomingProjectile::OnProjectileHitTarget(Projectile& projectile, const AttackDataPtr&) {
    PrepareDestroy(projectile, true);
}

void HomingProjectile::PrepareDestroy(Projectile& projectile, bool disableBody) {
    using namespace engine;
    // A burst runs only once. A hit during a burst that age has started therefore doesn't restart
    // it or switch the body off.
    if (projectile.destroyed || projectile.burstAge >= 0) return;
    projectile.burstAge = 0;
    projectile.disableBody = disableBody;
    projectile.sprite->runAction(sequence(
        {easeSineOut(scaleTo(0.1f, 1.3f)), together({easeSineIn(scaleTo(0.1f, 0.05f)), fadeOut(0.1f)})}));
}

// --- Spear ---

SpearProjectile::SpearProjectile(const std::string& frameName, const std::string& part,
                                 const b2Vec2& sizeScale, const b2Vec2& boxOffset, float angle, float speed,
                                 float gravityScale)
    : ThrownProjectile(frameName, part, angle, speed, 0.1f, gravityScale),
      m_sizeScale(sizeScale),
      m_boxOffset(boxOffset) {}

void SpearProjectile::AddFixture(BodyDesc& body, const engine::Size& size, float facing) {
    // A quarter turn whose sign follows the facing, +90 degrees for 1 and -90 for -1. It is worked
    // out anew for each launch, since one definition can serve many.
    m_boxAngle = facing * engine::Pi * 0.5f;
    body.AddRect(size.width * m_sizeScale.x, size.height * m_sizeScale.y, m_boxOffset, m_boxAngle);
    body.SetFilter(Category::Projectile, Category::Hero);
}

// --- Stone ---

StoneProjectile::StoneProjectile(const std::string& frameName, const std::string& part, float radiusScale,
                                 float angle, float speed, float angularSpeed, float gravityScale)
    : ThrownProjectile(frameName, part, angle, speed, angularSpeed, gravityScale),
      m_radiusScale(radiusScale) {}

void StoneProjectile::AddFixture(BodyDesc& body, const engine::Size& size, float) {
    // The mask names the hero alone, so stones pass through the ground instead of landing on it.
    AddCircle(body, size.width * m_radiusScale, Category::Hero);
}

}  // namespace game
