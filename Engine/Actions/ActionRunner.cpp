#include "Engine/Actions/ActionRunner.h"

#include <algorithm>
#include <vector>

#include "Engine/Actions/Action.h"
#include "Engine/Scene/NodeActivity.h"

namespace engine {

struct RunningAction {
    Node* node;  // Null when it has ended; its place is then cleared after the walk.
    RefPtr<Action> action;
    unsigned run = 0;
    bool ready = false;

    bool isOver() const { return action->getRun() != run || action->isDone(); }
};

struct ActionRunner::State {
    std::vector<std::unique_ptr<RunningAction>> running;  // In order of start.

    // Answers the action, whose callbacks may own the last reference to the node: it must outlive whatever
    // the caller still does with that.
    static RefPtr<Action> end(RunningAction* entry) {
        RefPtr<Action> action = std::move(entry->action);
        Node::Activity& activity = *std::exchange(entry->node, nullptr)->m_activity;
        std::erase(activity.actions, entry);
        activity.endHoldWhenIdle();
        if (action->getRun() == entry->run) action->stop();
        return action;
    }
};

ActionRunner::ActionRunner() : m_state(std::make_unique<State>()) {}
ActionRunner::~ActionRunner() = default;

void ActionRunner::add(Node* node, Action* action) {
    const RefPtr<Action> keep(action);
    if (Node* before = action->getTarget()) remove(before, action);
    if (!node->m_activity) node->m_activity = std::make_unique<Node::Activity>();
    m_state->running.push_back(std::make_unique<RunningAction>(RunningAction{node, keep}));
    RunningAction* entry = m_state->running.back().get();
    node->m_activity->actions.push_back(entry);
    action->start(node);
    entry->run = action->getRun();
}

void ActionRunner::remove(Node* node, Action* action) {
    if (!node->m_activity) return;
    for (RunningAction* entry : node->m_activity->actions) {
        if (entry->action != action) continue;
        State::end(entry);
        return;
    }
}

void ActionRunner::removeByTag(Node* node, int tag) {
    if (Action* action = find(node, tag)) remove(node, action);
}

void ActionRunner::removeAll(Node* node) {
    if (!node->m_activity) return;
    std::vector<RefPtr<Action>> ended;
    auto& actions = node->m_activity->actions;
    while (!actions.empty()) ended.push_back(State::end(actions.back()));
}

Action* ActionRunner::find(const Node* node, int tag) const {
    if (!node->m_activity) return nullptr;
    for (const RunningAction* entry : node->m_activity->actions) {
        if (entry->action->getTag() == tag) return entry->action;
    }
    return nullptr;
}

int ActionRunner::count(const Node* node) const {
    return node->m_activity ? int(node->m_activity->actions.size()) : 0;
}

void ActionRunner::step(float dt) {
    auto& running = m_state->running;
    const auto mayRun = [](const RunningAction& entry) {
        return entry.node && entry.node->isOnStage() && !entry.node->isHeld();
    };
    // What starts, or comes on stage, during the walk waits for the next one.
    const size_t count = running.size();
    for (size_t i = 0; i < count; ++i) running[i]->ready = mayRun(*running[i]);
    for (size_t i = 0; i < count; ++i) {
        RunningAction& entry = *running[i];
        if (!entry.ready || !mayRun(entry)) continue;
        const RefPtr<Node> node(entry.node);
        const RefPtr<Action> action(entry.action);
        // Steps by hand may have brought it to its end already.
        if (!entry.isOver()) action->step(dt);
        if (entry.node && entry.isOver()) State::end(&entry);
    }
    std::erase_if(running, [](const auto& entry) { return !entry->node; });
}

}  // namespace engine
