#include "Game/Terrain/Environments/EnvironmentLevel.h"

#include "Game/Core/Resources/TextureManager.h"

namespace game {

constexpr int LevelGroup = 2;

void LoadEnvironmentAtlas(const std::string& name) {
    TextureManager::m_textureManager.AddTexture(LevelGroup, name, engine::PixelFormat::Rgba8888);
}

}  // namespace game
