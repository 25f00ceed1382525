#pragma once

#include "Engine/Scene/Menu.h"

namespace game {

// A menu that can be switched off: touches then pass it by.
class TavrelMenu : public engine::Menu {
public:
    static TavrelMenu* create();
    bool onTouchBegan(engine::Touch* touch) override;

    bool m_touchEnabled = true;
};

}  // namespace game
