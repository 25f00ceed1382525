/*
 * Builds the body of a flier and the behaviours with which he blocks, attacks and takes hits;
 * subclasses supply the ball and the attacks.
 */
#include "Game/Enemies/Flying/FlyingEnemy.h"

#include "Game/Characters/StandardHit.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Enemies/EnemyBehaviours.h"

namespace game {

void FlyingEnemy::CreatePhysics() {
    auto description = std::make_unique<PhxCharacter>();
    // Otherwise gravity would pull at the velocity that the steering sets.
    description->m_bodyDef.gravityScale = 0;
    description->AddCircle(m_ball.radius, {0, 0});
    description->CurrentFixture().density = m_ball.density;
    // He passes through the hero and other enemies, as Ground is the one category he collides
    // with.
    description->SetFilter(CollisionCategory::Enemy, CollisionCategory::Ground);
    m_entity = std::make_unique<PhxEntity>(PhxEntityType::Enemy, this);
    m_entity->SetBody(std::move(description));
}

Enemy::Behaviours FlyingEnemy::GetBlock() {
    return {new StandardBlock(this)};
}

Enemy::Behaviours FlyingEnemy::GetAttack() {
    return {new StandardAttack(this, GetAttacks())};
}

Enemy::Behaviours FlyingEnemy::GetHit() {
    return {new StandardHit(this)};
}

}  // namespace game
