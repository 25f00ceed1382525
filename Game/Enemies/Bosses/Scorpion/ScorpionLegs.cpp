/*
 * Runs the legs as an enemy whose node is a child of the scorpion but whose body lives in level
 * coordinates. The two Synchronize methods convert between them by adding or taking away the
 * parent's position; without a parent they do nothing.
 */
#include "Game/Enemies/Bosses/Scorpion/ScorpionLegs.h"

#include <box2d/b2_body.h>

#include "Game/Core/Utils/ScreenUtils.h"
#include "Game/Core/World/PhxEntity.h"
#include "Game/Enemies/Bosses/Boss.h"
#include "Game/Menu/Items/ProgressBar.h"

namespace game {

ScorpionLegs::ScorpionLegs(const EnemyDescriptor& descriptor, std::unique_ptr<EnemyContext> context)
    : Enemy(descriptor, std::move(context), "scorpion_legs") {
    m_health = 1;
}

bool ScorpionLegs::init() {
    if (!Enemy::init()) return false;
    AddAnimation(AnimationCategory::Ragdoll, "scorpion_legs_ragdoll");
    setContentSize({5, 5});
    if (m_healthBar) m_healthBar->setVisible(false);
    return true;
}

void ScorpionLegs::UpdateObject(float dt) {
    if (!getParent()) return;
    SynchronizePhx();
    // A ragdoll takes its owner's position for a place in the level.
    const engine::Vec2 inScorpion = getPosition();
    // The base update works in level coordinates: with the parent at (300, 100) and the legs at
    // (5, 0) it sees (305, 100). It also moves the node to its body, so the offset is put back
    // afterwards.
    setPosition(getParent()->getPosition() + inScorpion);
    Enemy::UpdateObject(dt);
    setPosition(inScorpion);
}

b2Vec2 ScorpionLegs::GetRagdollImpulse(const AttackData&, bool, RagdollBone*& bone) {
    bone = FindBone("enemy_scorpion_legs_torso");
    return {0, 0};
}

void ScorpionLegs::SynchronizeSprite() {
    if (const b2Body* body = GetBody(); body && getParent())
        setPosition(ScreenUtils::PhysicsToScreen(body->GetPosition()) - getParent()->getPosition());
}

void ScorpionLegs::SynchronizePhx() {
    if (m_entity && getParent())
        m_entity->SetTransform(ScreenUtils::ScreenToPhysics(getPosition() + getParent()->getPosition()), 0);
}

void ScorpionLegs::Show(const std::string& animation) {
    if (!m_isDead) m_figure->PlayAnimation(animation, KeepLooping, 0.2f);
}

bool ScorpionLegs::Register() {
    return RegisterHelper<ScorpionLegs>(HelperType::ScorpionLegs,
                                        EnemyFactory::GetInstance()->GetDescriptor(EnemyType::Goblin));
}
// Registers the class while the program loads; nothing here reads the flag.
static const bool registered = ScorpionLegs::Register();

}  // namespace game
