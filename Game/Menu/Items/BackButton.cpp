/*
 * Makes a menu item that shows one and the same picture for its first two states and hands clicks
 * to the callback.
 */
#include "Game/Menu/Items/BackButton.h"

namespace game {

BackButton* BackButton::create(Callback callback, const engine::Vec2& position) {
    return engine::make<BackButton>(std::move(callback), position);
}

bool BackButton::init(Callback callback, const engine::Vec2& /*position*/) {
    const char* image = "Buttons/btn_back_off.png";
    return initFromNormalImage(image, image, nullptr, std::move(callback));
}

}  // namespace game
