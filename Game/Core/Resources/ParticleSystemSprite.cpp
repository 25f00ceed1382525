/*
 * Shows every live particle through a child sprite. After the base class has moved the particles,
 * updateDrawingData copies their position, size, rotation and colour to the sprites with the same
 * index. Sprites are made on first use, then hidden and reused rather than removed.
 */
#include "Game/Core/Resources/ParticleSystemSprite.h"

#include <algorithm>

#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/TextureManager.h"

namespace game {

using engine::Particle;
using engine::Vec2;

namespace {

uint8_t ToByte(float value) {
    // Clamped first, since converting a float outside the byte's range is undefined. 300 gives
    // 255.
    return uint8_t(std::clamp(value, 0.0f, 255.0f));
}

}  // namespace

ParticleSystemSprite* ParticleSystemSprite::create(const std::string& propertyList, int spriteZ) {
    return engine::make<ParticleSystemSprite>(propertyList, spriteZ);
}

bool ParticleSystemSprite::init(const std::string& propertyList, int spriteZ) {
    if (!ParticleSystem::init(propertyList)) return false;
    m_spriteZ = spriteZ;
    m_sprites.resize(getTotalParticles());
    return true;
}

void ParticleSystemSprite::onEnter() {
    ParticleSystem::onEnter();
    // Sprites left from an earlier stay in a scene are hidden until updateDrawingData shows them
    // again.
    for (engine::Sprite* sprite : m_sprites)
        if (sprite) sprite->setVisible(false);
}

void ParticleSystemSprite::updateDrawingData() {
    const size_t live = getParticleCount();
    if (m_sprites.size() < live) m_sprites.resize(live);
    // Live particles use the first slots. With 10 slots and 3 live particles, slots 3 to 9 are
    // hidden.
    for (size_t i = live; i < m_sprites.size(); ++i)
        if (m_sprites[i]) m_sprites[i]->setVisible(false);
    if (live == 0) return;

    // The same for all particles, so it is computed once for the loop.
    const engine::Transform worldToNode = getNodeToWorldTransform().inverted();
    for (size_t i = 0; i < live; ++i) {
        const Particle& particle = getParticles()[i];
        UpdateSprite(i, particle, GetDrawingPosition(particle, worldToNode));
    }
}

Vec2 ParticleSystemSprite::GetDrawingPosition(const Particle& particle,
                                              const engine::Transform& worldToNode) const {
    switch (getPositionType()) {
        case PositionType::Free:
            // The start position is in world coordinates and is brought into the node's own space,
            // so moving the node does not drag the particle along.
            return particle.position + worldToNode.apply(particle.startPosition);
        case PositionType::Relative:
            // Takes back the node's movement since the start. With a start at x 10, the node now
            // at 30 and the particle at 5, the sprite goes to 5 - (30 - 10) = -15.
            return particle.position - (getPosition() - particle.startPosition);
        default:
            return particle.position;
    }
}

void ParticleSystemSprite::UpdateSprite(size_t index, const Particle& particle, const Vec2& position) {
    // A reference to the slot, so that a new sprite is stored there for the next update.
    engine::Sprite*& sprite = m_sprites[index];
    if (!sprite) {
        sprite = TextureManager::m_textureManager.CreateSprite(getTextureFileName(), true);
        // The slot stays null, and the next update tries again.
        if (!sprite) return;
        addChild(sprite, m_spriteZ);
    }
    const engine::Color4F& color = particle.color;
    // When opacity modifies the colour, each channel is multiplied by alpha: a channel of 0.5 at
    // alpha 0.5 gives 63, without it 127.
    const float brightness = isOpacityModifyRgb() ? 255 * color.a : 255;
    sprite->setPosition(position);
    // The size is the wanted width: 32 on a frame 64 wide gives a scale of 0.5.
    sprite->setScale(particle.size / sprite->getContentSize().width);
    sprite->setRotation(particle.rotation);
    sprite->setColor(
        {ToByte(brightness * color.r), ToByte(brightness * color.g), ToByte(brightness * color.b)});
    sprite->setOpacity(ToByte(color.a * 255));
    sprite->setVisible(true);
}

}  // namespace game
