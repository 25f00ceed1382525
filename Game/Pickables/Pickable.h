#pragma once

#include <memory>
#include <string>

#include "Game/Core/World/PhysicsObject.h"

namespace game {

class ParticleSystemSprite;

enum class PickableType {
    CrystalTier1 = 1,
    CrystalTier2,
    CrystalTier3,
    CrystalTier4,
    MegaCrystal,
    Magnet,
    ExtraScore,
    Healing,
    Immortality,
};

struct PickableDescriptor {
    PickableType type = PickableType::CrystalTier1;
    std::string sprite, lightSprite;  // Loaded frames.
    float radius = 0;                 // Physics units.
    int value = 0;                    // Crystals; 0 for power-ups.
};

struct PickableContext {
    bool cacheOnly = false;  // Only load what it shows; the creation then fails.
};

// Something that the hero collects by touching it. Made while the level loads, then handed out by the pool
// and taken back, so that none is made during a run.
class Pickable : public PhysicsObject {
public:
    Pickable(const PickableDescriptor& descriptor, std::unique_ptr<PickableContext> context);
    ~Pickable() override;
    bool init() override;
    void UpdateObject(float dt) override;
    // Back to the pool.
    void Destroy() override;
    void OnAction(PhxEntity* other, b2Contact* contact) override;

    // Handed out again.
    virtual void Restart(std::unique_ptr<PickableContext> context);
    // The pool drops it.
    virtual void Finalize();
    // What it does for the hero.
    virtual void OnCollect() = 0;

    PickableType GetType() const { return m_type; }
    bool IsCollected() const { return m_collected; }
    // Starts or steers the pull of the magnet, which ends in its collection.
    void SetMagnetizing(const engine::Vec2& target);
    void UpdateMagnetizing(float dt);

protected:
    engine::RefPtr<ParticleSystemSprite> m_pickParticle;
    bool m_collected = false;
    PickableType m_type;
    std::string m_sprite, m_lightSprite;
    float m_radius;
    int m_value;
    std::unique_ptr<PickableContext> m_context;

private:
    bool m_magnetizing = false;
    engine::Vec2 m_magnetTarget, m_magnetStart;
    float m_magnetDuration = 0, m_magnetElapsed = 0;  // Seconds.
};

}  // namespace game
