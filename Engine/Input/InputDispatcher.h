#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "Engine/Base/Geometry.h"

namespace engine {

class Node;
class Touch;

// Codes of the keys that the game knows.
enum class KeyCode { Back = 6, Backspace = 7, Control = 14, Up = 28, Down = 29, Space = 59 };

// Follows one touch at a time; while it does, others pass it by. What it takes, nobody else sees.
struct OneTouchListener {
    std::function<bool(Touch*)> onBegan;
    std::function<void(Touch*)> onMoved, onEnded, onCancelled;
};

// Gets every touch that no one-touch listener has taken. Fingers that land together come in one call.
struct AllTouchesListener {
    using Handler = std::function<void(const std::vector<Touch*>&)>;
    Handler onBegan, onMoved, onEnded, onCancelled;
};

struct KeyListener {
    std::function<void(KeyCode)> onPressed, onReleased;
    // In place of released: the key is no longer heard, but nobody has let go of it.
    std::function<void(KeyCode)> onCancelled{};
};

// Hands touches and keys to listeners. Each belongs to a node and counts while the node is on stage: the
// topmost drawn node comes first. A listener that is switched off, removed, taken off the stage or cut off by
// a transition while it follows touches gets one *cancelled* for them. Handlers may do anything: remove
// listeners, nodes, ask for another scene.
class InputDispatcher {
public:
    using ListenerId = unsigned;  // Never 0.

    InputDispatcher();
    ~InputDispatcher();

    // Registered off stage, a listener works from the node's next entry on. It ends with its node.
    ListenerId add(Node* node, OneTouchListener listener);
    ListenerId add(Node* node, AllTouchesListener listener);
    ListenerId add(Node* node, KeyListener listener);
    // Also an unknown id, such as 0: nothing happens.
    void remove(ListenerId id);
    void setEnabled(ListenerId id, bool enabled);
    bool isEnabled(ListenerId id) const;
    // For a dying node: its listeners are not called any more.
    void removeAll(Node* node);

    // --- From the host; handed out at the start of the next frame, in order of arrival ---

    enum class Phase { Began, Moved, Ended, Cancelled };
    struct Finger {
        int id;
        Vec2 location;  // In points, y up.
    };
    // Fingers in one event stay together. Of a finger's moves in a row only the last is handed out.
    void queueTouches(Phase phase, std::vector<Finger> fingers);
    // Automatic repeats, and releases without a press that was handed out, are not passed on.
    void queueKey(KeyCode code, bool pressed);

    // Hands out what is queued. With input locked (the scene changes) touches that are down are cancelled and
    // all else is dropped.
    void dispatch(bool locked);
    // Called by a handler: what else is queued counts as input under a lock.
    void endDispatch();
    // When nobody will tell what the player lets go of: all touches and keys that are down are cancelled, and
    // what is queued is dropped.
    void letGo();

private:
    struct Entry;
    struct State;
    static std::vector<std::pair<int, int64_t>> getDrawingPath(const Node* node);
    void handleTouches(Phase phase, const std::vector<Finger>& fingers);
    void begin(const std::vector<Finger>& fingers);
    void pass(Phase phase, const std::vector<Touch*>& touches);
    void pass(KeyCode key, std::function<void(KeyCode)> KeyListener::*handler);
    void cancelAll();
    std::unique_ptr<State> m_state;
};

}  // namespace engine
