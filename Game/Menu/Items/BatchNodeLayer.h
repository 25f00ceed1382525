#pragma once

#include <map>

#include "Engine/Scene/Layer.h"
#include "Engine/Scene/Sprite.h"

namespace game {

// Keeps sprites of one texture together, by key; higher keys are drawn later.
class BatchNodeLayer : public engine::Layer {
public:
    // All sprites of one key must share their texture.
    void InsertSprite(engine::Sprite* sprite, int z, int key);
    engine::SpriteBatch* GetBatchNode(int key, engine::Texture* texture);
    void deinit();

private:
    std::map<int, engine::RefPtr<engine::SpriteBatch>> m_batches;
};

}  // namespace game
