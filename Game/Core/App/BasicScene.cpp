#include "Game/Core/App/BasicScene.h"

#include "Engine/App/Director.h"
#include "Game/Core/Run/GameController.h"
#include "Game/Menu/Popups/PopupWindow.h"

namespace game {

constexpr int PopupZ = 50;

bool InputLocker::m_locked = false;

PauseManager PauseManager::m_instance;

void PauseManager::AddListener(IPauseable* listener, bool atFront) {
    m_listeners.insert(atFront ? m_listeners.begin() : m_listeners.end(), listener);
}

void PauseManager::RemoveListener(IPauseable* listener) {
    m_listeners.remove(listener);
}

void PauseManager::PauseGame() {
    for (IPauseable* listener : m_listeners) listener->OnPauseGame();
}

void PauseManager::ResumeGame() {
    for (IPauseable* listener : m_listeners) listener->OnResumeGame();
}

bool KeypadLayer::init(IKeypadListener* listener) {
    if (!Layer::init()) return false;
    m_listener = listener;
    engine::KeyListener keys;
    keys.onPressed = [this](engine::KeyCode code) { m_listener->OnKeyPressed(code); };
    keys.onReleased = [this](engine::KeyCode code) {
        const bool isBack = code == engine::KeyCode::Back || code == engine::KeyCode::Backspace;
        // Whatever holds the lock would be lost with a scene that is left now.
        if (isBack && !InputLocker::m_locked) m_listener->OnBackPressed();
        m_listener->OnKeyReleased(code);
    };
    keys.onCancelled = [this](engine::KeyCode code) { m_listener->OnKeyReleased(code); };
    engine::Director::getInstance().getInputDispatcher().add(this, std::move(keys));
    return true;
}

bool BasicScene::init() {
    if (!Scene::init()) return false;
    addChild(engine::make<KeypadLayer>(this));
    return true;
}

void BasicScene::onEnter() {
    Scene::onEnter();
    scheduleUpdate();
}

void BasicScene::onLeave() {
    unscheduleUpdate();
    Scene::onLeave();
}

void BasicScene::update(float dt) {
    Scene::update(dt);
    GameController::m_instance.RunTasks();
}

bool BasicScene::ShowPopup(PopupWindow* window) {
    // A popup locks the input while it opens; on a scene that is about to go it would never finish.
    if (InputLocker::m_locked || engine::Director::getInstance().isSceneChangePending()) return false;
    // The back key and the scene would forget a popup that another one covers. From its own callbacks, when
    // it has closed, the next may follow.
    if (m_popup && !m_popup->IsClosing()) return false;
    addChild(window, PopupZ);
    // The popup's own callbacks run first and may already have shown the next one.
    window->m_onSceneClose = [this, window](PopupResult* result) {
        OnClosePopup(result);
        if (m_popup == window) m_popup = nullptr;
    };
    m_popup = window;
    OnShowPopup(window);
    return true;
}

void BasicScene::OnBackPressed() {
    TryClosePopup();
}

bool BasicScene::TryClosePopup() {
    if (!m_popup) return true;
    PopupWindow* popup = m_popup;
    m_popup = nullptr;
    popup->Close(false);
    return false;
}

}  // namespace game
