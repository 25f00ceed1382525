/*
 * Collects touches and keys in a queue and hands them to listeners that belong to nodes, when
 * dispatch() is called. A new touch is offered to the one-touch listeners from the topmost node
 * down until one takes it; if none does, it goes to the listeners for several touches. A listener
 * then hears of the touches it follows until they end or are cancelled. Handlers may add, remove
 * or disable listeners and take nodes off the stage, so the loops that call them run over copies
 * and check each listener again before its turn.
 */
#include "Engine/Input/InputDispatcher.h"

#include <algorithm>
#include <map>
#include <set>

#include "Engine/Input/Touch.h"
#include "Engine/Scene/Node.h"

namespace engine {

// A listener and the touches it follows. A one-touch listener follows at most one at a time.
struct InputDispatcher::Entry {
    enum class Kind { OneTouch, AllTouches, Key };
    ListenerId id = 0;
    Node* node = nullptr;
    Kind kind = Kind::OneTouch;
    OneTouchListener one;
    AllTouchesListener all;
    KeyListener key;
    bool enabled = true, removed = false;
    std::vector<RefPtr<Touch>> followed;

    // Asked again right before a call, since an earlier handler may have changed the answer.
    bool isListening() const { return enabled && !removed && node->isOnStage(); }

    void callOne(const std::function<void(Touch*)>& handler, Touch* touch) const {
        // The handler may drop the last other reference to the node.
        const RefPtr<Node> keep(node);
        if (handler) handler(touch);
    }
    void callAll(const AllTouchesListener::Handler& handler, const std::vector<Touch*>& touches) const {
        const RefPtr<Node> keep(node);
        if (handler) handler(touches);
    }

    // The list is emptied before the handler is called, so a handler that removes or disables its
    // own listener doesn't cause a second cancellation.
    void cancel() {
        // A node that is being destroyed has no references left and must not be called.
        const auto touches = std::exchange(followed, {});
        if (touches.empty() || node->getReferenceCount() <= 0) return;
        if (kind == Kind::OneTouch) {
            callOne(one.onCancelled, touches.front());
        } else {
            callAll(all.onCancelled, {touches.begin(), touches.end()});
        }
    }
};

struct InputDispatcher::State {
    struct Event {
        bool isKey;
        Phase phase;
        std::vector<Finger> fingers;
        KeyCode key;
        bool pressed;

        bool isMove() const { return !isKey && phase == Phase::Moved; }
    };
    // Shared: one that is removed inside its own handler lives until the handler is over.
    std::vector<std::shared_ptr<Entry>> entries;
    ListenerId lastId = 0;
    std::vector<Event> queue;
    std::map<int, RefPtr<Touch>> touches;  // By the host's finger id.
    // Lets repeated presses and releases without a press be told apart from real changes.
    std::set<KeyCode> pressedKeys;
    // Stops the batch in progress: dispatch() looks at it before each event.
    bool isEnded = false;

    ListenerId add(Node* node, Entry entry) {
        entry.id = ++lastId;
        entry.node = node;
        node->m_hasListeners = true;
        entries.push_back(std::make_shared<Entry>(std::move(entry)));
        return lastId;
    }
    std::shared_ptr<Entry> find(ListenerId id) const {
        const auto entry =
            std::find_if(entries.begin(), entries.end(), [&](const auto& e) { return e->id == id; });
        return entry == entries.end() ? nullptr : *entry;
    }
    // The lowest number not in use: with touches 1 and 3 down, the next is 2. Numbers thus stay
    // small, whatever ids the host uses.
    int getFreeTouchId() const {
        int id = 1;
        while (std::any_of(touches.begin(), touches.end(),
                           [&](const auto& touch) { return touch.second->getId() == id; })) {
            ++id;
        }
        return id;
    }

    // A mouse tells its way many times a frame, and each time a list or a slider would do its work. What else
    // has happened keeps its place among the moves.
    void dropEarlierMove(const std::vector<Finger>& fingers) {
        const auto isSame = [](const Finger& a, const Finger& b) { return a.id == b.id; };
        // Searches backwards through the latest run of moves and stops at anything else. With
        // began 1, move 1, move 2 queued, a new move 1 drops the old one and leaves move 2. A
        // press in between would protect the older move. The fingers must be the same in the same
        // order.
        for (auto event = queue.rbegin(); event != queue.rend() && event->isMove(); ++event) {
            const std::vector<Finger>& moved = event->fingers;
            if (!std::equal(moved.begin(), moved.end(), fingers.begin(), fingers.end(), isSame)) continue;
            // A reverse iterator's base lies one element further on, hence the step before
            // converting.
            queue.erase(std::next(event).base());
            return;
        }
    }

    // The topmost drawn node first; listeners of one node in the order of registration.
    std::vector<std::shared_ptr<Entry>> getListening(Entry::Kind kind) const {
        using Placed = std::pair<std::vector<std::pair<int, int64_t>>, std::shared_ptr<Entry>>;
        // The paths are worked out once, before sorting. The result shares ownership, so an entry
        // removed during the calls stays valid for the loop.
        std::vector<Placed> placed;
        for (const auto& entry : entries) {
            if (entry->kind == kind && entry->isListening()) {
                placed.emplace_back(getDrawingPath(entry->node), entry);
            }
        }
        std::stable_sort(placed.begin(), placed.end(),
                         [](const Placed& a, const Placed& b) { return a.first > b.first; });
        std::vector<std::shared_ptr<Entry>> sorted;
        for (Placed& entry : placed) sorted.push_back(std::move(entry.second));
        return sorted;
    }
};

InputDispatcher::InputDispatcher() : m_state(std::make_unique<State>()) {}
InputDispatcher::~InputDispatcher() = default;

// Compared element by element, the paths of two nodes stand in the order in which the nodes are drawn. The
// last element is the node's own picture: after its children with z < 0, before all others.
std::vector<std::pair<int, int64_t>> InputDispatcher::getDrawingPath(const Node* node) {
    std::vector<std::pair<int, int64_t>> path{{0, -1}};
    for (; node->m_parent; node = node->m_parent) path.emplace_back(node->m_localZ, node->m_arrival);
    std::reverse(path.begin(), path.end());
    return path;
}

InputDispatcher::ListenerId InputDispatcher::add(Node* node, OneTouchListener listener) {
    Entry entry;
    entry.kind = Entry::Kind::OneTouch;
    entry.one = std::move(listener);
    return m_state->add(node, std::move(entry));
}

InputDispatcher::ListenerId InputDispatcher::add(Node* node, AllTouchesListener listener) {
    Entry entry;
    entry.kind = Entry::Kind::AllTouches;
    entry.all = std::move(listener);
    return m_state->add(node, std::move(entry));
}

InputDispatcher::ListenerId InputDispatcher::add(Node* node, KeyListener listener) {
    Entry entry;
    entry.kind = Entry::Kind::Key;
    entry.key = std::move(listener);
    return m_state->add(node, std::move(entry));
}

// Taken out of the list and marked first, then cancelled, so its handler still hears that the
// touch is over, but no loop in progress calls it again.
void InputDispatcher::remove(ListenerId id) {
    const auto entry = m_state->find(id);
    if (!entry) return;
    std::erase(m_state->entries, entry);
    entry->removed = true;
    entry->cancel();
}

// Drops the node's listeners without calling them. The mark makes a loop that still holds them
// pass them over.
void InputDispatcher::removeAll(Node* node) {
    std::erase_if(m_state->entries, [&](const auto& entry) {
        if (entry->node != node) return false;
        entry->removed = true;
        entry->followed.clear();
        return true;
    });
}

void InputDispatcher::setEnabled(ListenerId id, bool enabled) {
    const auto entry = m_state->find(id);
    if (!entry) return;
    entry->enabled = enabled;
    // Switching off gives up the touches being followed; switching on again doesn't bring them
    // back.
    if (!enabled) entry->cancel();
}

bool InputDispatcher::isEnabled(ListenerId id) const {
    const auto entry = m_state->find(id);
    return entry && entry->enabled;
}

void InputDispatcher::queueTouches(Phase phase, std::vector<Finger> fingers) {
    if (phase == Phase::Moved) m_state->dropEarlierMove(fingers);
    m_state->queue.push_back({false, phase, std::move(fingers), {}, false});
}

void InputDispatcher::queueKey(KeyCode code, bool pressed) {
    m_state->queue.push_back({true, {}, {}, code, pressed});
}

void InputDispatcher::dispatch(bool locked) {
    // What handlers queue meanwhile waits for the next dispatch.
    const auto events = std::exchange(m_state->queue, {});
    // When locked, the loop stops before its first event: the batch is thrown away and held
    // touches are cancelled.
    m_state->isEnded = locked;
    for (const State::Event& event : events) {
        if (m_state->isEnded) break;
        if (!event.isKey) {
            handleTouches(event.phase, event.fingers);
            continue;
        }
        // True when the set changed. A second press of a held key, or the release of one that was
        // forgotten by a cancellation, isn't passed on.
        const bool isNews = event.pressed ? m_state->pressedKeys.insert(event.key).second
                                          : m_state->pressedKeys.erase(event.key) > 0;
        if (isNews) pass(event.key, event.pressed ? &KeyListener::onPressed : &KeyListener::onReleased);
    }
    if (m_state->isEnded) {
        cancelAll();
        return;
    }
    // Nodes that a handler took off the stage hear of it now, not with the next event.
    handleTouches(Phase::Moved, {});
}

// For use by a handler: listeners still to come for the current event are served, the events after
// it are dropped and held touches cancelled.
void InputDispatcher::endDispatch() {
    m_state->isEnded = true;
}

// Unlike cancelAll(), which forgets held keys silently, this tells the key listeners. The set is
// emptied beforehand, so handlers find no key held.
void InputDispatcher::letGo() {
    m_state->queue.clear();
    for (const KeyCode key : std::exchange(m_state->pressedKeys, {})) pass(key, &KeyListener::onCancelled);
    cancelAll();
}

void InputDispatcher::pass(KeyCode key, std::function<void(KeyCode)> KeyListener::*handler) {
    for (const auto& entry : m_state->getListening(Entry::Kind::Key)) {
        if (!entry->isListening()) continue;
        const RefPtr<Node> keep(entry->node);
        if (entry->key.*handler) (entry->key.*handler)(key);
    }
}

// With the touches forgotten, further moves and the lifting of those fingers are ignored until
// they land anew. The entries are copied because handlers may change the list.
void InputDispatcher::cancelAll() {
    m_state->pressedKeys.clear();
    m_state->touches.clear();
    const auto entries = m_state->entries;
    for (const auto& entry : entries) {
        if (!entry->removed) entry->cancel();
    }
}

void InputDispatcher::handleTouches(Phase phase, const std::vector<Finger>& fingers) {
    const auto entries = m_state->entries;
    for (const auto& entry : entries) {
        // A node off the stage gets no more events, so it is told now that its touch is over.
        if (!entry->removed && !entry->followed.empty() && !entry->node->isOnStage()) entry->cancel();
    }
    if (phase == Phase::Began) {
        begin(fingers);
        return;
    }
    std::vector<RefPtr<Touch>> touches;
    for (const Finger& finger : fingers) {
        const auto known = m_state->touches.find(finger.id);
        // Its touch was cancelled or never began.
        if (known == m_state->touches.end()) continue;
        Touch* touch = known->second;
        touch->m_location = finger.location;
        touches.emplace_back(touch);
        // Forgotten before the handlers run; the local list keeps the touch alive for them.
        if (phase != Phase::Moved) m_state->touches.erase(known);
    }
    if (!touches.empty()) pass(phase, {touches.begin(), touches.end()});
}

void InputDispatcher::begin(const std::vector<Finger>& fingers) {
    std::vector<RefPtr<Touch>> touches;
    for (const Finger& finger : fingers) {
        // A finger that lands twice was lifted unseen.
        if (m_state->touches.contains(finger.id)) handleTouches(Phase::Cancelled, {finger});
        auto* touch = new Touch();
        touch->m_id = m_state->getFreeTouchId();
        touch->m_location = touch->m_startLocation = finger.location;
        m_state->touches[finger.id] = touch;
        touches.emplace_back(touch);
        // The map and the list hold it now, so the reference from its creation is given up.
        touch->release();
    }

    std::vector<Touch*> free;
    for (Touch* touch : touches) {
        bool taken = false;
        for (const auto& entry : m_state->getListening(Entry::Kind::OneTouch)) {
            // A listener busy with another finger is skipped, and the touch goes on to those
            // beneath it.
            if (!entry->isListening() || !entry->followed.empty() || !entry->one.onBegan) continue;
            const RefPtr<Node> keep(entry->node);
            taken = entry->one.onBegan(touch);
            if (!taken) continue;
            // The handler may have removed or disabled its own listener. Removed, it follows
            // nothing, yet the touch counts as taken; disabled, it is cancelled at once.
            if (!entry->removed) {
                entry->followed = {touch};
                if (!entry->enabled) entry->cancel();
            }
            break;
        }
        if (!taken) free.push_back(touch);
    }
    if (free.empty()) return;
    for (const auto& entry : m_state->getListening(Entry::Kind::AllTouches)) {
        if (!entry->isListening()) continue;
        // Noted before the call, so that a listener removed inside its handler gets the
        // cancellation. A touch goes to all of these listeners; none can keep it from the others.
        entry->followed.insert(entry->followed.end(), free.begin(), free.end());
        entry->callAll(entry->all.onBegan, free);
    }
}

// The plain pointers are kept alive by the caller's list. Ended touches leave a listener's list
// before its handler runs, so removing the listener there doesn't cancel them as well.
void InputDispatcher::pass(Phase phase, const std::vector<Touch*>& touches) {
    const bool isOver = phase != Phase::Moved;
    // Only those of the touches that the listener follows; when they are over, it follows them no more.
    const auto takeFollowed = [&](Entry& entry) {
        std::vector<Touch*> followed;
        for (Touch* touch : touches) {
            const auto known = std::find(entry.followed.begin(), entry.followed.end(), touch);
            if (known == entry.followed.end()) continue;
            followed.push_back(touch);
            if (isOver) entry.followed.erase(known);
        }
        return followed;
    };
    for (const auto& entry : m_state->getListening(Entry::Kind::OneTouch)) {
        if (!entry->isListening()) continue;
        const auto& handler = phase == Phase::Moved   ? entry->one.onMoved
                              : phase == Phase::Ended ? entry->one.onEnded
                                                      : entry->one.onCancelled;
        for (Touch* touch : takeFollowed(*entry)) entry->callOne(handler, touch);
    }
    for (const auto& entry : m_state->getListening(Entry::Kind::AllTouches)) {
        if (!entry->isListening()) continue;
        const auto& handler = phase == Phase::Moved   ? entry->all.onMoved
                              : phase == Phase::Ended ? entry->all.onEnded
                                                      : entry->all.onCancelled;
        const auto followed = takeFollowed(*entry);
        if (!followed.empty()) entry->callAll(handler, followed);
    }
}

}  // namespace engine
