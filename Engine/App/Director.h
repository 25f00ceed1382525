#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Base/Counted.h"
#include "Engine/Base/Geometry.h"

namespace engine {

class ActionRunner;
class InputDispatcher;
class Node;
class Renderer;
class Scene;
class Scheduler;

// The window as the game sees it.
class View : public Counted {
public:
    static View* create(const std::string& title);
    const std::string& getTitle() const { return m_title; }
    // In pixels; constant.
    Size getFrameSize() const;
    // The area that fills the window. The game has already fitted its aspect, so nothing is cut off.
    void setDesignResolution(const Size& size);
    Size getDesignResolution() const { return m_designResolution; }

private:
    friend class Director;
    std::string m_title;
    Size m_designResolution;
};

// Runs the frames and shows the scenes.
//
// One frame: input, actions, updates by priority and callbacks, posted functions, scene change, drawing,
// deferred releases. A change of scene is only noted when it is asked for and takes place in its step; the
// last request of a frame wins. When it is asked for between two frames, the old scene gets no more input,
// actions and updates. During a fade the running scene is the transition, both scenes are updated, and no
// input reaches either.
class Director {
public:
    static Director& getInstance();

    // Null until the game has made one.
    View* getView() const;
    void setView(View* view);
    // The visible part of the design resolution, in points, and its lower left corner.
    Size getVisibleSize() const;
    Vec2 getVisibleOrigin() const;
    // Texture pixels per point. Set before the first texture is loaded.
    void setContentScaleFactor(float factor);
    float getContentScaleFactor() const;
    void setFrameInterval(float seconds);
    float getFrameInterval() const;

    // The scene that is shown: null before the first, during a fade the transition itself.
    Scene* getRunningScene() const;
    bool isTransitionRunning() const;
    // A change of scene has been asked for and has not begun.
    bool isSceneChangePending() const;

    // With a fade time the picture goes through black, half the time each. The director keeps the new scene
    // from the call on.
    void runScene(Scene* scene);
    void replaceScene(Scene* scene, float fadeSeconds = 0);
    void pushScene(Scene* scene, float fadeSeconds = 0);
    void popScene(float fadeSeconds = 0);
    // Drops the scenes below the running one, with cleanup.
    void dropScenesBelow();
    int getSceneCount() const;

    // While paused only drawing and deferred releases run. The time away does not count.
    void pause();
    void resume();

    // Multiplies the time of every update, callback, action, particle system and transition.
    void setTimeScale(float scale);
    float getTimeScale() const;

    // Drops textures of single image files that nothing shows. Frames of added atlases stay.
    void purgeCachedData();

    // From any thread: runs once on the main thread, after the updates of a frame, in order. Kept while
    // paused.
    void runOnMainThread(std::function<void()> function);
    bool isMainThread() const;

    // Asks the host to leave its loop after this frame.
    void end();
    bool isEndRequested() const;

    Scheduler& getScheduler();
    ActionRunner& getActionRunner();
    InputDispatcher& getInputDispatcher();
    Renderer& getRenderer();

    // One whole frame of the given length in seconds, before the time scale. Called by the host.
    void frame(float seconds, bool drawn = true);
    // Takes every scene off the stage and releases it, then empties what waits. Called once, by the host's
    // close.
    void shutDown();

private:
    Director();
    ~Director();
    struct State;
    State* m_state;
};

}  // namespace engine
