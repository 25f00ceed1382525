// The app's Java side hands over every button of a gamepad. Four of them play the hero like touches do; the
// others are declared there but do nothing.
#include <jni.h>

#include <functional>

#include "Engine/App/Director.h"
#include "Game/Core/App/LevelManager.h"
#include "Game/Core/Run/CharacterController.h"
#include "Game/Core/Run/LevelBase.h"

namespace game {

// A run is on the screen, and its menu is not.
static bool IsPlaying() {
    const LevelBase* level = LevelManager::GetInstance()->GetCurrentLevel();
    return level && engine::Director::getInstance().getRunningScene() == level && !level->IsInGameMenuShown();
}

// At once on the main thread; from any other, such as the one on which an app gets its keys, in the next
// frame.
static void Press(std::function<void(CharacterController&)> button) {
    const auto press = [button = std::move(button)] { button(*CharacterController::GetInstance()); };
    engine::Director& director = engine::Director::getInstance();
    if (director.isMainThread()) {
        press();
    } else {
        director.runOnMainThread(press);
    }
}

static void Play(std::function<void(CharacterController&)> button) {
    Press([button = std::move(button)](CharacterController& controller) {
        if (IsPlaying()) button(controller);
    });
}

}  // namespace game

using game::CharacterController;
using game::SwipeState;

#define BUTTON(name) \
    JNIEXPORT void JNICALL Java_tavrelgames_services_GamepadController_##name(JNIEnv*, jobject)

extern "C" {

BUTTON(Up) {
    game::Play([](CharacterController& controller) { controller.TouchSwipe(SwipeState::Up); });
}
BUTTON(Down) {
    game::Play([](CharacterController& controller) { controller.TouchSwipe(SwipeState::Down); });
}
BUTTON(X) {
    game::Play([](CharacterController& controller) { controller.SingleTouchEnd({0, 0}); });
}
BUTTON(Y) {
    game::Play([](CharacterController& controller) { controller.m_holdPressed = true; });
}
// Also when a menu has come up meanwhile.
BUTTON(YRelease) {
    game::Press([](CharacterController& controller) { controller.m_holdPressed = false; });
}

BUTTON(Left) {}
BUTTON(Right) {}
BUTTON(Start) {}
BUTTON(Menu) {}
BUTTON(Select) {}
BUTTON(A) {}
BUTTON(B) {}
BUTTON(Center) {}
}
