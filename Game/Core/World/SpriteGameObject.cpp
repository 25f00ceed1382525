/*
 * Builds a world object whose main node is a sprite made from a named frame; if no sprite comes
 * back, init still succeeds and adds no child.
 */
#include "Game/Core/World/SpriteGameObject.h"

#include "Engine/Scene/Sprite.h"
#include "Game/Core/Resources/TextureManager.h"

namespace game {

SpriteGameObject* SpriteGameObject::create(const std::string& frameName, int z) {
    return engine::make<SpriteGameObject>(frameName, z);
}

bool SpriteGameObject::init(const std::string& frameName, int z) {
    if (!GameObject::init()) return false;
    m_mainNode = TextureManager::m_textureManager.CreateSprite(frameName, true);
    if (m_mainNode) addChild(m_mainNode, z);
    return true;
}

}  // namespace game
