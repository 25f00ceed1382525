#include "Game/InGame/TouchIndicator.h"

#include "Engine/Actions/Action.h"
#include "Engine/Scene/Sprite.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Menu/Items/SpriteUtils.h"

namespace game {

constexpr float PulseTime = 0.8f;

TouchIndicator* TouchIndicator::create() {
    return engine::make<TouchIndicator>();
}

bool TouchIndicator::init() {
    if (!Node::init()) return false;
    // With buttons on the screen the button itself shows the place.
    if (!GameController::m_instance.IsButtonControlEnabled()) {
        addChild(SpriteUtils::CreateSprite("tutorial/tutorial_touch_dot.png"), 3);
    }
    m_circle = SpriteUtils::CreateSprite("tutorial/tutorial_touch_circle.png");
    addChild(m_circle, 2);
    ResetEffect();
    m_circle->runAction(engine::repeatForever(
        engine::sequence({engine::together({engine::fadeOut(PulseTime), engine::scaleTo(PulseTime, 3)}),
                          engine::call([this] { ResetEffect(); })})));
    setCascadeOpacity(true);
    return true;
}

void TouchIndicator::ResetEffect() {
    m_circle->setScale(0);
    m_circle->setOpacity(255);
}

void TouchIndicator::Stop() {
    m_circle->stopAllActions();
}

}  // namespace game
