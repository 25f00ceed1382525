#pragma once

#include <map>

#include "Engine/Scene/ParticleSystem.h"

namespace game {

// Lets particle systems with the same texture, z order and blend function share one batch.
class ParticlePool {
public:
    static ParticlePool* GetInstance();

    // Adds the system to its batch. A new batch is added to the parent, or without one to the level's game
    // layer.
    void AddParticleSystem(engine::ParticleSystem* system, int z, engine::Node* parent);
    // Null when there is none yet.
    engine::ParticleBatch* FindBatch(const engine::ParticleSystem* system, int z) const;
    int GetParticleCode(const engine::ParticleSystem* system, int z) const;
    // Forgets the batches; those in a scene stay there.
    void Reset();

private:
    std::map<engine::Texture*, std::map<int, engine::RefPtr<engine::ParticleBatch>>> m_batches;
};

}  // namespace game
