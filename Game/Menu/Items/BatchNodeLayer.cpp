/*
 * Sorts sprites into one batch per key, made on first use with the texture given then. The key
 * also serves as the batch's z order and tag within the layer.
 */
#include "Game/Menu/Items/BatchNodeLayer.h"

namespace game {

using engine::SpriteBatch;

SpriteBatch* BatchNodeLayer::GetBatchNode(int key, engine::Texture* texture) {
    engine::RefPtr<SpriteBatch>& batch = m_batches[key];
    if (!batch) {
        batch = SpriteBatch::create(texture);
        addChild(batch, key, key);
    }
    return batch;
}

void BatchNodeLayer::InsertSprite(engine::Sprite* sprite, int z, int key) {
    GetBatchNode(key, sprite->getTexture())->addChild(sprite, z);
}

void BatchNodeLayer::deinit() {
    for (const auto& [key, batch] : m_batches) batch->removeFromParent();
    m_batches.clear();
}

}  // namespace game
