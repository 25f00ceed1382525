/*
 * Lets a particle system leave the batch and come back later. The reference in m_detached keeps it
 * alive while it has no parent.
 */
#include "Game/Core/Resources/TavrelParticleBatchNode.h"

namespace game {

TavrelParticleBatchNode* TavrelParticleBatchNode::createWithTexture(engine::Texture* texture, int capacity) {
    return engine::make<TavrelParticleBatchNode>(texture, capacity);
}

TavrelParticleBatchNode* TavrelParticleBatchNode::create(const std::string& imageFile, int capacity) {
    engine::Texture* texture = engine::TextureCache::getInstance().addImage(imageFile);
    // A failed image load gives null in place of a batch.
    return texture ? createWithTexture(texture, capacity) : nullptr;
}

void TavrelParticleBatchNode::EnableParticle(bool enable, engine::ParticleSystem* system) {
    if (enable) {
        if (system->getParent() || !m_detached.count(system)) return;
        // Added before the erase, which may drop the last other reference.
        addChild(system);
        m_detached.erase(system);
    } else if (system->getParent() == this) {
        // Stored before the removal for the same reason: the batch may hold the only reference.
        m_detached.insert(system);
        removeChild(system, false);
    }
}

}  // namespace game
