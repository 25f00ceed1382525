/*
 * Keeps a goblin in his seat on a moving cart. Board sets him up with the cart's health value and
 * no gravity; after that Ride runs the normal update but restores the node's place, and
 * MoveBodyToSeat brings the physics body after the node.
 */
#include "Game/Enemies/Bosses/GoblinCarriage/CarriageGoblin.h"

#include <box2d/b2_body.h>

#include "Game/Characters/Animation/FTCSprite.h"
#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Enemies/Bosses/GoblinCarriage/GoblinCarriage.h"
#include "Game/Menu/Items/ProgressBar.h"

namespace game {

bool CarriageGoblin::init() {
    if (!Goblin::init()) return false;
    // The hero beside him would keep him staggering.
    m_knockbackAllowed = false;
    if (m_healthBar) m_healthBar->setVisible(false);
    return true;
}

void CarriageGoblin::Board(GoblinCarriage* carriage, BossProperty health) {
    m_carriage = carriage;
    m_health = m_maxHealth = int(carriage->GetProperty(health));
    // Gravity would pull the body off the seat between two updates.
    if (b2Body* body = GetBody()) body->SetGravityScale(0);
    m_figure->setLocalZOrder(-10);  // Under his sparks and smoke.
}

void CarriageGoblin::Ride(float dt) {
    const engine::Vec2 seat = getPosition();
    Goblin::UpdateObject(dt);
    // The dead are not held, so that the ragdoll can carry him off the cart.
    if (!m_isDead) setPosition(seat);
}

void CarriageGoblin::MoveBodyToSeat() {
    if (m_entity) m_entity->SetTransform(ScreenUtils::ScreenToPhysics(getPosition()), 0);
}

engine::Vec2 CarriageGoblin::GetPointOn(const std::string& part, const engine::Vec2& offset) const {
    const FTCSprite* sprite = m_figure->GetChildByName(part);
    if (!sprite) return offset;
    // The offset turns about the part's own position: a part at (10, 20) turned by 180 degrees
    // takes (5, 0) to (5, 20). Without the part the bare offset is returned.
    return sprite->getPosition() + offset.rotatedAbout({}, ScreenUtils::degToRad(sprite->getRotation()));
}

void CarriageGoblin::ValidateBones(const RagdollFlags::Set& flags, RagdollDef& definition) {
    Goblin::ValidateBones(flags, definition);
    // Every bone is shown, and he carries no spear.
    definition.RemoveBone("enemy_goblin_spear");
}

void CarriageGoblin::Perish() {
    // The blow below has a damage factor of 0, so the health has to be gone before it lands.
    m_health = 0;
    OnHit(nullptr, MakeKnockDown(nullptr, this, 0, 0));
}

}  // namespace game
