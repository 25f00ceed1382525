#pragma once

#include "Engine/Scene/Sprite.h"

namespace game {

// A picture that pulses gently.
class SaleBadge : public engine::Sprite {
public:
    bool initWithSpriteFrame(engine::SpriteFrame* frame, const engine::Vec2& position);
};

}  // namespace game
