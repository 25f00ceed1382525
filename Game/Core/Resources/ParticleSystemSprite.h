#pragma once

#include <vector>

#include "Engine/Scene/ParticleSystem.h"

namespace engine {
class Sprite;
}

namespace game {

// A particle system that draws each particle as a sprite of a loaded atlas frame: its "textureFileName" is
// the frame's name.
class ParticleSystemSprite : public engine::ParticleSystem {
public:
    // Null when the file cannot be read.
    static ParticleSystemSprite* create(const std::string& propertyList, int spriteZ);

    using ParticleSystem::init;
    bool init(const std::string& propertyList, int spriteZ);

    void onEnter() override;
    void updateDrawingData() override;

private:
    engine::Vec2 GetDrawingPosition(const engine::Particle& particle,
                                    const engine::Transform& worldToNode) const;
    void UpdateSprite(size_t index, const engine::Particle& particle, const engine::Vec2& position);

    int m_spriteZ = 0;
    std::vector<engine::Sprite*> m_sprites;  // children, one slot a particle, null until first used
};

}  // namespace game
