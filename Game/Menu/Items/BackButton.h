#pragma once

#include "Game/Menu/Items/SpriteSheetMenuItem.h"

namespace game {

// The arrow that leads back.
class BackButton : public SpriteSheetMenuItem {
public:
    // The position is not applied: the caller places the button. Null without its image.
    static BackButton* create(Callback callback, const engine::Vec2& position);
    using SpriteSheetMenuItem::init;
    bool init(Callback callback, const engine::Vec2& position);
};

}  // namespace game
