#pragma once

#include <set>

#include "Engine/Scene/ParticleSystem.h"

namespace game {

// A batch that can take particle systems out and put them back, alive.
class TavrelParticleBatchNode : public engine::ParticleBatch {
public:
    static TavrelParticleBatchNode* createWithTexture(engine::Texture* texture, int capacity);
    static TavrelParticleBatchNode* create(const std::string& imageFile, int capacity);

    // Off takes the system out; on puts one back that was taken out. Anything else does nothing.
    void EnableParticle(bool enable, engine::ParticleSystem* system);

private:
    std::set<engine::RefPtr<engine::ParticleSystem>> m_detached;
};

}  // namespace game
