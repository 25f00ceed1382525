/*
 * Creates child sprites for traps, pauses or resumes a node's actions and plays the press of a
 * plate. AddOverlay builds on AddPicture, so both hand back null when no sprite was made.
 */
#include "Game/Traps/TrapPictures.h"

#include "Engine/Actions/Action.h"
#include "Game/Core/Resources/SoundManager.h"
#include "Game/Core/Resources/TextureManager.h"

namespace game {

constexpr float PlateTime = 1;  // Seconds to sink.

engine::Sprite* AddPicture(engine::Node* parent, const std::string& frame, int z) {
    engine::Sprite* sprite = TextureManager::m_textureManager.CreateSprite(frame, true);
    if (sprite) parent->addChild(sprite, z);
    return sprite;
}

engine::Sprite* AddOverlay(engine::Node* parent, const std::string& frame) {
    engine::Sprite* sprite = AddPicture(parent, frame);
    if (sprite) sprite->setAnchorPoint({0, 0});
    return sprite;
}

void SetMoving(engine::Node* node, bool moving) {
    if (moving) {
        node->releaseHold();
    } else {
        node->hold();
    }
}

void SinkPlate(engine::Node* plate) {
    SoundManager::GetInstance()->Play("trigger_hit");
    // Sinking by its own height puts an unscaled plate's top where its bottom was.
    plate->runAction(engine::easeOut(engine::moveBy(PlateTime, {0, -plate->getContentSize().height}), 2));
}

}  // namespace game
