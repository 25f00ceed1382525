// The app's Java side hands over every button of a gamepad, on the main thread. Four of them play the hero
// like touches do; the others are declared there but do nothing.
#include <jni.h>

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

static void Swipe(SwipeState swipe) {
    if (IsPlaying()) CharacterController::GetInstance()->TouchSwipe(swipe);
}

}  // namespace game

using game::CharacterController;

#define BUTTON(name) \
    JNIEXPORT void JNICALL Java_tavrelgames_services_GamepadController_##name(JNIEnv*, jobject)

extern "C" {

BUTTON(Up) {
    game::Swipe(game::SwipeState::Up);
}
BUTTON(Down) {
    game::Swipe(game::SwipeState::Down);
}
BUTTON(X) {
    if (game::IsPlaying()) CharacterController::GetInstance()->SingleTouchEnd({0, 0});
}
BUTTON(Y) {
    if (game::IsPlaying()) CharacterController::GetInstance()->m_holdPressed = true;
}
// Also when a menu has come up meanwhile.
BUTTON(YRelease) {
    CharacterController::GetInstance()->m_holdPressed = false;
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
