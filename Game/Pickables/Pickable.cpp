/*
 * Carries what collectable objects share: a sensor body, a particle effect, the magnet's pull and
 * the way in and out of the pool. init builds the object disabled, Restart enables it, and Destroy
 * takes it out of the level and returns it. A touch and the end of a pull both lead to OnAction,
 * which runs OnCollect once per hand-out.
 */
#include "Game/Pickables/Pickable.h"

#include "Game/Core/Resources/ParticleSystemSprite.h"
#include "Game/Core/World/BodyDesc.h"
#include "Game/Core/World/CollisionCategory.h"
#include "Game/Pickables/PickableFactory.h"

namespace game {

constexpr int PictureZ = 3;
constexpr float PullTime = 0.4f;  // Seconds from the magnet's grip to the hero.
constexpr engine::Size PickableSize{20, 20};

Pickable::Pickable(const PickableDescriptor& descriptor, std::unique_ptr<PickableContext> context)
    : m_type(descriptor.type),
      m_sprite(descriptor.sprite),
      m_lightSprite(descriptor.lightSprite),
      m_radius(descriptor.radius),
      m_value(descriptor.value),
      m_context(std::move(context)) {}

Pickable::~Pickable() = default;

bool Pickable::init() {
    if (!PhysicsObject::init()) return false;
    m_entity = std::make_unique<PhxEntity>(PhxEntityType::Pickable, this);
    auto body = std::make_unique<PhxPickable>();
    body->m_bodyDef.fixedRotation = true;
    body->AddCircle(m_radius, {0, 0});
    // Reports the touch without pushing the hero back.
    body->CurrentFixture().isSensor = true;
    body->SetFilter(CollisionCategory::Pickable, CollisionCategory::Hero);
    // Until it leaves the pool: a trap can throw the hero to where it waits.
    m_entity->SetEnabled(false);
    m_entity->SetBody(std::move(body));

    m_pickParticle = ParticleSystemSprite::create("particles/crystal_pick.plist", 0);
    if (m_pickParticle) {
        m_pickParticle->setPositionType(engine::ParticleSystem::PositionType::Relative);
        // Stays silent until OnAction resets it. The effect may be missing, hence the null checks
        // elsewhere.
        m_pickParticle->stopSystem();
    }
    setContentSize(PickableSize);
    return true;
}

void Pickable::Restart(std::unique_ptr<PickableContext> context) {
    m_context = std::move(context);
    // A reused object still bears the flags of its last run; left set, m_collected would make it
    // ignore the hero.
    m_collected = m_magnetizing = false;
    m_entity->SetEnabled(true);
    if (!m_mainNode) return;
    if (!m_mainNode->getParent()) addChild(m_mainNode, PictureZ);
    if (m_pickParticle && !m_pickParticle->getParent()) addChild(m_pickParticle);
}

void Pickable::Finalize() {
    if (!m_pickParticle) return;
    m_pickParticle->removeFromParent();
    m_pickParticle->unscheduleAllCallbacks();
    m_pickParticle = nullptr;
}

// The pool's own reference keeps the object alive once the parent lets go, so ToCache may still
// use it.
void Pickable::Destroy() {
    m_entity->SetEnabled(false);
    if (m_mainNode) m_mainNode->removeFromParent();
    removeFromParent(false);
    if (m_pickParticle) m_pickParticle->removeFromParent(false);
    PickableFactory::GetInstance()->ToCache(this);
}

// Both arguments go unused, and the pull passes null for them.
void Pickable::OnAction(PhxEntity*, b2Contact*) {
    if (m_collected) return;
    if (m_pickParticle) m_pickParticle->resetSystem();
    OnCollect();
    m_collected = true;
}

void Pickable::SetMagnetizing(const engine::Vec2& target) {
    if (m_collected) return;
    // Only the first call fixes start and time; later ones merely move the target.
    if (!m_magnetizing) {
        m_magnetizing = true;
        m_magnetStart = getPosition();
        m_magnetDuration = PullTime;
        m_magnetElapsed = 0;
        if (m_mainNode) m_mainNode->stopAllActions();
        // With the body off, the pull's timer collects it, not a touch on the way.
        m_entity->SetEnabled(false);
    }
    m_magnetTarget = target;
}

void Pickable::UpdateObject(float dt) {
    UpdateMagnetizing(dt);
}

// With updates of 0.25 s it stands at 0, then at 0.625 of the way, and the third call collects it,
// as 0.5 exceeds 0.4.
void Pickable::UpdateMagnetizing(float dt) {
    if (!m_magnetizing) return;
    if (m_magnetElapsed > m_magnetDuration) {
        OnAction(nullptr, nullptr);
        m_magnetizing = false;
    } else {
        setPosition(m_magnetStart.lerp(m_magnetTarget, m_magnetElapsed / m_magnetDuration));
    }
    m_magnetElapsed += dt;
}

}  // namespace game
