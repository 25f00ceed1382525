/*
 * Sets up a sprite from a frame and starts an endless pulse between scales of 1.02 and 0.98; if
 * the frame fails, nothing is started.
 */
#include "Game/Menu/Items/SaleBadge.h"

#include "Engine/Actions/Action.h"

namespace game {

bool SaleBadge::initWithSpriteFrame(engine::SpriteFrame* frame, const engine::Vec2& position) {
    if (!initWithFrame(frame)) return false;
    setPosition(position);
    runAction(engine::repeatForever(engine::sequence({engine::easeSineInOut(engine::scaleTo(0.2f, 1.02f)),
                                                      engine::easeSineInOut(engine::scaleTo(0.4f, 0.98f))})));
    return true;
}

}  // namespace game
