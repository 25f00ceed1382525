/*
 * Feeds each frame's time to the level and passes touches to the touch controller while the run is
 * not paused. Entering the scene signs the layer up with the pause manager and the input
 * dispatcher, and leaving undoes both. A pause switches off only the touch listener; frames still
 * reach the level, which itself decides what to skip.
 */
#include "Game/Core/Run/GameLayer.h"

#include <algorithm>

#include "Engine/App/Director.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Core/Run/LevelBase.h"
#include "Game/Core/Run/TimeControlller.h"
#include "Game/Core/Run/TouchController.h"

namespace game {

constexpr float LongestFrame = 1.0f / 30.0f;  // Slower frames slow the run down.
constexpr int AfterTheScene = 1;              // Priority of the update.

bool GameLayer::init() {
    if (!Node::init()) return false;
    scheduleUpdate(AfterTheScene);
    return true;
}

void GameLayer::onEnter() {
    Node::onEnter();
    PauseManager::m_instance.AddListener(this, false);
    using Touches = std::vector<engine::Touch*>;
    TouchController* controller = TouchController::GetInstance();
    engine::AllTouchesListener listener;
    listener.onBegan = [controller](const Touches& touches) { controller->TouchesBegan(touches); };
    listener.onMoved = [controller](const Touches& touches) { controller->TouchesMoved(touches); };
    listener.onEnded = [controller](const Touches& touches) { controller->TouchesEnded(touches); };
    listener.onCancelled = [controller](const Touches& touches) { controller->TouchesCancelled(touches); };
    m_touchListener = engine::Director::getInstance().getInputDispatcher().add(this, std::move(listener));
    // The run may already be paused when the scene is entered, so the new listener takes its state
    // at once.
    OnPauseGame();
}

void GameLayer::onLeave() {
    PauseManager::m_instance.RemoveListener(this);
    engine::Director::getInstance().getInputDispatcher().remove(m_touchListener);
    m_touchListener = 0;
    Node::onLeave();
}

void GameLayer::OnPauseGame() {
    engine::Director::getInstance().getInputDispatcher().setEnabled(m_touchListener,
                                                                    !GameController::m_instance.IsPaused());
}

// The handler reads the pause state afresh, so the same body serves both changes.
void GameLayer::OnResumeGame() {
    OnPauseGame();
}

void GameLayer::update(float dt) {
    // A frame of 0.1 seconds advances the run by only 1/30.
    dt = std::min(dt, LongestFrame);
    TimeControlller::GetInstance()->update(dt);
    m_level->UpdateGame(dt);
}

}  // namespace game
