/*
 * Keeps the updates and keyed callbacks of nodes and runs those whose node is on stage and not
 * held. The lists here own the calls, while each node's activity has plain pointers to its own,
 * for the lookup. Cancelling takes the node out of a call at once, but the entry stays in its list
 * until step() has finished its walk. prepare() marks who may run; step() then takes the updates
 * by priority and the callbacks in the order they were scheduled.
 */
#include "Engine/App/Scheduler.h"

#include <algorithm>
#include <vector>

#include "Engine/Scene/NodeActivity.h"

namespace engine {

using Callback = std::shared_ptr<const std::function<void(float)>>;

struct ScheduledCall {
    Node* node;  // Null when it is cancelled; its place is then cleared after the walk.
    std::string key;
    Callback callback;  // None: the node's update.
    int priority = 0;
    // For a single call the interval is its delay. Elapsed is the time since the last run, or
    // since the start.
    float interval = 0, elapsed = 0;
    // Ready is set by prepare() alone, so a call added after it sits out the coming step.
    bool once = false, ready = false;

    bool isUpdate() const { return !callback; }
};

struct Scheduler::State {
    using Calls = std::vector<std::unique_ptr<ScheduledCall>>;
    Calls updates;  // By priority.
    Calls callbacks;
    Calls newUpdates;  // Those that come while the updates are walked.
    bool prepared = false, walking = false;

    static ScheduledCall* find(const Node* node, bool update, const std::string& key) {
        if (!node->m_activity) return nullptr;
        for (ScheduledCall* call : node->m_activity->calls) {
            // The key does not count for an update, as a node has one at most.
            if (call->isUpdate() == update && (update || call->key == key)) return call;
        }
        return nullptr;
    }

    static void attach(ScheduledCall& call) {
        auto& activity = call.node->m_activity;
        if (!activity) activity = std::make_unique<Node::Activity>();
        activity->calls.push_back(&call);
    }

    // Answers the callback, which may own the last reference to the node: it must outlive whatever the caller
    // still does with that.
    static Callback cancel(ScheduledCall* call) {
        // A null node marks the entry as cancelled. The entry itself is not erased here, because
        // step() may be standing on it.
        Node::Activity& activity = *std::exchange(call->node, nullptr)->m_activity;
        std::erase(activity.calls, call);
        activity.endHoldWhenIdle();
        return std::move(call->callback);
    }

    static bool mayRun(const ScheduledCall& call) {
        return call.node && call.node->isOnStage() && !call.node->isHeld();
    }

    void insertUpdate(std::unique_ptr<ScheduledCall> call) {
        const auto place =
            std::upper_bound(updates.begin(), updates.end(), call->priority,
                             [](int priority, const auto& other) { return priority < other->priority; });
        updates.insert(place, std::move(call));
    }

    static void clearCancelled(Calls& calls) {
        std::erase_if(calls, [](const auto& call) { return !call->node; });
    }
};

Scheduler::Scheduler() : m_state(std::make_unique<State>()) {}
Scheduler::~Scheduler() = default;

void Scheduler::scheduleUpdate(Node* node, int priority) {
    ScheduledCall* before = State::find(node, true, "");
    if (before && before->priority == priority) return;
    auto call = std::make_unique<ScheduledCall>(ScheduledCall{node, "", nullptr, priority});
    State::attach(*call);
    // Inserting into the list during the walk would break the loop in step() that runs over it.
    if (m_state->walking) {
        m_state->newUpdates.push_back(std::move(call));
    } else {
        m_state->insertUpdate(std::move(call));
    }
    if (before) State::cancel(before);  // Last: a node on which nothing runs loses its hold.
}

void Scheduler::unscheduleUpdate(Node* node) {
    if (ScheduledCall* call = State::find(node, true, "")) State::cancel(call);
}

void Scheduler::schedule(Node* node, const std::string& key, std::function<void(float)> callback,
                         float interval, float delay, bool once) {
    if (!callback) return;
    ScheduledCall* before = State::find(node, false, key);
    // A repeating callback under a known key changes nothing: the old one keeps its function,
    // interval and elapsed time. If either of the two is a single call, the new one takes over.
    if (before && !once && !before->once) return;
    auto call = std::make_unique<ScheduledCall>(
        ScheduledCall{node, key, std::make_shared<Callback::element_type>(std::move(callback)), 0,
                      once ? delay : interval, 0, once});
    State::attach(*call);
    m_state->callbacks.push_back(std::move(call));
    // Last: a node on which nothing runs loses its hold, and the old callback may own the node.
    if (before) State::cancel(before);
}

void Scheduler::unschedule(Node* node, const std::string& key) {
    if (ScheduledCall* call = State::find(node, false, key)) State::cancel(call);
}

bool Scheduler::isScheduled(const Node* node, const std::string& key) const {
    return State::find(node, false, key);
}

void Scheduler::unscheduleAll(Node* node) {
    if (!node->m_activity) return;
    // The callbacks are kept until the function returns: one of them may own the last reference to
    // the node, whose list the loop still uses.
    std::vector<Callback> cancelled;
    auto& calls = node->m_activity->calls;
    while (!calls.empty()) cancelled.push_back(State::cancel(calls.back()));
}

void Scheduler::prepare() {
    for (const auto& call : m_state->updates) call->ready = State::mayRun(*call);
    for (const auto& call : m_state->callbacks) call->ready = State::mayRun(*call);
    m_state->prepared = true;
}

void Scheduler::step(float dt) {
    auto& [updates, callbacks, newUpdates, prepared, walking] = *m_state;
    if (!prepared) prepare();
    prepared = false;

    walking = true;
    for (const auto& call : updates) {
        // Asked again, because an earlier call in this step, or the input before it, may have
        // cancelled, held or removed the node.
        if (!call->ready || !State::mayRun(*call)) continue;
        // The node may drop its last other reference in its own update; this one holds it until
        // the call returns.
        const RefPtr<Node> node(call->node);
        node->update(dt);
    }
    // By index, since a callback may schedule another and make the vector move. The calls
    // themselves stay where they are, so the reference below remains valid.
    for (size_t i = 0; i < callbacks.size(); ++i) {
        ScheduledCall& call = *callbacks[i];
        if (!call.ready || !State::mayRun(call)) continue;
        call.elapsed += dt;
        if (call.elapsed < call.interval) continue;
        const RefPtr<Node> node(call.node);
        // Shares the function, so that it survives when it cancels itself while it runs.
        const Callback callback = call.callback;
        // The callback gets the whole time and counts from zero again, with no remainder: at an
        // interval of 0.1 and steps of 0.04 it runs in the third step with 0.12.
        const float elapsed = std::exchange(call.elapsed, 0.0f);
        if (call.once) State::cancel(&call);  // First, so that it can be scheduled again from inside.
        (*callback)(elapsed);
    }
    walking = false;

    State::clearCancelled(updates);
    State::clearCancelled(callbacks);
    State::Calls arrived;
    arrived.swap(newUpdates);
    for (auto& call : arrived) {
        // One that was cancelled before its first run has no node and is dropped with the local
        // list.
        if (call->node) m_state->insertUpdate(std::move(call));
    }
}

}  // namespace engine
