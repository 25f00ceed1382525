/*
 * Collects particle systems in shared batches, found first by texture and then by a code made of z
 * order and blend function. AddParticleSystem looks for a batch, makes one if needed and adds the
 * system to it. The pool holds a reference to each batch until Reset.
 */
#include "Game/Core/Resources/ParticlePool.h"

#include "Engine/Base/Log.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/GameLayer.h"
#include "Game/Core/Run/LevelBase.h"

namespace game {

using engine::ParticleBatch;
using engine::ParticleSystem;

namespace {

engine::Node* GetGameLayer() {
    const LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    return level ? level->GetGameLayer() : nullptr;
}

}  // namespace

ParticlePool* ParticlePool::GetInstance() {
    static ParticlePool* const instance = new ParticlePool;
    return instance;
}

void ParticlePool::AddParticleSystem(ParticleSystem* system, int z, engine::Node* parent) {
    ParticleBatch* batch = FindBatch(system, z);
    if (!batch) {
        // The level's game layer is the fallback. Without a current level the system is not added
        // at all, just logged.
        if (!parent) parent = GetGameLayer();
        if (!parent) {
            engine::logOnce("Particles \"%s\" have no place", system->getFile().c_str());
            return;
        }
        batch = ParticleBatch::create(system->getTexture());
        m_batches[system->getTexture()][GetParticleCode(system, z)] = batch;
        // The parent matters only for a new batch. Later systems with the same key join that batch
        // wherever it is, even if they name another parent.
        parent->addChild(batch, z);
    }
    batch->addChild(system);
}

ParticleBatch* ParticlePool::FindBatch(const ParticleSystem* system, int z) const {
    const auto batches = m_batches.find(system->getTexture());
    if (batches == m_batches.end()) return nullptr;
    const auto batch = batches->second.find(GetParticleCode(system, z));
    return batch == batches->second.end() ? nullptr : batch->second.get();
}

int ParticlePool::GetParticleCode(const ParticleSystem* system, int z) const {
    const engine::BlendFunction& blend = system->getBlendFunction();
    // With z 3 and both blend factors 1 the code is 0x10103. Storing and finding a batch both use
    // it. A system whose blend function changes afterwards is not moved to another batch.
    return z | int(blend.source << 8) | int(blend.destination << 16);
}

void ParticlePool::Reset() {
    m_batches.clear();
}

}  // namespace game
