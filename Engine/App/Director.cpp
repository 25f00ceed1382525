/*
 * Drives each frame in a fixed order and owns the stack of scenes. Requests to replace, push or
 * pop fill a single slot; frame() hands it to changeScene() after input, actions, updates and
 * posted functions, and there the scenes go on and off the stage, at once or through a fade. The
 * host calls frame() again and again, and shutDown() at the close. The state belongs to the main
 * thread, apart from the posted functions, which have a mutex, and the atomic id of that thread.
 */
#include "Engine/App/Director.h"

#include <algorithm>
#include <atomic>
#include <mutex>
#include <optional>
#include <thread>

#include "Engine/Actions/ActionRunner.h"
#include "Engine/App/FadeTransition.h"
#include "Engine/App/Scheduler.h"
#include "Engine/Audio/Audio.h"
#include "Engine/Base/Log.h"
#include "Engine/Host/Host.h"
#include "Engine/Input/InputDispatcher.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Render/Texture.h"

namespace engine {

View* View::create(const std::string& title) {
    auto* view = new View();
    view->m_title = title;
    view->releaseLater();
    return view;
}

Size View::getFrameSize() const {
    return Host::getInstance().getFrameSize();
}

void View::setDesignResolution(const Size& size) {
    m_designResolution = size;
    Director& director = Director::getInstance();
    // A view that is not in use yet only stores its size; setView() passes it on to the renderer
    // later.
    if (director.getView() == this) director.getRenderer().setVisibleSize(size);
}

struct Director::State {
    RefPtr<View> view;
    float contentScaleFactor = 1, frameInterval = 1 / 60.0f, timeScale = 1;
    bool paused = false, resumed = false, endRequested = false;

    ActionRunner actions;
    Scheduler scheduler;
    // Made on first use.
    std::unique_ptr<InputDispatcher> input;
    std::unique_ptr<Renderer> renderer;

    // The last is the one that is shown, or faded in.
    std::vector<RefPtr<Scene>> scenes;
    RefPtr<Scene> running;
    RefPtr<FadeTransition> transition;

    struct Request {
        enum { Replace, Push, Pop } kind;
        RefPtr<Scene> scene;
        float fadeSeconds;
    };
    std::optional<Request> request;
    // A second finger or key in the same frame would still reach the scene that goes.
    void askFor(Request wanted) {
        request = std::move(wanted);
        if (input) input->endDispatch();
    }

    // The thread that makes the state counts as the main one until frame() stores its own. Atomic,
    // since isMainThread() may be asked from another thread meanwhile.
    std::atomic<std::thread::id> mainThread = std::this_thread::get_id();
    std::mutex postedMutex;
    std::vector<std::function<void()>> posted;

    bool isOnStack(const Scene* scene) const {
        return std::find(scenes.begin(), scenes.end(), scene) != scenes.end();
    }

    void runPosted() {
        std::vector<std::function<void()>> functions;
        {
            const std::lock_guard lock(postedMutex);
            // Taken out under the lock but run without it, so a posted function can post another
            // without a deadlock. That one then waits for the next frame.
            functions.swap(posted);
        }
        for (const auto& function : functions) function();
    }

    void changeScene(float dt) {
        if (transition) {
            transition->advance(dt);
            // A new request cuts a running fade short: the fade is brought to its end first, so
            // that the change below starts from one entered scene and no transition.
            if (transition->isOver() || request) finishTransition();
        }
        if (!request) return;
        // The slot is emptied before any scene hook runs, so a request made from inside such a
        // hook is kept for the next frame.
        const Request next = *std::exchange(request, std::nullopt);
        // This reference keeps the old scene alive when pop_back() below drops the one of the
        // stack.
        RefPtr<Scene> from = scenes.empty() ? nullptr : scenes.back();
        if (next.kind == Request::Pop) {
            // The last scene cannot be popped: the request is used up and the stack stays as it
            // is, so enter() always finds a scene.
            if (scenes.size() < 2) {
                log("There is no scene below the running one");
                return;
            }
            scenes.pop_back();
        } else {
            // On an empty stack a replace simply adds, which is how the first scene gets in.
            if (next.kind == Request::Replace && from) scenes.pop_back();
            scenes.push_back(next.scene);
        }
        // A scene that was pushed over stays on the stack and may return, so it leaves without
        // cleanup.
        const bool drop = next.kind != Request::Push;
        // Replacing a scene by itself skips the fade, as there would be no second scene to fade
        // to.
        if (next.fadeSeconds > 0 && from != scenes.back()) {
            beginTransition(from, next.fadeSeconds, drop);
        } else {
            leave(std::move(from), drop);
            enter();
        }
    }

    void beginTransition(Scene* from, float seconds, bool drop) {
        transition = new FadeTransition(from, scenes.back(), seconds);
        // The RefPtr holds a reference of its own; the one that came with new is given back here.
        transition->release();
        transition->dropsFrom = drop;
        running = transition.get();
        transition->enterStage();
        // The new scene is on stage from the start of the fade, but its onEntered() waits for
        // finishTransition().
        transition->to->enterStage();
    }

    void finishTransition() {
        // Moved out first, so that the hooks called below already find no transition running.
        const RefPtr<FadeTransition> ended = std::move(transition);
        leave(std::move(ended->from), ended->dropsFrom);
        ended->leaveStage();
        enter();
    }

    // Takes the reference: a scene that nobody else keeps is gone before the next one enters.
    void leave(RefPtr<Scene> scene, bool drop) {
        if (!scene) return;
        scene->leaveStage();
        if (drop) scene->cleanup();
        // The running pointer is a reference too and would keep the scene alive. During a fade it
        // names the transition and is left alone.
        if (running == scene) running = nullptr;
    }

    void enter() {
        // Needs at least one scene on the stack. The local reference holds the scene through both
        // hooks, whatever they do to the stack.
        const RefPtr<Scene> scene = running = scenes.back();
        scene->enterStage();
        scene->onEntered();
    }
};

Director& Director::getInstance() {
    // Never destroyed: static objects of the game still hold nodes when the process ends.
    static auto* instance = new Director();
    return *instance;
}

Director::Director() : m_state(new State()) {}

View* Director::getView() const {
    return m_state->view;
}

void Director::setView(View* view) {
    m_state->view = view;
    // The design resolution may have been set before the view was put in use, so it is passed on
    // now.
    if (view) getRenderer().setVisibleSize(view->getDesignResolution());
}

Size Director::getVisibleSize() const {
    return m_state->view ? m_state->view->getDesignResolution() : Size();
}

Vec2 Director::getVisibleOrigin() const {
    return {};
}

void Director::setContentScaleFactor(float factor) {
    m_state->contentScaleFactor = factor;
}

float Director::getContentScaleFactor() const {
    return m_state->contentScaleFactor;
}

void Director::setFrameInterval(float seconds) {
    m_state->frameInterval = seconds;
}

float Director::getFrameInterval() const {
    return m_state->frameInterval;
}

Scene* Director::getRunningScene() const {
    return m_state->running;
}

bool Director::isTransitionRunning() const {
    return m_state->transition;
}

void Director::runScene(Scene* scene) {
    replaceScene(scene);
}

void Director::replaceScene(Scene* scene, float fadeSeconds) {
    if (scene) m_state->askFor({State::Request::Replace, scene, fadeSeconds});
}

void Director::pushScene(Scene* scene, float fadeSeconds) {
    if (scene) m_state->askFor({State::Request::Push, scene, fadeSeconds});
}

void Director::popScene(float fadeSeconds) {
    m_state->askFor({State::Request::Pop, nullptr, fadeSeconds});
}

void Director::dropScenesBelow() {
    auto& scenes = m_state->scenes;
    if (scenes.size() < 2) return;
    // The copies keep the scenes alive until their cleanup is done, after the stack has let go of
    // them.
    const std::vector<RefPtr<Scene>> dropped(scenes.begin(), scenes.end() - 1);
    scenes.erase(scenes.begin(), scenes.end() - 1);
    for (const RefPtr<Scene>& scene : dropped) {
        // The scene a fade comes from is still shown, so its cleanup is left to
        // finishTransition(). With A, B and C on the stack and a fade from B to C, A is cleaned up
        // now and B at the end of the fade.
        if (m_state->transition && m_state->transition->from == scene) {
            m_state->transition->dropsFrom = true;
        } else if (!m_state->isOnStack(scene)) {
            scene->cleanup();
        }
    }
}

int Director::getSceneCount() const {
    return int(m_state->scenes.size());
}

void Director::pause() {
    m_state->paused = true;
}

void Director::resume() {
    // Only a real end of a pause sets the flag. The next frame is then cut to the frame interval:
    // after 10 s away and with an interval of 1/60 s, it counts 1/60 s at most.
    if (std::exchange(m_state->paused, false)) m_state->resumed = true;
}

void Director::setTimeScale(float scale) {
    m_state->timeScale = scale;
}

float Director::getTimeScale() const {
    return m_state->timeScale;
}

void Director::purgeCachedData() {
    // Frames hold the textures of their atlases.
    TextureCache::getInstance().removeUnused();
}

void Director::runOnMainThread(std::function<void()> function) {
    const std::lock_guard lock(m_state->postedMutex);
    m_state->posted.push_back(std::move(function));
}

bool Director::isMainThread() const {
    return std::this_thread::get_id() == m_state->mainThread;
}

void Director::end() {
    m_state->endRequested = true;
}

bool Director::isSceneChangePending() const {
    return m_state->request.has_value();
}

bool Director::isEndRequested() const {
    return m_state->endRequested;
}

Scheduler& Director::getScheduler() {
    return m_state->scheduler;
}

ActionRunner& Director::getActionRunner() {
    return m_state->actions;
}

InputDispatcher& Director::getInputDispatcher() {
    if (!m_state->input) m_state->input = std::make_unique<InputDispatcher>();
    return *m_state->input;
}

Renderer& Director::getRenderer() {
    if (!m_state->renderer) m_state->renderer = std::make_unique<Renderer>();
    return *m_state->renderer;
}

void Director::frame(float seconds, bool drawn) {
    State& state = *m_state;
    state.mainThread = std::this_thread::get_id();
    // Outside the pause check: the clock of the effects runs on while the game is paused, and
    // without the time scale.
    Audio::getInstance().advance(seconds);
    if (!state.paused) {
        // The time away does not count.
        if (std::exchange(state.resumed, false)) seconds = std::min(seconds, state.frameInterval);
        // Before the input, so that a node which an input handler puts on stage gets its first
        // update in the next frame.
        state.scheduler.prepare();
        // Whoever was replaced between two frames neither hears nor does anything more.
        const bool isLeaving = isSceneChangePending();
        getInputDispatcher().dispatch(isTransitionRunning() || isLeaving);
        const float dt = seconds * state.timeScale;
        // The flag was read before the input was dispatched: a change asked for by this frame's
        // input still lets its actions and updates run.
        if (!isLeaving) {
            state.actions.step(dt);
            state.scheduler.step(dt);
        }
        // Before the scene change, so that a change asked for by a posted function takes place in
        // the same frame.
        state.runPosted();
        state.changeScene(dt);
    }

    if (drawn) {
        Renderer& renderer = getRenderer();
        renderer.beginFrame();
        if (const RefPtr<Scene> scene = state.running)
            scene->visit(renderer, Transform(), 255, Color3B::White);
        renderer.endFrame();
    }
    drainDeferredReleases();
}

void Director::shutDown() {
    State& state = *m_state;
    state.paused = state.resumed = false;
    state.request.reset();
    // Ends the fade the normal way, so that both its scenes get their calls and only the stack is
    // left to clear.
    if (state.transition) state.finishTransition();
    while (!state.scenes.empty()) {
        RefPtr<Scene> scene = std::move(state.scenes.back());
        // Taken off the stack before its hooks run, from the top down, so that the loop ends
        // whatever they ask for.
        state.scenes.pop_back();
        state.leave(std::move(scene), true);
    }
    // Drops what the leaving scenes have asked for; it would hold a reference to a scene.
    state.request.reset();
    // Letting go of one object can put others on the waiting list, so this repeats until a pass
    // finds nothing.
    while (drainDeferredReleases()) {
    }
}

}  // namespace engine
