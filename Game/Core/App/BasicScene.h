#pragma once

#include <list>

#include "Engine/Input/InputDispatcher.h"
#include "Engine/Scene/Layer.h"
#include "Engine/Scene/Scene.h"

namespace game {

class PopupResult;
class PopupWindow;

// True while a menu slides in or out. No popup can be shown then, and the back key rests.
struct InputLocker {
    static bool m_locked;
};

class IPauseable {
public:
    virtual void OnPauseGame() = 0;
    virtual void OnResumeGame() = 0;

protected:
    ~IPauseable() = default;
};

// Tells every registered listener that the game pauses or goes on. Each keeps its own state.
class PauseManager {
public:
    static PauseManager m_instance;

    // The same listener may be added more than once; it is then called as often.
    void AddListener(IPauseable* listener, bool atFront);
    // All registrations of the listener.
    void RemoveListener(IPauseable* listener);
    void PauseGame();
    void ResumeGame();

private:
    std::list<IPauseable*> m_listeners;
};

class IKeypadListener {
public:
    virtual void OnBackPressed() = 0;
    virtual void OnKeyReleased(engine::KeyCode) {}
    virtual void OnKeyPressed(engine::KeyCode) {}

protected:
    ~IKeypadListener() = default;
};

// Turns keys into calls of its listener while it is on stage. Back acts on release, and not while input is
// locked.
class KeypadLayer : public engine::Layer {
public:
    using engine::Layer::init;
    bool init(IKeypadListener* listener);

private:
    IKeypadListener* m_listener = nullptr;
};

// Base of all scenes of the game: the back key, a slot for one popup, and the work that other threads hand
// over.
class BasicScene : public engine::Scene, public IKeypadListener {
public:
    bool init() override;
    void onEnter() override;
    void onLeave() override;
    void update(float dt) override;

    virtual void OnShowPopup(PopupWindow* /*window*/) {}
    // Null when the popup closes without a result.
    virtual void OnClosePopup(PopupResult* /*result*/) {}
    // False while input is locked or another popup stands; the window is not shown then and stays the
    // caller's.
    virtual bool ShowPopup(PopupWindow* window);
    // Closes the popup, if there is one.
    void OnBackPressed() override;

    // True when there was no popup; otherwise closes it without a result.
    bool TryClosePopup();
    PopupWindow* GetPopup() const { return m_popup; }

private:
    PopupWindow* m_popup = nullptr;
};

}  // namespace game
