/*
 * Relays the four kinds of touch event to a list of listeners, each time after the base layer has
 * had them.
 */
#include "Game/Menu/MenuTouchController.h"

#include "Game/Core/Run/TouchController.h"

namespace game {

using engine::Touch;

bool MenuTouchController::init() {
    if (!Layer::init()) return false;
    // Without this the layer would get no touches to relay.
    setTouchEnabled(true);
    return true;
}

// The loops go over a copy: a listener may remove himself.

void MenuTouchController::onTouchesBegan(const std::vector<Touch*>& touches) {
    Layer::onTouchesBegan(touches);
    // The copy holds bare pointers. A listener added during the loop gets only the next event, and
    // one removed during it may still be called this time, so he must live until the loop ends.
    for (ITouchListener* listener : std::vector(m_listeners)) listener->OnTouchesBegan(touches);
}

void MenuTouchController::onTouchesMoved(const std::vector<Touch*>& touches) {
    Layer::onTouchesMoved(touches);
    for (ITouchListener* listener : std::vector(m_listeners)) listener->OnTouchesMoved(touches);
}

void MenuTouchController::onTouchesEnded(const std::vector<Touch*>& touches) {
    Layer::onTouchesEnded(touches);
    for (ITouchListener* listener : std::vector(m_listeners)) listener->OnTouchesEnded(touches);
}

void MenuTouchController::onTouchesCancelled(const std::vector<Touch*>& touches) {
    Layer::onTouchesCancelled(touches);
    for (ITouchListener* listener : std::vector(m_listeners)) listener->OnTouchesCancelled(touches);
}

void MenuTouchController::AddListener(ITouchListener* listener) {
    m_listeners.push_back(listener);
}

void MenuTouchController::RemoveListener(ITouchListener* listener) {
    // Takes out all equal entries, so one call undoes a double add. An unknown listener changes
    // nothing.
    std::erase(m_listeners, listener);
}

}  // namespace game
