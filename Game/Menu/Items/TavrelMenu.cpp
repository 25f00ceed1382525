/*
 * Refuses a new touch while m_touchEnabled is off, without asking the base menu.
 */
#include "Game/Menu/Items/TavrelMenu.h"

namespace game {

TavrelMenu* TavrelMenu::create() {
    return engine::make<TavrelMenu>();
}

bool TavrelMenu::onTouchBegan(engine::Touch* touch) {
    return m_touchEnabled && Menu::onTouchBegan(touch);
}

}  // namespace game
